// Short notices at the lower edge: one at a time, the newest in place of the last.
import { $, h } from '../base/dom'

let hideTimer = 0

/** Shows a notice as plain text for the given time. */
export function toast(message: string, duration = 2200): void {
  let element = $('.toast')
  if (!element) {
    element = h('div', { class: 'toast no-print', role: 'status' })
    document.body.append(element)
  }
  element.textContent = message
  element.style.opacity = '1'
  clearTimeout(hideTimer)
  const shown = element
  hideTimer = window.setTimeout(() => {
    shown.style.opacity = '0'
  }, duration || 2200)
}

/** Takes back a notice whose work has ended. */
export function hideToast(): void {
  const shown = $('.toast')
  if (shown) shown.style.opacity = '0'
}
