// What may be typed into the cells of an OpenDocument spreadsheet. The conditions stand in front of the tables, and cells
// name the one that holds for them.

import { addr } from '../../../../formula/addresses'
import { attributeOf, unescaped } from '../../../../office/tags'
import { areaText } from '../../../../workbook/areas/areas'
import type { DvRule } from '../../../../workbook/tool-records'
import type { CellArea } from '../../../../workbook/workbook'
import { fromOpenFormula } from '../formula'
import { OPERATORS } from './conditions'

export interface ValidatedArea extends CellArea {
  /** The name of the condition. */
  rule: string
}

/**
 * A base is kept only for conditions with moving references; without one, rulesFor accepts any
 * first cell.
 */
interface Condition {
  rule: Omit<DvRule, 'sqref'>
  /** The cell that its references are told from, where they move with the cell. */
  base?: string
}

/**
 * The lookahead keeps the enclosing content-validations element from matching. Quoted values are
 * taken whole, so a ">" inside a condition doesn't end the tag.
 */
const CONDITION =
  /<table:content-validation(?=\s)((?:[^>"]|"[^"]*")*?)(?:\/>|>([\s\S]*?)<\/table:content-validation>)/g

/** By their names; those that can't be told here are missing. */
export function readConditions(content: string): Map<string, Condition> {
  const conditions = new Map<string, Condition>()
  // Without the closing tag this is -1, and the slice below is then empty, so no conditions are
  // read.
  const end = content.indexOf('</table:content-validations>')
  for (const [, own = '', inside = ''] of content.slice(0, Math.max(0, end)).matchAll(CONDITION)) {
    const get = (name: string) => attributeOf(own, name)
    const text = (get('condition') ?? '').replace(/^\w+:(?=\w)/, '')
    // A validation without a condition still counts, as it may carry messages for its cells.
    const asked = text ? askedFor(text) : ({ type: 'any' } as const)
    if (!asked) continue
    // Finds a reference with a part that isn't fixed: [.A2] and [.$D2] move, [.$B$1] doesn't.
    // Quoted texts are taken out first, so that brackets within a choice aren't read as
    // references.
    const moves = /\[[^\]]*[.:](?:[A-Z]|\$[A-Z]+\d)/.test(text.replace(/"(?:[^"]|"")*"/g, ''))
    conditions.set(get('name') ?? '', {
      rule: {
        ...asked,
        ...(get('allow-empty-cell') !== 'false' && { blank: true }),
        ...(get('display-list') === 'none' && { noDrop: true }),
        ...messagesIn(inside),
      },
      ...(moves && { base: get('base-cell-address')?.replace(/^.*\.|\$/g, '') }),
    })
  }
  return conditions
}

/**
 * The keys are what follows "cell-content-". The longer ones take in the test of the type together
 * with the start of the comparison, so that in each case the rest begins with "()" or "-is-".
 */
const TYPES = {
  'is-whole-number() and cell-content': 'whole',
  'is-decimal-number() and cell-content': 'decimal',
  'is-date() and cell-content': 'date',
  'is-time() and cell-content': 'time',
  'text-length': 'textLength',
} as const

/**
 * A lost reference makes the whole formula #REF! without going through the converter.
 */
const formulaOf = (text: string): string =>
  /#ref!/i.test(text) ? '#REF!' : (fromOpenFormula(`of:=${text.trim()}`) ?? '')

function askedFor(text: string): Pick<DvRule, 'type' | 'op' | 'f1' | 'f2'> | undefined {
  const [, whole, argument = ''] = /^(cell-content-is-in-list|is-true-formula)\((.*)\)$/s.exec(text) ?? []
  if (whole === 'is-true-formula') return { type: 'custom', f1: formulaOf(argument) }
  if (whole) {
    const choices = argument.match(/"(?:[^"]|"")*"/g)
    // No quoted choices means that the list comes from cells or a formula.
    if (!choices) return { type: 'list', f1: formulaOf(argument) }
    // Workbook files part their choices by commas.
    const isPlain = choices.join(';') === argument && !argument.includes(',')
    // "ha";"yoʻq" becomes one quoted text, "ha,yoʻq". The choices joined again must equal the
    // argument, so anything between them other than a single semicolon leaves the list untold.
    return isPlain ? { type: 'list', f1: `"${choices.map(one => one.slice(1, -1)).join(',')}"` } : undefined
  }
  for (const [start, type] of Object.entries(TYPES)) {
    if (!text.startsWith(`cell-content-${start}`)) continue
    const rest = text.slice(`cell-content-${start}`.length)
    // For "cell-content-is-whole-number() and cell-content()<=5" the rest is "()<=5", which gives
    // "<=" and "5".
    const [, sign = '', bound = ''] = /^\(\)\s*([<>!]?=|[<>])(.*)$/s.exec(rest) ?? []
    if (sign) return { type, op: OPERATORS[sign], f1: formulaOf(bound) }
    // Bounds are cut at the first comma. A further comma, as in a function with two arguments,
    // lands in more, and the condition is given up rather than cut wrongly.
    const [, not, from, to, more] = /^-is-(not-)?between\(([^,]*),([^,]*)(,.*)?\)$/s.exec(rest) ?? []
    if (from === undefined || to === undefined || more) return undefined
    // Only the negative form names its op; workbook files take a rule without one as "between".
    return { type, ...(not && { op: 'notBetween' }), f1: formulaOf(from), f2: formulaOf(to) }
  }
  return undefined
}

const MESSAGES = [
  ['help-message', 'showPrompt', 'promptTitle', 'prompt'],
  ['error-message', 'showErr', 'errorTitle', 'error'],
] as const

function messagesIn(content: string): Partial<DvRule> {
  const messages: Partial<DvRule> = {}
  for (const [name, shown, title, text] of MESSAGES) {
    const element = new RegExp(`<table:${name}((?:\\s[^>]*?)?)(?:/>|>([\\s\\S]*?)</table:${name}>)`)
    const [, own, inside = ''] = element.exec(content) ?? []
    // Undefined means that there is no such element; one without attributes gives an empty text
    // and is still read.
    if (own === undefined) continue
    // Each paragraph is a line. Tags are removed before entities are resolved, so a "<" that was
    // typed into a message stays.
    const lines = [...inside.matchAll(/<text:p(?:\s[^>]*?)?(?:\/>|>([\s\S]*?)<\/text:p>)/g)].map(
      ([, line = '']) => unescaped(line.replace(/<[^>]*>/g, '')),
    )
    const heading = attributeOf(own, 'title')
    if (attributeOf(own, 'display') === 'true') messages[shown] = true
    if (heading) messages[title] = heading
    if (lines.length > 0) messages[text] = lines.join('\n')
    const kind = attributeOf(own, 'message-type')
    // Other kinds, "stop" among them, leave errorStyle unset.
    if (kind === 'warning' || kind === 'information') messages.errorStyle = kind
  }
  return messages
}

/** The rules of a sheet; undefined in place of each one that can't be told. */
export function rulesFor(
  areas: readonly ValidatedArea[],
  conditions: ReadonlyMap<string, Condition>,
): (DvRule | undefined)[] {
  // Areas with the same condition share one rule, and the rules come in the order in which their
  // names first appear.
  const byRule = new Map<string, ValidatedArea[]>()
  for (const area of joined(areas)) {
    const same = byRule.get(area.rule)
    if (same) same.push(area)
    else byRule.set(area.rule, [area])
  }
  return [...byRule].map(([name, [first, ...others]]) => {
    const condition = conditions.get(name)
    if (!condition || !first) return undefined
    const { rule, base } = condition
    // Moving references hold only if the first cell of the rule is the one they were told from;
    // otherwise they would point to other cells.
    if (base !== undefined && base !== addr(first.r1, first.c1)) return undefined
    return { sqref: [first, ...others].map(areaText).join(' '), ...rule }
  })
}

/** Cells below each other become one area. */
function joined(areas: readonly ValidatedArea[]): ValidatedArea[] {
  // The latest area for each span of columns and rule. It is the same object as in all, so
  // stretching it here changes the result too.
  const last = new Map<string, ValidatedArea>()
  const all: ValidatedArea[] = []
  for (const area of areas) {
    const place = `${area.c1}:${area.c2}:${area.rule}`
    const above = last.get(place)
    // Rows must touch, so areas have to arrive from top to bottom: rows 1, 2 and 3 become one area
    // from 1 to 3, while a gap starts a new one.
    if (above && above.r2 + 1 === area.r1) above.r2 = area.r2
    else {
      // A copy, since r2 may grow later and the caller's areas must stay as they are.
      const own = { ...area }
      last.set(place, own)
      all.push(own)
    }
  }
  return all
}
