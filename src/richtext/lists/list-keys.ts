// Keys inside a list: Tab changes the level, and an item ends the way people are used to, with Backspace at its
// start or Enter in an empty one.

import { PIECES } from '../model/pieces'
import { blockOf } from '../surface/primitives'
import type { TextSurface } from '../surface/text-surface'
import { moveItems } from './lists'

export function startListKeys(surface: TextSurface): void {
  surface.onKey('Tab', ({ shiftKey }) => moveItems(surface, shiftKey ? -1 : 1))
  // The keyboards of phones report no keys, only what they do.
  surface.onInput('lists', ({ inputType }) => {
    const ends =
      (inputType === 'deleteContentBackward' && atStart(surface)) ||
      (inputType === 'insertParagraph' && inEmptyItem(surface))
    return ends && moveItems(surface, -1)
  })
}

const itemAtCaret = (surface: TextSurface): Element | null => {
  const caret = surface.lastRange
  return (caret?.collapsed && blockOf(surface, caret.startContainer)?.closest('li')) || null
}

function atStart(surface: TextSurface): boolean {
  const item = itemAtCaret(surface)
  const caret = surface.lastRange
  if (!item || !caret) return false
  const before = document.createRange()
  before.setStart(item, 0)
  before.setEnd(caret.startContainer, caret.startOffset)
  return !before.toString() && !before.cloneContents().querySelector(`br,${PIECES}`)
}

function inEmptyItem(surface: TextSurface): boolean {
  const item = itemAtCaret(surface)
  return item !== null && !item.textContent?.trim() && !item.querySelector(PIECES)
}
