// The markup of a text as it is stored, undone and compared. What the screen adds to elements for its own use is no
// part of it: whoever adds something says so here. Long markup becomes nodes piece by piece.
import { h } from '../../shell/base/dom'
import { NARROWED, NARROWED_FLOWING } from '../model/narrowed-tables'
import { NOTE_TEXTS } from '../model/pieces'

interface Addition {
  /** The elements that bear it. */
  on: string
  classes?: readonly string[]
  attribute?: string
  property?: string
}

const ADDITIONS: readonly Addition[] = [
  { on: 'img.selected', classes: ['selected'] },
  /** Who made a change and when; the text of a note. */
  { on: ':is(ins,del,sup)[title]', attribute: 'title' },
  /** What screen readers call the text of a note. */
  { on: `:is(${NOTE_TEXTS})[role]`, attribute: 'role' },
  { on: `:is(${NOTE_TEXTS})[aria-label]`, attribute: 'aria-label' },
  /** Carries the text of the note while the mark is being copied. */
  { on: 'sup[data-note]', attribute: 'data-note' },
  /** How many cells a row lacks while it is being copied. */
  { on: 'tr[data-before]', attribute: 'data-before' },
  { on: 'tr[data-behind]', attribute: 'data-behind' },
  /** The width of a tab and what fills it follow from the stops of its paragraph. */
  { on: '.tab[style*="padding-left"]', property: 'padding-left' },
  { on: '.tab:is(.dot,.line)', classes: ['dot', 'line'] },
  /** The numbers of clauses follow from those before them. */
  { on: '[data-shown][data-side]', property: '--back' },
  { on: '[data-shown]', attribute: 'data-shown', property: '--room' },
  /** Tables wider than their paper are drawn smaller. */
  { on: NARROWED, property: '--fit' },
  { on: NARROWED_FLOWING, property: '--flowing' },
  /** The marks of list items look like their text. */
  { on: 'li[style*="--mark-size"]', property: '--mark-size' },
  { on: 'li[style*="--item-size"]', property: '--item-size' },
  { on: 'li[style*="--mark-place"]', property: '--mark-place' },
]
const ADDED = ADDITIONS.map(({ on }) => on).join(',')

/** Markup of one node as it is stored. */
export function markupOf(node: ChildNode): string {
  if (!(node instanceof Element)) return h('div', null, node.cloneNode(true)).innerHTML
  if (!node.matches(ADDED) && !node.querySelector(ADDED)) return node.outerHTML
  const copy = h('div', null, node.cloneNode(true))
  for (const { on, classes = [], attribute, property } of ADDITIONS)
    for (const element of copy.querySelectorAll<HTMLElement>(on)) {
      element.classList.remove(...classes)
      if (!element.className) element.removeAttribute('class')
      if (attribute) element.removeAttribute(attribute)
      if (property) element.style.removeProperty(property)
      if (!element.getAttribute('style')) element.removeAttribute('style')
    }
  return copy.innerHTML
}

/** Characters that are parsed and laid out in some ms, on a weak phone in some 50. */
const PIECE = 50_000

export const isLongMarkup = (html: string): boolean => html.length > 4 * PIECE

/** The top-level nodes of long markup, each as soon as it is whole. Only what is written to a document is parsed in steps. */
export function* nodesInSteps(html: string): Generator<ChildNode[]> {
  const inert = document.implementation.createHTMLDocument('')
  inert.write('<!DOCTYPE html><body>')
  for (let at = 0; at < html.length; at += PIECE) {
    inert.write(html.slice(at, at + PIECE))
    yield [...inert.body.childNodes].slice(0, -1)
  }
  inert.close()
  yield [...inert.body.childNodes]
}
