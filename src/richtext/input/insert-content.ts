// The other of the two ways in which text changes: content comes in place of the selection, joined to the text around it. The
// first paragraph goes on with what stands before the caret, the last one takes what stands behind it. The browser's own
// insertion needs seconds for a thousand paragraphs and writes styles of its own into the text.
import { h } from '../../shell/base/dom'
import { closeFilled } from '../model/file-marks'
import { isBlank, isUnseenBreak, lineOf } from '../model/lines'
import { isBlock, LOOKS, NOTE_TEXTS, PARAGRAPHS, PIECES } from '../model/pieces'
import { textNow } from '../model/text-now'
import { takePendingFormats } from '../selection/pending-formats'
import { select } from '../selection/select'
import { showRange } from '../selection/show-range'
import type { TextSurface } from '../surface/text-surface'
import {
  copyOf,
  inParagraphs,
  insertBlocks,
  isText,
  liftTo,
  type Parted,
  paragraphOf,
  saysNothing,
} from './insert-blocks'
import { keptSpaces, openEdges } from './kept-spaces'
import { lineAboveContents } from './line-above-contents'
import { dressEmpty, looksAt } from './looks-here'
import { emptyRoom, makeRoom } from './remove-range'
import { mendSpaces, spelledSpaces } from './spaces'

/**
 * Inserts markup of the document's dialect as one undoable change; the caret comes to stand behind it. Tabs, links and
 * fields look like the text at the caret, and so does what is typed behind them and into what comes empty.
 */
export function insertContent(surface: TextSurface, html: string): void {
  insert(surface, mark => dressEmpty(nodesOf(html), mark), { takesLooks: true })
}

/**
 * The same for a piece of another text, which keeps the looks that it had there. `whole`: its last paragraph comes with
 * its end, and isn't joined to what follows.
 */
export function insertCopy(surface: TextSurface, html: string, whole = false): void {
  insert(surface, () => nodesOf(html), { whole, isCopy: true })
}

/** Such a piece in the middle of a change. */
export function putCopy(surface: TextSurface, html: string, whole = false): void {
  surface.restoreSel()
  put(surface, () => nodesOf(html), { whole, isCopy: true })
}

const nodesOf = (html: string): ChildNode[] => [...h('template', { html }).content.childNodes]

/** Inserts plain text, which takes the look of the text at the caret. */
export function insertText(surface: TextSurface, text: string): void {
  insert(surface, mark => {
    const dress = looksAt(mark)
    const paragraph = mark.parentElement?.closest('p') ?? h('p')
    const paragraphs = text.split(/\r\n?|\n/).map(line => {
      const copy = copyOf(paragraph)
      copy.append(line ? dress(spelledSpaces(line)) : h('br'))
      return copy
    })
    return paragraphs.length > 1 ? paragraphs : paragraphs.flatMap(only => [...only.childNodes])
  })
}

/** Puts content in place of all that a cell or another room holds, in the middle of a change. */
export function fillRoom(surface: TextSurface, room: Element, content: readonly ChildNode[]): void {
  emptyRoom(surface, room)
  if (isBlank(room)) room.replaceChildren()
  // Text that stays there, marked as removed, keeps its paragraph, and the new text goes on in it.
  const line = room.lastElementChild?.matches('p') ? room.lastElementChild : room
  const blocks = content.some(isBlock) && room.hasChildNodes() ? inParagraphs(content) : []
  const joined = blocks[0]?.matches('p') ? [...blocks[0].childNodes] : blocks.length > 0 ? [] : content
  const below = blocks.slice(joined.length > 0 ? 1 : 0)
  if (isUnseenBreak(line.lastChild)) line.lastChild.remove()
  const field = [...line.querySelectorAll('data')].findLast(mark => mark.textContent && !textNow(mark))
  ;(field ?? line).append(...joined)
  closeFilled(joined.at(-1) ?? null)
  room.append(...below)
  const [first, last] = [joined[0] ?? below[0], below.at(-1) ?? joined.at(-1)]
  if (first && last) tellInserted(surface, first, last)
}

interface Manner {
  takesLooks?: boolean
  whole?: boolean
  isCopy?: boolean
}

function insert(surface: TextSurface, contentFor: (mark: Text) => ChildNode[], manner?: Manner): void {
  if (!surface.root.isContentEditable) return
  surface.restoreSel()
  surface.checkpoint()
  put(surface, contentFor, manner)
  surface.changed()
}

