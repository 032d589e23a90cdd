// Sums and products of lists.
import { dims } from '../../arrays'
import { sumProductFew } from '../../evaluation/few-rows'
import { totalOf } from '../../evaluation/lazy-columns'
import { E, FErr, isArr, type Value } from '../../values'
import { num, nums, pairs, sum } from '../arguments'
import type { EagerFunction, FunctionTable } from '../entry'

/** Without any numbers both are 0. */
export const largest = (list: readonly number[]): number =>
  list.length === 0 ? 0 : list.reduce((most, x) => Math.max(most, x))
/**
 * The fold has no start value and would throw on an empty list, so the length is tested first.
 */
export const smallest = (list: readonly number[]): number =>
  list.length === 0 ? 0 : list.reduce((least, x) => Math.min(least, x))

/** Products of the values at the same place, summed. Only stored cells are visited: a blank makes a product 0. */
function sumProduct(args: readonly Value[]): number {
  const [height, width] = dims(args[0] ?? null)
  if (args.length === 0) throw E.VALUE
  // Sizes must match exactly: a single value beside a larger range is refused, not repeated.
  for (const arg of args) {
    const [h, w] = dims(arg)
    if (h !== height || w !== width) throw E.VALUE
  }
  // Either shortcut may answer undefined, which leads on to the full walk, while ?? lets a sum of
  // 0 stand as a result. With one argument the products are its own numbers, so their plain total
  // will do.
  const few = sumProductFew(args) ?? (args.length === 1 ? totalOf(args[0]) : undefined)
  if (few !== undefined) return few
  const matrices = args.map(arg => (isArr(arg) ? arg.rows : [[arg]]))
  const last = Math.max(...matrices.map(rows => rows.length))
  let total = 0
  for (let i = 0; i < last; i++) {
    let end = 0
    // The longest stored row sets the end, so that an error is still met where another argument
    // stores nothing: rows [2, 3] and [4] give 2·4 + 0 = 8, but an error in place of the 3 is
    // thrown.
    for (let k = 0; k < matrices.length; k++) end = Math.max(end, matrices[k]?.[i]?.length ?? 0)
    for (let j = 0; j < end; j++) {
      let product = 1
      for (let k = 0; k < matrices.length; k++) {
        const value = matrices[k]?.[i]?.[j]
        // A product that is already 0 does not end the loop, since a later argument may still hold
        // an error.
        if (typeof value === 'number') product *= value
        else if (value instanceof FErr) throw value
        else product = 0
      }
      total += product
    }
  }
  return total
}

const overPairs = (f: (x: number, y: number) => number): EagerFunction => ({
  args: 'massiv,massiv',
  fn: ([x = null, y = null]) => {
    const [xs, ys] = pairs(x, y)
    return sum(xs.map((value, i) => f(value, ys[i] ?? 0)))
  },
})

export const sumFunctions = {
  SUM: {
    args: 'son,son...',
    adds: true,
    ref: 'all',
    fn: args => (args.length === 1 ? totalOf(args[0]) : undefined) ?? sum(nums(args)),
  },
  SUMSQ: { args: 'son,son...', ref: 'all', fn: args => sum(nums(args).map(x => x * x)) },
  PRODUCT: {
    args: 'son,son...',
    ref: 'all',
    // The fold starts from 1, so a list without numbers needs its own answer of 0.
    fn: args => {
      const list = nums(args)
      return list.length === 0 ? 0 : list.reduce((product, x) => product * x, 1)
    },
  },
  SUMPRODUCT: { whole: 'all', args: 'massiv,massiv...', fn: sumProduct },
  SUMX2MY2: { ...overPairs((x, y) => x * x - y * y), whole: 'all' },
  SUMX2PY2: { ...overPairs((x, y) => x * x + y * y), whole: 'all' },
  SUMXMY2: { ...overPairs((x, y) => (x - y) ** 2), whole: 'all' },
  SERIESSUM: {
    args: 'son,daraja,qadam,massiv',
    // The power grows by the step with each coefficient: base 2, power 1, step 2 and coefficients
    // {3,5} give 3·2 + 5·8 = 46.
    fn: ([base, power, step, coefficients = null]) => {
      const [x, n, m] = [num(base), num(power), num(step)]
      return sum(nums([coefficients]).map((c, i) => c * x ** (n + i * m)))
    },
  },
} satisfies FunctionTable
