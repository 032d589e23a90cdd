// Emptying the selected cells: their values go, looks and notes stay.
import { forCells } from '../model/cells'
import { clearCells } from '../model/clear'
import type { CommandTable } from '../screen/commands'

export const clearCommands: CommandTable = {
  clearContents(screen) {
    if (document.documentElement.classList.contains('m-view') || !screen.canEdit()) return
    let filled = false
    forCells(screen.sheet, screen.selection, cell => {
      filled ||= cell.v !== undefined
    })
    if (!filled) return
    screen.checkpoint()
    clearCells(screen.sheet, screen.selection, 'contents')
    screen.changed()
  },
}
