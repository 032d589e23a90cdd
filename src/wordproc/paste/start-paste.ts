// Paste and drop in a document: beside text it takes pictures, and cells into the cells of a table.
import { insertText } from '../../richtext/input/insert-content'
import { BLOCK_SEL, PIECES } from '../../richtext/model/pieces'
import { startPaste as startTextPaste, type Takers } from '../../richtext/paste/start-paste'
import { h } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'
import { picturesHere } from '../pictures/insert-picture'
import { fillCells } from '../tables/fill-cells'
import { pasteTables } from '../tables/paste-tables'

/** Other features see to what comes of theirs. */
export const startPaste = (editor: Editor, others: Pick<Takers, 'prepare' | 'rename'> = {}): void =>
  startTextPaste(editor, {
    ...others,
    html(html, whole) {
      // Words that come into a tracked line look like the line. Paragraphs, tables and pictures stay what they are.
      const words = editor.settings.track && !whole ? wordsOf(html) : ''
      if (words) insertText(editor, words)
      return Boolean(words) || fillCells(editor, html) || pasteTables(editor, html)
    },
    pictures: () => picturesHere(editor),
  })

/** The text of markup that holds nothing but a single line without marks. */
function wordsOf(html: string): string {
  const { content } = h('template', { html })
  const isLine = content.querySelectorAll(BLOCK_SEL).length < 2 && !content.querySelector(`br,data,${PIECES}`)
  return isLine ? (content.textContent ?? '').replace(/[\t\n\r ]+/g, ' ') : ''
}
