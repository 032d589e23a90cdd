// Where the active cell goes after Enter, Tab and the arrows. Enter and Tab go round in a selection, an arrow leaves it
// for the next cell that can be seen. A row typed with Tab is remembered: Enter then begins the next row below it.
import { MAXC, MAXR } from '../../formula/addresses'
import { isPhone } from '../../shell/input/phone-layout'
import { lineShown } from '../grid/places/jump'
import { isSingle, mergeAt } from '../grid/places/merges'
import type { CellEdit, Place, SheetScreen, TabRun } from '../screen/screen'

/** One step as Enter and Tab go. */
export function step(screen: SheetScreen, rows: number, columns: number): void {
  if (isSingle(screen.sheet.merges, screen.selection)) leave(screen, rows, columns)
  else screen.activate(nextInside(screen, rows, columns))
}

/** Ends a cell and goes on. */
export function writeOn(edit: CellEdit, rows: number, columns: number): boolean {
  if (!edit.commit(rows, columns)) return false
  if (rows !== 0 || columns !== 0) keepOpen(edit)
  return true
}

/**
 * On a phone the next cell is open at once: the keyboard stays, and a list is written down without closing it. What stood
 * there gives way to what is typed.
 */
export function keepOpen(edit: CellEdit): void {
  if (!isPhone()) return
  edit.start()
  if (edit.open) edit.field.select()
}

/** One step as the arrows go: from the active cell, whatever is selected around it. */
export const leave = (screen: SheetScreen, rows: number, columns: number): void =>
  screen.goTo(beyond(screen, screen.active, rows, columns))

/** The cell a step away, past the merge that is left and past hidden rows and columns. */
export function beyond(screen: SheetScreen, from: Place, rows: number, columns: number): Place {
  const merge = mergeAt(screen.sheet.merges, from)
  let r = (rows > 0 && merge ? merge.r2 : from.r) + rows
  let c = (columns > 0 && merge ? merge.c2 : from.c) + columns
  const inside = () => r >= 0 && r <= MAXR && c >= 0 && c <= MAXC
  const shown = lineShown(screen, rows)
  while (inside() && !shown({ r, c })) {
    r += Math.sign(rows)
    c += Math.sign(columns)
    if (!rows && !columns) break
  }
  return inside() ? { r, c } : from
}

/** The next cell of the selection: along the row or the column, then on in the next one, and around. */
function nextInside({ selection, active, sheet, grid }: SheetScreen, rows: number, columns: number): Place {
  const { r1, c1, r2, c2 } = selection
  const [height, width] = [r2 - r1 + 1, c2 - c1 + 1]
  const along = rows ? height : width
  const count = height * width
  const line = rows ? active.c - c1 : active.r - r1
  let position = line * along + (rows ? active.r - r1 : active.c - c1)
  for (let tries = 0; tries < count; tries++) {
    position = (position + rows + columns + count) % count
    const [main, side] = [position % along, Math.floor(position / along)]
    const place = rows ? { r: r1 + main, c: c1 + side } : { r: r1 + side, c: c1 + main }
    const merge = mergeAt(sheet.merges, place)
    const covered = merge && (merge.r1 !== place.r || merge.c1 !== place.c)
    if (!covered && grid.isShown(place)) return place
  }
  return active
}

/** The next visible sheet in a direction, if there is one. */
export function nextSheet(screen: SheetScreen, direction: 1 | -1): void {
  const { sheets } = screen.workbook
  let index = screen.current + direction
  while (sheets[index]?.hidden) index += direction
  if (sheets[index]) screen.showSheet(index)
}

export function createTabRun(screen: SheetScreen): TabRun {
  let start: Place | null = null
  return {
    get onThisRow() {
      return start?.r === screen.active.r
    },
    tab(back) {
      if (!back && start?.r !== screen.active.r) start = screen.active
    },
    enter(up) {
      const run = start
      const { selection, active, sheet } = screen
      start = null
      if (up || run?.r !== active.r || !isSingle(sheet.merges, selection)) return false
      screen.goTo(beyond(screen, { r: active.r, c: run.c }, 1, 0))
      return true
    },
    forget() {
      start = null
    },
  }
}
