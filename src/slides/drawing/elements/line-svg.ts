// Lines and connectors with their ends as SVG text.

import type { LineEnd, ShapeElement } from '../../../deck/elements'
import { paintColor } from '../../../shell/safe/colours'
import { drawingId } from '../drawing'
import { dashArr } from '../paint'

export function lineSvg(el: ShapeElement): string {
  const { sw = 2, conn = '' } = el
  // A line without a usable colour is drawn black, where other shapes go without an outline.
  const stroke = paintColor(el.stroke) ?? '#000000'
  // The ends lie over the line, and both are seen through as one.
  const [color, alpha] = [stroke.slice(0, 7), stroke.slice(7)]
  const [w, h] = [Math.max(0.01, el.w), Math.max(0.01, el.h)]
  // Flipping swaps the ends of the route instead of mirroring the drawing, so the start marker
  // stays with the start. Either flipV or flip turns it upside down.
  const [x1, x2] = el.flipH ? [w, 0] : [0, w]
  const [y1, y2] = el.flipV || el.flip ? [h, 0] : [0, h]
  const half = w / 2
  // In a box of 100 by 40 a bent line runs M0 0H50V40H100. A curved one has both control points at
  // half the width, so it leaves and arrives level.
  const route = conn.startsWith('bent')
    ? `M${x1} ${y1}H${half}V${y2}H${x2}`
    : conn.startsWith('curved')
      ? `M${x1} ${y1}C${half} ${y1} ${half} ${y2} ${x2} ${y2}`
      : `M${x1} ${y1}L${x2} ${y2}`

  const ends = endsSvg(el, color)
  const dash = dashArr(el.dash, sw)
  // The markers belong to the path, so one opacity fades line and ends together. An alpha of 80 is
  // 128 / 255, about 0.5.
  const line = [
    `<path d="${route}" fill="none" stroke="${color}" stroke-width="${sw}"`,
    dash && ` stroke-dasharray="${dash}"`,
    alpha && ` opacity="${Number.parseInt(alpha, 16) / 255}"`,
    ends.attributes,
    '/>',
  ]
  // Room around the line, so that ends are drawn and thin lines are easily hit.
  const margin = 8 + Math.ceil(3 * sw)
  // With sw 2 the margin is 14, and a box of 100 by 40 gets an SVG of 128 by 68. The viewBox
  // starts at -14 and the negative CSS margin pulls the SVG back, so the route keeps the
  // coordinates of the box.
  const place = `margin:${-margin}px`
  const [width, height] = [w + 2 * margin, h + 2 * margin]
  return [
    `<svg class="line" width="${width}" height="${height}" viewBox="${-margin} ${-margin} ${width} ${height}" style="${place}">`,
    ends.defs,
    ...line.map(part => part || ''),
    `<path class="hit" d="${route}"/></svg>`,
  ].join('')
}

/** The ends of an open path: what they look like, and the attributes by which the path takes them. */
export function endsSvg(
  { arrowStart, arrowEnd }: Pick<ShapeElement, 'arrowStart' | 'arrowEnd'>,
  color: string,
): { defs: string; attributes: string } {
  // Markers are found by id across the whole page, so a shared id could bring in an end of another
  // colour.
  const id = drawingId()
  const [start, end] = [marker(arrowStart, color, `${id}a`, true), marker(arrowEnd, color, `${id}b`, false)]
  return {
    defs: start || end ? `<defs>${start}${end}</defs>` : '',
    attributes: `${start && ` marker-start="url(#${id}a)"`}${end && ` marker-end="url(#${id}b)"`}`,
  }
}

/**
 * Each end points right in a box of 10 by 10 with its axis at y 5, which marker relies on to place
 * and turn it.
 */
const ENDS: Readonly<Record<Exclude<LineEnd, true>, (color: string) => string>> = {
  triangle: color => `<path d="M0 0L10 5L0 10Z" fill="${color}"/>`,
  stealth: color => `<path d="M0 0L10 5L0 10L3 5Z" fill="${color}"/>`,
  diamond: color => `<path d="M5 0L10 5L5 10L0 5Z" fill="${color}"/>`,
  oval: color => `<circle cx="5" cy="5" r="4" fill="${color}"/>`,
  arrow: color => `<path d="M1 1L9 5L1 9" fill="none" stroke="${color}" stroke-width="1.6"/>`,
}

function marker(end: LineEnd | undefined, color: string, id: string, start: boolean): string {
  if (!end) return ''
  // True and unknown names become a triangle; hasOwn keeps out inherited names such as toString.
  const kind = end !== true && Object.hasOwn(ENDS, end) ? end : 'triangle'
  // This x lies on the end of the path: ovals and diamonds are centred there, while a triangle's
  // tip at 10 reaches 2 units past it.
  const point = kind === 'oval' || kind === 'diamond' ? 5 : 8
  return [
    `<marker id="${id}" viewBox="0 0 10 10" refX="${point}" refY="5" markerWidth="4" markerHeight="4"`,
    ` orient="${start ? 'auto-start-reverse' : 'auto'}">${ENDS[kind](color)}</marker>`,
  ].join('')
}
