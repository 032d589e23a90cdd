// A table that begins the document leaves no place above it. Enter at the very start of its first cell makes one.

import { tellNewLine } from '../../richtext/input/new-line'
import { caretAt, select } from '../../richtext/selection/select'
import { curCell } from '../../richtext/surface/primitives'
import { h } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'
import { tableOf } from './cells'

export function startLineAbove(editor: Editor): void {
  editor.onInput('pieces', ({ inputType }, selected) => {
    const cell = inputType === 'insertParagraph' && selected.collapsed ? curCell(editor) : null
    const table = cell && tableOf(cell)
    // Only a table that is the root's first child element qualifies, so one nested in a cell is
    // left out.
    if (!table || table.previousElementSibling || table.parentElement !== editor.root) return false
    const before = document.createRange()
    before.setStart(table, 0)
    before.setEnd(selected.startContainer, selected.startOffset)
    // Content ahead of the caret, even a lone line break, rules out the very start. The cells are
    // compared as well, since a caret in a later cell has nothing ahead of it when those before
    // are empty.
    if (
      before.toString().trim() ||
      before.cloneContents().querySelector('img,br') ||
      cell !== table.rows[0]?.cells[0]
    )
      return false
    editor.checkpoint()
    // The line break gives the empty paragraph a line for the caret to stand on.
    const line = h('p', null, h('br'))
    table.before(line)
    tellNewLine(editor, line)
    select(editor, caretAt(line, 0))
    editor.changed()
    return true
  })
}
