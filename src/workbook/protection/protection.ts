// Which cells of a protected sheet may change: those that are marked as unlocked.
import { usedPart } from '../areas/areas'
import { cellAt, usedExtent } from '../cells'
import type { CellArea, SheetModel } from '../workbook'

/** Whole rows and columns are looked through a little beyond what is used: empty cells are locked too. */
const BEYOND = { rows: 100, cols: 30 }

export function hasLockedCells(sheet: SheetModel, area: CellArea): boolean {
  if (sheet.protect?.on !== true) return false
  const used = usedExtent(sheet)
  const { r1, c1, r2, c2 } = usedPart(area, {
    rows: Math.max(used.rows, area.r1 + 1) + BEYOND.rows,
    cols: Math.max(used.cols, area.c1 + 1) + BEYOND.cols,
  })
  for (let r = r1; r <= r2; r++)
    for (let c = c1; c <= c2; c++) if (!cellAt(sheet, r, c)?.s?.unlocked) return true
  return false
}
