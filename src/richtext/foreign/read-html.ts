// HTML of other programs as content of the document. Spreadsheets say in a style sheet how cells look, word
// processors write lists as paragraphs, web pages state every style of every element. What the document can
// say of it is first brought into its own words, then the sanitiser lets nothing else through, and at last
// what goes without saying is taken away.

import { $$, h } from '../../shell/base/dom'
import { joinLines } from '../input/join-lines'
import { spellOutSpaces } from '../input/spaces'
import { neighbourOf } from '../model/lines'
import { PIECES } from '../model/pieces'
import { LH1 } from '../surface/primitives'
import type { TextSurface } from '../surface/text-surface'
import { spellOutLooks } from './cell-looks'
import { dropNeedlessStyles } from './needless-styles'
import { sanitizeHtml } from './sanitize'
import { readBoxes, tidyStructure } from './structure'
import { readWordLists } from './word-lists'

/** Marks the number that a clause brings as text for other programs. */
export const COPIED_NUMBER = 'data-number'
/** Marks a paragraph that reads as one with the one before, as the end between them was struck out. */
export const JOINED = 'data-joined'

/**
 * Markup for `insertContent`; empty when nothing of the HTML can stand in a document. `prepare` works on the source while
 * nothing of it is on the page.
 */
export function readForeignHtml(
  surface: TextSurface,
  html: string,
  prepare?: (source: Document) => void,
): string {
  if (!html) return ''
  const source = new DOMParser().parseFromString(html, 'text/html')
  prepare?.(source)
  for (const mark of source.querySelectorAll(`br.Apple-interchange-newline,[data-list] [${COPIED_NUMBER}]`))
    mark.remove()
  for (const line of source.querySelectorAll(`[${JOINED}]`)) {
    const before = neighbourOf(source.body, line, true)
    if (before) joinLines(before, line)
  }
  readSpaces(source.body)
  readChanges(source.body)
  readSpacing(source.body)
  spellOutLooks(source)
  spellOutSpaces(source.body)
  readWordLists(source.body, newListName(surface))
  readBoxes(source.body)

  const clean = new DOMParser().parseFromString(
    sanitizeHtml(source.body.innerHTML, { fromPaste: true }),
    'text/html',
  )
  tidyStructure(clean.body)
  dropNeedlessStyles(surface, clean.body)
  return clean.body.querySelector(PIECES) || clean.body.textContent?.trim() ? clean.body.innerHTML : ''
}

/** The end of the last paragraph was copied, too: it was selected up to the beginning of the next one. */
export const endsParagraph = (html: string): boolean =>
  /<br class="?Apple-interchange-newline"?>(\s|<\/\w+>|<!--[^>]*-->)*$/.test(html)

/** Names for lists of clauses that the text doesn't have yet. */
export function newListName({ root }: TextSurface): () => string {
  const known = new Set($$('[data-list]', root).map(({ dataset }) => dataset['list']))
  let number = 0
  return () => {
    do number++
    while (known.has(`pasted${number}`))
    return `pasted${number}`
  }
}

/** Some browsers write the spaces beside bold words and links so that other programs keep them. Of several, all are meant. */
function readSpaces(body: Element): void {
  for (const space of body.querySelectorAll('.Apple-converted-space')) {
    const { previousSibling: before, nextSibling: behind, textContent: text } = space
    const isOne =
      text.length === 1 && !/\s$/.test(before?.textContent ?? '') && !/^\s/.test(behind?.textContent ?? '')
    space.replaceWith(isOne ? ' ' : text)
  }
}

/**
 * Changes that somebody tracked come along, without the looks that the screen gave them. Elsewhere the same elements only
 * say that text is struck or underlined.
 */
function readChanges(body: Element): void {
  for (const change of body.querySelectorAll<HTMLElement>('ins,del'))
    if (change.dataset.a) change.removeAttribute('style')
    else change.replaceWith(h(change.localName === 'del' ? 's' : 'u', null, [...change.childNodes]))
  // The ground of commented text belongs to the comment.
  for (const { style } of body.querySelectorAll<HTMLElement>('span.cmt')) style.backgroundColor = ''
}

/** Word processors count spacing in lines of the font, written as a percentage; other pages say heights. */
function readSpacing(body: Element): void {
  for (const { style } of body.querySelectorAll<HTMLElement>('[style*="line-height"]'))
    if (style.lineHeight.endsWith('%'))
      style.lineHeight = `${(Number.parseFloat(style.lineHeight) / 100) * LH1}`
}
