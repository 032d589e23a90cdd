/*
 * Builds small workbooks from maps of address to text, reads cells through an evaluation and
 * compares what they show, errors included. The cases centre on what depends on the order of work:
 * circles, arrays that spill over cells already read, filters that read values, and edits between
 * two reads. Values are computed on demand and kept, so a test that changes names, settings or
 * texts after a read has to call `invalidate` or `cellsChanged` before it reads again.
 */
import { expect, test, vi } from 'vitest'
import { addr } from '../../formula/addresses'
import { FErr } from '../../formula/values'
import { setText } from '../cells'
import { area, at, bookOf, type Texts } from '../testing'
import { createEvaluation } from './evaluation'

function book(...sheets: Texts[]) {
  const made = bookOf(...sheets)
  // An error comes back as its text, such as '#CIRC!', so that expectations can list plain values.
  // `si` counts sheets from zero.
  const show = (address: string, si = 0) => {
    const { r, c } = at(address)
    const value = made.evaluation.value(si, r, c)
    return value instanceof FErr ? value.err : value
  }
  return { ...made, show }
}

/**
 * `i` counts rows from zero while addresses count from one, so `=A${i}` in row `i` means the cell
 * just above.
 */
const column = (count: number, text: (i: number) => string) =>
  Object.fromEntries(Array.from({ length: count }, (_, i) => [addr(i, 0), text(i)]))

test('a chain of 50,000 formulas is computed', () => {
  const { show } = book(column(50_000, i => (i ? `=A${i}+1` : '1')))
  expect(show('A50000')).toBe(50_000)
}, 20_000)

test.each([2, 400])('a ring of %i formulas shows #CIRC! in every cell', count => {
  // The last formula closes the ring: with two, A1 reads A2, and for i = 1 the row is (2 % 2) + 1
  // = 1, so A2 reads A1.
  const { show } = book(column(count, i => `=A${((i + 1) % count) + 1}+1`))
  expect(new Set(Array.from({ length: count }, (_, i) => show(addr(i, 0))))).toEqual(new Set(['#CIRC!']))
})

// B2 lies in A2:B4 and reads A1, which is no circle as long as ROWS takes only the size: A1 is 3,
// B2 is 6/3 = 2, and OFFSET goes from B4 two rows up to B2.
test('the size of a table may be used in that table', () => {
  const { show } = book({ A1: '=ROWS(A2:B4)', B2: '=6/A$1', B3: '=OFFSET(B4,-2,0)', B4: '=B3' })
  expect([show('A1'), show('B2'), show('B3'), show('B4')]).toEqual([3, 2, 2, 2])
  expect(book({ A1: '=CELL("address",A1)' }).show('A1')).toBe('$A$1')
})

test.each([
  'VLOOKUP(1,A1:C3,3,FALSE)',
  'VLOOKUP(1,jadval,3)',
  'HLOOKUP(7,jadval,1,FALSE)',
  'LOOKUP(1,jadval)',
  'LOOKUP(1,A1:A3,C1:C3)',
  'XLOOKUP(1,A1:A3,C1:C3)',
  'INDEX(jadval,1,3)',
])('%s may stand in its own table, away from the cells that it needs', formula => {
  // B2 and C2 both lie in A1:C3 and depend on the result. Reading the whole table would close a
  // circle; the answer needs only C1, 7, and what is searched.
  const { workbook, evaluation, show } = book({ A1: '1', A2: '2', B2: `=${formula}`, C1: '7', C2: '=B2+1' })
  workbook.names = [{ name: 'jadval', ref: 'Varaq1!$A$1:$C$3' }]
  evaluation.invalidate()
  expect([show('B2'), show('C2')]).toEqual([7, 8])
})

// A3 is the first cell after A1:A2. A search that read one cell too far would meet A3, which waits
// for B1.
test('the cell behind a list may depend on what is found in it', () => {
  const { show } = book({ A1: '1', A2: 'jami', A3: '=B1', B1: '=VLOOKUP(1,A1:A2,1)' })
  expect([show('A3'), show('B1')]).toEqual([1, 1])
})

test('an array spills over the empty cells beside it, and only over those', () => {
  const { write, evaluation, show } = book({ A1: '=SEQUENCE(3)', C1: '=SUM(A1#)', D1: '=SUM(A:A)' })
  expect([show('A2'), show('A3'), show('A4'), show('C1'), show('D1')]).toEqual([2, 3, null, 6, 6])
  // A text in A3 blocks the whole array, so A2 is blank again as well.
  write({ A3: 'band' })
  evaluation.invalidate()
  expect([show('A1'), show('A2')]).toEqual(['#SPILL!', null])
})

// Asking for A1 first reads B2 and B3 while they may still be blank, so A1 has to be computed
// again once B1 has spilled.
test('an array formula that read blanks sees what later spilled over them', () => {
  const { show } = book({ A1: '=B1:B3*10', B1: '=SEQUENCE(3)' })
  expect([show('A1'), show('A2'), show('A3')]).toEqual([10, 20, 30])
})

