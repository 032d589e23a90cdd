/*
 * Runs formula texts through the rewriting functions and compares the results character by
 * character, so odd spacing, reversed ranges and quoted texts must survive too. Most cases sit in
 * tables of input, parameters and expected text. Rows and columns in the parameters count from 0,
 * while the formulas count rows from 1. The cases share no state and can run in any order.
 */
import { expect, test } from 'vitest'
import { adjust } from './adjust'
import { fromExcel, toExcel } from './file-form'
import type { Axis } from './lines'
import { follow } from './moved-cells'
import { dropSheet, fnsIn, namesIn, refsIn, renameName, renameSheet } from './names'
import { shift, transpose } from './rewrite'
import { overSheets, withoutSheetRanges, withSheetRanges } from './sheet-ranges'

// XFD is the last column, so one step right loses XFD1, and its "#" goes with it because a lost
// reference gets no spill sign. In "$B:B" moved left only the end without "$" moves, which gives
// "$B:A".
test.each([
  ['A1+$B$2+C$3+$D4', 1, 1, 'B2+$B$2+D$3+$D5'],
  ['A1', -1, 0, '#REF!'],
  ['A1#+XFD1#', 1, 1, 'B2#+#REF!'],
  ['SUM( B:B ; "A1" )', 0, 1, 'SUM( C:C ; "A1" )'],
  ['$B:B+A:A', 0, -1, '$B:A+#REF!'],
  ['$3:5', 2, 0, '$3:7'],
  ["'Varaq1'!A1+'Sotuv 2024'!A1", 1, 0, "Varaq1!A2+'Sotuv 2024'!A2"],
  ['LOG10(1E3)+AB12X+"', 1, 1, 'LOG10(1E3)+AB12X+"'],
])('%s moved by %i rows and %i columns is %s', (text, rows, columns, moved) => {
  expect(shift(text, rows, columns)).toBe(moved)
})

test('a transposed paste swaps the way references point', () => {
  // The formula goes from B1 (0, 1) to D4 (3, 3). A1 lies one column to the left, which becomes
  // one row up: row 3 + 0 - 1 = 2, column 3 + 0 - 0 = 3, so D3. In A$1 the row stays and only the
  // column is computed.
  expect(transpose('A1+$A$1+A$1', 0, 1, 3, 3)).toBe('D3+$A$1+D$1')
})

// A positive count inserts before the index, a negative one deletes from it on. Deleting 8 rows
// from index 2 takes rows 3 to 10, so a range ending in row 5 shrinks to row 2. A range is lost
// only when all its cells go.
test.each<[string, Axis, number, number, string]>([
  ['A1:B5+A5+A2', 'row', 2, 2, 'A1:B7+A7+A2'],
  ['$A$1:B5', 'row', 0, 2, '$A$3:B7'],
  ['B5 : A1', 'row', 2, -8, 'B2 : A1'],
  ['A1:B5', 'row', 0, -2, 'A1:B3'],
  ['SUM(A1:B5)+A6', 'row', 0, -5, 'SUM(#REF!)+A1'],
  ['A3+SUM(A3:A3)', 'row', 2, -1, '#REF!+SUM(#REF!)'],
  ['B:D+1:3+B1', 'col', 2, 1, 'B:E+1:3+B1'],
  ['D:B', 'col', 0, -2, 'B:A'],
  ['A1:A1048576+A1048576', 'row', 5, 1, 'A1:A1048576+#REF!'],
  ['Ikki!A1:A10+Narx+"A9"', 'row', 0, 1, 'Ikki!A1:A10+Narx+"A9"'],
])('%s after a change of the %s at %i by %i is %s', (text, axis, at, n, changed) => {
  // The first name is the sheet of the formula, the second the sheet that changes; they must match
  // whatever their case.
  expect(adjust(text, 'Varaq1', 'VARAQ1', axis, at, n)).toBe(changed)
})

test('both ends of a range on another sheet move with that sheet alone', () => {
  expect(adjust('Ikki!A1:A10+A9', 'Varaq1', 'ikki', 'row', 3, 1)).toBe('Ikki!A1:A11+A9')
})

