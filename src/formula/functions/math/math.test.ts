/*
 * Runs formulas through `calc` and compares each result with a fixed value: errors as their text,
 * arrays as rows of rows. Only the tables of sums and matrices hand over the shared cells; in the
 * others a reference such as C9 meets an empty sheet. Random functions have no fixed result, so
 * their test checks size, limits and errors instead.
 */
import { expect, test } from 'vitest'
import { type Cells, calc, type Plain } from '../../testing'

/**
 * Column A holds a text, a number and a truth value, so a sum over it sees only the 2. The text in
 * B2 is skipped by PRODUCT, which leaves 2·4·10 = 80.
 */
const cells: Cells = { A1: '5', A2: 2, A3: true, B1: 4, B2: 'x', B3: 10 }

test.each<[string, Plain]>([
  // A text counts where it is written, not where it stands in a cell.
  ['SUM(A1:A3)', 2],
  ['SUM(A1)', 0],
  ['SUM("5",TRUE,A2)', 8],
  ['SUM("x")', '#VALUE!'],
  ['SUM(1,#N/A,#DIV/0!)', '#N/A'],
  // Balances come out even.
  ['0.3-0.2-0.1', 0],
  ['SUM(0.3,-0.2,-0.1)', 0],
  ['1.1E9+0.35-1.1E9-0.35', 0],
  ['SUMSQ(3,4)', 25],
  ['PRODUCT(A2,B1:B3)', 80],
  ['PRODUCT(C1:C3)', 0],
  ['SUMPRODUCT(A1:A3,B1:B3)', 0],
  ['SUMPRODUCT((B1:B3>3)*1,{1;2;3})', 6],
  ['SUMPRODUCT(A1:A3,B1:B2)', '#VALUE!'],
  ['SUMPRODUCT(B1:B1048576,B1:B1048576)', 116],
  ['SUMX2MY2({1,2},{3,4})', -20],
  ['SUMX2PY2({1,2},{3,4})', 30],
  ['SUMXMY2({1,2},{3,4,5})', '#N/A'],
  ['SERIESSUM(2,0,1,{1,1,1})', 7],
])('sums: %s', (formula, value) => {
  expect(calc(formula, cells)).toEqual(value)
})

// MOD(0.3,0.1) leaves 0.09999999999999998 in binary; rounded to 15 places that equals the divisor,
// so the result is 0.
test.each<[string, Plain]>([
  ['SIGN(-0.1)', -1],
  ['SQRT(-1)', '#NUM!'],
  ['POWER(0,0)', '#NUM!'],
  ['POWER(0,-1)', '#DIV/0!'],
  ['POWER(10,-4)', 0.0001],
  ['POWER(-8,1/3)', '#NUM!'],
  ['LOG(8,C9)', Math.log10(8)],
  ['LOG(125,5)', 3],
  ['LOG(1.331,1.1)', 3],
  ['LOG(5,1)', '#DIV/0!'],
  ['LN(0)', '#NUM!'],
  ['MOD(-3,2)', 1],
  ['MOD(3,-2)', -1],
  ['MOD(0.3,0.1)', 0],
  ['MOD(12345.67,0.05)', 0.02],
  ['MOD(1E+300,7)', 1],
  ['MOD(0.29*100,1)', 0],
  ['MOD(1,0)', '#DIV/0!'],
  ['QUOTIENT(-7,2)', -3],
])('arithmetic: %s', (formula, value) => {
  expect(calc(formula)).toEqual(value)
})

// CEILING(-2.5) takes -1 as its multiple and gives -3, while a written 1 gives -2.
test.each<[string, Plain]>([
  ['INT(-1.5)', -2],
  ['ROUND(2.675,2)', 2.68],
  ['ROUND(-2.5,0)', -3],
  ['ROUND(1250,-2)', 1300],
  ['ROUND(1.5,400)', 1.5],
  ['ROUNDUP(0.1+0.2,1)', 0.3],
  ['ROUNDUP(-1.21,1)', -1.3],
  ['ROUNDUP(1201,-2)', 1300],
  ['ROUNDDOWN(-0.29,1)', -0.2],
  ['TRUNC(4.35*100)', 435],
  ['TRUNC(9007199254740991)', 9007199254740991],
  ['MROUND(7.5,3)', 9],
  ['MROUND(10,-3)', '#NUM!'],
  ['CEILING(-2.5)', -3],
  ['CEILING(-2.5,1)', -2],
  ['CEILING(2.5,0)+CEILING(2.5,)', 0],
  ['CEILING(2.5,-1)', '#NUM!'],
  ['CEILING(12345678901.2,0.5)', 12345678901.5],
  ['CEILING(-0.4,1)', 0],
  ['FLOOR(-2.5)', -2],
  ['FLOOR(-2.5,1)', -3],
  ['FLOOR(2.5,0)', '#DIV/0!'],
  ['CEILING.MATH(-2.5,1,1)', -3],
  ['CEILING.MATH(2.5,Z9)+FLOOR.PRECISE(2.5,Z9)', 0],
  ['FLOOR.MATH(-2.5,1,1)', -2],
  ['ISO.CEILING(-2.5,-2)', -2],
  ['FLOOR.PRECISE(-2.5,-2)', -4],
  ['EVEN(-1.5)', -2],
  ['EVEN(0)', 0],
  ['ODD(0)', 1],
  ['ODD(-2)', -3],
])('rounding: %s', (formula, value) => {
  // `toEqual` tells -0 from 0, so CEILING(-0.4,1) passes only if the sign of the zero is dropped.
  expect(calc(formula)).toEqual(value)
})

