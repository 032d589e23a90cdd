// What the sheet shows of itself: frozen panes, grid lines, the formula bar, the zoom.
import { addr } from '../../formula/addresses'
import { nowSerial } from '../../formula/serial-dates'
import { $ } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { fmtDate } from '../../workbook/values/display'
import { isSeen } from '../grid/places/merges'
import { changeWorkbook } from '../screen/change'
import type { CommandTable } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'

/** So many rows and columns at the top and at the left stand still. */
function freeze(screen: SheetScreen, rows: number, columns: number): void {
  const { sheet } = screen
  // Going through changeWorkbook means a checkpoint for undo comes before the two counts are set,
  // and a read-only document keeps its old ones.
  changeWorkbook(
    screen,
    () => {
      sheet.freezeR = rows
      sheet.freezeC = columns
    },
    { layout: true },
  )
}

/**
 * Zero stands for nothing frozen, so either count above zero lights the button and makes its next
 * press a release.
 */
const isFrozen = ({ sheet }: SheetScreen): boolean => Boolean(sheet.freezeR || sheet.freezeC)

/** As if it were typed: never into a cell that can't be seen. */
function stamp(screen: SheetScreen, text: string): void {
  if (isSeen(screen, screen.active)) screen.edit.write(screen.active, text)
}

export const viewCommands: CommandTable = {
  freezeMenu: {
    label: 'Qotirish',
    icon: 'freeze',
    menu(screen) {
      // The zero-based position of the active cell serves as the two counts: on C4, r is 3 and c
      // is 2, so the three rows above and the two columns to the left are frozen.
      const { r, c } = screen.active
      const cell = addr(r, c)
      return [
        { label: _t('Yuqori qatorni qotirish'), action: () => freeze(screen, 1, 0) },
        { label: _t('Birinchi ustunni qotirish'), action: () => freeze(screen, 0, 1) },
        { label: _t('Joriy katakkacha qotirish ({cell})', { cell }), action: () => freeze(screen, r, c) },
        '-',
        { label: _t('Qotirishni bekor qilish'), action: () => freeze(screen, 0, 0) },
      ]
    },
  },
  quickFreeze: {
    label: 'Qotirish',
    tip: 'Qotirish: joriy katakdan yuqoridagi va chapdagilar (yana bosilsa — bekor)',
    icon: 'freeze',
    on: isFrozen,
    run(screen) {
      const { r, c } = screen.active
      // Releasing is tried first, which makes the button a toggle. A1 has nothing above or left of
      // it, and freezing 0 and 0 would change nothing, so the top row is taken there.
      if (isFrozen(screen)) freeze(screen, 0, 0)
      else if (r === 0 && c === 0) freeze(screen, 1, 0)
      else freeze(screen, r, c)
    },
  },
  gridlines: {
    label: 'Setka chiziqlari',
    short: 'Setka\nchiziqlari',
    icon: 'grid',
    on: ({ sheet }) => !sheet.gridOff,
    run(screen) {
      const { sheet } = screen
      changeWorkbook(
        screen,
        () => {
          // The flag is either true or absent, never false; a sheet without it shows its lines.
          if (sheet.gridOff) delete sheet.gridOff
          else sheet.gridOff = true
        },
        { layout: true },
      )
    },
  },
  formulaBar: {
    label: 'Formulalar qatori',
    short: 'Formulalar\nqatori',
    icon: 'fx',
    inReadOnly: true,
    on: () => !$('#formulaBar')?.hidden,
    run(screen) {
      const bar = $('#formulaBar')
      // The element itself holds this state. The workbook isn't touched, so there is no undo step,
      // and the 'states' event has to be sent by hand.
      if (bar) bar.hidden = !bar.hidden
      screen.emit('states')
    },
  },
  zoomSel: {
    label: 'Belgilanganga moslash',
    short: 'Belgilanganga\nmoslash',
    icon: 'fitP',
    inReadOnly: true,
    run({ grid, selection: { r1, c1, r2, c2 } }) {
      const { rows, cols } = grid.extent
      // A selection may reach past the grid's extent. Its end is cut to the last row and column
      // there: with 200 rows, an end beyond them is measured up to index 199.
      const { w, h } = grid.rectOf({ r1, c1, r2: Math.min(r2, rows - 1), c2: Math.min(c2, cols - 1) })
      // The smaller ratio wins so that both directions fit. A box of 1060 by 630 and a selection
      // of 500 by 200 give 2 and 3, so the zoom is 2.
      grid.setZoom(Math.min((grid.box.clientWidth - 60) / w, (grid.box.clientHeight - 30) / h))
      // Scrolling comes last, because the new zoom moves the cells.
      grid.reveal({ r: r1, c: c1 })
    },
  },
  insertDate: {
    label: 'Bugungi sana',
    short: 'Bugungi\nsana',
    icon: 'calendar',
    keys: 'Ctrl+;',
    // The cell gets plain text made at the moment of the press, not a formula, so it doesn't move
    // on with the day.
    run: screen => stamp(screen, fmtDate(nowSerial())),
  },
  insertTime: {
    label: 'Hozirgi vaqt',
    keys: 'Ctrl+Shift+;',
    run: screen => stamp(screen, fmtDate(nowSerial(), true, true)),
  },
}
