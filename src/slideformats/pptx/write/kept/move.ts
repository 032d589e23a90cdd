// Places of shapes of the source, those inside of groups among them.
import { kid, kids, num } from '../../../../office/xml'
import { liesOnSide, type Place, placeOf } from '../../read/shapes/place'

/** The frames of a child of the tree, in all forms in which the file offers it. */
const framesOf = (top: Element): (Element | undefined)[] =>
  top.nodeName === 'mc:AlternateContent'
    ? kids(top).flatMap(form => kids(form).flatMap(framesOf))
    : [kid(top, 'p:xfrm') ?? kid(kid(top, 'p:spPr') ?? kid(top, 'p:grpSpPr'), 'a:xfrm')]

/** It says itself where it stands. */
export const isPlaced = (top: Element): boolean => framesOf(top).every(frame => kid(frame, 'a:off'))

/** In EMU. */
export function moveBy(top: Element, x: number, y: number): void {
  if (!x && !y) return
  for (const frame of framesOf(top)) {
    const place = kid(frame, 'a:off')
    place?.setAttribute('x', String(Math.round((num(place, 'x') ?? 0) + x)))
    place?.setAttribute('y', String(Math.round((num(place, 'y') ?? 0) + y)))
  }
}

type Point = readonly [x: number, y: number]

/** How a group shows what stands in it: moved and scaled, then mirrored and turned about its centre. */
export interface Space {
  x: number
  y: number
  across: number
  down: number
  centre: Point
  /** In degrees. */
  turn: number
  flipH: boolean
  flipV: boolean
}

const groupFrame = (group: Element | null | undefined): Element | undefined =>
  kid(kid(group, 'p:grpSpPr'), 'a:xfrm')

/** The spaces of the groups around a member of `top`, the outermost first; undefined when one of them has none. */
export function spacesOf(element: Element, top: Element): Space[] | undefined {
  const spaces: Space[] = []
  for (let group = element.parentElement; group; group = group.parentElement) {
    const frame = group.nodeName === 'p:grpSp' ? groupFrame(group) : undefined
    if (!frame) return undefined
    const { x, y, w, h, ...sides } = placeOf(frame)
    const [inner, size] = [kid(frame, 'a:chOff'), kid(frame, 'a:chExt')]
    const [across, down] = [w / (num(size, 'cx') ?? 0), h / (num(size, 'cy') ?? 0)]
    if (!isLength(across) || !isLength(down)) return undefined
    spaces.unshift({
      x: x - (num(inner, 'x') ?? 0) * across,
      y: y - (num(inner, 'y') ?? 0) * down,
      ...{ across, down, centre: [x + w / 2, y + h / 2], ...sides },
    })
    if (group === top) return spaces
  }
  return undefined
}

const isLength = (value: number): boolean => Number.isFinite(value) && value > 0

function turned([x, y]: Point, [left, top]: Point, degrees: number): Point {
  const angle = (degrees * Math.PI) / 180
  const [dx, dy] = [x - left, y - top]
  return [
    left + dx * Math.cos(angle) - dy * Math.sin(angle),
    top + dx * Math.sin(angle) + dy * Math.cos(angle),
  ]
}

const mirrored = ([x, y]: Point, { centre: [left, top], flipH, flipV }: Space): Point => [
  flipH ? 2 * left - x : x,
  flipV ? 2 * top - y : y,
]

/** Where a box of the slide stands in the space of a group: the way back of what groups do to their members. */
function enter(place: Place, space: Space): Place {
  const { across, down, centre } = space
  const middle: Point = [place.x + place.w / 2, place.y + place.h / 2]
  const [x, y] = mirrored(turned(middle, centre, -space.turn), space)
  const turn = (place.turn - space.turn) * (space.flipH === space.flipV ? 1 : -1)
  const lies = liesOnSide(turn)
  const [w, h] = [place.w / (lies ? down : across), place.h / (lies ? across : down)]
  return {
    ...{ x: (x - space.x) / across - w / 2, y: (y - space.y) / down - h / 2, w, h, turn },
    flipH: place.flipH !== space.flipH,
    flipV: place.flipV !== space.flipV,
  }
}

/** Carries the frame of a shape from the slide into these spaces. */
export function placeIn(spaces: readonly Space[], shape: Element): void {
  const [frame] = framesOf(shape)
  const [offset, size] = [kid(frame, 'a:off'), kid(frame, 'a:ext')]
  if (!frame || !offset || !size || !spaces.length) return
  const { x, y, w, h, turn, flipH, flipV } = spaces.reduce(enter, placeOf(frame))
  for (const [element, name, value] of [
    [offset, 'x', x],
    [offset, 'y', y],
    [size, 'cx', w],
    [size, 'cy', h],
  ] as const)
    element.setAttribute(name, String(Math.round(value)))
  const degrees = Math.round((((turn % 360) + 360) % 360) * 100) / 100
  for (const [name, value] of [
    ['rot', Math.round((degrees % 360) * 60_000)],
    ['flipH', Number(flipH)],
    ['flipV', Number(flipV)],
  ] as const)
    if (value) frame.setAttribute(name, String(value))
    else frame.removeAttribute(name)
}

/** Takes a member out of its groups, with those that it leaves empty. */
export function removeFrom(top: Element, member: Element): void {
  let gone: Element = member
  while (gone.parentElement && gone.parentElement !== top && members(gone.parentElement).length === 1)
    gone = gone.parentElement
  gone.remove()
}

const members = (group: Element): Element[] =>
  kids(group).filter(({ nodeName }) => !['p:nvGrpSpPr', 'p:grpSpPr', 'p:extLst'].includes(nodeName))

/** Makes the frames of groups as large as what stands in them. Nothing moves by that. */
export function fitGroups(group: Element): void {
  if (group.nodeName !== 'p:grpSp') return
  for (const member of members(group)) fitGroups(member)
  const frames = members(group).flatMap(framesOf)
  const [space] = spacesOf(group.firstElementChild ?? group, group) ?? []
  const boxes = frames.map(frame => {
    const [place, size] = [kid(frame, 'a:off'), kid(frame, 'a:ext')]
    return [num(place, 'x'), num(place, 'y'), num(size, 'cx'), num(size, 'cy')]
  })
  if (!space || !boxes.length || boxes.flat().includes(undefined)) return
  const side = (at: 0 | 1) => {
    const start = Math.min(...boxes.map(box => box[at] ?? 0))
    return [start, Math.max(...boxes.map(box => (box[at] ?? 0) + (box[at + 2] ?? 0))) - start] as const
  }
  const [[x, w], [y, h]] = [side(0), side(1)]
  if (!w || !h) return
  const frame = groupFrame(group)
  const [width, height] = [w * space.across, h * space.down]
  // It turns about its centre, which has to stay with what it shows.
  const middle: Point = [space.x + (x + w / 2) * space.across, space.y + (y + h / 2) * space.down]
  const [left, top] = turned(mirrored(middle, space), space.centre, space.turn)
  const set = (name: string, values: Readonly<Record<string, number>>) => {
    for (const [key, value] of Object.entries(values))
      kid(frame, name)?.setAttribute(key, String(Math.round(value)))
  }
  set('a:off', { x: left - width / 2, y: top - height / 2 })
  set('a:ext', { cx: width, cy: height })
  set('a:chOff', { x, y })
  set('a:chExt', { cx: w, cy: h })
}
