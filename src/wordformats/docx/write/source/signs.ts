// What a file has for a few letters or a break of the line: signs of symbol fonts, words with their reading above them, boxes
// to tick. What somebody writes beside them comes to stand in the same mark on the page, and in the file beside them.
import { symbol } from '../../../../office/binary/symbols'
import { attr, deep, find } from '../../../../office/xml'
import { isReference, textOfMark } from '../../../../richtext/model/file-marks'
import { PIECES } from '../../../../richtext/model/pieces'
import { xmlOf } from '../../markup'

export interface Sign {
  /** What a run holds. */
  readonly sign: string
  /** For which part of the text it stands; for all of it where nothing is said. */
  readonly shown?: string | Element
}

/** A picture, a note, a tab or the like; comments only stand around text. */
const THINGS_IN_LINE = `:is(${PIECES},br):not(.cmt)`

export const isEmptyMark = (piece: Element): boolean =>
  !textOfMark(piece) && !piece.querySelector(THINGS_IN_LINE)

/** The part of a mark for which something stands: nothing is said where that is all of it. */
export const partOf = (piece: Element, shown: string): { readonly shown?: string } =>
  textOfMark(piece) === shown && !piece.querySelector(THINGS_IN_LINE) ? {} : { shown }

/** Others compute the result of a field anew: what somebody wrote before it or behind it doesn't belong to that. */
export function resultIn(piece: HTMLDataElement, result = ''): { readonly shown?: string } {
  const now = textOfMark(piece)
  const isBeside = now !== result && (now.startsWith(result) || now.endsWith(result))
  const texts = document.createTreeWalker(piece, NodeFilter.SHOW_TEXT)
  let isWhole = false
  while (isBeside && !isWhole && texts.nextNode())
    isWhole = texts.currentNode.nodeValue?.includes(result) === true
  return isWhole && !isReference(piece) && /^\S+( \S+)*$/.test(result) ? { shown: result } : {}
}

/** The sign of the file for what a mark shows; undefined where that is something else now. */
export function signIn(piece: Element, thing: Element): Sign | undefined {
  const now = textOfMark(piece)
  if (thing.nodeName === 'w:br' || thing.nodeName === 'w:ptab') {
    const shown = piece.querySelector('br,.tab')
    return shown ? { sign: xmlOf(thing), shown } : undefined
  }
  const base = find(thing, 'w:rubyBase')
  const shown = base ? base.textContent : symbol(attr(thing, 'w:font'), attr(thing, 'w:char'))
  if (shown && now.includes(shown)) return { sign: xmlOf(thing), ...partOf(piece, shown) }
  const isWord = now && !piece.querySelector(`${THINGS_IN_LINE},ins,del`)
  return base && isWord ? { sign: xmlOf(withBase(thing, now)) } : undefined
}

/** A word that is written otherwise keeps its reading. */
function withBase(ruby: Element, text: string): Element {
  const changed = ruby.cloneNode(true) as Element
  const [first, ...others] = deep(find(changed, 'w:rubyBase'), 'w:t')
  if (first) first.textContent = text
  for (const other of others) other.remove()
  return changed
}

/** The box of a control to tick, as far as the text still has it. */
export function boxIn(control: Element, now: string): string | undefined {
  const [box] = deep(control, 'w14:checkbox')
  const states = ['w14:checkedState', 'w14:uncheckedState'].map(name => find(box, name))
  const signs = states.map((state, at) =>
    symbol(attr(state, 'w14:font'), attr(state, 'w14:val') ?? (at ? '2610' : '2612')),
  )
  return box && signs.find(sign => sign && now.includes(sign))
}
