// Pies and rings: the first series as shares of a whole, clockwise from the top.
import { readableOn } from '../office/colors/contrast'
import { colorAt, type DrawnChart } from './data'
import { type Area, type ChartStyle, px, textSvg } from './svg'
import { percentText } from './texts'

const TURN = 2 * Math.PI
/** Narrower slices have no room for a label. */
const LEAST_LABELLED = 0.25

export interface SliceOptions {
  /** The radius of the hole as a share of the whole. */
  hole: number
  labels: boolean
}

/**
 * Slices are drawn one after another from a running angle, and their labels are kept apart and
 * added last, so that no later slice covers them.
 */
export function slicesSvg(
  chart: DrawnChart,
  area: Area,
  style: ChartStyle,
  { hole, labels }: SliceOptions,
): string {
  // Negative and missing values become 0 but keep their index, by which the colours are found.
  const values = (chart.series[0]?.vals ?? []).map(value => Math.max(0, value ?? 0))
  // When all values are 0 the sum counts as 1: the division gives 0 instead of NaN, and nothing is
  // drawn.
  const sum = values.reduce((total, value) => total + value, 0) || 1
  const centre: Point = [(area.left + area.right) / 2, (area.top + area.bottom) / 2]
  // Leaves 4 px around the circle, and keeps the radius at 4 or more in a tiny area.
  const outer = Math.max(4, Math.min(area.right - area.left, area.bottom - area.top) / 2 - 4)
  const inner = outer * hole
  const texts: string[] = []
  // Angle 0 points to the right and y grows downwards, so a quarter turn back is the top and
  // growing angles go clockwise.
  let start = -TURN / 4

  const slices = values.map((value, at) => {
    const sweep = (value / sum) * TURN
    if (!sweep) return ''
    const end = start + sweep
    const color = chart.sliceColors[at] ?? colorAt(style.palette, at)
    if (labels && sweep > LEAST_LABELLED) {
      // In a ring the label stands midway between the two edges, in a pie at 0.64 of the radius.
      const [x, y] = onCircle(centre, inner ? (outer + inner) / 2 : 0.64 * outer, start + sweep / 2)
      const look = {
        anchor: 'middle',
        bold: true,
        color: readableOn(color, ['#ffffff', '#1f2937'], 3),
        lineSize: 0,
      } as const
      texts.push(textSvg(percentText(value / sum), x, y + 0.35 * style.size, look))
    }
    // An arc that ends where it starts draws nothing in SVG, so a single slice that fills the
    // whole needs a path of its own.
    const d = sweep > TURN - 1e-6 ? ring(centre, outer, inner) : slice(centre, outer, inner, start, end)
    start = end
    return `<path d="${d}" fill="${color}" stroke="${style.ground}" stroke-width="2" fill-rule="evenodd"/>`
  })
  return slices.join('') + texts.join('')
}

type Point = [x: number, y: number]

const onCircle = ([x, y]: Point, radius: number, angle: number): Point => [
  x + Math.cos(angle) * radius,
  y + Math.sin(angle) * radius,
]
const at = ([x, y]: Point): string => `${px(x)} ${px(y)}`

function slice(centre: Point, outer: number, inner: number, start: number, end: number): string {
  // Tells SVG to take the longer way round: 1 for three quarters of a turn, 0 for one quarter.
  const long = end - start > Math.PI ? 1 : 0
  const arc = (radius: number, angle: number, sweep: 0 | 1) =>
    `A${px(radius)} ${px(radius)} 0 ${long} ${sweep} ${at(onCircle(centre, radius, angle))}`
  const edge = `${at(onCircle(centre, outer, start))}${arc(outer, end, 1)}`
  // With a hole the path returns along the inner arc in the opposite direction; without one it
  // meets in the centre.
  return inner
    ? `M${edge}L${at(onCircle(centre, inner, end))}${arc(inner, start, 0)}Z`
    : `M${at(centre)}L${edge}Z`
}

function ring(centre: Point, outer: number, inner: number): string {
  // Two half arcs make each circle. The inner one becomes a hole through the even-odd fill of the
  // path.
  const circle = (radius: number, sweep: 0 | 1) => {
    const half = (angle: number) =>
      `A${px(radius)} ${px(radius)} 0 1 ${sweep} ${at(onCircle(centre, radius, angle))}`
    return `M${at(onCircle(centre, radius, 0))}${half(Math.PI)}${half(0)}Z`
  }
  return circle(outer, 1) + (inner ? circle(inner, 0) : '')
}
