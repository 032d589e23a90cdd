/*
 * Sends workbooks with charts through a file and back, and checks what the model says after
 * reading and what stands in the XML between. The tests go two ways. Some build a model, write it
 * and read it again; others put a package together by hand, read it, and in one case write that
 * again. Rows hidden by a filter aren't taken from the model: they reach the writer through the
 * evaluation that `write` makes, so a test with a filter must name them itself. Places are in
 * pixels in the model and in cells with offsets, or in EMU, in the file.
 */
import { expect, test } from 'vitest'
import type { ChartModel } from '../../charts/chart-model'
import { readZip } from '../../shell/zip/read'
import { DEFAULT_HEIGHT } from '../../workbook/cells'
import { createEvaluation } from '../../workbook/evaluation/evaluation'
import { newSheet, type Workbook } from '../../workbook/workbook'
import { links, read, sheetFile } from '../testing'
import { writeWorkbook } from '../write-workbook'

/**
 * The first row names the series and column A the categories, so a chart over A1:C4 has the two
 * series B and C with three points each. Numbers are held as the text that was typed.
 */
const cells = {
  ...{ A1: { v: 'Hudud' }, B1: { v: 'Yan' }, C1: { v: 'Fev' } },
  ...{ A2: { v: 'Xiva' }, B2: { v: '5' }, C2: { v: '6' } },
  ...{ A3: { v: 'Qarshi' }, B3: { v: '7' }, C3: { v: '8' } },
  ...{ A4: { v: 'Nukus' }, B4: { v: '1' }, C4: { v: '2' } },
}

/**
 * The space and the apostrophe in the sheet's name make its references need quotes, with the
 * apostrophe doubled. The wide column has index 2, counted from 0, and so is the one in which the
 * charts of the first test begin.
 */
function bookWith(charts: ChartModel[]): Workbook {
  return {
    active: 0,
    sheets: [{ ...newSheet("Yil '26"), cells, colW: { 2: 200 }, hidR: { 5: true }, charts }],
  }
}
/**
 * `hidden` holds row indexes counted from 0. Left out, no row counts as filtered away.
 */
const write = (workbook: Workbook, hidden: ReadonlySet<number> = new Set()) =>
  writeWorkbook(workbook, createEvaluation({ workbook: () => workbook, filterRows: () => hidden }))

test('a chart comes back with its cells, its place and its look', async () => {
  // The offset expected below is 10 px at 9525 EMU each, which makes 95250.
  const place = { x: 216, y: 100, w: 460, h: 300 }
  const book = bookWith([
    { ...place, type: 'bar', ref: 'A1:C4', title: '=A1', xTitle: 'Hududlar', stack: 'stacked', labels: true },
    { ...place, type: 'line', ref: 'A1:B4' },
    { ...place, type: 'bar', ref: 'A1:B4', upwards: true, hiddenToo: true },
  ])
  const { bytes, losses } = await write(book)
  expect(losses).toEqual([])
  const parts = await readZip(bytes)
  const text = (name: string) => new TextDecoder().decode(parts.get(name))
  // Ten px into the third column.
  expect(text('xl/drawings/drawing1.xml')).toContain('<xdr:col>2</xdr:col><xdr:colOff>95250</xdr:colOff>')
  // The title was given as `=A1`. In the file it is an absolute reference with its sheet, and
  // beside it stands a cache of one point with the text of that cell.
  expect(text('xl/charts/chart1_1.xml')).toContain(
    '<c:f>\'Yil \'\'26\'!$A$1</c:f><c:strCache><c:ptCount val="1"/><c:pt idx="0"><c:v>Hudud',
  )

  const back = await read(bytes)
  expect(back.losses).toEqual([])
  const [bars, line, upwards] = back.workbook.sheets[0]?.charts ?? []
  const prefix = "'Yil ''26'!"
  // A range given as `ref` comes back taken apart: B1 is the first series' name, A2:A4 its
  // categories and B2:B4 its values, with the same for column C. The `=` stands before names and
  // titles but not before categories and values.
  expect(bars).toMatchObject({
    ...place,
    ...{
      type: 'bar',
      stack: 'stacked',
      labels: true,
      title: `=${prefix}$A$1`,
      xTitle: 'Hududlar',
      legend: 'b',
    },
    series: [
      { name: `=${prefix}$B$1`, cat: `${prefix}$A$2:$A$4`, val: `${prefix}$B$2:$B$4`, color: '#2f6fb5' },
      { val: `${prefix}$C$2:$C$4` },
    ],
  })
  // The name of its only series goes on standing over it.
  expect(line).toMatchObject({ title: '', legend: 'none' })
  // An empty title isn't the same as one that was switched off: that would be said by `noTitle`.
  expect(line).not.toHaveProperty('noTitle')
  // A flag that isn't set is absent after reading, rather than false.
  expect(bars).not.toHaveProperty('upwards')
  expect(upwards).toMatchObject({ upwards: true, hiddenToo: true })
})

