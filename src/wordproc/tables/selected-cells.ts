// What selected cells look like, and what keys and the clipboard do with them. The frame around them lies over the
// page: the document knows nothing of it.

import { removeSelected } from '../../richtext/input/remove-range'
import type { CellArea } from '../../richtext/model/cell-areas'
import { rowChange } from '../../richtext/model/changed-ends'
import { cellNow, copyNow } from '../../richtext/model/text-now'
import { selectedCells } from '../../richtext/selection/selected-cells'
import { markupOf } from '../../richtext/surface/markup'
import { h } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'

/**
 * The frame is a single element that is moved and hidden, never rebuilt. Both events it listens to
 * end in the same function, which reads the selected area anew, so a changed selection and a
 * changed setting are handled alike.
 */
export function startSelectedCells(editor: Editor): void {
  const { root } = editor
  const frame = h('div', { class: 'cells-frame no-print', hidden: true })
  editor.wrap.append(frame)
  const show = () => {
    const area = selectedCells(editor)
    frame.hidden = !area
    root.classList.toggle('cells-selected', area !== null)
    if (area) Object.assign(frame.style, placeOf(editor, area))
  }
  editor.on('states', show)
  editor.on('settings', show)

  // Without an area of cells the event is left as it came. With one, the browser's own copy is
  // called off, so both formats have to be written here.
  const copy = (event: ClipboardEvent) => {
    const area = selectedCells(editor)
    if (!area || !event.clipboardData) return
    event.preventDefault()
    // Cells of one row give the same row again; the set keeps it once, in the order of the cells.
    const rows = new Set(area.cells.flatMap(cell => cell.closest('tr') ?? []))
    const staying = [...rows].filter(row => !rowChange(row, 'del'))
    // What was struck out is copied only by itself.
    const isStruck = staying.length === 0
    const lines = (isStruck ? [...rows] : staying).map(row =>
      area.cells.filter(cell => cell.parentElement === row).map(cell => (isStruck ? cell : copyNow(cell))),
    )
    event.clipboardData.setData(
      'text/html',
      `<table><tbody>${lines.map(cells => `<tr>${cells.map(markupOf).join('')}</tr>`).join('')}</tbody></table>`,
    )
    event.clipboardData.setData(
      'text/plain',
      lines
        .map(cells => cells.map(cell => (isStruck ? cell.textContent?.trim() : cellNow(cell))).join('\t'))
        .join('\n'),
    )
    // Cutting goes on only after both formats are written, as the removal empties the cells they
    // are read from. The checkpoint comes before the removal, so one undo brings the contents
    // back.
    if (event.type !== 'cut' || !root.isContentEditable) return
    editor.checkpoint()
    removeSelected(editor)
    editor.changed()
  }
  root.addEventListener('copy', copy)
  root.addEventListener('cut', copy)
}

function placeOf({ wrap, zoom }: Editor, { cells }: CellArea): Record<string, string> {
  const page = wrap.getBoundingClientRect()
  const boxes = cells.map(cell => cell.getBoundingClientRect())
  const left = Math.min(...boxes.map(box => box.left))
  const top = Math.min(...boxes.map(box => box.top))
  // Boxes are measured as they appear on the screen, the frame's style is in lengths before
  // zooming: at zoom 0.5 a distance of 100 on the screen becomes 200px.
  const px = (length: number) => `${length / zoom}px`
  return {
    left: px(left - page.left),
    top: px(top - page.top),
    width: px(Math.max(...boxes.map(box => box.right)) - left),
    height: px(Math.max(...boxes.map(box => box.bottom)) - top),
  }
}
