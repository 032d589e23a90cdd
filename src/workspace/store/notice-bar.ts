// A notice that stays at the lower edge until it is answered: what happened, and what can be done about it.
import { $, h } from '../../shell/base/dom'

export interface NoticeAction {
  label: string
  /** The accent-coloured button. */
  primary?: boolean
  /** Read aloud in place of a sign such as "×". */
  title?: string
  run: () => void
}

/** Shows the notice; one with the same id gives way to it. */
export function showNotice(id: string, text: string, actions: readonly NoticeAction[]): HTMLElement {
  $(`#${id}`)?.remove()
  const bar = h(
    'div',
    { id, class: 'notice-bar no-print', role: 'status' },
    h('span', null, text),
    actions.map(({ label, primary, title, run }) =>
      h(
        'button',
        {
          type: 'button',
          class: primary ? 'pbtn primary' : title ? 'btn' : 'pbtn',
          title,
          'aria-label': title,
          onclick: run,
        },
        label,
      ),
    ),
  )
  // Notices stand above each other, the newest at the bottom.
  const place = $('.notices') ?? h('div', { class: 'notices no-print' })
  document.body.append(place)
  place.append(bar)
  return bar
}
