/*
 * Builds small workbooks and web pages in memory, reads them, and compares the sheets that come
 * out with literal expectations. The helpers at the top write sheet XML, which sheetFile packs
 * together with extra parts such as styles, comments or tables. Most tests then look at the first
 * sheet: its cells by address, its sizes, merges and line looks. Later ones feed broken, locked or
 * oversized input and expect a message, or choose how the worker is started. Rows and columns
 * count from 0 in the results but from 1 in the files.
 */
import { expect, test, vi } from 'vitest'
import { publish } from '../shell/base/publish'
import { readZip } from '../shell/zip/read'
import { writeZip } from '../shell/zip/write'
import { usedExtent } from '../workbook/cells'
import { READERS } from './extraction/extracted-book'
import { extractOoxml } from './extraction/ooxml/extract-ooxml'
import { readWorkbook } from './read-workbook'
import { extractAside } from './reading-worker'
import { links, part, read, sheetFile } from './testing'

/**
 * Takes one string of ready cell XML for each row and numbers the rows from 1, so the addresses
 * inside a string must match its position.
 */
const rows = (...cells: string[]) =>
  `<sheetData>${cells.map((row, i) => `<row r="${i + 1}">${row}</row>`).join('')}</sheetData>`
const text = (place: string, value: string) => `<c r="${place}" t="inlineStr"><is><t>${value}</t></is></c>`
/**
 * `f` is the whole f element with its attributes, so that shared and array formulas can be written
 * too; `value` is the result stored beside it.
 */
const formula = (place: string, f: string, value = '0') => `<c r="${place}">${f}<v>${value}</v></c>`

/** The raw texts of a sheet by address. */
async function texts(...args: Parameters<typeof sheetFile>) {
  // Only the first sheet is looked at. A cell that has a style or a note but no text appears here
  // with undefined.
  const { workbook } = await read(await sheetFile(...args))
  return Object.fromEntries(Object.entries(workbook.sheets[0]?.cells ?? {}).map(([key, { v }]) => [key, v]))
}

test('texts that read like something else stay texts, errors without a formula errors', async () => {
  const found = await texts([
    [
      'A',
      rows(
        text('A1', '007') + text('B1', '=A1') + text('C1', 'TRUE') + text('D1', ' a&amp;b '),
        '<c r="A2" t="e"><v>#DIV/0!</v></c><c r="B2" t="b"><v>1</v></c><c r="C2"><v>0.1</v></c>',
        '<c r="A3" t="str"><f><![CDATA[IF(1<2,"a","b")]]></f><v>a</v></c><c r="B3" t="inlineStr"><is><t><![CDATA[a<b&c]]></t></is></c>',
      ),
    ],
  ])
  // A leading apostrophe marks a text that would otherwise be taken for a number, a formula or a
  // truth value. Texts that can't be mistaken, such as ' a&b ', get none, and neither does the
  // error #DIV/0!, which the file stores as an error and not as a text.
  expect(found).toEqual({
    ...{ A1: "'007", B1: "'=A1", C1: "'TRUE", D1: ' a&b ' },
    ...{ A2: '#DIV/0!', B2: 'TRUE', C2: '0.1' },
    ...{ A3: '=IF(1<2,"a","b")', B3: 'a<b&c' },
  })
})

test('a list whose entries have an end of their own names no sheet twice', async () => {
  const zip = await readZip(
    await sheetFile([
      ['A', rows(text('A1', 'a'))],
      ['B', rows(text('A1', 'b'))],
    ]),
  )
  // Turns each self-closing sheet entry into a pair of tags. A reader that counted the closing tag
  // as an entry would list A and B twice.
  const list = new TextDecoder()
    .decode(zip.get('xl/workbook.xml'))
    .replace(/(<sheet [^>]*)\/>/g, '$1></sheet>')
  zip.set('xl/workbook.xml', new TextEncoder().encode(list))
  const { sheets } = (await read(await writeZip(zip))).workbook
  expect(sheets.map(({ name, cells }) => [name, cells.A1?.v])).toEqual([
    ['A', 'a'],
    ['B', 'b'],
  ])
})

