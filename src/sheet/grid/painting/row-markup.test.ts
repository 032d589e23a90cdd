// What the cells of a row look like. The measure counts 7 px for a letter, so "abcdefghij" needs 70 px.
import { expect, test } from 'vitest'
import { parseAddr } from '../../../formula/addresses'
import { createGeometry } from '../../../workbook/places/geometry'
import { type CellRecord, newSheet, type SheetModel } from '../../../workbook/workbook'
import { mergeAt } from '../places/merges'
import { markupOf, rowCells } from './row-markup'
import { estimateWidth } from './texts/text-size'
import type { Painting } from './types'

type Cells = Record<string, CellRecord>

/**
 * Puts the row of `address` through rowCells, 26 columns wide, and returns the markup of that one
 * cell. `more` overrides parts of the sheet, `look` parts of the painting.
 */
function painted(
  cells: Cells,
  address: string,
  more: Partial<SheetModel> = {},
  look: Partial<Painting> = {},
) {
  const sheet = { ...newSheet('V'), cells, ...more }
  const place = parseAddr(address) ?? { r: 0, c: 0 }
  const painting: Painting = {
    sheet,
    geometry: createGeometry(sheet, { rows: 100, cols: 26 }, { filtered: new Set(), natural: new Map() }),
    measure: estimateWidth,
    rule: null,
    button: () => null,
    mergeOf: (r, c) => mergeAt(sheet.merges, { r, c }),
    // No window cuts into a merge here, so the row that draws it is simply its first.
    mergesWith: r => sheet.merges.filter(merge => merge.r1 === r),
    // parseFloat reads as far as it can, so a number with a decimal comma, such as 0,666666666667,
    // gets the class 'num' too.
    text: (_r, _c, cell) => ({
      text: cell?.v ?? '',
      cls: Number.isFinite(Number.parseFloat(cell?.v ?? '')) ? 'num' : '',
    }),
    ...look,
  }
  const all = rowCells(
    painting,
    place.r,
    Array.from({ length: 26 }, (_, c) => c),
    0,
  )
  // A cell that isn't drawn gives an empty string, which is what the merge test expects of a
  // covered cell.
  return all.map(markupOf).find(markup => markup.includes(`data-c="${place.c}"`)) ?? ''
}

const long = 'a'.repeat(30)

// The 30 letters need 210 px and a column has 80. So the text takes three columns, 240 less 6 px,
// or two when C1 holds a value, 160 less 6.
test.each<[string, Cells, string]>([
  ['runs on over empty cells', { A1: { v: long } }, 'width:234px'],
  ['stops at a value', { A1: { v: long }, C1: { v: 'x' } }, 'width:154px'],
  ['keeps to its cell beside one', { A1: { v: long }, B1: { v: 'x' } }, '<span class="cv">'],
])('a long text %s', (_title, cells, part) => {
  expect(painted(cells, 'A1')).toContain(part)
})

// B1 lies between two hidden columns whose texts would both run over it, one from the left and one
// from the right.
test('a text in a hidden column stays hidden', () => {
  const cells = { A1: { v: long }, C1: { v: long, s: { al: 'right' as const } } }
  expect(painted(cells, 'B1', { hidC: { 0: true, 2: true } })).not.toContain('crossed')
})

// Aligned right, the text covers B to D and starts two columns back, 3 - 160 = -157. Centred, it
// covers C to E from 3 - 80 = -77, and the indent shares out what is left: (234 - 210) / 2 = 12.
test.each([
  ['right', 'left:-157px;width:234px"'],
  ['center', 'left:-77px;width:234px;text-align:left;text-indent:12px"'],
] as const)('a long text that is aligned %s runs on to its own side', (al, css) => {
  const cells = { D1: { v: long, s: { al } } }
  expect(painted(cells, 'D1')).toContain(css)
  expect(painted(cells, 'C1')).toContain('crossed')
  expect(painted({ ...cells, C1: { v: 'x' }, E1: { v: 'x' } }, 'D1')).toContain('<span class="cv">')
})

// The text crosses B1 and ends within C1, so C1 keeps its line.
test('a text from the left hides the grid lines of the cells that it crosses', () => {
  const cells = { A1: { v: long } }
  expect(painted(cells, 'B1')).toContain('crossed')
  expect(painted(cells, 'C1')).not.toContain('crossed')
})

