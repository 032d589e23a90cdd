// Paste and drop in a document: beside text it takes pictures, and cells into the cells of a table.
import { insertLines } from '../../richtext/input/insert-content'
import { startPaste as startTextPaste } from '../../richtext/paste/start-paste'
import type { Editor } from '../editing/editor'
import { insertPicture } from '../pictures/insert-picture'
import { fillCells } from '../tables/fill-cells'
import { pasteTables } from '../tables/paste-tables'

/** `rename` gives marks that are pasted as copies names of their own. */
export const startPaste = (editor: Editor, rename?: (html: string) => string): void =>
  startTextPaste(editor, {
    rename,
    // A tracked change is text: a single one, however many lines come in.
    text(text) {
      if (editor.settings.track) insertLines(editor, text)
      return editor.settings.track === true
    },
    html: html => fillCells(editor, html) || pasteTables(editor, html),
    picture: file => insertPicture(editor, file),
  })
