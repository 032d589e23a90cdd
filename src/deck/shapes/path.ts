// Outlines as SVG path data. Coordinates are px of the shape's box, from its top left corner.

export type Point = readonly [x: number, y: number]

export interface ShapePart {
  d: string
  /** "dark" is the fill with some black over it: the shaded face of a body. */
  fill: 'norm' | 'dark' | 'none'
  stroke: boolean
  /** Inner figures are holes. */
  evenodd?: true
}

/** The box of a shape, and the adjustments that its element brings. */
export interface Frame {
  w: number
  h: number
  /** The shorter side. */
  ss: number
  /** An adjustment as a fraction; the default is given in thousandths of a percent, as files write them. */
  adj(name: string, standard: number): number
}

export type Outline = (frame: Frame) => ShapePart[]

const digits = (value: number): string => String(Math.round(value * 100) / 100)
const at = (x: number, y: number): string => `${digits(x)} ${digits(y)}`

export const move = (x: number, y: number): string => `M${at(x, y)}`
export const line = (x: number, y: number): string => `L${at(x, y)}`
export const bend = (cx: number, cy: number, x: number, y: number): string => `Q${at(cx, cy)} ${at(x, y)}`

/** A cubic curve; its points are given as fractions of the box. */
export const curve = ({ w, h }: Pick<Frame, 'w' | 'h'>, ...[ax, ay, bx, by, x, y]: number[]): string =>
  `C${[ax, ay, bx, by, x, y].map((value = 0, index) => digits(value * (index % 2 ? h : w))).join(' ')}`

/** Along an ellipse; clockwise as one sees it, unless said otherwise. */
export const arc = (
  rx: number,
  ry: number,
  x: number,
  y: number,
  { back = false, long = false } = {},
): string => `A${at(rx, ry)} 0 ${long ? 1 : 0} ${back ? 0 : 1} ${at(x, y)}`

export const polygon = (points: readonly Point[]): string =>
  `${points.map(([x, y], index) => (index ? line(x, y) : move(x, y))).join('')}Z`

/** Counter-clockwise, so that the outlines of other figures around it can leave a hole. */
export const ellipse = (cx: number, cy: number, rx: number, ry: number): string =>
  `${move(cx - rx, cy)}${arc(rx, ry, cx + rx, cy, { back: true })}${arc(rx, ry, cx - rx, cy, { back: true })}Z`

export const boxEllipse = ({ w, h }: Pick<Frame, 'w' | 'h'>): string => ellipse(w / 2, h / 2, w / 2, h / 2)

export const box = (x: number, y: number, w: number, h: number): string =>
  polygon([
    [x, y],
    [x + w, y],
    [x + w, y + h],
    [x, y + h],
  ])

export function roundedBox(w: number, h: number, radius: number): string {
  const r = Math.max(0, Math.min(radius, w / 2, h / 2))
  return [
    move(r, 0),
    line(w - r, 0) + arc(r, r, w, r),
    line(w, h - r) + arc(r, r, w - r, h),
    line(r, h) + arc(r, r, 0, h - r),
    line(0, r) + arc(r, r, r, 0),
    'Z',
  ].join('')
}

/** A regular figure in the box's ellipse, its first corner at the top. With a ratio it is a star of so many rays. */
export function star({ w, h }: Pick<Frame, 'w' | 'h'>, count: number, ratio?: number): string {
  const corners = ratio === undefined ? count : 2 * count
  return polygon(
    Array.from({ length: corners }, (_, index): Point => {
      const angle = (2 * Math.PI * index) / corners - Math.PI / 2
      const reach = ratio !== undefined && index % 2 ? ratio / 2 : 0.5
      return [w / 2 + Math.cos(angle) * w * reach, h / 2 + Math.sin(angle) * h * reach]
    }),
  )
}

/** A part that is painted and outlined as the element says. */
export const solid = (d: string): ShapePart => ({ d, fill: 'norm', stroke: true })
export const holed = (d: string): ShapePart => ({ d, fill: 'norm', stroke: true, evenodd: true })
export const shaded = (d: string): ShapePart => ({ d, fill: 'dark', stroke: true })
/** Lines that are drawn on a shape. */
export const drawn = (d: string): ShapePart => ({ d, fill: 'none', stroke: true })

/** A polygon of points that are fractions of the box. */
export const scaled =
  (points: readonly Point[]): Outline =>
  ({ w, h }) => [solid(polygon(points.map(([x, y]) => [x * w, y * h])))]
