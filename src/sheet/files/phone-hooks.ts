// What the phone's layout calls: its bar for typing works the open edit from outside.
import { publish } from '../../shell/base/publish'
import { isPhone } from '../../shell/input/phone-layout'
import { MOST_FROZEN } from '../../workbook/places/geometry'
import { writeOn } from '../editing/moves'
import type { SheetScreen } from '../screen/screen'

/** Below this zoom cells are too small for a finger. */
const SMALLEST = 0.8

/**
 * Names that a file keeps beside its cells stay there on a narrow screen, too: each sheet opens at a zoom that lets them,
 * or as many of the frozen columns as can.
 */
function keepFrozen(screen: SheetScreen): void {
  const { grid } = screen
  const seen = new WeakSet<object>()
  screen.on('drawn', () => {
    const { sheet } = screen
    if (!isPhone() || seen.has(sheet)) return
    seen.add(sheet)
    const { geometry, box, zoom } = grid
    const fittingZoom = (columns: number) =>
      Math.floor((100 * MOST_FROZEN * box.clientWidth) / geometry.x(columns)) / 100
    for (let columns = sheet.freezeC || 0; columns > geometry.frozen.cols; columns--) {
      const fitting = fittingZoom(columns)
      if (fitting < SMALLEST) continue
      if (fitting < zoom) grid.setZoom(fitting)
      return
    }
  })
}

export function publishPhoneHooks(screen: SheetScreen): void {
  const { edit } = screen
  keepFrozen(screen)
  const isNumeric = () => edit.field.inputMode === 'decimal'
  publish({
    KelvaraEditCell: () => {
      if (!edit.open) edit.start()
    },
    KelvaraSheetEntry: {
      get editing() {
        return edit.open === 'bar' ? 'fx' : edit.open
      },
      /** A row written to the right is one for Enter, too, which begins the next one below it. */
      commit(rows = 0, columns = 0) {
        if (columns > 0 && rows === 0) screen.run.tab(false)
        return writeOn(edit, rows, columns)
      },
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
