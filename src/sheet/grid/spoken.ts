// Tells screen readers where the user is. The focus stays in one field whatever is selected, so the cell is
// said through a live region.
import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { cellAt } from '../../workbook/cells'
import { display } from '../../workbook/values/display'
import type { SheetScreen } from '../screen/screen'
import { areaName } from './selection'

/** While arrows are held down, only the cell where they stop is worth saying. */
const PAUSE = 150

export function startSpokenCell(screen: SheetScreen): void {
  const region = h('div', { class: 'sr-only', 'aria-live': 'polite' })
  document.body.append(region)
  let timer = 0
  let said = screen.current
  screen.on('selection', () => {
    clearTimeout(timer)
    timer = window.setTimeout(() => {
      const { active, selection, sheet, evaluation, current } = screen
      const value = evaluation.value(current, active.r, active.c)
      const cell = cellAt(sheet, active.r, active.c)
      const parts = [
        current !== said && sheet.name,
        areaName(sheet.merges, selection),
        display(value, cell?.s).text,
        cell?.n && _t('izohi bor'),
      ]
      said = current
      region.textContent = parts.filter(Boolean).join(', ')
    }, PAUSE)
  })
}
