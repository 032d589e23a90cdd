// Tables are drawn as text: a letter for each cell, standing wherever the cell reaches; new cells are dots.

import { expect, test } from 'vitest'
import { rectangle } from '../../richtext/model/cell-areas'
import '../layout/document.css'
import { exec } from '../../richtext/format/letters'
import { tableGrid } from '../../richtext/model/table-grid'
import { commands } from '../editing/commands'
import { editorWith } from '../testing'
import type { Cell, Table } from './cells'
import { changeTable } from './change-table'
import { startColumnDrag } from './column-drag'
import { startCopiedRows } from './copied-rows'
import { applyColWidths, equalizeCols } from './grid/column-widths'
import { toggleHeaderRows } from './grid/header-rows'
import { merge, split } from './grid/merge'
import { deleteColumn, deleteRow, insertColumn, insertRow } from './grid/rows-columns'
import { sortableRows, sortRows, withFirstRow } from './numbers/sort-rows'
import { sumFor } from './numbers/sums'
import { startTables } from './start-tables'
import { tableCommands } from './table-commands'

// The tests that open the table menu run it by name, so the commands have to be registered before.
commands.add(tableCommands)

/** A table on the page; rows before "=" are its header. */
function table(drawing: string): Table {
  // Header and body are first read as one list of rows, so that a letter's height can be counted
  // in one go. In "aab/aac/def" the letter a gets a colspan of 2, as it stands twice in its row,
  // and a rowspan of 2, as two rows from there on contain it.
  const rows = drawing.replace('=', '/').split('/')
  const seen = new Set<string>()
  const lines = rows.map((row, top) => {
    // A letter makes a cell only where it is met first; `add` returns the set, which counts as
    // true. The second row of "aab/aac" so holds just c, as HTML wants it below a rowspan.
    const cells = [...row].filter(name => !seen.has(name) && seen.add(name))
    return `<tr>${cells
      .map(name => {
        const width = row.split(name).length - 1
        const height = rows.slice(top).filter(other => other.includes(name)).length
        return `<td rowspan="${height}" colspan="${width}">${name}</td>`
      })
      .join('')}</tr>`
  })
  // "ab/cd=ef" has two rows before the sign, so two go to the header. The next line takes them out
  // of the list, and what is left there is the body.
  const headers = drawing.includes('=') ? drawing.split('=')[0]?.split('/').length : 0
  const head = lines.splice(0, headers).join('')
  const { root } = editorWith(
    `<table>${head && `<thead>${head}</thead>`}<tbody>${lines.join('')}</tbody></table><p></p>`,
  )
  return root.querySelector('table') as Table
}

/**
 * The reverse of `table`: a merged cell is written again at each place it covers, a place without
 * a cell is a blank. Rows are joined by "=" where the next one has another parent, which is how
 * the border between header and body shows. A cell's text is written whole, so cells with several
 * letters make longer strings.
 */
function draw(element: Table): string {
  const { grid, columns, rows } = tableGrid(element)
  return grid
    .map((line, row) => {
      const cells = Array.from({ length: columns }, (_, column) => line[column])
      const text = cells.map(cell => (cell ? cell.textContent || '.' : ' ')).join('')
      const next = rows[row + 1]
      return next ? text + (next.parentElement === rows[row]?.parentElement ? '/' : '=') : text
    })
    .join('')
}

/**
 * The text must match exactly, and the first such cell is taken. The cast hides a missing one, so
 * a wrong name fails only later, where the cell is used.
 */
const cellOf = (element: Table, name: string) =>
  [...element.querySelectorAll<Cell>('td')].find(cell => cell.textContent === name) as Cell

