// The first time on a phone each editor says above its tools what they do; once understood or used, never again.

import { h } from '../../shell/base/dom'
import { isPhone, isReading } from '../../shell/input/phone-layout'
import { _t } from '../../shell/texts/translate'
import { hideToast } from '../../shell/ui/toast'
import { remember, remembered } from '../layout/settings'
import { onView } from '../layout/view-mode'
import { keepFocus } from './buttons'

/** At once, or when a document that is being read is edited for the first time. */
export function offerTip(kind: string, text: string, above: HTMLElement): void {
  let isWaiting = isReading()
  if (!isWaiting) showTip(kind, text, above)
  onView((view, { quiet }) => {
    if (!isWaiting || view || quiet) return
    isWaiting = false
    showTip(kind, text, above)
  })
}

function showTip(kind: string, text: string, above: HTMLElement): void {
  const memory = `tip.${kind}`
  if (!isPhone() || remembered(memory)) return
  // Both stand in the same place, and the tip is read once only.
  hideToast()
  const understood = keepFocus(
    h(
      'button',
      {
        type: 'button',
        onclick: close,
      },
      _t('Tushundim'),
    ),
  )
  const tip = h('div', { class: 'm-tip no-print', role: 'status' }, h('p', null, withBold(text)), understood)
  above.before(tip)

  // Whoever writes, searches or presses a tool has begun, and whoever reads has no tools.
  const end = new AbortController()
  const options = { capture: true, signal: end.signal }
  document.addEventListener('beforeinput', close, options)
  above.addEventListener('click', close, options)
  document.addEventListener(
    'focusin',
    ({ target }) => target instanceof Element && target.closest('.findbar') && close(),
    options,
  )
  onView(reading => {
    if (reading) close()
  })
  function close(): void {
    end.abort()
    tip.remove()
    remember(memory, '1')
  }
}

/** "**bold** text" as elements. */
const withBold = (text: string): (HTMLElement | string)[] =>
  text.split('**').map((part, i) => (i % 2 ? h('b', null, part) : part))
