/*
 * Checks that the looks of whole rows and columns reach single cells, also those without a record.
 * The tests build a small sheet, change it by areas or by shifting rows, and read looks back
 * through cellAt. Addresses count rows from 1, but rowH and shiftAxis count them from 0.
 */
import { expect, test } from 'vitest'
import { clearCells } from './areas/clear'
import { setBorders, styleCells } from './areas/styles'
import { cellAt, setText, usedExtent } from './cells'
import { shiftAxis } from './references/lines'
import { area, at, bookOf } from './testing'
import type { CellStyle } from './workbook'

function sheetOf(cells: Record<string, string>) {
  const { sheet, workbook } = bookOf(cells)
  return {
    sheet,
    workbook,
    style: (where: string, style: CellStyle) =>
      styleCells(sheet, area(where), usedExtent(sheet), before => Object.assign(before, style)),
    type: (address: string, text = 'x') => setText(sheet, at(address).r, at(address).c, text),
    /** The keys of what each cell looks like. */
    looks: (...addresses: string[]) =>
      addresses.map(address => {
        const { r, c } = at(address)
        // Keys stand in the order in which they were first set, so "bi" and "iu" also tell which
        // style came first.
        return Object.keys(cellAt(sheet, r, c)?.s ?? {}).join('')
      }),
  }
}

test('what comes into a styled column or row later looks like it', () => {
  const { sheet, style, type, looks } = sheetOf({ A1: '1', B2: '2' })
  style('B1:B1048576', { b: true })
  style('A3:XFD3', { i: true })
  style('C1:D1048576', { u: true })
  for (const address of ['B900', 'E3', 'B3', 'C3', 'A9']) type(address)
  expect(looks('B2', 'B900', 'E3', 'B3', 'C3', 'A9', 'D700')).toEqual(['b', 'b', 'i', 'bi', 'iu', '', 'u'])
  // Nothing is written for cells that only look like their column.
  expect(sheet.cells).not.toHaveProperty('B4')
})

test('a sheet is styled whole, whatever stands at its end', () => {
  const { sheet, style, looks } = sheetOf({ A1: '1', XFD1048576: 'oxiri' })
  style('A1:XFD1048576', { b: true })
  expect(looks('A1', 'H80000', 'XFD1048576')).toEqual(['b', 'b', 'b'])
  expect(Object.keys(sheet.cells)).toHaveLength(2)
  // Row 1 gets a look of its own, which hides that of the columns, so it has to start from their
  // bold: H1 is "bi", while H2 stays "b".
  style('A1:XFD1', { i: true })
  expect(looks('H1', 'H2')).toEqual(['bi', 'b'])
})

test('the outer border of columns goes along their edges', () => {
  const { sheet } = sheetOf({ A1: '1' })
  setBorders(sheet, area('B1:D1048576'), usedExtent(sheet), 'outline')
  const borders = ['B1', 'C1', 'B700', 'C700', 'D700'].map(address => {
    const { r, c } = at(address)
    return Object.keys(cellAt(sheet, r, c)?.s?.bd ?? {}).join('')
  })
  // Only cells in row 1 have a top edge; a "t" in the look of a column would repeat down all its
  // rows.
  expect(borders).toEqual(['tl', 't', 'l', '', 'r'])
})

test('a cell cleared of its look stays plain in its column until the column is cleared too', () => {
  const { sheet, style, type, looks } = sheetOf({ B2: '2' })
  style('B1:B1048576', { b: true })
  clearCells(sheet, area('B2:B5'), 'formats')
  // B2 is now empty and plain, yet without a record it would be bold again like its column.
  clearCells(sheet, area('B2'), 'contents')
  type('B4')
  expect(looks('B1', 'B2', 'B3', 'B4', 'B6')).toEqual(['b', '', '', '', 'b'])
  clearCells(sheet, area('B1:B1048576'), 'all')
  expect(sheet).toEqual(bookOf({}).sheet)
})

test('a new row looks like the one above it, and looks move with their rows', () => {
  const { sheet, workbook, style, looks } = sheetOf({ A2: '1', B2: '2' })
  style('A2', { b: true })
  style('A7:XFD8', { i: true })
  sheet.rowH[1] = 40
  shiftAxis(workbook, sheet, 'row', 2, 2)
  expect(sheet.cells).toEqual({
    A2: { v: '1', s: { b: true } },
    B2: { v: '2' },
    A3: { s: { b: true } },
    A4: { s: { b: true } },
  })
  expect(sheet.rowH).toEqual({ 1: 40, 2: 40, 3: 40 })
  // The italic rows 7 and 8 have become 9 and 10; the new row 11 takes its look from row 10.
  shiftAxis(workbook, sheet, 'row', 10, 1)
  expect(looks('A8', 'A9', 'A10', 'A11', 'A12')).toEqual(['', 'i', 'i', 'i', ''])
  // Rows 8 and 9 go, so the italic rows 10 and 11 move up to 8 and 9.
  shiftAxis(workbook, sheet, 'row', 7, -2)
  expect(looks('A7', 'A8', 'A9', 'A10')).toEqual(['', 'i', 'i', ''])
})
