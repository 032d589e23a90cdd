// Merging the selected cells, and parting them again.
import { _t } from '../../shell/texts/translate'
import { confirm } from '../../shell/ui/modal'
import { isOneCell, sameArea } from '../../workbook/areas/areas'
import { mergeCells, mergeLosesValues } from '../../workbook/areas/merges'
import { jointAreasIn } from '../../workbook/evaluation/joint-arrays'
import { changeCells } from '../screen/change'
import type { CommandTable } from '../screen/commands'
import { tellJoint } from '../screen/joint-arrays'
import type { SheetScreen } from '../screen/screen'

/**
 * Toggles the merging of the selected cells. A selection that is exactly one existing merge is
 * parted again; another one is merged, once it passes the checks for joint arrays, size, editing
 * rights and values that would be lost. The checks come first because one of them waits for the
 * user, and the change itself then runs as one step in changeCells.
 */
export const mergeCommands: CommandTable = {
  merge: {
    label: 'Birlashtirish va markazlash',
    short: 'Birlashtirish',
    icon: 'merge',
    // Lit when the active cell is the top left one of a merge, whatever the selection; whether a
    // press parts or merges is decided by the whole selection.
    on: ({ sheet, active }) => sheet.merges.some(({ r1, c1 }) => r1 === active.r && c1 === active.c),
    run: merge,
  },
}

async function merge(screen: SheetScreen): Promise<void> {
  const { sheet, selection } = screen
  const merged = sheet.merges.some(merge => sameArea(merge, selection))
  // Parting skips this check and the next, as it loses no values.
  if (!merged && tellJoint(jointAreasIn(sheet, selection)[0])) return
  if (!merged && (isOneCell(selection) || !(await mayLoseValues()))) return
  changeCells(
    screen,
    selection,
    () => {
      if (merged) sheet.merges = sheet.merges.filter(merge => !sameArea(merge, selection))
      else mergeCells(sheet, selection)
    },
    { layout: true },
  )

  async function mayLoseValues(): Promise<boolean> {
    // Asked before the question, so that nobody confirms a merge that can't happen.
    if (!screen.canEdit()) return false
    if (!mergeLosesValues(sheet, selection)) return true
    return confirm(
      _t('Birlashtirish'),
      _t('Birlashtirilganda faqat yuqori chap katakdagi qiymat saqlanadi. Davom etilsinmi?'),
      _t('Birlashtirish'),
    )
  }
}
