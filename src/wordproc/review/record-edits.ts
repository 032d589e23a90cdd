// Turns edits into tracked changes: deleted text stays and is marked, inserted text is marked as it comes in. What the
// reviewer has inserted and nobody has accepted yet is deleted for real.
//
// New paragraphs are no changes by themselves, so taking back one that has just been made isn't either. Text that is
// written into a new paragraph carries it: it goes with the text when that is rejected.
import { endOf, lastLines, lineAround } from '../../richtext/input/changed-ends'
import type { EditWatcher } from '../../richtext/input/edits'
import { isBlank, lineOf, neighbourOf } from '../../richtext/input/lines'
import { mendSpaces } from '../../richtext/input/put-text'
import { BLOCK_SEL, BREAKS, INLINE } from '../../richtext/model/pieces'
import { $$, h } from '../../shell/ui/dom'
import { type Piece, piecesIn, wrap } from '../comments/marked-text'
import { me, nowIso } from '../comments/reviewer'
import type { Editor } from '../editing/editor'
import {
  changeAround,
  changeEnd,
  isBy,
  joinChanged,
  joinNeighbours,
  lineBehind,
  linesIn,
  newChange,
  rowsIn,
} from './changes'

export interface Recorder extends Required<EditWatcher> {
  /** The caret stands in a paragraph that has just been parted from the one before. */
  parted(line: Element): void
}

export function createRecorder(editor: Editor): Recorder {
  /** Paragraphs that came to be while changes were tracked. */
  const fresh = new WeakSet<Element>()

  /** True when the end is deleted but stays. An empty line that is deleted by itself goes for real. */
  function removeEnd(line: Element, author: string, isAlone: boolean): boolean {
    const next = lineBehind(editor, line)
    if (!next) return false
    if (endOf(line, 'del')) return true
    const end = endOf(line, 'ins') ?? null
    const isEmptyLine = isEmpty(line) ? isAlone || fresh.has(line) : isAlone && isEmpty(next)
    if (isEmptyLine || fresh.has(next) || isBy(end, 'ins', author)) {
      // A new line that is taken in leaves its end to this one.
      if (!fresh.has(next)) end?.removeAttribute('data-end')
      joinChanged(line, next)
      return false
    }
    changeEnd(line, 'del', author)
    return true
  }

  /** Text that is written into a new paragraph inserts its end as well, and into the last one the end before it. */
  function carryLine(line: Element | null, author: string): void {
    if (!line || !fresh.delete(line)) return
    if (!lineOf(line).every(node => isBlank(node) || isBy(node, 'ins', author))) return
    const before = neighbourOf(editor.root, line, true)
    if (lineBehind(editor, line)) changeEnd(line, 'ins', author)
    else if (before && lineBehind(editor, before) === line) changeEnd(before, 'ins', author)
  }

  function markInserted(range: Range, author: string): void {
    // Text that was moved here brings its changes along.
    for (const change of new Set(piecesIn(range).map(changeAround)))
      if (change?.localName === 'del') change.remove()
      else if (change && !isBy(change, 'ins', author))
        Object.assign(change.dataset, { a: author, d: nowIso() })
    const pieces = piecesIn(range)
    const lines = linesIn(editor, range)
    for (const piece of pieces)
      if (!changeAround(piece)) joinNeighbours(wrap(piece, newChange('ins', author)))
    for (const line of lines.slice(0, -1)) if (lineBehind(editor, line)) changeEnd(line, 'ins', author)
    const [first, last] = [pieces[0], pieces.at(-1)]
    if (first instanceof Text) range.setStart(first, 0)
    else if (first) range.setStartBefore(first)
    if (last instanceof Text) range.setEnd(last, last.length)
    else if (last) range.setEndAfter(last)
    // One text for all that is typed in a row
    if (last) changeAround(last)?.normalize()
  }

  return {
    parted(line) {
      fresh.add(line)
      // What was parted goes on in the new line, even where no text is left of it.
      for (const change of $$('ins,del', line))
        if (!change.textContent && !change.querySelector('img') && !change.dataset.end)
          change.replaceWith(...change.childNodes)
      const before = neighbourOf(editor.root, line, true)
      if (!before) return
      if (isEmpty(before)) fresh.add(before)
      // A deleted end is still that of the whole, not the new one in its middle.
      const end = endOf(before, 'del')
      if (!end) return
      if (!endOf(line, 'del')) line.append(end.cloneNode())
      end.removeAttribute('data-end')
      if (!end.hasChildNodes()) end.remove()
    },

    remove(range) {
      const author = me()
      const lines = linesIn(editor, range)
      const rows = rowsIn(range)
      const pieces = piecesIn(range)
      // A line break or a page break by itself is no text.
      if (lines.length < 2 && pieces.every(piece => piece.nodeName === 'BR') && !holdsText(range))
        return false
      const kept: Piece[] = []
      for (const piece of pieces) {
        const change = changeAround(piece)
        if (isBy(change, 'ins', author)) {
          const line = lineAround(piece)
          if (line && dropPiece(piece)) fresh.add(line)
          continue
        }
        if (change?.localName !== 'del') joinNeighbours(wrap(piece, newChange('del', author)))
        kept.push(piece)
      }
      if (kept.length < pieces.length)
        for (const toStart of [true, false]) {
          const place = range.cloneRange()
          place.collapse(toStart)
          mendSpaces(place)
        }
      for (const line of lines) keepOpen(line)
      for (const row of rows)
        if (kept.some(piece => row.contains(piece)))
          for (const line of lastLines(row)) changeEnd(line, 'del', author)
      if (rows.length > 0 && kept.length === 0) return false
      const ends = lines
        .slice(0, -1)
        .reverse()
        .filter(line => line.isConnected && removeEnd(line, author, kept.length === 0))
      setAround(range, kept, lines)
      if (kept.length === 0 && ends.length === 0) range.collapse(true)
      // What is written next doesn't belong into rows that go.
      const behind = rows.at(-1)?.closest('table')?.nextElementSibling
      if (behind?.matches(BLOCK_SEL) && rows.at(-1)?.contains(range.endContainer)) range.setEnd(behind, 0)
      return true
    },

    place(caret) {
      const author = me()
      for (
        let change = changeAround(caret.startContainer);
        change && !isBy(change, 'ins', author) && editor.root.contains(change);
        change = changeAround(caret.startContainer)
      )
        leave(caret, change)
    },

    insert(range) {
      const author = me()
      const { commonAncestorContainer: common } = range
      const isTyping = common instanceof Text && isBy(changeAround(common), 'ins', author)
      if (!isTyping) markInserted(range, author)
      carryLine(lineAround(common), author)
    },
  }
}

