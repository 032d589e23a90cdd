// The tab character of the document: an empty span that the layout makes as wide as its stop asks. At the end of
// a line the caret needs an invisible space behind it to stand on.

import { insertContent } from '../../richtext/input/insert-content'
import { blockOf } from '../../richtext/surface/primitives'
import type { Editor } from '../editing/editor'
import { layoutTabs } from '../layout/tab-stops'

const TAB = '<span class="tab" contenteditable="false"></span>'
const SPACE = '\u200b'

function insertTab(editor: Editor): void {
  insertContent(editor, endsLine(editor) ? TAB + SPACE : TAB)
  layoutTabs(editor)
}

/** No text follows the selection in its paragraph. */
function endsLine(editor: Editor): boolean {
  const selected = editor.lastRange
  const block = selected && blockOf(editor, selected.endContainer)
  if (!block) return true
  const rest = document.createRange()
  rest.setStart(selected.endContainer, selected.endOffset)
  rest.setEnd(block, block.childNodes.length)
  return !rest.toString()
}

/**
 * Tab writes a tab and never leaves the document. Start it after the features that take the key in tables and lists.
 * Backspace takes the invisible space together with its tab.
 */
export function startTabs(editor: Editor): void {
  editor.onKey('Tab', event => {
    if (!event.shiftKey) insertTab(editor)
  })
  editor.root.addEventListener('beforeinput', ({ inputType }) => {
    const selection = getSelection()
    const text = selection?.anchorNode
    if (inputType !== 'deleteContentBackward' || !selection?.isCollapsed || !(text instanceof Text)) return
    const before = text.previousSibling
    const isTab = before instanceof Element && before.matches('.tab')
    if (isTab && selection.anchorOffset === 1 && text.data.startsWith(SPACE)) text.deleteData(0, 1)
  })
}
