// Backspace at the start of a line and Delete at its end. The next line comes up; a page break or a line on the way is
// taken away; a table, contents and notes are left whole, and the caret goes into the nearest cell of a table.

import { removeRange } from '../input/remove-range'
import { blockIn, caretInside, isAtEdge, lineOf, neighbourOf, roomOf } from '../model/lines'
import { BREAKS, CELLS, ROOMS } from '../model/pieces'
import { select } from '../selection/select'
import type { TextSurface } from '../surface/text-surface'

/** Carries out the deletion over the edge of a line; false when the caret stands at none. At the ends of a text nothing is to be deleted. */
export function deleteOverEdge(surface: TextSurface, caret: Range, back: boolean): boolean {
  const { root } = surface
  const room = roomOf(root, caret.startContainer)
  const block = blockIn(room, caret.startContainer) ?? room
  if (!isAtEdge(caret, block, back)) return false
  const beyond = block === room ? null : neighbourOf(root, block, back)
  if (!beyond) return true
  const isBreak = beyond.matches(BREAKS)
  if (!isBreak && !beyond.isContentEditable) return true
  if (beyond.matches(`table,${ROOMS}`)) {
    const cells = beyond.querySelectorAll(CELLS)
    select(surface, caretInside(cells[back ? cells.length - 1 : 0] ?? beyond, back))
    surface.showStates()
    return true
  }
  surface.checkpoint()
  const edge = document.createRange()
  if (isBreak) edge.selectNode(beyond)
  else {
    const [first, last] = back ? [beyond, block] : [block, beyond]
    edge.setStart(first, lineOf(first).length)
    edge.setEnd(last, 0)
  }
  const place = removeRange(surface, edge, back)
  if (!isBreak) select(surface, place)
  surface.changed()
  return true
}
