// One of the two ways in which text changes: whatever takes text out does it here. What is left on both sides of the
// range is joined. Tables, notes and other frames that the range holds only a part of lose text and stay.

import { h } from '../../shell/base/dom'
import { HINTS, OPEN, textOfMark } from '../model/file-marks'
import {
  blockIn,
  caretInside,
  isAtEdge,
  isBlank,
  isLine,
  nextAt,
  nextInLine,
  roomOf,
  withoutEmptyEnd,
} from '../model/lines'
import { wrapLooseLines } from '../model/loose-text'
import { BLOCK_SEL, isBlock, LISTS, PIECES, ROOMS } from '../model/pieces'
import { caretAt, select } from '../selection/select'
import { selectedCells } from '../selection/selected-cells'
import { browserCommand } from '../surface/browser-command'
import type { TextSurface } from '../surface/text-surface'
import { joinLines } from './join-lines'
import { joinSpaces } from './kept-spaces'
import { endangersMarks, hintAt, holdMarks } from './marked-text'
import { mendSpaces } from './spaces'

/**
 * Takes out what the range holds, in the middle of a change. Answers the caret with which the text goes on: where text
 * stays because somebody marked it as removed, behind it, or before it for a deletion that goes back.
 */
export function removeRange(surface: TextSurface, range: Range, back = false, isReplaced = false): Range {
  if (range.collapsed) return range
  const marked = surface.edits.keeps ? withWholeFrames(surface.root, range) : range
  const settleKept = holdMarks(marked.cloneRange(), isReplaced)
  if (surface.edits.remove(marked))
    return settleKept(
      back
        ? caretAt(marked.startContainer, marked.startOffset)
        : caretAt(marked.endContainer, marked.endOffset),
      true,
    )
  const held = narrowed(surface.root, range)
  const settleMarks = holdMarks(held, isReplaced)
  const tellTaken = surface.edits.take(held)
  const caret = settleMarks(removeIn(surface, roomOf(surface.root, held.commonAncestorContainer), held))
  tellTaken(caret)
  return caret
}

/**
 * Takes out what is selected, and leaves the caret there. Of selected cells the frames stay. `whole`: a paragraph that is
 * selected up to the start of the next one goes with its line; else that stays for what comes in its place.
 */
export function removeSelected(surface: TextSurface, back = false, whole = false): void {
  const selection = getSelection()
  if (!selection?.rangeCount || selection.isCollapsed) return
  const cells = selectedCells(surface)?.cells ?? []
  for (const cell of cells) emptyRoom(surface, cell)
  const caret = cells[0]
    ? caretInside(cells[0], true)
    : removeRange(surface, chosen(surface, selection.getRangeAt(0), whole), back, !whole)
  select(surface, caret)
}

/** The same for text that comes now: it also takes the place of a hint. */
export function makeRoom(surface: TextSurface): void {
  const selection = getSelection()
  const hint = selection?.rangeCount ? hintAt(selection.getRangeAt(0)) : undefined
  if (hint) select(surface, hint)
  removeSelected(surface)
}

export function emptyRoom(surface: TextSurface, room: Element): void {
  const content = document.createRange()
  content.selectNodeContents(room)
  if (content.collapsed || surface.edits.remove(content)) return
  for (const hint of room.querySelectorAll(HINTS)) hint.removeAttribute('data-hint')
  if (room.matches(HINTS)) room.removeAttribute('data-hint')
  // A field that is all of a cell stays to be filled again.
  const field = [...room.querySelectorAll('data')].findLast(mark => textOfMark(mark) === textOfMark(room))
  if (field && textOfMark(field)) field.replaceChildren(OPEN)
  else room.replaceChildren(h('br'))
}

/** Ends that stand beside paragraphs and lists go into them; beside a table they stay. */
function narrowed(root: Element, range: Range): Range {
  const held = range.cloneRange()
  const opens = (around: Node, node: Node | undefined): node is Element =>
    (around === root || !(around instanceof Element && isLine(around)) || around.matches(ROOMS)) &&
    node instanceof Element &&
    node.matches(`${BLOCK_SEL},${LISTS}`) &&
    !node.matches(ROOMS)
  for (
    let at = held.startContainer, next = at.childNodes[held.startOffset];
    opens(at, next);
    next = at.childNodes[0]
  ) {
    at = next
    held.setStart(at, 0)
  }
  for (
    let at = held.endContainer, last = at.childNodes[held.endOffset - 1];
    opens(at, last);
    last = at.lastChild ?? undefined
  ) {
    at = last
    held.setEnd(at, at.childNodes.length)
  }
  return held
}

