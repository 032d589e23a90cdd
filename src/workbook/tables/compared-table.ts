// What charts and pivot tables are made from: the selection, or the table around the cell. Of a whole table titles and
// totals stay out.
import { encloses, isOneCell } from '../areas/areas'
import type { Extent } from '../cells'
import { currentRegion, workRange } from '../order/region'
import type { CellArea, SheetModel } from '../workbook'
import { nameCell } from './column-names'
import type { ValueAt } from './contents'
import { isTotalName } from './other-rows'
import type { Table } from './table'
import { tableIn } from './table-at'

export interface ComparedTable {
  /** From the first line of the heading, or the first record, to the last record. */
  area: CellArea
  table: Table
  /** It reaches as far as its records do, and those that are added belong to it. */
  isWhole: boolean
}

export function comparedTable(
  sheet: SheetModel,
  selection: CellArea,
  used: Extent,
  valueAt: ValueAt,
): ComparedTable {
  const range = workRange(sheet, selection, used)
  const table = tableIn(sheet, range, valueAt)
  const isWhole = isOneCell(selection) || encloses(range, currentRegion(sheet, range.r1, range.c1))
  const { heading, records } = table
  const [first, last] = [records[0], records.at(-1)]
  if (!isWhole || !first || !last) return { area: range, table, isWhole: false }
  return { area: { ...range, r1: heading?.first ?? first.first, r2: last.last }, table, isWhole }
}

/** Without the last columns that name themselves totals, which would stand beside what they count. */
export function withoutTotalColumns(
  { area, table }: ComparedTable,
  { merges }: SheetModel,
  valueAt: ValueAt,
): CellArea {
  const textAt = (r: number, c: number) => String(valueAt(r, c) ?? '')
  const isTotal = (c: number) => isTotalName(nameCell(table, merges, textAt, c)?.text ?? valueAt(area.r1, c))
  let { c2 } = area
  while (c2 > area.c1 + 1 && isTotal(c2)) c2--
  return { ...area, c2 }
}
