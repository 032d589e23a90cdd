// Every menu is a sheet along the lower edge on a phone. The page behind it is dimmed, and a touch there closes the
// sheet and does nothing else.
import { $, h } from '../../shell/base/dom'
import { isPhone } from '../../shell/input/phone-layout'
import { closeMenu, type MenuItem, menu } from '../../shell/ui/menu'
import { startKeyboardWatch } from './keyboard'

export const sheetMenu = (title: string | undefined, items: readonly MenuItem[]): HTMLElement =>
  menu(null, title ? [{ header: title }, ...items] : items, { x: 0, y: 0 })

export function startSheets(): void {
  // They stand on its upper edge.
  startKeyboardWatch()
  const scrim = h('div', { class: 'm-scrim no-print' })
  /** The menu closes as soon as it is touched; the touch must not go through to the page. */
  let touched = false

  const settle = () => {
    const sheet = isPhone() && $('body > .menu')
    if (sheet && !scrim.isConnected) sheet.before(scrim)
    else if (!sheet && !touched) scrim.remove()
  }
  const close = (event: Event) => {
    event.preventDefault()
    event.stopPropagation()
    closeMenu()
  }
  const lift = () => {
    touched = false
    settle()
  }
  addEventListener(
    'pointerdown',
    ({ target }) => {
      touched = target === scrim
    },
    true,
  )
  scrim.addEventListener('mousedown', close)
  scrim.addEventListener('touchstart', close, { passive: false })
  for (const end of ['click', 'touchend', 'touchcancel']) scrim.addEventListener(end, lift)
  new MutationObserver(settle).observe(document.body, { childList: true })
}
