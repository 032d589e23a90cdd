/*
 * Checks page plans, printed parts and header texts against worked-out results. The plan tests
 * feed made-up rows and columns straight into `pagePlan`, so no sheet is needed; the others build
 * a small book and change its sheet between calls. The expected breaks rest on the room of upright
 * A4 with default margins, about 703 by 1007 px, so a change to margins or rounding moves them.
 */
import { expect, test } from 'vitest'
import { bookOf, put } from '../testing'
import type { SheetPrintSettings } from '../tool-records'
import { pageText } from './page-texts'
import { type Lines, pagePlan } from './pages'
import { partsToPrint, printedSheet } from './printed-part'

/**
 * Numbers run from 0 without gaps, so a line's number is also its place in the list.
 */
const lines = (count: number, size: number): Lines => Array.from({ length: count }, (_, at) => [at, size])
const first = (lines: Lines) => lines[0]?.[0]

test.each<
  [
    string,
    SheetPrintSettings | undefined,
    rows: number,
    cols: number,
    land: boolean,
    scale: number,
    pages: number,
  ]
>([
  ['a narrow table', undefined, 20, 6, false, 1, 1],
  ['a wide one lies down and shrinks', undefined, 20, 18, true, 0.72, 1],
  ['at its own size it takes more pages', { land: false }, 20, 18, false, 1, 3],
  ['everything on one page', { fit: true, fitW: 1, fitH: 1, land: false }, 200, 6, false, 0.24, 1],
  [
    'all rows on one page, as wide as they are',
    { fit: true, fitW: 0, fitH: 1, land: false },
    60,
    18,
    false,
    0.8,
    2,
  ],
  ['two pages down', { fit: true, fitW: 1, fitH: 2, land: false }, 200, 6, false, 0.48, 2],
  ['a scale', { scale: 250, land: false }, 10, 2, false, 2.5, 1],
  ['larger paper', { paper: 8, fit: true, fitW: 1, fitH: 0, land: true }, 20, 18, true, 1, 1],
])('%s', (_, settings, rows, cols, land, scale, pages) => {
  const plan = pagePlan(settings, lines(rows, 21), lines(cols, 80))
  expect([plan.paper.land, plan.pages.length]).toEqual([land, pages])
  // One digit allows a difference below 0.05: 1440 px of columns on 1032 px of room give 0.717,
  // which passes as 0.72.
  expect(plan.scale).toBeCloseTo(scale, 1)
})

test('a head is repeated from the page on that comes after it, and merged cells stay together', () => {
  // 47 rows of 21 px fit, but a break at 47 would part rows 46 to 50, so it moves up to 46. The
  // repeated head then takes 42 px, which leaves room for 45 rows, up to 90.
  const { pages } = pagePlan({ land: false }, lines(120, 21), lines(4, 80), { rows: [[46, 50]], cols: [] }, [
    [2, 21],
    [3, 21],
  ])
  expect(pages.map(({ titles }) => titles.length)).toEqual([0, 2, 2])
  expect(pages.map(({ rows }) => first(rows))).toEqual([0, 46, 91])
  expect(pages.flatMap(({ rows }) => rows)).toHaveLength(120)
})

test('a page begins where somebody said so, unless the sheet has to fit', () => {
  // The break at 10 lies inside the kept rows 8 to 12: a chosen break wins over keeping lines
  // together.
  const together = { rows: [[8, 12]] as const, cols: [], begins: { rows: [10, 30], cols: [2] } }
  const firsts = (settings: SheetPrintSettings) =>
    pagePlan(settings, lines(40, 21), lines(4, 80), together).pages.map(({ rows, cols }) => [
      rows[0]?.[0],
      cols[0]?.[0],
    ])
  expect(firsts({ land: false })).toEqual([
    ...[0, 10, 30].map(row => [row, 0]),
    ...[0, 10, 30].map(row => [row, 2]),
  ])
  expect(firsts({ fit: true, fitW: 1, fitH: 1 })).toEqual([[0, 0]])
})

test('paper gets what can be seen: no hidden rows, no empty looks, but charts', () => {
  const { sheet, evaluation } = bookOf({ A1: 'a', B3: 'b' })
  put(sheet, { H200: { s: { fmt: 'date' } }, C5: { s: { bd: { b: 1 } } } })
  sheet.hidR = { 1: true }
  const partOf = () => {
    const page = printedSheet(sheet, 0, evaluation)?.plan.pages[0]
    return [page?.rows.map(([r]) => r), page?.cols.map(([c]) => c)]
  }
  expect(partOf()).toEqual([
    [0, 2, 3, 4],
    [0, 1, 2],
  ])
  // The 160 px cover two columns of 80 from column 3 on, the 120 px six shown rows of 20, row 1
  // being hidden.
  sheet.charts = [{ type: 'col', x: 46 + 80 * 3, y: 22, w: 160, h: 120 }]
  expect(partOf()).toEqual([
    [0, 2, 3, 4, 5, 6],
    [0, 1, 2, 3, 4],
  ])
  sheet.print = { area: 'A1:B1' }
  expect(partOf()).toEqual([[0], [0, 1]])
  const empty = bookOf({})
  expect(printedSheet(empty.sheet, 0, empty.evaluation)).toBeNull()
})

test.each([
  ['Sahifa &P/&N', 'Sahifa 3/12'],
  ['&"Arial,Bold"&12&KFF0000&F && &A&', 'Hisobot & Varaq1&'],
  ['&D &T&B', '05.03.2026 09:07'],
])('"%s" is printed as "%s"', (text, printed) => {
  // Months count from 0, so 2 is printed as 03.
  const now = new Date(2026, 2, 5, 9, 7)
  expect(pageText(text, { page: 3, pages: 12, sheet: 'Varaq1', file: 'Hisobot', now })).toBe(printed)
})

test('repeated columns stand on the later pages, and all parts of a print area are printed', () => {
  // Eight columns fit on the first page; the repeated one leaves room for seven on the next, hence
  // 8 and 15.
  const plan = pagePlan({ land: false }, lines(5, 21), lines(20, 80), undefined, [], [[0, 80]])
  expect(plan.pages.map(({ cols, titleCols }) => [first(cols), titleCols.length])).toEqual([
    [0, 0],
    [8, 1],
    [15, 1],
  ])
  const { sheet } = bookOf({ A1: 'a', E9: 'e' })
  // Both areas count only because the first equals the chosen `print.area`.
  Object.assign(sheet, { print: { area: 'A1:B2' }, luggage: { printed: { areas: 'A1:B2 E9:F9' } } })
  expect(partsToPrint(sheet)).toEqual([{ area: 'A1:B2' }, { area: 'E9:F9' }])
})
