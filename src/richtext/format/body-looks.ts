// What a paragraph has from the text in which it was written: size, font, indents and spacing of all of it. They give way
// to a style, and text that follows a heading takes them up again. Single words with looks of their own are no part of it.

import { isClause } from '../model/clause-places'
import { isBlank, lineOf } from '../model/lines'
import { dropEmptyStyle } from '../model/list-items'
import { END_SIZE } from '../model/vocabulary'
import type { TextSurface } from '../surface/text-surface'
import { dress, undressAll } from './looks'
import { lookOf } from './selected-look'
import { chosenAtCaret } from './typed-looks'

const INDENTS = ['text-indent', 'margin-left', 'margin-right']
const SPACING = ['font-size', 'font-family', 'line-height', 'margin-top', 'margin-bottom', END_SIZE]

export interface BodyLooks {
  block: ReadonlyMap<string, string>
  /** The style of its file. */
  style: string | undefined
  /** Undefined where letters differ. */
  fontSize: string | undefined
  fontName: string | undefined
}

/** Looks that paragraphs gave up to become headings. */
const givenUp = new WeakMap<Element, BodyLooks>()
export const looksGivenUp = (heading: Element): BodyLooks | undefined => givenUp.get(heading)

export function bodyLooks(surface: TextSurface, block: HTMLElement): BodyLooks {
  const line = lineOf(block)
  const texts = line.flatMap(textsIn).flatMap(({ parentElement }) => parentElement ?? [])
  // Where nothing is written yet, what is typed next counts.
  const chosen = isBlank(block) ? chosenAtCaret(surface) : {}
  const elements = texts.length > 0 ? texts : [innermost(block)]
  const looks = [...new Set(elements.map(home => home.closest('sub,sup')?.parentElement ?? home))].map(lookOf)
  const common = (name: 'fontSize' | 'fontName') => {
    const [value, ...others] = new Set(looks.map(look => look[name]))
    return others.length > 0 ? undefined : value
  }
  return {
    block: new Map(
      ['text-align', ...INDENTS, ...SPACING].map(name => [name, block.style.getPropertyValue(name)]),
    ),
    style: block.dataset['style'],
    fontSize: chosen.points ? `${chosen.points}pt` : common('fontSize'),
    fontName: common('fontName'),
  }
}

/** Lets them give way to the style that the paragraph has now. `before` is what it was until then. */
export function giveUp(block: HTMLElement, looks: BodyLooks, before: HTMLElement): void {
  // The number of a clause stands in its indent.
  for (const name of isClause(block) ? SPACING : [...INDENTS, ...SPACING]) block.style.removeProperty(name)
  if (block.style.textAlign === 'justify') block.style.textAlign = ''
  dropEmptyStyle(block)
  delete block.dataset['style']
  const line = lineOf(block)
  const { fontSize, fontName } = looks
  if (line.length > 0)
    dress(line, { ...(fontSize && { fontSize: null }), ...(fontName && { fontName: null }) }, {})
  const known = before.matches('p,li') ? looks : givenUp.get(before)
  if (known && /^h\d$/.test(block.localName)) givenUp.set(block, known)
}

/** Makes an empty line go on with such looks, or as plain text. */
export function goOnWith(line: HTMLElement, looks: BodyLooks | undefined): void {
  for (const name of ['class', 'style', 'data-style', 'data-own', 'data-letters']) line.removeAttribute(name)
  undressAll(lineOf(line))
  if (!looks) return
  for (const [name, value] of looks.block) line.style.setProperty(name, value)
  dropEmptyStyle(line)
  if (looks.style) line.dataset['style'] = looks.style
  const { fontSize, fontName } = looks
  dress(lineOf(line), { ...(fontSize && { fontSize }), ...(fontName && { fontName }) }, lookOf(line))
}

/** The element that dresses an empty line from inside. */
export function innermost(line: Element): Element {
  let home = line
  while (home.firstElementChild?.firstChild) home = home.firstElementChild
  return home
}

function textsIn(node: Node): Text[] {
  if (node instanceof Text) return node.data.trim() ? [node] : []
  return [...node.childNodes].flatMap(textsIn)
}
