// Selected text dragged to another place of the same text. The browser would write the looks that it had into it.
import { h } from '../../shell/base/dom'
import { putCopy } from '../input/insert-content'
import { withoutEmptyEnd } from '../input/lines'
import { removeRange } from '../input/remove-range'
import { INLINE, LISTS } from '../model/pieces'
import { selectedCells } from '../selection/selected-cells'
import type { TextSurface } from '../surface/text-surface'

/** Moves what is selected to a place, or a copy of it. `rename` readies the markup that stands there then. */
export function moveSelected(
  surface: TextSurface,
  place: Range,
  copy: boolean,
  rename = (html: string) => html,
): void {
  const selection = getSelection()
  const source = selection?.rangeCount && withoutEmptyEnd(surface.root, selection.getRangeAt(0)).cloneRange()
  const isInside = source && source.comparePoint(place.startContainer, place.startOffset) === 0
  if (!source || source.collapsed || isInside || selectedCells(surface) || !surface.root.isContentEditable)
    return
  const html = markupIn(source)
  surface.checkpoint()
  // A node of its own keeps the place while the text around it is joined.
  const mark = h('span', { class: 'moved' })
  place.insertNode(mark)
  if (!copy) removeRange(surface, source)
  surface.lastRange = document.createRange()
  surface.lastRange.setStartBefore(mark)
  surface.lastRange.collapse(true)
  mark.remove()
  putCopy(surface, rename(html))
  surface.changed()
}

/** The markup of a range with the formats around it. */
function markupIn(range: Range): string {
  const { commonAncestorContainer: common } = range
  let content: Node = range.cloneContents()
  for (let at = common instanceof Element ? common : common.parentElement; at; at = at.parentElement) {
    if (!at.matches(`${INLINE},${LISTS}`)) break
    const around = at.cloneNode(false)
    around.appendChild(content)
    content = around
  }
  return h('div', null, content).innerHTML
}
