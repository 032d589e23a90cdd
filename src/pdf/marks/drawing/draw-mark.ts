// Draws one mark over its page: a small picture of its own, placed in hundredths of the page, so that a zoom costs nothing
// and a change redraws nothing else.

import type { Mark } from '../../screen/mark'
import { isSameShape, type PageShape, seenSize, toSeen } from '../../view/geometry'
import { kindOf } from '../kinds/kinds'
import type { Part } from './parts'
import { boxOf } from './place'
import { type Points, type SeenBox, unitPoint } from './shapes'

const SVG = 'http://www.w3.org/2000/svg'
/** Thin lines are caught a little beside them, in points. */
const REACH = 10

type Attributes = Readonly<Record<string, string | number | undefined>>

export function svg<K extends keyof SVGElementTagNameMap>(
  tag: K,
  attributes: Attributes,
  ...children: Node[]
): SVGElementTagNameMap[K] {
  const element = document.createElementNS(SVG, tag)
  for (const [name, value] of Object.entries(attributes))
    if (value !== undefined) element.setAttribute(name, `${value}`)
  element.append(...children)
  return element
}

export function drawMark(mark: Mark, page: PageShape): SVGSVGElement {
  const parts = kindOf(mark)
    .parts(mark, page)
    .map(part => drawPart(part, page))
  const box = boxOf(mark, page)
  const { x, y, width, height } = box
  const picture = svg(
    'svg',
    {
      class: `mark mark-${mark.type}`,
      'data-mark': mark.id,
      viewBox: `${x} ${y} ${width || 1} ${height || 1}`,
    },
    ...parts,
    ...catching(mark, page),
  )
  if (mark.text && !('url' in mark)) picture.prepend(titled(mark.text))
  placeOver(picture, { ...box, width: width || 1, height: height || 1 }, page)
  return picture
}

/** Lays an element over a part of the page, whatever the zoom. */
export function placeOver({ style }: SVGElement | HTMLElement, box: SeenBox, page: PageShape): void {
  const { width, height } = seenSize(page, 1)
  style.left = `${(100 * box.x) / width}%`
  style.top = `${(100 * box.y) / height}%`
  style.width = `${(100 * box.width) / width}%`
  style.height = `${(100 * box.height) / height}%`
}

function titled(text: string): SVGElement {
  const title = svg('title', {})
  title.textContent = text
  return title
}

function drawPart(part: Part, page: PageShape): SVGElement {
  if ('area' in part) {
    const { area, fill, opacity } = part
    const d = area.map(points => `${pathOf(points, page)}Z`).join('')
    return svg('path', { d, fill, 'fill-opacity': opacity })
  }
  if ('lines' in part) {
    const { lines, color, width, flat } = part
    return svg('path', {
      d: lines.map(points => lineOf(points, page)).join(''),
      fill: 'none',
      stroke: color,
      'stroke-width': width * page.unit,
      'stroke-linecap': flat ? 'butt' : 'round',
      'stroke-linejoin': 'round',
    })
  }
  const { picture, m } = part
  const [x0, y0] = toSeen(page, ...unitPoint(m, 0, 1), 1)
  const [x1, y1] = toSeen(page, ...unitPoint(m, 1, 1), 1)
  const [x2, y2] = toSeen(page, ...unitPoint(m, 0, 0), 1)
  return svg('image', {
    href: picture,
    width: 1,
    height: 1,
    preserveAspectRatio: 'none',
    transform: `matrix(${[x1 - x0, y1 - y0, x2 - x0, y2 - y0, x0, y0].join()})`,
  })
}

/** What can be pressed beyond what is painted. Text under its marks stays free to be selected. */
function catching(mark: Mark, page: PageShape): SVGElement[] {
  const { catches, outline, thickness } = kindOf(mark)
  if (!catches) return []
  const lines = outline(mark, page).map(points => lineOf(points, page))
  if (catches === 'inside') return [svg('path', { class: 'catches', d: `${lines.join('')}Z` })]
  const width = (thickness?.(mark) ?? 0) * page.unit + REACH
  return [svg('path', { class: 'catches-line', d: lines.join(''), 'stroke-width': width })]
}

const drawnLines = new WeakMap<Points, { page: PageShape; path: string }>()

/** Lines never change: a drawing that gets one more has the others at hand. */
function lineOf(points: Points, page: PageShape): string {
  const known = drawnLines.get(points)
  if (known && isSameShape(known.page, page)) return known.path
  const path = pathOf(points, page)
  drawnLines.set(points, { page, path })
  return path
}

/** A single point is a dot. */
export function pathOf(points: Points, page: PageShape): string {
  let path = ''
  for (let i = 0; i + 1 < points.length; i += 2) {
    const [x, y] = toSeen(page, points[i] ?? 0, points[i + 1] ?? 0, 1)
    path += `${i ? 'L' : 'M'}${x.toFixed(2)} ${y.toFixed(2)}`
    if (points.length === 2) path += 'h.01'
  }
  return path
}
