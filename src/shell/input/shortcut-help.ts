// The searchable list of a screen's shortcuts, opened with F1, Ctrl+/ or the keyboard button. Each screen
// gives its own list from a function, because its texts are translated when they are shown.

import { $$, h } from '../base/dom'
import { publish } from '../base/publish'
import { _t, macKeys } from '../texts/translate'
import { modal } from '../ui/modal'
import { isHelpKey, letter, mod } from './keys'

export interface ShortcutSection {
  title: string
  /** Combinations written with Ctrl, Alt and Shift, several joined by " / ", and what they do. */
  rows: readonly (readonly [keys: string, description: string])[]
}

let open = false

/** Opens the help; undefined while it is open already. */
export function showShortcuts(
  sections: readonly ShortcutSection[],
  title?: string,
): Promise<null> | undefined {
  if (open) return undefined
  open = true
  const search = h('input', {
    type: 'search',
    class: 'inp keys-q',
    placeholder: _t('Qidirish: masalan, saqlash yoki Ctrl+D'),
    'aria-label': _t('Tugmalarni qidirish'),
  })
  const blocks = sections.map(sectionBlock)
  const nothing = h('p', { class: 'keys-empty', hidden: true }, _t('Hech narsa topilmadi'))
  search.addEventListener('input', () => {
    const words = searchable(search.value).split(/\s+/).filter(Boolean)
    const found = blocks.map(block => block.show(words))
    nothing.hidden = found.includes(true)
  })
  const body = h(
    'div',
    { class: 'keys-wrap' },
    search,
    h(
      'div',
      { class: 'keys-box', tabindex: 0 },
      blocks.map(block => block.element),
      nothing,
    ),
    h('p', { class: 'keys-foot' }, _t('Bu oyna: F1 yoki Ctrl+/')),
  )
  return modal(title ?? _t('Qisqa tugmalar'), body, [
    { label: _t('Yopish'), value: null, primary: true },
  ]).finally(() => {
    open = false
  })
}

/** Lets the help key and the keyboard buttons of the title bar open the list of this screen. */
export function startShortcutHelp(sections: () => readonly ShortcutSection[], title?: string): void {
  publish({ KelvaraKeys })
  const show = () => showShortcuts(sections(), title)
  document.addEventListener(
    'keydown',
    event => {
      if (!isHelpKey(event) || document.querySelector('.modal-back')) return
      event.preventDefault()
      event.stopImmediatePropagation()
      show()
    },
    true,
  )
  for (const button of $$('[data-keys]')) {
    // The editor keeps its focus and selection.
    button.addEventListener('mousedown', event => event.preventDefault())
    button.addEventListener('click', show)
  }
}

function sectionBlock({ title, rows }: ShortcutSection) {
  const lines = rows.map(([keys, description]) => ({
    text: searchable(`${macKeys(keys)} ${keys} ${description} ${title}`),
    element: h('tr', null, h('td', null, keycaps(keys)), h('td', null, description)),
  }))
  const element = h(
    'section',
    { class: 'keys-sec' },
    h('h4', null, title),
    h(
      'table',
      null,
      h(
        'tbody',
        null,
        lines.map(line => line.element),
      ),
    ),
  )
  const show = (words: readonly string[]): boolean => {
    for (const line of lines) line.element.hidden = !words.every(word => line.text.includes(word))
    element.hidden = lines.every(line => line.element.hidden)
    return !element.hidden
  }
  return { element, show }
}

const keycaps = (keys: string) =>
  keys.split(' / ').flatMap((combination, index) => {
    const cap = h('kbd', null, macKeys(combination))
    return index === 0 ? [cap] : [' / ', cap]
  })

/** Keyboards have one apostrophe for all that Uzbek writes. */
const searchable = (text: string): string => text.toLowerCase().replace(/[ʻʼ‘’`´]/g, "'")

/** What the page publishes. */
export const KelvaraKeys = {
  letter,
  mod,
  isHelpKey,
  help: showShortcuts,
  bind: startShortcutHelp,
  get open() {
    return open
  },
}
