// Conditional formats of an OpenDocument spreadsheet. They stand at the end of each table, and the looks that they give are
// styles of the document.

import { addr, parseAddr } from '../../../../formula/addresses'
import { attributeOf, tagsIn } from '../../../../office/tags'
import { safeColor } from '../../../../shell/safe/colours'
import type { CfPeriod, CfRule, CfThreshold, IconSet, RuleOperator } from '../../../../workbook/tool-records'
import type { CellStyle } from '../../../../workbook/workbook'
import { fromOpenFormula } from '../formula'
import { DEFAULT, type DocumentStyle } from '../styles'

export interface DocumentConditions {
  /** By the names of sheets, the strongest rule first. */
  rules: Map<string, CfRule[]>
  /** Some of them aren't known here. */
  isPartly: boolean
}

const [BEGIN, END] = ['<calcext:conditional-formats', '</calcext:conditional-formats>']
const NAMES = [
  'conditional-format',
  'condition',
  'date-is',
  'color-scale',
  'data-bar',
  'icon-set',
  'color-scale-entry',
  'formatting-entry',
].join('|')

/**
 * Gathers the blocks of all tables into one result, which addRules fills in place. The sheet of a
 * rule comes from its target address, not from the table that the block stands in.
 */
export function readRules(content: string, styles: ReadonlyMap<string, DocumentStyle>): DocumentConditions {
  const found: DocumentConditions = { rules: new Map(), isPartly: false }
  for (let at = content.indexOf(BEGIN); at >= 0; ) {
    const end = content.indexOf(END, at)
    // A block without its closing tag ends the search; the rules found before it are kept.
    if (end < 0) break
    addRules(content.slice(at, end), styles, found)
    at = content.indexOf(BEGIN, end)
  }
  // Older programs have them among the styles.
  found.isPartly ||= found.rules.size === 0 && /<style:map\s[^>]*base-cell-address/.test(content)
  return found
}

/**
 * Walks the tags in document order, so sheet, sqref and scale carry what an outer tag said over to
 * the tags inside it. A conditional-format has to come before its conditions, and a scale before
 * its entries.
 */
function addRules(xml: string, styles: ReadonlyMap<string, DocumentStyle>, found: DocumentConditions): void {
  let [sheet, sqref] = ['', '']
  let scale: CfRule | undefined
  // The one way into the result: a rule that couldn't be told, or one whose range couldn't be
  // read, sets isPartly instead of being stored. Rules of a sheet keep the order of the file.
  const add = (rule: CfRule | undefined): void => {
    if (rule && sqref) found.rules.set(sheet, [...(found.rules.get(sheet) ?? []), rule])
    else found.isPartly = true
  }
  for (const { name, kind, attributes } of tagsIn(xml, NAMES)) {
    if (kind === 'end') continue
    const get: Get = attribute => attributeOf(attributes, attribute)
    switch (name) {
      case 'conditional-format':
        ;[sheet, sqref] = placeOf(get('target-range-address') ?? '')
        break
      case 'condition': {
        // Only the cell counts here, without its sheet. With a range of "D2:E9 H2" the first cell
        // is D2, so a base of D2 passes and a base of D3 makes a condition with formulas untold.
        // Conditions without f, such as duplicates, need no base.
        const base = placeOf(get('base-cell-address') ?? '')[1]
        const asked = askedFor(get('value') ?? '')
        // References are told from the first cell.
        const isTold = asked && (!asked.f || base === sqref.split(/[: ]/)[0])
        add(isTold ? { sqref, ...asked, style: lookOf(styles, get('apply-style-name')) } : undefined)
        break
      }
      case 'date-is': {
        const period = PERIODS.get(get('date') ?? '')
        add(period && { sqref, type: 'timePeriod', period, style: lookOf(styles, get('style')) })
        break
      }
      case 'color-scale-entry':
      case 'formatting-entry':
        // The scale is already stored when its entries arrive. They reach the rule because this is
        // the same object, so it must not be copied on the way in.
        scale?.cfvo?.push(thresholdOf(get))
        // Colours pair with thresholds by position, so an unreadable one becomes white rather than
        // being skipped. Entries of data bars and icon sets add no colour.
        if (name === 'color-scale-entry') scale?.colors?.push(safeColor(get('color')) ?? '#ffffff')
        break
      default:
        scale = {
          sqref,
          ...scaleOf(name, get),
          cfvo: [],
          ...(get('show-value') === 'false' && { bare: true }),
        }
        add(scale)
    }
  }
}

