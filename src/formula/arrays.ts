// Arrays and ranges. Their rows may be shorter than the declared size: the rest is blank without being
// stored, which keeps a range over a whole column as small as its content.
import { fits } from './limits'
import { type ArrayValue, E, isArr, type Scalar, type Value } from './values'

export const mk = (rows: Scalar[][]): ArrayValue => ({
  range: true,
  rows,
  h: rows.length,
  w: rows[0]?.length ?? 0,
})

/** Height and width; a single value is 1 × 1. */
export const dims = (value: Value): [height: number, width: number] =>
  isArr(value) ? [value.h ?? value.rows.length, value.w ?? value.rows[0]?.length ?? 0] : [1, 1]

/** The element in row i, column j; a single value stands everywhere. */
export const at = (value: Value, i: number, j: number): Scalar =>
  isArr(value) ? (value.rows[i]?.[j] ?? null) : value

export const first = (value: Value): Scalar => at(value, 0, 0)

/**
 * The rows filled out to the declared size. They may be the array's own rows, and blank rows are one shared
 * list: copy before changing them. An array too large to fill out throws #NUM!.
 */
export function full(value: Value): Scalar[][] {
  if (!isArr(value)) return [[value]]
  const [height, width] = dims(value)
  const { rows } = value
  if (rows.length === height && rows.every(row => row.length === width)) return rows
  if (!fits(height * width, rows.length * width)) throw E.NUM
  const blank: Scalar[] = new Array(width).fill(null)
  return Array.from({ length: height }, (_, i) => {
    const row = rows[i]
    if (!row || row.length === 0) return blank
    if (row.length >= width) return row.length === width ? row : row.slice(0, width)
    return row.concat(blank.slice(row.length))
  })
}

/** All elements of the declared size, row by row. */
export function flat(value: Value): Scalar[] {
  if (!isArr(value)) return [value]
  const rows = full(value)
  return value.w === 1 ? rows.map(row => row[0] ?? null) : rows.flat()
}

/** Whether a row holds what the one before it holds, told without looking into them. */
const repeats = ({ h, rows }: ArrayValue, i: number): boolean =>
  h === 1 || (i !== h && rows[i] === rows[i - 1])

/**
 * Applies f element by element. One row repeats down, one column across, a single value everywhere; where an
 * operand has no element, the result is #N/A. Without any array f runs once. Unless f is random, a row is
 * computed once for as long as it repeats: below its last cell a range of a million rows costs next to nothing.
 */
export function lift(values: readonly Value[], f: (...elements: Scalar[]) => Value, random = false): Value {
  const arrays = values.filter(isArr)
  if (arrays.length === 0) return f(...(values as Scalar[]))
  let height = 1
  let width = 1
  let stored = 0
  for (const array of arrays) {
    const [h, w] = dims(array)
    height = Math.max(height, h)
    width = Math.max(width, w)
    stored = Math.max(stored, array.rows.length * w)
  }
  if (!fits(height * width, stored)) return E.NUM

  // The single values stay in their places; the elements of the arrays are written beside them each time.
  const elements = values.map(value => (isArr(value) ? null : value))
  const places = values.flatMap((value, k) => (isArr(value) ? k : []))
  const rows = new Array<Scalar[]>(height)
  for (let i = 0; i < height; i++) {
    if (!random && i > 0 && arrays.every(array => repeats(array, i))) {
      rows[i] = rows[i - 1] as Scalar[]
      continue
    }
    const row = new Array<Scalar>(width)
    for (let j = 0; j < width; j++) {
      let inside = true
      for (let k = 0; k < arrays.length; k++) {
        const array = arrays[k] as ArrayValue
        const y = array.h === 1 ? 0 : i
        const x = array.w === 1 ? 0 : j
        inside &&= y < array.h && x < array.w
        elements[places[k] as number] = array.rows[y]?.[x] ?? null
      }
      row[j] = inside ? first(f(...elements)) : E.NA
    }
    rows[i] = row
  }
  return mk(rows)
}

/** `lift` for an operator: the same result, without a list of elements for each call. */
export function liftPair(x: Value, y: Value, f: (a: Scalar, b: Scalar) => Scalar): Value {
  const [xHeight, xWidth] = dims(x)
  const [yHeight, yWidth] = dims(y)
  const [xRows, yRows] = [isArr(x) ? x.rows : [[x]], isArr(y) ? y.rows : [[y]]]
  const height = Math.max(1, xHeight, yHeight)
  const width = Math.max(1, xWidth, yWidth)
  if (!fits(height * width, Math.max(xRows.length * xWidth, yRows.length * yWidth))) return E.NUM

  // As far as both have elements. What is only one high or wide repeats without end.
  const endDown = Math.min(xHeight === 1 ? height : xHeight, yHeight === 1 ? height : yHeight)
  const endAcross = Math.min(xWidth === 1 ? width : xWidth, yWidth === 1 ? width : yWidth)
  const rows = new Array<Scalar[]>(height)
  let [leftBefore, rightBefore]: (Scalar[] | undefined)[] = []
  for (let i = 0; i < height; i++) {
    const left = xRows[xHeight === 1 ? 0 : i]
    const right = yRows[yHeight === 1 ? 0 : i]
    if (i > 0 && i !== endDown && left === leftBefore && right === rightBefore) {
      rows[i] = rows[i - 1] as Scalar[]
      continue
    }
    leftBefore = left
    rightBefore = right
    if (width === 1) {
      // Conditions on long columns are computed again and again: a list written out is made much faster.
      rows[i] = [i < endDown ? f(left?.[0] ?? null, right?.[0] ?? null) : E.NA]
      continue
    }
    const row = new Array<Scalar>(width)
    for (let j = 0; j < width; j++)
      row[j] =
        i < endDown && j < endAcross
          ? f(left?.[xWidth === 1 ? 0 : j] ?? null, right?.[yWidth === 1 ? 0 : j] ?? null)
          : E.NA
    rows[i] = row
  }
  return mk(rows)
}
