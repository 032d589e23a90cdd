// The button in the formula bar that says in plain words what the error of the active cell means, or that its value comes
// from the file because the formula can't be computed here.
import { type ErrorHelp, errorHelp, FROM_FILE, resultFromFile } from '../../formula/help/errors'
import { isErr } from '../../formula/values'
import { h, need } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { isOneCell, usedPart } from '../../workbook/areas/areas'
import { cellAt } from '../../workbook/cells'
import { keepsResult, readsOutdated } from '../../workbook/evaluation/stored-results'
import { currentRegion } from '../../workbook/order/region'
import { isNumberText, textsToNumbers } from '../../workbook/values/number-texts'
import { changeCells } from '../screen/change'
import type { SheetScreen } from '../screen/screen'

/**
 * On a press `run` comes first, and `page` is opened only where there is no `run`.
 */
interface Note extends ErrorHelp {
  text: string
  /** What the guide explains. */
  page?: string
  /** What a press does in its place. */
  run?: () => void
  isCalm?: boolean
}

export function startErrorChip(screen: SheetScreen, explain: (error: string) => void): void {
  const errors = errorHelp()
  // The note drawn last. It stays when the chip hides, so coming back to a cell with the same text
  // only unhides the button, whose words and colour are still right.
  let shown: Note | undefined
  const chip = h('button', {
    type: 'button',
    id: 'fxErr',
    class: 'fx-err no-print',
    hidden: true,
    // Keeps the focus where it is: a mouse press would otherwise move it to the button.
    onmousedown: (event: MouseEvent) => event.preventDefault(),
    onclick: () => {
      if (shown?.run) shown.run()
      else if (shown?.page) explain(shown.page)
    },
  })
  need('#formulaBar').append(chip)

  const numberText = (): Note => ({
    title: _t('Matn, son emas'),
    text: `⚠ ${_t('Matn, son emas')} — ${_t('songa aylantirish')}`,
    cause: _t('Bu katakda son matn boʻlib yozilgan: yigʻindilarga kirmaydi.'),
    fix: _t('Shu tugmani bosing: belgilangan kataklar, bittasi tanlansa butun ustun songa aylanadi.'),
    run: () => toNumbers(screen),
    isCalm: true,
  })

  // The order of the checks decides. A result kept from the file wins over the error it may hold,
  // then come the errors that have help, and last a number stored as text. A cell that fits none
  // of these gets no note, and the chip hides.
  const noteOn = ({ r, c }: { r: number; c: number }): Note | undefined => {
    const value = screen.evaluation.value(screen.current, r, c)
    const error = isErr(value) ? value.err : ''
    const isOutdated = () => readsOutdated(screen.workbook, screen.evaluation, screen.current, r, c)
    // "#NAME?" alone isn't enough: it counts as a result of the file only where the cell reads
    // something outdated, which is asked only after that error is found.
    if (keepsResult(cellAt(screen.sheet, r, c)?.v) || (error === '#NAME?' && isOutdated())) {
      const help = resultFromFile()
      const text = error ? `⚠ ${error} — ${_t('fayldagi natija eskirdi')}` : help.title
      return { ...help, text, page: FROM_FILE, isCalm: !error }
    }
    const help = errors[error]
    if (help) return { ...help, text: `⚠ ${error} — ${help.title}`, page: error }
    return isNumberText(screen.sheet, r, c) ? numberText() : undefined
  }
  const update = () => {
    const note = noteOn(screen.active)
    chip.hidden = !note
    // The text stands for the whole note here, so two notes that differ in anything else must
    // differ in their text too.
    if (!note || note.text === shown?.text) return
    shown = note
    chip.textContent = note.text
    chip.title = `${note.cause}\n${_t('Nima qilish kerak:')} ${note.fix}`
    chip.classList.toggle('calm', note.isCalm === true)
  }
  screen.on('states', update)
}

/** The selected cells, or the column of the table around a single one. */
function toNumbers(screen: SheetScreen): void {
  const { sheet, selection, evaluation, current } = screen
  const { r1, c1 } = selection
  const { r1: first, r2: last } = currentRegion(sheet, r1, c1)
  // With only B5 selected in a table that fills rows 2 to 20, the area is B2:B20. The columns
  // beside it stay as they are.
  const area = isOneCell(selection)
    ? { r1: first, c1, r2: last, c2: c1 }
    : usedPart(selection, evaluation.extent(current))
  // Filled while the change runs and read after it, so the toast names the count that was really
  // converted.
  let n = 0
  const work = () => {
    n = textsToNumbers(sheet, area)
  }
  if (changeCells(screen, area, work)) toast(_t('{n} ta katak songa aylantirildi', { n }))
}
