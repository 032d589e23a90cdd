// Lines of text as blocks hold them. An item of a list holds its own line first and then the lists below it, so a
// line is not always a whole block.
import { BLOCK_SEL, BLOCKS, CELLS, isBlock, LISTS, PIECES, ROOMS } from './pieces'

/** The nodes of a block's own line: those before the first block inside it. */
export function lineOf(block: Element): ChildNode[] {
  const nodes = [...block.childNodes]
  const inner = nodes.findIndex(isBlock)
  return inner < 0 ? nodes : nodes.slice(0, inner)
}

/** A block with a line of its own; an item may hold nothing but paragraphs. */
export const isLine = (element: Element): boolean =>
  element.matches(BLOCK_SEL) &&
  (lineOf(element).some(node => node instanceof Element || node.textContent?.trim()) ||
    ![...element.childNodes].some(isBlock))

/** Holds no text and nothing else to see. */
export function isBlank(node: Node): boolean {
  if (node.textContent) return false
  return !(node instanceof Element) || !(node.matches(PIECES) || node.querySelector(PIECES))
}

/** What comes next in the line and is there to see, or is a break. */
export function nextInLine(node: Node): Node | null {
  for (
    let at: Node | null = node;
    at && !(at instanceof Element && at.matches(`${BLOCKS},${CELLS}`));
    at = at.parentNode
  )
    for (let next = at.nextSibling; next; next = next.nextSibling) {
      if (isBlock(next)) return null
      if (next instanceof HTMLBRElement || !isBlank(next)) return next
    }
  return null
}

/** What stands behind a place in its line and is there to see, or is a break. */
export function nextAt(node: Node, offset: number): Node | null {
  if (node instanceof Text) return offset < node.length ? node : nextInLine(node)
  const next = node.childNodes[offset]
  if (!next) return nextInLine(node)
  return next instanceof HTMLBRElement || !isBlank(next) ? next : nextInLine(next)
}

/** The range holds all that stands between a break and the end of the line or the next break. */
export function isRowBehindBreak({ startContainer, startOffset, endContainer, endOffset }: Range): boolean {
  const next = nextAt(endContainer, endOffset)
  if (next && !(next instanceof HTMLBRElement)) return false
  if (startContainer instanceof Text && startOffset > 0) return false
  const first = startContainer.childNodes[startOffset] ?? startContainer
  for (let at: Node | null = first; at && !isBlock(at); at = at.parentNode)
    for (let before = at.previousSibling; before; before = before.previousSibling)
      if (before instanceof HTMLBRElement || !isBlank(before)) return before instanceof HTMLBRElement
  return false
}

/** The break that ends a line, or keeps an empty one open, isn't seen. */
export const isUnseenBreak = (node: Node | null): node is HTMLBRElement =>
  node instanceof HTMLBRElement && !nextInLine(node)

/** The text of its own that holds a node: a cell, a note, or all of the text. */
export function roomOf(root: Element, node: Node): Element {
  const room = (node instanceof Element ? node : node.parentElement)?.closest(ROOMS)
  return room && root.contains(room) ? room : root
}

/** They stand behind the text, and no key leads from them into it. */
export const isInNotes = (node: Node): boolean =>
  (node instanceof Element ? node : node.parentElement)?.closest('.notes') != null

/** The block whose line holds a place, within a room; none for a place between blocks. */
export function blockIn(room: Element, node: Node): Element | null {
  const block = (node instanceof Element ? node : node.parentElement)?.closest(BLOCK_SEL) ?? null
  return block !== room && room.contains(block) ? block : null
}

/** A caret before the first or behind the last letter of a cell, a block or another room. */
export function caretInside(element: Element, atEnd: boolean): Range {
  let home = element
  const inner = () => (atEnd ? home.lastElementChild : home.firstElementChild)
  for (let next = inner(); next?.matches(`${BLOCK_SEL},${LISTS}`); next = inner()) home = next
  const caret = document.createRange()
  caret.selectNodeContents(home)
  caret.collapse(!atEnd)
  if (atEnd && home.lastChild instanceof HTMLBRElement) caret.setStartBefore(home.lastChild)
  caret.collapse(true)
  return caret
}

/** Nothing stands between the caret and the edge of its line; `now` counts nothing that was struck out. */
export function isAtEdge(caret: Range, block: Element, back: boolean, now = false): boolean {
  const line = lineOf(block)
  const between = document.createRange()
  between.setStart(block, 0)
  between.setEnd(block, line.length)
  if (back) between.setEnd(caret.startContainer, caret.startOffset)
  else between.setStart(caret.startContainer, caret.startOffset)
  if (!now && between.toString()) return false
  const rest = between.cloneContents()
  if (now) for (const gone of rest.querySelectorAll('del')) gone.remove()
  if (rest.textContent) return false
  // Pictures over and behind the text stand at the beginning of their paragraph, and take no room there.
  if ([...rest.querySelectorAll(PIECES)].some(piece => !piece.matches('.apart'))) return false
  // A line break that ends a line isn't seen; any other is a line of its own.
  const breaks = rest.querySelectorAll('br').length
  return back ? breaks === 0 : breaks <= 1
}

/**
 * Three clicks on a paragraph select up to the very start of the next one, which the user doesn't see as selected: such
 * an end goes back to the end of the block before. Where all of the text is selected, its last line is meant too.
 */
export function withoutEmptyEnd(root: Element, range: Range): Range {
  const block = blockIn(roomOf(root, range.endContainer), range.endContainer)
  if (range.collapsed || !block || block.contains(range.startContainer)) return range
  const end = range.cloneRange()
  end.collapse(false)
  if (!isAtEdge(end, block, true) || isWholeText(root, range, block)) return range
  const before = neighbourOf(root, block, true)
  const trimmed = range.cloneRange()
  if (before && isLine(before)) trimmed.setEnd(before, lineOf(before).length)
  else if (before) trimmed.setEndAfter(before)
  return trimmed
}

/** From the first line to an empty last one, as Ctrl+A selects. */
function isWholeText(root: Element, range: Range, last: Element): boolean {
  const first = blockIn(roomOf(root, range.startContainer), range.startContainer)
  return (
    isBlank(last) &&
    !neighbourOf(root, last, false) &&
    first !== null &&
    !neighbourOf(root, first, true) &&
    isAtEdge(range, first, true)
  )
}

/**
 * What stands before or after a line: another line's block, or something that is one thing from here, such as a table,
 * a page break or the contents. Null at the ends of the text, the cell or the note.
 */
export function neighbourOf(root: Element, block: Element, back: boolean): HTMLElement | null {
  const room = roomOf(root, block)
  const walker = document.createTreeWalker(room, NodeFilter.SHOW_ELEMENT, node =>
    node instanceof Element && (node.matches(WHOLE) || isLine(node))
      ? NodeFilter.FILTER_ACCEPT
      : NodeFilter.FILTER_SKIP,
  )
  walker.currentNode = (!back && block.matches('table') && [...block.querySelectorAll('*')].at(-1)) || block
  const found = back ? walker.previousNode() : walker.nextNode()
  let whole = found === room ? null : found
  for (let at = whole?.parentElement; at && at !== room; at = at.parentElement)
    if (at.matches(WHOLE)) whole = at
  return whole instanceof HTMLElement ? whole : null
}

const WHOLE = `table,hr,[contenteditable="false"]:not(span,sup),${ROOMS}`
