/*
 * Inserts and deletes rows and columns in small workbooks and checks that cells, formulas, ranges
 * and whatever else is kept by line number end up in the right place. Most cases build two sheets,
 * change the first one and read both back, since formulas on the second have to follow as well.
 * The changes happen in place, so a test that needs the state before them has to keep it
 * beforehand. Positions count from 0 and a negative number deletes, so 'row', 2, -3 takes away
 * rows 3 to 5 as formulas name them.
 */
import { expect, test } from 'vitest'
import { cellsNow, everyFormula, putBackCells } from '../cells'
import { bookOf } from '../testing'
import { newSheet, type SheetModel, type Workbook } from '../workbook'
import { canInsert, deleteLines, shiftAxis } from './lines'
import { addReferenceField } from './references'
import { renameSheet } from './sheets'

/**
 * The given fields replace those of a new sheet but aren't copied deeply: objects inside them are
 * the ones that the change then writes to.
 */
function book(fields: Partial<SheetModel> = {}, others: Partial<SheetModel> = {}): Workbook {
  const sheets = [
    { ...newSheet('Varaq1'), ...fields },
    { ...newSheet('Varaq2'), ...others },
  ]
  return { active: 0, sheets }
}
const first = ({ sheets }: Workbook) => sheets[0] as SheetModel
const second = ({ sheets }: Workbook) => sheets[1] as SheetModel

test('deleted rows take their cells along, formulas on every sheet follow the rest', () => {
  const formulas = ['=A4', '=A6', '=SUM(A2:A10)', '=SUM(A3:A5)', '=SUM(A:A)']
  // The formulas stand in B1 to F1, above the deleted rows, so only their texts change and not
  // their places.
  const cells = Object.fromEntries(formulas.map((v, i) => [`${'BCDEF'[i]}1`, { v }]))
  const workbook = book(
    { cells: { ...cells, A4: { v: '4' }, A6: { v: '6', n: { a: '', t: 'izoh' } } } },
    { cells: { A1: { v: '=Varaq1!A6+A6' } } },
  )
  // Rows 3 to 5 go. A4 is lost, A6 moves up to A3, and A2:A10 shrinks by three rows to A2:A7.
  // A3:A5 lies wholly in the gap and leaves #REF!, while A:A has no row numbers to change.
  shiftAxis(workbook, first(workbook), 'row', 2, -3)
  expect(first(workbook).cells).toEqual({
    B1: { v: '=#REF!' },
    C1: { v: '=A3' },
    D1: { v: '=SUM(A2:A7)' },
    E1: { v: '=SUM(#REF!)' },
    F1: { v: '=SUM(A:A)' },
    A3: { v: '6', n: { a: '', t: 'izoh' } },
  })
  // Without a sheet name A6 means the formula's own sheet, where no row was deleted, so only the
  // first reference moves.
  expect(second(workbook).cells['A1']?.v).toBe('=Varaq1!A3+A6')
})

test('several runs of rows go at once, as they would one after the other from below', () => {
  const formulas = ['=A4+A7', '=SUM(A2:A10)', '=SUM(A3:A4)', '=SUM(A4:A8)', '=A9']
  // A function, so that each workbook gets objects of its own: the filter and the rules are
  // changed in place, and shared ones would be moved twice.
  const fields = (): Partial<SheetModel> => ({
    cells: {
      ...Object.fromEntries(formulas.map((v, i) => [`${'BCDEF'[i]}1`, { v }])),
      ...{ A5: { v: 'besh' }, A9: { v: 'toʻqqiz' } },
    },
    cf: [{ sqref: 'A3:A9', type: 'expression', f: ['A3>$A$6'] }],
    hidR: { 8: true },
    freezeR: 4,
    merges: [{ r1: 3, c1: 0, r2: 7, c2: 1 }],
    filter: { r: 0, c1: 0, c2: 1, ex: {} },
  })
  const [together, apart] = [book(fields()), book(fields())]
  // Both ends of a run are included: rows 3 and 4 go, and rows 7 and 8.
  deleteLines(together, first(together), 'row', [
    [2, 3],
    [6, 7],
  ])
  // The lower run has to go first. After rows 3 and 4 had gone, rows 7 and 8 would stand at 5 and
  // 6, and index 6 would hit the wrong ones.
  shiftAxis(apart, first(apart), 'row', 6, -2)
  shiftAxis(apart, first(apart), 'row', 2, -2)
  expect(together).toEqual(apart)
  expect(first(together).cells).toMatchObject({
    C1: { v: '=SUM(A2:A6)' },
    A3: { v: 'besh' },
    A5: { v: 'toʻqqiz' },
  })
})

