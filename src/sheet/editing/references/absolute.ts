// F4: the reference at the caret goes through A1 → $A$1 → A$1 → $A1 and back. A range that was just pointed at
// does so as a whole: both its ends are wanted fixed, or a copied formula would look at ever fewer cells.

const REFERENCE = /(?<![\w.$])(\$?)([A-Za-z]{1,3})(\$?)(\d{1,7})(?![\w(!.])/g

/** The forms by their two bits: "$" before the column, "$" before the row. */
const NEXT = [3, 2, 0, 1] as const

const stateOf = ([, heldColumn, , heldRow]: readonly string[]): 0 | 1 | 2 | 3 =>
  heldColumn ? (heldRow ? 3 : 2) : heldRow ? 1 : 0

const inState = (state: number, column: string, row: string): string =>
  `${state & 2 ? '$' : ''}${column}${state & 1 ? '$' : ''}${row}`

/** A formula with the reference at the caret in its next form; null when none touches the caret. */
export function nextAbsolute(text: string, caret: number): { text: string; caret: number } | null {
  if (!text.startsWith('=')) return null
  for (const match of text.matchAll(REFERENCE)) {
    const [whole, , column = '', , row = ''] = match
    const end = match.index + whole.length
    if (caret < match.index || caret > end) continue
    const changed = inState(NEXT[stateOf(match)], column, row)
    return {
      text: text.slice(0, match.index) + changed + text.slice(end),
      caret: match.index + changed.length,
    }
  }
  return null
}

/** A reference, such as "Narx!B2:C5", with all its cells in the form that follows the first one's. */
export function nextAbsoluteRange(reference: string): string {
  const sheetEnd = reference.lastIndexOf('!') + 1
  const cells = reference.slice(sheetEnd)
  const [first] = cells.matchAll(REFERENCE)
  if (!first) return reference
  const next = NEXT[stateOf(first)]
  const changed = cells.replace(REFERENCE, (_, _column, column: string, _row, row: string) =>
    inState(next, column, row),
  )
  return reference.slice(0, sheetEnd) + changed
}
