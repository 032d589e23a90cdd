// Column borders dragged with the mouse or a finger: the columns on both sides share their width anew; the
// last border makes the table wider or narrower.

import { areaOf } from '../../richtext/model/cell-areas'
import { fitAround, isFlowing } from '../../richtext/model/narrowed-tables'
import { columnWidths, tableGrid } from '../../richtext/model/table-grid'
import { haptic } from '../../shell/input/haptics'
import type { Editor } from '../editing/editor'
import { type Cell, type Table, tableOf } from './cells'
import { applyColWidths } from './grid/column-widths'

const MIN_WIDTH = 24
/** How near a border the pointer takes hold of it, in px: before it and behind it. */
const MOUSE: Reach = [5, 2]
const FINGER: Reach = [12, 12]
/** A finger that moves less is still deciding. */
const SLACK = 6

type Reach = readonly [before: number, behind: number]

/** The border at the right edge of a column. */
interface Border {
  table: Table
  column: number
}

interface Drag extends Border {
  startX: number
  widths: readonly number[]
}

/** The column border near a point of a cell; the outer left edge of a table is none. */
function borderAt(cell: Cell | null, x: number, [before, behind]: Reach): Border | null {
  const table = cell && tableOf(cell)
  if (!table) return null
  const { left, right } = cell.getBoundingClientRect()
  const [atLeft, atRight] = [x - left < behind, right - x < before]
  if (!atLeft && !atRight) return null
  const area = areaOf(tableGrid(table), cell)
  const column = (atLeft ? area.left : area.right) - 1
  return column < 0 ? null : { table, column }
}

export function startColumnDrag(editor: Editor): void {
  const { root } = editor
  let drag: Drag | undefined
  let candidate: { border: Border; x: number; y: number } | undefined

  const sizeOf = ({ table }: Border) => editor.zoom * fitAround(table)
  const start = (border: Border, startX: number) => {
    editor.checkpoint()
    root.classList.add('col-resize')
    drag = { ...border, startX, widths: columnWidths(border.table, sizeOf(border)) }
  }
  const move = (x: number) => {
    if (drag) applyColWidths(drag.table, dragged(drag, (x - drag.startX) / sizeOf(drag)))
  }
  const end = () => {
    if (!drag) return
    drag = undefined
    root.classList.remove('col-resize')
    editor.changed()
  }

  // The flowing text of a phone squeezes tables: widths taken from there would be wrong on paper.
  const underMouse = ({ target, clientX }: MouseEvent) =>
    root.isContentEditable && !isFlowing()
      ? borderAt(cellOf(target), clientX, [MOUSE[0] * editor.zoom, MOUSE[1] * editor.zoom])
      : null
  root.addEventListener('mousemove', event => {
    if (!drag && !event.buttons) root.classList.toggle('col-resize', Boolean(underMouse(event)))
  })
  root.addEventListener('mousedown', event => {
    const border = event.button === 0 && underMouse(event)
    if (!border) return
    event.preventDefault()
    start(border, event.clientX)
  })
  document.addEventListener('mousemove', event => move(event.clientX))
  document.addEventListener('mouseup', end)

  const touchMove = (event: TouchEvent) => {
    const [finger] = event.touches
    if (!finger) return
    if (candidate) {
      const [dx, dy] = [Math.abs(finger.clientX - candidate.x), Math.abs(finger.clientY - candidate.y)]
      if (dx <= SLACK && dy <= SLACK) return
      if (dx > dy && event.cancelable) {
        start(candidate.border, candidate.x)
        haptic('tick')
      }
      candidate = undefined
    }
    if (drag) {
      if (event.cancelable) event.preventDefault()
      move(finger.clientX)
    } else root.removeEventListener('touchmove', touchMove)
  }
  root.addEventListener(
    'touchstart',
    event => {
      const [finger, second] = event.touches
      const mayDrag = finger && !second && root.isContentEditable && !isFlowing()
      const border = mayDrag && borderAt(cellOf(event.target), finger.clientX, FINGER)
      candidate = border ? { border, x: finger.clientX, y: finger.clientY } : undefined
      // A listener that may stop scrolling slows all scrolling down: it is there only near a border.
      if (candidate) root.addEventListener('touchmove', touchMove, { passive: false })
    },
    { passive: true },
  )
  for (const event of ['touchend', 'touchcancel'])
    root.addEventListener(event, () => {
      candidate = undefined
      root.removeEventListener('touchmove', touchMove)
      end()
    })
}

const cellOf = (target: EventTarget | null): Cell | null =>
  target instanceof Element ? target.closest<Cell>('td,th') : null

/** The widths after the border moved by `way` px. */
function dragged({ column, widths }: Drag, way: number): number[] {
  const [own = 0, next] = widths.slice(column)
  const shift = Math.max(MIN_WIDTH - own, next === undefined ? way : Math.min(way, next - MIN_WIDTH))
  return widths.map((width, at) => {
    if (at === column) return own + shift
    return at === column + 1 ? width - shift : width
  })
}
