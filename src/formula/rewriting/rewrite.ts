// Changing the references in a formula's text. Only the tokens that change are written anew; texts, names,
// spacing and separators stay as they were typed.
import { colName, MAXC, MAXR, sheetPrefix } from '../addresses'
import {
  type ColumnsToken,
  type FormulaToken,
  type RefToken,
  type RowsToken,
  tokenize,
} from '../syntax/tokens'

export type ReferenceToken = RefToken | ColumnsToken | RowsToken

export const LOST = '#REF!'

/** The tokens of a text, none when it isn't a formula: such a text is never touched. */
export function tokensOf(text: string): FormulaToken[] {
  try {
    return tokenize(text)
  } catch {
    // A text that is no formula has no references.
    return []
  }
}

export const isReference = (token: FormulaToken | undefined): token is ReferenceToken =>
  token?.t === 'ref' || token?.t === 'colrange' || token?.t === 'rowrange'

export interface Change {
  p: number
  len: number
  text: string
}

/** Puts the changes, in text order, into the text. */
export function applied(text: string, changes: readonly Change[]): string {
  let result = ''
  let end = 0
  for (const change of changes) {
    result += text.slice(end, change.p) + change.text
    end = change.p + change.len
  }
  return result + text.slice(end)
}

const fixed = (yes: boolean): string => (yes ? '$' : '')

/** How a reference is written at another place. The prefix follows from the sheet's name. */
export const cellText = (token: RefToken, r: number, c: number): string =>
  `${sheetPrefix(token.sheet)}${fixed(token.ac)}${colName(c)}${fixed(token.ar)}${r + 1}`

export const columnsText = ({ sheet, a1, a2 }: ColumnsToken, c1: number, c2: number): string =>
  `${sheetPrefix(sheet)}${fixed(a1)}${colName(c1)}:${fixed(a2)}${colName(c2)}`

export const rowsText = ({ sheet, a1, a2 }: RowsToken, r1: number, r2: number): string =>
  `${sheetPrefix(sheet)}${fixed(a1)}${r1 + 1}:${fixed(a2)}${r2 + 1}`

/** Asks for every reference what it becomes; null leaves it as it is. */
export function rewrite(text: string, replace: (token: ReferenceToken) => string | null): string {
  const changes: Change[] = []
  for (const token of tokensOf(text)) {
    const written = isReference(token) ? replace(token) : null
    if (written === null) continue
    const spill = token.t === 'ref' && token.spill && written !== LOST
    changes.push({ p: token.p, len: token.len, text: written + (spill ? '#' : '') })
  }
  return applied(text, changes)
}

const onSheet = (r: number, c: number): boolean => r >= 0 && r <= MAXR && c >= 0 && c <= MAXC

/** Moves relative references, as copying and filling do. What leaves the sheet is lost. */
export function shift(text: string, dr: number, dc: number): string {
  return rewrite(text, token => {
    if (token.t === 'ref') {
      const r = token.ar ? token.r : token.r + dr
      const c = token.ac ? token.c : token.c + dc
      return onSheet(r, c) ? cellText(token, r, c) : LOST
    }
    if (token.t === 'colrange') {
      const c1 = token.a1 ? token.c1 : token.c1 + dc
      const c2 = token.a2 ? token.c2 : token.c2 + dc
      return onSheet(0, c1) && onSheet(0, c2) ? columnsText(token, c1, c2) : LOST
    }
    const r1 = token.a1 ? token.r1 : token.r1 + dr
    const r2 = token.a2 ? token.r2 : token.r2 + dr
    return onSheet(r1, 0) && onSheet(r2, 0) ? rowsText(token, r1, r2) : LOST
  })
}

/** Rewrites a formula of the cell (r0, c0) that is pasted transposed into the cell (nr, nc). */
export function transpose(text: string, r0: number, c0: number, nr: number, nc: number): string {
  return rewrite(text, token => {
    if (token.t !== 'ref') return null
    const r = token.ar ? token.r : nr + token.c - c0
    const c = token.ac ? token.c : nc + token.r - r0
    return onSheet(r, c) ? cellText(token, r, c) : LOST
  })
}
