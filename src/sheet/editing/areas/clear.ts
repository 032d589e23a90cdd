// Emptying the selected cells: of their values, of their looks, or of everything with the notes.

import { isReading } from '../../../shell/input/phone-layout'
import { encloses } from '../../../workbook/areas/areas'
import { clearCells } from '../../../workbook/areas/clear'
import { forCells } from '../../../workbook/cells'
import { changeWorkbook, shownParts } from '../../screen/change'
import type { CommandTable, Run } from '../../screen/commands'

/**
 * Makes the command for one kind of clearing. The workbook is changed only when there is something
 * to clear.
 */
const clear =
  (what: 'all' | 'contents' | 'formats'): Run =>
  screen => {
    const { sheet, selection } = screen
    if (isReading() || !screen.canEdit(selection, what === 'formats' ? 'looks' : 'values')) return
    const parts = shownParts(screen, selection)
    // Merges and the styles of whole rows or columns count as something to clear even where no
    // cell is filled. For contents only values count.
    let filled = what !== 'contents' && Boolean(sheet.merges.length > 0 || sheet.rowS || sheet.colS)
    for (const part of parts)
      forCells(sheet, part, ({ v, s }) => {
        filled ||= what === 'all' || (what === 'contents' ? v : s) !== undefined
      })
    if (filled)
      changeWorkbook(
        screen,
        () => {
          // A column is cleared alone, also under a title that is merged over several.
          const beyond = sheet.merges.filter(merge => !encloses(selection, merge))
          // The merges that reach out of the selection were noted before this, and are put back
          // after it whatever the clearing did to the list. With B1:B9 selected under a title
          // merged over A1:D1, the title stays merged. The filter compares the objects themselves,
          // so no merge is listed twice.
          for (const part of parts) clearCells(sheet, part, what)
          sheet.merges = [...beyond, ...sheet.merges.filter(merge => !beyond.includes(merge))]
        },
        { layout: what !== 'contents' },
      )
  }

export const clearCommands: CommandTable = {
  clearContents: { label: 'Qiymatlarni tozalash', icon: 'eraser', keys: 'Delete', run: clear('contents') },
  clearFormats: { label: 'Formatlarni tozalash', icon: 'clear', run: clear('formats') },
  clearAll: { label: 'Hammasini tozalash', run: clear('all') },
  clearMenu: {
    label: 'Tozalash',
    tip: 'Tozalash: qiymat, format yoki hammasi',
    icon: 'eraser',
    menu: () => ['clearAll', 'clearFormats', 'clearContents'],
  },
}
