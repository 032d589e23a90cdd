/*
 * Checks the writing of a workbook from both sides: the extension that saving picks, and what then
 * stands in the bytes. Each test builds a small workbook with bookOf, hands the functions only the
 * fields they read, cast to the full type, and reads the blob back, as plain text for csv and tsv
 * or through readZip for xlsx. Rows and columns count from 0 in the model, but rows count from 1
 * in the file.
 */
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
import { estimateWidth } from '../grid/painting/texts/text-size'
import type { SheetScreen } from '../screen/screen'
import { saveExt, writeFile } from './write-file'

publish({ sheetFormats })

test('a delimited text goes back to its file as long as it is one sheet', async () => {
  const { workbook, evaluation } = bookOf({ A1: 'Kirim' })
  workbook.keep = { text: { encoding: 'utf-8', delimiter: ';' } }
  const second = newSheet('Varaq2')
  workbook.sheets.push(second)
  const record = { fileExt: 'csv' } as RecordOf<'sheet'>
  // Only the first sheet holds something, so fewer than two are filled and the csv of the record
  // stays.
  expect(saveExt(workbook, record)).toBe('csv')
  // The empty sheet may be the one on the screen.
  const { blob } = await writeFile({ workbook, evaluation, current: 1 } as SheetScreen, 'csv')
  expect(await blob.text()).toBe('Kirim\r\n')
  put(second, { A1: { v: 'Izoh' } })
  // Now two sheets are filled, which a text can't hold. No macros are kept either, so xlsx is what
  // remains.
  expect(saveExt(workbook, record)).toBe('xlsx')
})

// The delimiter that came with the workbook counts only when it came from the same kind of file.
// Otherwise csv takes a semicolon and tsv a tab: a comma from a csv is dropped when a tsv is
// written.
test.each([
  ['csv', undefined, 'Olma;5'],
  ['tsv', undefined, 'Olma\t5'],
  ['tsv', { delimiter: ',', ext: 'csv' }, 'Olma\t5'],
  ['tsv', { delimiter: ',', ext: 'tsv' }, 'Olma,5'],
  ['csv', { delimiter: '\t', ext: 'tsv' }, 'Olma;5'],
] as const)('a .%s file of a workbook that came with %j holds %j', async (ext, notation, text) => {
  const { workbook, evaluation } = bookOf({ A1: 'Olma', B1: '5' })
  if (notation) workbook.keep = { text: { encoding: 'utf-8', ...notation } }
  const { blob } = await writeFile({ workbook, evaluation, current: 0 } as SheetScreen, ext)
  expect((await blob.text()).trim()).toBe(text)
})

test('what is random stands in a delimited text as on the screen', async () => {
  const { workbook, evaluation } = bookOf({ A1: '=RAND()', A2: '=A1*2', A3: '=RANDARRAY(2,1)' })
  // Read before writing: a file that drew its own random numbers would differ from these.
  // RANDARRAY(2,1) in A3 fills A4 too, hence four rows.
  const shown = [0, 1, 2, 3].map(r => evaluation.value(0, r, 0))
  const { blob } = await writeFile({ workbook, evaluation, current: 0 } as SheetScreen, 'csv')
  // Undoes quotes and decimal commas, so that Number can read each line. The cells stand in one
  // column, so no comma here parts two of them.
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
  // writeFile runs up to its first await before it returns the promise, and its copy of the
  // workbook is made before that. This change therefore comes too late for the file.
  write({ A1: '5' })
  expect(await (await writing).blob.text()).toBe('1;2\r\n')
  // The open workbook does follow the change: 5 + 1.
  expect(evaluation.value(0, 0, 1)).toBe(6)
})

/**
 * Only `measure` is read from the grid, and only for workbook files, so the tests of delimited
 * texts leave the grid out.
 */
const grid = { measure: estimateWidth } as SheetScreen['grid']

/** What a workbook file says of its first sheet. */
async function sheetXml(screen: Partial<SheetScreen>): Promise<string> {
  const { blob } = await writeFile({ current: 0, grid, ...screen } as SheetScreen, 'xlsx')
  const parts = await readZip(new Uint8Array(await blob.arrayBuffer()))
  return new TextDecoder().decode(parts.get('xl/worksheets/sheet1.xml'))
}

test('a row is as high in the file as its texts make it, unless somebody has set it', async () => {
  const { workbook, evaluation, sheet } = bookOf({ A4: 'bir' })
  const text = { v: 'uzun matn '.repeat(5), s: { wrap: true } } as const
  put(sheet, { A1: text, A2: text, A3: text })
  // Index 1 has a height that somebody set. Index 2 has the same 40 in fittedH, which marks it as
  // fitted to the texts, so the file gets its natural height instead. In the file, 40 becomes 30,
  // three quarters of it.
  Object.assign(sheet, { rowH: { 1: 40, 2: 40 }, fittedH: { 2: 40 } })
  const rows = (await sheetXml({ workbook, evaluation })).match(/<row [^>]*>/g)
  // Five lines on the screen.
  const [own, fitted] = ['ht="69.75"', 'ht="30"']
  expect(rows).toEqual([
    `<row r="1" ${own}>`,
    `<row r="2" ${fitted} customHeight="1">`,
    `<row r="3" ${own}>`,
    '<row r="4">',
  ])
})

test('the criteria of a filter are in the file, also when nobody has looked at its sheet', async () => {
  const { workbook, sheet } = bookOf({ A1: 'Tur', A2: 'kirim', A3: 'chiqim' })
  sheet.hidR = { 2: true }
  takeFileFilter(sheet, area('A1:A3'), [{ id: 0, include: ['kirim'] }])
  // A fresh evaluation that has not been asked for anything yet. The criteria come about when
  // writeFile asks for the filtered rows of each sheet, which leads to hiddenRows here.
  const evaluation = createEvaluation({
    workbook: () => workbook,
    filterRows: (si, value) => hiddenRows(sheet, (r, c) => value(si, r, c)),
  })
  expect(await sheetXml({ workbook, evaluation })).toContain(
    '<filterColumn colId="0"><filters><filter val="kirim"/></filters></filterColumn>',
  )
})
