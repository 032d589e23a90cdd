// F4: the reference at the caret goes through A1 → $A$1 → A$1 → $A1 and back.

const REFERENCE = /(?<![\w.$])(\$?)([A-Za-z]{1,3})(\$?)(\d{1,7})(?![\w(!.])/g

/** The forms by their two bits: "$" before the column, "$" before the row. */
const NEXT = [3, 2, 0, 1] as const

/** A formula with the reference at the caret in its next form; null when none touches the caret. */
export function nextAbsolute(text: string, caret: number): { text: string; caret: number } | null {
  if (!text.startsWith('=')) return null
  for (const match of text.matchAll(REFERENCE)) {
    const [whole, heldColumn, column = '', heldRow, row = ''] = match
    const end = match.index + whole.length
    if (caret < match.index || caret > end) continue
    const next = NEXT[((heldColumn ? 2 : 0) + (heldRow ? 1 : 0)) as 0 | 1 | 2 | 3]
    const changed = `${next & 2 ? '$' : ''}${column}${next & 1 ? '$' : ''}${row}`
    return {
      text: text.slice(0, match.index) + changed + text.slice(end),
      caret: match.index + changed.length,
    }
  }
  return null
}
