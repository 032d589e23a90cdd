// Indents: in a list the level of the items, elsewhere the left margin of the paragraphs.
import type { CommandTable } from '../../wordproc/editing/commands'
import type { Editor } from '../../wordproc/editing/editor'
import { styleBlocks } from '../surface/primitives'
import { dropEmptyStyle } from './list-items'
import { moveItems } from './lists'

/** One step in points. */
const STEP = 36

export const indentCommands: CommandTable = {
  indent: editor => indent(editor, 1),
  outdent: editor => indent(editor, -1),
}

function indent(editor: Editor, direction: 1 | -1): void {
  if (moveItems(editor, direction)) return
  styleBlocks(editor, block => {
    const margin = Math.max(0, (Number.parseFloat(block.style.marginLeft) || 0) + STEP * direction)
    block.style.marginLeft = margin === 0 ? '' : `${margin}pt`
    dropEmptyStyle(block)
  })
}
