// Formulas that aren't computed here come in with the results of their file, and go back as they were.
import { expect, test } from 'vitest'
import { readZip } from '../../shell/zip/read'
import { setText } from '../../workbook/cells'
import { createEvaluation } from '../../workbook/evaluation/evaluation'
import { markStoredResults } from '../../workbook/evaluation/stored-results'
import { shiftAxis } from '../../workbook/references/lines'
import { newSheet, type SheetModel, type Workbook } from '../../workbook/workbook'
import { links, part, read, sheetFile } from '../testing'
import { writeWorkbook } from '../write-workbook'

/**
 * The results hang together: B3 adds the two cells of the what-if table and the unknown function,
 * 7 + 8 + 9 = 24, and B5 adds the two cells of the array, 1 + 2 = 3. Both can be right only while
 * the results from the file stand in for what isn't computed.
 */
const CELLS = [
  '<c r="A1"><v>3</v></c><c r="B1"><f>A1*2</f><v>6</v></c><c r="C1"><v>1</v></c><c r="D1"><v>2</v></c>',
  '<c r="B2"><v>5</v></c><c r="C2"><f t="dataTable" ref="C2:D2" dt2D="1" dtr="1" r1="A1" r2="F1"/><v>7</v></c><c r="D2"><v>8</v></c>',
  '<c r="A3"><f>MYFUNCTION(A1,"a;b")+1</f><v>9</v></c><c r="B3"><f>SUM(C2:D2,A3)</f><v>24</v></c>',
  '<c r="A4"><f t="array" ref="A4:A5">MYLIST(2)</f><v>1</v></c>',
  '<c r="A5"><v>2</v></c><c r="B5"><f>SUM(A4:A5)</f><v>3</v></c>',
]
/** A function that knows some forms only, an error and then a value of one formula filled down. */
const MORE = [
  '<c r="A7"><f>CONVERT(A1,"ang","m")</f><v>3e-10</v></c><c r="B7"><f>CONVERT(A1,"km","m")</f><v>1</v></c>',
  '<c r="A8" t="e"><f>MYFUNCTION(B8)</f><v>#N/A</v></c>',
  '<c r="A9"><f>MYFUNCTION(B9)</f><v>5</v></c>',
  `<c r="A10" t="inlineStr"><f>['file:///D:/a.xlsx']Aprel!A1</f><v>Olma</v></c>`,
  '<c r="A11"><f>B1-(-4,3)</f><v>10.3</v></c>',
  '<c r="A12"><f>CELL("width",A:A)</f><v>12</v></c>',
]
/**
 * The place in the list gives the row number, so the strings must stay in order and agree with the
 * references inside them.
 */
const rows = CELLS.map((row, i) => `<row r="${i + 1}">${row}</row>`).join('')

/**
 * Writes with a fresh evaluation, which sees the workbook as it is at that moment, and decodes
 * each part of the package as text. That suits looking at XML; a test that needs the bytes writes
 * for itself.
 */
const partsOf = async (workbook: Workbook): Promise<Map<string, string>> => {
  const { bytes } = await writeWorkbook(workbook, createEvaluation({ workbook: () => workbook }))
  return new Map([...(await readZip(bytes))].map(([name, part]) => [name, new TextDecoder().decode(part)]))
}

