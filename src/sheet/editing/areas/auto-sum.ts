// AutoSum: totals of what is selected, or the formula for the numbers above or left of a single cell.
import { MAXR } from '../../../formula/addresses'
import { _t } from '../../../shell/texts/translate'
import { toast } from '../../../shell/ui/toast'
import { areaText, isOneCell, wholeLinesUsed } from '../../../workbook/areas/areas'
import { editCell } from '../../../workbook/cells'
import { contentsOf, numbersBeside, totalsFor } from '../../../workbook/filling/totals'
import { takeFormat } from '../../../workbook/values/formula-format'
import type { CellArea } from '../../../workbook/workbook'
import { makeRoom } from '../../grid/painting/texts/number-room'
import { isSingle, mergeAt, oneCell } from '../../grid/places/merges'
import { changeWorkbook } from '../../screen/change'
import type { CommandTable } from '../../screen/commands'
import type { SheetScreen } from '../../screen/screen'

function autoSum(screen: SheetScreen, name: string): void {
  const { sheet, selection, evaluation, current } = screen
  const contentAt = contentsOf(sheet, (r, c) => evaluation.value(current, r, c))
  // Under a filter the sum is that of the rows one sees.
  const isFiltered = name === 'SUM' && sheet.filter !== null
  const formula = (of: readonly CellArea[], separator: string) => {
    const [only] = of
    // A list of one number is a list all the same: rows that come to it are counted.
    const areas =
      of.length === 1 && only && isOneCell(only)
        ? `${areaText(only)}:${areaText(only)}`
        : of.map(areaText).join(separator)
    return isFiltered ? `=SUBTOTAL(9${separator}${areas})` : `=${name}(${areas})`
  }
  if (isSingle(sheet.merges, selection)) {
    // Asked for on a number, the total goes below the others.
    let { r, c } = screen.active
    while (r < MAXR && contentAt(r, c) !== 'nothing') r++
    if (r !== screen.active.r) screen.goTo({ r, c })
    const numbers = numbersBeside(sheet, r, c, contentAt)
    const text = formula(numbers, ';')
    screen.edit.start(text)
    if (numbers.length === 0) screen.edit.setText(text, text.length - 1)
    return
  }
  const totals = totalsFor(sheet, wholeLinesUsed(selection, evaluation.extent(current)), contentAt)
  // Under a merge nobody would see them, and in one the sum of a column would pass for that of all.
  const isHidden = totals.some(place => mergeAt(sheet.merges, place))
  if (totals.length === 0 || isHidden) {
    toast(_t('Yonida qoʻshiladigan sonlar yoʻq'))
    return
  }
  if (!totals.every(cell => screen.canEdit(oneCell(cell)))) return
  const written = changeWorkbook(screen, () => {
    for (const { r, c, of } of totals)
      editCell(sheet, r, c, cell => {
        cell.v = formula(of, ',')
        takeFormat(cell, current, screen.workbook, evaluation)
      })
  })
  if (written) for (const cell of totals) makeRoom(screen, oneCell(cell))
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
