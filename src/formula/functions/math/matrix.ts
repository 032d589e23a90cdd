// Matrices: products, determinants and inverses.
import { at, dims } from '../../arrays'
import { needRoom } from '../../limits'
import { E, type Scalar, type Value } from '../../values'
import { arr2, clean15, num, rows } from '../arguments'
import { type FunctionTable, newer } from '../entry'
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
 * A row under elimination. `sizes` holds for each element the largest number it was computed from, which tells
 * what is left of it from the dust of numbers that cancel each other.
 */
interface Row {
  values: number[]
  sizes: number[]
}

const rowsOf = (matrix: Matrix): Row[] => matrix.map(values => ({ values, sizes: values.map(Math.abs) }))

/** Brings the row with the largest element in column i to place i. Null when there is only dust: no inverse. */
function pivot(rows: Row[], i: number): { row: Row; swapped: boolean } | null {
  let best = i
  const size = (r: number): number => Math.abs(rows[r]?.values[i] ?? 0)
  for (let r = i + 1; r < rows.length; r++) if (size(r) > size(best)) best = r
  const row = rows[best]
  if (!row || !(size(best) > (row.sizes[i] ?? 0) * rows.length * 2 * Number.EPSILON)) return null
  rows[best] = rows[i] ?? row
  rows[i] = row
  return { row, swapped: best !== i }
}

/** Takes so much of the pivot row from another that its element in column i becomes 0. */
function eliminate(target: Row, row: Row, i: number): void {
  const lead = row.values[i] ?? 0
  const factor = (target.values[i] ?? 0) / lead
  if (factor === 0) return
  const doubt = Math.abs((target.sizes[i] ?? 0) / lead)
  for (let j = i + 1; j < row.values.length; j++) {
    const value = row.values[j] ?? 0
    target.values[j] = (target.values[j] ?? 0) - factor * value
    target.sizes[j] = Math.max(
      target.sizes[j] ?? 0,
      Math.abs(factor) * (row.sizes[j] ?? 0),
      doubt * Math.abs(value),
    )
  }
}

/** Clears each column below its pivot, or in all other rows too. Gives the product of the pivots, null if one fails. */
function reduce(rows: Row[], others: 'below' | 'all'): number | null {
  let product = 1
  for (let i = 0; i < rows.length; i++) {
    const found = pivot(rows, i)
    if (!found) return null
    product *= (found.swapped ? -1 : 1) * (found.row.values[i] ?? 0)
    rows.forEach((target, r) => {
      if (r > i || (r < i && others === 'all')) eliminate(target, found.row, i)
    })
  }
  return product
}

const finite = (x: number): Scalar => (Number.isFinite(x) ? x : E.NUM)

const isWhole = (matrix: Matrix): boolean => matrix.every(row => row.every(Number.isInteger))

/** Whole numbers have a whole determinant. */
function determinant(matrix: Matrix): number {
  const whole = isWhole(matrix)
  const product = reduce(rowsOf(matrix), 'below') ?? 0
  return whole ? Math.round(product) + 0 : clean15(product)
}

/** Turns the matrix into a diagonal one, and the identity beside it into the inverse. */
function inverse(matrix: Matrix): Scalar[][] {
  const n = matrix.length
  const rows = rowsOf(matrix.map((row, i) => [...row, ...row.map((_, j) => (i === j ? 1 : 0))]))
  const product = reduce(rows, 'all')
  if (product === null) throw E.NUM
  // The inverse of whole numbers has whole numbers over the determinant.
  const below = isWhole(matrix) ? Math.round(product) : 0
  const tidy = (x: number): Scalar => {
    const above = Math.round(x * below)
    return finite((Number.isSafeInteger(above) && below !== 0 ? above / below : clean15(x)) + 0)
  }
  return rows.map(({ values }, i) => values.slice(n).map(x => tidy(x / (values[i] ?? 0))))
}

function product(left: Value, right: Value): Scalar[][] {
  const [height, inner] = dims(left)
  const [innerRight, width] = dims(right)
  if (inner !== innerRight) throw E.VALUE
  needRoom(height * width)
  const a = numbersOf(left)
  const b = numbersOf(right)
  const columns = Array.from({ length: width }, (_, j) => b.map(row => row[j] ?? 0))
  return a.map(row =>
    columns.map(column => {
      let total = 0
      for (let k = 0; k < inner; k++) total += (row[k] as number) * (column[k] as number)
      return finite(total)
    }),
  )
}

export const matrixFunctions = {
  MMULT: {
    whole: 'all',
    array: 'old',
    args: 'massiv,massiv',
    fn: ([a = null, b = null]) => arr2(product(a, b)),
  },
  MDETERM: { whole: 'all', args: 'massiv', fn: ([matrix]) => determinant(squareOf(matrix)) },
  MINVERSE: { whole: 'all', array: 'old', args: 'massiv', fn: ([matrix]) => arr2(inverse(squareOf(matrix))) },
  MUNIT: newer({
    array: 'new',
    args: 'olcham',
    fn: ([size]) => {
      const n = Math.floor(num(size))
      if (n < 1) throw E.VALUE
      return build(n, n, (i, j) => (i === j ? 1 : 0))
    },
  }),
  TRANSPOSE: {
    array: 'old',
    args: 'massiv',
    fn: ([array = null]) => {
      const [height, width] = dims(array)
      return height === 0 ? arr2([]) : build(width, height, (i, j) => at(array, j, i) ?? 0)
    },
  },
} satisfies FunctionTable
