/*
 * Writes workbooks as zipped spreadsheet files and checks them in two ways: by reading the bytes
 * back into a workbook, and by looking at the XML of a single part. The first shows that nothing
 * is lost between writer and reader; the second shows what other programs will find, such as
 * cached values and array areas, which a round trip could hide. Both go through one helper that
 * evaluates the workbook as it stands at that moment, so edits have to come before the call.
 */
import { expect, test } from 'vitest'
import { readZip } from '../shell/zip/read'
import { editCell } from '../workbook/cells'
import { createEvaluation } from '../workbook/evaluation/evaluation'
import { copySheet } from '../workbook/references/sheets'
import { bookOf } from '../workbook/testing'
import { newSheet, type Workbook } from '../workbook/workbook'
import { part, read, sheetFile } from './testing'
import { type WrittenKind, writeWorkbook } from './write-workbook'

/**
 * The evaluation is new for each call, so no value computed before an edit can get into the file.
 */
const write = (workbook: Workbook, kind?: WrittenKind) =>
  writeWorkbook(workbook, createEvaluation({ workbook: () => workbook }), kind)

/** A part of the written file as text. */
async function partOf(workbook: Workbook, name: string, kind?: WrittenKind): Promise<string> {
  const parts = await readZip((await write(workbook, kind)).bytes)
  // A part that isn't there decodes to an empty text instead of throwing, so a test that expects
  // something to be absent would pass on a misspelt name.
  return new TextDecoder().decode(parts.get(name))
}

test('a workbook comes back as it was', async () => {
  // The values are picked for what XML or the format could spoil: spaces at the ends, line breaks,
  // quotes, markup signs in a sheet name, and _x0041_, which the format would read as an escaped A
  // unless it is escaped itself. F3 has nothing but an empty look, in a column that colS gives a
  // look of its own, and still has to come back. Rows and columns count from 0, so 16383 is the
  // last column.
  const workbook: Workbook = {
    sheets: [
      {
        ...newSheet('Hisobot & <1>'),
        cells: {
          A1: {
            v: ' Jami\n"2026" ',
            s: { b: true, i: true, u: true, st: true, fc: '#ff0000', fs: 14, ff: 'Arial' },
          },
          B1: {
            v: '1234.5',
            s: { fmt: 'currency', dec: 2, cur: '€', bg: '#ffff00', al: 'center', va: 'm', wrap: true },
          },
          C1: { v: '46086', s: { fmt: 'date' }, n: { a: 'Гуля', t: 'Birinchi\nikkinchi' } },
          D1: { v: "'007" },
          A2: { v: 'TRUE', s: { nf: '[Red]-0;"a"' } },
          B2: { v: '=SUM(B1,Ikki!A1)&"x"', s: { unlocked: true } },
          C2: { s: { bd: { t: 1, r: 2, b: 3 } } },
          D2: { n: { a: 'Kelvara', t: 'yolgʻiz' } },
          E2: { v: '_x0041_' },
          F3: { s: {} },
          F4: { v: 'oddiy' },
        },
        colS: [
          { first: 2, last: 3, s: { i: true } },
          { first: 5, last: 16383, s: { fmt: 'date', b: true } },
        ],
        rowS: [
          { first: 1, last: 1, s: {} },
          { first: 8, last: 9, s: { bg: '#ffff00' } },
        ],
        colW: { 0: 120, 3: 40 },
        rowH: { 1: 60 },
        merges: [{ r1: 4, c1: 0, r2: 5, c2: 2 }],
        hidC: { 3: true },
        hidR: { 7: true },
        ...{
          freezeR: 1,
          freezeC: 2,
          gridOff: true,
          tab: '#0f766e',
          protect: { on: true, raw: '<sheetProtection sheet="1" password="CC1A"/>' },
        },
        filter: { r: 0, c1: 0, c2: 4, ex: {}, last: 1 },
      },
      { ...newSheet('Ikki'), cells: { A1: { v: '5' } }, hidden: true },
    ],
    active: 0,
    names: [{ name: 'Narx', ref: 'Ikki!$A$1', sheet: 'Ikki', comment: 'izoh' }],
    keep: { vba: btoa('makros') },
  }
  // Macros need the kind xlsm; in the default kind they are reported as a loss, and the list here
  // couldn't be empty.
  const { bytes, losses } = await write(workbook, 'xlsm')
  expect(losses).toEqual([])
  expect((await read(bytes, 'xlsm')).workbook).toEqual(workbook)
})

