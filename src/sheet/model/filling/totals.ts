// Where the totals of selected cells go. They never take the place of anything: they fill what is empty in the
// selection, else the first free row below it, or the first free cell beside a single row.
import { MAXC, MAXR } from '../../../formula/addresses'
import type { CellArea } from '../workbook'

export interface Total {
  r: number
  c: number
  /** What it sums up. */
  of: CellArea
}

/** What stands in a cell. */
export type Content = 'nothing' | 'number' | 'other'

/** The area ends where the sheet is used. */
export function totalsFor(area: CellArea, contentAt: (r: number, c: number) => Content): Total[] {
  const data = filledPart(area, contentAt)
  if (!data) return []
  const isFree = (r: number, c: number) => contentAt(r, c) === 'nothing'
  const rows = range(data.r1, data.r2)
  const columns = range(data.c1, data.c2)
  const withNumbers = (lines: readonly number[], has: (line: number) => boolean) =>
    lines.some(has) ? lines.filter(has) : lines
  /** Of each column, in a row below. */
  const below = (r: number): Total[] =>
    withNumbers(columns, c => rows.some(row => contentAt(row, c) === 'number')).map(c => ({
      r,
      c,
      of: { ...data, c1: c, c2: c },
    }))
  /** Of each row, in a column beside. */
  const beside = (c: number): Total[] =>
    withNumbers(rows, r => columns.some(column => contentAt(r, column) === 'number')).map(r => ({
      r,
      c,
      of: { ...data, r1: r, r2: r },
    }))

  const [roomBelow, roomBeside] = [area.r2 > data.r2, area.c2 > data.c2]
  if (roomBelow || roomBeside)
    return [
      ...(roomBelow ? below(data.r2 + 1) : []),
      ...(roomBeside ? beside(data.c2 + 1) : []),
      ...(roomBelow && roomBeside ? [{ r: data.r2 + 1, c: data.c2 + 1, of: data }] : []),
    ]
  if (data.r1 === data.r2) {
    let c = data.c2 + 1
    while (c <= MAXC && !isFree(data.r1, c)) c++
    return c <= MAXC ? beside(c) : []
  }
  let r = data.r2 + 1
  while (r <= MAXR && !columns.every(c => isFree(r, c))) r++
  return r <= MAXR ? below(r) : []
}

/** The area without the empty rows and columns at its end; null when nothing is left. */
function filledPart({ r1, c1, r2, c2 }: CellArea, contentAt: (r: number, c: number) => Content) {
  const part = { r1, c1, r2: -1, c2: -1 }
  for (const r of range(r1, r2))
    for (const c of range(c1, c2))
      if (contentAt(r, c) !== 'nothing') {
        part.r2 = r
        part.c2 = Math.max(part.c2, c)
      }
  return part.r2 < 0 ? null : part
}

const range = (first: number, last: number): number[] =>
  Array.from({ length: Math.max(0, last - first + 1) }, (_, i) => first + i)
