// What the suite doesn't know of a workbook goes back in the words of its file, or is named as lost.
import { expect, test } from 'vitest'
import { readZip } from '../../shell/zip/read'
import { writeZip } from '../../shell/zip/write'
import { setText } from '../../workbook/cells'
import { createEvaluation } from '../../workbook/evaluation/evaluation'
import { sortRows } from '../../workbook/order/sorting'
import { shiftAxis } from '../../workbook/references/lines'
import { renameSheet } from '../../workbook/references/sheets'
import type { SheetModel, Workbook } from '../../workbook/workbook'
import { links, part, read, sheetFile } from '../testing'
import { writeWorkbook } from '../write-workbook'

/**
 * Saves the workbook and unzips the result, so the tests compare the XML that a file would hold.
 * `text` takes a full path inside the zip; a part that isn't there decodes to an empty text, which
 * fails a `toContain` but passes a `not.toContain`.
 */
async function written(workbook: Workbook) {
  // A new evaluation for each call, so that a test can change the workbook between two calls and
  // the second save doesn't lean on values worked out for the first.
  const evaluation = createEvaluation({ workbook: () => workbook })
  const parts = await readZip((await writeWorkbook(workbook, evaluation)).bytes)
  const text = (name: string): string => new TextDecoder().decode(parts.get(name))
  return { text, sheet: text('xl/worksheets/sheet1.xml') }
}

/**
 * The cast holds because every file in these tests has exactly one sheet; with none, the tests
 * would fail at the first use of the result.
 */
const first = ({ sheets }: Workbook) => sheets[0] as SheetModel
/**
 * Values go down column A from A1, so `rows(3, 2, 1)` puts 3 in A1, 2 in A2 and 1 in A3. Files
 * count rows from 1 and the array from 0, hence `r + 1`.
 */
const rows = (...values: number[]) =>
  `<sheetData>${values.map((value, r) => `<row r="${r + 1}"><c r="A${r + 1}"><v>${value}</v></c></row>`).join('')}</sheetData>`

test.each([
  '<sheetPr><tabColor indexed="50"/></sheetPr>',
  '<sheetPr published="0"><pageSetUpPr autoPageBreaks="0"/></sheetPr>',
  '<sheetView tabSelected="1" workbookViewId="0" showRuler="0"><pane xSplit="1200" topLeftCell="C1"/></sheetView>',
  '<sheetView tabSelected="1" workbookViewId="0" view="pageBreakPreview"><pane ySplit="1" topLeftCell="A2" activePane="bottomLeft" state="frozen"/><selection pane="bottomLeft"/></sheetView>',
  '<sheetView tabSelected="1" workbookViewId="0"><selection pane="topLeft" activeCell="B3" activeCellId="0" sqref="B3"/></sheetView>',
  '<cols><col min="2" max="2" width="14.7109375" bestFit="1" customWidth="1"/></cols>',
  '<sheetCalcPr fullCalcOnLoad="1"/>',
  '<sheetProtection password="CC1A" objects="1"/>',
  '<phoneticPr fontId="0" type="noConversion"/>',
  '<hyperlinks><hyperlink ref="A1" tooltip="Bosing"/></hyperlinks>',
  '<pageSetup orientation="portrait" verticalDpi="600"/>',
  '<pageSetup scale="75" orientation="portrait" fitToHeight="2"/>',
  '<smartTags><cellSmartTags r="A1"><cellSmartTag type="0"/></cellSmartTags></smartTags>',
])('a sheet goes on to say %s', async said => {
  const isBefore = /^<(?:sheetPr|sheetView|cols)/.test(said)
  // A `sheetView` may stand only inside `sheetViews`. The wrapper is added here and not in the
  // list of cases, so that only the view itself is looked for in the saved sheet.
  const whole = said.startsWith('<sheetView') ? `<sheetViews>${said}</sheetViews>` : said
  const content = isBefore ? whole + rows(1) : rows(1) + whole
  const { workbook, losses } = await read(await sheetFile([['A', content]]))
  expect(losses).toEqual([])
  // The comparison is by text, so the order of attributes and the form of numbers must survive
  // too. The width 14.7109375 is one that withstands a conversion: `widthToPx` makes it 103 px,
  // and `pxToWidth` gives 3766 / 256, the same number again.
  expect((await written(workbook)).sheet).toContain(said)
})

