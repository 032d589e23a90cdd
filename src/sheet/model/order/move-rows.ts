// The rows of a table in another order.
import { shift } from '../../../formula/rewriting/rewrite'
import { cellAt, isFormula, replaceCell } from '../cells'
import type { CellArea, SheetModel } from '../workbook'

/**
 * Puts the rows of an area in the order in which they are named; those that nobody names are gone, and the end of the
 * area is left empty. Records move whole, and the relative references of their formulas with them. Heights, hidden rows
 * and merges stay where they are.
 */
export function moveRows(sheet: SheetModel, { r1, c1, r2, c2 }: CellArea, order: readonly number[]): void {
  const rows = order.map(from => ({
    from,
    cells: Array.from({ length: c2 - c1 + 1 }, (_, j) => cellAt(sheet, from, c1 + j)),
  }))
  for (let r = r1; r <= r2; r++) {
    const row = rows[r - r1]
    const moved = row ? r - row.from : 0
    for (let c = c1; c <= c2; c++) {
      const cell = row?.cells[c - c1]
      const text = cell?.v
      const v = moved !== 0 && isFormula(text) ? `=${shift(text.slice(1), moved, 0)}` : text
      replaceCell(sheet, r, c, { ...cell, v })
    }
  }
}

/** The rows of an area that say something new, from above; what they say is the text of their cells. */
export function differentRows(
  { r1, c1, r2, c2 }: CellArea,
  textAt: (r: number, c: number) => string,
): number[] {
  const seen = new Set<string>()
  const rows: number[] = []
  for (let r = r1; r <= r2; r++) {
    const texts = Array.from({ length: c2 - c1 + 1 }, (_, j) => textAt(r, c1 + j))
    const key = JSON.stringify(texts)
    if (!seen.has(key)) rows.push(r)
    seen.add(key)
  }
  return rows
}
