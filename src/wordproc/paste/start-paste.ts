// Paste and drop in a document: beside text it takes pictures, and cells into the cells of a table.
import { startPaste as startTextPaste } from '../../richtext/paste/start-paste'
import type { Editor } from '../editing/editor'
import { insertPicture } from '../pictures/insert-picture'
import { fillCells } from '../tables/fill-cells'

export const startPaste = (editor: Editor): void =>
  startTextPaste(editor, {
    html: html => fillCells(editor, html),
    picture: file => insertPicture(editor, file),
  })
