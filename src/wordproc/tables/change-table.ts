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
  const behind = table.nextElementSibling ?? table.parentElement?.appendChild(h('p', null, h('br')))
  let next: unknown
  keepSelection(editor, () => {
    next = change(cell, table)
  })
  if (next instanceof HTMLTableCellElement && next.isConnected) focusCell(editor, next)
  else if (!table.isConnected && behind) getSelection()?.collapse(behind, 0)
  editor.changed()
}

/** Whoever tracks changes would take a table for unchanged whose rows or cells stand otherwise. */
export function rebuildTable(editor: Editor, change: Change): void {
  changeTable(editor, change)
  editor.edits.unmarked('table')
}
