// Steps over tabs, marks of notes and fields, and their deletion: what the browser's own keys don't do beside them.
import { beyond, type Place, pieceAround, pieceBeside } from '../caret/pieces'
import { removeRange } from '../input/remove-range'
import { blockIn, caretInside, isAtEdge, neighbourOf, roomOf } from '../model/lines'
import { BLOCK_SEL, CELLS } from '../model/pieces'
import { select } from '../selection/select'
import type { TextSurface } from '../surface/text-surface'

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
    const from = focus()
    getSelection()?.modify(event.shiftKey ? 'extend' : 'move', back ? 'backward' : 'forward', 'lineboundary')
    let place = focus()
    // Past a field that ends its line they go on to the next one.
    const edge = from && place && edgePassed(block, from, place, back)
    if (edge) return put([edge.startContainer, edge.startOffset], event.shiftKey)
    const line = lineAtCaret()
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

/** The edge of the line that a caret has left on its way from one place to another. */
function edgePassed(block: Element, from: Place, to: Place, back: boolean): Range | undefined {
  const way = document.createRange()
  way.setStart(...(back ? to : from))
  way.setEnd(...(back ? from : to))
  const breaks = [...block.querySelectorAll('br')].filter(one => way.intersectsNode(one))
  const passed = back ? breaks.at(-1) : breaks[0]
  if (!passed) return block.contains(to[0]) ? undefined : caretInside(block, !back)
  const edge = document.createRange()
  edge.selectNode(passed)
  edge.collapse(!back)
  return edge
}

function lineAtCaret(): DOMRect | undefined {
  return getSelection()?.getRangeAt(0).getClientRects()[0]
}
