// What parts the text: page breaks and horizontal lines.

import { insertContent } from '../../richtext/input/insert-content'
import type { CommandTable } from '../editing/commands'

export const breakCommands: CommandTable = {
  pageBreak: editor =>
    insertContent(editor, '<div class="page-break" contenteditable="false"></div><p><br></p>'),
  hr: editor => insertContent(editor, '<hr><p><br></p>'),
}
