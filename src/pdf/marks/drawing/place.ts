// Where marks lie, as seen: the box around each, and how a mark follows when its box is dragged or pulled larger.
import type { Mark, Point } from '../../screen/mark'
import { type PageShape, toPage, toSeen } from '../../view/geometry'
import { kindOf } from '../kinds/kinds'
import { rounded, type SeenBox } from './shapes'

const SMALLEST = 0.1
const LARGEST = 20
/** The shortest side of an area, in points. */
const SHORTEST = 4

export function boxOf(mark: Mark, page: PageShape): SeenBox {
  const kind = kindOf(mark)
  let [left, top, right, bottom] = [Infinity, Infinity, -Infinity, -Infinity]
  for (const line of kind.outline(mark, page))
    for (let i = 0; i + 1 < line.length; i += 2) {
      const [x, y] = toSeen(page, line[i] ?? 0, line[i + 1] ?? 0, 1)
      left = Math.min(left, x)
      top = Math.min(top, y)
      right = Math.max(right, x)
      bottom = Math.max(bottom, y)
    }
  const edge = ((kind.thickness?.(mark) ?? 0) * page.unit) / 2
  return {
    x: left - edge,
    y: top - edge,
    width: right - left + 2 * edge,
    height: bottom - top + 2 * edge,
  }
}

/** The mark as far away as seen. What marks text stays with it. */
export function moved<M extends Mark>(mark: M, page: PageShape, dx: number, dy: number): M {
  const [x0, y0] = toPage(page, 0, 0, 1)
  const [x1, y1] = toPage(page, dx, dy, 1)
  return kindOf(mark).carried(mark, (x, y) => [rounded(x + x1 - x0), rounded(y + y1 - y0)], 1)
}

/**
 * The mark with its lower right corner pulled away as far as seen; the upper left one stays. Only areas change their
 * proportions.
 */
export function resized<M extends Mark>(mark: M, page: PageShape, dx: number, dy: number): M {
  const { grows, carried } = kindOf(mark)
  const { x, y, width, height } = boxOf(mark, page)
  const wanted = Math.max((width + dx) / Math.max(1, width), (height + dy) / Math.max(1, height))
  const times = Math.min(LARGEST, Math.max(SMALLEST, wanted))
  const [wide, high] =
    grows === 'freely'
      ? [Math.max(SHORTEST, width + dx) / width, Math.max(SHORTEST, height + dy) / height]
      : [times, times]
  const grown = (px: number, py: number): Point => {
    const [seenX, seenY] = toSeen(page, px, py, 1)
    const [left, top] = toPage(page, x + (seenX - x) * wide, y + (seenY - y) * high, 1)
    return [rounded(left), rounded(top)]
  }
  return carried(mark, grown, times)
}
