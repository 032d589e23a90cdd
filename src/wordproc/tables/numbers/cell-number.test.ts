/*
 * Checks how cell texts are read as numbers and as dates. Samples go through cellNumber for the
 * value and readNumber for the decimals, while dates are compared by the order of their keys, not
 * by exact values. Texts that fit neither, or belong to the other reader, must give undefined.
 */
import { expect, test } from 'vitest'
import { cellDate } from './cell-date'
import { cellNumber, readNumber } from './cell-number'

test.each([
  ['1 250,5', 1250.5],
  ['1,250.5', 1250.5],
  ['1.250,75', 1250.75],
  ['1,250', 1250],
  ['1.250.000', 1_250_000],
  ['12,5', 12.5],
  ['1,2345', 1.2345],
  ['-12', -12],
  ['−1 200,5', -1200.5],
  ['5 000 soʻm', 5000],
  ['15%', 15],
  ['$5', undefined],
  ['.', undefined],
  ['2-bino', undefined],
  ['12.05.2024', undefined],
  ['', undefined],
])('"%s" holds %s', (text, number) => {
  expect(cellNumber(text)).toBe(number)
})

test.each([
  ['12,50 soʻm', 2],
  ['1,250', 0],
  ['1.250.000', 0],
  ['7', 0],
])('"%s" is written with %d decimals', (text, decimals) => {
  expect(readNumber(text)?.decimals).toBe(decimals)
})

test('dates in all their forms stand in the order of time', () => {
  const written = [
    '31.12.1999',
    '05.01.24',
    '2024-yil 6-yanvar',
    '7 января 2024 г.',
    '08.01.2024 y.',
    '09.01.2024 09:30',
    '09.01.2024, 10:15',
    '2024-02-01',
    '1 mart 2024 yil',
  ]
  const dates = written.map(text => cellDate(text) ?? Number.NaN)
  expect([...dates].sort((a, b) => a - b)).toEqual(dates)
  // The reasons differ: "45.13.2024" has a month past 12, "yanvar" has no day or year, and
  // "2024-yil" names no month.
  expect(['5', '1.250.000', '5-bino, 2024', '45.13.2024', 'yanvar', '2024-yil'].map(cellDate)).toEqual(
    Array(6).fill(undefined),
  )
})
