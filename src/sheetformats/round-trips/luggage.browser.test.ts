// What the suite doesn't show of a file comes out again, on the cells where it belongs.
import { expect, test } from 'vitest'
import { readZip } from '../../shell/zip/read'
import { setNote, setText } from '../../workbook/cells'
import { storedPlaces } from '../../workbook/charts/chart-places'
import { createEvaluation } from '../../workbook/evaluation/evaluation'
import { nameNewColumns } from '../../workbook/joining/named-tables'
import { picturesOn } from '../../workbook/luggage/picture-places'
import { moveRows } from '../../workbook/order/move-rows'
import { HEAD_H, HEAD_W } from '../../workbook/places/geometry'
import { shiftAxis } from '../../workbook/references/lines'
import { copySheet, deleteSheet, renameSheet } from '../../workbook/references/sheets'
import type { SheetModel, Workbook } from '../../workbook/workbook'
import { links, part, read, sheetFile } from '../testing'
import { writeWorkbook } from '../write-workbook'

/**
 * Writes with a fresh evaluation and returns the losses together with the parts, so that a test
 * can see both what went out and what was named as left behind. `sheet` is the XML of the first
 * sheet.
 */
async function written(workbook: Workbook) {
  const evaluation = createEvaluation({ workbook: () => workbook })
  const { bytes, losses } = await writeWorkbook(workbook, evaluation)
  const parts = await readZip(bytes)
  // A name that the package doesn't have gives an empty text. An expectation that something is not
  // contained therefore holds for such a name as well.
  const text = (name: string): string => new TextDecoder().decode(parts.get(name))
  return { bytes, losses, parts, text, sheet: text('xl/worksheets/sheet1.xml') }
}

/**
 * The cast leaves out the check for an empty workbook; the books used here have at least one
 * sheet.
 */
const first = ({ sheets }: Workbook) => sheets[0] as SheetModel

const MAIN = 'http://schemas.openxmlformats.org/spreadsheetml/2006/main'
const XDR = 'http://schemas.openxmlformats.org/drawingml/2006/spreadsheetDrawing'
const A = 'http://schemas.openxmlformats.org/drawingml/2006/main'
const R = 'http://schemas.openxmlformats.org/officeDocument/2006/relationships'
const X14 = 'http://schemas.microsoft.com/office/spreadsheetml/2009/9/main'
const XM = 'http://schemas.microsoft.com/office/excel/2006/main'
/**
 * One group with two small charts: D2 draws A2:C2 and D3 draws A3:C3. Their formulas name the
 * sheet, so they have to follow a new name of it as well as moved rows.
 */
const sparklines = `<extLst><ext uri="{05C60535-1F16-4fd2-B633-F4F36F0B64E0}" xmlns:x14="${X14}"><x14:sparklineGroups xmlns:xm="${XM}"><x14:sparklineGroup type="column"><x14:colorSeries theme="4"/><x14:sparklines><x14:sparkline><xm:f>A!A2:C2</xm:f><xm:sqref>D2</xm:sqref></x14:sparkline><x14:sparkline><xm:f>A!A3:C3</xm:f><xm:sqref>D3</xm:sqref></x14:sparkline></x14:sparklines></x14:sparklineGroup></x14:sparklineGroups></ext></extLst>`

test('groups, page breaks, small charts and the view of a sheet follow its rows', async () => {
  // Row 3 is grouped and hidden, and with `summaryBelow="0"` the row that sums it up is the one
  // above. The page break lies behind row 2.
  const content = `<sheetPr codeName="Kod"><outlinePr summaryBelow="0"/></sheetPr><sheetViews><sheetView zoomScale="85" showZeros="0"/></sheetViews>
    <sheetData><row r="2"><c r="A2"><v>1</v></c></row><row r="3" outlineLevel="1" hidden="1"><c r="A3"><v>2</v></c></row></sheetData>
    <pageSetup orientation="landscape" pageOrder="overThenDown"/><headerFooter differentFirst="1"><oddHeader>a</oddHeader><firstHeader>b</firstHeader></headerFooter>
    <rowBreaks count="1" manualBreakCount="1"><brk id="2" max="16383" man="1"/></rowBreaks>${sparklines}`
  const { workbook, losses } = await read(await sheetFile([['A', content]]))
  expect(losses).toEqual([])
  // One row is put in at the top, so what was in row 2 is in row 3 from here on.
  shiftAxis(workbook, first(workbook), 'row', 0, 1)
  renameSheet(workbook, 0, 'B')
  const { sheet } = await written(workbook)
  // Row 3 is now the one over the hidden group, and `collapsed` says so. The break moves from 2 to
  // 3, and the formulas of the small charts get both the new name and the new rows. The main
  // header comes back with `&C`, the sign for its middle section, while the header of the first
  // page stays as it was.
  for (const piece of [
    '<sheetPr codeName="Kod"><outlinePr summaryBelow="0"/></sheetPr>',
    'zoomScale="85"',
    'showZeros="0"',
    '<row r="3" collapsed="1">',
    '<row r="4" hidden="1" outlineLevel="1">',
    'pageOrder="overThenDown"',
    '<headerFooter differentFirst="1"><oddHeader>&amp;Ca</oddHeader><firstHeader>b</firstHeader></headerFooter>',
    '<brk id="3" max="16383" man="1"/>',
    '<xm:f>B!A3:C3</xm:f><xm:sqref>D3</xm:sqref>',
    '<xm:f>B!A4:C4</xm:f><xm:sqref>D4</xm:sqref>',
  ])
    expect(sheet).toContain(piece)
  // Index 3 is row 4, the cell of the second small chart, so one of the two must go with it.
  shiftAxis(workbook, first(workbook), 'row', 3, -1)
  expect((await written(workbook)).sheet.match(/<x14:sparkline>/g)).toHaveLength(1)
})

