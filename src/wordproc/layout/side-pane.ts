// The panes beside the page: the headings at the left, the comments at the right.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { icon } from '../../shell/ui/icons'

/** A closed pane with its title, a button that closes it, and what it lists. Ids and classes begin with its name. */
export function createSidePane(
  name: 'nav' | 'cmt',
  title: string,
  list: HTMLElement,
  close: () => void,
): HTMLElement {
  return h(
    name === 'nav' ? 'nav' : 'aside',
    { id: `${name}Pane`, class: `side-pane ${name}-pane no-print`, hidden: true, 'aria-label': title },
    h(
      'div',
      { class: 'np-head' },
      h('b', null, title),
      h('button', {
        type: 'button',
        id: `${name}Close`,
        class: 'btn',
        title: _t('Yopish'),
        'aria-label': _t('Yopish'),
        html: icon('close'),
        onclick: close,
      }),
    ),
    list,
  )
}
