// What stands in place of the pages while there are none: that a file is opening, or why it did not.
import { $, h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'

export interface MessageAction {
  label: string
  run: () => unknown
}

/** There is nothing to wait for: the way on leads home. */
export const showDeadEnd = (area: HTMLElement, text: string): void =>
  showMessage(area, text, { label: _t('Bosh sahifa'), run: () => location.assign('index.html') })

/** Without a text the pages have the place for themselves. */
export function showMessage(area: HTMLElement, text?: string, action?: MessageAction): void {
  $(':scope > .pdf-message', area)?.remove()
  if (!text) return
  const button =
    action && h('button', { type: 'button', class: 'pbtn primary', onclick: action.run }, action.label)
  area.append(h('div', { class: 'pdf-message', role: 'status' }, h('p', null, text), button))
}
