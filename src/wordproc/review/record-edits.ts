// Turns edits into tracked changes: deleted text stays and is marked, inserted text is marked as it comes in. What the
// reviewer has inserted and nobody has accepted yet is deleted for real.
//
// A new paragraph is the end of a line that came in. Where it stands alone its own end carries it, otherwise the end at
// which the old one was parted.

import { mendSpaces } from '../../richtext/input/spaces'
import { type ChangeKind, endOf, endsOf, lastLines, lineAround } from '../../richtext/model/changed-ends'
import { isMark, keepEmptied } from '../../richtext/model/file-marks'
import {
  caretInside,
  isAtEdge,
  isBlank,
  isUnseenBreak,
  lineOf,
  neighbourOf,
  roomOf,
} from '../../richtext/model/lines'
import { BLOCK_SEL, BREAKS, CELLS, LISTS } from '../../richtext/model/pieces'
import type { EditWatcher } from '../../richtext/surface/edits'
import { $$, h } from '../../shell/base/dom'
import { type Piece, piecesIn, unwrap, wrap } from '../comments/marked-text'
import { me, nowIso } from '../comments/reviewer'
import type { Editor } from '../editing/editor'
import {
  changeAround,
  changeEnd,
  dropEnd,
  dropRow,
  goneWith,
  isBeforeRows,
  isBy,
  isInserted,
  joinChanged,
  joinNeighbours,
  lineBehind,
  linesIn,
  newChange,
  putEnd,
  rowsIn,
} from './changes'
import { isStruckOut, isStruckText, openLine, takePlace } from './struck-lines'
import { isBesideText, sayUnmarked, sayUnmarkedIn, settleUnmarked } from './unmarked'

