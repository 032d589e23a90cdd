// Boxes whose corners or sides are cut, rounded or folded.
import {
  arc,
  box,
  drawn,
  line,
  move,
  type Outline,
  type Point,
  polygon,
  scaled,
  shaded,
  solid,
  star,
} from '../path'

/** A box with a corner of its own at each place, clockwise from the top left: above 0 rounded, below 0 cut. */
function cornered(w: number, h: number, sizes: readonly [number, number, number, number]): string {
  // Half the shorter side at most, so that two neighbouring corners can't overlap.
  const most = Math.min(w, h) / 2
  const [a, b, c, d] = sizes.map(size => Math.min(most, Math.abs(size))) as [number, number, number, number]
  // The size has lost its sign by now, so the sign is read from sizes again. A corner of 0 adds
  // nothing, because the line before it already ends in the corner.
  const turn = (index: number, size: number, x: number, y: number) =>
    size ? ((sizes[index] ?? 0) > 0 ? arc(size, size, x, y) : line(x, y)) : ''
  // Starts behind the top left corner and comes back to it last. With w at 200, h at 100 and a
  // first size of 80, a is 50: the path begins at (50, 0), and its last turn leads there from (0,
  // 50).
  return [
    move(a, 0) + line(w - b, 0) + turn(1, b, w, b),
    line(w, h - c) + turn(2, c, w - c, h),
    line(d, h) + turn(3, d, 0, h - d),
    `${line(0, a)}${turn(0, a, a, 0)}Z`,
  ].join('')
}

