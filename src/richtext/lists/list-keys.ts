// Keys inside a list: Tab changes the level, and an item ends the way people are used to, with Backspace at its
// start or Enter in an empty one.
import type { Editor } from '../../wordproc/editing/editor'
import { blockOf } from '../surface/primitives'
import { moveItems } from './lists'

export function startListKeys(editor: Editor): void {
  editor.onKey('Tab', ({ shiftKey }) => moveItems(editor, shiftKey ? -1 : 1))
  // The keyboards of phones report no keys, only what they do.
  editor.root.addEventListener('beforeinput', event => {
    const ends =
      (event.inputType === 'deleteContentBackward' && atStart(editor)) ||
      (event.inputType === 'insertParagraph' && inEmptyItem(editor))
    if (!ends || !event.cancelable || event.isComposing) return
    event.preventDefault()
    moveItems(editor, -1)
  })
  editor.root.addEventListener('input', event => {
    if (event instanceof InputEvent && event.inputType.startsWith('delete')) adoptList(editor)
  })
}

/** The browser joins the texts of two items and leaves the list inside the second one without its item. */
function adoptList(editor: Editor): void {
  const item = itemAtCaret(editor)
  const next = item?.nextElementSibling
  const [list, ...more] = next?.childNodes ?? []
  if (!item || !(list instanceof Element && list.matches('ol,ul')) || more.length > 0) return
  item.append(list)
  next?.remove()
}

const itemAtCaret = (editor: Editor): Element | null => {
  const caret = editor.lastRange
  return (caret?.collapsed && blockOf(editor, caret.startContainer)?.closest('li')) || null
}

function atStart(editor: Editor): boolean {
  const item = itemAtCaret(editor)
  const caret = editor.lastRange
  if (!item || !caret) return false
  const before = document.createRange()
  before.setStart(item, 0)
  before.setEnd(caret.startContainer, caret.startOffset)
  return !before.toString() && !before.cloneContents().querySelector('br,img')
}

function inEmptyItem(editor: Editor): boolean {
  const item = itemAtCaret(editor)
  return item !== null && !item.textContent?.trim() && !item.querySelector('img')
}
