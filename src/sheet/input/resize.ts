// Widths and heights: pulling the border of a header, and fitting a column to its texts.
import { MAXC, MAXR } from '../../formula/addresses'
import type { GridView } from '../grid/create-grid'
import { PADDING } from '../grid/painting/text-size'
import { mergeAt } from '../grid/places/merges'
import { forCells } from '../model/cells'
import { display } from '../model/values/display'
import { changeWorkbook } from '../screen/change'
import type { SheetScreen } from '../screen/screen'

const SMALLEST = 8
const NARROWEST_FIT = 30
const WIDEST_FIT = 600
/** Room beside the widest text. */
const SPARE = 5

type Start = MouseEvent | TouchEvent

const positionOf = (event: Start): { x: number; y: number } => {
  const point = 'touches' in event ? (event.touches[0] ?? event.changedTouches[0]) : event
  return { x: point?.clientX ?? 0, y: point?.clientY ?? 0 }
}

/** Follows a pull of a header's border. The sheet changes once, when the pull ends. */
export function startResize(screen: SheetScreen, grid: GridView, grip: HTMLElement, start: Start): void {
  const columns = grip.classList.contains('rz-c')
  const { hc, hr } = grip.parentElement?.dataset ?? {}
  const index = Number(columns ? hc : hr)
  const { geometry } = grid
  const before = columns ? geometry.cols.size(index) : geometry.rows.size(index)
  const from = positionOf(start)
  let size = before
  const touch = 'touches' in start
  const stop = new AbortController()
  const options = { signal: stop.signal, passive: false }

  const move = (event: Start) => {
    if (!touch && 'buttons' in event && event.buttons === 0) return end(event)
    event.preventDefault()
    const now = positionOf(event)
    const pulled = (columns ? now.x - from.x : now.y - from.y) / grid.zoom
    const next = Math.max(SMALLEST, Math.round(before + pulled))
    if (next === size) return
    size = next
    grid.preview({ axis: columns ? 'cols' : 'rows', index, size })
  }
  const end = (event?: Event) => {
    stop.abort()
    if (touch) event?.preventDefault()
    grid.preview(null)
    if (size !== before) setSizes(screen, columns, index, size)
    // A double click; its event doesn't come, for the headers are drawn anew between the clicks.
    else if (columns && start.detail === 2) fitColumn(screen, index)
  }
  document.addEventListener(touch ? 'touchmove' : 'mousemove', move, options)
  document.addEventListener(touch ? 'touchend' : 'mouseup', end, options)
  if (touch) document.addEventListener('touchcancel', end, options)
}

/** All selected rows or columns take the size when the pulled one is among them. */
function setSizes(screen: SheetScreen, columns: boolean, index: number, size: number): void {
  const { r1, c1, r2, c2 } = screen.selection
  const whole = columns ? r1 === 0 && r2 === MAXR : c1 === 0 && c2 === MAXC
  const [first, last] = columns ? [c1, c2] : [r1, r2]
  const all = whole && index >= first && index <= last
  // Beyond what can be scrolled to there is nothing to size.
  const { rows, cols } = screen.grid.extent
  const end = all ? Math.min(last, (columns ? cols : rows) - 1) : index
  const sizes = columns ? screen.sheet.colW : screen.sheet.rowH
  const resize = () => {
    for (let i = all ? first : index; i <= end; i++) sizes[i] = size
  }
  changeWorkbook(screen, resize, { layout: true })
}

/** Makes a column as wide as its texts. */
export function fitColumn(screen: SheetScreen, column: number): void {
  const { sheet, evaluation, current, grid } = screen
  let width = NARROWEST_FIT
  forCells(sheet, { r1: 0, c1: column, r2: MAXR, c2: column }, (cell, r, c) => {
    // A title over several columns has their room together.
    if (mergeAt(sheet.merges, { r, c })) return
    const { text } = display(evaluation.value(current, r, c), cell.s)
    for (const line of text.split('\n')) width = Math.max(width, grid.measure(line, cell.s) + PADDING + SPARE)
  })
  width = Math.min(WIDEST_FIT, Math.ceil(width))
  if (sheet.colW[column] === width) return
  const fit = () => {
    sheet.colW[column] = width
  }
  changeWorkbook(screen, fit, { layout: true })
}
