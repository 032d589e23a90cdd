/*
 * Checks how charts get their data from cells: the guess which cells of a range name the series
 * and the categories, then the values, titles and limits on points. Each test fills a workbook
 * through bookOf, from addresses and typed texts, and hands it on as a source with sheet 0. The
 * guess is compared as references, while the later tests compare what is read from the cells.
 */
import { expect, test } from 'vitest'
import type { ChartModel, ChartType } from '../../charts/chart-model'
import { bookOf } from '../testing'
import { chartData, limitPoints, titleOf } from './chart-data'
import { seriesOfRange } from './guess-series'

type Row = readonly (string | number)[]
/**
 * An empty text leaves its cell out, so a blank corner is a cell that isn't there. Numbers go in
 * as typed texts: 5 in the second row and column becomes B2 with '5'. Columns end at H, as there
 * are no more letters to take.
 */
const table = (...rows: Row[]) =>
  Object.fromEntries(
    rows.flatMap((row, r) =>
      row.flatMap((value, c) => (value === '' ? [] : [[`${'ABCDEFGH'[c]}${r + 1}`, String(value)]])),
    ),
  )
const chart = (fields: Partial<ChartModel>): ChartModel => ({
  type: 'col',
  x: 0,
  y: 0,
  w: 460,
  h: 300,
  ...fields,
})

const months: Row = ['', 'Yan', 'Fev', 'Mar', 'Apr']
// A case holds its title, the rows from A1 on, the selected range, the chart type and the expected
// series as name, categories and values. In 'more months than rows' two records stand against four
// value columns: 2 - 1 < 4 - 1, so each row is a series and B1:E1 the categories. Three records
// with two value columns don't meet that, and the columns stay the series.
test.each<[string, Row[], string, ChartType, string[]]>([
  [
    'texts at the top and at the left',
    [
      ['Hudud', 'Yan', 'Fev'],
      ['Toshkent', 5, 6],
      ['Buxoro', 7, 8],
      ['Navoiy', 1, 2],
    ],
    'A1:C4',
    'col',
    ['B1 A2:A4 B2:B4', 'C1 A2:A4 C2:C4'],
  ],
  [
    'a list without names',
    [
      ['Non', 5],
      ['Choy', 7],
      ['Sut', 3],
    ],
    'A1:B3',
    'pie',
    [' A1:A3 B1:B3'],
  ],
  [
    'years beside a name',
    [
      ['Ekin', 2022, 2023],
      ['Paxta', 7, 8],
      ['Sholi', 2, 3],
      ['Loviya', 1, 4],
    ],
    'A1:C4',
    'col',
    ['B1 A2:A4 B2:B4', 'C1 A2:A4 C2:C4'],
  ],
  ['numbers alone', [[3], [4], [5]], 'A1:A3', 'line', [' - A1:A3']],
  [
    'a column that counts the rows',
    [
      ['№', 'Ism', 'Ball'],
      [1, 'Aziz', 5],
      [2, 'Lola', 4],
      [3, 'Olim', 3],
    ],
    'A1:C4',
    'col',
    ['C1 B2:B4 C2:C4'],
  ],
  [
    'years',
    [
      ['Yil', 'Hosil'],
      [2021, 5],
      [2022, 6],
      [2023, 4],
    ],
    'A1:B4',
    'col',
    ['B1 A2:A4 B2:B4'],
  ],
  [
    'years over the columns',
    [
      ['', 2022, 2023],
      ['Bugʻdoy', 5, 6],
      ['Paxta', 7, 8],
      ['Sholi', 2, 3],
    ],
    'A1:C4',
    'col',
    ['B1 A2:A4 B2:B4', 'C1 A2:A4 C2:C4'],
  ],
  [
    'more months than rows',
    [months, ['Reja', 1, 2, 3, 4], ['Amalda', 2, 3, 4, 5]],
    'A1:E3',
    'line',
    ['A2 B1:E1 B2:E2', 'A3 B1:E1 B3:E3'],
  ],
  [
    'remarks behind the numbers',
    [
      ['Ism', 'Ball', 'Izoh'],
      ['Aziz', 5, 'aʼlo'],
      ['Lola', 4, ''],
      ['Olim', 3, 'kech'],
    ],
    'A1:C4',
    'col',
    ['B1 A2:A4 B2:B4'],
  ],
  [
    'points',
    [
      ['X', 'Y'],
      [1, 5],
      [3, 9],
      [7, 1],
    ],
    'A1:B4',
    'scatter',
    ['B1 A2:A4 B2:B4'],
  ],
  [
    'slices',
    [
      ['Hudud', 'Yan', 'Fev'],
      ['Toshkent', 5, 6],
      ['Buxoro', 7, 8],
      ['Navoiy', 1, 2],
    ],
    'A1:C4',
    'pie',
    ['B1 A2:A4 B2:B4'],
  ],
])('series of %s', (_, rows, ref, type, expected) => {
  const { workbook, evaluation } = bookOf(table(...rows))
  const series = seriesOfRange(ref, { workbook, evaluation, sheet: 0 }, type)
  // Turns =Varaq1!$B$1 into B1. Missing categories show as a dash but a missing name as nothing,
  // so ' - A1:A3' begins with a space and has neither.
  const short = (text = '-') => text.replace(/[=$]|Varaq1!/g, '')
  expect(series?.map(({ name, cat, val }) => `${short(name ?? '')} ${short(cat)} ${short(val)}`)).toEqual(
    expected,
  )
})

