/*
 * Builds small workbooks in memory, runs them through `extracted` under a named kind and compares
 * what comes out with what their markup or records say. OpenDocument packages come from
 * `document`, while flat XML and binary files are written out in the tests themselves. In the
 * results a cell is a list of its place as sheet:row:column from 0, its text and its look; what
 * belongs to sheets or the whole workbook is looked up in `book`, and rich texts in `parts`. The
 * tests share no state, so they can run in any order.
 */
import { expect, test } from 'vitest'
import { writeZip } from '../../shell/zip/write'
import { checkPassword } from '../../workbook/protection/password'
import { extracted } from './testing'

/**
 * Packs the four parts into a zip: `styles` lands among the automatic styles of content.xml,
 * `common` in styles.xml, and `table` goes straight into the spreadsheet element, so it may hold
 * several tables and what follows them. No part declares its namespaces, so the reader has to go
 * by the prefixes as they are written.
 */
const document = (styles: string, table: string, common = '', settings = '') =>
  writeZip([
    ['settings.xml', `<office:document-settings>${settings}</office:document-settings>`],
    ['Pictures/a.png', Uint8Array.of(0x89, 0x50, 0x4e, 0x47)],
    ['styles.xml', `<office:document-styles>${common}</office:document-styles>`],
    [
      'content.xml',
      `<office:document-content><office:automatic-styles>${styles}</office:automatic-styles><office:body><office:spreadsheet>${table}</office:spreadsheet></office:body></office:document-content>`,
    ],
  ])

test('an OpenDocument sheet brings its names, looks, sizes and formulas, and no text of shapes', async () => {
  // The repeated row makes the last one the very end of the sheet: 2 + 1,048,573 rows stand before
  // it, so it is row 1,048,576. Its height and style must not come out as a row of their own. The
  // second cell of the first row has nothing but a frame, whose text "rasm" must not become the
  // cell's.
  const file = await document(
    `<style:style style:name="co1" style:family="table-column"><style:table-column-properties style:column-width="1in"/></style:style>
    <style:style style:name="ro1" style:family="table-row"><style:table-row-properties style:row-height="1cm"/></style:style>
    <style:style style:name="a" style:family="table-cell"><style:table-cell-properties fo:background-color="#FFFF00" fo:border="0.74pt solid #000000" fo:border-left="1.76pt solid #000000" fo:border-top="none"/></style:style>
    <style:style style:name="b" style:family="table-cell" style:parent-style-name="a"><style:text-properties fo:font-weight="bold" fo:font-size="14pt"/></style:style>`,
    `<table:table table:name="Ro&apos;yxat"><table:table-column table:style-name="co1" table:default-cell-style-name="a"/>
    <table:table-row table:style-name="ro1"><table:table-cell table:style-name="b" office:value-type="string"><text:p>Narx</text:p></table:table-cell><table:table-cell><draw:frame><text:p>rasm</text:p></draw:frame></table:table-cell></table:table-row>
    <table:table-row><table:table-cell table:formula="of:=SUM([$&apos;Ro&apos;&apos;yxat&apos;.B1:.B2];VAT20)" office:value-type="float" office:value="1"><text:p>1</text:p></table:table-cell></table:table-row>
    <table:table-row table:number-rows-repeated="1048573"><table:table-cell/></table:table-row>
    <table:table-row table:style-name="ro1"><table:table-cell table:style-name="b"/></table:table-row>
    <table:named-expressions><table:named-range table:name="Narx" table:cell-range-address="$&apos;Ro&apos;&apos;yxat&apos;.$B$1:.$B$2"/></table:named-expressions></table:table>
    <table:named-expressions><table:named-expression table:name="Soliq" table:expression="[.$A$1]*0.12"/><table:named-expression table:name="VAT20" table:expression="1"/></table:named-expressions>`,
  )
  const { book, cells } = await extracted(file, 'ods')
  const { sheets, names } = book
  // Borders come in whole steps: 0.74pt gives 1 and 1.76pt gives 2. The top side is "none" and so
  // is left out.
  const a = { bg: '#ffff00', bd: { r: 1, b: 1, l: 2 } }
  // Sizes come in pixels at 96 to the inch: 1in is 96, and 1cm is 37.8, which the row height below
  // rounds to 38.
  expect(sheets[0]).toMatchObject({ name: "Ro'yxat", colW: { 0: 96 } })
  // The last row of the sheet says nothing.
  expect(sheets[0]?.rowH).toEqual({ 0: 38 })
  // A name defined inside a table carries its sheet; those defined beside the tables don't. VAT20
  // would also read as the cell in column VAT, row 20, so it gets an underscore, and the formula
  // that uses it must change along with it.
  expect(names).toEqual([
    { name: 'Narx', ref: "'Ro''yxat'!$B$1:$B$2", sheet: "Ro'yxat" },
    { name: 'Soliq', ref: '$A$1*0.12' },
    { name: '_VAT20', ref: '1' },
  ])
  // Cells with neither text nor look are dropped before comparing. The first cell inherits fill
  // and borders from its style's parent and adds bold and size; the one below names no style and
  // takes the default of its column.
  expect(cells.filter(([, text, look]) => text || Object.keys(look ?? {}).length)).toEqual([
    ['0:0:0', 'Narx', { ...a, b: true, fs: 14 }],
    ['0:1:0', "=SUM('Ro''yxat'!B1:B2;_VAT20)", a],
  ])
  // The look of the column itself is kept too, apart from its cells.
  expect(sheets[0]?.colS).toEqual([{ first: 0, last: 0, s: a }])
})

