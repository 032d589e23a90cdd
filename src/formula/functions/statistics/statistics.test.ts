/*
 * Runs the statistical functions as formulas, through `calc` and one small sheet, so argument
 * handling and array results are tested along with the arithmetic. Each table pairs a formula with
 * its expected value. Exact results, arrays and errors are compared with toEqual, with errors
 * written as their text; results with rounding noise are compared to 12 decimals, or are rounded
 * within the formula itself.
 */
import { expect, test } from 'vitest'
import { type Cells, calc, type Plain } from '../../testing'

/**
 * Column A mixes a number, a text, a boolean and digits stored as text, to show what is skipped in
 * cells. B and C are paired series for the fits, and D1 holds an error. Everything below row 4 is
 * empty, which the blank counts rely on: changing a cell here shifts many expected values.
 */
const cells: Cells = {
  ...{ A1: 1, A2: 'x', A3: true, A4: '7' },
  ...{ B1: 2, B2: 4, B3: 4.5, B4: 8 },
  ...{ C1: 1, C2: 2, C3: 3, C4: 4 },
  ...{ D1: '=1/0', D2: 3 },
}

// The same content behaves differently in a cell and as an argument: MAX(A4) is 0, while
// MAX("7",A1) is 7. AVERAGEA(A1:A4) counts texts as 0 and TRUE as 1, so it is 2 / 4. SUM over D1
// passes the error on, whereas COUNT and COUNTA take it as one more value.
test.each<[string, Plain]>([
  ['AVERAGE(A1:A4)', 1],
  ['AVERAGE("",4)', 2],
  ['AVERAGE(A2:A4)', '#DIV/0!'],
  ['AVG(B1:B2)', 3],
  ['AVERAGEA(A1:A4)', 0.5],
  ['MIN(A2:A4)', 0],
  ['MAX(A4)', 0],
  ['MAX("7",A1)', 7],
  ['MAXA(A2:A3)', 1],
  ['MINA(A1:A2)', 0],
  ['COUNT(A1:A4,D1,"7",TRUE,"x",)', 3],
  ['COUNTA(A1:A5,D1,"")', 6],
  ['COUNTBLANK(A1:B10)', 12],
  ['COUNTBLANK(A1:A1048576)', 1048572],
  ['COUNTBLANK(A:A)', 1048572],
  ['MEDIAN(3,1,2,10)', 2.5],
  ['MEDIAN(A2:A4)', '#NUM!'],
  ['MODE(1,2,2,1)', 2],
  ['MODE.SNGL(1,2,3)', '#N/A'],
  ['MODE.MULT(1,2,2,1,3)', [[2], [1]]],
  ['GEOMEAN(2,0)', '#NUM!'],
  ['HARMEAN(1,3)', 1.5],
  ['SUM(D1:D2)', '#DIV/0!'],
])('means and counts: %s', (formula, value) => {
  expect(calc(formula, cells)).toEqual(value)
})

// The fits of B on C can be followed by hand: the products of deviations add up to 9.25 and the
// squares of x to 5, so the slope is 1.85, and 4.625 − 1.85 · 2.5 leaves an intercept of 0.
test.each<[string, number]>([
  ['GEOMEAN(4,9)', 6],
  ['VAR(B1:B4)', 6.22916666666667],
  ['VARP(B1:B4)', 4.671875],
  ['VARPA(A1:A3)', 2 / 9],
  ['STDEV.S(2,4)', Math.SQRT2],
  ['STDEV.P(2,4)', 1],
  ['STEYX({1001.1,2002.2,3003.3},{1,2,3})', 0],
  ['AVEDEV(2,4)', 1],
  ['DEVSQ(2,4,6)', 8],
  ['KURT(3,4,5,2,3,4,5,6,4,7)', -0.151799637208416],
  ['SKEW(3,4,5,2,3,4,5,6,4,7)', 0.359543071406797],
  ['SKEW.P(3,4,5,2,3,4,5,6,4,7)', 0.303193339354144],
  ['STANDARDIZE(42,40,1.5)', 4 / 3],
  ['CORREL(B1:B4,C1:C4)', 0.9569321102069627],
  ['COVARIANCE.P(B1:B4,C1:C4)', 2.3125],
  ['COVARIANCE.S(B1:B4,C1:C4)', 2.3125 * (4 / 3)],
  ['SLOPE(B1:B4,C1:C4)', 1.85],
  ['INTERCEPT(B1:B4,C1:C4)', 0],
  ['RSQ(B1:B4,C1:C4)', 0.9157190635451505],
  ['STEYX(B1:B4,C1:C4)', 0.8874119674649424],
  ['FORECAST(10,B1:B4,C1:C4)', 18.5],
])('%s is about %d', (formula, value) => {
  // The tolerance is absolute, half a unit in the twelfth decimal, which suits values of this size
  // but not very small ones.
  expect(calc(formula, cells)).toBeCloseTo(value, 12)
})

