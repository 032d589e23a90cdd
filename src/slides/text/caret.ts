// Putting the caret where the user wants it.
import type { Point } from '../stage/stage'

/** At a point of the window; false when no text of the element is there. */
export function caretAt({ x, y }: Point, within: Element): boolean {
  const place = placeAt(x, y)
  if (!place || !within.contains(place.node)) return false
  getSelection()?.collapse(place.node, place.offset)
  return true
}

/** Browsers have two names for the same question. */
function placeAt(x: number, y: number): { node: Node; offset: number } | undefined {
  if ('caretPositionFromPoint' in document) {
    const found = document.caretPositionFromPoint(x, y)
    return found ? { node: found.offsetNode, offset: found.offset } : undefined
  }
  const range = (document as Document).caretRangeFromPoint(x, y)
  return range ? { node: range.startContainer, offset: range.startOffset } : undefined
}

export function caretIn(element: Element, where: 'start' | 'end'): void {
  const selection = getSelection()
  selection?.selectAllChildren(element)
  if (where === 'start') selection?.collapseToStart()
  else selection?.collapseToEnd()
}

/** All the text, from within its first paragraph to within its last: around them would be no place for a caret. */
export function selectParagraphs(region: Element): void {
  const [first, last] = [region.firstElementChild ?? region, region.lastElementChild ?? region]
  getSelection()?.setBaseAndExtent(first, 0, last, last.childNodes.length)
}
