// The errors of formulas: what each one means, and what to do about it.
import { errorHelp } from '../../../formula/help/errors'
import { _t } from '../../../shell/texts/translate'
import { h } from '../../../shell/ui/dom'
import { backButton } from './function-page'

export function errorsPage(focused: string, back: () => void): HTMLElement {
  return h(
    'div',
    { class: 'guide-page' },
    backButton(back),
    h('h3', null, _t('Xatolar va ularni tuzatish')),
    Object.entries(errorHelp()).map(([error, { title, cause, fix }]) =>
      h(
        'section',
        { class: error === focused ? 'guide-error on' : 'guide-error' },
        h('h4', null, h('code', null, error), ` ${title}`),
        h('p', null, cause),
        h('p', null, h('b', null, _t('Nima qilish kerak:')), ` ${fix}`),
      ),
    ),
  )
}
