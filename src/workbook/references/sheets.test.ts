/*
 * Checks the sheet operations and the defined names together on small workbooks, since both rest
 * on the same rewriting of references. The workbooks come from bookOf with one object of cell
 * texts per sheet, and the tests count on their sheets being called Varaq1 and Varaq2. The
 * operations change the workbook in place, so the expectations read the same objects after the
 * call. Where cells are computed, values are asked for by sheet, row and column, counted from 0.
 */
import { expect, test } from 'vitest'
import { area, bookOf, put, textsOf } from '../testing'
import { faultIn, rangeOfName, refOfArea, replaceNames, validName } from './names'
import {
  addSheet,
  cleanSheetName,
  copySheet,
  deleteSheet,
  moveSheet,
  renameSheet,
  uniqueName,
} from './sheets'

// Forbidden signs go before the trimming, so a name made of nothing else ends up empty and the
// caller has to cope with that.
test.each([
  ['Q1/Q2 [final]', 'Q1Q2 final'],
  ["  'Oylik' ", 'ʻOylikʻ'],
  ['x'.repeat(40), 'x'.repeat(31)],
  [' ?* ', ''],
])('the typed sheet name %j becomes %j', (typed, name) => {
  expect(cleanSheetName(typed)).toBe(name)
})

test('the charts of a copied sheet show the copy', () => {
  const { workbook, sheet } = bookOf({}, {})
  // A series name is a reference only with its "=", while val and cat are references without one.
  // Only what names the copied sheet turns to the copy, so cat keeps pointing at Varaq2.
  const series = [{ name: '=Varaq1!$B$1', val: 'Varaq1!$B$2:$B$4', cat: 'Varaq2!$A$2:$A$4' }]
  sheet.charts = [{ type: 'col', x: 0, y: 0, w: 160, h: 120, series }]
  copySheet(workbook, 0)
  expect(workbook.sheets[1]?.charts[0]?.series).toEqual([
    { name: "='Varaq1 (2)'!$B$1", val: "'Varaq1 (2)'!$B$2:$B$4", cat: 'Varaq2!$A$2:$A$4' },
  ])
  expect(sheet.charts[0]?.series).toEqual(series)
})

test('names of sheets stay distinct and short enough', () => {
  const { workbook, sheet } = bookOf({}, {})
  copySheet(workbook, 0)
  copySheet(workbook, 0)
  // Six times five signs make 30, and " (2)" would bring it to 34. The base is therefore cut to 31
  // - 4 = 27 signs, five whole words and "uz", before the number is put behind it.
  sheet.name = 'uzun '.repeat(6)
  // Four sheets exist by now, so the search starts at 5 and the new sheet gets index 4.
  expect(addSheet(workbook)).toBe(4)
  expect(uniqueName(workbook, 'VARAQ2')).toBe('VARAQ2 (2)')
  copySheet(workbook, 0)
  const long = `${'uzun '.repeat(5)}uz (2)`
  expect(workbook.sheets.map(({ name }) => name)).toEqual([
    sheet.name,
    long,
    'Varaq1 (3)',
    'Varaq1 (2)',
    'Varaq2',
    'Varaq5',
  ])
})

// Sheet names match in any case, but a text in quotation marks that looks like a reference stays
// as it is.
test('everything follows a renamed sheet', () => {
  const { workbook, sheetAt } = bookOf({ A1: '=varaq2!A1+"Varaq2!A1"' }, {})
  workbook.names = [{ name: 'jami', ref: 'Varaq2!$A$1', sheet: 'Varaq2' }]
  sheetAt(0).dv = [{ sqref: 'A1', type: 'list', f1: 'Varaq2!A1:A9' }]
  sheetAt(0).charts = [{ type: 'col', x: 0, y: 0, w: 480, h: 300, ref: 'Varaq2!A1:C7' }]
  sheetAt(0).pivots = [{ src: 'Varaq2!A1:C7', row: 0, val: 1 }]
  renameSheet(workbook, 1, 'Oylik hisobot')
  expect(sheetAt(0)).toMatchObject({
    cells: { A1: { v: `='Oylik hisobot'!A1+"Varaq2!A1"` } },
    dv: [{ f1: "'Oylik hisobot'!A1:A9" }],
    charts: [{ ref: "'Oylik hisobot'!A1:C7" }],
    pivots: [{ src: "'Oylik hisobot'!A1:C7" }],
  })
  // The owner of a name is no reference in a formula, so renameSheet has to change it in a step of
  // its own.
  expect(workbook.names).toEqual([{ name: 'jami', ref: "'Oylik hisobot'!$A$1", sheet: 'Oylik hisobot' }])
})

test('references to a deleted sheet are lost, names that belong to it go', () => {
  const { workbook, sheet } = bookOf({ A1: '=Varaq2!B3*2', A2: '=SUM(Varaq2!A1:A9)', A3: '=A1' }, {})
  // The first name goes because of its owner, though its formula mentions no sheet. The second
  // belongs to the workbook and stays with a lost reference.
  workbook.names = [
    { name: 'a', ref: '1', sheet: 'Varaq2' },
    { name: 'b', ref: 'Varaq2!A1' },
  ]
  deleteSheet(workbook, 1)
  expect(textsOf(sheet)).toEqual({ A1: '=#REF!*2', A2: '=SUM(#REF!)', A3: '=A1' })
  expect(workbook.names).toEqual([{ name: 'b', ref: '#REF!' }])
})

