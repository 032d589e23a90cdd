/*
 * Checks the alphabet's order by sorting shuffled word lists back, and that spellings which should
 * count as equal share one key.
 */
import { expect, test } from 'vitest'
import { compareText, textKey } from './text-order'

test.each([
  ['-1 1 a A10 b cola d g ming mino n o p z oʻ gʻ sh ch', false],
  ["olma suv teri tez o‘rik ösimlik o'tin Oʻzbek g‘oz shaftoli Şer choy çöl", false],
  ['isʼhoq Istam Ishoq tanga tanho tangʻir', false],
  ['xona xona2 xona10 xona10b xona0100', true],
  ['zal Алишер олма сув ўрик қор ғоз ҳаво', false],
])('%s stands in order', (words, numeric) => {
  const list = words.split(' ')
  // Sorting is stable, so starting from descending code units makes neighbours that wrongly
  // compare as equal stay reversed and fail.
  const mixed = [...list].sort((a, b) => (a < b ? 1 : -1))
  expect(mixed.sort((a, b) => compareText(a, b, numeric))).toEqual(list)
})

test.each([
  ['OʻZBEK', "o'zbek"],
  ['maʼno', 'mano'],
  ['café', 'CAFE'],
  ['ў', 'ў'],
])('%s and %s stand at the same place', (a, b) => {
  expect(compareText(a, b)).toBe(0)
  expect(textKey(a)).toBe(textKey(b))
})
