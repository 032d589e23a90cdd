// How the elements of a slide share out among the children of its shape tree.
import type { SlideElement } from '../../../../deck/elements'
import type { ElementOrigin, Shift, SlideOrigin } from '../../source/origins'
import type { SourceShape } from '../../source/shapes'

/** Elements that become one child of the tree. */
export interface Piece {
  readonly members: readonly SlideElement[]
  /** The source's own, when it can hold them as they are now. */
  readonly top?: Element
  /** By how much all of it was moved; absent when its members were placed one by one. */
  readonly shift?: Shift
  /** Members that were deleted. */
  readonly gone?: readonly SourceShape[]
}

/** A shape that can become what the element is now without leaving its place in the tree. */
export interface Stays {
  origin: ElementOrigin
  shape: SourceShape
  /** Absent when it was resized or turned. */
  shift?: Shift
  /** It can get a place of its own inside of its group. */
  isFree: boolean
}
export type Staying = (el: SlideElement) => Stays | undefined

export function piecesOf(
  els: readonly SlideElement[],
  shapes: readonly SourceShape[],
  base: SlideOrigin | undefined,
  staying: Staying,
): Piece[] {
  const pieces: Piece[] = []
  const used = new Set<Element>()
  for (let at = 0; at < els.length; ) {
    const whole = base && wholeTop(els, at, shapes, base, staying)
    const piece: Piece = whole?.top && !used.has(whole.top) ? whole : { members: groupAt(els, at) }
    if (piece.top) used.add(piece.top)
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

/** What is left of a child of the tree is there, in its order, and nothing else belongs to its group. */
function wholeTop(
  els: readonly SlideElement[],
  at: number,
  shapes: readonly SourceShape[],
  { unseen }: SlideOrigin,
  staying: Staying,
): Piece | undefined {
  const first = els[at]
  const top = first && staying(first)?.shape.top
  if (!first || !top) return undefined
  const found: Stays[] = []
  const gone: SourceShape[] = []
  for (const [number, shape] of shapes.entries()) {
    if (shape.top !== top || unseen.has(number)) continue
    for (let [part, parts] = [0, 1]; part < parts; part++) {
      const el = els[at + found.length]
      const came = el && staying(el)
      if (came?.shape === shape && came.origin.part === part) {
        found.push(came)
        parts = came.origin.parts
      } else if (part === 0 && top.nodeName === 'p:grpSp') gone.push(shape)
      else return undefined
    }
  }
  // The group was dissolved, and some of it is elsewhere on the slide.
  if (gone.length && !first.g) return undefined
  const members = els.slice(at, at + found.length)
  const isTogether = members.length === groupAt(els, at).length && els[at - 1]?.g !== (first.g ?? 'none')
  if (!isTogether) return undefined
  const { shift } = found[0] ?? {}
  const isMoved = shift && found.every(each => each.shift && isSame(each.shift, shift))
  if (isMoved) return { top, members, shift, gone }
  return found.every(({ isFree }) => isFree) ? { top, members, gone } : undefined
}

const isSame = (one: Shift, other: Shift): boolean =>
  Math.abs(one.x - other.x) < 0.1 && Math.abs(one.y - other.y) < 0.1
