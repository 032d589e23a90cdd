/*
 * Checks that edits to a table keep its texts, looks, merges and shares of height or width in
 * step, and that the colours of cells follow from their place, the style and the theme. The edits
 * change the table they are given, so a fresh one is built for each case and looked at afterwards.
 * Edits that follow each other in one test work on the same table, so their order matters there.
 */
import { expect, test } from 'vitest'
import type { CellLook, TableElement } from '../elements'
import { THEMES } from '../themes/built-in'
import type { DeckTheme } from '../themes/types'
import { cellColors } from './cell-colors'
import { mergeCells, splitCell } from './cells'
import { grow, leastHeights } from './heights'
import { deleteColumn, deleteRow, insertColumn, insertRow } from './lines'

const table = (more: Partial<TableElement> = {}): TableElement => ({
  ...{ id: 't', type: 'table', x: 0, y: 0, w: 300, h: 150 },
  rows: [
    ['a', 'b', 'c'],
    ['d', 'e', 'f'],
    ['g', 'h', 'i'],
  ],
  ...more,
})
/**
 * What `work` returns is dropped, such as the boolean of `deleteRow`: the edit is seen in the
 * table itself.
 */
const after = (more: Partial<TableElement>, work: (table: TableElement) => unknown) => {
  const changed = table(more)
  work(changed)
  return changed
}

// In the first case `insertRow` adds a share of 1/4, as there are four rows by then. The sum is
// 1.25, so 0.5 becomes 0.4 and 0.25 becomes 0.2, while the height grows by 150 / 3 to 200.
test.each<[name: string, Partial<TableElement>, (one: TableElement) => unknown, Partial<TableElement>]>([
  [
    'a new row takes an average height',
    { rowH: [0.5, 0.25, 0.25] },
    one => insertRow(one, 1),
    { h: 200, rowH: [0.4, 0.2, 0.2, 0.2] },
  ],
  [
    'heights share what a row leaves',
    { rowH: [0.5, 0.25, 0.25] },
    one => deleteRow(one, 0),
    { h: 100, rowH: [0.5, 0.5] },
  ],
  [
    'a row inside a block belongs to it',
    { merge: [[0, 0, 2, 2]] },
    one => insertRow(one, 1),
    { merge: [[0, 0, 3, 2]] },
  ],
  [
    'a row behind a block leaves it alone',
    { merge: [[0, 0, 2, 2]] },
    one => insertRow(one, 2),
    { merge: [[0, 0, 2, 2]] },
  ],
  [
    'a row before a block moves it',
    { merge: [[1, 1, 2, 1]] },
    one => insertRow(one, 1),
    { merge: [[2, 1, 2, 1]] },
  ],
  ['a block of one cell is none', { merge: [[0, 0, 2, 1]] }, one => deleteRow(one, 1), { merge: undefined }],
  [
    'a block outlives its first row',
    { merge: [[0, 0, 3, 1]] },
    one => deleteRow(one, 0),
    { merge: [[0, 0, 2, 1]] },
  ],
  [
    'looks follow their columns',
    { cs: { '0,1': { b: 1 }, '0,2': { f: '#ff0000' } }, colW: [0.5, 0.3, 0.2] },
    one => deleteColumn(one, 1),
    { cs: { '0,1': { f: '#ff0000' } }, colW: [0.5 / 0.7, 0.2 / 0.7] },
  ],
  [
    'a new column is empty and has an average width; the others keep their proportions',
    { colW: [0.6, 0.3, 0.1] },
    one => insertColumn(one, 1),
    {
      colW: [0.45, 0.25, 0.225, 0.075],
      rows: [
        ['a', '', 'b', 'c'],
        ['d', '', 'e', 'f'],
        ['g', '', 'h', 'i'],
      ],
    },
  ],
])('%s', (_, before, work, { rowH = [], colW = [], ...expected }) => {
  const changed = after(before, work)
  // `setMerges` deletes the field when no block is left, and `toMatchObject` wants an expected key
  // to be there even if its value is undefined. The spread puts it back for such cases.
  expect({ merge: undefined, ...changed }).toMatchObject(expected)
  // Shares are quotients, so they are compared with a tolerance. A case that names none also
  // checks that the edit adds none.
  expect(changed.rowH ?? []).toEqual(rowH.map(height => expect.closeTo(height)))
  expect(changed.colW ?? []).toEqual(colW.map(width => expect.closeTo(width)))
})

