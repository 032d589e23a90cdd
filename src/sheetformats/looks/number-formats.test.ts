/*
 * Checks that formatOf and codeOf undo each other for the codes of the first table. The later
 * tables go one way only: codes from outside are just read, and plain styles are just written.
 */
import { expect, test } from 'vitest'
import type { CellStyle } from '../../workbook/workbook'
import { BUILT_IN, codeOf, formatOf } from './number-formats'

// The last row has a straight apostrophe, which the currency pattern doesn't know, so its code is
// kept whole as nf.
test.each<[string, CellStyle]>([
  ['0.00', { fmt: 'number', dec: 2 }],
  ['#,##0', { fmt: 'number', dec: 0, th: true }],
  ['0.00%', { fmt: 'percent', dec: 2 }],
  ['#,##0.00 "soʻm"', { fmt: 'currency', dec: 2, cur: 'soʻm' }],
  ['"€"#,##0', { fmt: 'currency', dec: 0, cur: '€' }],
  ['dd.mm.yyyy hh:mm', { fmt: 'datetime' }],
  ['hh:mm', { fmt: 'time' }],
  ['@', { fmt: 'text' }],
  ['d mmmm yyyy', { nf: 'd mmmm yyyy' }],
  ['hh:mm:ss', { nf: 'hh:mm:ss' }],
  [`#,##0 "so'm"`, { nf: `#,##0 "so'm"` }],
])('the code %s is %j, both ways', (code, style) => {
  expect(formatOf(code)).toEqual(style)
  expect(codeOf(style)).toBe(code)
})

test('amounts and lengths of time whose code a file doesn’t spell out are shown as such', () => {
  const amount = { fmt: 'number', dec: 2, th: true }
  expect([43, 44, 47].map(id => formatOf(BUILT_IN[id]))).toEqual([amount, amount, { nf: 'mm:ss.0' }])
})

test.each<[string, CellStyle]>([
  ['m/d/yy', { fmt: 'date' }],
  ['m/d/yy h:mm', { fmt: 'datetime' }],
  ['h:mm:ss', { nf: 'h:mm:ss' }],
  ['General', {}],
])('the built-in code %s is read as %j', (code, style) => {
  expect(formatOf(code)).toEqual(style)
})

// Without fmt a style counts as general: { dec: 3 } gives 0.000, while an empty style gives no
// code.
test.each([
  [{ dec: 3 }, '0.000'],
  [{ th: true }, '#,##0'],
  [{}, undefined],
] as const)('a plain style %j is written as %s', (style, code) => {
  expect(codeOf(style)).toBe(code)
})
