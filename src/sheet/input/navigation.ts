// Walking over the grid and selecting by keyboard. Shift keeps the anchor and moves the opposite corner.
import { MAXC, MAXR } from '../../formula/addresses'
import { mod } from '../../shell/input/keys'
import { sameArea } from '../../workbook/areas/areas'
import { beyond, leave, nextSheet, step } from '../editing/moves'
import { jumpFrom, nearestSeen } from '../grid/places/jump'
import { selectedBetween } from '../grid/places/merges'
import type { Place, SheetScreen, TabRun } from '../screen/screen'

/**
 * Turns keys into moves over the grid. Paging, Home, End and Ctrl with an arrow work out a target
 * from the active cell or, with Shift, from the corner opposite the anchor, and hand it to travel,
 * which goes there or selects up to it. The handlers share screen.anchor, screen.selection and the
 * tab run: travel forgets that run, while Enter and Tab feed it. The keys that select whole lines
 * or all data set the anchor themselves before they select.
 */
const ARROWS: Readonly<Record<string, readonly [number, number]>> = {
  ArrowUp: [-1, 0],
  ArrowDown: [1, 0],
  ArrowLeft: [0, -1],
  ArrowRight: [0, 1],
}

export function startNavigation(screen: SheetScreen, run: TabRun): void {
  const { grid } = screen

  /** The corner opposite the anchor. */
  const corner = (): Place => {
    const { r1, c1, r2, c2 } = screen.selection
    const { r, c } = screen.anchor
    // With B2:D5 selected and the anchor at D5, r 4 is above r1 1 and c 3 above c1 1, so the
    // corner is B2; with the anchor at B2 it is D5.
    return { r: r > r1 ? r1 : r2, c: c > c1 ? c1 : c2 }
  }
  /** To a cell, or with Shift the selection to it. */
  const travel = (extend: boolean, to: Place) => {
    run.forget()
    if (!extend) return screen.goTo(to)
    screen.select(screen.anchor, to, { keepActive: true })
    grid.reveal(to)
  }

  /** Moves the far corner on until the selection changes: a merge is taken in or left out as a whole. */
  function extend(rows: number, columns: number): void {
    const { selection, anchor, sheet } = screen
    let to = corner()
    // The area starts as the selection itself, so the body runs at least once.
    for (let area = selection; sameArea(area, selection); ) {
      const next = beyond(screen, to, rows, columns)
      // No further step is possible: without this return the loop would never end at the edge of
      // the sheet.
      if (next.r === to.r && next.c === to.c) return
      to = next
      area = selectedBetween(sheet.merges, anchor, to)
    }
    travel(true, to)
  }

  function page(event: KeyboardEvent, direction: 1 | -1): void {
    const { clientWidth, clientHeight } = grid.box
    const across = event.altKey
    const size = across ? clientWidth / 80 : clientHeight / 22
    // A box 660 px high at zoom 1 holds 30 rows of 22 px, so a page is 29 and one row stays in
    // view. The floor of 1 keeps the key moving in a tiny box.
    const length = Math.max(1, Math.floor(size / grid.zoom) - 1)
    const { r, c } = event.shiftKey ? corner() : screen.active
    const to = across
      ? { r, c: within(c + direction * length, MAXC) }
      : { r: within(r + direction * length, MAXR), c }
    travel(event.shiftKey, nearestSeen(screen, to, direction))
  }

  for (const [arrow, [rows, columns]] of Object.entries(ARROWS)) {
    screen.onKey(arrow, event => {
      if (event.shiftKey) return extend(rows, columns)
      run.forget()
      leave(screen, rows, columns)
    })
    screen.onKey([`Ctrl+${arrow}`, `Ctrl+Shift+${arrow}`], event => {
      travel(event.shiftKey, jumpFrom(screen, event.shiftKey ? corner() : screen.active, rows, columns))
    })
  }

  screen.onKey('Enter', ({ shiftKey }) => {
    // A truthy answer from run.enter means that the move is already dealt with.
    if (!run.enter(shiftKey)) step(screen, shiftKey ? -1 : 1, 0)
  })
  screen.onKey('Tab', ({ shiftKey }) => {
    run.tab(shiftKey)
    step(screen, 0, shiftKey ? -1 : 1)
  })

  const used = () => screen.evaluation.extent(screen.current)
  // The extent counts from one, places from zero: 12 used rows give r 11, and an empty sheet gives
  // the first cell.
  const lastUsed = (): Place => ({ r: Math.max(0, used().rows - 1), c: Math.max(0, used().cols - 1) })
  screen.onKey(['Home', 'Ctrl+Home', 'Ctrl+Shift+Home'], event => {
    const row = event.shiftKey ? corner().r : screen.active.r
    travel(event.shiftKey, nearestSeen(screen, { r: mod(event) ? 0 : row, c: 0 }, 1))
  })
  screen.onKey(['End', 'Ctrl+End', 'Ctrl+Shift+End'], event => {
    const row = event.shiftKey ? corner().r : screen.active.r
    // The column is the last used one of the whole sheet, not of this row.
    travel(event.shiftKey, nearestSeen(screen, { r: mod(event) ? lastUsed().r : row, c: lastUsed().c }, -1))
  })
  for (const alt of ['', 'Alt+', 'Alt+Shift+']) {
    screen.onKey(`${alt}PageDown`, event => page(event, 1))
    screen.onKey(`${alt}PageUp`, event => page(event, -1))
  }
  screen.onKey('Ctrl+PageDown', () => nextSheet(screen, 1))
  screen.onKey('Ctrl+PageUp', () => nextSheet(screen, -1))

  const selectAll = () => {
    screen.anchor = { r: 0, c: 0 }
    screen.select(screen.anchor, lastUsed())
  }
  screen.onKey(['Ctrl+A', 'Ctrl+Shift+ '], selectAll)
  screen.onKey('Ctrl+ ', () => {
    const { c1, c2 } = screen.selection
    // The anchor goes to the top edge, so a following Shift with an arrow moves the corner at MAXR
    // and c2.
    screen.anchor = { r: 0, c: c1 }
    screen.select(screen.anchor, { r: MAXR, c: c2 }, { keepActive: true })
  })
  screen.onKey('Shift+ ', () => {
    const { r1, r2 } = screen.selection
    screen.anchor = { r: r1, c: 0 }
    screen.select(screen.anchor, { r: r2, c: MAXC }, { keepActive: true })
  })
}

const within = (index: number, last: number): number => Math.min(Math.max(0, index), last)