// A flat file has no zip around it, so the picture stands in the text as base64 and the font is
// found through its declaration: F1 becomes Arial. The chart brings a whole document of its own
// with a table in it, which must not turn into a second sheet.
test('an OpenDocument file in one XML text brings its looks and pictures, and no tables of its charts', async () => {
  const file = `<?xml version="1.0"?><office:document xmlns:office="o"><office:font-face-decls><style:font-face style:name="F1" svg:font-family="Arial"/></office:font-face-decls><office:automatic-styles>
    <style:style style:name="a" style:family="table-cell"><style:text-properties style:font-name="F1" fo:font-weight="bold"/></style:style></office:automatic-styles>
    <office:body><office:spreadsheet><table:table table:name="A"><table:table-row><table:table-cell table:style-name="a" office:value-type="string"><text:p>Narx</text:p>
    <draw:frame svg:width="1in" svg:height="1in"><draw:image><office:binary-data>iVBORw0KGgo=</office:binary-data></draw:image></draw:frame>
    <draw:frame><draw:object><office:document><office:body><table:table table:name="local-table"/></office:body></office:document></draw:object></draw:frame></table:table-cell></table:table-row></table:table></office:spreadsheet></office:body></office:document>`
  const bytes = new TextEncoder().encode(file)
  const { book, cells } = await extracted(bytes, 'fods')
  expect(book.sheets.map(({ name }) => name)).toEqual(['A'])
  expect(cells[0]).toEqual(['0:0:0', 'Narx', { b: true, ff: 'Arial' }])
  // `toMatchObject` also compares the lengths of arrays, so `[{}]` means exactly one kept part,
  // whatever its fields say.
  expect(book).toMatchObject({ kept: [{}], unread: ['drawings'] })
})

