// Merges stay where they are while rows change their order.
import { overlap } from '../areas/areas'
import type { CellArea, SheetModel } from '../workbook'

/** Whether rows in another order would tear merged cells apart: all is well only where each row has the same ones. */
export function tearsMerges({ merges }: SheetModel, rows: CellArea): boolean {
  const met = merges.filter(merge => overlap(merge, rows))
  if (met.length === 0) return false
  if (met.some(({ r1, r2 }) => r1 !== r2)) return true
  const kinds = new Set(met.map(({ c1, c2 }) => `${c1}:${c2}`))
  return met.length !== kinds.size * (rows.r2 - rows.r1 + 1)
}
