// Ribbons, scrolls, waves and brackets.
import {
  arc,
  bend,
  box,
  curve,
  drawn,
  type Frame,
  line,
  move,
  type Outline,
  type Point,
  polygon,
  shaded,
  solid,
} from '../path'

/** A band in front of two ends, above them or below. */
function ribbon({ w, h, adj }: Frame, upwards: boolean) {
  // The standard values are 100,000ths and adj gives a share: with h at 900, 16_667 makes a depth
  // of 150. The cap keeps the band at least twice as high as the part of the ends that sticks out.
  const [depth, width] = [h * Math.min(0.33333, adj('adj1', 16_667)), w * adj('adj2', 50_000)]
  const [left, right, fold] = [(w - width) / 2, (w + width) / 2, w / 8]
  // Points are reckoned with the band starting at 0 and the ends reaching h. Mirroring them here
  // serves both directions.
  const y = (value: number) => (upwards ? h - value : value)
  // An end runs on for one fold behind the band, so the band must come last in the result. With w
  // at 800 and the standard width, the left end stops at 300 while the band begins at 200. On the
  // right, way is -1 because inwards means a smaller x.
  const end = (edge: number, inside: number, way: 1 | -1): Point[] => [
    ...([
      [edge, y(depth)],
      [edge + way * fold, y((h + depth) / 2)],
      [edge, y(h)],
      [inside + way * fold, y(h)],
      [inside + way * fold, y(depth)],
    ] as Point[]),
  ]
  return [
    solid(polygon(end(0, left, 1))),
    solid(polygon(end(w, right, -1))),
    shaded(
      polygon([
        [left, y(h - depth)],
        [left + fold, y(h)],
        [left + fold, y(h - depth)],
      ]),
    ),
    shaded(
      polygon([
        [right, y(h - depth)],
        [right - fold, y(h)],
        [right - fold, y(h - depth)],
      ]),
    ),
    solid(
      polygon([
        [left, y(0)],
        [right, y(0)],
        [right, y(h - depth)],
        [left, y(h - depth)],
      ]),
    ),
  ]
}

/** The same with a bent band. */
function bowedRibbon({ w, h, adj }: Frame, upwards: boolean) {
  const [depth, width, rise] = [h * adj('adj1', 25_000), w * adj('adj2', 50_000), h * adj('adj3', 12_500)]
  const [left, right] = [(w - width) / 2, (w + width) / 2]
  const y = (value: number) => (upwards ? h - value : value)
  // At its middle a bend gets half way to its control point, hence twice low. With h at 800 and
  // the standard values, the upper edge has its corners at 50 and its middle at 100, the lower one
  // 600 and 650.
  const band = (x1: number, x2: number, top: number, bottom: number, low: number) =>
    `${move(x1, y(top))}${bend((x1 + x2) / 2, y(top + 2 * low), x2, y(top))}${line(x2, y(bottom))}${bend((x1 + x2) / 2, y(bottom + 2 * low), x1, y(bottom))}Z`
  return [
    solid(
      polygon([
        [0, y(depth)],
        [w / 8, y((h + depth) / 2)],
        [0, y(h - rise)],
        [left + w / 8, y(h)],
        [left + w / 8, y(depth + rise)],
      ]),
    ),
    solid(
      polygon([
        [w, y(depth)],
        [(7 * w) / 8, y((h + depth) / 2)],
        [w, y(h - rise)],
        [right - w / 8, y(h)],
        [right - w / 8, y(depth + rise)],
      ]),
    ),
    solid(band(left, right, rise / 2, h - depth, rise / 2)),
  ]
}

/** A sheet that is rolled at both ends. */
function scroll({ ss, adj }: Frame, w: number, h: number, at: (x: number, y: number) => Point) {
  const roll = ss * Math.min(0.25, adj('adj', 12_500))
  const r = roll / 2
  const go = (x: number, y: number) => line(...at(x, y))
  // The sheet lies between roll and h - roll; its right end sticks up to 0 and its left end down
  // to h. The pieces form one closed path, so their order matters.
  const sheet = [
    move(...at(r, roll)) + go(w - roll, roll) + go(w - roll, r) + go(w - r, 0) + go(w, r),
    go(w, h - roll - r) + go(w - r, h - roll) + go(roll, h - roll) + go(roll, h - r) + go(r, h),
    `${go(0, h - r)}${go(0, roll + r)}Z`,
  ]
  return [
    solid(sheet.join('')),
    shaded(polygon([at(w - roll, r), at(w - r, 0), at(w, r), at(w - r, roll)])),
    drawn(move(...at(roll, h - roll)) + go(roll, roll + r) + go(r, roll)),
  ]
}

