// A month's income and expenses. A positive difference is good news in both tables.

import { _t } from '../../../shell/texts/translate'
import { newSheet, type Workbook } from '../../../workbook/workbook'
import { bold, cell, cellsOf, framed, header, money, number, type Row, total } from './styles'

/**
 * Formulas name their cells literally, so whoever moves or adds a row must also change the
 * formulas and the ranges of the sums.
 */
export function budget(): Workbook {
  const head = [_t('Toifa'), _t('Reja'), _t('Haqiqiy'), _t('Farq')].map(text => cell(text, header))
  // The caller writes the difference because its direction turns: income is actual minus planned,
  // expenses are planned minus actual. Food, planned at 2,000,000 and costing 2,350,000, gives
  // −350,000.
  const entry = (name: string, planned: number, actual: number, difference: string): Row => [
    cell(name, framed),
    cell(String(planned), money),
    cell(String(actual), money),
    cell(difference, money),
  ]
  // `total` has no number format of its own, so `number` is laid over it for the three sums; the
  // label goes without.
  const sum = (planned: string, actual: string, difference: string): Row => [
    cell(_t('Jami'), total),
    ...[planned, actual, difference].map(formula => cell(formula, { ...total, ...number })),
  ]
  // Widths count columns from 0, while rows are numbered as in addresses, from 1. The balance
  // takes actual sums only: 9,500,000 − 6,460,000 = 3,040,000.
  return {
    sheets: [
      {
        ...newSheet(_t('Byudjet')),
        colW: { 0: 200, 1: 110, 2: 110, 3: 110 },
        cells: cellsOf({
          1: [cell(_t('Oylik byudjet'), { b: true, fs: 16 })],
          3: [cell(_t('Daromadlar'), bold)],
          4: head,
          5: entry(_t('Ish haqi'), 8_000_000, 8_000_000, '=C5-B5'),
          6: entry(_t('Qoʻshimcha'), 1_000_000, 1_500_000, '=C6-B6'),
          7: sum('=SUM(B5:B6)', '=SUM(C5:C6)', '=C7-B7'),
          9: [cell(_t('Xarajatlar'), bold)],
          10: head,
          11: entry(_t('Ijara'), 2_500_000, 2_500_000, '=B11-C11'),
          12: entry(_t('Oziq-ovqat'), 2_000_000, 2_350_000, '=B12-C12'),
          13: entry(_t('Kommunal'), 600_000, 540_000, '=B13-C13'),
          14: entry(_t('Transport'), 500_000, 620_000, '=B14-C14'),
          15: entry(_t('Boshqa##budget'), 800_000, 450_000, '=B15-C15'),
          16: sum('=SUM(B11:B15)', '=SUM(C11:C15)', '=B16-C16'),
          18: [
            cell(_t('Qoldiq (daromad − xarajat):'), bold),
            null,
            cell('=C7-C16', { b: true, fs: 13, fc: '#0f766e', ...number }),
          ],
        }),
      },
    ],
    active: 0,
  }
}