// A range follows when all of it was moved; B2:B9 holds cells that stay behind, so it is kept. Row
// and column are where the top left cell B2 lands.
test.each([
  ['$B$3+B6+SUM(B5:B2)+SUM(B2:B9)', 1, 4, '$E$3+B6+SUM(E5:E2)+SUM(B2:B9)'],
  // One row down: a total goes on to include the last row.
  ['SUM(B1:B5)+SUM(A1:B5)+SUM(B:B)', 2, 1, 'SUM(B1:B6)+SUM(A1:B5)+SUM(B:B)'],
  // Far away, the rows between would come into the total.
  ['SUM(B1:B5)+B2#', 19, 1, 'SUM(B1:B5)+B20#'],
])('%s after B2:B5 went to row %i, column %i is %s', (text, r, c, followed) => {
  const from = { sheet: 'Varaq1', r1: 1, c1: 1, r2: 4, c2: 1 }
  expect(follow(text, { from, to: { sheet: 'varaq1', r, c } }, 'Varaq1')).toBe(followed)
})

test('references follow cells to another sheet, also those of a formula that goes along', () => {
  const moved = { from: { sheet: 'Varaq1', r1: 1, c1: 1, r2: 4, c2: 1 }, to: { sheet: 'Ikki', r: 0, c: 3 } }
  expect(follow('B2+C1+SUM(B2:B5)', moved, 'Varaq1')).toBe('Ikki!D1+C1+SUM(Ikki!D1:D4)')
  expect(follow('Varaq1!B2+B2', moved, 'Ikki')).toBe('Ikki!D1+B2')
  // The fourth argument is the sheet the formula itself lands on. There D1 needs no prefix, while
  // C1, which stayed behind, gains one.
  expect(follow('B2+C1', moved, 'Varaq1', 'Ikki')).toBe('D1+Varaq1!C1')
})

test('references and names follow their sheet', () => {
  const renamed = renameSheet('Varaq1!A1+Varaq1!Narx+varaq1!B:B+"Varaq1!A1"', 'varaq1', 'Sotuv 2024')
  expect(renamed).toBe(`'Sotuv 2024'!A1+'Sotuv 2024'!Narx+'Sotuv 2024'!B:B+"Varaq1!A1"`)
  expect(dropSheet('SUM(Ikki!A1:B5)+Ikki!C1#+Ikki!Narx+A1', 'IKKI')).toBe('SUM(#REF!)+#REF!+Ikki!Narx+A1')
})

test('names are renamed and listed apart from functions and texts', () => {
  expect(renameName('narx*Narx(1)+"narx"+Ikki!NARX', 'Narx', 'Baho')).toBe('Baho*Narx(1)+"narx"+Ikki!Baho')
  expect(namesIn('narx+SUM(A1,soni)')).toEqual(['narx', 'soni'])
  expect(fnsIn('_xlfn.xlookup(1,A1:A2,sum (B1))')).toEqual(['XLOOKUP', 'SUM'])
})

test('every reference is found with its place', () => {
  const [range, column, spill] = refsIn('SUM(A1:B2,C:C)+D4#')
  // Places count characters from 0: "SUM(" takes up 0 to 3, so the range starts at 4.
  expect(range).toMatchObject({ r1: 0, c1: 0, r2: 1, c2: 1, p: 4, len: 5 })
  expect(column).toMatchObject({ r1: 0, c1: 2, r2: 1048575, c2: 2 })
  // The length of 3 takes in the "#".
  expect(spill).toMatchObject({ r1: 3, c1: 3, len: 3, spill: true })
})

// Semicolons between arguments become commas, but those in an array part its rows and stay. In LET
// a name gets its prefix only after its own value: the y inside SUM(x;y) is still bare, as is the
// x behind the closing bracket.
test.each([
  ['IF(A1>0;ROST;XLOOKUP(1;B:B;C:C))', 'IF(A1>0,TRUE,_xlfn.XLOOKUP(1,B:B,C:C))'],
  ['SUM({1;2};";")', 'SUM({1;2},";")'],
  ['_xlfn.sort(A1:A9)', '_xlfn._xlws.SORT(A1:A9)'],
  ['MUNIT(NETWORKDAYS.INTL(A1;B1;11))', '_xlfn.MUNIT(NETWORKDAYS.INTL(A1,B1,11))'],
  ['Ro’yxat!A1+Oʻquv!A1;\u00a0"\u00a0"', `'Ro’yxat'!A1+Oʻquv!A1, "\u00a0"`],
  ['LET(x;x+1;y; SUM(x;y);x*y+z)+x', '_xlfn.LET(_xlpm.x,x+1,_xlpm.y, SUM(_xlpm.x,y),_xlpm.x*_xlpm.y+z)+x'],
])('%s is stored as %s', (text, stored) => {
  expect(toExcel(text)).toBe(stored)
})

