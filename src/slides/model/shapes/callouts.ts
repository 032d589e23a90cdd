// Speech bubbles. Their tip is an adjustment and may lie anywhere, also inside.
import { cloud } from './bodies'
import {
  arc,
  box,
  ellipse,
  type Frame,
  line,
  move,
  type Outline,
  type Point,
  polygon,
  roundedBox,
  solid,
} from './path'

const tipOf = ({ w, h, adj }: Frame): Point => [
  w / 2 + w * adj('adj1', -20_833),
  h / 2 + h * adj('adj2', 62_500),
]

/** The outline with a tail on the side that faces the tip; none when the tip lies inside. */
function tailed(frame: Frame): string | undefined {
  const { w, h } = frame
  const [x, y] = tipOf(frame)
  if (x >= 0 && x <= w && y >= 0 && y <= h) return undefined
  const upright = Math.abs(y - h / 2) / h > Math.abs(x - w / 2) / w
  // Built as if the tail left the bottom, then laid on its side.
  const [length, depth, along, out] = upright ? [w, h, x, y] : [h, w, y, x]
  const [near, far] = along < length / 2 ? [0.12, 0.3] : [0.7, 0.88]
  const edge = out > depth / 2 ? depth : 0
  const points: Point[] = [
    [0, depth - edge],
    [length, depth - edge],
    [length, edge],
    [far * length, edge],
    [along, out],
    [near * length, edge],
    [0, edge],
  ]
  return polygon(upright ? points : points.map(([a, b]) => [b, a]))
}

export const CALLOUTS: Readonly<Record<string, Outline>> = {
  wedgeRectCallout: frame => [solid(tailed(frame) ?? box(0, 0, frame.w, frame.h))],
  wedgeRoundRectCallout: frame => [solid(tailed(frame) ?? roundedBox(frame.w, frame.h, 0.16667 * frame.ss))],
  wedgeEllipseCallout(frame) {
    const { w, h } = frame
    const [x, y] = tipOf(frame)
    const angle = Math.atan2((y - h / 2) / h, (x - w / 2) / w)
    const onEdge = (at: number): Point => [((1 + Math.cos(at)) * w) / 2, ((1 + Math.sin(at)) * h) / 2]
    const around = move(...onEdge(angle + 0.2)) + arc(w / 2, h / 2, ...onEdge(angle - 0.2), { long: true })
    return [solid(`${around}${line(x, y)}Z`)]
  },
  cloudCallout(frame) {
    const { w, h } = frame
    const [x, y] = tipOf(frame)
    const halfway = ellipse((w / 2 + x) / 2, (0.8 * h + y) / 2, 0.05 * w, 0.05 * h)
    return [cloud(frame), solid(halfway + ellipse(x, y, 0.03 * w, 0.03 * h))]
  },
}
