// Reading rectangles of cells. Only what lies within a sheet's used area is visited; the rest of the
// declared size stays blank without being stored.
import type { EvalContext } from '../functions/entry'
import { type ArrayValue, E, type FErr, type RangeRef, type Scalar } from '../values'

/** Ranges of fewer cells are read anew: looking them up would cost as much. */
const WORTH_KEEPING = 32

function readCells(context: EvalContext, ref: RangeRef, rows: number, cols: number): ArrayValue {
  const { sheet, r1, c1, r2, c2 } = ref
  const height = Math.max(0, Math.min(r2, rows - 1) - r1 + 1)
  const width = Math.max(0, Math.min(c2, cols - 1) - c1 + 1)
  // Lists of their final size: grown ones would take several times the memory.
  const found = new Array<Scalar[]>(height)
  for (let i = 0; i < height; i++) {
    const row = new Array<Scalar>(width)
    for (let j = 0; j < width; j++) row[j] = context.cell(sheet, r1 + i, c1 + j) ?? null
    found[i] = row
  }
  return { range: true, rows: found, h: r2 - r1 + 1, w: c2 - c1 + 1, ref }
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
  const height = Math.max(0, (r2 === Number.POSITIVE_INFINITY ? rows - 1 : r2) - r1 + 1)
  const width = Math.max(0, (c2 === Number.POSITIVE_INFINITY ? cols - 1 : c2) - c1 + 1)
  const ref: RangeRef = { sheet, r1, c1, r2: r1 + height - 1, c2: c1 + width - 1 }
  const stored = Math.min(height, rows - r1) * Math.min(width, cols - c1)
  const memo = stored < WORTH_KEEPING ? null : context.memo?.()
  if (!memo) return readCells(context, ref, rows, cols)

  const key = `${r1}:${c1}:${ref.r2}:${ref.c2}:${sheet}`
  const known = memo.get(key)
  if (known)
    return known === true ? keep(memo, key, readCells(context, ref, rows, cols)) : (known as ArrayValue)
  memo.set(key, true)
  return readCells(context, ref, rows, cols)
}

/** A range read in the middle of a circle shows the circle, which may not be its last word. */
function keep(memo: Map<string, unknown>, key: string, range: ArrayValue): ArrayValue {
  if (!range.rows.some(row => row.includes(E.CIRC))) memo.set(key, range)
  return range
}

export const readRef = (context: EvalContext, ref: RangeRef): ArrayValue | FErr =>
  readRange(context, ref.sheet, ref.r1, ref.c1, ref.r2, ref.c2)