test('arrays that read each other settle', () => {
  // C1:C3 hold 1 to 3, B1:B2 then 20 and 30. A1 reads B2 and the blank B3, which gives 300 and 0.
  const { show } = book({ A1: '=B2:B3*10', B1: '=C2:C3*10', C1: '=SEQUENCE(3)' })
  expect([show('A1'), show('A2'), show('B1'), show('B2')]).toEqual([300, 0, 20, 30])
})

test('a blank that was read before and after something spilled over it counts as changed', () => {
  const { show } = book({
    A1: '=SEQUENCE(1,9)',
    A2: '=SEQUENCE(9)',
    B3: '=INDEX(C4:C4,1)',
    C3: '=SEQUENCE(2)',
    D3: '=B3:C4',
  })
  // Z99 has nothing to do with the arrays, yet reading it makes them settle. B3 must then show the
  // 2 that C3 spills into C4, not the blank from before.
  expect([show('Z99'), show('B3')]).toEqual([null, 2])
})

test('of arrays that overlap the first on the sheet spills, whichever is asked for first', () => {
  // Both arrays want B2. B1 stands in the higher row and wins, though A2 is asked for first.
  const { show } = book({ A2: '=SEQUENCE(1,2)', B1: '=SEQUENCE(2)' })
  expect([show('A2'), show('B1'), show('B2')]).toEqual(['#SPILL!', 1, 2])
})

test('a formula that gives no array once the others are placed leaves none behind', () => {
  // While B2:B3 are blank the sum is 0 and A1 gives three cells. With 2 and 3 there it gives 7,
  // and A2 must be empty again.
  const { show } = book({ A1: '=IF(SUM(B2:B3)=0,SEQUENCE(3),7)', B1: '=SEQUENCE(3)' })
  expect([show('A1'), show('A2')]).toEqual([7, null])
})

test('merges stop an array, but not one that only begins in them', () => {
  const { show, sheet } = book({ A1: '=SEQUENCE(3)', C1: '=SEQUENCE(3)' })
  sheet.merges = [area('A1:B1'), area('C3:D4')]
  expect([show('A1'), show('A3'), show('C1')]).toEqual([1, 3, '#SPILL!'])
})

test('values computed while a filter is worked out are not kept, even if filters need each other', () => {
  const { workbook, sheetAt } = bookOf(
    { A1: '=SUBTOTAL(9,B1:B2)+SUBTOTAL(9,Varaq2!B1:B2)', B1: '1', B2: '2' },
    { A1: '=Varaq1!A1', B1: '10', B2: '20' },
  )
  for (const si of [0, 1]) sheetAt(si).filter = { r: 0, c1: 0, c2: 0, ex: {} }
  const evaluation = createEvaluation({
    // Each filter reads A1 of its sheet, and both of these need the filtered sums. With the second
    // rows hidden the result is 1 + 10 = 11; a kept value from before would be 3 + 30 = 33.
    workbook: () => workbook,
    // Hides the second row when there is something to sum up.
    filterRows: (si, value) => new Set(value(si, 0, 0) === 0 ? [] : [1]),
  })
  expect([evaluation.value(0, 0, 0), evaluation.value(1, 0, 0)]).toEqual([11, 11])
})

test('names mean their own sheet first; a broken formula shows as an unknown name', () => {
  const { workbook, show } = book({ A1: '=narx', A2: '=1+' }, { A1: '=narx' })
  workbook.names = [
    { name: 'Narx', ref: '5' },
    { name: 'narx', ref: '7', sheet: 'Varaq2' },
  ]
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  expect([show('A1'), show('A1', 1), show('A2')]).toEqual([5, 7, '#NAME?'])
})

// IFERROR turns a circle's error into a value for its own cell only: in the second case A1 shows 0
// while B1 keeps '#CIRC!'. A branch that isn't taken, as in D1 of the third, closes no circle.
test.each([
  [{ A1: '=B1+1', B1: '=A1+1', C1: '=A1', D1: '=IFERROR(B1,5)+1' }, ['#CIRC!', '#CIRC!', '#CIRC!', 6]],
  [{ A1: '=IFERROR(B1,0)', B1: '=A1+1', C1: '=A1+1', D1: '=B1' }, [0, '#CIRC!', 1, '#CIRC!']],
  [{ A1: '=SUM(A1:B1)', B1: '=C1', C1: '=C1', D1: '=IF(FALSE,D1,3)' }, ['#CIRC!', '#CIRC!', '#CIRC!', 3]],
  [{ A1: '=SORT(A1:A2)', C1: '=SUM(A2:A3)', D1: '=C1*2' }, ['#CIRC!', null, '#CIRC!', '#CIRC!']],
])('%j shows the same circle whichever cell is read first', (texts, shown) => {
  const cells = ['A1', 'B1', 'C1', 'D1']
  // Every starting cell gets a new book, as values kept from an earlier read would hide a
  // dependence on the order.
  for (const first of cells) {
    const { show } = book(texts)
    show(first)
    expect(cells.map(cell => show(cell))).toEqual(shown)
  }
})

