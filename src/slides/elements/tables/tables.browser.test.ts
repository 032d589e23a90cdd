/*
 * Runs the table commands in a browser, with presses, drags and keys on the shared stage, and
 * checks both the deck's data and what the page shows. The commands are registered once, while
 * each test opens a deck of its own first. Most of them start from one table of three by three
 * single letters, 300 px wide and high, so that a cell measures 100 px and its text tells its
 * place.
 */
import { expect, test } from 'vitest'
import type { TableElement } from '../../../deck/elements'
import { newTable } from '../../../deck/elements/new-elements'
import { commands, run } from '../../stage/commands'
import { key, open, press, stage } from '../../testing'
import { startMarkedCells } from './marked-cells'
import { tableCommands } from './table-commands'

commands.add(tableCommands(startMarkedCells(stage)))

const table = () => stage.slide.els[0] as TableElement
const marked = () => [...document.querySelectorAll('.cell-sel')].map(cell => cell.textContent).join('')
function openTable() {
  const rows = ['abc', 'def', 'ghi'].map(row => [...row])
  open({ id: 't', type: 'table', x: 0, y: 0, w: 300, h: 300, rows })
  // The press selects the table at the middle of its first cell, and F2 begins the edit there.
  press([[50, 50]])
  key('F2')
}
/**
 * The middle of a cell, x before y: row 1, column 2 gives [250, 150].
 */
const at = (row: number, column: number): [number, number] => [column * 100 + 50, row * 100 + 50]

test('cells are marked by dragging, merged, and the caret goes on in them', () => {
  openTable()
  // The drag goes as far as "f" and back to "e", so the rectangle has to shrink again: "abcdef"
  // would be wrong.
  press([at(0, 0), at(1, 2), at(1, 1)])
  expect(marked()).toBe('abde')
  run(stage, 'mergeCells')
  expect(table()).toMatchObject({
    merge: [[0, 0, 2, 2]],
    rows: [['a\nb\nd\ne', '', 'c'], ['', '', 'f'], [...'ghi']],
  })
  expect([stage.hooks.editing(), marked()]).toEqual(['t', ''])
  run(stage, 'splitCells')
  expect(table().merge).toBeUndefined()
  // One step takes back the splitting, the other the merging.
  stage.undo()
  stage.undo()
  expect(table().rows[0]).toEqual([...'abc'])
})

test('rows come one below the other, behind the cell with the caret, and Tab leads through all cells', () => {
  openTable()
  run(stage, 'rowAdd')
  document.execCommand('insertText', false, '1')
  run(stage, 'rowAdd')
  document.execCommand('insertText', false, '2')
  expect(
    table()
      .rows.map(([first]) => first)
      .join(''),
  ).toBe('a12dg')
  // From the first cell of row 2 back to the last one of row 1.
  key('Tab', { shiftKey: true })
  document.execCommand('insertText', false, '!')
  expect(table().rows[1]).toEqual(['1', '', '!'])
  // Nine steps lead from the third cell of row 1 to the end of five rows; the tenth adds the sixth
  // row.
  for (let cell = 0; cell < 10; cell++) key('Tab')
  document.execCommand('insertText', false, 'end')
  expect(table().rows.at(-1)).toEqual(['end', '', ''])
  expect(table().rows).toHaveLength(6)
})

test('arrows go on in the next cell where the text ends, and not from within it', () => {
  openTable()
  /** Where the keys lead from the cell with "a". */
  const led = (...keys: string[]) => {
    for (const name of keys) key(name)
    return getSelection()?.anchorNode?.textContent
  }
  expect(led('ArrowRight')).toBe('b')
  // The caret came in before the letter, so this press only passes it.
  expect(led('ArrowRight')).toBe('b')
  expect(led('ArrowDown')).toBe('e')
  // Left leads from "e" to "d", and "g" lies below that; from "e" itself it would be "h".
  expect(led('ArrowLeft', 'ArrowDown')).toBe('g')
  expect(led('ArrowDown')).toBe('g')
  expect(led('ArrowUp')).toBe('d')
})

test('a new table fills the empty place for text; a letter typed on a selected one goes into it', () => {
  open()
  stage.goTo(1)
  const place = stage.slide.els[1]
  const made = newTable(stage.deck, stage.slide, { rows: 4, columns: 5 })
  expect(made).toMatchObject({ x: place?.x, y: place?.y, w: place?.w, h: 224 })
  stage.slide.els.push(made)
  stage.changed('slide')
  stage.selection.select(made)
  key('a')
  document.execCommand('insertText', false, 'a')
  expect(made.rows[0]?.[0]).toBe('a')
})

test('without a caret a table grows at its end, and other elements say what is missing', () => {
  openTable()
  key('Escape')
  run(stage, 'colAdd')
  expect(table().rows[0]).toEqual([...'abc', ''])
  stage.selection.select(null)
  run(stage, 'rowDel')
  expect(table().rows).toHaveLength(3)
  expect(document.querySelector('.toast')?.textContent).toContain('Avval jadvalni tanlang')
})

test('a table grows with its text, and the other rows stay as high as they are', () => {
  openTable()
  document.execCommand('insertText', false, Array.from({ length: 12 }, (_, line) => `${line}`).join(' soʻz '))
  // Screen heights doubled and rounded to tens: 50 px count as 100.
  const heights = () =>
    [...document.querySelectorAll('#stage tr')].map(
      row => Math.round(row.getBoundingClientRect().height / 5) * 10,
    )
  const [first = 0, ...others] = heights()
  expect(first).toBeGreaterThan(150)
  expect(others).toEqual([100, 100])
  // A precision of -1 allows a difference of less than 5.
  expect(table().h).toBeCloseTo(first + 200, -1)
  key('Escape')
  expect(heights()).toEqual([first, 100, 100])
  // Whoever makes it smaller than its text gets what the text needs.
  press([
    [150, table().h],
    [150, 60],
  ])
  expect(table().h).toBeGreaterThan(first)
  // Two steps, the resizing and the typing, lead back to the first height.
  stage.undo()
  stage.undo()
  expect(table()).toMatchObject({ h: 300 })
})
