// What the sheet shows of itself: frozen panes, grid lines, the formula bar, the zoom.
import { nowSerial } from '../../formula/serial-dates'
import { $ } from '../../shell/ui/dom'
import { switchControl } from '../format/states'
import { fmtDate } from '../model/values/display'
import { changeWorkbook } from '../screen/change'
import type { CommandTable } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'

/** So many rows and columns at the top and at the left stand still. */
function freeze(screen: SheetScreen, rows: number, columns: number): void {
  const { sheet } = screen
  changeWorkbook(
    screen,
    () => {
      sheet.freezeR = rows
      sheet.freezeC = columns
    },
    { layout: true },
  )
}

export const viewCommands: CommandTable = {
  freeze(screen, { value = '' }) {
    const [rows = 0, columns = 0] = value.split(' ').map(Number)
    freeze(screen, rows, columns)
  },
  quickFreeze(screen) {
    const { sheet, active } = screen
    if (sheet.freezeR || sheet.freezeC) freeze(screen, 0, 0)
    else if (active.r === 0 && active.c === 0) freeze(screen, 1, 0)
    else freeze(screen, active.r, active.c)
  },
  gridlines(screen) {
    const { sheet } = screen
    changeWorkbook(
      screen,
      () => {
        if (sheet.gridOff) delete sheet.gridOff
        else sheet.gridOff = true
      },
      { layout: true },
    )
  },
  formulaBar() {
    const bar = $('#formulaBar')
    if (!bar) return
    bar.hidden = !bar.hidden
    switchControl('bFBar', !bar.hidden)
  },
  zoomSel(screen) {
    const { grid, selection } = screen
    const { r1, c1, r2, c2 } = selection
    const { rows, cols } = grid.extent
    const { w, h } = grid.rectOf({ r1, c1, r2: Math.min(r2, rows - 1), c2: Math.min(c2, cols - 1) })
    grid.setZoom(Math.min((grid.box.clientWidth - 60) / w, (grid.box.clientHeight - 30) / h))
    grid.reveal({ r: r1, c: c1 })
  },
  insertDate: screen => screen.edit.write(screen.active, fmtDate(nowSerial())),
}
