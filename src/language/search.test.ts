/*
 * Checks finder against five titles: each row pairs a query with the positions of the titles it
 * must match, across scripts, apostrophes and endings.
 */
import { expect, test } from 'vitest'
import { finder } from './search'

const TITLES = [
  'Mehnat taʼtili berish buyrugʻi',
  'Oʻqishga qabul qilish arizasi',
  'Меҳнат шартномаси',
  'Заявление о приёме на работу',
  'Ijara shartnomasi 2.0',
]

test.each([
  ["ta'til buyrug'i", [0]],
  ['buyruq tatil', [0]],
  ['buyruqlar', [0]],
  ["o'qish", [1]],
  ['ўқиш ариза', [1]],
  ['arizalarni', [1]],
  ['mehnat', [0, 2]],
  ['shartnoma', [2, 4]],
  ['работу прием', [3]],
  ['2.0', [4]],
  ['taʼtil ijara', []],
  ['', [0, 1, 2, 3, 4]],
])('%s', (query, found) => {
  // The empty query has no words to miss, so it matches all titles.
  expect([...TITLES.keys()].filter(i => finder(query)(TITLES[i] ?? ''))).toEqual(found)
})
