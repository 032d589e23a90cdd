// Enter beside a piece of the text, such as the mark of a note or a tab. The browser parts lines at letters only: next to
// what it can't edit it leaves a line break behind, or both halves in one paragraph.

import { h } from '../../shell/base/dom'
import { pieceBeside } from '../caret/pieces'
import { isAtEdge } from '../model/lines'
import { dropEmptyStyle } from '../model/list-items'
import { BLOCK_SEL } from '../model/pieces'
import { END_SIZE } from '../model/vocabulary'
import { withPlainMarks } from '../selection/plain-marks'
import { browserCommand } from '../surface/browser-command'
import { partMarks } from './marked-text'

/** Stands for a letter between the piece and the caret. */
const LETTER = '\ue000'
const NEAR = 40

/** Begins a new paragraph at the caret. */
export function partLine(): void {
  const selection = getSelection()
  const { anchorNode: node, anchorOffset: offset = 0 } = selection ?? {}
  const line = (node instanceof Element ? node : node?.parentElement)?.closest(BLOCK_SEL)
  if (selection && node && line && pieceBeside([node, offset], false))
    if (isAtEdge(selection.getRangeAt(0), line, true)) {
      beginAbove(line)
      return
    }
  const [before = '', behind = ''] = [true, false].map(back =>
    node && pieceBeside([node, offset], back) ? LETTER : '',
  )
  if (node && (before || behind)) {
    // In one text with its neighbours, or the browser would drop the space between them.
    const beside = node instanceof Text ? node : node.childNodes[offset]
    const text = beside instanceof Text ? beside : document.createTextNode('')
    if (text !== beside) node.insertBefore(text, beside ?? null)
    const at = text === node ? offset : 0
    text.insertData(at, before + behind)
    selection?.collapse(text, at + before.length)
  }
  const doublesSpace = selection !== null && isBeforeLastSpace(selection.getRangeAt(0))
  withPlainMarks(() => browserCommand('insertParagraph'))
  if (doublesSpace) dropSecondSpace()
  if (before || behind) dropLetters()
  beginAfresh()
  const last = lineAtCaret()
  if (last?.previousElementSibling) partMarks(last.previousElementSibling, last)
}

/** Before bold text and the like the browser keeps the space that was there, and puts one that is seen before it. */
export const isBeforeLastSpace = ({ collapsed, startContainer: text, startOffset }: Range): boolean =>
  collapsed && text instanceof Text && text.nextSibling !== null && /^\s$/.test(text.data.slice(startOffset))

function dropSecondSpace(): void {
  const line = lineAtCaret()
  const text = line && document.createTreeWalker(line, NodeFilter.SHOW_TEXT).nextNode()
  if (text instanceof Text && text.data.startsWith('\u00a0 ')) text.deleteData(1, 1)
}

function lineAtCaret(): Element | null {
  const { anchorNode: caret = null } = getSelection() ?? {}
  return (caret instanceof Element ? caret : caret?.parentElement)?.closest(BLOCK_SEL) ?? null
}

/**
 * What is written next may be in another language than the text before: it is known by its letters. The mark at its end is as
 * large as these.
 */
function beginAfresh(): void {
  const line = lineAtCaret()
  if (!(line instanceof HTMLElement) || line.textContent) return
  line.style.removeProperty(END_SIZE)
  dropEmptyStyle(line)
  for (const one of [line, ...line.querySelectorAll('[lang]')]) one.removeAttribute('lang')
}

/** What begins with a piece moves down as it is. */
function beginAbove(line: Element): void {
  const empty = line.cloneNode(false) as Element
  empty.removeAttribute('id')
  empty.append(h('br'))
  line.before(empty)
  partMarks(empty, line)
}

function dropLetters(): void {
  const { anchorNode: caret = null } = getSelection() ?? {}
  if (!caret) return
  const nodes = document.createTreeWalker(document.body)
  const texts = new Set<Text>()
  for (const step of ['previousNode', 'nextNode'] as const) {
    nodes.currentNode = caret
    // An empty paragraph and the elements that dress its text may lie on the way.
    for (let node: Node | null = caret, steps = 0; node && steps < NEAR; node = nodes[step](), steps++)
      if (node instanceof Text && node.data.includes(LETTER)) texts.add(node)
  }
  for (const text of texts) {
    for (let at = text.data.indexOf(LETTER); at >= 0; at = text.data.indexOf(LETTER)) text.deleteData(at, 1)
    if (!text.data) text.remove()
  }
}
