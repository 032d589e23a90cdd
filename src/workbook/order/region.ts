// The block of cells around a cell, which most data tools work on. What its rows are says `tables/`.
import { MAXC, MAXR } from '../../formula/addresses'
import { isOneCell, usedPart } from '../areas/areas'
import { cellsIn, PIECE } from '../cell-store'
import { cellsNow, type Extent, filledPart } from '../cells'
import type { CellArea, SheetModel } from '../workbook'

/** Grows from a cell until an empty row or column parts the block from the rest on every side. */
export function currentRegion(sheet: SheetModel, r: number, c: number): CellArea {
  const columns = cellsNow(sheet)
  const filled = (r1: number, c1: number, r2: number, c2: number): boolean => {
    for (let j = Math.max(c1, 0); j <= c2; j++) {
      const pieces = columns[j]
      for (let i = Math.max(r1, 0); pieces && i <= r2; ) {
        const piece = pieces[Math.floor(i / PIECE)]
        const cells = piece && cellsIn(piece)
        const end = Math.min(r2 + 1, (Math.floor(i / PIECE) + 1) * PIECE)
        // Of a piece that isn't there no row needs a look.
        for (; cells && i < end; i++) if (cells[i % PIECE]?.v) return true
        i = end
      }
    }
    return false
  }
  const area = { r1: r, c1: c, r2: r, c2: c }
  for (let grown = true; grown; ) {
    grown = false
    // Each band reaches one cell beyond the block: what touches it at a corner belongs to it.
    while (area.r2 < MAXR && filled(area.r2 + 1, area.c1 - 1, area.r2 + 1, area.c2 + 1)) {
      area.r2++
      grown = true
    }
    while (area.r1 > 0 && filled(area.r1 - 1, area.c1 - 1, area.r1 - 1, area.c2 + 1)) {
      area.r1--
      grown = true
    }
    while (area.c1 > 0 && filled(area.r1 - 1, area.c1 - 1, area.r2 + 1, area.c1 - 1)) {
      area.c1--
      grown = true
    }
    while (area.c2 < MAXC && filled(area.r1 - 1, area.c2 + 1, area.r2 + 1, area.c2 + 1)) {
      area.c2++
      grown = true
    }
  }
  return area
}

/** What a data tool works on: the selection as far as it is used, or the table around a single cell. */
export const workRange = (sheet: SheetModel, selection: CellArea, used: Extent): CellArea =>
  isOneCell(selection)
    ? currentRegion(sheet, selection.r1, selection.c1)
    : filledPart(sheet, usedPart(selection, used), { rows: 0, cols: 0 })

/** The same rows in all columns of the table that the area is a part of; null when it has no others. */
export function tableAround(sheet: SheetModel, area: CellArea): CellArea | null {
  const region = currentRegion(sheet, area.r1, area.c1)
  const { c1, c2 } = { c1: Math.min(region.c1, area.c1), c2: Math.max(region.c2, area.c2) }
  if (c1 === area.c1 && c2 === area.c2) return null
  return { c1, c2, r1: Math.max(region.r1, area.r1), r2: Math.min(region.r2, area.r2) }
}
