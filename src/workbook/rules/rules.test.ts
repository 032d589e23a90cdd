/*
 * Checks which cells a rule marks and what look they get, by asking `ruleLook` about cells of
 * small books instead of calling each condition alone. `looks` puts rules on a sheet and hands
 * back a lookup by address, and the cases compare its answers with the addresses, colours, bars or
 * icons they expect. Reading ranges, periods of days and the mixing of colours need no book and
 * are called directly.
 */
import { expect, test } from 'vitest'
import { dateToSerial } from '../../formula/serial-dates'
import { at, bookOf, type Texts } from '../testing'
import type { CfPeriod, CfRule, RuleLook } from '../tool-records'
import { mixColor } from './colors'
import { ruleLook } from './looks'
import { rangesOf } from './ranges'
import { isInPeriod } from './tests'

/**
 * Fields of a rule replace the defaults whole: a `style` of its own drops the bold. A rule without
 * one still marks with bold, so a match gives a look.
 */
function looks(texts: Texts, ...rules: Partial<CfRule>[]) {
  const { sheet, evaluation } = bookOf(texts)
  sheet.cf = rules.map(rule => ({ sqref: 'A1:A9', type: 'expression', style: { b: true }, ...rule }))
  return (address: string): RuleLook | null => {
    const { r, c } = at(address)
    return ruleLook(evaluation, sheet, 0, r, c)
  }
}

/**
 * A5 is the text 5 and not the number, A8 is an error and A9 stays empty. The numbers of A1:A9 are
 * therefore 5, 5, 4 and 3.
 */
const values: Texts = {
  ...{ A1: '5', A2: '5', A3: '4', A4: '3', A5: "'5", A6: 'abc', A7: 'ABC', A8: '=1/0' },
  ...{ B1: '9', B2: '1', B3: '4', B8: '=1/0' },
}

// The average is 17 / 4 = 4.25 and the sample deviation about 0.96. One deviation above is 5.21,
// which no cell exceeds; one below is 3.29, which leaves the 3 in A4. Texts rank above numbers, so
// A5 to A7 pass "greater than 4" and fall outside 4 to 10.
test.each<[Partial<CfRule>, string]>([
  [{ type: 'cellIs', op: 'greaterThan', f: ['4'] }, 'A1 A2 A5 A6 A7'],
  [{ type: 'cellIs', op: 'lessThan', f: ['5'] }, 'A3 A4'],
  [{ type: 'cellIs', op: 'between', f: ['10', '4'] }, 'A1 A2 A3'],
  [{ type: 'cellIs', op: 'notBetween', f: ['4', '10'] }, 'A4 A5 A6 A7'],
  // The cell beside each, and one for all.
  [{ type: 'cellIs', op: 'lessThan', f: ['B1'] }, 'A1'],
  [{ type: 'cellIs', op: 'equal', f: ['$B$3'] }, 'A3'],
  // A bound that is an error says nothing.
  [{ type: 'cellIs', op: 'notEqual', f: ['$B$8'] }, ''],
  [{ type: 'cellIs', op: 'notBetween', f: ['1', '$B$8'] }, ''],
  [{ type: 'expression', f: ['ISNUMBER(A1)*(A1<5)'] }, 'A3 A4'],
  [{ type: 'expression', f: ['A1+'] }, ''],
  [{ type: 'top10', rank: 3 }, 'A1 A2 A3'],
  [{ type: 'top10', rank: 10, percent: true, bottom: true }, 'A4'],
  [{ type: 'aboveAverage' }, 'A1 A2'],
  [{ type: 'aboveAverage', deviations: 1 }, ''],
  [{ type: 'aboveAverage', below: true, deviations: 1 }, 'A4'],
  [{ type: 'duplicateValues' }, 'A1 A2 A6 A7'],
  [{ type: 'uniqueValues' }, 'A3 A4 A5 A8'],
  [{ type: 'containsText', text: 'B' }, 'A6 A7'],
  [{ type: 'notContainsText', text: 'b' }, 'A1 A2 A3 A4 A5 A8 A9'],
  [{ type: 'beginsWith', f: ['LEFT(A1,1)=$A$6'] }, ''],
  [{ type: 'containsBlanks' }, 'A9'],
  [{ type: 'containsErrors' }, 'A8'],
  [{ type: 'other', raw: '<cfRule/>' }, ''],
])('%j matches %s', (rule, expected) => {
  const look = looks(values, rule)
  const all = Array.from({ length: 9 }, (_, i) => `A${i + 1}`)
  expect(all.filter(address => look(address)).join(' ')).toBe(expected)
})

