// Reading a file takes as long as the file wants. After a moment the user sees that, and can end it; after a long while
// it ends by itself.

import { $, $$, h } from '../../shell/base/dom'
import { quietError, userError } from '../../shell/texts/failure'
import { _t } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'
import { pause } from '../bounded'

/** A file that takes longer to read, in s, never ends. */
const LONGEST = 120
/** From so many seconds on the user sees what is going on. */
const SHOWN = 2
/** Whoever has the first pages to read needn't be told so soon. */
const SHOWN_TO_READERS = 15
/** The browser draws within this time, in ms. */
const DRAWN = 60

/**
 * Runs the work; its signal says when nobody waits for it any more. Fails then with what the user should read. The work
 * calls `seen` once the beginning of the file can be read.
 */
export async function whileReading<T>(
  name: string,
  work: (signal: AbortSignal, seen: () => void) => Promise<T>,
  { isHidden = false, isLong = false }: { isHidden?: boolean; isLong?: boolean } = {},
): Promise<T> {
  const control = new AbortController()
  const { signal } = control
  const reader = new AbortController()
  let seconds = 0
  const clock = setInterval(() => {
    // Meanwhile the file may ask the user something: that time is the user's.
    const dialog = $$('.modal').at(-1)
    if (dialog && !$('.reading', dialog)) return
    seconds++
    if (seconds >= LONGEST)
      control.abort(
        userError(_t('Faylni oʻqish juda uzoq davom etdi. U juda katta yoki buzilgan boʻlishi mumkin.')),
      )
    else if (isHidden) return
    else if (reader.signal.aborted ? seconds === SHOWN_TO_READERS : seconds === SHOWN && !isLong)
      void show(name, control, reader.signal)
  }, 1000)
  const ended = new Promise<never>((_, reject) => {
    signal.addEventListener('abort', () => reject(signal.reason))
  })
  if (isLong && !isHidden) {
    void show(name, control, reader.signal)
    // The work may hold the page up before it has drawn anything.
    await pause(DRAWN)
  }
  try {
    return await Promise.race([work(signal, () => reader.abort()), ended])
  } finally {
    clearInterval(clock)
    $('.reading')?.closest('.modal')?.querySelector('button')?.click()
  }
}

/** Its one button ends the reading, or the dialog when the reading has ended. `until` puts it away. */
async function show(name: string, control: AbortController, until: AbortSignal): Promise<void> {
  const body = h(
    'div',
    { class: 'reading' },
    h('p', null, name),
    h('div', { class: 'reading-bar', role: 'progressbar', 'aria-label': _t('Fayl oʻqilmoqda...') }),
  )
  const ended = await modal(
    _t('Fayl oʻqilmoqda...'),
    body,
    [{ label: _t('Bekor qilish'), value: true }],
    until,
  )
  // Whoever puts the dialog away goes on waiting.
  if (ended) control.abort(quietError('The user has ended the reading'))
}