/** Where whole paragraphs are selected, the one in which the selection only just arrives isn't joined to them. */
function chosen({ root }: TextSurface, range: Range, whole: boolean): Range {
  if (range.startContainer === root && range.endContainer === root) return withFixedEnds(root, range)
  if (whole) return range
  const start = blockIn(roomOf(root, range.startContainer), range.startContainer)
  return start && isAtEdge(range, start, true) ? withoutEmptyEnd(root, range) : range
}

/**
 * The browser can't select contents at the very beginning or end of a text, but who selects everything means them too.
 * Notes go by themselves, with their marks.
 */
function withFixedEnds(root: Element, range: Range): Range {
  const blocks = [...root.children]
  const isFixed = (block: Element) => block.matches('[contenteditable="false"]')
  const wide = range.cloneRange()
  const [first, last] = [blocks.find(block => !isFixed(block)), blocks.findLast(block => !isFixed(block))]
  if (!first || !last || range.comparePoint(first, 0) || range.comparePoint(last, last.childNodes.length))
    return range
  const [top, bottom] = [blocks[0], blocks.findLast(block => !block.matches('.notes,.cmt-store'))]
  if (top) wide.setStartBefore(top)
  if (bottom) wide.setEndAfter(bottom)
  return wide
}

/** Ends in a table or another frame of which the range holds all the text go out of it. */
function withWholeFrames(root: Element, range: Range): Range {
  const room = roomOf(root, range.commonAncestorContainer)
  const [first, last] = [range.startContainer, range.endContainer].map(end => frameAround(room, end))
  const wide = range.cloneRange()
  if (first === last) return wide
  if (first && isEmpty(first, 0, range.startContainer, range.startOffset)) wide.setStartBefore(first)
  if (last && isEmpty(range.endContainer, range.endOffset, last, last.childNodes.length))
    wide.setEndAfter(last)
  return wide
}

/** Removes in the room that both ends share. */
function removeIn(surface: TextSurface, room: Element, range: Range): Range {
  const first = frameAround(room, range.startContainer)
  const last = frameAround(room, range.endContainer)
  if (!first && !last) return removeStretch(surface, room, range)
  const caret = caretAt(range.startContainer, range.startOffset)
  const between = withWholeFrames(surface.root, range)
  const cut = new Set<Element>()
  if (first?.contains(between.startContainer)) {
    cut.add(first)
    between.setStartAfter(first)
  }
  if (last?.contains(between.endContainer)) {
    cut.add(last)
    between.setEndBefore(last)
  }
  for (const inner of [...cut].flatMap(roomsIn)) {
    const part = partIn(range, inner)
    if (part) removeIn(surface, inner, part)
  }
  if (first !== last && !between.collapsed) {
    const end = removeStretch(surface, room, narrowed(surface.root, between))
    if (!first || !cut.has(first)) return end
  }
  return caret
}

/** The outermost table or other frame around a node, inside the room. */
function frameAround(room: Element, node: Node): Element | null {
  let frame: Element | null = null
  for (let at: Node | null = node; at && at !== room; at = at.parentNode)
    if (at instanceof Element && at.matches(`table,${ROOMS}`)) frame = at
  return frame
}

/** The texts of its own that a frame holds; those that the editor writes itself aren't touched. */
function roomsIn(frame: Element): Element[] {
  if (frame.matches('.toc,.cmt-store')) return []
  const rooms = [...frame.querySelectorAll(ROOMS)].filter(
    room => room.parentElement?.closest(`table,${ROOMS}`) === frame,
  )
  return rooms.length > 0 ? rooms : [frame]
}

function partIn(range: Range, inner: Element): Range | null {
  if (!range.intersectsNode(inner)) return null
  const part = document.createRange()
  part.selectNodeContents(inner)
  if (inner.contains(range.startContainer)) part.setStart(range.startContainer, range.startOffset)
  if (inner.contains(range.endContainer)) part.setEnd(range.endContainer, range.endOffset)
  return part.collapsed ? null : part
}

function isEmpty(...[from, start, to, end]: [Node, number, Node, number]): boolean {
  const range = document.createRange()
  range.setStart(from, start)
  range.setEnd(to, end)
  return !range.toString()
}