export function createRecorder(editor: Editor): Required<EditWatcher> {
  /** True when the end is deleted but stays. */
  function removeEnd(line: Element, rows: ReadonlySet<Element | null>, author: string): boolean {
    if (endOf(line, 'del')) return true
    const next = lineBehind(editor, line)
    if (!next) {
      if (!isBeforeRows(editor, line, rows)) return false
      changeEnd(line, 'del', author)
      return true
    }
    const [own, behind] = [endOf(line, 'ins'), endOf(next, 'ins')]
    // Where the line behind came in as a whole, this one keeps the end that it had.
    const isNextNew =
      isBy(behind, 'ins', author) && lineOf(next).every(node => isBlank(node) || isBy(node, 'ins', author))
    if (isNextNew || isBy(own, 'ins', author)) {
      joinChanged(line, next, isNextNew ? line : next)
      return false
    }
    changeEnd(line, 'del', author)
    return true
  }

  /** An empty paragraph that came in goes as a whole; false leaves anything else to the browser. */
  function removeNewLine(line: Element | undefined, range: Range, author: string): boolean {
    const next = line && isBy(endOf(line, 'ins'), 'ins', author) && lineBehind(editor, line)
    if (!next || !isBlank(line)) return false
    joinChanged(line, next)
    range.setStart(line.isConnected ? line : next, 0)
    range.collapse(true)
    return true
  }

  /** What comes in now stands for what was just removed. */
  let isReplacing = false

  /** The changed ends of the line in which something is about to come in. */
  let endsThere: HTMLElement[] = []

  /** Marks of the file around the place: what comes in is their text, and others come with it. */
  let marksThere: readonly Element[] = []

  function markInserted(range: Range, author: string): void {
    // Text that was moved here brings its changes along.
    for (const change of new Set(piecesIn(range).map(changeAround)))
      if (change?.localName === 'del') change.remove()
      else if (change && !isBy(change, 'ins', author))
        Object.assign(change.dataset, { a: author, d: nowIso() })
    const own = onlyBlock(range)
    const pieces = piecesIn(range)
    const lines = linesIn(editor, range)
    const rows = rowsIn(range)
    const inRows = new Set<Element | null>(rows)
    for (const piece of pieces)
      if (!changeAround(piece)) joinNeighbours(wrap(piece, newChange('ins', author)))
    for (const mark of marksWith(pieces)) if (!marksThere.includes(mark)) comeWith(mark)
    // The line into which it came keeps its end, which is now behind all of it. A table has none.
    const lastLine = lines.findLast(line => !inRows.has(line.closest('tr')))
    // Text that was copied out of a new paragraph brings no end along.
    const copied =
      lastLine && !endsThere.some(({ localName }) => localName === 'ins') && endOf(lastLine, 'ins')
    if (copied) dropEnd(copied)
    // Paragraphs in place of one that is struck out take its place with its end.
    const [first] = lines
    const isInPlace =
      first !== lastLine && endsThere.length === 0 && isStruckText(first) && lastLine && isInserted(lastLine)
    if (isInPlace) {
      changeEnd(first, 'del', author)
      changeEnd(lastLine, 'ins', author)
    }
    for (const line of lines.slice(0, -1)) {
      if (line === lastLine || (isInPlace && line === first)) continue
      for (const end of endsOf(line)) dropEnd(end)
      if (lineBehind(editor, line) || isBeforeRows(editor, line, inRows)) changeEnd(line, 'ins', author)
    }
    if (lastLine && lastLine === own) changeEnd(lastLine, 'ins', author)
    else if (lastLine)
      for (const end of endsThere) if (!endOf(lastLine, end.localName as ChangeKind)) putEnd(lastLine, end)
    for (const row of rows) for (const line of lastLines(row)) changeEnd(line, 'ins', author)
    const [start, last] = [pieces[0], pieces.at(-1)]
    if (start instanceof Text) range.setStart(start, 0)
    else if (start) range.setStartBefore(start)
    if (last instanceof Text) range.setEnd(last, last.length)
    else if (last) range.setEndAfter(last)
    // One text for all that is typed in a row
    if (last) changeAround(last)?.normalize()
  }

  return {
    part: caret => partLine(editor, caret, fresh => changeEnd(fresh, 'ins', me())),

    // What goes for good was marked before.
    take: () => () => undefined,

    unmarked: sayUnmarked,

    isFresh: text => isBy(changeAround(text), 'ins', me()),

    remove(range) {
      if (isBesideText(range)) {
        sayUnmarked('beside')
        return false
      }
      if (!range.collapsed) sayUnmarkedIn(range)
      isReplacing = true
      queueMicrotask(() => {
        isReplacing = false
      })
      const author = me()
      const lines = linesIn(editor, range)
      const { startContainer, endContainer } = range
      const start = range.cloneRange()
      start.collapse(true)
      // Of a table that the range cuts all cells stay.
      const cut = [startContainer, endContainer].map(end => lineAround(end)?.closest(CELLS))
      const rows = rowsIn(range).filter(
        row => !cut.some(cell => cell && row.closest('table')?.contains(cell)),
      )
      const pieces = piecesIn(range)
      const isOverFrame = roomOf(editor.root, startContainer) !== roomOf(editor.root, endContainer)
      if (lines.length < 2 && rows.length === 0 && pieces.length === 0 && !holdsText(range))
        return removeNewLine(lines[0], range, author)
      const kept: Piece[] = []
      for (const piece of pieces) {
        const change = changeAround(piece)
        if (isBy(change, 'ins', author)) {
          dropPiece(piece)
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
      const isNew = (row: HTMLTableRowElement) =>
        lastLines(row).every(line => isBy(endOf(line, 'ins'), 'ins', author)) &&
        !kept.some(piece => row.contains(piece))
      const [gone, staying] = [rows.filter(isNew), rows.filter(row => !isNew(row))]
      if (gone.length > 0 && lines.every(line => gone.some(row => row.contains(line)))) return false
      for (const row of staying) for (const line of lastLines(row)) changeEnd(line, 'del', author)
      for (const row of gone) dropRow(row)
      const goingRows = new Set<Element | null>(staying)
      // What is left of a paragraph before a table goes on behind it only where the selection does.
      const lastOutside = lines.findLast(line => !goingRows.has(line.closest('tr')))
      const parted = lastOutside?.contains(start.startContainer) && !isAtEdge(start, lastOutside, true)
      const ends = lines
        .slice(0, -1)
        .reverse()
        .filter(
          line => !(parted && line === lastOutside) && line.isConnected && removeEnd(line, goingRows, author),
        )
      setAround(range, kept, lines)
      if (kept.length === 0 && ends.length === 0 && staying.length === 0) {
        range.collapse(true)
        goIntoLine(range)
      }
      // What is written next doesn't belong into rows that go.
      const behind = rows.at(-1)?.closest('table')?.nextElementSibling
      if (behind?.matches(BLOCK_SEL) && rows.at(-1)?.contains(range.endContainer)) range.setEnd(behind, 0)
      // Over the frame of a cell nothing is joined: the text goes on where the selection began.
      if (isOverFrame && lineAround(start.startContainer)) {
        range.setStart(start.startContainer, start.startOffset)
        range.collapse(true)
      }
      return true
    },

    place(caret, isEnd) {
      leaveChanges(editor, caret)
      const line = isEnd || isReplacing ? undefined : openLine(editor, caret)
      if (line) changeEnd(line, 'ins', me())
      endsThere = copiedEnds(lineAround(caret.startContainer))
      marksThere = marksAround(caret.startContainer)
    },

    insert(range) {
      const author = me()
      const { commonAncestorContainer: common } = range
      const isTyping = common instanceof Text && isBy(changeAround(common), 'ins', author)
      if (!isTyping && !isBesideText(range)) {
        settleUnmarked(editor, range)
        markInserted(range, author)
      }
      endsThere = []
    },
  }
}

/** Parts a line. Its changed ends stay with the text that came or went with them. */
export function partLine(
  editor: Editor,
  { startContainer }: Range,
  markFresh: (line: Element) => void,
): () => void {
  const line = lineAround(startContainer)
  const above = line && neighbourOf(editor.root, line, true)
  const ends = copiedEnds(line)
  const isStruck = line !== null && isStruckOut(line)
  return () => {
    const place = getSelection()?.anchorNode
    const last = place && lineAround(place)
    const first = last && neighbourOf(editor.root, last, true)
    if (!first || first === above || lineBehind(editor, first) !== last) return
    for (const end of [...endsOf(first), ...endsOf(last)]) dropEnd(end)
    // What was parted goes on in the new line, even where no text is left of it.
    for (const change of $$('ins,del', last)) if (isLeftOver(change)) unwrap(change)
    const isBehind =
      isEmpty(last) && (isStruck || (lineBehind(editor, last) && (ends.length === 0 || isInserted(first))))
    const [fresh, old] = isBehind ? [last, first] : [first, last]
    markFresh(fresh)
    for (const end of ends) putEnd(old, end)
    if (isStruck && isBehind && last instanceof HTMLElement) takePlace(editor, last)
  }
}

/** Takes a caret out of deleted text and out of what others have inserted. */
export function leaveChanges({ root }: Editor, caret: Range): void {
  const author = me()
  for (
    let change = changeAround(caret.startContainer);
    change && !isBy(change, 'ins', author) && root.contains(change);
    change = changeAround(caret.startContainer)
  )
    leave(caret, change)
}

export const copiedEnds = (line: Element | null): HTMLElement[] =>
  line ? endsOf(line).map(end => end.cloneNode() as HTMLElement) : []

/** The paragraph that stands in the range with its end, and nothing else. */
const onlyBlock = ({ startContainer, startOffset, endContainer, endOffset }: Range): Node | undefined =>
  startContainer === endContainer && endOffset === startOffset + 1
    ? startContainer.childNodes[startOffset]
    : undefined

const isEmpty = (line: Element): boolean => lineOf(line).every(node => isBlank(node) && !isChangedEnd(node))

const isLeftOver = (change: HTMLElement): boolean =>
  !isChangedEnd(change) && isBlank(change) && $$('br', change).every(isUnseenBreak)

const isChangedEnd = (node: Node): boolean => node instanceof HTMLElement && Boolean(node.dataset.end)

/** The marks of the file around a node, the innermost first. */
function marksAround(node: Node): Element[] {
  const marks: Element[] = []
  for (let at = node instanceof Element ? node : node.parentElement; at; at = at.parentElement)
    if (isMark(at)) marks.push(at)
  return marks
}

const marksWith = (pieces: readonly Piece[]): Set<Element> => new Set(pieces.flatMap(marksAround))

/** A mark that came in with its text goes with it as well, should it go. */
function comeWith(mark: Element): void {
  const [change, other] = mark.childNodes
  if (!(change instanceof HTMLElement && change.localName === 'ins') || other || change.dataset.end) return
  mark.replaceWith(change)
  mark.append(...change.childNodes)
  change.append(mark)
  joinNeighbours(change)
}

/** Locked text is text as well: it stays where it is. */
function holdsText(range: Range): boolean {
  const { startContainer, startOffset, endContainer, endOffset } = range
  const only = startContainer === endContainer && endOffset - startOffset === 1
  const node = startContainer.childNodes[startOffset]
  if (only && node instanceof Element && node.matches(BREAKS)) return false
  return Boolean(range.toString() || range.cloneContents().querySelector('sup[class],.fld,.seq'))
}

const CONTENT = 'br,img,sup[class],.tab,.mf,.fld,.seq'

function dropPiece(piece: Piece): void {
  const gone = goneWith(piece)
  const home = gone.parentElement
  gone.remove()
  keepEmptied(home)
}

/** Beside a line that went, the caret stands between blocks: it goes on in the next one. */
function goIntoLine(caret: Range): void {
  const next = caret.startContainer.childNodes[caret.startOffset]
  if (!(next instanceof Element && next.matches(`${BLOCK_SEL},${LISTS}`))) return
  const { startContainer, startOffset } = caretInside(next, false)
  caret.setStart(startContainer, startOffset)
  caret.collapse(true)
}

/** A line without anything in it needs a break to be seen. */
function keepOpen(line: Element): void {
  const nodes = lineOf(line)
  if (!line.isConnected || nodes.some(node => !isBlank(node) || node.nodeName === 'BR')) return
  const last = nodes.at(-1)
  if (last) last.after(h('br'))
  else line.prepend(h('br'))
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
