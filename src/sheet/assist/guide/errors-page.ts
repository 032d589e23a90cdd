// The errors of formulas: what each one means, and what to do about it.
import { type ErrorHelp, errorHelp, FROM_FILE, resultFromFile } from '../../../formula/help/errors'
import { h } from '../../../shell/base/dom'
import { _t } from '../../../shell/texts/translate'
import { backButton } from './function-page'

/**
 * `focused` is compared with the key of each section, and the match gets the class `on`, by which
 * the guide finds and scrolls to it. An empty string picks no section.
 */
export function errorsPage(focused: string, back: () => void): HTMLElement {
  // The key of the stored-result section is not an error that a cell shows, so its heading is the
  // title alone.
  const section = (error: string, { title, cause, fix }: ErrorHelp): HTMLElement =>
    h(
      'section',
      { class: error === focused ? 'guide-error on' : 'guide-error' },
      h('h4', null, error === FROM_FILE ? title : [h('code', null, error), ` ${title}`]),
      h('p', null, cause),
      h('p', null, h('b', null, _t('Nima qilish kerak:')), ` ${fix}`),
    )
  return h(
    'div',
    { class: 'guide-page' },
    backButton(back),
    h('h3', null, _t('Xatolar va ularni tuzatish')),
    Object.entries(errorHelp()).map(([error, help]) => section(error, help)),
    section(FROM_FILE, resultFromFile()),
  )
}
