// Keys inside a list: Tab changes the level, and an item ends the way people are used to, with Backspace at its
// start or Enter in an empty one.

import { isClause, leaveList } from '../model/clause-places'
import { PIECES } from '../model/pieces'
import { blockOf } from '../surface/primitives'
import type { TextSurface } from '../surface/text-surface'
import { moveItems } from './lists'

export function startListKeys(surface: TextSurface): void {
  surface.onKey('Tab', ({ shiftKey }) => moveItems(surface, shiftKey ? -1 : 1))
  // The keyboards of phones report no keys, only what they do.
  surface.onInput('lists', ({ inputType }) => {
    const clause = clauseAtCaret(surface)
    if (clause) return endClause(surface, clause, inputType)
    const takesOff = inputType === 'deleteContentBackward' && atStart(surface)
    const ends = takesOff || (inputType === 'insertParagraph' && inEmptyItem(surface))
    return ends && moveItems(surface, -1)
  })
}

/** Backspace at its start takes the number off, Enter in an empty clause leaves the list. */
function endClause(surface: TextSurface, clause: HTMLElement, inputType: string): boolean {
  const takesOff = inputType === 'deleteContentBackward' && isAtStart(surface, clause)
  const leaves = inputType === 'insertParagraph' && isEmpty(clause)
  if (!takesOff && !leaves) return false
  surface.checkpoint()
  leaveList(clause, leaves)
  surface.edits.unmarked('list', [clause])
  surface.changed()
  return true
}

const clauseAtCaret = (surface: TextSurface): HTMLElement | undefined => {
  const caret = surface.lastRange
  const block = caret?.collapsed && blockOf(surface, caret.startContainer)
  return block && isClause(block) && block.dataset['num'] ? block : undefined
}

const itemAtCaret = (surface: TextSurface): Element | null => {
  const caret = surface.lastRange
  return (caret?.collapsed && blockOf(surface, caret.startContainer)?.closest('li')) || null
}

function atStart(surface: TextSurface): boolean {
  const item = itemAtCaret(surface)
  return item !== null && isAtStart(surface, item)
}

function isAtStart({ lastRange: caret }: TextSurface, item: Element): boolean {
  if (!caret) return false
  const before = document.createRange()
  before.setStart(item, 0)
  before.setEnd(caret.startContainer, caret.startOffset)
  return !before.toString() && !before.cloneContents().querySelector(`br,${PIECES}`)
}

function inEmptyItem(surface: TextSurface): boolean {
  const item = itemAtCaret(surface)
  return item !== null && isEmpty(item)
}

const isEmpty = (block: Element): boolean => !block.textContent?.trim() && !block.querySelector(PIECES)