// The formula text on the copy stays =narx*kurs. It gives 7*2 = 14 there because the copy gets its
// own narx, which comes before the workbook's; the source still gives 5*2 = 10. Nobody copies
// kurs, as it belongs to no sheet and doesn't mention the source, hence three names.
test.each(['Varaq1', undefined])('a copy has its own cells under the names of its sheet: %s', owner => {
  const { workbook, evaluation, sheetAt } = bookOf({ A1: '5', B1: '=narx*kurs' }, { A1: '2' })
  workbook.names = [
    { name: 'narx', ref: 'Varaq1!$A$1', sheet: owner },
    { name: 'kurs', ref: 'Varaq2!$A$1' },
  ]
  const copy = copySheet(workbook, 0)
  put(sheetAt(copy), { A1: { v: '7' } })
  expect([evaluation.value(copy, 0, 1), evaluation.value(0, 0, 1)]).toEqual([14, 10])
  expect(workbook.names).toHaveLength(3)
})

test('a sheet moves to its neighbour and stays at the end', () => {
  const { workbook } = bookOf({}, {})
  // The second call finds no neighbour to the right and gives back the index it got.
  expect([moveSheet(workbook, 0, 1), moveSheet(workbook, 1, 1)]).toEqual([1, 1])
  expect(workbook.sheets.map(({ name }) => name)).toEqual(['Varaq2', 'Varaq1'])
})

test.each([
  ['Sotuv_2026.yil', true],
  ['Оғирлик', true],
  ['oʻrtacha', true],
  ['TRUE', false],
  ['r', false],
  ['Dollar', true],
  ['ab12', false],
  ['1abc', false],
  ['mening nomim', false],
])('%s can be a name: %s', (text, valid) => {
  expect(validName(text)).toBe(valid)
})

test('a name for whole columns ends with the data', () => {
  const { sheet } = bookOf({})
  sheet.name = 'Oylik hisobot'
  expect(refOfArea(sheet, area('C1:C1048576'), { rows: 40, cols: 5 })).toBe("'Oylik hisobot'!$C$1:$C$40")
})

// A reference without a sheet means the sheet of the context, here the first. Functions that give
// a reference count as well, and a range isn't cut to the cells in use.
test.each([
  ['Varaq2!$B$2:$C$90', { sheet: 'Varaq2', ...area('B2:C90') }],
  ['A1', { sheet: 'Varaq1', ...area('A1') }],
  ['OFFSET(Varaq1!$A$1,0,0,2,1)', { sheet: 'Varaq1', ...area('A1:A2') }],
  ['0.12', null],
])('a name for %s leads to %o', (ref, range) => {
  const { evaluation } = bookOf({ A1: '1', A2: '2' }, { C3: '1' })
  expect(rangeOfName({ name: 'x', ref }, evaluation.context(0, 0, 0))).toEqual(range)
})

test('formulas follow all names that a list renames at once', () => {
  const { workbook, sheet, sheetAt } = bookOf({ A1: '=bir+ikki' }, { A1: '=bir+Varaq1!bir' })
  const [one, two, own, sum] = (workbook.names = [
    { name: 'bir', ref: '1' },
    { name: 'ikki', ref: '2' },
    { name: 'bir', ref: '3', sheet: 'Varaq2' },
    { name: 'jami', ref: 'bir+ikki' },
  ])
  // Each `was` has to be the very object in workbook.names, because renamed entries are looked up
  // by identity. The first two swap names without one change running into the other. The fourth
  // gets a new formula too, so it counts as a new name and no formula would follow it.
  replaceNames(workbook, [
    { ...one, name: 'ikki', was: one },
    { ...two, name: 'bir', was: two },
    { ...own, was: own },
    { ...sum, name: 'hammasi', ref: '0', was: sum },
    { name: 'yangi', ref: '=5' },
  ] as Parameters<typeof replaceNames>[1])
  // On Varaq2 a plain bir means that sheet's own name and stays, while Varaq1!bir finds the
  // workbook's and becomes ikki.
  expect([textsOf(sheet), textsOf(sheetAt(1))]).toEqual([{ A1: '=ikki+bir' }, { A1: '=bir+Varaq1!ikki' }])
  expect(workbook.names?.map(({ name, ref }) => `${name}=${ref}`)).toEqual([
    'ikki=1',
    'bir=2',
    'bir=3',
    'hammasi=0',
    'yangi=5',
  ])
})

// Names clash without regard to case, but only under the same owner. The first row at fault is the
// one reported.
test.each([
  [[{ name: 'a b', ref: '1' }], { fault: 'name', name: 'a b' }],
  [[{ name: 'a', ref: '1+' }], { fault: 'formula', name: 'a', message: 'Formula toʻliq emas' }],
  [
    [
      { name: 'Foiz', ref: '1' },
      { name: 'FOIZ', ref: '2' },
    ],
    { fault: 'taken', name: 'Foiz' },
  ],
  [
    [
      { name: 'Foiz', ref: '1' },
      { name: 'Foiz', ref: '2', sheet: 'Varaq2' },
    ],
    null,
  ],
])('the names %j: %o', (names, fault) => {
  expect(faultIn(names)).toEqual(fault)
})
