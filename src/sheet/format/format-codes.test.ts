/*
 * Holds the two directions of the format dialog together: choiceOf reads a style, codeFor writes
 * the code, and going there and back must not change the format. The other tables check how typed
 * words are quoted and how negative numbers are written and recognised.
 */
import { expect, test } from 'vitest'
import { codeOf } from '../../sheetformats/looks/number-formats'
import type { CellStyle } from '../../workbook/workbook'
import { type Category, choiceOf, codeFor } from './format-codes'

test.each<[Category, CellStyle]>([
  ['general', {}],
  ['number', { fmt: 'number' }],
  ['number', { fmt: 'number', dec: 0, th: true }],
  ['currency', { fmt: 'currency' }],
  ['currency', { fmt: 'currency', cur: '£', dec: 2 }],
  ['currency', { nf: '"$"#,##0.00;[Red]-"$"#,##0.00' }],
  ['date', { fmt: 'datetime' }],
  ['date', { nf: 'd/m/yyyy' }],
  ['time', { nf: '[h]:mm' }],
  ['percent', { fmt: 'percent', dec: 1 }],
  ['fraction', { nf: '# ?/?' }],
  ['sci', { nf: '0.00E+00' }],
  ['text', { fmt: 'text' }],
  ['custom', { nf: '#,##0 "dona"' }],
])('the dialog opens at %s for %j and leaves the format as it is', (category, style) => {
  const choice = choiceOf(style)
  // A style without a code of its own counts as "General".
  expect([choice.category, codeFor(choice)]).toEqual([category, codeOf(style) ?? 'General'])
})

// "yyyy" consists of date letters and stays, "yil" does not and gets quotes. In "0.0 m" even the m
// is quoted, because it stands beside places for digits.
test.each([
  ['#,##0 soʻm', '#,##0 "soʻm"'],
  ['0 dona;-0 dona;"yoʻq"', '0 "dona";-0 "dona";"yoʻq"'],
  ['0.0 m', '0.0 "m"'],
  ['d mmmm yyyy yil', 'd mmmm yyyy "yil"'],
  ['[Red]0.00E+00;General', '[Red]0.00E+00;General'],
  ['[h]:mm:ss.00', '[h]:mm:ss.00'],
  ['h:mm AM/PM', 'h:mm AM/PM'],
  ['[$-419]dd.mm.yyyy', '[$-419]dd.mm.yyyy'],
])('the typed code %s is %s', (typed, code) => {
  // For a custom format codeFor reads only the code; the other fields merely complete the type.
  const choice = { category: 'custom', decimals: 0, grouped: false, negative: 'minus', sign: '' } as const
  expect(codeFor({ ...choice, code: typed })).toBe(code)
})

test.each([
  ['minus', '#,##0.0'],
  ['red', '#,##0.0;[Red]#,##0.0'],
  ['redminus', '#,##0.0;[Red]-#,##0.0'],
  ['paren', '#,##0.0;(#,##0.0)'],
] as const)('negative numbers shown with %s give %s', (negative, code) => {
  const choice = { category: 'number', decimals: 1, grouped: true, sign: '', code: '' } as const
  expect(codeFor({ ...choice, negative })).toBe(code)
  // "red" and "redminus" differ only by the minus after "[Red]", so reading back shows that they
  // are not confused.
  expect(choiceOf({ nf: code })).toMatchObject({ negative, decimals: 1, grouped: true })
})
