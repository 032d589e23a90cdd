// What pulling a handle makes of a box.
import type { Box } from '../../../deck/elements'
import type { HandleSide } from '../selection-frame'
import type { Point } from '../stage'

export interface ResizeRules {
  /** Neither side gets shorter. */
  least: number
  /** On corners the height follows the width. */
  keepRatio: boolean
}

/**
 * The box after the handle was pulled by an offset on the slide. A turned box changes along its own sides, and the side
 * across from the handle stays where one sees it.
 */
export function resizedBox(
  start: Box & { rot?: number },
  side: HandleSide,
  offset: Point,
  rules: ResizeRules,
): Box {
  const angle = ((start.rot ?? 0) * Math.PI) / 180
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)]
  const along = offset.x * cos + offset.y * sin
  const across = offset.y * cos - offset.x * sin
  const [left, right, top, bottom] = ['w', 'e', 'n', 's'].map(letter => side.includes(letter))

  let w = start.w + (right ? along : left ? -along : 0)
  let h = start.h + (bottom ? across : top ? -across : 0)
  w = Math.max(rules.least, w)
  if (side.length === 2 && rules.keepRatio) h = w / (start.h ? start.w / start.h : 1)
  h = Math.max(rules.least, h)

  // The centre moves half as far as the pulled sides, in the box's own directions.
  const [dx, dy] = [((w - start.w) / 2) * (left ? -1 : 1), ((h - start.h) / 2) * (top ? -1 : 1)]
  const [x, y] = [start.x + start.w / 2 + dx * cos - dy * sin, start.y + start.h / 2 + dx * sin + dy * cos]
  return { x: x - w / 2, y: y - h / 2, w, h }
}

/** Where a box lies after the one around it changed. */
export const scaledWith = (box: Box, from: Box, to: Box): Box => {
  const [x, y] = [from.w ? to.w / from.w : 1, from.h ? to.h / from.h : 1]
  return { x: to.x + (box.x - from.x) * x, y: to.y + (box.y - from.y) * y, w: box.w * x, h: box.h * y }
}

/** The angle of a pointer around a centre, 0 straight up, with the steps and the right angles that it sticks to. */
export function turnedTo(centre: Point, pointer: Point, inSteps: boolean): number {
  const raw = (Math.atan2(pointer.y - centre.y, pointer.x - centre.x) * 180) / Math.PI + 90
  const angle = (raw + 360) % 360
  const step = inSteps ? 15 : 90
  const near = Math.round(angle / step) * step
  const found = inSteps || Math.abs(angle - near) < 3 ? near : Math.round(angle * 10) / 10
  return found % 360
}
