// Emptying the selected cells: of their values, of their looks, or of everything with the notes.

import { clearCells } from '../model/areas/clear'
import { forCells } from '../model/cells'
import { changeWorkbook } from '../screen/change'
import type { Command, CommandTable } from '../screen/commands'

/**
 * Builds a command that first looks for something to remove in the selection and changes the
 * workbook only if it finds it; in mobile view or without the right to edit it does nothing.
 */
const clear =
  (what: 'all' | 'contents' | 'formats'): Command =>
  screen => {
    const { sheet, selection } = screen
    if (document.documentElement.classList.contains('m-view') || !screen.canEdit()) return
    let filled = sheet.merges.length > 0 && what !== 'contents'
    forCells(sheet, selection, ({ v, s }) => {
      filled ||= what === 'all' || (what === 'contents' ? v : s) !== undefined
    })
    // A merge anywhere in the sheet is enough for formats and all; otherwise, clearing formats
    // over cells with values but no style changes nothing.
    if (filled)
      changeWorkbook(screen, () => clearCells(sheet, selection, what), { layout: what !== 'contents' })
  }

export const clearCommands: CommandTable = {
  clearContents: clear('contents'),
  clearFormats: clear('formats'),
  clearAll: clear('all'),
}
