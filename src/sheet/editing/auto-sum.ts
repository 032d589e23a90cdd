// AutoSum: totals under the selected columns, or the formula for the numbers above or left of a single cell.
import { MAXR } from '../../formula/addresses'
import { _t } from '../../shell/texts/translate'
import { isSingle } from '../grid/places/merges'
import { areaText, usedPart } from '../model/areas/areas'
import { setText } from '../model/cells'
import type { CellArea } from '../model/workbook'
import { changeCells } from '../screen/change'
import type { CommandTable } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'

function autoSum(screen: SheetScreen, name: string): void {
  const { sheet, selection, evaluation, current } = screen
  if (isSingle(sheet.merges, selection)) {
    const numbers = numbersBeside(screen)
    const text = `=${name}(${numbers ? areaText(numbers) : ''})`
    screen.edit.start(text)
    if (!numbers) screen.edit.setText(text, text.length - 1)
    return
  }
  const { r1, c1, r2, c2 } = usedPart(selection, evaluation.extent(current))
  if (r2 === MAXR) return
  changeCells(screen, { r1: r2 + 1, c1, r2: r2 + 1, c2 }, () => {
    for (let c = c1; c <= c2; c++)
      setText(sheet, r2 + 1, c, `=${name}(${areaText({ r1, c1: c, r2, c2: c })})`)
  })
}

/** The unbroken run of numbers above the active cell, else the one left of it. */
function numbersBeside({ active: { r, c }, evaluation, current }: SheetScreen): CellArea | null {
  const isNumber = (row: number, column: number) =>
    row >= 0 && column >= 0 && typeof evaluation.value(current, row, column) === 'number'
  let [top, left] = [r, c]
  while (isNumber(top - 1, c)) top--
  if (top < r) return { r1: top, c1: c, r2: r - 1, c2: c }
  while (isNumber(r, left - 1)) left--
  return left < c ? { r1: r, c1: left, r2: r, c2: c - 1 } : null
}

export const sumCommands: CommandTable = {
  autoSum: {
    label: 'Avtoyigʻindi',
    short: 'Yigʻindi',
    icon: 'sum',
    keys: 'Alt+=',
    // Keyboards of a Mac write a sign with Alt and "=".
    alsoKeys: ['Ctrl+Shift+T'],
    run: screen => autoSum(screen, 'SUM'),
  },
  sumMenu: {
    label: 'Avtoyigʻindi',
    icon: 'sum',
    menu: screen =>
      [
        ['SUM', _t('Yigʻindi (SUM)')],
        ['AVERAGE', _t('Oʻrtacha (AVERAGE)')],
        ['COUNT', _t('Sonlar soni (COUNT)')],
        ['MAX', _t('Maksimum (MAX)')],
        ['MIN', _t('Minimum (MIN)')],
      ].map(([name = '', label = '']) => ({ label, action: () => autoSum(screen, name) })),
  },
}
