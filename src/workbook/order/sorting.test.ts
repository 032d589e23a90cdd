/*
 * Pins down how sorting an area reorders its records and rewrites their formulas, and how the
 * table around a cell is found. The sorting cases build a small book, hand `sortRows` a callback
 * for computed values and compare what the sheet then holds. The later ones sort nothing and ask
 * only for blocks, headings and titles.
 */
import { expect, test } from 'vitest'
import { tableAt } from '../tables/table-at'
import { area, bookOf, put, textsOf } from '../testing'
import { currentRegion } from './region'
import { sortRows } from './sorting'

const column = (texts: readonly string[]) => Object.fromEntries(texts.map((text, i) => [`A${i + 1}`, text]))

// Numbers come before texts, and texts before errors. In Uzbek, oʻ and ch are letters of their own
// after z, so choy ends up last. Digits inside a text count as a number, 9 before 10, whatever the
// case and accents around them.
test.each([
  [
    ['3', '', '10', 'abc', '=1/0', '2'],
    ['2', '3', '10', 'abc', '=1/0', ''],
  ],
  [
    ['oʻrik', 'olma', 'pomidor', 'choy', 'cilim'],
    ['cilim', 'olma', 'pomidor', 'oʻrik', 'choy'],
  ],
  [
    ['band 10', 'Band 9', 'bánd 8'],
    ['bánd 8', 'Band 9', 'band 10'],
  ],
])('%j is sorted as %j, and backwards with the empty ones last', (texts, sorted) => {
  for (const desc of [false, true]) {
    const { sheet, evaluation } = bookOf(column(texts))
    sortRows(sheet, area(`A1:A${texts.length}`), [{ c: 0, desc }], (r, c) => evaluation.value(0, r, c))
    // Blanks drop out before the list is turned round, as they stay last in both directions.
    // `filter` gives a new array, so reversing it in place leaves `sorted` intact.
    const filled = sorted.filter(Boolean)
    expect(textsOf(sheet)).toEqual(column(desc ? filled.reverse() : filled))
  }
})

test('rows move whole; equal ones keep their order; relative references follow', () => {
  const { sheet, evaluation } = bookOf({ A1: '2', B1: '=A1*$A$1', A2: '1', B2: 'x', A3: '1' })
  put(sheet, { A3: { v: '1', s: { b: true } } })
  sortRows(sheet, area('A1:B3'), [{ c: 0 }], (r, c) => evaluation.value(0, r, c))
  // The formula goes from row 1 to row 3: A1 becomes A3, $A$1 stays. Of the two 1s, the plain one
  // from row 2 stays ahead of the bold one.
  expect(sheet.cells).toEqual({
    A1: { v: '1' },
    B1: { v: 'x' },
    A2: { v: '1', s: { b: true } },
    A3: { v: '2' },
    B3: { v: '=A3*$A$1' },
  })
})

// =C1+B2 reads the number above and its own record, so the 100 in row 1 is a beginning and stays.
// =C1+1 reads nothing of its record, so row 1 is sorted too.
test.each([
  // What a balance begins with stays above the records.
  [
    { A1: 'Boshida', C1: '100', A2: '3', B2: '1', A3: '1', B3: '2', A4: '2', B4: '4' },
    { A1: 'Boshida', C1: '100', A2: '1', B2: '2', A3: '2', B3: '4', A4: '3', B4: '1' },
    ['=C1+B2', '=C2+B3', '=C3+B4'],
  ],
  // A numbering has its first number in the first record.
  [
    { A1: '4', B1: 'x', C1: '1', A2: '3', B2: 'y', A3: '1', B3: 'z', A4: '2', B4: 'w' },
    { A1: '1', B1: 'z', C1: '1', A2: '2', B2: 'w', A3: '3', B3: 'y', A4: '4', B4: 'x' },
    ['=C1+1', '=C2+1', '=C3+1'],
  ],
])('a column that is carried from row to row counts on in the new order: %j', (texts, sorted, carried) => {
  const formulas = Object.fromEntries(carried.map((text, i) => [`C${i + 2}`, text]))
  const { sheet, evaluation } = bookOf({ ...texts, ...formulas })
  sortRows(sheet, area('A1:C4'), [{ c: 0 }], (r, c) => evaluation.value(0, r, c))
  expect(textsOf(sheet)).toEqual({ ...sorted, ...formulas })
})

