// Nothing of a table may lie beyond the edge of the paper: one that is wider is drawn smaller, as wide as the text. Files have such
// tables on pages that lie on their side, while a document has one paper; so do people who add column after column.
import { drawAt, fitAround, isFlowing, NARROWED } from '../../richtext/model/narrowed-tables'
import { pageDims } from '../../richtext/model/page-settings'
import { $$ } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'
import type { FarLayout } from './far-layout'

const REST = 100
/** Lines of a table at the very edge, in px. */
const EDGE = 1
/** On a phone nobody could read smaller letters, in px: the rest of such a table is scrolled to. */
const SMALLEST = 9

type Layout = Pick<Editor, 'root' | 'settings' | 'zoom'>

const outerTables = (node: ParentNode): HTMLTableElement[] =>
  $$<HTMLTableElement>('table', node).filter(table => !table.parentElement?.closest('table'))

export function fitTables({ root, settings, zoom }: Layout, tables = outerTables(root)): void {
  if (tables.length === 0) return
  const [, right, , left] = settings.margins
  const [paper] = pageDims(settings)
  for (const table of tables) if (table.matches(NARROWED)) drawAt(table, 1)
  const page = root.getBoundingClientRect()
  // Everything is read before anything is written: the page is laid out once.
  const fits = tables.map(table => {
    const box = table.getBoundingClientRect()
    const [from, to] = [(box.left - page.left) / zoom, (box.right - page.left) / zoom]
    if (from >= -EDGE && to <= paper + EDGE) return 1
    return Math.floor((1000 * (paper - left - right)) / (to - Math.min(from, left))) / 1000
  })
  for (const [at, table] of tables.entries()) if (fits[at] !== 1) drawAt(table, fits[at] ?? 1)
}

/** In flowing text a table is as wide as the screen, too. Who enlarges the text sees it larger. */
export function fitFlowing(root: HTMLElement, tables = outerTables(root)): void {
  if (tables.length === 0) return
  for (const table of tables) drawAt(table, 1, 'flowing')
  const { paddingLeft, paddingRight } = getComputedStyle(root)
  const { width } = root.getBoundingClientRect()
  const room = width - Number.parseFloat(paddingLeft) - Number.parseFloat(paddingRight)
  const scale = width / root.offsetWidth
  const fits = tables.map(table => {
    const letters = Number.parseFloat(getComputedStyle(firstText(table) ?? table).fontSize)
    return Math.max(SMALLEST / letters, (room * scale) / table.getBoundingClientRect().width)
  })
  for (const [at, table] of tables.entries()) {
    const fit = Math.floor(1000 * (fits[at] ?? 1)) / 1000
    // Lines at its edges make a table a little wider.
    if (fit < 0.98) drawAt(table, fit, 'flowing')
  }
}

/** The size of the smallest letters in tables that are drawn smaller, in points; undefined when no table is. */
export function leastLetters(root: HTMLElement): number | undefined {
  const sizes = $$<HTMLTableCellElement>(`${NARROWED} :is(td,th)`, root).flatMap(cell => {
    const text = firstText(cell)
    return text
      ? (fitAround(cell, 'paper') * Number.parseFloat(getComputedStyle(text).fontSize) * 72) / 96
      : []
  })
  return sizes.length > 0 ? sizes.reduce((least, size) => Math.min(least, size)) : undefined
}

function firstText(cell: HTMLElement): Element | null {
  const texts = document.createTreeWalker(cell, NodeFilter.SHOW_TEXT)
  while (texts.nextNode()) if (texts.currentNode.textContent?.trim()) return texts.currentNode.parentElement
  return null
}

/** Tables are measured where they stand, so the whole document must be there. */
export function startWideTables(editor: Editor, { whenWhole }: Pick<FarLayout, 'whenWhole'>): void {
  const tablesIn = editor.blocks.memo(node =>
    node instanceof HTMLTableElement ? [node] : node instanceof Element ? outerTables(node) : [],
  )
  let done = new WeakSet<object>()
  const follow = () => {
    const changed = tablesIn().filter(tables => !done.has(tables))
    // What the phone shows in lines of its own says nothing of paper.
    if (isFlowing()) fitFlowing(editor.root, changed.flat())
    else fitTables(editor, changed.flat())
    done = new WeakSet(tablesIn())
  }
  /** Of the flowing text; it changes when the phone is turned. */
  let width = 0
  new ResizeObserver(() => {
    const now = isFlowing() ? editor.root.offsetWidth : 0
    if (now === width) return
    width = now
    done = new WeakSet()
    whenWhole(follow)
  }).observe(editor.root)
  editor.on('settings', () => {
    done = new WeakSet()
    whenWhole(follow)
  })
  // Steps of undo hold no sizes.
  editor.on('change', ({ fromHistory }) => fromHistory && whenWhole(follow))
  editor.refresh({ delay: REST, while: 'table', run: () => whenWhole(follow) })
}
