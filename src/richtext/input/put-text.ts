// Text that comes in at the caret or in place of other text, without markup.

import type { TextPiece } from '../../language/scripts/text-nodes'
import { h } from '../../shell/base/dom'
import { settleCaret } from '../caret/near-line'
import { isBehindLastPiece } from '../caret/pieces'
import { closeFilled } from '../model/file-marks'
import { isUnseenBreak, nextInLine } from '../model/lines'
import { BLOCKS, CELLS, isInline, LOOKS } from '../model/pieces'
import { takePendingFormats } from '../selection/pending-formats'
import { caretAt, select } from '../selection/select'
import { rangeOf } from '../selection/text-runs'
import { browserCommand } from '../surface/browser-command'
import type { TextSurface } from '../surface/text-surface'
import { partLine } from './part-line'
import { makeRoom, removeSelected } from './remove-range'
import { mendSpaces } from './spaces'

/** Types a text in place of the selection as one undoable change. */
export function insertTyped(surface: TextSurface, text: string): void {
  if (!surface.root.isContentEditable) return
  surface.restoreSel()
  surface.checkpoint()
  typeText(surface, text)
  surface.changed()
}

/** Types a text in place of the selection, in the middle of a change. It takes the formats chosen at the caret. */
export function typeText(surface: TextSurface, text: string): void {
  const putFormats = takePendingFormats()
  makeRoom(surface)
  settleCaret(surface)
  const range = getSelection()?.getRangeAt(0).cloneRange()
  if (!range) return
  if (!surface.edits.watched && !isBehindLastPiece(range)) {
    putFormats()
    browserCommand('insertText', text)
    closeFilled(getSelection()?.anchorNode ?? null)
    return
  }
  surface.edits.place(range)
  putLetters(range, text)
  select(surface, range)
  putFormats()
  const typed = getSelection()?.getRangeAt(0).cloneRange() ?? range
  // For raised and lowered letters some browsers leave a caret behind them.
  if (typed.collapsed && typed.endContainer instanceof Text)
    typed.setStart(typed.endContainer, Math.max(0, typed.endOffset - text.length))
  surface.edits.insert(typed)
  closeFilled(typed.endContainer)
  typed.collapse(false)
  select(surface, typed)
}

/** Begins a new paragraph or a new line in it in place of the selection, in the middle of a change. */
export function typeBreak(surface: TextSurface, kind: 'insertParagraph' | 'insertLineBreak'): void {
  const { edits } = surface
  const putFormats = takePendingFormats()
  removeSelected(surface)
  settleCaret(surface)
  const range = getSelection()?.getRangeAt(0).cloneRange()
  if (!range) return
  const isEnd = kind === 'insertParagraph' && !isInLooseText(range)
  edits.place(range, isEnd)
  select(surface, range)
  if (isEnd) {
    const tellParted = edits.part(range)
    partLine()
    tellParted()
    putFormats()
    return
  }
  const line = h('br')
  range.insertNode(line)
  // At the end of its line a break isn't seen until something stands behind it.
  if (isUnseenBreak(line)) line.after(h('br'))
  keepSpacesBeside(line)
  range.selectNode(line)
  edits.insert(range)
  range.collapse(false)
  select(surface, range)
  putFormats()
}

/** Where a line breaks a space is seen only when it doesn't break. */
function keepSpacesBeside(line: HTMLBRElement): void {
  const [before, behind] = [nodeBeside(line, true), nodeBeside(line, false)]
  if (before?.data.endsWith(' ')) before.replaceData(before.length - 1, 1, '\u00a0')
  if (behind?.data.startsWith(' ')) behind.replaceData(0, 1, '\u00a0')
}

/** A cell may hold its text without a paragraph. There a new one is a new line. */
const isInLooseText = ({ startContainer: node }: Range): boolean =>
  (node instanceof Element ? node : node.parentElement)?.closest(`${BLOCKS},${CELLS}`)?.matches(CELLS) ??
  false

/**
 * Writes letters at a caret, which then holds them. At the edge of a formatted or marked word the browser would choose
 * the element that they go into.
 */
