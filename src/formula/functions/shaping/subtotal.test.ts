/*
 * Evaluates SUBTOTAL and AGGREGATE over one small sheet with a stubbed row filter. The sum 1101 is
 * 1 + 100 + 1000, without the filtered 10 and the nested subtotal in A5; leaving out the row
 * hidden by hand as well gives 1001.
 */
import { expect, test } from 'vitest'
import { type Cells, calc, type Plain } from '../../testing'

// Row 2 is hidden by the filter, row 3 by hand; A5 is a subtotal itself.
const cells: Cells = {
  A1: 1,
  A2: 10,
  A3: 100,
  A4: 1000,
  A5: '=1+subtotal (9,A1:A4)',
  B1: '=1/0',
  B4: 7,
  B5: 9,
}
/**
 * Rows count from 0 here, so 1 is the sheet's row 2.
 */
const rowHidden = (_: string, row: number) => (row === 1 ? 'filter' : row === 2 ? 'hand' : null)

test.each<[string, Plain]>([
  ['SUBTOTAL(9,A1:A10)', 1101],
  ['SUBTOTAL(109,A1:A10)', 1001],
  ['SUBTOTAL(9,A1:A3,A4)', 1101],
  ['SUBTOTAL(2,A:A)', 3],
  ['SUBTOTAL(1,A2)', '#DIV/0!'],
  ['SUBTOTAL(3,A2)', 0],
  ['SUBTOTAL(9,B1:B5)', '#DIV/0!'],
  ['SUBTOTAL(12,A1:A10)', '#VALUE!'],
  ['SUBTOTAL(112,A1:A10)', '#VALUE!'],
  ['SUBTOTAL(0,A1:A10)', '#VALUE!'],
  ['AGGREGATE(9,4,A1:A10)', 1101],
  ['AGGREGATE(9,5,A1:A10)', 1001],
  ['AGGREGATE(12,0,A1:A10)', 100],
  ['AGGREGATE(14,6,B1:B5,2)', 7],
  ['AGGREGATE(14,4,B1:B5,1)', '#DIV/0!'],
  ['AGGREGATE(15,6,{4,8}/{0,2},1)', 4],
  ['AGGREGATE(16,1,A1:A4,0.5)', 500.5],
  ['AGGREGATE(20,0,A1)', '#VALUE!'],
])('%s', (formula, value) => {
  expect(calc(formula, cells, { rowHidden })).toEqual(value)
})
