// Word counts. Each block is counted once and again only after it changed.
import { childHolding } from '../../shell/base/dom'
import { PARAGRAPHS } from '../model/pieces'
import { linesNow, textNow } from '../model/text-now'
import type { TextSurface } from '../surface/text-surface'
import { selectedCells } from './selected-cells'

export interface TextCount {
  words: number
  chars: number
  charsNoSpace: number
  /** Paragraphs, headings, list items and quotations with text. */
  paras: number
}

/** Words are runs of letters and digits; apostrophes and hyphens belong to them. */
export const countWords = (text: string): number => text.match(/[\p{L}\p{Nd}'’ʻʼ-]+/gu)?.length ?? 0

/** The selected text, as lines. */
export function selectedText(surface: TextSurface): string {
  const cells = selectedCells(surface)?.cells
  return cells ? cells.flatMap(linesNow).join('\n') : (getSelection()?.toString() ?? '')
}

const counters = new WeakMap<TextSurface, () => TextCount[]>()

/** The counts of each top-level node. */
function blockCounts(surface: TextSurface): TextCount[] {
  let count = counters.get(surface)
  if (!count) counters.set(surface, (count = surface.blocks.memo(countBlock)))
  return count()
}

/** The words of the selection. What it holds whole is not counted again. */
export function selectedWords(surface: TextSurface): number {
  const range = surface.lastRange
  if (!range || range.collapsed) return 0
  if (selectedCells(surface)) return countWords(selectedText(surface))
  const { root } = surface
  const [first, last] = [topNodeAt(root, range, 'start'), topNodeAt(root, range, 'end')]
  if (!first || first === last) return countWords(linesNow(range.cloneContents()).join('\n'))
  const [before, behind] = [range.cloneRange(), range.cloneRange()]
  before.setEndAfter(first)
  if (last) behind.setStartBefore(last)
  const ends = last ? [before, behind] : [before]
  let words = countWords(ends.flatMap(end => linesNow(end.cloneContents())).join('\n'))
  const nodes: Node[] = [...root.childNodes]
  const whole = blockCounts(surface).slice(nodes.indexOf(first) + 1, last ? nodes.indexOf(last) : undefined)
  for (const block of whole) words += block.words
  return words
}

/** The top-level node in which an end of the range lies; none behind the last. */
function topNodeAt(root: Element, range: Range, end: 'start' | 'end'): Node | undefined {
  const node = range[`${end}Container`]
  return node === root ? root.childNodes[range[`${end}Offset`]] : childHolding(root, node)
}

/** The counts of the whole document. */
export function wordCount(surface: TextSurface): TextCount {
  const sum = { words: 0, chars: 0, charsNoSpace: 0, paras: 0 }
  for (const block of blockCounts(surface)) {
    sum.words += block.words
    sum.chars += block.chars
    sum.charsNoSpace += block.charsNoSpace
    sum.paras += block.paras
  }
  return sum
}

function countBlock(node: ChildNode): TextCount {
  const element = node instanceof HTMLElement ? node : null
  const lines = element?.classList.contains('cmt-store') ? [] : linesNow(node)
  const text = lines.join('')
  const paragraphs = element ? [element, ...element.querySelectorAll<HTMLElement>(PARAGRAPHS)] : []
  return {
    words: countWords(lines.join('\n')),
    chars: text.length,
    charsNoSpace: text.replace(/\s/g, '').length,
    paras: text.trim() ? paragraphs.filter(one => one.matches(PARAGRAPHS) && textNow(one)).length : 0,
  }
}
