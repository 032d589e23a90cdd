// Full screen for a show. The whole page goes there, so that notices are seen over the show; leaving it ends the show.
import { _t } from '../../../shell/texts/translate'
import { h } from '../../../shell/ui/dom'
import { hear, type Show } from '../show'

interface KeyboardLock {
  keyboard?: { lock?(keys: readonly string[]): Promise<void> }
}

export async function fillScreen(show: Show): Promise<void> {
  if (await fill(show)) return
  // The show covers its window all the same. A window that the browser opened for the second screen is small, and only
  // a press in it may make it large.
  if (show.role === 'audience' && innerHeight < screen.height) askForPress(show)
}

async function fill(show: Show): Promise<boolean> {
  try {
    await document.documentElement.requestFullscreen()
  } catch {
    return false
  }
  hear(show, document, 'fullscreenchange' as 'resize', () => {
    if (!document.fullscreenElement) show.stop()
  })
  // Escape puts the pen away first. Where the browser keeps the key to itself, it ends the show.
  await (navigator as KeyboardLock).keyboard?.lock?.(['Escape']).catch(() => {})
  return true
}

function askForPress(show: Show): void {
  const hint = h(
    'div',
    { class: 'show-fill', role: 'status' },
    _t('Oynani ikkinchi ekranga suring va toʻliq ekran uchun bosing'),
  )
  show.root.append(hint)
  const press = (event: MouseEvent) => {
    event.stopImmediatePropagation()
    hint.remove()
    show.root.removeEventListener('click', press, true)
    void fill(show)
  }
  show.root.addEventListener('click', press, true)
}
