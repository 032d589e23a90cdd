// Styles and alignment of whole paragraphs. The browser's own commands take a paragraph apart at each piece that
// can't be edited, such as the number of a note or a tab, so the elements are changed here.

import { isClause, leaveList, placeLike } from '../model/clause-places'
import { clauseOf } from '../model/clauses'
import { keepSelection } from '../selection/keep-selection'
import { select } from '../selection/select'
import { selectedBlocks } from '../surface/primitives'
import type { TextSurface } from '../surface/text-surface'
import { bodyLooks, giveUp } from './body-looks'

export type BlockStyle = 'p' | 'title' | 'h1' | 'h2' | 'h3' | 'h4' | 'h5' | 'h6' | 'blockquote'
export type Alignment = 'left' | 'center' | 'right' | 'justify'

/** Items of lists and boxes stay what they are: the style goes to a paragraph inside them. */
const FRAMES = 'li,div[class]'

/**
 * Makes the selected blocks paragraphs, headings, quotations or the title of the document. They look as the style says,
 * but for single words.
 */
export function applyBlockStyle(surface: TextSurface, style: BlockStyle): void {
  surface.checkpoint()
  const blocks = selectedBlocks(surface)
  const name = style === 'title' ? 'h1' : style
  const looks = blocks.map(block => [block, bodyLooks(surface, block)] as const)
  surface.willLook(blocks[0], blocks.at(-1))
  const renumbered: HTMLElement[] = []
  keepSelection(surface, () => {
    for (const [block, look] of looks) {
      const isFrame = block.matches(FRAMES)
      if (isFrame && name === 'p') continue
      const place = placeInList(block)
      const styled = isFrame ? wrapText(block, name) : rename(block, name)
      styled.classList.toggle('title', style === 'title')
      if (!styled.className) styled.removeAttribute('class')
      // The style that a file gave it is another one, and what it said beside it gives way, too.
      for (const name of ['data-style', 'data-own']) styled.removeAttribute(name)
      giveUp(styled, look, block)
      if (styled !== block || !isClause(styled)) joinHeadings(surface.root, styled)
      if (placeInList(styled) !== place) renumbered.push(styled)
    }
  })
  if (renumbered.length > 0) surface.edits.unmarked('list', renumbered)
  // Looks chosen for letters to come give way, too: the browser forgets them.
  if (surface.lastRange?.collapsed) select(surface, surface.lastRange)
  surface.changed()
}

/**
 * Where all headings of a level are numbered, a new one is, too. Those of a file say their whole look: where they agree in
 * it, that is what the file's own style looks like, and a new one takes it.
 */
function joinHeadings(root: ParentNode, heading: HTMLElement): void {
  if (!/^h\d$/.test(heading.localName) || heading.matches('.title')) return
  const others = [...root.querySelectorAll<HTMLElement>(`${heading.localName}:not(.title)`)]
  const like = others.filter(other => other !== heading)
  const [first] = like
  if (!first) return
  const look = lookOf(first)
  if (
    SAYS_ALL.every(name => first.style.getPropertyValue(name)) &&
    like.every(other => lookOf(other) === look)
  )
    heading.style.cssText = look
  if (like.every(isClause)) placeLike(heading, first)
}

/** Without the room that the screen gives to a number. */
const lookOf = ({ style }: HTMLElement): string =>
  style.cssText.replace(/--(room|back): [^;]*; ?/g, '').trim()

const SAYS_ALL = ['font-size', 'font-weight', 'font-style', 'color']

function rename(block: HTMLElement, name: string): HTMLElement {
  if (block.localName === name) return block
  // The number of a heading belongs to its style, that of a point to the point.
  if (isClause(block) && (name === 'blockquote' || /^h\d$/.test(block.localName))) leaveList(block)
  const renamed = document.createElement(name)
  for (const { name: attribute, value } of block.attributes) renamed.setAttribute(attribute, value)
  renamed.append(...block.childNodes)
  block.replaceWith(renamed)
  return renamed
}

/** Where a clause is counted; empty for any other block. */
function placeInList(block: HTMLElement): string {
  const { list, level, sign } = clauseOf(block) ?? {}
  return sign ? `${list} ${level}` : ''
}

/** Wraps the text of an item, and not the lists inside it. */
function wrapText(block: HTMLElement, name: string): HTMLElement {
  const wrapper = document.createElement(name)
  const nodes = [...block.childNodes]
  const inner = nodes.findIndex(node => node instanceof Element && node.matches('ul,ol'))
  block.prepend(wrapper)
  wrapper.append(...nodes.slice(0, inner < 0 ? undefined : inner))
  return wrapper
}

export function alignBlocks(surface: TextSurface, alignment: Alignment): void {
  surface.checkpoint()
  const blocks = selectedBlocks(surface)
  for (const block of blocks) block.style.textAlign = ''
  const isOther = (block: Element) => getComputedStyle(block).textAlign.replace('start', 'left') !== alignment
  // Items inside of items take the alignment over. All others are read before one changes.
  const all = new Set<Element | null | undefined>(blocks)
  const isInner = (block: Element) => all.has(block.parentElement?.closest('li'))
  for (const block of blocks.filter(block => !isInner(block) && isOther(block)))
    block.style.textAlign = alignment
  for (const block of blocks) if (isInner(block) && isOther(block)) block.style.textAlign = alignment
  for (const block of blocks) if (!block.getAttribute('style')) block.removeAttribute('style')
  surface.changed()
}
