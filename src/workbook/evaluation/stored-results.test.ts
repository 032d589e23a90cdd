/*
 * Checks when a result kept inside _STORED still shows and when it gives way to #NAME?. One
 * workbook is marked, then changed, copied and shifted; another holds a formula that can be
 * computed after all.
 */
import { expect, test } from 'vitest'
import { shift } from '../../formula/rewriting/rewrite'
import { isErr } from '../../formula/values'
import { shiftAxis } from '../references/lines'
import { at, bookOf, textsOf } from '../testing'
import { rawForEdit } from '../values/typed-input'
import { markStoredResults } from './stored-results'

test('a result from a file counts until something that its formula reads has changed', () => {
  const { workbook, sheet, evaluation, write } = bookOf({
    A1: '3',
    A2: '7',
    B1: '=_STORED(IFERROR(IMABS(A1&"+4i"),0);5)',
    B2: '=_STORED(IMSUM(B1,OFFSET(A1,1,0));12)',
    C1: '=SUM(B1:B2)',
    D1: '=_STORED(MAP(A1:A2,LAMBDA(x,x*2));{6;14})',
  })
  markStoredResults(workbook)
  const show = (address: string) => {
    const { r, c } = at(address)
    const value = evaluation.value(0, r, c)
    return isErr(value) ? value.err : value
  }
  const all = () => ['B1', 'B2', 'C1', 'D1', 'D2'].map(show)
  const change = (texts: Record<string, string>) => {
    write(texts)
    evaluation.cellsChanged()
  }
  expect(all()).toEqual([5, 12, 17, 6, 14])
  change({ A2: '8' })
  // B1 reads A1 alone and keeps 5. B2 reaches A2 through OFFSET, D1 through A1:A2; C1 passes the
  // error on, and D2 empties as nothing spills there.
  expect(all()).toEqual([5, '#NAME?', '#NAME?', '#NAME?', null])
  // With 7 back in A2 the marks fit again; no formula reads A9.
  change({ A2: '7', A9: '1' })
  expect(all()).toEqual([5, 12, 17, 6, 14])

  // A copy means other cells, also in another file.
  write({ F1: "=_STORED('[b.xlsx]Aprel'!A1;120)" })
  markStoredResults(workbook)
  // F2 takes over F1's mark but reads one row lower, so the 120 doesn't count there.
  write({ F2: `=${shift((textsOf(sheet).F1 ?? '').slice(1), 1, 0)}` })
  evaluation.cellsChanged()
  expect([show('F1'), show('F2')]).toEqual([120, '#NAME?'])

  // The cells that it reads may move; people see the formula alone.
  shiftAxis(workbook, sheet, 'row', 0, 1)
  evaluation.invalidate()
  expect(show('C2')).toBe(17)
  expect(rawForEdit(sheet.cells.B2)).toBe('=IFERROR(IMABS(A2&"+4i");0)')
  expect(textsOf(sheet).B2).toContain('IMABS(A2')
})

test('an array formula that can be computed after all goes on to fill its area', () => {
  const { workbook, evaluation } = bookOf({ A1: '2', A2: '4', C1: '=_STORED(TREND(A1:A2;;3);{6;6};"?")' })
  markStoredResults(workbook)
  evaluation.invalidate()
  // 2 and 4 go on to 6, a single value that fills both rows of the stored {6;6} and no third.
  expect([0, 1, 2].map(r => evaluation.value(0, r, 2))).toEqual([6, 6, null])
})
