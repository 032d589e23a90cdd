// Speech bubbles. Their tip is an adjustment and may lie anywhere, also inside.
import { cloud } from './bodies'
import {
  arc,
  bend,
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

/** The radius of round corners, as a part of the shorter side. */
const ROUNDING = 0.16667

const tipOf = ({ w, h, adj }: Frame): Point => [
  w / 2 + w * adj('adj1', -20_833),
  h / 2 + h * adj('adj2', 62_500),
]

/** Where the tail leaves its side, as parts of it. Rounded corners need their room. */
const TAILS = { square: [0.12, 0.3, 0.7, 0.88], rounded: [0.18, 0.4, 0.6, 0.82] } as const

/** The outline with a tail on the side that faces the tip; none when the tip lies inside. */
function tailed(frame: Frame, kind: keyof typeof TAILS): string | undefined {
  const { w, h } = frame
  const [x, y] = tipOf(frame)
  if (x >= 0 && x <= w && y >= 0 && y <= h) return undefined
  const upright = Math.abs(y - h / 2) / h > Math.abs(x - w / 2) / w
  // Built as if the tail left the bottom, then laid on its side.
  const [length, depth, along, out] = upright ? [w, h, x, y] : [h, w, y, x]
  const [a, b, c, d] = TAILS[kind]
  const [near, far] = along < length / 2 ? [a, b] : [c, d]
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
  const placed = upright ? points : points.map(([a, b]): Point => [b, a])
  return kind === 'square' ? polygon(placed) : softened(placed, ROUNDING * frame.ss)
}

/** The same with round corners, but for the foot and the tip of the tail. */
function softened(points: readonly Point[], radius: number): string {
  const toward = ([x, y]: Point, [ox, oy]: Point): Point => {
    const length = Math.hypot(ox - x, oy - y) || 1
    return [x + ((ox - x) * radius) / length, y + ((oy - y) * radius) / length]
  }
  const sharp = [3, 4, 5]
  const drawn = points.map((corner, at) => {
    if (sharp.includes(at)) return line(...corner)
    const [before, after] = [points.at(at - 1) ?? corner, points[(at + 1) % points.length] ?? corner]
    return `${line(...toward(corner, before))}${bend(...corner, ...toward(corner, after))}`
  })
  return `M${drawn.join('').slice(1)}Z`
}

export const CALLOUTS: Readonly<Record<string, Outline>> = {
  wedgeRectCallout: frame => [solid(tailed(frame, 'square') ?? box(0, 0, frame.w, frame.h))],
  wedgeRoundRectCallout: frame => [
    solid(tailed(frame, 'rounded') ?? roundedBox(frame.w, frame.h, ROUNDING * frame.ss)),
  ],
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
