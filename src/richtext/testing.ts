// Documents for tests, written as markup with the caret at "|" or the selection between "[" and "]".
import { createEditor } from './surface/create-surface'
import type { Editor } from '../wordproc/editing/editor'

/** An editor on the page with this document. */
export function editorWith(html: string): Editor {
  const root = document.createElement('div')
  root.className = 'page'
  root.contentEditable = 'true'
  document.body.replaceChildren(root)
  const editor = createEditor({ root, desk: document.body, wrap: document.body })
  editor.open(html, editor.settings)
  const start = takeMark(root, '|') ?? takeMark(root, '[')
  const end = takeMark(root, ']') ?? start
  if (start && end) {
    const range = document.createRange()
    range.setStart(...start)
    range.setEnd(...end)
    editor.lastRange = range
    editor.restoreSel()
  }
  return editor
}

/** The document as markup, with "|" at the caret. */
export function htmlOf(editor: Editor): string {
  const caret = editor.lastRange?.cloneRange()
  const mark = document.createTextNode('|')
  caret?.insertNode(mark)
  const html = editor.root.innerHTML
  mark.remove()
  return html
}

function takeMark(root: Node, sign: string): [Node, number] | undefined {
  const texts = document.createTreeWalker(root, NodeFilter.SHOW_TEXT)
  for (let node = texts.nextNode(); node; node = texts.nextNode()) {
    const text = node as Text
    const offset = text.data.indexOf(sign)
    if (offset < 0) continue
    text.deleteData(offset, 1)
    return text.length ? [text, offset] : [text.parentNode as Node, 0]
  }
  return undefined
}