// The place is given in one of two ways: on the view itself, or on its frozen pane, where the
// selection names that pane too.
test.each([
  [' topLeftCell="A40"', '', ''],
  ['', '<pane ySplit="1" topLeftCell="A40" activePane="bottomLeft" state="frozen"/>', ' pane="bottomLeft"'],
])('a sheet keeps the place that was looked at, and its selection: %s%s', async (scrolled, pane, inPane) => {
  // Serves for the file that is read, with row 50, and for what is expected of the written one,
  // with row 51.
  const seen = (row: number) =>
    `${pane}<selection${inPane} activeCell="B${row}" sqref="B${row}:C${row}"/></sheetView>`
  const content = `<sheetViews><sheetView workbookViewId="0"${scrolled}>${seen(50)}</sheetViews><sheetData/>`
  const { workbook } = await read(await sheetFile([['A', content]]))
  // The new row comes in as row 6, above the selection, which therefore moves down by one. The
  // scrolled place stays A40.
  shiftAxis(workbook, first(workbook), 'row', 5, 1)
  const { sheet } = await written(workbook)
  expect(sheet).toContain(seen(51))
  expect(sheet).toContain('topLeftCell="A40"')
  // What is frozen from now on begins with the first column.
  Object.assign(first(workbook), { freezeR: 0, freezeC: 1 })
  // No `topLeftCell` may be left on the view, and the old pane gives way to one that is split
  // behind the first column.
  expect((await written(workbook)).sheet).toContain('workbookViewId="0"><pane xSplit="1"')
})

test('a note keeps its letters until it is written anew, and its box wherever it goes', async () => {
  // Two runs with letters of their own: the first is bold, the second isn't.
  const text = '<r><rPr><b/><sz val="9"/></rPr><t>Ali:</t></r><r><rPr><sz val="9"/></rPr><t> tekshir</t></r>'
  const note = `<comments><authors><author>Ali</author></authors><commentList><comment ref="B2" authorId="0"><text>${text}</text></comment></commentList></comments>`
  // `row` counts from 0, so B2 has `box(1)`. The box begins a row above its cell and ends three
  // below, and both numbers in the anchor have to move along with the cell.
  const box = (row: number) =>
    `<x:ClientData ObjectType="Note"><x:Anchor>2, 15, ${row - 1}, 2, 4, 31, ${row + 3}, 1</x:Anchor><x:Row>${row}</x:Row><x:Column>1</x:Column><x:Visible/></x:ClientData>`
  const bytes = await sheetFile([['A', '<sheetData><row r="2"><c r="B2"><v>1</v></c></row></sheetData>']], {
    parts: {
      'xl/worksheets/_rels/sheet1.xml.rels': links(
        ['comments', '../comments1.xml'],
        ['vmlDrawing', '../drawings/vmlDrawing1.vml'],
      ),
      'xl/comments1.xml': note.replace('<comments>', `<comments xmlns="${MAIN}">`),
      'xl/drawings/vmlDrawing1.vml': `<xml xmlns:v="urn:schemas-microsoft-com:vml" xmlns:o="urn:schemas-microsoft-com:office:office" xmlns:x="urn:schemas-microsoft-com:office:excel"><v:shape id="a" type="#b" fillcolor="#ccffcc">${box(1)}</v:shape></xml>`,
    },
  })
  const { workbook } = await read(bytes)
  // The note is now at B3, which is `box(2)`.
  shiftAxis(workbook, first(workbook), 'row', 0, 1)
  const file = await written(workbook)
  expect(file.text('xl/comments1.xml')).toContain(text)
  // The shape gets an id and a type of the suite's own, but its colour and its place relative to
  // the cell are those of the file.
  expect(file.text('xl/drawings/vmlDrawing1.vml')).toContain(
    `<v:shape id="box1" type="#note" fillcolor="#ccffcc">${box(2)}`,
  )
  // Also through a second file.
  const again = await written((await read(file.bytes)).workbook)
  expect(again.text('xl/drawings/vmlDrawing1.vml')).toContain('#ccffcc')
  // Row 2 and column 1 are B3, where the note has been since the row was inserted.
  setNote(first(workbook), 2, 1, 'boʻldi')
  const changed = await written(workbook)
  // The new text has a single run without the old letters, while the colour of the box, checked
  // next, outlives the change.
  expect(changed.text('xl/comments1.xml')).toContain('<text><r><t>boʻldi</t></r></text>')
  expect(changed.text('xl/drawings/vmlDrawing1.vml')).toContain('#ccffcc')
})

test('a talk in a note goes with its cell, and a copy of it is a talk of its own', async () => {
  // `more` takes the attributes that differ: `done` for the first remark, and `parentId` for the
  // answer to it.
  const remark = (id: string, more: string, text: string) =>
    `<threadedComment ref="A1" dT="2026-01-02T03:04:05.06" personId="{P}" id="{${id}}"${more}><text>${text}</text></threadedComment>`
  // Beside the talk stands an ordinary note for programs that don't know talks. Its author,
  // `tc={1}`, ties it to the remark with the id {1}, and its text is only a substitute.
  const note = `<comments xmlns="${MAIN}"><authors><author>tc={1}</author></authors><commentList><comment ref="A1" authorId="0"><text><t>[Suhbat]</t></text></comment></commentList></comments>`
  // The name of the person is in a part of the workbook and is found by way of `personId`.
  const bytes = await sheetFile([['A', '<sheetData/>']], {
    parts: {
      'xl/_rels/workbook.xml.rels': links(
        ['worksheet', 'worksheets/sheet1.xml'],
        ['person', 'persons/person.xml'],
      ),
      'xl/persons/person.xml': '<personList><person displayName="Ali" id="{P}"/></personList>',
      'xl/worksheets/_rels/sheet1.xml.rels': links(
        ['comments', '../comments1.xml'],
        ['threadedComment', '../talk.xml'],
      ),
      'xl/comments1.xml': note,
      'xl/talk.xml': `<ThreadedComments>${remark('1', ' done="1"', 'Narx?')}${remark('2', ' parentId="{1}"', '5')}</ThreadedComments>`,
    },
  })
  const { workbook, losses } = await read(bytes)
  expect(losses).toEqual([])
  // The model shows the talk instead of the substitute: the person's name as the author, and both
  // remarks, one to a line.
  expect(first(workbook).cells.A1?.n).toMatchObject({ a: 'Ali', t: 'Narx?\n5' })
  shiftAxis(workbook, first(workbook), 'row', 0, 1)
  // The second sheet shares the cells of the first, so one and the same talk is now on two sheets
  // and has to be told apart when it is written.
  workbook.sheets.push({ ...first(workbook), name: 'B' })
  const file = await written(workbook)
  expect(file.losses).toEqual([])
  const [talk, copy] = [1, 2].map(number => file.text(`xl/threadedComments/threadedComment${number}.xml`))
  // On the first sheet the talk keeps its id, its tick and the link from the answer to the remark;
  // `ref` has moved from A1 to A2.
  expect(talk).toMatch(
    /ref="A2" [^>]*id="\{1\}" done="1"><text>Narx\?.*ref="A2" [^>]*parentId="\{1\}"><text>5</,
  )
  // The ordinary note has to bear the same id as the talk, both in its author and as its own.
  expect(file.text('xl/comments1.xml')).toMatch(
    /<author>tc=\{1\}<.*ref="A2" authorId="0" xr:uid="\{1\}"><text><t>\[Suhbat\]</,
  )
  // The copy's first remark has an id of its own, and the answer beneath it must point to that
  // one. With the old id it would be an answer to the talk on the other sheet.
  const [, id] = /\sid="([^"]*)"/.exec(copy ?? '') ?? []
  expect(copy).toContain(`parentId="${id}"`)
  expect(id).not.toBe('{1}')
  // A note written over a talk is a plain note; that the talk is gone has to be named.
  setNote(first(workbook), 1, 0, 'boʻldi')
  expect((await written(workbook)).losses).toEqual(['izohlardagi suhbatlar'])
})

