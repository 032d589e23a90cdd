// How the elements of a slide share out among the children of its shape tree.
import type { SlideElement } from '../../../../deck/elements'
import type { ElementOrigin, Shift, SlideOrigin } from '../../source/origins'
import type { SourceShape } from '../../source/shapes'

/** Elements that become one child of the tree. */
export interface Piece {
  readonly members: readonly SlideElement[]
  /** The source's own, when nothing in it changed but its place. */
  readonly top?: Element
  readonly shift?: Shift
}

/** Gives the shape that an element still looks like; undefined when the element is new or was changed. */
export type Untouched = (
  el: SlideElement,
) => { origin: ElementOrigin; shape: SourceShape; shift: Shift } | undefined

export function piecesOf(
  els: readonly SlideElement[],
  shapes: readonly SourceShape[],
  base: SlideOrigin | undefined,
  untouched: Untouched,
): Piece[] {
  const pieces: Piece[] = []
  const used = new Set<Element>()
  for (let at = 0; at < els.length; ) {
    const whole = base && wholeTop(els, at, shapes, base, untouched)
    const piece = whole && !used.has(whole.top) ? whole : { members: groupAt(els, at) }
    if ('top' in piece) used.add(piece.top)
    pieces.push(piece)
    at += piece.members.length
  }
  return pieces
}

/** Members of a group stand next to each other. */
function groupAt(els: readonly SlideElement[], at: number): SlideElement[] {
  const group = els[at]?.g
  let end = at + 1
  while (group && els[end]?.g === group) end++
  return els.slice(at, end)
}

/** All that a child of the tree showed is there, in its order, and nothing else belongs to its group. */
function wholeTop(
  els: readonly SlideElement[],
  at: number,
  shapes: readonly SourceShape[],
  { unseen }: SlideOrigin,
  untouched: Untouched,
): Required<Piece> | undefined {
  const first = els[at]
  const { shape: own, shift } = (first && untouched(first)) ?? {}
  if (!first || !own || !shift) return undefined
  const { top } = own
  let end = at
  for (const [number, shape] of shapes.entries()) {
    if (shape.top !== top || unseen.has(number)) continue
    for (let [part, parts] = [0, 1]; part < parts; part++) {
      const el = els[end++]
      const came = el && untouched(el)
      if (came?.shape !== shape || came.origin.part !== part || !isSame(came.shift, shift)) return undefined
      parts = came.origin.parts
    }
  }
  const members = els.slice(at, end)
  const grouped = groupAt(els, at)
  const isTogether = members.length === 1 ? grouped.length === 1 : grouped.length === members.length
  return isTogether && els[at - 1]?.g !== (first.g ?? 'none') ? { top, members, shift } : undefined
}

const isSame = (one: Shift, other: Shift): boolean =>
  Math.abs(one.x - other.x) < 0.1 && Math.abs(one.y - other.y) < 0.1