test('rows before the first and behind the last make no sheet longer', async () => {
  // Rows run from 1 to 1,048,576, so 0 and 1,048,577 lie just outside. Only row 2 remains, and the
  // extent counts from the top: 2 rows, 1 column.
  const row = (r: number) => `<row r="${r}"><c r="A${r}"><v>1</v></c></row>`
  const file = await sheetFile([['A', `<sheetData>${[0, 2, 1_048_577].map(row).join('')}</sheetData>`]])
  const [sheet] = (await read(file)).workbook.sheets
  expect(sheet && usedExtent(sheet)).toMatchObject({ rows: 2, cols: 1 })
})

test('formulas: shared, of areas, of arrays, of tables, through sheets and into other files', async () => {
  const table = `<table displayName="Savdo" ref="A1:B3"><tableColumns><tableColumn name="Soni"/><tableColumn name="Narxi"/></tableColumns></table>`
  const found = await texts(
    [
      [
        'Yanvar',
        rows(
          formula('C1', '<f t="shared" ref="C1:C2" si="0">A1&amp;"A1"</f>') + formula('D1', '<f>A1:A9*2</f>'),
          formula('C2', '<f t="shared" si="0"/>') + formula('D2', '<f t="array" ref="D2:D3">A1:A2*2</f>'),
          `${formula('C3', '<f>SUM(Savdo[Narxi])*Savdo[[#This Row],[Soni]]</f>')}<c r="D3"><v>4</v></c>`,
          formula('C4', '<f>SUM(Yanvar:Mart!B5)</f>') +
            formula('D4', '<f t="array" ref="D4:E4">SUM(A1)</f>') +
            '<c r="E4"><v>1</v></c>',
          formula('C5', '<f>[1]Boshqa!A1</f>', '42') + formula('D5', '<f>_xlfn.XLOOKUP(1,A:A,B:B)</f>'),
        ),
      ],
      ['Mart', ''],
    ],
    {
      parts: {
        'xl/worksheets/_rels/sheet1.xml.rels': links(['table', '../tables/table1.xml']),
        'xl/tables/table1.xml': table,
      },
    },
  )
  // The shared formula moves down a row in C2, but the quoted "A1" stays. D1 is no array formula,
  // so its area gets an @. The array over D2:D3 becomes one bound of 2 rows and 1 column, and D3
  // has no entry of its own. Savdo covers A1:B3 with its header, so Narxi is B2:B3, and "this row"
  // in C3 means row 3. An array with a single result is repeated in D4 and E4. C5 points into
  // another file and keeps only its stored value.
  expect(found).toEqual({
    ...{ C1: '=A1&"A1"', D1: '=@A1:A9*2' },
    ...{ C2: '=A2&"A1"', D2: '=_BOUND(A1:A2*2;2;1)' },
    C3: '=SUM($B$2:$B$3)*$A3',
    ...{ C4: '=SUM((Yanvar!B5,Mart!B5))', D4: '=SUM(A1)', E4: '=SUM(A1)' },
    ...{ C5: '42', D5: '=XLOOKUP(1,A:A,B:B)' },
  })
})

/**
 * Cells choose a look by its place in cellXfs, counted from 0: 1 is the bold, centred and unlocked
 * one, 2 has the yellow fill and the borders, 3 the custom date format 170, and 4 the built-in
 * date 14. Reordering the xf elements changes what several tests expect.
 */
const styles = part(
  'styleSheet',
  `<numFmts><numFmt numFmtId="170" formatCode="d mmmm yyyy"/></numFmts>
  <fonts><font><sz val="11"/><name val="Calibri"/></font><font><b/><i val="0"/><sz val="14"/><color theme="1"/><name val="Arial"/></font></fonts>
  <fills><fill/><fill/><fill><patternFill patternType="solid"><fgColor theme="4" tint="0.3999"/></patternFill></fill><fill><patternFill patternType="solid"><fgColor indexed="13"/></patternFill></fill></fills>
  <borders><border/><border><left style="medium"/><bottom style="thin"/></border></borders>
  <cellXfs><xf fontId="0"/><xf fontId="1" fillId="2"><alignment horizontal="center" vertical="center" wrapText="1"/><protection locked="0"/></xf><xf fillId="3" borderId="1"/><xf numFmtId="170"/><xf numFmtId="14"/></cellXfs>`,
)
const theme = `<a:theme xmlns:a="http://schemas.openxmlformats.org/drawingml/2006/main"><a:clrScheme><a:dk1><a:sysClr lastClr="000000"/></a:dk1><a:lt1><a:sysClr lastClr="FFFFFF"/></a:lt1><a:accent1><a:srgbClr val="4472C4"/></a:accent1></a:clrScheme></a:theme>`

