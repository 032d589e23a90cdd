// Gives the cells of a what-if table their formulas.
import { type WhatIfTable, whatIfFormula } from '../../formulas/what-if'
import type { RawCell } from '../raw-book'

/**
 * Both ends of the area count, but they are cut to what exists: with r2 at 9 and five rows, the
 * loop stops at r = 4.
 */
export function fillTable(table: WhatIfTable, rows: readonly (readonly RawCell[] | undefined)[]): void {
  const { r1, c1, r2, c2 } = table.area
  for (let r = r1; r <= Math.min(r2, rows.length - 1); r++)
    for (let c = c1; c <= Math.min(c2, (rows[r]?.length ?? 0) - 1); c++) {
      const cell = rows[r]?.[c]
      if (cell) cell.f = whatIfFormula(table, r, c)
    }
}
