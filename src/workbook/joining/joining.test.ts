/*
 * Checks how formulas, rules and totals follow when rows are inserted, deleted, filled in or
 * pasted. Joining and closing gaps take two steps: the first call reads the sheet as it was, the
 * lines are then moved, and the function it returned writes what moving alone gets wrong. Typing
 * into a table goes through intoTable, which wraps the write and returns the totals that grew.
 * Expected texts are compared as formulas, not as values. Line numbers count from 0, so inserting
 * at 4 puts a row above the fifth.
 */
import { expect, test } from 'vitest'
import { copyArea } from '../clipboard/clip'
import { pasteClip } from '../clipboard/paste'
import { deleteLines, shiftAxis } from '../references/lines'
import { area, bookOf, put, type Texts, textsOf } from '../testing'
import type { CellStyle } from '../workbook'
import { closeGaps, joinInserted } from './inserted-lines'
import { joinNamedTables } from './named-tables'
import { intoTable } from './new-records'
import { ungrow } from './totals'

/** A cash book from the second row on, its total in the fifth. */
const cash: Texts = {
  ...{ A1: 'Kirim', B1: 'Qoldiq', C1: 'QQS', D1: 'Oʻrni', E1: 'Oʻsib borishi' },
  ...{ A2: '1', A3: '2', A4: '3', A5: '=SUM(A2:A4)' },
  ...{ B2: '=A2', B3: '=B2+A3', B4: '=B3+A4' },
  ...{ C2: '=A2*$E$9', C3: '=A3*$E$9', C4: '=A4*$E$9', C5: '=SUM(C2:C4)' },
  ...{ D2: '=RANK(A2,A$2:A$4)', D3: '=RANK(A3,A$2:A$4)', D4: '=RANK(A4,A$2:A$4)' },
  ...{ E2: '=SUM(A$2:A2)', E3: '=SUM(A$2:A3)', E4: '=SUM(A$2:A4)' },
}
/**
 * A second sheet that reads the records, to show whether a change reaches formulas elsewhere.
 */
const year: Texts = { A1: '=SUMIFS(Varaq1!A2:A4,Varaq1!C2:C4,">0")', A2: '=Varaq1!A4' }

/** Rows are inserted, and something is written into the first of them. */
function inserted(at: number, n = 1, text = '') {
  const { workbook, sheet, sheetAt, write } = bookOf(cash, year)
  // Has to run before the shift, while the total still stands at `at` and its range still ends
  // right above it.
  const join = joinInserted(sheet, at, n)
  shiftAxis(workbook, sheet, 'row', at, n)
  join()
  const place = `A${at + 1}`
  // An inserted row brings the balance along by itself; the other formulas of the table wait for a
  // number to be written.
  if (text) intoTable(sheet, area(place), () => write({ [place]: text }))
  return [textsOf(sheet), textsOf(sheetAt(1))] as const
}

// Row 4 lies below A2:A4, so shifting leaves every range as it is and joining alone stretches the
// totals to A5. Ranks, running sums and the other sheet must not be stretched with them.
test('a row above the totals is counted by them, and by nothing else', () => {
  const [texts, other] = inserted(4)
  expect(texts).toMatchObject({
    ...{ A6: '=SUM(A2:A5)', C6: '=SUM(C2:C5)', E4: '=SUM(A$2:A4)' },
    ...{ D2: '=RANK(A2,A$2:A$4)', D4: '=RANK(A4,A$2:A$4)' },
  })
  expect(other).toEqual(year)
})

// $E$9 becomes $E$10 because the shift moves the fixed cell down. Under the names, shifting alone
// would make the total SUM(A3:A5), so its start is drawn back to A2.
test.each<[string, number, Texts]>([
  ['above the total', 4, { B5: '=B4+A5', C5: '=A5*$E$10', E5: '=SUM(A$2:A5)' }],
  ['between others', 3, { B4: '=B3+A4', C4: '=A4*$E$10', E4: '=SUM(A$2:A4)' }],
  [
    'under the names of the columns',
    1,
    { A6: '=SUM(A2:A5)', C2: '=A2*$E$10', E2: '=SUM(A$2:A2)', E3: '=SUM(A$2:A3)' },
  ],
])('the first number of a row %s brings the formulas of the table', (_, at, texts) => {
  expect(inserted(at, 1, '7')[0]).toMatchObject(texts)
  // A line that only parts the table counts nowhere, and neither does its name.
  for (const text of ['', 'Boʻlim']) expect(inserted(at, 1, text)[0]).not.toHaveProperty(`C${at + 1}`)
})

// Shifted alone, the old B4 would read =B3+A6 and skip the two new rows. It is rewritten to read
// the line right above it, and the new rows get their own links of the chain.
test('a balance is carried through rows that come between', () => {
  const [texts] = inserted(3, 2)
  expect(texts).toMatchObject({ B3: '=B2+A3', B4: '=B3+A4', B5: '=B4+A5', B6: '=B5+A6', A7: '=SUM(A2:A6)' })
})

