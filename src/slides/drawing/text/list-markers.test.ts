/*
 * Checks list numbering with two tables: single numbers written out by `numText`, and rows of
 * paragraphs that `markersOf` has to count through, with other levels, kinds and empty items
 * between them.
 */
import { expect, test } from 'vitest'
import { markersOf, numText } from './list-markers'

// 703 is 26 * 26 + 26 + 1, the first number that takes three letters.
test.each([
  [28, 'alphaUcParenR', 'AB)'],
  [26, 'alphaLcPeriod', 'z.'],
  [703, 'alphaUcPeriod', 'AAA.'],
  [4, 'romanLcPeriod', 'iv.'],
  [1994, 'romanUcPlain', 'MCMXCIV'],
  [3, 'arabicParenBoth', '(3)'],
  [5, 'arabicPlain', '5'],
  [7, undefined, '7.'],
])('%d as %s is %s', (number, type, text) => {
  expect(numText(number, type)).toBe(text)
})

const n = (lvl?: number, more = {}) => ({ list: 'number' as const, lvl, ...more })
const bullet = { list: 'bullet' as const }

test.each([
  ['three with a start on each', [n(0, { start: 3 }), n(0, { start: 3 }), n(0, { start: 3 })], '3. 4. 5.'],
  ['deeper levels between', [n(), n(1), n(1), n(), n(1)], '1. 1. 2. 2. 1.'],
  ['a plain paragraph between', [n(), n(), {}, n()], '1. 2.  1.'],
  ['bullets below', [n(), { ...bullet, lvl: 1 }, n()], '1. – 2.'],
  ['bullets of the same level', [n(), bullet, n()], '1. • 1.'],
  ['an empty item between', [n(), n(0, { empty: true }), n()], '1. 2. 2.'],
  ['another kind', [n(), n(0, { num: 'alphaLcParenR' }), n(0, { num: 'alphaLcParenR' })], '1. a) b)'],
  [
    'own signs',
    [
      { ...bullet, bu: '✓' },
      { ...bullet, lvl: 2 },
    ],
    '✓ ▪',
  ],
])('numbers with %s', (_, paragraphs, expected) => {
  // A paragraph without a marker becomes an empty string, so the plain one shows as two spaces in
  // `1. 2.  1.`.
  expect(
    markersOf(paragraphs)
      .map(marker => marker ?? '')
      .join(' '),
  ).toBe(expected)
})
