/*
 * Checks the way from typed formulas to kept ones and back, above all whether a comma is a decimal
 * sign or parts arguments. The tables cover what is kept and shown, what is refused, and what is
 * reported as a second meaning.
 */
import { expect, test } from 'vitest'
import { fromTyped, readingOf, toTyped } from './typed-form'

// A third text is given where the formula is shown differently from how it was typed. In
// "ROUND(A1*1,12,2)" three arguments are too many, so the first comma is tried as a decimal one
// and 1.12 with 2 digits fits.
test.each([
  ['SUM(1,5;2,5)', 'SUM(1.5;2.5)'],
  ['IF(F2>=4,5;"aʼlo";"1,5")', 'IF(F2>=4.5;"aʼlo";"1,5")'],
  ['B2*0,12-1.5', 'B2*0.12-1.5', 'B2*0,12-1,5'],
  ['SUM({1,2;3,4};1,5E3)', 'SUM({1,2;3,4};1.5E3)'],
  // Copied from the web.
  ['IF(A1>1,LEFT(B1,2),"yoʻq")', 'IF(A1>1;LEFT(B1;2);"yoʻq")', 'IF(A1>1;LEFT(B1;2);"yoʻq")'],
  ['MAX(1,2,3)', 'MAX(1;2;3)', 'MAX(1;2;3)'],
  ['ROUND(A1/12,2)', 'ROUND(A1/12;2)', 'ROUND(A1/12;2)'],
  ['A1*1,5+ROUND(B1/3,2)', 'A1*1.5+ROUND(B1/3;2)', 'A1*1,5+ROUND(B1/3;2)'],
  ['ROUND(A1*1,12,2)', 'ROUND(A1*1.12;2)', 'ROUND(A1*1,12;2)'],
  ['IF(A1>4,5,"a","b")', 'IF(A1>4.5;"a";"b")', 'IF(A1>4,5;"a";"b")'],
  ['ABS(-1,5)*(2,5+1)', 'ABS(-1.5)*(2.5+1)'],
  ['1 000 000*12%+2 500,5', '1000000*12%+2500.5', '1000000*12%+2500,5'],
  // A decimal that would be read otherwise keeps its point.
  ['SUM(1.5)', 'SUM(1.5)'],
  ['ROUND(SUM(A1:A3);2', 'ROUND(SUM(A1:A3);2)', 'ROUND(SUM(A1:A3);2)'],
  ['TEXT(A1;"0,0%")&"0,0"', 'TEXT(A1;"0.0%")&"0,0"'],
  ['TEXT(A1;"# ##0,00")', 'TEXT(A1;"#,##0.00")'],
  ['TEXT(A1,"#,##0.00")', 'TEXT(A1;"#,##0.00")', 'TEXT(A1;"# ##0,00")'],
  ['TEXT(A1;"00 000 00 00")', 'TEXT(A1;"00 000 00 00")'],
  ['TEXT(A1;"# ?/?")&TEXT(A1;"dd.mm.yyyy")', 'TEXT(A1;"# ?/?")&TEXT(A1;"dd.mm.yyyy")'],
])('%s is kept as %s', (typed, stored, shown = typed) => {
  expect(fromTyped(typed)).toBe(stored)
  expect(toTyped(stored)).toBe(shown)
  // What is shown must read back as the same kept formula, or opening and confirming a cell would
  // change it.
  expect(fromTyped(shown)).toBe(stored)
})

// In "A1,5" the comma follows a reference, not digits, so it can't be a decimal one and IF is left
// with four arguments.
test.each([
  ['ROUND(1;2;3)', 'ROUND funksiyasiga ortiqcha argument berilgan'],
  ['IF(A1,5,"a","b")', 'IF funksiyasiga ortiqcha argument berilgan'],
  ['IF(A1>1;SUM(A1,B1);0)', 'Kutilmagan belgi: ,'],
  ['SUM(', 'Formula toʻliq emas'],
  ['SUM(A1;', 'Formula toʻliq emas'],
])('%s is refused: %s', (typed, message) => {
  expect(() => fromTyped(typed)).toThrow(new Error(message))
})

// The third text is the reading with decimal commas, present only if it is plausible too.
// ROUND(A1*1.12) lacks its digits but is still offered, since nobody multiplies by 1.
test.each([
  ['SUM(1,5)', 'SUM(1;5)', 'SUM(1.5)'],
  ['LOG(8,2)', 'LOG(8;2)', 'LOG(8.2)'],
  ['ROUND(A1*1,12)', 'ROUND(A1*1;12)', 'ROUND(A1*1.12)'],
  // Nobody rounds without digits, and nobody parts arguments with both signs.
  ['ROUND(A1/12,2)', 'ROUND(A1/12;2)'],
  ['MAX(1,2,3)', 'MAX(1;2;3)'],
  ['SUM(1,5;2)', 'SUM(1.5;2)'],
  ['A1*1,5', 'A1*1.5'],
])('%s may mean %s', (typed, text, ...other) => {
  expect(readingOf(typed)).toEqual({ text, ...(other.length > 0 && { other: other[0] }) })
})
