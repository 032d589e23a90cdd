// Selected text dragged to another place of the same text. The browser would write the looks that it had into it.
import { h } from '../../shell/base/dom'
import { putCopy } from '../input/insert-content'
import { removeRange } from '../input/remove-range'
import { blockIn, isAtEdge, isLine, lineOf, roomOf, withoutEmptyEnd } from '../model/lines'
import { INLINE, LISTS } from '../model/pieces'
import { selectedCells } from '../selection/selected-cells'
import type { TextSurface } from '../surface/text-surface'

/** Moves what is selected to a place, or a copy of it. `rename` readies the markup that stands there then. */
export function moveSelected(
  surface: TextSurface,
  place: Range,
  copy: boolean,
  rename = (html: string) => html,
): void {
  const selection = getSelection()
  if (selection?.rangeCount && moveParagraphs(surface, selection.getRangeAt(0), place, copy)) return
  const source = selection?.rangeCount && withoutEmptyEnd(surface.root, selection.getRangeAt(0)).cloneRange()
  const isInside = source && source.comparePoint(place.startContainer, place.startOffset) === 0
  if (!source || source.collapsed || isInside || selectedCells(surface) || !surface.root.isContentEditable)
    return
  const [html, taken] = withSpaces(surface, source, place)
  surface.checkpoint()
  // A node of its own keeps the place while the text around it is joined.
  const mark = h('span', { class: 'moved' })
  place.insertNode(mark)
  if (!copy) removeRange(surface, taken)
  surface.lastRange = document.createRange()
  surface.lastRange.setStartBefore(mark)
  surface.lastRange.collapse(true)
  mark.remove()
  putCopy(surface, rename(html))
  surface.changed()
}

/**
 * Whole paragraphs that are selected with their ends, as three clicks do, stay paragraphs: they stand before or behind
 * the one at whose edge they are dropped. False leaves all else to the text.
 */
function moveParagraphs(surface: TextSurface, selected: Range, place: Range, copy: boolean): boolean {
  const { root } = surface
  const trimmed = withoutEmptyEnd(root, selected)
  const blockAt = (node: Node) => blockIn(roomOf(root, node), node)
  const [first, last, target] = [trimmed.startContainer, trimmed.endContainer, place.startContainer].map(
    blockAt,
  )
  if (trimmed === selected || !first || !last || !target || surface.edits.keeps) return false
  const start = selected.cloneRange()
  start.collapse(true)
  const blocks: Element[] = []
  for (let block: Element | null = first; block; block = block === last ? null : block.nextElementSibling)
    blocks.push(block)
  const isBehind = !isAtEdge(place, target, true)
  const fits =
    isAtEdge(start, first, true) &&
    blocks.at(-1) === last &&
    blocks.every(
      block => isLine(block) && !block.contains(target) && block.matches('li') === target.matches('li'),
    )
  if (!fits || (isBehind && !isAtEdge(place, target, false)) || !root.isContentEditable) return false
  surface.checkpoint()
  const home = first.parentElement
  const moved = copy ? blocks.map(block => block.cloneNode(true) as Element) : blocks
  target[isBehind ? 'after' : 'before'](...moved)
  if (home?.matches(LISTS) && !home.firstElementChild) home.remove()
  const range = document.createRange()
  range.setStartBefore(moved[0] ?? target)
  range.setEndAfter(moved.at(-1) ?? target)
  surface.lastRange = range
  surface.restoreSel()
  surface.changed()
  return true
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
