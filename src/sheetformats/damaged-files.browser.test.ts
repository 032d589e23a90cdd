/*
 * Builds small workbooks in memory, takes parts out of them or stretches them past the limits of a
 * sheet, and checks what the readers hand back. Zipped ones come from `sheetFile` and, where a
 * part has to go, pass through `readZip` and `writeZip` before `read`; old binary records and CSV
 * text are put together by hand. The tests turn on `partly`, which has to be undefined when
 * nothing is lost and name the trouble when something is.
 */
import { expect, test } from 'vitest'
import { silentDamages } from '../office/package/damaged-copies'
import { readZip } from '../shell/zip/read'
import { writeZip } from '../shell/zip/write'
import { part, read, sheetFile } from './testing'
import { readCsv } from './text/csv'

const cell = (value: number) => `<sheetData><row><c><v>${value}</v></c></row></sheetData>`

test('a damaged workbook never opens with other cells in silence', async () => {
  const rows = Array.from(
    { length: 40 },
    (_, i) => `<row><c t="s"><v>0</v></c><c><v>${i * 4500}</v></c></row>`,
  )
  const file = await sheetFile(
    [
      ['Yanvar', `<sheetData>${rows.join('')}</sheetData>`],
      ['Fevral', cell(1)],
    ],
    {
      parts: {
        'xl/sharedStrings.xml': part('sst', '<si><t>Non</t></si>'),
        'xl/styles.xml': part('styleSheet', '<fonts><font><sz val="11"/></font></fonts>'),
      },
    },
  )
  // A copy that opens with `partly` set yields undefined; one that opens without it yields the
  // whole workbook as JSON, so that a single changed cell shows.
  const silent = await silentDamages(file, async bytes => {
    const { workbook, partly } = await read(bytes)
    return partly ? undefined : JSON.stringify(workbook)
  })
  expect(silent).toEqual([])
})

test('of a workbook with one damaged sheet the others open, and the user learns which one is gone', async () => {
  const parts = await readZip(
    await sheetFile([
      ['Yanvar', cell(5)],
      ['Fevral', cell(6)],
    ]),
  )
  // The list of sheets still names Fevral, so two sheets are expected, the second without A1.
  parts.delete('xl/worksheets/sheet2.xml')
  const { workbook, partly } = await read(await writeZip(parts))
  expect(workbook.sheets.map(sheet => sheet.cells.A1?.v)).toEqual(['5', undefined])
  expect(partly).toMatch(/buzilgan.*Fevral/)
})

test('a missing list of texts is missed only by cells that name it', async () => {
  const opened = async (content: string) => {
    const parts = { 'xl/sharedStrings.xml': '' }
    const zip = await readZip(
      await sheetFile([['Yanvar', `<sheetData><row>${content}</row></sheetData>`]], { parts }),
    )
    zip.delete('xl/sharedStrings.xml')
    return read(await writeZip(zip))
  }
  const { workbook, partly } = await opened('<c t="inlineStr"><is><t>Non</t></is></c>')
  expect([workbook.sheets[0]?.cells.A1?.v, partly]).toEqual(['Non', undefined])
  await expect(opened('<c t="s"><v>0</v></c>')).rejects.toThrow('sharedStrings')
})

test('an old workbook with a hole in its second sheet says so', async () => {
  // The high byte of the length is fixed at 0, so the data of a record must stay under 256 bytes.
  const record = (type: number, ...data: number[]) => [type & 255, type >> 8, data.length, 0, ...data]
  const begin = (kind: number) => record(0x809, 0, 5, kind, 0, 0, 0, 0, 0)
  // 40 and 74 are offsets of sheets: the records before the first take 12 + 12 + 12 + 4 = 40
  // bytes, the first sheet 12 + 18 + 4 = 34. Whoever changes the size of a record must change
  // them, too. The hole lies behind both beginnings and moves neither.
  const place = (at: number) => record(0x85, at, 0, 0, 0, 0, 0, 1, at)
  const [one, end] = [record(0x203, ...Array(12).fill(0), 240, 63), record(10)]
  const file = (hole: number) =>
    Uint8Array.of(
      ...[begin(5), place(40), place(74), end].flat(),
      ...[begin(16), one, end, begin(16), one, Array(hole).fill(0), end].flat(),
    )
  expect((await read(file(0), 'xls')).partly).toBeUndefined()
  expect((await read(file(512), 'xls')).partly).toMatch('buzilgan')
})

test('a text with more columns than a sheet opens with those that fit, and says so', async () => {
  // 1 + 16 382 semicolons put the 2 into column 16 384, which is XFD, the last one; the 3 would
  // need column 16 385.
  const { workbook, partly } = await readCsv(new TextEncoder().encode(`1;${';'.repeat(16_382)}2;3`))
  expect(workbook.sheets[0]?.cells).toEqual({ A1: { v: '1' }, XFD1: { v: '2' } })
  expect(partly).toMatch('16\u00a0385 ustun')
})

test('columns and rows far beyond the cells cost nothing', async () => {
  // Keys of `colW` count from 0: column 2 is expected as key 1, column 999 as 998.
  const columns =
    '<cols><col min="2" max="998" width="20" customWidth="1"/><col min="999" max="999" width="30" customWidth="1"/><col min="1000" max="999999999" width="20" customWidth="1"/></cols>'
  const rows = '<sheetData><row r="1"><c r="A1"><v>5</v></c></row><row r="999999999"/></sheetData>'
  const { workbook } = await read(await sheetFile([['Ёзув', columns + rows]]))
  // One that somebody has set stays so.
  expect(workbook.sheets[0]).toMatchObject({ cells: { A1: { v: '5' } }, colW: { 1: 140, 998: 210 } })
})
