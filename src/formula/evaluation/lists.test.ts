// What other programs compute with whole lists, and what may look at its own formula.
import { expect, test } from 'vitest'
import { calc } from '../testing'

/**
 * G2 lies inside the range whose rows it counts, which must not count as a circle: G1 gives 1 + 4
 * = 5 and G2 gives 3, hence the 8 below.
 */
const sheet = {
  ...{ A1: 'Ali', B1: 1, C1: 2, D1: 3 },
  ...{ A2: 'Vali', B2: 100, C2: 50, D2: 72 },
  ...{ A3: 'non', B3: 300, A4: 'non', B4: 500, A5: 'choy', B5: 1 },
  G1: '=SUMPRODUCT(--MID("14";ROW(INDIRECT("1:2"));1))',
  G2: '=ROWS(INDIRECT("G1:G3"))',
}

// A list as an argument gives one result per item: VLOOKUP with {2;3;4} finds 100, 50 and 72,
// together 222.
test.each([
  ['SUM(VLOOKUP("Vali";A1:D3;{2;3;4};0))', 222],
  ['SUMPRODUCT(SUBTOTAL(109;OFFSET(B2;ROW(B2:B5)-ROW(B2);0))*(A2:A5="non"))', 800],
  ['SUMPRODUCT(SUMIF(INDIRECT({"A1:A3";"A4:A5"});"non";INDIRECT({"B1:B3";"B4:B5"})))', 800],
  ['SUM(AGGREGATE(14;6;B1:B4;{1;2}))', 800],
  ['SUM(INDEX(B1:B6;N(IF(1;{1;3}))))', 301],
  ['SUM(OFFSET(B1;{0;1};0))', 101],
  ['SUM(OFFSET(B1:B2;{0;1};0))', '#VALUE!'],
  ['XLOOKUP(1;B1:B5;C1:C5;0;{0;1})', '#VALUE!'],
  ['SUM(B2:INDEX(B:B;100))', 901],
  ['SUM(G1:G2)', 8],
])('%s gives %j', (formula, value) => {
  expect(calc(formula, sheet)).toEqual(value)
})

// Binary fractions must not show: 4.35*100 falls just below 435 and 0.3/0.1 just below 3, yet the
// sum is 435 + 3 = 438.
test.each([
  ['12345678901.23&" soʻm"', '12345678901,23 soʻm'],
  ['COUNTIF(A1:A3;"<="&A2)', 2],
  ['COUNTIF(A1:A3;">="&435)', 1],
  ['SUMPRODUCT(--ISNUMBER(--MID("90 123-45-67";ROW($1:$20);1)))', 9],
  ['INT(4.35*100)+QUOTIENT(0.3;0.1)', 438],
  ['LCM(A4:A5)', 10],
  ['FIXED(1234.567;;TRUE)&CEILING.MATH(-5.5;;1)', '1234,57-6'],
])('%s gives %j, as on paper', (formula, value) => {
  expect(calc(formula, { A1: 500 / 1440, A2: 500 / 1440, A3: '=4.35*100', A4: 10, A5: 'jami' })).toEqual(
    value,
  )
})
