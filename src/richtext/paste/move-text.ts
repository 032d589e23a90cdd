// Selected text dragged to another place of the same text. The browser would write the looks that it had into it.
import { h } from '../../shell/base/dom'
import { putCopy } from '../input/insert-content'
import { removeRange } from '../input/remove-range'
import { blockIn, isAtEdge, isLine, lineOf, roomOf, withoutEmptyEnd } from '../model/lines'
import { INLINE, LISTS } from '../model/pieces'
import { selectedCells } from '../selection/selected-cells'
import { lastLine } from '../selection/whole-line'
import type { TextSurface } from '../surface/text-surface'
import { nameCopies } from './copied-marks'

/** Moves what is selected to a place, or a copy of it. `rename` readies the markup that stands there then. */
export function moveSelected(
  surface: TextSurface,
  place: Range,
  copy: boolean,
  rename = (html: string) => html,
): void {
  const selection = getSelection()
  if (!selection?.rangeCount || !surface.root.isContentEditable) return
  const selected = selection.getRangeAt(0).cloneRange()
  const target = blockAt(surface, place.startContainer)
  const blocks = target && wholeBlocks(surface, selected, place, target)
  if (blocks && !surface.edits.keeps) {
    moveBlocks(surface, blocks, target, isAtEdge(place, target, true) ? 'before' : 'after', copy)
    return
  }
  const source = blocks ? selected : withoutEmptyEnd(surface.root, selected).cloneRange()
  const isInside = !blocks && source.comparePoint(place.startContainer, place.startOffset) === 0
  if (source.collapsed || isInside || selectedCells(surface)) return
  const [html, taken] = blocks
    ? [markupOf(blocks), lastLine(surface)?.whole ?? selected]
    : withSpaces(surface, source, place)
  surface.checkpoint()
  // A node of its own keeps the place while the text around it is joined.
  const mark = h('span', { class: 'moved' })
  place.insertNode(mark)
  if (!copy) removeRange(surface, taken)
  surface.lastRange = document.createRange()
  surface.lastRange.setStartBefore(mark)
  surface.lastRange.collapse(true)
  mark.remove()
  putCopy(surface, rename(html), blocks !== undefined)
  surface.changed()
}

const blockAt = ({ root }: TextSurface, node: Node) => blockIn(roomOf(root, node), node)

/**
 * Whole paragraphs that are selected with their ends, as three clicks do, stay paragraphs: they stand before or behind
 * the one at whose edge they are dropped. None for all else.
 */
function wholeBlocks(
  surface: TextSurface,
  selected: Range,
  place: Range,
  target: Element,
): Element[] | undefined {
  const trimmed = withoutEmptyEnd(surface.root, selected)
  const [first, last] = [trimmed.startContainer, trimmed.endContainer].map(node => blockAt(surface, node))
  if (!first || !last || (trimmed === selected && !lastLine(surface))) return undefined
  const blocks: Element[] = []
  for (let block: Element | null = first; block; block = block === last ? null : block.nextElementSibling)
    blocks.push(block)
  const fits =
    isAtEdge(selected, first, true) &&
    blocks.at(-1) === last &&
    blocks.every(
      block => isLine(block) && !block.contains(target) && block.matches('li') === target.matches('li'),
    )
  return fits && (isAtEdge(place, target, true) || isAtEdge(place, target, false)) ? blocks : undefined
}

function moveBlocks(
  surface: TextSurface,
  blocks: readonly Element[],
  target: Element,
  where: 'before' | 'after',
  copy: boolean,
): void {
  surface.checkpoint()
  const home = blocks[0]?.parentElement
  const moved = copy ? blocks.map(block => block.cloneNode(true) as Element) : blocks
  if (copy) nameCopies(surface.root, h('div', null, moved))
  target[where](...moved)
  if (home?.matches(LISTS) && !home.firstElementChild) home.remove()
  const range = document.createRange()
  range.setStartBefore(moved[0] ?? target)
  range.setEndAfter(moved.at(-1) ?? target)
  surface.lastRange = range
  surface.restoreSel()
  surface.changed()
}

/** Items come with their list. */
function markupOf(blocks: readonly Element[]): string {
  const list = blocks[0]?.parentElement
  const home = list?.matches(LISTS) ? (list.cloneNode(false) as Element) : h('div')
  home.append(...blocks.map(block => block.cloneNode(true)))
  return home.matches(LISTS) ? home.outerHTML : home.innerHTML
}

/** Whole words bring a space along to the word beside which they are dropped, and leave none too many. */
function withSpaces({ root }: TextSurface, source: Range, place: Range): [html: string, taken: Range] {
  const html = markupIn(source)
  const [before, behind] = signsBeside(root, source)
  const [left, right] = signsBeside(root, place)
  const isWord = (sign: string) => /[\p{L}\p{N}]/u.test(sign)
  const text = source.toString()
  if (isWord(before) || isWord(behind) || !isWord(text.charAt(0)) || !isWord(text.slice(-1)))
    return [html, source]
  const taken = source.cloneRange()
  const { endContainer, endOffset } = source
  if (
    /^\s?$/.test(before) &&
    /\s/.test(behind) &&
    endContainer instanceof Text &&
    endOffset < endContainer.length
  )
    taken.setEnd(endContainer, endOffset + 1)
  if (isWord(left) === isWord(right)) return [html, taken]
  return [isWord(left) ? ` ${html}` : `${html} `, taken]
}

/** The signs before and behind a range in its line. */
function signsBeside(root: Element, range: Range): [string, string] {
  const block = blockIn(roomOf(root, range.startContainer), range.startContainer) ?? root
  const [before, behind] = [range.cloneRange(), range.cloneRange()]
  before.collapse(true)
  before.setStart(block, 0)
  behind.collapse(false)
  behind.setEnd(block, lineOf(block).length)
  return [before.toString().slice(-1), behind.toString().charAt(0)]
}

/** The markup of a range with the formats around it. */
function markupIn(range: Range): string {
  const { commonAncestorContainer: common } = range
  let content: Node = range.cloneContents()
  for (let at = common instanceof Element ? common : common.parentElement; at; at = at.parentElement) {
    if (!at.matches(`${INLINE},${LISTS}`)) break
    const around = at.cloneNode(false)
    around.appendChild(content)
    content = around
  }
  return h('div', null, content).innerHTML
}
