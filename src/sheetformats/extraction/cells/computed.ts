// Whether a formula can be computed here, told without building its tree: files hold hundreds of thousands of them.
import { functions } from '../../../formula/functions/registry'
import type { DefinedName } from '../../../workbook/workbook'

/** Texts, sheets in quotes, and words with what follows them. */
const WORDS = /"[^"]*"|'((?:[^']|'')*)'!|([A-Za-z_\\\u0080-\uffff][\w.\\?\u0080-\uffff]*)([(!]|\s+\()?/g
/** Words so short may be columns or cells. */
const ADDRESS = /^[A-Za-z]{1,3}\d*$/
const TRUTH = /^(?:TRUE|FALSE)$/i

export type IsComputed = (formula: string) => boolean

/** Without functions that nobody here knows, other files, and names that stand for either. */
export function computedHere(sheets: readonly string[], names: readonly DefinedName[]): IsComputed {
  const places = new Set(sheets.map(name => name.toLowerCase()))
  const defined = new Set(names.map(({ name }) => name.toLowerCase()))
  const strange = new Set<string>()

  const isComputed = (formula: string): boolean => {
    WORDS.lastIndex = 0
    for (let found = WORDS.exec(formula); found; found = WORDS.exec(formula)) {
      const [, quoted, word, after] = found
      if (quoted !== undefined) {
        if (!places.has(quoted.replaceAll("''", "'").toLowerCase())) return false
      } else if (word === undefined) continue
      else if (after === '!') {
        if (!places.has(word.toLowerCase())) return false
      } else if (after) {
        if (!functions.has(word.toUpperCase())) return false
      } else if (strange.size > 0 && strange.has(word.toLowerCase())) return false
      else if (!ADDRESS.test(word) && !TRUTH.test(word) && !defined.has(word.toLowerCase()))
        return /\bLET\(/i.test(formula)
    }
    return true
  }

  // A name may stand for another one.
  for (let before = -1; before < strange.size; ) {
    before = strange.size
    for (const { name, ref } of names) if (!isComputed(ref)) strange.add(name.toLowerCase())
  }
  return isComputed
}

/**
 * Functions that aren't computed in all their forms: units that CONVERT doesn't know, several columns of x, the other notation
 * of addresses, a path before the sheet's name. Whether a formula is one of these shows when it is tried.
 */
const IN_PART =
  /\b(?:CELL|CONVERT|TREND|GROWTH|LINEST|LOGEST|DATEVALUE)\s*\(|\bINDIRECT\s*\(.*[,;]\s*(?:FALSE|0)?\s*\)/i

export const isComputedInPart = (formula: string): boolean => IN_PART.test(formula)
