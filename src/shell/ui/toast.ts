// Short notices at the lower edge: one at a time, the newest in place of the last.
import { $, h } from '../base/dom'

let hideTimer = 0
/** What the notices of this turn of the page go on with. */
let remark = ''
/** For the two together, in ms. */
const REMARKED = 5000

/** What can be done about what a notice tells. */
export interface ToastAction {
  label: string
  run(): void
}

/** Shows a notice as plain text for the given time, with a button where something can be done about it. */
export function toast(message: string, duration = 2200, action?: ToastAction): void {
  let element = $('.toast')
  if (!element) {
    element = h('div', { class: 'toast no-print', role: 'status' })
    document.body.append(element)
  }
  element.textContent = remark ? `${message}. ${remark}` : message
  if (action) {
    const press = () => {
      hideToast()
      action.run()
    }
    element.append(h('button', { type: 'button', onclick: press }, action.label))
  }
  element.style.opacity = '1'
  clearTimeout(hideTimer)
  const shown = element
  hideTimer = window.setTimeout(
    () => {
      hide(shown)
    },
    Math.max(duration || 2200, remark ? REMARKED : 0),
  )
}

/** Tells something that the user has to know beside what the same press tells: other notices of this turn keep it. */
export function toastAlso(message: string): void {
  const told = remark.includes(message) ? remark : [remark, message].filter(Boolean).join('. ')
  if (!remark) setTimeout(() => (remark = ''))
  remark = ''
  toast(told, REMARKED)
  remark = told
}

/** Takes back a notice whose work has ended. */
export function hideToast(): void {
  const shown = $('.toast')
  if (shown) hide(shown)
}

function hide(shown: HTMLElement): void {
  shown.style.opacity = '0'
  // What can't be seen can't be pressed.
  for (const button of shown.querySelectorAll('button')) button.remove()
}
