/*
 * Checks copying, pasting and moving on small workbooks built in memory, by the texts, merges,
 * rules and looks that the cells hold afterwards. `bookOf` makes a workbook, `copyArea` takes a
 * clip from it, a target function turns the selection into an area, and one of the paste functions
 * writes there. Texts from elsewhere skip the clip and go through `plainCells` to `pasteTyped`.
 * Hidden rows are handed over as a set of zero-based rows, since the paste functions don't look at
 * a sheet's filter themselves.
 */
import { expect, test } from 'vitest'
import { createEvaluation } from '../evaluation/evaluation'
import { area, at, bookOf, put, textsOf } from '../testing'
import { copyArea, isFromClip } from './clip'
import { parseTabText } from './delimited'
import {
  cutSource,
  moveClip,
  overHidden,
  pasteClip,
  pasteSpecial,
  pasteTarget,
  pasteTyped,
  plainCells,
  specialTarget,
  typedTarget,
} from './paste'
import { packCells, unpackCells } from './travelling'

test('a copy puts the shown texts on the clipboard, as text and as a table', () => {
  const { workbook, evaluation, sheet } = bookOf({ A1: '0.5', B1: 'a<b', A2: 'x\ty' })
  // The background is no colour but markup, and the expected `style` below has nothing of it, only
  // the bold.
  put(sheet, { A1: { v: '0.5', s: { fmt: 'percent', b: true, bg: '"><script>' } } })
  const { clip, text, html } = copyArea(workbook, evaluation, 0, area('A1:B2'))
  expect(text).toBe('50%\ta<b\r\n"x\ty"\t')
  expect(html).toContain('<td style="font-weight:bold;" align="right">50%</td><td style="">a&lt;b</td>')
  // The text may come back from the clipboard with bare line feeds, and must still be known as
  // this clip's.
  expect(isFromClip(clip, text.replaceAll('\r', ''))).toBe(true)
  expect(parseTabText(`${text}\r\n`)).toEqual([
    ['50%', 'a<b'],
    ['x\ty', ''],
  ])
})

test('merged cells are copied as one', () => {
  const { workbook, evaluation, sheet } = bookOf({ A1: 'Yanvar', A2: '1', B2: '2' })
  sheet.merges = [area('A1:B1')]
  put(sheet, { A1: { v: 'Yanvar', s: { al: 'center' } } })
  const { html, text } = copyArea(workbook, evaluation, 0, area('A1:B2'))
  // The covered B1 has no `td` of its own, but keeps an empty field in the text, so that columns
  // stay in line.
  expect(html).toContain('<tr><td style="" align="center" colspan="2">Yanvar</td></tr>')
  expect(text).toBe('Yanvar\t\r\n1\t2')
})

test('a copy of whole columns reaches to the end of what is spilled', () => {
  const { workbook, evaluation, sheet } = bookOf({ A1: '=SEQUENCE(3)' })
  // Only A1 has a record. The copy has to count the spilled A2 and A3 as used, yet not run on to
  // the last row.
  expect(copyArea(workbook, evaluation, 0, area('A1:A1048576')).text).toBe('1\r\n2\r\n3')
  const { clip } = copyArea(workbook, evaluation, 0, area('A2:A3'))
  // Spilled cells have no formula of their own, so their values are what gets pasted.
  pasteClip(sheet, area('C1:C2'), clip)
  expect(textsOf(sheet)).toEqual({ A1: '=SEQUENCE(3)', C1: '2', C2: '3' })
})

