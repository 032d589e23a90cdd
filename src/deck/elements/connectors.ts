// Lines whose ends are glued to other elements, and follow them.
import { isLine, type Joint, type ShapeElement, type Side, type SlideElement } from '../elements'
import type { DeckMaster } from '../types'

export type Connector = ShapeElement & { from?: Joint; to?: Joint }
type Edge = Exclude<Side, 'auto'>
type Point = readonly [x: number, y: number]

/** The middle of an edge, as if the element weren't turned. */
function sidePt({ x, y, w, h }: SlideElement, side: Side): Point {
  if (side === 'l') return [x, y + h / 2]
  if (side === 'r') return [x + w, y + h / 2]
  return [x + w / 2, side === 't' ? y : y + h]
}

/** The edges that face each other: sideways where there is more room between them. */
function facingSides(start: SlideElement, end: SlideElement): [Edge, Edge] {
  const dx = end.x + end.w / 2 - (start.x + start.w / 2)
  const dy = end.y + end.h / 2 - (start.y + start.h / 2)
  const sideways = Math.abs(dx) - (start.w + end.w) / 2 >= Math.abs(dy) - (start.h + end.h) / 2
  if (sideways) return dx > 0 ? ['r', 'l'] : ['l', 'r']
  return dy > 0 ? ['b', 't'] : ['t', 'b']
}

/** The edges at which a connector leaves one element and arrives at the other. */
export function sidesOf({ from, to }: Connector, start: SlideElement, end: SlideElement): [Edge, Edge] {
  const [leaves = 'auto', arrives = 'auto'] = [from?.side, to?.side]
  return leaves === 'auto' || arrives === 'auto' ? facingSides(start, end) : [leaves, arrives]
}

/** Lays a connector between the elements at its ends. */
export function connGeom(line: Connector, start: SlideElement, end: SlideElement): void {
  const [from, to] = sidesOf(line, start, end)
  const [sx, sy] = sidePt(start, from)
  const [ex, ey] = sidePt(end, to)
  const [across, down] = [Math.abs(ex - sx), Math.abs(ey - sy)]
  delete line.flip

  // An elbow bends at half its width. One that leaves upwards or downwards is the same, turned.
  const upright = line.conn?.startsWith('bent') && (from === 't' || from === 'b')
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
