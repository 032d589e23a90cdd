/*
 * Sends workbooks through the writer and back through the reader to check that a sheet's print
 * settings survive. One helper builds the workbook, makes the trip and returns what came back, and
 * the tests with settings or cells compare that. The last test goes the other way and reads raw
 * sheet XML.
 */
import { expect, test } from 'vitest'
import { createEvaluation } from '../../workbook/evaluation/evaluation'
import type { SheetPrintSettings } from '../../workbook/tool-records'
import { newSheet, type SheetModel, type Workbook } from '../../workbook/workbook'
import { read, sheetFile } from '../testing'
import { writeWorkbook } from '../write-workbook'

async function sentAround(fields: Partial<SheetModel>): Promise<SheetPrintSettings | undefined> {
  // The settings go on the second sheet, so line-up errors between sheets would show on the first.
  // Its name has a space and an apostrophe, which references to it in a file must quote.
  const workbook: Workbook = {
    active: 0,
    sheets: [newSheet('Boshqa'), { ...newSheet("Yil '26"), ...fields }],
  }
  const { bytes, losses } = await writeWorkbook(workbook, createEvaluation({ workbook: () => workbook }))
  const back = await read(bytes)
  expect([losses, back.losses, back.workbook.sheets[0]?.print]).toEqual([[], [], undefined])
  return back.workbook.sheets[1]?.print
}

const margins = { left: 0.25, right: 0.25, top: 0.75, bottom: 0.75, header: 0.3, footer: 0.3 }
test.each<[string, SheetPrintSettings]>([
  [
    'fitted',
    { land: true, paper: 8, fit: true, fitW: 1, fitH: 0, margins, titleRows: '1:2', area: 'A1:F40' },
  ],
  ['scaled', { land: false, scale: 85, margins, grid: true, hc: true, heads: true }],
  [
    'with texts',
    { margins, header: { l: '&F', c: 'A&&B', r: '&D' }, footer: { l: '', c: 'Sahifa &P/&N', r: '' } },
  ],
])('settings come back: %s', async (_, print) => {
  expect(await sentAround({ print })).toEqual(print)
})

test('a wide table without settings comes out on one page elsewhere too', async () => {
  const cells = Object.fromEntries([...'ABCDEFGHIJKLMN'].map(column => [`${column}1`, { v: column }]))
  expect(await sentAround({ cells })).toMatchObject({ land: true, fit: true, fitW: 1, fitH: 0 })
  // Settings that say nothing of the page fit, here just title rows, do not switch the automatic
  // fit off.
  expect(await sentAround({ cells, print: { titleRows: '1:1' } })).toMatchObject({
    land: true,
    fit: true,
    fitW: 1,
  })
  expect(await sentAround({ cells: { A1: { v: 'tor' } } })).toBeUndefined()
})

test('what every new sheet says of printing is no setting', async () => {
  const usual = '<pageMargins left="0.7" right="0.7" top="0.75" bottom="0.75" header="0.3" footer="0.3"/>'
  const cells = '<sheetData><row r="1"><c r="A1"><v>1</v></c></row></sheetData>'
  const file = await sheetFile([
    ['A', cells + usual],
    ['B', `${cells}${usual}<headerFooter><oddFooter>Jami&amp;R&amp;P</oddFooter></headerFooter>`],
  ])
  const { workbook } = await read(file)
  expect(workbook.sheets[0]).not.toHaveProperty('print')
  // Text before the first section code belongs to the centre, so Jami&R&P splits into centre Jami
  // and right &P.
  expect(workbook.sheets[1]?.print).toMatchObject({ footer: { l: '', c: 'Jami', r: '&P' } })
})
