// The few rows of a sheet that may be no records, found without a look at all the others: a piece of a column is looked
// through once, until something in it changes.
import { type Columns, cellsIn, PIECE, type Piece } from '../cell-store'
import { cellsNow, isFormula } from '../cells'
import { literal } from '../values/literal'
import type { CellArea, SheetModel } from '../workbook'
import { isBalanceName, isTotalName } from './other-rows'

interface Found {
  /** Formulas are judged by the row in which they stand. */
  top: number
  rows: readonly number[]
}

const known = new WeakMap<Piece, Found>()

/** From above. */
export function suspectRows(sheet: SheetModel, area: CellArea): number[] {
  const { r1, c1, r2, c2 } = area
  const columns = cellsNow(sheet)
  const rows = new Set<number>(rowsWithoutAmount(columns, area))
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
  const rows = cellsIn(piece).flatMap((cell, i) => (cell?.v && isSuspect(cell.v, top + i) ? top + i : []))
  known.set(piece, { top, rows })
  return rows
}

/** A column of amounts is known by its first rows. */
const LOOKED_AT = 50
/** Where so many amounts are missing, their absence says nothing. */
const MOST_MISSING = 2000

/** The rows that leave out an amount which most others have: names of groups do. */
function rowsWithoutAmount(columns: Columns, { r1, c1, r2, c2 }: CellArea): number[] {
  const textAt = (r: number, c: number) => {
    const piece = columns[c]?.[Math.floor(r / PIECE)]
    return piece && cellsIn(piece)[r % PIECE]?.v
  }
  const isAmount = (text: string | undefined): boolean => isFormula(text) || typeof literal(text) === 'number'
  let [most, column] = [0, -1]
  for (let c = c1; c <= c2; c++) {
    let count = 0
    for (let r = r1; r <= Math.min(r2, r1 + LOOKED_AT); r++) if (isAmount(textAt(r, c))) count++
    if (count >= most) [most, column] = [count, c]
  }
  const rows: number[] = []
  if (most * 2 < Math.min(r2 - r1 + 1, LOOKED_AT)) return rows
  for (let at = Math.floor(r1 / PIECE); at <= r2 / PIECE && rows.length <= MOST_MISSING; at++)
    for (const i of emptyIn(columns[column]?.[at])) rows.push(at * PIECE + i)
  return rows.length > MOST_MISSING ? [] : rows.filter(r => r >= r1 && r <= r2)
}

const EVERY = Array.from({ length: PIECE }, (_, i) => i)
const empty = new WeakMap<Piece, readonly number[]>()

/** The places of a piece without any text. */
function emptyIn(piece: Piece | undefined): readonly number[] {
  if (!piece) return EVERY
  const cells = cellsIn(piece)
  const places = empty.get(piece) ?? EVERY.filter(i => !cells[i]?.v)
  empty.set(piece, places)
  return places
}

const isSuspect = (text: string, r: number): boolean =>
  isFormula(text)
    ? readsElsewhere(text, r) || COUNTS_NAME.test(text)
    : isTotalName(text) || isBalanceName(text)

/** "=SUM(Maoshlar)": what the name stands for is as good as known. */
export const COUNTS_NAME =
  /^=(?:SUM|SUBTOTAL|AVERAGE|COUNTA?|MAX|MIN)\((?:\d+[,;])?[\p{L}_][\p{L}\p{N}_.]*\)$/iu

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
