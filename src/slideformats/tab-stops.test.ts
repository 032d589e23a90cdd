import { expect, test } from 'vitest'
import { tabStops } from './tab-stops'

test('narrow steps make no more stops than files may hold', () => {
  expect(tabStops([5], 10).tabs).toEqual([5, ...Array.from({ length: 31 }, (_, index) => 10 * (index + 1))])
})
