// Tabs, marks of notes and fields are one thing for the caret. At the end of a line the browser's own keys don't reach
// the place behind them, and it takes a letter for the piece; so steps and deletions beside a piece are done here.

import { blockIn, caretInside, isAtEdge, lineOf, neighbourOf, nextAt, roomOf } from '../input/lines'
import { caretAt, removeRange, select } from '../input/remove-range'
import { BLOCK_SEL, CELLS, isBlock, isInline } from '../model/pieces'
import type { TextSurface } from '../surface/text-surface'

type Place = [node: Node, offset: number]

/** Older documents have an invisible space behind some tabs. */
const UNSEEN = /^\u200b*$/

const isPiece = (node: Node | null | undefined): node is HTMLElement =>
  node instanceof HTMLElement && node.contentEditable === 'false' && node.matches('span,sup')

/** The piece that holds a place. */
export function pieceAround(node: Node): HTMLElement | null {
  for (let at: Node | null = node; at && !isBlock(at); at = at.parentNode) if (isPiece(at)) return at
  return null
}

/** The piece directly before or behind a place, with nothing to be seen between. */
export function pieceBeside([node, offset]: Place, back: boolean): HTMLElement | null {
  const side = back ? 'previousSibling' : 'nextSibling'
  let around: Node | null = node
  let next: Node | null = node.childNodes[back ? offset - 1 : offset] ?? null
  if (node instanceof Text) {
    if (!UNSEEN.test(back ? node.data.slice(0, offset) : node.data.slice(offset))) return null
    next = node[side]
    around = node.parentNode
  }
  for (;;) {
    if (isPiece(next)) return next
    if (!next) {
      if (!around || !isInline(around)) return null
      next = around[side]
      around = around.parentNode
    } else if (next instanceof Text && UNSEEN.test(next.data)) next = next[side]
    else if (isInline(next)) {
      around = next
      next = back ? next.lastChild : next.firstChild
    } else return null
  }
}

/**
 * Between a piece and the end of its line. Some browsers have no caret there: a letter that they type comes before the
 * piece.
 */
export function isBehindLastPiece({ startContainer, startOffset, endContainer, endOffset }: Range): boolean {
  if (!pieceBeside([startContainer, startOffset], true)) return false
  const next = nextAt(endContainer, endOffset)
  return !next || next instanceof HTMLBRElement
}

/** The place on the other side of a piece. Beside a text it is in the text. */
export function beyond(piece: HTMLElement, back: boolean): Place {
  const next = back ? piece.previousSibling : piece.nextSibling
  if (next instanceof Text && next.data) {
    const unseen = /^\u200b*/.exec(next.data)?.[0].length ?? 0
    return [next, back ? next.length : unseen]
  }
  const siblings: Node[] = [...(piece.parentNode?.childNodes ?? [])]
  return [piece.parentNode ?? piece, siblings.indexOf(piece) + Number(!back)]
}

