/*
 * Checks the cell store through a sheet: first its map view, written to like a plain object, then
 * a kept state that must outlive later edits.
 */
import { expect, test } from 'vitest'
import { cellAt, cellsNow, putBackCells, setText, usedExtent } from './cells'
import { bookOf } from './testing'

test('the cells of a sheet are a plain map to scripts, which may write to it', () => {
  const { sheet, evaluation } = bookOf({ A1: '1', B300: '=A1*2' })
  const { cells } = sheet
  const map = cells as Record<string, object>
  // B300 has row index 299 and so stands in the second piece of its column, apart from B1.
  map.A1 = { v: '5' }
  map.C2 = { v: 'x' }
  delete map.C2
  evaluation.invalidate()
  expect([evaluation.value(0, 299, 1), Object.keys(cells), 'C2' in cells]).toEqual([
    10,
    ['A1', 'B300'],
    false,
  ])
  expect(JSON.parse(JSON.stringify(cells))).toEqual({ A1: { v: '5' }, B300: { v: '=A1*2' } })
})

test('a state keeps its cells, whatever becomes of the sheet', () => {
  const { sheet } = bookOf({ A1: '1', A1000: 'x' })
  const before = cellsNow(sheet)
  setText(sheet, 0, 0, '2')
  // Emptying the last used row makes the edge be looked for again, so the extent shrinks from 1000
  // rows to 1.
  setText(sheet, 999, 0, undefined)
  setText(sheet, 0, 700, 'y')
  expect([usedExtent(sheet).rows, cellAt(sheet, 0, 0)?.v]).toEqual([1, '2'])
  putBackCells(sheet, before)
  expect(sheet.cells).toEqual({ A1: { v: '1' }, A1000: { v: 'x' } })
  expect([usedExtent(sheet).rows, usedExtent(sheet).cols]).toEqual([1000, 1])
})
