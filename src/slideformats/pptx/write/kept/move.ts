// Shapes of the source that were moved and not changed otherwise, groups and diagrams among them.
import { kid, kids, num } from '../../../../office/xml'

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