const merge = { r1: 0, c1: 1, r2: 2, c2: 2 }
// Rows inserted above the merge move it, rows inserted inside stretch it: with 1 and 2 its first
// row stays at 0 and its last goes from 2 to 4. Deleting two of three rows leaves B1:C1, which is
// still a merge because it covers two cells.
test.each([
  [0, 2, { r1: 2, c1: 1, r2: 4, c2: 2 }],
  [1, 2, { r1: 0, c1: 1, r2: 4, c2: 2 }],
  [0, -2, { r1: 0, c1: 1, r2: 0, c2: 2 }],
  [0, -3, undefined],
])('rows at %i changed by %i: a merge of B1:C3 follows', (at, n, after) => {
  const workbook = book({ merges: [merge] })
  shiftAxis(workbook, first(workbook), 'row', at, n)
  expect(first(workbook).merges[0]).toEqual(after)
})

test('a merged cell keeps its text when its first rows go', () => {
  const merges = [{ r1: 1, c1: 0, r2: 3, c2: 0 }]
  const workbook = book(
    { cells: { A2: { v: '=SUM(B2:B4)' }, B4: { v: '7' } }, merges },
    { cells: { A1: { v: '=Varaq1!A2+Varaq1!B4' } } },
  )
  // Rows 2 and 3 go, and with them the cell that holds the text of A2:A4. A4 takes the text over
  // before the deletion and then moves up to A2, so the formula on the other sheet still finds it
  // instead of ending in #REF!.
  shiftAxis(workbook, first(workbook), 'row', 1, -2)
  expect(first(workbook).cells).toEqual({ A2: { v: '=SUM(B2:B2)' }, B2: { v: '7' } })
  expect(second(workbook).cells['A1']?.v).toBe('=Varaq1!A2+Varaq1!B2')
})

test('whatever names a column follows when a column comes', () => {
  const bar = (max: string) => `<x14:cfvo type="formula"><xm:f>${max}</xm:f></x14:cfvo>`
  const workbook = book(
    {
      colW: { 1: 100, 3: 50 },
      hidC: { 2: true },
      freezeC: 1,
      filter: { r: 0, c1: 1, c2: 3, ex: { 2: ['a'] }, cond: { 3: { avg: 'above' } } },
      cf: [
        { sqref: 'B1:B9 $D$4', type: 'expression', f: ['B1>"B1"'] },
        { sqref: 'B1', type: 'dataBar', later: bar('$B$1*2') },
      ],
      dv: [{ sqref: 'A:C', type: 'list', f1: 'Varaq2!B1:B9' }],
      charts: [
        {
          type: 'col',
          x: 0,
          y: 0,
          w: 480,
          h: 300,
          ref: 'A1:C7',
          title: 'B1',
          series: [{ name: '=B1', val: 'Varaq1!$B$2:$B$6' }],
        },
      ],
      print: { area: 'A1:C9', titleRows: '1:2' },
      protRanges: '<protectedRanges><protectedRange sqref="B2:C3" name="a"/></protectedRanges>',
    },
    { pivots: [{ src: 'Varaq1!A1:C9', row: 0, col: 1, val: 2, at: 'B3' }] },
  )
  workbook.names = [
    { name: 'narx', ref: 'Varaq1!$B$1+B1' },
    { name: 'soni', ref: 'B1', sheet: 'Varaq1' },
  ]
  // The new column comes before B: B becomes C, D becomes E, and A1:C9 grows to A1:D9 because the
  // column falls inside it.
  shiftAxis(workbook, first(workbook), 'col', 1, 1)
  // The quoted "B1" and the chart title B1 are texts, and Varaq2!B1:B9 lies on the other sheet, so
  // all three stay. The new column comes after the single frozen one and isn't frozen with it.
  expect(first(workbook)).toMatchObject({
    colW: { 2: 100, 4: 50 },
    hidC: { 3: true },
    freezeC: 1,
    filter: { r: 0, c1: 2, c2: 4, ex: { 3: ['a'] }, cond: { 4: { avg: 'above' } } },
    cf: [{ sqref: 'C1:C9 $E$4', f: ['C1>"B1"'] }, { later: bar('$C$1*2') }],
    dv: [{ sqref: 'A:D', f1: 'Varaq2!B1:B9' }],
    charts: [{ ref: 'A1:D7', title: 'B1', series: [{ name: '=C1', val: 'Varaq1!$C$2:$C$6' }] }],
    print: { area: 'A1:D9', titleRows: '1:2' },
    protRanges: '<protectedRanges><protectedRange sqref="C2:D3" name="a"/></protectedRanges>',
  })
  // Pivot fields count from the first column of the source. Columns B and C move to C and D while
  // A stays, so 1 and 2 become 2 and 3. B3 is a place on the second sheet and stays.
  expect(second(workbook).pivots).toEqual([{ src: 'Varaq1!A1:D9', row: 0, col: 2, val: 3, at: 'B3' }])
  // A bare B1 follows only in the name that belongs to Varaq1; the other name has no sheet that
  // would tell which B1 is meant.
  expect(workbook.names.map(({ ref }) => ref)).toEqual(['Varaq1!$C$1+B1', 'C1'])
})

