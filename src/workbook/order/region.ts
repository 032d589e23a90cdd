// The table around a cell, which most data tools work on, and whether it begins with a header row.
import { MAXC, MAXR } from '../../formula/addresses'
import type { Scalar } from '../../formula/values'
import { isOneCell, usedPart } from '../areas/areas'
import { cellAt, type Extent, filledPart, ownCell } from '../cells'
import type { CellArea, SheetModel } from '../workbook'

/** Grows from a cell until an empty row or column parts the block from the rest on every side. */
export function currentRegion(sheet: SheetModel, r: number, c: number): CellArea {
  const filled = (r1: number, c1: number, r2: number, c2: number): boolean => {
    for (let i = Math.max(r1, 0); i <= r2; i++)
      for (let j = Math.max(c1, 0); j <= c2; j++) if (ownCell(sheet, i, j)?.v) return true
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

export type ValueAt = (r: number, c: number) => Scalar | undefined

/** Whether numbers that stand over columns of numbers name them, as years and days do that count on; else they are data. */
export const nameColumns = (numbers: readonly number[]): boolean =>
  numbers.length !== 1 && numbers.every((n, i) => i === 0 || n === (numbers[i - 1] ?? 0) + 1)

/** A guess by looks: a first row that stands out, or texts over numbers. */
export function hasHeader(sheet: SheetModel, { r1, c1, r2, c2 }: CellArea, valueAt: ValueAt): boolean {
  if (r1 === r2) return false
  const columns = Array.from({ length: c2 - c1 + 1 }, (_, i) => c1 + i)
  const styleAt = (c: number) => cellAt(sheet, r1, c)?.s
  if (columns.some(c => styleAt(c)?.b || styleAt(c)?.bg)) return true
  const isLabel = (value: Scalar | undefined): boolean =>
    value === null || value === undefined || typeof value === 'string'
  return (
    columns.every(c => isLabel(valueAt(r1, c))) && columns.some(c => typeof valueAt(r1 + 1, c) === 'number')
  )
}

/** Whether the first row of a table that is all texts could be the names of its columns: nothing tells it from the others. */
export function mayHaveHeader(sheet: SheetModel, { r1, c1, r2, c2 }: CellArea, valueAt: ValueAt): boolean {
  // Below other rows of the table no header begins.
  if (r1 === r2 || currentRegion(sheet, r1, c1).r1 < r1) return false
  for (let r = r1; r <= Math.min(r2, r1 + MOST_ASKED); r++)
    for (let c = c1; c <= c2; c++) {
      const value = valueAt(r, c)
      if (typeof value === 'number' || (r === r1 && typeof value !== 'string')) return false
    }
  return true
}
const MOST_ASKED = 100

/** A table without the titles over it: texts that stand alone in their rows, above a row of column names. */
export function belowTitles(sheet: SheetModel, table: CellArea, valueAt: ValueAt): CellArea {
  const { c1, c2, r2 } = table
  for (let r1 = table.r1; r1 < r2; r1++) {
    const filled = []
    for (let c = c1; c <= c2; c++) if (cellAt(sheet, r1, c)?.v) filled.push(c)
    const [only, more] = filled
    const below = { ...table, r1 }
    if (more !== undefined) return r1 > table.r1 && hasHeader(sheet, below, valueAt) ? below : table
    if (only !== undefined && typeof valueAt(r1, only) !== 'string') break
  }
  return table
}