// Rows count through header rows and groups alike: the header row is 0, the collapsed row in the
// group is 1 and the row with a break before it is 2. A mistake in that count would shift hidR,
// groupR and breakR together.
test('an OpenDocument sheet says how it is printed, which lines are hidden, grouped or begin a page', async () => {
  const file = await document(
    `<style:style style:name="ta1" style:family="table" style:master-page-name="p1"><style:table-properties table:tab-color="#00ff00"/></style:style>
    <style:style style:name="ro1" style:family="table-row"><style:table-row-properties fo:break-before="page" style:use-optimal-row-height="false"/></style:style>
    <style:style style:name="a" style:family="table-cell"><style:table-cell-properties fo:border-left="0.74pt dashed #ff0000" style:rotation-angle="90"/></style:style>`,
    `<table:table table:name="A" table:style-name="ta1" table:protected="true" table:print-ranges="A.A1:A.C9 A.E1:A.F2"><table:table-header-columns><table:table-column table:visibility="collapse"/></table:table-header-columns>
    <table:table-header-rows><table:table-row><table:table-cell table:style-name="a" office:value-type="string"><text:p>Ism <text:s/></text:p></table:table-cell></table:table-row></table:table-header-rows>
    <table:table-row-group><table:table-row table:visibility="collapse"><table:table-cell office:value-type="time" office:time-value="PT12H00M00.5S"><text:p>12:00</text:p></table:table-cell></table:table-row></table:table-row-group>
    <table:table-row table:style-name="ro1"><table:table-cell office:value-type="date" office:date-value="1899-12-30T06:00:00"><text:p>06:00</text:p></table:table-cell></table:table-row></table:table>`,
    `<style:page-layout style:name="l1"><style:page-layout-properties fo:page-width="29.7cm" fo:page-height="21cm" style:print-orientation="landscape" fo:margin-left="1in" style:scale-to-X="1" style:scale-to-Y="0"/></style:page-layout>
    <style:master-page style:name="p1" style:page-layout-name="l1"><style:header><style:region-right><text:p>Bet <text:page-number>1</text:page-number></text:p></style:region-right></style:header></style:master-page>`,
  )
  const { book, cells } = await extracted(file, 'ods')
  // The sheet's own print area takes just the first of the two ranges; both travel in `luggage`,
  // as do the title columns. A scale of 1 page across and 0 down means one page wide and as many
  // long as needed, and the page number in the header turns into the code &P.
  expect(book.sheets[0]).toMatchObject({
    protect: { on: true },
    luggage: { printed: { areas: 'A1:C9 E1:F2', columns: 'A:A' } },
    ...{ tab: '#00ff00', hidC: { 0: true }, hidR: { 1: true }, groupR: { 1: 1 }, breakR: { 2: true } },
    print: {
      ...{ land: true, fit: true, fitW: 1, fitH: 0, titleRows: '1:1', area: 'A1:C9' },
      ...{ margins: { left: 1 }, header: { r: 'Bet &P' } },
    },
  })
  // "Ism " and the one space of text:s make two. Half a second past noon is 0.5 days and 0.5 /
  // 86,400 more, so fractions of seconds must survive. 1899-12-30 is day 0, which leaves 06:00 as
  // 0.25.
  expect(cells.slice(0, 3).map(([, text]) => text)).toEqual(['Ism  ', String(0.5 + 0.5 / 86_400), '0.25'])
  // A dashed line and a turned text are expected under `file`, written as the markup that an xlsx
  // file uses, with the colour's opacity put before it: #ff0000 becomes FFFF0000.
  expect(cells[0]?.[2]).toMatchObject({
    file: {
      border: { xml: expect.stringContaining('<left style="dashed"><color rgb="FFFF0000"/></left>') },
      alignment: { textRotation: '90' },
    },
  })
})

// Both keys belong to the same password, hashed in two ways, so the file's name for the algorithm
// has to reach the password check along with the key.
test.each([
  ['http://www.w3.org/2000/09/xmldsig#sha1', 'eYoOfPlmA+Ruj4Wv9rCHGKXCu5k='],
  ['http://docs.oasis-open.org/office/ns/table/legacy-hash-excel', 'BTpsB6e1ioN89+Zq7yM7py8VRUQ='],
])('a sheet protected by a hash of the kind %s asks for its password', async (digest, key) => {
  const table = `<table:table table:name="A" table:protected="true" table:protection-key="${key}" table:protection-key-digest-algorithm="${digest}"><table:table-row><table:table-cell/></table:table-row></table:table>`
  const [sheet] = (await extracted(await document('', table), 'ods')).book.sheets
  // Besides failing early, this tells the compiler that the sheet exists, as an element taken from
  // an array may be undefined.
  if (!sheet) throw new Error('The sheet is gone')
  // `Promise.all` keeps the order of what was typed. The wrong password differs in its last
  // character alone.
  expect(await Promise.all(['Kitob12', 'Kitob13'].map(typed => checkPassword(sheet, typed)))).toEqual([
    'right',
    'wrong',
  ])
})

