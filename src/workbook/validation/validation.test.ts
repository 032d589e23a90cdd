/*
 * Checks which values rules accept and refuse, that a trial value leaves no trace, and how choices
 * and rule-breaking cells are listed. Each case builds a fresh workbook, so changes to its sheet
 * or rules don't reach the next. The first table asks about G1, which stays empty, so the value is
 * known to the check alone; the formula cases write it into H1 through mayStand instead.
 */
import { expect, test } from 'vitest'
import { addr } from '../../formula/addresses'
import type { Scalar } from '../../formula/values'
import { bookOf, put } from '../testing'
import type { DvRule } from '../tool-records'
import { checkOf, mayStand, wrongCells } from './check'
import { choicesOf } from './choices'

function book() {
  // A3 to A6 of the second sheet hold two spellings of one word, a repeat and an error, to show
  // which of them become choices.
  const made = bookOf(
    { A1: 'Olma', B1: '5', B2: '1', D1: '=1/0' },
    { A3: 'Ha', A4: 'ha', A5: 'Ha', A6: '=1/0' },
  )
  // Numbers under three formats: a list over them must take 1.2 as well as 1.234, because E3 shows
  // both as 1,2.
  put(made.sheet, {
    E1: { v: '46096', s: { fmt: 'date' } },
    E2: { v: '1500', s: { fmt: 'currency', cur: 'soʻm' } },
    E3: { v: '1.234', s: { nf: '0.0' } },
  })
  return made
}

test.each<[Omit<DvRule, 'sqref'>, Scalar[], Scalar[]]>([
  [{ type: 'list', f1: '"Ha, Yoʻq,50%,,007"' }, ['ha', "YO'Q", 0.5, '007', null, ''], ['Balki', 7, '50']],
  // As the cells show it, or as it is.
  [{ type: 'list', f1: '$E$1:$E$9' }, [46096, '15.03.2026', 1500, 1.2, 1.234], [46097, 1.3, 'x']],
  [{ type: 'list', f1: 'Varaq2!$A$3:$A$6' }, ['HA'], ['#DIV/0!', 1]],
  [{ type: 'list', f1: 'INDIRECT("E1:E2")' }, [1500], [1.2]],
  [{ type: 'list', f1: 'A1+' }, [], ['a']],
  [{ type: 'whole', f1: '1', f2: '5' }, [5, 1], [2.5, 6, '3', true]],
  [{ type: 'whole', f1: '5', f2: '1' }, [], [3]],
  [{ type: 'decimal', op: 'greaterThan', f1: '$B$1' }, [5.1], [5]],
  [{ type: 'decimal', op: 'lessThan', f1: '$D$1' }, [], [1]],
  [{ type: 'decimal', op: 'lessThanOrEqual', f1: '0.3' }, [0.1 + 0.2], [0.31]],
  [{ type: 'textLength', op: 'lessThanOrEqual', f1: '3' }, [1.5, 'abc'], ['abcd']],
  [{ type: 'custom', f1: 'B1>4' }, ['x'], []],
])('%j lets %j pass and refuses %j', (rule, right, wrong) => {
  const { workbook, evaluation } = book()
  const check = checkOf(workbook, evaluation, 0, { sqref: 'G1:G9', ...rule })
  // Filtering leaves just the misjudged values, so a failure names them.
  expect(right.filter(value => !check(value, 0, 6))).toEqual([])
  expect(wrong.filter(value => check(value, 0, 6))).toEqual([])
})

test.each([
  ['LEN(H1)=9', 123456789, true],
  ['MOD(H1,2)=0', 3, false],
  ['COUNTIF($H$1:$H$5,H1)=1', 'a', false],
  ['COUNTIF($H$1:$H$5,H1)=1', 'b', true],
  ['K1<100', 60, false],
])('the formula %s finds %s in the cell and answers %s', (f1, value, answer) => {
  const { workbook, evaluation, sheet } = bookOf({ H2: 'a', H3: '50', K1: '=SUM(H1:H3)' })
  const place = { si: 0, r: 0, c: 7 }
  const rule: DvRule = { sqref: 'H1:H5', type: 'custom', f1 }
  expect(mayStand(workbook, evaluation, rule, place, value)).toBe(answer)
  // H1 is gone again and the sum in K1 is back at 50.
  expect([sheet.cells.H1, evaluation.value(0, 0, 10)]).toEqual([undefined, 50])
})

test('choices are shown once and as their cells show them; formulas are moved along', () => {
  const { workbook, evaluation } = book()
  const texts = (f1: string, r = 0) =>
    choicesOf(workbook, evaluation, 0, { sqref: 'G1:G9', type: 'list', f1 }, r, 6).map(({ text }) => text)
  expect(texts('$E:$E')).toEqual(['15.03.2026', '1\u00a0500 soʻm', '1,2'])
  expect(texts('Varaq2!A3:A6')).toEqual(['Ha', 'ha'])
  // One row down, B1 is read as B2, which holds 1.
  expect([texts('B1'), texts('B1', 1)]).toEqual([['5'], ['1']])
})

test('cells that break their rule are found as far as the sheet is used', () => {
  const { workbook, evaluation, sheet } = book()
  sheet.dv = [
    { sqref: 'A:B', type: 'whole', f1: '1', f2: '4' },
    { sqref: 'B1', type: 'whole', op: 'lessThan', f1: '2' },
  ]
  // A1 is a text, and the 5 in B1 breaks both rules but appears once.
  expect(wrongCells(workbook, evaluation, 0).map(({ r, c }) => addr(r, c))).toEqual(['A1', 'B1'])
})
