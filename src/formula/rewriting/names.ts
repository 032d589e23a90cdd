// The sheets, names and functions a formula mentions, and what happens to it when they are renamed or go.
import { MAXC, MAXR, sheetPrefix } from '../addresses'
import { rangeEnd, sameSheet } from './adjust'
import { applied, type Change, isReference, LOST, tokensOf } from './rewrite'

/** Follows a renamed sheet. */
export function renameSheet(text: string, oldName: string, newName: string): string {
  const changes: Change[] = []
  for (const token of tokensOf(text)) {
    if (!isReference(token) && token.t !== 'name') continue
    if (token.sheet === undefined || !sameSheet(token.sheet, oldName)) continue
    const qualifier = text.slice(token.p, token.p + token.len).lastIndexOf('!') + 1
    changes.push({ p: token.p, len: qualifier, text: sheetPrefix(newName) })
  }
  return applied(text, changes)
}

/** Loses the references to a deleted sheet; of a range both ends at once. */
export function dropSheet(text: string, name: string): string {
  const tokens = tokensOf(text)
  const changes: Change[] = []
  for (const [i, token] of tokens.entries()) {
    if (!isReference(token) || token.sheet === undefined || !sameSheet(token.sheet, name)) continue
    const last = (token.t === 'ref' && rangeEnd(tokens, i)) || token
    changes.push({ p: token.p, len: last.p + last.len - token.p, text: LOST })
  }
  return applied(text, changes)
}

/** Follows a renamed defined name, whatever sheet it is qualified by. */
export function renameName(text: string, oldName: string, newName: string): string {
  const changes: Change[] = []
  for (const token of tokensOf(text)) {
    if (token.t !== 'name' || token.v.toLowerCase() !== oldName.toLowerCase()) continue
    changes.push({ p: token.p, len: token.len, text: sheetPrefix(token.sheet) + newName })
  }
  return applied(text, changes)
}

export const namesIn = (text: string): string[] =>
  tokensOf(text).flatMap(token => (token.t === 'name' ? token.v : []))

/** Upper-case and without file prefixes. */
export const fnsIn = (text: string): string[] =>
  tokensOf(text).flatMap(token => (token.t === 'fn' ? token.v : []))

/** A reference in a formula: its rectangle, smaller ends first, and where its text stands. */
export interface RefSpan {
  sheet?: string
  r1: number
  c1: number
  r2: number
  c2: number
  p: number
  len: number
  spill: boolean
}

export function refsIn(text: string): RefSpan[] {
  const tokens = tokensOf(text)
  const spans: RefSpan[] = []
  for (let i = 0; i < tokens.length; i++) {
    const token = tokens[i]
    if (!isReference(token)) continue
    const { sheet, p, len } = token
    const span = (r1: number, c1: number, r2: number, c2: number, end = p + len, spill = false): RefSpan => ({
      sheet,
      r1: Math.min(r1, r2),
      c1: Math.min(c1, c2),
      r2: Math.max(r1, r2),
      c2: Math.max(c1, c2),
      p,
      len: end - p,
      spill,
    })
    if (token.t === 'colrange') spans.push(span(0, token.c1, MAXR, token.c2))
    else if (token.t === 'rowrange') spans.push(span(token.r1, 0, token.r2, MAXC))
    else {
      const colon = tokens[i + 1]
      const other = colon?.t === 'op' && colon.v === ':' ? tokens[i + 2] : undefined
      if (other?.t === 'ref') {
        spans.push(span(token.r, token.c, other.r, other.c, other.p + other.len))
        i += 2
      } else spans.push(span(token.r, token.c, token.r, token.c, p + len, token.spill))
    }
  }
  return spans
}
