import { expect, test } from 'vitest'
import { sheetFormats } from '../../sheetformats/formats'
import { publish } from '../../shell/base/publish'
import { readZip } from '../../shell/zip/read'
import { createEvaluation } from '../../workbook/evaluation/evaluation'
import { takeFileFilter } from '../../workbook/filters/file-filter'
import { hiddenRows } from '../../workbook/filters/hidden-rows'
import { area, bookOf, put } from '../../workbook/testing'
import { newSheet } from '../../workbook/workbook'
import type { RecordOf } from '../../workspace/store/types'
import type { SheetScreen } from '../screen/screen'
import { saveExt, writeFile } from './write-file'

publish({ sheetFormats })

test('a delimited text goes back to its file as long as it is one sheet', async () => {
  const { workbook, evaluation } = bookOf({ A1: 'Kirim' })
  workbook.keep = { text: { encoding: 'utf-8', delimiter: ';' } }
  const second = newSheet('Varaq2')
  workbook.sheets.push(second)
  const record = { fileExt: 'csv' } as RecordOf<'sheet'>
  expect(saveExt(workbook, record)).toBe('csv')
  // The empty sheet may be the one on the screen.
  const { blob } = await writeFile({ workbook, evaluation, current: 1 } as SheetScreen, 'csv')
  expect(await blob.text()).toBe('Kirim\r\n')
  put(second, { A1: { v: 'Izoh' } })
  expect(saveExt(workbook, record)).toBe('xlsx')
})

test('what is random stands in a delimited text as on the screen', async () => {
  const { workbook, evaluation } = bookOf({ A1: '=RAND()', A2: '=A1*2', A3: '=RANDARRAY(2,1)' })
  const shown = [0, 1, 2, 3].map(r => evaluation.value(0, r, 0))
  const { blob } = await writeFile({ workbook, evaluation, current: 0 } as SheetScreen, 'csv')
  const written = (await blob.text())
    .replaceAll('"', '')
    .replaceAll(',', '.')
    .trim()
    .split('\r\n')
    .map(Number)
  expect(written.map(value => value.toFixed(12))).toEqual(shown.map(value => Number(value).toFixed(12)))
})

test('what is typed while the file is written stays out of it', async () => {
  const { workbook, evaluation, write } = bookOf({ A1: '1', B1: '=A1+1' })
  const writing = writeFile({ workbook, evaluation, current: 0 } as SheetScreen, 'csv')
  write({ A1: '5' })
  expect(await (await writing).blob.text()).toBe('1;2\r\n')
  expect(evaluation.value(0, 0, 1)).toBe(6)
})

test('the criteria of a filter are in the file, also when nobody has looked at its sheet', async () => {
  const { workbook, sheet } = bookOf({ A1: 'Tur', A2: 'kirim', A3: 'chiqim' })
  sheet.hidR = { 2: true }
  takeFileFilter(sheet, area('A1:A3'), [{ id: 0, include: ['kirim'] }])
  const evaluation = createEvaluation({
    workbook: () => workbook,
    filterRows: (si, value) => hiddenRows(sheet, (r, c) => value(si, r, c)),
  })
  const { blob } = await writeFile({ workbook, evaluation, current: 0 } as SheetScreen, 'xlsx')
  const parts = await readZip(new Uint8Array(await blob.arrayBuffer()))
  const xml = new TextDecoder().decode(parts.get('xl/worksheets/sheet1.xml'))
  expect(xml).toContain('<filterColumn colId="0"><filters><filter val="kirim"/></filters></filterColumn>')
})
