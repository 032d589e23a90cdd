// Where marks lie, as seen: the box around each, and how a mark follows when its box is dragged or pulled larger. Boxes
// count in points of the page as it is seen, y downwards, so that nothing depends on the zoom.

import type { Mark, Matrix, Point } from '../../screen/mark'
import { type PageShape, toPage, toSeen } from '../../view/geometry'
import { mapped, NOTE_SIZE, unitPoint } from './parts'

export interface SeenBox {
  x: number
  y: number
  width: number
  height: number
}

export const isTextMark = (mark: Mark): mark is Extract<Mark, { quads: unknown }> => 'quads' in mark
export const canGrow = (mark: Mark): boolean => !isTextMark(mark) && mark.type !== 'note'

const SMALLEST = 0.1
const LARGEST = 20

/** Hundredths of a point are enough for every mark. */
export const rounded = (value: number): number => Math.round(value * 100) / 100
const roundedPoints = <P extends readonly number[]>(points: P): P => points.map(rounded) as unknown as P

export function boxOf(mark: Mark, page: PageShape): SeenBox {
  let [left, top, right, bottom] = [Infinity, Infinity, -Infinity, -Infinity]
  for (const line of outlines(mark, page))
    for (let i = 0; i + 1 < line.length; i += 2) {
      const [x, y] = toSeen(page, line[i] ?? 0, line[i + 1] ?? 0, 1)
      left = Math.min(left, x)
      top = Math.min(top, y)
      right = Math.max(right, x)
      bottom = Math.max(bottom, y)
    }
  const edge = mark.type === 'ink' ? (mark.width * page.unit) / 2 : 0
  return {
    x: left - edge,
    y: top - edge,
    width: right - left + 2 * edge,
    height: bottom - top + 2 * edge,
  }
}

/** Points on the page that have the whole mark between them. */
function outlines(mark: Mark, page: PageShape): readonly (readonly number[])[] {
  if ('quads' in mark) return mark.quads
  if ('paths' in mark) return mark.paths
  if ('rect' in mark) {
    const [x1, y1, x2, y2] = mark.rect
    return [[x1, y1, x2, y2]]
  }
  if ('m' in mark) return [corners(mark.m)]
  const [x, y] = mark.pt
  const half = NOTE_SIZE / 2 / page.unit
  return [[x - half, y - half, x + half, y + half]]
}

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

/** The mark as far away as seen. What marks text stays with it. */
export function moved<M extends Mark>(mark: M, page: PageShape, dx: number, dy: number): M {
  const [x0, y0] = toPage(page, 0, 0, 1)
  const [x1, y1] = toPage(page, dx, dy, 1)
  const move = (x: number, y: number): Point => [rounded(x + x1 - x0), rounded(y + y1 - y0)]
  return changed(mark, move, ([a, b, c, d, e, f]) => [a, b, c, d, ...move(e, f)])
}

/**
 * The mark with its lower right corner pulled away as far as seen; the upper left one stays. Only areas change their
 * proportions.
 */
export function resized<M extends Mark>(mark: M, page: PageShape, dx: number, dy: number): M {
  const { x, y, width, height } = boxOf(mark, page)
  const [left, top] = toPage(page, x, y, 1)
  if ('rect' in mark) {
    const [x2, y2] = toPage(page, x + Math.max(4, width + dx), y + Math.max(4, height + dy), 1)
    return { ...mark, rect: rectBetween([left, top], [x2, y2]) }
  }
  const wanted = Math.max((width + dx) / Math.max(1, width), (height + dy) / Math.max(1, height))
  const factor = Math.min(LARGEST, Math.max(SMALLEST, wanted))
  const grow = (px: number, py: number): Point => [
    rounded(left + (px - left) * factor),
    rounded(top + (py - top) * factor),
  ]
  const grown = changed(mark, grow, ([a, b, c, d, e, f]) =>
    roundedPoints([a * factor, b * factor, c * factor, d * factor, ...grow(e, f)] as const),
  )
  if ('size' in grown) return { ...grown, size: rounded(grown.size * factor) }
  return 'width' in grown ? { ...grown, width: rounded(grown.width * Math.sqrt(factor)) } : grown
}

export function rectBetween([x1, y1]: Point, [x2, y2]: Point) {
  return roundedPoints([Math.min(x1, x2), Math.min(y1, y2), Math.max(x1, x2), Math.max(y1, y2)] as const)
}

function changed<M extends Mark>(
  mark: M,
  point: (x: number, y: number) => Point,
  matrix: (m: Matrix) => Matrix,
): M {
  if ('m' in mark) return { ...mark, m: matrix(mark.m) }
  if ('pt' in mark) return { ...mark, pt: point(...mark.pt) }
  if ('paths' in mark) return { ...mark, paths: mark.paths.map(path => mapped(path, point)) }
  if ('rect' in mark) {
    const [x1, y1, x2, y2] = mark.rect
    return { ...mark, rect: [...point(x1, y1), ...point(x2, y2)] }
  }
  return mark
}
