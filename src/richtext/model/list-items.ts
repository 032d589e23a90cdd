// Lists as elements: paragraphs become items, items go deeper and come out again. A list inside an item moves
// with it. The browser's own list commands put lists into paragraphs, where no file and no undo step can keep
// them.
import { h } from '../../shell/base/dom'
import { isBlock, PARAGRAPHS } from './pieces'

export type ListTag = 'ol' | 'ul'

const isList = (element: Element | null | undefined): element is HTMLElement =>
  element?.localName === 'ol' || element?.localName === 'ul'
const isItem = (element: Element | null): element is HTMLElement => element?.localName === 'li'

/** The first number of a numbered list. */
export function startOf(list: Element): number {
  if (!list.classList.contains('ml')) return Number(list.getAttribute('start') ?? 1)
  const counted = /ml (-?\d+)/.exec((list as HTMLElement).style.counterReset)
  return counted ? Number(counted[1]) + 1 : 1
}

export function setStart(list: HTMLElement, start: number): void {
  if (list.classList.contains('ml')) {
    list.style.counterReset = start === 1 ? '' : `ml ${start - 1}`
    dropEmptyStyle(list)
  } else if (start === 1) list.removeAttribute('start')
  else list.setAttribute('start', `${start}`)
}

export function dropEmptyStyle(element: Element): void {
  if (!element.getAttribute('style')) element.removeAttribute('style')
}

/** Makes a list of paragraphs that follow each other; lists of its kind beside it take it in. */
export function makeList(blocks: readonly HTMLElement[], tag: ListTag): HTMLElement {
  const list = h(tag)
  blocks[0]?.before(list)
  list.append(...blocks.map(itemOf))
  const joined = join(list.previousElementSibling, list) ?? list
  join(joined, joined.nextElementSibling)
  return joined
}

/** A plain paragraph turns into the item, others keep their kind inside it. */
function itemOf(block: HTMLElement): HTMLElement {
  if (block.localName !== 'p' && block.localName !== 'div') return h('li', null, block)
  const item = h('li', null, [...block.childNodes])
  for (const { name, value } of block.attributes) item.setAttribute(name, value)
  // The level of the list indents its items.
  item.style.marginLeft = item.style.textIndent = ''
  dropEmptyStyle(item)
  block.remove()
  return item
}

/** Two lists that stand side by side become one, if they look alike; returns the list that is left. */
function join(list: Element | null, next: Element | null): HTMLElement | undefined {
  const alike =
    isList(list) &&
    isList(next) &&
    list.localName === next.localName &&
    list.className === next.className &&
    list.getAttribute('type') === next.getAttribute('type') &&
    list.dataset['num'] === next.dataset['num']
  if (!alike) return undefined
  list.append(...next.childNodes)
  next.remove()
  return list
}

/** The line of an item that has its number: its own or that of its first paragraph. */
export function firstLine(item: Element): Element {
  const first = item.firstElementChild
  return first?.matches(PARAGRAPHS) && item.firstChild === first ? first : item
}

/** The list as one of the other kind, with its place and its items. */
export function changeTag(list: HTMLElement, tag: ListTag): HTMLElement {
  if (list.localName === tag) return list
  const other = h(tag, { style: list.getAttribute('style') }, [...list.childNodes])
  other.style.counterReset = ''
  dropEmptyStyle(other)
  list.replaceWith(other)
  return other
}

/** Makes items that follow each other a list of their own kind. Those behind them go on with the numbers of their list. */
export function turnItems(items: readonly HTMLElement[], tag: ListTag): HTMLElement | undefined {
  const [first] = items
  const list = first?.parentElement
  const last = items.at(-1)
  if (!first || !last || !isList(list) || list.localName === tag) return list ?? undefined
  const before = [...list.children].indexOf(first)
  const rest = siblingsAfter(last)
  if (before === 0 && rest.length === 0) return changeTag(list, tag)
  const turned = h(tag, null, items)
  list.after(turned)
  if (rest.length > 0) turned.after(restOf(list, rest, before))
  if (!list.firstElementChild) list.remove()
  const joined = join(turned.previousElementSibling, turned) ?? turned
  join(joined, joined.nextElementSibling)
  return joined
}

/** The last items of a list as one that begins with the number behind the first ones. */
function restOf(list: HTMLElement, rest: readonly Element[], before: number): HTMLElement {
  const further = emptyListLike(list)
  for (const name of ['type', 'data-num']) {
    const sign = list.getAttribute(name)
    if (sign) further.setAttribute(name, sign)
  }
  if (list.localName === 'ol') setStart(further, startOf(list) + before)
  further.append(...rest)
  return further
}

/** Moves items that follow each other one level deeper: into the item before them, where there is one. */
export function sink(items: readonly Element[]): void {
  const [first] = items
  const list = first?.parentElement
  if (!first || !isList(list)) return
  const before = first.previousElementSibling
  let inner = isItem(before) ? before.lastElementChild : before
  if (!isList(inner)) {
    inner = emptyListLike(list)
    if (before) before.append(inner)
    else list.prepend(inner)
  }
  inner.append(...items)
}

/** Moves an item one level up. What followed it in its list stays on its level, now below the item. */
export function lift(item: HTMLElement): void {
  const list = item.parentElement
  const around = list?.parentElement
  if (!isList(list) || !around) return
  if (isItem(around) || isList(around)) {
    const rest = siblingsAfter(item)
    if (rest.length > 0) {
      const last = item.lastElementChild
      const inner = isList(last) ? last : emptyListLike(list)
      inner.append(...rest)
      item.append(inner)
    }
    if (isItem(around)) {
      item.append(...siblingsAfter(list))
      around.after(item)
    } else list.after(item)
  } else release(item, list)
  if (!list.firstElementChild) list.remove()
}

/** Takes an item out of its outermost list, which goes on behind it with the next number. */
function release(item: HTMLElement, list: HTMLElement): void {
  const rest = siblingsAfter(item)
  const before = [...list.children].indexOf(item)
  const blocks = paragraphsOf(item)
  list.after(...blocks)
  item.remove()
  if (rest.length > 0) blocks.at(-1)?.after(restOf(list, rest, before))
}

/** What an item holds as blocks: its own text is a paragraph that looks like the item. */
function paragraphsOf(item: HTMLElement): Element[] {
  const blocks: Element[] = []
  let paragraph: HTMLElement | undefined
  for (const node of [...item.childNodes]) {
    if (isBlock(node)) {
      blocks.push(node)
      paragraph = undefined
    } else if (paragraph) paragraph.append(node)
    else {
      paragraph = h('p', null, node)
      for (const { name, value } of item.attributes) paragraph.setAttribute(name, value)
      blocks.push(paragraph)
    }
  }
  return blocks.length > 0 ? blocks : [h('p', null, h('br'))]
}

/** A list for a level beside or below this one. */
function emptyListLike(list: HTMLElement): HTMLElement {
  const empty = h(list.localName as ListTag, {
    class: list.className || null,
    style: list.getAttribute('style'),
  })
  empty.style.counterReset = ''
  dropEmptyStyle(empty)
  return empty
}

function siblingsAfter(element: Element): Element[] {
  const siblings = [...(element.parentElement?.children ?? [])]
  return siblings.slice(siblings.indexOf(element) + 1)
}