// Deleting row 2 alone would leave #REF! where the next balance read the lost one; moved up with
// its line, it reads B2 instead. Behind the first record stand the names of the columns, so there
// the broken reference stays.
test.each<[string, [number, number][], Texts]>([
  ['the second', [[2, 2]], { B2: '=A2', B3: '=B2+A3', C3: '=A3*$E$8' }],
  ['the last', [[3, 3]], { B3: '=B2+A3', A4: '=SUM(A2:A3)' }],
  // Nothing is known of what the first one began with.
  ['the first', [[1, 1]], { B2: '=#REF!+A2' }],
])('a balance goes on when %s row goes', (_, runs, texts) => {
  const { workbook, sheet } = bookOf(cash)
  // Reads the formulas around the gap, so it must come before the lines are deleted.
  const close = closeGaps(sheet, 'row', runs)
  deleteLines(workbook, sheet, 'row', runs)
  close()
  expect(textsOf(sheet)).toMatchObject(texts)
})

// B5 isn't a copy of the line above, but it takes over B4, which carries the balance on from B3.
// On insertion its relative reference moves with the line to B6, while $E$9 follows the shift to
// $E$11. Deleting the same two rows has to restore the foot exactly.
test('what a balance has come to at its foot leaves no row out', () => {
  const foot = { A5: 'Jami', B5: '=B4/$E$9' }
  const { workbook, sheet } = bookOf({ ...cash, ...foot })
  const join = joinInserted(sheet, 4, 2)
  shiftAxis(workbook, sheet, 'row', 4, 2)
  join()
  expect(textsOf(sheet)).toMatchObject({ B5: '=B4+A5', B6: '=B5+A6', B7: '=B6/$E$11' })
  const close = closeGaps(sheet, 'row', [[4, 5]])
  deleteLines(workbook, sheet, 'row', [[4, 5]])
  close()
  expect(textsOf(sheet)).toMatchObject(foot)
})

// A4 lies right below the list A2:A3, so a like number there makes both totals reach A4. A5 would
// leave a gap and is not counted.
test.each<[string, string, string, CellStyle?]>([
  ['A4', '5', '=SUM(A2:A4)'],
  ['A4', '=500+200', '=SUM(A2:A4)'],
  // What isn't like the numbers of the list is no part of it.
  ['A4', '=A3*12%', '=SUM(A2:A3)'],
  ['A4', 'Soliq', '=SUM(A2:A3)'],
  ['A4', '46086', '=SUM(A2:A3)', { fmt: 'date' }],
  ['A5', '5', '=SUM(A2:A3)'],
])('a total counts the next number under its list: %s %s', (place, text, total, s) => {
  const { sheet } = bookOf({ A1: 'Kirim', A2: '1', A3: '2', A6: '=SUM(A2:A3)', A7: '=AVERAGE(A2:A3)' })
  const grown = intoTable(sheet, area(place), () => put(sheet, { [place]: { v: text, s } }))
  expect(textsOf(sheet)).toMatchObject({ A6: total, A7: total.replace('SUM', 'AVERAGE') })
  // Takes back the growth of the totals; the number that was typed isn't what is checked here.
  ungrow(sheet, grown)
  expect(textsOf(sheet)['A6']).toBe('=SUM(A2:A3)')
})

// The 5 stands right below the list and would be counted if the sheet weren't protected.
test('a locked total stays', () => {
  const { sheet, write } = bookOf({ A2: '1', A4: '=SUM(A2:A2)' })
  sheet.protect = { on: true }
  intoTable(sheet, area('A3'), () => write({ A3: '5' }))
  expect(textsOf(sheet)['A4']).toBe('=SUM(A2:A2)')
})

// Each place has formulas nearby that could wrongly be stretched or copied. B4, for one, lies
// between rows with a product in D, yet gets none.
test.each<[string, string, Texts]>([
  ['a column beside the sums of rows', 'D2', { A2: 'Ali', B2: '1000', C2: '200', E2: '=SUM(B2:C2)' }],
  ['a heading between groups', 'B4', { B2: '2', C2: '3', D2: '=B2*C2', B3: '4', D3: '=B3*C3', D5: '=B5*C5' }],
  [
    'a cell far below',
    'B200',
    { C2: '5', C3: '6', C5: '=SUM(C2:C4)', D5: '=SUM(D2:D4)', C6: '=C5/3', D6: '=D5/3' },
  ],
])('a number in %s changes that cell alone', (_, place, texts) => {
  const summary = { A1: '=SUM(Varaq1!B2:C3)' }
  const { sheet, sheetAt, write } = bookOf(texts, summary)
  expect(intoTable(sheet, area(place), () => write({ [place]: '22' }))).toEqual([])
  // Compares the whole sheets, so that a formula written anywhere else fails the test too.
  expect([textsOf(sheet), textsOf(sheetAt(1))]).toEqual([{ ...texts, [place]: '22' }, summary])
})