test('looks and sizes: theme colours, cells that have only a style, points and pixels, days since 1904', async () => {
  const content = `<sheetPr><tabColor rgb="FFFF0000"/></sheetPr><sheetViews><sheetView showGridLines="0"><pane ySplit="1" state="frozen"/></sheetView></sheetViews>
    <sheetFormatPr defaultRowHeight="30"/><cols><col min="1" max="1" width="11.42578125"/><col min="2" max="2" width="20" hidden="1"/></cols>
    <sheetData><row r="1" ht="15.75"><c r="A1" s="1"/><c r="B1" s="2"/><c r="C1" s="3"><v>10</v></c><c r="D1" s="4"><v>10</v></c><c r="E1" s="0"/></row></sheetData>
    <mergeCells><mergeCell ref="A1:B1"/><mergeCell ref="B1:B3"/></mergeCells>`
  const file = await sheetFile([['__proto__', content]], {
    workbook: '<workbookPr date1904="1"/>',
    parts: { 'xl/styles.xml': styles, 'xl/theme/theme1.xml': theme },
  })
  const [sheet] = (await read(file)).workbook.sheets
  // Days counted from 1904 are moved by 1462, so 10 becomes 1472. A digit takes 7 px here, so
  // width 11.42578125 gives 80 px and 20 gives 140, which the hidden column keeps. Heights go from
  // points to pixels: 30 to 40 and 15.75 to 21. E1 has neither a value nor a look and is dropped,
  // as is the merge B1:B3, which overlaps A1:B1.
  expect(sheet).toEqual({
    name: '__proto__',
    cells: {
      A1: {
        s: { b: true, fs: 14, ff: 'Arial', bg: '#8faadc', al: 'center', va: 'm', wrap: true, unlocked: true },
      },
      B1: { s: { bg: '#ffff00', bd: { l: 2, b: 1 } } },
      C1: { v: '1472', s: { nf: 'd mmmm yyyy' } },
      D1: { v: '1472', s: { fmt: 'date' } },
    },
    ...{ usualW: 64, colW: { 0: 80, 1: 140 }, usualH: 40, rowH: { 0: 21 }, fittedH: { 0: 21 } },
    merges: [{ r1: 0, c1: 0, r2: 0, c2: 1 }],
    hidC: { 1: true },
    ...{ charts: [], freezeR: 1, freezeC: 0, filter: null, gridOff: true, tab: '#ff0000' },
  })
})

test('cells that the file doesn’t hold look as its plain style says, those under an array too', async () => {
  const arial = '<fonts><font><name val="Arial"/></font></fonts><cellXfs><xf fontId="0"/></cellXfs>'
  const rows = `<row r="1"><c r="A1"><f t="array" ref="A1:A2">C1:C2*2</f><v>0</v></c><c r="B1"/></row>
    <row r="2"><c r="A2"><v>0</v></c></row>`
  const parts = { 'xl/styles.xml': part('styleSheet', arial) }
  const file = await sheetFile([['A', `<sheetData>${rows}</sheetData>`]], { parts })
  const [sheet] = (await read(file)).workbook.sheets
  // A2 lies under the array of A1 and B1 is empty in the plain style, so neither is stored. The
  // plain style differs from the suite's own, so it is laid over all 16,384 columns instead.
  expect(sheet?.cells).toEqual({ A1: { v: '=_BOUND(C1:C2*2;2;1)', s: { ff: 'Arial' } } })
  expect(sheet?.colS).toEqual([{ first: 0, last: 16383, s: { ff: 'Arial' } }])
})

test('looks of whole columns and rows are kept for what comes there', async () => {
  const content = `<cols><col min="2" max="3" width="9" style="4"/><col min="3" max="9" width="9" style="2"/></cols>
    <sheetData><row r="2" s="2" customFormat="1"><c r="A2"/><c r="B2" s="2"/></row><row r="3" s="2"><c r="B3"/><c r="C3" s="4"/></row></sheetData>`
  const parts = {
    'xl/styles.xml': styles,
    'xl/worksheets/_rels/sheet1.xml.rels': links(['comments', '../comments1.xml']),
    'xl/comments1.xml': part(
      'comments',
      '<authors><author>Ali</author></authors><commentList><comment ref="C7" authorId="0"><text><t>Qachon?</t></text></comment></commentList>',
    ),
  }
  const [sheet] = (await read(await sheetFile([['A', content]], { parts }))).workbook.sheets
  const lined = { bg: '#ffff00', bd: { l: 2, b: 1 } }
  // The second col starts inside the first, at column 3, and is left out whole. Row 3 lacks
  // customFormat, so its style doesn't count. A2 and B3 are plain where their row or column has a
  // look, which takes an explicit empty style; B2 and C3 look like their line and need no entry.
  // C7 exists only through its note and takes the date look of its column.
  expect([sheet?.colS, sheet?.rowS, sheet?.cells]).toEqual([
    [{ first: 1, last: 2, s: { fmt: 'date' } }],
    [{ first: 1, last: 1, s: lined }],
    { A2: { s: {} }, B3: { s: {} }, C7: { s: { fmt: 'date' }, n: { a: 'Ali', t: 'Qachon?' } } },
  ])
})

