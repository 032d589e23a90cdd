// Totals at the end of a table. Whoever compares its rows has to leave them out.
import type { CellArea } from '../workbook'
import type { ValueAt } from './region'

const TOTAL = /^(?:jami|umumiy|hammasi|жами|ҳаммаси|умумий|итого|всего|total)(?![\p{L}\p{M}])/iu

const isTotal = (value: unknown): boolean => typeof value === 'string' && TOTAL.test(value.trim())

/** The table without a row and a column that name themselves totals, as long as something is left to compare. */
export function withoutTotals(table: CellArea, valueAt: ValueAt): CellArea {
  let { r2, c2 } = table
  const firstText = () => {
    for (let c = table.c1; c <= c2; c++) {
      const value = valueAt(r2, c)
      if (value !== null && value !== undefined && value !== '') return value
    }
    return null
  }
  while (r2 > table.r1 + 1 && isTotal(firstText())) r2--
  while (c2 > table.c1 + 1 && isTotal(valueAt(table.r1, c2))) c2--
  return { ...table, r2, c2 }
}
