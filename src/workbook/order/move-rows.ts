// The rows of a table in another order, or without those that say the same.
import { MAXR } from '../../formula/addresses'
import { rangeEnd } from '../../formula/rewriting/adjust'
import { applied, cellText, LOST, tokensOf } from '../../formula/rewriting/rewrite'
import type { RefToken } from '../../formula/syntax/tokens'
import { cellAt, isFormula, replaceCell, shareCell, withText } from '../cells'
import { reorderColumn } from '../moving-cells'
import type { CellArea, SheetModel } from '../workbook'

/** Where a reference points after the formula that holds it has moved by so many rows. */
type RowOf = (token: RefToken, by: number, end: 'one' | 'first' | 'last') => number

/** From so many cells on records move without being looked at one by one. */
const MANY = 50_000

/**
 * Puts the rows of an area in the order in which they are named; those that nobody names are gone, and the end of the
 * area is left empty. Records move whole, and with them what their formulas say of the cells of the area; whatever stands
 * elsewhere has not moved. Heights, rows hidden by hand and merges stay where they are.
 */
export function moveRows(
  sheet: SheetModel,
  { r1, c1, r2, c2 }: CellArea,
  order: readonly number[],
  rowOf: RowOf = ({ r, ar }, by) => (ar ? r : r + by),
  /** Columns whose texts stay where they are. */
  staying: ReadonlySet<number> = new Set(),
): void {
  const own = sheet.name.toLowerCase()
  const moved = (formula: string, by: number): string => {
    const tokens = tokensOf(formula)
    const written = (token: RefToken, end: Parameters<RowOf>[2]) => {
      if (token.r < r1 || token.r > r2) return []
      const r = rowOf(token, by, end)
      const text = r < 0 || r > MAXR ? LOST : cellText(token, r, token.c) + (token.spill ? '#' : '')
      return [{ p: token.p, len: token.len, text }]
    }
    const changes = tokens.flatMap((token, i) => {
      const before = tokens[i - 2]
      if (token.t !== 'ref' || (before?.t === 'ref' && rangeEnd(tokens, i - 2))) return []
      const end = rangeEnd(tokens, i)
      const elsewhere = token.sheet !== undefined && token.sheet.toLowerCase() !== own
      const isAside = Math.max(token.c, end?.c ?? 0) < c1 || Math.min(token.c, end?.c ?? token.c) > c2
      if (elsewhere || isAside) return []
      return end ? [...written(token, 'first'), ...written(end, 'last')] : written(token, 'one')
    })
    return applied(formula, changes)
  }
  // Where rows or columns have looks, each cell has to be asked for its own.
  const isVast = (r2 - r1 + 1) * (c2 - c1 + 1) > MANY && !sheet.rowS && !sheet.colS
  const places = Array.from({ length: r2 - r1 + 1 }, (_, i) => order[i])
  if (places.every((from, i) => from === r1 + i)) return
  for (let c = c1; c <= c2; c++) {
    if (isVast && !staying.has(c)) {
      reorderColumn(sheet, c, r1, places, (cell, from, to) =>
        isFormula(cell.v) ? withText(cell, `=${moved(cell.v.slice(1), to - from)}`) : cell,
      )
      continue
    }
    const cells = order.map(from => cellAt(sheet, from, c))
    for (let r = r1; r <= r2; r++) {
      const from = order[r - r1]
      if (from === r) continue
      const cell = cells[r - r1] ?? {}
      if (staying.has(c)) {
        replaceCell(sheet, r, c, { ...cell, v: cellAt(sheet, r, c)?.v })
        continue
      }
      const { v } = cell
      if (from === undefined || !isFormula(v)) shareCell(sheet, r, c, cell)
      else replaceCell(sheet, r, c, { ...cell, v: `=${moved(v.slice(1), r - from)}` })
    }
  }
  const { filter } = sheet
  const ordered = (rows: Record<string, true>): Record<string, true> => {
    const others = Object.entries(rows).filter(([key]) => Number(key) < r1 || Number(key) > r2)
    const hidden = order.flatMap((from, i) => (rows[from] ? [[String(r1 + i), true as const]] : []))
    return Object.fromEntries([...others, ...hidden])
  }
  if (filter?.judged) filter.judged = { ...filter.judged, rows: ordered(filter.judged.rows) }
  if (filter?.left) filter.left = ordered(filter.left)
}

/** For each row of an area, from above, the first one that says the same; what they say is the text of their cells. */
export function firstEqualRows(
  { r1, c1, r2, c2 }: CellArea,
  textAt: (r: number, c: number) => string,
): number[] {
  const seen = new Map<string, number>()
  return Array.from({ length: r2 - r1 + 1 }, (_, i) => {
    const texts = Array.from({ length: c2 - c1 + 1 }, (_, j) => textAt(r1 + i, c1 + j))
    const key = JSON.stringify(texts)
    const first = seen.get(key) ?? r1 + i
    seen.set(key, first)
    return first
  })
}

/**
 * Leaves only the first of equal rows; those below move up. What their formulas read stays the same: references follow the
 * rows that moved, and in place of a row that is gone they name the one that said the same.
 */
export function dropEqualRows(sheet: SheetModel, area: CellArea, first: readonly number[]): void {
  const { r1 } = area
  const left = first.flatMap((row, i) => (row === r1 + i ? row : []))
  const places = new Map(left.map((row, i) => [row, r1 + i]))
  /** How many rows stay above each. */
  const above: number[] = []
  let count = 0
  for (const [i, row] of first.entries()) {
    above.push(count)
    if (row === r1 + i) count++
  }
  moveRows(sheet, area, left, ({ r }, _, end) => {
    const own = places.get(r)
    if (own !== undefined) return own
    if (end === 'one') return places.get(first[r - r1] ?? r) ?? r
    return r1 + (above[r - r1] ?? 0) - (end === 'last' ? 1 : 0)
  })
}