test('names come without those that programs keep for themselves, and what is lost is named', async () => {
  const workbook = `<definedNames><definedName name="Narx" localSheetId="0">A!$A$1:$A$9</definedName><definedName name="_xlnm.Print_Area" localSheetId="0">A!$A$1</definedName><definedName name="Yoq">#REF!</definedName><definedName name="auto_open">A!$A$1</definedName></definedNames><calcPr calcId="1" fullPrecision="0"/>`
  const file = await sheetFile([['A', '<sheetData/><hyperlinks><hyperlink ref="A1"/></hyperlinks>']], {
    workbook,
  })
  const { workbook: book, losses } = await read(file)
  // Narx keeps its sheet because localSheetId 0 points to the first one. The print area, auto_open
  // and the name that refers to #REF! are dropped without being reported; only the calculation
  // setting fullPrecision="0" counts as a loss.
  expect(book.names).toEqual([{ name: 'Narx', ref: 'A!$A$1:$A$9', sheet: 'A' }])
  expect(losses).toEqual(['hisoblash sozlamalari'])
})

test('a web page that bears the name of a workbook brings the looks of its table', async () => {
  const page = `<style>.h { background: #ddebf7; font-size: 9pt }</style><table border="1"><col width="120">
    <tr><td class="h"><b>Jami</b></td><td>1,234</td></tr><tr><td style="border: none">a</td><td bgcolor="red">1,500.75</td></tr></table>`
  const { workbook } = await read(new TextEncoder().encode(page), 'xlshtml')
  const bd = { t: 1, r: 1, b: 1, l: 1 }
  expect(workbook.sheets[0]).toMatchObject({
    colW: { 0: 120 },
    cells: {
      A1: { v: 'Jami', s: { b: true, bg: '#ddebf7', fs: 9, bd } },
      B1: { v: '1234', s: { bd } },
      A2: { v: 'a' },
      B2: { v: '1500.75', s: { bg: '#ff0000', bd } },
    },
  })
  // toMatchObject lets extra properties pass, so this exact comparison is what shows that border:
  // none leaves A2 without a style.
  expect(workbook.sheets[0]?.cells.A2).toEqual({ v: 'a' })
})

test('the texts of a web page are read as they are seen', async () => {
  const cells = [
    '&#1202;окимият',
    '&laquo;Anor&raquo; &mdash; 5',
    '<font>Ali</font> Valiyev',
    '<b>Jami:</b> 5 ta',
    '<p>Bir</p><p>Ikki</p>',
    '1&nbsp;500,50',
  ]
  const page = `<table><tr>${cells.map(cell => `<td>${cell}</td>`).join('')}</tr></table>`
  const { workbook } = await read(new TextEncoder().encode(page), 'xlshtml')
  // Inline tags join without a gap, while two paragraphs become two lines in one cell. The last
  // text is a number with a hard space between its groups and a decimal comma, so it is stored as
  // 1500.5.
  expect(Object.values(workbook.sheets[0]?.cells ?? {}).map(({ v }) => v)).toEqual([
    'Ҳокимият',
    '«Anor» — 5',
    'Ali Valiyev',
    'Jami: 5 ta',
    'Bir\nIkki',
    '1500.5',
  ])
})

