import { expect, test } from 'vitest'
import { cellNumber } from './cell-number'

test.each([
  ['1 250,5', 1250.5],
  ['1,250.5', 1250.5],
  ['1.250,75', 1250.75],
  ['1,250', 1250],
  ['1.250.000', 1_250_000],
  ['12,5', 12.5],
  ['1,2345', 1.2345],
  ['-12', -12],
  ['5 000 soʻm', 5000],
  ['15%', 15],
  ['$5', undefined],
  ['.', undefined],
  ['2-bino', undefined],
  ['', undefined],
])('"%s" holds %s', (text, number) => {
  expect(cellNumber(text)).toBe(number)
})
