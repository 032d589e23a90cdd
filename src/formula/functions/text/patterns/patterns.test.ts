/*
 * Holds the matcher against the browser's own engine: each pattern runs over every sample text,
 * with and without case, and the places, texts and groups found must agree. A separate test runs
 * one long text through a loop.
 */
import { expect, test } from 'vitest'
import { findMatch, findMatches } from './match'
import { compilePattern } from './program'

test.each([
  'a*b',
  '(a|ab)(c|bcd)(d*)',
  '(\\d+)-(\\d+)',
  '^(?:(a)|b)*$',
  '(a*)*',
  '(?:a?){3}b{2,4}?',
  '(\\w+) \\1',
  '(?<yil>\\d{4}).*?\\k<yil>',
  '\\bso[ʻ‘]?m\\b',
  '(?<=\\$)\\d+(?!\\d|%)',
  '(?=(\\w))\\w[^a-z\\]]',
  '[\\p{L}ʻ]+|.$',
  '.',
])('%s finds what the browser finds', pattern => {
  const texts = [
    '',
    'aab',
    'abcd',
    'abbbb',
    'ab',
    'salom salom',
    '2024-2025, 2024',
    'ming soʻm',
    '$15% $120',
    '🙂a]b',
  ]
  for (const text of texts)
    for (const anyCase of [false, true]) {
      const native = new RegExp(pattern, anyCase ? 'giu' : 'gu')
      const found = findMatches(compilePattern(pattern, anyCase), text)
      // The text stands on both sides only so that a failure shows which one it was.
      expect([text, ...found.map(match => [match.start, match.text, ...match.groups])]).toEqual([
        text,
        ...[...text.matchAll(native)].map(match => [match.index, ...match]),
      ])
    }
})

test('a long text exhausts nothing', () => {
  expect(findMatch(compilePattern('(?:ab)*c', false), `${'ab'.repeat(16000)}c`)?.end).toBe(32001)
})