test('rows that a filter hides are neither copied nor pasted over', () => {
  const { workbook, evaluation, sheet, write } = bookOf({
    A1: 'Ism',
    A2: 'Ali',
    A3: 'Vali',
    A4: 'Gʻani',
    B1: 'Oylik',
    B2: '1',
    B3: '2',
    B4: '3',
    C4: '=B4*2',
  })
  sheet.filter = { r: 0, c1: 0, c2: 2, ex: { 0: ['Vali'] } }
  // Row 2 counted from zero is the sheet's third, the one with Vali.
  const hidden = new Set([2])
  const seen = { ...evaluation, filteredRows: () => hidden }
  const { clip, text } = copyArea(workbook, seen, 0, area('A2:C4'))
  expect(text).toBe('Ali\t1\t\r\nGʻani\t3\t6')
  // The clip's rows are 1 and 3, and the shift is counted from those: C4 lands in G9, five down
  // and four right, so B4 becomes F9. Counted as if the rows were adjacent, it would be F10.
  pasteClip(sheet, pasteTarget(clip, area('E8'), { rows: 9, cols: 9 }), clip)
  expect(textsOf(sheet)).toMatchObject({ E8: 'Ali', E9: 'Gʻani', G9: '=F9*2' })

  write({ I1: '7', I2: '8' })
  const values = copyArea(workbook, seen, 0, area('I1:I2')).clip
  // Two rows are needed and the second is hidden, so B2:B3 grows to B2:B4; B3 keeps its 2.
  const target = overHidden(area('B2:B3'), 2, hidden)
  pasteClip(sheet, target, values, hidden)
  pasteTyped(sheet, overHidden(area('C2:C3'), 2, hidden), plainCells([['5'], ['6']]), hidden)
  expect(textsOf(sheet)).toMatchObject({ B2: '7', B3: '2', B4: '8', C2: '5', C4: '6' })
})

test('a block repeats over a selection that it fits into several times', () => {
  const { workbook, evaluation, sheet } = bookOf({ A1: '=$A$9', B1: '=A1' })
  const { clip } = copyArea(workbook, evaluation, 0, area('A1:B1'))
  const used = { rows: 4, cols: 4 }
  // Three columns are no multiple of the clip's two, so it goes in once, from the first cell. The
  // whole columns below do fit, and are cut at the used fourth row.
  expect(pasteTarget(clip, area('A3:C4'), used)).toEqual(area('A3:B3'))
  expect(pasteTarget(clip, area('C1:D1048576'), used)).toEqual(area('C1:D4'))
  pasteClip(sheet, pasteTarget(clip, area('C2:D3'), used), clip)
  expect(textsOf(sheet)).toMatchObject({ C2: '=$A$9', D2: '=C2', C3: '=$A$9', D3: '=C3' })
})

test('cells of a cut go with their merges, and no value changes by it', () => {
  const { workbook, evaluation, sheetAt, sheet } = bookOf(
    { A1: '=C1', A2: '=A1', C1: '5', D1: '=SUM(A1:A2)' },
    { A1: '=Varaq1!A2' },
  )
  sheet.merges = [area('A1:B1')]
  sheet.cf = [{ sqref: 'A1:A2', type: 'expression', f: ['A1>1'] }]
  workbook.names = [{ name: 'Jami', ref: 'Varaq1!$A$1:$A$2' }]
  const { clip } = copyArea(workbook, evaluation, 0, area('A1:B2'), { cut: true })
  // This has to be asked before the move: it compares the clip with what the cells hold now, and
  // afterwards they are empty.
  expect(cutSource(workbook, clip)).toBe(sheet)
  moveClip(workbook, sheet, sheetAt(1), area('B3:C4'), clip)
  expect([textsOf(sheet), sheet.merges]).toEqual([{ C1: '5', D1: '=SUM(Varaq2!B3:B4)' }, []])
  // C1 stayed behind, so the moved formula needs the name of its old sheet, while A1 came along
  // and is plainly B3 now.
  expect(textsOf(sheetAt(1))).toEqual({ A1: '=Varaq2!B4', B3: '=Varaq1!C1', B4: '=B3' })
  expect(sheetAt(1).merges).toEqual([area('B3:C3')])
  expect(workbook.names[0]?.ref).toBe('Varaq2!$B$3:$B$4')
  expect([sheet.cf, sheetAt(1).cf]).toEqual([
    undefined,
    [{ sqref: 'B3:B4', type: 'expression', f: ['B3>1'] }],
  ])
})

