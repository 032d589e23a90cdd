// The places of a sheet that hold something, in the order in which files have them.
import type { Scalar } from '../../../formula/values'
import { cellsIn, PIECE, type Run } from '../../../workbook/cell-store'
import { cellsNow, usedExtent } from '../../../workbook/cells'
import type { Evaluation } from '../../../workbook/evaluation/evaluation'
import type { CellRecord, SheetModel } from '../../../workbook/workbook'

export interface Place {
  c: number
  cell?: CellRecord
  /** What an array puts there. */
  spilled?: Scalar
}

export interface FilledRows {
  /** One more than the last row that holds something. */
  readonly count: number
  /** What stands in a row, from left to right. Made for each question: a large sheet has millions of places. */
  places(r: number): readonly Place[]
}

export function filledRows(sheet: SheetModel, si: number, evaluation: Evaluation): FilledRows {
  const columns = cellsNow(sheet)
  let count = usedExtent(sheet).rows
  const spilled = new Map<number, Place[]>()
  for (const { r, c, value } of evaluation.spilledCells(si)) {
    count = Math.max(count, r + 1)
    const place = { c, spilled: value }
    const row = spilled.get(r)
    if (row) row.push(place)
    else spilled.set(r, [place])
  }

  /** The pieces in which the rows stand that are asked for. */
  let here: { c: number; cells: Readonly<Run> }[] = []
  let top = -1
  function goTo(r: number): void {
    top = r - (r % PIECE)
    here = []
    columns.forEach((pieces, c) => {
      const piece = pieces?.[top / PIECE]
      if (piece) here.push({ c, cells: cellsIn(piece) })
    })
  }

  return {
    count,
    places(r) {
      if (top < 0 || r < top || r >= top + PIECE) goTo(r)
      const places: Place[] = []
      for (const { c, cells } of here) {
        const cell = cells[r - top]
        if (cell) places.push({ c, cell })
      }
      for (const place of spilled.get(r) ?? []) {
        // A cell that has only a style or a note shows what the array puts there.
        const known = places.find(({ c }) => c === place.c)
        if (known) known.spilled = place.spilled
        else places.push(place)
      }
      return spilled.has(r) ? places.sort((a, b) => a.c - b.c) : places
    },
  }
}