type Get = (attribute: string) => string | undefined

/** "'Yil 26'.A1:'Yil 26'.B5 'Yil 26'.D3" */
function placeOf(address: string): [sheet: string, sqref: string] {
  const [, quoted, plain = ''] = /^\$?(?:'((?:[^']|'')*)'|([^.]*))\./.exec(address) ?? []
  // Sheet names go before the text is split, since they may hold spaces and colons themselves.
  // "'Yil 26'.D2:'Yil 26'.E9 'Yil 26'.H2" becomes "D2:E9 H2".
  const cells = address.replace(/\$?(?:'(?:[^']|'')*'|[^\s.:']*)\./g, '').replaceAll('$', '')
  const parts = cells.split(' ').map(range => range.split(':').map(parseAddr))
  // One unreadable cell empties the whole sqref, and addRules then counts the format as not known
  // rather than applying it to a part of its cells.
  const isRead = parts.every(range => range.every(Boolean))
  const written = parts.map(range => range.map(cell => (cell ? addr(cell.r, cell.c) : '')).join(':'))
  return [quoted?.replaceAll("''", "'") ?? plain, isRead ? written.join(' ') : '']
}

type Asked = Omit<CfRule, 'sqref' | 'style'>

/**
 * The keys are just the signs that the patterns in askedFor can capture, here and in the
 * validation rules, so a lookup after a match finds an operator. Widen both together.
 */
export const OPERATORS: Readonly<Record<string, RuleOperator>> = {
  '=': 'equal',
  '!=': 'notEqual',
  '<': 'lessThan',
  '>': 'greaterThan',
  '<=': 'lessThanOrEqual',
  '>=': 'greaterThanOrEqual',
}

const QUESTIONS: Readonly<Record<string, Asked>> = {
  duplicate: { type: 'duplicateValues' },
  unique: { type: 'uniqueValues' },
  'is-error': { type: 'containsErrors' },
  'is-no-error': { type: 'notContainsErrors' },
  'above-average': { type: 'aboveAverage' },
  'below-average': { type: 'aboveAverage', below: true },
  'above-equal-average': { type: 'aboveAverage', eq: true },
  'below-equal-average': { type: 'aboveAverage', below: true, eq: true },
  'top-elements': { type: 'top10' },
  'bottom-elements': { type: 'top10', bottom: true },
  'top-percent': { type: 'top10', percent: true },
  'bottom-percent': { type: 'top10', bottom: true, percent: true },
  'begins-with': { type: 'beginsWith' },
  'ends-with': { type: 'endsWith' },
  'contains-text': { type: 'containsText' },
  'not-contains-text': { type: 'notContainsText' },
}

/**
 * The prefix makes a bare expression look like a full formula for the converter: "[.$D2]>=50"
 * comes back as "$D2>=50". What can't be converted becomes empty text.
 */
const formulaOf = (text: string): string => fromOpenFormula(`of:=${text.trim()}`) ?? ''

/**
 * Tries a leading sign first, then a name with brackets, then the whole value as a name. Undefined
 * means that the condition isn't known, which ends up as isPartly.
 */
