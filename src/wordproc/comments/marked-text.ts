// Text that can be marked: commented, inserted or deleted. A mark is an element around a text or around something that
// stands in the line like a letter. White space between paragraphs, rows and items holds no text and never gets one.
import { isUnseenBreak } from '../../richtext/model/lines'
import { isBlock, TABLE_PARTS } from '../../richtext/model/pieces'
import { h } from '../../shell/base/dom'

/** What stands beside the text, and what parts it. */
const LOCKED = '.toc,.cmt-store,.page-break'
const FIELDS = '.mf,.seq,.fld'
/** These go as one piece. The text of a note follows its mark. */
const SINGLE = `br,img,.tab,.fn-ref,.en-ref,${FIELDS}`
const NOTES = '.notes'

/** Elements whose white space is layout of the markup. */
const FRAMES = `ul,ol,table,${TABLE_PARTS.replace(/,t[dh]\b/g, '')}`

export type Piece = Text | Element

/** What can be marked in a range, in reading order. Texts that the range only begins or ends in are parted there. */
export function piecesIn(range: Range): Piece[] {
  const { commonAncestorContainer: common } = range
  const home = common instanceof Element ? common : common.parentElement
  if (!home || range.collapsed || home.closest(LOCKED)) return []
  const single = home.closest(FIELDS)
  if (single) return [single]
  const skipped = home.closest(NOTES) ? LOCKED : `${LOCKED},${NOTES}`
  const found: Piece[] = []
  const visit = (node: Node) => {
    if (node instanceof Text) {
      if (holdsText(node) && lengthIn(range, node) > 0) found.push(node)
    } else if (node instanceof Element && !node.matches(skipped)) {
      if (node.matches(SINGLE)) isUnseenBreak(node) || found.push(node)
      else for (const child of touchedBy(range, node)) visit(child)
    }
  }
  visit(common)
  return found.map(piece => (piece instanceof Text ? partIn(range, piece) : piece))
}

/** The children that a range touches. Asking the range for each of them would count through their siblings each time. */
function touchedBy(range: Range, home: Element): ChildNode[] {
  const { startContainer, startOffset, endContainer, endOffset } = range
  const nodes = [...home.childNodes]
  const placeOf = (end: Node) => (home.contains(end) ? nodes.findIndex(node => node.contains(end)) : -1)
  const first = startContainer === home ? startOffset : Math.max(0, placeOf(startContainer))
  const last = endContainer === home ? endOffset - 1 : placeOf(endContainer)
  return nodes.slice(first, last < 0 && endContainer !== home ? undefined : last + 1)
}

function holdsText(text: Text): boolean {
  if (/[^ \t\r\n\f]/.test(text.data)) return true
  const { parentElement: home, previousSibling, nextSibling } = text
  return !home?.matches(FRAMES) && !isBlock(previousSibling) && !isBlock(nextSibling)
}

const startIn = (range: Range, text: Text) => (text === range.startContainer ? range.startOffset : 0)
const endIn = (range: Range, text: Text) => (text === range.endContainer ? range.endOffset : text.length)
const lengthIn = (range: Range, text: Text) => endIn(range, text) - startIn(range, text)

function partIn(range: Range, text: Text): Text {
  const [start, end] = [startIn(range, text), endIn(range, text)]
  if (end < text.length) text.splitText(end)
  return start > 0 ? text.splitText(start) : text
}

export function wrap(piece: Piece, mark: HTMLElement): HTMLElement {
  piece.replaceWith(mark)
  mark.append(piece)
  return mark
}

/** Takes a mark away from its text. What the user made of the text while it was marked stays. */
export function unwrap(mark: Element): void {
  const style = mark.getAttribute('style')
  mark.replaceWith(...(style ? [h('span', { style }, ...mark.childNodes)] : mark.childNodes))
}
