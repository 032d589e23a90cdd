// Merged areas. They never overlap, and one cell alone is none.

import { cellAt, editCell, forCells } from '../cells'
import type { CellArea, SheetModel } from '../workbook'
import { isOneCell, overlap } from './areas'

/** Adds a merge in place of those that it meets. */
export function addMerge(sheet: SheetModel, area: CellArea): void {
  dropMerges(sheet, area)
  if (!isOneCell(area)) sheet.merges.push({ ...area })
}

/** Ends every merge that meets the area; true when there was one. */
export function dropMerges(sheet: SheetModel, area: CellArea): boolean {
  const left = sheet.merges.filter(merge => !overlap(merge, area))
  const dropped = left.length < sheet.merges.length
  if (dropped) sheet.merges = left
  return dropped
}

/** Whether a merge hides the cell behind its first one. */
export const isCovered = (merges: readonly CellArea[], r: number, c: number): boolean =>
  merges.some(({ r1, c1, r2, c2 }) => r >= r1 && r <= r2 && c >= c1 && c <= c2 && (r !== r1 || c !== c1))

/** Whether merging the area would take values away. */
export function mergeLosesValues(sheet: SheetModel, area: CellArea): boolean {
  let loses = false
  forCells(sheet, area, (cell, r, c) => {
    // What an older merge covers is out of sight already.
    if (cell.v && (r !== area.r1 || c !== area.c1) && !isCovered(sheet.merges, r, c)) loses = true
  })
  return loses
}

/** Merges an area: the first cell keeps its value and is centred. */
export function mergeCells(sheet: SheetModel, area: CellArea): void {
  forCells(sheet, area, (cell, r, c) => {
    if (!cell.v || (r === area.r1 && c === area.c1)) return
    editCell(sheet, r, c, lost => {
      delete lost.v
    })
  })
  addMerge(sheet, area)
  const style = cellAt(sheet, area.r1, area.c1)?.s
  editCell(sheet, area.r1, area.c1, cell => {
    cell.s = { ...style, al: 'center', va: style?.va ?? 'm' }
  })
}
