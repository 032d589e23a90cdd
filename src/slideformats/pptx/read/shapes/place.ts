// Where shapes stand. Groups have a space of their own, which may be scaled, turned and mirrored; the deck's elements
// stand on the slide itself, so each group carries its members to where it shows them.
import type { XmlElement } from '../../../../office/plain-tree'
import { attr, kid, num } from '../../../../office/xml'
import type { Source } from '../page'

/** A box in EMU. */
export interface Place {
  x: number
  y: number
  w: number
  h: number
  /** In degrees, clockwise about the centre. */
  turn: number
  flipH: boolean
  flipV: boolean
}

/** Carries a box from the space of a group to that of the slide. */
export type Carry = (place: Place) => Place
export const stay: Carry = place => place

const isOn = (value: string | undefined): boolean => value === '1' || value === 'true'

export const placeOf = (frame: XmlElement): Place => ({
  x: num(kid(frame, 'a:off'), 'x') ?? 0,
  y: num(kid(frame, 'a:off'), 'y') ?? 0,
  w: Math.max(0, num(kid(frame, 'a:ext'), 'cx') ?? 0),
  h: Math.max(0, num(kid(frame, 'a:ext'), 'cy') ?? 0),
  turn: (num(frame, 'rot') ?? 0) / 60_000,
  flipH: isOn(attr(frame, 'flipH')),
  flipV: isOn(attr(frame, 'flipV')),
})

/** Groups stretch a member that lies on its side along its own sides. */
export const liesOnSide = (degrees: number): boolean => Math.abs((((degrees % 180) + 180) % 180) - 90) < 45

/** `frame` is the group's own, `outer` what is done to the group itself. */
export function carryOf(frame: XmlElement | undefined, outer: Carry): Carry {
  if (!frame) return outer
  const group = placeOf(frame)
  const [offset, extent] = [kid(frame, 'a:chOff'), kid(frame, 'a:chExt')]
  const [left, top] = [num(offset, 'x') ?? group.x, num(offset, 'y') ?? group.y]
  const across = scaleOf(group.w, num(extent, 'cx'))
  const down = scaleOf(group.h, num(extent, 'cy'))
  const centre = { x: group.x + group.w / 2, y: group.y + group.h / 2 }
  return member => {
    const quarter = liesOnSide(member.turn)
    const w = member.w * (quarter ? down : across)
    const h = member.h * (quarter ? across : down)
    let x = group.x + (member.x + member.w / 2 - left) * across
    let y = group.y + (member.y + member.h / 2 - top) * down
    let { turn, flipH, flipV } = member
    if (group.flipH) {
      x = 2 * centre.x - x
      flipH = !flipH
      turn = -turn
    }
    if (group.flipV) {
      y = 2 * centre.y - y
      flipV = !flipV
      turn = -turn
    }
    if (group.turn) {
      const angle = (group.turn * Math.PI) / 180
      const [dx, dy] = [x - centre.x, y - centre.y]
      x = centre.x + dx * Math.cos(angle) - dy * Math.sin(angle)
      y = centre.y + dx * Math.sin(angle) + dy * Math.cos(angle)
      turn += group.turn
    }
    return outer({ x: x - w / 2, y: y - h / 2, w, h, turn, flipH, flipV })
  }
}

const scaleOf = (shown: number, own: number | undefined): number => (own && shown ? shown / own : 1)

export interface ElementPlace {
  x: number
  y: number
  w: number
  h: number
  rot?: number
  flipH?: boolean
  flipV?: boolean
}

const tenth = (value: number): number => Math.round(value * 10) / 10

/** The box in slide px. */
export function elementPlace(
  { x, y, w, h, turn, flipH, flipV }: Place,
  { across, down }: Source,
): ElementPlace {
  const rot = Math.round((((turn % 360) + 360) % 360) * 100) / 100
  return {
    x: tenth(x * across),
    y: tenth(y * down),
    w: tenth(w * across),
    h: tenth(h * down),
    ...(rot && rot < 360 && { rot }),
    ...(flipH && { flipH }),
    ...(flipV && { flipV }),
  }
}
