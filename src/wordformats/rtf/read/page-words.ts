// The control words that act on pages and sections, and on the file as a whole. Lengths are twips.
import { codePageOf } from '../../../office/binary/code-pages'
import type { PageColumns } from '../../../richtext/model/page-settings'
import { IN_DIGITS, PAGE_SIGNS } from '../page-numbers'
import { ONE_COLUMN, type Reading } from './reading'
import { closeTables, endParagraph, PAGE_BREAK } from './text'

export type Word = (reading: Reading, value: number | undefined) => void

export const forEach = (names: string, word: Word): [string, Word][] =>
  names.split(' ').map(name => [name, word])

/**
 * Places go as in CSS: top, right, bottom, left.
 */
const margin =
  (place: number): Word =>
  ({ paper }, value = 0) =>
    void (paper.margins[place] = value)

/**
 * Makes a new object each time, since `reading.columns` may be the shared `ONE_COLUMN`, and a
 * change in place would reach every section that starts from it.
 */
const columns =
  (change: (value: number | undefined) => Partial<PageColumns>): Word =>
  (reading, value) =>
    void (reading.columns = { ...reading.columns, ...change(value) })

/**
 * Words of the document and of its sections, such as `paperw` and `pgwsxn`, write the same field,
 * so the one read last holds.
 */
export const PAGE_WORDS: [string, Word][] = [
  ['ansicpg', (reading, value) => void (reading.page = value ? codePageOf(value) : reading.page)],
  ['mac', reading => void (reading.page = 'macintosh')],
  ['pc', reading => void (reading.page = 'cp437')],
  ['pca', reading => void (reading.page = 'cp850')],
  ['deff', (reading, value) => void (reading.defaultFont = value)],
  ['deftab', (reading, value) => void (reading.tabStop = value)],
  ['uc', ({ group }, value = 1) => void (group.fallback = Math.max(0, value))],
  ...forEach('paperw pgwsxn', ({ paper }, value = 0) => void (paper.width = value)),
  ...forEach('paperh pghsxn', ({ paper }, value = 0) => void (paper.height = value)),
  ...forEach('margt margtsxn', margin(0)),
  ...forEach('margr margrsxn', margin(1)),
  ...forEach('margb margbsxn', margin(2)),
  ...forEach('margl marglsxn', margin(3)),
  ...forEach('headery headerysxn', ({ paper }, value = 0) => void (paper.edges[0] = value)),
  ...forEach('footery footerysxn', ({ paper }, value = 0) => void (paper.edges[1] = value)),
  ...forEach('landscape lndscpsxn', ({ paper }) => void (paper.landscape = true)),
  ...forEach(
    'pgnstart pgnstarts',
    (reading, start) => void (reading.numbers = { ...reading.numbers, start }),
  ),
  ['pgnrestart', reading => void (reading.numbers = { ...reading.numbers, isAnew: true })],
  ...PAGE_SIGNS.map(([name, signs]): [string, Word] => [
    name,
    reading => void (reading.numbers = { ...reading.numbers, signs }),
  ]),
  ['facingp', ({ headers }) => void (headers.diffEven = true)],
  ['titlepg', ({ headers }) => void (headers.diffFirst = true)],
  [
    'sectd',
    reading => {
      reading.columns = ONE_COLUMN
      // The number with which the whole text begins is said before its first section.
      const { start } = reading.numbers
      // While `numbersBefore` is empty the start survives: after `\pgnstart5\sectd` numbers still
      // begin at 5, in digits. Later on, `sectd` drops the start with everything else said of
      // numbers.
      reading.numbers = reading.numbersBefore.length > 0 ? IN_DIGITS : { ...IN_DIGITS, start }
    },
  ],
  ['cols', columns((count = 1) => ({ count }))],
  ['colsx', columns((gap = 0) => ({ gap }))],
  ['linebetcol', columns(() => ({ hasLine: true }))],
  ['colw', columns(() => ({ areUneven: true }))],
  [
    'page',
    reading => {
      const { story, paragraph } = reading
      // A note has no pages of its own, so the word does nothing there.
      if (story.kind === 'note') return
      // Ends a paragraph only where text is waiting; `a\page\page b` thus gives two breaks with no
      // empty paragraph between them.
      if (story.pieces.length > 0) endParagraph(reading)
      // In a table the waiting text has been ended as a paragraph by now, but no break is written.
      if (paragraph.depth > 0) return
      // Open tables are finished first, so that the break comes behind them.
      closeTables(story, 0)
      story.blocks.push(PAGE_BREAK)
    },
  ],
]
