// Full screen for a show. The whole page goes there, so that notices are seen over the show; leaving it ends the show.

import { h } from '../../../shell/base/dom'
import { native } from '../../../shell/base/native'
import { _t } from '../../../shell/texts/translate'
import { hear, type Show } from '../show'

interface KeyboardLock {
  keyboard?: { lock?(keys: readonly string[]): Promise<void> }
}

export function fillScreen(show: Show): void {
  // A window that the browser opened for the second screen is still on the first.
  if (show.role === 'audience' && !native()) askForPress(show)
  else void fill(show)
}

/** Where it is refused, the show covers its window all the same. */
async function fill(show: Show): Promise<void> {
  // Browsers refuse whoever wasn't pressed, and complain; shells may allow it.
  if (!native() && navigator.userActivation?.isActive === false) return
  try {
    await document.documentElement.requestFullscreen()
  } catch {
    return
  }
  // The show may have ended meanwhile.
  if (!show.root.isConnected) return void document.exitFullscreen()
  hear(show, document, 'fullscreenchange', () => {
    if (!document.fullscreenElement) show.stop()
  })
  // Escape puts the pen away first. Where the browser keeps the key to itself, it ends the show.
  await (navigator as KeyboardLock).keyboard?.lock?.(['Escape']).catch(() => {})
}

/** How long it says so, in ms. */
const HINT = 15_000

function askForPress(show: Show): void {
  const hint = h(
    'div',
    { class: 'show-fill', role: 'status' },
    _t('Oynani ikkinchi ekranga suring va toʻliq ekran uchun bosing'),
  )
  show.root.append(hint)
  // A press still fills the screen, but the class came for the slides.
  const timer = setTimeout(() => hint.remove(), HINT)
  show.onStop(() => clearTimeout(timer))
  const press = (event: MouseEvent) => {
    event.stopImmediatePropagation()
    hint.remove()
    show.root.removeEventListener('click', press, true)
    void fill(show)
  }
  show.root.addEventListener('click', press, true)
}
