// Cells of a table that are selected together. The selection goes from one of them to another, and people mean the
// rectangle between the two; the browser would take all the text that it passes on its way through the rows.
import { type CellArea, cellIn, rectangle } from '../model/cell-areas'
import type { TextSurface } from '../surface/text-surface'

/** The cells between the ends of the selection; null when it is plain text or the cells are no rectangle. */
export function selectedCells({ root, lastRange }: TextSurface): CellArea | null {
  if (!lastRange || lastRange.collapsed || !root.contains(lastRange.commonAncestorContainer)) return null
  const { commonAncestorContainer: common, startContainer, endContainer } = lastRange
  const table = (common instanceof Element ? common : common.parentElement)?.closest('table')
  const first = table && cellIn(table, startContainer)
  const last = table && cellIn(table, endContainer)
  return first && last && first !== last ? rectangle(table, first, last) : null
}
