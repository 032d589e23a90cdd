// Brings a place of the text into sight when it is outside of the window or too near to its edge.
import type { TextSurface } from '../surface/text-surface'

/** In px of the screen. */
const EDGE = 40

export function showRange({ desk }: TextSurface, range: Range): void {
  const [area, place] = [desk.getBoundingClientRect(), rectOf(range)]
  if (place.top < area.top + EDGE || place.bottom > area.bottom - EDGE)
    desk.scrollBy({ top: place.top - area.top - area.height / 3 })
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
