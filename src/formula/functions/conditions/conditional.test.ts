/*
 * Runs whole formulas through `calc` on small sheets and compares the results. The first two
 * tables share one sheet: one counts which cells a condition lets through, the other covers
 * adding, averaging and the shapes of ranges. The later tests build sheets of their own, for
 * dates, long digit strings and tall columns. Those on tall columns also repeat a formula inside
 * one SUM, so that searches after the first must agree with it.
 */
import { expect, test } from 'vitest'
import { type Cells, calc, type Plain } from '../../testing'

/**
 * A7 holds an empty text while A8 isn't there at all, which is how `""` finds 2 cells but `"<>"`
 * leaves out just one. In column B each number is its own row, so a sum tells which rows were
 * taken; the error in B6 shows up whenever A6 is among them.
 */
const cells: Cells = {
  ...{ A1: 5, A2: '5', A3: 'Olma', A4: true, A5: '=1/0', A6: 15, A7: '', A9: 1.5, A10: '*' },
  ...{ B1: 1, B2: 2, B3: 3, B4: 4, B5: 5, B6: '=1/0', B7: 7, B8: 8, B9: 9, B10: 10 },
}

// A pattern with a certain part also reads numbers as text, so `"1*"` finds 15 and 1.5. One of
// wildcards alone finds texts only: `"*"` gives A2, A3, A7 and A10.
test.each<[string, number]>([
  ['5', 2],
  ['"5"', 2],
  ['"<>5"', 8],
  ['">=5"', 2],
  ['">5%"', 3],
  ['"1*"', 2],
  ['"*"', 4],
  ['"?*"', 3],
  ['"~*"', 1],
  ['"?lm~a"', 1],
  ['"olma"', 1],
  ['">b"', 1],
  ['""', 2],
  ['"="', 2],
  // A formula that gives an empty text isn't an empty cell.
  ['"<>"', 9],
  ['TRUE', 1],
  ['"TRUE"', 1],
  ['">="&C1', 0],
  ['1/0', 1],
  ['"#DIV/0!"', 0],
  ['C1', 0],
])('cells that meet %s: %d of ten', (condition, count) => {
  expect(calc(`COUNTIF(A1:A10,${condition})`, cells)).toBe(count)
})

// The whole sheet has 19 written cells, and A7 counts as blank, hence the 18 taken off.
test.each<[string, Plain]>([
  // What is added has the shape of what is tested.
  ['SUMIF(A1:A3,">0",B1)', 1],
  ['SUMIF(A1:A5,"<>x",B1:B2)', 15],
  // A sum that leaves out an error would be wrong without a word.
  ['SUMIF(A1:A10,"<>x",B1:B2)', '#DIV/0!'],
  ['MAXIFS(B1:B10,A1:A10,15)', '#DIV/0!'],
  ['COUNTIFS(A:A,"<>x",B:B,"<>7")', 1048575],
  ['SUMIF(A1:A4,"<>",B1:D9)', 10],
  ['SUMIF(A1:A10,">0")', 21.5],
  ['SUMIF(A1:A3,">0",5)', 5],
  ['SUMIF(A1:A3,">0",{1,2,3})', 1],
  ['SUMIF(A1:A3,"",Yoq!A1)', '#REF!'],
  ['SUM(SUMIFS(B1:B4,A1:A4,{"olma",5}))', 6],
  ['SUMPRODUCT(1/COUNTIF(A1:A3,A1:A3))', 2],
  ['AVERAGEIF(A1:A9,"*",B1:B9)', 4],
  ['AVERAGEIF(A1:A3,"x",B1:B3)', '#DIV/0!'],
  ['COUNTIF(A1:XFD1048576,"")', 1048576 * 16384 - 18],
  ['COUNTIF(#REF!,"x")', '#REF!'],
  ['COUNTIFS(A1:A10,">0",B1:B10,">5")', 1],
  ['COUNTIFS(A1:A10,"",C1:C10,"")', 2],
  ['COUNTIFS(A1:B1,1,A1:A2,"5")', 1],
  ['COUNTIFS(A1:A4,"x",B1:B4)', '#VALUE!'],
  ['COUNTIFS(A1:A4,"x",B1:B3,1)', '#VALUE!'],
  ['SUMIFS(B1:B4,A1:A4,"<>x",B1:B4,">1")', 9],
  ['SUMIFS(B1:B4,A1:A3,"x")', '#VALUE!'],
  ['SUMIFS(B1:B4,A1:A4,5,B1:B4)', 3],
  ['SUMIFS(B1:B3,C1:C3,"")', 6],
  ['AVERAGEIFS(B1:B4,A1:A4,"x")', '#DIV/0!'],
  ['MAXIFS(B1:B10,B1:B10,"<9")', 8],
  ['MAXIFS(B1:B4,C1:C2,"")', '#VALUE!'],
  ['AVERAGEIFS(B1:B4,C1:C5,"")', '#VALUE!'],
  ['MINIFS(B1:B10,A1:A10,"olma")', 3],
  ['MINIFS(B1:B10,A1:A10,"nok")', 0],
])('%s', (formula, value) => {
  expect(calc(formula, cells)).toEqual(value)
})

