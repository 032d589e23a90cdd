// Whole paragraphs, tables and other blocks come between the halves of a paragraph, which are joined to them where they are text.
import { h } from '../../shell/base/dom'
import { hasLiveText } from '../model/changed-ends'
import { isAtEdge, isBlank } from '../model/lines'
import { lift } from '../model/list-items'
import { BLOCKS, isBlock, LISTS, PIECES, PLAIN_BLOCKS } from '../model/pieces'

/** The halves of a paragraph that aren't joined to what came between them. */
export interface Parted {
  readonly above?: Element | undefined
  readonly below?: Element | undefined
}

export function insertBlocks(root: Element, mark: Text, content: readonly Element[], whole: boolean): Parted {
  const home = paragraphOf(root, mark)
  const beside = whole && !content.some(isFrame) && standBeside(home, mark, content)
  if (beside) return beside
  const between = home.localName === 'li' && content.some(isFrame) ? paragraphBetween(home, mark) : undefined
  const before = between?.place ?? home
  const after = copyOf(before)
  liftTo(before, mark)
  while (mark.nextSibling) after.append(mark.nextSibling)
  mark.remove()
  const goesOn = !isBlank(after)

  const blocks = before.localName === 'li' ? content.flatMap(asItems) : [...content]
  // An empty paragraph gives way to what is inserted; other blocks keep their kind.
  const [first] = blocks
  const gives = isBlank(before) && (before.localName === 'p' || !isText(first))
  before.after(...blocks)
  if (goesOn) (blocks.at(-1) ?? before).after(after)
  if (gives) {
    before.remove()
    if (goesOn) for (const name of NAMES) copyAttribute(before, after, name)
  } else if (isText(first)) {
    if (isBlank(before)) before.replaceChildren()
    before.append(...first.childNodes)
    first.remove()
  }
  // The caret needs text behind what has none.
  const end = blocks.at(-1)
  const room = end?.matches(PIECES) && !end.nextElementSibling ? h('p', null, h('br')) : undefined
  if (room) end?.after(room)
  const last = after.previousElementSibling
  const isJoined = goesOn && !whole && isText(last) && !isBlank(last)
  if (isJoined) {
    if (last === before) last.append(...after.childNodes)
    else after.prepend(...last.childNodes)
    ;(last === before ? after : last).remove()
  }
  if (between?.above && between.below) return between
  return {
    above: gives || isText(first) ? undefined : before,
    below: goesOn && !isJoined ? after : room,
  }
}

export const saysNothing = (line: Element): boolean =>
  isBlank(line) || (line.querySelector('del') !== null && !hasLiveText(line))

/** Whole paragraphs that come to the edge of another one stand before or behind it, which stays as it is. */
function standBeside(home: Element, mark: Text, content: readonly Element[]): Parted | undefined {
  // In a paragraph that says nothing they take its place.
  if (saysNothing(home)) return undefined
  const caret = document.createRange()
  caret.selectNode(mark)
  const isBefore = isAtEdge(caret, home, true, true)
  if (!(isBefore || isAtEdge(caret, home, false, true))) return undefined
  mark.remove()
  const blocks = home.localName === 'li' ? content.flatMap(asItems) : content
  if (isBefore) {
    home.before(...blocks)
    return { below: home }
  }
  // The lists below an item are those of the last one now.
  blocks.at(-1)?.append(...[...home.children].filter(inner => inner.matches(LISTS)))
  home.after(...blocks)
  return { above: home }
}

/** Tables, lines and page breaks stand between lists: the list is parted at the mark, which gets a paragraph there. */
function paragraphBetween(item: Element, mark: Text): Parted & { place: Element } {
  const after = copyOf(item)
  liftTo(item, mark)
  while (mark.nextSibling) after.append(mark.nextSibling)
  const place = h('li', null, mark)
  item.after(place)
  if (!isBlank(after)) place.after(after)
  if (isBlank(item)) item.remove()
  while (place.isConnected) lift(place)
  return {
    place: mark.parentElement ?? place,
    above: item.isConnected ? item : undefined,
    below: after.isConnected ? after : undefined,
  }
}

/** The paragraph that holds the mark. Text that stands loose in a cell or in the document gets one. */
export function paragraphOf(root: Element, mark: Text): Element {
  const home = mark.parentElement?.closest(`${BLOCKS},td,th`) ?? root
  const text = home !== root && home.matches(PLAIN_BLOCKS)
  if (text && (home.localName === 'li' || ![...home.childNodes].some(isBlock))) return home
  const siblings = [...home.childNodes]
  const place = siblings.indexOf(childOf(home, mark))
  const start = siblings.findLastIndex((node, index) => index < place && isBlock(node)) + 1
  const end = siblings.findIndex((node, index) => index > place && isBlock(node))
  const paragraph = h('p')
  siblings[start]?.before(paragraph)
  paragraph.append(...siblings.slice(start, end < 0 ? undefined : end))
  return paragraph
}

/** Splits what lies between the mark and an element around it, so that the mark stands directly in that one. */
export function liftTo(home: Element, mark: Text): void {
  const top = childOf(home, mark)
  if (top === mark) return
  const range = document.createRange()
  range.setStartAfter(mark)
  range.setEndAfter(top)
  const behind = [...range.extractContents().childNodes]
  top.after(mark, ...behind.filter(node => !isBlank(node)))
  if (isBlank(top)) top.remove()
}

function childOf(home: Element, node: ChildNode): ChildNode {
  let child = node
  while (child.parentElement && child.parentElement !== home) child = child.parentElement
  return child
}

const isFrame = (node: Element) => node.matches('table,hr,.page-break')
/** An item that holds a heading or another block has no line of its own. */
export const isText = (node: Node | null | undefined): node is Element =>
  node instanceof Element && node.matches('p,li') && !isBlock(node.firstChild)

/** By these a single block is known. */
const NAMES = ['data-bm', 'data-hint']

function copyAttribute(from: Element, to: Element, name: string): void {
  const value = from.getAttribute(name)
  if (value !== null) to.setAttribute(name, value)
}

/** An empty block with the formatting of another. */
export function copyOf(block: Element): Element {
  const copy = block.cloneNode(false) as Element
  for (const name of NAMES) copy.removeAttribute(name)
  copy.classList.remove('pbb')
  if (!copy.classList.length) copy.removeAttribute('class')
  return copy
}

/** Text between blocks becomes paragraphs. */
export function inParagraphs(content: readonly ChildNode[]): Element[] {
  const blocks: Element[] = []
  let loose: Element | undefined
  for (const node of content) {
    if (isBlock(node)) {
      blocks.push(node)
      loose = undefined
    } else if (!loose && node instanceof HTMLBRElement) blocks.push(h('p', null, node))
    else if (loose || node.textContent?.trim() || !isBlank(node)) {
      if (!loose) blocks.push((loose = h('p')))
      loose.append(node)
    }
  }
  return blocks
}

const asItems = (block: Element): Element[] =>
  block.matches('ul,ol')
    ? [...block.children]
    : [h('li', null, block.localName === 'p' ? [...block.childNodes] : block)]
