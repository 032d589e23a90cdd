// Brings a place of the text into sight when it is outside of the window or too near to its edge.
import type { TextSurface } from '../surface/text-surface'

/** In px of the screen. */
const EDGE = 40

export function showRange({ desk }: TextSurface, range: Range): void {
  const [area, place] = [desk.getBoundingClientRect(), rectOf(range)]
  if (place.top < area.top + EDGE || place.bottom > area.bottom - EDGE)
    desk.scrollBy({ top: place.top - area.top - area.height / 3 })
}

/**
 * The same for whoever writes at the caret, where the browser doesn't do it: it only follows what it types itself. The text
 * moves no further than it must, so that the eye finds its line again.
 */
export function followCaret({ desk }: TextSurface): void {
  const selection = getSelection()
  if (!selection?.rangeCount || !selection.isCollapsed) return
  const [area, { top, bottom }] = [desk.getBoundingClientRect(), lineOf(selection.getRangeAt(0))]
  if (top === bottom) return
  if (top < area.top) desk.scrollBy({ top: top - area.top - EDGE })
  else if (bottom > area.bottom) desk.scrollBy({ top: bottom - area.bottom + EDGE })
}

/** Behind the space that ends a line a caret has no place of its own: it stands in the line of the letters before. */
function lineOf(caret: Range): DOMRect {
  const { startContainer: node, startOffset } = caret
  if (caret.getClientRects().length > 0 || !(node instanceof Text)) return rectOf(caret)
  const before = caret.cloneRange()
  before.setStart(node, Math.max(0, startOffset - 2))
  return [...before.getClientRects()].at(-1) ?? before.getBoundingClientRect()
}

/** A caret in an empty paragraph, or before its text as a whole, has no place of its own. */
function rectOf(range: Range): DOMRect {
  const { startContainer: node, startOffset } = range
  const behind = node.childNodes[startOffset]
  const element = behind instanceof Element ? behind : node
  return !range.getClientRects().length && element instanceof Element
    ? element.getBoundingClientRect()
    : range.getBoundingClientRect()
}
