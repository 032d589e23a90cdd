// Points, boxes and matrices of marks. A box counts in points of the page as it is seen, y downwards, so that nothing depends on
// the zoom.
import type { Matrix, Point } from '../../screen/mark'
import { type PageShape, toPage } from '../../view/geometry'

/** x0, y0, x1, y1 and so on. */
export type Points = readonly number[]

export interface SeenBox {
  x: number
  y: number
  width: number
  height: number
}

/** Hundredths of a point are enough for every mark. */
export const rounded = (value: number): number => Math.round(value * 100) / 100
const roundedPoints = <P extends Points>(points: P): P => points.map(rounded) as unknown as P

export function mapped(line: Points, place: (x: number, y: number) => Point): Points {
  const points: number[] = []
  for (let i = 0; i + 1 < line.length; i += 2) points.push(...place(line[i] ?? 0, line[i + 1] ?? 0))
  return points
}

/** A point of the unit square of a matrix, on the page. */
export const unitPoint = ([a, b, c, d, e, f]: Matrix, u: number, v: number): Point => [
  e + u * a + v * c,
  f + u * b + v * d,
]

/** Of the unit square of a matrix, around it. */
export const corners = (m: Matrix): number[] => [
  ...unitPoint(m, 0, 0),
  ...unitPoint(m, 1, 0),
  ...unitPoint(m, 1, 1),
  ...unitPoint(m, 0, 1),
]

/** Fills a box, upright as it is seen now. */
export function matrixFor({ x, y, width, height }: SeenBox, page: PageShape): Matrix {
  const [x0, y0] = toPage(page, x, y + height, 1)
  const [x1, y1] = toPage(page, x + width, y + height, 1)
  const [x2, y2] = toPage(page, x, y, 1)
  return roundedPoints([x1 - x0, y1 - y0, x2 - x0, y2 - y0, x0, y0] as const)
}

export function rectBetween([x1, y1]: Point, [x2, y2]: Point) {
  return roundedPoints([Math.min(x1, x2), Math.min(y1, y2), Math.max(x1, x2), Math.max(y1, y2)] as const)
}
