/*
 * Typed text is followed through its whole way: `normalizeInput` turns it into raw text and a
 * format, `takeTyped` merges both into a cell, and `rawForEdit` gives back a text to edit. Most
 * cases are tables of a text, an optional cell style and the expected result. The style matters on
 * the way in as well as out, so the same style goes to both calls.
 */
import { expect, test } from 'vitest'
import type { CellRecord, CellStyle } from '../workbook'
import { literal } from './literal'
import { normalizeInput, rawForEdit } from './typed-input'
import { takeTyped } from './typed-value'

// The order of the checks shows in these rows: codes such as "007" get their apostrophe before any
// number is tried. "$1,234" has groups of three and gives 1234, while "0,125 $" begins with a zero
// and keeps three decimals. "24:00" is a whole day, so it brings the code for long hours, but
// "05.03.2026 24:30" stays text because a clock beside a date must be under one day. In a percent
// cell "12" is divided by 100, and "0,125" is taken as it is, with 3 - 2 = 1 decimal.
test.each<[string, object, CellStyle?]>([
  ['', {}],
  ['=1+1', { v: '=1+1' }],
  [`=“ha”&"“a”"&'“Nur”'!A1`, { v: `="ha"&"“a”"&'“Nur”'!A1` }],
  ['007', { v: "'007" }],
  ['03.09', { v: "'03.09" }],
  ['(45,50)', { v: '-45.5' }],
  ['(1 200)', { v: '-1200' }],
  ['(15%)', { v: '-0.15', fmt: 'percent', dec: 0 }],
  ['(2)', { v: '(2)' }],
  ['(2025)', { v: '(2025)' }],
  ['01.2026', { v: "'01.2026" }],
  ['12.05', { v: '12.05' }],
  ['+12 3456-7890', { v: "'+12 3456-7890" }],
  ['+12 345', { v: '12345' }],
  ['-5', { v: '-5' }],
  ['20208000900123456001', { v: "'20208000900123456001" }],
  ['8600 1234 5678 9012', { v: "'8600 1234 5678 9012" }],
  ['12,5%', { v: '0.125', fmt: 'percent', dec: 1 }],
  ['7%', { v: '0.07', fmt: 'percent', dec: 0 }],
  ['1 000,5', { v: '1000.5' }],
  ['- 1 234 567', { v: '-1234567' }],
  ['10 12', { v: '10 12' }],
  ['90 123 45 67', { v: '90 123 45 67' }],
  ['12 34 soʻm', { v: '12 34 soʻm' }],
  ['1,234.5', { v: '1234.5' }],
  ['1.234.567,89', { v: '1234567.89' }],
  ['\u221215', { v: '-15' }],
  ['05.03.26', { v: '46086', fmt: 'date' }],
  ['2026-3-5', { v: '46086', fmt: 'date' }],
  ['31.02.2026', { v: '31.02.2026' }],
  ['2026-02-30', { v: '2026-02-30' }],
  ['13.13.2026', { v: '13.13.2026' }],
  ['09.04.1336', { v: '09.04.1336' }],
  ['01.01.0001 0:00:00', { v: '01.01.0001 0:00:00' }],
  ['05.03.2026 14:30', { v: String(46086 + 14.5 / 24), fmt: 'datetime' }],
  ['05.03.2026 24:30', { v: '05.03.2026 24:30' }],
  ['9:05', { v: String(545 / 1440), fmt: 'time' }],
  ['24:00', { v: '1', fmt: 'time', nf: '[hh]:mm' }],
  ['168:30', { v: String(168.5 / 24), fmt: 'time', nf: '[hh]:mm' }],
  ['-16:00', { v: String(-16 / 24), fmt: 'time', nf: '[hh]:mm' }],
  ['31.12.85', { v: '31412', fmt: 'date' }],
  ['1 500 soʻm', { v: '1500', fmt: 'currency', cur: 'soʻm' }],
  ['1.500,50 so‘m', { v: '1500.5', fmt: 'currency', dec: 2, cur: 'soʻm' }],
  ['1 500 UZS', { v: '1500', fmt: 'currency', cur: 'soʻm' }],
  ['1500 сум', { v: '1500', fmt: 'currency', cur: 'soʻm' }],
  ['$ 1500', { v: '1500', fmt: 'currency', cur: '$' }],
  ['$12.75', { v: '12.75', fmt: 'currency', dec: 2, cur: '$' }],
  ['$1,234', { v: '1234', fmt: 'currency', cur: '$' }],
  ['1.250.000 soʻm', { v: '1250000', fmt: 'currency', cur: 'soʻm' }],
  ['12.500 soʻm', { v: '12500', fmt: 'currency', cur: 'soʻm' }],
  ['0,125 $', { v: '0.125', fmt: 'currency', dec: 3, cur: '$' }],
  ['12', { v: '0.12', fmt: 'percent', dec: 0 }, { fmt: 'percent' }],
  ['0,125', { v: '0.125', fmt: 'percent', dec: 1 }, { nf: '0%' }],
  ['6.300.000', { v: '6300000' }, { fmt: 'number', th: true }],
  ['6.300.000', { v: '6.300.000' }],
  ['-$1 234', { v: '-1234', fmt: 'currency', cur: '$' }],
  ['#n/a', { v: '#N/A' }],
  ['Rost', { v: 'TRUE' }],
  ['ложь', { v: 'FALSE' }],
  ['123', { v: "'123" }, { fmt: 'text' }],
  ['TRUE', { v: "'TRUE" }, { nf: '@' }],
  [' band ', { v: ' band ' }],
])('%s typed becomes %o', (text, result, style) => {
  expect(normalizeInput(text, style)).toEqual(result)
})

