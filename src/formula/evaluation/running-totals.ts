// Sums of tall ranges. Totals that are filled down a column, such as SUM($A$1:A2), all begin in the same cell: each adds its
// last row to the one before it.
import type { EvalContext } from '../functions/entry'
import { withoutDust } from '../numbers'
import type { RangeRef } from '../values'

/** After each row, the sum so far and how much of it was taken away. */
interface Totals {
  sums: number[]
  negative: number[]
}

/** Lower ranges are added up as quickly. */
const WORTH_KEEPING = 32
const COLUMNS = 16_384

function totalsFrom(context: EvalContext, { sheet, r1, c1, c2 }: RangeRef): Totals | undefined {
  const memo = context.memo?.()
  if (!memo) return undefined
  const name = `${sheet}/totals`
  const known = (memo.get(name) as Map<number, Totals> | undefined) ?? new Map<number, Totals>()
  memo.set(name, known)
  const key = (r1 * COLUMNS + c1) * COLUMNS + Math.min(c2, COLUMNS - 1)
  const totals = known.get(key) ?? { sums: [], negative: [] }
  known.set(key, totals)
  return totals
}

/** The sum of a range; undefined when it is better read as a whole: it is low, or holds an error. */
export function rangeSum(context: EvalContext, ref: RangeRef): number | undefined {
  if (ref.r2 - ref.r1 < WORTH_KEEPING) return undefined
  const bounds = context.bounds(ref.sheet)
  const totals = bounds && totalsFrom(context, ref)
  if (!totals) return undefined
  const { sums, negative } = totals
  const last = Math.min(ref.c2, bounds.cols - 1)
  const height = Math.min(ref.r2, bounds.rows - 1) - ref.r1 + 1
  if (height <= 0) return 0
  // A cell that is read here may be a total of the same range, and add rows by itself.
  while (sums.length < height) {
    const row = sums.length
    let sum = sums[row - 1] ?? 0
    let taken = negative[row - 1] ?? 0
    for (let c = ref.c1; c <= last; c++) {
      const value = context.cell(ref.sheet, ref.r1 + row, c)
      if (typeof value === 'number') {
        sum += value
        if (value < 0) taken -= value
      } else if (typeof value === 'object' && value !== null) return undefined
    }
    if (sums.length > row) continue
    sums.push(sum)
    negative.push(taken)
  }
  const total = sums[height - 1] ?? 0
  const taken = negative[height - 1] ?? 0
  return taken === 0 || Number.isInteger(total) ? total : withoutDust(total, Math.abs(total) + taken)
}