test('tables in the cells of another one have the room that they need', async () => {
  const inner =
    '<table><tr><td>1</td><td><b>Ali</b> Valiyev</td><td colspan="2">1 500,50</td></tr><tr><td>2</td></tr></table>'
  const page = `<table><tr><td colspan="2"><b>Hisobot</b> yanvar</td></tr><tr><td>Hisob</td><td>20208000900123456001</td></tr>
    <tr><td colspan="2">Roʻyxat ${inner}</td></tr><tr><td>Jami</td><td>1 500,50</td></tr></table><table><tr><td>x</td></tr></table>`
  const [first, second] = (await read(new TextEncoder().encode(page), 'xlshtml')).workbook.sheets
  const texts = Object.entries(first?.cells ?? {}).map(([key, { v }]) => `${key} ${v}`)
  expect(texts).toEqual([
    ...['A1 Hisobot yanvar', 'A2 Hisob', "B2 '20208000900123456001", 'A3 Roʻyxat'],
    ...['A4 1', 'B4 Ali Valiyev', 'C4 1500.5', 'A5 2', 'A6 Jami', 'B6 1500.5'],
  ])
  // The inner table is four columns wide, since its third cell spans two. The title, which spans
  // both outer columns, therefore has to cover columns 0 to 3. The second merge is that inner cell
  // itself, in the fourth row.
  expect(first?.merges).toEqual([
    { r1: 0, c1: 0, r2: 0, c2: 3 },
    { r1: 3, c1: 2, r2: 3, c2: 3 },
  ])
  expect(second?.cells).toEqual({ A1: { v: 'x' } })
})

test('a table of a web page is read as people write numbers', async () => {
  const page = `<html><meta charset="windows-1251"><table><tr><td>\xcd\xe0\xf0\xf5</td><td>5,00</td><td>05.03.2026</td></tr></table></html>`
  // Each sign becomes one byte, so \xcd\xe0\xf0\xf5 reaches the reader as windows-1251.
  // TextEncoder would write UTF-8 and contradict the charset that the page declares.
  const { workbook } = await read(
    Uint8Array.from(page, sign => sign.charCodeAt(0)),
    'xlshtml',
  )
  // The day comes first in 05.03.2026: 5 March is day 46086. The two decimals of 5,00 survive in
  // the style, not in the value.
  expect(workbook.sheets[0]?.cells).toEqual({
    A1: { v: 'Нарх' },
    B1: { v: '5', s: { fmt: 'number', dec: 2 } },
    C1: { v: '46086', s: { fmt: 'date' } },
  })
})

/** An old workbook of four records: its beginning, one of the given kind, its end. */
const oldFile = (type: number, data: number[]) =>
  Uint8Array.from([9, 8, 8, 0, 0, 5, 5, 0, 0, 0, 0, 0, type, 0, data.length, 0, ...data, 10, 0, 0, 0])

const merged = (cell: string) => new TextEncoder().encode(`<table><tr>${cell}</tr></table>`)

// The files are functions, so they are built only when their own test runs. The oversized ones are
// tiny as written but huge when unfolded: 65,000 by 1,000 merged cells, a merge over a whole
// sheet, and one shared text of 600,000 signs used by 200 cells, which makes 120 million.
test.each([
  ['a protected package', 'xlsx', () => Uint8Array.of(0xd0, 0xcf, 0x11, 0xe0), 'parol bilan himoyalangan'],
  ['a protected workbook', 'xls', () => oldFile(0x2f, [1, 2, 3, 4]), 'parol bilan himoyalangan'],
  ['a damaged package', 'xlsx', async () => (await sheetFile([['A', '']])).slice(0, 300), 'ZIP'],
  ['a package without its sheet', 'xlsx', () => writeZip([['[Content_Types].xml', '<Types/>']]), 'buzilgan'],
  ['a web page of merged sheets', 'xlshtml', () => merged('<td rowspan=65000 colspan=1000>a'), 'zip-bomba'],
  [
    'a workbook of 2003 in one cell',
    'xmlss',
    () => merged('<ss:Cell ss:MergeAcross="16383" ss:MergeDown="1048575"/>'),
    'zip-bomba',
  ],
  [
    'a long text in thousands of cells',
    'xlsx',
    () =>
      sheetFile([['A', rows(...Array<string>(200).fill('<c t="s"><v>0</v></c>'))]], {
        parts: { 'xl/sharedStrings.xml': part('sst', `<si><t>${'a'.repeat(600_000)}</t></si>`) },
      }),
    'zip-bomba',
  ],
] as const)('%s fails with one message', async (_, kind, file, message) => {
  // The async wrapper turns an error thrown at once into a rejection as well, and a string given
  // to toThrow needs only to be a part of the message.
  await expect(async () => read(await file(), kind)).rejects.toThrow(message)
})