test('a box to tick stays whole, and goes with its cells and with the one that it changes', async () => {
  const [x14, mc] = [X14, 'http://schemas.openxmlformats.org/markup-compatibility/2006']
  // `name` comes with its prefix or without, since the sheet and the drawing write their corners
  // differently. The rows count from 0.
  const corner = (name: string, r: number) =>
    `<${name}><xdr:col>1</xdr:col><xdr:colOff>0</xdr:colOff><xdr:row>${r}</xdr:row><xdr:rowOff>0</xdr:rowOff></${name}>`
  // One box is described in four places: here in the sheet, in the drawing, in the VML and in its
  // properties. The number 1025 ties the first three together, and the relation `r3` leads to the
  // fourth, so they must be moved together.
  const control = `<control shapeId="1025" r:id="r3" name="Belgi 1"><controlPr><anchor moveWithCells="1" xmlns:xdr="${XDR}">${corner('from', 1)}${corner('to', 2)}</anchor></controlPr></control>`
  const object = `<xdr:twoCellAnchor editAs="oneCell">${corner('xdr:from', 1)}${corner('xdr:to', 2)}<xdr:sp><xdr:nvSpPr><xdr:cNvPr id="1025" name="Belgi 1" hidden="1"><a:extLst><a:ext><a14:compatExt xmlns:a14="urn:a14" spid="_x0000_s1025"/></a:ext></a:extLst></xdr:cNvPr></xdr:nvSpPr></xdr:sp><xdr:clientData/></xdr:twoCellAnchor>`
  // The `<br>` isn't closed, so this part isn't well-formed XML, and reading has to manage with
  // that.
  const shape =
    '<v:shape id="Belgi_1" o:spid="_x0000_s1025" type="#_x0000_t201"><v:textbox>Bor<br>yoʻq</v:textbox><x:ClientData ObjectType="Checkbox"><x:SizeWithCells/><x:Anchor>1, 0, 1, 0, 1, 0, 2, 0</x:Anchor><x:FmlaLink>$A$3</x:FmlaLink></x:ClientData></v:shape>'
  const bytes = await sheetFile(
    [
      [
        'A',
        `<sheetData/><drawing r:id="r1"/><legacyDrawing r:id="r2"/><mc:AlternateContent xmlns:mc="${mc}"><mc:Choice Requires="x14" xmlns:x14="${x14}"><controls>${control}</controls></mc:Choice></mc:AlternateContent>`,
      ],
    ],
    {
      parts: {
        'xl/worksheets/_rels/sheet1.xml.rels': links(
          ['drawing', '../drawings/drawing1.xml'],
          ['vmlDrawing', '../drawings/vmlDrawing1.vml'],
          ['ctrlProp', '../ctrlProps/ctrlProp1.xml'],
        ),
        'xl/drawings/drawing1.xml': `<xdr:wsDr xmlns:xdr="${XDR}" xmlns:a="${A}">${object}</xdr:wsDr>`,
        'xl/drawings/vmlDrawing1.vml': `<xml xmlns:v="urn:schemas-microsoft-com:vml" xmlns:o="urn:schemas-microsoft-com:office:office" xmlns:x="urn:schemas-microsoft-com:office:excel"><v:shapetype id="_x0000_t201"/>${shape}</xml>`,
        'xl/ctrlProps/ctrlProp1.xml': `<formControlPr xmlns="${X14}" objectType="CheckBox" fmlaLink="$A$3"/>`,
      },
    },
  )
  const { workbook, losses } = await read(bytes)
  expect(losses).toEqual([])
  // The box moves from rows 1 and 2 to 2 and 3, and the cell that it changes from A3 to A4.
  shiftAxis(workbook, first(workbook), 'row', 0, 1)
  const file = await written(workbook)
  expect(file.sheet).toMatch(/<controls><control shapeId="1025" r:id="rId\d" .*<xdr:row>2<.*<xdr:row>3</)
  // The linked cell is written down twice, here and in the `FmlaLink` of the VML below; both have
  // to name A4.
  expect(file.text('xl/ctrlProps/ctrlProp1.xml')).toContain('fmlaLink="$A$4"')
  expect(file.text('xl/drawings/drawing1.xml')).toMatch(/<xdr:row>2<.*<xdr:row>3<.*spid="_x0000_s1025"/)
  // The anchor in the VML moves with the cells as well, while the shape type that the box refers
  // to stays in the part.
  const shapes = file.text('xl/drawings/vmlDrawing1.vml')
  for (const piece of [
    'data="1"',
    '<v:shapetype id="_x0000_t201"/>',
    '1, 0, 2, 0, 1, 0, 3, 0<',
    'FmlaLink>$A$4<',
  ])
    expect(shapes).toContain(piece)
})

