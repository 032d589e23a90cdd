// Plain figures, arrows and stars: one outline each.
import {
  arc,
  box,
  boxEllipse,
  type Frame,
  line,
  move,
  type Outline,
  type Point,
  polygon,
  roundedBox,
  scaled,
  solid,
  star,
} from './path'

/**
 * Takes a function, not a list, so the corners are worked out again for each frame that is drawn.
 */
const corners =
  (points: (frame: Frame) => readonly Point[]): Outline =>
  frame => [solid(polygon(points(frame)))]

/** Both turn a figure that points to the right or down. */
const mirrored =
  (points: (frame: Frame) => readonly Point[]) =>
  (frame: Frame): readonly Point[] =>
    points(frame).map(([x, y]) => [frame.w - x, y])
/**
 * Belongs outside turned, as in upArrow. For w 100 and h 40, turned puts the tip of rightArrow at
 * (50, 40), the middle of the lower side, and this moves it to (50, 0).
 */
const upturned =
  (points: (frame: Frame) => readonly Point[]) =>
  (frame: Frame): readonly Point[] =>
    points(frame).map(([x, y]) => [x, frame.h - y])
/** The same figure along the other axis. */
const turned =
  (points: (frame: Frame) => readonly Point[]) =>
  (frame: Frame): readonly Point[] =>
    points({ ...frame, w: frame.h, h: frame.w }).map(([x, y]) => [y, x])

function rightArrow({ w, h, ss, adj }: Frame): Point[] {
  // Never longer than w, or the shaft would begin to the right of its end. At the limit only the
  // head is left.
  const head = Math.min(w, ss * adj('adj2', 50_000))
  // The gap above the shaft, and below it too: with h 40 and 0.5 from adj it is 10, and the shaft
  // goes from 10 to 30.
  const top = (h - h * adj('adj1', 50_000)) / 2
  // Clockwise from the upper end of the tail to the lower one. The closing edge is the tail
  // itself, and notchedRightArrow relies on that.
  return [
    [0, top],
    [w - head, top],
    [w - head, 0],
    [w, h / 2],
    [w - head, h],
    [w - head, h - top],
    [0, h - top],
  ]
}

function notchedRightArrow(frame: Frame): Point[] {
  const { w, h, ss, adj } = frame
  const head = Math.min(w, ss * adj('adj2', 50_000))
  // The extra corner comes last, between the two ends of the tail, and so dents the closing edge.
  // With a head of 20 and 0.5 from adj the dent is 5 deep. The head is measured as in rightArrow;
  // keep both the same.
  return [...rightArrow(frame), [(adj('adj1', 50_000) * head) / 2, h / 2]]
}

function leftRightArrow({ w, h, ss, adj }: Frame): Point[] {
  // At most half of w each, so that the two heads can meet but not overlap.
  const head = Math.min(w / 2, ss * adj('adj2', 50_000))
  const top = (h - h * adj('adj1', 50_000)) / 2
  const upper: Point[] = [
    [0, h / 2],
    [head, 0],
    [head, top],
    [w - head, top],
    [w - head, 0],
  ]
  // A half turn about the centre gives the other corners in the right order: the first of them is
  // (w, h / 2), the right tip, which follows the right head's upper corner.
  return [...upper, ...upper.map(([x, y]): Point => [w - x, h - y])]
}

function quadArrow({ w, h, ss }: Frame): Point[] {
  const [shaft, head, [cx, cy]] = [0.11 * ss, 0.22 * ss, [w / 2, h / 2]]
  // From the upper tip clockwise to the right corner of the lower head, which is half of the
  // outline.
  const quarter: Point[] = [
    [cx, 0],
    [cx + head, head],
    [cx + shaft, head],
    [cx + shaft, cy - shaft],
    [w - head, cy - shaft],
    [w - head, cy - head],
    [w, cy],
    [w - head, cy + head],
    [w - head, cy + shaft],
    [cx + shaft, cy + shaft],
    [cx + shaft, h - head],
    [cx + head, h - head],
  ]
  // The half turn goes on with the lower tip (cx, h), so no corner comes twice.
  return [...quarter, ...quarter.map(([x, y]): Point => [w - x, h - y])]
}

/** By how much a corner is cut or moved. */
const inset = ({ ss, adj }: Frame, standard: number, name = 'adj') => ss * adj(name, standard)

/**
 * Among the figures given by corners, those that use an adjustment or ss go through corners(), and
 * those that merely stretch with the box through scaled().
 */
