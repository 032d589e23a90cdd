// Undo history: each step is the whole document as the markup of its top-level nodes, with the selection.
// Steps share the text of what did not change, so a step costs what changed; going back replaces only the
// nodes that differ.

import { caretInside } from '../model/lines'
import { become } from './become'
import { type Blocks, sharedEnds } from './blocks'
import { findSelection, type Point, type SelectionPath, saveSelection } from './selection-paths'
import type { TextSurface } from './text-surface'

/** Typing becomes one step after this many ms of rest. */
const REST = 450
const MAX_STEPS = 150
/** Characters held in memory, however long the document; the newest three steps always stay. */
const MAX_LENGTH = 6e7
const ALWAYS_KEPT = 3

interface Step {
  readonly pieces: readonly string[]
  /** Characters that the step before doesn't hold already. */
  readonly added: number
  /** The selection right after the change that led here. */
  readonly arrived: SelectionPath | null
  /** The selection right before the next change. */
  left: SelectionPath | null
  /** Changes what goes with this change of the text to its other state. */
  swap?: () => void
}

export interface History {
  /** Forgets everything: the document as it stands is the beginning. */
  reset(): void
  /** Records the document now, unless it is as it was. */
  push(): void
  /**
   * Records the document with something beside it that changed in the same step, such as its paper. `swap` brings that to its
   * other state, whenever the step is taken back or made again.
   */
  pushWith(swap: () => void): void
  /** Records the document when typing rests. */
  later(): void
  /** A change is waiting to be recorded. */
  pending(): boolean
  /** Goes one step back or forth; false when there is none. */
  undo(): boolean
  redo(): boolean
  canUndo(): boolean
  canRedo(): boolean
}

/** One piece of the document: an element, or neighbouring texts, which markup can't tell apart. */
interface Piece {
  html: string
  nodes: ChildNode[]
}

/**
 * `markup` gives the markup of the top-level nodes, `currentRange` the selection in the document. `willLook` hears which
 * selected nodes are about to be replaced by as many others.
 */
export function createHistory(
  { root, desk }: Pick<TextSurface, 'root' | 'desk'>,
  blocks: Blocks,
  markup: () => readonly string[],
  currentRange: () => Range | null,
  willLook: (first: Node | undefined, last: Node | undefined) => void = () => undefined,
): History {
  let steps: Step[] = []
  let index = -1
  let seenVersion = -1
  let timer = 0

  const readPieces = (): Piece[] => {
    const pieces: Piece[] = []
    let text: Piece | undefined
    const texts = markup()
    let position = 0
    for (const node of root.childNodes) {
      const html = texts[position++] ?? ''
      if (text && node instanceof Text) {
        text.html += html
        text.nodes.push(node)
        continue
      }
      const piece = { html, nodes: [node] }
      text = node instanceof Text ? piece : undefined
      pieces.push(piece)
    }
    return pieces
  }

  const push = () => {
    clearTimeout(timer)
    timer = 0
    const selection = saveSelection(root, currentRange())
    const current = steps[index]
    const version = blocks.version()
    if (current && version === seenVersion) {
      current.left = selection
      return
    }
    seenVersion = version
    const pieces = readPieces().map(piece => piece.html)
    const shared = current ? sharedEnds(current.pieces, pieces) : { head: 0, tail: 0 }
    if (current && shared.head === pieces.length && pieces.length === current.pieces.length) {
      current.left = selection
      return
    }
    const added = lengthOf(pieces.slice(shared.head, pieces.length - shared.tail))
    steps = dropOldest([...steps.slice(0, index + 1), { pieces, added, arrived: selection, left: selection }])
    index = steps.length - 1
  }

  const show = (step: Step, selection: SelectionPath | null) => {
    const now = readPieces()
    const { head, tail } = sharedEnds(
      now.map(piece => piece.html),
      step.pieces,
    )
    const after = now[now.length - tail]?.nodes[0] ?? null
    const last = now.length - tail - 1
    // Whoever is led into the midst of what changes must find it laid out.
    const isSelected = !selection || (topOf(selection.start) <= head && topOf(selection.end) >= last)
    if (now.length === step.pieces.length && isSelected)
      willLook(now[head]?.nodes[0], now[last]?.nodes.at(-1))
    const gone = now.slice(head, now.length - tail).flatMap(piece => piece.nodes)
    const template = document.createElement('template')
    template.innerHTML = step.pieces.slice(head, step.pieces.length - tail).join('')
    const [old, fresh] = [gone[0], template.content.firstChild]
    if (old && fresh && gone.length === 1 && fresh === template.content.lastChild) become(old, fresh)
    else {
      for (const node of gone) node.remove()
      root.insertBefore(template.content, after)
    }
    seenVersion = blocks.version()
    const changed = root.childNodes[Math.min(head, root.childNodes.length - 1)]
    const range =
      findSelection(root, selection) ?? (changed instanceof Element ? caretInside(changed, false) : null)
    if (!range) return
    getSelection()?.removeAllRanges()
    getSelection()?.addRange(range)
    // What was undone may lie far from where the user reads, or all around it.
    const [start, end] = [elementAt(range, 'start'), elementAt(range, 'end')]
    const seen = desk.getBoundingClientRect()
    const isAround =
      start &&
      end &&
      start.getBoundingClientRect().top < seen.top &&
      end.getBoundingClientRect().bottom > seen.bottom
    if (start !== root && !isAround) start?.scrollIntoView({ block: 'nearest' })
  }

  const go = (by: 1 | -1) => {
    if (timer) push()
    const [from, to] = [steps[index], steps[index + by]]
    if (!from || !to) return false
    index += by
    const { swap } = by < 0 ? from : to
    swap?.()
    show(to, by < 0 ? (to.left ?? from.arrived) : to.arrived)
    return true
  }

  return {
    reset() {
      steps = []
      index = -1
      seenVersion = -1
      push()
    },
    push,
    pushWith(swap) {
      const before = steps[index]
      push()
      const step = steps[index]
      if (step && step !== before) step.swap = swap
    },
    later() {
      clearTimeout(timer)
      timer = window.setTimeout(push, REST)
    },
    pending: () => timer !== 0,
    undo: () => go(-1),
    redo: () => go(1),
    canUndo: () => index > 0 || timer !== 0,
    canRedo: () => index < steps.length - 1 && timer === 0,
  }
}

const lengthOf = (pieces: readonly string[]) => pieces.reduce((sum, piece) => sum + piece.length, 0)

/** The place of the top-level node in which a point lies. */
const topOf = ({ path, offset }: Point): number => path[0] ?? offset

function elementAt(range: Range, end: 'start' | 'end'): Element | null {
  const place = range[`${end}Container`]
  return place instanceof Element ? (place.children[range[`${end}Offset`]] ?? place) : place.parentElement
}

/** Keeps the newest steps, as many as fit. The first of them holds its whole text, each later one adds to it. */
export function dropOldest<Kept extends Pick<Step, 'pieces' | 'added'>>(
  steps: Kept[],
  room = MAX_LENGTH,
): Kept[] {
  const sizeFrom = (first: number) =>
    steps.slice(first + 1).reduce((sum, step) => sum + step.added, lengthOf(steps[first]?.pieces ?? []))
  let first = Math.max(0, steps.length - MAX_STEPS)
  while (steps.length - first > ALWAYS_KEPT && sizeFrom(first) > room) first++
  return steps.slice(first)
}
