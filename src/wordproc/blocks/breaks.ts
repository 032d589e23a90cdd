// What parts the text: page breaks and horizontal lines.

import { insertContent } from '../../richtext/input/insert-content'
import type { CommandTable } from '../editing/commands'

export const breakCommands: CommandTable = {
  pageBreak: {
    label: 'Sahifa uzilishi',
    short: 'Sahifa\nuzilishi',
    icon: 'pagebreak',
    keys: 'Ctrl+Enter',
    alsoKeys: ['Ctrl+Shift+Enter'],
    run: editor => insertContent(editor, '<div class="page-break" contenteditable="false"></div><p><br></p>'),
  },
  hr: { label: 'Chiziq', icon: 'hr', run: editor => insertContent(editor, '<hr><p><br></p>') },
}
