/*
 * Pins down how typed words in Latin, Cyrillic or mixed script reach the internal spelling, and
 * how they come back out in the official one.
 */
import { expect, test } from 'vitest'
import { casePattern, cyrToLat, normalizeWord, toInternal } from './letters'

// A sign after o or g needs a neighbour: bo' has b before the o and gives bŏ, while a lone o' has
// nothing on either side and loses its sign.
test.each([
  ["O'G'LI", 'ŏğli', 2],
  ["to'g'ri", 'tŏğri', 0],
  ['toʻgʻri', 'tŏğri', 0],
  ["ma'no", "ma'no", 0],
  ['маъно', "ma'no", 0],
  ['MAЪНО', "ma'no", 2],
  ['объект', 'obyekt', 0],
  ['съезд', 'syezd', 0],
  ['Отец', 'otets', 1],
  ['ЦЕНТР', 'sentr', 2],
  ['ЁЛКА', 'yolka', 2],
  ['Ўзбекистон', 'ŏzbekiston', 1],
  ['ŞAHAR', 'shahar', 2],
  ['o\u0308g\u0306il', 'ŏğil', 0],
  ["'salom, kitob'", 'salom, kitob', 0],
  ["bo'", 'bŏ', 0],
  ["o'", 'o', 0],
  ["g''alaba", "ğ'alaba", 0],
  ['iPhone', 'iphone', 3],
] as const)('%s is %s inside, case pattern %i', (typed, internal, pattern) => {
  expect([toInternal(typed), casePattern(typed)]).toEqual([internal, pattern])
})

// ToShkent has case pattern 3, which isn't restored, so it comes out small.
test.each([
  ["o'g'li", 'oʻgʻli'],
  ["O'G'LI", 'OʻGʻLI'],
  ['Маъно', 'Maʼno'],
  ['ToShkent', 'toshkent'],
  ['', ''],
])('%s in official spelling is %s', (typed, official) => {
  expect(normalizeWord(typed)).toBe(official)
})

test('only Cyrillic stretches are transliterated, with their capitals', () => {
  expect(cyrToLat('Шаҳар ШАҲАР, 5 km')).toBe('Shahar SHAHAR, 5 km')
})
