// The first thing that a new user sees: the choice of the language, over the whole window and in all three
// languages at once. Until it is made, no key press reaches the page behind.
import { h } from '../base/dom'
import { LANGUAGES } from './languages'
import type { Language } from './translate'

let layer: HTMLElement | undefined
let overflowBefore = ''

/** Shows the picker; a choice is only reported, and the caller closes the picker. */
export function showLanguagePicker(choose: (code: Language) => void): void {
  if (layer || !document.body) return
  layer = h(
    'div',
    {
      class: 'lang-pick no-print',
      role: 'dialog',
      'aria-modal': 'true',
      'aria-label': 'Tilni tanlang / Выберите язык / Choose language',
      'data-i18n-skip': true,
    },
    h(
      'div',
      { class: 'lang-card' },
      h('img', { class: 'lang-mark', src: 'brand/icon.svg', alt: 'Kelvara', width: 56, height: 56 }),
      h('h1', null, inThree('Tilni tanlang', 'Выберите язык', 'Choose language')),
      h('p', { lang: 'uz-Latn' }, 'Kelvara interfeysi shu tilda boʻladi.'),
      h('p', { lang: 'ru' }, 'Интерфейс Kelvara будет на этом языке.'),
      h('p', { lang: 'en' }, 'Kelvara will use this language.'),
      LANGUAGES.map(({ code, name, line }) =>
        h(
          'button',
          { type: 'button', lang: code, onclick: () => choose(code) },
          h('span', { class: 'lang-badge', 'aria-hidden': 'true' }, code.toUpperCase()),
          h('span', { class: 'lang-name' }, h('b', null, name), h('small', null, line)),
        ),
      ),
      h(
        'p',
        { class: 'lang-note' },
        inThree(
          '«Dastur haqida» oynasida oʻzgartirish mumkin',
          'Можно изменить в окне «О программе»',
          'You can change it later in “About”',
        ),
      ),
    ),
  )
  overflowBefore = document.documentElement.style.overflow
  document.documentElement.style.overflow = 'hidden'
  document.body.append(layer)
  // On the window and in the capture phase: before every handler of the page.
  window.addEventListener('keydown', onKey, true)
  setTimeout(() => buttons()[0]?.focus(), 30)
}

/** True when a picker was there to close. */
export function closeLanguagePicker(): boolean {
  if (!layer) return false
  layer.remove()
  layer = undefined
  document.documentElement.style.overflow = overflowBefore
  return true
}

/** The same in each language, on lines of their own; the dots are for those who listen. */
const inThree = (...sentences: readonly string[]) =>
  sentences.flatMap((sentence, index) => [
    index > 0 && h('span', { class: 'sr-only' }, ' · '),
    h('span', { class: 'lang-line' }, sentence),
  ])

const buttons = (): HTMLElement[] => [...(layer?.querySelectorAll('button') ?? [])]

function onKey(event: KeyboardEvent): void {
  if (!layer) {
    window.removeEventListener('keydown', onKey, true)
    return
  }
  event.stopImmediatePropagation()
  const all = buttons()
  const focused = all.indexOf(document.activeElement as HTMLElement)
  const { key } = event
  const forward = key === 'ArrowDown' || (key === 'Tab' && !event.shiftKey)
  const steps = key === 'ArrowDown' || key === 'ArrowUp' || (key === 'Tab' && focused >= 0)
  if (focused < 0 || steps || key === 'Escape' || event.ctrlKey || event.metaKey || event.altKey)
    event.preventDefault()
  if (steps) {
    const from = Math.max(focused, 0)
    all[(from + (forward ? 1 : -1) + all.length) % all.length]?.focus()
  } else if (focused < 0) all[0]?.focus()
}
