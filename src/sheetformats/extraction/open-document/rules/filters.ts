// The filters of an OpenDocument spreadsheet. They stand behind the tables, each with the cells that it is for, and become
// what the filters of other workbook files are: columns that wait for the values of their cells.

import { parseAddr } from '../../../../formula/addresses'
import { attributeOf, tagsIn } from '../../../../office/tags'
import type { FilterChoices, FilterState } from '../../../../workbook/tool-records'

export interface DocumentFilter {
  sheet: string
  state: FilterState
  /** All that it asks for is known, so the rows that it hides are its own. */
  isWhole: boolean
}

/** What a condition asks for, as other workbook files name it. */
const COMPARISONS: Readonly<Record<string, [op: string, text: (value: string) => string]>> = {
  '=': ['equal', value => value],
  '!=': ['notEqual', value => value],
  '<': ['lessThan', value => value],
  '<=': ['lessThanOrEqual', value => value],
  '>': ['greaterThan', value => value],
  '>=': ['greaterThanOrEqual', value => value],
  empty: ['equal', () => ''],
  '!empty': ['notEqual', () => ' '],
  contains: ['equal', value => `*${value}*`],
  '!contains': ['notEqual', value => `*${value}*`],
  'begins-with': ['equal', value => `${value}*`],
  'ends-with': ['equal', value => `*${value}`],
  'does-not-contain': ['notEqual', value => `*${value}*`],
  'does-not-begin-with': ['notEqual', value => `${value}*`],
  'does-not-end-with': ['notEqual', value => `*${value}`],
}

const RANKS = /^(top|bottom) (values|percent)$/

const NAMES = 'database-range|filter-or|filter-condition|filter-set-item'

export function readFilters(content: string): DocumentFilter[] {
  const filters: DocumentFilter[] = []
  const ranges = content.slice(Math.max(0, content.lastIndexOf('</table:table>')))
  let filter: DocumentFilter | undefined
  /** Without its buttons a range counts once it hides something. */
  const take = () => {
    if (filter && !filters.includes(filter)) filters.push(filter)
  }
  let isEither = false
  for (const { name, kind, attributes } of tagsIn(ranges, NAMES)) {
    const get = (attribute: string) => attributeOf(attributes, attribute)
    if (name === 'filter-or') isEither = kind === 'start'
    else if (kind === 'end') continue
    else if (name === 'database-range') {
      filter = rangeOf(get('target-range-address') ?? '')
      if (get('display-filter-buttons') === 'true') take()
    } else if (filter && name === 'filter-set-item') addChoice(filter, get('value') ?? '', get('data-type'))
    else if (filter) {
      addCondition(filter, get, isEither)
      take()
    }
  }
  for (const { state, isWhole } of filters) if (!isWhole) state._x = []
  return filters
}

/** "'Savdo 2026'.A1:'Savdo 2026'.J241" */
function rangeOf(address: string): DocumentFilter | undefined {
  const [, quoted, plain] = /^\$?(?:'((?:[^']|'')*)'|([^.]*))\./.exec(address) ?? []
  const [start, end = start] = address
    .replace(/'(?:[^']|'')*'/g, '')
    .split(':')
    .map(cell => parseAddr(cell.replace(/^.*\./, '').replaceAll('$', '')))
  if (!start || !end) return undefined
  return {
    sheet: quoted?.replaceAll("''", "'") ?? plain ?? '',
    state: { r: start.r, c1: start.c, c2: end.c, ex: {}, last: end.r, _x: [] },
    isWhole: true,
  }
}

function addCondition(
  filter: DocumentFilter,
  get: (name: string) => string | undefined,
  isEither: boolean,
): void {
  const { _x: columns = [] } = filter.state
  const [id, value, operator] = [Number(get('field-number')), get('value') ?? '', get('operator') ?? '']
  const [, end, unit] = RANKS.exec(operator) ?? []
  const [op, text] = COMPARISONS[operator] ?? []
  const same = columns.find(column => column.id === id)
  if (end && !same && !isEither)
    columns.push({
      id,
      top: {
        n: Number(value) || 10,
        ...(end === 'bottom' && { bottom: true }),
        ...(unit === 'percent' && { pct: true }),
      },
    })
  else if (op && text && same && 'custom' in same && same.custom.length === 1) {
    same.custom.push({ op, v: text(value) })
    if (!isEither) same.and = true
  } else if (op && text && !same && !(isEither && columns.length > 0))
    columns.push({ id, custom: [{ op, v: text(value) }] })
  else filter.isWhole = false
}

/** A list of choices stands in a condition that names the first of them. */
function addChoice({ state }: DocumentFilter, value: string, type: string | undefined): void {
  const columns = state._x ?? []
  const last = columns.pop()
  if (!last) return
  const list: { id: number } & FilterChoices = 'include' in last ? last : { id: last.id, include: [] }
  // Not every program says what is a date.
  if (type === 'date' || /^\d{4}-\d\d-\d\d(?:T|$)/.test(value)) (list.dates ??= []).push(value)
  else if (value === '') list.blank = true
  else list.include.push(value)
  columns.push(list)
}
