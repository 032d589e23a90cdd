// Defined names in the name box: it goes to them, and gives a new one to the selection.
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { absRef, findName, rangeOfName, refOfArea, validName } from '../../workbook/references/names'
import type { DefinedName } from '../../workbook/workbook'
import { changeWorkbook } from '../screen/change'
import type { SheetScreen } from '../screen/screen'

/** What the name box does with a text that is no address. */
export function goToName(screen: SheetScreen, text: string): void {
  const { workbook, sheet } = screen
  const names = workbook.names ?? []
  const known =
    findName(names, text, sheet.name) ?? names.find(({ name }) => name.toLowerCase() === text.toLowerCase())
  if (known) showName(screen, known)
  else if (validName(text)) nameSelection(screen, text)
  else toast(_t('Notoʻgʻri manzil yoki nom'))
}

function nameSelection(screen: SheetScreen, text: string): void {
  const { workbook, sheet, selection, evaluation, current } = screen
  const used = evaluation.extent(current)
  const name = { name: text, ref: refOfArea(sheet, selection, used) }
  const added = changeWorkbook(
    screen,
    () => {
      workbook.names = [...(workbook.names ?? []), name]
    },
    { names: true },
  )
  if (added) toast(_t('«{n}» nomi berildi: {r}', { n: text, r: absRef(selection, used) }))
  screen.focus()
}

/** Selects the cells that a name stands for. */
function showName(screen: SheetScreen, name: DefinedName): void {
  const { evaluation, current, active } = screen
  try {
    const range = rangeOfName(name, evaluation.context(current, active.r, active.c))
    if (!range) {
      toast(_t('«{n}» — diapazon emas: {r}', { n: name.name, r: name.ref }))
      return
    }
    const index = evaluation.sheetIndex(range.sheet)
    if (index >= 0 && index !== current && !screen.showSheet(index)) return
    const first = { r: range.r1, c: range.c1 }
    screen.goTo(first)
    screen.select(first, { r: range.r2, c: range.c2 })
    screen.focus()
  } catch {
    // A name whose text can't be read, or whose cells are gone.
    toast(_t('Notoʻgʻri manzil'))
  }
}
