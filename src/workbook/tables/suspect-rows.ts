// The few rows of a sheet that may be no records, found without a look at all the others: a piece of a column is looked
// through once, until something in it changes.
import { PIECE, type Piece } from '../cell-store'
import { cellsNow, isFormula } from '../cells'
import type { CellArea, SheetModel } from '../workbook'
import { isTotalName } from './other-rows'

interface Found {
  /** Formulas are judged by the row in which they stand. */
  top: number
  rows: readonly number[]
}

const known = new WeakMap<Piece, Found>()

/** From above. */
export function suspectRows(sheet: SheetModel, { r1, c1, r2, c2 }: CellArea): number[] {
  const columns = cellsNow(sheet)
  const rows = new Set<number>()
  for (let c = c1; c <= c2; c++)
    for (let at = Math.floor(r1 / PIECE); at <= r2 / PIECE; at++) {
      const piece = columns[c]?.[at]
      if (piece) for (const r of suspectsIn(piece, at * PIECE)) if (r >= r1 && r <= r2) rows.add(r)
    }
  return [...rows].sort((a, b) => a - b)
}

function suspectsIn(piece: Piece, top: number): readonly number[] {
  const before = known.get(piece)
  if (before?.top === top) return before.rows
  const rows = piece.flatMap((cell, i) => (cell?.v && isSuspect(cell.v, top + i) ? top + i : []))
  known.set(piece, { top, rows })
  return rows
}

const isSuspect = (text: string, r: number): boolean =>
  isFormula(text) ? readsElsewhere(text, r) : isTotalName(text)

/** Whether a formula reads a cell of another row, or a range without its own: most formulas by far don't. */
function readsElsewhere(formula: string, r: number): boolean {
  let from: number | undefined
  for (const [, digits, colon] of formula.matchAll(/[A-Z]\$?(\d+)(:?)/gi)) {
    const row = Number(digits) - 1
    if (from !== undefined) {
      if (Math.min(from, row) > r || Math.max(from, row) < r) return true
      from = undefined
    } else if (colon) from = row
    else if (row !== r) return true
  }
  return false
}
