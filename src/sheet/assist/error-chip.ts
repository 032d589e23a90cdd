// The button in the formula bar that says in plain words what the error of the active cell means.
import { errorHelp } from '../../formula/help/errors'
import { isErr } from '../../formula/values'
import { _t } from '../../shell/texts/translate'
import { h, need } from '../../shell/ui/dom'
import type { SheetScreen } from '../screen/screen'

export function startErrorChip(screen: SheetScreen, explain: (error: string) => void): void {
  const errors = errorHelp()
  let shown = ''
  const chip = h('button', {
    type: 'button',
    id: 'fxErr',
    class: 'fx-err no-print',
    hidden: true,
    onmousedown: (event: MouseEvent) => event.preventDefault(),
    onclick: () => explain(shown),
  })
  need('#formulaBar').append(chip)
  const update = () => {
    const { current, active } = screen
    const value = screen.evaluation.value(current, active.r, active.c)
    const text = isErr(value) ? value.err : ''
    const help = errors[text]
    chip.hidden = !help
    if (!help || text === shown) return
    shown = text
    chip.textContent = `⚠ ${text} — ${help.title}`
    chip.title = `${help.cause}\n${_t('Nima qilish kerak:')} ${help.fix}`
  }
  screen.on('states', update)
}
