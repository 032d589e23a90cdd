// Keys that are heard while one reads. Some turn the page, where scrolling has come to an end.

import { $ } from '../../shell/base/dom'
import { createKeyTable, type KeyTable } from '../../shell/input/key-table'
import { letter, mod } from '../../shell/input/keys'
import { isTyping } from '../screen/commands'
import type { PdfScreen } from '../screen/screen'

/** Registers further keys; a field that has the focus keeps them for itself. */
export function startReadingKeys({ area, view }: PdfScreen): KeyTable['add'] {
  const keys = createKeyTable()
  document.addEventListener('keydown', event => {
    if (event.defaultPrevented || event.isComposing || $('.modal-back')) return
    if (isTyping(event)) afterField(event)
    else if (keys.press(event)) event.preventDefault()
  })
  /** A field of a form takes back its own typing first. When there is none left, the step before on the pages is meant. */
  function afterField(event: KeyboardEvent): void {
    const isUndo = mod(event) && /^[zy]$/.test(letter(event))
    if (!isUndo || !(event.target instanceof Element && event.target.closest('.annotationLayer'))) return
    let isTaken = false
    const take = () => {
      isTaken = true
    }
    area.addEventListener('input', take, { once: true })
    setTimeout(() => {
      area.removeEventListener('input', take)
      if (!isTaken) keys.press(event)
    })
  }

  const isAtTop = () => area.scrollTop <= 0
  const isAtEnd = () => area.scrollTop + area.clientHeight >= area.scrollHeight - 2
  const isWide = () => area.scrollWidth > area.clientWidth + 2
  /** False leaves the key to the browser, which scrolls. */
  const turn = (step: 1 | -1, may: () => boolean) => () => {
    if (!may()) return false
    view.goTo(view.current + step)
    return true
  }

  keys.add(
    'PageDown',
    turn(1, () => view.isSingle),
  )
  keys.add(
    'PageUp',
    turn(-1, () => view.isSingle),
  )
  keys.add(
    'ArrowDown',
    turn(1, () => view.isSingle && isAtEnd()),
  )
  keys.add(
    'ArrowUp',
    turn(-1, () => view.isSingle && isAtTop()),
  )
  keys.add(
    'ArrowRight',
    turn(1, () => view.isSingle || !isWide()),
  )
  keys.add(
    'ArrowLeft',
    turn(-1, () => view.isSingle || !isWide()),
  )
  keys.add(' ', event => {
    // A focused button takes the space bar for itself.
    if (!view.isSingle || event.target instanceof HTMLButtonElement) return false
    view.goTo(view.current + (event.shiftKey ? -1 : 1))
    return true
  })
  return keys.add
}
