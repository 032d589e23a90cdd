// References after rows or columns came or went. "$" holds nothing here: the cells themselves have moved.
import { MAXC, MAXR } from '../addresses'
import type { FormulaToken, RefToken } from '../syntax/tokens'
import { type Axis, type LineMove, linesShifted } from './lines'
import { recounted } from './positions'
import {
  applied,
  type Change,
  cellText,
  columnsText,
  isReference,
  LOST,
  type ReferenceToken,
  rowsText,
  tokensOf,
} from './rewrite'

/** Whether the token at i begins a range of two references that stand on one sheet. */
export function rangeEnd(tokens: readonly FormulaToken[], i: number): RefToken | null {
  const colon = tokens[i + 1]
  const end = tokens[i + 2]
  if (colon?.t !== 'op' || colon.v !== ':' || end?.t !== 'ref' || end.sheet !== undefined) return null
  return end
}

export const sameSheet = (a: string, b: string): boolean =>
  a === b || (a.length === b.length && a.toLowerCase() === b.toLowerCase())

/**
 * The ends of a range after the change, in the order written. A deleted end gives way to the line next to the
 * gap; what is pushed off the sheet ends at its edge. Null when nothing is left.
 */
function movedEnds(
  a: number,
  b: number,
  move: LineMove,
  end: number,
  oneLine = a === b,
): [number, number] | null {
  const [first, last] = oneLine
    ? [move(a), move(a)]
    : [move(Math.min(a, b), 'first', Math.max(a, b)), move(Math.max(a, b), 'last', Math.min(a, b))]
  const low = first < 0 ? ~first : first
  const high = Math.min(last < 0 ? ~last - 1 : last, end)
  if (low > high) return null
  return a <= b ? [low, high] : [high, low]
}

/** The formula after n rows or columns were inserted at an index of a sheet, or -n deleted. */
export const adjust = (
  text: string,
  ownSheet: string,
  changedSheet: string,
  axis: Axis,
  at: number,
  n: number,
): string => adjustTo(text, ownSheet, changedSheet, axis, linesShifted(at, n))

const lineOf = (token: RefToken, axis: Axis): number => (axis === 'row' ? token.r : token.c)

/** The lines of the other axis that a reference covers. */
function spanAcross(token: ReferenceToken, end: RefToken | null, axis: Axis): [number, number] {
  if (token.t !== 'ref') return [0, axis === 'row' ? MAXC : MAXR]
  const [a, b] = axis === 'row' ? [token.c, (end ?? token).c] : [token.r, (end ?? token).r]
  return [Math.min(a, b), Math.max(a, b)]
}

const written = (token: RefToken, axis: Axis, line: number): string =>
  (axis === 'row' ? cellText(token, line, token.c) : cellText(token, token.r, line)) +
  (token.spill ? '#' : '')

/** Whether lines move there: of a reference the first and the last line of the other axis. */
export type Crossing = (first: number, last: number) => boolean

/**
 * The same after any change of lines. `ownSheet` holds the formula: references without a sheet mean it. Lines may move in a
 * part of the sheet alone.
 */
export function adjustTo(
  text: string,
  ownSheet: string,
  changedSheet: string,
  axis: Axis,
  move: LineMove,
  isCrossing: Crossing = () => true,
): string {
  const last = axis === 'row' ? MAXR : MAXC
  const tokens = tokensOf(text)
  const changes: Change[] = []
  for (let i = 0; i < tokens.length; i++) {
    const token = tokens[i]
    if (!isReference(token)) continue
    const { p, len } = token
    const end = token.t === 'ref' ? rangeEnd(tokens, i) : null
    if (!sameSheet(token.sheet ?? ownSheet, changedSheet) || !isCrossing(...spanAcross(token, end, axis))) {
      // What follows the colon stands on the same sheet.
      if (end) i += 2
      continue
    }
    if (token.t === 'ref' && end && !token.spill && !end.spill) {
      i += 2
      const [a, b] = [lineOf(token, axis), lineOf(end, axis)]
      // "A$2:A2" is the beginning of ranges that grow from line to line, and "A2:A2" a list with one entry.
      const grows =
        (axis === 'row' ? token.ar !== end.ar : token.ac !== end.ac) ||
        (token.r === end.r && token.c === end.c)
      const ends = movedEnds(a, b, move, last, a === b && !grows)
      const between = text.slice(p + len, end.p)
      changes.push({
        p,
        len: end.p + end.len - p,
        text: ends ? written(token, axis, ends[0]) + between + written(end, axis, ends[1]) : LOST,
      })
    } else if (token.t === 'ref') {
      const before = lineOf(token, axis)
      const line = move(before)
      if (line !== before)
        changes.push({ p, len, text: line < 0 || line > last ? LOST : written(token, axis, line) })
    } else if (token.t === 'colrange' && axis === 'col') {
      const ends = movedEnds(token.c1, token.c2, move, last)
      changes.push({ p, len, text: ends ? columnsText(token, ...ends) : LOST })
    } else if (token.t === 'rowrange' && axis === 'row') {
      const ends = movedEnds(token.r1, token.r2, move, last)
      changes.push({ p, len, text: ends ? rowsText(token, ...ends) : LOST })
    }
  }
  const counted = recounted(
    text,
    tokens,
    axis,
    move,
    (sheet, first, last) => sameSheet(sheet ?? ownSheet, changedSheet) && isCrossing(first, last),
  )
  if (counted.length > 0)
    return applied(
      text,
      [...changes, ...counted].sort((a, b) => a.p - b.p),
    )
  return changes.length > 0 ? applied(text, changes) : text
}
