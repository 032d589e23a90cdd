/*
 * Checks how a chart becomes a grid of texts and back, and how pasting changes the grid.
 * pasteBlock works in place, so cases that share the chart each make a fresh grid from it.
 */
import { expect, test } from 'vitest'
import { dataOf, gridOf, numberOf, pasteBlock } from './chart-grid'

test.each([
  ['1 234,5', 1234.5],
  ['-3', -3],
  ['−3', -3],
  ['40%', 40],
  ['abc', null],
  ['', null],
])('%j is read as %j', (text, number) => {
  expect(numberOf(text)).toBe(number)
})

const chart = { cats: ['a', 'b'], series: [{ name: 'S', vals: [1.5, null], color: '#ff0000' }] }

test('what nobody changes comes back as it was, with its colours', () => {
  // The missing value goes out as an empty text and returns as null; the colour comes from the
  // chart given as second argument.
  expect(dataOf(gridOf(chart), chart)).toEqual(chart)
})

test.each([
  [
    'x\t1\r\ny\t2\r\n',
    1,
    0,
    [
      ['', 'S'],
      ['x', '1'],
      ['y', '2'],
    ],
  ],
  [
    'K\tL\n3\t4\n5\t6\n7\t8',
    0,
    1,
    [
      ['', 'K', 'L'],
      ['a', '3', '4'],
      ['b', '5', '6'],
      ['', '7', '8'],
    ],
  ],
  [
    'corner\tT',
    0,
    0,
    [
      ['', 'T'],
      ['a', '1,5'],
      ['b', ''],
    ],
  ],
])('the block %j pasted at %d, %d', (text, row, column, expected) => {
  const grid = gridOf(chart)
  pasteBlock(grid, text, row, column)
  expect(grid).toEqual(expected)
})

test('the first numbers that are pasted leave nothing of the sample', () => {
  const grid = [
    ['', 'a', 'b'],
    ['x', '1', '2'],
    ['y', '3', '4'],
  ]
  // Row 1 plus one line leaves two rows, column 0 plus two cells leaves two columns.
  pasteBlock(grid, 'yanvar\t5', 1, 0, true)
  expect(grid).toEqual([
    ['', 'a'],
    ['yanvar', '5'],
  ])
})
