// The buttons of the phone's bars. A press leaves the focus where it is, and with it the caret, the selection and the
// keyboard on the screen.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { icon } from '../../shell/ui/icons'
import { setView } from '../layout/view-mode'

export function keepFocus<E extends HTMLElement>(control: E): E {
  control.addEventListener('mousedown', event => event.preventDefault())
  return control
}

export const barButton = (
  name: string,
  title: string,
  onclick: (event: Event) => unknown,
  className = '',
): HTMLButtonElement =>
  keepFocus(
    h('button', {
      type: 'button',
      class: `m-ib ${className}`.trim(),
      title,
      'aria-label': title,
      html: icon(name),
      onclick,
    }),
  )

/** Ends editing. */
export const doneButton = (): HTMLElement =>
  barButton('check', _t('Tahrirlashni tugatish'), () => setView(true), 'm-done')

/** Floats over a document that is being read. */
export const editButton = (): HTMLElement =>
  keepFocus(
    h(
      'button',
      { type: 'button', class: 'm-edit-fab no-print', onclick: () => setView(false) },
      h('span', { html: icon('pen') }),
      _t('Tahrirlash##button'),
    ),
  )