// The cases with merged cells matter most. A row put below b in "aab/aac/def" runs through a, so a
// grows to three rows and only one new cell appears: "aab/aa./aac/def". When b's row is removed, a
// begins there but reaches further, so it has to move on into the next row and shrink: "aac/def".
test.each([
  ['row above', 'ab/cd', 'c', 'ab/../cd'],
  ['row below', 'ab/cd', 'a', 'ab/../cd'],
  ['row below', 'aab/aac/def', 'a', 'aab/aac/.../def'],
  ['row below', 'aab/aac/def', 'b', 'aab/aa./aac/def'],
  ['row above', 'ab=cd', 'c', 'ab=../cd'],
  ['row away', 'aab/aac/def', 'b', 'aac/def'],
  ['row away', 'aab/aac/def', 'd', 'aab/aac'],
  ['row away', 'ab=cd', 'a', 'cd'],
  ['column left', 'ab/cd', 'b', 'a.b/c.d'],
  ['column right', 'aab/cde', 'c', 'aaab/c.de'],
  ['column right', 'ab/ac/de', 'a', 'a.b/a.c/d.e'],
  ['column away', 'aab/cde', 'd', 'ab/ce'],
  ['column away', 'ab/cc', 'b', 'a/c'],
])('%s in %s at %s: %s', (change, before, name, after) => {
  const element = table(before)
  const changes: Record<string, (cell: Cell) => void> = {
    'row above': cell => insertRow(cell, 'above'),
    'row below': cell => insertRow(cell, 'below'),
    'row away': deleteRow,
    'column left': cell => insertColumn(cell, 'left'),
    'column right': cell => insertColumn(cell, 'right'),
    'column away': deleteColumn,
  }
  // One drawing goes in, one change is made at the named cell, and the drawing that comes out is
  // compared, so spans and sections are checked together.
  changes[change]?.(cellOf(element, name))
  expect(draw(element)).toBe(after)
})

// Borders and padding are taken over, the fill isn't: a coloured cell doesn't colour the new row.
// The line break is there because the new cell has no text yet.
test('new cells of a table from a file have the lines of their neighbours', () => {
  const lines = 'border-top:none;border-bottom:1px solid red;padding:1pt'
  const { root } = editorWith(
    `<table><tbody><tr><td style="${lines};background-color:red">a</td></tr></tbody></table>`,
  )
  insertRow(root.querySelector('td') as Cell, 'below')
  expect(root.querySelector('tr:last-child')?.innerHTML).toBe(`<td style="${lines}"><br></td>`)
})

// Both removals have to take the whole table along, as a table without cells would stay behind
// with nothing in it to click.
test.each([deleteRow, deleteColumn])('with its last row or column the table goes', remove => {
  const element = table('a')
  remove(cellOf(element, 'a'))
  expect(element.isConnected).toBe(false)
})

test('cells merge with their contents under each other, and split into single ones', () => {
  const element = table('abc/def/ghi')
  // The corners are given from the lower right to the upper left; the rectangle must come out the
  // same, and the contents in reading order.
  const area = rectangle(element, cellOf(element, 'e'), cellOf(element, 'a'))
  const merged = merge(area?.cells ?? [], area?.rows ?? 0, area?.columns ?? 0) as Cell
  expect(merged.innerHTML).toBe('<p>a</p><p>b</p><p>d</p><p>e</p>')
  // The merged cell now reads "abde" and covers two columns and two rows, so this text stands
  // twice in the first row, before c, and twice in the second, before f.
  expect(draw(element)).toBe('abdeabdec/abdeabdef/ghi')
  split(merged, element)
  // The contents stay together in the first cell; the three places that become free get empty
  // cells.
  expect(draw(element)).toBe('abde.c/..f/ghi')
})

test('a rectangle that cuts through a merged cell is refused', () => {
  const element = table('aab/cde')
  // From b to c the rectangle spans all three columns and holds a as a whole, so it is allowed.
  // From b to d it would begin in the middle of a.
  expect(rectangle(element, cellOf(element, 'b'), cellOf(element, 'c'))?.columns).toBe(3)
  expect(rectangle(element, cellOf(element, 'b'), cellOf(element, 'd'))).toBeNull()
})

// The header reaches from the top down to the row of the cell. In "ab/ac/de" the cell b stands in
// the first row, but a reaches into the second, so both rows go along. At a cell that is in the
// header already, the header is dissolved.
test.each([
  ['ab/cd/ef', 'c', 'ab/cd=ef'],
  ['ab/ac/de', 'b', 'ab/ac=de'],
  ['ab/cd=ef', 'a', 'ab/cd/ef'],
])('the header of %s changes at %s', (before, name, after) => {
  const element = table(before)
  toggleHeaderRows(cellOf(element, name))
  expect(draw(element)).toBe(after)
})

