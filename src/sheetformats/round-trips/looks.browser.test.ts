// What a file says of looks in its own words, and what the suite writes when somebody has changed them.
import { expect, test } from 'vitest'
import { readZip } from '../../shell/zip/read'
import { editCell } from '../../workbook/cells'
import { createEvaluation } from '../../workbook/evaluation/evaluation'
import { takeTyped, typedValue } from '../../workbook/values/typed-value'
import type { CellStyle, Workbook } from '../../workbook/workbook'
import { part, read, sheetFile } from '../testing'
import { writeWorkbook } from '../write-workbook'

/**
 * This font is number 0 and THEMED number 1 in the styles that `opened` builds.
 */
const USUAL = '<font><sz val="10"/><name val="Arial"/><family val="2"/></font>'
const THEMED =
  '<font><b/><sz val="10"/><color theme="4" tint="-0.25"/><name val="Arial"/><family val="2"/></font>'
/**
 * One accent colour is enough to give `theme="4"` something to point to.
 */
const THEME =
  '<a:theme xmlns:a="http://schemas.openxmlformats.org/drawingml/2006/main"><a:themeElements><a:clrScheme name="x"><a:accent1><a:srgbClr val="4472C4"/></a:accent1></a:clrScheme></a:themeElements></a:theme>'

/** Each format as a cell of the first row. */
async function opened(formats: readonly string[]): Promise<Workbook> {
  // The format before the ones under test is number 0, the usual one, so theirs begin with 1.
  // `Yaxshi` is listed before `Standard` although its `xfId` is the higher one, which lets a test
  // see the order in which they are written.
  const styles = part(
    'styleSheet',
    `<numFmts count="1"><numFmt numFmtId="170" formatCode="mm/dd/yyyy"/></numFmts>
    <fonts>${USUAL}${THEMED}</fonts><fills><fill><patternFill/></fill></fills><borders><border/></borders>
    <cellStyleXfs><xf numFmtId="0" fontId="0"/><xf numFmtId="0" fontId="1" applyNumberFormat="0"/></cellStyleXfs>
    <cellXfs><xf numFmtId="0" fontId="0" xfId="0"/>${formats.join('')}</cellXfs>
    <cellStyles><cellStyle name="Yaxshi" xfId="1" builtinId="26" customBuiltin="1"/><cellStyle name="Standard" xfId="0" builtinId="0"/></cellStyles>`,
  )
  // The value is a text of digits: taken for a number it would lose its zeros. Cells and row bear
  // no addresses, so their places follow from their order.
  const cells = formats.map((_, i) => `<c s="${i + 1}" t="str"><v>007</v></c>`)
  const bytes = await sheetFile([['A', `<sheetData><row>${cells.join('')}</row></sheetData>`]], {
    parts: { 'xl/styles.xml': styles, 'xl/theme/theme1.xml': THEME },
  })
  return (await read(bytes)).workbook
}

/**
 * `format` gives the XML of the format that a cell has in the written file. Its number is the
 * cell's position among those written, which is its column as long as the first row has no gaps.
 */
async function written(workbook: Workbook): Promise<{ styles: string; format(c: number): string }> {
  const { bytes } = await writeWorkbook(workbook, createEvaluation({ workbook: () => workbook }))
  const parts = await readZip(bytes)
  const text = (name: string) => new TextDecoder().decode(parts.get(`xl/${name}.xml`))
  const [styles, sheet] = [text('styles'), text('worksheets/sheet1')]
  // The search is confined to `cellXfs`, because `cellStyleXfs` holds `xf` elements too. A match
  // ends at the first `/>`, so a format with a child inside is cut off behind that child; this is
  // enough for finding `protection`.
  const formats = /<cellXfs.*<\/cellXfs>/.exec(styles)?.[0].match(/<xf .*?(?:\/>|<\/xf>)/g) ?? []
  // A cell without `s` has format 0, hence the default.
  const numbers = [...sheet.matchAll(/<c r="\w+"(?: s="(\d+)")?/g)].map(([, number = '0']) => Number(number))
  return { styles, format: c => formats[numbers[c] ?? 0] ?? '' }
}

