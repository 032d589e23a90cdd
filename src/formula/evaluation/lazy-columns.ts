// Columns that are known by a rule before their rows are written out. To everybody who asks for the rows they are arrays like
// any other; who knows them reads single rows, or takes what is known of the whole.
import { type ArrayValue, FErr, isArr, type Scalar, type Value } from '../values'

interface Column {
  at(row: number): Scalar
  /** All numbers added up, where that is known without reading them. */
  total?(): number | undefined
  /** Its numbers in their order, where all else are logical values. */
  numbers?(): number[]
}

interface Kinds {
  /** All cells are numbers, logical values or blank. */
  areNumeric: boolean
  hasErrors: boolean
}

const columns = new WeakMap<ArrayValue, Column>()
const kinds = new WeakMap<ArrayValue, Kinds>()

/** A column of numbers and logical values. Rows that hold the same logical value are one. */
export function lazyColumn(height: number, column: Column): ArrayValue {
  let rows: Scalar[][] | undefined
  const [yes, no]: Scalar[][] = [[true], [false]]
  const made: ArrayValue = {
    range: true,
    h: height,
    w: 1,
    get rows() {
      rows ??= Array.from({ length: height }, (_, row) => {
        const value = column.at(row)
        return value === true && yes ? yes : value === false && no ? no : [value]
      })
      return rows
    },
  }
  columns.set(made, column)
  kinds.set(made, { areNumeric: true, hasErrors: false })
  return made
}

/** Reads the rows of a column; a single value stands in each. */
export function readerOf(value: Value): (row: number) => Scalar {
  if (!isArr(value)) return () => value
  const column = columns.get(value)
  return column ? column.at : row => value.rows[row]?.[0] ?? null
}

/** The sum of a column that knows it. */
export const totalOf = (value: Value | undefined): number | undefined =>
  value !== undefined && isArr(value) ? columns.get(value)?.total?.() : undefined

/** The numbers of a column that knows them. */
export const numbersOf = (value: Value | undefined): number[] | undefined =>
  value !== undefined && isArr(value) ? columns.get(value)?.numbers?.() : undefined

export function kindsIn(array: ArrayValue): Kinds {
  const before = kinds.get(array)
  if (before) return before
  const found = { areNumeric: true, hasErrors: false }
  for (const row of array.rows)
    for (const value of row) {
      if (typeof value === 'string') found.areNumeric = false
      else if (value instanceof FErr) {
        found.areNumeric = false
        found.hasErrors = true
      }
    }
  if (array.kept) kinds.set(array, found)
  return found
}
