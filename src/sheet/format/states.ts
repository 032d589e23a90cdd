// The ribbon shows how the active cell looks and what is switched on for the sheet.
import { showChoice, showStates } from '../../editor/states'
import { fmtKind } from '../../workbook/values/display'
import type { CellStyle } from '../../workbook/workbook'
import { commands } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'
import { activeStyle } from './style-selection'

export function startStates(screen: SheetScreen): void {
  screen.on('states', () => {
    showStates(commands, screen)
    const style = activeStyle(screen)
    showChoice('fontFamily', style.ff ?? 'Calibri')
    showChoice('fontSize', String(style.fs ?? 11))
    showChoice('numFmt', listedKind(style))
  })
}

/** A code of its own shows as the kind that comes closest. */
function listedKind(style: CellStyle): string {
  const kind = fmtKind(style)
  return style.nf && (kind === 'number' || kind === 'general') ? 'number' : kind
}