// The huge arguments must be refused before the factors are multiplied one by one:
// PERMUT(1E+15,1E+14) would otherwise loop 1E+14 times. COMBIN(60,30) passes the safe integers on
// its way and switches to exact products.
test.each<[string, Plain]>([
  ['FACT(5.9)', 120],
  ['FACT(171)', '#NUM!'],
  ['FACT(-1)', '#NUM!'],
  ['FACTDOUBLE(7)', 105],
  ['FACTDOUBLE(-1)', 1],
  ['FACTDOUBLE(1E+15)', '#NUM!'],
  ['COMBIN(60,30)', 118264581564861420],
  ['COMBIN(1E+15,2)', 499999999999999500000000000000],
  ['COMBIN(1E+15,5E+14)', '#NUM!'],
  ['COMBIN(3,4)', '#NUM!'],
  ['COMBINA(0,0)', 1],
  ['COMBINA(0,2)', '#NUM!'],
  ['COMBINA(4,3)', 20],
  ['PERMUT(5,2)', 20],
  ['PERMUT(1E+15,1E+14)', '#NUM!'],
  ['PERMUTATIONA(3,2)', 9],
  ['GCD(24,36,B9:B10)', 12],
  ['GCD(-1)', '#NUM!'],
  ['GCD(10^308*10,4)', '#NUM!'],
  ['LCM(4,6,10)', 60],
  ['LCM(ROW(A1:A50))', 3099044504245997000000],
  ['LCM(0,5)', 0],
  ['MULTINOMIAL(2,3,4)', 1260],
])('counting: %s', (formula, value) => {
  expect(calc(formula)).toEqual(value)
})

// DECIMAL("1Z",10) stops at the Z and gives 1, but "Z" alone has no digit to read and fails.
test.each<[string, Plain]>([
  ['ATAN2(0,0)', '#DIV/0!'],
  ['ATAN2(0,1)', Math.PI / 2],
  ['ACOS(1.1)', '#NUM!'],
  ['ATANH(1)', '#NUM!'],
  ['COT(0)', '#DIV/0!'],
  ['ACOT(-1)', (3 * Math.PI) / 4],
  ['ACOTH(2)', Math.atanh(0.5)],
  ['ACOTH(1)', '#NUM!'],
  ['DEGREES(PI())', 180],
  ['ROMAN(1999)', 'MCMXCIX'],
  ['ROMAN(1999,1)&ROMAN(1999,2)&ROMAN(1999,3)&ROMAN(1999,4)', 'MLMVLIVMXMIXMVMIVMIM'],
  ['ROMAN(0)', ''],
  ['ROMAN(4000)', '#VALUE!'],
  ['ARABIC(" -xiv")', -14],
  ['ARABIC("IIII")', 4],
  ['ARABIC("IZ")', '#VALUE!'],
  ['BASE(255,16,4)', '00FF'],
  ['BASE(7,2,1E+9)', '#NUM!'],
  ['BASE(-1,2)', '#NUM!'],
  ['DECIMAL("ff",16)', 255],
  ['DECIMAL("1Z",10)', 1],
  ['DECIMAL("Z",10)', '#NUM!'],
  ['DECIMAL("1-2",10)', '#NUM!'],
])('angles and numerals: %s', (formula, value) => {
  expect(calc(formula)).toEqual(value)
})

// A pivot counts as dust only relative to the numbers it came from. So 0.000001 on the diagonal
// still gives 1e-12, while the rows 1 to 9 are singular.
test.each<[string, Plain]>([
  ['MMULT({1,2;3,4},{5;6})', [[17], [39]]],
  ['MMULT({1,2},{1,2})', '#VALUE!'],
  ['MMULT({1E+200,1},{1E+200;1})', '#NUM!'],
  ['MMULT(B1:B3,{1})', '#VALUE!'],
  ['MDETERM({2,1;7,4})', 1],
  ['MDETERM({1,2,3;4,5,6;7,8,9})', 0],
  ['MDETERM({0.000001,0;0,0.000001})', 1e-12],
  ['MDETERM({1,1E+17;0,1})', 1],
  ['MDETERM({9,7;6,5})', 3],
  [
    'MINVERSE({2,1;7,4})',
    [
      [4, -1],
      [-7, 2],
    ],
  ],
  [
    'MINVERSE({1,2,3;0,1,4;5,6,0})',
    [
      [-24, 18, 5],
      [20, -15, -4],
      [-5, 4, 1],
    ],
  ],
  ['MINVERSE({1,2,3;4,5,6;7,8,9})', '#NUM!'],
  ['MDETERM({1,2})', '#VALUE!'],
  [
    'MUNIT(2)',
    [
      [1, 0],
      [0, 1],
    ],
  ],
  ['MUNIT(1E+6)', '#NUM!'],
  [
    'TRANSPOSE(B3:C4)',
    [
      [10, 0],
      [0, 0],
    ],
  ],
])('matrices: %s', (formula, value) => {
  expect(calc(formula, cells)).toEqual(value)
})

test('random numbers keep within their limits and their size', () => {
  const drawn = (calc('RANDARRAY(50,2,3,5,TRUE)') as number[][]).flat()
  expect(drawn).toHaveLength(100)
  // All three values must turn up; the chance that 100 draws miss one is below 1E-17.
  expect(new Set(drawn)).toEqual(new Set([3, 4, 5]))
  expect([3, 4]).toContain(calc('RANDBETWEEN(2.1,4.9)'))
  // No whole number lies between the limits: they become 3 and 2.
  expect(calc('RANDBETWEEN(2.1,2.9)')).toBe('#NUM!')
  expect(calc('RANDARRAY(1E+6,1E+6)')).toBe('#NUM!')
  expect(calc('RANDARRAY(0)')).toBe('#VALUE!')
  // Only 1 lies between 0.2 and 1.9, so this draw is certain.
  expect(calc('RANDARRAY(1,1,0.2,1.9,TRUE)')).toBe(1)
})