test('formulas carry fresh values, and arrays the cells that they fill', async () => {
  // The word in I2 and L2 blocks the arrays above it. A2 is empty and counts as 0, so E1 is 2*2 +
  // 0 = 4. H1 refers to itself, and G1 begins with an equals sign but is no formula.
  const { workbook } = bookOf({
    A1: '2',
    B1: '=A1*2',
    C1: '=SEQUENCE(2)',
    D1: '=1/0',
    E1: '=SUM(A1:A2*2)',
    F1: '=@A1:A2',
    G1: '=== Jami ===',
    H1: '=H1+1',
    I1: '={1;2}',
    I2: 'band',
    J1: '=SUM(C1#)',
    K1: '=_BOUND(MINVERSE(A4:B5);2;1)',
    L1: '=_BOUND(A1:A2;2;1)',
    L2: 'band',
    M1: '#CIRC!',
  })
  // The attribute cm="1" marks an array that finds its own size; K1, bound to 2 rows and 1 column,
  // is written without it and with its whole area. A blocked array has only its own cell as ref
  // and #VALUE! as its value. H1 has no value at all, and G1 goes to the shared strings.
  const xml = await partOf(workbook, 'xl/worksheets/sheet1.xml')
  for (const cell of [
    '<c r="B1"><f>A1*2</f><v>4</v></c>',
    '<c r="C1" cm="1"><f t="array" ref="C1:C2">_xlfn.SEQUENCE(2)</f><v>1</v></c>',
    '<c r="C2"><v>2</v></c>',
    '<c r="D1" t="e"><f>1/0</f><v>#DIV/0!</v></c>',
    '<c r="E1"><f t="array" ref="E1">SUM(A1:A2*2)</f><v>4</v></c>',
    '<c r="F1"><f>A1:A2</f><v>2</v></c>',
    '<c r="G1" t="s"><v>0</v></c>',
    '<c r="H1"><f>H1+1</f></c>',
    '<c r="I1" t="e" cm="1"><f t="array" ref="I1">{1;2}</f><v>#VALUE!</v></c>',
    '<c r="J1"><f>SUM(_xlfn.ANCHORARRAY(C1))</f><v>3</v></c>',
    // An error fills the area of its array, too.
    '<c r="K1" t="e"><f t="array" ref="K1:K2">MINVERSE(A4:B5)</f><v>#VALUE!</v></c>',
    '<c r="K2" t="e"><v>#VALUE!</v></c>',
    '<c r="L1" t="e" cm="1"><f t="array" ref="L1">A1:A2</f><v>#VALUE!</v></c>',
  ])
    expect(xml).toContain(cell)
  const [sheet] = (await read((await write(workbook)).bytes)).workbook.sheets
  expect(sheet?.cells.M1?.v).toBe('#CIRC!')
})

test('names become legal and unique, and formulas follow', async () => {
  const { workbook } = bookOf({ A1: "='Narx/2026'!A1+soni+'narx2026'!A1" }, { A1: '1' }, { A1: '2' })
  // A sheet name can't contain a question mark or a slash, and two names that differ only in case
  // count as the same.
  for (const [i, name] of ['?', 'Narx/2026', 'narx2026'].entries())
    Object.assign(workbook.sheets[i] ?? {}, { name })
  workbook.names = [
    { name: 'soni', ref: "'Narx/2026'!$A$1" },
    { name: 'Soni', ref: '5' },
  ]
  const { workbook: found } = await read((await write(workbook)).bytes)
  // Without its slash the second name would equal the third but for case. The third was legal from
  // the start and keeps its name, though it comes later; the changed one gets the number. Formulas
  // and defined names have to follow, or they would point to the wrong sheet.
  expect(found.sheets.map(({ name }) => name)).toEqual(['Varaq1', 'Narx2026 (2)', 'narx2026'])
  expect(found.sheets[0]?.cells.A1?.v).toBe("='Narx2026 (2)'!A1+soni+'narx2026'!A1")
  expect(found.names).toEqual([
    { name: 'soni', ref: "'Narx2026 (2)'!$A$1" },
    { name: 'Soni_2', ref: '5' },
  ])
})

test('what the file has no place for is named', async () => {
  // A cell holds at most 32 767 characters, so 7 233 of these 40 000 are cut. The list of choices
  // is 400 characters long, and the macros have no place in the default kind.
  const { workbook, sheet } = bookOf({ A1: 'a'.repeat(40_000) })
  sheet.dv = [{ sqref: 'A1', type: 'list', f1: `"${'a,'.repeat(200)}"` }]
  workbook.keep = { vba: btoa('makros') }
  const { bytes, losses } = await write(workbook)
  expect(losses).toEqual([
    '32 767 belgidan uzun matnlarning oxiri',
    'maʼlumotlarni tekshirish qoidalari',
    'makroslar',
  ])
  expect((await read(bytes)).workbook.sheets[0]?.cells.A1?.v).toHaveLength(32_767)
})