// A split mode of 2 freezes, while 1 is a split that can be dragged: 3 rows stay in view and no
// column does. The settings find their sheet by its name, and here that name holds an escaped "&"
// in both parts, so it must be compared after unescaping.
test('rows that stay in view in an OpenDocument sheet go on doing so', async () => {
  const items = Object.entries({
    VerticalSplitMode: 2,
    VerticalSplitPosition: 3,
    HorizontalSplitMode: 1,
  }).map(([name, value]) => `<config:config-item config:name="${name}">${value}</config:config-item>`)
  const entry = `<config:config-item-map-entry config:name="A &amp; B">${items.join('')}<config:config-item config:name="ShowGrid">false</config:config-item></config:config-item-map-entry>`
  const settings = `<config:config-item-map-named config:name="Tables">${entry}</config:config-item-map-named>`
  const table =
    '<table:table table:name="A &amp; B"><table:table-row><table:table-cell/></table:table-row></table:table>'
  const { book } = await extracted(await document('', table, '', settings), 'ods')
  expect(book.sheets[0]).toMatchObject({ freezeR: 3, freezeC: 0, gridOff: true })
})

test('an OpenDocument sheet brings its filter with the rows that it hides', async () => {
  // `attributes` begins with a space of its own, since it follows the tag's name directly.
  const row = (text: string, attributes = '') =>
    `<table:table-row${attributes}><table:table-cell office:value-type="string"><text:p>${text}</text:p></table:table-cell></table:table-row>`
  const file = await document(
    '',
    `<table:table table:name="A">${row('Tur')}${row('chiqim', ' table:visibility="filter"')}${row('kirim')}</table:table>
    <table:database-ranges><table:database-range table:target-range-address="A.A1:A.A3" table:display-filter-buttons="true"><table:filter><table:filter-condition table:field-number="0" table:operator="=" table:value="kirim"/></table:filter></table:database-range></table:database-ranges>`,
  )
  const [sheet] = (await extracted(file, 'ods')).book.sheets
  // Row 1 is hidden by the filter and not by hand, so it belongs to the filter's `left`. Standing
  // in hidR as well, it would stay hidden after the filter is taken off.
  expect(sheet?.hidR).toBeUndefined()
  expect(sheet?.filter).toMatchObject({
    left: { 1: true },
    _x: [{ id: 0, custom: [{ op: 'equal', v: 'kirim' }] }],
  })
})

// Neither cell has a value beside its formula, so the formula must come through without one. The
// two kinds write the lost reference differently, "[.#REF!]" and "#REF!", and have to end in the
// same text.
test.each([
  [
    'fods',
    '<office:document><office:body><office:spreadsheet><table:table table:name="A"><table:table-row><table:table-cell table:formula="of:=1+[.#REF!]"/></table:table-row></table:table></office:spreadsheet></office:body></office:document>',
  ],
  [
    'xmlss',
    '<Workbook xmlns:ss="urn:schemas-microsoft-com:office:spreadsheet"><Worksheet ss:Name="A"><Table><Row><Cell ss:Formula="=1+#REF!"/></Row></Table></Worksheet></Workbook>',
  ],
] as const)('a file of the kind %s may leave the results of formulas to the reader', async (kind, text) => {
  const { cells } = await extracted(new TextEncoder().encode(`<?xml version="1.0"?>${text}`), kind)
  expect(cells[0]?.[1]).toBe('=1+#REF!')
})

