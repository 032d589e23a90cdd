// Merging the selected cells, and parting them again.
import { _t } from '../../shell/texts/translate'
import { confirm } from '../../shell/ui/modal'
import { isOneCell, sameArea } from '../model/areas/areas'
import { mergeCells, mergeLosesValues } from '../model/areas/merges'
import { changeCells } from '../screen/change'
import type { CommandTable } from '../screen/commands'

export const mergeCommands: CommandTable = {
  async merge(screen) {
    const { sheet, selection } = screen
    const merged = sheet.merges.some(merge => sameArea(merge, selection))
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
      if (!screen.canEdit()) return false
      if (!mergeLosesValues(sheet, selection)) return true
      return confirm(
        _t('Birlashtirish'),
        _t('Birlashtirilganda faqat yuqori chap katakdagi qiymat saqlanadi. Davom etilsinmi?'),
        _t('Birlashtirish'),
      )
    }
  },
}
