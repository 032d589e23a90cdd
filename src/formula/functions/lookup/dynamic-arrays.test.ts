/*
 * Runs worksheet formulas that build arrays and compares each result with the value written beside
 * it. Every formula is calculated by `calc` over the same small set of cells, so the expected
 * values depend on those cells. An array is expected as a list of rows, while a result of one
 * element is expected as a plain value. Errors are expected as their text, either as the whole
 * result or as one element within an array.
 */
import { expect, test } from 'vitest'
import { calc, type Plain } from '../../testing'

/**
 * C1 to C3, D1 and E3 stay unset on purpose: the rows that name them show what a blank becomes.
 * `UNIQUE(D1:D2)` gives a single 0 because the blank D1 and the 0 in D2 count as the same.
 */
const cells = { A1: 3, A2: 1, A3: 2, B1: 'x', B2: 'y', B3: 'x', D2: 0, E1: true, E2: false }

test.each<[string, Plain]>([
  [
    'FILTER(A1:B3,{TRUE;FALSE;TRUE})',
    [
      [3, 'x'],
      [2, 'x'],
    ],
  ],
  ['FILTER(A1:B1,{1,0})', 3],
  ['FILTER(A1:B3,{TRUE,FALSE})', [[3], [1], [2]]],
  ['FILTER(A1:B3,{TRUE,FALSE,TRUE})', '#VALUE!'],
  ['FILTER(A1:A3,A1:A3>9)', '#CALC!'],
  ['FILTER(A1:A3,A1:A3>9,"none")', 'none'],
  ['FILTER(A1:A3,{1;"x";1})', '#VALUE!'],
  ['FILTER(A1:A3,{1;#N/A;1})', '#N/A'],
  ['FILTER(A1:C1048576,A1:A1048576=2)', [[2, 'x', 0]]],
  ['SORT({3,1,2},1,1,TRUE)', [[1, 2, 3]]],
  ['SORT(A1:B3,3)', '#VALUE!'],
  ['SORT(A1:B3,1,2)', '#VALUE!'],
  ['SORT({"b";2;TRUE;"A"})', [[2], ['A'], ['b'], [true]]],
  ['SORT({"oʻrik";"shaftoli";"olma";"Suv";"choy"})', [['olma'], ['Suv'], ['oʻrik'], ['shaftoli'], ['choy']]],
  [
    'SORT({1,"b";2,"a";3,"b";4,"a"},{2,1},{1,-1})',
    [
      [4, 'a'],
      [2, 'a'],
      [3, 'b'],
      [1, 'b'],
    ],
  ],
  [
    'SORT({1,"b";2,"a";3,"B"},2)',
    [
      [2, 'a'],
      [1, 'b'],
      [3, 'B'],
    ],
  ],
  ['SORTBY({"a";"b";"c"},{3;1;2})', [['b'], ['c'], ['a']]],
  ['SORTBY({"a";"b";"c"},{3;1})', '#VALUE!'],
  ['SORTBY({"a","b","c"},{3,1,2})', [['b', 'c', 'a']]],
  ['SORTBY({"a";"b"},{2;1},0)', [['a'], ['b']]],
  ['SORTBY(A1:A3,B1:B3,-1,A1:A3,1)', [[1], [2], [3]]],
  // An empty cell among boxes to tick is one that isn't ticked.
  ['SORTBY({1;2;3},E1:E3)', [[2], [3], [1]]],
  ['UNIQUE({"a";"A";1;"1";1})', [['a'], [1], ['1']]],
  ['UNIQUE({1;2;1},FALSE,TRUE)', 2],
  ['UNIQUE({1;1},FALSE,TRUE)', '#CALC!'],
  ['UNIQUE({1,2,1},TRUE)', [[1, 2]]],
  ['UNIQUE(D1:D2)', 0],
  [
    'UNIQUE(B2:C1048576,,TRUE)',
    [
      ['y', 0],
      ['x', 0],
    ],
  ],
  [
    'SEQUENCE(2,3)',
    [
      [1, 2, 3],
      [4, 5, 6],
    ],
  ],
  ['SEQUENCE(3.9,1,10,-5)', [[10], [5], [0]]],
  ['SEQUENCE(0)', '#CALC!'],
  ['SEQUENCE(1001,1000)', '#NUM!'],
  ['SEQUENCE(2,1,1E308,1E308)', [[1e308], ['#NUM!']]],
  ['TAKE({1;2;3},-2)', [[2], [3]]],
  ['TAKE({1,2;3,4},5,1)', [[1], [3]]],
  ['TAKE({1;2;3},0)', '#CALC!'],
  ['DROP({1;2;3},1)', [[2], [3]]],
  ['DROP({1,2,3},,-1)', [[1, 2]]],
  ['DROP({1;2;3},3)', '#CALC!'],
  [
    'VSTACK({1,2},3)',
    [
      [1, 2],
      [3, '#N/A'],
    ],
  ],
  [
    'HSTACK({1;2},3)',
    [
      [1, 3],
      [2, '#N/A'],
    ],
  ],
  ['VSTACK(A1:A700000,A1:A700000)', '#NUM!'],
])('%s gives %j', (formula, value) => {
  // `toEqual` compares nested rows by content, so both the shape and the type of an element count:
  // 1 and '1' differ.
  expect(calc(formula, cells)).toEqual(value)
})
