// Ctrl+A, Ctrl+Home and Ctrl+End in a text that begins or ends with something that can't be edited, such as a table of
// contents, a tab or the notes: there browsers don't move at all, stop short of it or go too far.

import { belowLastTable } from '../caret/below-table'
import { pieceBeside } from '../caret/pieces'
import { caretInside, isInNotes } from '../model/lines'
import { isBlock } from '../model/pieces'
import { showRange } from '../selection/show-range'
import { anchorEl } from '../surface/primitives'
import type { TextSurface } from '../surface/text-surface'

const FIXED = '[contenteditable="false"]'

export function startTextEnds(surface: TextSurface): void {
  surface.onKey('Ctrl+A', () => selectAll(surface))
  for (const shift of ['', 'Shift+']) {
    surface.onKey(`Ctrl+${shift}Home`, event => goToEnd(surface, true, event.shiftKey))
    surface.onKey(`Ctrl+${shift}End`, event => goToEnd(surface, false, event.shiftKey))
  }
  document.addEventListener('selectionchange', () => stayInRoom(surface.root), { signal: surface.signal })
}

/** False leaves the key to the browser. */
function selectAll({ root }: TextSurface): boolean {
  const selection = getSelection()
  const room = roomOf(root, selection?.anchorNode)
  const blocks = blocksOf(room)
  const [first, last] = [blocks[0], blocks.at(-1)]
  if (!selection || !first || !last || (room === root && !hasFixedEnd(root))) return false
  const range = document.createRange()
  range.setStartBefore(first)
  range.setEndAfter(last)
  selection.removeAllRanges()
  selection.addRange(range)
  return true
}

function goToEnd(surface: TextSurface, back: boolean, extend: boolean): boolean {
  const { root } = surface
  const selection = getSelection()
  if (!selection?.anchorNode) return false
  const room = roomOf(root, selection.anchorNode)
  const below = back || room !== root ? null : belowLastTable(root)
  const caret = below ?? endOf(room, back)
  const isStuck = anchorEl(surface)?.closest('[contenteditable]')?.matches(FIXED)
  if (!(below || isStuck || room !== root || hasFixedEnd(root) || isAtPiece(caret, !back))) return false
  if (extend) selection.extend(caret.startContainer, caret.startOffset)
  else selection.collapse(caret.startContainer, caret.startOffset)
  showRange(surface, caret)
  return true
}

function endOf(room: Element, back: boolean): Range {
  const blocks = blocksOf(room)
  const block = back ? blocks[0] : blocks.at(-1)
  return caretInside(isBlock(block) ? block : room, !back)
}

const isAtPiece = ({ startContainer, startOffset }: Range, back: boolean): boolean =>
  pieceBeside([startContainer, startOffset], back) !== null

/** Some browsers lead a selection out of the text into the notes behind it, or out of a note into the text. */
function stayInRoom(root: Element): void {
  const selection = getSelection()
  const { anchorNode, focusNode } = selection ?? {}
  if (!selection || !anchorNode || !focusNode || !root.contains(anchorNode) || !root.contains(focusNode))
    return
  const room = roomOf(root, anchorNode)
  if (roomOf(root, focusNode) === room || !(isInNotes(anchorNode) || isInNotes(focusNode))) return
  const back = (anchorNode.compareDocumentPosition(focusNode) & Node.DOCUMENT_POSITION_PRECEDING) > 0
  const end = endOf(room, back)
  selection.extend(end.startContainer, end.startOffset)
}

/** A selection that began or ended in a fixed block would be none to the browser. */
const blocksOf = (room: Element) => [...room.children].filter(block => !block.matches(FIXED))
const hasFixedEnd = ({ firstElementChild: first, lastElementChild: last }: Element) =>
  Boolean(first?.matches(FIXED) || last?.matches(FIXED))

/** The text around a place: that of a note, or the whole. */
function roomOf(root: Element, place: Node | null | undefined): Element {
  const element = place instanceof Element ? place : place?.parentElement
  const room = element?.closest('[contenteditable="true"]')
  return room && root.contains(room) ? room : root
}
