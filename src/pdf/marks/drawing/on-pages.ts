// A mark always lies on a page: dragged over an edge it stays there, or goes on to the page below the pointer. Beside the paper
// nobody would see it again, in no program.
import type { Mark } from '../../screen/mark'
import { type PageShape, seenSize } from '../../view/geometry'
import { boxOf, moved } from './place'
import { matrixFor, type SeenBox } from './shapes'

/** How far a box has to go to lie within a length; what is longer begins with it. */
const back = (start: number, size: number, length: number): number =>
  Math.max(0, Math.min(start, length - size)) - start

export function withinPage<M extends Mark>(mark: M, page: PageShape): M {
  const { x, y, width, height } = boxOf(mark, page)
  const paper = seenSize(page, 1)
  const [dx, dy] = [back(x, width, paper.width), back(y, height, paper.height)]
  return dx === 0 && dy === 0 ? mark : moved(mark, page, dx, dy)
}

/** The mark on another page, its upper left corner at a place there, as seen. */
export function ontoPage(
  mark: Mark,
  from: PageShape,
  to: PageShape,
  number: number,
  at: { x: number; y: number },
): Mark {
  const { width, height } = boxOf(mark, from)
  const box: SeenBox = { ...at, width, height }
  const other: Mark = 'm' in mark ? { ...mark, m: matrixFor(box, to) } : mark
  const now = boxOf(other, to)
  return withinPage({ ...moved(other, to, at.x - now.x, at.y - now.y), page: number }, to)
}
