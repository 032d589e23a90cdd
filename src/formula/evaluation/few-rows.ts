// Columns in which nearly every row holds the same. A list of ten thousand names compared with one of them is such a column,
// and so is what it is multiplied by: SUMPRODUCT((A2:A9999=A2)*B2:B9999) then looks at the rows of that name alone.
import { dims } from '../arrays'
import { binop, type Operator } from '../compare'
import { sum } from '../functions/arguments'
import { rowsAlike } from '../functions/conditions/matches'
import { type ArrayValue, FErr, isArr, type Scalar, type Value } from '../values'
import { kindsIn, lazyColumn, readerOf } from './lazy-columns'

/** Numbers and logical values in ascending places. All others are FALSE or 0. */
interface FewRows {
  places: readonly number[]
  values: readonly (number | boolean)[]
}

const known = new WeakMap<ArrayValue, FewRows>()

const fewRowsOf = (value: Value): FewRows | undefined => (isArr(value) ? known.get(value) : undefined)

function columnOf(height: number, few: FewRows, rest: false | 0): ArrayValue {
  let byPlace: Map<number, number | boolean> | undefined
  const column = lazyColumn(height, {
    at(row) {
      byPlace ??= new Map(few.places.map((place, i) => [place, few.values[i] ?? rest]))
      return byPlace.get(row) ?? rest
    },
    total: rest === false ? undefined : () => sum(few.values.map(Number)),
    numbers: rest === 0 ? undefined : () => few.values.filter(value => typeof value === 'number'),
  })
  known.set(column, few)
  return column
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

function multiplied(height: number, few: FewRows, other: Value): Value | undefined {
  const both = fewRowsOf(other)
  if (isArr(other) && (other.h !== height || other.w !== 1)) return undefined
  if (both && both.places.length < few.places.length)
    return multiplied(height, both, columnOf(height, few, 0))
  if (isArr(other) ? !kindsIn(other).areNumeric : typeof other === 'string' || other instanceof FErr)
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

/** What IF gives for a condition that few rows meet; undefined where all have to be looked at. */
export function chosenFew(test: Value, yes: Value, no: Value): Value | undefined {
  const few = fewRowsOf(test)
  if (!few || !isArr(test) || no !== false) return undefined
  if (isArr(yes) && (yes.h !== test.h || yes.w !== 1)) return undefined
  const read = readerOf(yes)
  const values: (number | boolean)[] = []
  for (const place of few.places) {
    const value = read(place) ?? 0
    if (typeof value !== 'number' && typeof value !== 'boolean') return undefined
    values.push(value)
  }
  return columnOf(test.h, { places: few.places, values }, false)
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
  if (!few || arrays.some(array => !isArr(array) || dims(array)[1] !== 1 || kindsIn(array).hasErrors))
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
