// Commands of the screen itself.
import { COMMON } from '../../shell/frame/common-commands'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import type { CommandTable } from './commands'

/**
 * What stands after the spread of COMMON wins over it, so undo and redo keep their shared parts
 * and get their own behaviour here.
 */
export const basicCommands: CommandTable = {
  undo: { ...COMMON.undo, duringEdit: true, ready: screen => screen.canUndo(), run: screen => screen.undo() },
  redo: { ...COMMON.redo, duringEdit: true, ready: screen => screen.canRedo(), run: screen => screen.redo() },
  recalc: {
    label: 'Qayta hisoblash',
    short: 'Qayta\nhisoblash',
    icon: 'redo',
    keys: 'F9',
    keysIn: 'page',
    inReadOnly: true,
    run(screen) {
      screen.recalculate()
      toast(_t('Qayta hisoblandi'))
    },
  },
  showFormulas: {
    label: 'Formulalarni koʻrsatish',
    short: 'Formulalarni\nkoʻrsatish',
    icon: 'fx',
    keys: 'Ctrl+`',
    inReadOnly: true,
    on: screen => screen.showFormulas,
    run(screen) {
      // The flag belongs to the screen, not to the workbook, so it needs no checkpoint. It is
      // flipped before the repaint, which would otherwise draw the old state; the event then lets
      // the button's state be read again.
      screen.showFormulas = !screen.showFormulas
      screen.grid.repaint()
      screen.emit('states')
    },
  },
  zoom100: {
    label: 'Asl oʻlcham',
    short: '100%',
    icon: 'zoom',
    inReadOnly: true,
    // 1 is full size, on the same scale that zoomSel gives its ratio in.
    run: screen => screen.grid.setZoom(1),
  },
}
