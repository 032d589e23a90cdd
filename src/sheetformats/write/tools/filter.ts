// The filter of a sheet as its element. Files name the texts that a column keeps.
import { parseValue } from '../../../formula/numbers'
import { serialToDate } from '../../../formula/serial-dates'
import type { Scalar } from '../../../formula/values'
import { xmlText } from '../../../office/xml-text'
import { cellAt } from '../../../workbook/cells'
import { filterRange } from '../../../workbook/filters/filter-rows'
import { filterArea, keptTexts, textsOfColumn } from '../../../workbook/filters/hidden-rows'
import { keptWords } from '../../../workbook/filters/own-words'
import { FILTER_ORDER } from '../../../workbook/luggage/file-order'
import type { FilterCondition, FilterOperator } from '../../../workbook/tool-records'
import { fmtKind } from '../../../workbook/values/display'
import { shownText } from '../../../workbook/values/shown-text'
import type { CellArea, SheetModel } from '../../../workbook/workbook'
import type { SheetElements } from '../../sheet-elements'
import { areaText } from '../formulas/file-formulas'
import type { StyleWriter } from '../looks/styles'
import { withFormats } from '../luggage/parts'

/** By what a file says that its rows are sorted. */
export function orderXml(
  { luggage }: SheetModel,
  styles: StyleWriter,
  name: 'sortState' | typeof FILTER_ORDER = 'sortState',
): string {
  // The order's formats are numbered by this file's style writer, so the kept text can't go back
  // as it is.
  const xml = luggage?.elements?.[name]
  return xml ? withFormats({ xml, formats: luggage.formats }, styles) : ''
}

type ValueAt = (r: number, c: number) => Scalar | undefined

export function filterElement(sheet: SheetModel, valueAt: ValueAt, styles: StyleWriter): SheetElements {
  const { filter } = sheet
  const [range, area] = [filterRange(sheet), filterArea(sheet)]
  // Without a filter or an area for it there is no key at all, so spreading the result leaves the
  // sheet's elements as they were.
  if (!filter || !range || !area) return {}
  const columns: string[] = []
  for (let c = range.c1; c <= range.c2; c++) {
    const condition = filter.cond?.[c]
    // Words that are still kept from the file come first, then the texts that the user's choice
    // leaves, and a condition only if nothing is excluded in the column.
    const words = filter.judged?.columns[c] ?? keptWords(sheet, c)
    // A column has one kind of criteria in a file: the texts that pass both say the same.
    const criteria = words
      ? withFormats(words, styles)
      : filter.ex[c]?.length
        ? keptXml(sheet, range, valueAt, c)
        : condition && conditionXml(condition, holdsNumbers(range, valueAt, c))
    // A column without criteria is still written when its button is hidden.
    const button = filter.noButton?.[c] ? ' hiddenButton="1"' : ''
    if (criteria || button)
      columns.push(`<filterColumn colId="${c - range.c1}"${button}>${criteria ?? ''}</filterColumn>`)
  }
  const order = orderXml(sheet, styles, FILTER_ORDER)
  return { autoFilter: `<autoFilter ref="${areaText(area)}">${columns.join('')}${order}</autoFilter>` }
}

/** Days are told by their parts: other programs don't look for them among the texts. */
function keptXml(sheet: SheetModel, { r1, r2 }: CellArea, valueAt: ValueAt, c: number): string {
  const kept = new Set(keptTexts(sheet, valueAt, c))
  // Texts that the column's choice covers. A row whose text is not among them was never excluded,
  // so it is kept below.
  const asked = new Set(textsOfColumn(sheet, valueAt, c))
  const [texts, moments] = [new Set<string>(), new Set<string>()]
  let blank = kept.has('')
  // The first row of the range holds the headings and is passed over, here as in holdsNumbers.
  for (let r = r1 + 1; r <= r2; r++) {
    const [text, value] = [shownText(sheet, valueAt, r, c), valueAt(r, c)]
    // Other programs ask totals between the records, too, and these stay in sight.
    if (asked.has(text) && !kept.has(text)) continue
    // Empty cells have no text to name; the format tells them by an attribute of the whole list.
    if (!text) {
      blank = true
      continue
    }
    // Both are needed: the number alone may be an amount, and a date format may stand on a text.
    // The sets write equal texts or moments once.
    const isDay = typeof value === 'number' && ['date', 'datetime'].includes(fmtKind(cellAt(sheet, r, c)?.s))
    if (isDay) moments.add(momentXml(value))
    else texts.add(`<filter val="${xmlText(text)}"/>`)
  }
  return `<filters${blank ? ' blank="1"' : ''}>${[...texts, ...moments].join('')}</filters>`
}

