/*
 * Checks that one sign, written as the first item looks, gives both the Word format with its level
 * text and the marker of a later item.
 */
import { expect, test } from 'vitest'
import { signWith } from './list-markers'
import { signToWord } from './signs'

test.each([
  ['(%1)', 'decimal', '(1)', '(3)'],
  ['№ %1', 'decimal', '№ 1', '№ 3'],
  ['%1-modda.', 'decimal', '1-modda.', '3-modda.'],
  ['%1)', 'russianLower', 'а)', 'в)'],
  ['%1.', 'lowerLetter', 'a.', 'c.'],
  ['%1)', 'upperRoman', 'I)', 'III)'],
  ['–', 'bullet', '–', '–'],
])('%s of %s is told as "%s"', (text, format, sign, third) => {
  expect(signToWord(sign, 0)).toEqual([format, text])
  expect(signWith(sign, [3])).toBe(third)
})

test('numbers of several levels stand together', () => {
  // With two numbers at level 1 the placeholders start at 1 + 2 - 2 = 1, and the last number alone
  // sets the format.
  expect(signToWord('1.1', 1)).toEqual(['decimal', '%1.%2'])
  expect(signWith('1.1', [4, 2])).toBe('4.2')
})
