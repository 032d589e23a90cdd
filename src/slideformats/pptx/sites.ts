// Where lines may be glued to a shape. Files count these places; most shapes have one at the middle of each side, others more.
import type { Side, SlideElement } from '../../deck/elements'

type Edge = Exclude<Side, 'auto'>
const EDGES: readonly Edge[] = ['t', 'l', 'b', 'r']

/** The places nearest to the middles of top, left, bottom and right. */
const SITES: Readonly<Record<string, readonly number[]>> = {
  ellipse: [0, 2, 4, 6],
  flowChartConnector: [0, 2, 4, 6],
  triangle: [0, 1, 3, 5],
  rtTriangle: [0, 1, 3, 5],
  parallelogram: [0, 5, 4, 2],
  pentagon: [0, 1, 3, 5],
  hexagon: [4, 3, 1, 0],
  heptagon: [6, 4, 2, 1],
  octagon: [6, 4, 2, 0],
  pie: [3, 2, 1, 0],
}
const USUAL = [0, 1, 2, 3]

const sitesOf = (el: SlideElement | undefined): readonly number[] => {
  const name = el?.type === 'shape' ? (el.shape ?? '') : ''
  return (Object.hasOwn(SITES, name) && SITES[name]) || USUAL
}

export const siteOf = (el: SlideElement | undefined, edge: Edge): number =>
  sitesOf(el)[EDGES.indexOf(edge)] ?? 0

/** Places elsewhere leave the side to the lines. */
export const sideAt = (el: SlideElement, site: number): Side => EDGES[sitesOf(el).indexOf(site)] ?? 'auto'