// The new column takes the width of its neighbour, 300, which makes 700 in all. Brought back to
// the former 400, the widths are 57.1, 171.4 and 171.4, read here without their fractions.
test('columns with widths of their own keep their proportions when one is added', () => {
  const element = table('ab')
  applyColWidths(element, [100, 300])
  insertColumn(cellOf(element, 'b'), 'right')
  const widths = Array.from(element.querySelectorAll('col'), col => Number.parseInt(col.style.width, 10))
  expect(widths).toEqual([57, 171, 171])
  equalizeCols(element)
  expect(element.rows[0]?.cells[1]?.offsetWidth).toBe(element.rows[0]?.cells[0]?.offsetWidth)
})

test.each([1, 0.5])(
  'at zoom %s a border is dragged between its columns, the last one moves the edge',
  zoom => {
    // The drawing only supplies the markup; the table that is dragged belongs to the second
    // editor, the one whose zoom is set.
    const element = table('abc')
    const editor = editorWith(element.outerHTML)
    const shown = editor.root.querySelector('table') as Table
    applyColWidths(shown, [100, 150, 250])
    editor.zoom = zoom
    editor.root.style.transform = `scale(${zoom})`
    startColumnDrag(editor)
    const drag = (name: string, way: number) => {
      const cell = cellOf(shown, name)
      // Measured anew for each drag, since the one before has moved the borders. The page is
      // scaled, so the way is multiplied by the zoom: 40 in the document is 20 on the screen at
      // half size. The mouse goes down one pixel inside the cell's right edge.
      const { right: x, top: clientY } = cell.getBoundingClientRect()
      const mouse = (type: string, clientX: number) =>
        cell.dispatchEvent(new MouseEvent(type, { clientX, clientY, bubbles: true, cancelable: true }))
      mouse('mousedown', x - 1)
      mouse('mousemove', x - 1 + way * zoom)
      mouse('mouseup', x - 1 + way * zoom)
      return Array.from(shown.querySelectorAll('col'), col => Number.parseInt(col.style.width, 10))
    }
    // Between two columns one gains what the other loses: 100 and 150 become 140 and 110, still
    // 250 together.
    expect(drag('a', 40)).toEqual([140, 110, 250])
    // Dragged much too far, the border stops where the neighbour is 24 wide; a gets the rest of
    // the 250, which is 226.
    expect(drag('a', 1000)).toEqual([226, 24, 250])
    // No column stands behind the last border, so only c changes, from 250 to 200, and the table
    // gets narrower.
    expect(drag('c', -50)).toEqual([226, 24, 200])
    // Text that flows to a phone's width says nothing of the widths on paper.
    document.documentElement.classList.add('m-reflow')
    // While this class is set, the same drag must leave the widths as they were.
    const flowing = drag('a', -40)
    document.documentElement.classList.remove('m-reflow')
    expect(flowing).toEqual([226, 24, 200])
  },
)

/** Where the first row may be a heading, it is said to be none. */
function sort(cell: Cell, direction: 1 | -1): void {
  // Goes the way of the sort command, without its questions, so that no dialog has to be answered.
  const rows = sortableRows(cell)
  if (rows) sortRows(rows.unsure ? withFirstRow(rows) : rows, cell, direction)
}

// Numbers are compared by value, so 9 comes before 10, and empty cells stay last in both
// directions; they show as the blank at the end of the result. "Narxi" above numbers is taken for
// a heading. In the Uzbek alphabet oʻ is a letter of its own behind o, hence olma before oʻrik.
test.each([
  ['a heading stays on top, empty cells go last', ['Narxi', '10', '', '9', '100'], 1, 'Narxi 9 10 100 '],
  ['downwards too', ['10', '', '9', '100'], -1, '100 10 9 '],
  ['texts go by the alphabet', ['oʻrik', 'olma', 'non'], 1, 'non olma oʻrik'],
] as const)('sorting: %s', (_, texts, direction, result) => {
  const rows = texts.map(text => `<tr><td>${text}</td></tr>`).join('')
  const { root } = editorWith(`<table><tbody>${rows}</tbody></table>`)
  sort(root.querySelector('td') as Cell, direction)
  expect(Array.from(root.querySelectorAll('td'), cell => cell.textContent).join(' ')).toBe(result)
})

