// References after a block of cells was moved: they follow it, on its sheet or to another one.
import { MAXC, MAXR } from '../addresses'
import { rangeEnd, sameSheet } from './adjust'
import {
  applied,
  type Change,
  cellText,
  columnsText,
  isReference,
  type ReferenceToken,
  rowsText,
  tokensOf,
} from './rewrite'

export interface MovedCells {
  from: { sheet: string; r1: number; c1: number; r2: number; c2: number }
  /** Where the first cell stands now. */
  to: { sheet: string; r: number; c: number }
}

type Ends = readonly [number, number]
/** The corners of a reference, in the order written. */
interface Corners {
  rows: Ends
  columns: Ends
}

/**
 * The formula after the move. References without a sheet mean `home`; a formula that moved itself stands on
 * `newHome` now.
 */
export const follow = (text: string, moved: MovedCells, home: string, newHome = home): string =>
  following(text, moved, home, newHome, () => true)

/** A formula that goes for many cells: only what "$" holds means the same cells in all of them, and follows. */
export const followFixed = (text: string, moved: MovedCells, home: string): string =>
  following(text, moved, home, home, isFixed)

const isFixed = (token: ReferenceToken): boolean =>
  token.t === 'ref' ? token.ar && token.ac : token.a1 && token.a2

function following(
  text: string,
  moved: MovedCells,
  home: string,
  newHome: string,
  follows: (token: ReferenceToken) => boolean,
): string {
  const tokens = tokensOf(text)
  const changes: Change[] = []
  for (let i = 0; i < tokens.length; i++) {
    const token = tokens[i]
    if (!isReference(token)) continue
    const end = token.t === 'ref' ? rangeEnd(tokens, i) : null
    if (end) i += 2
    const last = end ?? token
    if (!follows(token) || !follows(last)) continue
    const before = token.sheet ?? home
    const corners = cornersOf(token, last)
    const place = sameSheet(before, moved.from.sheet) ? movedCorners(corners, moved) : null
    const sheet = place && !sameSheet(moved.to.sheet, before) ? moved.to.sheet : before
    const named = token.sheet !== undefined || !sameSheet(sheet, newHome) ? sheet : undefined
    if (!place && named === token.sheet) continue
    const between = end ? text.slice(token.p + token.len, end.p) : null
    changes.push({
      p: token.p,
      len: last.p + last.len - token.p,
      text: written({ ...token, sheet: named }, last, place ?? corners, between),
    })
  }
  return applied(text, changes)
}

function cornersOf(first: ReferenceToken, last: ReferenceToken): Corners {
  if (first.t === 'colrange') return { rows: [0, MAXR], columns: [first.c1, first.c2] }
  if (first.t === 'rowrange') return { rows: [first.r1, first.r2], columns: [0, MAXC] }
  const end = last.t === 'ref' ? last : first
  return { rows: [first.r, end.r], columns: [first.c, end.c] }
}

function written(
  first: ReferenceToken,
  last: ReferenceToken,
  { rows, columns }: Corners,
  between: string | null,
): string {
  if (first.t === 'colrange') return columnsText(first, ...columns)
  if (first.t === 'rowrange') return rowsText(first, ...rows)
  const start = cellText(first, rows[0], columns[0]) + (first.spill ? '#' : '')
  if (between === null || last.t !== 'ref') return start
  return start + between + cellText(last, rows[1], columns[1]) + (last.spill ? '#' : '')
}

const within = (ends: Ends, first: number, last: number): boolean =>
  ends.every(end => end >= first && end <= last)

/** Null when the reference stays where it is. */
function movedCorners({ rows, columns }: Corners, { from, to }: MovedCells): Corners | null {
  const [down, right] = [to.r - from.r1, to.c - from.c1]
  const allRows = within(rows, from.r1, from.r2)
  const allColumns = within(columns, from.c1, from.c2)
  if (allRows && allColumns)
    return { rows: shifted(rows, down, MAXR), columns: shifted(columns, right, MAXC) }
  if (!sameSheet(from.sheet, to.sheet)) return null
  const newRows = allColumns && right === 0 ? stretched(rows, from.r1, from.r2, down) : null
  if (newRows) return { rows: newRows, columns }
  const newColumns = allRows && down === 0 ? stretched(columns, from.c1, from.c2, right) : null
  return newColumns && { rows, columns: newColumns }
}

const shifted = ([a, b]: Ends, by: number, last: number): Ends => [
  Math.min(a + by, last),
  Math.min(b + by, last),
]

/**
 * A range of which one edge moved along its own direction reaches to where that edge is now, unless it would take
 * in cells between the old and the new place.
 */
function stretched([a, b]: Ends, first: number, last: number, by: number): Ends | null {
  const moved = (end: number): number => (end >= first && end <= last ? end + by : end)
  const [start, end] = [moved(a), moved(b)]
  if ((start === a && end === b) || Math.abs(by) > last - first + 1 || a <= b !== start <= end) return null
  return [start, end]
}
