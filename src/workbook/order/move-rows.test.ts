import { expect, test } from 'vitest'
import { area, bookOf, textsOf } from '../testing'
import { shownText } from '../values/shown-text'
import { differentRows, moveRows } from './move-rows'

test('of equal rows the first one stays; those below move up with their references, other columns stay', () => {
  const { sheet, evaluation } = bookOf({
    ...{ A1: 'ali', B1: '1', C1: 'x', A2: 'ali', B2: '=B1*1', C2: 'y' },
    ...{ A3: 'Ali', B3: '=B1', C3: 'z' },
  })
  const rows = area('A1:B3')
  const valueAt = (r: number, c: number) => evaluation.value(0, r, c)
  moveRows(
    sheet,
    rows,
    differentRows(rows, (r, c) => shownText(sheet, valueAt, r, c)),
  )
  expect(textsOf(sheet)).toEqual({ A1: 'ali', B1: '1', A2: 'Ali', B2: '=#REF!', C1: 'x', C2: 'y', C3: 'z' })
})
