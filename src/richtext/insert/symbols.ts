// Signs that keyboards don't have, in a grid to choose from.
import { h } from '../../shell/ui/dom'
import { closeMenu, menu } from '../../shell/ui/menu'
import type { CommandTable } from '../../wordproc/editing/commands'
import { exec } from '../surface/primitives'

const SYMBOLS = '©®™§¶†‡•…–—«»„“”‘’°±×÷≈≠≤≥∞√∑∏∆Ω€$£¥₽₸№→←↑↓↔⇒✓✔✗★☆♥♦♣♠☎✉αβγδεπµ½¼¾²³ʻʼЎўҚқҒғҲҳ'

export const symbolCommands: CommandTable = {
  symbolMenu(editor, { anchor = null }) {
    const cells = [...SYMBOLS].map(symbol =>
      h(
        'button',
        {
          type: 'button',
          title: symbol,
          onmousedown: (event: Event) => event.preventDefault(),
          onclick: () => {
            closeMenu()
            exec(editor, 'insertText', symbol)
          },
        },
        symbol,
      ),
    )
    menu(anchor, [{ el: h('div', { class: 'sym-grid', role: 'group' }, cells) }])
  },
}
