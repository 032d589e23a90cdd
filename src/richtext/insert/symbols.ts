// Signs that keyboards don't have, in a grid to choose from.

import { h } from '../../shell/base/dom'
import { closeMenu } from '../../shell/ui/menu'
import { insertTyped } from '../input/put-text'
import type { TextCommands } from '../surface/text-surface'

const SYMBOLS = '©®™§¶†‡•…–—«»„“”‘’°±×÷≈≠≤≥∞√∑∏∆Ω€$£¥₽₸№→←↑↓↔⇒✓✔✗★☆♥♦♣♠☎✉αβγδεπµ½¼¾²³ʻʼЎўҚқҒғҲҳ'

export const symbolCommands: TextCommands = {
  symbolMenu: {
    label: 'Belgi',
    icon: 'omega',
    menu(surface) {
      // Spreading splits the string by whole code points, so each sign gets one button.
      const cells = [...SYMBOLS].map(symbol =>
        h(
          'button',
          {
            type: 'button',
            title: symbol,
            // Without this, pressing the button would take the focus, and with it the selection,
            // out of the text.
            onmousedown: (event: Event) => event.preventDefault(),
            onclick: () => {
              closeMenu()
              // insertTyped restores the selection and makes the sign one undoable change.
              insertTyped(surface, symbol)
            },
          },
          symbol,
        ),
      )
      return [{ el: h('div', { class: 'sym-grid', role: 'group' }, cells) }]
    },
  },
}
