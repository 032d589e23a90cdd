// Presses and drags on the grid: selecting cells, rows and columns, pointing at cells for a formula, pulling
// the fill handle. A drag is followed on the whole page and ends wherever the button is released.

import { MAXC, MAXR } from '../../formula/addresses'
import { isPhone, isReading } from '../../shell/input/phone-layout'
import type { CellArea } from '../../workbook/workbook'
import type { OpenCellEdit } from '../editing/cell-edit'
import { createFrame } from '../grid/frames'
import type { GridView, Hit } from '../grid/grid-view'
import { anchorOf, isSingle } from '../grid/places/merges'
import type { Direction } from '../screen/hooks'
import type { Place, SheetScreen, TabRun } from '../screen/screen'
import { startResize } from './resize'

/**
 * Turns presses on the grid into selections, formula references, fills and resizes. A mousedown is
 * sorted first by the element under it and then by the zone of the hit, and the chosen press
 * function may begin a drag. Mousemove passes hits to that drag until the button is released, the
 * window loses focus, or a move arrives with no button held. While an edit is pointing, cells,
 * rows and columns go to the formula; otherwise the edit must commit before they are selected. The
 * drag, the last pointer position and the scroll timer are shared, so a drag goes on while the
 * mouse rests outside the grid.
 */
interface Drag {
  move(hit: Hit): void
  end?(): void
}

