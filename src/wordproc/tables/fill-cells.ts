// Cells pasted into a table fill its cells, from the one with the caret on; the table grows where they don't fit.

import { fillRoom, insertCopy } from '../../richtext/input/insert-content'
import { areaOf } from '../../richtext/model/cell-areas'
import { type TableGrid, tableGrid } from '../../richtext/model/table-grid'
import { selectedCells } from '../../richtext/selection/selected-cells'
import { curCell } from '../../richtext/surface/primitives'
import { h } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'
import { type Cell, type Table, tableOf } from './cells'
import { changeTable, rebuildTable } from './change-table'
import { insertColumn, insertRow } from './grid/rows-columns'
import { tellAdded } from './kept-lines'

/** What comes along with the text. Lines, distances and widths are those of the table that is filled. */
const LOOKS = ['background-color', 'color', 'font-weight', 'font-style', 'text-align'] as const

interface Place {
  top: number
  left: number
}

/** False when there is more than one table of single cells to paste, or nothing like it around the caret. */
export function fillCells(editor: Editor, html: string): boolean {
  editor.restoreSel()
  const [pasted, ...more] = h('template', { html }).content.childNodes
  const start = selectedCells(editor)?.cells[0] ?? curCell(editor)
  const table = start && tableOf(start)
  if (!table || !(pasted instanceof HTMLTableElement) || more.length > 0) return false

  const source = tableGrid(pasted)
  const [only, second] = source.pos.keys()
  if (only && !second) {
    insertCopy(editor, only.innerHTML)
    return true
  }
  const target = tableGrid(table)
  const place = areaOf(target, start)
  if (!isPlain(source, { top: 0, left: 0 }, source) || !isPlain(target, place, source)) return false
  // New columns aren't tracked, new rows are.
  const fill = place.left + source.columns > target.columns ? rebuildTable : changeTable
  fill(editor, () => {
    grow(table, place, source)
    const { grid } = tableGrid(table)
    let last: Cell | undefined
    for (const [cell, { row, column }] of source.pos) {
      last = grid[place.top + row]?.[place.left + column]
      if (last) fillCell(editor, last, cell)
    }
    for (const row of tableGrid(table).rows.slice(target.rows.length)) tellAdded(editor, row)
    return last
  })
  return true
}

/** No cell is missing or merged in as much of the rectangle as the table has. */
function isPlain({ grid, columns }: TableGrid, { top, left }: Place, size: TableGrid): boolean {
  const right = Math.min(columns, left + size.columns)
  return grid.slice(top, top + size.rows.length).every(line => {
    const cells = Array.from({ length: right - left }, (_, column) => line[left + column])
    return cells.every(cell => cell?.rowSpan === 1 && cell.colSpan === 1)
  })
}

function grow(table: Table, { top, left }: Place, size: TableGrid): void {
  const { grid, rows, columns } = tableGrid(table)
  const corner = grid.at(-1)?.[left]
  const missing = top + size.rows.length - rows.length
  if (corner && missing > 0) {
    insertRow(corner, 'below')
    const fresh = table.rows[rows.length]
    for (let more = missing - 1; more > 0; more--) fresh?.after(fresh.cloneNode(true))
  }
  for (let at = columns; at < left + size.columns; at++) {
    const edge = tableGrid(table).grid[top]?.[at - 1]
    if (edge) insertColumn(edge, 'right')
  }
}

function fillCell(editor: Editor, cell: Cell, from: Cell): void {
  fillRoom(editor, cell, from.hasChildNodes() ? [...from.childNodes] : [h('br')])
  for (const look of LOOKS) {
    const value = from.style.getPropertyValue(look)
    if (value) cell.style.setProperty(look, value)
  }
}
