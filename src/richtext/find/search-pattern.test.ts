/*
 * Runs searches and replacements on plain strings, with no document. `wish` reads its flags from
 * words in one option string.
 */
import { expect, test } from 'vitest'
import { replacementFor, searchFor } from './search-pattern'

const wish = (text: string, options = '') => ({
  text,
  matchCase: options.includes('case'),
  wholeWord: options.includes('word'),
  isPattern: options.includes('pattern'),
})

// In the last row the empty matches that `*` allows are left out, so only 12 and 3 remain.
test.each([
  ["o'zbek", '', 'oʻzbek Oʼzbek o‘zbek uzbek', 'oʻzbek Oʼzbek o‘zbek'],
  ["o'zbek", 'pattern', "oʻzbek o'zbek", "o'zbek"],
  ['til', 'case', 'Til til', 'til'],
  ['til', 'word', 'til tili tilʼ qotil til.', 'til til'],
  ['3.5 (a)', '', '345 (a) 3.5\u00a0(a)', '3.5\u00a0(a)'],
  ['2026-yil', '', '2026\u2011yil 2026 yil', '2026\u2011yil'],
  ['[0-9]*', 'pattern', 'a12b3', '12 3'],
])('%s (%s) in "%s" finds "%s"', (text, options, where, found) => {
  const matches = searchFor(wish(text, options))(where)
  // Cut from the original by index and length, as a plain search runs on a folded copy: this holds
  // only while folding keeps every position.
  expect(matches.map(({ 0: match, index }) => where.slice(index, index + match.length)).join(' ')).toBe(found)
})

test('a pattern with a mistake is an error', () => {
  expect(() => searchFor(wish('(a', 'pattern'))).toThrow(SyntaxError)
})

// `$3` names a group the pattern lacks and becomes empty. With no groups at all, `$10` stays as
// written, so `$100` survives.
test.each([
  ['(\\d+)-(\\d+)', '$2-$1$3', '7-12'],
  ['(\\d+)-(\\d+)', '$$1 $&', '$1 12-7'],
  ['12-7', '$100', '$100'],
])('%s is replaced by %s', (text, replacement, result) => {
  const [match] = searchFor(wish(text, 'pattern'))('12-7')
  expect(replacementFor(match ?? [], replacement, true)).toBe(result)
  expect(replacementFor(match ?? [], replacement, false)).toBe(replacement)
})