export const CORNERS: Readonly<Record<string, Outline>> = {
  round1Rect: ({ w, h, ss, adj }) => [solid(cornered(w, h, [0, ss * adj('adj', 16_667), 0, 0]))],
  round2DiagRect({ w, h, ss, adj }) {
    const [one, other] = [ss * adj('adj1', 16_667), ss * adj('adj2', 0)]
    return [solid(cornered(w, h, [one, other, one, other]))]
  },
  snip2DiagRect({ w, h, ss, adj }) {
    const [one, other] = [ss * adj('adj1', 0), ss * adj('adj2', 16_667)]
    // The minus signs choose cut corners. A value of 0 becomes -0, which still counts as no corner
    // at all.
    return [solid(cornered(w, h, [-one, -other, -one, -other]))]
  },
  snipRoundRect: ({ w, h, ss, adj }) => [
    solid(cornered(w, h, [ss * adj('adj1', 16_667), -ss * adj('adj2', 16_667), 0, 0])),
  ],
  halfFrame({ w, h, ss, adj }) {
    const [across, down] = [ss * adj('adj1', 33_333), ss * adj('adj2', 33_333)]
    // The bars end on the diagonal from the top right to the bottom left, hence the ratios of w
    // and h. With w at 300, h at 150 and both thicknesses at 50, the upper bar's inner edge ends
    // at x = 200 and the left one's at y = 125.
    const points: Point[] = [
      [0, 0],
      [w, 0],
      [w - (across * w) / h, across],
      [down, across],
      [down, h - (down * h) / w],
      [0, h],
    ]
    return [solid(polygon(points))]
  },
  corner({ w, h, ss, adj }) {
    // foot is the height of the lower bar, measured up from h, and side is the width of the
    // upright one.
    const [foot, side] = [ss * adj('adj1', 50_000), ss * adj('adj2', 50_000)]
    const points: Point[] = [
      [0, 0],
      [side, 0],
      [side, h - foot],
      [w, h - foot],
      [w, h],
      [0, h],
    ]
    return [solid(polygon(points))]
  },
  diagStripe({ w, h, adj }) {
    // One share serves both sides, which keeps the two slanting edges parallel in a box of any
    // proportions. At 0 the stripe becomes the whole upper left triangle.
    const cut = adj('adj', 50_000)
    const points: Point[] = [
      [0, cut * h],
      [cut * w, 0],
      [w, 0],
      [0, h],
    ]
    return [solid(polygon(points))]
  },
  foldedCorner({ w, h, ss, adj }) {
    const fold = ss * adj('adj', 16_667)
    // The flap shares the slanting edge of the sheet and points inwards. With w and h at 200 and a
    // fold of 50, its tip is at (160, 160). It must follow the sheet in the result, or the sheet
    // would cover it.
    const corner: Point[] = [
      [w - fold, h],
      [w - 0.8 * fold, h - 0.8 * fold],
      [w, h - fold],
    ]
    const sheet: Point[] = [
      [0, 0],
      [w, 0],
      [w, h - fold],
      [w - fold, h],
      [0, h],
    ]
    return [solid(polygon(sheet)), shaded(polygon(corner))]
  },
  bevel({ w, h, ss, adj }) {
    const edge = ss * adj('adj', 12_500)
    const [right, low] = [w - edge, h - edge]
    // One piece for the right and the lower border: along the outside from the top right to the
    // bottom left, then back along the inner box.
    const dark: Point[] = [
      [w, 0],
      [w, h],
      [0, h],
      [edge, low],
      [right, low],
      [right, edge],
    ]
    return [
      solid(box(0, 0, w, h)),
      shaded(polygon(dark)),
      drawn(box(edge, edge, right - edge, low - edge) + move(0, 0) + line(edge, edge)),
    ]
  },
  nonIsoscelesTrapezoid({ w, h, ss, adj }) {
    const points: Point[] = [
      [ss * adj('adj1', 25_000), 0],
      [w - ss * adj('adj2', 25_000), 0],
      [w, h],
      [0, h],
    ]
    return [solid(polygon(points))]
  },
  dodecagon: frame => [solid(star(frame, 12))],
  // star gets twice the share, here 0.69202; an adjustment of 50_000 would give 1.
  star7: frame => [solid(star(frame, 7, 2 * frame.adj('adj', 34_601)))],
  star10: frame => [solid(star(frame, 10, 2 * frame.adj('adj', 42_533)))],
  star16: frame => [solid(star(frame, 16, 2 * frame.adj('adj', 37_500)))],
  star24: frame => [solid(star(frame, 24, 2 * frame.adj('adj', 37_500)))],
  star32: frame => [solid(star(frame, 32, 2 * frame.adj('adj', 37_500)))],
  irregularSeal1: scaled([
    ...([
      [0.5, 0.27],
      [0.66, 0],
      [0.64, 0.25],
      [0.83, 0.2],
      [0.76, 0.33],
      [1, 0.38],
      [0.8, 0.5],
    ] as Point[]),
    ...([
      [0.97, 0.62],
      [0.76, 0.6],
      [0.78, 0.85],
      [0.6, 0.65],
      [0.52, 1],
      [0.42, 0.7],
      [0.28, 0.8],
    ] as Point[]),
    ...([
      [0.31, 0.62],
      [0.01, 0.69],
      [0.2, 0.52],
      [0, 0.4],
      [0.24, 0.36],
      [0.02, 0.1],
      [0.34, 0.29],
      [0.39, 0.1],
    ] as Point[]),
  ]),
  irregularSeal2: scaled([
    ...([
      [0.53, 0.2],
      [0.68, 0],
      [0.67, 0.16],
      [0.85, 0.13],
      [0.76, 0.28],
      [1, 0.3],
      [0.83, 0.42],
    ] as Point[]),
    ...([
      [0.9, 0.55],
      [0.75, 0.57],
      [0.78, 0.72],
      [0.63, 0.66],
      [0.57, 0.85],
      [0.47, 0.7],
      [0.34, 1],
    ] as Point[]),
    ...([
      [0.33, 0.76],
      [0.19, 0.82],
      [0.22, 0.7],
      [0, 0.63],
      [0.15, 0.53],
      [0.04, 0.38],
      [0.25, 0.38],
      [0.24, 0.15],
      [0.42, 0.29],
    ] as Point[]),
  ]),
}