export function startMouse(screen: SheetScreen, grid: GridView, edit: OpenCellEdit, run: TabRun): void {
  const target = createFrame(grid, 'fill-target')
  let drag: Drag | null = null
  let scrolling = 0
  let pointer = { x: 0, y: 0 }

  function begin(next: Drag): void {
    drag = next
    grid.busy = true
  }

  function finish(): void {
    // The drag is cleared before its end runs, so hooks called from there find the grid no longer
    // busy, and a second release event does nothing.
    const ended = drag
    drag = null
    grid.busy = false
    clearInterval(scrolling)
    scrolling = 0
    ended?.end?.()
    if (edit.open) edit.focus()
  }

  /** The cells that a header stands for: a whole row or column. */
  const lineOf = ({ zone, r, c }: Hit): { from: Place; to: Place } =>
    zone === 'column' ? { from: { r: 0, c }, to: { r: MAXR, c } } : { from: { r, c: 0 }, to: { r, c: MAXC } }

  function pressHeader(hit: Hit, extend: boolean): void {
    const columns = hit.zone === 'column'
    if (hit.zone === 'corner') {
      // The corner takes the grid's present extent, not the sheet's limits, and begins no drag.
      const { rows, cols } = grid.extent
      screen.anchor = { r: 0, c: 0 }
      screen.select(screen.anchor, { r: rows - 1, c: cols - 1 })
      return
    }
    const first = lineOf(hit)
    if (edit.pointing) {
      edit.pointAt(first.from, first.to)
      // The zone of the press is kept for the whole drag: a pointer that strays from the column
      // headers onto cells still means whole columns.
      begin({ move: next => edit.pointAt(first.from, lineOf({ ...next, zone: hit.zone }).to) })
      return
    }
    if (!edit.commit()) return
    const lineTo = (next: Hit) => {
      const { anchor } = screen
      // Only the anchor's column or row counts here. With the anchor at row 4, column 2, extending
      // to column 5 selects columns 2 to 5 from row 0 down.
      const from = columns ? { r: 0, c: anchor.c } : { r: anchor.r, c: 0 }
      screen.select(from, lineOf({ ...next, zone: hit.zone }).to, { keepActive: true })
    }
    if (extend) lineTo(hit)
    else {
      screen.anchor = first.from
      screen.select(first.from, first.to)
    }
    begin({ move: lineTo })
    screen.focus()
  }

  function pressCell(place: Place, extend: boolean): void {
    if (edit.pointing) {
      edit.pointAt(place)
      begin({ move: ({ r, c }) => edit.pointAt(place, { r, c }) })
      return
    }
    // Read before the commit, which may close the edit: a tap that ends an edit in the active cell
    // mustn't open it again at once.
    const wasOpen = edit.open !== null
    if (!edit.commit()) return
    const { active, selection, sheet } = screen
    const again = place.r === active.r && place.c === active.c && isSingle(sheet.merges, selection)
    // On a phone a tap on the selected cell edits it.
    if (again && !wasOpen && !extend && isPhone()) {
      edit.start()
      return
    }
    if (extend) screen.select(screen.anchor, place, { keepActive: true })
    else {
      screen.anchor = place
      screen.select(place)
    }
    begin({
      move: ({ r, c }) => screen.select(screen.anchor, { r, c }, { keepActive: true }),
      // Runs on release even if the pointer never moved, so a plain press counts as a picked area
      // too.
      end: () => screen.hooks.areaPicked(),
    })
    screen.focus()
  }

  function pressFillHandle(): void {
    // Preview and fill are both measured from the area as it was at the press.
    const source = { ...screen.selection }
    let wanted: ReturnType<typeof fillTarget> = null
    begin({
      move(hit) {
        // Pulling back into the source makes this null again, so releasing there fills nothing.
        wanted = fillTarget(source, hit)
        if (wanted) target.show(grid.geometry.rect(wanted))
        else target.hide()
      },
      end() {
        target.hide()
        if (wanted) screen.hooks.fill(source, wanted)
      },
    })
  }

  grid.inner.addEventListener('mousedown', event => {
    const pressed = event.target instanceof Element ? event.target : null
    // Comes before the button is checked, so a right press ends the run as well.
    run.forget()
    if (event.button !== 0 || !pressed) return
    const filterButton = pressed.closest<HTMLElement>('.fbtn')
    if (filterButton) {
      event.preventDefault()
      return screen.hooks.openFilter(Number(filterButton.dataset.fc), filterButton)
    }
    // Charts and the text being edited hear their presses themselves.
    if (pressed.closest('.chart-box') || pressed.closest('.cell-editor:not(.sink)')) return
    event.preventDefault()
    // Handle and grips lie over cells or headers, so they must be tried before the hit test.
    if (pressed.closest('.fill-handle')) return pressFillHandle()
    const grip = pressed.closest<HTMLElement>('.rz-c, .rz-r')
    if (grip) return startResize(screen, grid, grip, event)
    pointer = { x: event.clientX, y: event.clientY }
    const hit = grid.hit(event.clientX, event.clientY)
    if (hit.zone !== 'cell') return pressHeader(hit, event.shiftKey)
    pressCell(anchorOf(screen.sheet.merges, hit), event.shiftKey)
  })

  document.addEventListener('mousemove', event => {
    if (!drag) return
    // The button was released where the page couldn't hear it.
    if (event.buttons === 0) return finish()
    pointer = { x: event.clientX, y: event.clientY }
    drag.move(grid.hit(pointer.x, pointer.y))
    scrollBeside()
  })
  document.addEventListener('mouseup', () => drag && finish())
  window.addEventListener('blur', () => drag && finish())

  /** A drag held beyond the edge of the grid scrolls it on. */
  function scrollBeside(): void {
    const { left, top, right, bottom } = grid.box.getBoundingClientRect()
    // Signed distance beyond an edge, 0 between them. With the right limit at 784, a pointer at
    // 814 is 30 away and scrolls 40 px a step; from 70 away on it stays at 80.
    const away = (at: number, from: number, to: number) => (at < from ? at - from : at > to ? at - to : 0)
    const step = () => {
      const x = away(pointer.x, left, right - 16)
      const y = away(pointer.y, top, bottom - 16)
      if (!drag || (!x && !y)) {
        clearInterval(scrolling)
        scrolling = 0
        return
      }
      grid.box.scrollBy(
        Math.sign(x) * Math.min(80, Math.abs(x) + 10),
        Math.sign(y) * Math.min(80, Math.abs(y) + 10),
      )
      // The pointer may rest while the cells move under it, so the hit is taken again after the
      // scroll.
      drag.move(grid.hit(pointer.x, pointer.y))
    }
    // One timer serves the whole stay outside; later moves only change the pointer that it reads.
    if (!scrolling) scrolling = window.setInterval(step, 50)
  }

  // A finger takes the border of a selected header; the others are for scrolling.
  grid.inner.addEventListener(
    'touchstart',
    event => {
      const grip =
        event.target instanceof Element && event.target.closest<HTMLElement>('.hsel > .rz-c, .hsel > .rz-r')
      if (!grip || event.touches.length > 1 || isReading()) return
      startResize(screen, grid, grip, event)
    },
    { passive: true },
  )

  grid.inner.addEventListener('dblclick', event => {
    const pressed = event.target instanceof Element ? event.target : null
    if (!pressed || pressed.closest('.chart-box, .cell-editor:not(.sink)')) return
    if (pressed.closest('.fill-handle')) return screen.hooks.fillToEnd()
    if (grid.hit(event.clientX, event.clientY).zone === 'cell' && !edit.open) edit.start()
  })
}

/** The area that a pull of the fill handle to a cell fills, the source included; null inside the source. */
export function fillTarget(source: CellArea, { r, c }: Place): (CellArea & { direction: Direction }) | null {
  // For a source of rows 2 to 4 in column 1 pulled to row 7, column 3, the distances are down 3,
  // up -5, right 2, left -2. Down wins, giving rows 2 to 7, still in column 1. On a tie the
  // earlier entry wins, so down goes before right.
  const distances: readonly (readonly [Direction, number])[] = [
    ['down', r - source.r2],
    ['up', source.r1 - r],
    ['right', c - source.c2],
    ['left', source.c1 - c],
  ]
  const farthest = Math.max(...distances.map(([, distance]) => distance))
  const direction = distances.find(([, distance]) => distance === farthest)?.[0]
  // Inside the source no distance is above 0.
  if (farthest <= 0 || !direction) return null
  const vertical = direction === 'down' || direction === 'up'
  return {
    r1: vertical ? Math.min(source.r1, r) : source.r1,
    r2: vertical ? Math.max(source.r2, r) : source.r2,
    c1: vertical ? source.c1 : Math.min(source.c1, c),
    c2: vertical ? source.c2 : Math.max(source.c2, c),
    direction,
  }
}