// Both sheets fill A1 and A2, but only in A are they an array. If its range were carried over to
// B, a cell there would count as covered by the array, and its text would come from the array's
// formula instead of its own value.
test('the places of an array belong to its own sheet alone', async () => {
  // The caller's string goes on past the attributes: it closes the opening tag itself and brings
  // the content too.
  const row = (cell: string) =>
    `<table:table-row><table:table-cell ${cell}</table:table-cell></table:table-row>`
  const value = (number: number) =>
    row(`office:value-type="float" office:value="${number}"><text:p>${number}</text:p>`)
  const array =
    'table:number-matrix-columns-spanned="1" table:number-matrix-rows-spanned="2" table:formula="of:={7;8}" '
  const { cells } = await extracted(
    await document(
      '',
      `<table:table table:name="A">${row(`${array}office:value-type="float" office:value="7"><text:p>7</text:p>`)}${value(8)}</table:table>` +
        `<table:table table:name="B">${value(1)}${value(2)}</table:table>`,
    ),
    'ods',
  )
  expect(cells.filter(([place]) => place.startsWith('1')).map(([, text]) => text)).toEqual(['1', '2'])
})

// The note stands inside the cell and has a paragraph just like the cell's own text, so its words
// must go to `n` and stay out of the "ha". The second cell has a formula, whose text wins over the
// stored result.
test('notes of an OpenDocument sheet keep their words, also beside a formula that gives a text', async () => {
  const note = '<office:annotation><text:p>ikki <text:s/>soʻz</text:p></office:annotation>'
  const cell = (attributes: string) =>
    `<table:table-cell  office:value-type="string"${attributes}>${note}<text:p>ha</text:p></table:table-cell>`
  const formula = ' table:formula="of:=&quot;ha&quot;" office:string-value="ha"'
  const { book, cells } = await extracted(
    await document(
      '',
      `<table:table table:name="A"><table:table-row>${cell('')}${cell(formula)}</table:table-row></table:table>`,
    ),
    'ods',
  )
  // text:s counts as a space beside the plain one before it, hence two. No author is named, which
  // gives an empty `a`.
  const n = { a: '', t: 'ikki  soʻz' }
  expect(book.sheets[0]?.cells).toEqual({ A1: { n }, B1: { n } })
  expect(cells.map(([, text]) => text)).toEqual(['ha', '="ha"'])
})

// The picture's cell is in row 2, because the row before it is repeated twice, and in column 1.
// Columns and rows are 1in, or 96 pixels, each, so that the corners of the picture can be worked
// out by hand.
test('links and pictures of an OpenDocument sheet stay with their cells, but for those that could run', async () => {
  const size = (style: string, kind: string, property: string) =>
    `<style:style style:name="${style}" style:family="table-${kind}"><style:table-${kind}-properties style:${property}="1in"/></style:style>`
  const file = await document(
    size('co', 'column', 'column-width') + size('ro', 'row', 'row-height'),
    `<table:table table:name="A"><table:table-column table:style-name="co" table:number-columns-repeated="4"/>
    <table:table-row table:style-name="ro" table:number-rows-repeated="2"><table:table-cell/></table:table-row><table:table-row table:style-name="ro"><table:table-cell/><table:table-cell office:value-type="string"><text:p><text:a xlink:href="https://a.uz">a</text:a><text:a xlink:href="javascript:b()">b</text:a></text:p>
    <draw:frame svg:width="1in" svg:height="0.75in" svg:x="0.5in" svg:y="0.25in"><draw:image xlink:href="Pictures/a.png"/></draw:frame></table:table-cell></table:table-row></table:table>`,
  )
  const { book } = await extracted(file, 'ods')
  // The outer list goes by sheets. The cell holds two links, and the one with javascript: must not
  // be among them.
  expect(book.links).toEqual([[{ area: { r1: 2, c1: 1, r2: 2, c2: 1 }, link: { to: 'https://a.uz' } }]])
  expect(book.kept).toEqual([{ path: 'xl/media/rasm1.png', data: 'iVBORw==' }])
  const [object] = book.sheets[0]?.luggage?.objects ?? []
  // From 0.5in to 1.5in across, the picture ends in the next column; from 0.25in to 1in down, it
  // ends right where row 3 begins.
  expect(object).toMatchObject({ from: { r: 2, c: 1 }, to: { r: 3, c: 2 } })
  // 0.5in is 48 pixels, and drawings count 9,525 units to a pixel.
  expect(object?.xml).toContain(`<xdr:colOff>${48 * 9525}</xdr:colOff>`)
})

