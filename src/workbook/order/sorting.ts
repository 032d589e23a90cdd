// Sorting rows. Numbers come first, then texts by the Uzbek alphabet, then errors; empty cells are last in
// either direction.

import { isErr, type Scalar } from '../../formula/values'
import { textKey } from '../../language/text-order'
import { forgetOrder } from '../luggage/file-order'
import type { ValueAt } from '../tables/contents'
import type { CellArea, SheetModel } from '../workbook'
import { carriedIn } from './carried-columns'
import { moveRows } from './move-rows'

export interface SortKey {
  /** The column on the sheet. */
  c: number
  desc?: boolean
}

/** A value as it is compared: what kind it is, then its number or its place in the alphabet. */
interface Rank {
  kind: 0 | 1 | 2 | 3
  by: number | string
}
const EMPTY = 3

function rank(value: Scalar | undefined): Rank {
  if (value === null || value === undefined || value === '') return { kind: EMPTY, by: 0 }
  if (typeof value === 'number') return { kind: 0, by: value }
  if (isErr(value)) return { kind: 2, by: 0 }
  return { kind: 1, by: textKey(String(value), true) }
}

const compare = (a: Rank, b: Rank): number => a.kind - b.kind || (a.by < b.by ? -1 : a.by > b.by ? 1 : 0)

/** Things in the ascending order of their values. */
export const inOrder = <T>(things: Iterable<T>, by: (thing: T) => Scalar | undefined): T[] =>
  Array.from(things, thing => ({ thing, rank: rank(by(thing)) }))
    .sort((a, b) => compare(a.rank, b.rank))
    .map(({ thing }) => thing)

/** Sorts the rows of an area; equal ones keep their order. They move as `moveRows` says, and what is carried on stays. */
export function sortRows(
  sheet: SheetModel,
  range: CellArea,
  keys: readonly SortKey[],
  valueAt: ValueAt,
): void {
  const { rows: area, columns } = carriedIn(sheet, range)
  const rows = Array.from({ length: area.r2 - area.r1 + 1 }, (_, i) => ({
    from: area.r1 + i,
    ranks: keys.map(({ c }) => rank(valueAt(area.r1 + i, c))),
  }))
  rows.sort((a, b) => {
    for (const [i, { desc }] of keys.entries()) {
      const [x, y] = [a.ranks[i], b.ranks[i]]
      const order = x && y ? compare(x, y) : 0
      if (order !== 0) return desc && x?.kind !== EMPTY && y?.kind !== EMPTY ? -order : order
    }
    return 0
  })
  moveRows(
    sheet,
    area,
    rows.map(({ from }) => from),
    undefined,
    columns,
  )
  forgetOrder(sheet, area)
}
