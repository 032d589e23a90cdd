// The small operations that commands and dialogs are made of: run an editing command, find and style the
// blocks of the selection. Each change follows the one order: selection, checkpoint, change, notice.
// Font sizes have a file of their own.
import { $$ } from '../../shell/base/dom'
import { withoutEmptyEnd } from '../model/lines'
import { wrapLooseLines } from '../model/loose-text'
import { BLOCK_SEL, CELLS } from '../model/pieces'
import { selectedCells } from '../selection/selected-cells'
import type { TextSurface } from './text-surface'

/** CSS line height of single spacing; a spacing of m lines is the line height m × LH1. */
export const LH1 = 1.15
/** CSS px and points in a centimetre, for everything that people enter in centimetres. */
export const CM = 37.8
export const PT_CM = 28.3465

const elementOf = (node: Node | null): Element | null =>
  node instanceof Element ? node : (node?.parentElement ?? null)

export const inEditor = (surface: TextSurface, node: Node | null): boolean => surface.root.contains(node)

/** The element that holds the caret, or held it when the selection was last in the document. */
export function anchorEl(surface: TextSurface): Element | null {
  const anchor = getSelection()?.anchorNode ?? null
  return elementOf(inEditor(surface, anchor) ? anchor : (surface.lastRange?.startContainer ?? null))
}

/** The nearest paragraph-like element at or above the node, inside the document. */
export function blockOf(surface: TextSurface, node: Node | null): HTMLElement | null {
  const block = elementOf(node)?.closest<HTMLElement>(BLOCK_SEL) ?? null
  return block !== surface.root && inEditor(surface, block) ? block : null
}

/**
 * The blocks that the selection touches; text that stands in no block gets a paragraph first. None in a window that
 * only shows the document.
 */
export function selectedBlocks(surface: TextSurface): HTMLElement[] {
  if (!surface.root.isContentEditable) return []
  surface.restoreSel()
  const selection = getSelection()
  if (!selection?.rangeCount || !inEditor(surface, selection.anchorNode)) return []
  const cells = selectedCells(surface)?.cells
  const { startContainer, startOffset, endContainer, endOffset } = selection.getRangeAt(0)
  if (wrapLooseLines(surface.root, selection.getRangeAt(0))) {
    // Nodes that move take the selection away from them.
    const within = (node: Node, offset: number) =>
      Math.min(offset, node instanceof Text ? node.length : node.childNodes.length)
    selection.setBaseAndExtent(
      startContainer,
      within(startContainer, startOffset),
      endContainer,
      within(endContainer, endOffset),
    )
    surface.lastRange = selection.getRangeAt(0).cloneRange()
  }
  const range = withoutEmptyEnd(surface.root, selection.getRangeAt(0))
  const start = blockOf(surface, firstNode(range))
  const end = blockOf(surface, lastNode(range))
  if (start === end) return start ? [start] : []
  const blocks = $$(BLOCK_SEL, surface.root).filter(
    block => touches(range, block) && !$$(BLOCK_SEL, block).some(inner => inner.tagName !== 'LI'),
  )
  if (start && !blocks.includes(start)) blocks.unshift(start)
  if (end && !blocks.includes(end)) blocks.push(end)
  return cells ? blocks.filter(block => cells.some(cell => cell.contains(block))) : blocks
}

/** The ends of a range may stand between nodes. */
const firstNode = ({ startContainer: node, startOffset }: Range): Node => node.childNodes[startOffset] ?? node
const lastNode = ({ endContainer: node, endOffset }: Range): Node => node.childNodes[endOffset - 1] ?? node

/** Whether the range holds something of the block itself, not only of a list inside it. */
function touches(range: Range, block: HTMLElement): boolean {
  if (!range.intersectsNode(block)) return false
  const own = [...block.childNodes].filter(node => !(node instanceof Element && node.matches('ol,ul')))
  return own.length === 0 || own.some(node => range.intersectsNode(node))
}

/** Changes every selected block as one undoable change. */
export function styleBlocks(surface: TextSurface, style: (block: HTMLElement) => void): HTMLElement[] {
  surface.checkpoint()
  const blocks = selectedBlocks(surface)
  blocks.forEach(style)
  surface.changed()
  return blocks
}

/** Line spacing of a block as people count it: 1, 1.5, 2. */
export function lineMul(block: Element | null): number {
  if (!block) return 1
  const { lineHeight, fontSize } = getComputedStyle(block)
  if (lineHeight === 'normal') return 1
  return Math.round((Number.parseFloat(lineHeight) / (Number.parseFloat(fontSize) || 16) / LH1) * 100) / 100
}

/** The list that holds the caret's block. */
export function curList(surface: TextSurface): HTMLElement | null {
  const list = blockOf(surface, anchorEl(surface))?.closest<HTMLElement>('ol,ul') ?? null
  return inEditor(surface, list) ? list : null
}

/** The table cell that holds the caret. */
export function curCell(surface: TextSurface): HTMLTableCellElement | null {
  const cell = anchorEl(surface)?.closest<HTMLTableCellElement>(CELLS) ?? null
  return inEditor(surface, cell) ? cell : null
}
