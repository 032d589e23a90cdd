// Indents: in a list the level of the items, elsewhere the left margin of the paragraphs.

import { dropEmptyStyle } from '../model/list-items'
import { styleBlocks } from '../surface/primitives'
import type { TextCommands, TextSurface } from '../surface/text-surface'
import { moveItems } from './lists'

/** One step in points. */
const STEP = 36

export const indentCommands: TextCommands = {
  indent: {
    label: 'Chekinishni oshirish',
    icon: 'indent',
    keys: 'Ctrl+M',
    run: surface => indent(surface, 1),
  },
  outdent: {
    label: 'Chekinishni kamaytirish',
    icon: 'outdent',
    keys: 'Ctrl+Shift+M',
    run: surface => indent(surface, -1),
  },
}

function indent(surface: TextSurface, direction: 1 | -1): void {
  if (moveItems(surface, direction)) return
  styleBlocks(surface, block => {
    const margin = Math.max(0, (Number.parseFloat(block.style.marginLeft) || 0) + STEP * direction)
    block.style.marginLeft = margin === 0 ? '' : `${margin}pt`
    dropEmptyStyle(block)
  })
}
