// A list that begins with its first ten rows. A search shows all that match, a button below the rest.
import { finder } from '../../language/search'
import { h } from '../../shell/base/dom'

const FIRST = 10

export interface LongListOptions<T> {
  id: string
  search: { id: string; placeholder: string; label: string }
  /** What the search looks through. */
  textOf: (item: T) => string
  row: (item: T) => HTMLElement
  /** The button that shows the n rows left out. */
  moreText: (n: number) => string
  /** Said when nothing matches. */
  noneText: () => string
}

export interface LongList<T> {
  search: HTMLInputElement
  rows: HTMLElement
  more: HTMLElement
  draw(items: readonly T[]): void
  /** Back to the first ten, from the next drawing on. */
  fold(): void
}

export function longList<T>(options: LongListOptions<T>): LongList<T> {
  const { id, textOf, row, moreText, noneText } = options
  const { placeholder, label } = options.search
  let items: readonly T[] = []
  let all = false

  const search = h('input', {
    type: 'search',
    class: 'inp',
    id: options.search.id,
    placeholder,
    'aria-label': label,
    oninput: () => draw(items),
  })
  const rows = h('div', { id, class: 'recent-list' })
  const button = h('button', {
    type: 'button',
    class: 'pbtn',
    onclick: () => {
      const shown = rows.children.length
      all = true
      draw(items)
      // The button is gone: the keyboard goes on with the first row that came.
      if (rows.children[shown] instanceof HTMLElement) rows.children[shown].focus()
    },
  })
  const more = h('div', { id: `${id}More`, class: 'more-row', hidden: true }, button)

  function draw(given: readonly T[]): void {
    items = given
    const query = search.value.trim()
    const holds = finder(query)
    const found = query ? items.filter(item => holds(textOf(item))) : items
    const shown = all || query ? found : found.slice(0, FIRST)
    rows.replaceChildren(...(shown.length ? shown.map(row) : [h('p', { class: 'empty' }, noneText())]))
    const left = found.length - shown.length
    more.hidden = left === 0
    button.textContent = moreText(left)
  }

  return {
    search,
    rows,
    more,
    draw,
    fold() {
      all = false
    },
  }
}
