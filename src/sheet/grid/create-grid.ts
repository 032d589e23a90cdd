// The grid of the current sheet: which part is drawn, how far one can scroll, and where things stand.
import { MAXC, MAXR } from '../../formula/addresses'
import { _t } from '../../shell/texts/translate'
import { h } from '../../shell/ui/dom'
import { DEFAULT_HEIGHT } from '../model/cells'
import { display } from '../model/display'
import type { Grid, Place, Rect, SheetScreen } from '../screen/screen'
import { type Axis, shownAround } from './axis'
import { createGeometry, type Extent, type Geometry, HEAD_H, HEAD_W, type Pulled } from './geometry'
import { anchorOf, wholeMerges } from './merges'
import { naturalHeight, type RowTexts } from './natural-heights'
import { createPainting } from './painting'
import { createFrameLayers, type Layers, type Origin, sizeLayers } from './panes'
import { createScrollSpace } from './scroll-space'
import { createTable, type Table, type TableWindow } from './table'
import { createMeasure } from './text-size'

/** Rows and columns drawn beyond the visible ones, on each side. */
const SPARE_ROWS = 30
const SPARE_COLS = 8

/** What lies under a point: a cell, a header or the corner of both. */
export interface Hit extends Place {
  zone: 'cell' | 'column' | 'row' | 'corner'
}

/** The grid as its own rooms see it. */
export interface GridView extends Grid {
  readonly geometry: Geometry
  readonly origin: Origin
  /** The px that are drawn, for things that may be far larger. */
  readonly drawnArea: Rect
  readonly frames: Layers
  readonly table: Table
  /** The nearest cell or header to a point of the window, also from outside the grid. */
  hit(clientX: number, clientY: number): Hit
  /** Shows a size that isn't the sheet's own yet; null shows the sheet as it is. */
  preview(pulled: Pulled | null): void
  /** Lets the grid reach to a cell and a little further. */
  reach(place: Place): void
}