test('slicers stay with the tables that they filter, under the numbers of today, and go with them', async () => {
  const OFFICE = 'http://schemas.microsoft.com/office/2007/relationships'
  // Slicers and their caches have relation types under another address than tables and drawings.
  // The pattern changes these two and leaves the others as `links` wrote them.
  const ownLinks = (...targets: Parameters<typeof links>) =>
    links(...targets).replace(/Type="[^"]*\/(slicer(?:Cache)?)"/g, `Type="${OFFICE}/$1"`)
  const table = (id: number, name: string) =>
    `<table xmlns="${MAIN}" id="${id}" name="${name}" displayName="${name}" ref="A1:A2"><tableColumns count="1"><tableColumn id="1" name="Nom"/></tableColumns></table>`
  const list =
    '<sheetData><row r="1"><c r="A1" t="str"><v>Nom</v></c></row><row r="2"><c r="A2"><v>1</v></c></row></sheetData>'
  const extension = (content: string) => `<extLst><ext xmlns:x14="${X14}" uri="{1}">${content}</ext></extLst>`
  // The frame in the drawing knows its slicer by name alone, so that name is the tie between them.
  const anchor = `<xdr:twoCellAnchor><xdr:graphicFrame><sle:slicer xmlns:sle="urn:s" name="Nom 1"/></xdr:graphicFrame></xdr:twoCellAnchor>`
  // The slicer stands on sheet A and filters the table on sheet B. The way there leads from the
  // slicer by name to the cache `Kesim`, and from the cache by `tableId` to table 7.
  const bytes = await sheetFile(
    [
      [
        'A',
        `${list}<drawing r:id="r1"/>${extension('<x14:slicerList><x14:slicer r:id="r2"/></x14:slicerList>')}`,
      ],
      ['B', list],
    ],
    {
      workbook: extension('<x14:slicerCaches><x14:slicerCache r:id="r3"/></x14:slicerCaches>'),
      parts: {
        'xl/_rels/workbook.xml.rels': ownLinks(
          ['worksheet', 'worksheets/sheet1.xml'],
          ['worksheet', 'worksheets/sheet2.xml'],
          ['slicerCache', 'slicerCaches/slicerCache1.xml'],
        ),
        'xl/slicerCaches/slicerCache1.xml': `<slicerCacheDefinition xmlns="${X14}" name="Kesim"><x15:tableSlicerCache xmlns:x15="urn:x15" tableId="7" column="1"/></slicerCacheDefinition>`,
        'xl/worksheets/_rels/sheet1.xml.rels': ownLinks(
          ['drawing', '../drawings/drawing1.xml'],
          ['slicer', '../slicers/slicer1.xml'],
        ),
        'xl/slicers/slicer1.xml': `<slicers xmlns="${X14}"><slicer name="Nom 1" cache="Kesim"/></slicers>`,
        'xl/drawings/drawing1.xml': `<xdr:wsDr xmlns:xdr="${XDR}">${anchor}</xdr:wsDr>`,
        'xl/worksheets/_rels/sheet2.xml.rels': links(['table', '../tables/table1.xml']),
        'xl/tables/table1.xml': table(7, 'Savdo'),
      },
    },
  )
  const { workbook, losses } = await read(bytes)
  expect(losses).toEqual([])
  // The copy comes right behind its source, which makes it the second sheet and moves B to the
  // third place.
  copySheet(workbook, 0)
  const file = await written(workbook)
  expect(file.losses).toEqual([])
  // Tables are numbered anew when they are written, so 7 becomes 1, and the cache has to name the
  // same number; with the old one it would point to no table.
  expect(file.text('xl/tables/table1.xml')).toContain(' id="1"')
  expect(file.text('xl/slicerCaches/slicerCache1.xml')).toContain('tableId="1"')
  expect(file.text('xl/workbook.xml')).toMatch(/<x14:slicerCache r:id="rId\d+"\/>/)
  expect(file.sheet).toMatch(/<x14:slicer r:id="rId\d+"\/>/)
  expect(file.text('xl/drawings/drawing1.xml')).toContain('name="Nom 1"')
  // No two slicers bear one name.
  expect(file.text('xl/worksheets/sheet2.xml')).not.toContain('slicer')
  // The copy gives up the frame in its drawing together with the slicer.
  expect(file.text('xl/drawings/drawing2.xml')).not.toContain('slicer')

  // Index 2 is sheet B, and with it goes the table that the slicer filters.
  deleteSheet(workbook, 2)
  const without = await written(workbook)
  expect(without.losses).toEqual(['yigʻma jadvallar'])
  // The parts must be gone, and so must what mentions them in the workbook, the sheet and the
  // drawing: a reference left there would lead nowhere.
  expect([...without.parts.keys()].filter(name => name.includes('slicer'))).toEqual([])
  for (const name of ['workbook', 'worksheets/sheet1', 'drawings/drawing1'])
    expect(without.text(`xl/${name}.xml`)).not.toContain('slicer')
})

test('a picture in a cell goes with its cell until somebody writes there', async () => {
  // A cell with such a picture holds the error #VALUE! for programs that don't know pictures in
  // cells, and `vm` leads to the real value by way of the metadata.
  const cell = (place: string, content: string) =>
    `<row r="${place.slice(1)}"><c r="${place}" t="e" vm="1">${content}<v>#VALUE!</v></c></row>`
  // A formula that spills over two cells is marked by `cm`, which leads into the same metadata
  // part as the pictures do.
  const array = '<row r="5"><c r="A5" cm="1"><f t="array" ref="A5:A6">_xlfn.SEQUENCE(2)</f><v>1</v></c></row>'
  const known = `<metadata xmlns="${MAIN}"><metadataTypes count="1"><metadataType name="XLRICHVALUE"/></metadataTypes><futureMetadata name="XLRICHVALUE" count="1"><bk/></futureMetadata><valueMetadata count="1"><bk><rc t="1" v="0"/></bk></valueMetadata></metadata>`
  const bytes = await sheetFile(
    [
      [
        'A',
        `<sheetData>${cell('A1', '')}${cell('A2', '')}${cell('A3', '<f>_xlfn.IMAGE("a")</f>')}${array}</sheetData>`,
      ],
    ],
    {
      parts: {
        'xl/_rels/workbook.xml.rels': links(
          ['worksheet', 'worksheets/sheet1.xml'],
          ['sheetMetadata', 'metadata.xml'],
          ['rdRichValue', 'richData/rdrichvalue.xml'],
        ),
        'xl/metadata.xml': known,
        'xl/richData/rdrichvalue.xml': '<rvData/>',
      },
    },
  )
  const { workbook, losses } = await read(bytes)
  expect(losses).toEqual([])
  shiftAxis(workbook, first(workbook), 'row', 0, 1)
  // The pictures are now in A2, A3 and A4, and the text goes into the middle one. It is nearly the
  // error that stood there, and still it counts as written by somebody.
  setText(first(workbook), 2, 0, '#VALUE')
  const { sheet, text } = await written(workbook)
  // A3 has lost its mark. A4, whose picture comes from a formula, has kept it.
  expect([...sheet.matchAll(/<c r="(\w+)"[^>]* vm="1"/g)].map(([, place]) => place)).toEqual(['A2', 'A4'])
  expect(text('xl/richData/rdrichvalue.xml')).toBe('<rvData/>')
  // The type for spilling formulas is added behind the one for pictures, so it is number 2, as
  // `t="2"` says. The pictures keep number 1, and thus their old entries stay right.
  expect(text('xl/metadata.xml')).toMatch(
    /<metadataTypes count="2">.*"XLDAPR".*<cellMetadata count="1"><bk><rc t="2" v="0"\/><\/bk><\/cellMetadata><valueMetadata/,
  )
})

