// What validation says to a typed value, and the questions that follow from it.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { confirm, modal } from '../../shell/ui/modal'
import { cellAt, isFormula } from '../../workbook/cells'
import { literal } from '../../workbook/values/literal'
import { wholeDate } from '../../workbook/values/number-texts'
import { normalizeInput } from '../../workbook/values/typed-input'
import type { Refusal } from '../screen/hooks'
import type { Place, SheetScreen } from '../screen/screen'

/** Why validation refuses a text for a cell. Formulas are not judged. */
export function refusalOf(screen: SheetScreen, place: Place, text: string): Refusal | null {
  try {
    const { sheet } = screen
    const { r, c } = place
    const { v = '' } = normalizeInput(wholeDate(sheet, r, c, text), cellAt(sheet, r, c)?.s)
    return isFormula(v) ? null : screen.hooks.validate(screen.current, place, literal(v))
  } catch {
    // A formula that can't be read is refused when it is written, with its own message.
    return null
  }
}

/** Lets the user choose what becomes of a refused text. */
export async function askAbout({ title, message, style }: Refusal): Promise<'again' | 'cancel' | 'keep'> {
  if (style !== 'stop')
    return (await confirm(title, `${message} ${_t('Shunday qoldirilsinmi?')}`)) ? 'keep' : 'again'
  const again = await modal(title, h('p', { class: 'refusal' }, message), [
    { label: _t('Bekor qilish'), value: false },
    { label: _t('Qayta kiritish'), value: true, primary: true },
  ])
  return again === false ? 'cancel' : 'again'
}