test.each([
  ['xlsx', 'sheet.main+xml'],
  ['xltx', 'template.main+xml'],
  ['xlsm', 'sheet.macroEnabled.main+xml'],
] as const)('a file of the kind %s says so', async (kind, type) => {
  expect(await partOf(bookOf({}).workbook, '[Content_Types].xml', kind)).toContain(type)
})

test('what the sheet does not draw of a look goes back with its cell, until that look is changed', async () => {
  // Index 1 of the cell formats has a pattern fill, a dashed red border and a turned, indented
  // text. Both cells use it, and both use the same shared string with a bold second half.
  const xf = (attributes: string, content = '') => `<xf numFmtId="0" fontId="0" ${attributes}>${content}</xf>`
  const styles = part(
    'styleSheet',
    `<fonts><font><sz val="11"/></font></fonts>
    <fills><fill><patternFill/></fill><fill><patternFill patternType="gray125"/></fill>
      <fill><patternFill patternType="darkGrid"><fgColor indexed="22"/></patternFill></fill></fills>
    <borders><border/><border><left style="dashed"><color rgb="FFFF0000"/></left></border></borders>
    <cellXfs>${xf('fillId="0" borderId="0"')}${xf(
      'fillId="2" borderId="1"',
      '<alignment textRotation="45" indent="2"/>',
    )}</cellXfs>`,
  )
  const texts = part('sst', '<si><r><t>ol</t></r><r><rPr><b/><color indexed="10"/></rPr><t>ma</t></r></si>')
  const cells = '<row><c t="s" s="1"><v>0</v></c><c t="s" s="1"><v>0</v></c></row>'
  const { workbook } = await read(
    await sheetFile([['Varaq', `<sheetData>${cells}</sheetData>`]], {
      parts: { 'xl/styles.xml': styles, 'xl/sharedStrings.xml': texts },
    }),
  )
  const [sheet] = workbook.sheets
  if (!sheet) throw new Error('The sheet is gone')
  // Only B1 is changed. Its look is replaced by a new object instead of being altered in place, so
  // that A1, read from the same format, can't change along with it.
  editCell(sheet, 0, 1, cell => {
    cell.v = 'nok'
    cell.s = { ...cell.s, bd: { b: 1 } }
  })
  const look = await partOf(workbook, 'xl/styles.xml')
  // The first border is the default and is skipped. A1 keeps the dashed line, while B1, whose
  // borders were set anew, has an empty left side.
  expect(look.match(/<border>.*?<\/border>/g)?.slice(1)).toEqual([
    '<border><left style="dashed"><color rgb="FFFF0000"/></left></border>',
    expect.stringContaining('<left/>'),
  ])
  // Palette colours are written out as RGB: index 22 is C0C0C0, and index 10 in the text below is
  // FF0000.
  expect(look).toMatch(/darkGrid"><fgColor rgb="FFC0C0C0"/)
  expect(look).toContain('<alignment textRotation="45" indent="2"/>')
  // The untouched text keeps its two runs; the edited one is a plain string with no trace of the
  // bold.
  expect((await partOf(workbook, 'xl/sharedStrings.xml')).replace(/^.*?<si>/s, '')).toBe(
    '<r><t>ol</t></r><r><rPr><b/><color rgb="FFFF0000"/></rPr><t>ma</t></r></si><si><t>nok</t></si></sst>',
  )
})

test('a sum through several sheets counts one that comes between, and is written as what it was', async () => {
  const workbook: Workbook = {
    sheets: ['Yanvar', 'Fevral 2026', 'Yil'].map((name, i) => ({
      ...newSheet(name),
      cells: { A1: { v: i < 2 ? `${10 ** i}` : "=SUM((Yanvar!A1;'Fevral 2026'!A1))" } },
    })),
    active: 0,
  }
  // The copy lands at index 1, between the two sheets that the sum names, and moves Yil from index
  // 2 to 3.
  expect(copySheet(workbook, 0)).toBe(1)
  const evaluation = createEvaluation({ workbook: () => workbook })
  // The sheets hold 1, 1 and 10: the copy is counted although the formula names only the first and
  // the last. A sum over just the two named cells would be 11.
  expect(evaluation.value(3, 0, 0)).toBe(12)
  // The union of two cells goes out as a range of sheets, which covers the one between them
  // without naming it.
  expect(await partOf(workbook, 'xl/worksheets/sheet4.xml')).toContain("<f>SUM('Yanvar:Fevral 2026'!A1)</f>")
})
