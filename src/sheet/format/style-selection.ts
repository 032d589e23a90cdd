// Changing the looks of the selected cells, as one step for undo.

import { setFormatCode, styleCells } from '../../workbook/areas/styles'
import { cellAt } from '../../workbook/cells'
import type { CellStyle } from '../../workbook/workbook'
import { changeLooks, shownParts } from '../screen/change'
import type { SheetScreen } from '../screen/screen'

export const activeStyle = ({ sheet, active }: SheetScreen): Readonly<CellStyle> =>
  cellAt(sheet, active.r, active.c)?.s ?? {}

/** Changes the style of every selected cell in place. */
export function styleSelection(
  screen: SheetScreen,
  change: (style: CellStyle, r: number, c: number) => void,
): void {
  const { sheet, selection, evaluation, current } = screen
  changeLooks(screen, selection, () => {
    for (const part of shownParts(screen, selection))
      styleCells(sheet, part, evaluation.extent(current), change)
  })
}

/** An empty code is the general format. */
export function applyFormatCode(screen: SheetScreen, code: string): void {
  const { sheet, selection, evaluation, current } = screen
  changeLooks(screen, selection, () => {
    for (const part of shownParts(screen, selection))
      setFormatCode(sheet, part, evaluation.extent(current), code || 'General')
  })
}