test('a chart moves with the cells that it stands on', () => {
  const chart = { type: 'col', x: 46 + 160, y: 22 + 10 * 21 + 5, w: 480, h: 300 } as const
  const workbook = book({ charts: [{ ...chart }], rowH: { 2: 50 } })
  shiftAxis(workbook, first(workbook), 'row', 2, 3)
  // The row of height 50 moves down from index 2, and the new rows take after the row above, which
  // has no height of its own. So the chart moves by 3 * 21 and not by 3 * 50.
  expect(first(workbook).charts[0]).toMatchObject({ x: chart.x, y: chart.y + 3 * 21 })
  shiftAxis(workbook, first(workbook), 'col', 0, -1)
  expect(first(workbook).charts[0]).toMatchObject({ x: chart.x - 80 })
})

test('what has lost all its cells goes', () => {
  // The count is made from the places, so the expected text also checks that scenario b goes from
  // two cells to one.
  const scenario = (name: string, ...places: string[]) =>
    `<scenario name="${name}" count="${places.length}">${places.map(place => `<inputCells r="${place}" val="1"/>`).join('')}</scenario>`
  const scenarios = `<scenarios current="1">${scenario('a', 'A2')}${scenario('b', 'A2', 'B5')}</scenarios>`
  const workbook = book({
    protRanges: '<protectedRanges><protectedRange sqref="A2" name="a"/></protectedRanges>',
    luggage: { elements: { scenarios } },
    filter: { r: 1, c1: 0, c2: 3, ex: {} },
    freezeR: 2,
    cf: [
      { sqref: 'A2:C2', type: 'duplicateValues' },
      { sqref: 'A2 B5', type: 'duplicateValues' },
    ],
    dv: [{ sqref: 'A2', type: 'any' }],
    print: { titleRows: '2:2', land: true },
  })
  // Row 2 goes, which holds the filter's header and one of the two frozen rows. Of the rule on A2
  // and B5 only B5 is left, now B4.
  shiftAxis(workbook, first(workbook), 'row', 1, -1)
  expect(first(workbook)).toMatchObject({
    filter: null,
    freezeR: 1,
    cf: [{ sqref: 'B4' }],
    print: { land: true },
    luggage: { elements: { scenarios: `<scenarios>${scenario('b', 'B4')}</scenarios>` } },
  })
  // Emptied fields have to disappear altogether; an empty list or text left behind would fail
  // here.
  expect(first(workbook)).not.toHaveProperty('protRanges')
  expect(first(workbook)).not.toHaveProperty('dv')
  expect(first(workbook)).not.toHaveProperty('print.titleRows')
})

test.each([
  ['<table ref="A2:B2"><autoFilter ref="A2:B2"/></table>', 0],
  ['<pivotTableDefinition name="a"><location ref="A2:B2"/></pivotTableDefinition>', 0],
  ['<pivotTableDefinition name="a"><location ref="A2:B3"/></pivotTableDefinition>', 1],
  ['<singleXmlCells><singleXmlCell r="A2"><xmlCellPr/></singleXmlCell></singleXmlCells>', 0],
])('a part goes with its cells: %s', (xml, left) => {
  const workbook = book({ luggage: { parts: [{ relation: 'a', type: 'b', xml }] } })
  shiftAxis(workbook, first(workbook), 'row', 1, -1)
  // The location A2:B3 keeps a row when row 2 goes, so its part stays. Where nothing is left the
  // list must still be there, since a length can't be read from undefined.
  expect(first(workbook).luggage?.parts).toHaveLength(left)
})

