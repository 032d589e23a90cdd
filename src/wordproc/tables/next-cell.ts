// Keys that go from cell to cell. Tab and Shift+Tab go through a table and make a new row behind the last one; the
// arrows go to the cell above or below, where the browser takes the one that comes next in the row.
import { placeIn } from '../../richtext/caret/near-line'
import { areaOf, cellIn } from '../../richtext/model/cell-areas'
import { neighbourOf } from '../../richtext/model/lines'
import { tableGrid } from '../../richtext/model/table-grid'
import { showRange } from '../../richtext/selection/show-range'
import { curCell } from '../../richtext/surface/primitives'
import type { Editor } from '../editing/editor'
import { type Cell, focusCell, tableOf } from './cells'
import { changeTable } from './change-table'
import { addRow } from './kept-lines'

export function startCellKeys(editor: Editor): void {
  editor.onKey('Tab', event => {
    const cell = curCell(editor)
    if (!cell) return false
    goToCell(editor, cell, event.shiftKey ? -1 : 1)
  })
  editor.onKey('ArrowUp', event => goByLine(editor, -1, event.shiftKey))
  editor.onKey('ArrowDown', event => goByLine(editor, 1, event.shiftKey))
}

function goToCell(editor: Editor, cell: Cell, step: 1 | -1): void {
  const cells = () => [...(tableOf(cell)?.querySelectorAll<Cell>('td,th') ?? [])]
  const next = cells().indexOf(cell) + step
  if (next >= cells().length) changeTable(editor, last => addRow(editor, last, 'below'))
  if (next >= 0) focusCell(editor, cells()[next])
}

/** One line up or down. In the last line of a cell the next one is that of the cell below, or of the text behind. */
function goByLine(editor: Editor, step: 1 | -1, extend: boolean): boolean {
  const selection = getSelection()
  const focus = selection?.focusNode
  const table = (focus instanceof Element ? focus : focus?.parentElement)?.closest('table')
  const cell = focus && table && editor.root.contains(table) && cellIn(table, focus)
  if (!selection || !cell) return false
  const { left: x } = caretBox(selection) ?? cell.getBoundingClientRect()
  selection.modify(extend ? 'extend' : 'move', step < 0 ? 'backward' : 'forward', 'line')
  if (cell.contains(selection.focusNode)) return true

  const grid = tableGrid(table)
  const { top, bottom } = areaOf(grid, cell)
  const row = grid.grid[step < 0 ? top - 1 : bottom]
  const below = row?.find(one => one && x < one.getBoundingClientRect().right) ?? row?.at(-1)
  const next = below ?? neighbourOf(editor.root, table, step < 0)
  const { top: upper, bottom: lower } = (next ?? cell).getBoundingClientRect()
  const { startContainer, startOffset } = placeIn(next ?? cell, x, step < 0 ? lower : upper)
  if (extend) selection.extend(startContainer, startOffset)
  else selection.collapse(startContainer, startOffset)
  showRange(editor, selection.getRangeAt(0))
  return true
}

function caretBox({ focusNode, focusOffset }: Selection): DOMRect | undefined {
  const caret = document.createRange()
  if (focusNode) caret.setStart(focusNode, focusOffset)
  return caret.getClientRects()[0]
}