// FREQUENCY answers in the order in which the limits were written: for {3,1} the first count is 2
// (the values 2 and 3), then 1, then 2 for the rest. PROB without an upper limit takes the lower
// one for both, so only x = 2 counts and the answer is 0.1.
test.each<[string, Plain]>([
  ['VAR(5)', '#DIV/0!'],
  ['VAR(0.1,0.1,0.1)', 0],
  ['STDEV.S(B1)', '#DIV/0!'],
  ['KURT(1,2,3)', '#DIV/0!'],
  ['SKEW.P(1,2)', '#DIV/0!'],
  ['STANDARDIZE(1,1,0)', '#NUM!'],
  ['LARGE({5,1,3},1.2)', 3],
  ['SMALL({5,1,3},{1,3})', [[1, 5]]],
  ['LARGE({5,1},3)', '#NUM!'],
  ['RANK(3,{1,3,3,5})', 2],
  ['RANK(3,{1,3,3,5},1)', 2],
  ['RANK.AVG(3,{1,3,3,5})', 2.5],
  ['RANK.EQ(4,{1,3,5})', '#N/A'],
  ['TRIMMEAN({1,2,3,4,5,6,7,8,9,100},0.2)', 5.5],
  ['TRIMMEAN({1,2},1)', '#NUM!'],
  ['PERCENTILE({4,2,3,1},0.25)', 1.75],
  ['PERCENTILE({1,2},1.1)', '#NUM!'],
  ['PERCENTILE.EXC({1,2,3,4},0.2)', 1],
  ['PERCENTILE.EXC({1,2,3,4},0.1)', '#NUM!'],
  ['PERCENTILE.EXC(SEQUENCE(48),1/49)', 1],
  ['QUARTILE({1,2,3,4},1.9)', 1.75],
  ['QUARTILE.EXC({1,2,3,4},0)', '#NUM!'],
  ['PERCENTRANK({1,2,3,4},2)', 0.333],
  ['PERCENTRANK({1,2,3,4},2.5)', 0.5],
  ['PERCENTRANK({1,2,3,4},5)', '#N/A'],
  ['PERCENTRANK({7},7)', 1],
  ['PERCENTRANK.EXC({1,2,3,4},2.5,1)', 0.5],
  ['FREQUENCY({1,2,3,4,5},{3,1})', [[2], [1], [2]]],
  ['PROB({0,1,2,3},{0.2,0.3,0.1,0.4},2)', 0.1],
  ['PROB({0,1,2,3},{0.2,0.3,0.1,0.4},1,3)', 0.8],
  ['PROB({1,2},{1},1)', '#N/A'],
])('ranks and frequencies: %s', (formula, value) => {
  expect(calc(formula, cells)).toEqual(value)
})

// Without a constant, {3,5,7} on {1,2,3} has slope 34 / 14, so TREND at 14 gives 34. Two points
// leave LINEST no degrees of freedom: the error of y is set to 0 and F becomes #NUM!. A single new
// x gives a plain number, not an array.
test.each<[string, Plain]>([
  ['CORREL({1,2,3},{5,5,5})', '#DIV/0!'],
  ['SLOPE({1,2,3},{0.1,0.1,0.1})', '#DIV/0!'],
  ['TREND({2,4,6})', [[2], [4], [6]]],
  ['TREND({2,4,6},,{4,5})', [[8, 10]]],
  ['TREND({3,5,7},{1,2,3},0)', 1],
  ['TREND({3,5,7},{1,2,3},14,FALSE)', 34],
  ['TREND({1,2},{1,2},"x")', '#VALUE!'],
  ['TREND({0,1E+300},{0,1},{1E+300,1})', [['#NUM!', 1e300]]],
  ['LINEST({3,5,7},{1,2,3})', [[2, 1]]],
  ['LINEST({3,5,7},{1,2,3},FALSE)', [[34 / 14, 0]]],
  [
    'ROUND(LINEST({30,50,70,95},{1,2,3,4},TRUE,TRUE),4)',
    [
      [21.5, 7.5],
      [0.866, 2.3717],
      [0.9968, 1.9365],
      [616.3333, 2],
      [2311.25, 7.5],
    ],
  ],
  ['INDEX(LINEST({30,50,70,95},{1,2,3,4},FALSE,TRUE),2,0)', [[0.5 ** 0.5, '#N/A']]],
  ['INDEX(LINEST({3,5},{1,2},TRUE,TRUE),{2,4},{2,1})', [[0, '#NUM!']]],
  ['ROUND(INDEX(LOGEST({30,50,70,95},{1,2,3,4},TRUE,TRUE),2,0),4)', [[0.034, 0.0932]]],
  ['ROUND(LOGEST({6,12,24},{1,2,3}),12)', [[2, 3]]],
  ['ROUND(LOGEST({4,16},{1,2},FALSE),12)', [[4, 1]]],
  ['ROUND(GROWTH({6,12,24},{1,2,3},{4,0}),10)', [[48, 3]]],
  ['ROUND(GROWTH({4,16},{1,2},3,FALSE),10)', 64],
  ['GROWTH(B1:B9)', '#NUM!'],
  ['LOGEST({1,0})', '#NUM!'],
])('fits: %s', (formula, value) => {
  // toEqual allows no tolerance, so fits that go through logarithms or long fractions are wrapped
  // in ROUND.
  expect(calc(formula, cells)).toEqual(value)
})
