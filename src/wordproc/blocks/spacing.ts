// Line spacing: the menu with the usual multiples, and the one way in which spacing is written.

import { anchorEl, blockOf, LH1, lineMul, styleBlocks } from '../../richtext/surface/primitives'
import { showDecimal } from '../../shell/texts/decimals'
import type { MenuItem } from '../../shell/ui/menu'
import type { CommandTable } from '../editing/commands'
import type { Editor } from '../editing/editor'

/**
 * Offered both in the menu here and as suggestions in the paragraph dialog.
 */
export const MULTIPLES = [1, 1.15, 1.5, 2, 2.5, 3]

/** The CSS line height of a multiple, without needless digits. */
export const lineHeightOf = (multiple: number): string => `${Number((multiple * LH1).toFixed(4))}`

/**
 * The menu and the keys both set spacing through here. The multiple is scaled by the height of a
 * single line, so with 1.15 for that, 1.5 is stored as 1.725.
 */
export function setSpacing(editor: Editor, multiple: number): void {
  styleBlocks(editor, block => {
    block.style.lineHeight = lineHeightOf(multiple)
  })
}

export const spacingCommands: CommandTable = {
  spacingMenu: {
    label: 'Qatorlar oraligʻi',
    icon: 'spacing',
    menu(editor) {
      // Only the block at the caret decides which entry is marked, though a choice applies to all
      // that styleBlocks reaches.
      const now = lineMul(blockOf(editor, anchorEl(editor)))
      return [
        ...MULTIPLES.map((multiple): MenuItem => {
          // The multiple is worked back from a line height and may be slightly off. Entries lie at
          // least 0.15 apart, so at most one is marked.
          const on = Math.abs(multiple - now) < 0.01
          return { label: showDecimal(multiple), on, action: () => setSpacing(editor, multiple) }
        }),
        '-',
        'paraDialog',
      ]
    },
  },
  spacing1: { label: 'Qatorlar oraligʻi: 1', keys: 'Ctrl+1', run: editor => setSpacing(editor, 1) },
  spacing15: { label: 'Qatorlar oraligʻi: 1,5', keys: 'Ctrl+5', run: editor => setSpacing(editor, 1.5) },
  spacing2: { label: 'Qatorlar oraligʻi: 2', keys: 'Ctrl+2', run: editor => setSpacing(editor, 2) },
}
