// Signs of arithmetic, wheels, and the rarer signs of flowcharts.
import {
  arc,
  box,
  boxEllipse,
  drawn,
  ellipse,
  type Frame,
  line,
  move,
  type Outline,
  type Point,
  polygon,
  scaled,
  shaded,
  solid,
} from '../path'

/** A bar of a sign, turned about the middle of the box. */
function bar({ w, h }: Frame, length: number, thickness: number, angle = 0, up = 0): string {
  // y grows downwards, so a positive angle turns the bar clockwise. up is applied before the turn
  // and therefore shifts the bar at right angles to its own length.
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)]
  const corners: Point[] = [
    [-length / 2, -thickness / 2 - up],
    [length / 2, -thickness / 2 - up],
    [length / 2, thickness / 2 - up],
    [-length / 2, thickness / 2 - up],
  ]
  return polygon(corners.map(([x, y]) => [w / 2 + x * cos - y * sin, h / 2 + x * sin + y * cos]))
}

/** Sides take this part of the box. */
const SIZE = 0.7349

function plus({ w, h, ss, adj }: Frame): Point[] {
  const [x, y, half] = [(w * SIZE) / 2, (h * SIZE) / 2, (ss * adj('adj1', 23_520)) / 2]
  // Six of the twelve corners, clockwise from the top left. The other six are the same ones with
  // both signs changed, and they follow on in the right order without sorting.
  const quarter: Point[] = [
    [-half, -y],
    [half, -y],
    [half, -half],
    [x, -half],
    [x, half],
    [half, half],
  ]
  return [...quarter, ...quarter.map(([a, b]): Point => [-a, -b])].map(([a, b]) => [w / 2 + a, h / 2 + b])
}

function cross({ w, h, ss, adj }: Frame): Point[] {
  const half = (ss * adj('adj1', 23_520)) / 2
  const reach = (Math.hypot(w, h) * 0.51965) / 2
  const angle = Math.atan2(h, w)
  // Two directions of length 1: one along the diagonal of the box, the other at right angles to
  // it.
  const [along, across]: Point[] = [
    [Math.cos(angle), Math.sin(angle)],
    [Math.sin(angle), -Math.cos(angle)],
  ]
  // Both entries are there at run time; the check narrows their types for the code below.
  if (!along || !across) return []
  // Where the edges of the two bars meet.
  const [side, top] = [half / Math.sin(angle), half / Math.cos(angle)]
  // The two corners at the end of one arm; x and y choose the arm. The signs are crossed in the
  // sideways part, x with y, because that keeps it at right angles to the arm: for (-0.6, 0.8) the
  // offset goes along (0.8, 0.6).
  const end = (x: 1 | -1, y: 1 | -1): [Point, Point] => [
    [x * (along[0] * reach) + across[0] * half * y, y * (along[1] * reach) + across[1] * half * x],
    [x * (along[0] * reach) - across[0] * half * y, y * (along[1] * reach) - across[1] * half * x],
  ]
  const points: Point[] = [
    ...end(1, 1).reverse(),
    [0, top],
    ...end(-1, 1).reverse(),
    [-side, 0],
    ...end(-1, -1).reverse(),
    [0, -top],
    ...end(1, -1).reverse(),
    [side, 0],
  ]
  // Around the middle by their angle: then the outline never crosses itself.
  return points
    .sort(([ax, ay], [bx, by]) => Math.atan2(ay, ax) - Math.atan2(by, bx))
    .map(([x, y]) => [w / 2 + x, h / 2 + y])
}

function gear({ w, h, adj }: Frame, teeth: number, standard: number): Point[] {
  // A reach of 1 is half the box, so the share is doubled: 15_000 puts the feet of the teeth at
  // 0.7.
  const depth = 2 * adj('adj1', standard)
  const step = (2 * Math.PI) / teeth
  // The first tooth points straight up. With 6 teeth a step is 60 degrees: a foot spans 18 degrees
  // to both sides of its tooth's middle and a tip 10.8, which leaves a straight piece of 24
  // degrees to the next tooth.
  return Array.from({ length: teeth }, (_, index) => index * step - Math.PI / 2).flatMap(angle =>
    (
      [
        [-0.3, 1 - depth],
        [-0.18, 1],
        [0.18, 1],
        [0.3, 1 - depth],
      ] as const
    ).map(
      ([turn, reach]): Point => [
        (w / 2) * (1 + reach * Math.cos(angle + turn * step)),
        (h / 2) * (1 + reach * Math.sin(angle + turn * step)),
      ],
    ),
  )
}