/**
 * In the order in which an ISO date tells them, as momentXml pairs them by place.
 */
const MOMENT = ['year', 'month', 'day', 'hour', 'minute', 'second']

function momentXml(value: number): string {
  // A whole serial is a day without a time. 45292 gives year 2024, month 1, day 1 and the grouping
  // day; 45292.5 adds hour 12, minute 0, second 0 and the grouping second. Number takes off the
  // leading zeros.
  const parts = Number.isInteger(value) ? MOMENT.slice(0, 3) : MOMENT
  const numbers = serialToDate(value)
    .toISOString()
    .split(/[-T:.]/)
  const attributes = parts.map((part, i) => `${part}="${Number(numbers[i])}"`)
  return `<dateGroupItem ${attributes.join(' ')} dateTimeGrouping="${parts.at(-1)}"/>`
}

/**
 * A single number below the headings is enough for the column's comparisons to be written with
 * numbers.
 */
function holdsNumbers({ r1, r2 }: CellArea, valueAt: ValueAt, c: number): boolean {
  for (let r = r1 + 1; r <= r2; r++) if (typeof valueAt(r, c) === 'number') return true
  return false
}

function conditionXml(condition: FilterCondition, numeric: boolean): string {
  if ('top' in condition) {
    const { n, bottom, pct } = condition
    // A count of zero falls back to 10.
    return `<top10${bottom ? ' top="0"' : ''}${pct ? ' percent="1"' : ''} val="${n || 10}"/>`
  }
  if ('avg' in condition) return `<dynamicFilter type="${condition.avg}Average"/>`
  const { op, v, op2, v2 = '', or } = condition
  // Blanks alone are told as a list of values; joined with a second comparison they become a
  // custom filter like the others.
  if (op === 'blank' && !op2) return '<filters blank="1"/>'
  const filters = [comparisonXml(op, v, numeric), op2 ? comparisonXml(op2, v2, numeric) : '']
  // The format joins two comparisons by or unless told otherwise.
  const both = op2 && !or ? ' and="1"' : ''
  return filters.join('') && `<customFilters${both}>${filters.join('')}</customFilters>`
}

/**
 * An operator that is missing here is written without the attribute, which means equal. Contains,
 * begins and ends thus become equality with wildcards.
 */
const OPERATORS: Partial<Record<FilterOperator, string>> = {
  ne: 'notEqual',
  gt: 'greaterThan',
  ge: 'greaterThanOrEqual',
  lt: 'lessThan',
  le: 'lessThanOrEqual',
  notContains: 'notEqual',
  notBlank: 'notEqual',
}

/**
 * Turns the text into the pattern that is compared: containing ab becomes *ab*, and not containing
 * it is the same pattern with notEqual.
 */
const VALUES: Partial<Record<FilterOperator, (text: string) => string>> = {
  begins: text => `${text}*`,
  ends: text => `*${text}`,
  contains: text => `*${text}*`,
  notContains: text => `*${text}*`,
  blank: () => '',
  notBlank: () => ' ',
}

/** Numbers, and dates among them, are written as decimals where they are compared with numbers. */
function comparisonXml(op: FilterOperator, text: string, numeric: boolean): string {
  const operator = OPERATORS[op]
  const number = numeric ? parseValue(text) : null
  // A pattern wins over the number, even the empty one of blank, which is why this tests with ??
  // and not with ||. Text that can't be read as a number stays as typed.
  const value = VALUES[op]?.(text) ?? (number === null ? text : String(number))
  return `<customFilter${operator ? ` operator="${operator}"` : ''} val="${xmlText(value)}"/>`
}
