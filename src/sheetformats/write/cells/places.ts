// The places of a sheet that hold something, in the order in which files have them.
import type { Scalar } from '../../../formula/values'
import { everyCell } from '../../../workbook/cells'
import type { Evaluation } from '../../../workbook/evaluation/evaluation'
import type { CellRecord, SheetModel } from '../../../workbook/workbook'

export interface Place {
  c: number
  cell?: CellRecord
  /** What an array puts there. */
  spilled?: Scalar
}

/** What stands in each row, from left to right. Rows that hold nothing are gaps in the list. */
export function placesByRow(sheet: SheetModel, si: number, evaluation: Evaluation): Place[][] {
  const rows: Place[][] = []
  const add = (r: number, place: Place): void => {
    const row = rows[r]
    if (row) row.push(place)
    else rows[r] = [place]
  }
  everyCell(sheet, (cell, r, c) => add(r, { c, cell }))
  for (const { r, c, value } of evaluation.spilledCells(si)) {
    // A cell that has only a style or a note shows what the array puts there.
    const known = rows[r]?.find(place => place.c === c)
    if (known) known.spilled = value
    else add(r, { c, spilled: value })
  }
  rows.forEach(row => {
    if (row.some(({ c }, i) => c < (row[i - 1]?.c ?? 0))) row.sort((a, b) => a.c - b.c)
  })
  return rows
}
