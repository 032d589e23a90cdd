// Frames the cells that the selection joins, so that one sees what a merge will take. The frame lies over the
// page: the document knows nothing of it.
import { h } from '../../shell/ui/dom'
import type { Editor } from '../editing/editor'
import { cellIn } from './cells'
import { type CellArea, rectangle } from './merge'

export function startSelectedCells(editor: Editor): void {
  const frame = h('div', { class: 'cells-frame no-print', hidden: true })
  editor.wrap.append(frame)
  const show = () => {
    const area = selectedArea(editor)
    frame.hidden = !area
    if (area) Object.assign(frame.style, placeOf(editor, area))
  }
  editor.on('states', show)
  editor.on('settings', show)
}

/** The rectangle of cells between the ends of the selection; null when they stand in one cell or no rectangle. */
export function selectedArea({ root, lastRange }: Editor): CellArea | null {
  if (!lastRange || lastRange.collapsed || !root.contains(lastRange.commonAncestorContainer)) return null
  const { commonAncestorContainer: common, startContainer, endContainer } = lastRange
  const table = (common instanceof Element ? common : common.parentElement)?.closest('table')
  const first = table && cellIn(table, startContainer)
  const last = table && cellIn(table, endContainer)
  return first && last && first !== last ? rectangle(table, first, last) : null
}

function placeOf({ wrap, zoom }: Editor, { cells }: CellArea): Record<string, string> {
  const page = wrap.getBoundingClientRect()
  const boxes = cells.map(cell => cell.getBoundingClientRect())
  const left = Math.min(...boxes.map(box => box.left))
  const top = Math.min(...boxes.map(box => box.top))
  const px = (length: number) => `${length / zoom}px`
  return {
    left: px(left - page.left),
    top: px(top - page.top),
    width: px(Math.max(...boxes.map(box => box.right)) - left),
    height: px(Math.max(...boxes.map(box => box.bottom)) - top),
  }
}
