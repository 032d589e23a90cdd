import { expect, test } from 'vitest'
import { fromTyped, toTyped } from './typed-form'

test.each([
  ['SUM(1,5;2,5)', 'SUM(1.5;2.5)'],
  ['IF(F2>=4,5;"aʼlo";"1,5")', 'IF(F2>=4.5;"aʼlo";"1,5")'],
  ['B2*0,12-1.5', 'B2*0.12-1.5', 'B2*0,12-1,5'],
  ['SUM({1,2;3,4};1,5E3)', 'SUM({1,2;3,4};1.5E3)'],
  // Copied from the web.
  ['IF(A1>1,LEFT(B1,2),"yoʻq")', 'IF(A1>1;LEFT(B1;2);"yoʻq")', 'IF(A1>1;LEFT(B1;2);"yoʻq")'],
  ['MAX(1,2,3)', 'MAX(1;2;3)', 'MAX(1;2;3)'],
  ['ROUND(A1*1,12)', 'ROUND(A1*1.12)'],
  ['ROUND(SUM(A1:A3);2', 'ROUND(SUM(A1:A3);2)', 'ROUND(SUM(A1:A3);2)'],
  ['TEXT(A1;"0,0%")&"0,0"', 'TEXT(A1;"0.0%")&"0,0"'],
  ['TEXT(A1;"# ##0,00")', 'TEXT(A1;"#,##0.00")'],
  ['TEXT(A1,"#,##0.00")', 'TEXT(A1;"#,##0.00")', 'TEXT(A1;"# ##0,00")'],
  ['TEXT(A1;"00 000 00 00")', 'TEXT(A1;"00 000 00 00")'],
  ['TEXT(A1;"# ?/?")&TEXT(A1;"dd.mm.yyyy")', 'TEXT(A1;"# ?/?")&TEXT(A1;"dd.mm.yyyy")'],
])('%s is kept as %s', (typed, stored, shown = typed) => {
  expect(fromTyped(typed)).toBe(stored)
  expect(toTyped(stored)).toBe(shown)
  expect(fromTyped(shown)).toBe(stored)
})

test.each([
  ['ROUND(1;2;3)', 'ROUND funksiyasiga ortiqcha argument berilgan'],
  ['IF(A1>4,5,"a","b")', 'IF funksiyasiga ortiqcha argument berilgan'],
  ['IF(A1>1;SUM(A1,B1);0)', 'Kutilmagan belgi: ,'],
  ['SUM(', 'Formula toʻliq emas'],
  ['SUM(A1;', 'Formula toʻliq emas'],
])('%s is refused: %s', (typed, message) => {
  expect(() => fromTyped(typed)).toThrow(new Error(message))
})