test('an array as long as its sheet fits in the first row alone', () => {
  // A sorted whole column has as many rows as the sheet, so from row 2 it would run over the end.
  const { show } = book({ A1: '3', A2: '1', A3: '2', B1: '=SORT(A:A)', C2: '=SORT(A:A)', D2: '=A:A*2' })
  const shown = ['B1', 'B2', 'B3', 'B4', 'C2', 'C3', 'D2'].map(cell => show(cell))
  expect(shown).toEqual([1, 2, 3, null, '#SPILL!', null, '#SPILL!'])
})

test('running totals that are read under two names follow an edit', () => {
  const { sheet, evaluation, show } = book({ B1: '=SUM(VARAQ1!A1:A40)', B2: '=SUM(A1:A50)' })
  evaluation.invalidate()
  expect([show('B1'), show('B2')]).toEqual([0, 0])
  // Rows count from zero: A31 gets 5, A3 gets 7, then A31 is emptied. Only B1 is read in between,
  // so B2 has to catch up with three edits at once.
  for (const [row, text] of [
    [30, '5'],
    [2, '7'],
    [30, ''],
  ] as const) {
    setText(sheet, row, 0, text)
    evaluation.cellsChanged()
    show('B1')
  }
  expect([show('B1'), show('B2')]).toEqual([7, 7])
})

test('whole columns of several sheets are equally long', () => {
  const { workbook, evaluation, write } = bookOf(
    {
      A1: '=SUMPRODUCT((Varaq2!A:A="x")*Varaq3!B:B)',
      A2: '=SUMIFS(Varaq2!B:B,Varaq3!A:A,"x")',
      A3: '=SUMPRODUCT((turlar="x")*Varaq3!B:B)',
    },
    { A1: 'x', B1: '1', A2: 'y', B2: '2', A3: 'x', B3: '4' },
    { A1: 'x', B1: '10' },
    {},
  )
  workbook.names = [{ name: 'turlar', ref: 'Varaq2!$A:$A' }]
  const values = () => [0, 1, 2].map(r => evaluation.value(0, r, 0))
  expect(values()).toEqual([10, 1, 10])
  // Varaq3 grows from one row to five, past the three of Varaq2. Row 3 now adds 20 to the 10,
  // while the 40 in row 5 meets a blank in Varaq2 and adds nothing.
  write({ A5: 'x', B3: '20', B5: '40' }, 2)
  evaluation.cellsChanged()
  expect(values()).toEqual([30, 1, 30])
})

test('a circle is gone round where the workbook wants it and its values don’t depend on the beginning', () => {
  const { workbook, evaluation, show, write } = book({
    ...{ A1: '1000', B1: '=C1*10%', C1: '=A1-B1', D1: '=C1*2' },
    ...{ E1: '=IF(E1="",NOW(),E1)', F1: '=F1+1', G1: '=G1*9+1' },
  })
  expect(show('C1')).toBe('#CIRC!')
  workbook.keep = { attributes: { calcPr: { iterate: '1' } } }
  evaluation.invalidate()
  // C1 = A1 - C1/10 settles at A1/1.1, so D1 is twice 1000/1.1, and 2200 later gives 2000 and 200.
  expect(show('D1')).toBeCloseTo(2000 / 1.1)
  write({ A1: '2200' })
  evaluation.cellsChanged()
  expect([show('B1'), show('C1')]).toEqual([expect.closeTo(200), expect.closeTo(2000)])
  // F1 and G1 grow with each round and never settle, so they keep the error even where circles are
  // gone round.
  expect([show('E1'), show('F1'), show('G1')]).toEqual(['#CIRC!', '#CIRC!', '#CIRC!'])
})

test('a circle through a long column comes to its values, whatever is read late on the way', () => {
  const steps = Array.from({ length: 300 }, (_, i) => [`D${i + 2}`, `=D${i + 1}+1`])
  const { workbook, evaluation, show } = book({
    ...{ A1: '=SUM(B1:B40)', B1: '=A1*10%', B2: '=D301', D1: '600' },
    ...Object.fromEntries(steps),
  })
  workbook.keep = { attributes: { calcPr: { iterate: '1' } } }
  evaluation.invalidate()
  // D301 is 600 + 300 = 900, and A1 = A1/10 + 900 gives 1000.
  expect(show('A1')).toBeCloseTo(1000)
})

test.each([
  ['A9', 'B8', 'B40'],
  ['B8', 'B40', 'A9'],
])('a circle has the same values, whichever of its cells is asked for first: %s', (...cells) => {
  const { workbook, evaluation, show } = book({
    A9: '=SUM(B1:B45)*1%+1',
    B8: '=SUM(B1:B45)*1%+1',
    B40: '=SUM(A1:A40)*1%',
  })
  workbook.keep = { attributes: { calcPr: { iterate: '1' } } }
  evaluation.invalidate()
  const values = Object.fromEntries(cells.map(cell => [cell, show(cell)]))
  // A9 and B8 are the same x = (x + x/100)/100 + 1, about 1.0102, and B40 is a hundredth of it.
  expect(values).toEqual({
    A9: expect.closeTo(1.0102, 4),
    B8: expect.closeTo(1.0102, 4),
    B40: expect.closeTo(0.0101, 4),
  })
})
