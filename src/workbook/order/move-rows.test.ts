/*
 * Checks that dropping rows with equal shown text moves the others up and rewrites their formulas.
 */
import { expect, test } from 'vitest'
import { area, bookOf, textsOf } from '../testing'
import { shownText } from '../values/shown-text'
import { dropEqualRows, firstEqualRows } from './move-rows'

test('of equal rows the first one stays; those below move up and read what they read before', () => {
  const { sheet, evaluation } = bookOf({
    ...{ A1: 'ali', B1: '1', C1: 'x', A2: 'ali', B2: '=B1*1', C2: 'y' },
    ...{ A3: 'Ali', B3: '=B1/E2', C3: 'z', A4: 'vali', B4: '=SUM(B$1:B2)+B2+$B$3' },
  })
  const rows = area('A1:B4')
  const valueAt = (r: number, c: number) => evaluation.value(0, r, c)
  dropEqualRows(
    sheet,
    rows,
    firstEqualRows(rows, (r, c) => shownText(sheet, valueAt, r, c)),
  )
  // Row 2 shows the same as row 1, so it goes: the range end B2 shrinks to B1, and B2 alone names
  // its equal, B1. E2 lies beside the area and stays.
  expect(textsOf(sheet)).toEqual({
    A1: 'ali',
    B1: '1',
    A2: 'Ali',
    B2: '=B1/E2',
    A3: 'vali',
    B3: '=SUM(B$1:B1)+B1+$B$2',
    ...{ C1: 'x', C2: 'y', C3: 'z' },
  })
})