function askedFor(value: string): Asked | undefined {
  // Signs with "=" are tried first, so "<=5" gives "<=" and "5", not "<" and "=5".
  const [, sign = '', bound = ''] = /^([<>!]?=|[<>])(.*)$/s.exec(value) ?? []
  if (sign) return { type: 'cellIs', op: OPERATORS[sign], f: [formulaOf(bound)] }
  const [, name = value, inside = ''] = /^([\w-]+)\((.*)\)$/s.exec(value) ?? []
  if (name === 'formula-is') return { type: 'expression', f: [formulaOf(inside)] }
  if (name === 'between' || name === 'not-between') {
    // A bound with a comma of its own gives more than two parts, and the condition is left untold
    // rather than cut in the wrong place.
    const bounds = inside.split(',')
    const op = name === 'between' ? 'between' : 'notBetween'
    return bounds.length === 2 ? { type: 'cellIs', op, f: bounds.map(formulaOf) } : undefined
  }
  const question = QUESTIONS[name]
  // bottom-percent(5) gives rank 5; a missing, zero or unreadable number falls back to 10.
  if (question?.type === 'top10') return { ...question, rank: Number(inside) || 10 }
  // Stays undefined unless the argument is one quoted text, with doubled quotes inside read as
  // one. Empty quotes give an empty text, which still counts as told below.
  const text = /^"((?:[^"]|"")*)"$/s.exec(inside)?.[1]?.replaceAll('""', '"')
  if (/With$|Text$/.test(question?.type ?? ''))
    return text === undefined ? undefined : { ...question, type: question?.type ?? 'other', text }
  return question
}

/**
 * A word that isn't here gives undefined, and the date condition is then reported as not known.
 */
const PERIODS: ReadonlyMap<string, CfPeriod> = new Map([
  ...([
    ['today', 'today'],
    ['yesterday', 'yesterday'],
    ['tomorrow', 'tomorrow'],
  ] as const),
  ...([
    ['last-7-days', 'last7Days'],
    ['this-week', 'thisWeek'],
    ['last-week', 'lastWeek'],
  ] as const),
  ...([
    ['next-week', 'nextWeek'],
    ['this-month', 'thisMonth'],
    ['last-month', 'lastMonth'],
  ] as const),
  ...([['next-month', 'nextMonth']] as const),
])

/**
 * Icon sets need no test of their own, as NAMES lets no other scale through to this point.
 */
function scaleOf(name: string, get: Get): Asked {
  if (name === 'color-scale') return { type: 'colorScale', colors: [] }
  if (name === 'data-bar') return { type: 'dataBar', colors: [safeColor(get('positive-color')) ?? '#638ec6'] }
  return { type: 'iconSet', icons: (get('icon-set-type') ?? '3TrafficLights1') as IconSet }
}

const THRESHOLDS: Readonly<Record<string, CfThreshold['t']>> = {
  minimum: 'min',
  maximum: 'max',
  'auto-minimum': 'autoMin',
  'auto-maximum': 'autoMax',
  percent: 'percent',
  percentile: 'percentile',
  formula: 'formula',
}

function thresholdOf(get: Get): CfThreshold {
  // A type that is missing or not listed is read as a plain number.
  const t = THRESHOLDS[get('type') ?? ''] ?? 'num'
  const value = get('value') ?? '0'
  // Ends of the scale carry no value, whatever the file says. The i flag is needed for autoMin and
  // autoMax, whose second part has a capital.
  return /min|max/i.test(t) ? { t } : { t, v: t === 'formula' ? formulaOf(value) : value }
}

/** What a style has beyond the usual look of cells. Its name may be written with numbers for some signs. */
function lookOf(styles: ReadonlyMap<string, DocumentStyle>, name = ''): NonNullable<CfRule['style']> {
  // Each sign other than letters, digits, dots and hyphens becomes its hex code between
  // underscores: "Kam qoldi" turns into "Kam_20_qoldi". The name as written is tried first.
  const coded = name.replace(/[^\p{L}\p{N}.-]/gu, sign => `_${sign.codePointAt(0)?.toString(16)}_`)
  const look: CellStyle = (styles.get(name) ?? styles.get(coded))?.look ?? {}
  const usual = styles.get(DEFAULT)?.look ?? {}
  // Styles are stored with their parent's look merged in, so what equals the Default style is left
  // out; otherwise a rule would also paint over letters that it says nothing about.
  const told = (['bg', 'fc', 'b', 'i', 'u', 'st'] as const).filter(
    key => look[key] && look[key] !== usual[key],
  )
  return Object.fromEntries(told.map(key => [key, look[key]]))
}