test('unknown functions and what-if tables keep their results until what they read changes', async () => {
  const { workbook } = await read(await sheetFile([['Jami', `<sheetData>${rows}</sheetData>`]]))
  const evaluation = createEvaluation({ workbook: () => workbook })
  // The arguments are sheet, row and column, counted from 0: these are B3 and B5.
  expect([evaluation.value(0, 2, 1), evaluation.value(0, 4, 1)]).toEqual([24, 3])
  const parts = await partsOf(workbook)
  // As long as the kept results hold, the file carries `calcPr`; after the change below it must
  // not.
  expect(parts.get('xl/workbook.xml')).toContain('<calcPr')
  // The table goes back with its attributes and with both results, D2 being a plain value as
  // before. Quotes inside a formula come out as `&quot;`, which is the same to a reader of XML.
  const back = parts.get('xl/worksheets/sheet1.xml')
  for (const cell of [
    '<c r="C2"><f t="dataTable" ref="C2:D2" dt2D="1" dtr="1" r1="A1" r2="F1"/><v>7</v></c><c r="D2"><v>8</v></c>',
    '<c r="A4"><f t="array" ref="A4:A5">MYLIST(2)</f><v>1</v></c>',
    '<c r="A3"><f>MYFUNCTION(A1,&quot;a;b&quot;)+1</f><v>9</v></c>',
  ])
    expect(back).toContain(cell)

  const [sheet] = workbook.sheets
  // A1 is read by MYFUNCTION in A3 and is an input of the table, so this one change makes their
  // results outdated.
  if (sheet) sheet.cells = { ...sheet.cells, A1: { v: '4' } }
  const changed = createEvaluation({ workbook: () => workbook })
  // The 9 of A3 belonged to A1 = 3. With 4 there the function can't be computed, and its error
  // goes on into the sum in B3.
  expect(String(changed.value(0, 2, 1))).toBe('#NAME?')
  // Other programs may know how to compute it: they are to do so.
  expect((await partsOf(workbook)).get('xl/workbook.xml')).not.toContain('<calcPr')
})

// The last two values of a case are a piece that the sheet must contain and the number of losses.
// An empty line stretches the table from B3:B5 to B3:B6 and costs nothing. A text inside it, or
// the loss of the input cell, leaves no table that a file could hold: the cells then go out as
// what they show, and one loss is named.
test.each<[string, (workbook: Workbook, sheet: SheetModel) => void, string, number]>([
  ['an empty line in it', (book, sheet) => shiftAxis(book, sheet, 'row', 4, 1), 'ref="B3:B6"', 0],
  [
    'a text between its results',
    (book, sheet) => {
      // Index 4 is row 5, so the last result, 14, moves from B5 to B6.
      shiftAxis(book, sheet, 'row', 4, 1)
      // B5 is the line just inserted, between the results in B4 and B6.
      setText(sheet, 4, 1, 'izoh')
    },
    'r="B6"><v>14',
    1,
  ],
  ['its input deleted', (book, sheet) => shiftAxis(book, sheet, 'row', 0, -1), 'r="B4" t="e"><v>#NAME?', 1],
])(
  'a what-if table with %s goes into files as a table, or as what it shows',
  async (_, change, part, lost) => {
    // The formula over the table is A1*2, and the values 1, 5 and 7 from column A take the place
    // of A1 in turn: that gives 2, 10 and 14.
    const table = [
      '<row r="1"><c r="A1"><v>3</v></c></row><row r="2"><c r="B2"><f>A1*2</f><v>6</v></c></row>',
      '<row r="3"><c r="A3"><v>1</v></c><c r="B3"><f t="dataTable" ref="B3:B5" r1="A1"/><v>2</v></c></row>',
      '<row r="4"><c r="A4"><v>5</v></c><c r="B4"><v>10</v></c></row>',
      '<row r="5"><c r="A5"><v>7</v></c><c r="B5"><v>14</v></c></row>',
    ]
    const { workbook } = await read(await sheetFile([['Jami', `<sheetData>${table.join('')}</sheetData>`]]))
    for (const sheet of workbook.sheets) change(workbook, sheet)
    const { bytes, losses } = await writeWorkbook(workbook, createEvaluation({ workbook: () => workbook }))
    const written = new TextDecoder().decode((await readZip(bytes)).get('xl/worksheets/sheet1.xml'))
    // Even where the table has been given up, no formula with this word may get into the file.
    expect(written).not.toContain('MULTIPLE')
    expect(written).toContain(part)
    expect(losses).toHaveLength(lost)
  },
)