test('named styles, fonts and colours of a theme go back as they came', async () => {
  const workbook = await opened([
    '<xf numFmtId="0" fontId="1" xfId="1"/>',
    '<xf numFmtId="0" fontId="0" xfId="0"/>',
  ])
  const { styles, format } = await written(workbook)
  // The second font still names its colour by theme and tint; a plain colour computed from them
  // would no longer follow the theme.
  expect(styles).toContain(`<fonts count="2">${USUAL}${THEMED}</fonts>`)
  expect(styles).toMatch(
    /<cellStyleXfs count="2"><xf [^>]*fontId="0"[^>]*\/><xf [^>]*fontId="1"[^>]* applyNumberFormat="0"\/>/,
  )
  // The styles come out by `xfId`, so `Standard` is now first, and `customBuiltin` is still there.
  expect(styles).toContain(
    '<cellStyles count="2"><cellStyle name="Standard" xfId="0" builtinId="0"/><cellStyle name="Yaxshi" xfId="1" builtinId="26" customBuiltin="1"/></cellStyles>',
  )
  // Without flags a cell goes on to follow its style.
  expect(format(0)).toBe(
    '<xf numFmtId="0" fontId="1" fillId="0" borderId="0" xfId="1" applyNumberFormat="1"/>',
  )
  expect(format(1)).toBe('<xf numFmtId="0" fontId="0" fillId="0" borderId="0" xfId="0"/>')
})

// A case gives the format, the change, and what must stand in the file before and after it. The
// numbers 14, 58 and 44 stay until another format is chosen, which brings 2 or 1. The custom 170
// is numbered anew as 164, and being a date already it keeps that when it is made one. Unlocking a
// cell leaves `hidden` beside it.
test.each<[string, CellStyle, string, string]>([
  ['<xf numFmtId="14"/>', { fmt: 'number' }, 'numFmtId="14"', 'numFmtId="2"'],
  ['<xf numFmtId="58"/>', { fmt: 'number' }, 'numFmtId="58"', 'numFmtId="2"'],
  ['<xf numFmtId="44"/>', { nf: '0' }, 'numFmtId="44"', 'numFmtId="1"'],
  ['<xf numFmtId="170"/>', { fmt: 'date' }, 'numFmtId="164"', 'numFmtId="164"'],
  [
    '<xf><protection hidden="1"/></xf>',
    { unlocked: true },
    '<protection hidden="1"/>',
    '<protection locked="0" hidden="1"/>',
  ],
  ['<xf quotePrefix="1"/>', {}, 'quotePrefix="1"', 'quotePrefix="1"'],
])('a cell with the format %s has it until it gets %j', async (format, change, kept, changed) => {
  const workbook = await opened([format])
  // Written once untouched: reading alone must not replace the format by one of the suite's own.
  expect((await written(workbook)).format(0)).toContain(kept)
  const [sheet] = workbook.sheets
  // The change is laid over the style that the cell has, so whatever it doesn't mention stays.
  if (sheet) editCell(sheet, 0, 0, cell => Object.assign(cell, { s: { ...cell.s, ...change } }))
  expect((await written(workbook)).format(0)).toContain(changed)
})

test.each([
  '<dxf><border><left style="thin"><color rgb="FFFF0000"/></left></border></dxf>',
  '<dxf><fill><patternFill patternType="lightUp"><fgColor theme="4"/></patternFill></fill></dxf>',
  '<dxf><font><b/><color theme="4"/></font></dxf>',
])('a rule goes on to lay %s over its cells', async format => {
  // The styles contain a single format for rules, number 0, and the rule below points to it.
  const styles = part('styleSheet', `<cellXfs><xf/></cellXfs><dxfs count="1">${format}</dxfs>`)
  // The formula is 1, so the rule holds for its cell whatever that contains.
  const rule =
    '<conditionalFormatting sqref="A1"><cfRule type="expression" dxfId="0" priority="1"><formula>1</formula></cfRule></conditionalFormatting>'
  const bytes = await sheetFile([['A', `<sheetData/>${rule}`]], {
    parts: { 'xl/styles.xml': styles, 'xl/theme/theme1.xml': THEME },
  })
  // The whole format has to be found letter for letter, with its pattern, border or theme colour.
  expect((await written((await read(bytes)).workbook)).styles).toContain(format)
})

test('a text typed behind an apostrophe stays a text elsewhere, too, and a number typed over it a number', async () => {
  // The first cell starts with the mark for a text and gets a 7; the second starts without it and
  // gets '007.
  const workbook = await opened(['<xf quotePrefix="1"/>', '<xf/>'])
  const [sheet] = workbook.sheets
  if (sheet)
    for (const [c, text] of ['7', "'007"].entries())
      editCell(sheet, 0, c, cell => takeTyped(cell, typedValue(text, cell.s)))
  const { format } = await written(workbook)
  // The number has taken the mark away from the first cell, and the apostrophe has given it to the
  // second. Without it another program could take 007 for the number 7 once the cell is edited.
  expect([0, 1].map(i => format(i).includes('quotePrefix="1"'))).toEqual([false, true])
})