test('names go back with what only their file says, and those of columns go on to name them', async () => {
  // One name for a column of a table, one that is hidden, and one whose reference is broken
  // already.
  const names = [
    '<definedName name="Tanlov">T[Nomi]</definedName>',
    '<definedName name="Yashirin" hidden="1">A!$A$1</definedName>',
    '<definedName name="Yoq">#REF!*2</definedName>',
  ]
  const table =
    '<table displayName="T" ref="A1:A3"><tableColumns count="1"><tableColumn id="1" name="Nomi"/></tableColumns></table>'
  const cells = ['Nomi', 'a', 'b'].map(
    (text, r) => `<row r="${r + 1}"><c r="A${r + 1}" t="str"><v>${text}</v></c></row>`,
  )
  const bytes = await sheetFile([['A', `<sheetData>${cells.join('')}</sheetData>`]], {
    workbook: `<definedNames>${names.join('')}</definedNames>`,
    parts: {
      'xl/worksheets/_rels/sheet1.xml.rels': links(['table', '../tables/table1.xml']),
      'xl/tables/table1.xml': table,
    },
  })
  const { workbook } = await read(bytes)
  // In the model the name of the column is a plain range, A2:A3, without the heading in A1.
  expect(workbook.names?.[0]?.ref).toBe('A!$A$2:$A$3')
  const text = (await written(workbook)).text('xl/workbook.xml')
  // In the file the first one must again say T[Nomi]; written as a range it would stop growing
  // with the table.
  for (const name of names) expect(text).toContain(name)
})

test('a link goes with its cell, whatever its text becomes', async () => {
  // A1 leads out of the file, A2 to a cell of the sheet, and C5 has a link but no content. The
  // first two also repeat their text in `display`.
  const content = `<sheetData><row r="1"><c r="A1" t="str"><v>bir</v></c></row><row r="2"><c r="A2" t="str"><v>ikki</v></c></row></sheetData>
    <hyperlinks><hyperlink ref="A1" r:id="r1" tooltip="?" display="bir"/><hyperlink ref="A2" location="A!B7" display="ikki"/><hyperlink ref="C5" location="A!B8"/></hyperlinks>`
  const target = links(['hyperlink', 'https://a.uz']).replace('/>', ' TargetMode="External"/>')
  const parts = { 'xl/worksheets/_rels/sheet1.xml.rels': target }
  const { workbook } = await read(await sheetFile([['A', content]], { parts }))
  // The order [1, 0] swaps the two rows, and the links have to go along.
  moveRows(first(workbook), { r1: 0, c1: 0, r2: 1, c2: 0 }, [1, 0])
  // A2 is now the cell that said `bir`, so its text no longer agrees with the `display` of its
  // link.
  setText(first(workbook), 1, 0, 'yangi')
  // The row comes in below the two cells but above the targets of the links and above C5.
  shiftAxis(workbook, first(workbook), 'row', 2, 1)
  const { sheet, text } = await written(workbook)
  // The targets have moved from B7 to B8 and from B8 to B9, and C5 has become C6. The link in A2
  // has lost `display`, which would repeat the old text, but has kept its tooltip.
  expect(sheet).toContain(
    '<hyperlink ref="A1" location="A!B8" display="ikki"/><hyperlink ref="A2" r:id="rId1" tooltip="?"/><hyperlink ref="C6" location="A!B9"/>',
  )
  expect(text('xl/worksheets/_rels/sheet1.xml.rels')).toContain('Target="https://a.uz" TargetMode="External"')
})

test('macros keep the signature of who wrote them', async () => {
  // The signature doesn't hang on the workbook but on the macros, by way of a relations part of
  // their own. The bytes are mere samples: what matters is that they come back the same.
  const parts = {
    'xl/_rels/workbook.xml.rels': links(
      ['worksheet', 'worksheets/sheet1.xml'],
      ['vbaProject', 'vbaProject.bin'],
    ),
    'xl/vbaProject.bin': Uint8Array.of(1),
    'xl/_rels/vbaProject.bin.rels': links(['vbaProjectSignature', 'vbaProjectSignature.bin']),
    'xl/vbaProjectSignature.bin': Uint8Array.of(2),
  }
  // The kind is given both for reading and for writing, as this is a file with macros.
  const { workbook } = await read(await sheetFile([['A', '<sheetData/>']], { parts }), 'xlsm')
  const evaluation = createEvaluation({ workbook: () => workbook })
  const saved = await readZip((await writeWorkbook(workbook, evaluation, 'xlsm')).bytes)
  expect(saved.get('xl/vbaProjectSignature.bin')).toEqual(Uint8Array.of(2))
  // The relation has to come along with the part: without it nothing would lead from the macros to
  // their signature.
  expect(new TextDecoder().decode(saved.get('xl/_rels/vbaProject.bin.rels'))).toContain(
    'vbaProjectSignature.bin',
  )
})

const marker = (name: string, r: number) =>
  `<xdr:${name}><xdr:col>1</xdr:col><xdr:colOff>0</xdr:colOff><xdr:row>${r}</xdr:row><xdr:rowOff>0</xdr:rowOff></xdr:${name}>`
/**
 * Both corners are in column 1 without an offset, so the picture is four rows high and has no
 * width. The chart test further down puts a frame in place of the picture and uses the same
 * anchor.
 */
const drawing = `<xdr:wsDr xmlns:xdr="${XDR}" xmlns:a="${A}" xmlns:r="${R}"><xdr:twoCellAnchor editAs="oneCell">${marker('from', 1)}${marker('to', 5)}<xdr:pic><xdr:blipFill><a:blip r:embed="r1"/></xdr:blipFill></xdr:pic><xdr:clientData/></xdr:twoCellAnchor></xdr:wsDr>`

