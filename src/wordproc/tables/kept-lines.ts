// Rows and columns that come and go while somebody watches the text, as tracked changes do. What is deleted may have to
// stay, marked as deleted, and then its cells stay with it.
import { areaOf } from '../../richtext/model/cell-areas'
import { tableGrid } from '../../richtext/model/table-grid'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import type { Editor } from '../editing/editor'
import { type Cell, type Table, tableOf } from './cells'
import { deleteColumn, deleteRow, insertRow } from './grid/rows-columns'

export function addRow(editor: Editor, cell: Cell, where: 'above' | 'below'): void {
  const row = insertRow(cell, where)
  if (row) tellAdded(editor, row)
}

export function tellAdded({ edits }: Editor, row: HTMLTableRowElement): void {
  const range = document.createRange()
  range.selectNode(row)
  edits.insert(range)
}

/** Removes the row in which the cell begins, or its text alone. Gives the cell to go on from. */
export function removeRow(editor: Editor, cell: Cell): Cell | undefined {
  const place = placeOf(editor, cell)
  if (!place) return deleteRow(cell)
  const { grid, row, top, left } = place
  const own = Array.from(row.cells)
  // A merged cell that goes on below doesn't go with the row.
  const isWhole = own.every(({ rowSpan }) => rowSpan === 1)
  if (!isWhole) for (const one of own) if (one.rowSpan === 1) removeText(editor, one)
  const stays = isWhole
    ? remove(editor, range => range.selectNode(row))
    : own.some(one => one.rowSpan === 1 && hasText(one))
  return stays ? (grid[top + 1]?.[left] ?? grid[top - 1]?.[left]) : deleteRow(cell)
}

/** The same with its column. */
export function removeColumn(editor: Editor, cell: Cell): Cell | undefined {
  const place = placeOf(editor, cell)
  if (!place) return deleteColumn(cell)
  const { grid, top, left } = place
  const own = [...new Set(grid.map(line => line[left]))].filter(one => one?.colSpan === 1) as Cell[]
  for (const one of own) removeText(editor, one)
  if (!own.some(hasText)) return deleteColumn(cell)
  // Cells come and go with their row only.
  toast(_t('Ustunning matni oʻchirilgan deb belgilandi, boʻsh kataklari qoladi'), 4000)
  return grid[top]?.[left + 1] ?? grid[top]?.[left - 1]
}

export function removeTable(editor: Editor, table: Table): void {
  if (!remove(editor, range => range.selectNode(table))) table.remove()
}

function placeOf({ edits }: Editor, cell: Cell) {
  const table = tableOf(cell)
  if (!edits.keeps || !table) return undefined
  const grid = tableGrid(table)
  const { top, left } = areaOf(grid, cell)
  const row = grid.rows[top]
  return row && { grid: grid.grid, row, top, left }
}

const removeText = (editor: Editor, cell: Cell) => remove(editor, range => range.selectNodeContents(cell))

/** True when it stays, marked as deleted. */
function remove({ edits }: Editor, select: (range: Range) => void): boolean {
  const range = document.createRange()
  select(range)
  return edits.remove(range)
}

const hasText = (element: Element): boolean =>
  Boolean(element.textContent?.trim() || element.querySelector('img'))
