// Columns in which nearly every row holds the same. A list of ten thousand names compared with one of them is such a column,
// and so is what it is multiplied by: SUMPRODUCT((A2:A9999=A2)*B2:B9999) then looks at the rows of that name alone. To
// everybody else they are arrays like any other, whose rows are made when somebody asks for them.
import { dims } from '../arrays'
import { binop, type Operator } from '../compare'
import { rowsAlike } from '../functions/conditions/matches'
import { type ArrayValue, FErr, isArr, type Scalar, type Value } from '../values'

/** Numbers and logical values in ascending places. All others are FALSE or 0. */
interface FewRows {
  places: readonly number[]
  values: readonly (number | boolean)[]
}

const known = new WeakMap<ArrayValue, FewRows>()

export const fewRowsOf = (value: Value): FewRows | undefined => (isArr(value) ? known.get(value) : undefined)

function columnOf(height: number, few: FewRows, rest: false | 0): ArrayValue {
  let rows: Scalar[][] | undefined
  const column: ArrayValue = {
    range: true,
    h: height,
    w: 1,
    get rows() {
      if (!rows) {
        const same: Scalar[] = [rest]
        rows = new Array<Scalar[]>(height).fill(same)
        for (const [i, place] of few.places.entries()) rows[place] = [few.values[i] ?? rest]
      }
      return rows
    },
  }
  known.set(column, few)
  return column
}

interface Kinds {
  /** All cells are numbers, logical values or blank. */
  areNumeric: boolean
  hasErrors: boolean
}

const kinds = new WeakMap<ArrayValue, Kinds>()

function kindsIn(array: ArrayValue): Kinds {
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

/** Whether an array has an error anywhere. */
export const hasErrors = (array: ArrayValue): boolean => !known.has(array) && kindsIn(array).hasErrors

/** What a range was compared with last, by the operator, and from the second time on what that gave. */
interface Comparison {
  key: Scalar
  result?: Value
}

const comparisons = new WeakMap<ArrayValue, Map<Operator, Comparison>>()

/** A comparison of a range with a single value. The same one stands in all rows of a table: it is made once. */
export function compared(op: Operator, list: Value, key: Value, compute: () => Value): Value {
  if (!isArr(list) || !list.kept || isArr(key) || !/[<>]/.test(op)) return compute()
  const last = comparisons.get(list) ?? new Map<Operator, Comparison>()
  comparisons.set(list, last)
  const before = last.get(op)
  if (!before || before.key !== key) {
    last.set(op, { key })
    return compute()
  }
  if (!before.result) {
    before.result = compute()
    if (isArr(before.result)) before.result.kept = true
  }
  return before.result
}

/** The result of an operator on arrays, where it differs in few rows; undefined where it is better written out. */
export function operateFew(op: Operator, x: Value, y: Value): Value | undefined {
  if (op === '=') return isArr(x) ? equal(x, y) : isArr(y) ? equal(y, x) : undefined
  if (op !== '*') return undefined
  const [few, other] = fewRowsOf(x) ? [x, y] : [y, x]
  const rows = fewRowsOf(few)
  return rows && isArr(few) ? multiplied(few.h, rows, other) : undefined
}

function equal(list: ArrayValue, key: Value): Value | undefined {
  if (!list.kept || list.w !== 1 || (typeof key !== 'string' && typeof key !== 'number')) return undefined
  // Blanks are equal to these.
  if (key === '' || key === 0) return undefined
  const rows = rowsAlike(list, key)
  if (!rows || kindsIn(list).hasErrors) return undefined
  const places = rows.filter(row => binop('=', list.rows[row]?.[0] ?? null, key) === true)
  return columnOf(list.h, { places, values: places.map(() => true) }, false)
}

/** Reads a column by its rows; a single value stands in each. */
function readerOf(value: Value): (row: number) => Scalar {
  if (!isArr(value)) return () => value
  const few = known.get(value)
  if (!few) return row => value.rows[row]?.[0] ?? null
  const values = new Map(few.places.map((place, i) => [place, few.values[i] ?? 0]))
  return row => values.get(row) ?? 0
}

function multiplied(height: number, few: FewRows, other: Value): Value | undefined {
  const both = fewRowsOf(other)
  if (isArr(other) && (other.h !== height || other.w !== 1)) return undefined
  if (both && both.places.length < few.places.length)
    return multiplied(height, both, columnOf(height, few, 0))
  if (isArr(other) ? !both && !kindsIn(other).areNumeric : typeof other === 'string' || other instanceof FErr)
    return undefined
  const factorAt = readerOf(other)
  const [places, values]: [number[], number[]] = [[], []]
  for (const [i, place] of few.places.entries()) {
    const value = binop('*', few.values[i] ?? 0, factorAt(place))
    if (typeof value !== 'number') return undefined
    if (value === 0) continue
    places.push(place)
    values.push(value)
  }
  return columnOf(height, { places, values }, 0)
}

/** Where a number stands first; -1 for nowhere, undefined where that is better found by reading all rows. */
export function findAmongFew(column: ArrayValue, key: Scalar): number | undefined {
  const few = known.get(column)
  if (!few || typeof key !== 'number' || key === 0) return undefined
  return few.places[few.values.indexOf(key)] ?? -1
}

/** The same with all signs changed. */
export function negatedFew(value: Value): Value | undefined {
  const few = fewRowsOf(value)
  if (!few || !isArr(value)) return undefined
  return columnOf(value.h, { places: few.places, values: few.values.map(one => -one) }, 0)
}

/**
 * The products of the values at the same place, summed up; undefined where nothing is known of any of the arrays. All have
 * one shape.
 */
export function sumProductFew(arrays: readonly Value[]): number | undefined {
  const first = arrays.find(fewRowsOf)
  const few = first !== undefined && fewRowsOf(first)
  if (!few || arrays.some(array => !isArr(array) || dims(array)[1] !== 1 || hasErrors(array)))
    return undefined
  const readers = arrays.map(readerOf)
  let total = 0
  for (const place of few.places) {
    let product = 1
    for (const read of readers) {
      const value = read(place)
      product = typeof value === 'number' ? product * value : 0
    }
    total += product
  }
  return total
}