test('a result is kept where only this form of a function is unknown, and beside errors', async () => {
  // These rows go on from the five of CELLS and the empty row 6, so the first is row 7. A7, A9,
  // A11 and A12 are looked at below through the indexes 6, 8, 10 and 11.
  const more = MORE.map((row, i) => `<row r="${i + 7}">${row}</row>`).join('')
  const { workbook } = await read(await sheetFile([['Jami', `<sheetData>${rows}${more}</sheetData>`]]))
  const evaluation = createEvaluation({ workbook: () => workbook })
  const cells = workbook.sheets[0]?.cells
  expect([6, 8, 10, 11].map(r => evaluation.value(0, r, 0))).toEqual([3e-10, 5, 10.3, 12])
  // Two formulas stay plain in the model. The second CONVERT has units that are known here, so it
  // needs no result from the file; and an error such as #N/A isn't kept as a result.
  expect([cells?.B7?.v, cells?.A8?.v]).toEqual(['=CONVERT(A1,"km","m")', '=MYFUNCTION(B8)'])
  // The address becomes a path with the file's name in brackets, and the result follows the
  // reference as the second argument.
  expect(cells?.A10?.v).toMatch('=_STORED(\'D:/[a.xlsx]Aprel\'!A1;"Olma"')
})

test('a formula without a result is computed, whatever comes of it', async () => {
  // None of these cells has a `<v>`. In turn they hold a broken reference, a sheet that isn't
  // there, an unknown function, an unknown name, and a sum over the first two cells, whose error
  // it passes on.
  const formulas = ['5*#REF!', 'Eski!A1', 'SUMM(1)', 'Stavka*2', 'SUM(A1:B1)']
  const cells = formulas.map((formula, c) => `<c r="${'ABCDE'[c]}1"><f>${formula}</f></c>`)
  const { workbook } = await read(
    await sheetFile([['Jami', `<sheetData><row r="1">${cells.join('')}</row></sheetData>`]]),
  )
  const evaluation = createEvaluation({ workbook: () => workbook })
  const shown = formulas.map((_, c) => String(evaluation.value(0, 0, c)))
  expect(shown).toEqual(['#REF!', '#REF!', '#NAME?', '#NAME?', '#REF!'])
})

test('formulas look into other files as before', async () => {
  // `_STORED` holds a formula and its result. What is known of other files is in `keep.elsewhere`,
  // by path, then sheet, then cell. A3 is a text that merely looks like a reference and has to
  // stay one.
  const workbook: Workbook = {
    sheets: [
      {
        ...newSheet('Jami'),
        cells: {
          A1: { v: `=_STORED('D:\\narx\\[Eski 1.xlsx]Aprel'!$B$2;120)` },
          A2: { v: `=_STORED(SUM('D:\\narx\\[Eski 1.xlsx]May 1'!A1:A9,'[b.xlsx]Aprel'!C1);40)` },
          A3: { v: '="[1]Aprel!B2"' },
        },
      },
    ],
    active: 0,
    names: [],
    keep: {
      elsewhere: {
        'D:\\narx\\[Eski 1.xlsx]': { 'May 1': { A1: 39, B3: 'bir', C1: true } },
        // No formula uses it.
        '[c.xlsx]': { Iyun: { A1: 5 } },
      },
    },
  }
  markStoredResults(workbook)
  const parts = await partsOf(workbook)
  // In the file a number in brackets stands for each path. `May 1` needs quotes because of its
  // space, `Aprel` none, and the stored 40 becomes the value of the cell.
  expect(parts.get('xl/worksheets/sheet1.xml')).toContain(
    `<f>SUM('[1]May 1'!A1:A9,[2]Aprel!C1)</f><v>40</v></c>`,
  )
  // The space in the path is written as %20, while the backslashes stay.
  expect(parts.get('xl/externalLinks/_rels/externalLink1.xml.rels')).toContain(
    'Target="file:///D:\\narx\\Eski%201.xlsx" TargetMode="External"',
  )
  const { bytes } = await writeWorkbook(workbook, createEvaluation({ workbook: () => workbook }))
  const { workbook: found, losses } = await read(bytes)
  expect(losses).toEqual([])
  // A1 was nothing but a reference, so its 120 is now also known as the value of B2 in `Aprel`.
  // The 40 of A2 is a sum and says nothing about C1 alone, which leaves that sheet of `b.xlsx`
  // empty.
  expect(found.keep?.elsewhere).toEqual({
    'D:\\narx\\[Eski 1.xlsx]': { Aprel: { B2: 120 }, 'May 1': { A1: 39, B3: 'bir', C1: true } },
    '[b.xlsx]': { Aprel: {} },
    '[c.xlsx]': { Iyun: { A1: 5 } },
  })
  expect(found.sheets[0]?.cells).toEqual(workbook.sheets[0]?.cells)
})

