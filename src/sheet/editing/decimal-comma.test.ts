/*
 * Pairs typed formulas with the decimal to suggest, or null.
 */
import { expect, test } from 'vitest'
import { mistakenDecimal } from './decimal-comma'

// Quoted "3,5" is passed over, so 4.5 is found; an unclosed bracket gives null.
test.each([
  ['=A1*0,12', '0.12'],
  ['=ROUND(A1*0,12;0)', '0.12'],
  ['=IF(F3>=4,5;"yaxshi";"3,5")', '4.5'],
  ['=ROUND(A1*0,12', null],
  ['=SUM(1,2)', null],
  ['=SUM({1,2;3,4};A1)', null],
  ["=IF(A1>1;'1,2'!B2;C1)", null],
  ['=IF(AND(A1,2);"1,5";0)', null],
])('the decimal to write with a point in %s: %s', (formula, decimal) => {
  expect(mistakenDecimal(formula)).toBe(decimal)
})