// The inserted row comes between the group's name in row 2 and its first record. Shifting turns
// the sum into C4:C5, and joining draws its start back to C3.
test('a part of a table begins below its own name', () => {
  const { workbook, sheet, write } = bookOf({
    ...{ A1: 'Nomi', B1: 'Narxi', C1: 'Summa', A2: 'Ishlar', A3: 'Suvoq', B3: '4', C3: '=B3*2' },
    ...{ A4: 'Boʻyoq', B4: '5', C4: '=B4*2', A5: 'Jami', C5: '=SUM(C3:C4)', A6: 'Hammasi', C6: '=C5' },
  })
  // Gives the name's row a height of its own, which the new row below must not take over.
  sheet.rowH = { 1: 60 }
  const join = joinInserted(sheet, 2, 1)
  shiftAxis(workbook, sheet, 'row', 2, 1)
  join()
  // It looks like the rows of the table, not like the name above it.
  expect(sheet.rowH).toEqual({ 1: 60 })
  intoTable(sheet, area('B3'), () => write({ B3: '7' }))
  expect(textsOf(sheet)).toMatchObject({ C3: '=B3*2', C6: '=SUM(C3:C5)', C7: '=C6' })
})

// The range A2:A2 begins and ends in the same row; inserting below it must move its end alone.
test('a list of one number grows', () => {
  const { workbook, sheet } = bookOf({ A1: 'Kirim', A2: '1', A3: '=SUM(A2:A2)' })
  const join = joinInserted(sheet, 2, 1)
  shiftAxis(workbook, sheet, 'row', 2, 1)
  join()
  expect(textsOf(sheet)['A4']).toBe('=SUM(A2:A3)')
})

// All three places must come to the same ranges. Below the names, shifting would begin them at row
// 3 and turn the formula into $B3<10; when the range is drawn back to row 2, the formula has to go
// back with it.
test.each([
  ['above the total', 5, 'A2:A6', 'B2:B6', '$B2<10'],
  ['below the names', 1, 'A2:A6', 'B2:B6', '$B2<10'],
  ['between the others', 2, 'A2:A6', 'B2:B6', '$B2<10'],
])('a row inserted %s has the choices and colours of the table', (_, at, choices, colours, formula) => {
  const { workbook, sheet } = bookOf({
    ...{ A1: 'Birlik', B1: 'Soni', A2: 'kg', B2: '20', A3: 'dona', B3: '30', A4: 'kg', B4: '4' },
    ...{ A5: 'litr', B5: '50', A6: 'Jami', B6: '=SUM(B2:B5)' },
  })
  sheet.dv = [{ sqref: 'A2:A5', type: 'list', f1: '"kg,dona,litr"' }]
  sheet.cf = [{ sqref: 'B2:B5', type: 'expression', f: ['$B2<10'], style: { bg: '#ff0000' } }]
  const join = joinInserted(sheet, at, 1)
  shiftAxis(workbook, sheet, 'row', at, 1)
  join()
  expect([sheet.dv[0]?.sqref, sheet.cf[0]?.sqref, sheet.cf[0]?.f?.[0]]).toEqual([choices, colours, formula])
})

/** Three records between the names of the columns and the totals. */
function namedTable() {
  const texts = {
    A1: 'Soni',
    B1: 'Summa',
    A2: '1',
    A3: '2',
    A4: '3',
    B2: '=$A2*2',
    B3: '=$A3*2',
    B4: '=$A4*2',
    A5: 'Jami',
  }
  // One formula takes in the records alone, the other the name above them as well, so both kinds
  // of range are seen to grow.
  const book = bookOf(texts, { A1: '=SUM(Varaq1!$B$2:$B$4)', A2: '=COUNTA(Varaq1!$B$1:$B$4)' })
  const xml = '<table displayName="Savdo" ref="A1:B5" totalsRowCount="1"/>'
  book.sheet.luggage = { parts: [{ relation: 'x/table', type: '', xml }] }
  return book
}

// Unlike a plain list, a named table takes formulas on other sheets along. At 1 the start of
// $B$2:$B$4 has to be drawn back, at 2 the shift widens it by itself, and at 4 its end has to be
// stretched to row 6.
test.each([
  ['right below its names', 1],
  ['between its records', 2],
  ['right above its totals', 4],
])('a row that is inserted %s belongs to a named table', (_, at) => {
  const { workbook, sheet, sheetAt } = namedTable()
  shiftAxis(workbook, sheet, 'row', at, 2)
  // Runs after the shift, unlike joinInserted, which has to look at the sheet before it.
  joinNamedTables(workbook, sheet, at, 2)
  expect(textsOf(sheetAt(1))).toEqual({ A1: '=SUM(Varaq1!$B$2:$B$6)', A2: '=COUNTA(Varaq1!$B$1:$B$6)' })
})

// Pasting would normally keep the fixed column of $A3 and read the old table. Here the column is
// led to D, where the copy has its own first column, and the row moves from 3 to 13.
test('the copy of a named table reads its own columns', () => {
  const { workbook, evaluation, sheet } = namedTable()
  const { clip } = copyArea(workbook, evaluation, 0, area('A1:B5'))
  pasteClip(sheet, area('D11:E15'), clip)
  expect(textsOf(sheet)).toMatchObject({ B3: '=$A3*2', E13: '=D13*2' })
})
