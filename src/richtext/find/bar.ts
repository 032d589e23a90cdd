// The bar that finds and replaces, as every editor has it: its fields, its buttons, and the keys they hear.

import { type Attributes, h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { type Tick, tick } from '../../shell/ui/fields'
import { icon } from '../../shell/ui/icons'

/**
 * The bar does no searching of its own, it only passes on what was pressed. The buttons get these
 * functions without the object around them, so an implementation must not rely on `this`.
 */
export interface FindActions {
  next(): void
  /** Without it the bar has no button for the way back. */
  previous?(): void
  replaceOne(): void
  replaceAll(): void
  close(): void
}

const field = (id: string, placeholder: string): HTMLInputElement =>
  h('input', {
    id,
    class: 'inp',
    placeholder,
    'aria-label': placeholder,
    autocomplete: 'off',
    spellcheck: 'false',
  })

export function findOption(id: string, label: string, more?: Attributes): Tick {
  const option = tick(label, false, more)
  option.box.id = id
  return option
}

/**
 * Builds the elements and connects the keys, no more: the bar starts hidden, and the caller puts
 * it into the page, shows it and writes into `count`.
 */
export function createFindBar(options: readonly Tick[], actions: FindActions) {
  const button = (id: string, name: string, title: string, onclick: () => void) =>
    h('button', { type: 'button', class: 'btn', id, title, 'aria-label': title, html: icon(name), onclick })
  const text = field('findInput', _t('Topish...'))
  const replacement = field('replaceInput', _t('Almashtirish...'))
  const count = h('output', { id: 'findCount' })
  const replaceRow = h(
    'div',
    { id: 'replaceRow', class: 'replace-row' },
    replacement,
    h(
      'button',
      { type: 'button', class: 'pbtn', id: 'replaceOne', onclick: actions.replaceOne },
      _t('Almashtirish'),
    ),
    h(
      'button',
      { type: 'button', class: 'pbtn', id: 'replaceAll', onclick: actions.replaceAll },
      _t('Hammasini'),
    ),
  )
  // Tab leads from field to field; the style sheet puts the second row below.
  const element = h(
    'div',
    { id: 'findBar', class: 'findbar no-print', role: 'search', hidden: true },
    text,
    replaceRow,
    actions.previous && button('findPrev', 'up', _t('Oldingisi'), actions.previous),
    button('findNext', 'down', _t('Keyingisi'), actions.next),
    count,
    h(
      'div',
      { class: 'find-options' },
      options.map(option => option.element),
    ),
    button('findClose', 'close', _t('Yopish'), actions.close),
  )
  // One listener on the bar hears the keys of all its fields and buttons. While an input method is
  // composing, Enter and Escape belong to it and are left alone. Shift+Enter in the search field
  // goes back only if there is a `previous`, otherwise it goes forward like Enter.
  element.addEventListener('keydown', event => {
    if (event.isComposing) return
    if (event.key === 'Escape') actions.close()
    else if (event.key === 'Enter' && event.target === text)
      (event.shiftKey && actions.previous ? actions.previous : actions.next)()
    else if (event.key === 'Enter' && event.target === replacement) actions.replaceOne()
    else return
    // Reached only by keys that were handled. Enter on a button has left through the `else` above
    // and still clicks that button.
    event.preventDefault()
  })
  return { element, replaceRow, text, replacement, count }
}
