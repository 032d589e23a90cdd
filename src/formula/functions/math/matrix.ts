// Matrices: products, determinants and inverses.
import { at, dims } from '../../arrays'
import { needRoom } from '../../limits'
import { E, type Value } from '../../values'
import { arr2, clean15, num, rows } from '../arguments'
import type { FunctionTable } from '../entry'
import { build } from '../grids'

type Matrix = number[][]

/** A copy that may be changed. Anything but a number in it gives #VALUE!. */
const numbersOf = (value: Value): Matrix =>
  rows(value).map(row =>
    row.map(element => {
      if (typeof element !== 'number') throw E.VALUE
      return element
    }),
  )

function squareOf(value: Value | undefined): Matrix {
  const [height, width] = dims(value ?? null)
  if (height !== width || height === 0) throw E.VALUE
  return numbersOf(value ?? null)
}

/**
 * Brings the row with the largest element in column i to place i. Where that is no more than the dust of the
 * steps before (measured by the column's first size), the matrix is singular and null comes back.
 */
function pivot(matrix: Matrix, i: number, scale: number): { row: number[]; swapped: boolean } | null {
  let best = i
  const size = (r: number): number => Math.abs(matrix[r]?.[i] ?? 0)
  for (let r = i + 1; r < matrix.length; r++) if (size(r) > size(best)) best = r
  if (!(size(best) > scale * matrix.length * Number.EPSILON)) return null
  const row = matrix[best] ?? []
  matrix[best] = matrix[i] ?? []
  matrix[i] = row
  return { row, swapped: best !== i }
}

const columnSizes = (matrix: Matrix): number[] =>
  matrix.map((_, i) => matrix.reduce((most, row) => Math.max(most, Math.abs(row[i] ?? 0)), 0))

/** Takes `factor` times the pivot row from another, from column i on. */
function subtract(target: number[], row: readonly number[], factor: number, i: number): void {
  if (factor !== 0) for (let j = i; j < row.length; j++) target[j] = (target[j] ?? 0) - factor * (row[j] ?? 0)
}

function determinant(matrix: Matrix): number {
  const scales = columnSizes(matrix)
  let product = 1
  for (let i = 0; i < matrix.length; i++) {
    const found = pivot(matrix, i, scales[i] ?? 0)
    if (!found) return 0
    const lead = found.row[i] ?? 0
    product *= found.swapped ? -lead : lead
    for (let r = i + 1; r < matrix.length; r++) {
      const target = matrix[r] ?? []
      subtract(target, found.row, (target[i] ?? 0) / lead, i)
    }
  }
  return clean15(product)
}

function inverse(matrix: Matrix): Matrix {
  const n = matrix.length
  const scales = columnSizes(matrix)
  const wide = matrix.map((row, i) => [...row, ...Array.from({ length: n }, (_, j) => (i === j ? 1 : 0))])
  for (let i = 0; i < n; i++) {
    const found = pivot(wide, i, scales[i] ?? 0)
    if (!found) throw E.NUM
    const lead = found.row[i] ?? 0
    for (let j = i; j < 2 * n; j++) found.row[j] = (found.row[j] ?? 0) / lead
    for (const target of wide) if (target !== found.row) subtract(target, found.row, target[i] ?? 0, i)
  }
  return wide.map(row => row.slice(n).map(x => clean15(x) + 0))
}

function product(left: Value, right: Value): Matrix {
  const [height, inner] = dims(left)
  const [innerRight, width] = dims(right)
  if (inner !== innerRight) throw E.VALUE
  needRoom(height * width)
  const a = numbersOf(left)
  const b = numbersOf(right)
  return a.map(row => {
    const result: number[] = new Array(width).fill(0)
    row.forEach((x, k) => {
      const other = b[k] ?? []
      for (let j = 0; j < width; j++) result[j] = (result[j] ?? 0) + x * (other[j] ?? 0)
    })
    return result
  })
}

export const matrixFunctions: FunctionTable = {
  MMULT: { args: 'massiv,massiv', fn: ([a = null, b = null]) => arr2(product(a, b)) },
  MDETERM: { args: 'massiv', fn: ([matrix]) => determinant(squareOf(matrix)) },
  MINVERSE: { args: 'massiv', fn: ([matrix]) => arr2(inverse(squareOf(matrix))) },
  MUNIT: {
    args: 'olcham',
    fn: ([size]) => {
      const n = Math.floor(num(size))
      if (n < 1) throw E.VALUE
      return build(n, n, (i, j) => (i === j ? 1 : 0))
    },
  },
  TRANSPOSE: {
    args: 'massiv',
    fn: ([array = null]) => {
      const [height, width] = dims(array)
      return height === 0 ? arr2([]) : build(width, height, (i, j) => at(array, j, i) ?? 0)
    },
  },
}
