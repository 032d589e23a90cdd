// Finds where each page begins. The document lies on the screen as one long sheet; this walks down its blocks
// and says at which points paper has to be cut. It only reads positions, so the browser lays the document
// out once for a whole run, and the same breaks serve the marks on the screen, page numbers and print.
import { BEGINS_ANEW, COUNTS_PAGES } from '../../../richtext/model/pieces'
import { atOnce } from '../../../shell/base/breath'
import { createFeet } from './foot-notes'
import { lineBoxes, outermost } from './line-boxes'
import type { PageBreak, Paper, Split } from './paper'
import { type Box, createRuler, EPS, isContainer, isShown, isWhole, type Ruler } from './ruler'
import { splitTable } from './split-table'

/** Lines of a paragraph that stay behind or go over at least. */
const TOGETHER = 2
/** What announces something is shorter, in characters. */
const LABEL = 120

/** The breaks of a document whose pages have room for `height` px of text; the first page's text begins at `top`. */
export const paginate = (root: HTMLElement, height: number, top: number): PageBreak[] =>
  atOnce(paginateInSteps(root, { height, top }))

export interface Course {
  height: number
  top: number
  /** The child node with which the walk begins. A page begins there, at `top`, with a space of `above` px. */
  from?: number
  above?: number
  ruler?: Ruler
  /** Gets each break as soon as it is found. */
  breaks?: PageBreak[]
  /** Only the heights are wanted: a break between lines says its block, and not the letter, which takes a search. */
  isRough?: boolean
}

/** The same block by block. Between the steps nothing may change but what the ruler is told of. */
export function* paginateInSteps(
  root: HTMLElement,
  { height, top, from = 0, above = 0, ruler = createRuler(root), breaks = [], isRough = false }: Course,
): Generator<void, PageBreak[]> {
  const feet = createFeet(root, height, ruler)
  const limitOf = (from: number, room: number) => feet?.limit(from, room) ?? from + room
  const first = from === 0 && [...root.children].find(isShown)
  const paper: Paper = {
    ruler,
    isRough,
    height,
    // The first page begins with the space above its text, too.
    top: first ? Math.max(top, ruler.box(first).top) : top,
    limit: limitOf(top, height - above),
    filled: 0,
    turn(page, taken = 0) {
      breaks.push(page)
      paper.top = page.y
      paper.limit = limitOf(page.y, height - taken)
      paper.filled = 0
    },
  }
  const walk = createWalk(root, paper, feet !== undefined)
  const asked = yield* walk(root, from)
  if (asked) {
    const end = { node: root, offset: root.childNodes.length }
    paper.turn({ kind: 'forced', y: paper.ruler.box(asked).bottom, pt: end, ...countsBehind(asked) })
  }
  return breaks
}

interface Child {
  element: Element
  /** Its place among the child nodes of its parent. */
  index: number
}

const isPageBreak = (element: Element) => element.classList.contains('page-break')
const countsBehind = (end: Element | null) => ({
  isAnew: end?.matches(BEGINS_ANEW) === true,
  numbers: end?.getAttribute('data-numbers') ?? undefined,
})
const keepsWithNext = (element: Element, next: Element | undefined) =>
  /^H[1-6]$/.test(element.tagName) ||
  element.classList.contains('kwn') ||
  (element instanceof HTMLTableElement && [...element.rows].every(rowKeepsWithNext)) ||
  (announces(element) && !(next && announces(next)))

/** The paragraphs of its first cell say it for a row, as in Word files. */
const rowKeepsWithNext = ({ cells: [first] }: HTMLTableRowElement): boolean =>
  first?.matches('.kwn,:has(>p.kwn)') === true

/**
 * Many people write headings as lines in bold, and labels that end in a colon. Those go with what they announce too;
 * of several in a row only the last, or a text that is bold throughout would never break.
 */
function announces(element: Element): boolean {
  const text = element.textContent.trim()
  return isInBold(element) || (element.tagName === 'P' && text.length < LABEL && /[:,]$/.test(text))
}

/** A short paragraph all of whose text is bold. */
function isInBold(element: Element): boolean {
  const bold = element.firstElementChild
  if (element.tagName !== 'P' || !bold || !/^(B|STRONG)$/.test(bold.tagName)) return false
  const text = element.textContent.trim()
  return text !== '' && text.length < LABEL && bold.textContent.trim() === text
}

