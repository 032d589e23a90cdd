// Tracked changes as the document holds them: "ins" and "del" elements with their author and time. One that has
// `data-end` also inserted or deleted the end of the paragraph in which it stands; in the last lines of all cells of a row
// it is the row that came or goes.

import { joinLines } from '../../richtext/input/join-lines'
import { type ChangeKind, endOf, endsOf, hasLine, lineAround } from '../../richtext/model/changed-ends'
import { isMark, isReference } from '../../richtext/model/file-marks'
import { isBlank, lineOf, neighbourOf } from '../../richtext/model/lines'
import { BLOCK_SEL, CELLS, INLINE, isBlock, PIECES } from '../../richtext/model/pieces'
import { $$, h } from '../../shell/base/dom'
import { nowIso } from '../comments/reviewer'
import type { Editor } from '../editing/editor'
import { deleteRow } from '../tables/grid/rows-columns'

export const CHANGES = 'ins,del'

/** In the order of the text. */
export const changesOf = ({ root }: Editor): HTMLElement[] =>
  $$(CHANGES, root).filter(change => !change.closest('.cmt-store'))

/** The innermost change around a place. */
export const changeAround = (node: Node | null): HTMLElement | null =>
  (node instanceof Element ? node : node?.parentElement)?.closest<HTMLElement>(CHANGES) ?? null

export const newChange = (kind: ChangeKind, author: string): HTMLElement =>
  h(kind, { 'data-a': author, 'data-d': nowIso() })

export const isBy = (change: Node | null | undefined, kind: ChangeKind, author: string): boolean =>
  change instanceof HTMLElement && change.localName === kind && change.dataset.a === author

/** Neighbours of one author are one change, which keeps the time of the older one. */
export function joinNeighbours(change: HTMLElement): void {
  const { localName, dataset } = change
  const isAlike = (other: Node | null) => isBy(other, localName as ChangeKind, dataset.a ?? '')
  const [before, behind] = [change.previousSibling, change.nextSibling]
  if (isAlike(before)) {
    takeIn(before as HTMLElement, change, 'append')
    if (isAlike(behind)) takeIn(before as HTMLElement, behind as HTMLElement, 'append')
  } else if (isAlike(behind)) takeIn(behind as HTMLElement, change, 'prepend')
}

function takeIn(change: HTMLElement, other: HTMLElement, where: 'append' | 'prepend'): void {
  change[where](...other.childNodes)
  if (other.dataset.end) change.dataset.end = '1'
  other.remove()
}

/** Lets a change reach over the end of the line: the last one in it if it is of that author, or a new one. */
export function changeEnd(line: Element, kind: ChangeKind, author: string): void {
  if (!endOf(line, kind)) putEnd(line, newChange(kind, author))
}

/** The same with a change that was made before. */
export function putEnd(line: Element, end: HTMLElement): void {
  const nodes = lineOf(line)
  // The break that keeps an empty line open or ends the text unseen stays behind.
  const last = nodes.findLast(
    node => !(node instanceof HTMLBRElement) && (node.textContent || !isBlank(node)),
  )
  const isLast = last instanceof HTMLElement && isBy(last, end.localName as ChangeKind, end.dataset.a ?? '')
  const change = isLast ? last : end
  change.dataset.end = '1'
  if (isLast) return
  if (last) last.after(change)
  else line.prepend(change)
}

/** All that stands in the line came in with changes. */
export const isInserted = (line: Element): boolean =>
  lineOf(line).every(node => isBlank(node) || (node instanceof Element && node.localName === 'ins'))

/** Takes a change back to the text that it holds. */
export function dropEnd(end: HTMLElement): void {
  end.removeAttribute('data-end')
  if (!end.hasChildNodes()) end.remove()
}

/**
 * What goes with a piece of text: the elements around it that hold nothing else. Marks stay to be filled again, and the
 * end of a line outlives its text.
 */
export function goneWith(piece: Element | Text): Element | Text {
  let gone = piece
  for (let around = gone.parentElement; around?.matches(INLINE); around = gone.parentElement) {
    if ((isMark(around) && !isReference(around)) || around.dataset.end) break
    if ([...around.childNodes].some(node => node !== gone && !isNothing(node))) break
    gone = around
  }
  return gone
}

const isNothing = (node: Node): boolean =>
  !node.textContent &&
  !(node instanceof Element && (node.matches(STAYING) || node.querySelector(STAYING) !== null))

const STAYING = `br,[data-end],${PIECES}`

/** The line into which this one would go on if its end went; none before a table, a page break or the end of a cell. */
export function lineBehind({ root }: Pick<Editor, 'root'>, line: Element): Element | null {
  if (line.matches(CELLS)) return null
  const next = neighbourOf(root, line, false)
  return next?.matches(BLOCK_SEL) && next.isContentEditable && !next.matches(APART) ? next : null
}

/** A table of these rows stands behind the line: where it goes, the line may go on behind it. */
export function isBeforeRows({ root }: Editor, line: Element, rows: ReadonlySet<Element | null>): boolean {
  if (rows.size === 0 || line.matches(CELLS)) return false
  const next = neighbourOf(root, line, false)
  return next instanceof HTMLTableElement && [...next.rows].every(row => rows.has(row))
}

/** Joins two lines. One end is left of two: that of the second line, with its changes, or that of the given one. */
export function joinChanged(line: Element, next: Element, left = next): void {
  const ends = endsOf(left)
  for (const end of endsOf(left === next ? line : next)) dropEnd(end)
  const [home] = joinLines(line, next)
  for (const end of ends) if (!end.isConnected) putEnd(lineAround(home) ?? line, end)
}

const APART = '.txbx,.toc,.notes,.fn-body,.en-body,.cmt-store'

/** Lines with which the range has to do, in the order of the text. */
export function linesIn({ root }: Editor, range: Range): Element[] {
  const { commonAncestorContainer: common } = range
  const home = common instanceof Element ? common : common.parentElement
  const around = home && home !== root ? lineAround(home) : null
  if (!home || (around && (common instanceof Text || ![...around.childNodes].some(isBlock))))
    return around ? [around] : []
  const skipped = `.toc,.cmt-store${home.closest('.notes') ? '' : ',.notes'}`
  const lines = [...(around ? [around] : []), ...$$(`${BLOCK_SEL},${CELLS}`, home)]
  const first = firstOf(lines, line => range.comparePoint(line, lineOf(line).length) >= 0)
  const behind = firstOf(lines, line => range.comparePoint(line, 0) > 0)
  return lines.slice(first, behind).filter(line => !line.closest(skipped) && hasLine(line))
}

/**
 * The place of the first element for which something holds that holds for all that follow. Few are asked: the browser
 * counts through the siblings of an element each time, and keeps every range that was made for one up to date.
 */
function firstOf(elements: readonly Element[], holds: (element: Element) => boolean): number {
  let [from, to] = [0, elements.length]
  while (from < to) {
    const middle = (from + to) >> 1
    const element = elements[middle]
    if (element && holds(element)) to = middle
    else from = middle + 1
  }
  return from
}

export function dropRow(row: HTMLTableRowElement): void {
  const [cell] = row.cells
  if (cell) deleteRow(cell)
}

/** Rows that lie in the range as a whole. */
export function rowsIn(range: Range): HTMLTableRowElement[] {
  const { commonAncestorContainer: common } = range
  if (!(common instanceof Element)) return []
  const cut = [range.startContainer, range.endContainer]
  return $$<HTMLTableRowElement>('tr', common).filter(
    row => range.intersectsNode(row) && !cut.some(end => row.contains(end)),
  )
}
