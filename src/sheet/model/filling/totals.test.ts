/*
 * Checks where `totalsFor` places totals for a selection and which area each one covers, comparing
 * them as one text, so their order counts too.
 */
import { expect, test } from 'vitest'
import { addr } from '../../../formula/addresses'
import { areaText } from '../areas/areas'
import { cellAt } from '../cells'
import { area, bookOf, type Texts } from '../testing'
import { totalsFor } from './totals'

const table = { A1: 'x', B1: '1', C1: '3', A2: 'y', B2: '2', C2: '4' }

// With C3 taken, B's total moves to row 4 as well, although B3 is empty.
test.each<[string, Texts, string, string]>([
  ['below', table, 'A1:C2', 'B3=B1:B2 C3=C1:C2'],
  ['below what stands under it', { ...table, C3: 'izoh' }, 'B1:C2', 'B4=B1:B2 C4=C1:C2'],
  ['in the empty row that is selected', table, 'B1:C4', 'B3=B1:B2 C3=C1:C2'],
  ['in the empty column that is selected', table, 'B1:D2', 'D1=B1:C1 D2=B2:C2'],
  ['in both, with the total of all', table, 'B1:D3', 'B3=B1:B2 C3=C1:C2 D1=B1:C1 D2=B2:C2 D3=B1:C2'],
  ['beside a single row', { ...table, D1: 'izoh' }, 'B1:C1', 'E1=B1:C1'],
  ['nowhere for nothing', {}, 'B1:C4', ''],
])('totals stand %s', (_, texts, selected, totals) => {
  const { sheet } = bookOf(texts)
  const contentAt = (r: number, c: number) => {
    const text = cellAt(sheet, r, c)?.v
    // `Number('izoh')` is NaN, hence 'other'; a number in the tables must be nonzero to count as
    // 'number'.
    return text === undefined ? 'nothing' : Number(text) ? 'number' : 'other'
  }
  const found = totalsFor(area(selected), contentAt)
  // No totals join to '', which the last case expects.
  expect(found.map(({ r, c, of }) => `${addr(r, c)}=${areaText(of)}`).join(' ')).toBe(totals)
})