test('a stored formula is read without its prefixes, texts as they are', () => {
  expect(fromExcel(`_xlfn._xlws.FILTER(A:A,_xlpm.x>'5" quvur'!A1)&"_xlfn."`)).toBe(
    `FILTER(A:A,x>'5" quvur'!A1)&"_xlfn."`,
  )
})

test('cells of several sheets are written out, take in sheets that come between, and go back into files', () => {
  const sheets = ['Yanvar', 'Fevral 2026', 'Mart', 'Yil']
  const out = withoutSheetRanges('SUM(yanvar:Mart!B5;1)', sheets, ';')
  expect(out).toBe("SUM((Yanvar!B5;'Fevral 2026'!B5;Mart!B5);1)")
  expect(withSheetRanges(out, sheets)).toBe('SUM(Yanvar:Mart!B5;1)')
  // "May" is no sheet in the list, so the range is left as typed.
  expect(withoutSheetRanges('SUM(Yanvar:May!B5)', sheets)).toBe('SUM(Yanvar:May!B5)')
  expect(overSheets(out, sheets, ['Yanvar', 'Yangi', 'Fevral 2026', 'Mart', 'Yil'])).toBe(
    "SUM((Yanvar!B5;Yangi!B5;'Fevral 2026'!B5;Mart!B5);1)",
  )
  expect(overSheets(out, sheets, ['Yanvar', 'Fevral 2026', 'Yil'])).toBe(
    "SUM((Yanvar!B5;'Fevral 2026'!B5);1)",
  )
  // Nothing here may be taken for a written-out range: the first is a text, the second has the
  // bracket of SUM itself, and the third names sheets 0 and 2, which aren't neighbours.
  const lists = '"(A!B5,B!B5)"&SUM(Yanvar!B5,Mart!B5)+SUM((Yanvar!B5,Mart!B5))'
  expect(overSheets(lists, sheets, ['Yanvar', 'Mart', 'Yil'])).toBe(lists)
})

// The column number counts from the range's first column, so it grows only when columns come
// between that one and the one it finds. With a single row, the second argument of INDEX is a
// column too: 3 becomes 4 in A1:C1, but stays a row number in A1:C9.
test.each([
  ['VLOOKUP(3,A3:K7,11,0)', 1, 1, 'VLOOKUP(3,A3:L7,12,0)'],
  ['VLOOKUP(3,$B:$D,3,0)+VLOOKUP(3,B:D,2,0)', 3, 1, 'VLOOKUP(3,$B:$E,4,0)+VLOOKUP(3,B:E,2,0)'],
  ['VLOOKUP(3,Narx!A3:K7,11,0)', 1, 1, 'VLOOKUP(3,Narx!A3:K7,11,0)'],
  ['VLOOKUP(3,B3:K7,2,0)', 0, 1, 'VLOOKUP(3,C3:L7,2,0)'],
  ['VLOOKUP(3,A3:K7,2,0)', 1, -1, 'VLOOKUP(3,A3:J7,#REF!,0)'],
  ['INDEX(A1:C9,MATCH(1,A1:A9,0),3)', 1, 2, 'INDEX(A1:E9,MATCH(1,A1:A9,0),5)'],
  ['INDEX(A1:C1,3)', 1, 1, 'INDEX(A1:D1,4)'],
  ['INDEX(A1:A9,3)', 0, 1, 'INDEX(B1:B9,3)'],
  ['INDEX(A1:C9,3)', 1, 1, 'INDEX(A1:D9,3)'],
])('%s still finds its column when at %i %i come', (text, at, n, after) => {
  expect(adjust(text, 'Varaq1', 'Varaq1', 'col', at, n)).toBe(after)
})
