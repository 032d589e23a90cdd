// How much of ranges is stored: beyond that all their cells are blank, whatever size they declare.
import type { ArrayValue } from '../values'

/** The rows and columns that hold everything stored in any of the arrays. */
export function storedSize(arrays: readonly ArrayValue[]): [height: number, width: number] {
  let height = 0
  let width = 0
  for (const { rows } of arrays) {
    height = Math.max(height, rows.length)
    for (const row of rows) width = Math.max(width, row.length)
  }
  return [height, width]
}
