/*
 * Runs one table through `tableLooks` and compares the looks of single cells, from the heading
 * down to a row just below the table.
 */
import { expect, test } from 'vitest'
import { newSheet } from '../../../workbook/workbook'
import { tableLooks } from './table-looks'

test('a table of a file has its headings, stripes and totals in the colours of the theme', () => {
  // Counted from 0, B2:C6 is rows 1 to 5 and columns 1 to 2. One heading row is the default, so
  // row 1 is the heading and row 5 the totals.
  const xml = `<table ref="B2:C6" totalsRowCount="1"><tableStyleInfo name="TableStyleMedium2" showRowStripes="1" showFirstColumn="1"/></table>`
  const sheet = { ...newSheet('A'), luggage: { parts: [{ relation: 'x/table', type: '', xml }] } }
  const theme = '<a:accent1><a:srgbClr val="FF0000"/></a:accent1>'
  const keep = { parts: [{ path: '', text: theme }], ofWorkbook: [{ id: 'a', type: 'x/theme', to: 0 }] }
  const look = tableLooks(sheet, { sheets: [sheet], active: 0, keep })
  expect([look?.(1, 1), look?.(2, 1), look?.(2, 2), look?.(3, 2), look?.(5, 2), look?.(6, 2)]).toEqual([
    { b: true, fc: '#ffffff', bg: '#ff0000' },
    { b: true, bg: '#ffcccc' },
    { bg: '#ffcccc' },
    {},
    { b: true },
    undefined,
  ])
})
