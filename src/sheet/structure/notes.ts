// The note of a cell.
import { addr } from '../../formula/addresses'
import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'
import { cellAt, setNote } from '../../workbook/cells'
import { changeWorkbook } from '../screen/change'
import type { CommandTable } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'

/**
 * Writes and deletes the note of the active cell. Writing asks for the text in a dialog and stores
 * it on "OK"; deleting acts at once. Both make their change through changeWorkbook and setNote.
 */
export const noteCommands: CommandTable = {
  editNote: {
    label: 'Izoh yozish',
    icon: 'comment',
    keys: 'Shift+F2',
    run: editNote,
  },
  deleteNote: {
    label: 'Izohni oʻchirish',
    icon: 'trash',
    run(screen) {
      const { r, c } = screen.active
      // A cell without a note is left alone, so no empty change is made.
      if (cellAt(screen.sheet, r, c)?.n) changeWorkbook(screen, () => setNote(screen.sheet, r, c, ''))
    },
  },
}

async function editNote(screen: SheetScreen): Promise<void> {
  const { active, sheet } = screen
  // The sheet and the cell are fixed before the dialog waits, so the text goes to the cell it was
  // asked for.
  const { r, c } = active
  const text = h('textarea', { class: 'inp', rows: 4 })
  text.value = cellAt(sheet, r, c)?.n?.t ?? ''
  const hint = _t('Katak uchun eslatma — sichqonchani katak ustiga olib borganda koʻrinadi')
  const ok = await modal(
    _t('Izoh ({cell})', { cell: addr(r, c) }),
    h('label', { class: 'field note-field' }, h('span', null, hint), text),
    [
      { label: _t('Bekor qilish'), value: false },
      { label: 'OK', value: true, primary: true },
    ],
  )
  // "OK" stores the text as typed, even when it is the old one.
  if (ok) changeWorkbook(screen, () => setNote(sheet, r, c, text.value))
  screen.focus()
}
