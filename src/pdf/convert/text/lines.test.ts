/*
 * Tests the way from loose pieces of a page to lines, columns, tables and paragraphs. `item`
 * derives the width from the number of letters, 5 points each at size 10, so that edges and gaps
 * can be worked out by hand. Aligned tables and paragraphs are tested on what `groupLines`
 * returns; reading order, grids and cuts at rules get plain boxes, rules or pieces.
 */
import { expect, test } from 'vitest'
import type { Rule } from '../drawn/drawings'
import { gridsOf } from '../drawn/grids'
import { cutAtRules } from '../page-content'
import { withAlignedTables } from './aligned'
import { inColumns } from './columns'
import { groupLines, type TextItem } from './lines'
import { paragraphsOf } from './paragraphs'

/** Letters are half as wide as the size. */
const item = (s: string, x: number, y: number, size = 10): TextItem => ({
  ...{ s, x, y, size, w: (s.length * size) / 2, rot: false },
  ...{ n: s.replace(/\s/g, '').length, font: '', b: false },
})

test('pieces become lines: words keep their spaces, wide gaps are tabs, raised signs stay with their line', () => {
  // The gap of 2.5 before 'uy' is more than 0.17 of the size and gives a space; the 160 before 'A.
  // Karimov' is more than 1.25 of it and gives a tab. The '2' is 4 points higher, too far for its
  // size of 6, so it first forms a group of its own and `withRaised` brings it back.
  const lines = groupLines([
    item('Direktor', 0, 50),
    item('A. Karimov', 200, 50.8),
    item('uy', 12.5, 20),
    item('Bu', 0, 20),
    item('2', 22.5, 16, 6),
    item('.', 25.5, 20),
    item('  ', 0, 70),
  ])
  expect(lines.map(({ text }) => text)).toEqual(['Bu uy2.', 'Direktor\tA. Karimov'])
  // The raised sign is too small to count for the baseline, which stays at 20; the top lies 0.82
  // of the size above it.
  expect(lines[0]).toMatchObject({ maxSize: 10, top: 20 - 8.2 })
})

test('a justified line before a long word stays a line of words, heads of columns stay apart', () => {
  // The words end at 40, 105 and 160, so both gaps are 20: wide enough for tabs, but equal. Only a
  // single segment close below, beginning before x 60 and ending no further right, turns them into
  // spaces.
  const words = [item('2. Shtat', 0, 0), item('jadvaliga', 60, 0), item('muvofiq', 125, 0)]
  const textOf = (below: readonly TextItem[]) => groupLines([...words, ...below])[0]?.text
  expect(textOf([item('belgilansin.', 20, 12)])).toBe('2. Shtat jadvaliga muvofiq')
  expect(textOf([item('12', 0, 12), item('5', 60, 12)])).toBe('2. Shtat\tjadvaliga\tmuvofiq')
  expect(textOf([])).toBe('2. Shtat\tjadvaliga\tmuvofiq')
})

test('columns are read one after the other, a title across them first', () => {
  const column = (x: number, name: string) =>
    [40, 52, 64, 76].map((y, i) => ({ x, y, right: x + 200, bottom: y + 10, name: `${name}${i + 1}` }))
  // The title reaches across the gap from 200 to 220. The right column is passed in first, so the
  // order can't come from the input.
  const title = { x: 100, y: 10, right: 320, bottom: 24, name: 'title' }
  const parts = inColumns([...column(220, 'right'), title, ...column(0, 'left')])
  expect(parts.flatMap(({ pieces }) => pieces.map(({ name }) => name)).join(' ')).toBe(
    'title left1 left2 left3 left4 right1 right2 right3 right4',
  )
})

/**
 * `at` is the height of a level rule but the x of an upright one; `from` and `to` run along the
 * rule.
 */
const level = (at: number, from: number, to: number): Rule => ({ level: true, at, from, to })
const upright = (at: number, from: number, to: number): Rule => ({ level: false, at, from, to })

test('lines that meet are a table; where one is missing, cells are joined', () => {
  const frame = [
    level(0, 0, 200),
    level(20, 0, 200),
    level(40, 0, 200),
    upright(0, 0, 40),
    upright(200, 0, 40),
  ]
  // The upright rule at 100 begins only at 20, so the upper row is one cell over two columns. The
  // level rule at 300 meets no other and makes no grid.
  const [grid, ...others] = gridsOf([...frame, upright(100, 20, 40), level(300, 0, 50)])
  expect(others).toEqual([])
  expect(grid?.cells.map(({ row, column, columns }) => [row, column, columns])).toEqual([
    [0, 0, 2],
    [1, 0, 1],
    [1, 1, 1],
  ])
})

test('a text that runs over the line between two cells is cut at the space', () => {
  // '1001' ends at 20 and its space at 25, so the rule at 23 falls into the space.
  const parts = cutAtRules(item('1001 Guruch, Lazer', 0, 10), [upright(23, 0, 20)])
  expect(parts.map(({ s }) => s)).toEqual(['1001', 'Guruch, Lazer'])
})

test('pieces under one another are a table, numbered texts are not', () => {
  const rows = (first: readonly string[]) =>
    withAlignedTables(
      groupLines(first.flatMap((s, i) => [item(s, 0, 12 * i), item(`Matn ${s}`, 60, 12 * i)])),
    )
  expect(rows(['Olma', 'Nok', 'Uzum'])).toMatchObject([{ rows: { length: 3 }, columns: { length: 2 } }])
  // The places are the same as above; only the first texts differ, and the three lines stay apart.
  expect(rows(['1.', '2.', '3.'])).toHaveLength(3)
})

test('every row of a table without lines keeps all lines of its cells, the last one too', () => {
  const row = (y: number) => [
    item('01.03', 0, y),
    item('250 000', 60, y),
    ...['Shartnoma', 'boʻyicha', 'toʻlov'].map((s, i) => item(s, 120, y + 12 * i)),
  ]
  // Rows begin 40 apart, while the lines of the last cell are 12 apart. No row follows the third
  // one to show where its cell ends.
  const [table, ...others] = withAlignedTables(groupLines([0, 40, 80].flatMap(row)))
  expect(others).toEqual([])
  const words =
    table && 'rows' in table && table.rows.map(cells => cells[2]?.map(({ text }) => text).join(' '))
  expect(words).toEqual(Array(3).fill('Shartnoma boʻyicha toʻlov'))
})

test('a paragraph ends where its last line has room for more, and at signs of lists', () => {
  const texts = [
    'Ijrochi ishni shartnomada aytilgan muddatda topshiradi va',
    'buyurtmachi uni qabul qiladi.',
    'Narx oʻzgarmaydi; toʻlov ikki qismda amalga oshiriladi, ya',
    'ni oldindan va keyin.',
    '1. Birinchi ish;',
    '2. Ikkinchi ish.',
  ]
  const lines = groupLines(texts.map((text, i) => item(text, 0, 12 * i)))
  // The second line ends at 145 and leaves 150 points, plenty for 'Narx', so a paragraph ends
  // there. The third ends at 290, where 'ni' had no room, so the text goes on.
  const paragraphs = paragraphsOf(lines, { left: 0, right: 295 })
  expect(paragraphs.map(paragraph => paragraph.lines.length)).toEqual([2, 2, 1, 1])
  expect(paragraphs.map(({ marker }) => marker)).toEqual([undefined, undefined, '1. ', '2. '])
})
