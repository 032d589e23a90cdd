// Workbook files know two kinds of formulas. In a plain one, an area that stands where a single value is wanted
// means the cell in the formula's own row or column; an array formula computes with all of it. On the sheet all
// formulas are of the second kind, and "@" says what the first would do. Here one form becomes the other.
import { type FunctionEntry, includes, isSingle } from '../../formula/functions/entry'
import { functions } from '../../formula/functions/registry'
import { fromExcel, toExcel } from '../../formula/rewriting/file-form'
import { applied, type Change, tokensOf } from '../../formula/rewriting/rewrite'
import { parse } from '../../formula/syntax/parse'
import type { FormulaToken, RefToken } from '../../formula/syntax/tokens'
import type { FormulaAst } from '../../formula/syntax/tree'
import type { DefinedName } from '../../workbook/workbook'
import { withLegalSigns } from '../write/formulas/names'
import { givesArea } from './gives-area'
import { WHAT_IF } from './what-if'

/** Whether a defined name, as it is written in a formula, stands for more than one cell. */
export type IsArea = (name: string, sheet: string | undefined) => boolean

/** Tells which names stand for more than one cell. */
export function areasAmong(names: readonly DefinedName[]): IsArea {
  const areas = new Set(
    names
      .filter(({ ref }) => /:|\bOFFSET\(/i.test(ref.replace(/"[^"]*"|'[^']*'/g, '')))
      .map(({ name }) => name.toLowerCase()),
  )
  return name => areas.has(name.toLowerCase())
}

/** Functions that no program had as long as it bound arrays to their areas. */
export const isOfToday = (formula: string): boolean =>
  tokensOf(formula).some(token => token.t === 'fn' && functions.get(token.v)?.array === 'new')

/** What surrounds an expression. */
interface Wanted {
  /** A single value, which is all that an area gives then. */
  single: boolean
  /** Areas are computed whole. */
  whole: boolean
  /** An array would reach the cell. What functions make of themselves is counted whole on the way there. */
  shown: boolean
}

const isOp = (token: FormulaToken | undefined, ...signs: string[]): boolean =>
  token?.t === 'op' && (signs.length === 0 || signs.includes(token.v))
const opens = (token: FormulaToken | undefined): boolean => token?.t === 'fn' || isOp(token, '(', '{')

/** No formula of a file is nested deeper. */
const DEEPEST = 200

/** The places of areas and array functions where a plain formula would take one value of them. */
function intersected(
  text: string,
  tokens: readonly FormulaToken[],
  isArea: IsArea,
  keepsArrays = false,
): { at: number; isNew: boolean }[] {
  const found: { at: number; isNew: boolean }[] = []
  const ends = closings(tokens)
  const after = (i: number): number => (opens(tokens[i]) ? (ends[i] ?? tokens.length) : i) + 1

  /** How many tokens from `i` on are one area; 0 when none begins there. */
  const areaAt = (i: number): number => {
    const token = tokens[i]
    if (token?.t === 'ref') {
      if (isOp(tokens[i + 1], ':') && tokens[i + 2]?.t === 'ref') return 3
      return token.spill ? 1 : 0
    }
    if (token?.t === 'colrange' || token?.t === 'rowrange') return 1
    return token?.t === 'name' && isArea(token.v, token.sheet) ? 1 : 0
  }

  const expression = (from: number, to: number, wanted: Wanted, depth: number): void => {
    if (depth > DEEPEST) return
    let computed = false
    for (let i = from; i < to; i = after(i))
      if (tokens[i]?.t === 'op' && !isOp(tokens[i], '(', '{', ':', '@', ',', ';')) computed = true
    const { whole, shown } = wanted
    const single = wanted.single || computed
    for (let i = from; i < to; ) {
      const token = tokens[i]
      const taken = isOp(tokens[i - 1], '@')
      const note = (isNew: boolean): void => {
        if (single && !whole && !taken && token) found.push({ at: token.p, isNew })
      }
      const area = areaAt(i)
      if (area > 0) {
        // Beside another reference only what both have in common counts: nearly always one cell.
        const [before, next] = [tokens[i - 1], tokens[i + area]]
        const isFirst = i === from || (isOp(before) && !isOp(before, ')'))
        if (isFirst && (i + area === to || (isOp(next) && !isOp(next, '(')))) note(false)
        i += area
        continue
      }
      const end = after(i)
      const inside = { single: single && !taken, whole, shown: shown && !taken }
      if (isOp(token, '(')) expression(i + 1, end - 1, inside, depth + 1)
      else if (token?.t === 'fn') {
        const { array, area } = (keepsArrays ? undefined : functions.get(token.v)) ?? {}
        const last = tokens[end - 1]
        if (array === 'new' || (array === 'old' && shown)) note(array === 'new')
        else if (area && single && !whole && last) {
          const tree = treeOf(text.slice(token.p, last.p + last.len))
          if (tree && givesArea(tree, isArea)) note(false)
        }
        call(token.v, i + 1, end - 1, inside, depth + 1)
      }
      i = end
    }
  }

  const call = (name: string, from: number, to: number, outer: Wanted, depth: number): void => {
    const entry: Partial<FunctionEntry> = functions.get(name) ?? {}
    const { passes, decides, first, whole: takesWhole } = entry
    let argument = 0
    let start = from
    for (let i = from; i <= to; i = after(i)) {
      if (i < to && !isOp(tokens[i], ',', ';')) continue
      const takesOne = isSingle(entry, argument) || includes(first, argument)
      const single = passes ? !passes(argument) || outer.single : takesOne
      const hands = passes?.(argument) || includes(decides, argument) || isSingle(entry, argument)
      const whole = outer.whole || includes(takesWhole, argument)
      expression(start, i, { single, whole, shown: outer.shown && hands }, depth)
      argument++
      start = i + 1
    }
  }

  expression(0, tokens.length, { single: true, whole: false, shown: true }, 0)
  return found
}

/** For every opening bracket the place of the one that closes it. */
function closings(tokens: readonly FormulaToken[]): number[] {
  const ends: number[] = []
  const open: number[] = []
  for (const [i, token] of tokens.entries()) {
    if (opens(token)) open.push(i)
    else if (isOp(token, ')', '}')) ends[open.pop() ?? i] = i
  }
  return ends
}

/**
 * Texts and names of sheets stay as they are. A lost reference may still name its sheet or its cells, some programs unite
 * areas by "~", and what others call TABLE works like the function of that name.
 */
const WORDINGS =
  /("[^"]*"|'(?:[^']|'')*'!(?!#REF!))|(?:'(?:[^']|'')*'!|[\w.\u0080-\uffff]+!)?#REF!\$?[A-Z]{0,3}\$?\d*(?::(?=[$A-Z\d])\$?[A-Z]{0,3}\$?\d*)?|\bANCHORARRAY\(((?:'(?:[^']|'')*'!)?[^()"]*)\)|\bTABLE(?=\()|~/g

const inOwnWords = (text: string): string =>
  text.replace(WORDINGS, (whole, kept?: string, anchor?: string) => {
    if (kept) return kept
    if (anchor) return `${anchor}#`
    return whole === '~' ? ',' : whole === 'TABLE' ? WHAT_IF : '#REF!'
  })

/**
 * A formula of a file, without "=", as the sheet has it. Some programs take one value of an area in a plain formula, and go on
 * with the whole of what a function makes (`keepsArrays`).
 */
export function fromFile(text: string, isArray: boolean, isArea: IsArea, keepsArrays = false): string {
  const plain = fromExcel(text).replaceAll('[0]!', '')
  const own = /#REF!|~|ANCHORARRAY\(|TABLE\(/.test(plain) ? inOwnWords(plain) : plain
  const tokens = tokensOf(own)
  const changes: Change[] = []
  // What files call SINGLE is the sign itself.
  for (const token of tokens)
    if (token.t === 'fn' && token.v === 'SINGLE') changes.push({ p: token.p, len: token.len, text: '@' })
  const areas = isArray ? [] : intersected(own, tokens, isArea, keepsArrays).filter(({ isNew }) => !isNew)
  if (areas.length > 0 && isReadable(own))
    changes.push(...areas.map(({ at }) => ({ p: at, len: 0, text: '@' })))
  return applied(own, inOrder(changes))
}

/** Undefined for what the sheet can't compute: that stays as it was written. */
function treeOf(formula: string): FormulaAst | undefined {
  try {
    return parse(formula)
  } catch {
    return undefined
  }
}

/** Whether a text is a formula. A file with anything else in a formula's place counts as damaged. */
export const isReadable = (formula: string): boolean => treeOf(formula) !== undefined

/**
 * A formula that stands in one cell of a file, as `fromFile` gives it. The cell shows one value, also of an array; on the
 * sheet it would show all of them.
 */
export function inOneCell(own: string, isArea: IsArea): string {
  const tree = treeOf(own)
  return tree && givesArea(tree, isArea) ? `@(${own})` : own
}

export interface FileFormula {
  text: string
  /** It has to be stored as an array formula to give the same value. */
  isArray: boolean
}

/**
 * A formula of the sheet, without "=", as files have it. `spilled` gives the area that a reference such as "A1#"
 * means at the moment: files of today's common kind have no other way to say it.
 */
export function toFile(
  text: string,
  isArea: IsArea = () => false,
  spilled: (token: RefToken) => string | undefined = () => undefined,
): FileFormula {
  const tokens = tokensOf(text)
  const isWhole = isOp(tokens[0], '@') && isOp(tokens[1], '(') && closings(tokens)[1] === tokens.length - 1
  if (isWhole) {
    return toFile(text.slice(tokens[2]?.p, tokens.at(-1)?.p), isArea, spilled)
  }
  const isArray = intersected(text, tokens, isArea).length > 0 && isReadable(text)
  const changes: Change[] = []
  for (const [i, token] of tokens.entries()) {
    const { p, len } = token
    if (token.t === 'ref' && token.spill) changes.push({ p, len, text: spilled(token) ?? '#REF!' })
    if (token.t === 'name') {
      const start = p + text.slice(p, p + len).lastIndexOf('!') + 1
      const name = text.slice(start, p + len)
      const legal = withLegalSigns(name)
      if (legal !== name) changes.push({ p: start, len: name.length, text: legal })
    }
    if (!isOp(token, '@')) continue
    changes.push({ p, len, text: isArray ? '_xlfn.SINGLE(' : '' })
    if (isArray) changes.push({ p: endOfOperand(tokens, i + 1), len: 0, text: ')' })
  }
  return { text: toExcel(applied(text, inOrder(changes))), isArray }
}

const inOrder = (changes: Change[]): Change[] => changes.sort((a, b) => a.p - b.p)

/** Where the text of the operand ends that begins with a token. */
function endOfOperand(tokens: readonly FormulaToken[], from: number): number {
  const ends = closings(tokens)
  let last = ends[from] ?? from
  while (isOp(tokens[last + 1], ':')) last = ends[last + 2] ?? last + 2
  const token = tokens[last]
  return token ? token.p + token.len : 0
}
