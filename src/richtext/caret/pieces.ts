// Tabs, marks of notes and fields are one thing for the caret. At the end of a line the browser's own keys don't reach
// the place behind them, and it takes a letter for the piece; `keys/piece-keys.ts` steps over them and deletes them.

import { lineOf, nextAt } from '../model/lines'
import { isBlock, isInline } from '../model/pieces'
import { caretAt } from '../selection/select'

export type Place = [node: Node, offset: number]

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

/** Whether the caret, or what is selected, has a piece on either side. */
export const isBesidePiece = ({ startContainer, startOffset, endContainer, endOffset }: Range): boolean =>
  Boolean(pieceBeside([startContainer, startOffset], true) ?? pieceBeside([endContainer, endOffset], false))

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
