// Reading rectangles of cells. Only what lies within a sheet's used area is visited; the rest of the
// declared size stays blank without being stored.
import type { EvalContext } from '../functions/entry'
import { type ArrayValue, E, type FErr, type RangeRef, type Scalar } from '../values'

/** Ranges of fewer cells are read anew: looking them up would cost as much. */
const WORTH_KEEPING = 32

/**
 * Tall ranges are read in parts of so many rows. A list that is long from the start counts as old for the
 * garbage collector, which then also keeps and copies all rows in it, long after they were used.
 */
const PART = 8192

function joined(parts: readonly Scalar[][][], height: number): Scalar[][] {
  const rows = new Array<Scalar[]>(height)
  let next = 0
  for (const part of parts) for (let i = 0; i < part.length; i++) rows[next++] = part[i] as Scalar[]
  return rows
}

/** Reads a rectangle. Its first rows may be known already. */
function readCells(
  context: EvalContext,
  ref: RangeRef,
  rows: number,
  cols: number,
  known: Scalar[][] = [],
): ArrayValue {
  const { sheet, r1, c1, r2, c2 } = ref
  const height = Math.max(0, Math.min(r2, rows - 1) - r1 + 1)
  const width = Math.max(0, Math.min(c2, cols - 1) - c1 + 1)
  const parts: Scalar[][][] = known.length > 0 ? [known.length > height ? known.slice(0, height) : known] : []
  for (let start = known.length; start < height; start += PART) {
    // Lists of their final size: grown ones would take several times the memory.
    const part = new Array<Scalar[]>(Math.min(PART, height - start))
    for (let i = 0; i < part.length; i++) {
      const row = new Array<Scalar>(width)
      for (let j = 0; j < width; j++) row[j] = context.cell(sheet, r1 + start + i, c1 + j) ?? null
      part[i] = row
    }
    parts.push(part)
  }
  const [only = []] = parts
  const found = parts.length < 2 ? only : joined(parts, height)
  return { range: true, rows: found, h: r2 - r1 + 1, w: c2 - c1 + 1, ref }
}

/** A rectangle that was asked for, with its content from the second time on. */
interface Asked {
  r1: number
  c1: number
  r2: number
  c2: number
  /** When its columns had changed last. */
  asOf: number
  before: boolean
  range: ArrayValue | null
  /** The content as it is in the middle of a circle, and that circle. */
  open?: { range: ArrayValue; circle: unknown }
}

/** In place of a last row: the longest rectangle read from a first row on. Running totals each add to it. */
const LONGEST = -1

const hashOf = (r1: number, c1: number, r2: number, c2: number): number =>
  (r1 * 31 + c1 * 7 + r2 * 127 + c2) | 0

/**
 * What is known of a rectangle. Every formula with a range comes by here: a text as the key would take longer to
 * build than a lookup in the range itself.
 */
function askedFor(memo: Map<string, unknown>, { sheet, r1, c1, r2, c2 }: RangeRef, asOf: number): Asked {
  let sheetRanges = memo.get(sheet) as Map<number, Asked[]> | undefined
  if (!sheetRanges) {
    sheetRanges = new Map()
    memo.set(sheet, sheetRanges)
  }
  const hash = hashOf(r1, c1, r2, c2)
  const alike = sheetRanges.get(hash)
  if (alike)
    for (const one of alike)
      if (one.r1 === r1 && one.c1 === c1 && one.r2 === r2 && one.c2 === c2) {
        // What was asked for again and again will be so after the change, too.
        if (one.asOf !== asOf)
          Object.assign(one, { asOf, before: one.range !== null, range: null, open: undefined })
        return one
      }
  const made = { r1, c1, r2, c2, asOf, before: false, range: null }
  if (alike) alike.push(made)
  else sheetRanges.set(hash, [made])
  return made
}

/** A range that is kept, if nothing in its columns has changed. Many formulas ask for the same one after the other. */
function keptRange(context: EvalContext, { sheet, r1, c1, r2, c2 }: RangeRef): ArrayValue | null {
  const ranges = context.memo?.().get(sheet) as Map<number, Asked[]> | undefined
  const alike = ranges?.get(hashOf(r1, c1, r2, c2))
  const own = alike?.find(one => one.r1 === r1 && one.c1 === c1 && one.r2 === r2 && one.c2 === c2)
  return own?.range && own.asOf === (context.changedAt?.(sheet, c1, c2) ?? 0) ? own.range : null
}

/** The rectangle with its last row and column: an end at infinity means the last used one. */
function bounded(
  { sheet, r1, c1, r2, c2 }: RangeRef,
  { rows, cols }: { rows: number; cols: number },
): RangeRef {
  const end = (first: number, last: number, used: number): number =>
    last === Number.POSITIVE_INFINITY ? Math.max(first, used - 1) : Math.max(first - 1, last)
  return { sheet, r1, c1, r2: end(r1, r2, rows), c2: end(c1, c2, cols) }
}

/** A rectangle with its size and place alone: all its cells seem blank. */
export function unreadRange(context: EvalContext, written: RangeRef): ArrayValue | FErr {
  const bounds = context.bounds(written.sheet)
  return bounds ? readCells(context, bounded(written, bounds), 0, 0) : E.REF
}

/**
 * The content of a rectangle; an end at infinity means the last used row or column. A range asked for a
 * second time is kept until its columns change, so its rows must never be changed by whoever gets them.
 */
export function readRange(context: EvalContext, written: RangeRef): ArrayValue | FErr {
  const kept = keptRange(context, written)
  if (kept) return kept
  const bounds = context.bounds(written.sheet)
  if (!bounds) return E.REF
  const { rows, cols } = bounds.filled ?? bounds
  const ref = bounded(written, bounds)
  const stored = (Math.min(ref.r2 + 1, rows) - ref.r1) * (Math.min(ref.c2 + 1, cols) - ref.c1)
  const memo = stored < WORTH_KEEPING ? undefined : context.memo?.()
  if (!memo) return readCells(context, ref, rows, cols)

  const asOf = context.changedAt?.(ref.sheet, ref.c1, ref.c2) ?? 0
  const own = askedFor(memo, ref, asOf)
  if (own.range) return own.range
  const circles = context.circles?.()
  if (own.open && circles?.isOpen(own.open.circle)) return own.open.range
  const longest = askedFor(memo, { ...ref, r2: LONGEST }, asOf)
  const known = longest.range?.rows ?? []
  const before = circles?.begin() ?? null
  const range = readCells(context, ref, rows, cols, known)
  // A range read in the middle of a circle shows the circle, which isn't its last word.
  const circle = circles?.end(before) ?? null
  own.open = circle === null ? undefined : { range, circle }
  if (circle === null) {
    if (own.before) {
      range.kept = true
      own.range = range
    }
    if (longest.before && range.rows.length > (longest.range?.rows.length ?? 0)) longest.range = range
  }
  own.before = true
  longest.before = true
  return range
}
