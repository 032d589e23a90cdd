// Ranges that come to count lines beside them, where rows were inserted at the edge of a table.
import { rangeEnd } from './adjust'
import { applied, type Change, cellText, rowsText, tokensOf } from './rewrite'

/** Ranges over rows that begin or end at one row go to another one. */
export interface Reach {
  end: 'first' | 'last'
  from: number
  to: number
}

/**
 * A formula whose ranges reach on. `means` tells whether a sheet's name, or none, means the one whose rows came. A formula
 * that goes on from row to row is told its own one: "A$2:A9" or "A7:A9" ends there and stays as it is.
 */
export function reaching(
  text: string,
  { end, from, to }: Reach,
  means: (sheet: string | undefined) => boolean,
  own?: number,
): string {
  const tokens = tokensOf(text)
  const changes: Change[] = []
  const goesAlong = (first: number, last: number, isFixed: boolean): boolean =>
    !isFixed && own !== undefined && own >= first && own <= last
  for (const [i, token] of tokens.entries()) {
    if (token.t === 'rowrange' && means(token.sheet)) {
      const { r1, r2, a1, a2, p, len } = token
      const isReaching = r1 < r2 && (end === 'first' ? r1 : r2) === from
      if (!isReaching || goesAlong(r1, r2, end === 'first' ? a1 : a2)) continue
      changes.push({ p, len, text: end === 'first' ? rowsText(token, to, r2) : rowsText(token, r1, to) })
    }
    const other = token.t === 'ref' ? rangeEnd(tokens, i) : null
    if (token.t !== 'ref' || !other || !means(token.sheet)) continue
    const [first, last] = token.r <= other.r ? [token, other] : [other, token]
    // "A2:C2" is a row of the table, and "A2:A2" a list with one entry.
    const isList = first.r < last.r || first.c === last.c
    const reached = end === 'first' ? first : last
    if (!isList || reached.r !== from || goesAlong(first.r, last.r, reached.ar)) continue
    changes.push({ p: reached.p, len: reached.len, text: cellText(reached, to, reached.c) })
  }
  return applied(text, changes)
}
