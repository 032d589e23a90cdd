/*
 * Checks where sums are placed for a selection and which cells a sum in one place covers. Each
 * case writes a small sheet as addresses with typed texts, has it evaluated, and classifies its
 * cells through contentsOf; that classifier then goes to totalsFor or numbersBeside. Results are
 * flattened to strings, so the order in which places and areas come back is checked too.
 */
import { expect, test } from 'vitest'
import { addr } from '../../formula/addresses'
import { areaText } from '../areas/areas'
import { area, at, bookOf, type Texts } from '../testing'
import { contentsOf, numbersBeside, totalsFor } from './totals'

const table = { A1: 'x', B1: '1', C1: '3', A2: 'y', B2: '2', C2: '4' }

const contents = (texts: Texts) => {
  const { sheet, evaluation } = bookOf(texts)
  // Formulas need their calculated values here: contentsOf takes a cell whose value is no number
  // for text, even if it holds a SUM.
  return { sheet, contentAt: contentsOf(sheet, (r, c) => evaluation.value(0, r, c)) }
}

test.each<[string, Texts, string, string]>([
  ['below', table, 'A1:C2', 'B3=B1:B2 C3=C1:C2'],
  ['below what stands under it', { ...table, C3: 'izoh' }, 'B1:C2', 'B4=B1:B2 C4=C1:C2'],
  ['in the empty row that is selected', table, 'B1:C4', 'B3=B1:B2 C3=C1:C2'],
  ['in the empty column that is selected', table, 'B1:D2', 'D1=B1:C1 D2=B2:C2'],
  ['in both, with the total of all', table, 'B1:D3', 'B3=B1:B2 C3=C1:C2 D1=B1:C1 D2=B2:C2 D3=B1:C2'],
  ['beside a single row', { ...table, D1: 'izoh' }, 'B1:C1', 'E1=B1:C1'],
  ['in an empty row alone', table, 'A3:D3', 'B3=B1:B2 C3=C1:C2'],
  ['in an empty column alone', table, 'D1:D2', 'D1=B1:C1 D2=B2:C2'],
  ['not under totals', { ...table, B3: '=SUM(B1:B2)' }, 'B1:C3', 'C4=C1:C3'],
  ['nowhere for nothing', {}, 'B1:C4', ''],
])('totals stand %s', (_, texts, selected, totals) => {
  const { sheet, contentAt } = contents(texts)
  const found = totalsFor(sheet, area(selected), contentAt)
  expect(found.map(({ r, c, of }) => `${addr(r, c)}=${of.map(areaText)}`).join(' ')).toBe(totals)
})

/** A cash book: what comes in stands in B, what goes out in C. */
const cash = { A1: 'Sana', B1: 'Kirim', C1: 'Chiqim', A2: '1', B2: '5', A3: '2', C3: '7', A4: '3', B4: '9' }
/** An account begins with what was owed before, and ends with what is owed now. */
const account = {
  ...{ A1: 'Hujjat', B1: 'Debet', C1: 'Kredit', A2: 'Boshlangʻich saldo', B2: '50' },
  ...{ A3: 'Faktura', B3: '5', A4: 'Toʻlov', C4: '7', A5: 'Davr aylanmasi' },
}
/**
 * C1 holds a mark and D1 nothing, but row 2 has numbers in both columns, so the run back from F1
 * crosses them to B1 and ends at the names in A.
 */
const marks = { A1: 'Ali', B1: '5', C1: 'n', E1: '4', A2: 'Vali', C2: '3', D2: '5' }
/**
 * From A6 the run ends at the sum in A3. Once A6 is a sum too, A7 stands right under a total and
 * collects only totals.
 */
const twoGroups = { A1: '1', A2: '2', A3: '=SUM(A1:A2)', A4: '3', A5: '4' }

// In the tax case A3 is an extra, so the run may still take the sum in A2, then stops before A1.
test.each<[string, string, Texts, string]>([
  ['B5', 'over gaps', cash, 'B2:B4'],
  ['C5', 'over gaps at both ends', cash, 'C2:C4'],
  ['B5', 'what came in the period', account, 'B3:B4'],
  ['B5', 'what it began with for the balance at its end', { ...account, A5: 'Yakuniy saldo' }, 'B2:B4'],
  ['F1', 'over marks in a row', marks, 'B1:E1'],
  ['A6', 'up to another total', twoGroups, 'A4:A5'],
  ['A7', 'totals alone', { ...twoGroups, A6: '=SUM(A4:A5)' }, 'A3,A6'],
  ['A4', 'a total and its tax', { A1: '1', A2: '=SUM(A1:A1)', A3: '=A2*12%' }, 'A2:A3'],
  ['D2', "its own row below another row's total", { ...table, D1: '=SUM(B1:C1)' }, 'B2:C2'],
  ['B5', 'nothing beyond an empty row', { B1: '1', B3: 'Jami' }, ''],
])('a total in %s counts %s', (place, _, texts, counted) => {
  const { sheet, contentAt } = contents(texts)
  const { r, c } = at(place)
  expect(numbersBeside(sheet, r, c, contentAt).map(areaText).join()).toBe(counted)
})
