// What parts the text: page breaks and horizontal lines.
import type { CommandTable } from '../editing/commands'
import { insertContent } from '../../richtext/input/insert-content'

export const breakCommands: CommandTable = {
  pageBreak: editor =>
    insertContent(editor, '<div class="page-break" contenteditable="false"></div><p><br></p>'),
  hr: editor => insertContent(editor, '<hr><p><br></p>'),
}
