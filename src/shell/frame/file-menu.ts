// The File menu covers the window below the title bar: actions at the side, the state of this document and the
// recent files beside them.

import { $, type Child, h } from '../base/dom'
import { _t } from '../texts/translate'
import { holdFocus, tabStaysInside } from '../ui/focus'
import { icon } from '../ui/icons'
import { recentItem } from './recent-item'
import { frameServices, type SaveFormat, saveFormat } from './services'

export interface FileAction {
  icon: string
  label: string
  /** Shortcut or short remark at the right end. */
  hint?: string
  action: () => void
}

export type FileMenuItem = '-' | { header: string } | FileAction

/**
 * Rows beyond this are cut from the end, so with a list that comes newest first the oldest are
 * left out: of 42 files, the first 30 are shown.
 */
const ROWS = 30

export function backstage({ items }: { items: readonly FileMenuItem[] }): void {
  // Has to come before `element.focus` below moves the focus into the dialog; `close` calls the
  // returned function last, when the element is gone.
  const giveFocusBack = holdFocus()
  const close = () => {
    // The listener sits on the document and would outlive the element: without this line, each
    // menu ever opened would go on answering Escape.
    document.removeEventListener('keydown', onKey)
    element.remove()
    giveFocusBack()
  }
  // Listens on the document, so that Escape works even when the focus has left the dialog. Tab
  // keeps its normal effect unless `tabStaysInside` reports that it dealt with the key.
  const onKey = (event: KeyboardEvent) => {
    if (event.key === 'Escape') close()
    else if (event.key === 'Tab' && tabStaysInside(element, event.shiftKey)) event.preventDefault()
  }
  const entry = (item: FileMenuItem): HTMLElement => {
    // This test must stay first: `in` throws a TypeError on a string such as '-'.
    if (item === '-') return h('div', { class: 'bs-sep', role: 'separator' })
    if ('header' in item) return h('div', { class: 'bs-h' }, item.header)
    return button(item, '', () => {
      // The menu closes before the action runs, so the action finds the page without it, and a
      // dialog it opens doesn't lose the focus to `giveFocusBack`.
      close()
      item.action()
    })
  }

  const list = h('div', { class: 'recent-list' })
  // Undefined where the body has no editor theme or no format is connected; the card is then left
  // out.
  const format = saveFormat()
  const back = button({ icon: 'back', label: _t('Orqaga'), hint: 'Esc' }, 'back', close)
  const element = h(
    'div',
    { class: 'backstage no-print', role: 'dialog', 'aria-label': _t('Fayl menyusi'), tabindex: -1 },
    h('div', { class: 'bs-side' }, back, items.map(entry)),
    h('div', { class: 'bs-main' }, format && card(format), h('h2', null, _t('Soʻnggi fayllar')), list),
  )
  document.addEventListener('keydown', onKey)
  document.body.append(element)
  element.focus({ preventScroll: true })
  // Not awaited: the menu shows at once and the rows come when the list is read. If that fails,
  // the error goes to the console and the rest of the menu works.
  fillRecent(list).catch(error => console.warn(error))
}

function button(
  { icon: picture, label, hint }: Omit<FileAction, 'action'>,
  extraClass: string,
  onclick: () => void,
): HTMLElement {
  const content: Child[] = [h('span', { class: 'bs-icon', html: icon(picture) }), h('span', null, label)]
  if (hint) content.push(h('span', { class: 'hint' }, hint))
  return h('button', { type: 'button', class: extraClass || null, onclick }, content)
}

/** What this document is called, whether it is saved, and as what. */
function card({ name, ext, apps, img }: SaveFormat): HTMLElement {
  // Read at the moment of opening, so a name just typed is shown. An emptied field gives an empty
  // name; the default is for a page without the field.
  const field = $<HTMLInputElement>('#docName')
  // An empty status counts as none: `||` below then puts the text for an unchanged document in its
  // place.
  const status = $('#saveStatus')?.textContent?.trim()
  const facts = [
    [_t('Holati'), status || _t('Hali oʻzgartirilmagan')],
    [_t('Saqlash formati'), `${_t(name)} (.${ext}) — ${_t(apps)}`],
    [
      _t('Avto-saqlash'),
      _t('Har bir oʻzgarish shu kompyuterda oʻzi saqlanadi, eski holatlar — «Versiyalar tarixi»da'),
    ],
  ]
  return h(
    'div',
    { class: 'bs-card' },
    h('img', { src: img, alt: '' }),
    h(
      'div',
      { class: 'bs-facts' },
      h('div', { class: 'bc-name' }, field ? field.value : _t('Nomsiz')),
      h(
        'dl',
        null,
        facts.flatMap(([term, value]) => [h('dt', null, term), h('dd', null, value)]),
      ),
    ),
  )
}

async function fillRecent(list: HTMLElement): Promise<void> {
  const { recentFiles, openRecent } = frameServices()
  // A frame without a `recentFiles` service gets the same remark as an empty list.
  const files = (await recentFiles?.()) ?? []
  if (files.length === 0) list.append(h('p', { class: 'muted' }, _t('Hozircha fayllar yoʻq.')))
  else list.append(...files.slice(0, ROWS).map(file => recentItem(file, () => openRecent?.(file))))
}
