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

function readCells(context: EvalContext, ref: RangeRef, rows: number, cols: number): ArrayValue {
  const { sheet, r1, c1, r2, c2 } = ref
  const height = Math.max(0, Math.min(r2, rows - 1) - r1 + 1)
  const width = Math.max(0, Math.min(c2, cols - 1) - c1 + 1)
  const parts: Scalar[][][] = []
  for (let start = 0; start < height; start += PART) {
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
  range: ArrayValue | null
}

/**
 * The rectangles of a sheet that share a hash. Every formula with a range comes by here: a text as the key
 * would take longer to build than a lookup in the range itself.
 */
function rangesAsked(memo: Map<string, unknown>, sheet: string, hash: number): Asked[] {
  let sheetRanges = memo.get(sheet) as Map<number, Asked[]> | undefined
  if (!sheetRanges) {
    sheetRanges = new Map()
    memo.set(sheet, sheetRanges)
  }
  let asked = sheetRanges.get(hash)
  if (!asked) {
    asked = []
    sheetRanges.set(hash, asked)
  }
  return asked
}

/**
 * The content of a rectangle; an end at infinity means the last used row or column. A range asked for a
 * second time is kept until the next change, so its rows must never be changed by whoever gets them.
 */
export function readRange(
  context: EvalContext,
  sheet: string,
  r1: number,
  c1: number,
  r2: number,
  c2: number,
): ArrayValue | FErr {
  const bounds = context.bounds(sheet)
  if (!bounds) return E.REF
  const { rows, cols } = bounds
  const bottom = Math.max(r1 - 1, r2 === Number.POSITIVE_INFINITY ? rows - 1 : r2)
  const right = Math.max(c1 - 1, c2 === Number.POSITIVE_INFINITY ? cols - 1 : c2)
  const stored = (Math.min(bottom + 1, rows) - r1) * (Math.min(right + 1, cols) - c1)
  const memo = stored < WORTH_KEEPING ? undefined : context.memo?.()
  if (!memo) return readCells(context, { sheet, r1, c1, r2: bottom, c2: right }, rows, cols)

  const asked = rangesAsked(memo, sheet, (r1 * 31 + c1 * 7 + bottom * 127 + right) | 0)
  for (const one of asked) {
    if (one.r1 !== r1 || one.c1 !== c1 || one.r2 !== bottom || one.c2 !== right) continue
    if (one.range) return one.range
    const range = readCells(context, { sheet, r1, c1, r2: bottom, c2: right }, rows, cols)
    // A range read in the middle of a circle shows the circle, which may not be its last word.
    if (!range.rows.some(row => row.includes(E.CIRC))) one.range = range
    return range
  }
  asked.push({ r1, c1, r2: bottom, c2: right, range: null })
  return readCells(context, { sheet, r1, c1, r2: bottom, c2: right }, rows, cols)
}

export const readRef = (context: EvalContext, ref: RangeRef): ArrayValue | FErr =>
  readRange(context, ref.sheet, ref.r1, ref.c1, ref.r2, ref.c2)
