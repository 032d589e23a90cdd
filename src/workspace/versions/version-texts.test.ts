/*
 * Checks how a version's size and time are put into words. Each size is read in Uzbek first and,
 * after a switch, in English; both times are read in Uzbek.
 */
import { afterEach, expect, test } from 'vitest'
import { settleLanguage } from '../../shell/texts/translate'
import { fmtSize, fmtWhen } from './version-texts'

// The size cases end in English, so Uzbek is set again before the next case expects its commas.
afterEach(() => settleLanguage('uz'))

test.each([
  [1000, '1000 B', '1000 B'],
  [2048, '2,0 KB', '2.0 KB'],
  [10_240, '10 KB', '10 KB'],
  [1_048_576, '1,0 MB', '1.0 MB'],
])('%d characters are %s', (size, uzbek, english) => {
  expect(fmtSize(size)).toBe(uzbek)
  settleLanguage('en')
  expect(fmtSize(size)).toBe(english)
})

test('a version of today shows only its time', () => {
  const when = new Date(2026, 2, 4, 5, 6, 7)
  expect(fmtWhen(when.getTime(), new Date(2026, 2, 4, 23))).toBe('Bugun, 05:06:07')
  expect(fmtWhen(when.getTime(), new Date(2026, 2, 5))).toBe('04.03.2026, 05:06:07')
})