const isEmpty = (line: Element): boolean => lineOf(line).every(node => isBlank(node) && !isChangedEnd(node))

const isChangedEnd = (node: Node): boolean => node instanceof HTMLElement && Boolean(node.dataset.end)

/** Locked text is text as well: it stays where it is. */
function holdsText(range: Range): boolean {
  const { startContainer, startOffset, endContainer, endOffset } = range
  const only = startContainer === endContainer && endOffset - startOffset === 1
  const node = startContainer.childNodes[startOffset]
  if (only && node instanceof Element && node.matches(BREAKS)) return false
  return Boolean(range.toString() || range.cloneContents().querySelector('sup[class],.fld,.seq'))
}

const CONTENT = 'br,img,sup[class],.tab,.mf,.fld,.seq'

/** Removes a piece and the elements that held nothing else; true when the end of its line was inserted with it. */
function dropPiece(piece: Piece): boolean {
  let gone: Element | Text = piece
  let hadEnd = false
  for (let around = piece.parentElement; around?.matches(INLINE); around = gone.parentElement) {
    const others = [...around.childNodes].some(
      node => node !== gone && (node.textContent || (node instanceof Element && node.matches(CONTENT))),
    )
    if (others) break
    hadEnd ||= Boolean(around.dataset.end)
    gone = around
  }
  gone.remove()
  return hadEnd
}

/** A line without anything in it needs a break to be seen. */
function keepOpen(line: Element): void {
  if (line.isConnected && lineOf(line).every(node => isBlank(node) && node.nodeName !== 'BR'))
    line.prepend(h('br'))
}

/** Sets the range around what stays, so that the caret goes before or behind all of it and doesn't walk through. */
function setAround(range: Range, kept: readonly Piece[], lines: readonly Element[]): void {
  const [first, last] = [kept[0], kept.at(-1)]
  const [from, to] = [changeAround(first ?? null), changeAround(last ?? null)]
  const end = range.cloneRange()
  if (from) range.setStartBefore(from)
  // Nothing of the last line was taken but its beginning.
  if (last && lines.at(-1)?.isConnected && !lines.at(-1)?.contains(last))
    range.setEnd(end.endContainer, end.endOffset)
  else if (to) range.setEndAfter(to)
}

/** Takes a caret out of a change: behind deleted text, and between the halves of what somebody else inserted. */
function leave(caret: Range, change: HTMLElement): void {
  const before = caret.cloneRange()
  before.setStart(change, 0)
  const behind = caret.cloneRange()
  behind.setEnd(change, change.childNodes.length)
  if (!before.toString() && !hasPieces(before)) caret.setStartBefore(change)
  else if (change.localName === 'del' || (!behind.toString() && !hasPieces(behind)))
    caret.setStartAfter(change)
  else {
    behind.setEndAfter(change)
    const rest = behind.extractContents()
    change.removeAttribute('data-end')
    change.after(rest)
    caret.setStartAfter(change)
  }
  caret.collapse(true)
}

const hasPieces = (range: Range): boolean => $$(CONTENT, range.cloneContents()).length > 0
