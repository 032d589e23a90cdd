// What may be meant by the letters typed so far: the workbook's names first, then functions, the popular ones before
// the others.
import { functionNames } from '../../formula/functions/registry'
import { POPULAR } from '../../formula/help/categories'

export interface Suggestion {
  name: string
  /** A name of the workbook, not a function. */
  defined: boolean
}

const MOST = 12
const rank = new Map<string, number>(POPULAR.map((name, at) => [name, at]))
const rankOf = (name: string) => rank.get(name) ?? 999

/** `after` is the sign behind the caret: a whole name before a bracket needs no completion. */
export function suggestionsFor(word: string, definedNames: readonly string[], after = ''): Suggestion[] {
  const start = word.toUpperCase()
  if (!start) return []
  const functions = functionNames
    .filter(name => name.startsWith(start))
    .sort((a, b) => rankOf(a) - rankOf(b) || a.length - b.length || (a < b ? -1 : 1))
  const found = [
    ...definedNames
      .filter(name => name.toUpperCase().startsWith(start))
      .map(name => ({ name, defined: true })),
    ...functions.slice(0, MOST).map(name => ({ name, defined: false })),
  ].slice(0, MOST)
  const [only] = found
  const complete = found.length === 1 && only?.name.toUpperCase() === start && after === '('
  return complete ? [] : found
}
