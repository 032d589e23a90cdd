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

/** Letters are made smaller or moved by elements: a style would only move them, or know few sizes. */
const BY_ELEMENTS = ['subscript', 'superscript', 'fontSize']

/** Formats the selected text by a command of the browser's own editing, in the middle of a change. */
export function format(surface: TextSurface, command: string, value?: string): void {
  document.execCommand('styleWithCSS', false, `${!BY_ELEMENTS.includes(command)}`)
  const cells = selectedCells(surface)?.cells
  if (cells) formatCells(cells, command, value)
  else document.execCommand(command, false, value)
  document.execCommand('styleWithCSS', false, 'true')
}

/** A switch goes on in all cells, unless it is on in each that has text. */
function formatCells(cells: CellArea['cells'], command: string, value?: string): void {
  const filled = cells.filter(cell => cell.textContent)
  let allOn = filled.length > 0
  inEach(filled, () => {
    allOn &&= document.queryCommandState(command)
  })
  inEach(cells, () => {
    if (value !== undefined || document.queryCommandState(command) === allOn)
      document.execCommand(command, false, value)
  })
}

/** Runs commands of the browser's own editing on the selected text, or on that of each selected cell. */
export function inEachPart(surface: TextSurface, work: () => void): void {
  const cells = selectedCells(surface)?.cells
  if (cells) inEach(cells, work)
  else work()
}

function inEach(cells: CellArea['cells'], work: () => void): void {
  const selection = getSelection()
  for (const cell of cells) {
    selection?.selectAllChildren(cell)
    work()
  }
  const [first, last] = [cells[0], cells.at(-1)]
  if (first && last) selection?.setBaseAndExtent(first, 0, last, last.childNodes.length)
}
