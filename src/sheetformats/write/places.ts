// The places of a sheet that hold something, in the order in which files have them.
import { addr, MAXC, MAXR, parseAddr } from '../../formula/addresses'
import type { Scalar } from '../../formula/values'
import type { Evaluation } from '../../sheet/model/evaluation'
import type { CellRecord, SheetModel } from '../../sheet/model/workbook'

export interface Place {
  c: number
  cell?: CellRecord
  /** What an array puts there. */
  spilled?: Scalar
}

/** What stands in each row, from left to right. Rows that hold nothing are gaps in the list. */
export function placesByRow({ cells }: SheetModel, si: number, evaluation: Evaluation): Place[][] {
  const rows: Place[][] = []
  const add = (r: number, place: Place): void => {
    rows[r] ??= []
    rows[r].push(place)
  }
  const { cover } = evaluation.spills.of(si)
  const covered = new Map<string, Scalar>()
  for (const [key, { value }] of cover) {
    const r = key % (MAXR + 1)
    const c = Math.floor(key / (MAXR + 1)) % (MAXC + 1)
    covered.set(addr(r, c), value)
  }
  for (const key in cells) {
    const at = parseAddr(key)
    if (at) add(at.r, { c: at.c, cell: cells[key], spilled: covered.get(key) })
    covered.delete(key)
  }
  for (const [key, spilled] of covered) {
    const at = parseAddr(key)
    if (at) add(at.r, { c: at.c, spilled })
  }
  rows.forEach(row => {
    row.sort((a, b) => a.c - b.c)
  })
  return rows
}
