/*
 * Checks how formulas pass between their form in files and their form on the sheet, mostly in both
 * directions. The tables give the stored text first and the sheet's own second; `fromFile` makes
 * the second from the first, and `toFile` has to find the way back, including whether the formula
 * must be stored as an array formula.
 */
import { expect, test } from 'vitest'
import { fromFile, inOneCell, toFile } from './formulas'

/**
 * Makes `Narx` the only name that stands for several cells, so `soni` never gets an "@".
 */
const isArea = (name: string) => name === 'Narx'

test.each([
  ['A1:A9*2', '@A1:A9*2'],
  ['SUM(A1:A9)+Narx*soni', 'SUM(A1:A9)+@Narx*soni'],
  ['ABS($B:$B)&IF(A1,B1:B9,1)', 'ABS(@$B:$B)&IF(A1,@B1:B9,1)'],
  ['SUM(IF(A1>0,B1:B9,(C1:C9)*2))', 'SUM(IF(A1>0,B1:B9,(@C1:C9)*2))'],
  ['SUMPRODUCT((A1:A9="x")*B1:B9)', 'SUMPRODUCT((A1:A9="x")*B1:B9)'],
  ['CONCATENATE(A1:A9,"x")', 'CONCATENATE(@A1:A9,"x")'],
  ['VLOOKUP(A1,Narx,C1:F1,0)+OFFSET(A1,B:B,0)', 'VLOOKUP(A1,Narx,@C1:F1,0)+OFFSET(A1,@B:B,0)'],
  ['VLOOKUP(A1,Narx,2,0)', 'VLOOKUP(A1,Narx,2,0)'],
  ['SUM(#REF!:#REF!)', 'SUM(#REF!:#REF!)'],
  ['LINEST(B1:B9,A1:A9)', '@LINEST(B1:B9,A1:A9)'],
  ['SUM(IF(FREQUENCY(A1:A9,A1:A9)>0,1))', 'SUM(IF(FREQUENCY(A1:A9,A1:A9)>0,1))'],
  ['IF(FREQUENCY(A1:A9,A1:A9)>0,1)', 'IF(@FREQUENCY(A1:A9,A1:A9)>0,1)'],
  // These compute with whole areas by themselves.
  ['INDEX(C:C,MATCH(1,INDEX((A1:A9=F1)*B1:B9,0),0))', 'INDEX(C:C,MATCH(1,INDEX((A1:A9=F1)*B1:B9,0),0))'],
  ['_xlfn.AGGREGATE(15,6,A1:A9/(B1:B9=1),1)', 'AGGREGATE(15,6,A1:A9/(B1:B9=1),1)'],
  ['INDEX(A1:B9,C1,2)+OFFSET(A1,1,1)', 'INDEX(A1:B9,C1,2)+OFFSET(A1,1,1)'],
  ['ROW(C2:C6)', '@ROW(C2:C6)'],
  ['TREND(B1:B9,A1:A9)-OFFSET(A1,0,0,3)', '@TREND(B1:B9,A1:A9)-@OFFSET(A1,0,0,3)'],
  ['INDEX(A1:B9,0,2)', '@INDEX(A1:B9,0,2)'],
  // What areas share is nearly always one cell.
  ['E:E 11:11+(C2:D3 D3)', 'E:E 11:11+(C2:D3 D3)'],
])('a plain %s means %s, and is written as it was', (stored, own) => {
  // The "@" signs added here must vanish again in `toFile` without turning the formula into an
  // array one.
  expect(fromFile(stored, false, isArea)).toBe(own)
  expect(toFile(own, isArea)).toEqual({ text: stored, isArray: false })
})

test.each([
  ['SUM(A1:A9*B1:B9)', 'SUM(A1:A9*B1:B9)'],
  ['_xlfn._xlws.FILTER(A1:A9,B1:B9>0)', 'FILTER(A1:A9,B1:B9>0)'],
  ['_xlfn.SINGLE(A1:A9)*(B1:B9)', '@(A1:A9)*(B1:B9)'],
])('the array formula %s is %s, and stays one', (stored, own) => {
  expect(fromFile(stored, true, isArea)).toBe(own)
  expect(toFile(own, isArea).isArray).toBe(true)
})

test.each([
  ['A1:A9*2', '@(A1:A9*2)'],
  ['INDEX(A1:A9,MATCH(1,(B1:B9=1)*(C1:C9=2),0))', 'INDEX(A1:A9,MATCH(1,(B1:B9=1)*(C1:C9=2),0))'],
])('the array formula %s in a single cell is %s', (stored, own) => {
  // Only a formula that gives an area is wrapped in "@(…)", and `toFile` takes that wrapping off.
  // The INDEX formula gives one cell and stays bare, yet is still an array formula because of the
  // areas multiplied inside it.
  expect(inOneCell(fromFile(stored, true, isArea), isArea)).toBe(own)
  expect(toFile(own, isArea)).toEqual({ text: stored, isArray: true })
})

test('separators, spills and "@" are written in the words of files', () => {
  expect(toFile('SUM(A1;{1,2;3,4};B1#)', isArea, () => '$B$1:$B$5').text).toBe('SUM(A1,{1,2;3,4},$B$1:$B$5)')
  expect(toFile('IF(A1;“ha”;Ikki!Narx€)').text).toBe('IF(A1,_ha_,Ikki!Narx_)')
  // `C1:C9*2` makes this an array formula, where "@" can't just be dropped and is spelled out as
  // SINGLE.
  expect(toFile('@A1:A9+SUM(@B:B;C1:C9*2)').text).toBe('_xlfn.SINGLE(A1:A9)+SUM(_xlfn.SINGLE(B:B),C1:C9*2)')
})
