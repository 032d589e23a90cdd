import { expect, test } from 'vitest'
import { calc } from '../../testing'

const cells = { A1: 1, A2: '=""', B1: '=A1+1', C7: null, D1: 'matn', 'Ikki!A1': 5 }

test.each([
  ['ISBLANK(A9)', true],
  ['ISBLANK(A2)', false],
  ['ISNONTEXT(1/0)', true],
  [
    'ISNUMBER(A1:B2)',
    [
      [true, true],
      [false, false],
    ],
  ],
  ['ISERR(#N/A)', false],
  ['ISEVEN(-3.7)', false],
  ['ISODD("x")', '#VALUE!'],
  ['ISREF(A1)', true],
  ['ISREF(narx)', true],
  ['ISREF(A1+1)', false],
  ['ISFORMULA(B1)', true],
  ['ISFORMULA(5)', '#VALUE!'],
  ['FORMULATEXT(B1)', '=A1+1'],
  ['FORMULATEXT(A1)', '#N/A'],
  ['TYPE(A1:B2)', 64],
  ['TYPE(1/0)', 16],
  ['TYPE(A9)', 1],
  ['ERROR.TYPE(5)', '#N/A'],
  ['ERROR.TYPE(#CIRC!)', 8],
  ['N("5")', 0],
  ['T(D1:D2)', 'matn'],
  ['SHEET("ikki")', 2],
  ['SHEET("Uch")', '#N/A'],
  ['SHEET(Ikki!A1)', 2],
  ['SHEETS()', 2],
  ['CELL("address",C7)', '$C$7'],
  ['CELL("type",C7)', 'b'],
  ['CELL("contents")', 0],
  ['CELL("row")', 4],
  ['CELL("color",A1)', '#VALUE!'],
])('%s gives %j', (formula, value) => {
  expect(calc(formula, cells, { place: 'B4', names: { Narx: 'A1:A3' } })).toEqual(value)
})
