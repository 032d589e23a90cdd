// Widths and heights: pulling the border of a header, and fitting columns and rows to their texts.

import { MAXC, MAXR } from '../../formula/addresses'
import { forCells } from '../../workbook/cells'
import { withCharts } from '../../workbook/charts/chart-places'
import { display } from '../../workbook/values/display'
import type { GridView } from '../grid/grid-view'
import { PADDING } from '../grid/painting/texts/text-size'
import { mergeAt } from '../grid/places/merges'
import { changeWorkbook } from '../screen/change'
import type { SheetScreen } from '../screen/screen'

const SMALLEST = 8
/** The button of a filter stands behind the heading. */
const BUTTON = 18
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
    else if (start.detail === 2) {
      const [first, last] = linesWith(screen, columns, index)
      if (columns) fitColumns(screen, first, last)
      else fitRows(screen, first, last)
    }
  }
  if (touch) {
    // The headers are drawn anew under the finger, which goes on telling the border where it began, and nobody else.
    grip.addEventListener('touchmove', move, options)
    for (const lift of ['touchend', 'touchcancel']) grip.addEventListener(lift, end, options)
  } else {
    document.addEventListener('mousemove', move, options)
    document.addEventListener('mouseup', end, options)
  }
}

/** The pulled row or column, or all selected ones when it is among them. */
function linesWith(screen: SheetScreen, columns: boolean, index: number): [number, number] {
  const { r1, c1, r2, c2 } = screen.selection
  const used = screen.evaluation.extent(screen.current)
  const everything = r1 === 0 && c1 === 0 && r2 >= used.rows - 1 && c2 >= used.cols - 1
  const whole = everything || (columns ? r1 === 0 && r2 === MAXR : c1 === 0 && c2 === MAXC)
  const [first, last] = columns ? [c1, c2] : [r1, r2]
  if (!whole || index < first || index > last) return [index, index]
  // Beyond what can be scrolled to there is nothing to size.
  const { rows, cols } = screen.grid.extent
  return [first, Math.min(last, (columns ? cols : rows) - 1)]
}

function setSizes(screen: SheetScreen, columns: boolean, index: number, size: number): void {
  const [first, last] = linesWith(screen, columns, index)
  const sizes = columns ? screen.sheet.colW : screen.sheet.rowH
  const resize = () => {
    for (let i = first; i <= last; i++) sizes[i] = size
  }
  changeWorkbook(screen, withCharts(screen.sheet, resize), { layout: true })
}

/** Makes columns as wide as their texts. One without any keeps its width, unless it is the only one. */
export function fitColumns(screen: SheetScreen, first: number, last: number): void {
  const { sheet, evaluation, current, grid } = screen
  const { filter } = sheet
  const hasButton = (r: number, c: number) => filter?.r === r && c >= filter.c1 && c <= filter.c2
  const widths = new Map<number, number>()
  if (first === last) widths.set(first, NARROWEST_FIT)
  forCells(sheet, { r1: 0, c1: first, r2: MAXR, c2: last }, (cell, r, c) => {
    // A title over several columns has their room together.
    if (mergeAt(sheet.merges, { r, c })) return
    const { text } = display(evaluation.value(current, r, c), cell.s)
    if (!text) return
    for (const line of text.split('\n')) {
      const width = Math.ceil(grid.measure(line, cell.s) + PADDING + SPARE + (hasButton(r, c) ? BUTTON : 0))
      widths.set(c, Math.min(WIDEST_FIT, Math.max(width, widths.get(c) ?? NARROWEST_FIT)))
    }
  })
  for (const [column, width] of widths)
    if (sheet.colW[column] === width && sheet.grownW?.[column] === width) widths.delete(column)
  if (widths.size === 0) return
  const fit = () => {
    const fitted = Object.fromEntries(widths)
    sheet.colW = { ...sheet.colW, ...fitted }
    // Nobody has chosen these widths: larger numbers go on to make room for themselves.
    sheet.grownW = { ...sheet.grownW, ...fitted }
  }
  changeWorkbook(screen, withCharts(sheet, fit), { layout: true })
}

/** Without a height of its own a row is as high as its texts. */
function fitRows(screen: SheetScreen, first: number, last: number): void {
  const { rowH } = screen.sheet
  const sized = Object.keys(rowH).filter(row => Number(row) >= first && Number(row) <= last)
  if (sized.length === 0) return
  const fit = () => {
    for (const row of sized) delete rowH[row]
  }
  changeWorkbook(screen, withCharts(screen.sheet, fit), { layout: true })
}