test('a formula that is not finished is refused with the reason', () => {
  expect(() => normalizeInput('=1+')).toThrow('Formula toʻliq emas')
})

// Sixteen digits in a row would come back as an account number, hence the exponent for
// 1234567890123456. The raw text "1,5" gets an apostrophe because typing it bare would give the
// number 1.5.
test.each<[string, string, CellStyle?]>([
  ['0.30000000000000004', '0,30000000000000004'],
  ['1.5e+21', '1,5e+21'],
  ['1234567890123456', '1,234567890123456e+15'],
  ['0.125', '12,5%', { fmt: 'percent' }],
  ['0.07', '7%', { nf: '0%' }],
  ['46086', '05.03.2026', { fmt: 'date' }],
  [String(46086 + 52205 / 86400), '05.03.2026 14:30:05', { fmt: 'date' }],
  ['46086', '05.03.2026 00:00', { fmt: 'datetime' }],
  [String(52205.25 / 86400), '14:30:05,25', { fmt: 'time' }],
  [String(26.5 / 24), '26:30', { nf: '[h]:mm' }],
  ['-0.5', '-12:00', { fmt: 'time' }],
  ['1.5', '36:00', { fmt: 'time' }],
  ["'007", "'007"],
  ["'#N/A", "'#N/A"],
  ['#N/A', '#N/A'],
  ["'TRUE", "'TRUE"],
  ["'=1+", "'=1+"],
  ["''90-yillar", "''90-yillar"],
  ["'05.03.2026", "'05.03.2026"],
  ['1,5', "'1,5"],
  ['Narx', 'Narx'],
  ['TRUE', 'TRUE'],
  ['=SUM(A1;1.5)', '=SUM(A1;1,5)'],
])('%s is edited as %s and means the same again', (v, text, s) => {
  expect(rawForEdit({ v, s })).toBe(text)
  const again = literal(normalizeInput(text, s).v)
  // Times pass through whole milliseconds and a division by the length of a day, so the last bits
  // may differ. Nine decimals of a day are still finer than a tenth of a millisecond.
  if (typeof again === 'number') expect(again).toBeCloseTo(Number(v), 9)
  else expect(again).toBe(literal(v))
})

test('the notation brings its format, unless the cell has one of that kind', () => {
  const cell: CellRecord = { s: { b: true, nf: 'd mmmm' } }
  takeTyped(cell, normalizeInput('05.03.2026', cell.s))
  expect(cell).toEqual({ v: '46086', s: { b: true, nf: 'd mmmm' } })
  // A percentage is of another kind than the date code, so `nf` is dropped while the bold look
  // stays.
  takeTyped(cell, normalizeInput('12,5%', cell.s))
  // "7" has no decimals, but the larger count wins: the one decimal left by "12,5%" is kept.
  takeTyped(cell, normalizeInput('7', cell.s))
  expect(cell).toEqual({ v: '0.07', s: { b: true, fmt: 'percent', dec: 1 } })
})

// 27 hours are 27 / 24 = 1.125 days. A code that already counts past midnight keeps its seconds;
// "hh:mm" would start again at zero and is replaced.
test.each([
  ['hh:mm', '[hh]:mm'],
  ['[h]:mm:ss', '[h]:mm:ss'],
])('hours past 24 in a cell of %s are shown as %s', (nf, after) => {
  const cell: CellRecord = { s: { nf } }
  takeTyped(cell, normalizeInput('27:00', cell.s))
  expect(cell).toEqual({ v: '1.125', s: { nf: after } })
})

// A date format gives way to a plain number only if it shows a year, so "d" stays. Decimals are
// added to a currency cell only where `dec` is absent; a set 0 counts as a choice.
test.each<[string, CellStyle, string, CellStyle | undefined]>([
  ['a date', { fmt: 'date' }, '1500', undefined],
  ['a date of a file', { b: true, nf: 'dd/mm/yyyy' }, '1500', { b: true }],
  ['the days of a time sheet', { nf: 'd' }, '15', { nf: 'd' }],
  ['hours', { nf: '[h]:mm' }, '2', { nf: '[h]:mm' }],
  ['whole sums', { fmt: 'currency' }, '1500.5', { fmt: 'currency', dec: 2 }],
  ['sums without decimals', { fmt: 'currency', dec: 0 }, '1500.5', { fmt: 'currency', dec: 0 }],
])('a number in the place of %s shows as a number', (_, s, typed, after) => {
  const cell: CellRecord = { v: '46086', s }
  takeTyped(cell, normalizeInput(typed, s))
  expect(cell).toEqual({ v: typed, s: after })
})
