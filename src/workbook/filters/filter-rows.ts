// The rows that a sheet's filter looks through: the records of its table. Headings and totals stay in sight.
import { usedExtent } from '../cells'
import { currentRegion } from '../order/region'
import type { Rows } from '../tables/contents'
import { tableIn, writtenIn } from '../tables/table-at'
import type { CellArea, SheetModel } from '../workbook'

/** The records, from above. */
export function filteredRecords(sheet: SheetModel): readonly Rows[] {
  const { filter } = sheet
  if (!filter) return []
  const { r, c1, last: end = 0, left } = filter
  const used = usedExtent(sheet).rows - 1
  if (left) return [{ first: r + 1, last: Math.min(end, used) }]
  const block = currentRegion(sheet, r, c1)
  // The area of a file's filter may reach over empty rows.
  const { r2 } = end > block.r2 ? currentRegion(sheet, Math.min(end, used), c1) : block
  const { records } = tableIn(sheet, { ...block, r2 }, writtenIn(sheet))
  return records.flatMap(({ first, last }) => (last > r ? { first: Math.max(first, r + 1), last } : []))
}

/** A row that is emptied or inserted later doesn't end the filter: it is known how far it reached. */
export function filterTable(sheet: SheetModel, { r1: r, c1, c2 }: Omit<CellArea, 'r2'>): void {
  sheet.filter = { r, c1, c2, ex: {} }
  sheet.filter.last = filterRange(sheet)?.r2 ?? r
}

/** The header row of the filter with all down to the last record. */
export function filterRange(sheet: SheetModel): CellArea | null {
  const { filter } = sheet
  if (!filter) return null
  const { r, c1, c2 } = filter
  return { r1: r, c1, r2: filteredRecords(sheet).at(-1)?.last ?? r, c2 }
}
