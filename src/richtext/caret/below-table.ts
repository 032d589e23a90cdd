// Below a table that ends the text there is no line yet. A caret may stand there, and what is typed begins one: that is
// `keys/line-below.ts`. Not every browser takes its caret there by itself.

import { CELLS } from '../model/pieces'
import { caretAt, select } from '../selection/select'
import type { TextSurface } from '../surface/text-surface'

/** What stands behind the text. */
const BEHIND = '.notes,.cmt-store'

function lastTable(root: Element): HTMLTableElement | null {
  const last = [...root.children].findLast(block => !block.matches(BEHIND))
  return last instanceof HTMLTableElement ? last : null
}

/** The place below the table that ends the text, if one does. */
export function belowLastTable(root: Element): Range | null {
  const table = lastTable(root)
  return table && caretAt(root, [...root.childNodes].indexOf(table) + 1)
}

/** The same for a press that lies below the table. */
export const pressedBelow = (root: Element, y: number): Range | null =>
  y > (lastTable(root)?.getBoundingClientRect().bottom ?? Number.POSITIVE_INFINITY)
    ? belowLastTable(root)
    : null

export function startBelowTable(surface: TextSurface): void {
  const { root } = surface
  surface.onKey('ArrowDown', ({ shiftKey }) => {
    const selection = getSelection()
    const place = belowLastTable(root)
    if (shiftKey || !selection?.isCollapsed || !place || !isInLastLine(root, selection.getRangeAt(0)))
      return false
    select(surface, place)
    return true
  })
}

/** The caret stands in the last row of the table that ends the text, and nothing of its cell lies lower. */
function isInLastLine(root: Element, caret: Range): boolean {
  const { startContainer: home } = caret
  const cell = (home instanceof Element ? home : home.parentElement)?.closest(CELLS)
  const table = cell?.closest('table')
  if (!cell || !table || table !== lastTable(root)) return false
  if (cell.getBoundingClientRect().bottom < table.getBoundingClientRect().bottom - 2) return false
  const rest = document.createRange()
  rest.selectNodeContents(cell)
  const lowest = Math.max(...[...rest.getClientRects()].map(({ bottom }) => bottom))
  const line = caret.getClientRects()[0] ?? (home instanceof Element ? home : cell).getBoundingClientRect()
  return line.bottom > lowest - line.height / 2
}