function put(
  surface: TextSurface,
  contentFor: (mark: Text) => ChildNode[],
  { takesLooks = false, whole = false, isCopy = false }: Manner = {},
): void {
  const selection = getSelection()
  if (!selection?.rangeCount || !surface.root.contains(selection.anchorNode)) return
  const putFormats = takesLooks ? takePendingFormats() : undefined
  if (!lineAboveContents(surface)) makeRoom(surface)
  const caret = selection.getRangeAt(0).cloneRange()
  surface.edits.place(caret)
  const settleSpaces = keptSpaces(caret)

  // The mark keeps the place while the blocks around it are split and joined.
  const mark = document.createTextNode('')
  caret.insertNode(mark)
  const content = contentFor(mark).filter(node => !isOutOfPlace(node, mark))
  const last = content.at(-1)
  if (last) {
    const [start, end] = [leafOf(content[0] ?? last, 'firstChild'), leafOf(last, 'lastChild')]
    let parted: Parted = {}
    const only = !whole && content.length === 1 ? wordsOf(content[0], mark) : undefined
    if (only) insertInline(surface.root, mark, [...only.childNodes], takesLooks)
    else if (content.some(isBlock)) parted = insertBlocks(surface.root, mark, inParagraphs(content), whole)
    else insertInline(surface.root, mark, content, takesLooks)
    closeFilled(end)
    const told = tellInserted(surface, start, end, parted)
    // Whoever marks the text may join it with the texts around.
    const behind = end instanceof Text && told?.endContainer instanceof Text ? told : caretBehind(end)
    behind.collapse(false)
    settleSpaces()
    if (isCopy) openEdges(start, behind)
    mendSpaces(behind)
    select(surface, behind)
    showRange(surface, behind)
    putFormats?.()
  }
  mark.remove()
}

/** Notes have no pages of their own. */
const isOutOfPlace = (node: ChildNode, mark: Text): boolean =>
  node instanceof Element && node.matches('.page-break') && mark.parentElement?.closest(NOTE_TEXTS) !== null

/** What a field holds is one line. */
const isInField = ({ parentElement }: Node): boolean =>
  Boolean(parentElement?.closest('data:not([value^="#"])'))

/** What holds only words at this place: any line in a field, and a piece of a heading in the middle of other text. */
function wordsOf(line: ChildNode | undefined, mark: Text): Element | undefined {
  if (isText(line)) return isInField(mark) ? line : undefined
  const home = mark.parentElement?.closest(PARAGRAPHS)
  const isPiece = line instanceof Element && /^H[1-6]$/.test(line.tagName) && home && !saysNothing(home)
  return isPiece ? line : undefined
}

function insertInline(root: Element, mark: Text, content: readonly ChildNode[], takesLooks: boolean): void {
  if (mark.parentNode === root) paragraphOf(root, mark)
  const home = !takesLooks && mark.parentElement?.closest(`:not(${LOOKS})`)
  if (home) liftTo(home, mark)
  // A link in another one would lose its end as soon as the text is read again.
  const link = content.some(holdsLink) ? mark.parentElement?.closest('a')?.parentElement : undefined
  if (link) liftTo(link, mark)
  mark.before(...content)
  // The line break that kept an empty paragraph open. Behind a lone tab the browser needs it to take looks for what is
  // typed next.
  const last = content.at(-1)
  if (takesLooks && last instanceof HTMLElement && last.contentEditable === 'false') return
  const siblings = [...(mark.parentNode?.childNodes ?? [])]
  const behind = siblings.slice(siblings.indexOf(mark)).filter(node => !(node instanceof Text && !node.data))
  if (behind.length === 1 && behind[0] instanceof HTMLBRElement) behind[0].remove()
}

const holdsLink = (node: Node): boolean =>
  node instanceof Element && (node.matches('a') || node.querySelector('a') !== null)

/** The first or last thing inside a node beside which a caret can stand. */
function leafOf(node: ChildNode, side: 'firstChild' | 'lastChild'): ChildNode {
  let leaf = node
  for (let next = leaf[side]; next && !(leaf instanceof Element && leaf.matches(PIECES)); next = leaf[side])
    leaf = next
  return leaf
}

function tellInserted(
  { edits }: TextSurface,
  start: ChildNode,
  end: ChildNode,
  { above, below }: Parted = {},
): Range | undefined {
  if (!edits.watched || !start.isConnected || !end.isConnected) return undefined
  const range = document.createRange()
  range.setStartBefore(start)
  range.setEndAfter(end)
  if (above) range.setStart(above, lineOf(above).length)
  if (below) range.setEnd(below, 0)
  edits.insert(range)
  return range
}

function caretBehind(leaf: ChildNode): Range {
  const caret = document.createRange()
  const next = leaf instanceof Element && isBlock(leaf) ? leaf.nextElementSibling : null
  if (next) caret.setStart(next, 0)
  else if (leaf instanceof HTMLBRElement) caret.setStartBefore(leaf)
  else if (leaf instanceof Text) caret.setStart(leaf, leaf.length)
  else caret.setStartAfter(leaf)
  return caret
}