test('what looks into other files or tries values has a result from the file, also without a stored one', async () => {
  // The table has one input, A1, which takes the values in column A. The formula it tries is the
  // one above it, in B5.
  const table = '<f t="dataTable" ref="B6:B7" dt2D="0" dtr="0" r1="A1"/>'
  // What the file remembers of the other book: 4 in A1 and 6 in A2 of its sheet `May`.
  const values = '<row r="1"><cell r="A1"><v>4</v></cell></row><row r="2"><cell r="A2"><v>6</v></cell></row>'
  const names = '<definedNames><definedName name="Narx" refersTo="=May!$A$1" sheetId="0"/></definedNames>'
  const book = `<externalBook r:id="r1"><sheetNames><sheetName val="May"/></sheetNames>${names}<sheetDataSet><sheetData sheetId="0">${values}</sheetData></sheetDataSet></externalBook>`
  // The formulas have no results of their own, and B7 is an empty cell that belongs to the table
  // all the same.
  const rows = [
    '<c r="A1"><v>10</v></c><c r="B1"><f>[1]May!A1*A1</f></c><c r="C1"><f>SUM([1]May!A1:A9)+B1</f></c>',
    '<c r="A2"><f>B1+1</f></c><c r="B2"><f>[1]Iyun!A1</f></c>',
    '',
    '',
    '<c r="B5"><f>A1*B1</f></c>',
    `<c r="A6"><v>1</v></c><c r="B6">${table}</c>`,
    '<c r="A7"><v>2</v></c><c r="B7"/>',
  ]
  const data = rows.map((row, i) => `<row r="${i + 1}">${row}</row>`).join('')
  const file = await sheetFile([['Jami', `<sheetData>${data}</sheetData>`]], {
    workbook: '<externalReferences><externalReference r:id="r2"/></externalReferences>',
    parts: {
      'xl/_rels/workbook.xml.rels': links(
        ['worksheet', 'worksheets/sheet1.xml'],
        ['externalLink', 'externalLinks/externalLink1.xml'],
      ),
      'xl/externalLinks/externalLink1.xml': part('externalLink', book),
      'xl/externalLinks/_rels/externalLink1.xml.rels': links(['externalLinkPath', 'a.xlsx']).replace(
        '/></',
        ' TargetMode="External"/></',
      ),
    },
  })
  const { workbook } = await read(file)
  const evaluation = createEvaluation({ workbook: () => workbook })
  // Turns an address such as B5 into row 4 and column 1; it can do so for columns of one letter.
  const shown = (...places: string[]) =>
    places.map(place => evaluation.value(0, Number(place.slice(1)) - 1, place.charCodeAt(0) - 65))
  // B1 is 4 * 10 = 40, C1 is 4 + 6 + 40 = 50 and B5 is 10 * 40 = 400. For B6 the table puts 1 into
  // A1, which makes B1 4 and B5 1 * 4 = 4; for B7 it puts in 2, and 2 * 8 = 16. A1 itself must
  // still be 10 afterwards.
  expect(shown('B1', 'C1', 'A2', 'B5', 'B6', 'B7', 'A1')).toEqual([40, 50, 41, 400, 4, 16, 10])
  // The other book lists no sheet `Iyun`.
  expect(String(shown('B2')[0])).toBe('#REF!')
  const parts = await readZip((await writeWorkbook(workbook, evaluation)).bytes)
  // The names defined in the other book aren't used by a formula here, and yet they go back as
  // they were.
  expect(new TextDecoder().decode(parts.get('xl/externalLinks/externalLink1.xml'))).toContain(names)
})
