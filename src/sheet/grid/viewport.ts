// The view of the current sheet: how far one can scroll, where the box is scrolled to, and which rows and
// columns are to be drawn for it.

import { MAXC, MAXR } from '../../formula/addresses'
import { isPhone } from '../../shell/input/phone-layout'
import { usualWidth } from '../../workbook/cells'
import { type Axis, shownAround } from '../../workbook/places/axis'
import {
  createGeometry,
  type Extent,
  type Geometry,
  HEAD_H,
  HEAD_W,
  type Pulled,
} from '../../workbook/places/geometry'
import type { Place, SheetScreen } from '../screen/screen'
import type { TableWindow } from './painting/table'
import type { Origin } from './panes'
import { createScrollSpace } from './places/scroll-space'

/** Rows and columns drawn beyond the visible ones, on each side. */
export const SPARE_ROWS = 30
const SPARE_COLS = 8

export interface Viewport {
  readonly geometry: Geometry
  readonly extent: Extent
  readonly filtered: ReadonlySet<number>
  readonly zoom: number
  readonly origin: Origin
  /** The distance from the beginning of the sheet, and the visible size. All px are unzoomed. */
  readonly offset: Origin
  readonly size: { w: number; h: number }
  /** Heights of rows that have none of their own. Changing them asks for `measure`. */
  readonly natural: Map<number, number>
  /** A size that isn't the sheet's own yet. */
  pulled: Pulled | null
  /** Begins with the current sheet, at its first cell when it is another one than before. */
  begin(): void
  /** To be called when sizes changed; `box` when it may have another size. */
  measure(box?: boolean): void
  setZoom(zoom: number): void
  scrollTo(offset: Origin): void
  /** Takes over where the user scrolled to; false when nothing moved. */
  follow(): boolean
  /** Reaches to a cell and a little further; false when it did already. */
  reach(place: Place): boolean
  /** What is to be drawn: the window at hand while it holds all that is visible, else one with spare rows around it. */
  window(before: TableWindow | null, spareRows?: number): TableWindow
}

