/*
 * Small sheets show which texts count as numbers, what converting an area writes into its cells,
 * and how the cells above or the format of the cell itself decide between a day and a decimal
 * number.
 */
import { expect, test } from 'vitest'
import { area, bookOf, put } from '../testing'
import { isDayBesideDays, isNumberText, textsToNumbers, wholeDate } from './number-texts'

test('texts that read as numbers are found and made numbers; codes, days and names stay', () => {
  const texts = [
    "'1 500,50",
    "'12%",
    "'05.03.2026",
    "'007",
    "'20208000900123456001",
    "'03.09",
    "'10.09",
    '5-A',
  ]
  const { sheet } = bookOf(Object.fromEntries(texts.map((text, i) => [`A${i + 1}`, text])))
  put(sheet, { B1: { v: "'15", s: { nf: '@', b: true } }, B2: { v: '=A1' } })
  expect(texts.map((_, r) => isNumberText(sheet, r, 0))).toEqual([
    true,
    true,
    true,
    false,
    false,
    false,
    false,
    false,
  ])
  // A1, A2, A3 and B1 make four. "10.09" in A7 would be a number, but "03.09" above it makes it a
  // day, and the formula in B2 is skipped.
  expect(textsToNumbers(sheet, area('A1:B8'))).toBe(4)
  expect(sheet.cells).toMatchObject({
    A1: { v: '1500.5' },
    A2: { v: '0.12', s: { fmt: 'percent' } },
    A3: { v: '46086', s: { fmt: 'date' } },
    A4: { v: "'007" },
    B1: { v: '15', s: { b: true } },
  })
})

test.each([
  ['05.03', '05.03.2026'],
  ['5.3.', '5.3.2026'],
  ['31.02', '31.02'],
  ['1500', '1500'],
])('%s in a cell for dates that holds one of 2026 is %s, below it a number', (text, whole) => {
  const { sheet } = bookOf({ A1: 'Sana' })
  put(sheet, { A2: { v: '46086', s: { fmt: 'date' } } })
  expect([wholeDate(sheet, 1, 0, text), wholeDate(sheet, 2, 0, text)]).toEqual([whole, text])
})

// The search goes up from A3: "12.09" begins with no zero, so "05.09" above it decides. "10.25"
// fits neither pattern, having no month 25.
test.each([
  ["'05.09", "'12.09", '10.09', true],
  ["'12.50", "'15.75", '10.25', false],
  ["'12.10", "'15.11", '10.12', false],
  ["'09.2026", "'10.2026", '11.2026', true],
])('below %s and %s stands %s: a day or month is %s', (first, second, text, isDay) => {
  const { sheet } = bookOf({ A1: first, A2: second })
  expect(isDayBesideDays(sheet, 2, 0, text)).toBe(isDay)
})
