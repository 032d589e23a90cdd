/*
 * Runs stored OpenDocument formulas through fromOpenFormula and compares them with the sheet's own
 * notation.
 */
import { expect, test } from 'vitest'
import { fromOpenFormula } from './formula'

// Semicolons change only within arrays, where {1;2|3;4} becomes {1,2;3,4}; between arguments they
// stay. References in quoted texts stay too, as "[.A1]" shows.
test.each([
  ['of:=SUMIF([.$B$19:.$B$82];[.$B4];[.G$19:.G$82])', 'SUMIF($B$19:$B$82;$B4;G$19:G$82)'],
  [`of:=[$'Mart 2026'.A1]+[$Narx.B2:.C3]+SUM([.A:.A])`, `'Mart 2026'!A1+Narx!B2:C3+SUM(A:A)`],
  [`of:=[$Narx.B2:$Narx.C3]&"[.A1]"`, 'Narx!B2:C3&"[.A1]"'],
  ['of:=SUM({1;2|3;4})+COM.MICROSOFT.CONCAT([.A1])', 'SUM({1,2;3,4})+CONCAT(A1)'],
  ['of:=[.#REF!]', '#REF!'],
  ['of:=SUM([$Yanvar.A1:$Mart.A1])', "SUM('Yanvar:Mart'!A1:A1)"],
  [
    "of:=['file:///D:/hisob/Narx%202.ods'#$Aprel.B1]+['file:///D:/b.ods'#$'May 1'.A1:.A3]",
    "'D:/hisob/[Narx 2.ods]Aprel'!B1+'D:/[b.ods]May 1'!A1:A3",
  ],
  ['of:=SUM([.A1]~[.B2:.C3])+SUM([.A1:.B9]![.B1:.B5])', 'SUM(A1,B2:C3)+SUM(A1:B9 B1:B5)'],
])('%s is %s', (stored, own) => {
  expect(fromOpenFormula(stored)).toBe(own)
})