// The older block reaches over rows 0 and 1 of column 1. It meets the new area in one cell, which
// is enough for `mergeCells` to drop it whole.
test('merging keeps all texts, and takes older blocks apart', () => {
  const one = table({ merge: [[0, 1, 2, 1]] })
  one.rows[0] = ['bir', '', 'uch']
  expect(mergeCells(one, { r0: 0, c0: 0, r1: 0, c1: 0 })).toBe(false)
  mergeCells(one, { r0: 0, c0: 0, r1: 0, c1: 2 })
  expect(one).toMatchObject({
    rows: [
      ['bir\nuch', '', ''],
      ['d', 'e', 'f'],
      ['g', 'h', 'i'],
    ],
    merge: [[0, 0, 1, 3]],
  })
  // The text of a block isn't lost with its first column.
  deleteColumn(one, 0)
  expect(one).toMatchObject({
    rows: [
      ['bir\nuch', ''],
      ['e', 'f'],
      ['h', 'i'],
    ],
    merge: [[0, 0, 1, 2]],
  })
  // The entries are worked out from left to right, so `one.merge` is read after the second split.
  // Cell 0,1 is a covered one: any cell of a block can part it.
  expect([splitCell(one, 1, 0), splitCell(one, 0, 1), one.merge]).toEqual([false, true, undefined])
})

// A colour of the cell's own wins even where it is hard to read, as in the third case. With "none"
// the ground isn't known, so the ink isn't replaced.
test.each<[look: CellLook, row: number, ink: string]>([
  [{}, 1, '#cbd5e1'],
  [{ f: '#fff2cc' }, 1, '#1f2937'],
  [{ f: '#fff2cc', c: '#eeeeee' }, 1, '#eeeeee'],
  [{ f: 'none' }, 1, '#cbd5e1'],
  [{ f: '#000000' }, 0, '#cbd5e1'],
])('on a dark theme a cell like %j in row %d has letters in %s', (look, row, ink) => {
  expect(cellColors(table(), [row, 1], look, THEMES.tun as DeckTheme).ink).toBe(ink)
})

// Row 2 is even and takes `tableAlt`. Black on #404040 has a contrast of about 2, below the 3 that
// `cellColors` asks for, so white takes its place.
test('letters can be read on the stripes of a theme that is made for other ones', () => {
  const colors = { ...(THEMES.tun as DeckTheme).colors, text: '#000000', tableAlt: '#404040' }
  expect(cellColors(table(), [2, 1], {}, { colors }).ink).toBe('#ffffff')
})

test('cells of a styled table are coloured by their place, also when a row comes or goes', () => {
  const style = {
    whole: { c: '#000000', f: '#ffffff' },
    row1: { f: '#cccccc' },
    head: { f: '#004488', c: '#ffffff', b: true },
    left: { b: true },
  }
  const one = table({ style, cs: { '2,1': { f: '#ffff00' } } })
  // Reads the table anew at each call. Column 1 lies clear of `left`, so a " b" can come from the
  // head alone.
  const seen = () =>
    one.rows.map((_, row) => {
      const { ground, bold } = cellColors(one, [row, 1], one.cs?.[`${row},1`] ?? {}, THEMES.tun as DeckTheme)
      return `${ground}${bold ? ' b' : ''}`
    })
  expect(seen()).toEqual(['#004488 b', '#cccccc', '#ffff00'])
  insertRow(one, 1)
  // The yellow look has moved to row 3. Row 2 now has the odd turn, for which the style has no
  // `row2`, so `whole` shows through.
  expect(seen()).toEqual(['#004488 b', '#cccccc', '#ffffff', '#ffff00'])
  deleteRow(one, 0)
  // The head is a matter of place: the row that moves up to 0 takes its colours.
  expect(seen()).toEqual(['#004488 b', '#cccccc', '#ffff00'])
  // Three parts meet here: `whole` gives the ink, `row1` the ground and `left` the bold letters.
  expect(cellColors(one, [1, 0], {}, THEMES.tun as DeckTheme)).toEqual({
    ...{ ground: '#cccccc', ink: '#000000', bold: true },
  })
})

test('a new row in a table whose rows are coloured in turns takes its turn', () => {
  const one = { rows: [['a'], ['b'], ['c']], h: 90, cs: { '1,0': { f: '#111111' }, '2,0': { f: '#222222' } } }
  const table = { id: 't', type: 'table', x: 0, y: 0, w: 9, ...one } as TableElement
  // Behind the last row, `colourLikeOthers` tries row 1 first, two before the new one, and finds
  // all its cells coloured.
  insertRow(table, 3)
  expect(table.cs?.['3,0']).toEqual({ f: '#111111' })
})

test('rows keep the heights that they were made with, until the table gets another one', () => {
  const table = { ...({ id: 'a', type: 'table', x: 0, y: 0, w: 9 } as const), h: 100, rows: [['a'], ['b']] }
  grow(table, [50, 150], 200)
  expect(table.h).toBe(200)
  expect(leastHeights(table)).toEqual([50, 50])
  // The second call finds 200 remembered beside a height of 200, so it keeps the 50s and doesn't
  // take the drawn heights for meant ones.
  grow(table, [50, 100], 150)
  expect(leastHeights(table)).toEqual([50, 50])
  // 300 isn't the remembered 150, so the shares count: 0.3333 and 0.6667, rounded to four places,
  // give 99.99 and 200.01.
  expect(leastHeights({ ...table, h: 300 })).toEqual([100, 200].map(height => expect.closeTo(height, 0)))
})
