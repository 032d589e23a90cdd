/*
 * Checks how tables of a word file come out as HTML: their rows, merged cells, head, conditional
 * formats, borders and widths. The tests put markup together with `row` and `cell`; `table` wraps
 * it into a file, reads it with `readDocx` and hands back the resulting element. That element is
 * never attached to the page, so the expectations rest on structure, classes and inline styles,
 * not on computed ones.
 */
import { expect, test } from 'vitest'
import { p, part, r, v, wordFile } from '../../fixture'
import { readDocx } from '../read-docx'

async function table(content: string, styles = ''): Promise<HTMLTableElement> {
  const file = await wordFile(`<w:tbl>${content}</w:tbl>`, { 'word/styles.xml': part('w:styles', styles) })
  const root = document.createElement('div')
  root.innerHTML = (await readDocx(file)).html
  // The first match in document order is the outer table, also when a cell holds another one.
  const found = root.querySelector('table')
  if (!found) throw new Error('No table')
  return found
}
const row = (cells: string, properties = '') => `<w:tr><w:trPr>${properties}</w:trPr>${cells}</w:tr>`
const cell = (text: string, properties = '') => `<w:tc><w:tcPr>${properties}</w:tcPr>${p(text)}</w:tc>`
/**
 * One string for each row, its cells parted by commas; a row without cells gives an empty string.
 */
const texts = (rows: Iterable<HTMLTableRowElement>) =>
  [...rows].map(({ cells }) => [...cells].map(({ textContent }) => textContent).join())

test('rows and cells are found inside content controls', async () => {
  const control = (content: string) => `<w:sdt><w:sdtContent>${content}</w:sdtContent></w:sdt>`
  // The second control holds a row and, inside it, another control with a row, so the search has
  // to go down more than one level.
  const found = await table(
    row(cell('a') + control(cell('b'))) + control(row(cell('c')) + control(row(cell('d')))),
  )
  expect(texts(found.rows)).toEqual(['a,b', 'c', 'd'])
})

test('the paragraph that must end a cell behind a table takes no room', async () => {
  const inner = `<w:tbl>${row(cell('a'))}</w:tbl>`
  // Both cells end with a paragraph behind the inner table. The empty one is dropped, so the table
  // is last; the one with text stays.
  const found = await table(row(`<w:tc>${inner}<w:p/></w:tc><w:tc>${inner}${p('b')}</w:tc>`))
  expect([...(found.rows[0]?.cells ?? [])].map(({ lastElementChild }) => lastElementChild?.tagName)).toEqual([
    'TABLE',
    'P',
  ])
})

test('merged cells reach down, and a row may begin further to the right', async () => {
  const found = await table(
    row(cell('a', '<w:vMerge w:val="restart"/>') + cell('b', v('gridSpan', 2))) +
      row(cell('', '<w:vMerge/>') + cell('c') + cell('d')) +
      row(cell('e') + cell('f'), v('gridBefore', 1)),
  )
  // The cell that continues the merge isn't written, so the second row starts with c. The skipped
  // grid column of the third row becomes an empty cell, hence the leading comma.
  expect(texts(found.rows)).toEqual(['a,b', 'c,d', ',e,f'])
  expect([found.rows[0]?.cells[0]?.rowSpan, found.rows[0]?.cells[1]?.colSpan]).toEqual([2, 2])
})

test('the rows that repeat on every page are the head, with those into which their cells reach', async () => {
  const head = '<w:tblHeader/>'
  const found = await table(
    row(cell('a', '<w:vMerge w:val="restart"/>'), head) + row(cell('', '<w:vMerge/>')) + row(cell('c'), head),
  )
  // The second row has no header flag but comes along because a reaches into it. The third has the
  // flag and still belongs to the body, as it follows a row without one.
  expect(texts(found.tHead?.rows ?? [])).toEqual(['a', ''])
  expect(texts(found.tBodies[0]?.rows ?? [])).toEqual(['c'])
})

