// References after rows or columns came or went. "$" holds nothing here: the cells themselves have moved.
import { MAXC, MAXR } from '../addresses'
import type { FormulaToken, RefToken } from '../syntax/tokens'
import { applied, type Change, cellText, columnsText, isReference, LOST, rowsText, tokensOf } from './rewrite'

export type Axis = 'row' | 'col'

/** Whether the token at i begins a range of two references that stand on one sheet. */
export function rangeEnd(tokens: readonly FormulaToken[], i: number): RefToken | null {
  const colon = tokens[i + 1]
  const end = tokens[i + 2]
  if (colon?.t !== 'op' || colon.v !== ':' || end?.t !== 'ref' || end.sheet !== undefined) return null
  return end
}

export const sameSheet = (a: string, b: string): boolean => a.toLowerCase() === b.toLowerCase()

/** What happened to a sheet: n lines came at an index, or -n went. `last` is the last line there can be. */
interface Shift {
  at: number
  n: number
  last: number
}

/** Where a line stands after the change, or null when it was deleted. */
const moved = (line: number, { at, n }: Shift): number | null =>
  line < at ? line : n >= 0 || line >= at - n ? line + n : null

/**
 * The ends of a range after the change, in the order written. A deleted end gives way to the line next to the
 * gap; what is pushed off the sheet ends at its edge. Null when nothing is left.
 */
function movedEnds(a: number, b: number, change: Shift): [number, number] | null {
  const low = moved(Math.min(a, b), change)
  const high = moved(Math.max(a, b), change)
  if ((low === null && high === null) || (low ?? 0) > change.last) return null
  const ends: [number, number] = [low ?? change.at, Math.min(high ?? change.at - 1, change.last)]
  return a <= b ? ends : [ends[1], ends[0]]
}

/**
 * The formula after n rows or columns were inserted at an index of a sheet, or -n deleted. `ownSheet` holds
 * the formula: references without a sheet mean it.
 */
export function adjust(
  text: string,
  ownSheet: string,
  changedSheet: string,
  axis: Axis,
  at: number,
  n: number,
): string {
  const change: Shift = { at, n, last: axis === 'row' ? MAXR : MAXC }
  const lineOf = (token: RefToken): number => (axis === 'row' ? token.r : token.c)
  const written = (token: RefToken, line: number): string =>
    (axis === 'row' ? cellText(token, line, token.c) : cellText(token, token.r, line)) +
    (token.spill ? '#' : '')

  const tokens = tokensOf(text)
  const changes: Change[] = []
  for (let i = 0; i < tokens.length; i++) {
    const token = tokens[i]
    if (!isReference(token)) continue
    const { p, len } = token
    const end = token.t === 'ref' ? rangeEnd(tokens, i) : null
    if (!sameSheet(token.sheet ?? ownSheet, changedSheet)) {
      // What follows the colon stands on the same sheet.
      if (end) i += 2
      continue
    }
    if (token.t === 'ref' && end && !token.spill && !end.spill) {
      i += 2
      const ends = movedEnds(lineOf(token), lineOf(end), change)
      const whole = { p, len: end.p + end.len - p }
      const between = text.slice(p + len, end.p)
      changes.push({
        ...whole,
        text: ends ? written(token, ends[0]) + between + written(end, ends[1]) : LOST,
      })
    } else if (token.t === 'ref') {
      const line = moved(lineOf(token), change)
      changes.push({ p, len, text: line === null || line > change.last ? LOST : written(token, line) })
    } else if (token.t === 'colrange' && axis === 'col') {
      const ends = movedEnds(token.c1, token.c2, change)
      changes.push({ p, len, text: ends ? columnsText(token, ...ends) : LOST })
    } else if (token.t === 'rowrange' && axis === 'row') {
      const ends = movedEnds(token.r1, token.r2, change)
      changes.push({ p, len, text: ends ? rowsText(token, ...ends) : LOST })
    }
  }
  return applied(text, changes)
}