/** `hiddenNow` gives the filtered rows that are out of sight; `resized` hears the new length of the scrolled box. */
export function createViewport(
  screen: SheetScreen,
  box: HTMLElement,
  hiddenNow: () => ReadonlySet<number>,
  resized: (geometry: Geometry, width: number, height: number) => void,
): Viewport {
  let zoom = 1
  let shown = -1
  let extent: Extent = { rows: 0, cols: 0 }
  let filtered: ReadonlySet<number> = new Set()
  const natural = new Map<number, number>()
  let geometry = createGeometry(screen.sheet, extent, { filtered, natural })
  let across = createScrollSpace(0, 0, 1)
  let down = createScrollSpace(0, 0, 1)
  let origin: Origin = { x: 0, y: 0 }
  let room = { w: 0, h: 0 }
  /** Where the box is scrolled to. */
  let scroll: Origin = { x: 0, y: 0 }

  /** The grid reaches beyond what is used, and never shrinks while its sheet is shown. */
  function wantedExtent(): Extent {
    const used = screen.evaluation.extent(screen.current)
    const least = shown === screen.current ? extent : { rows: 100, cols: isPhone() ? 12 : 26 }
    let rows = Math.max(least.rows, used.rows + 30)
    let cols = Math.max(least.cols, used.cols + 5)
    for (const merge of screen.sheet.merges) {
      rows = Math.max(rows, merge.r2 + 11)
      cols = Math.max(cols, merge.c2 + 4)
    }
    return inSheet(rows, cols)
  }

  function settle(x: Settled, y: Settled): void {
    origin = { x: x.origin, y: y.origin }
    scroll = { x: x.scroll, y: y.scroll }
    if (Math.abs(box.scrollLeft / zoom - x.scroll) > 0.5) box.scrollLeft = x.scroll * zoom
    if (Math.abs(box.scrollTop / zoom - y.scroll) > 0.5) box.scrollTop = y.scroll * zoom
  }

  const self: Viewport = {
    natural,
    pulled: null,
    get geometry() {
      return geometry
    },
    get extent() {
      return extent
    },
    get filtered() {
      return filtered
    },
    get zoom() {
      return zoom
    },
    get origin() {
      return origin
    },
    get offset() {
      return { x: origin.x + scroll.x, y: origin.y + scroll.y }
    },
    get size() {
      return { w: room.w / zoom, h: room.h / zoom }
    },

    begin() {
      const other = shown !== screen.current
      if (other) natural.clear()
      extent = wantedExtent()
      shown = screen.current
      self.measure(other)
      self.scrollTo(other ? { x: 0, y: 0 } : self.offset)
    },
    measure(boxToo) {
      // Asking for it may make the browser lay out the page, so it isn't asked for needlessly.
      if (boxToo) room = { w: box.clientWidth, h: box.clientHeight }
      filtered = hiddenNow()
      const rows = { filtered, natural, room: self.size }
      geometry = createGeometry(screen.sheet, extent, rows, self.pulled)
      // A wide window is filled with columns.
      const missing = self.size.w + 200 - geometry.width
      if (missing > 0 && extent.cols <= MAXC) {
        extent = inSheet(extent.rows, extent.cols + Math.ceil(missing / usualWidth(screen.sheet)))
        geometry = createGeometry(screen.sheet, extent, rows, self.pulled)
      }
      const { w, h } = self.size
      across = createScrollSpace(geometry.width, w, zoom, { origin: origin.x, scroll: scroll.x })
      down = createScrollSpace(geometry.height, h, zoom, { origin: origin.y, scroll: scroll.y })
      resized(geometry, across.length, down.length)
    },
    setZoom(next) {
      const { offset } = self
      zoom = next
      // Nothing is shown yet.
      if (shown < 0) return
      self.measure()
      self.scrollTo(offset)
    },
    scrollTo: ({ x, y }) => settle(across.reach(x), down.reach(y)),
    follow() {
      const [x, y] = [box.scrollLeft / zoom, box.scrollTop / zoom]
      const [movedX, movedY] = [Math.abs(x - scroll.x) > 0.5, Math.abs(y - scroll.y) > 0.5]
      if (!movedX && !movedY) return false
      // Near its end the grid becomes longer.
      const nearBottom = movedY && box.scrollTop + box.clientHeight > box.scrollHeight - 300
      const nearRight = movedX && box.scrollLeft + box.clientWidth > box.scrollWidth - 200
      const further = inSheet(extent.rows + (nearBottom ? 200 : 0), extent.cols + (nearRight ? 10 : 0))
      if (further.rows > extent.rows || further.cols > extent.cols) {
        extent = further
        self.measure()
      }
      settle(across.follow(x), down.follow(y))
      return true
    },
    reach({ r, c }) {
      const further = inSheet(
        r >= extent.rows - 1 ? r + 50 : extent.rows,
        c >= extent.cols - 1 ? c + 10 : extent.cols,
      )
      if (further.rows === extent.rows && further.cols === extent.cols) return false
      extent = further
      self.measure()
      return true
    },

    window(before, spareRows = SPARE_ROWS) {
      const { frozen, edge, rows, cols } = geometry
      const { x, y } = self.offset
      const { w, h } = self.size
      const next: TableWindow = {
        rows: cover(rows, y + edge.y - HEAD_H, y + h - HEAD_H, spareRows, frozen.rows, before?.rows),
        cols: cover(cols, x + edge.x - HEAD_W, x + w - HEAD_W, SPARE_COLS, frozen.cols, before?.cols),
        frozenRows: before?.frozenRows ?? shownAround(rows, 0, edge.y - HEAD_H - 0.5, 0),
        frozenCols: before?.frozenCols ?? shownAround(cols, 0, edge.x - HEAD_W - 0.5, 0),
        origin,
      }
      const same = next.rows === before?.rows && next.cols === before.cols
      return same && origin.x === before.origin.x && origin.y === before.origin.y ? before : next
    },
  }
  return self
}

interface Settled {
  origin: number
  scroll: number
}

const inSheet = (rows: number, cols: number): Extent => ({
  rows: Math.min(rows, MAXR + 1),
  cols: Math.min(cols, MAXC + 1),
})

/** The rows or columns for what is visible between two distances: the ones at hand if they hold it all. */
function cover(
  axis: Axis,
  from: number,
  to: number,
  spare: number,
  first: number,
  before?: readonly number[],
): readonly number[] {
  const [start, end] = [before?.[0], before?.at(-1)]
  if (before && start !== undefined && end !== undefined) {
    const covered = axis.start(start) <= from && axis.start(end + 1) >= Math.min(to, axis.length)
    if (covered) return before
  }
  return shownAround(axis, from, to, spare, first)
}
