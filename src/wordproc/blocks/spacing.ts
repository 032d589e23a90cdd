// Line spacing: the menu with the usual multiples, and the one way in which spacing is written.

import { anchorEl, blockOf, LH1, lineMul, styleBlocks } from '../../richtext/surface/primitives'
import { _t } from '../../shell/texts/translate'
import { type MenuItem, menu } from '../../shell/ui/menu'
import { type CommandTable, run } from '../editing/commands'
import type { Editor } from '../editing/editor'
import { showDecimal } from './decimal-field'

export const MULTIPLES = [1, 1.15, 1.5, 2, 2.5, 3]

/** The CSS line height of a multiple, without needless digits. */
export const lineHeightOf = (multiple: number): string => `${Number((multiple * LH1).toFixed(4))}`

export function setSpacing(editor: Editor, multiple: number): void {
  styleBlocks(editor, block => {
    block.style.lineHeight = lineHeightOf(multiple)
  })
}

export const spacingCommands: CommandTable = {
  spacingMenu(editor, press) {
    const now = lineMul(blockOf(editor, anchorEl(editor)))
    menu(press.anchor ?? null, [
      ...MULTIPLES.map((multiple): MenuItem => {
        const label = showDecimal(multiple)
        return {
          label: Math.abs(multiple - now) < 0.01 ? `${label}  ✓` : label,
          action: () => setSpacing(editor, multiple),
        }
      }),
      '-',
      {
        label: _t('Paragraf sozlamalari...'),
        icon: 'para',
        action: () => void run(editor, 'paraDialog', press),
      },
    ])
  },
}
