// An invoice of five lines with value-added tax.

import { _t } from '../../../shell/texts/translate'
import { type CellStyle, newSheet, type Workbook } from '../../../workbook/workbook'
import { bold, cell, cellsOf, framed, header, money, type Row } from './styles'

const centred: CellStyle = { ...framed, al: 'center' }
/**
 * No border: the captions of the sums stand outside the ruled table.
 */
const label: CellStyle = { al: 'right' }

export function invoice(): Workbook {
  // `row` must equal the key under which the line is placed, since the formula is made from it.
  // The table starts in row 8, so row 8 is numbered 1 and row 12 is numbered 5. A blank line keeps
  // its formula and comes to 0.
  const line = (row: number, name = '', quantity = '', price = ''): Row => [
    cell(String(row - 7), centred),
    cell(name, framed),
    cell(quantity, centred),
    cell(price, money),
    cell(`=C${row}*D${row}`, money),
  ]
  // Three empty places push the caption to column D and the result to E, under the amounts.
  // `result` is laid over `money`, so it can add to that look or replace parts of it.
  const sum = (text: string, style: CellStyle, formula: string, result: CellStyle): Row => [
    null,
    null,
    null,
    cell(text, style),
    cell(formula, { ...money, ...result }),
  ]
  // With the sample line E13 is 100,000, the tax in E14 is 12,000, rounded to whole units, and E15
  // is 112,000. A sixth line would need a wider `SUM` and lower rows for all that follows.
  return {
    sheets: [
      {
        ...newSheet(_t('Faktura')),
        colW: { 0: 90, 1: 240, 2: 80, 3: 110, 4: 120 },
        cells: cellsOf({
          1: [cell(_t('HISOB-FAKTURA'), { b: true, fs: 18 })],
          2: [
            cell('№ 001', { fc: '#646b75' }),
            null,
            null,
            null,
            cell('=TODAY()', { fmt: 'date', al: 'right' }),
          ],
          4: [cell(_t('Sotuvchi:'), bold), cell(_t('«__________» MCHJ'))],
          5: [cell(_t('Xaridor:'), bold), cell('_'.repeat(18))],
          7: ['№', _t('Mahsulot / xizmat'), _t('Miqdor'), _t('Narx'), _t('Summa')].map(text =>
            cell(text, header),
          ),
          8: line(8, _t('Mahsulot nomi'), '1', '100000'),
          9: line(9),
          10: line(10),
          11: line(11),
          12: line(12),
          13: sum(_t('Jami:'), { ...label, b: true }, '=SUM(E8:E12)', bold),
          14: sum(_t('QQS 12%:'), label, '=ROUND(E13*0.12,0)', {}),
          15: sum(_t('Toʻlovga:'), { ...label, b: true }, '=E13+E14', { b: true, bg: '#dcf1ee' }),
          18: [cell(_t('Imzo: ______________'))],
        }),
      },
    ],
    active: 0,
  }
}
