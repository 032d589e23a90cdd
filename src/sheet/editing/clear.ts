// Emptying cells: their values go, looks and notes stay.
import { parseAddr } from '../../formula/addresses'
import { contains } from '../grid/merges'
import { setText } from '../model/cells'
import type { CellArea, SheetModel } from '../model/workbook'
import type { CommandTable } from '../screen/commands'
import type { Place } from '../screen/screen'

export const clearCommands: CommandTable = {
  clearContents(screen) {
    if (document.documentElement.classList.contains('m-view') || !screen.canEdit()) return
    const { sheet, selection } = screen
    const filled = filledCells(sheet, selection)
    if (!filled.length) return
    screen.checkpoint()
    for (const { r, c } of filled) setText(sheet, r, c, undefined)
    screen.changed()
  },
}

/** The cells of an area that hold a value. Large areas are found through what is stored, not cell by cell. */
export function filledCells(sheet: SheetModel, area: CellArea): Place[] {
  const places: Place[] = []
  for (const key in sheet.cells) {
    const place = sheet.cells[key]?.v ? parseAddr(key) : null
    if (place && contains(area, place)) places.push(place)
  }
  return places
}