export const FIGURES: Readonly<Record<string, Outline>> = {
  rect: ({ w, h }) => [solid(box(0, 0, w, h))],
  roundRect: frame => [solid(roundedBox(frame.w, frame.h, inset(frame, 16_667)))],
  snip1Rect: corners(frame => {
    const { w, h } = frame
    // The same length along both sides, so the cut stays at 45 degrees in an oblong box too.
    const s = inset(frame, 16_667)
    return [
      [0, 0],
      [w - s, 0],
      [w, s],
      [w, h],
      [0, h],
    ]
  }),
  snip2SameRect: corners(frame => {
    const { w, h } = frame
    // Asks for 'adj1', since the default name of inset is not the one this figure uses.
    const s = inset(frame, 16_667, 'adj1')
    return [
      [s, 0],
      [w - s, 0],
      [w, s],
      [w, h],
      [0, h],
      [0, s],
    ]
  }),
  round2SameRect: frame => {
    const { w, h } = frame
    const r = inset(frame, 16_667, 'adj1')
    // Starts below the first corner, so that both arcs run clockwise into the straight side after
    // them.
    const top = `${move(0, r)}${arc(r, r, r, 0)}${line(w - r, 0)}${arc(r, r, w, r)}`
    return [solid(`${top}${line(w, h)}${line(0, h)}Z`)]
  },
  ellipse: frame => [solid(boxEllipse(frame))],
  triangle: corners(({ w, h, adj }) => [
    [w * adj('adj', 50_000), 0],
    [w, h],
    [0, h],
  ]),
  rtTriangle: scaled([
    [0, 0],
    [1, 1],
    [0, 1],
  ]),
  diamond: scaled([
    [0.5, 0],
    [1, 0.5],
    [0.5, 1],
    [0, 0.5],
  ]),
  parallelogram: corners(frame => {
    const { w, h } = frame
    // The upper left and the lower right corner move by the same o, which keeps the slanted sides
    // parallel.
    const o = inset(frame, 25_000)
    return [
      [o, 0],
      [w, 0],
      [w - o, h],
      [0, h],
    ]
  }),
  trapezoid: corners(frame => {
    const { w, h } = frame
    const o = inset(frame, 25_000)
    return [
      [o, 0],
      [w - o, 0],
      [w, h],
      [0, h],
    ]
  }),
  pentagon: frame => [solid(star(frame, 5))],
  hexagon: corners(frame => {
    const { w, h } = frame
    const o = inset(frame, 25_000)
    return [
      [o, 0],
      [w - o, 0],
      [w, h / 2],
      [w - o, h],
      [o, h],
      [0, h / 2],
    ]
  }),
  heptagon: frame => [solid(star(frame, 7))],
  octagon: corners(frame => {
    const { w, h } = frame
    // With w, h and ss 100 the cut is 29.289: it leaves 41.42 of a side, and the slanted edge,
    // 29.289 times the root of 2, is 41.42 as well. So in a square all eight sides are equal.
    const o = inset(frame, 29_289)
    return [
      [o, 0],
      [w - o, 0],
      [w, o],
      [w, h - o],
      [w - o, h],
      [o, h],
      [0, h - o],
      [0, o],
    ]
  }),
  decagon: frame => [solid(star(frame, 10))],
  plus: corners(frame => {
    const { w, h } = frame
    const o = inset(frame, 25_000)
    // Half of the twelve corners; the half turn below adds the rest, beginning with the lower end
    // of the left edge of the upright bar's foot.
    const half: Point[] = [
      [o, 0],
      [w - o, 0],
      [w - o, o],
      [w, o],
      [w, h - o],
      [w - o, h - o],
    ]
    return [...half, ...half.map(([x, y]): Point => [w - x, h - y])]
  }),
  lightningBolt: scaled([
    [0.39, 0],
    [0.62, 0],
    [0.49, 0.36],
    [0.72, 0.36],
    [0.27, 1],
    [0.39, 0.52],
    [0.18, 0.52],
  ]),

  rightArrow: corners(rightArrow),
  leftArrow: corners(mirrored(rightArrow)),
  upArrow: corners(upturned(turned(rightArrow))),
  downArrow: corners(turned(rightArrow)),
  leftRightArrow: corners(leftRightArrow),
  upDownArrow: corners(turned(leftRightArrow)),
  quadArrow: corners(quadArrow),
  notchedRightArrow: corners(notchedRightArrow),
  chevron: corners(frame => {
    const { w, h } = frame
    // Limited to w, where the upper side shrinks to nothing. The notch is as deep as the point is
    // long, so the band measures w - o at any height.
    const o = Math.min(w, inset(frame, 50_000))
    return [
      [0, 0],
      [w - o, 0],
      [w, h / 2],
      [w - o, h],
      [0, h],
      [o, h / 2],
    ]
  }),
  homePlate: corners(frame => {
    const { w, h } = frame
    // As in chevron, but with a straight back: at the limit of w a triangle is left.
    const o = Math.min(w, inset(frame, 50_000))
    return [
      [0, 0],
      [w - o, 0],
      [w, h / 2],
      [w - o, h],
      [0, h],
    ]
  }),

  // The adjustment is doubled on its way to star, here and in the stars below: 0.125 from adj
  // arrives as 0.25.
  star4: frame => [solid(star(frame, 4, 2 * frame.adj('adj', 12_500)))],
  star5: frame => [solid(star(frame, 5, 2 * frame.adj('adj', 19_098)))],
  star6: frame => [solid(star(frame, 6, 2 * frame.adj('adj', 28_868)))],
  star8: frame => [solid(star(frame, 8, 2 * frame.adj('adj', 38_250)))],
  star12: frame => [solid(star(frame, 12, 2 * frame.adj('adj', 37_500)))],
  ribbon2: scaled([
    [0, 0.25],
    [0.2, 0.25],
    [0.2, 0],
    [0.8, 0],
    [0.8, 0.25],
    [1, 0.25],
    [0.88, 0.55],
    [1, 0.85],
    [0.8, 0.85],
    [0.8, 1],
    [0.2, 1],
    [0.2, 0.85],
    [0, 0.85],
    [0.12, 0.55],
  ]),
}
