/*
 * Checks that written ranges become indexes: open ends are filled, repeats kept, pages outside the
 * document dropped.
 */
import { expect, test } from 'vitest'
import { parseRange } from './page-range'

test.each([
  ['1-3, 7', [0, 1, 2, 6]],
  ['9–; 2 2', [8, 9, 1, 1]],
  ['-2', [0, 1]],
  ['0 11 10', [9]],
  ['11', null],
  ['3-a', null],
  ['', null],
])('"%s" of ten pages', (text, pages) => {
  expect(parseRange(text, 10)).toEqual(pages)
})