test.each([
  ['beside', 22],
  ['on', 64],
])('a chart %s rows that a filter hides keeps its place and size in the file', async (_, y) => {
  const chart: ChartModel = { type: 'col', ref: 'A1:C4', x: 500, y, w: 300, h: 200 }
  // The filter leaves out Qarshi and Nukus, which are in the rows with the indexes 2 and 3. The
  // same two are handed to `write`, since the set has to agree with the filter.
  const book = bookWith([chart])
  Object.assign(book.sheets[0] ?? {}, { filter: { r: 0, c1: 0, c2: 2, ex: { 0: ['Qarshi', 'Nukus'] } } })
  const { bytes } = await write(book, new Set([2, 3]))
  expect((await read(bytes)).workbook.sheets[0]?.charts[0]).toMatchObject({ x: 500, y, w: 300, h: 200 })
})

// The anchor spans the rows from 1 to 11, of which two are hidden. The model is to hold the height
// that the chart has once they are shown again.
test('a chart that a filter has squeezed between its cells is whole without it, and squeezed in the file', async () => {
  const drawingml = 'http://schemas.openxmlformats.org/drawingml/2006'
  // One number serves for the column and the row, both counted from 0, with no offset into the
  // cell.
  const corner = (row: number) =>
    `<xdr:col>${row}</xdr:col><xdr:colOff>0</xdr:colOff><xdr:row>${row}</xdr:row><xdr:rowOff>0</xdr:rowOff>`
  // Here `r` counts from 1, as in the file, so rows 3 and 4 are the indexes 2 and 3 that `write`
  // gets below.
  const row = (r: number, text: string, hidden = '') =>
    `<row r="${r}"${hidden}><c r="A${r}" t="inlineStr"><is><t>${text}</t></is></c></row>`
  const filter = '<filterColumn colId="0"><filters><filter val="Xiva"/></filters></filterColumn>'
  const rows =
    row(1, 'Hudud') + row(2, 'Xiva') + row(3, 'Nukus', ' hidden="1"') + row(4, 'Urganch', ' hidden="1"')
  const file = await sheetFile(
    [
      [
        'A',
        `<sheetData>${rows}</sheetData><autoFilter ref="A1:A4">${filter}</autoFilter><drawing r:id="r1"/>`,
      ],
    ],
    {
      parts: {
        'xl/worksheets/_rels/sheet1.xml.rels': links(['drawing', '../drawings/drawing1.xml']),
        'xl/drawings/drawing1.xml': `<xdr:wsDr xmlns:xdr="${drawingml}/spreadsheetDrawing"><xdr:twoCellAnchor><xdr:from>${corner(1)}</xdr:from><xdr:to>${corner(11)}</xdr:to><xdr:graphicFrame><c:chart xmlns:c="${drawingml}/chart" xmlns:r="http://schemas.openxmlformats.org/officeDocument/2006/relationships" r:id="r1"/></xdr:graphicFrame></xdr:twoCellAnchor></xdr:wsDr>`,
        'xl/drawings/_rels/drawing1.xml.rels': links(['chart', '../charts/chart1.xml']),
        'xl/charts/chart1.xml': `<chartSpace xmlns="${drawingml}/chart"><chart><plotArea><pieChart/></plotArea></chart></chartSpace>`,
      },
    },
  )
  const { workbook } = await read(file)
  // From row 1 to row 11 there are ten rows, and the two hidden ones count with their full height.
  expect(workbook.sheets[0]?.charts).toMatchObject([{ h: 10 * DEFAULT_HEIGHT }])
  // With the same rows hidden again the lower corner must come out at row 11, as it came in. Were
  // the whole height laid over the visible rows alone, it would end two rows further down.
  const parts = await readZip((await write(workbook, new Set([2, 3]))).bytes)
  expect(new TextDecoder().decode(parts.get('xl/drawings/drawing1.xml'))).toContain(`${corner(11)}</xdr:to>`)
})

test('a chart is found under whatever prefixes its file uses', async () => {
  const drawingml = 'http://schemas.openxmlformats.org/drawingml/2006'
  // An anchor of one cell gives its size in EMU: 3048000 / 9525 = 320 px and 1905000 / 9525 = 200
  // px. Its elements have no prefix, as the drawing makes their namespace the default one.
  const anchor = `<from><col>1</col><row>1</row></from><ext cx="3048000" cy="1905000"/><graphicFrame><c:chart xmlns:c="${drawingml}/chart" xmlns:r="http://schemas.openxmlformats.org/officeDocument/2006/relationships" r:id="r1"/></graphicFrame>`
  const file = await sheetFile([['A', '<sheetData/><drawing r:id="r1"/>']], {
    parts: {
      'xl/worksheets/_rels/sheet1.xml.rels': links(['drawing', '../drawings/drawing1.xml']),
      'xl/drawings/drawing1.xml': `<wsDr xmlns="${drawingml}/spreadsheetDrawing"><oneCellAnchor>${anchor}</oneCellAnchor></wsDr>`,
      'xl/drawings/_rels/drawing1.xml.rels': links(['chart', '../charts/chart1.xml']),
      'xl/charts/chart1.xml': `<chartSpace xmlns="${drawingml}/chart"><chart><plotArea><pieChart/></plotArea></chart></chartSpace>`,
    },
  })
  expect((await read(file)).workbook.sheets[0]?.charts).toMatchObject([{ type: 'pie', w: 320, h: 200 }])
})
