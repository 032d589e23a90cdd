// Keys that read on: they turn pages where scrolling has come to an end.
import { $ } from '../../shell/ui/dom'
import { isTyping } from '../screen/command'
import type { PdfScreen } from '../screen/screen'

export function startReadingKeys({ area, view }: PdfScreen): void {
  document.addEventListener('keydown', event => {
    const { key, ctrlKey, metaKey, altKey, shiftKey } = event
    if (event.defaultPrevented || ctrlKey || metaKey || altKey || isTyping(event) || $('.modal-back')) return
    const [atTop, atEnd] = [area.scrollTop <= 0, area.scrollTop + area.clientHeight >= area.scrollHeight - 2]
    const isWide = area.scrollWidth > area.clientWidth + 2
    const step = view.isSingle
      ? {
          PageDown: 1,
          ArrowRight: 1,
          ' ': shiftKey ? -1 : 1,
          ArrowDown: atEnd ? 1 : 0,
          PageUp: -1,
          ArrowLeft: -1,
          ArrowUp: atTop ? -1 : 0,
        }[key]
      : { ArrowRight: isWide ? 0 : 1, ArrowLeft: isWide ? 0 : -1 }[key]
    // A focused button takes the space bar for itself.
    if (!step || (key === ' ' && event.target instanceof HTMLButtonElement)) return
    event.preventDefault()
    view.goTo(view.current + step)
  })
}
