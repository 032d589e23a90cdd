// Order statistics: the k-th value, ranks, percentiles and the way back from a value to its percentage.
import { E, type Value } from '../../values'
import { clean15, mean, num, optN } from '../arguments'
import { type EagerFunction, type FunctionTable, newer } from '../entry'
import { countBelow, sortedNumbers } from './sorted'

/** The value at a place between two neighbours, counted from 0. */
function between(list: Float64Array, place: number): number {
  // The whole part of the place picks the lower neighbour and the fraction moves towards the upper
  // one: place 0.75 in 1, 2, 3, 4 gives 1 + 0.75 · 1 = 1.75. At the last place there is no upper
  // neighbour, so the lower one stands in for it.
  const i = Math.floor(place)
  const lower = list[i] ?? Number.NaN
  const upper = list[i + 1] ?? lower
  return lower + (place - i) * (upper - lower)
}

/**
 * Stretches 0 to 1 over the places from first to last, so both ends are reachable. The negated
 * test also turns away NaN.
 */
function inclusive(list: Float64Array, p: number): number {
  if (list.length === 0 || !(p >= 0 && p <= 1)) throw E.NUM
  return between(list, (list.length - 1) * p)
}

/** Leaves room beyond both ends: where the percentage lies in it, there is no value. */
function exclusive(list: Float64Array, p: number): number {
  // 49 · (1/49) comes out just below 1 in floating point and would fail the range test, hence the
  // cleaning first. For 1, 2, 3, 4 a p of 0.2 gives place 1, the first value, while 0.1 gives 0.5
  // and an error.
  const place = clean15((list.length + 1) * p)
  if (!(p > 0 && p < 1 && place >= 1 && place <= list.length)) throw E.NUM
  return between(list, place - 1)
}

/** A function of data and one number, which may be many. */
const ofData = (args: string, fn: (list: Float64Array, x: number) => number): EagerFunction => ({
  args,
  lift: [1],
  // Data given as an array is sorted once and remembered by sortedNumbers, so asking for many x
  // costs no further sorting.
  fn: ([data, x]) => fn(sortedNumbers(data), num(x)),
})

const nth = (place: (count: number, k: number) => number): EagerFunction =>
  ofData('massiv,k', (list, k) => {
    // A fractional k is rounded up: LARGE({5,1,3},1.2) uses k = 2, index 3 − 2 = 1 of 1, 3, 5, and
    // returns 3. A k outside the data reads undefined and becomes an error.
    const value = list[place(list.length, Math.ceil(k))]
    if (value === undefined) throw E.NUM
    return value
  })

/**
 * `below` and `upTo` enclose the values equal to x, and when they coincide x isn't in the data.
 * For 3 in 1, 3, 3, 5 they are 1 and 3, so the rank is 2 from either end; a shared rank adds half
 * of the one further tie, 2.5.
 */
function rank([x, data, order]: readonly Value[], shared: boolean): number {
  const value = num(x)
  const list = sortedNumbers(data)
  const below = countBelow(list, value)
  const upTo = countBelow(list, value, true)
  if (below === upTo) throw E.NA
  const ascending = optN([order ?? null], 0, 0) !== 0
  return 1 + (ascending ? below : list.length - upTo) + (shared ? (upTo - below - 1) / 2 : 0)
}

const ranking = (shared: boolean): EagerFunction => ({
  args: 'son,havola,[tartib]',
  lift: [0],
  fn: args => rank(args, shared),
})

/** Which percentage of the data lies below x, cut to the wanted digits. */
const percentRank = (beyondEnds: 0 | 1): EagerFunction => ({
  args: 'massiv,son,[xonalar]',
  lift: [1],
  fn: args => {
    const list = sortedNumbers(args[0])
    const x = num(args[1])
    const digits = 10 ** Math.floor(optN(args, 2, 3))
    const last = list.length - 1
    // For empty data both ends read as NaN, so the comparison fails and the answer is #N/A.
    if (!(x >= (list[0] ?? Number.NaN) && x <= (list[last] ?? Number.NaN))) throw E.NA
    const below = countBelow(list, x)
    const next = list[below] ?? x
    const previous = list[below - 1] ?? x
    // A value not in the data gets a place between its neighbours: 2.5 in 1, 2, 3, 4 has place 1 +
    // 0.5 = 1.5, and 1.5 / 3 is 0.5.
    const place = next === x ? below : below - 1 + (x - previous) / (next - previous)
    // A single value would give 0 / 0 in the inclusive form, so it is set to 1.
    const rank = last + beyondEnds === 0 ? 1 : (place + beyondEnds) / (last + 2 * beyondEnds)
    // Cuts instead of rounding. The small addition keeps a product that lands a hair under a whole
    // number from losing its last digit.
    return Math.floor(rank * digits + 1e-9) / digits
  },
})

export const rankFunctions = {
  LARGE: nth((count, k) => count - k),
  SMALL: nth((_, k) => k - 1),
  RANK: ranking(false),
  'RANK.EQ': newer('RANK'),
  'RANK.AVG': newer(ranking(true)),
  TRIMMEAN: ofData('massiv,foiz', (list, share) => {
    if (!(share >= 0 && share < 1) || list.length === 0) throw E.NUM
    // The share covers both ends together: 0.2 of ten numbers cuts one from each end.
    const cut = Math.floor(clean15((list.length * share) / 2))
    // `subarray` is a view of a list that may be remembered for later calls; spreading it hands
    // over a copy.
    return mean([...list.subarray(cut, list.length - cut)])
  }),
  PERCENTILE: ofData('massiv,k', inclusive),
  'PERCENTILE.INC': newer('PERCENTILE'),
  'PERCENTILE.EXC': newer(ofData('massiv,k', exclusive)),
  QUARTILE: ofData('massiv,k', (list, quarter) => inclusive(list, Math.floor(quarter) / 4)),
  'QUARTILE.INC': newer('QUARTILE'),
  'QUARTILE.EXC': newer(ofData('massiv,k', (list, quarter) => exclusive(list, Math.floor(quarter) / 4))),
  PERCENTRANK: percentRank(0),
  'PERCENTRANK.INC': newer('PERCENTRANK'),
  'PERCENTRANK.EXC': newer(percentRank(1)),
} satisfies FunctionTable