test('pictures stay over their cells, also through a second file', async () => {
  const file = await sheetFile([['A', '<sheetData/><drawing r:id="r1"/>']], {
    parts: {
      'xl/worksheets/_rels/sheet1.xml.rels': links(['drawing', '../drawings/drawing1.xml']),
      'xl/drawings/drawing1.xml': drawing,
      'xl/drawings/_rels/drawing1.xml.rels': links(['image', '../media/image1.png']),
      'xl/media/image1.png': Uint8Array.of(1, 2, 3),
    },
  })
  const { workbook, losses } = await read(file)
  expect(losses).toEqual([])
  // Two rows at the top move the corners from rows 1 and 5 to 3 and 7.
  shiftAxis(workbook, first(workbook), 'row', 0, 2)
  const again = (await read((await written(workbook)).bytes)).workbook
  // Three rows of 21 px lie above the picture, which makes 63, and it covers four, which makes 84.
  // One column of 64 px lies to its left.
  expect(picturesOn(first(again), storedPlaces(first(again)))).toMatchObject([
    { rect: { x: HEAD_W + 64, y: HEAD_H + 63, w: 0, h: 84 } },
  ])
  const { text, parts } = await written(again)
  expect(text('xl/drawings/drawing1.xml')).toMatch(
    /<xdr:from>.*<xdr:row>3<.*<xdr:to>.*<xdr:row>7<.*r:embed="rId1"/,
  )
  // The image has gone through two writings, and its bytes are still the same.
  expect(parts.get('xl/media/image1.png')).toEqual(Uint8Array.of(1, 2, 3))
})

test('formulas that name a table go back as they came, as long as they say the same', async () => {
  const table = `<table xmlns="http://schemas.openxmlformats.org/spreadsheetml/2006/main" id="1" name="Mevalar" displayName="Mevalar" ref="A1:C3"><tableColumns count="3"><tableColumn id="1" name="Soni"/><tableColumn id="2" name="Narxi"/><tableColumn id="3" name="Jami"/></tableColumns></table>`
  // The values are compared as texts: a word sorts behind '9' and is marked as a string, while
  // '10' sorts before it and stays a number. Without a formula the cell gets no `<f>`.
  const cell = (place: string, value: string, formula = '') =>
    `<c r="${place}"${value > '9' ? ' t="str"' : ''}>${formula && `<f>${formula}</f>`}<v>${value}</v></c>`
  const product = 'Mevalar[[#This Row],[Soni]]*Mevalar[[#This Row],[Narxi]]'
  // Column C multiplies within its row, 2 * 3 = 6 and 1 * 4 = 4, and both cells in column E add
  // these up to 10. The second of them has spaces and a text in it, to be edited later.
  const rows = [
    cell('A1', 'Soni') + cell('B1', 'Narxi') + cell('C1', 'Jami'),
    cell('A2', '2') + cell('B2', '3') + cell('C2', '6', product) + cell('E2', '10', 'SUM(Mevalar[Jami])'),
    cell('A3', '1') +
      cell('B3', '4') +
      cell('C3', '4', product) +
      cell('E3', '10', 'SUM( Mevalar[Jami] )&amp;"a b"'),
  ]
  const content = `<sheetData>${rows.map((row, i) => `<row r="${i + 1}">${row}</row>`).join('')}</sheetData>`
  const file = await sheetFile(
    [['A', `${content}<tableParts count="1"><tablePart r:id="r1"/></tableParts>`]],
    {
      parts: {
        'xl/worksheets/_rels/sheet1.xml.rels': links(['table', '../tables/table1.xml']),
        'xl/tables/table1.xml': table,
      },
    },
  )
  const { workbook } = await read(file)
  // The row comes in as row 3, within the table, which now reaches down to row 4. The formula from
  // E3 is in E4.
  shiftAxis(workbook, first(workbook), 'row', 2, 1)
  const { v = '' } = first(workbook).cells.E4 ?? {}
  // Takes the formula as the model has it and changes the text inside, as somebody would who edits
  // the cell.
  setText(first(workbook), 3, 4, v.replace('a b', 'ab'))
  const { sheet, bytes } = await written(workbook)
  // The formulas nobody touched name the table again, though its range has grown. The edited one
  // is written as the model has it, with addresses, and its spaces are still there.
  for (const piece of [
    `<c r="C2"><f>${product}</f><v>6</v>`,
    `<c r="C4"><f>${product}</f><v>4</v>`,
    '<c r="E2"><f>SUM(Mevalar[Jami])</f><v>10</v>',
    '<f>SUM( $C$2:$C$4 )&amp;&quot;ab&quot;</f>',
  ])
    expect(sheet).toContain(piece)
  // When read, the formula is held with addresses, and these take in the new row.
  expect((await read(bytes)).workbook.sheets[0]?.cells.E2?.v).toBe('=SUM($C$2:$C$4)')
})

test('a table has the names and the filter of its cells, and is left out where they are none', async () => {
  const table = `<table xmlns="http://schemas.openxmlformats.org/spreadsheetml/2006/main" id="7" name="T" displayName="T" ref="A1:B3"><autoFilter ref="A1:B3"/><tableColumns count="2"><tableColumn id="1" name="Ism"/><tableColumn id="2" name="Yosh"/></tableColumns><tableStyleInfo name="TableStyleMedium2"/></table>`
  // `format` is the number of the format that the style lays on the heading row. It differs
  // between the file that is read and the one that is written.
  const ownStyle = (format: number) =>
    `<tableStyles count="1"><tableStyle name="Own" count="1"><tableStyleElement type="headerRow" dxfId="${format}"/></tableStyle></tableStyles>`
  const row = (r: number, a: string, b: string) =>
    `<row r="${r}"><c r="A${r}" t="str"><v>${a}</v></c><c r="B${r}" t="str"><v>${b}</v></c></row>`
  const cells = `<sheetData>${row(1, 'Ism', 'Yosh')}${row(2, 'Ali', '7')}${row(3, 'Vali', '8')}</sheetData>`
  // The first of the two formats is empty and used by nothing; the table style points to the
  // second, number 1.
  const file = await sheetFile([['A', `${cells}<tableParts count="1"><tablePart r:id="r1"/></tableParts>`]], {
    parts: {
      'xl/worksheets/_rels/sheet1.xml.rels': links(['table', '../tables/table1.xml']),
      'xl/tables/table1.xml': table,
      'xl/styles.xml': part('styleSheet', `<dxfs><dxf/><dxf><font><b/></font></dxf></dxfs>${ownStyle(1)}`),
    },
  })
  const { workbook } = await read(file)
  // Renames the second column by way of its heading cell. The table itself isn't touched.
  setText(first(workbook), 0, 1, 'Yoshi')
  shiftAxis(workbook, first(workbook), 'row', 0, 1)
  const { sheet, text } = await written(workbook)
  // The filter belongs to the table and is written with it, so the sheet must not have one as
  // well.
  expect(sheet).not.toContain('<autoFilter')
  // The range, the filter's range and the second column's name come from the cells as they are
  // now, not from the part that was read.
  expect(text('xl/tables/table1.xml')).toContain(
    'ref="A2:B4"><autoFilter ref="A2:B4"></autoFilter><tableColumns count="2"><tableColumn id="1" name="Ism"/><tableColumn id="2" name="Yoshi"/>',
  )
  // The unused format is gone, so the other one has become number 0, and the style has to point to
  // it there.
  expect(text('xl/styles.xml')).toContain(`<dxf><font><b/></font></dxf></dxfs>${ownStyle(0)}`)
  // Both headings now say `Ism`. The columns of a table need different names, so the table is left
  // out and named as a loss.
  setText(first(workbook), 1, 1, 'Ism')
  expect((await written(workbook)).losses).toEqual(['jadval uslublari'])
})