/** Places the blocks of a parent; answers the manual page break after which nothing came. */
function createWalk(root: Element, paper: Paper, hasFeet: boolean) {
  const { ruler } = paper
  const lowest = hangingPictures(root, ruler)
  const withBreaks = parentsOf(root, '.page-break,.pbb')
  /** A manual page break that waits for a block to follow it. */
  let asked: Element | null = null

  function* walk(parent: Element, from = 0): Generator<void, Element | null> {
    /** Those that are shown, up to the one that is placed. */
    const children: Child[] = []
    let index = from - 1
    for (let node = parent.childNodes[from] ?? null; node; node = node.nextSibling) {
      index++
      if (!(node instanceof Element && (isPageBreak(node) || isShown(node)))) continue
      const element = node
      children.push({ element, index })
      if (hasFeet && parent === root && element.classList.contains('fn-area')) {
        // On paper what follows moves up into its place.
        const { top, bottom } = ruler.box(element)
        paper.limit += bottom - top
        continue
      }
      if (isPageBreak(element)) {
        if (!asked?.matches(COUNTS_PAGES)) asked = element
        continue
      }
      if (asked || (element.classList.contains('pbb') && paper.filled > 0)) {
        const pt = { node: parent, offset: index }
        const [{ top: y }, above] = [ruler.box(element), spaceAbove(element)]
        paper.turn({ kind: 'forced', y, pt, ...countsBehind(asked), above }, above)
        asked = null
      }
      yield* place(parent, children, element)
      yield
    }
    return asked
  }

  function* place(parent: Element, children: readonly Child[], element: Element): Generator<void> {
    const { top, bottom: ownBottom } = ruler.box(element)
    const box = { top, bottom: Math.max(ownBottom, lowest.get(element) ?? 0) }
    if (withBreaks.has(element) && isContainer(element)) {
      yield* walk(element)
      return
    }
    // A block moves at most twice: with the headings before it, then without them.
    for (let round = 0; round < 3 && box.bottom > paper.limit + EPS; round++) {
      const atTop = paper.filled === 0 || top <= paper.top + EPS
      const indivisible = element.classList.contains('kl') || isWhole(element) || isInBold(element)
      const fitsAPage = box.bottom - top <= paper.height + EPS
      let split: Split = 'move'
      if (atTop || (top < paper.limit - EPS && !(indivisible && fitsAPage))) {
        if (element instanceof HTMLTableElement) split = yield* splitTable(element, atTop, paper)
        else if (isContainer(element)) {
          if (atTop || hasRoomToBegin(element, paper)) {
            yield* walk(element)
            return
          }
        } else split = isWhole(element) ? 'stays' : splitLines(element, box, atTop, paper)
      }
      if (split === 'done') return
      if (split === 'stays') break
      breakBefore(parent, children, paper)
    }
    paper.filled++
  }
  return walk
}

/** In px; the space of a list or a frame is also that of its first block. */
function spaceAbove(element: Element): number {
  const own = Number.parseFloat(getComputedStyle(element).marginTop) || 0
  const first = isContainer(element) && [...element.children].find(isShown)
  return Math.max(0, own, first ? spaceAbove(first) : 0)
}

/** For every element that holds wrapped pictures, how far down they reach; they may hang out of their block. */
function hangingPictures(root: Element, ruler: Ruler): Map<Element, number> {
  const lowest = new Map<Element, number>()
  for (const picture of root.querySelectorAll('img[style*="float"]')) {
    const { bottom } = ruler.box(picture)
    for (let at = picture.parentElement; at && at !== root; at = at.parentElement)
      lowest.set(at, Math.max(bottom, lowest.get(at) ?? 0))
  }
  return lowest
}

function parentsOf(root: Element, selector: string): Set<Element> {
  const parents = new Set<Element>()
  for (const element of root.querySelectorAll(selector))
    for (let at = element.parentElement; at && at !== root; at = at.parentElement) parents.add(at)
  return parents
}

/** Begins a page before the last of these blocks, taking along the headings and others that keep with it. */
function breakBefore(parent: Element, children: readonly Child[], paper: Paper): void {
  const position = children.length - 1
  let first = position
  while (first > 0) {
    const previous = children[first - 1]?.element
    if (!previous || isPageBreak(previous) || !keepsWithNext(previous, children[first]?.element)) break
    if (paper.ruler.box(previous).top <= paper.top + EPS) {
      // The chain fills the page from its top: moving it would change nothing.
      first = position
      break
    }
    first--
  }
  const child = children[first]
  if (!child) return
  const y = paper.ruler.box(child.element).top
  paper.turn({ kind: 'block', y, pt: { node: parent, offset: child.index } })
  paper.filled = position - first
}

/** Whether something of a list or a frame stays on the page; else it moves as a whole, with its heading. */
function hasRoomToBegin(container: Element, { ruler, limit }: Paper): boolean {
  let first: Element | undefined = container
  while (first && isContainer(first)) first = [...first.children].find(isShown)
  if (!first || first instanceof HTMLTableElement) return true
  const lines = lineBoxes(first, ruler)
  const staying = lines[Math.min(lines.length, TOGETHER) - 1]
  return !staying || staying.bottom <= limit + EPS
}

function splitLines(block: Element, box: Box, atTop: boolean, paper: Paper): Split {
  const lines = lineBoxes(block, paper.ruler)
  if (lines.length < 2) return atTop ? 'stays' : 'move'
  const { paddingBottom, borderBottomWidth } = getComputedStyle(block)
  const contentBottom = box.bottom - Number.parseFloat(paddingBottom) - Number.parseFloat(borderBottomWidth)
  const edges = lines.map((line, index) => {
    const next = lines[index + 1]
    return next ? (line.bottom + next.top) / 2 : Math.max(line.bottom, contentBottom)
  })
  for (let first = 0; ; ) {
    let cut = edges.findIndex((edge, index) => index >= first && edge > paper.limit + EPS)
    if (cut < 0) break
    if (lines.length - cut < TOGETHER && lines.length >= 2 * TOGETHER) cut = lines.length - TOGETHER
    if (first === 0 && !atTop && cut < TOGETHER) return 'move'
    cut = Math.max(cut, first + 1)
    const [line, y] = [lines[cut], edges[cut - 1]]
    if (!line || y === undefined) break
    const pt = paper.isRough ? { node: block, offset: 0 } : outermost(line.start(), block)
    paper.turn({ kind: 'line', y, pt, ref: line.top - y })
    first = cut
  }
  paper.filled++
  return 'done'
}
