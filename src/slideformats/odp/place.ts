// Where shapes stand. A shape that is turned or moved by a transform tells its size beside it.

import type { Box } from '../../deck/elements'
import { attr, points } from '../../office/open-document/xml'
import type { XmlElement } from '../../office/plain-tree'
import type { Odp } from './page'

const tenth = (value: number): number => Math.round(value * 10) / 10

export function placeOf(shape: XmlElement, { across, down }: Odp): Box & { rot?: number } {
  const length = (name: string) => points(attr(shape, name)) ?? 0
  const [w, h] = [Math.max(0, length('width')), Math.max(0, length('height'))]
  let [x, y, turn] = [length('x'), length('y'), 0]
  const steps = [...(attr(shape, 'transform') ?? '').matchAll(/(\w+)\s*\(([^)]*)\)/g)]
  for (const [, name, values = ''] of steps) {
    const [first = '', second = ''] = values.trim().split(/[\s,]+/)
    if (name === 'translate') {
      x += points(first) ?? 0
      y += points(second) ?? 0
    } else if (name === 'rotate') {
      // About the origin, against the clock.
      const angle = Number(first) || 0
      const [sin, cos] = [Math.sin(angle), Math.cos(angle)]
      ;[x, y] = [x * cos + y * sin, y * cos - x * sin]
      turn += angle
    }
  }
  // The corner is known; the deck turns about the centre.
  const [sin, cos] = [Math.sin(turn), Math.cos(turn)]
  const [cx, cy] = [x + (w * cos + h * sin) / 2, y + (h * cos - w * sin) / 2]
  const rot = Math.round(((((-turn * 180) / Math.PI) % 360) + 360) % 360)
  return {
    x: tenth((cx - w / 2) * across),
    y: tenth((cy - h / 2) * down),
    w: tenth(w * across),
    h: tenth(h * down),
    ...(rot && rot < 360 && { rot }),
  }
}
