// Places of shapes of the source, those inside of groups among them.
import { attr, kid, kids, num } from '../../../../office/xml'
import { liesOnSide } from '../../read/shapes/place'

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

/** How a group shows what stands in it: moved and scaled. */
export interface Space {
  x: number
  y: number
  across: number
  down: number
}

const groupFrame = (group: Element | null | undefined): Element | undefined =>
  kid(kid(group, 'p:grpSpPr'), 'a:xfrm')

/** The spaces of the groups around a member of `top`, the outermost first; undefined when one of them is turned or mirrored. */
export function spacesOf(element: Element, top: Element): Space[] | undefined {
  const spaces: Space[] = []
  for (let group = element.parentElement; group; group = group.parentElement) {
    const frame = groupFrame(group)
    const isTurned = ['rot', 'flipH', 'flipV'].some(name => !/^(?:0|false)?$/.test(attr(frame, name) ?? ''))
    const [place, size, inner, innerSize] = ['a:off', 'a:ext', 'a:chOff', 'a:chExt'].map(name =>
      kid(frame, name),
    )
    const [across, down] = ['cx', 'cy'].map(side => (num(size, side) ?? 0) / (num(innerSize, side) ?? 0))
    if (group.nodeName !== 'p:grpSp' || isTurned || !isLength(across) || !isLength(down)) return undefined
    const start = (side: 'x' | 'y', scale: number) =>
      (num(place, side) ?? 0) - (num(inner, side) ?? 0) * scale
    spaces.unshift({ x: start('x', across), y: start('y', down), across, down })
    if (group === top) return spaces
  }
  return undefined
}

const isLength = (value: number | undefined): value is number =>
  value !== undefined && Number.isFinite(value) && value > 0

/** Carries the frame of a shape from the slide into these spaces. */
export function placeIn(spaces: readonly Space[], shape: Element): void {
  const [frame] = framesOf(shape)
  const [place, size] = [kid(frame, 'a:off'), kid(frame, 'a:ext')]
  if (!place || !size || !spaces.length) return
  let [x, y, w, h] = [num(place, 'x') ?? 0, num(place, 'y') ?? 0, num(size, 'cx') ?? 0, num(size, 'cy') ?? 0]
  const lies = liesOnSide((num(frame, 'rot') ?? 0) / 60_000)
  for (const { across, down, ...start } of spaces) {
    const [middle, height] = [(x + w / 2 - start.x) / across, (y + h / 2 - start.y) / down]
    w /= lies ? down : across
    h /= lies ? across : down
    x = middle - w / 2
    y = height - h / 2
  }
  for (const [element, name, value] of [
    [place, 'x', x],
    [place, 'y', y],
    [size, 'cx', w],
    [size, 'cy', h],
  ] as const)
    element.setAttribute(name, String(Math.round(value)))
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
  const set = (name: string, values: Readonly<Record<string, number>>) => {
    for (const [key, value] of Object.entries(values))
      kid(frame, name)?.setAttribute(key, String(Math.round(value)))
  }
  set('a:off', { x: space.x + x * space.across, y: space.y + y * space.down })
  set('a:ext', { cx: w * space.across, cy: h * space.down })
  set('a:chOff', { x, y })
  set('a:chExt', { cx: w, cy: h })
}
