// Tab characters are empty spans; their widths come from the stops of their paragraph and from where the text
// before them ends. They are worked out from left to right, for all paragraphs at once: the first tab of each,
// then the second, so that the page is laid out once for each round and not once for each tab.

import { fitAround } from '../../richtext/model/narrowed-tables'
import { BLOCK_SEL } from '../../richtext/model/pieces'
import { $$ } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'
import type { FarLayout } from './far-layout'

interface Stop {
  /** In px from the left edge of the column. */
  at: number
  align: string
  leader: string
}

export const PT = 96 / 72
/** Distance of the default stops in points. */
export const DEFAULT_STOP = 36
const NARROWEST = 2
const REST = 120

/** The stops of a paragraph, as written in its `data-tabs`: "position:alignment:leader" joined by ";". */
export function parseStops(text: string | undefined): Stop[] {
  return (text ?? '')
    .split(';')
    .map(entry => {
      const [position = '', align = '', leader = ''] = entry.split(':')
      return { at: Number.parseFloat(position) * PT, align, leader }
    })
    .filter(({ at }) => at > 0)
}

/**
 * Width of a tab that begins at `x`. `following` is the width of the text after it, which a right, centred or
 * decimal stop pulls towards itself.
 */
export function tabWidth(x: number, stop: Stop | undefined, following: number, interval: number): number {
  let width = (Math.floor((x + 1) / interval) + 1) * interval - x
  if (stop) width = stop.at - x
  if (stop?.align === 'center') width -= following / 2
  else if (stop?.align === 'right' || stop?.align === 'decimal') width -= following
  return Math.max(NARROWEST, Math.round(width))
}

type Layout = Pick<Editor, 'root' | 'settings' | 'zoom'>

export function layoutTabs(editor: Layout, tabs = $$('span.tab', editor.root)): void {
  if (!tabs.length) return
  const lines = new Map<HTMLElement, HTMLElement[]>()
  for (const tab of tabs) {
    const block = tab.closest<HTMLElement>(`${BLOCK_SEL},td,th`) ?? editor.root
    lines.set(block, [...(lines.get(block) ?? []), tab])
    tab.style.paddingLeft = '0'
    tab.classList.remove('dot', 'line')
  }
  const paragraphs = [...lines].map(([block, own]) => ({ block, own, stops: parseStops(block.dataset.tabs) }))
  const interval = (editor.settings.tabStop || DEFAULT_STOP) * PT
  const rounds = Math.max(...paragraphs.map(({ own }) => own.length))
  for (let round = 0; round < rounds; round++) {
    const widths = paragraphs.flatMap(({ block, own, stops }) => {
      const tab = own[round]
      if (!tab) return []
      const column = columnOf(editor, block)
      const size = editor.zoom * fitAround(block)
      const x = (tab.getBoundingClientRect().left - column.left) / size
      let stop = stops.find(({ at }) => at > x + 1)
      const pulled = stop && stop.align !== 'left' && stop.align !== ''
      // Text that ends behind the column would go to the next line; files made for wider paper have such stops.
      if (stop) stop = { ...stop, at: Math.min(stop.at, column.width - 1) }
      const following = pulled ? widthBetween(tab, own[round + 1], block) / size : 0
      return [{ tab, stop, width: tabWidth(x, stop, following, interval) }]
    })
    for (const { tab, stop, width } of widths) {
      tab.style.paddingLeft = `${width}px`
      if (/dot/i.test(stop?.leader ?? '')) tab.classList.add('dot')
      else if (/underscore|heavy/.test(stop?.leader ?? '')) tab.classList.add('line')
    }
  }
}

/** The text column of a block on the screen, its width in true px: in a table cell, in a margin, or on the page. */
function columnOf({ root, zoom }: Layout, block: HTMLElement): { left: number; width: number } {
  const column = block.closest('td,th,.page') ?? root
  const { paddingLeft, paddingRight, borderLeftWidth, borderRightWidth } = getComputedStyle(column)
  const inset = (padding: string, border: string) => Number.parseFloat(padding) + Number.parseFloat(border)
  const { left, width } = column.getBoundingClientRect()
  const [before, behind] = [inset(paddingLeft, borderLeftWidth), inset(paddingRight, borderRightWidth)]
  const size = zoom * fitAround(block)
  return { left: left + before * size, width: width / size - before - behind }
}

function widthBetween(tab: HTMLElement, next: HTMLElement | undefined, block: HTMLElement): number {
  const range = document.createRange()
  range.setStartAfter(tab)
  if (next) range.setEndBefore(next)
  else range.setEnd(block, block.childNodes.length)
  return range.getBoundingClientRect().width
}

/** Lays out the tabs of what has changed since the last time: all of a long document takes a second. */
function changedTabs(editor: Editor): () => void {
  const { root, blocks } = editor
  /** One object for each state of a top-level node. */
  const states = blocks.memo(() => ({}))
  let done = new WeakSet<object>()
  let width = 0
  return () => {
    if (root.clientWidth !== width) done = new WeakSet()
    width = root.clientWidth
    const changed = states().map(state => !done.has(state))
    // A picture beside the text may reach down to the next paragraph.
    const tabs = [...root.childNodes].flatMap((node, index) =>
      node instanceof Element && (changed[index] || changed[index - 1]) ? $$('span.tab', node) : [],
    )
    layoutTabs(editor, tabs)
    done = new WeakSet(states())
  }
}

/** Tabs are measured where they stand, so the whole document must be there. */
export function startTabStops(editor: Editor, far?: Pick<FarLayout, 'whenWhole'>): void {
  const follow = changedTabs(editor)
  const whenWhole = far?.whenWhole ?? (task => task())
  editor.on('settings', () => whenWhole(() => layoutTabs(editor)))
  // Steps of undo hold no widths.
  editor.on('change', ({ fromHistory }) => fromHistory && whenWhole(follow))
  editor.refresh({ delay: REST, while: 'span.tab', run: () => whenWhole(follow) })
}