test('sorted by names, a table keeps its plain heading and its total, and the caret its cell', () => {
  const rows = [
    ['Ism', 'Summa'],
    ['Vali', '5'],
    ['Ali|', '7'],
    ['Jami', '12'],
  ]
  const cells = rows.map(row => `<tr><td>${row.join('</td><td>')}</td></tr>`)
  const editor = editorWith(`<table><tbody>${cells.join('')}</tbody></table>`)
  // Run through `changeTable`, because the caret is part of what is tested: it stands in Ali's
  // row, which moves up by one, and must still be in that cell afterwards.
  changeTable(editor, cell => sort(cell, 1))
  expect(draw(editor.root.querySelector('table') as Table)).toBe('IsmSumma/Ali7/Vali5/Jami12')
  expect(getSelection()?.anchorNode?.textContent).toBe('Ali')
})

// Rows are sorted only within their group. 50 and 100 add up to the 150 of the first total, and
// this total with 7 and 9 makes 166. Buxoro and Xiva so change places above the first total,
// Andijon and Termiz between the two. The years are numbers, yet their row stays on top, and the
// row of the signature keeps its place below the last total.
test('years name columns, totals of groups and what is signed below stay where they are', () => {
  const texts = [
    ['Viloyat', '2024', '2025'],
    ['Xiva', '50', '60'],
    ['Buxoro', '100', '110'],
    ['Jami gʻarb', '150', '170'],
    ['Termiz', '7', '8'],
    ['Andijon', '9', '6'],
    ['Jami', '166', '184'],
    ['Rahbar:', 'Valiyev', ''],
  ]
  const rows = texts.map(row => `<tr><td>${row.join('</td><td>')}</td></tr>`)
  const { root } = editorWith(`<table><tbody>${rows.join('')}</tbody></table>`)
  sort(root.querySelector('td') as Cell, 1)
  const names = Array.from(root.querySelectorAll('tr'), row => row.cells[0]?.textContent)
  expect(names.join()).toBe('Viloyat,Buxoro,Xiva,Jami gʻarb,Andijon,Termiz,Jami,Rahbar:')
})

// The sum goes up from its own cell. The label right above it is passed over, 2 and 1 000,5 are
// added across an empty cell, and the text "Non" ends the run, so the 5 above it doesn't count. A
// year beside a text is a heading, not a number to add. Struck-out numbers are left out, inserted
// ones count. A cell over two columns is added once.
test.each([
  [
    'ABOVE',
    '<tr><td>5</td></tr><tr><td>Non</td></tr><tr><td>1 000,5</td></tr><tr><td></td></tr><tr><td>2</td></tr><tr><td>Jami:</td></tr>',
    '1 002,5',
  ],
  ['ABOVE', '<tr><td>Narxi</td></tr>', '0'],
  ['ABOVE', '<tr><td>2025</td><td>Hudud</td></tr><tr><td>100</td></tr><tr><td>50</td></tr>', '150'],
  ['ABOVE', '<tr><td><del>50</del><ins>60</ins></td></tr><tr><td><del data-end="1">45</del></td></tr>', '60'],
  ['LEFT', '<tr><td>7</td><td colspan="2">3</td>', '10'],
])('a sum of what stands %s', (of, before, sum) => {
  // For a sum to the left, the rows before end in an open row, which this cell completes; for a
  // sum of what is above, the cell gets a row of its own.
  const own = `<td><span class="fld" data-f="=SUM(${of})"></span></td></tr>`
  const { root } = editorWith(`<table><tbody>${before}${of === 'LEFT' ? own : `<tr>${own}`}</tbody></table>`)
  expect(sumFor(root.querySelector('.fld') as HTMLElement)).toBe(sum)
})

