// Texts with a line that leads to what they are about. The adjustments are the corners of the line, each its height
// before its width.
import { box, drawn, type Frame, line, move, type Outline, type ShapePart, solid } from '../path'

/**
 * The row number ends up in the shape's name, and the rows hold two, three and four points. In the
 * first, the line starts at 0.1875 of h and 0.08333 of w to the left of the box.
 */
const USUAL = [
  [18_750, -8333, 112_500, -38_333],
  [18_750, -8333, 18_750, -16_667, 112_500, -46_667],
  [18_750, -8333, 18_750, -16_667, 100_000, -16_667, 112_963, -8333],
] as const

function callout(corners: readonly number[], hasBorder: boolean, hasBar: boolean): Outline {
  return ({ w, h, adj }: Frame): ShapePart[] => {
    const places = corners.map((standard, at) => adj(`adj${at + 1}`, standard) * (at % 2 ? w : h))
    // Turns each pair round, because move and line want x first.
    const steps = Array.from({ length: places.length / 2 }, (_, at) => [
      places[2 * at + 1] ?? 0,
      places[2 * at] ?? 0,
    ])
    const path = steps.map(([x = 0, y = 0], at) => (at ? line(x, y) : move(x, y))).join('')
    // The bar stands at the x where the line starts, over the full height of the box, so it moves
    // along with adj2.
    const start = steps[0]?.[0] ?? 0
    return [
      { ...solid(box(0, 0, w, h)), stroke: hasBorder },
      drawn(path),
      ...(hasBar ? [drawn(move(start, 0) + line(start, h))] : []),
    ]
  }
}

export const LINE_CALLOUTS: Readonly<Record<string, Outline>> = Object.fromEntries(
  USUAL.flatMap((corners, at) => [
    [`borderCallout${at + 1}`, callout(corners, true, false)],
    [`callout${at + 1}`, callout(corners, false, false)],
    [`accentCallout${at + 1}`, callout(corners, false, true)],
    [`accentBorderCallout${at + 1}`, callout(corners, true, true)],
  ]),
)
