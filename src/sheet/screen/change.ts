// A change of the workbook in one call: asked for, recorded for undo, made and told.

import { withoutRows } from '../../workbook/areas/areas'
import type { CellArea } from '../../workbook/workbook'
import { makeRoom } from '../grid/painting/texts/number-room'
import { contains } from '../grid/places/merges'
import type { Change, SheetScreen } from './screen'

/** False when another window holds the document; the user has been told. */
export function changeWorkbook(screen: SheetScreen, work: () => void, change?: Change): boolean {
  if (screen.hooks.readOnly()) return false
  screen.checkpoint()
  work()
  screen.changed(change)
  return true
}

/** The same for cells that may be locked. Their columns make room for the numbers that came. */
export const changeCells = (
  screen: SheetScreen,
  area: CellArea,
  work: () => void,
  change?: Change,
): boolean => screen.canEdit(area) && withRoom(screen, area, work, change)

/** The same when the values stay. */
export const changeLooks = (screen: SheetScreen, area: CellArea, work: () => void): boolean =>
  screen.canEdit(area, 'looks') && withRoom(screen, area, work)

function withRoom(screen: SheetScreen, area: CellArea, work: () => void, change?: Change): boolean {
  if (!changeWorkbook(screen, work, change)) return false
  makeRoom(screen, area)
  return true
}

/**
 * The parts of an area that the filter lets be seen. What it hides isn't meant when the selection is emptied, formatted or
 * deleted.
 */
export const shownParts = ({ grid }: SheetScreen, area: CellArea): CellArea[] =>
  withoutRows(area, grid.filtered)

/** Selects what was filled or pasted. The active cell stays where it is inside. */
export function selectArea(screen: SheetScreen, area: CellArea): void {
  const { r1, c1, r2, c2 } = area
  screen.anchor = { r: r1, c: c1 }
  screen.select(screen.anchor, { r: r2, c: c2 }, { keepActive: contains(area, screen.active) })
}
