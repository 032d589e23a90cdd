// The button in the formula bar that says in plain words what the error of the active cell means, or that its value comes
// from the file because the formula can't be computed here.
import { type ErrorHelp, errorHelp, resultFromFile } from '../../formula/help/errors'
import { isErr } from '../../formula/values'
import { _t } from '../../shell/texts/translate'
import { h, need } from '../../shell/ui/dom'
import { cellAt } from '../model/cells'
import { keepsResult, readsOutdated } from '../model/evaluation/stored-results'
import type { SheetScreen } from '../screen/screen'
import { FROM_FILE } from './guide/errors-page'

interface Note extends ErrorHelp {
  text: string
  /** What the guide explains. */
  page: string
  isCalm?: boolean
}

export function startErrorChip(screen: SheetScreen, explain: (error: string) => void): void {
  const errors = errorHelp()
  let shown: Note | undefined
  const chip = h('button', {
    type: 'button',
    id: 'fxErr',
    class: 'fx-err no-print',
    hidden: true,
    onmousedown: (event: MouseEvent) => event.preventDefault(),
    onclick: () => shown && explain(shown.page),
  })
  need('#formulaBar').append(chip)

  const noteOn = ({ r, c }: { r: number; c: number }): Note | undefined => {
    const value = screen.evaluation.value(screen.current, r, c)
    const error = isErr(value) ? value.err : ''
    const isOutdated = () => readsOutdated(screen.workbook, screen.evaluation, screen.current, r, c)
    if (keepsResult(cellAt(screen.sheet, r, c)?.v) || (error === '#NAME?' && isOutdated())) {
      const help = resultFromFile()
      const text = error ? `⚠ ${error} — ${_t('fayldagi natija eskirdi')}` : help.title
      return { ...help, text, page: FROM_FILE, isCalm: !error }
    }
    const help = errors[error]
    return help && { ...help, text: `⚠ ${error} — ${help.title}`, page: error }
  }
  const update = () => {
    const note = noteOn(screen.active)
    chip.hidden = !note
    if (!note || note.text === shown?.text) return
    shown = note
    chip.textContent = note.text
    chip.title = `${note.cause}\n${_t('Nima qilish kerak:')} ${note.fix}`
    chip.classList.toggle('calm', note.isCalm === true)
  }
  screen.on('states', update)
}