// All of these are wider than 80 px and marked as cut. The first two get no short form; the others
// are rounded until they fit, so 0,66666667 has 10 characters and needs 70 px.
test.each([
  ['1234567890123', undefined],
  ['1,23457e+15000', undefined],
  ['0,666666666667', '0,66666667'],
  ['-123456789,55', '-123456790'],
  ['12345678901,5', '12345678902'],
])('in place of the number %s, too long for its cell, stands %s', (v, short) => {
  const markup = painted({ A1: { v } }, 'A1')
  expect([markup.includes('cut'), /data-short="(.*?)"/.exec(markup)?.[1]]).toEqual([true, short])
})

// Eleven digits need 77 px: more than the 74 inside the edges, less than the 80 of the column. So
// the number is tight but not cut.
test('a number doesn’t wrap, and takes the space at the edges before it is cut', () => {
  const markup = painted({ A1: { v: '12345678901', s: { wrap: true } } }, 'A1')
  expect(markup).toContain('class="num tight"')
})

// The column is 6 px wide, less than a single character of 7.
test('a number in a column that is nearly closed still shows a piece of a sign', () => {
  expect(painted({ A1: { v: '12345' } }, 'A1', { colW: { 0: 6 } })).toContain('class="num cut tight"')
})

// The upper line of B2 is drawn by B1 and its left one by A2. The quote that ends the string
// expected for B2 proves that it doesn't draw them a second time.
test('neighbours share one line between them', () => {
  const cells: Cells = { B2: { s: { bd: { t: 2, l: 1, r: 1, b: 3 } } }, A1: { s: { bd: { t: 1, l: 1 } } } }
  expect(painted(cells, 'B1')).toContain('border-bottom:2px solid #000')
  expect(painted(cells, 'A2')).toContain('border-right:1px solid #000')
  expect(painted(cells, 'B2')).toContain('border-bottom:3px double #000;border-right:1px solid #000;"')
  // Nobody stands above or left of the first cell: it draws those lines itself.
  expect(painted(cells, 'A1')).toContain('inset 0 1px 0 #000,inset 1px 0 0 #000')
})

// Three columns of 80 px give the 240, two rows of 21 the 42.
test('a merge is one cell over its whole area, the covered ones are left out', () => {
  const merges = [{ r1: 0, c1: 0, r2: 1, c2: 2 }]
  expect(painted({ A1: { v: 'x' } }, 'A1', { merges })).toMatch(/width:240px;height:42px.*x/)
  expect(painted({}, 'B1', { merges })).toBe('')
})

test('rules win over the style of the cell; a bar leaves its rest to the fill', () => {
  const cells = { A1: { v: 'x', s: { fc: '#111111', bg: '#222222', b: true as const } } }
  // `b: false` has to win over the bold of the cell, so a rule's false must not be taken for a
  // missing value.
  const rule = () => ({ fc: '#00ff00', b: false, bar: { pct: 42.5, color: '#638ec6' } })
  const markup = painted(cells, 'A1', {}, { rule })
  expect(markup).toContain('color:#00ff00')
  expect(markup).toContain('#638ec633 42.5%,#222222 42.5%')
  expect(markup).not.toContain('font-weight')
})

test('nothing from a file gets out of its place in the markup', () => {
  const evil = '"><img src=x onerror=alert(1)>'
  const style = { fc: evil, bg: evil, ff: evil, fs: evil, al: evil } as unknown as CellRecord['s']
  const markup = painted({ A1: { v: evil, s: style, n: { a: evil, t: evil } } }, 'A1')
  // The pattern spans the whole cell: no attribute or text may hold a quote or bracket that would
  // end it early, and nothing may stand beside the text and the mark of the note.
  expect(markup).toMatch(
    /^<td(?: [\w-]+="[^"<>]*")+><span class="cv">[^<>]*<\/span><span class="cmt-ind"><\/span><\/td>$/,
  )
})

test('a merged heading bears the filter button of its last row', () => {
  const merges = [{ r1: 0, c1: 0, r2: 1, c2: 0 }]
  // The button belongs to row 1 alone while the merge is drawn from row 0, so it shows up only if
  // the last row is asked.
  const button = (r: number) => (r === 1 ? { on: false } : null)
  expect(painted({ A1: { v: 'Tovar' } }, 'A1', { merges }, { button })).toContain('fbtn')
})
