// Sums of tall ranges. Totals that are filled down a column, such as SUM($A$1:A2), all begin in the same cell: each adds its
// last row to the one before it.
import type { EvalContext } from '../functions/entry'
import { withoutDust } from '../numbers'
import { FErr, type RangeRef } from '../values'

/** After each row, the sum so far and how much of it was taken away. */
export interface Totals {
  r1: number
  c1: number
  c2: number
  sums: number[]
  negative: number[]
}

/** No sheet can have such a name, as the ranges of sheets stand beside it. */
const TOTALS = '/totals'
/** Formulas write the names of sheets in either case. */
const nameOf = (sheet: string): string => sheet.toLowerCase() + TOTALS

/** Lower ranges are added up as quickly. */
const WORTH_KEEPING = 32
const COLUMNS = 16_384

function totalsFrom(context: EvalContext, { sheet, r1, c1, c2 }: RangeRef): Totals | undefined {
  const memo = context.memo?.()
  if (!memo) return undefined
  const name = nameOf(sheet)
  const known = (memo.get(name) as Map<number, Totals> | undefined) ?? new Map<number, Totals>()
  memo.set(name, known)
  const key = (r1 * COLUMNS + c1) * COLUMNS + Math.min(c2, COLUMNS - 1)
  const totals = known.get(key) ?? { r1, c1, c2, sums: [], negative: [] }
  known.set(key, totals)
  return totals
}

/** More ranges than this are added up anew sooner than they are looked through. */
const MOST_KEPT = 20

/** What of a memo stays true when cells change: ranges tell by themselves, sums end above the change. */
export function memoKept(memo: ReadonlyMap<string, unknown>): {
  memo: Map<string, unknown>
  sumsOf(sheet: string): readonly Totals[]
} {
  const kept = new Map<string, unknown>()
  for (const [name, value] of memo)
    if (!name.includes('/') || (name.endsWith(TOTALS) && (value as Map<number, Totals>).size <= MOST_KEPT))
      kept.set(name, value)
  return {
    memo: kept,
    sumsOf: sheet => [...((kept.get(nameOf(sheet)) as Map<number, Totals> | undefined)?.values() ?? [])],
  }
}

/** Forgets the sums that a cell was added to. */
export function endAbove({ r1, c1, c2, sums, negative }: Totals, r: number, c: number): void {
  if (c < c1 || c > c2 || r >= r1 + sums.length) return
  sums.length = Math.max(0, r - r1)
  negative.length = sums.length
}

/** The sum of a range, or the first error in it; undefined when it is so low that it is better read as a whole. */
export function rangeSum(context: EvalContext, ref: RangeRef): number | FErr | undefined {
  if (ref.r2 - ref.r1 < WORTH_KEEPING) return undefined
  const bounds = context.bounds(ref.sheet)
  const totals = bounds && totalsFrom(context, ref)
  if (!totals) return undefined
  const { sums, negative } = totals
  const { rows, cols } = bounds.filled ?? bounds
  const last = Math.min(ref.c2, cols - 1)
  const height = Math.min(ref.r2, rows - 1) - ref.r1 + 1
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
      } else if (value instanceof FErr) return value
    }
    if (sums.length > row) continue
    sums.push(sum)
    negative.push(taken)
  }
  const total = sums[height - 1] ?? 0
  const taken = negative[height - 1] ?? 0
  return taken === 0 || Number.isInteger(total) ? total : withoutDust(total, Math.abs(total) + taken)
}