test('a chart follows its cells and leaves out hidden ones', () => {
  const { workbook, evaluation, sheet, write } = bookOf(
    table(['Hudud', 'Yan'], ['Toshkent', 5], ['Buxoro', 7], ['Navoiy', '=B2*2'], ['Xiva', '']),
  )
  const source = { workbook, evaluation, sheet: 0 }
  const own = chart({ ref: 'A1:B5' })
  // Keys of hidR count from zero: 2 hides the third row, Buxoro. B4 then gives 12 from the new 6
  // in B2, and Xiva keeps its category with null as its value.
  sheet.hidR = { 2: true }
  write({ B2: '6' })
  evaluation.invalidate()
  const data = chartData(own, source)
  expect(data).toMatchObject({
    cats: ['Toshkent', 'Navoiy', 'Xiva'],
    series: [{ name: 'Yan', vals: [6, 12, null] }],
  })
  expect(chartData({ ...own, hiddenToo: true }, source)?.cats).toHaveLength(4)
  expect(titleOf(own, data, source)).toBe('Yan')
  expect(titleOf({ ...own, title: '=A2' }, data, source)).toBe('Toshkent')
  expect(chartData(chart({ ref: 'Yoq!A1:B5' }), source)).toBeNull()
})

test('a drawing shows 1,500 points with the last one, and 40 slices with the rest in one', () => {
  const { workbook, evaluation } = bookOf(
    Object.fromEntries(Array.from({ length: 20_000 }, (_, r) => [`A${r + 1}`, `${r + 1}`])),
  )
  const drawn = chartData(chart({ type: 'line', ref: 'A1:A20000' }), { workbook, evaluation, sheet: 0 }, true)
  expect(drawn?.series[0]?.vals).toHaveLength(1500)
  expect([drawn?.series[0]?.vals[0], drawn?.series[0]?.vals.at(-1)]).toEqual([1, 20_000])

  // Eleven ones stand in front, then 21 to 59. Forty slices leave room for 39 values and the rest,
  // whose sum of 11 shows that the smallest were joined; the last eleven by position would make
  // 594.
  const vals = Array.from({ length: 50 }, (_, at) => (at < 11 ? 1 : 10 + at))
  const pie = limitPoints({ cats: vals.map(String), series: [{ name: '', vals }] }, true)
  expect(pie.cats).toHaveLength(40)
  expect([pie.cats.at(-1), pie.series[0]?.vals.at(-1)]).toEqual(['Boshqalar', 11])
})

test('parts of a table that lie apart make one chart', () => {
  const { workbook, evaluation } = bookOf({
    A1: '7',
    B1: 'Ism',
    C1: '1',
    D1: 'Jami',
    B2: 'Ali',
    C2: '2',
    D2: '5',
    B3: 'Vali',
    C3: '3',
    D3: '6',
  })
  // Column C holds numbers too and would turn up as a series if the gap were filled. Both parts
  // cover the same rows, without which seriesOfRange gives null.
  const chart = { type: 'col', ref: 'B1:B3;D1:D3', x: 0, y: 0, w: 0, h: 0 } as const
  const data = chartData(chart, { workbook, evaluation, sheet: 0 })
  expect([data?.cats, data?.series.map(({ name, vals }) => [name, vals])]).toEqual([
    ['Ali', 'Vali'],
    [['Jami', [5, 6]]],
  ])
})

test.each(['(Varaq1!$A$2:$A$3,Varaq1!$A$5)', 'Varaq1!$A$2:$A$3,Varaq1!$A$5'])(
  'points of %s are those of all its parts',
  val => {
    // A4 is a total between the parts: reading A2 to A5 as one range would add a 3 to the values.
    const { workbook, evaluation } = bookOf({ A2: '1', A3: '2', A4: '=SUM(A2:A3)', A5: '4' })
    const data = chartData(chart({ series: [{ val }] }), { workbook, evaluation, sheet: 0 })
    expect(data?.series[0]?.vals).toEqual([1, 2, 4])
  },
)