test('rules go on to compare with a cell that was moved', () => {
  const { workbook, evaluation, sheet } = bookOf({ A1: '1', A2: '2', C1: '=AVERAGE(A1:A2)' })
  // The formula is written for A1, the first cell of the range. For C1 it reads AND(C1>$C$1,E1>0),
  // and once C1 stands in E5 its first part becomes E5>$E$5, while E1 hasn't moved. In the rule
  // that stays, only the fixed $C$1 follows; the relative C1 is an offset that differs from cell
  // to cell.
  sheet.cf = [{ sqref: 'A1:A2 C1', type: 'expression', f: ['AND(A1>$C$1,C1>0)'] }]
  sheet.dv = [{ sqref: 'C1', type: 'list', f1: '$C$1:$C$2' }]
  const { clip } = copyArea(workbook, evaluation, 0, area('C1:C2'), { cut: true })
  moveClip(workbook, sheet, sheet, area('E5:E6'), clip)
  expect(sheet.cf).toMatchObject([
    { sqref: 'E5', f: ['AND(E5>$E$5,E1>0)'] },
    { sqref: 'A1:A2', f: ['AND(A1>$E$5,C1>0)'] },
  ])
  expect(sheet.dv).toMatchObject([{ sqref: 'E5', f1: '$E$5:$E$6' }])
})

test('hidden rows are neither moved nor written over', () => {
  const { workbook, sheet, sheetAt } = bookOf(
    { A1: '1', A2: '2', A3: '3', B1: '=A3', B2: '=A2' },
    { C2: 'x' },
  )
  sheet.filter = { r: 0, c1: 0, c2: 0, ex: {} }
  const hidden = new Set([1])
  const evaluation = createEvaluation({ workbook: () => workbook, filterRows: () => hidden })
  const { clip, text } = copyArea(workbook, evaluation, 0, area('A1:A3'), { cut: true })
  expect([text, clip.rows]).toEqual(['1\r\n3', [0, 2]])
  // The hidden row splits the cut into two blocks, A1 to C1 and A3 to C3. References follow each
  // block by itself, so B2 goes on to point at A2, which never moved.
  moveClip(workbook, sheet, sheetAt(1), area('C1:C3'), clip, hidden)
  expect(textsOf(sheet)).toEqual({ A2: '2', B1: '=Varaq2!C3', B2: '=A2' })
  expect(textsOf(sheetAt(1))).toEqual({ C1: '1', C2: 'x', C3: '3' })
})

test('an edit or a lock between cut and paste leaves the source where it is', () => {
  const { workbook, evaluation, write, sheet } = bookOf({ A1: '1' })
  const { clip } = copyArea(workbook, evaluation, 0, area('A1'), { cut: true })
  expect(cutSource(workbook, clip)).toBe(sheet)
  sheet.protect = { on: true }
  expect(cutSource(workbook, clip)).toBeNull()
  // The lock is taken off again so that the next null can come from the edit alone.
  delete sheet.protect
  write({ A1: '2' })
  expect(cutSource(workbook, clip)).toBeNull()
})

test('paste special takes one side of the cells', () => {
  const { workbook, evaluation, sheet } = bookOf({ A1: '=1/0', B1: '0.5', A2: "'=x", B2: '=B1' })
  put(sheet, { B1: { v: '0.5', s: { fmt: 'percent', b: true } } })
  put(sheet, { E1: { v: 'eski', s: { i: true } } })
  const { clip } = copyArea(workbook, evaluation, 0, area('A1:B2'))
  const target = specialTarget(clip, area('D1'), 'values')
  pasteSpecial(sheet, target, clip, 'values')
  expect(textsOf(sheet)).toMatchObject({ D1: '#DIV/0!', E1: '0.5', D2: "'=x", E2: '0.5' })
  // Values bring the number format along, but not the bold, and the italic that E1 had stays.
  // Formats, next, replace the whole look.
  expect(sheet.cells['E1']?.s).toEqual({ i: true, fmt: 'percent' })
  pasteSpecial(sheet, target, clip, 'formats')
  expect(sheet.cells['E1']).toEqual({ v: '0.5', s: { fmt: 'percent', b: true } })
  pasteSpecial(sheet, target, clip, 'formulas')
  expect(sheet.cells['E2']).toEqual({ v: '=E1' })
  pasteSpecial(sheet, specialTarget(clip, area('D5'), 'transpose'), clip, 'transpose')
  // B2 refers to the cell above it. With rows turned into columns it lands in E6, and the cell
  // above becomes the one to the left, D6.
  expect(textsOf(sheet)).toMatchObject({ D5: '=1/0', D6: '0.5', E6: '=D6' })
})

