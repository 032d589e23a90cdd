/*
 * Runs lookup and reference formulas over a fixed set of cells and compares the results with the
 * values written beside them. The formulas are calculated as if they stood in one given cell, with
 * one defined name at hand, which matters to those that ask for their own place or resolve a name.
 * A separate test searches one longer list many times over and expects the same answer as from a
 * single search.
 */
import { expect, test } from 'vitest'
import { calc, type Plain } from '../../testing'

/**
 * The gaps are deliberate: C2 and C4 are blank, to tell a blank that was found (0) from nothing
 * found (#N/A). Column A mixes a text into ascending numbers and ends with 3 twice, so searches
 * from the start and from the end give different places. E3 holds a real asterisk, for the escaped
 * pattern "~*".
 */
const cells = {
  A1: 1,
  A2: 'x',
  A3: 2,
  A4: 3,
  A5: 3,
  B1: 'a',
  B2: 'b',
  B3: 'c',
  B4: 'd',
  C1: 10,
  C3: 30,
  E1: 'Olma',
  E2: 'Oʻrik',
  E3: '*',
  'Ikki!A1': 7,
}

// Several rows come in pairs that differ in one argument, so a change in the order of checks shows
// up. With "z" not found, a result range of the wrong height still gives #N/A; with 2 found, the
// same range gives #VALUE!.
test.each<[string, Plain]>([
  ['VLOOKUP("b*",{"apple",1;"Banana",2},2,FALSE)', 2],
  ['VLOOKUP("~*",E1:E3,1,0)', '*'],
  // People type the apostrophe that their keyboard has.
  [`VLOOKUP("o'rik",E1:E3,1,0)`, 'Oʻrik'],
  [`XMATCH("O‘r*",E1:E3,2)`, 2],
  [`COUNTIF(E1:E3,"o'rik")`, 1],
  [`"ma'no"="maʼno"`, true],
  ['VLOOKUP(5,A1:B3,3,FALSE)', '#REF!'],
  ['VLOOKUP(5,A1:B3,0)', '#VALUE!'],
  ['VLOOKUP(2.5,A1:B4,2)', 'c'],
  ['VLOOKUP(0,{1,"a";2,"b"},2)', '#N/A'],
  // An argument that is written but empty is FALSE or 0: just this value is wanted.
  ['VLOOKUP(2.5,{1,"a";2,"b"},2,)', '#N/A'],
  ['MATCH(2.5,{1,2,3},)', '#N/A'],
  // Nothing is looked for yet, and the list has gaps.
  ['VLOOKUP(F9,C1:C3,1,0)', '#N/A'],
  ['VLOOKUP("5",{5,1},2,0)', '#N/A'],
  ['VLOOKUP({1;3},A1:B5,2,0)', [['a'], ['d']]],
  ['VLOOKUP("x",A1:C5,3,0)', 0],
  ['VLOOKUP(1,Yoʻq!A1:B2,1,0)', '#REF!'],
  ['HLOOKUP(2,{1,2;"a","b"},2,0)', 'b'],
  ['HLOOKUP(2,{1,2;"a","b"},3,0)', '#REF!'],
  ['LOOKUP(2,{1,2,3},{"a","b"})', 'b'],
  ['LOOKUP(3,{1,2,3},{"a","b"})', 0],
  ['LOOKUP(2,{1,"a";2,"b"})', 'b'],
  ['LOOKUP(1,A1:A1,C2:C2)', 0],
  ['LOOKUP("oʻzbek",E1:E2)', 'Oʻrik'],
  ['MATCH(3,{5,4,3,2,1},-1)', 3],
  ['MATCH(6,{5,4,3},-1)', '#N/A'],
  ['MATCH(1,A1:B2,0)', '#N/A'],
  ['MATCH(0.3,{0,1,2}+0.1+0.2,0)', '#N/A'],
  ['MATCH(0.3,{0,1,2}+0.1+0.2)', 1],
  ['MATCH(3,A1:A1048576)', 5],
  ['MATCH(1/0,A1:A3,0)', '#DIV/0!'],
  ['XMATCH(25,{10,20,30,40},-1)', 2],
  ['XMATCH(25,{10,20,30,40},1,2)', 3],
  ['XMATCH(25,{40,30,20,10},-1,-2)', 3],
  ['XMATCH(25,{40,30,20,10},1,-2)', 2],
  ['XMATCH(3,A1:A5,0,-1)', 5],
  ['XMATCH("o*",E1:E3,2)', 1],
  ['XMATCH(99,A1:XFD1048576,0,2)', '#N/A'],
  ['XLOOKUP(3,A3:A9,B1:B7,0,0,2)', 'b'],
  ['XLOOKUP(2,A1:A5,B1:C5)', [['c', 30]]],
  ['XLOOKUP("x",A1:A5,C1:C5)', 0],
  ['XLOOKUP(5,{1,5,5,5,7},{1,2,3,4,5},0,0,2)', 2],
  ['XLOOKUP(5,{7,5,5,5,1},{1,2,3,4,5},0,0,-2)', 4],
  ['XLOOKUP(2,A1:A5,B1:B4)', '#VALUE!'],
  ['XLOOKUP("z",A1:A5,B1:B4)', '#N/A'],
  ['XLOOKUP("z",A1:A5,B1:B5,"none")', 'none'],
  ['XLOOKUP("c",A1:C1,A2:C4)', '#N/A'],
  ['XLOOKUP("a",A1:C1,A2:C4)', [['b'], ['c'], ['d']]],
  ['INDEX(A1:C3,2)', [['x', 'b', null]]],
  ['INDEX(A1:C3,0,2)', [['a'], ['b'], ['c']]],
  ['INDEX(A1:A5,4)+INDEX(A1:C1,3)', 13],
  ['INDEX(A1:C3,4,1)', '#REF!'],
  ['INDEX({1,2;3,4},2,1)', 3],
  ['ISREF(INDEX(A1:C3,2,3))', true],
  ['ROWS(A3:INDEX(A1:A10,5))', 3],
  ['ROWS(A3:CHOOSE(2,A4,A5))+ROWS(IF(A1=1,A2,A3):A5)', 7],
  ['OFFSET(A1,2,1)', 'c'],
  ['OFFSET(A1,-1,0)', '#REF!'],
  ['OFFSET(XFD1,0,1)', '#REF!'],
  [
    'OFFSET(A1:B2,2,1,,2)',
    [
      ['c', 30],
      ['d', null],
    ],
  ],
  ['OFFSET(5,1,1)', '#VALUE!'],
  ['INDIRECT(" B2 ")', 'b'],
  ['COLUMNS(INDIRECT("A1:"&"C2"))', 3],
  ['INDIRECT("Narx")', 10],
  ['INDIRECT("Sheet9!A1")', '#REF!'],
  ['INDIRECT("A1",FALSE)', '#REF!'],
  ['INDIRECT("1+1")', '#REF!'],
  ['INDIRECT("((")', '#REF!'],
  ['ADDRESS(3,28)', '$AB$3'],
  ['ADDRESS(3,28,4)', 'AB3'],
  ['ADDRESS(3,28,2,FALSE)', 'R3C[28]'],
  ['ADDRESS(1,1,1,TRUE,"My Sheet")', "'My Sheet'!$A$1"],
  ['ADDRESS(0,1)', '#VALUE!'],
  ['ROW(B2:B4)', [[2], [3], [4]]],
  ['ROW(B2:D2)', 2],
  ['ROW()*10+COLUMN()', 74],
  ['ROW(5)', '#VALUE!'],
  ['ROWS(5)+AREAS(A1:B2)+COLUMNS(A1:XFD1)', 16386],
])('%s gives %j', (formula, value) => {
  // The place D7 is what makes `ROW()*10+COLUMN()` equal 7 * 10 + 4 = 74. The name is defined in
  // lower case while the formula writes "Narx", so names must match in either case.
  expect(calc(formula, cells, { place: 'D7', names: { narx: 'C1' } })).toEqual(value)
})

test('a list searched many times keeps giving the first match', () => {
  // Even indexes hold the number i >> 2 and odd ones the text K with that number, so each value
  // stands twice. The number 7 is first at index 28, row 29, and K7 at index 29, row 30: joined,
  // "3029". With 200 rows the list is well past the 32 values from which search.ts keeps a table.
  const column = Object.fromEntries(
    Array.from({ length: 200 }, (_, i) => [`A${i + 1}`, i % 2 ? `K${i >> 2}` : i >> 2]),
  )
  const found = calc('MATCH("k7",A1:A200,0)&MATCH(7,A1:A200,0)', column)
  // Nine cells repeat the same two searches within one calculation, so later ones may be answered
  // from what earlier ones left behind. That must not turn the first match into the second.
  const often = Object.fromEntries(
    Array.from({ length: 9 }, (_, i) => [`C${i + 1}`, '=MATCH("k7",A1:A200,0)&MATCH(7,A1:A200,0)']),
  )
  expect(found).toBe('3029')
  expect(calc('C1:C9', { ...column, ...often })).toEqual(Array(9).fill([found]))
})
