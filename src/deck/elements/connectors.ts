// Lines whose ends are glued to other elements, and follow them.
import { isLine, type Joint, type ShapeElement, type Side, type SlideElement } from '../elements'
import type { DeckMaster } from '../types'
import { bboxOf } from './boxes'

export type Connector = ShapeElement & { from?: Joint; to?: Joint }
type Edge = Exclude<Side, 'auto'>
type Point = readonly [x: number, y: number]

const CLOCKWISE: readonly Edge[] = ['t', 'r', 'b', 'l']
const step = (edge: Edge, quarters: number): Edge =>
  CLOCKWISE[(((CLOCKWISE.indexOf(edge) + quarters) % 4) + 4) % 4] ?? edge
const quartersOf = ({ rot = 0 }: SlideElement): number => Math.round(rot / 90)

function mirrored({ flip, flipH, flipV }: SlideElement, edge: Edge): Edge {
  const isSwapped = edge === 'l' || edge === 'r' ? flipH : Boolean(flipV) !== Boolean(flip)
  return isSwapped ? step(edge, 2) : edge
}

/** Where an edge of the element itself is seen when it is mirrored and turned, and the other way round. */
const seenAt = (el: SlideElement, edge: Edge): Edge => step(mirrored(el, edge), quartersOf(el))
const ownEdge = (el: SlideElement, seen: Edge): Edge => mirrored(el, step(seen, -quartersOf(el)))

/** The middle of an edge of the element itself. */
function sidePt(el: SlideElement, side: Edge): Point {
  const { x, y, w, h, rot = 0 } = el
  const edge = mirrored(el, side)
  const across = edge === 'l' ? -w / 2 : edge === 'r' ? w / 2 : 0
  const down = edge === 't' ? -h / 2 : edge === 'b' ? h / 2 : 0
  const angle = (rot * Math.PI) / 180
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)]
  return [x + w / 2 + across * cos - down * sin, y + h / 2 + across * sin + down * cos]
}

/** The edges that face each other: sideways where there is more room between them. */
function facingSides(start: SlideElement, end: SlideElement): [Edge, Edge] {
  const [a, b] = [bboxOf(start), bboxOf(end)]
  const dx = b.x + b.w / 2 - (a.x + a.w / 2)
  const dy = b.y + b.h / 2 - (a.y + a.h / 2)
  const sideways = Math.abs(dx) - (a.w + b.w) / 2 >= Math.abs(dy) - (a.h + b.h) / 2
  if (sideways) return dx > 0 ? ['r', 'l'] : ['l', 'r']
  return dy > 0 ? ['b', 't'] : ['t', 'b']
}

/** The edges of the elements themselves at which a connector leaves one and arrives at the other. */
export function sidesOf({ from, to }: Connector, start: SlideElement, end: SlideElement): [Edge, Edge] {
  const [leaves = 'auto', arrives = 'auto'] = [from?.side, to?.side]
  if (leaves !== 'auto' && arrives !== 'auto') return [leaves, arrives]
  const [seen, opposite] = facingSides(start, end)
  return [ownEdge(start, seen), ownEdge(end, opposite)]
}

/** Lays a connector between the elements at its ends. */
export function connGeom(line: Connector, start: SlideElement, end: SlideElement): void {
  const [from, to] = sidesOf(line, start, end)
  const [sx, sy] = sidePt(start, from)
  const [ex, ey] = sidePt(end, to)
  const [across, down] = [Math.abs(ex - sx), Math.abs(ey - sy)]
  delete line.flip

  // An elbow bends at half its width. One that leaves upwards or downwards is the same, turned.
  const upright = line.conn?.startsWith('bent') && /[tb]/.test(seenAt(start, from))
  if (upright) {
    setBox(line, (sx + ex - down) / 2, (sy + ey - across) / 2, down, across)
    line.rot = 90
    setFlips(line, sy > ey, sx < ex)
  } else {
    setBox(line, Math.min(sx, ex), Math.min(sy, ey), across, down)
    delete line.rot
    setFlips(line, sx > ex, sy > ey)
  }
}

function setBox(el: SlideElement, x: number, y: number, w: number, h: number): void {
  Object.assign(el, { x: Math.round(x), y: Math.round(y), w: Math.round(w), h: Math.round(h) })
}

function setFlips(el: SlideElement, horizontal: boolean, vertical: boolean): void {
  delete el.flipH
  delete el.flipV
  if (horizontal) el.flipH = true
  if (vertical) el.flipV = true
}

/**
 * Lays the connectors anew that hang on the elements with these ids, except those that are among them. The answer are
 * the ones that changed.
 */
export function syncConn({ els }: DeckMaster, ids: ReadonlySet<string>): Connector[] {
  const byId = new Map(els.map(el => [el.id, el]))
  return els.filter(isLine).filter((line): line is Connector => {
    if (ids.has(line.id) || ![line.from, line.to].some(joint => joint && ids.has(joint.id))) return false
    const [start, end] = [line.from, line.to].map(joint => joint && byId.get(joint.id))
    if (!start) delete line.from
    if (!end) delete line.to
    if (start && end) connGeom(line, start, end)
    return true
  })
}

/** Connectors stay where they are and let go of elements that are no longer there. */
export function freeEnds({ els }: DeckMaster): void {
  const ids = new Set(els.map(el => el.id))
  for (const line of els.filter(isLine)) {
    if (line.from && !ids.has(line.from.id)) delete line.from
    if (line.to && !ids.has(line.to.id)) delete line.to
  }
}