test('rules are put together key by key; the first one that says something wins, and one may stop', () => {
  // Both rules set `bg`, so the earlier one keeps it, while `b` still comes through from the later
  // one unless the earlier stops.
  const red = { f: ['TRUE'], style: { bg: '#ff0000' } }
  const yellow = { f: ['TRUE'], style: { bg: '#ffff00', b: true } }
  expect(looks({ A1: '1' }, red, yellow)('A1')).toEqual({ bg: '#ff0000', b: true })
  expect(looks({ A1: '1' }, { ...red, stop: true }, yellow)('A1')).toEqual({ bg: '#ff0000' })
})

test('scales, bars and icons go by the place of a number among the others', () => {
  const numbers = { A1: '0', A2: '5', A3: '10', A4: 'x' }
  // 5 lies halfway from 0 to 10, which is 127.5 in each channel, rounded to hex 80. A text has no
  // place on the scale.
  const scale = looks(numbers, { type: 'colorScale', colors: ['#000000', '#ffffff'] })
  expect(['A1', 'A2', 'A3', 'A4'].map(place => scale(place)?.bg)).toEqual([
    '#000000',
    '#808080',
    '#ffffff',
    undefined,
  ])
  const cfvo = [{ t: 'min' }, { t: 'percentile', v: '50' }, { t: 'max' }] as const
  const three = looks(numbers, {
    type: 'colorScale',
    colors: ['#000000', '#ff0000', '#ffffff'],
    cfvo: [...cfvo],
  })
  expect(three('A2')?.bg).toBe('#ff0000')
  const bar = looks({ A1: '-10', A2: '-5' }, { type: 'dataBar', colors: ['#123456'] })
  expect([bar('A1')?.bar, bar('A2')?.bar?.pct]).toEqual([{ pct: 0, color: '#123456' }, 100])
  // The lengths stretch the place of 5 to 10 + 0.5 * (60 - 10) = 35.
  const short = looks(numbers, { type: 'dataBar', lengths: [10, 60] })
  expect(['A1', 'A2', 'A3'].map(place => short(place)?.bar?.pct)).toEqual([10, 35, 60])
  const thirds = [
    { t: 'percent', v: '0' },
    { t: 'percent', v: '33' },
    { t: 'num', v: '10', above: true },
  ] as const
  // 33 percent of 0 to 10 is 3.3, so 5 gets icon 1. 10 only equals the last bound, and `above`
  // asks for more, so it stays at icon 1.
  const icons = looks(numbers, { type: 'iconSet', icons: '3Arrows', cfvo: [...thirds] })
  expect(['A1', 'A2', 'A3'].map(place => icons(place)?.icon?.index)).toEqual([0, 1, 1])
})

// Rows and columns count from 0, and corners may come in either order.
test.each([
  [
    'A1:B2, D4',
    [
      [0, 0, 1, 1],
      [3, 3, 3, 3],
    ],
  ],
  ['$B$2:$A$1', [[0, 0, 1, 1]]],
  ['C:A', [[0, 0, 1_048_575, 2]]],
  ['1:3 salom', []],
])('%s covers %j', (text, expected) => {
  expect(rangesOf(text).map(({ r1, c1, r2, c2 }) => [r1, c1, r2, c2])).toEqual(expected)
})

test.each<[CfPeriod, string]>([
  ['last7Days', '9 15'],
  ['thisWeek', '15 21'],
  ['lastWeek', '8 14'],
  ['thisMonth', '1 31'],
])('on Sunday, 15 March 2026, %s is from the %s', (period, days) => {
  const day = (date: number) => dateToSerial(2026, 3, date)
  // Days -5 to 39 reach past both ends of March, so a period that is too wide shows in its first
  // or last day.
  const inside = Array.from({ length: 45 }, (_, i) => i - 5).filter(date =>
    isInPeriod(period, day(date), day(15)),
  )
  expect(`${inside[0]} ${inside.at(-1)}`).toBe(days)
})

test('colours are mixed channel by channel and not beyond their ends', () => {
  expect([mixColor('#000000', '#ffffff', 0.5), mixColor('#102030', '#ffffff', -1)]).toEqual([
    '#808080',
    '#102030',
  ])
})