test('a chart goes back as it came until it is changed', async () => {
  const C = 'http://schemas.openxmlformats.org/drawingml/2006/chart'
  // The title has its own letters and lies over the plot. These are to outlive a change of its
  // text.
  const title = (text: string) =>
    `<c:title><c:tx><c:rich><a:bodyPr rot="0"/><a:lstStyle/><a:p><a:r><a:rPr i="1"/><a:t>${text}</a:t></a:r></a:p></c:rich></c:tx><c:overlay val="1"/></c:title><c:autoTitleDeleted val="0"/>`
  // The chart has things that the checks below follow: a trendline, the date system of 1904, and a
  // cache with the values 1 and 2.
  const chart = `<c:chartSpace xmlns:c="${C}" xmlns:a="${A}"><c:date1904 val="1"/><c:chart>${title('Savdo')}<c:plotArea><c:lineChart><c:ser><c:idx val="0"/><c:trendline><c:trendlineType val="linear"/></c:trendline><c:val><c:numRef><c:f>A!$A$1:$A$2</c:f><c:numCache><c:ptCount val="2"/><c:pt idx="0"><c:v>1</c:v></c:pt><c:pt idx="1"><c:v>2</c:v></c:pt></c:numCache></c:numRef></c:val></c:ser></c:lineChart></c:plotArea></c:chart></c:chartSpace>`
  const frame = `<xdr:graphicFrame><a:graphic><a:graphicData><c:chart xmlns:c="${C}" r:id="r1"/></a:graphicData></a:graphic></xdr:graphicFrame>`
  const cells =
    '<sheetData><row r="1"><c r="A1"><v>1</v></c></row><row r="2"><c r="A2"><v>2</v></c></row></sheetData>'
  // `drawing` is taken from the picture test, with the frame of the chart in place of the picture.
  const file = await sheetFile([['A', `${cells}<drawing r:id="r1"/>`]], {
    parts: {
      'xl/worksheets/_rels/sheet1.xml.rels': links(['drawing', '../drawings/drawing1.xml']),
      'xl/drawings/drawing1.xml': drawing.replace(/<xdr:pic>.*<\/xdr:pic>/, frame),
      'xl/drawings/_rels/drawing1.xml.rels': links(['chart', '../charts/chart1.xml']),
      'xl/charts/chart1.xml': chart,
    },
  })
  const { workbook } = await read(file)
  shiftAxis(workbook, first(workbook), 'row', 0, 1)
  // A3 is the former A2, the second point of the chart, so its cached value has to change from 2
  // to 5.
  setText(first(workbook), 2, 0, '5')
  // What may differ in an untouched chart is the date system, now that of the written workbook,
  // the moved range and the cached value. The rest must be found letter for letter.
  const now = chart
    .replace('1904 val="1"', '1904 val="0"')
    .replace('$A$1:$A$2', '$A$2:$A$3')
    .replace('<c:v>2<', '<c:v>5<')
  expect((await written(workbook)).text('xl/charts/chart1_1.xml')).toContain(now)
  const [shown] = first(workbook).charts
  if (shown) shown.title = 'Boshqa'
  const retitled = await written(workbook)
  expect(retitled.losses).toEqual([])
  // A new title puts its text into the old element, with slant and overlay unchanged.
  expect(retitled.text('xl/charts/chart1_1.xml')).toContain(now.replace(title('Savdo'), title('Boshqa')))
  // The first series now reads A3 alone, and a second one joins it.
  if (shown) Object.assign(shown, { legend: 'l', series: [{ val: 'A!$A$3' }, { val: 'A!$A$2' }] })
  const changed = await written(workbook)
  expect(changed.losses).toEqual([])
  // The first series keeps its trendline, the new one gets the index 1, and the legend goes to the
  // left. The order in the pattern is the one in the file.
  expect(changed.text('xl/charts/chart1_1.xml')).toMatch(
    /<a:rPr i="1"\/>.*trendline.*A!\$A\$3<.*<c:idx val="1"\/>.*A!\$A\$2<.*<c:legendPos val="l"\/>/,
  )
  // With another type the chart is built anew, and what the model doesn't hold of it goes, which
  // has to be named.
  if (shown) shown.type = 'col'
  const anew = await written(workbook)
  expect(anew.losses).toEqual(['diagrammalar, rasmlar va shakllar'])
  // What the suite has written itself can be written again.
  const { workbook: own } = await read(anew.bytes)
  const [ours] = first(own).charts
  // The file just written has nothing beyond what the model holds, so here a change of type loses
  // nothing.
  if (ours) ours.type = 'line'
  expect((await written(own)).losses).toEqual([])
})

