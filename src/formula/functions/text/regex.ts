// Regular expressions in formulas.
import { mk } from '../../arrays'
import { E, type Value } from '../../values'
import { optInt, str } from '../arguments'
import { type FunctionTable, newer } from '../entry'
import { expand, findMatch, findMatches } from './patterns/match'
import { compilePattern, type Pattern } from './patterns/program'

/**
 * Compiled patterns are shared between calls. That works because a search keeps its slots, marks
 * and step count in a run of its own and leaves the pattern unchanged.
 */
const compiled = new Map<string, Pattern>()

function patternOf(args: readonly Value[], caseAt: number): Pattern {
  const text = str(args[1])
  const anyCase = optInt(args, caseAt, 0) === 1
  // The flag comes first as "true" or "false", so no two pairs of flag and text share a key.
  const key = `${anyCase}${text}`
  let pattern = compiled.get(key)
  if (!pattern) {
    try {
      pattern = compilePattern(text, anyCase)
    } catch {
      // Not a regular expression, or one too long to be meant.
      throw E.VALUE
    }
    // When a hundred are held, all are dropped at once; those still in use are simply compiled
    // again.
    if (compiled.size >= 100) compiled.clear()
    compiled.set(key, pattern)
  }
  return pattern
}

/**
 * Mode 1 gives all matches as a column and mode 2 the groups of the first match as a row;
 * otherwise the text of the first match is the result.
 */
function extract(args: Value[]): Value {
  const text = str(args[0])
  const pattern = patternOf(args, 3)
  const mode = optInt(args, 2, 0)
  if (mode === 1) {
    const all = findMatches(pattern, text)
    return all.length === 0 ? E.NA : mk(all.map(match => [match.text]))
  }
  const match = findMatch(pattern, text)
  if (!match) return E.NA
  return mode === 2 ? mk([match.groups.map(group => group ?? '')]) : match.text
}

function replace(args: Value[]): Value {
  const text = str(args[0])
  const pattern = patternOf(args, 4)
  const replacement = str(args[2])
  const occurrence = optInt(args, 3, 0)
  const all = findMatches(pattern, text)
  // Occurrences count from 1, or from the end when negative: 2 starts the slice at index 1, -1 at
  // the last match.
  const chosen = occurrence === 0 ? all : all.slice(occurrence < 0 ? occurrence : occurrence - 1).slice(0, 1)
  // A slice that starts too far back would begin at the first match, so -4 with three matches has
  // to be caught here. Too large a positive number chooses nothing, and the text comes back whole.
  if (-occurrence > all.length) return text
  let result = ''
  let end = 0
  for (const match of chosen) {
    result += text.slice(end, match.start) + expand(replacement, match, pattern)
    end = match.end
  }
  return result + text.slice(end)
}

export const regexFunctions = {
  REGEXTEST: newer({
    args: 'matn,andoza,[harf_farqi]',
    lift: [0],
    fn: args => findMatch(patternOf(args, 2), str(args[0])) !== null,
  }),
  REGEXEXTRACT: newer({
    array: 'maybe',
    args: 'matn,andoza,[qaytarish],[harf_farqi]',
    lift: [0],
    fn: extract,
  }),
  REGEXREPLACE: newer({
    args: 'matn,andoza,almashtirish,[nechanchi],[harf_farqi]',
    lift: [0],
    fn: replace,
  }),
} satisfies FunctionTable
