// Sheets that come, go, move and hide. What is being typed is written first: it knows its sheet by number.
import { _t } from '../../shell/texts/translate'
import { confirmDeleting } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import * as model from '../../workbook/references/sheets'
import type { Workbook } from '../../workbook/workbook'
import { changeWorkbook } from '../screen/change'
import type { CommandTable } from '../screen/commands'
import type { Change, SheetScreen } from '../screen/screen'

/**
 * Adds, copies, moves, hides, shows and deletes sheets. Each operation ends in changeSheets, which
 * first commits the cell being typed, then runs the work in one change and takes from it the index
 * of the sheet to show. Hiding and deleting first make sure that another visible sheet remains.
 * When the sheet on screen is replaced by a new one or goes away, the view moves to the first
 * cell.
 */
const FIRST_CELL = { r: 0, c: 0 }

/** Changes the list of sheets; the work says which one is shown afterwards. */
function changeSheets(screen: SheetScreen, work: (workbook: Workbook) => number): boolean {
  // If the typed text can't be written, nothing happens to the sheets. Written later, it could
  // land in another sheet, as the numbers may have shifted.
  if (!screen.edit.commit()) return false
  const change: Change = { names: true }
  return changeWorkbook(
    screen,
    () => {
      // The index is known only when the work is done, so it is put into the change object that
      // was already handed over.
      change.show = work(screen.workbook)
    },
    change,
  )
}

export function addSheet(screen: SheetScreen): void {
  if (changeSheets(screen, model.addSheet)) screen.goTo(FIRST_CELL)
}

export function copySheet(screen: SheetScreen, index: number): void {
  changeSheets(screen, workbook => model.copySheet(workbook, index))
}

export function moveSheet(screen: SheetScreen, index: number, step: -1 | 1): void {
  // At either end there is no neighbour in that direction, and the press does nothing.
  if (screen.workbook.sheets[index + step])
    changeSheets(screen, workbook => model.moveSheet(workbook, index, step))
}

export function hideSheet(screen: SheetScreen, index: number): void {
  const { workbook, current } = screen
  const sheet = workbook.sheets[index]
  if (!sheet) return
  if (!model.othersVisible(workbook, index)) {
    toast(_t('Kamida bitta varaq koʻrinib turishi kerak'))
    return
  }
  const hidden = changeSheets(screen, ({ sheets }) => {
    sheet.hidden = true
    // The sheet is marked as hidden before the search, so it can't be found itself; the check
    // above makes sure that another one is.
    return index === current ? sheets.findIndex(one => !one.hidden) : current
  })
  if (hidden && index === current) screen.goTo(FIRST_CELL)
}

export function showSheets(screen: SheetScreen): void {
  changeSheets(screen, ({ sheets }) => {
    for (const sheet of sheets) delete sheet.hidden
    return screen.current
  })
}

export async function deleteSheet(screen: SheetScreen, index: number): Promise<void> {
  const { workbook, current } = screen
  const sheet = workbook.sheets[index]
  if (!sheet) return
  if (!model.othersVisible(workbook, index)) {
    toast(_t('Oxirgi varaqni oʻchirib boʻlmaydi'))
    return
  }
  const question = _t('«{name}» varagʻi oʻchirilsinmi?', { name: sheet.name })
  // Asked before anything changes; without a clear yes the sheet stays.
  if (!(await confirmDeleting(_t('Varaqni oʻchirish'), question, _t('Oʻchirish')))) return
  const deleted = changeSheets(screen, ({ sheets }) => {
    model.deleteSheet(workbook, index)
    // The sheet on screen stays the same one, though its number may drop: with sheet 3 shown,
    // deleting 1 makes it 2, deleting 4 leaves it 3.
    if (index !== current) return index < current ? current - 1 : current
    // If the shown sheet itself goes, the one that takes its number follows, or the new last one:
    // of four sheets, deleting 1 shows 1, deleting 3 shows min(3, 2) = 2. Should that one be
    // hidden, the first visible sheet is shown.
    const next = Math.min(current, sheets.length - 1)
    return sheets[next]?.hidden ? sheets.findIndex(one => !one.hidden) : next
  })
  if (deleted && index === current) screen.goTo(FIRST_CELL)
}

export const sheetCommands: CommandTable = {
  addSheet: { label: 'Yangi varaq', icon: 'plus', keys: 'Shift+F11', run: addSheet },
  deleteSheet: {
    label: 'Varaqni oʻchirish',
    icon: 'trash',
    run: screen => deleteSheet(screen, screen.current),
  },
}
