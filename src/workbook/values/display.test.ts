/*
 * Runs values with and without a style through display and fixed, and compares the text, the class
 * and, for one format code, the colour. A row without a fourth entry is shown with the default
 * empty style.
 */
import { expect, test } from 'vitest'
import { E, type Scalar } from '../../formula/values'
import type { CellStyle } from '../workbook'
import { display, fixed } from './display'

test.each<[Scalar, string, string, CellStyle?]>([
  [null, '', ''],
  [E.DIV0, '#DIV/0!', 'err'],
  [true, 'TRUE', 'bool'],
  ['matn', 'matn', ''],
  [1234.5, '1234,5', 'num'],
  [1234567890123456, '1,23457e+15', 'num'],
  [1234.5, '1 234,50', 'num', { fmt: 'number', th: true }],
  [1234, '1 234 soʻm', 'num', { fmt: 'currency' }],
  [-1234, '-$1 234', 'num', { fmt: 'currency', cur: '$' }],
  [-0.4, '$0', 'num', { fmt: 'currency', cur: '$' }],
  [1234, '1 234 ₽', 'num', { fmt: 'currency', cur: '₽' }],
  [0.125, '12,5%', 'num', { fmt: 'percent', dec: 1 }],
  [46086.604, '05.03.2026', 'num', { fmt: 'date' }],
  [46086.5, '05.03.2026 12:00', 'num', { fmt: 'datetime' }],
  [46086.5, '12:00', 'num', { fmt: 'time' }],
  [1e300, '########', 'num', { fmt: 'date' }],
  ['Ali', 'Ali', '', { nf: '0.00' }],
  ['Ali', 'Janob Ali', '', { nf: '"Janob "@' }],
])('%s reads %s', (value, text, cls, style) => {
  const shown = display(value, style)
  // No-break spaces become plain ones, so that the table can be typed and read with ordinary
  // spaces.
  expect([shown.text.replaceAll('\u00a0', ' '), shown.cls]).toEqual([text, cls])
})

test('the colour of a format code comes with the text', () => {
  expect(display(-5, { nf: '0;[Red]-0' })).toMatchObject({ text: '-5', color: '#ff0000' })
})

// 2.675 and 1.005 lie just below the half in binary, yet must round up; -0.001 rounds to nothing
// but zeros and so loses its minus.
test.each([
  [2.675, 2, '2,68'],
  [1.005, 2, '1,01'],
  [-0.001, 2, '0,00'],
  [1e22, 1, '10000000000000000000000,0'],
])('%f with %i decimals is %s', (value, decimals, text) => {
  expect(fixed(value, decimals)).toBe(text)
})
