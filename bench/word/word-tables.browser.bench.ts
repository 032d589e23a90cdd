/*
 * Checks that work on large tables and pastes grows with their size and not with its square, by
 * timing the same task on a small and a large input. The tables stay in the page and are changed
 * over and over, so each change has to leave the number of rows and columns as it was. Pasting
 * instead starts from a new editor in every run.
 */
import { expect, test } from 'vitest'
import '../../src/wordproc/layout/document.css'
import { tableGrid } from '../../src/richtext/model/table-grid'
import { startPaste } from '../../src/richtext/paste/start-paste'
import { h, need } from '../../src/shell/base/dom'
import type { Cell } from '../../src/wordproc/tables/cells'
import { applyColWidths } from '../../src/wordproc/tables/grid/column-widths'
import { deleteColumn, deleteRow, insertColumn, insertRow } from '../../src/wordproc/tables/grid/rows-columns'
import { editorWith } from '../../src/wordproc/testing'
import { ratio } from '../measure'

/** Ten columns; the cells of every fifth row reach over two rows and columns. */
function table(rows: number): HTMLTableElement {
  const cells = (count: number, attributes = '') => `<td ${attributes}>katak</td>`.repeat(count)
  const lines = Array.from({ length: rows }, (_, row) => {
    // Five cells of two columns each fill all ten, and they reach into the next row too. That row
    // therefore has no cells of its own, and the three after it have ten each.
    if (row % 5 === 0) return cells(5, 'colspan="2" rowspan="2"')
    return row % 5 === 1 ? '' : cells(10)
  })
  const page = h('div', {
    class: 'page',
    html: `<table><tbody>${lines.map(line => `<tr>${line}</tr>`).join('')}</tbody></table>`,
  })
  document.body.append(page)
  return need<HTMLTableElement>('table', page)
}

/**
 * Lands in a row without merged cells: 1000 / 2 + 3 = 503 and 2000 / 2 + 3 = 1003, both with
 * remainder 3 when divided by 5. So `cells[4]` is really the fifth column.
 */
const middle = (element: HTMLTableElement) => element.rows[element.rows.length / 2 + 3]?.cells[4] as Cell

test.each<[string, (element: HTMLTableElement) => unknown]>([
  ['the grid', element => tableGrid(element)],
  [
    'a row in and out',
    element => {
      const cell = middle(element)
      insertRow(cell, 'above')
      // The new row stays and the old one goes, so the table has as many rows as before.
      deleteRow(cell)
    },
  ],
  [
    'a column in and out',
    element => {
      const cell = middle(element)
      insertColumn(cell, 'left')
      // The column was put in to the left, so the cell before this one belongs to it, and the new
      // column is the one that goes.
      deleteColumn(cell.previousElementSibling as Cell)
    },
  ],
  ['a step of a dragged border', element => applyColWidths(element, Array(10).fill(50 + Math.random() * 9))],
])('%s of 2,000 rows grows with the table, not with its square', async (_, change) => {
  const [small, large] = [table(1000), table(2000)]
  const times = await ratio(
    () => change(small),
    () => change(large),
    15,
  )
  // Twice the rows give about 2 in proportion and 4 with the square, so 3.5 tells them apart.
  expect(times).toBeLessThan(3.5)
})

test.each(['text/plain', 'text/html'])(
  'pasting 4,000 paragraphs of %s costs in proportion to pasting 1,000',
  async type => {
    const paste = (count: number) => {
      const editor = editorWith('<p>|<br></p>')
      // Has to come before the event is sent, or nothing would be listening for it.
      startPaste(editor)
      const text = 'Toshkent shahridagi maktab haqida xabar'
      const clipboardData = new DataTransfer()
      // Only one type is put on the clipboard, so the paste can't fall back on the other.
      clipboardData.setData(
        type,
        (type === 'text/plain' ? `${text}\n` : `<p style="color:#333">${text}</p>`).repeat(count),
      )
      editor.root.dispatchEvent(
        new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }),
      )
    }
    const times = await ratio(
      () => paste(1000),
      () => paste(4000),
      5,
    )
    // Four times the paragraphs give about 4 in proportion and 16 with the square.
    expect(times).toBeLessThan(8)
  },
)
