// What the phone's layout calls: its bar for typing works the open edit from outside.
import { publish } from '../../shell/base/publish'
import type { SheetScreen } from '../screen/screen'

export function publishPhoneHooks(screen: SheetScreen): void {
  const { edit } = screen
  const isNumeric = () => edit.field.inputMode === 'decimal'
  publish({
    KelvaraEditCell: () => {
      if (!edit.open) edit.start()
    },
    KelvaraSheetEntry: {
      get editing() {
        return edit.open === 'bar' ? 'fx' : edit.open
      },
      commit: (rows = 0, columns = 0) => edit.commit(rows, columns),
      cancel: () => edit.cancel(),
      insert(text: string) {
        if (!edit.open) return
        const { value, selectionStart, selectionEnd } = edit.field
        const start = selectionStart ?? value.length
        edit.setText(value.slice(0, start) + text + value.slice(selectionEnd ?? start), start + text.length)
      },
      get numeric() {
        return isNumeric()
      },
      /** The keyboard on the screen changes only when the field gets the focus anew. */
      setNumeric(on: boolean) {
        if (edit.open !== 'cell') return
        const { field } = edit
        const { selectionStart, selectionEnd } = field
        field.inputMode = on ? 'decimal' : 'text'
        field.blur()
        field.focus()
        field.setSelectionRange(selectionStart, selectionEnd)
      },
    },
  })
}
