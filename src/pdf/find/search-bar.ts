// The bar over the pages in which one types what to find.

import { h } from '../../shell/base/dom'
import { COMMON } from '../../shell/frame/common-commands'
import { control } from '../../shell/frame/controls'
import { _t } from '../../shell/texts/translate'
import type { PdfCommands } from '../screen/commands'
import type { PdfScreen } from '../screen/screen'
import { searchableQuery } from './page-text'
import type { Search } from './search'

/**
 * Milliseconds without typing before a search starts; each input event begins the wait anew.
 */
const REST = 250
/** A longer selection is hardly what somebody wants to find again. */
const LONGEST = 80

export interface SearchBar {
  commands: PdfCommands
  /** True when it was open. */
  close(): boolean
}

export function startSearchBar(screen: PdfScreen, search: Search, stage: HTMLElement): SearchBar {
  const placeholder = _t('Matndan qidirish...')
  const input = h('input', {
    type: 'text',
    id: 'searchInp',
    class: 'inp',
    placeholder,
    'aria-label': placeholder,
    autocomplete: 'off',
  })
  const count = h('span', { id: 'searchCount', role: 'status' })
  const bar = h(
    'div',
    { class: 'pdf-search no-print', id: 'searchBar', role: 'search', hidden: true },
    input,
    count,
    control({ cmd: 'findPrev', icon: 'up', title: _t('Oldingisi (Shift+Enter)') }),
    control({ cmd: 'findNext', icon: 'down', title: _t('Keyingisi (Enter)') }),
    control({ cmd: 'searchList', icon: 'ul', title: _t('Barcha natijalar roʻyxati (Ctrl+Shift+F)') }),
    control({ cmd: 'searchClose', icon: 'close', title: _t('Yopish (Esc)') }),
  )
  stage.append(bar)

  let timer = 0
  // Both sides are in searchable form, so an edit that searchableQuery evens out doesn't count as
  // new.
  const isNew = () => searchableQuery(input.value) !== search.query
  // Drops the pending wait first: otherwise Enter pressed during it would start the same search a
  // second time.
  const run = () => {
    clearTimeout(timer)
    void search.run(input.value)
  }

  function open(): void {
    bar.hidden = false
    // Read before the input takes the focus and selects its own text, which can replace the
    // selection in the page.
    const selected = `${getSelection() ?? ''}`.trim()
    if (selected && selected.length < LONGEST && !selected.includes('\n')) input.value = selected
    input.focus()
    input.select()
    // Closing empties the query of the search but not the input, so text left from last time
    // counts as new here and is searched again.
    if (input.value && isNew()) run()
  }

  // Returns false and changes nothing when the bar is already hidden. The timer has to go too, or
  // a search still waiting would start behind the closed bar.
  function close(): boolean {
    if (bar.hidden) return false
    bar.hidden = true
    clearTimeout(timer)
    search.clear()
    screen.area.focus({ preventScroll: true })
    return true
  }

  function step(direction: 1 | -1): void {
    // Text that hasn't been searched yet is searched first, whatever the direction, as the hits at
    // hand belong to the old query.
    if (isNew()) run()
    else search.step(direction)
  }

  input.addEventListener('input', () => {
    clearTimeout(timer)
    timer = window.setTimeout(run, REST)
  })
  input.addEventListener('keydown', event => {
    // While an input method composes a word, Enter and Escape belong to it.
    if (event.isComposing) return
    if (event.key === 'Enter') step(event.shiftKey ? -1 : 1)
    else if (event.key === 'Escape') close()
    else return
    // Reached only after Enter or Escape; other keys have returned above and keep their usual
    // effect.
    event.preventDefault()
    event.stopPropagation()
  })

  // With 12 hits so far, the first one shown and pages still unread, this gives "1 / 12…".
  // "Topilmadi" has to wait for the end of the run, since a later page may still hold a find.
  const showCount = () => {
    const { query, hits, current, isRunning } = search
    const more = isRunning ? '…' : ''
    if (hits.length > 0) count.textContent = `${current + 1} / ${hits.length}${more}`
    else count.textContent = query && !isRunning ? _t('Topilmadi') : more
  }
  // 'found' tells of a new list of hits, 'hit' of a move within the same list; the count depends
  // on both.
  screen.on('found', showCount)
  screen.on('hit', showCount)
  screen.hooks.find = open

  return {
    close,
    commands: {
      search: {
        ...COMMON.find,
        label: 'Matndan qidirish',
        short: 'Qidirish##pdf',
        inReadOnly: true,
        run: open,
      },
      searchClose: { label: 'Yopish', inReadOnly: true, run: close },
      findNext: {
        label: 'Keyingi natija',
        keys: ['Ctrl+G', 'F3'],
        keysIn: 'page',
        inReadOnly: true,
        run: () => step(1),
      },
      findPrev: {
        label: 'Oldingi natija',
        keys: ['Ctrl+Shift+G', 'Shift+F3'],
        keysIn: 'page',
        inReadOnly: true,
        run: () => step(-1),
      },
    },
  }
}
