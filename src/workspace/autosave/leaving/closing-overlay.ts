// Covers the window while the last work is being saved. It takes the keyboard too, so that nothing is typed
// into a document that is already on its way out.

import { h } from '../../../shell/base/dom'
import { _t } from '../../../shell/texts/translate'

interface Overlay {
  layer: HTMLElement
  title: HTMLElement
  skip: HTMLButtonElement
}

let overlay: Overlay | null = null

function build(): Overlay {
  const title = h('div', { class: 'saving-title' })
  const skip = h('button', { type: 'button', class: 'pbtn' }, _t('Kutmaslik'))
  const card = h(
    'div',
    { class: 'saving-card', role: 'status' },
    title,
    h('p', { class: 'muted' }, _t('Ishingiz yoʻqolmasligi uchun saqlanmoqda')),
    skip,
  )
  return { layer: h('div', { class: 'saving-layer no-print', tabindex: '-1' }, card), title, skip }
}

/** With `onSkip` the user may go on without waiting for the present step. */
export function showOverlay(title: string, onSkip?: () => void): void {
  overlay ??= build()
  overlay.title.textContent = title
  overlay.skip.hidden = !onSkip
  overlay.skip.onclick = onSkip ?? null
  document.body.append(overlay.layer)
  ;(onSkip ? overlay.skip : overlay.layer).focus()
}

export function hideOverlay(): void {
  overlay?.layer.remove()
}
