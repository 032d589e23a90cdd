// The shortcuts that run commands. One whose command isn't in the table is left to the browser.
import { nowSerial } from '../../formula/serial-dates'
import { isMac } from '../../shell/texts/translate'
import { $ } from '../../shell/ui/dom'
import { fmtDate } from '../model/values/display'
import { CMD, run } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'

/**
 * Connects key presses with the command table and with the cell editor. Two lists pair keys with
 * command names, and startShortcuts registers each entry through listen, for the whole page or for
 * the grid alone. At a press the handler looks the name up in CMD and passes it to run with its
 * value. F2, Backspace and the keys for date and time are bound separately, since they act on
 * screen.edit.
 */
interface Shortcut {
  keys: string | readonly string[]
  command: string
  /** Goes to the command as the value of its press. */
  value?: string
}

const shortcut = (keys: string | readonly string[], command: string, value?: string): Shortcut => ({
  keys,
  command,
  value,
})

/** Heard anywhere on the page, also in the fields beside the grid. */
const ofThePage: readonly Shortcut[] = [
  shortcut('Ctrl+S', 'save'),
  shortcut('Ctrl+O', 'openFile'),
  shortcut('Ctrl+N', 'newFile'),
  shortcut('Ctrl+P', 'print'),
  shortcut('Ctrl+F', 'find'),
  shortcut('Ctrl+H', 'find', 'replace'),
  shortcut('F9', 'recalc'),
  shortcut('Shift+F3', 'insertFn'),
]

/**
 * Kept apart from the list above so that keys such as Delete or Ctrl+Z keep their usual work in
 * the fields beside the grid. Several entries may share one command and differ by value:
 * Ctrl+Shift+5 gives formatCode '0%'.
 */
const ofTheGrid: readonly Shortcut[] = [
  shortcut('Ctrl+Z', 'undo'),
  shortcut(['Ctrl+Y', 'Ctrl+Shift+Z'], 'redo'),
  shortcut('Delete', 'clearContents'),
  shortcut('Ctrl+B', 'bold'),
  shortcut('Ctrl+I', 'italic'),
  shortcut('Ctrl+U', 'underline'),
  shortcut('Ctrl+5', 'strike'),
  shortcut('Ctrl+1', 'numFormat'),
  shortcut('Ctrl+Shift+1', 'formatCode', '#,##0.00'),
  shortcut('Ctrl+Shift+2', 'formatCode', 'hh:mm'),
  shortcut('Ctrl+Shift+3', 'formatCode', 'dd.mm.yyyy'),
  shortcut('Ctrl+Shift+4', 'formatCode', '#,##0 "soʻm"'),
  shortcut('Ctrl+Shift+5', 'formatCode', '0%'),
  shortcut('Ctrl+Shift+`', 'formatCode', ''),
  shortcut('Ctrl+Shift+7', 'borders', 'outline'),
  shortcut('Ctrl+Shift+-', 'borders', 'none'),
  shortcut('Ctrl+`', 'showFormulas'),
  shortcut('Ctrl+9', 'hideRows'),
  shortcut('Ctrl+Shift+9', 'showRows'),
  shortcut('Ctrl+0', 'hideCols'),
  shortcut('Ctrl+Shift+0', 'showCols'),
  shortcut('Ctrl+-', 'deleteCells'),
  shortcut(['Ctrl+=', 'Ctrl+Shift+=', 'Ctrl++'], 'insertCells'),
  shortcut('Ctrl+D', 'fillDown'),
  shortcut('Ctrl+R', 'fillRight'),
  shortcut('Ctrl+Shift+L', 'filter'),
  shortcut('Ctrl+Shift+V', 'pasteValues'),
  shortcut('Alt+=', 'autoSum'),
  shortcut('Alt+ArrowDown', 'openList'),
  shortcut('Shift+F2', 'editNote'),
  shortcut('Shift+F11', 'addSheet'),
  shortcut('F12', 'saveAs'),
]

export function startShortcuts(screen: SheetScreen): void {
  const listen = (list: readonly Shortcut[], where: 'page' | 'grid') => {
    for (const { keys, command, value } of list)
      screen.onKey(
        keys,
        () => {
          // Asked at the press and not at registration, so a command that enters the table after
          // startShortcuts has run works too.
          if (!CMD.has(command)) return false
          // Menus open at the command's own control.
          run(screen, command, { anchor: $(`[data-cmd="${command}"]`), value })
          return true
        },
        where,
      )
  }
  listen(ofThePage, 'page')
  listen(ofTheGrid, 'grid')
  // Comes on top of Alt+= from the list, which stays bound.
  if (isMac()) listen([shortcut('Ctrl+Shift+T', 'autoSum')], 'grid')

  screen.onKey('F2', event => {
    // Shift+F2 belongs to editNote in the list above; without this line the cell editor could open
    // as well.
    if (event.shiftKey) return false
    screen.edit.start()
  })
  screen.onKey('Backspace', () => {
    if (document.documentElement.classList.contains('m-view')) return
    // The clearing is a command of its own and comes before the editor starts on an empty text.
    run(screen, 'clearContents')
    screen.edit.start('', { typing: true })
  })
  const write = (text: string) => {
    screen.edit.write(screen.active, text)
  }
  // The clock is read inside the handler, so the cell gets the moment of the press as fixed text,
  // not a formula that goes on changing.
  screen.onKey('Ctrl+;', () => write(fmtDate(nowSerial())))
  screen.onKey('Ctrl+Shift+;', () => write(fmtDate(nowSerial(), true, true)))
}