test('conditional formats: the last row is stronger than the first column, that than the bands', async () => {
  const condition = (type: string, fill: string, more = '') =>
    `<w:tblStylePr w:type="${type}">${more}<w:tcPr><w:shd w:fill="${fill}"/></w:tcPr></w:tblStylePr>`
  const style = `<w:style w:type="table" w:styleId="T">${condition('band1Horz', '111111')}${condition('band2Horz', '222222')}${condition(
    'firstCol',
    '333333',
    '<w:rPr><w:b/></w:rPr>',
  )}${condition('lastRow', '444444')}</w:style>`
  const look = '<w:tblPr><w:tblStyle w:val="T"/><w:tblLook w:val="04C0"/></w:tblPr>'
  const rows = [0, 1].map(() => row(cell('a') + cell('b'))).join('')
  const found = await table(look + rows + row(cell('c') + cell('d', '<w:shd w:fill="auto"/>')), style)
  const grounds = [...found.rows].map(({ cells }) =>
    [...cells].map(({ style: { backgroundColor } }) => backgroundColor.match(/\d+/)?.[0]).join(),
  )
  // The numbers are the red parts of the fills: 111111 is 17, 222222 is 34, 333333 is 51 and
  // 444444 is 68. The first column beats both bands, the last row beats the first column at c, and
  // the cell's own `auto` leaves d without a ground.
  expect(grounds).toEqual(['51,17', '51,34', '68,'])
  expect(found.rows[0]?.cells[0]?.innerHTML).toContain('font-weight:bold')
  expect(found.rows[0]?.cells[1]?.innerHTML).not.toContain('font-weight')
})

test('borders come from the frame, the inner lines and the cell; a nested table keeps its own', async () => {
  const line = (side: string) => `<w:${side} w:val="single" w:sz="8" w:color="00FF00"/>`
  const inner = `<w:tbl><w:tblPr><w:tblBorders>${line('top')}</w:tblBorders></w:tblPr>${row(cell('x'))}</w:tbl>`
  const found = await table(row(`${cell('a')}<w:tc>${inner}${p('')}</w:tc>`))
  expect(found.className).toBe('dx nb')
  expect(found.rows[0]?.cells[0]?.getAttribute('style')).not.toContain('border')
  // Border sizes count eighths of a point, so 8 gives 1pt. The outer cells must not pick up this
  // line.
  expect(found.querySelector('td td')?.getAttribute('style')).toContain('border-top:1pt solid #00FF00')
})

test('a row can have other lines than its table', async () => {
  // These properties stand directly in the row, before any `w:trPr`, so the first row is written
  // without `row`.
  const own = '<w:tblPrEx><w:tblBorders><w:top w:val="single"/></w:tblBorders></w:tblPrEx>'
  const found = await table(`<w:tr>${own}${cell('a')}</w:tr>${row(cell('b'))}`)
  expect([...found.rows].map(({ cells }) => cells[0]?.style.borderTopStyle)).toEqual(['solid', 'none'])
})

test('a fixed grid gives the widths; without one the cells do', async () => {
  const grid = '<w:tblGrid><w:gridCol w:w="1500"/><w:gridCol w:w="3000"/></w:tblGrid>'
  const fixed = await table(grid + row(cell('a', '<w:tcW w:w="900" w:type="dxa"/>') + cell(r('b'))))
  // Fifteen twentieths of a point make one pixel: 1500 and 3000 become 100px and 200px, together
  // 300px. The cell's own width of 900 loses against the grid.
  expect(fixed.getAttribute('style')).toBe('width:300px;table-layout:fixed;margin-left:-7px')
  expect([...fixed.querySelectorAll('col')].map(({ style }) => style.width)).toEqual(['100px', '200px'])
  const free = await table(
    `<w:tblPr><w:tblW w:w="2500" w:type="pct"/></w:tblPr>${row(cell('a', '<w:tcW w:w="900" w:type="dxa"/>'))}`,
  )
  // A `pct` width counts fiftieths of a percent, so 2500 is 50%; without a grid the cell's 900
  // becomes 60px.
  expect([free.style.width, free.rows[0]?.cells[0]?.style.width]).toEqual(['50%', '60px'])
})

test.each([
  ['a word that is wider than its column makes room', 'autofit', 'Muassasalararo', 'auto'],
  ['a fixed column breaks it', 'fixed', 'Muassasalararo', 'fixed'],
  ['one that is too long for the table is broken', 'autofit', 'x'.repeat(90), 'fixed'],
  ['what has room stays as the file lays it out', 'autofit', 'bir ikki uch', 'fixed'],
  ['a cell may hold a whole book', 'autofit', 'bir '.repeat(200_000), 'fixed'],
])('columns that fit their content: %s', async (_, type, text, layout) => {
  // Columns of 60px and 400px: the long word exceeds the first but would fit the table, while
  // ninety letters x exceed both together.
  const grid = '<w:tblGrid><w:gridCol w:w="900"/><w:gridCol w:w="6000"/></w:tblGrid>'
  const found = await table(
    `<w:tblPr><w:tblLayout w:type="${type}"/></w:tblPr>${grid}${row(cell(text) + cell('b'))}`,
  )
  // A table without an inline layout counts as `auto`, the value that lets the browser widen
  // columns.
  expect(found.style.tableLayout || 'auto').toBe(layout)
})