// A million rows of a thousand cells make a billion filled cells out of a few hundred bytes.
// Unlike empty repeats these hold text, so they can't be skipped, and the reader has to give up
// with an error before it builds them.
test('a small file that asks for endless cells is refused', async () => {
  const cell =
    '<table:table-cell table:number-columns-repeated="1000" office:value-type="string"><text:p>a</text:p></table:table-cell>'
  const row = `<table:table-row table:number-rows-repeated="1000000">${cell}</table:table-row>`
  await expect(
    extracted(await document('', `<table:table table:name="A">${row}</table:table>`), 'ods'),
  ).rejects.toThrow()
})

test('texts of very old workbooks are read by their code page', async () => {
  // Type and length take two bytes each, the lower first. The upper byte of the length is fixed at
  // 0, so the data must stay below 256 bytes.
  const record = (type: number, ...data: number[]) => [type & 255, type >> 8, data.length, 0, ...data]
  // The records come bare, with no compound file around them, and the reader has to take that as
  // well.
  const file = Uint8Array.from([
    ...record(0x809, 0, 5, 16, 0, 0, 0, 0, 0),
    ...record(0x42, 0xe3, 4),
    ...record(0x204, 0, 0, 0, 0, 0, 0, 4, 0, 0xcd, 0xe0, 0xf0, 0xf5),
    ...record(10),
  ])
  expect((await extracted(file, 'xls')).cells).toEqual([['0:0:0', 'Нарх', {}]])
})

test('formulas of binary workbooks read sheets whose names are numbers; those that name headings leave their values', async () => {
  const word = (number: number) => [number & 255, number >> 8]
  const record = (type: number, ...data: number[]) => [...word(type), ...word(data.length), ...data]
  const beginning = (kind: number) => record(0x809, 0, 6, kind, 0, 0, 0, 0, 0)
  // `start` is where the sheet's records begin, which is the length of this very part. `word`
  // gives two bytes for any number, so the length is the same for every start: building it once
  // with 0 measures it, and the second time the true place goes in.
  const common = (start: number) => [
    ...beginning(5),
    ...record(0x85, ...word(start), 0, 0, 0, 0, 4, 0, 0x32, 0x30, 0x32, 0x34),
    ...record(0x1ae, 1, 0, 1, 4),
    ...record(0x17, 1, 0, 0, 0, 0, 0, 0, 0),
    ...record(10),
  ]
  // B1 of the first sheet, and an error that ends with "0!".
  const sum = [0x5a, 0, 0, 0, 0, 1, 0xc0, 0x1c, 7, 0x03]
  const heading = [0x18, 3, 0, 0, 0, 0]
  // The bytes between the row and the formula's length are zeros, so the stored result is 0. That
  // is what a cell shows when its formula is given up.
  const cell = (row: number, formula: number[]) =>
    record(0x06, row, ...Array(19).fill(0), formula.length, 0, ...formula)
  const file = Uint8Array.from([
    ...common(common(0).length),
    ...beginning(16),
    ...cell(0, sum),
    ...cell(1, heading),
    ...record(10),
  ])
  const { book, cells } = await extracted(file, 'xls')
  // A sheet name made of digits needs quotes. The second formula can't be told, so its cell keeps
  // the value 0, and "others" among the unread says that something was lost.
  expect(cells.map(([, text]) => text)).toEqual(["='2024'!B1+#DIV/0!", '0'])
  expect(book.unread).toContain('others')
})

