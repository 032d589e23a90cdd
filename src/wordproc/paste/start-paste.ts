// Paste and drop in a document: beside text it takes pictures, and cells into the cells of a table.
import { startPaste as startTextPaste } from '../../richtext/paste/start-paste'
import type { Editor } from '../editing/editor'
import { insertPicture } from '../pictures/insert-picture'
import { fillCells } from '../tables/fill-cells'

/** `rename` gives marks that are pasted as copies names of their own. */
export const startPaste = (editor: Editor, rename?: (html: string) => string): void =>
  startTextPaste(editor, {
    rename,
    html: html => fillCells(editor, html),
    picture: file => insertPicture(editor, file),
  })
