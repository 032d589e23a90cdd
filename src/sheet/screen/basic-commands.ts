// Commands of the screen itself.
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import type { CommandTable } from './commands'

export const basicCommands: CommandTable = {
  undo: screen => screen.undo(),
  redo: screen => screen.redo(),
  recalc(screen) {
    screen.recalculate()
    toast(_t('Qayta hisoblandi'))
  },
  showFormulas(screen) {
    screen.showFormulas = !screen.showFormulas
    screen.grid.repaint()
    screen.emit('states')
  },
  zoom100: screen => screen.grid.setZoom(1),
}