// The first Tab leads to b, the second makes a row, as b was the last cell. Shift leads back to b,
// where the sign is written behind the letter. The dot in the result is the second cell of the new
// row.
test('Tab goes on to the next cell and makes a row behind the last one', () => {
  const editor = editorWith('<table><tbody><tr><td>a|</td><td>b</td></tr></tbody></table>')
  startTables(editor)
  const press = (shiftKey = false) =>
    editor.root.dispatchEvent(new KeyboardEvent('keydown', { key: 'Tab', shiftKey, bubbles: true }))
  press()
  press()
  document.execCommand('insertText', false, 'c')
  press(true)
  document.execCommand('insertText', false, '!')
  expect(draw(editor.root.querySelector('table') as Table)).toBe('ab!/c.')
})

test('the selected cells are framed, until the selection leaves them', async () => {
  const editor = editorWith('<table><tbody><tr><td>[a</td><td>b]</td><td>c</td></tr></tbody></table>')
  startTables(editor)
  const frame = () => document.querySelector('.cells-frame')?.getBoundingClientRect().width
  editor.showStates(true)
  // Polled, as the frame need not be up to date right after the call.
  await expect.poll(frame).toBeGreaterThan(0)
  const [a, , c] = editor.root.querySelectorAll('td')
  // The frame should reach from the left of a to the left of c, over two cells. The negative
  // precision allows a difference of up to 5 pixels, which leaves room for borders.
  expect(frame()).toBeCloseTo((c?.offsetLeft ?? 0) - (a?.offsetLeft ?? 0), -1)
  getSelection()?.collapseToEnd()
  await expect.poll(frame).toBe(0)
})

test('formats, keys and the clipboard take the rectangle of selected cells, not the text in between', () => {
  // The four texts fill two rows of two. The brackets mark the selection from a to c: as text it
  // would run through b, as cells it is the first column only.
  const rows = (...cells: string[]) =>
    `<table><tbody>${[0, 2].map(at => `<tr><td>${cells[at]}</td><td>${cells[at + 1]}</td></tr>`).join('')}</tbody></table>`
  const editor = editorWith(rows('[a', 'b', 'c]', 'd'))
  startTables(editor)
  const html = () => editor.html().replaceAll(' style=""', '')
  exec(editor, 'superscript')
  expect(html()).toBe(rows('<sup>a</sup>', 'b', '<sup>c</sup>', 'd'))
  // Bold is put on and taken off again, so it must leave no trace in the markup compared at the
  // end. It works only if the same cells stay selected after each command.
  exec(editor, 'bold')
  exec(editor, 'bold')
  const clipboardData = new DataTransfer()
  editor.root.dispatchEvent(new ClipboardEvent('cut', { clipboardData, bubbles: true, cancelable: true }))
  expect(clipboardData.getData('text/plain')).toBe('a\nc')
  expect(html()).toBe(rows('<br>', 'b', '<br>', 'd'))
  // A single step back restores both cells, with the format they had before the cut.
  editor.undo()
  expect(html()).toBe(rows('<sup>a</sup>', 'b', '<sup>c</sup>', 'd'))
})

// The selection ends in the first cell of the second row, so the cloned row holds only that cell.
// It has to be filled up with empty ones, or 4 would be alone in a row of a table with three
// columns.
test('rows that are copied from their middle on keep their places', () => {
  const editor = editorWith(
    '<p>[a</p><table><tbody><tr><td>1</td><td>2</td><td>3</td></tr><tr><td>4]</td><td>5</td><td>6</td></tr></tbody></table>',
  )
  const complete = startCopiedRows(editor)
  editor.root.dispatchEvent(new ClipboardEvent('copy', { bubbles: true }))
  const copied = document.implementation.createHTMLDocument('')
  copied.body.append(getSelection()?.getRangeAt(0).cloneContents() ?? '')
  complete(copied)
  expect(draw(copied.querySelector('table') as Table)).toBe('123/4..')
})

