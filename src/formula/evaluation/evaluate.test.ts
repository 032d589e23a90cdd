/*
 * Runs formulas from text to value and compares the results with plain data, where errors appear
 * as their texts and arrays as lists of rows. The table shares one small set of cells and names;
 * the later tests replace the cell reader with one that throws or counts.
 */
import { expect, test } from 'vitest'
import { calc, type Plain } from '../testing'

/**
 * D1 is text: arithmetic reads it as 1.5, yet SUM(D1) adds nothing.
 */
const cells = { A1: 1, A2: 2, A3: 'x', B1: 10, C5: 5, 'Ikki!A1': 7, D1: '1,5' }
const names = { Boʻsh: 'Z99', Ustun: 'A1:A3', Ikkala: 'A1+B1' }

test.each<[string, Plain]>([
  ['Z99', 0],
  ['Z99&""', ''],
  ['Boʻsh', 0],
  ['ROWS(boʻsh)+ISREF(boʻsh)', 2],
  [
    '{1,2,3}+{10;20}',
    [
      [11, 12, 13],
      [21, 22, 23],
    ],
  ],
  ['{1,2}+{1,2,3}', [[2, 4, '#N/A']]],
  ['ABS(C4:C8)+(C5:C7&"")', [[5], ['#VALUE!'], ['#VALUE!'], ['#N/A'], ['#N/A']]],
  ['Uch!A:A+1', '#REF!'],
  ['-A1:A3', [[-1], [-2], ['#VALUE!']]],
  ['ABS(A1:A1)', 1],
  ['@A1:A10', 2],
  ['@A1:C1', 10],
  ['@A1:B2', '#VALUE!'],
  ['@{7,8}', 7],
  ['0^0', 1],
  ['0^-1', '#DIV/0!'],
  ['(-8)^(1/3)', '#NUM!'],
  ['IFERROR(1E308*10,1)+IFERROR(-1E400,2)', 3],
  ['D1+1&""', '2,5'],
  ['"5%"*2', 0.1],
  ['"1.2.2024"+0', 45323],
  ['"05.03.24"-"2024-03-05"', 0],
  ['"1/2/45"-"1945-02-01"', 0],
  ['"12:75"+0', '#VALUE!'],
  ['1/0+#N/A', '#DIV/0!'],
  ['0.1+0.2=0.3', true],
  ['1=1.0000000000001', false],
  ['AND("a"="A","2">1,TRUE>"z",Z9="",Z9=0,Z9=FALSE)', true],
  ['"oʻrik">"olma"', true],
  ['Ikki!A1+Ustun', [[8], [9], ['#VALUE!']]],
  ['SUM(A1:INDEX(Ustun,2),Ikkala)', 14],
  ['A1:Ikki!A1', '#VALUE!'],
  ['NOMALUM(1/0)+1', '#NAME?'],
  ['nomaʼlum', '#NAME?'],
  ['constructor', '#NAME?'],
  ['toString()', '#NAME?'],
  ['SUM((A1:A3,B1),C5)+RANK(A1,(A1,A2,B1),1)', 19],
  ['A1:B2 Ustun', [[1], [2]]],
  ['SUM(A1:A3 B1:B3)', '#NULL!'],
  ['SUM(A1,"3")+SUM(D1)', 4],
  ['SUM(A1:XFD1048576)', 18],
  ['ROWS(A:A)&COLUMNS(1:1)&ROWS(A1:A100)', '104857616384100'],
  ['A1#+1', 2],
  ['Z9#', '#REF!'],
  ['A1:XFD1048576', '#NUM!'],
  ['A1:XFD1048576*2', '#NUM!'],
])('%s gives %j', (formula, value) => {
  expect(calc(formula, cells, { names, place: 'B2' })).toEqual(value)
})

test('what the host throws to put an evaluation off passes through every function', () => {
  const later = { $defer: true }
  const cell = () => {
    throw later
  }
  let thrown: unknown
  try {
    calc('IFERROR(SUM(1,ABS(A1)),0)', {}, { cell })
  } catch (signal) {
    // If calc returned 0 through IFERROR instead, thrown would stay undefined and the check below
    // would fail.
    thrown = signal
  }
  expect(thrown).toBe(later)
})

test('a range of a million rows costs what is stored in it', () => {
  let read = 0
  const cell = () => ++read
  // The cells reach D5, so each range reads 5 × 4 cells; 1 + 2 + … + 40 is 820.
  expect(calc('SUM(A:XFD,A1:XFD1048576)', cells, { cell })).toBe(820)
  expect(read).toBe(40)
})

test('running totals read each row once', () => {
  let read = 0
  const cell = () => {
    read++
    return 1
  }
  // Every cell gives 1, so the sums are 40 + 50 + 60 + 45; the last needs no new reads.
  expect(calc('SUM(A1:A40)+SUM(A1:A50)+SUM(A1:A60)+SUM(A1:A45)', { A60: 1 }, { cell })).toBe(195)
  expect(read).toBe(60)
})
