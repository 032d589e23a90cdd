// Sorting rows by several keys. Every value becomes its sort key once, before anything is compared.
import { textKey } from '../language/text-order'
import { cmpNumbers, cmpOrder } from './compare'
import type { Scalar } from './values'

export interface SortKey {
  /** The key value of the row at a position. */
  at(position: number): Scalar
  /** Positive sorts ascending, negative descending; 0 leaves the key without effect. */
  direction: number
}

/** The alphabet's order first, then the code units of the lower-case text, as in comparisons. */
const sortable = (value: Scalar): Scalar =>
  typeof value === 'string' ? `${textKey(value)}\0${value.toLowerCase()}` : (value ?? 0)

function compare(a: Scalar, b: Scalar): number {
  if (typeof a === 'number' && typeof b === 'number') return cmpNumbers(a, b)
  if (typeof a === 'string' && typeof b === 'string') return a < b ? -1 : a > b ? 1 : 0
  return cmpOrder(a, b)
}

/** The positions 0 to count - 1 in sorted order. Rows whose keys are all equal keep their order. */
export function sortedPositions(count: number, keys: readonly SortKey[]): number[] {
  const columns = keys
    .filter(key => key.direction !== 0)
    .map(({ at, direction }) => ({
      values: Array.from({ length: count }, (_, position) => sortable(at(position))),
      direction: Math.sign(direction),
    }))
  const positions = Array.from({ length: count }, (_, position) => position)
  return positions.sort((a, b) => {
    for (const { values, direction } of columns) {
      const order = compare(values[a] ?? null, values[b] ?? null)
      if (order !== 0) return order * direction
    }
    return 0
  })
}
