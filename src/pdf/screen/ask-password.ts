// Asks for the password of a file.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'

/** Null when the user gives none; an empty one is an answer. */
export async function askPassword(title: string, label: string, note = ''): Promise<string | null> {
  const input = h('input', { type: 'password', class: 'inp', autocomplete: 'off', 'aria-label': _t('Parol') })
  const body = h(
    'div',
    null,
    h('label', { class: 'field' }, h('span', null, label), input),
    note && h('p', { class: 'muted small' }, note),
  )
  const ok = await modal(title, body, [
    { label: _t('Bekor qilish'), value: false },
    { label: _t('Ochish'), value: true, primary: true },
  ])
  return ok ? input.value : null
}
