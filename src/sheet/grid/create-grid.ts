// The grid of the current sheet: draws what the viewport says, and tells where things stand.

import { showZoom } from '../../editor/zoom'
import { whenIdle } from '../../shell/base/breath'
import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { usualHeight } from '../../workbook/cells'
import { HEAD_H, HEAD_W, isFitted } from '../../workbook/places/geometry'
import { display } from '../../workbook/values/display'
import type { SheetScreen } from '../screen/screen'
import { createFrame } from './frames'
import type { GridView } from './grid-view'
import { createPainting } from './painting/painting'
import { createTable, type TableWindow } from './painting/table'
import { naturalHeight, type RowTexts } from './painting/texts/natural-heights'
import { createMeasure } from './painting/texts/text-size'
import { createFrameLayers, frozenPanes, originOf, sizeLayers } from './panes'
import { anchorOf, oneCell, wholeMerges } from './places/merges'
import { createTypedRow } from './places/typed-row'
import { createViewport, SPARE_ROWS } from './viewport'

const SMALLEST_ZOOM = 0.3
const LARGEST_ZOOM = 3
/** So many spare rows are drawn at a time, where the page has to answer first. */
const FEW_ROWS = SPARE_ROWS / 3

/**
 * Joins a viewport, which knows geometry, offset and the rows in sight, to a table that draws
 * them. `window` is what the table was last drawn from; it is null until the first drawing, and
 * until then scrolling, resizing, loaded fonts and repaint do nothing.
 */
