/*
 * Checks how styles, borders, number formats, clearing, merging and hiding change the data of a
 * sheet. Each test builds a small book, runs the edits on its sheet in place and compares the
 * records, merges or row data left over. Steps within a test build on each other, so their order
 * matters.
 */
import { expect, test } from 'vitest'
import { hideAxis } from '../references/hiding'
import { area, bookOf, put, textsOf } from '../testing'
import { clearCells } from './clear'
import { mergeCells, mergeLosesValues } from './merges'
import { applyStyles, captureStyles, setBorders, setFormatCode, styleCells } from './styles'

/**
 * `captureStyles` cuts its area to this extent, so it has to reach over A1:A2 for both rows to be
 * captured.
 */
const used = { rows: 10, cols: 5 }

test('a style leaves nothing behind when it is taken off again', () => {
  const { sheet } = bookOf({ A1: '1' })
  put(sheet, { B1: { n: { a: '', t: 'izoh' } } })
  // Size 11 and Calibri are defaults, which `tidy` drops, so only the bold stays.
  styleCells(sheet, area('A1:C1'), used, style => Object.assign(style, { b: true, fs: 11, ff: 'Calibri' }))
  expect(sheet.cells['C1']).toEqual({ s: { b: true } })
  styleCells(sheet, area('A1:C1'), used, style => Object.assign(style, { b: undefined }))
  expect(sheet.cells).toEqual({ A1: { v: '1' }, B1: { n: { a: '', t: 'izoh' } } })
})

test('borders add up, "all" begins anew', () => {
  const { sheet } = bookOf({})
  setBorders(sheet, area('B2:C3'), used, 'thick')
  setBorders(sheet, area('B2:C3'), used, 'dbottom')
  // B2 isn't in the last row and keeps its thick sides; in C3 the bottom goes from 2 to 3.
  expect([sheet.cells['B2']?.s?.bd, sheet.cells['C3']?.s?.bd]).toEqual([
    { t: 2, l: 2 },
    { r: 2, b: 3 },
  ])
  setBorders(sheet, area('B2:C3'), used, 'all')
  expect(sheet.cells['C3']?.s?.bd).toEqual({ t: 1, r: 1, b: 1, l: 1 })
})

test('captured looks repeat over a larger area', () => {
  const { sheet } = bookOf({})
  put(sheet, { A1: { s: { b: true } } })
  put(sheet, { A3: { v: '3', s: { i: true } } })
  // Two captured rows repeat over four: A3 is at offset 2, and 2 % 2 = 0 gives it the bold of A1
  // in place of its italics. A2 and A4 get the empty look and no record.
  applyStyles(sheet, area('A1:A4'), used, captureStyles(sheet, area('A1:A2'), used))
  expect(sheet.cells).toEqual({ A1: { s: { b: true } }, A3: { v: '3', s: { b: true } } })
})

test('the text format makes texts of numbers, General takes every number format away', () => {
  const { sheet } = bookOf({ A1: '3.5', A2: '=A1', A3: 'matn' })
  put(sheet, { A1: { v: '3.5', s: { fmt: 'currency', dec: 2, cur: '$' } } })
  setFormatCode(sheet, area('A1:A3'), used, '@')
  // A2 stays a formula although its result is a number.
  expect(textsOf(sheet)).toEqual({ A1: "'3,5", A2: '=A1', A3: 'matn' })
  setFormatCode(sheet, area('A1:A3'), used, 'General')
  expect(sheet.cells['A1']).toEqual({ v: "'3,5" })
})

test('clearing takes values, looks or everything, and merges with the looks', () => {
  const { sheet } = bookOf({ A1: '1' })
  put(sheet, { A1: { v: '1', s: { b: true }, n: { a: '', t: 'izoh' } } })
  sheet.merges = [area('A1:B1')]
  expect(clearCells(sheet, area('A1'), 'contents')).toBe(false)
  expect(sheet.cells['A1']).toEqual({ s: { b: true }, n: { a: '', t: 'izoh' } })
  expect(clearCells(sheet, area('A1'), 'formats')).toBe(true)
  expect([sheet.cells, sheet.merges]).toEqual([{ A1: { n: { a: '', t: 'izoh' } } }, []])
})

test('a merge keeps the first value and replaces the merges that it meets', () => {
  const { sheet } = bookOf({ A1: '1', B2: '2' })
  sheet.merges = [area('B2:D4')]
  // B1 is empty, so nothing is lost; B2 is the first cell of its merge, hence in sight, and its
  // value counts.
  expect([mergeLosesValues(sheet, area('A1:B1')), mergeLosesValues(sheet, area('A1:C3'))]).toEqual([
    false,
    true,
  ])
  mergeCells(sheet, area('A1:C3'))
  expect([sheet.cells, sheet.merges]).toEqual([
    { A1: { v: '1', s: { al: 'center', va: 'm' } } },
    [area('A1:C3')],
  ])
})

test('a single row is shown with its hidden neighbours', () => {
  const { sheet } = bookOf({})
  hideAxis(sheet, 'row', area('A3:A4'), used, true)
  sheet.rowH[5] = 0
  // Row 4 and row 6, of height 0, touch row 5 and come back with it; row 3 stays hidden, as index
  // 2.
  hideAxis(sheet, 'row', area('A5'), used, false)
  expect([sheet.hidR, sheet.rowH]).toEqual([{ 2: true }, {}])
  hideAxis(sheet, 'row', area('A1:XFD9'), used, false)
  expect(sheet).not.toHaveProperty('hidR')
})
