// Finds text in the whole document. Pages are read one after the other, from the current one on; the first find is shown
// before the others are read.
import type { OpenFile } from '../file/opening/open-file'
import { readText } from '../lib/page-text'
import type { PdfScreen } from '../screen/screen'
import { findAll, type PageText, pageTextOf, searchableQuery } from './page-text'

export interface Hit {
  /** The page, from 1. */
  n: number
  /** In the searched text of the page. */
  from: number
  to: number
}

export interface Search {
  readonly query: string
  readonly hits: readonly Hit[]
  /** The index of the hit that is shown, or -1. */
  readonly current: number
  /** The pages that are still to be read. */
  readonly isRunning: boolean
  /** `quietly` leaves the reader where he is. */
  run(query: string, quietly?: boolean): Promise<void>
  /** Shows the next hit or the one before, round and round. */
  step(direction: 1 | -1): void
  goTo(index: number): void
  clear(): void
  textOf(n: number): Promise<PageText>
  /** What has been read of a page so far. */
  knownText(n: number): PageText | undefined
}

/** After so many pages others get their turn. */
const LOT = 25

export function createSearch(screen: PdfScreen): Search {
  let texts = new Map<number, PageText>()
  let textsOf: OpenFile | undefined
  let query = ''
  let hits: readonly Hit[] = []
  let current = -1
  let run = 0
  let isRunning = false

  async function textOf(n: number): Promise<PageText> {
    const { file } = screen
    if (!file) throw new Error('Nothing is open')
    if (textsOf !== file) {
      texts = new Map()
      textsOf = file
    }
    const known = texts.get(n)
    if (known) return known
    const page = await file.pdf.getPage(n)
    const text = pageTextOf(await readText(page))
    if (textsOf === file) texts.set(n, text)
    return text
  }

  function show(found: readonly Hit[], index: number): void {
    hits = found
    current = index
    screen.emit('found')
  }

  const search: Search = {
    get query() {
      return query
    },
    get hits() {
      return hits
    },
    get current() {
      return current
    },
    get isRunning() {
      return isRunning
    },

    async run(wanted, quietly = false) {
      const own = ++run
      query = searchableQuery(wanted)
      isRunning = query !== ''
      show([], -1)
      if (!query) return
      const start = screen.view.current - 1
      const count = screen.view.pages.length
      const found: Hit[] = []
      for (let i = 0; i < count; i++) {
        const n = ((start + i) % count) + 1
        const text = await textOf(n).catch(() => undefined) // A page that can't be read holds no find.
        if (own !== run) return
        const isFirst = found.length === 0
        if (text) for (const from of findAll(text, query)) found.push({ n, from, to: from + query.length })
        if (isFirst && found.length > 0) {
          show([...found], 0)
          if (!quietly) search.goTo(0)
        } else if (i % LOT === LOT - 1) {
          show([...found], current)
          await new Promise(resolve => setTimeout(resolve))
          if (own !== run) return
        }
      }
      const shown = hits[current]
      found.sort((a, b) => a.n - b.n || a.from - b.from)
      isRunning = false
      show(
        found,
        found.findIndex(hit => hit.n === shown?.n && hit.from === shown.from),
      )
    },

    step(direction) {
      if (hits.length > 0) search.goTo((current + direction + hits.length) % hits.length)
    },

    goTo(index) {
      current = index
      screen.emit('hit')
    },

    clear() {
      run++
      query = ''
      isRunning = false
      show([], -1)
    },

    textOf,
    knownText: n => (textsOf === screen.file ? texts.get(n) : undefined),
  }
  screen.on('opened', () => {
    if (query) void search.run(query, true)
  })
  return search
}
