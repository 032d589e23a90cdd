// AutoSum: totals of what is selected, or the formula for the numbers above or left of a single cell.
import { MAXR } from '../../formula/addresses'
import { _t } from '../../shell/texts/translate'
import { makeRoomForNumbers } from '../grid/painting/number-room'
import { isSingle, oneCell } from '../grid/places/merges'
import { areaText, wholeLinesUsed } from '../model/areas/areas'
import { cellAt, editCell } from '../model/cells'
import { type Content, totalsFor } from '../model/filling/totals'
import { takeFormat } from '../model/values/formula-format'
import type { CellArea } from '../model/workbook'
import { changeWorkbook } from '../screen/change'
import type { CommandTable } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'

function autoSum(screen: SheetScreen, name: string): void {
  const { sheet, selection, evaluation, current } = screen
  // A cell is "nothing" only if it has neither a value nor anything written in it. A formula whose
  // result is null is therefore "other", and no total is written over it.
  const contentAt = (r: number, c: number): Content => {
    const value = evaluation.value(current, r, c)
    if (typeof value === 'number') return 'number'
    return value === null && !cellAt(sheet, r, c)?.v ? 'nothing' : 'other'
  }
  if (isSingle(sheet.merges, selection)) {
    // Asked for on a number, the total goes below the others.
    let { r, c } = screen.active
    // With numbers in B2:B8 and B5 active, this stops at B9, if that is empty. MAXR ends the walk
    // in a full column.
    while (r < MAXR && contentAt(r, c) !== 'nothing') r++
    if (r !== screen.active.r) screen.goTo({ r, c })
    // Reads the active cell from the screen again, so `goTo` has to come first.
    const numbers = numbersBeside(screen)
    const text = `=${name}(${numbers ? areaText(numbers) : ''})`
    screen.edit.start(text)
    // With nothing to add up, the caret goes between the brackets: `=SUM()` has six signs, and the
    // caret stands after the fifth. The formula stays open in the editor in either case.
    if (!numbers) screen.edit.setText(text, text.length - 1)
    return
  }
  // Whole rows or columns are cut to the used part of the sheet before totals are looked for.
  const totals = totalsFor(wholeLinesUsed(selection, evaluation.extent(current)), contentAt)
  // All or nothing: one cell that may not be edited stops every total.
  if (totals.length === 0 || !totals.every(cell => screen.canEdit(oneCell(cell)))) return
  const written = changeWorkbook(screen, () => {
    for (const { r, c, of } of totals)
      editCell(sheet, r, c, cell => {
        cell.v = `=${name}(${areaText(of)})`
        // Comes after the formula is set, as the format is taken for the cell with its new
        // content.
        takeFormat(cell, current, screen.workbook, evaluation)
      })
  })
  if (written) for (const cell of totals) makeRoomForNumbers(screen, oneCell(cell))
}

/** The unbroken run of numbers above the active cell, else the one left of it. */
function numbersBeside({ active: { r, c }, evaluation, current }: SheetScreen): CellArea | null {
  // The bounds are checked first, so no row or column before the first is asked for.
  const isNumber = (row: number, column: number) =>
    row >= 0 && column >= 0 && typeof evaluation.value(current, row, column) === 'number'
  // The run above wins even if it is a single number; the left is looked at only when the cell
  // directly above holds none. With numbers in B2:B4 and B5 active the result is B2:B4. The active
  // cell is never part of it, so the formula doesn't refer to itself.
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
