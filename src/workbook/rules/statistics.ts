// What rules have to know of all their cells. The cells of a range are read once between two changes, when the first one
// asks, and for all rules that mean the same cells.
import { comparable } from '../../formula/compare'
import { isErr, type Scalar } from '../../formula/values'
import type { Evaluation } from '../evaluation/evaluation'
import { rangesOf } from './ranges'

export interface RuleStatistics {
  /** How many of the values are numbers; without any there is no smallest, no largest and no average. */
  readonly count: number
  readonly min: number
  readonly max: number
  readonly average: number
  /** How far the numbers lie from their average, taken as a sample; 0 for a single one. */
  deviation(): number
  /** The numbers in ascending order. */
  ascending(): ArrayLike<number>
  /** How often a value stands in the cells; texts are the same in either case. */
  times(value: Scalar | undefined): number
}

/** `sqref` is the text of the ranges. */
export function statisticsOf(evaluation: Evaluation, si: number, sqref: string): RuleStatistics {
  const memo = evaluation.context(si).memo?.()
  const key = `/rule cells ${si} ${sqref}`
  const known = memo?.get(key) as RuleStatistics | undefined
  if (known) return known
  const statistics = read(evaluation, si, sqref)
  memo?.set(key, statistics)
  return statistics
}

function read({ value, extent }: Evaluation, si: number, sqref: string): RuleStatistics {
  const used = extent(si)
  const numbers: number[] = []
  const others: Scalar[] = []
  let [min, max, sum] = [Number.POSITIVE_INFINITY, Number.NEGATIVE_INFINITY, 0]
  for (const { r1, c1, r2, c2 } of rangesOf(sqref))
    for (let c = c1; c <= Math.min(c2, used.cols - 1); c++)
      for (let r = r1; r <= Math.min(r2, used.rows - 1); r++) {
        const found = value(si, r, c) ?? null
        if (typeof found === 'number') {
          numbers.push(found)
          sum += found
          if (found < min) min = found
          if (found > max) max = found
        } else if (found !== null && found !== '') others.push(found)
      }
  const average = sum / numbers.length
  let deviation: number | undefined
  let sorted: ArrayLike<number> | undefined
  let counts: Map<unknown, number> | undefined
  return {
    count: numbers.length,
    min,
    max,
    average,
    deviation() {
      deviation ??= Math.sqrt(
        numbers.reduce((squares, one) => squares + (one - average) ** 2, 0) / Math.max(1, numbers.length - 1),
      )
      return deviation
    },
    ascending() {
      sorted ??= Float64Array.from(numbers).sort()
      return sorted
    },
    times(wanted) {
      if (!counts) {
        counts = new Map()
        for (const one of numbers) counts.set(one, (counts.get(one) ?? 0) + 1)
        for (const one of others) counts.set(keyOf(one), (counts.get(keyOf(one)) ?? 0) + 1)
      }
      return counts.get(keyOf(wanted)) ?? 0
    },
  }
}

/** Numbers and texts that read alike are different. */
const keyOf = (value: Scalar | undefined): unknown =>
  isErr(value) ? value.err : typeof value === 'string' ? `"${comparable(value)}` : value