export function createGrid(screen: SheetScreen, box: HTMLElement): GridView {
  const table = createTable(_t('Hammasini belgilash'))
  const frames = createFrameLayers()
  const inner = h('div', { class: 'grid-inner' }, table.element, Object.values(frames))
  const measure = createMeasure()
  let window: TableWindow | null = null
  /** How many rows are drawn beyond the visible ones. */
  let spare = 0
  // True while a call of `widen` is waiting for idle time, so that no second one is queued beside
  // it.
  let isWidening = false
  box.append(inner)

  // The callback uses `grid`, which is declared further down, so it must not run before createGrid
  // has got that far.
  const hiddenNow = createTypedRow(screen, () => grid.render())
  const viewport = createViewport(screen, box, hiddenNow, (geometry, width, height) => {
    inner.classList.toggle('frozen-rows', geometry.frozen.rows > 0)
    inner.classList.toggle('frozen-cols', geometry.frozen.cols > 0)
    inner.style.width = `${width}px`
    inner.style.height = `${height}px`
    // Table and frames are sized from the same numbers, so that a frame lies over the cells it
    // belongs to.
    for (const layers of [table.layers, frames]) sizeLayers(layers, geometry, width, height)
  })

  /** Draws what is visible now; `anew` when sizes or the sheet changed: then most spare rows follow later. */
  function draw(anew: boolean, spareRows = anew ? FEW_ROWS : SPARE_ROWS): void {
    // A plain scroll offers the old window, and getting the same object back means that nothing
    // has to be redrawn. With null there is nothing to keep.
    const next = viewport.window(anew ? null : window, spareRows)
    const redrawn = next !== window
    const { x, y } = viewport.offset
    inner.classList.toggle('at-top', y < 1)
    inner.classList.toggle('at-start', x < 1 && y < 1)
    if (redrawn) drawWindow(next, anew, spareRows)
    const { frozen } = viewport.geometry
    // The rects of frozen cells change with the offset (see rectOf), so with frozen panes 'drawn'
    // goes out even when the table stayed as it was.
    if (redrawn || frozen.rows || frozen.cols) screen.emit('drawn')
  }

  function drawWindow(next: TableWindow, anew: boolean, spareRows: number): void {
    // Heights come before painting. If any is new, `next` was chosen by outdated geometry, so the
    // window is chosen again and the table drawn as after a change of sizes.
    const moved = learnHeights(next)
    window = moved ? viewport.window(null, spareRows) : next
    table.draw(window, createPainting(screen, viewport.geometry, window, measure), anew || moved)
    spare = spareRows
    // The flag is tested before the next line sets it; the other way round nothing would ever be
    // queued.
    if (spare < SPARE_ROWS && !isWidening) whenIdle(widen, 1000)
    isWidening ||= spare < SPARE_ROWS
  }

  /** Draws more of the rows that come into sight when somebody scrolls. */
  function widen(): void {
    // Cleared first, so that drawWindow can queue the next step. The spare rows grow from a third
    // of SPARE_ROWS to two thirds and then to all of them, which ends the chain.
    isWidening = false
    // A scroll in the meantime may already have drawn all the spare rows.
    if (!window || spare >= SPARE_ROWS) return
    drawWindow(viewport.window({ ...window, rows: [] }, spare + FEW_ROWS), false, spare + FEW_ROWS)
    screen.emit('drawn')
  }

  /** Works out the heights of a window's rows; true when any is new. What is visible then stays in its place. */
  function learnHeights({ rows, frozenRows }: TableWindow): boolean {
    const { sheet, current, evaluation } = screen
    const { natural } = viewport
    const texts: RowTexts = {
      sheet,
      columns: evaluation.extent(current).cols,
      display: (r, c, cell) => display(evaluation.value(current, r, c), cell.s),
      measure,
    }
    const usual = usualHeight(sheet)
    let changed = false
    for (const r of [...frozenRows, ...rows]) {
      // A row with a height of its own that isn't fitted counts as usual here, which also removes
      // a natural height left from before.
      const isFree = sheet.rowH[r] === undefined || isFitted(sheet, r)
      const height = isFree ? naturalHeight(texts, r) : usual
      // `natural` holds just the heights that differ from the usual one. If that is 20, a row
      // measured at 40 is entered, and it is deleted again once it measures 20.
      if (height === (natural.get(r) ?? usual)) continue
      changed = true
      if (height === usual) natural.delete(r)
      else natural.set(r, height)
    }
    if (!changed) return false
    const { geometry, offset } = viewport
    // The row right below the frozen edge. The edge is counted from the top of the view with the
    // headers, rows.at from the first row, hence without HEAD_H.
    const first = geometry.rows.at(offset.y + geometry.edge.y - HEAD_H)
    /** How far the first visible row stands from the frozen ones in the unscrolled sheet. */
    const distance = () => viewport.geometry.y(first) - viewport.geometry.edge.y
    // Has to be taken before viewport.measure(), as `distance` reads the viewport's geometry
    // afresh at each call.
    const before = distance()
    viewport.measure()
    // If a row scrolled out above grows from 20 to 44 px, the distance grows by 24 and the offset
    // follows by 24. A frozen row that grows moves the edge too, so it doesn't count.
    const moved = distance() - before
    if (moved) viewport.scrollTo({ x: offset.x, y: offset.y + moved })
    return true
  }

  const grid: GridView = {
    box,
    inner,
    frames,
    table,
    measure,
    busy: false,
    // Getters rather than copied values: whoever holds the grid sees the viewport as it is after
    // the latest scroll or measuring.
    get zoom() {
      return viewport.zoom
    },
    get geometry() {
      return viewport.geometry
    },
    get origin() {
      return viewport.origin
    },
    get view() {
      return { ...viewport.offset, ...viewport.size }
    },
    get extent() {
      return viewport.extent
    },
    get filtered() {
      return viewport.filtered
    },
    // Covers the scrolling rows and columns, not the frozen ones. Without a window all four ends
    // fall back to 0, the first cell.
    get drawnArea() {
      const { rows = [], cols = [] } = window ?? {}
      return viewport.geometry.rect({
        r1: rows[0] ?? 0,
        c1: cols[0] ?? 0,
        r2: rows.at(-1) ?? 0,
        c2: cols.at(-1) ?? 0,
      })
    },

    setZoom(wanted) {
      // Kept within the limits and rounded to hundredths: 0.333 becomes 0.33, and 5 becomes 3.
      const zoom = Math.round(Math.min(LARGEST_ZOOM, Math.max(SMALLEST_ZOOM, wanted)) * 100) / 100
      // Comes before the early return, so that asking for 5 at a zoom of 3 still shows 3.
      showZoom(zoom)
      if (zoom === viewport.zoom) return
      inner.style.zoom = `${zoom}`
      // The lines of the grid stay as thin as the screen draws them.
      inner.style.setProperty('--hair', `${1 / zoom}px`)
      viewport.setZoom(zoom)
      if (window) draw(true)
    },
    render() {
      viewport.begin()
      table.element.classList.toggle('nogrid', screen.sheet.gridOff === true)
      draw(true)
    },
    preview(pulled) {
      viewport.pulled = pulled
      viewport.measure()
      draw(true)
    },
    repaint() {
      if (!window) return
      // Repainting in place works while the same rows are hidden and no height is new.
      // learnHeights stands last because it doesn't just ask: it already stores heights and may
      // scroll.
      if (!sameRows(hiddenNow(), viewport.filtered) || learnHeights(window)) grid.render()
      else table.repaint(createPainting(screen, viewport.geometry, window, measure))
    },
    reach(place) {
      if (viewport.reach(place)) draw(false)
    },
    reveal(place) {
      const area = wholeMerges(screen.sheet.merges, oneCell(place))
      grid.reach(place)
      // Rows may turn out higher when they are drawn.
      for (let tries = 0; tries < 3; tries++) {
        // Read anew at each try, since the draw before may have learned heights and shifted both
        // the place and the offset.
        const { geometry, offset, size } = viewport
        const { frozen, edge } = geometry
        const { x, y, w, h: high } = geometry.rect(area)
        // A frozen row or column doesn't scroll, so along that axis the offset stays as it is.
        const to = {
          x: place.c < frozen.cols ? offset.x : nearest(x, w, offset.x, edge.x, size.w),
          y: place.r < frozen.rows ? offset.y : nearest(y, high, offset.y, edge.y, size.h),
        }
        if (to.x === offset.x && to.y === offset.y) return
        viewport.scrollTo(to)
        draw(false)
      }
    },

    isShown: ({ r, c }) => viewport.geometry.rows.size(r) > 0 && viewport.geometry.cols.size(c) > 0,
    rectOf(area) {
      const { geometry, offset } = viewport
      const rect = geometry.rect(wholeMerges(screen.sheet.merges, area))
      // Frozen cells stand still: in the scrolled sheet they move along.
      if (area.r2 < geometry.frozen.rows) rect.y += offset.y
      // Applies to areas that end within the frozen part; one that reaches beyond keeps its
      // unscrolled place. With one frozen column and an offset of 300, a cell in that column is
      // reported 300 px further right.
      if (area.c2 < geometry.frozen.cols) rect.x += offset.x
      return rect
    },
    // The rect counts from the start of the sheet, the element from the origin: x 5000 with an
    // origin at 4800 gives a left of 200px.
    place(element, { x, y, w, h: high }) {
      const { origin } = viewport
      element.style.left = `${x - origin.x}px`
      element.style.top = `${y - origin.y}px`
      element.style.width = `${w}px`
      element.style.height = `${high}px`
    },
    frozenParts: ({ x, y }) =>
      frozenPanes(viewport.geometry, { x, y }).map(pane => {
        const origin = originOf(pane, viewport.origin)
        return { layer: grid.frames[pane], x: x - origin.x, y: y - origin.y }
      }),
    frame(name) {
      const { show, hide } = createFrame(grid, name)
      // Merges and geometry are looked up when `show` is called. The frame keeps those px
      // afterwards, so it has to be shown again once sizes change.
      return { show: area => show(viewport.geometry.rect(wholeMerges(screen.sheet.merges, area))), hide }
    },
    hit(clientX, clientY) {
      const { left, top } = box.getBoundingClientRect()
      const { geometry, offset, size, zoom } = viewport
      // The point comes in px of the browser window, the geometry in unzoomed ones: at a zoom of
      // 2, a point 200 px from the left of the box stands at 100.
      const [x, y] = [(clientX - left) / zoom, (clientY - top) / zoom]
      // Beside the grid counts what stands at its edge.
      const [seenX, seenY] = [Math.min(x, size.w - 1), Math.min(y, size.h - 1)]
      // The zone comes from the point itself, row and column from the one held within the view.
      // The offset is added beyond the frozen edge alone, because the cells before it don't
      // scroll.
      return {
        zone: y < HEAD_H ? (x < HEAD_W ? 'corner' : 'column') : x < HEAD_W ? 'row' : 'cell',
        r: geometry.rows.at(seenY - HEAD_H + (seenY < geometry.edge.y ? 0 : offset.y)),
        c: geometry.cols.at(seenX - HEAD_W + (seenX < geometry.edge.x ? 0 : offset.x)),
      }
    },
    cellAt(clientX, clientY) {
      const { left, top, right, bottom } = box.getBoundingClientRect()
      const inside = clientX >= left && clientX < right && clientY >= top && clientY < bottom
      const hit = grid.hit(clientX, clientY)
      // `hit` also answers 'cell' for points beyond the right and lower ends, so being inside the
      // box is checked separately. A covered cell gives way to the anchor of its merge.
      return inside && hit.zone === 'cell' ? anchorOf(screen.sheet.merges, hit) : null
    },
  }

  box.addEventListener('scroll', () => {
    if (window && viewport.follow()) draw(false)
  })
  new ResizeObserver(() => {
    if (!window) return
    // Noted before measuring: if the new size of the box changes how much is frozen, the old
    // window no longer fits and everything is drawn anew.
    const { rows, cols } = viewport.geometry.frozen
    viewport.measure(true)
    const { frozen } = viewport.geometry
    draw(frozen.rows !== rows || frozen.cols !== cols)
  }).observe(box)
  // Row heights come from text sizes, which a newly loaded font can change; repaint works them out
  // again.
  document.fonts.addEventListener('loadingdone', () => grid.repaint())
  return grid
}

/** The least scrolling that shows a stretch between the frozen edge and the end of the view. */
function nearest(start: number, length: number, offset: number, edge: number, room: number): number {
  // With an edge of 40, a room of 500 and an offset of 100, a start of 120 scrolls back to 80. A
  // start of 700 with a length of 80 scrolls on to 282. A stretch longer than the room shows its
  // beginning, as the smaller value wins.
  if (start - edge < offset) return start - edge
  if (start + length <= offset + room) return offset
  return Math.min(start - edge, start + length - room + 2)
}

function sameRows(a: ReadonlySet<number>, b: ReadonlySet<number>): boolean {
  if (a === b) return true
  if (a.size !== b.size) return false
  // The sizes are equal here, so looking in one direction is enough.
  for (const row of a) if (!b.has(row)) return false
  return true
}