test('a column that compares records keeps none of them in its place, and colours and notes go with their records', () => {
  const { sheet, evaluation } = bookOf({ A1: '4', B1: '0', A2: '3', A3: '2', A4: '1' })
  const look = { s: { bg: '#ffff00' }, n: { a: '', t: 'Tekshirilsin' } }
  put(sheet, { B2: { v: '=A2-A1', ...look }, B3: { v: '=A3-A2' }, B4: { v: '=A4-A3' } })
  sortRows(sheet, area('A1:B4'), [{ c: 0 }], (r, c) => evaluation.value(0, r, c))
  expect(sheet.cells).toMatchObject({ A1: { v: '1' }, B1: { v: '0' }, A4: { v: '4' } })
  // The record with 3 goes from row 2 to row 3 and takes its colour and note along, while the
  // formulas stay.
  expect([sheet.cells.B2, sheet.cells.B3]).toEqual([{ v: '=A2-A1' }, { v: '=A3-A2', ...look }])
})

test('what formulas read outside the sorted rows stays the same', () => {
  const { sheet, evaluation } = bookOf(
    { A1: '5', A2: '2', B2: '=A1*A2/E2+Varaq2!C2', A3: '1', B3: '=SUM(Varaq2!C3:D3)*A3' },
    {},
  )
  // The formula of B2 moves down one row, yet only A2 becomes A3: A1 is above the area, E2 beside
  // it, and C2 on another sheet.
  sortRows(sheet, area('A2:B3'), [{ c: 0 }], (r, c) => evaluation.value(0, r, c))
  expect(textsOf(sheet)).toEqual({
    ...{ A1: '5', A2: '1', B2: '=SUM(Varaq2!C3:D3)*A2', A3: '2', B3: '=A1*A3/E2+Varaq2!C2' },
  })
})

test('the table around a cell ends at empty rows and columns, not at corners', () => {
  const { sheet } = bookOf({ A1: '1', B2: '1', C3: '1', E1: '1', A5: '1' })
  // The empty column D and row 4 keep E1 and A5 out.
  expect(currentRegion(sheet, 1, 1)).toEqual(area('A1:C3'))
  expect(currentRegion(sheet, 8, 8)).toEqual(area('I9'))
})

test.each([
  [{ A1: 'Ism', B1: 'Yosh', A2: 'Ali', B2: '25' }, true],
  [{ A1: 'Ism', B1: '2020', A2: 'Ali', B2: '25' }, false],
  [{ A1: 'Ism', B1: 'Yosh', A2: 'Ali', B2: 'oʻn' }, false],
])('%j has a header: %s', (texts, header) => {
  const { sheet, evaluation } = bookOf(texts)
  const value = (r: number, c: number) => evaluation.value(0, r, c)
  const hasHeader = () => tableAt(sheet, 0, 0, value).heading?.isGuess === false
  expect(hasHeader()).toBe(header)
  // Bold in A1 alone is enough for a header, even with a number in B1 or texts throughout.
  put(sheet, { A1: { v: 'Ism', s: { b: true } } })
  expect(hasHeader()).toBe(true)
})

test.each([
  [{ A1: 'Jurnal', A2: 'Ism', B2: 'Baho', A3: 'Ali', B3: '5', A4: 'Vali', B4: '4' }, 'A2:B4'],
  [{ A1: 'Ali', A2: 'Vali', B2: '5', A3: 'Soli', B3: '4' }, 'A1:B3'],
  [{ A1: 'Ali', A2: 'Vali' }, 'A1:A2'],
])('of %j the table is %s', (texts, table) => {
  const { sheet, evaluation } = bookOf(texts)
  const value = (r: number, c: number) => evaluation.value(0, r, c)
  const { area: block, titles } = tableAt(sheet, 1, 0, value)
  // Titles are cut off first: with Jurnal in row 1, `titles.last` is 0 and the table starts at
  // `r1` 1, which is A2.
  expect({ ...block, r1: titles ? titles.last + 1 : block.r1 }).toEqual(area(table))
})