test('dates are found however they are written', () => {
  // 46023 is the first of January 2026, so equality finds both the number and the text in A4. An
  // ordering compares numbers alone and finds A2 and A3.
  const dates: Cells = { A1: 46023, A2: 46024.5, A3: 46054, A4: '01.01.2026' }
  expect(calc('COUNTIF(A1:A4,"01.01.2026")', dates)).toBe(2)
  expect(calc('COUNTIF(A1:A4,">=2026-01-02")', dates)).toBe(2)
})

test('bank accounts that differ in their last digit are kept apart', () => {
  const accounts: Cells = { A1: '20208000900123456001', A2: '20208000900123456002', B1: 100, B2: 20 }
  expect(calc('SUMIF(A1:A2,A1,B1:B2)', accounts)).toBe(100)
})

test('a long column gives the same sum from its second search on', () => {
  const long: Cells = {}
  for (let i = 1; i <= 100; i++)
    Object.assign(long, { [`A${i}`]: i % 3, [`B${i}`]: `n${i % 7}`, [`C${i}`]: i })
  // Rows 3, 10, 17 up to 94 have "n3" and add up to 679; those where A is 0 (3, 24, 45, 66, 87)
  // take away 225, which leaves 454.
  const formula = 'SUMIFS(C1:C100,B1:B100,"N3",A1:A100,"<>0")'
  const value = Number(calc(formula, long))
  expect(value).toBe(454)
  expect(calc(`SUM(${Array(5).fill(formula).join()})`, long)).toBe(value * 5)
})

test.each([
  ['*5*', 'name', 271],
  ['n??', 'name', 90],
  ['*99', 'name', 10],
  ["*O'*7", 'word', 100],
  ['1*0', 'number', 11],
  ['>990', 'number', 9],
  ['>=990', 'number', 10],
  ['<5,5', 'number', 6],
  ['<=0', 'number', 1],
])('a long column has as many cells like %s from its second search on', (pattern, kind, count) => {
  const cell = (i: number) => (kind === 'number' ? i : kind === 'word' ? `Oʻt ${i}` : `N${i}`)
  // The cells count from 0 to 999, not to 1000, so `1*0` finds 10 and 100 to 190 by tens: 11.
  const long: Cells = Object.fromEntries(Array.from({ length: 1000 }, (_, i) => [`A${i + 1}`, cell(i)]))
  const formula = `COUNTIF(A1:A1001,"${pattern}")`
  expect(calc(formula, long)).toBe(count)
  expect(calc(`SUM(${Array(4).fill(formula).join()})`, long)).toBe(count * 4)
})
