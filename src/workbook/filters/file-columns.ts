// The filter of a file names what it keeps, here it is named what is left out. So its columns wait until the values of
// their cells can be asked for, and then become ordinary criteria.
import { serialToDate } from '../../formula/serial-dates'
import type { Scalar } from '../../formula/values'
import { cellAt } from '../cells'
import { type Rows, rowsIn, type ValueAt } from '../tables/contents'
import type {
  FileFilterColumn,
  FilterChoices,
  FilterCondition,
  FilterOperator,
  FilterState,
} from '../tool-records'
import { literal } from '../values/literal'
import { shownText } from '../values/shown-text'
import { rawForEdit } from '../values/typed-input'
import type { CellStyle, SheetModel } from '../workbook'

export function takeFileColumns(
  sheet: SheetModel,
  filter: FilterState,
  rows: readonly Rows[],
  valueAt: ValueAt,
): void {
  const columns = filter._x ?? []
  delete filter._x
  for (const column of columns) {
    const c = filter.c1 + column.id
    /** The texts of the rows that the choices leave out, and whether each of these is among the given ones. */
    const leftOut = (choices: FilterChoices, among?: ReadonlySet<number>) => {
      const left = new Set<string>()
      const isKept = keptBy(choices)
      let isAmong = true
      for (const r of rowsIn(rows)) {
        const shown = shownText(sheet, valueAt, r, c)
        if (isKept(shown, valueAt(r, c))) continue
        left.add(shown)
        isAmong &&= among?.has(r) !== false
      }
      return { left: [...left], isAmong }
    }
    if ('include' in column) {
      const { left } = leftOut(column)
      if (left.length > 0) filter.ex[c] = left
      continue
    }
    if ('hidden' in column) {
      const hidden = new Set(column.hidden)
      const named = column.choices && leftOut(column.choices, hidden)
      const [seen, unseen] = [new Set<string>(), new Set<string>()]
      for (const r of named?.isAmong ? [] : rowsIn(rows))
        (hidden.has(r) ? unseen : seen).add(shownText(sheet, valueAt, r, c))
      const left = named?.isAmong ? named.left : [...unseen].filter(text => !seen.has(text))
      if (left.length > 0) filter.ex[c] = left
      continue
    }
    const condition = conditionOf(column, () => numberStyle(sheet, rows, valueAt, c))
    if (condition) (filter.cond ??= {})[c] = condition
  }
}

function keptBy({ include, blank, dates = [] }: FilterChoices) {
  const texts = new Set(include.map(text => text.toLowerCase()))
  const numbers = new Set(include.flatMap(numbersIn))
  return (shown: string, value: Scalar | undefined): boolean => {
    if (shown === '') return blank === true
    if (texts.has(shown.toLowerCase())) return true
    if (typeof value !== 'number') return false
    // Other programs wrote the number with the signs of their own language.
    const [number] = numbersIn(shown)
    if (number !== undefined && numbers.has(number)) return true
    if (dates.length === 0) return false
    const moment = momentText(value)
    return dates.some(date => moment.startsWith(date))
  }
}

/** What a written number may mean: "1,500" is one and a half here and more than a thousand elsewhere. */
function numbersIn(text: string): number[] {
  const digits = text.replace(/[\s\u00a0\u202f%]/g, '')
  if (!/^[-+]?[\d.,]*\d$/.test(digits)) return []
  const [thousands, decimal] = digits.lastIndexOf(',') > digits.lastIndexOf('.') ? ['.', ','] : [',', '.']
  const grouped = /^[-+]?\d{1,3}([.,]\d{3})+$/.test(digits) ? [Number(digits.replace(/[.,]/g, ''))] : []
  // "15.03.2026" is none.
  const number = Number(digits.replaceAll(thousands, '').replace(decimal, '.'))
  return [...(Number.isNaN(number) ? [] : [number]), ...grouped]
}

/** "2026-03-15T09:30:00". */
function momentText(serial: number): string {
  const moment = serialToDate(serial)
  return Number.isNaN(moment.getTime()) ? '' : moment.toISOString().slice(0, 19)
}

const OPERATORS: Readonly<Record<string, FilterOperator>> = {
  notEqual: 'ne',
  greaterThan: 'gt',
  greaterThanOrEqual: 'ge',
  lessThan: 'lt',
  lessThanOrEqual: 'le',
}

function conditionOf(
  column: Exclude<FileFilterColumn, { include: string[] } | { hidden: number[] }>,
  styleOfNumbers: () => CellStyle | undefined,
): FilterCondition | null {
  if ('top' in column) return { top: true, ...column.top }
  if ('dyn' in column) {
    if (!/average/i.test(column.dyn)) return null
    return { avg: /below/i.test(column.dyn) ? 'below' : 'above' }
  }
  const [first, second] = column.custom.map(({ op, v }) =>
    criterion(OPERATORS[op] ?? 'eq', v, styleOfNumbers),
  )
  if (!first) return null
  if (!second) return first
  return { ...first, op2: second.op, v2: second.v, ...(!column.and && { or: true }) }
}

/** Stars stand for anything. A number is written as people write it in such cells: a date as a date. */
function criterion(
  op: FilterOperator,
  text: string,
  styleOfNumbers: () => CellStyle | undefined,
): { op: FilterOperator; v: string } {
  if (op === 'eq' || op === 'ne') {
    if (text.trim() === '') return { op: op === 'eq' ? 'blank' : 'notBlank', v: '' }
    if (text.length > 1 && text.startsWith('*') && text.endsWith('*'))
      return { op: op === 'eq' ? 'contains' : 'notContains', v: text.slice(1, -1) }
    if (op === 'eq' && text.length > 1 && text.endsWith('*')) return { op: 'begins', v: text.slice(0, -1) }
    if (op === 'eq' && text.length > 1 && text.startsWith('*')) return { op: 'ends', v: text.slice(1) }
  }
  if (typeof literal(text) !== 'number') return { op, v: text }
  const s = styleOfNumbers()
  return { op, v: s ? rawForEdit({ v: text, s }) : text }
}

/** The look of the first number in a column; undefined where there is none. */
function numberStyle(
  sheet: SheetModel,
  rows: readonly Rows[],
  valueAt: ValueAt,
  c: number,
): CellStyle | undefined {
  for (const r of rowsIn(rows)) if (typeof valueAt(r, c) === 'number') return cellAt(sheet, r, c)?.s ?? {}
  return undefined
}
