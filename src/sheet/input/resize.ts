// Widths and heights: pulling the border of a header, and fitting a column to its texts.
import { MAXC, MAXR, parseAddr } from '../../formula/addresses'
import type { GridView } from '../grid/create-grid'
import { createMeasure, PADDING } from '../grid/text-size'
import { display } from '../model/display'
import type { SheetScreen } from '../screen/screen'

const SMALLEST = 8
const NARROWEST_FIT = 30
const WIDEST_FIT = 600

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
    size = Math.max(SMALLEST, Math.round(before + pulled))
    grid.preview({ axis: columns ? 'cols' : 'rows', index, size })
  }
  const end = (event?: Event) => {
    stop.abort()
    if (touch) event?.preventDefault()
    grid.preview(null)
    if (size !== before) setSizes(screen, columns, index, size)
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
  screen.checkpoint()
  const sizes = columns ? screen.sheet.colW : screen.sheet.rowH
  for (let i = all ? first : index; i <= end; i++) sizes[i] = size
  screen.changed({ layout: true })
}

/** Makes a column as wide as its texts, the selected columns with it when it is among them. */
export function fitColumn(screen: SheetScreen, column: number): void {
  const { sheet, evaluation, current, selection } = screen
  const { r1, c1, r2, c2 } = selection
  const all = r1 === 0 && r2 === MAXR && column >= c1 && column <= c2
  const [first, last] = all ? [c1, c2] : [column, column]
  const widths = new Map<number, number>()
  const measure = createMeasure()
  for (const key in sheet.cells) {
    const place = parseAddr(key)
    const cell = sheet.cells[key]
    if (!place || !cell?.v || place.c < first || place.c > last) continue
    const { text } = display(evaluation.value(current, place.r, place.c), cell.s)
    const width = Math.max(...text.split('\n').map(line => measure(line, cell.s))) + PADDING + 5
    widths.set(place.c, Math.max(widths.get(place.c) ?? NARROWEST_FIT, width))
  }
  screen.checkpoint()
  for (let c = first; c <= Math.min(last, Math.max(column, evaluation.extent(current).cols)); c++)
    sheet.colW[c] = Math.min(WIDEST_FIT, Math.ceil(widths.get(c) ?? NARROWEST_FIT))
  screen.changed({ layout: true })
}
