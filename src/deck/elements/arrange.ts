// Aligning, spreading, sizing, turning and mirroring. Locked elements stay as they are; the callers lay the connectors
// of what moved anew.
import { type Box, isLine, type SlideElement } from '../elements'
import { bbox, units } from './boxes'

export type Edge = 'l' | 'c' | 'r' | 't' | 'm' | 'b'

const free = (els: readonly SlideElement[]): SlideElement[] => els.filter(el => !el.lock)

function moveBy(els: readonly SlideElement[], dx: number, dy: number): void {
  for (const el of els) {
    el.x = Math.round(el.x + dx)
    el.y = Math.round(el.y + dy)
  }
}

/** To each other when there are several units, else to the slide. */
export function alignEls(els: readonly SlideElement[], edge: Edge, slide: Box, toSlide = false): void {
  const parts = units(free(els))
  const to = toSlide || parts.length < 2 ? slide : bbox(free(els))
  const share = { l: 0, t: 0, c: 0.5, m: 0.5, r: 1, b: 1 }[edge]
  for (const part of parts) {
    const own = bbox(part)
    if ('lcr'.includes(edge)) moveBy(part, to.x - own.x + share * (to.w - own.w), 0)
    else moveBy(part, 0, to.y - own.y + share * (to.h - own.h))
  }
}

/** Equal gaps between three or more units; false when there are fewer. */
export function distribute(els: readonly SlideElement[], axis: 'h' | 'v'): boolean {
  const [start, size] = axis === 'h' ? (['x', 'w'] as const) : (['y', 'h'] as const)
  const parts = units(free(els))
    .map(part => ({ part, box: bbox(part) }))
    .sort((a, b) => a.box[start] - b.box[start])
  const [first, last] = [parts[0], parts.at(-1)]
  if (!first || !last || parts.length < 3) return false
  const span = last.box[start] + last.box[size] - first.box[start]
  const gap = (span - parts.reduce((sum, { box }) => sum + box[size], 0)) / (parts.length - 1)
  let at = first.box[start]
  for (const { part, box } of parts) {
    const shift = at - box[start]
    moveBy(part, axis === 'h' ? shift : 0, axis === 'v' ? shift : 0)
    at += box[size] + gap
  }
  return true
}

/** The size of the primary element for all: its width, its height, or both. */
export function sameSize(els: readonly SlideElement[], primary: Box, what?: 'w' | 'h'): void {
  const others = free(els)
  if (others.length < 2) return
  const { w, h } = primary
  for (const el of others) {
    if (what !== 'h') el.w = w
    if (what !== 'w') el.h = h
  }
}

/** Files know no angle for frames. */
export const canTurn = ({ type }: SlideElement): boolean => type !== 'table' && type !== 'chart'

const upTo360 = (degrees: number): number => (Math.round((((degrees % 360) + 360) % 360) * 100) / 100) % 360

function setAngle(el: SlideElement, degrees: number): void {
  const rot = upTo360(degrees)
  if (rot) el.rot = rot
  else delete el.rot
}

/**
 * By an angle, or to it; groups turn as a whole. False when nothing could be turned: tables and charts can't, nor groups that
 * hold one.
 */
export function rotateEls(els: readonly SlideElement[], degrees: number, absolute = false): boolean {
  const turning = units(free(els)).filter(unit => unit.every(canTurn))
  for (const unit of turning) {
    const by = degrees - (absolute ? (unit[0]?.rot ?? 0) : 0)
    const around = middleOf(bbox(unit))
    const [cos, sin] = [Math.cos((by * Math.PI) / 180), Math.sin((by * Math.PI) / 180)]
    for (const el of unit) {
      const [x, y] = middleOf(el)
      const [dx, dy] = [x - around[0], y - around[1]]
      if (unit.length > 1) shift(el, dx * cos - dy * sin - dx, dx * sin + dy * cos - dy)
      setAngle(el, (el.rot ?? 0) + by)
    }
  }
  return turning.length > 0
}

/** Members of a group that is turned often must not drift apart. */
function shift(el: SlideElement, dx: number, dy: number): void {
  el.x = Math.round(100 * (el.x + dx)) / 100
  el.y = Math.round(100 * (el.y + dy)) / 100
}

const middleOf = ({ x, y, w, h }: Box): [x: number, y: number] => [x + w / 2, y + h / 2]

/** Mirrors all but tables and charts, and groups as a whole. A mirrored connector lets go of its elements. */
export function flipEls(els: readonly SlideElement[], axis: 'h' | 'v'): void {
  for (const unit of units(free(els))) {
    const around = middleOf(bbox(unit))
    for (const el of unit) {
      if (unit.length > 1) {
        const [x, y] = middleOf(el)
        shift(el, axis === 'h' ? 2 * (around[0] - x) : 0, axis === 'v' ? 2 * (around[1] - y) : 0)
        setAngle(el, -(el.rot ?? 0))
      }
      if (canTurn(el)) mirror(el, axis)
    }
  }
}

function mirror(el: SlideElement, axis: 'h' | 'v'): void {
  if (el.flip) toggle(el, 'flipV')
  delete el.flip
  toggle(el, axis === 'h' ? 'flipH' : 'flipV')
  if (isLine(el)) {
    delete el.from
    delete el.to
  }
}

function toggle(el: SlideElement, field: 'flipH' | 'flipV'): void {
  if (el[field]) delete el[field]
  else el[field] = true
}
