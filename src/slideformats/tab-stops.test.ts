/*
 * Checks that the list is cut off at its greatest length.
 */
import { expect, test } from 'vitest'
import { tabStops } from './tab-stops'

test('narrow steps make no more stops than files may hold', () => {
  // Steps 10 and 20 don't pass the edge at 20, so 30 is the first: the set stop and 31 steps make
  // 32.
  expect(tabStops([5], 10, 20).tabs).toEqual([5, ...Array.from({ length: 31 }, (_, at) => 10 * (at + 3))])
})