test('texts from elsewhere count as typed', () => {
  const { sheet } = bookOf({ A1: 'eski', B1: 'eski' })
  // The empty field between the two tabs counts as well: it clears B1.
  const cells = plainCells(parseTabText('007\t\t12E5\n=SUM(\t12,5%'))
  pasteTyped(sheet, typedTarget(cells, 0, 0), cells)
  expect(textsOf(sheet)).toEqual({ A1: "'007", C1: "'12E5", A2: '=SUM(', B2: '0.125' })
})

// A comma or dot before three digits can be read either way. In the first row 1,500.75 shows that
// commas group thousands, in the second 1.234,56 shows that dots do. In the third nothing tells,
// and the comma is a decimal one.
test.each([
  ['1,234\t1,500.75', ['1234', '1500.75']],
  ['1.234,56\t1.500', ['1234.56', '1500']],
  ['1,234\t5', ['1.234', '5']],
])('pasted numbers tell how their neighbours are grouped: %s', (text, values) => {
  const { sheet } = bookOf({})
  const cells = plainCells(parseTabText(text))
  pasteTyped(sheet, typedTarget(cells, 0, 0), cells)
  expect(Object.values(textsOf(sheet))).toEqual(values)
})

test('nothing is pasted behind a merge: several cells open it, one cell goes into it', () => {
  const { workbook, evaluation, sheet } = bookOf({ A1: '1', A2: '2' })
  const merge = area('C1:D3')
  sheet.merges = [merge]
  const used = { rows: 3, cols: 4 }
  const copied = (address: string) => copyArea(workbook, evaluation, 0, area(address)).clip
  const one = copied('A1')
  // The selection is exactly the merge, so one cell goes to C1 alone. Without the merges,
  // `pasteTarget` would see three rows and two columns to fill.
  pasteClip(sheet, pasteTarget(one, merge, used, sheet.merges), one)
  expect([textsOf(sheet), sheet.merges]).toEqual([{ A1: '1', A2: '2', C1: '1' }, [merge]])
  const two = copied('A1:A2')
  // The target is now C1:C2, and the 2 would land in C2, where the merge hides it, so the merge
  // has to go.
  pasteClip(sheet, pasteTarget(two, merge, used, sheet.merges), two)
  expect([textsOf(sheet), sheet.merges]).toEqual([{ A1: '1', A2: '2', C1: '1', C2: '2' }, []])
})

test('cells that go to another window keep digits, looks and the formulas that need nothing else', () => {
  const { workbook, evaluation, sheet } = bookOf({ B2: '1234.5678', C2: '=B2*2', D2: '=B2*$A$1', A1: '2' })
  put(sheet, { B2: { v: '1234.5678', s: { fmt: 'number', dec: 0 } } })
  const packed = packCells(copyArea(workbook, evaluation, 0, area('B2:D2')).clip)
  const other = bookOf({})
  const clip = unpackCells(packed ?? '', at('A5'))
  // D2 needs $A$1, which isn't in the clip, so it travels as its value, with all digits; B2 is in
  // the clip, and C2 stays a formula.
  expect(clip?.asValues).toBe(1)
  if (clip) pasteClip(other.sheet, area('A5:C5'), clip)
  expect(other.sheet.cells).toEqual({
    A5: { v: '1234.5678', s: { fmt: 'number', dec: 0 } },
    B5: { v: '=A5*2' },
    C5: { v: '2469.1356' },
  })
  expect(unpackCells('{"height":1}', at('A1'))).toBeNull()
})

test('a whole table that goes to the same place in another window keeps its "$"', () => {
  const { workbook, evaluation } = bookOf({ B1: '2', B2: '5', C2: '=B2*$B$1' })
  const packed = packCells(copyArea(workbook, evaluation, 0, area('B1:C2')).clip)
  const other = bookOf({})
  // Here $B$1 is in the clip and lands in B1 again, so the fixed reference still means the same
  // cell.
  const clip = unpackCells(packed ?? '', at('B1'))
  if (clip) pasteClip(other.sheet, area('B1:C2'), clip)
  expect([clip?.asValues, textsOf(other.sheet)]).toEqual([0, { B1: '2', B2: '5', C2: '=B2*$B$1' }])
})