/** Waves along both long sides. */
function wave({ w, h, adj }: Frame, count: number, standard: number) {
  const depth = h * Math.min(0.25, adj('adj1', standard))
  const shift = w * adj('adj2', 0)
  const [left, right] = [Math.max(0, -shift), w - Math.max(0, shift)]
  const step = (right - left) / count
  // The pen must already be at from and y, since a C command starts where the last one ended. The
  // control points lie 1.67 depths away from y, but the curve swings by only about 0.48 depths. On
  // the way back both signs turn, so the lower edge rises and falls with the upper one.
  const side = (y: number, from: number, way: 1 | -1) =>
    Array.from({ length: count }, (_, at) => {
      const x = from + way * step * at
      const points = [
        x + (way * step) / 3,
        y - (way * depth * 10) / 6,
        x + (2 * way * step) / 3,
        y + (way * depth * 10) / 6,
        x + way * step,
        y,
      ]
      return `C${points.map(value => Math.round(value * 100) / 100).join(' ')}`
    }).join('')
  return [
    solid(
      `${move(left, depth)}${side(depth, left, 1)}${line(right, h - depth)}${side(h - depth, right, -1)}Z`,
    ),
  ]
}

const bracket = ({ w, h, ss, adj }: Frame, x: (value: number) => number) => {
  // At h / 2 the two arcs meet and the straight piece between them has no length; a larger radius
  // would make them overlap.
  const r = Math.min(h / 2, ss * adj('adj', 8333))
  // Mirroring reverses the way the arcs turn, so the left bracket needs back and the right one
  // doesn't.
  const back = x(0) < x(w)
  const path = move(x(w), 0) + arc(w, r, x(0), r, { back }) + line(x(0), h - r) + arc(w, r, x(w), h, { back })
  // Z would also draw the open side. The closed path is therefore filled without a stroke, and the
  // open one is drawn.
  return [{ ...solid(`${path}Z`), stroke: false }, drawn(path)]
}

export const BANNERS: Readonly<Record<string, Outline>> = {
  ribbon: frame => ribbon(frame, true),
  ellipseRibbon: frame => bowedRibbon(frame, true),
  ellipseRibbon2: frame => bowedRibbon(frame, false),
  leftRightRibbon: ({ w, h }) => [
    solid(
      polygon([
        [0, 0.42 * h],
        [0.2 * w, 0],
        [0.2 * w, 0.2 * h],
        [0.5 * w, 0.2 * h],
        [0.5 * w, 0.4 * h],
        [0.8 * w, 0.4 * h],
        [0.8 * w, 0.2 * h],
        [w, 0.58 * h],
        [0.8 * w, h],
        [0.8 * w, 0.8 * h],
        [0.5 * w, 0.8 * h],
        [0.5 * w, 0.62 * h],
        [0.2 * w, 0.62 * h],
        [0.2 * w, 0.84 * h],
      ]),
    ),
  ],
  horizontalScroll: frame => scroll(frame, frame.w, frame.h, (x, y) => [x, y]),
  // Sides and coordinates have to be swapped together: scroll works in a box of h by w, and the
  // points land in w by h again.
  verticalScroll: frame => scroll(frame, frame.h, frame.w, (x, y) => [y, x]),
  wave: frame => wave(frame, 1, 12_500),
  doubleWave: frame => wave(frame, 2, 6250),
  leftBracket: frame => bracket(frame, x => x),
  rightBracket: frame => bracket(frame, x => frame.w - x),
  bracePair(frame) {
    const { w, h, ss, adj } = frame
    const r = ss * adj('adj', 8333)
    // From the tip at 0 to the stem at r and the hooks at 2 * r. A bend has its control point
    // instead of a direction, so mirroring x is enough for the right side.
    const side = (x: (value: number) => number) =>
      move(x(2 * r), 0) +
      bend(x(r), 0, x(r), r) +
      line(x(r), h / 2 - r) +
      bend(x(r), h / 2, x(0), h / 2) +
      bend(x(r), h / 2, x(r), h / 2 + r) +
      line(x(r), h - r) +
      bend(x(r), h, x(2 * r), h)
    return [{ ...solid(box(r, 0, w - 2 * r, h)), stroke: false }, drawn(side(x => x) + side(x => w - x))]
  },
  funnel: frame => {
    const { w, h } = frame
    // curve takes shares of the frame, while move and line take lengths. The control points at
    // -0.06 lie above the box, but the middle of the rim comes to 0.25 * 0.18 - 0.75 * 0.06 = 0,
    // its top edge.
    const body = `${move(0, 0.18 * h)}${curve(frame, 0.02, -0.06, 0.98, -0.06, 1, 0.18)}${line(0.62 * w, 0.86 * h)}${curve(frame, 0.6, 1.05, 0.4, 1.05, 0.38, 0.86)}Z`
    return [
      solid(body),
      shaded(
        `${move(0.06 * w, 0.18 * h)}${curve(frame, 0.1, 0.02, 0.9, 0.02, 0.94, 0.18)}${curve(frame, 0.9, 0.34, 0.1, 0.34, 0.06, 0.18)}Z`,
      ),
    ]
  },
}
