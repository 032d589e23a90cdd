// Places of elements on the slide: their outer boxes, and which of them move as one.
import type { Box, SlideElement } from '../elements'

type Turned = Box & { rot?: number }

/** The upright box around an element that may be turned. */
export function bboxOf({ x, y, w, h, rot }: Turned): Box {
  if (!rot) return { x, y, w, h }
  const angle = (rot * Math.PI) / 180
  const [cos, sin] = [Math.abs(Math.cos(angle)), Math.abs(Math.sin(angle))]
  const [width, height] = [w * cos + h * sin, w * sin + h * cos]
  return { x: x + (w - width) / 2, y: y + (h - height) / 2, w: width, h: height }
}

/** Around all of them. */
export function bbox(els: readonly Turned[]): Box {
  if (!els.length) return { x: 0, y: 0, w: 0, h: 0 }
  const boxes = els.map(bboxOf)
  const x = Math.min(...boxes.map(box => box.x))
  const y = Math.min(...boxes.map(box => box.y))
  const right = Math.max(...boxes.map(box => box.x + box.w))
  const bottom = Math.max(...boxes.map(box => box.y + box.h))
  return { x, y, w: right - x, h: bottom - y }
}

/** The members of a group are one unit, everything else stands alone. */
export function units(els: readonly SlideElement[]): SlideElement[][] {
  const found = new Map<string, SlideElement[]>()
  for (const el of els) {
    const key = el.g ? `group ${el.g}` : `element ${el.id}`
    const unit = found.get(key)
    if (unit) unit.push(el)
    else found.set(key, [el])
  }
  return [...found.values()]
}