test('a table whose row of totals is deleted has none any more', () => {
  const xml = '<table displayName="T" ref="A1:B5" totalsRowCount="1"/>'
  const workbook = book({ luggage: { parts: [{ relation: 'a', type: 'b', xml }] } })
  // Held across both deletions, so the XML has to be rewritten in this same object.
  const part = first(workbook).luggage?.parts?.[0]
  shiftAxis(workbook, first(workbook), 'row', 3, -1)
  expect(part?.xml).toBe('<table displayName="T" ref="A1:B4" totalsRowCount="1"/>')
  // Index 3 is now the row of totals, as the table ended at row 4 after the first deletion.
  shiftAxis(workbook, first(workbook), 'row', 3, -1)
  expect(part?.xml).toBe('<table displayName="T" ref="A1:B3"/>')
})

test('a rule whose first cell is deleted goes on from the next one', () => {
  const workbook = book({
    cf: [
      { sqref: 'B3:B9', type: 'expression', f: ['$A3>B3'] },
      { sqref: 'A3 C9', type: 'expression', f: ['A3="x"'] },
    ],
    dv: [{ sqref: 'D3:D9', type: 'list', f1: '$F$1:$F$4' }],
  })
  // Formulas of a rule are written for its first cell. Once A3 goes, C9 is the first one left:
  // A3="x" is first rewritten for C9, and the deletion of two rows then makes it C7="x". Without
  // that step it would end in #REF!.
  shiftAxis(workbook, first(workbook), 'row', 2, -2)
  expect(first(workbook)).toMatchObject({
    cf: [
      { sqref: 'B3:B7', f: ['$A3>B3'] },
      { sqref: 'C7', f: ['C7="x"'] },
    ],
    dv: [{ sqref: 'D3:D7', f1: '$F$1:$F$2' }],
  })
})

test('values keep others from being pushed off the sheet, mere looks don’t', () => {
  const workbook = book({ cells: { A1048576: { v: 'oxirgi' }, XFD1: { s: { b: true } } } })
  // The value stands in the last row, while the last column holds only a style, which may be lost.
  expect(canInsert(first(workbook), 'row', 5, 1)).toBe(false)
  expect(canInsert(first(workbook), 'col', 5, 1)).toBe(true)
  shiftAxis(workbook, first(workbook), 'col', 5, 1)
  expect(first(workbook).cells).toEqual({ A1048576: { v: 'oxirgi' } })
})

test('a feature registers the references it keeps', () => {
  // The callback has to store the returned text itself, and it passes over sheets without a goal.
  addReferenceField((sheet, { formula }) => {
    const own = sheet as SheetModel & { goal?: string }
    if (own.goal) own.goal = formula(own.goal)
  })
  const workbook = book({ goal: 'A5' } as Partial<SheetModel>)
  shiftAxis(workbook, first(workbook), 'row', 0, 1)
  expect(first(workbook)).toMatchObject({ goal: 'A6' })
})

test('formulas far down follow when nobody has looked at them meanwhile, also under a new name and in earlier states', () => {
  const { workbook, sheet } = bookOf({ A1000: '5', B1000: '=A1000*2+Varaq1!A999' })
  const formula = () => {
    const texts: string[] = []
    everyFormula(sheet, (text, r) => texts.push(`${r + 1}: ${text}`))
    return texts
  }
  const before = cellsNow(sheet)
  // Formulas aren't read between these steps, so changes that are put off until reading have to
  // add up correctly.
  for (let i = 0; i < 7; i++) shiftAxis(workbook, sheet, 'row', 1, 1)
  const between = cellsNow(sheet)
  shiftAxis(workbook, sheet, 'row', 1, 3)
  renameSheet(workbook, 0, 'Yanvar')
  deleteLines(workbook, sheet, 'row', [[0, 1]])
  // Seven rows and three more come, two go: 1000 + 7 + 3 - 2 = 1008, and likewise 999 becomes
  // 1007.
  expect(formula()).toEqual(['1008: =A1008*2+Yanvar!A1007'])
  putBackCells(sheet, between)
  // This state was kept after seven insertions and before the renaming, so it has to come back
  // with the old sheet name.
  expect(formula()).toEqual(['1007: =A1007*2+Varaq1!A1006'])
  putBackCells(sheet, before)
  expect(formula()).toEqual(['1000: =A1000*2+Varaq1!A999'])
})
