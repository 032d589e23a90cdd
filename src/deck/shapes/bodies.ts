// Shapes that are more than one figure with straight sides: rings, solids, faces, brackets.
import {
  arc,
  bend,
  box,
  boxEllipse,
  curve,
  drawn,
  ellipse,
  type Frame,
  holed,
  line,
  move,
  type Outline,
  type Point,
  polygon,
  roundedBox,
  type ShapePart,
  shaded,
  solid,
} from './path'

/** A cylinder whose lid takes twice the edge from the top. */
export function cylinder({ w, h }: Frame, edge: number): ShapePart[] {
  // The upper edge runs along the front of the lid, through y = 2 * edge, because back bends that
  // arc downwards. The foot bulges from h - edge to h. With h 100 and edge 12.5 the straight sides
  // go from 12.5 to 87.5.
  const body = [
    move(0, edge) + arc(w / 2, edge, w, edge, { back: true }),
    line(w, h - edge) + arc(w / 2, edge, 0, h - edge),
    'Z',
  ]
  // The lid comes second, as a part of its own, and fills the hollow that the body leaves above
  // its front edge.
  return [solid(body.join('')), shaded(ellipse(w / 2, edge, w / 2, edge))]
}

/**
 * Fractions of w and h. The last curve ends where the move began, so Z adds no edge; move both
 * together.
 */
export const cloud = (frame: Frame): ShapePart =>
  solid(
    [
      move(0.2 * frame.w, 0.82 * frame.h),
      curve(frame, 0.02, 0.82, 0, 0.55, 0.14, 0.5),
      curve(frame, 0.06, 0.3, 0.26, 0.16, 0.38, 0.26),
      curve(frame, 0.44, 0.06, 0.7, 0.04, 0.74, 0.24),
      curve(frame, 0.9, 0.18, 1.02, 0.4, 0.9, 0.54),
      curve(frame, 1.02, 0.7, 0.9, 0.9, 0.74, 0.84),
      curve(frame, 0.64, 1, 0.4, 0.98, 0.36, 0.86),
      curve(frame, 0.3, 0.9, 0.24, 0.88, 0.2, 0.82),
      'Z',
    ].join(''),
  )

/** Opens to the side on which x is the width. */
const brace = (h: number, outer: number, middle: number, tip: number): ShapePart =>
  drawn(
    [
      move(outer, 0) + bend(middle, 0, middle, 0.1 * h),
      line(middle, 0.4 * h) + bend(middle, h / 2, tip, h / 2) + bend(middle, h / 2, middle, 0.6 * h),
      line(middle, 0.9 * h) + bend(middle, h, outer, h),
    ].join(''),
  )

/** One of the eight rays around the sun's disc. */
function sunRay({ w, h }: Frame, index: number): string {
  const angle = (index * Math.PI) / 4
  const [c, s] = [Math.cos(angle), Math.sin(angle)]
  // Turns a point by the ray's angle, then stretches it by w and h apart, so that in an oblong box
  // the rays follow an ellipse.
  const at = (along: number, across: number): Point => [
    w / 2 + (along * c - across * s) * w,
    h / 2 + (along * s + across * c) * h,
  ]
  // For index 0 the foot stands at x = 0.84 * w and the tip touches (w, h / 2). The disc ends at a
  // quarter from the centre, which leaves a gap of 0.09 before the foot.
  return polygon([at(0.34, 0.07), at(0.5, 0), at(0.34, -0.07)])
}

