// The sizes of arrays, and making new ones of a given size.
import { mk } from '../arrays'
import { fits } from '../limits'
import { type ArrayValue, E, type Scalar } from '../values'

/** The rows and columns that hold everything stored in any of the arrays. Beyond that all is blank. */
export function storedSize(arrays: readonly ArrayValue[]): [height: number, width: number] {
  let height = 0
  let width = 0
  for (const { rows } of arrays) {
    height = Math.max(height, rows.length)
    for (const row of rows) width = Math.max(width, row.length)
  }
  return [height, width]
}

/** An array filled cell by cell. One too large to be shown gives #NUM!. */
export function build(height: number, width: number, cell: (i: number, j: number) => Scalar): ArrayValue {
  if (!fits(height * width)) throw E.NUM
  const rows: Scalar[][] = []
  for (let i = 0; i < height; i++) {
    const row: Scalar[] = new Array(width)
    for (let j = 0; j < width; j++) row[j] = cell(i, j)
    rows.push(row)
  }
  return mk(rows)
}
