// The rows that a sheet's filter hides. Its criteria are texts as cells show them and conditions, by column.
import type { Scalar } from '../../formula/values'
import { usedExtent } from '../cells'
import { inOrder } from '../order/sorting'
import { rowsIn, type ValueAt } from '../tables/contents'
import type { FilterState } from '../tool-records'
import { shownText } from '../values/shown-text'
import type { CellArea, SheetModel } from '../workbook'
import { columnTest, rowsLeftOut } from './column-tests'
import type { CellTest } from './conditions'
import { linesOf, settleFileFilter } from './file-filter'
import { filteredRecords, filterRange } from './filter-rows'

/** Whether a column leaves rows out. */
export const isFiltering = ({ ex, cond, judged }: FilterState, c: number): boolean =>
  Boolean(ex[c]?.length || cond?.[c] || judged?.columns[c])

export const isAnyFiltering = (filter: FilterState): boolean =>
  filter.judged !== undefined ||
  [...Object.keys(filter.ex), ...Object.keys(filter.cond ?? {})].some(c => isFiltering(filter, Number(c)))

export function hiddenRows(sheet: SheetModel, valueAt: ValueAt): Set<number> {
  const { filter } = sheet
  if (!filter) return new Set()
  if (filter._x) settleFileFilter(sheet, filter, valueAt)
  const hidden = filter.left
    ? linesOf(filter.left)
    : rowsLeftOut(sheet, filter, filteredRecords(sheet), valueAt)
  return new Set([...hidden, ...linesOf(filter.judged?.rows)])
}

/** The area of a sheet's filter as files name it. */
export function filterArea(sheet: SheetModel): CellArea | null {
  const { filter } = sheet
  const range = filterRange(sheet)
  if (!filter || !range) return null
  const { last = 0, left } = filter
  // Beyond the rows that are looked through nothing may be hidden when it is applied again.
  const isWhole = left || last >= usedExtent(sheet).rows || !isAnyFiltering(filter)
  return isWhole ? { ...range, r2: Math.max(range.r2, last) } : range
}

/** From now on its criteria alone decide, over all of the table. */
export function filterAnew(filter: FilterState): void {
  delete filter.left
}

/** Takes away what another program asked of a column; with the last one its rows come back. */
export function clearJudged(filter: FilterState, c: number): void {
  if (!filter.judged?.columns[c]) return
  const { [c]: _, ...columns } = filter.judged.columns
  if (Object.keys(columns).length > 0) filter.judged = { ...filter.judged, columns }
  else delete filter.judged
}

/** The different texts of a column's data rows with the first value behind each. */
function textsIn(
  sheet: SheetModel,
  valueAt: ValueAt,
  c: number,
  test?: CellTest | null,
): Map<string, Scalar> {
  const values = new Map<string, Scalar>()
  for (const r of rowsIn(filteredRecords(sheet))) {
    const text = shownText(sheet, valueAt, r, c)
    const value = valueAt(r, c) ?? null
    if (!values.has(text) && (test?.(value, () => text) ?? true)) values.set(text, value)
  }
  return values
}

/** The different texts that a column shows, in the order of their values. */
export const textsOfColumn = (sheet: SheetModel, valueAt: ValueAt, c: number): string[] =>
  inOrder(textsIn(sheet, valueAt, c), ([, value]) => value).map(([text]) => text)

/** Those among them that the column's own criteria let pass. */
export function keptTexts(sheet: SheetModel, valueAt: ValueAt, c: number): string[] {
  const test = sheet.filter && columnTest(sheet.filter, c, filteredRecords(sheet), valueAt)
  return [...textsIn(sheet, valueAt, c, test).keys()]
}
