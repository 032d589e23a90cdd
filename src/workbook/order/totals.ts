// Totals at the end of a table. Whoever compares its rows has to leave them out.
import { encloses, isOneCell } from '../areas/areas'
import { cellAt, type Extent, usedExtent } from '../cells'
import { literal } from '../values/literal'
import type { CellArea, SheetModel } from '../workbook'
import { belowTitles, currentRegion, type ValueAt, workRange } from './region'

/** "Umumiy daftar" is a notebook, and "Total" sells oil: some words are totals only where nothing else is named. */
const TOTAL =
  /^(?:(?:jami|жами|итого|всего)(?![\p{L}\p{M}])|(?:umumiy|hammasi|ҳаммаси|умумий|(?:grand )?total)(?:\s+(?:summa|jami|soni|qiymati|сумма|жами|сони|қиймати|sum|amount))?[^\p{L}]*$)/iu

const isTotal = (value: unknown): boolean => typeof value === 'string' && TOTAL.test(value.trim())

/** The first thing in the row is the name of a total. */
export function isTotalRow({ c1, c2 }: CellArea, r: number, valueAt: ValueAt): boolean {
  for (let c = c1; c <= c2; c++) {
    const value = valueAt(r, c)
    if (value !== null && value !== undefined && value !== '') return isTotal(value)
  }
  return false
}

type Narrowing = (table: CellArea, valueAt: ValueAt) => CellArea

/** The table without the rows at its end that name themselves totals, as long as something is left to compare. */
export const withoutTotalRows: Narrowing = (table, valueAt) => {
  let { r2 } = table
  while (r2 > table.r1 + 1 && isTotalRow(table, r2, valueAt)) r2--
  return { ...table, r2 }
}

/** Also without the columns that do so. */
const withoutTotals: Narrowing = (table, valueAt) => {
  let { c2 } = table
  while (c2 > table.c1 + 1 && isTotal(valueAt(table.r1, c2))) c2--
  return { ...withoutTotalRows(table, valueAt), c2 }
}

/** The rows that the sheet's filter looks through, its header row first. Totals stay in sight below them. */
export function filterRange(sheet: SheetModel): CellArea | null {
  const { filter } = sheet
  if (!filter) return null
  const { r, c1, c2, last = 0, left } = filter
  const used = usedExtent(sheet).rows - 1
  if (left) return { r1: r, c1, r2: Math.min(last, used), c2 }
  const table = currentRegion(sheet, r, c1)
  // The area of a file's filter may reach over empty rows.
  const { r2 } = last > table.r2 ? currentRegion(sheet, Math.min(last, used), c1) : table
  const range = { r1: r, c1, r2, c2 }
  return withoutTotalRows(range, (r, c) => literal(cellAt(sheet, r, c)?.v))
}

/**
 * What charts and pivot tables are made from: the selection, or the table around the cell. Of a whole table titles and
 * totals stay out; pivot tables want the columns of totals, which are amounts like others.
 */
export function comparedTable(
  sheet: SheetModel,
  selection: CellArea,
  used: Extent,
  valueAt: ValueAt,
  narrowed: Narrowing = withoutTotals,
): CellArea {
  const range = workRange(sheet, selection, used)
  const isWhole = isOneCell(selection) || encloses(range, currentRegion(sheet, range.r1, range.c1))
  return isWhole ? narrowed(belowTitles(sheet, range, valueAt), valueAt) : range
}
