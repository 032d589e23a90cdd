// Ctrl+A, Ctrl+Home and Ctrl+End in a text that begins or ends with something that can't be edited, such as a table of
// contents or the notes: there the browser doesn't move at all.
import { caretInside } from '../input/lines'
import { showRange } from '../selection/show-range'
import type { TextSurface } from '../surface/text-surface'
import { belowLastTable } from './below-table'

const FIXED = '[contenteditable="false"]'

export function startTextEnds(surface: TextSurface): void {
  surface.onKey('Ctrl+A', () => selectAll(surface))
  for (const shift of ['', 'Shift+']) {
    surface.onKey(`Ctrl+${shift}Home`, event => goToEnd(surface, true, event.shiftKey))
    surface.onKey(`Ctrl+${shift}End`, event => goToEnd(surface, false, event.shiftKey))
  }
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
  if (!selection?.anchorNode || roomOf(root, selection.anchorNode) !== root) return false
  const below = back ? null : belowLastTable(root)
  if (!below && !hasFixedEnd(root)) return false
  const blocks = blocksOf(root)
  const block = back ? blocks[0] : blocks.at(-1)
  const caret = below ?? (block && caretInside(block, !back))
  if (!caret) return false
  if (extend) selection.extend(caret.startContainer, caret.startOffset)
  else selection.collapse(caret.startContainer, caret.startOffset)
  showRange(surface, caret)
  return true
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
