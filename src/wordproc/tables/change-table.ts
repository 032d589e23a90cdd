// The way of every change to the table at the caret.

import { keepSelection } from '../../richtext/selection/keep-selection'
import { curCell } from '../../richtext/surface/primitives'
import { h } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'
import { type Cell, focusCell, type Table, tableOf } from './cells'

export type Change = (cell: Cell, table: Table) => unknown

/** Changes the table at the caret as one undoable change. A cell that `change` returns takes the caret. */
export function changeTable(editor: Editor, change: Change): void {
  const cell = curCell(editor)
  const table = cell && tableOf(cell)
  if (!table || !editor.root.isContentEditable) return
  editor.restoreSel()
  editor.checkpoint()
  const room = table.parentElement ?? editor.root
  const newLine = () => room.appendChild(h('p', null, h('br')))
  // A text that ends with a table needs a place to write behind it; a cell doesn't.
  const behind = table.nextElementSibling ?? (room === editor.root ? newLine() : undefined)
  let next: unknown
  keepSelection(editor, () => {
    next = change(cell, table)
  })
  if (next instanceof HTMLTableCellElement && next.isConnected) focusCell(editor, next)
  else if (!table.isConnected) getSelection()?.collapse(behind ?? newLine(), 0)
  editor.changed()
}

/** Whoever tracks changes would take a table for unchanged whose rows or cells stand otherwise. */
export function rebuildTable(editor: Editor, change: Change): void {
  changeTable(editor, change)
  editor.edits.unmarked('table')
}