test('several printed parts and repeated columns follow their cells', async () => {
  const name = (kind: string, ref: string) =>
    `<definedName name="_xlnm.Print_${kind}" localSheetId="0">${ref}</definedName>`
  // Two areas for printing, divided by a comma, and titles made up of columns and of rows.
  const workbook = `<definedNames>${name('Area', 'A!$A$1:$B$2,A!$D$1:$E$5')}${name('Titles', 'A!$A:$B,A!$1:$2')}</definedNames>`
  const book = (await read(await sheetFile([['A', '<sheetData/>']], { workbook }))).workbook
  shiftAxis(book, first(book), 'row', 0, 1)
  const text = (await written(book)).text('xl/workbook.xml')
  // Both areas move down by a row. Of the titles the rows move, from 1:2 to 2:3, but the columns
  // A:B don't, as they have no row in them.
  expect(text).toContain('A!$A$2:$B$3,A!$D$2:$E$6')
  expect(text).toContain('A!$A:$B,A!$2:$3')
})

test('theme, properties and settings of a workbook stay with it', async () => {
  // Neither setting is at its usual value, so losing one would show.
  const workbook = '<workbookProtection lockStructure="1"/><calcPr calcMode="manual"/>'
  const parts = {
    'xl/theme/theme1.xml': part('theme', '<x/>'),
    'xl/_rels/workbook.xml.rels': links(
      ['worksheet', 'worksheets/sheet1.xml'],
      ['theme', 'theme/theme1.xml'],
    ),
  }
  const { text } = await written((await read(await sheetFile([['A', '']], { workbook, parts }))).workbook)
  // The pattern also holds the order of the two elements, which the format prescribes.
  expect(text('xl/workbook.xml')).toMatch(
    /<workbookProtection lockStructure="1"\/>.*<calcPr calcMode="manual"\/>/,
  )
  expect(text('xl/theme/theme1.xml')).toContain('<x/>')
})

test.each<[string, (workbook: Workbook) => void, string]>([
  [
    'a column comes into it',
    workbook => {
      // The new column comes between the two of the table, so `Narxi` moves from the second place
      // to the third, and the 2 in VLOOKUP has to become a 3.
      shiftAxis(workbook, first(workbook), 'col', 1, 1)
      // The new column needs a heading, because a table takes the names of its columns from these
      // cells.
      nameNewColumns(first(workbook), 1, 1, number => `Ustun ${number}`)
    },
    'VLOOKUP(&quot;Non&quot;,T[],3,0)',
  ],
  ['a column gets another name', workbook => setText(first(workbook), 0, 1, 'Summa #1'), "SUM(T[Summa '#1])"],
])('a named table keeps its formulas when %s', async (_, edit, formula) => {
  const table = `<table xmlns="${MAIN}" id="1" name="T" displayName="T" ref="A1:B2"><tableColumns count="2"><tableColumn id="1" name="Nomi"/><tableColumn id="2" name="Narxi"/></tableColumns></table>`
  const text = (place: string, value: string) => `<c r="${place}" t="str"><v>${value}</v></c>`
  // The first formula names the whole table and counts its columns; the second names one column.
  // In the second case # has a meaning of its own inside the brackets, so it gets an apostrophe
  // before it.
  const price =
    '<c r="B2"><v>5</v></c><c r="D2"><f>VLOOKUP("Non",T[],2,0)</f><v>5</v></c><c r="E2"><f>SUM(T[Narxi])</f><v>5</v></c>'
  const content = `<sheetData><row r="1">${text('A1', 'Nomi')}${text('B1', 'Narxi')}</row><row r="2">${text('A2', 'Non')}${price}</row></sheetData>`
  const file = await sheetFile(
    [['A', `${content}<tableParts count="1"><tablePart r:id="r1"/></tableParts>`]],
    {
      parts: {
        'xl/worksheets/_rels/sheet1.xml.rels': links(['table', '../tables/table1.xml']),
        'xl/tables/table1.xml': table,
      },
    },
  )
  const { workbook } = await read(file)
  edit(workbook)
  const { sheet, losses } = await written(workbook)
  expect(losses).toEqual([])
  // The result is still 5: neither change alters what the formulas read.
  expect(sheet).toContain(`<f>${formula}</f><v>5</v>`)
})

// A table needs a row below its heading. This one has a single record, so before the deletion it
// can be written, and after it only the heading is left.
test('a named table whose last record was deleted would damage the file: it is named before', async () => {
  const rows = ['Nomi', 'Non'].map(
    (text, r) => `<row r="${r + 1}"><c r="A${r + 1}" t="str"><v>${text}</v></c></row>`,
  )
  const parts = {
    'xl/worksheets/_rels/sheet1.xml.rels': links(['table', '../tables/table1.xml']),
    'xl/tables/table1.xml':
      '<table displayName="T" ref="A1:A2"><tableColumns count="1"><tableColumn id="1" name="Nomi"/></tableColumns></table>',
  }
  const { workbook } = await read(
    await sheetFile([['A', `<sheetData>${rows.join('')}</sheetData>`]], { parts }),
  )
  expect((await written(workbook)).losses).toEqual([])
  // Index 1 is the record. The table is left out from now on, and the loss is named.
  shiftAxis(workbook, first(workbook), 'row', 1, -1)
  expect((await written(workbook)).losses).toEqual(['jadval uslublari'])
})

test('new records of a copied table will compute with its own columns', async () => {
  const rows = ['Narxi', 'Non'].map(
    (text, r) => `<row r="${r + 1}"><c r="A${r + 1}" t="str"><v>${text}</v></c></row>`,
  )
  // The formula names its own table and also `Kurslar[Kurs]`, where the same letters begin the
  // name of another table and make up that of a column.
  const formula = (table: string) =>
    `<calculatedColumnFormula>${table}[[#This Row],[Narxi]]*Kurslar[Kurs]</calculatedColumnFormula>`
  const parts = {
    'xl/worksheets/_rels/sheet1.xml.rels': links(['table', '../tables/table1.xml']),
    'xl/tables/table1.xml': `<table displayName="Kurs" ref="A1:A2"><tableColumns count="1"><tableColumn id="1" name="Narxi">${formula('Kurs')}</tableColumn></tableColumns></table>`,
  }
  const content = `<sheetData>${rows.join('')}</sheetData>`
  const { workbook } = await read(await sheetFile([['A', content]], { parts }))
  // The copied table can't have the same name, so it becomes `Kurs_2`.
  copySheet(workbook, 0)
  const { text } = await written(workbook)
  expect(text('xl/tables/table1.xml')).toContain(formula('Kurs'))
  // Only the reference to the table itself gets the new name. `Kurslar` and its column `Kurs`
  // stay, so replacing the letters wherever they occur wouldn't do.
  expect(text('xl/tables/table2.xml')).toContain(formula('Kurs_2'))
})