export function startPieces(surface: TextSurface): void {
  const focus = (): Place | null => {
    const selection = getSelection()
    return selection?.focusNode ? [selection.focusNode, selection.focusOffset] : null
  }
  const put = (place: Place, extend: boolean) => {
    if (extend) getSelection()?.extend(...place)
    else getSelection()?.collapse(...place)
  }
  const step = (event: KeyboardEvent, back: boolean) => {
    if (!event.shiftKey && getSelection()?.isCollapsed === false) return false
    const place = focus()
    const piece = place && pieceBeside(place, back)
    if (piece) return put(beyond(piece, back), event.shiftKey)
    const rowEnd = back && place ? rowEndBefore(place) : null
    if (rowEnd && pieceBeside(rowEnd, true)) return put(rowEnd, event.shiftKey)
    return !back && event.shiftKey && place ? extendPastLine(surface.root, place) : false
  }
  surface.onKey('ArrowLeft', event => step(event, true))
  surface.onKey('ArrowRight', event => step(event, false))

  const toEdge = (event: KeyboardEvent, back: boolean) => {
    const home = surface.lastRange?.startContainer
    const block = (home instanceof Element ? home : home?.parentElement)?.closest(`${BLOCK_SEL},${CELLS}`)
    if (!block?.querySelector('span[contenteditable],sup[contenteditable]')) return false
    // The browser alone would keep a selection that ends there already.
    if (!event.shiftKey) back ? getSelection()?.collapseToStart() : getSelection()?.collapseToEnd()
    getSelection()?.modify(event.shiftKey ? 'extend' : 'move', back ? 'backward' : 'forward', 'lineboundary')
    const line = lineAtCaret()
    let place = focus()
    // Some browsers end up inside the piece that stands at the edge.
    let piece = place && (pieceAround(place[0]) ?? pieceBeside(place, back))
    while (piece) {
      const box = piece.getBoundingClientRect()
      if (line && (box.top >= line.bottom || box.bottom <= line.top)) break
      place = beyond(piece, back)
      put(place, event.shiftKey)
      piece = pieceBeside(place, back)
    }
    return true
  }
  surface.onKey('Home', event => toEdge(event, true))
  surface.onKey('End', event => toEdge(event, false))

  surface.onInput('pieces', ({ inputType }, selected) => {
    const back = inputType === 'deleteContentBackward'
    if (!selected.collapsed || !(back || inputType === 'deleteContentForward')) return false
    const piece = pieceBeside([selected.startContainer, selected.startOffset], back)
    if (!piece) return false
    surface.checkpoint()
    const range = document.createRange()
    range.selectNode(piece)
    select(surface, removeRange(surface, range, back))
    surface.changed()
    return true
  })
}

/** The end of the row above, from directly behind its line break. Some browsers go past a piece that stands there. */
function rowEndBefore([node, offset]: Place): Place | null {
  const before =
    node instanceof Text ? (offset === 0 ? node.previousSibling : null) : node.childNodes[offset - 1]
  const home = before instanceof HTMLBRElement ? before.parentNode : null
  return home && before ? [home, [...home.childNodes].indexOf(before)] : null
}

/** From behind a piece that ends its line some browsers extend a selection backwards. */
function extendPastLine(root: Element, [node, offset]: Place): boolean {
  const block = blockIn(roomOf(root, node), node)
  const place = document.createRange()
  place.setStart(node, offset)
  if (!block || !pieceBeside([node, offset], true) || !isAtEdge(place, block, false)) return false
  const next = neighbourOf(root, block, false)
  if (next?.matches('table')) return false
  const line = next?.isContentEditable && caretInside(next, false)
  if (line) getSelection()?.extend(line.startContainer, line.startOffset)
  return true
}

/** The place behind a piece that ends its row of text, for a press on its second half or beside the row. */
export function behindPressed(block: Element, x: number, y: number): Range | null {
  const pieces = [...block.querySelectorAll('span[contenteditable],sup[contenteditable]')].filter(isPiece)
  if (pieces.length === 0) return null
  const line = document.createRange()
  line.setEnd(block, lineOf(block).length)
  line.setStart(block, 0)
  const boxes = [...line.getClientRects()]
  const far = (box: DOMRect) => Math.abs(middle(box) - y)
  const pressed = boxes.reduce((nearest, box) => (far(box) < far(nearest) ? box : nearest))
  const end = Math.max(...boxes.filter(box => isBeside(box, pressed)).map(({ right }) => right))
  const last = pieces.findLast(piece => {
    const box = piece.getBoundingClientRect()
    return box.right > end - 1 && x > box.left + box.width / 2 && isBeside(box, pressed)
  })
  return last ? caretAt(...beyond(last, false)) : null
}

const middle = ({ top, bottom }: DOMRect): number => (top + bottom) / 2

/** In one row of text. Marks of notes are small and stand high. */
const isBeside = (a: DOMRect, b: DOMRect): boolean =>
  [
    [a, b],
    [b, a],
  ].some(([one = a, other = b]) => one.top <= middle(other) && middle(other) <= one.bottom)

function lineAtCaret(): DOMRect | undefined {
  return getSelection()?.getRangeAt(0).getClientRects()[0]
}
