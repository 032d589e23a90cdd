// The status bar: where in the document one is, and how large its file.

import { controlsOf } from '../../editor/ribbon'
import { $, h } from '../../shell/base/dom'
import { control } from '../../shell/frame/controls'
import { _t } from '../../shell/texts/translate'
import { commands, type PdfCommands } from '../screen/commands'
import type { PdfScreen } from '../screen/screen'

export const pagerCommands: PdfCommands = {
  pageNumber: {
    label: 'Sahifaga oʻtish',
    keys: 'Ctrl+Shift+N',
    keysIn: 'page',
    inReadOnly: true,
    // Does nothing while the status bar is not on the screen.
    run: () => $('#pageInp')?.focus(),
  },
}

export function statusBar(screen: PdfScreen): HTMLElement {
  const { view } = screen
  const label = _t('Sahifa')
  const page = h('input', { id: 'pageInp', inputmode: 'numeric', autocomplete: 'off', 'aria-label': label })
  const count = h('span', { id: 'pageCount' }, '–')
  const size = h('span', { id: 'docInfo' })
  const show = () => {
    // A number that is being typed is not overwritten when the page changes meanwhile.
    if (document.activeElement !== page) page.value = `${view.current}`
  }

  page.addEventListener('focus', () => page.select())
  // A number that was typed but not confirmed gives way to the current page.
  page.addEventListener('blur', show)
  page.addEventListener('keydown', event => {
    if (event.key !== 'Enter' && event.key !== 'Escape') return
    // Read before `blur`, whose listener puts the current page back into the field. Text without a
    // number and 0 lead nowhere, while `12abc` counts as 12.
    const wanted = Number.parseInt(page.value, 10)
    page.blur()
    if (event.key === 'Enter' && wanted) view.goTo(wanted)
    // The keys work on the pages again, and giving them the focus must not move them.
    screen.area.focus({ preventScroll: true })
  })
  screen.on('page', show)
  // The count and the size are set only here, while the current page also follows each `page`
  // event.
  screen.on('opened', () => {
    show()
    count.textContent = `${view.pages.length}`
    // Either sign of protection is enough for the lock and its explanation.
    const locked = Boolean(screen.protection || screen.file?.isProtected)
    size.textContent = `${locked ? '🔒 ' : ''}${sizeText(screen.file?.bytes.length ?? 0)}`
    size.title = locked ? _t('Himoyalangan (shifrlangan) PDF') : ''
  })

  const buttons = (...names: string[]) => controlsOf(commands, names).map(control)
  return h(
    'footer',
    { class: 'statusbar no-print' },
    h(
      'div',
      { class: 'pager' },
      buttons('firstPage', 'prevPage'),
      h('span', null, label),
      page,
      h('span', null, '/ ', count),
      buttons('nextPage', 'lastPage'),
    ),
    h('span', { id: 'toolHint' }),
    h('span', { class: 'space' }),
    size,
  )
}

const MEGABYTE = 1024 * 1024

/**
 * Kilobytes are whole and at least 1, so an empty file shows 1 KB and 1536 bytes show 2 KB. From
 * 1048576 bytes on it is megabytes with one decimal: 1572864 gives 1.5 MB.
 */
export const sizeText = (bytes: number): string =>
  bytes >= MEGABYTE ? `${(bytes / MEGABYTE).toFixed(1)} MB` : `${Math.max(1, Math.round(bytes / 1024))} KB`
