/*
 * Computes each formula alone and then four times inside one SUM, over a sheet of 200 rows. Ranges
 * read again are kept, which the shortcuts for columns with few matching rows depend on. Both ways
 * must agree, also for inputs on which the shortcuts give up.
 */
import { expect, test } from 'vitest'
import { type Cells, calc } from '../testing'

/**
 * Row i takes names[i % 6], so "olma" fits rows 3, 6, 9 and so on when case is ignored. The 7 is
 * text.
 */
const names = ['Olma', 'nok', 'oʻrik', 'OLMA', '7', '']
const long: Record<string, Cells[string]> = {}
for (let i = 1; i <= 200; i++) {
  long[`A${i}`] = names[i % 6] ?? ''
  long[`B${i}`] = (i % 7) / 10
  long[`C${i}`] = i % 5 === 0 ? null : i
  long[`D${i}`] = i === 150 ? 'izoh' : i === 151 ? true : i
}
// Row 9 holds OLMA (9 % 6 = 3), so "olma" picks the row with the error and "nok" passes it by.
long.E9 = '=1/0'

test.each([
  'SUMPRODUCT((A1:A200="olma")*C1:C200)',
  'SUMPRODUCT(--(A1:A200="O\'RIK"),D1:D200)',
  'SUMPRODUCT((A1:A200="nok")*(B1:B200=0.3)*(C1:C200>50)*C1:C200)',
  'SUMPRODUCT((B1:B200=0.1+0.2)*-2)',
  'SUMPRODUCT((C1:C200=0)*1)',
  'SUMPRODUCT((A1:A200=7)*1)+SUMPRODUCT((A1:A200="7")*TRUE)',
  'SUMPRODUCT((A1:A200="olma")*D1:D200)',
  'SUMPRODUCT((A1:A200="olma")*E1:E200)',
  'SUMPRODUCT(--(A1:A200="nok"),E1:E200)',
  'SUMPRODUCT((A1:A200="yoʻq")*C1:C200)',
  'SUMPRODUCT((A1:A200="nok")*{1,2})',
  'SUM((A1:A200="nok")-(A1:A200="olma")*2)',
  'ROWS((A1:A200="nok")*1)+MAX(IF(A1:A200="nok",C1:C200))',
  'SUMPRODUCT((B1:B200>0.3)*1)+1',
  'SUMPRODUCT(--(B1:B200<=0.1+0.2))',
  'SUMPRODUCT((B1:B200<0)*1)+SUMPRODUCT((B1:B200>=0)*3)',
  'SUM((C1:C200>20)*1)+SUM((D1:D200>"a")*1)+SUMPRODUCT(B1:B200>0.3)',
  'SUMPRODUCT((B1:B200>0.1)*(C1:C200<>7)*(D1:D200>=30)*1)',
  'SUMPRODUCT((E1:E200>1)*1)',
  'MIN(IF(A1:A200="olma",C1:C200))+AVERAGE(IF(A1:A200="nok",B1:B200))',
  'COUNT(IF(A1:A200="olma",D1:D200))+COUNTA(IF(A1:A200="nok",D1:D200,""))',
  'SUM(IF(A1:A200="nok",E1:E200))+MEDIAN(IF((A1:A200="nok")*(B1:B200=0.5),C1:C200))',
  'SUMPRODUCT(IF(A1:A200="olma",C1:C200,0)*1)',
  'MATCH(1,(A1:A200="nok")*(B1:B200=0.5),0)',
])('%s is the same once its ranges are known', formula => {
  const value = calc(formula, long)
  // Only what is asked for again is kept.
  const all = calc(`SUM(${Array(4).fill(formula).join()})`, long)
  // A number must come back four times as large; an error must come out of SUM as the same error.
  expect(typeof value === 'number' ? all : value).toEqual(typeof value === 'number' ? value * 4 : all)
})
