// Sorting data into bins, and the probability of a stretch of values.
import { E, type Value } from '../../values'
import { col, num, nums, optN, pairs, sum } from '../arguments'
import type { FunctionTable } from '../entry'
import { countBelow } from './sorted'

/** How many numbers lie in each bin, that is up to its limit and above the next lower one; the last is the rest. */
function frequencies(data: Value, limits: Value): Value {
  const bins = nums([limits])
  const order = bins.map((_, i) => i).sort((a, b) => (bins[a] ?? 0) - (bins[b] ?? 0))
  const ascending = Float64Array.from(order, i => bins[i] ?? 0)
  const counts: number[] = new Array(bins.length + 1).fill(0)
  for (const x of nums([data])) {
    const slot = order[countBelow(ascending, x)] ?? bins.length
    counts[slot] = (counts[slot] ?? 0) + 1
  }
  return col(counts)
}

function probability(args: readonly Value[]): number {
  const [xs, shares] = pairs(args[0] ?? null, args[1] ?? null)
  // Shares that aren't those of a whole have no probability to tell.
  if (!shares.every(share => share > 0 && share <= 1) || Math.abs(sum(shares) - 1) > 1e-7) throw E.NUM
  const lower = num(args[2])
  const upper = optN(args, 3, lower)
  return xs.reduce((total, x, i) => (x >= lower && x <= upper ? total + (shares[i] ?? 0) : total), 0)
}

export const frequencyFunctions = {
  FREQUENCY: {
    whole: 'all',
    array: 'old',
    args: 'massiv,chegaralar',
    fn: ([data = null, limits = null]) => frequencies(data, limits),
  },
  PROB: { whole: 'all', args: 'qiymatlar_x,ehtimollar,quyi,[yuqori]', fn: probability },
} satisfies FunctionTable