// The first cell counts with its inserted 2, without the struck-out 5. The second row is struck
// out to its end and is left out, so the plain text has two lines, not three.
test('copied cells say what they say now, and a row that was struck out stays behind', () => {
  const editor = editorWith(
    '<table><tbody><tr><td>[<del>5</del><ins>2</ins></td></tr><tr><td><del data-end="1">7</del></td></tr><tr><td>9]</td></tr></tbody></table>',
  )
  startTables(editor)
  const clipboardData = new DataTransfer()
  editor.root.dispatchEvent(new ClipboardEvent('copy', { clipboardData, bubbles: true, cancelable: true }))
  expect(clipboardData.getData('text/plain')).toBe('2\n9')
  expect(clipboardData.getData('text/html')).not.toContain('del')
})

/**
 * Goes through the real menu, so a test also fails if the entry isn't offered. The label has to be
 * the entry's whole text; if none matches, nothing is clicked and the table stays as it was.
 */
function choose(editor: ReturnType<typeof editorWith>, label: string): void {
  commands.run(editor, 'tableMenu')
  const entries = [...document.querySelectorAll<HTMLElement>('.menu .mi')]
  entries.find(entry => entry.textContent === label)?.click()
}

// The selection covers two rows of one column. Removing rows takes two and leaves "ef", removing
// columns takes one and leaves the second.
test.each([
  ['Qatorni oʻchirish', 'ef'],
  ['Ustunni oʻchirish', 'b/d/f'],
])('%s takes all that is selected', (label, after) => {
  const editor = editorWith(
    '<table><tbody><tr><td>[a</td><td>b</td></tr><tr><td>c]</td><td>d</td></tr><tr><td>e</td><td>f</td></tr></tbody></table>',
  )
  choose(editor, label)
  expect(draw(editor.root.querySelector('table') as Table)).toBe(after)
})

// While the inner table still has a row, nothing may be added behind it, or each change would make
// the cell longer. Once its last row is gone, the cell gets one empty paragraph, so that there is
// a line to write in.
test('a cell doesn’t grow when the table that ends it changes', () => {
  const inner = '<table><tbody><tr><td>a|</td></tr><tr><td>b</td></tr></tbody></table>'
  const editor = editorWith(`<table><tbody><tr><td>${inner}</td></tr></tbody></table><p>c</p>`)
  choose(editor, 'Qatorni oʻchirish')
  expect(editor.root.querySelector('td')?.children).toHaveLength(1)
  choose(editor, 'Qatorni oʻchirish')
  expect(editor.root.querySelector('td')?.innerHTML).toBe('<p><br></p>')
})

// The class of the file's table is exchanged for the one without lines, and the margin below stays
// at zero instead of falling back to that of other tables.
test('behind the table of a file that loses its lines, text stays where it stood', () => {
  const editor = editorWith('<table class="dx"><tbody><tr><td>a|</td></tr></tbody></table><p>b</p>')
  const table = editor.root.querySelector('table') as Table
  choose(editor, 'Chegaralarni yoqish/oʻchirish')
  expect([table.className, getComputedStyle(table).marginBottom]).toEqual(['nb', '0px'])
})

// Fifty rows with a line height of 20 and no padding make exactly 1000. Any thickness the guides
// added to the rows would show in this sum.
test('the guides of a table without lines take no room', () => {
  const { root } = editorWith(
    `<table class="nb">${'<tr><td style="padding:0;line-height:20px">a</td></tr>'.repeat(50)}</table><p></p>`,
  )
  expect(root.querySelector('table')?.offsetHeight).toBe(1000)
})

// The new paragraph takes its alignment from the one above and carries the size and weight of the
// text there itself, as it has no span, only a line break. Bold is written as a word and read back
// as 700.
test('what is written into a new row looks like the text above it', () => {
  const { root } = editorWith(
    '<table><tbody><tr><td><p data-in="1:sdt1" style="text-align:center">' +
      '<span style="font-size:9pt;font-weight:bold">Daftar</span></p></td></tr></tbody></table><p></p>',
  )
  insertRow(root.querySelector('td') as Cell, 'below')
  const line = root.querySelector<HTMLElement>('tr + tr p')
  expect(line?.innerHTML).toBe('<br>')
  expect(line?.dataset['marks']).toBeUndefined()
  expect(line?.style).toMatchObject({ textAlign: 'center', fontSize: '9pt', fontWeight: '700' })
})
