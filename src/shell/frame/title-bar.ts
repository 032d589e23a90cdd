// The title bar: the way home, the name of the document, what is saved, and the commands at hand.

import { h } from '../base/dom'
import { _t } from '../texts/translate'
import { icon } from '../ui/icons'
import { type Control, control } from './controls'

export interface TitleBar {
  /** Icon of the screen, shown on the link home. */
  icon: string
  /** The name at start; the field has the id docName. */
  name: string
  nameTitle: string
  /** A badge that never changes. The editors have none here: theirs follows the save format. */
  badge?: string
  /** Controls at the right end, in order; the save button is the primary one. */
  commands: readonly Control[]
}

export function titleBar({ icon: mark, name, nameTitle, badge, commands }: TitleBar): HTMLElement {
  return h(
    'header',
    { class: 'titlebar no-print' },
    h('a', {
      class: 'home',
      href: 'index.html',
      title: _t('Bosh sahifa'),
      'aria-label': _t('Bosh sahifa'),
      html: icon(mark),
    }),
    h('input', {
      class: 'docname',
      id: 'docName',
      value: name,
      title: nameTitle,
      'aria-label': nameTitle,
      spellcheck: 'false',
      autocomplete: 'off',
    }),
    badge && h('span', { class: 'fmt-badge' }, badge),
    h('span', { id: 'saveStatus', class: 'save-status', role: 'status' }),
    h('span', { id: 'cloudStatus', class: 'cloud-status' }),
    h('span', { class: 'space' }),
    commands.map(control),
  )
}
