// The rows of a table in another order.
import { MAXR } from '../../formula/addresses'
import { applied, cellText, LOST, tokensOf } from '../../formula/rewriting/rewrite'
import { cellAt, isFormula, replaceCell } from '../cells'
import type { CellArea, SheetModel } from '../workbook'

/**
 * Puts the rows of an area in the order in which they are named; those that nobody names are gone, and the end of the
 * area is left empty. Records move whole, and with them what their formulas say of the rows of the area; whatever stands
 * elsewhere has not moved. Heights, hidden rows and merges stay where they are.
 */
export function moveRows(sheet: SheetModel, { r1, c1, r2, c2 }: CellArea, order: readonly number[]): void {
  const own = sheet.name.toLowerCase()
  const moved = (formula: string, by: number): string => {
    const tokens = tokensOf(formula)
    /** The second end of a range stands on the sheet of the first. */
    let elsewhere = false
    const changes = tokens.flatMap((token, i) => {
      if (token.t !== 'ref') return []
      const before = tokens[i - 1]
      const isEnd = token.sheet === undefined && before?.t === 'op' && before.v === ':'
      if (!isEnd) elsewhere = token.sheet !== undefined && token.sheet.toLowerCase() !== own
      if (elsewhere || token.ar || token.r < r1 || token.r > r2) return []
      const r = token.r + by
      const text = r < 0 || r > MAXR ? LOST : cellText(token, r, token.c) + (token.spill ? '#' : '')
      return { p: token.p, len: token.len, text }
    })
    return applied(formula, changes)
  }
  for (let c = c1; c <= c2; c++) {
    const cells = order.map(from => cellAt(sheet, from, c))
    for (let r = r1; r <= r2; r++) {
      const from = order[r - r1]
      if (from === r) continue
      const cell = cells[r - r1] ?? {}
      const { v } = cell
      const isMoved = from !== undefined && isFormula(v)
      replaceCell(sheet, r, c, isMoved ? { ...cell, v: `=${moved(v.slice(1), r - from)}` } : cell)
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
