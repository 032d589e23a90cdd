/*
 * Evaluates formulas that pick or rearrange cells against one small sheet and compares each
 * result, a grid of rows or an error code, with the expected one. Ranges of full sheet height
 * check that size limits apply to what is laid out: leaving out blanks makes such a range small
 * enough, keeping them ends in #NUM!.
 */
import { expect, test } from 'vitest'
import { type Cells, calc, type Plain } from '../../testing'

/**
 * B1 is left blank on purpose: CHOOSEROWS hands it on as null, TOCOL turns it into 0.
 */
const cells: Cells = { A1: 1, A2: 3, A3: 5, B2: 4, B3: '=1/0', C1: 'x' }

test.each<[string, Plain]>([
  [
    'CHOOSEROWS(A1:B2,-1,{1,1})',
    [
      [3, 4],
      [1, null],
      [1, null],
    ],
  ],
  ['CHOOSEROWS(A1:B3,0)', '#VALUE!'],
  ['CHOOSEROWS(A1:B3,Z8:Z9)', '#VALUE!'],
  ['CHOOSEROWS(A1:C1048576,3)', [[5, '#DIV/0!', null]]],
  ['CHOOSECOLS(A1:C1,3,3)', [['x', 'x']]],
  ['CHOOSECOLS(A1:C2,"x")', '#VALUE!'],
  ['CHOOSECOLS(A1:C2,4)', '#VALUE!'],
  ['TOCOL(A1:B2)', [[1], [0], [3], [4]]],
  ['TOCOL(A1:B2,,TRUE)', [[1], [3], [0], [4]]],
  ['TOCOL(A1:B1048576,3.9)', [[1], [3], [4], [5]]],
  ['TOROW(A1:B3,1)', [[1, 3, 4, 5, '#DIV/0!']]],
  ['TOROW(A1:XFD1048576)', '#NUM!'],
  [
    'WRAPROWS({1,2,3,4,5},2)',
    [
      [1, 2],
      [3, 4],
      [5, '#N/A'],
    ],
  ],
  [
    'WRAPCOLS({1,2,3,4,5},2)',
    [
      [1, 3, 5],
      [2, 4, '#N/A'],
    ],
  ],
  [
    'WRAPCOLS({1,2,3},2,"")',
    [
      [1, 3],
      [2, ''],
    ],
  ],
  ['WRAPROWS({1,2},0)', '#NUM!'],
  ['WRAPROWS({1,2},1E+12)', '#NUM!'],
  [
    'EXPAND({1,2},2)',
    [
      [1, 2],
      ['#N/A', '#N/A'],
    ],
  ],
  ['EXPAND({1,2},,3,0)', [[1, 2, 0]]],
  ['EXPAND(A1:B2,1)', '#VALUE!'],
  ['EXPAND(1,1E+6,1E+6)', '#NUM!'],
])('%s', (formula, value) => {
  expect(calc(formula, cells)).toEqual(value)
})