test('an OpenDocument sheet keeps its decimals and stays hidden; what is not read is named', async () => {
  const file = await document(
    `<number:number-style style:name="N1"><number:number number:decimal-places="2"/></number:number-style>
    <style:style style:name="c" style:family="table-cell" style:data-style-name="N1"/>
    <style:style style:name="t" style:family="table"><style:table-properties table:display="false"/></style:style>`,
    `<table:table table:name="A" table:style-name="t"><table:table-row><table:table-cell table:style-name="c" office:value-type="float" office:value="1.5"><text:p>1.50</text:p></table:table-cell></table:table-row></table:table>
    <table:data-pilot-tables><table:data-pilot-table/></table:data-pilot-tables><table:scenario/><table:iteration table:status="enable" table:steps="9"/>`,
  )
  const { book, cells } = await extracted(file, 'ods')
  // The list of what is unread is compared whole, so naming anything more or less fails here.
  expect([book.sheets[0]?.hidden, book.unread]).toEqual([true, ['pivots', 'others']])
  expect(book.attributes?.['calcPr']).toMatchObject({ iterate: '1', iterateCount: '9' })
  // The text is the stored value 1.5 and not the shown "1.50"; the two decimals go into the look.
  expect(cells).toEqual([['0:0:0', '1.5', expect.objectContaining({ fmt: 'number', dec: 2 })]])
})

// Three cells go in and two parts come out: a span whose style says nothing leaves a plain text. A
// second paragraph in a cell becomes a line break at the head of its run.
test('a raised or bold part of an OpenDocument text stays so', async () => {
  const style = (name: string, said: string) =>
    `<style:style style:name="${name}" style:family="text"><style:text-properties ${said}/></style:style>`
  const file = await document(
    style('T1', 'style:text-position="33% 58%"') + style('T2', 'fo:font-weight="bold"') + style('T3', ''),
    `<table:table table:name="A"><table:table-row>${[
      '10<text:span text:style-name="T1">3</text:span>',
      'a <text:span text:style-name="T2">b</text:span></text:p><text:p>c',
      '<text:span text:style-name="T3">d</text:span>',
    ]
      .map(text => `<table:table-cell office:value-type="string"><text:p>${text}</text:p></table:table-cell>`)
      .join('')}</table:table-row></table:table>`,
    // Ten points go without saying.
    '<style:default-style style:family="table-cell"/>',
  )
  const font = '<rFont val="Calibri"/>'
  // Runs that look like their cell carry no properties. Spaces must be preserved, or "a " and the
  // line break would lose their edges.
  const run = (text: string, look = '') => `<r>${look}<t xml:space="preserve">${text}</t></r>`
  expect((await extracted(file, 'ods')).parts).toEqual([
    run('10') + run('3', `<rPr>${font}<sz val="10"/><vertAlign val="superscript"/></rPr>`),
    run('a ') + run('b', `<rPr>${font}<b/><sz val="10"/></rPr>`) + run('\nc'),
  ])
})

test('the rows of a long OpenDocument table keep their places', async () => {
  const cell = (text: string) =>
    `<table:table-cell office:value-type="string"><text:p>${text}</text:p></table:table-cell>`
  const row = (text: string, repeated = 1) =>
    `<table:table-row table:number-rows-repeated="${repeated}">${cell(text)}</table:table-row>`
  // Twenty texts of 400,000 characters make 8 million in one table. Each ends with its number, and
  // number 3 stands in five rows.
  const rows = Array.from({ length: 20 }, (_, n) => row(String(n).padStart(400_000, 'x'), n === 3 ? 5 : 1))
  const file = await document(
    '',
    `<table:table table:name="A"><table:table-column/><table:table-header-rows>${row('Nomi')}</table:table-header-rows>${rows.join('')}</table:table><table:table table:name="B">${row('b')}</table:table>`,
  )
  const { cells } = await extracted(file, 'ods')
  // Under the heading in row 0 there are 19 + 5 = 24 rows. For r from 3 to 7 the larger of r - 4
  // and 3 is 3, the repeated text; r = 8 gives 4 and r = 23 gives 19. Sheet B shows that the next
  // table still starts at its own row 0.
  expect(cells.map(([place, text]) => `${place} ${text?.slice(-2)}`)).toEqual([
    '0:0:0 mi',
    ...Array.from(
      { length: 24 },
      (_, r) => `0:${r + 1}:0 ${String(r < 3 ? r : Math.max(r - 4, 3)).padStart(2, 'x')}`,
    ),
    '1:0:0 b',
  ])
})
