// All finds of a search with the words around them, in the side panel.

import { $, h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import type { PdfCommands } from '../screen/commands'
import type { PdfScreen } from '../screen/screen'
import type { Hit, Search } from './search'
import type { SidePanel } from './side-panel'

/**
 * Limits the rows that are built, not the finds: the heading still gives the full number.
 */
const MOST = 1000
/** Signs before and after a find. */
const AROUND = 36

export function addResults(
  screen: PdfScreen,
  search: Search,
  side: SidePanel,
  afterChoice: () => void,
): PdfCommands {
  const { hooks } = screen

  function build(body: HTMLElement): void {
    const { hits, query, isRunning } = search
    // An empty list has three meanings: nothing was asked yet, the search is still running, or it
    // found nothing. The query is looked at first, then isRunning.
    if (hits.length === 0) {
      const nothing = isRunning ? _t('Qidirilmoqda...') : _t('Topilmadi')
      const hint = _t('Matndan qidiring (Ctrl+F) — barcha topilganlar shu yerda sahifalar boʻyicha chiqadi.')
      body.replaceChildren(h('p', { class: 'side-hint' }, query ? nothing : hint))
      return
    }
    body.replaceChildren(
      h('h4', null, _t('{n} ta natija', { n: hits.length })),
      ...hits.slice(0, MOST).map(row),
      hits.length > MOST
        ? h('p', { class: 'side-hint' }, _t('Birinchi {n} ta koʻrsatildi', { n: MOST }))
        : '',
    )
  }

  // The index is the place in search.hits, which goTo takes. It holds because the rows are cut
  // from the front of that list without reordering.
  function row({ n, from, to }: Hit, index: number): HTMLElement {
    // The finds were counted in the searchable text, but `written` has one sign for each of its
    // signs, so the same numbers cut out the original spelling.
    const { written = '' } = search.knownText(n) ?? {}
    // A find at 50 starts its row at 14, with dots before it; one at 20 starts at 0, without them.
    const start = Math.max(0, from - AROUND)
    const go = () => {
      search.goTo(index)
      afterChoice()
    }
    return h(
      'button',
      { type: 'button', class: index === search.current ? 'side-row on' : 'side-row', onclick: go },
      h('small', null, _t('{n}-sahifa', { n })),
      h(
        'span',
        null,
        (start > 0 ? '…' : '') + written.slice(start, from),
        h('mark', null, written.slice(from, to)),
        written.slice(to, to + AROUND) + (to + AROUND < written.length ? '…' : ''),
      ),
    )
  }

  side.add({ name: 'search', label: _t('Qidiruv natijalari'), icon: 'search', show: build })
  screen.on('found', () => {
    const body = side.shown('search')
    if (body) build(body)
  })
  // A move to another find only shifts the highlight, without building the rows again.
  screen.on('hit', () => {
    const body = side.shown('search')
    // Rows stand in the order of the finds, so the current index picks the row. A find beyond the
    // first 1000 has none.
    const now = body?.querySelectorAll<HTMLElement>('.side-row')[search.current]
    if (!body || !now) return
    $('.side-row.on', body)?.classList.remove('on')
    now.classList.add('on')
    const { offsetTop } = now
    // A row starting within 40 pixels of the lower edge counts as out of sight. In a panel 600
    // high at scroll 0, a row at 580 sets the scroll to 380 and lands 200 down, a third of the
    // height.
    if (offsetTop < body.scrollTop || offsetTop > body.scrollTop + body.clientHeight - 40)
      body.scrollTop = offsetTop - body.clientHeight / 3
  })

  return {
    searchList: {
      label: 'Qidiruv natijalari roʻyxati',
      icon: 'ul',
      keys: 'Ctrl+Shift+F',
      keysIn: 'page',
      inReadOnly: true,
      run: () => {
        side.open('search')
        hooks.find?.()
      },
    },
  }
}