export const BODIES: Readonly<Record<string, Outline>> = {
  donut(frame) {
    const { w, h, ss, adj } = frame
    const t = ss * adj('adj', 25_000)
    // A ring thicker than half the box would give negative radii; at 0 the hole is gone. With w
    // 100, h 60 and t 15 the hole has radii 35 and 15.
    return [holed(boxEllipse(frame) + ellipse(w / 2, h / 2, Math.max(0, w / 2 - t), Math.max(0, h / 2 - t)))]
  },
  noSmoking(frame) {
    const { w, h, ss, adj } = frame
    const t = ss * adj('adj', 18_750)
    const [rx, ry] = [Math.max(0, w / 2 - t), Math.max(0, h / 2 - t)]
    // Counted in radii of the hole, so the bar grows and shrinks with it.
    const corner = (x: number, y: number): Point => [w / 2 + x * rx, h / 2 + y * ry]
    // These corners lie about 1.004 radii from the centre, just far enough for the bar to meet the
    // ring.
    const bar = polygon([corner(-0.58, -0.82), corner(-0.82, -0.58), corner(0.58, 0.82), corner(0.82, 0.58)])
    return [holed(boxEllipse(frame) + ellipse(w / 2, h / 2, rx, ry) + bar)]
  },
  frame({ w, h, ss, adj }) {
    const t = ss * adj('adj1', 12_500)
    // Runs down the left side first, anticlockwise. By the nonzero fill rule an inner path cuts a
    // hole only when it runs against the outer one, so keep this order.
    const opening = polygon([
      [t, t],
      [t, h - t],
      [w - t, h - t],
      [w - t, t],
    ])
    return [solid(box(0, 0, w, h) + opening)]
  },
  // Halved because the adjustment gives the whole height of the lid: 0.25 of an ss of 80 is a lid
  // of 20, an edge of 10.
  can: frame => cylinder(frame, (frame.ss * frame.adj('adj', 25_000)) / 2),
  cube({ w, h, ss, adj }) {
    const o = ss * adj('adj', 25_000)
    const top: Point[] = [
      [0, o],
      [o, 0],
      [w, 0],
      [w - o, o],
    ]
    const side: Point[] = [
      [w - o, o],
      [w, 0],
      [w, h - o],
      [w - o, h],
    ]
    // The front is moved down by o and ends o before the right side; top and side share their
    // edges with it. With w, h and ss 100 and o 25 it covers 0 to 75 across and 25 to 100 down.
    return [solid(box(0, o, w - o, h - o)), shaded(polygon(top)), shaded(polygon(side))]
  },
  // From the notch down the left to the foot, then up the right with the same numbers mirrored (x
  // becomes 1 - x). Change both halves together.
  heart: frame => [
    solid(
      [
        move(0.5 * frame.w, 0.25 * frame.h),
        curve(frame, 0.5, -0.1, -0.1, 0.05, 0.02, 0.38),
        curve(frame, 0.1, 0.62, 0.4, 0.8, 0.5, 1),
        curve(frame, 0.6, 0.8, 0.9, 0.62, 0.98, 0.38),
        curve(frame, 1.1, 0.05, 0.5, -0.1, 0.5, 0.25),
        'Z',
      ].join(''),
    ),
  ],
  sun: frame => [
    solid(ellipse(frame.w / 2, frame.h / 2, frame.w / 4, frame.h / 4)),
    solid(Array.from({ length: 8 }, (_, index) => sunRay(frame, index)).join('')),
  ],
  moon({ w, h, adj }) {
    // Both arcs are centred on the right side; the inner one is narrower by the adjustment, which
    // leaves a crescent that is 0.5 * w thick in the middle when adj gives 0.5.
    const inner = w * (1 - adj('adj', 50_000))
    return [solid(`${move(w, 0)}${arc(w, h / 2, w, h, { back: true })}${arc(inner, h / 2, w, 0)}Z`)]
  },
  smileyFace: frame => {
    const { w, h } = frame
    const eye = (x: number) => ellipse(x * w, 0.38 * h, 0.06 * w, 0.06 * h)
    const mouth = move(0.28 * w, 0.64 * h) + bend(0.5 * w, 0.84 * h, 0.72 * w, 0.64 * h)
    return [solid(boxEllipse(frame)), shaded(eye(0.34) + eye(0.66)), drawn(mouth)]
  },
  cloud: frame => [cloud(frame)],
  // The arc goes three quarters round from the right to the top. Without long it would be a
  // quarter round the upper right corner instead.
  teardrop: ({ w, h }) => [
    solid(`${move(w / 2, 0)}${line(w, 0)}${line(w, h / 2)}${arc(w / 2, h / 2, w / 2, 0, { long: true })}Z`),
  ],
  plaque({ w, h, ss }) {
    const r = 0.16667 * ss
    // Goes back against the direction of the outline, so that the corner is hollowed out, not
    // rounded.
    const notch = (x: number, y: number) => arc(r, r, x, y, { back: true })
    const sides = [
      move(r, 0) + line(w - r, 0) + notch(w, r),
      line(w, h - r) + notch(w - r, h),
      line(r, h) + notch(0, h - r),
      line(0, r) + notch(r, 0),
    ]
    return [solid(`${sides.join('')}Z`)]
  },
  bracketPair({ w, h, ss }) {
    const r = 0.16667 * ss
    const left = move(r, h) + arc(r, r, 0, h - r) + line(0, r) + arc(r, r, r, 0)
    const right = move(w - r, 0) + arc(r, r, w, r) + line(w, h - r) + arc(r, r, w - r, h)
    // The area is filled without a line, and only the brackets are stroked, so the top and bottom
    // stay open. stroke has to follow the spread, or solid's own value could replace it.
    return [{ ...solid(roundedBox(w, h, r)), stroke: false }, drawn(left + right)]
  },
  leftBrace: ({ w, h }) => [brace(h, w, w / 2, 0)],
  rightBrace: ({ w, h }) => [brace(h, 0, w / 2, w)],
}
