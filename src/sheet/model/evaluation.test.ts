/*
 * Builds small workbooks from maps of addresses to texts and checks the values computed for them:
 * long chains, rings, spilled arrays and names. `book` writes the texts before it creates the
 * evaluation; the `write` and `show` it returns work on that same workbook. A test that writes
 * afterwards calls `evaluation.invalidate()` before it asks again.
 */
import { expect, test, vi } from 'vitest'
import { addr, parseAddr } from '../../formula/addresses'
import { FErr } from '../../formula/values'
import { setText } from './cells'
import { createEvaluation } from './evaluation'
import { newSheet, type Workbook } from './workbook'

function book(...sheets: Record<string, string>[]) {
  const workbook: Workbook = { active: 0, sheets: sheets.map((_, i) => newSheet(`Varaq${i + 1}`)) }
  const write = (address: string, text: string, si = 0) => {
    const at = parseAddr(address)
    const sheet = workbook.sheets[si]
    if (at && sheet) setText(sheet, at.r, at.c, text)
  }
  for (const [si, cells] of sheets.entries())
    for (const [address, text] of Object.entries(cells)) write(address, text, si)
  const evaluation = createEvaluation({ workbook: () => workbook })
  const show = (address: string, si = 0) => {
    const at = parseAddr(address)
    const value = at && evaluation.value(si, at.r, at.c)
    return value instanceof FErr ? value.err : value
  }
  return { workbook, write, evaluation, show }
}

const column = (count: number, text: (i: number) => string) =>
  Object.fromEntries(Array.from({ length: count }, (_, i) => [addr(i, 0), text(i)]))

test('a chain of 50,000 formulas is computed', () => {
  // A1 holds 1 and A2 is `=A1+1`, so row n gives n. Asking for the last cell first needs the whole
  // chain at once.
  const { show } = book(column(50_000, i => (i ? `=A${i}+1` : '1')))
  expect(show('A50000')).toBe(50_000)
})

test.each([2, 400])('a ring of %i formulas shows #CIRC! in every cell', count => {
  // The remainder closes the ring: with 2 formulas A1 reads A2, and A2 reads A1.
  const { show } = book(column(count, i => `=A${((i + 1) % count) + 1}+1`))
  expect(new Set(Array.from({ length: count }, (_, i) => show(addr(i, 0))))).toEqual(new Set(['#CIRC!']))
})

test('an array spills over the empty cells beside it, and only over those', () => {
  const { write, evaluation, show } = book({ A1: '=SEQUENCE(3)', C1: '=SUM(A1#)', D1: '=SUM(A:A)' })
  expect([show('A2'), show('A3'), show('A4'), show('C1'), show('D1')]).toEqual([2, 3, null, 6, 6])
  // One text in the way stops the whole spill: A2 is empty again, though nothing stands in it.
  write('A3', 'band')
  evaluation.invalidate()
  expect([show('A1'), show('A2')]).toEqual(['#SPILL!', null])
})

test('an array formula that read blanks sees what later spilled over them', () => {
  // B2 and B3 have no text of their own; they get 2 and 3 only once B1 is computed.
  const { show } = book({ A1: '=B1:B3*10', B1: '=SEQUENCE(3)' })
  expect([show('A1'), show('A2'), show('A3')]).toEqual([10, 20, 30])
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