/** Removes a range whose ends lie in no deeper room. */
function removeStretch(surface: TextSurface, room: Element, range: Range): Range {
  if (isNothing(range)) return range
  if (isOneNode(range)) {
    const isJoined = holdsBreak(range)
    range.deleteContents()
    const caret = settled(room, range)
    if (isJoined) joinSpaces(caret)
    return caret
  }
  if (isPlain(room, range)) {
    for (const piece of piecesIn(range)) piece.remove()
    if (isNothing(range)) return settled(room, range)
    if (endangersMarks(range)) {
      range.deleteContents()
      return settled(room, range)
    }
    // The browser minds the spaces at the ends, and the formats that hold for what is typed next.
    select(surface, range)
    const line = blockIn(room, range.startContainer) ?? room
    const breaks = line.querySelectorAll('br').length
    const isJoined = holdsBreak(range)
    browserCommand('delete')
    const caret = getSelection()?.getRangeAt(0).cloneRange() ?? range
    if (isJoined) joinSpaces(caret)
    // Some browsers take a line that holds nothing but tabs or marks for an empty one, and keep it open.
    const filler = nextAt(caret.startContainer, caret.startOffset)
    if (filler instanceof HTMLBRElement && nextInLine(filler) && line.querySelectorAll('br').length > breaks)
      filler.remove()
    return caret
  }
  const held = inParagraphs(surface, range)
  const first = blockIn(room, held.startContainer)
  const last = blockIn(room, held.endContainer)
  held.deleteContents()
  if (first && last && first !== last) return settled(room, caretAt(...joinLines(first, last)))
  const left = first ?? last
  if (left && isBlank(left)) left.replaceChildren(h('br'))
  if (left) return first ? caretAt(held.startContainer, held.startOffset) : caretAt(left, 0)
  return caretBeside(room, held)
}

/** Sees to the line from which something was taken. */
function settled(room: Element, range: Range): Range {
  const line = blockIn(room, range.startContainer) ?? room
  range.collapse(true)
  if (isBlank(line)) line.replaceChildren(h('br'))
  else mendSpaces(range)
  return range
}

/** A tab, a picture or a page break by itself. */
const isOneNode = ({ startContainer, startOffset, endContainer, endOffset }: Range): boolean =>
  startContainer === endContainer &&
  endOffset - startOffset === 1 &&
  startContainer.childNodes[startOffset] instanceof Element

/** Only the way into a list or a link lies in it. */
const isNothing = (range: Range): boolean =>
  !range.toString() && isInOneBlock(range) && !range.cloneContents().querySelector(`br,${PIECES}`)

const isInOneBlock = ({ commonAncestorContainer: common }: Range): boolean =>
  common instanceof Text || ![...common.childNodes].some(isBlock)

const holdsBreak = (range: Range): boolean => range.cloneContents().querySelector('br') !== null

/** The range holds nothing but letters of one line. */
export function isInOneLine({ root }: TextSurface, range: Range): boolean {
  const room = roomOf(root, range.startContainer)
  return (
    room === roomOf(root, range.endContainer) &&
    isPlain(room, range) &&
    piecesIn(range).length === 0 &&
    !holdsBreak(range)
  )
}

/** Marks of notes, tabs and fields. The browser would give their looks to what is typed in their place. */
function piecesIn(range: Range): Element[] {
  const { commonAncestorContainer: common } = range
  return common instanceof Element
    ? [...common.querySelectorAll('sup[contenteditable],span[contenteditable]')].filter(piece =>
        range.intersectsNode(piece),
      )
    : []
}

function isPlain(room: Element, range: Range): boolean {
  const { startContainer, endContainer, commonAncestorContainer: common } = range
  if (startContainer === endContainer && startContainer instanceof Text) return true
  return (
    blockIn(room, startContainer) === blockIn(room, endContainer) &&
    ![...common.childNodes].some(node => isBlock(node) && range.intersectsNode(node))
  )
}

/** Loose lines that the range touches get a paragraph first. */
function inParagraphs({ root }: TextSurface, range: Range): Range {
  const { startContainer, startOffset, endContainer, endOffset } = range
  if (!wrapLooseLines(root, range)) return range
  const wrapped = document.createRange()
  wrapped.setStart(startContainer, Math.min(startOffset, lengthOf(startContainer)))
  wrapped.setEnd(endContainer, Math.min(endOffset, lengthOf(endContainer)))
  return narrowed(root, wrapped)
}

const lengthOf = (node: Node) => (node instanceof Text ? node.length : node.childNodes.length)

/** Where whole blocks went, the caret goes into the next one or the one before; an empty room gets a paragraph. */
function caretBeside(room: Element, { startContainer, startOffset }: Range): Range {
  const next = startContainer.childNodes[startOffset]
  const before = startContainer.childNodes[startOffset - 1]
  if (next instanceof Element && next.matches(BLOCK_SEL)) return caretAt(next, 0)
  if (before instanceof Element && before.matches(BLOCK_SEL)) return caretAt(before, before.childNodes.length)
  const paragraph = h('p', null, h('br'))
  if (isBlank(room)) room.replaceChildren(paragraph)
  else startContainer.insertBefore(paragraph, next ?? null)
  return caretAt(paragraph, 0)
}
