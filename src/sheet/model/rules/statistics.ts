// What a rule has to know of all its cells. They are read once between two changes, when the first cell asks.
import { comparable } from '../../../formula/compare'
import { isErr, type Scalar } from '../../../formula/values'
import type { Evaluation } from '../evaluation/evaluation'
import type { CellArea } from '../workbook'

export interface RuleStatistics {
  readonly min: number
  readonly max: number
  readonly average: number
  /** In ascending order. */
  readonly numbers: ArrayLike<number>
  /** How often a value stands in the cells; texts are the same in either case. */
  count(value: Scalar | undefined): number
}

export function statisticsOf(
  { value, extent }: Evaluation,
  si: number,
  ranges: readonly CellArea[],
): RuleStatistics {
  const used = extent(si)
  const numbers: number[] = []
  const values: Scalar[] = []
  for (const { r1, c1, r2, c2 } of ranges)
    for (let c = c1; c <= Math.min(c2, used.cols - 1); c++)
      for (let r = r1; r <= Math.min(r2, used.rows - 1); r++) {
        const found = value(si, r, c) ?? null
        if (found === null || found === '') continue
        values.push(found)
        if (typeof found === 'number') numbers.push(found)
      }
  let counts: Map<unknown, number> | undefined
  const ascending = Float64Array.from(numbers).sort()
  return {
    min: ascending[0] ?? Number.NaN,
    max: ascending.at(-1) ?? Number.NaN,
    average: numbers.reduce((sum, number) => sum + number, 0) / numbers.length,
    numbers: ascending,
    count(wanted) {
      if (!counts) {
        counts = new Map()
        for (const one of values) counts.set(keyOf(one), (counts.get(keyOf(one)) ?? 0) + 1)
      }
      return counts.get(keyOf(wanted)) ?? 0
    },
  }
}

/** Numbers and texts that read alike are different. */
const keyOf = (value: Scalar | undefined): unknown =>
  isErr(value) ? value.err : typeof value === 'string' ? `"${comparable(value)}` : value
