// Comparisons of a long list with one value. Most are only counted, or asked for in few rows: SUMPRODUCT((B2:B9999>B2)*1) is
// the place of a number among the others, and a look into the sorted list tells it.
import { binop, type Operator } from '../compare'
import { sortedNumbers } from '../functions/statistics/sorted'
import { type ArrayValue, FErr, isArr, type Scalar, type Value } from '../values'
import { kindsIn, lazyColumn, readerOf } from './lazy-columns'

/** How many rows are true, for comparisons that know it. */
const counts = new WeakMap<ArrayValue, () => number | undefined>()

/** What a range was compared with last, by the operator: the same condition often stands in all rows of a table. */
const last = new WeakMap<ArrayValue, Map<Operator, { key: Scalar; result: ArrayValue }>>()

/** The comparison of a range with a value; undefined where it is no such, or where errors have to be passed on. */
export function compare(op: Operator, list: Value, key: Value): Value | undefined {
  if (!isArr(list) || !list.kept || list.w !== 1 || isArr(key) || key instanceof FErr) return undefined
  if (!(op.startsWith('<') || op.startsWith('>')) || kindsIn(list).hasErrors) return undefined
  const known = last.get(list) ?? new Map<Operator, { key: Scalar; result: ArrayValue }>()
  last.set(list, known)
  const before = known.get(op)
  if (before?.key === key) return before.result
  const isTrue = (value: Scalar): boolean => binop(op, value, key) === true
  const result = lazyColumn(list.h, { at: row => isTrue(list.rows[row]?.[0] ?? null) })
  if (typeof key === 'number' && op !== '<>') counts.set(result, () => countWhere(list, isTrue))
  known.set(op, { key, result })
  return result
}

/** In a list of nothing but numbers, a comparison is true up to some place of the sorted ones, or from there on. */
function countWhere(list: ArrayValue, isTrue: (value: Scalar) => boolean): number | undefined {
  const numbers = sortedNumbers(list)
  const [first, end] = [numbers[0], numbers.length]
  if (end !== list.h || first === undefined) return undefined
  const isFirst = isTrue(first)
  let [low, high] = [0, end]
  while (low < high) {
    const middle = (low + high) >> 1
    if (isTrue(numbers[middle] ?? 0) === isFirst) low = middle + 1
    else high = middle
  }
  return isFirst ? low : end - low
}

/** A counted comparison times a whole number: what turns its logical values into numbers. */
export function timesWhole(x: Value, y: Value): Value | undefined {
  const [list, factor] = isArr(x) ? [x, y] : [y, x]
  const count = isArr(list) && counts.get(list)
  if (!count || typeof factor !== 'number' || !Number.isInteger(factor)) return undefined
  const at = readerOf(list)
  return lazyColumn(list.h, {
    at: row => (at(row) === true ? factor : 0),
    total() {
      const found = count()
      return found === undefined ? undefined : found * factor
    },
  })
}