function putLetters(caret: Range, text: string): void {
  const { startContainer: home, startOffset: start } = caret
  const node = home instanceof Text ? home : document.createTextNode('')
  if (node !== home) {
    caret.insertNode(node)
    // The line break that kept an empty line open
    const next = nextInLine(node)
    if (isUnseenBreak(next)) next.remove()
  }
  const at = node === home ? start : 0
  const before = (at < 2 ? textBeside(node, true) : '') + node.data.slice(0, at)
  // A space is seen at the end of a line only when it doesn't break, and otherwise is to break.
  const goesOn = at > 0 && /\S\u00a0$/.test(before) && /^\S/.test(text)
  if (goesOn) node.replaceData(at - 1, 1, ' ')
  const behind = node.data.slice(at) || textBeside(node, false)
  const isSeen = text !== ' ' || (/\S$/.test(before) && /^\S/.test(behind))
  node.insertData(at, isSeen ? text : '\u00a0')
  caret.setStart(node, at)
  caret.setEnd(node, at + text.length)
}

/** The text that goes on from this one in its line, whatever formats or marks it. */
const textBeside = (text: Text, back: boolean): string => nodeBeside(text, back)?.data ?? ''

function nodeBeside(place: Node, back: boolean): Text | undefined {
  const line = place.parentElement?.closest(`${BLOCKS},${CELLS}`)
  if (!line) return
  const nodes = document.createTreeWalker(line)
  nodes.currentNode = place
  const step = () => (back ? nodes.previousNode() : nodes.nextNode())
  for (let node = step(); node && (node instanceof Text || isInline(node)); node = step())
    if (node instanceof Text && node.data) return node
}

/**
 * Writes other text in place of a stretch, in the middle of a change and wherever the focus is. It gets the looks of the
 * stretch's first letter. Answers the place behind it.
 */
export function replaceText(
  surface: TextSurface,
  pieces: readonly TextPiece[],
  text: string,
): [node: Node, offset: number] {
  const [first, ...others] = pieces
  if (!first) return [surface.root, 0]
  if (surface.edits.watched) return replaceWatched(surface, rangeOf(pieces), text)
  for (const { node, start, end } of others) {
    node.deleteData(start, end - start)
    dropEmpty(node)
  }
  first.node.replaceData(first.start, first.end - first.start, text)
  const behind: [Node, number] = [first.node, first.start + text.length]
  if (!text) mendSpaces(caretAt(...behind))
  return behind
}

const wordsIn = (text: string): RegExpExecArray[] => [...text.matchAll(/\S+/g)]

/**
 * Writes the text of a piece in other signs: in capitals, in another alphabet. Where removed text has to stay only the
 * words that differ are replaced. Pieces of one text are to be written from the last to the first.
 */
export function rewriteText(surface: TextSurface, piece: TextPiece, text: string): void {
  const { node, start, end } = piece
  if (!surface.edits.keeps || surface.edits.isFresh(node)) {
    node.replaceData(start, end - start, text)
    return
  }
  if (node.parentElement?.closest('del')) return
  const [old, fresh] = [wordsIn(node.data.slice(start, end)), wordsIn(text)]
  if (old.length !== fresh.length) replaceText(surface, [piece], text)
  else
    for (const [index, { 0: word, index: at }] of [...old.entries()].reverse()) {
      const written = fresh[index]?.[0] ?? word
      const from = start + at
      if (written !== word) replaceText(surface, [{ node, start: from, end: from + word.length }], written)
    }
}

function replaceWatched(surface: TextSurface, range: Range, text: string): [Node, number] {
  const { edits } = surface
  if (!edits.remove(range)) range.deleteContents()
  range.collapse(false)
  edits.place(range)
  putLetters(range, text)
  edits.insert(range)
  return [range.endContainer, range.endOffset]
}

/** Elements that only dressed the text go with it. */
function dropEmpty(text: Text): void {
  let gone: ChildNode = text
  while (!gone.textContent && gone.parentElement?.matches(LOOKS) && gone.parentNode?.childNodes.length === 1)
    gone = gone.parentElement
  if (!gone.textContent) gone.remove()
}
