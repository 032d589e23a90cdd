// Dialogs that nobody has just pressed for: they come by themselves, or long after the save that leads to them. Whoever
// types meanwhile hasn't read them. Such a key goes where it was meant to go, and the question comes again in a pause.

import { type ModalButton, modal } from './modal'

/** Nobody answers sooner than so long after the dialog was drawn, in ms. */
const READ = 600
/** So long without a key, in ms, and nobody is typing any more. */
const PAUSE = 1500

/** When the last letter was typed, in ms; a command such as Ctrl+S ends the typing. */
let typedAt = Number.NEGATIVE_INFINITY

/** Lets late dialogs know whether somebody is typing when they come. */
export function startTypingWatch(): void {
  const onKey = (event: KeyboardEvent) => {
    if (!isNoText(event)) typedAt = isCommand(event) ? Number.NEGATIVE_INFINITY : event.timeStamp
  }
  addEventListener('keydown', onKey, true)
}

export async function lateModal<T = boolean>(
  title: string,
  body: HTMLElement,
  buttons: readonly ModalButton<T>[],
): Promise<T | null> {
  for (;;) {
    const typing = new AbortController()
    const isTyping = performance.now() - typedAt < PAUSE
    let drawnAt = Number.POSITIVE_INFINITY
    requestAnimationFrame(() =>
      setTimeout(() => {
        drawnAt = performance.now()
      }),
    )
    const onKey = (event: KeyboardEvent) => {
      // Whoever has gone on to a button has read the dialog.
      if (document.activeElement !== body.closest('.modal')) return
      if (!isText(event) && (!isTyping || isNoText(event) || event.timeStamp > drawnAt + READ)) return
      typing.abort()
      event.stopImmediatePropagation()
      hearAgain(event)
    }
    addEventListener('keydown', onKey, true)
    const answer = await modal(title, body, buttons, typing.signal)
    removeEventListener('keydown', onKey, true)
    if (!typing.signal.aborted) return answer
    await pauseOfTyping()
  }
}

/** Keys that are held with others, and the one that means no answer at all. */
const isNoText = ({ key }: KeyboardEvent): boolean =>
  /^(Shift|Control|Alt|Meta|AltGraph|CapsLock|Escape)$/.test(key)

const isCommand = ({ ctrlKey, metaKey, altKey }: KeyboardEvent): boolean => ctrlKey || metaKey || altKey

const isText = (event: KeyboardEvent): boolean => [...event.key].length === 1 && !isCommand(event)

/** Who has the focus now hears the key. What the browser itself does with it happens there as well. */
function hearAgain(event: KeyboardEvent): void {
  const { key, code, ctrlKey, shiftKey, altKey, metaKey, repeat } = event
  const same = { key, code, ctrlKey, shiftKey, altKey, metaKey, repeat, bubbles: true, cancelable: true }
  const target = document.activeElement ?? document.body
  if (!target.dispatchEvent(new KeyboardEvent('keydown', same))) event.preventDefault()
}

function pauseOfTyping(): Promise<void> {
  return new Promise(resolve => {
    const end = () => {
      removeEventListener('keydown', wait, true)
      resolve()
    }
    let timer = setTimeout(end, PAUSE)
    const wait = () => {
      clearTimeout(timer)
      timer = setTimeout(end, PAUSE)
    }
    addEventListener('keydown', wait, true)
  })
}