const equal = (frame: Frame) => {
  // Both are shares of h. With h at 1000 the bars are 235.2 thick and their middles lie 176.4 from
  // the centre, which leaves the gap of 117.6 between them.
  const [thickness, gap] = [frame.h * frame.adj('adj1', 23_520), frame.h * frame.adj('adj2', 11_760)]
  return [1, -1]
    .map(side => bar(frame, frame.w * SIZE, thickness, 0, (side * (gap + thickness)) / 2))
    .join('')
}

export const SIGNS: Readonly<Record<string, Outline>> = {
  mathPlus: frame => [solid(polygon(plus(frame)))],
  mathMinus: frame => [solid(bar(frame, frame.w * SIZE, frame.h * frame.adj('adj1', 23_520)))],
  mathMultiply: frame => [solid(polygon(cross(frame)))],
  mathDivide(frame) {
    const { w, h, adj } = frame
    const [thickness, gap, r] = [h * adj('adj1', 23_520), h * adj('adj2', 5880), h * adj('adj3', 11_760)]
    // From the centre outwards come half the bar, the gap and the dot's radius. With h at 1000 the
    // standard values put the dots 294 away, and they end at 411.6, inside the box.
    const dots = [-1, 1].map(side => ellipse(w / 2, h / 2 + side * (thickness / 2 + gap + r), r, r))
    return [solid(bar(frame, w * SIZE, thickness) + dots.join(''))]
  },
  mathEqual: frame => [solid(equal(frame))],
  // The stroke is a part of its own after the two bars. Its angle is in radians, about 70 degrees
  // anticlockwise, so it rises to the right.
  mathNotEqual: frame => [
    solid(equal(frame)),
    solid(bar(frame, frame.h * 0.9, frame.h * frame.adj('adj1', 23_520), -1.22)),
  ],
  gear6: frame => [solid(polygon(gear(frame, 6, 15_000)))],
  gear9: frame => [solid(polygon(gear(frame, 9, 10_000)))],

  flowChartSummingJunction: frame => {
    const { w, h } = frame
    // 0.146 is about (1 - cos 45°) / 2, so the lines of the cross end on the ellipse.
    const [x, y] = [0.146 * w, 0.146 * h]
    return [
      solid(boxEllipse(frame)),
      drawn(move(x, y) + line(w - x, h - y) + move(w - x, y) + line(x, h - y)),
    ]
  },
  flowChartOr: frame => {
    const { w, h } = frame
    return [
      solid(boxEllipse(frame)),
      drawn(move(w / 2, 0) + line(w / 2, h) + move(0, h / 2) + line(w, h / 2)),
    ]
  },
  flowChartCollate: scaled([
    [0, 0],
    [1, 0],
    [0.5, 0.5],
    [1, 1],
    [0, 1],
    [0.5, 0.5],
  ]),
  // The sides of the triangle pass 0.4 and 0.6 of w at 0.8 of h, so the short line reaches from
  // one to the other.
  flowChartOfflineStorage: ({ w, h }) => [
    solid(
      polygon([
        [0, 0],
        [w, 0],
        [w / 2, h],
      ]),
    ),
    drawn(move(0.4 * w, 0.8 * h) + line(0.6 * w, 0.8 * h)),
  ],
  // Both arcs bulge to the left: the right side is hollow because of back, while the left one
  // swells out to 0.
  flowChartOnlineStorage: ({ w, h }) => [
    solid(
      `${move(w / 6, 0)}${line(w, 0)}${arc(w / 6, h / 2, w, h, { back: true })}${line(w / 6, h)}${arc(w / 6, h / 2, w / 6, 0)}Z`,
    ),
  ],
  // long picks the three quarters of the ellipse that lead from the bottom round to the right.
  // Without it, the same two points would be joined by a quarter of another ellipse.
  flowChartMagneticTape: ({ w, h }) => [
    solid(
      `${move(w / 2, h)}${arc(w / 2, h / 2, w, h / 2, { long: true })}${arc(w / 2, h / 2, 0.85 * w, 0.854 * h)}${line(w, 0.854 * h)}${line(w, h)}Z`,
    ),
  ],
  // The shaded ellipse has the radii of the body's right arc and shares its outer half, so it must
  // come after the body.
  flowChartMagneticDrum: ({ w, h }) => [
    solid(
      `${move(w / 6, 0)}${line((5 * w) / 6, 0)}${arc(w / 6, h / 2, (5 * w) / 6, h)}${line(w / 6, h)}${arc(w / 6, h / 2, w / 6, 0)}Z`,
    ),
    shaded(ellipse((5 * w) / 6, h / 2, w / 6, h / 2)),
  ],
  flowChartDisplay: ({ w, h }) => [
    solid(
      `${move(0, h / 2)}${line(w / 6, 0)}${line((5 * w) / 6, 0)}${arc(w / 6, h / 2, (5 * w) / 6, h)}${line(w / 6, h)}Z`,
    ),
  ],
  // back makes the first arc dip to 0.2 of h before the second rises to 0. The lower edge has the
  // same bends on the same halves, so the tape stays 0.8 of h high.
  flowChartPunchedTape: ({ w, h }) => [
    solid(
      `${move(0, 0.1 * h)}${arc(w / 4, 0.1 * h, w / 2, 0.1 * h, { back: true })}${arc(w / 4, 0.1 * h, w, 0.1 * h)}${line(w, 0.9 * h)}${arc(w / 4, 0.1 * h, w / 2, 0.9 * h, { back: true })}${arc(w / 4, 0.1 * h, 0, 0.9 * h)}Z`,
    ),
  ],

  // The buttons built after this one have the same box with a shaded figure on it. Their numbers
  // are pairs of x and y, counted from the middle of the box in shares of ss: with ss at 100,
  // -0.38 lies 38 to the left or above.
  actionButtonBlank: ({ w, h }) => [solid(box(0, 0, w, h))],
  ...Object.fromEntries(
    Object.entries({
      ForwardNext: [[-0.38, -0.38, 0.38, 0, -0.38, 0.38]],
      BackPrevious: [[0.38, -0.38, -0.38, 0, 0.38, 0.38]],
      End: [
        [-0.38, -0.38, 0.2, 0, -0.38, 0.38],
        [0.28, -0.38, 0.38, -0.38, 0.38, 0.38, 0.28, 0.38],
      ],
      Beginning: [
        [0.38, -0.38, -0.2, 0, 0.38, 0.38],
        [-0.38, -0.38, -0.28, -0.38, -0.28, 0.38, -0.38, 0.38],
      ],
      Home: [[0, -0.38, 0.38, 0, 0.28, 0, 0.28, 0.38, -0.28, 0.38, -0.28, 0, -0.38, 0]],
      Document: [[-0.28, -0.38, 0.1, -0.38, 0.28, -0.2, 0.28, 0.38, -0.28, 0.38]],
      Movie: [
        [-0.38, -0.2, 0.15, -0.2, 0.15, -0.05, 0.38, -0.18, 0.38, 0.18, 0.15, 0.05, 0.15, 0.2, -0.38, 0.2],
      ],
      Sound: [[-0.38, -0.14, -0.2, -0.14, 0.08, -0.36, 0.08, 0.36, -0.2, 0.14, -0.38, 0.14]],
      Return: [
        [
          -0.38, -0.2, -0.2, -0.2, -0.2, 0.15, 0.05, 0.15, 0.05, -0.15, -0.06, -0.15, 0.16, -0.38, 0.38,
          -0.15, 0.25, -0.15, 0.25, 0.34, -0.38, 0.34,
        ],
      ],
      Information: [
        [
          -0.12, -0.08, 0.08, -0.08, 0.08, 0.3, 0.14, 0.3, 0.14, 0.38, -0.14, 0.38, -0.14, 0.3, -0.08, 0.3,
          -0.08, 0, -0.12, 0,
        ],
        [-0.08, -0.36, 0.08, -0.36, 0.08, -0.2, -0.08, -0.2],
      ],
      Help: [
        [
          -0.2, -0.18, -0.2, -0.38, 0.2, -0.38, 0.2, 0, 0.06, 0.06, 0.06, 0.16, -0.06, 0.16, -0.06, -0.04,
          0.08, -0.1, 0.08, -0.26, -0.08, -0.26, -0.08, -0.18,
        ],
        [-0.07, 0.24, 0.07, 0.24, 0.07, 0.38, -0.07, 0.38],
      ],
    }).map(([name, figures]): [string, Outline] => [
      `actionButton${name}`,
      ({ w, h, ss }) => [
        solid(box(0, 0, w, h)),
        shaded(
          figures
            .map(numbers =>
              polygon(
                Array.from(
                  { length: numbers.length / 2 },
                  (_, at): Point => [
                    w / 2 + (numbers[2 * at] ?? 0) * ss,
                    h / 2 + (numbers[2 * at + 1] ?? 0) * ss,
                  ],
                ),
              ),
            )
            .join(''),
        ),
      ],
    ]),
  ),
}
