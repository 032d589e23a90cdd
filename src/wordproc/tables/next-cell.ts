// Tab and Shift+Tab go through the cells of a table; behind the last one a new row begins.

import { curCell } from '../../richtext/surface/primitives'
import type { Editor } from '../editing/editor'
import { type Cell, focusCell, tableOf } from './cells'
import { insertRow } from './rows-columns'
import { changeTable } from './table-menu'

export function startCellKeys(editor: Editor): void {
  editor.onKey('Tab', event => {
    const cell = curCell(editor)
    if (!cell) return false
    goToCell(editor, cell, event.shiftKey ? -1 : 1)
  })
}

function goToCell(editor: Editor, cell: Cell, step: 1 | -1): void {
  const cells = () => [...(tableOf(cell)?.querySelectorAll<Cell>('td,th') ?? [])]
  const next = cells().indexOf(cell) + step
  if (next >= cells().length) changeTable(editor, last => insertRow(last, 'below'))
  if (next >= 0) focusCell(editor, cells()[next])
}
