// A filter that comes with a file. Its rows stay as the file has them: what is hidden there is hidden here, and nothing
// else, however the cells and the table have changed since it was applied. Only who filters anew asks its criteria again.
import { usedExtent } from '../cells'
import type { ValueAt } from '../tables/contents'
import type { FileFilterColumn, FilterState, JudgedElsewhere } from '../tool-records'
import { typedNumber } from '../values/typed-value'
import type { CellArea, SheetModel } from '../workbook'
import { rowsLeftOut } from './column-tests'
import { takeFileColumns } from './file-columns'
import { filteredRecords, filterRange } from './filter-rows'
import { keepWords } from './own-words'

export const linesOf = (lines: Record<string, true> = {}): number[] => Object.keys(lines).map(Number)

export const asLines = (rows: Iterable<number>): Record<string, true> =>
  Object.fromEntries(Array.from(rows, r => [r, true as const]))

/**
 * Gives a sheet the filter of its file. `others` are criteria that can't be judged here; undefined where there are none.
 * The rows that are hidden under the filter wait until the criteria tell which of them it hides, and which ones somebody
 * has hidden by hand.
 */
export function takeFileFilter(
  sheet: SheetModel,
  { r1, c1, r2, c2 }: CellArea,
  columns: FileFilterColumn[] = [],
  others?: JudgedElsewhere['columns'],
): void {
  const hidden = linesOf(sheet.hidR).filter(r => r > r1 && r <= r2)
  const known = columns.map(column => ('hidden' in column ? { ...column, hidden } : column))
  const filter: FilterState = { r: r1, c1, c2, ex: {}, last: r2, _x: known }
  sheet.filter = filter
  if (columns.length === 0 && !others) return
  filter.left = asLines(hidden)
  if (others) filter.judged = { rows: {}, columns: others }
  showRows(sheet, hidden)
}

function showRows(sheet: SheetModel, rows: readonly number[]): void {
  for (const r of rows) delete sheet.hidR?.[r]
  if (Object.keys(sheet.hidR ?? {}).length === 0) delete sheet.hidR
}

/**
 * Turns what a file says into criteria, once the values of the cells can be asked for. Nothing is settled before the last
 * answer: subtotals among the cells end the first attempt, as they ask for the hidden rows themselves.
 */
export function settleFileFilter(sheet: SheetModel, filter: FilterState, valueAt: ValueAt): void {
  const table = filterRange(sheet)
  if (!table) return
  const { left, last = table.r2, _x: columns = [] } = filter
  const rows = [{ first: filter.r + 1, last: Math.min(last, usedExtent(sheet).rows - 1) }]
  const settled: FilterState = { ...filter, ex: { ...filter.ex } }
  delete settled.left
  takeFileColumns(sheet, settled, rows, valueAt)
  const asked = left && rowsLeftOut(sheet, settled, rows, numbersOnly(settled, valueAt))
  const today = left && rowsLeftOut(sheet, settled, filteredRecords({ ...sheet, filter: settled }), valueAt)

  delete filter._x
  delete filter.left
  Object.assign(filter, settled)
  for (const { id, words } of columns) if (words) keepWords(sheet, filter, filter.c1 + id, words)
  if (left) {
    const own = linesOf(left).filter(r => asked?.has(r))
    const others = linesOf(left).filter(r => !asked?.has(r))
    const { columns = {} } = filter.judged ?? {}
    if (filter.judged && others.length + Object.keys(columns).length === 0) delete filter.judged
    else if (filter.judged) filter.judged = { columns, rows: asLines(others) }
    else if (others.length > 0) sheet.hidR = { ...sheet.hidR, ...asLines(others) }
    if (own.length !== today?.size || own.some(r => !today.has(r))) filter.left = asLines(own)
  }
}

/** Other programs hide texts in a column that asks for more or less than a number: these rows are the filter's, too. */
function numbersOnly({ cond }: FilterState, valueAt: ValueAt): ValueAt {
  const ofNumbers = Object.entries(cond ?? {}).flatMap(([c, condition]) =>
    'op' in condition && /^[gl][te]$/.test(condition.op) && typedNumber(condition.v) !== null
      ? Number(c)
      : [],
  )
  return (r, c) => {
    const value = valueAt(r, c)
    return typeof value === 'number' || !ofNumbers.includes(c) ? value : null
  }
}

/** A filter that asks for nothing needs no values. */
export function settlePlainFilter(sheet: SheetModel): void {
  const { filter } = sheet
  if (!filter || filter.left || filter._x?.length !== 0) return
  delete filter._x
}