export function createGrid(screen: SheetScreen, box: HTMLElement): GridView {
  const table = createTable(_t('Hammasini tanlash'))
  const frames = createFrameLayers()
  const inner = h('div', { class: 'grid-inner' }, table.element, Object.values(frames))
  const measure = createMeasure()
  box.append(inner)

  let zoom = 1
  let sheetShown = -1
  let extent: Extent = { rows: 0, cols: 0 }
  let geometry: Geometry
  let filtered: ReadonlySet<number> = new Set()
  const natural = new Map<number, number>()
  let window: TableWindow | null = null
  let across = createScrollSpace(0, 0, 1)
  let down = createScrollSpace(0, 0, 1)
  let origin: Origin = { x: 0, y: 0 }
  /** Where the box is scrolled to, in unzoomed px of the box. */
  let scroll: Origin = { x: 0, y: 0 }

  let pulled: Pulled | null = null

  const view = () => ({ w: box.clientWidth / zoom, h: box.clientHeight / zoom })

  /** The grid reaches beyond what is used, and never shrinks while its sheet is shown. */
  function wantedExtent(): Extent {
    const used = screen.evaluation.extent(screen.current)
    const same = sheetShown === screen.current
    let rows = Math.max(100, used.rows + 30, same ? extent.rows : 0)
    let cols = Math.max(phone() ? 12 : 26, used.cols + 5, same ? extent.cols : 0)
    for (const merge of screen.sheet.merges) {
      rows = Math.max(rows, merge.r2 + 11)
      cols = Math.max(cols, merge.c2 + 4)
    }
    return { rows: Math.min(rows, MAXR + 1), cols: Math.min(cols, MAXC + 1) }
  }

  function measureSheet(): void {
    filtered = screen.evaluation.filteredRows(screen.current)
    geometry = createGeometry(screen.sheet, extent, { filtered, natural }, pulled)
    // A wide window is filled with columns.
    const missing = view().w + 200 - geometry.width
    if (missing > 0 && extent.cols <= MAXC) {
      extent.cols = Math.min(MAXC + 1, extent.cols + Math.ceil(missing / 80))
      geometry = createGeometry(screen.sheet, extent, { filtered, natural }, pulled)
    }
    const { w, h: high } = view()
    across = createScrollSpace(geometry.width, w, zoom, { origin: origin.x, scroll: scroll.x })
    down = createScrollSpace(geometry.height, high, zoom, { origin: origin.y, scroll: scroll.y })
    inner.classList.toggle('frozen-rows', geometry.frozen.rows > 0)
    inner.classList.toggle('frozen-cols', geometry.frozen.cols > 0)
    inner.style.width = `${across.length}px`
    inner.style.height = `${down.length}px`
    for (const layers of [table.layers, frames]) sizeLayers(layers, geometry, across.length, down.length)
  }

  /** Takes over where the box was scrolled to, or scrolls it where it has to stand elsewhere. */
  function settleScroll(x: ReturnType<typeof across.follow>, y: ReturnType<typeof down.follow>): void {
    origin = { x: x.origin, y: y.origin }
    scroll = { x: x.scroll, y: y.scroll }
    if (Math.abs(box.scrollLeft / zoom - x.scroll) > 0.5) box.scrollLeft = x.scroll * zoom
    if (Math.abs(box.scrollTop / zoom - y.scroll) > 0.5) box.scrollTop = y.scroll * zoom
  }

  /** The rows or columns to draw: the ones at hand while they hold all that is visible. */
  function cover(
    axis: Axis,
    from: number,
    to: number,
    spare: number,
    first: number,
    before?: readonly number[],
  ) {
    const [start, end] = [before?.[0], before?.at(-1)]
    const covered =
      start !== undefined &&
      end !== undefined &&
      axis.start(start) <= from &&
      axis.start(end + 1) >= Math.min(to, axis.length)
    return covered && before ? before : shownAround(axis, from, to, spare, first)
  }

  /** Learns the heights of rows that are about to be drawn; true when any is new. */
  function learnHeights(rows: readonly number[]): boolean {
    const { sheet, current, evaluation } = screen
    const texts: RowTexts = {
      sheet,
      columns: evaluation.extent(current).cols,
      text: (r, c, cell) => display(evaluation.value(current, r, c), cell.s).text,
      measure,
    }
    let changed = false
    for (const r of rows) {
      const height = sheet.rowH[r] === undefined ? naturalHeight(texts, r) : DEFAULT_HEIGHT
      if (height === (natural.get(r) ?? DEFAULT_HEIGHT)) continue
      changed = true
      if (height === DEFAULT_HEIGHT) natural.delete(r)
      else natural.set(r, height)
    }
    return changed
  }

  /** Draws what is visible now; true when other cells than before are drawn. */
  function draw(anew: boolean): boolean {
    const next = nextWindow(anew ? null : window)
    if (next === window) return false
    if (learnHeights([...next.frozenRows, ...next.rows])) {
      // What is visible stays where it is when rows above it turn out higher.
      const first = geometry.rows.at(origin.y + scroll.y + geometry.edge.y - HEAD_H)
      const before = geometry.y(first)
      measureSheet()
      const moved = geometry.y(first) - before
      if (moved) settleScroll(across.reach(origin.x + scroll.x), down.reach(origin.y + scroll.y + moved))
      window = nextWindow(null)
      anew = true
    } else window = next
    table.draw(window, createPainting(screen, geometry, window, measure), anew)
    return true
  }

  function nextWindow(old: TableWindow | null): TableWindow {
    const { frozen, edge, rows, cols } = geometry
    const { w, h: high } = view()
    const left = origin.x + scroll.x
    const top = origin.y + scroll.y
    const next: TableWindow = {
      rows: cover(rows, top + edge.y - HEAD_H, top + high - HEAD_H, SPARE_ROWS, frozen.rows, old?.rows),
      cols: cover(cols, left + edge.x - HEAD_W, left + w - HEAD_W, SPARE_COLS, frozen.cols, old?.cols),
      frozenRows: old?.frozenRows ?? shownAround(rows, 0, edge.y - HEAD_H - 0.5, 0),
      frozenCols: old?.frozenCols ?? shownAround(cols, 0, edge.x - HEAD_W - 0.5, 0),
      origin,
    }
    const same =
      next.rows === old?.rows &&
      next.cols === old.cols &&
      origin.x === old.origin.x &&
      origin.y === old.origin.y
    return same && old ? old : next
  }

  const grid: GridView = {
    box,
    inner,
    frames,
    table,
    busy: false,
    get zoom() {
      return zoom
    },
    get geometry() {
      return geometry
    },
    get origin() {
      return origin
    },
    get extent() {
      return extent
    },
    get drawnArea() {
      const { rows = [], cols = [] } = window ?? {}
      const [x, y] = [geometry.x(cols[0] ?? 0), geometry.y(rows[0] ?? 0)]
      return { x, y, w: geometry.x((cols.at(-1) ?? 0) + 1) - x, h: geometry.y((rows.at(-1) ?? 0) + 1) - y }
    },

    setZoom(wanted) {
      const next = Math.round(Math.min(3, Math.max(0.3, wanted)) * 100) / 100
      if (next === zoom) return
      const [left, top] = [origin.x + scroll.x, origin.y + scroll.y]
      zoom = next
      inner.style.zoom = `${zoom}`
      // The lines of the grid stay as thin as the screen draws them.
      inner.style.setProperty('--hair', `${1 / zoom}px`)
      measureSheet()
      settleScroll(across.reach(left), down.reach(top))
      draw(true)
      screen.emit('drawn')
    },
    render() {
      if (sheetShown !== screen.current) {
        natural.clear()
        origin = { x: 0, y: 0 }
        scroll = { x: 0, y: 0 }
        box.scrollTo(0, 0)
      }
      extent = wantedExtent()
      sheetShown = screen.current
      measureSheet()
      settleScroll(across.follow(box.scrollLeft / zoom), down.follow(box.scrollTop / zoom))
      table.element.classList.toggle('nogrid', screen.sheet.gridOff === true)
      draw(true)
      screen.emit('drawn')
    },
    preview(next) {
      pulled = next
      measureSheet()
      draw(true)
      screen.emit('drawn')
    },
    repaint() {
      if (!window) return
      const now = screen.evaluation.filteredRows(screen.current)
      const { rows, frozenRows } = window
      if (!sameRows(now, filtered) || learnHeights([...frozenRows, ...rows])) grid.render()
      else table.repaint(createPainting(screen, geometry, window, measure))
    },
    reach({ r, c }) {
      const grown = {
        rows: r >= extent.rows - 1 ? Math.min(MAXR + 1, r + 50) : extent.rows,
        cols: c >= extent.cols - 1 ? Math.min(MAXC + 1, c + 10) : extent.cols,
      }
      if (grown.rows === extent.rows && grown.cols === extent.cols) return
      extent = grown
      measureSheet()
      draw(false)
    },

    isShown: ({ r, c }) => geometry.rows.size(r) > 0 && geometry.cols.size(c) > 0,
    rectOf(area) {
      const { merges } = screen.sheet
      const rect = geometry.rect(wholeMerges(merges, area))
      const { frozen } = geometry
      // Frozen cells stand still: in the scrolled sheet they move along.
      if (area.r2 < frozen.rows) rect.y += origin.y + scroll.y
      if (area.c2 < frozen.cols) rect.x += origin.x + scroll.x
      return rect
    },
    place(element, { x, y, w, h: high }) {
      Object.assign(element.style, {
        left: `${x - origin.x}px`,
        top: `${y - origin.y}px`,
        width: `${w}px`,
        height: `${high}px`,
      })
    },
    hit(clientX, clientY) {
      const { left, top } = box.getBoundingClientRect()
      const { edge, rows, cols } = geometry
      const seen = { x: (clientX - left) / zoom, y: (clientY - top) / zoom }
      const { w, h: high } = view()
      // Beside the grid counts what stands at its edge.
      const x = Math.min(seen.x, w - 1)
      const y = Math.min(seen.y, high - 1)
      const c = cols.at(x - HEAD_W + (x < edge.x ? 0 : origin.x + scroll.x))
      const r = rows.at(y - HEAD_H + (y < edge.y ? 0 : origin.y + scroll.y))
      const zone =
        seen.y < HEAD_H ? (seen.x < HEAD_W ? 'corner' : 'column') : seen.x < HEAD_W ? 'row' : 'cell'
      return { zone, r, c }
    },
    cellAt(clientX, clientY) {
      const { left, top, right, bottom } = box.getBoundingClientRect()
      const inside = clientX >= left && clientX < right && clientY >= top && clientY < bottom
      const hit = grid.hit(clientX, clientY)
      return inside && hit.zone === 'cell' ? anchorOf(screen.sheet.merges, hit) : null
    },
    reveal(place) {
      grid.reach(place)
      const { frozen, edge } = geometry
      const {
        x,
        y,
        w,
        h: high,
      } = geometry.rect(
        wholeMerges(screen.sheet.merges, { r1: place.r, c1: place.c, r2: place.r, c2: place.c }),
      )
      const size = view()
      const along = (position: number, length: number, at: number, border: number, room: number) => {
        if (position - border < at) return position - border
        return position + length > at + room ? Math.min(position - border, position + length - room + 2) : at
      }
      const left = origin.x + scroll.x
      const top = origin.y + scroll.y
      const nextLeft = place.c < frozen.cols ? left : along(x, w, left, edge.x, size.w)
      const nextTop = place.r < frozen.rows ? top : along(y, high, top, edge.y, size.h)
      if (nextLeft === left && nextTop === top) return
      settleScroll(across.reach(nextLeft), down.reach(nextTop))
      if (draw(false)) screen.emit('drawn')
    },
  }

  /** Scrolling near the end makes the grid longer there. */
  function grow(vertical: boolean, horizontal: boolean): void {
    const nearBottom =
      vertical && box.scrollTop + box.clientHeight > box.scrollHeight - 300 && extent.rows <= MAXR
    const nearRight =
      horizontal && box.scrollLeft + box.clientWidth > box.scrollWidth - 200 && extent.cols <= MAXC
    if (!nearBottom && !nearRight) return
    extent = {
      rows: nearBottom ? Math.min(MAXR + 1, extent.rows + 200) : extent.rows,
      cols: nearRight ? Math.min(MAXC + 1, extent.cols + 10) : extent.cols,
    }
    measureSheet()
  }

  box.addEventListener('scroll', () => {
    if (!window) return
    const [x, y] = [box.scrollLeft / zoom, box.scrollTop / zoom]
    const moved = { x: Math.abs(x - scroll.x) > 0.5, y: Math.abs(y - scroll.y) > 0.5 }
    if (!moved.x && !moved.y) return
    grow(moved.y, moved.x)
    settleScroll(across.follow(x), down.follow(y))
    const redrawn = draw(false)
    if (redrawn || geometry.frozen.rows || geometry.frozen.cols) screen.emit('drawn')
  })
  new ResizeObserver(() => {
    if (!window) return
    measureSheet()
    if (draw(false)) screen.emit('drawn')
  }).observe(box)
  document.fonts.addEventListener('loadingdone', () => grid.repaint())
  return grid
}

const phone = () => document.documentElement.classList.contains('m-ui')

const sameRows = (a: ReadonlySet<number>, b: ReadonlySet<number>): boolean => {
  if (a === b) return true
  if (a.size !== b.size) return false
  for (const row of a) if (!b.has(row)) return false
  return true
}
