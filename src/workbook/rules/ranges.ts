// The cells of a rule: ranges parted by spaces, "A1:B5 D3", also whole columns: "A:C".
import { colIndex, MAXR, parseAddr } from '../../formula/addresses'
import type { CellArea } from '../workbook'

const MOST_KNOWN = 5000
const known = new Map<string, readonly CellArea[]>()

/** What can't be read is left out. The list is shared: it must not be changed. */
export function rangesOf(text: string): readonly CellArea[] {
  const found = known.get(text)
  if (found) return found
  if (known.size > MOST_KNOWN) known.clear()
  const ranges = text.split(/[\s,]+/).flatMap(part => rangeOf(part.replaceAll('$', '')) ?? [])
  known.set(text, ranges)
  return ranges
}

function rangeOf(text: string): CellArea | null {
  const [first = '', last = first] = text.split(':')
  const [a, b] = [parseAddr(first), parseAddr(last)]
  if (a && b)
    return {
      r1: Math.min(a.r, b.r),
      c1: Math.min(a.c, b.c),
      r2: Math.max(a.r, b.r),
      c2: Math.max(a.c, b.c),
    }
  const columns = /^([A-Z]{1,3}):([A-Z]{1,3})$/.exec(text)
  if (!columns) return null
  const [c1, c2] = [colIndex(columns[1] ?? ''), colIndex(columns[2] ?? '')]
  return { r1: 0, c1: Math.min(c1, c2), r2: MAXR, c2: Math.max(c1, c2) }
}

export const inRanges = (ranges: readonly CellArea[], r: number, c: number): boolean =>
  ranges.some(({ r1, c1, r2, c2 }) => r >= r1 && r <= r2 && c >= c1 && c <= c2)

/** The text of ranges as people type it, with ";" or "," between them, in the form that rules keep. */
export const cleanRanges = (typed: string): string =>
  typed
    .trim()
    .replaceAll('$', '')
    .toUpperCase()
    .replace(/[;,\s]+/g, ' ')
