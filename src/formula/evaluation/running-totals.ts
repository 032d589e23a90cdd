// Sums of tall ranges. Totals that are filled down a column, such as SUM($A$1:A2), all begin in the same cell: each adds its
// last row to the one before it.
import type { EvalContext } from '../functions/entry'
import { withoutDust } from '../numbers'
import { FErr, type RangeRef } from '../values'

/** Some rows of a range. An entry makes the sums of its block new, and those that follow from there are put together. */
interface Block {
  /** What stands above the block. */
  before: Sum
  /** After each of its rows, the sum so far. */
  sums: number[]
  /** How much of it was taken away. */
  taken: number[]
}

interface Sum {
  total: number
  taken: number
}

export interface Totals {
  r1: number
  c1: number
  c2: number
  blocks: Block[]
  /** So many blocks are added up to the end. The next one knows what stands above it. */
  whole: number
}

const BITS = 8
const ROWS = 1 << BITS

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
  const totals = known.get(key) ?? { r1, c1, c2, blocks: [], whole: 0 }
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
export function endAbove(totals: Totals, r: number, c: number): void {
  const row = r - totals.r1
  const block = totals.blocks[row >> BITS]
  if (c < totals.c1 || c > totals.c2 || row < 0 || !block) return
  block.sums.length = Math.min(block.sums.length, row & (ROWS - 1))
  block.taken.length = block.sums.length
  totals.whole = Math.min(totals.whole, row >> BITS)
}

/**
 * The sum of a range, or the first error in it; undefined when it is better read as a whole: it is low, or its numbers hold
 * for one round of a circle alone.
 */
export function rangeSum(context: EvalContext, ref: RangeRef): number | FErr | undefined {
  if (ref.r2 - ref.r1 < WORTH_KEEPING) return undefined
  const bounds = context.bounds(ref.sheet)
  const totals = bounds && totalsFrom(context, ref)
  if (!totals) return undefined
  const { rows, cols } = bounds.filled ?? bounds
  const area = { ...ref, c2: Math.min(ref.c2, cols - 1) }
  const last = Math.min(ref.r2, rows - 1) - ref.r1
  if (last < 0) return 0
  while (totals.whole < last >> BITS) {
    const at = totals.whole
    const block = blockAt(totals, at)
    const stop = addRows(context, area, block, at, ROWS)
    if (stop !== undefined) return stop ?? undefined
    const { before } = block
    blockAt(totals, at + 1).before = {
      total: before.total + (block.sums[ROWS - 1] ?? 0),
      taken: before.taken + (block.taken[ROWS - 1] ?? 0),
    }
    totals.whole = at + 1
  }
  const block = blockAt(totals, last >> BITS)
  const row = last & (ROWS - 1)
  const stop = addRows(context, area, block, last >> BITS, row + 1)
  if (stop !== undefined) return stop ?? undefined
  const total = block.before.total + (block.sums[row] ?? 0)
  const taken = block.before.taken + (block.taken[row] ?? 0)
  return taken === 0 || Number.isInteger(total) ? total : withoutDust(total, Math.abs(total) + taken)
}

function blockAt({ blocks }: Totals, at: number): Block {
  const block = blocks[at] ?? { before: { total: 0, taken: 0 }, sums: [], taken: [] }
  blocks[at] = block
  return block
}

/** Adds up the first `count` rows of a block, as far as that hasn't been done. Gives the error that stops it, null for a circle. */
function addRows(
  context: EvalContext,
  { sheet, r1, c1, c2 }: RangeRef,
  { sums, taken }: Block,
  at: number,
  count: number,
): FErr | null | undefined {
  const circles = context.circles?.()
  // A cell that is read here may be a total of the same range, and add rows by itself.
  while (sums.length < count) {
    const row = sums.length
    let sum = sums[row - 1] ?? 0
    let negative = taken[row - 1] ?? 0
    let error: FErr | undefined
    const before = circles?.begin() ?? null
    for (let c = c1; c <= c2 && !error; c++) {
      const value = context.cell(sheet, r1 + at * ROWS + row, c)
      if (typeof value === 'number') {
        sum += value
        if (value < 0) negative -= value
      } else if (value instanceof FErr) error = value
    }
    const circle = circles?.end(before)
    if (error) return error
    if (circle) return null
    if (sums.length > row) continue
    sums.push(sum)
    taken.push(negative)
  }
  return undefined
}