test('a worker takes the file apart; where none can run, the page does', async () => {
  const bytes = await sheetFile([['A', rows(text('A1', 'salom'))]])
  const worker = () =>
    new Worker(new URL('../pages/on-demand/xlsx-reader.ts', import.meta.url), { type: 'module' })
  const none = vi.fn(() => {
    throw new DOMException('no worker from the disk')
  })
  // Puts the extractor at hand under its reader's name for the turns of the loop in which the page
  // has to do the work itself.
  publish({ [READERS.ooxml.name]: extractOoxml })
  // Three starts must give the same cells: a working module worker, a constructor that throws, and
  // a worker that starts but fails in its script. The same bytes serve every turn, so reading must
  // leave them usable.
  for (const start of [worker, none, () => new Worker('data:text/javascript,throw 1')]) {
    const { workbook } = await readWorkbook(bytes, 'xlsx', (request, to) =>
      extractAside(request, to, { start }),
    )
    expect(workbook.sheets[0]?.cells).toEqual({ A1: { v: 'salom' } })
  }
  expect(none).toHaveBeenCalled()
  await expect(
    readWorkbook(bytes.slice(0, 300), 'xlsx', (request, to) => extractAside(request, to, { start: worker })),
  ).rejects.toThrow()
})

test('names, authors and notes are texts, however their file spells the signs', async () => {
  const parts = {
    'xl/worksheets/_rels/sheet1.xml.rels': links(['comments', '../comments1.xml']),
    'xl/comments1.xml': part(
      'comments',
      '<authors><author>Ali &amp; &#x49;b</author></authors><commentList><comment ref="A1" authorId="0"><text><t>a &amp;lt; b</t></text></comment></commentList>',
    ),
  }
  const { workbook } = await read(await sheetFile([['Non &amp; suv', '<sheetData/>']], { parts }))
  // Entities are decoded exactly once: &amp;lt; becomes the text &lt; and must not go on to become
  // a bare <.
  expect(workbook.sheets[0]).toMatchObject({
    name: 'Non & suv',
    cells: { A1: { n: { a: 'Ali & Ib', t: 'a &lt; b' } } },
  })
})

test('where people talk in a note, it says what they said', async () => {
  const talk = (person: string, text: string) =>
    `<threadedComment ref="A1" personId="${person}"><text>${text}</text></threadedComment>`
  const parts = {
    'xl/worksheets/_rels/sheet1.xml.rels': links(
      ['comments', '../comments1.xml'],
      ['threadedComment', '../talk1.xml'],
    ),
    'xl/comments1.xml': part(
      'comments',
      '<authors><author>tc</author></authors><commentList><comment ref="A1" authorId="0"><text><t>[...]</t></text></comment></commentList>',
    ),
    'xl/talk1.xml': part('ThreadedComments', talk('p1', 'Narx?') + talk('p2', '5 &amp; 6')),
  }
  const { workbook } = await read(await sheetFile([['A', '<sheetData/>']], { parts }))
  // The placeholder text and the author of the ordinary comment give way to the conversation. Its
  // replies are joined by line breaks under the first person, who is shown by id because the file
  // has no list of persons.
  expect(workbook.sheets[0]?.cells).toMatchObject({ A1: { n: { a: 'p1', t: 'Narx?\n5 & 6' } } })
})

test('widths follow the font of the workbook; signs written as numbers are themselves', async () => {
  const font = '<fonts><font><sz val="14"/><name val="Times New Roman"/></font></fonts>'
  const content =
    '<cols><col min="1" max="1" width="10" customWidth="1"/></cols><sheetData><row><c t="s"><v>0</v></c></row></sheetData>'
  const parts = {
    'xl/styles.xml': part('styleSheet', font),
    'xl/sharedStrings.xml': part('sst', '<si><t>&#128512;&#x1F600;&#8470;</t></si>'),
  }
  const [sheet] = (await read(await sheetFile([['A', content]], { parts }))).workbook.sheets
  // A digit of Times New Roman at 14 points takes 0.5 × 14 × 4/3, rounded to 9 px, so width 10
  // gives 90 px. Neither the row nor the cell has an address, so their order places them at A1.
  // 128512 and 1F600 are the same sign in decimal and hexadecimal.
  expect([sheet?.colW, sheet?.cells.A1?.v]).toEqual([{ 0: 90 }, '😀😀№'])
})