test('a chart sheet with cells says nothing that only a chart sheet may say', async () => {
  const view = '<sheetViews><sheetView workbookViewId="0" zoomToFit="1"/></sheetViews>'
  const { workbook } = await read(await sheetFile([['A', `${view}${rows(1)}<sheetProtection content="1"/>`]]))
  // `sheetFile` writes worksheets only, so the mark of a chart sheet is set by hand after reading.
  // The rest of the luggage is spread in first, or what was read of the view and the protection
  // would be gone and the test would prove nothing.
  first(workbook).luggage = { ...first(workbook).luggage, chartSheet: true }
  // In the format, `zoomToFit` and `content` are attributes of a chart sheet's view and
  // protection; the same elements of a worksheet don't know them.
  expect((await written(workbook)).sheet).not.toMatch(/zoomToFit|content=/)
})

test('a sheet goes on to know the text that it was imported from', async () => {
  // `replace` with a string changes the first match only, which is the end of the opening tag, so
  // the attributes land behind the namespaces and the closing tag stays as it is.
  const query = part('queryTable', '').replace('>', ' name="savdo" connectionId="1">')
  const parts = {
    'xl/worksheets/_rels/sheet1.xml.rels': links(['queryTable', '../queryTables/queryTable1.xml']),
    'xl/queryTables/queryTable1.xml': query,
  }
  // The defined name bears the name of the query table and belongs to the sheet with index 0, as
  // `localSheetId` counts from zero.
  const names = '<definedNames><definedName name="savdo" localSheetId="0">A!$A$1</definedName></definedNames>'
  const { workbook } = await read(await sheetFile([['A', rows(1)]], { workbook: names, parts }))
  const { text } = await written(workbook)
  // The part may get another file name on saving, so it is found through the relationship of its
  // type. Targets are relative to xl/worksheets, so what follows `../` is a path below xl/.
  // Without a match the lookup below finds no part and the test fails.
  const [, target = ''] =
    /queryTable" Target="\.\.\/([^"]+)/.exec(text('xl/worksheets/_rels/sheet1.xml.rels')) ?? []
  expect(text(`xl/${target}`)).toContain('name="savdo" connectionId="1"')
})

test('a workbook goes on to say what programs ask and what they know of it', async () => {
  const said = [
    '<fileSharing readOnlyRecommended="1"/>',
    '<workbookView activeTab="0" tabRatio="300"/>',
    '<customWorkbookViews><customWorkbookView name="Ali" guid="{1}" activeSheetId="1"/></customWorkbookViews>',
    '<extLst><ext uri="{2}"><x:yangi xmlns:x="urn:x"/></ext></extLst>',
  ]
  // `workbookView` needs its `bookViews` around it, but is looked for alone. The opening tag goes
  // in here and the closing one in the call of `sheetFile`, behind `tabRatio="300"/>`: whoever
  // changes that number in the list must change it there too, or the element stays open.
  const workbook = said.join('').replace('<workbookView', '<bookViews><workbookView')
  // The relationships of the package repeat `officeDocument` beside the labels, so that this text
  // alone still leads to the workbook. The styles need no link here, as `sheetFile` adds one when
  // it is given that part.
  const parts = {
    '_rels/.rels': links(
      ['officeDocument', 'xl/workbook.xml'],
      ['classificationlabels', 'docMetadata/a.xml'],
    ),
    'docMetadata/a.xml': '<labels/>',
    'xl/styles.xml': part('styleSheet', '<colors><mruColors><color rgb="FF123456"/></mruColors></colors>'),
  }
  const file = await sheetFile([['A', rows(1)]], {
    workbook: workbook.replace('tabRatio="300"/>', 'tabRatio="300"/></bookViews>'),
    parts,
  })
  const { text } = await written((await read(file)).workbook)
  // Each piece is looked for on its own, so their order in the saved workbook isn't tested.
  for (const piece of said) expect(text('xl/workbook.xml')).toContain(piece)
  expect(text('docMetadata/a.xml')).toBe('<labels/>')
  expect(text('xl/styles.xml')).toContain('<mruColors><color rgb="FF123456"/></mruColors>')
})

test('a file in the strict form goes back in the usual one as a whole', async () => {
  const parts = {
    'xl/theme/theme1.xml': part('theme', '<x/>'),
    'xl/worksheets/_rels/sheet1.xml.rels': links(['customProperty', '../a.xml']),
    'xl/a.xml': part('a', ''),
  }
  const content = `${rows(1)}<customProperties><customPr name="a" r:id="r1"/></customProperties>`
  // The strict file is made from a usual one: written, unzipped, its namespaces replaced in every
  // part, and zipped again. Thus both differ in nothing but the namespaces.
  const usual = await readZip(await sheetFile([['A', content]], { parts }))
  // `$1` keeps the family and the year falls away: spreadsheetml/2006/main becomes
  // ooxml/spreadsheetml/main. The namespaces of the package itself aren't matched and stay the
  // same, as the pattern names two families only.
  const strict = [...usual].map(([name, bytes]): [string, string] => [
    name,
    new TextDecoder()
      .decode(bytes)
      .replace(
        /schemas\.openxmlformats\.org\/(spreadsheetml|officeDocument)\/2006/g,
        'purl.oclc.org/ooxml/$1',
      ),
  ])
  const { workbook } = await read(await writeZip(strict))
  // Saved without the helper above, because this test looks at all the parts and not at a few by
  // name.
  const { bytes } = await writeWorkbook(workbook, createEvaluation({ workbook: () => workbook }))
  const written = [...(await readZip(bytes))].map(([name, part]) => [name, new TextDecoder().decode(part)])
  // `parts` still has the text from before the replacement, so even a part that is only carried
  // along must have its namespace turned back, under the same path.
  expect(written).toContainEqual(['xl/a.xml', parts['xl/a.xml']])
  // Filtering instead of counting makes a failure show the names and texts of the parts that still
  // have a strict namespace.
  expect(written.filter(([, text]) => text?.includes('purl'))).toEqual([])
})

test.each([
  ['dastur tanimaydigan qismlar', `${rows(1)}<yangi/>`, []],
  ['dastur tanimaydigan qismlar', rows(1), ['namedSheetView', '../a.xml']],
] as const)('%s: told before saving', async (name, content, [type, target = '']) => {
  // The first case has an empty list, so `type` is undefined and the file gets no further parts:
  // there the unknown thing is an element of the sheet. In the second it is a relationship to a
  // part.
  const parts: Record<string, string> = type
    ? { 'xl/worksheets/_rels/sheet1.xml.rels': links([type, target]), 'xl/a.xml': '<a/>' }
    : {}
  // Both cases give the same message, exactly once, and give it on reading, before anything is
  // written.
  expect((await read(await sheetFile([['A', content]], { parts }))).losses).toEqual([name])
})

test.each([
  ['B1*2+1', ['hisoblash sozlamalari']],
  ['B1/2+1', []],
])('a circle that never settles is told before saving: %s', async (formula, told) => {
  // With 2 in B1, `B1*2+1` leads to 5, 11, 23 and so on without end, while `B1/2+1` gives 2 again
  // and has settled.
  const cells = `<sheetData><row r="1"><c r="B1"><f>${formula}</f><v>2</v></c></row></sheetData>`
  const { workbook, losses } = await read(
    await sheetFile([['A', cells]], { workbook: '<calcPr iterate="1"/>' }),
  )
  const evaluation = createEvaluation({ workbook: () => workbook })
  // Reading tells of no loss in either case. Only the save can, as it is handed the evaluation and
  // so can learn whether the circle settles.
  expect([losses, (await writeWorkbook(workbook, evaluation)).losses]).toEqual([[], told])
})

test('the picture of a file stays until something changes that it may show', async () => {
  const parts = {
    '_rels/.rels': links(['officeDocument', 'xl/workbook.xml'], ['thumbnail', 'docProps/thumbnail.jpeg']),
    'docProps/thumbnail.jpeg': Uint8Array.of(1),
  }
  const { workbook } = await read(await sheetFile([['A', rows(1)]], { parts }))
  // The far change comes first, because both act on the same workbook: once the first cell has
  // changed, the picture is gone and nothing could be shown about the far one.
  setText(first(workbook), 99, 0, 'a')
  // The picture is the single byte 1, which decodes to this one character.
  expect((await written(workbook)).text('docProps/thumbnail.jpeg')).toBe('\u0001')
  setText(first(workbook), 0, 0, 'a')
  expect((await written(workbook)).text('_rels/.rels')).not.toContain('thumbnail')
})

test('the settings of a printer stay for as long as the paper does', async () => {
  const file = await sheetFile([['A', `${rows(1)}<pageSetup orientation="landscape" r:id="r1"/>`]], {
    parts: {
      'xl/worksheets/_rels/sheet1.xml.rels': links(['printerSettings', '../printerSettings/p.bin']),
      'xl/printerSettings/p.bin': Uint8Array.of(1, 2),
    },
  })
  const { workbook } = await read(file)
  // The file said `r1`, but the writer numbers relationships itself, so the settings are now
  // reached as `rId1`. This save has to come before the change below, to show that the link was
  // there to lose.
  expect((await written(workbook)).sheet).toContain('<pageSetup orientation="landscape" r:id="rId1"/>')
  // A new print record takes the place of the one that was read, and the settings no longer belong
  // to it.
  first(workbook).print = { land: false }
  expect((await written(workbook)).sheet).not.toContain('r:id')
})

test('the order of rows follows them until they are sorted anew', async () => {
  const order = (ref: string) =>
    `<sortState ref="${ref}"><sortCondition descending="1" ref="${ref}"/></sortState>`
  const { workbook } = await read(await sheetFile([['A', rows(3, 2, 1) + order('A1:A3')]]))
  // One row comes in before the first, so the values move from A1:A3 to A2:A4, and both refs of
  // the `sortState` have to move with them.
  shiftAxis(workbook, first(workbook), 'row', 0, 1)
  expect((await written(workbook)).sheet).toContain(order('A2:A4'))
  // Rows count from 0 here, so 1 to 3 are A2:A4, the range after the shift. A `sortState` kept
  // beyond this would tell of an order that the new sorting has replaced.
  sortRows(first(workbook), { r1: 1, c1: 0, r2: 3, c2: 0 }, [{ c: 0 }], r => r)
  expect((await written(workbook)).sheet).not.toContain('sortState')
})

test('readings stay above their texts, in their own font', async () => {
  // The reading covers the characters from 0 up to but not including 2, so the whole of the text.
  // `fontId` counts from 0 and means the second font of the styles.
  const text = '<t>豊田</t><rPh sb="0" eb="2"><t>トヨタ</t></rPh><phoneticPr fontId="1"/>'
  const small = '<font><sz val="6"/><name val="MS Gothic"/></font>'
  const parts = {
    'xl/sharedStrings.xml': part('sst', `<si>${text}</si>`),
    'xl/styles.xml': part('styleSheet', `<fonts><font/>${small}</fonts><cellXfs><xf/></cellXfs>`),
  }
  // Neither the row nor the cell says where it is, so A1 follows from their order alone. The value
  // 0 is an index into the shared strings.
  const content = '<sheetData><row><c t="s"><v>0</v></c></row></sheetData><phoneticPr fontId="1"/>'
  const { workbook } = await read(await sheetFile([['A', content]], { parts }))
  // The value of the cell is the text without its reading; one that had run into it would show up
  // in formulas and searches.
  expect(first(workbook).cells.A1?.v).toBe('豊田')
  const file = await written(workbook)
  expect(file.text('xl/sharedStrings.xml')).toContain(text)
  // The first font may be written out in full, but the small one must stay second: `fontId="1"` in
  // the string and the sheet would otherwise lead to another font.
  expect(file.text('xl/styles.xml')).toMatch(new RegExp(`<fonts count="2"><font>.*</font>${small}</fonts>`))
})

test('a chart keeps its description, and a shape leads to its sheet under a new name', async () => {
  const [xdr, a, c] = ['spreadsheetDrawing', 'main', 'chart'].map(
    name => `http://schemas.openxmlformats.org/drawingml/2006/${name}`,
  )
  const name =
    '<xdr:nvGraphicFramePr><xdr:cNvPr id="7" name="Sotuv" descr="Oʻsib boradi"/><xdr:cNvGraphicFramePr/></xdr:nvGraphicFramePr>'
  const client = '<xdr:clientData fPrintsWithSheet="0"/>'
  const corner = (side: string) => `<xdr:${side}><xdr:col>1</xdr:col><xdr:row>1</xdr:row></xdr:${side}>`
  const anchor = (content: string) =>
    `<xdr:twoCellAnchor editAs="absolute">${corner('from')}${corner('to')}${content}${client}</xdr:twoCellAnchor>`
  const shape =
    '<xdr:sp><xdr:nvSpPr><xdr:cNvPr id="2" name="b"><a:hlinkClick r:id="r2"/></xdr:cNvPr></xdr:nvSpPr></xdr:sp>'
  const frame = `<xdr:graphicFrame>${name}<a:graphic><a:graphicData><c:chart r:id="r1"/></a:graphicData></a:graphic></xdr:graphicFrame>`
  // `part` makes the spreadsheet namespace the default one. The pattern matches only that
  // declaration and puts the three prefixes of drawings in its place; `xmlns:r` stays, as the
  // `r:id` attributes need it.
  const drawing = part('xdr:wsDr', anchor(frame) + anchor(shape)).replace(
    /xmlns="[^"]*"/,
    `xmlns:xdr="${xdr}" xmlns:a="${a}" xmlns:c="${c}"`,
  )
  const file = await sheetFile([['A', `${rows(1)}<drawing r:id="r1"/>`]], {
    parts: {
      'xl/worksheets/_rels/sheet1.xml.rels': links(['drawing', '../drawings/drawing1.xml']),
      'xl/drawings/drawing1.xml': drawing,
      'xl/drawings/_rels/drawing1.xml.rels': links(['chart', '../charts/chart1.xml'], ['hyperlink', '#A!B2']),
      'xl/charts/chart1.xml': `<c:chartSpace xmlns:c="${c}"><c:chart><c:plotArea><c:barChart/></c:plotArea></c:chart></c:chartSpace>`,
    },
  })
  const { workbook, losses } = await read(file)
  expect(losses).toEqual([])
  // The sheet's name stands in the target of the shape's link, `#A!B2`, outside the cells and
  // formulas, so the renaming has to reach the relationships of the drawing as well.
  renameSheet(workbook, 0, 'Bosh')
  const { text } = await written(workbook)
  // `name` must come back to the letter, with its id 7 and its description. The last piece is the
  // shape's link, whose `r2` has become `rId2`.
  for (const piece of [name, client, 'editAs="absolute"', 'r:id="rId2"/></xdr:cNvPr>'])
    expect(text('xl/drawings/drawing1.xml')).toContain(piece)
  expect(text('xl/drawings/_rels/drawing1.xml.rels')).toContain('Target="#Bosh!B2"/>')
})
