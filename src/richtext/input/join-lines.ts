// Joins the line of one block to that of another. The text that comes up takes the looks of the paragraph before, as
// if it had been typed there; the browser alone would write the look that it had into it.
import { $$, h } from '../../shell/base/dom'
import { isBlank, isUnseenBreak, lineOf } from '../model/lines'
import { isBlock, LISTS } from '../model/pieces'

type Place = [Node, number]

/** Answers the place where the two lines meet. An empty first line gives way with its looks. */
export function joinLines(first: Element, last: Element): Place {
  if (last.contains(first)) {
    if (isBlank(first)) first.replaceChildren(h('br'))
    return [first, isBlank(first) ? 0 : first.childNodes.length]
  }
  const [line, more] = [lineOf(first), lineOf(last)]
  const text = more.every(isBlank) ? [] : more
  if (line.every(isBlank)) {
    if (text.length > 0 && !first.querySelector(LISTS)) {
      drop(first)
      return [last, 0]
    }
    if (text.length > 0 && first.matches('li') && first.contains(last)) {
      handOver(first)
      return [last, 0]
    }
    for (const node of line) node.remove()
    first.prepend(...(text.length > 0 ? text : [h('br')]))
    takeIn(first, last)
    return [first, 0]
  }
  // A line break that ended the text unseen
  const end = $$('br', first).findLast(node => lineOf(first).some(part => part.contains(node)))
  if (isUnseenBreak(end ?? null)) end?.remove()
  const stays = lineOf(first)
  const before = stays.at(-1)
  mendSeam(textsIn(line).slice(-2), textsIn(text).slice(0, 2))
  before?.after(...text)
  const apart = text.filter(node => node instanceof Element && node.matches('.apart'))
  first.prepend(...apart)
  takeIn(first, last)
  return before instanceof Text ? [before, before.length] : [first, stays.length + apart.length]
}

/** The lists below an item that goes are those of the item before it, as in numbered paragraphs. */
function handOver(item: Element): void {
  const lists = [...item.children].filter(child => child.matches(LISTS))
  const before = item.previousElementSibling
  for (const list of lists) {
    const inner = before?.lastElementChild
    if (!before?.matches('li')) item.before(...list.children)
    else if (inner?.localName === list.localName && inner.className === list.className)
      inner.append(...list.children)
    else before.append(list)
  }
  item.remove()
}

const textsIn = (nodes: readonly Node[]): Text[] =>
  nodes.flatMap(node => (node instanceof Text ? (node.data ? [node] : []) : textsIn([...node.childNodes])))

/** A space at the edge of a line is seen only when it doesn't break; between two words it is an ordinary one. */
function mendSeam(before: readonly Text[], behind: readonly Text[]): void {
  const [left, right] = [before.at(-1), behind[0]]
  const [end, start] = [before, behind].map(texts => texts.map(({ data }) => data).join(''))
  if (!left || !right || !end || !start) return
  if (/\S\u00a0$/.test(end) && /^\S/.test(start)) left.replaceData(left.length - 1, 1, ' ')
  else if (/\S$/.test(end) && /^\u00a0\S/.test(start)) right.replaceData(0, 1, ' ')
}

/** What stood below the last line finds a new place, and its block goes. */
function takeIn(first: Element, last: Element): void {
  const below = blocksIn(last)
  const item = first.closest('li')
  // An item may hold paragraphs, and only the first has come up. Without a line of its own it would be an empty bullet.
  const paragraph = below.findIndex(block => !block.matches(LISTS))
  if (last.matches('li') && (paragraph === 0 || (paragraph > 0 && (!item || item.contains(last))))) {
    last.before(...below.slice(0, paragraph).flatMap(list => [...list.children]))
    for (const list of below.slice(0, paragraph)) list.remove()
    return
  }
  if (below.length > 0 && item && !item.contains(last)) item.append(...below)
  else
    last.before(
      ...below.flatMap(block => (last.matches('li') && block.matches(LISTS) ? [...block.children] : [block])),
    )
  drop(last)
}

/** The blocks inside another. Text that stands between them gets a paragraph. */
function blocksIn(block: Element): Element[] {
  const blocks: Element[] = []
  let loose: Element | undefined
  for (const node of block.childNodes) {
    if (isBlock(node)) {
      blocks.push(node)
      loose = undefined
    } else if (loose) loose.append(node.cloneNode(true))
    else if (!isBlank(node) && (node instanceof Element || node.textContent?.trim()))
      blocks.push((loose = h('p', null, node.cloneNode(true))))
  }
  return blocks
}

/** Removes a block, and the lists and quotations that held nothing else. */
export function drop(block: Element): void {
  let gone = block
  for (let around = gone.parentElement; around?.matches(AROUND); around = gone.parentElement) {
    if (around.children.length > 1) break
    if ([...around.childNodes].some(node => node !== gone && !isBlank(node) && node.textContent?.trim()))
      break
    gone = around
  }
  gone.remove()
}

const AROUND = 'ul,ol,li,blockquote'
