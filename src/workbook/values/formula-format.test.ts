/*
 * Gives each formula to takeFormat in a cell of its own and compares the style that the cell ends
 * up with. The formulas read a small sheet of plain, money, percent, date and time cells, built
 * anew for each row. The tested cell is not put into that sheet, so it can't be among the cells a
 * formula reads.
 */
import { expect, test } from 'vitest'
import { bookOf, put } from '../testing'
import type { CellRecord, CellStyle } from '../workbook'
import { takeFormat } from './formula-format'

const money: CellStyle = { fmt: 'currency', cur: '$' }
/**
 * With more decimals than the plain dollar format, it wins in SUM(A1:B9), as the one that hides
 * less.
 */
const cents: CellStyle = { fmt: 'currency', cur: '$', dec: 2 }
/**
 * The unit stands in the code here, so sums with dollars must find it there to take no format.
 */
const som: CellStyle = { nf: '#,##0\\ "soʻm"' }
const percent: CellStyle = { fmt: 'percent', dec: 1 }
const date: CellStyle = { nf: 'd mmmm' }

test.each<[string, CellStyle | undefined, CellStyle?]>([
  ['=TODAY()+30', { fmt: 'date' }],
  ['=IF(A1="";"";EDATE(D1;1))', { fmt: 'date' }],
  ['=D1', date],
  ['=D1+A1', date],
  ['=D2-D1', undefined],
  ['=SUM(A1:B9)', cents],
  ['=SUM((B1;B2))', money],
  ['=SUM(F1:F2)', undefined],
  ['=SUBTOTAL(109;A1:B9)', cents],
  ['=SUBTOTAL(103;A1:B9)', undefined],
  ['=SUM(C1:C2)', percent],
  ['=B1-A1*2', money],
  ['=B1*C1', undefined],
  ['=VLOOKUP(A1;A1:D2;3;0)', percent],
  ['=1-C1', percent],
  ['=A1+C1', undefined],
  ['=narx', money],
  ['=SUM(E1:E2)', { nf: '[hh]:mm' }],
  ['=AVERAGE(E1:E2)', { fmt: 'time' }],
  ['=AVERAGE(B1:B2)', undefined],
  ['=E1+E2', { nf: '[hh]:mm' }],
  ['=E2-E1', { nf: '[hh]:mm' }],
  ['=E3-E1', { nf: '[hh]:mm:ss' }],
  ['=SUM(B1:B2)', { fmt: 'number' }, { fmt: 'number' }],
  // Dollars and soʻm have no sum with the name of one.
  ['=SUM(G1:G2)', undefined],
  ['=SUM(B1;G1)', undefined],
  ['=A1+G1+B1', undefined],
  ['=G1+B2+G1', undefined],
  ['=G1+A1', som],
  ['=B1', { b: true, ...money }, { b: true }],
])('%s takes the format %o', (v, format, own) => {
  const { workbook, evaluation, sheet } = bookOf({})
  const cells = {
    A1: { v: '5' },
    B1: { v: '1', s: money },
    B2: { v: '1.5', s: cents },
  }
  put(sheet, {
    ...cells,
    C1: { v: '0.1', s: percent },
    D1: { v: '46000', s: date },
    D2: { v: '46009', s: date },
    ...{ G1: { v: '5', s: som }, G2: { v: '5', s: money } },
    ...{ F1: { v: '1000' }, F2: { v: '0.12', s: percent } },
    ...{ E1: { v: '0.5', s: { fmt: 'time' } }, E2: { v: '0.75', s: { fmt: 'time' } } },
    E3: { v: '0.8', s: { nf: 'h:mm:ss' } },
  })
  workbook.names = [
    { name: 'narx', ref: 'Varaq1!$B$1' },
    { name: 'oʻzi', ref: 'oʻzi+1' },
  ]
  const cell: CellRecord = { v, s: own }
  // Changes the record in place; an own style without a number format, such as bold, is kept
  // beside the one taken.
  takeFormat(cell, 0, workbook, evaluation)
  expect(cell.s).toEqual(format)
})
