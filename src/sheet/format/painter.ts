// The format painter: takes the looks of the selected cells and gives them to what is selected next.
import { COMMON } from '../../shell/frame/common-commands'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { applyStyles, type CapturedStyles, captureStyles } from '../../workbook/areas/styles'
import { changeLooks } from '../screen/change'
import type { CommandTable } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'

/**
 * Styles wait in `held` between two picks: running the command captures them from the selection,
 * the next picked area receives them through changeLooks, and Escape drops them. The command
 * counts as on while `held` is not null, so changes to it go through `hold`, which emits 'states'
 * when the value really differs.
 */
export function startPainter(screen: SheetScreen): CommandTable {
  let held: CapturedStyles | null = null
  const hold = (styles: CapturedStyles | null) => {
    if (held === styles) return
    held = styles
    screen.emit('states')
  }
  screen.join({
    areaPicked() {
      if (!held) return
      const styles = held
      const { sheet, selection, evaluation, current } = screen
      // Let go before applying: one capture serves one pick, and `styles` still has the looks for
      // the callback.
      hold(null)
      changeLooks(screen, selection, () => applyStyles(sheet, selection, evaluation.extent(current), styles))
    },
  })
  screen.onKey('Escape', () => {
    hold(null)
    return false
  })
  return {
    painter: {
      ...COMMON.painter,
      on: () => held !== null,
      run() {
        const { sheet, selection, evaluation, current } = screen
        hold(captureStyles(sheet, selection, evaluation.extent(current)))
        toast(_t('Formatni qoʻllash uchun kataklarni belgilang'))
      },
    },
  }
}
