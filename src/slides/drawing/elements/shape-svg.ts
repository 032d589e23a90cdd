// Shapes as SVG text: presets, free forms and the outlines of text boxes.

import type { Fill, FreePath, Gradient, Outline, ShapeElement, TextElement } from '../../../deck/elements'
import type { ShapePart } from '../../../deck/shapes/path'
import { presetOf, shapePaths } from '../../../deck/shapes/shape-paths'
import { esc } from '../../../shell/base/dom'
import { paintColor } from '../../../shell/safe/colours'
import { type Drawing, drawingId } from '../drawing'
import { dashArr, stopsOf } from '../paint'
import { endsSvg, lineSvg } from './line-svg'

export function shapeSvg(el: ShapeElement | TextElement, { media }: Pick<Drawing, 'media'>): string {
  const [w, h] = [Math.max(0.01, el.w), Math.max(0.01, el.h)]
  // Lines leave before any fill is made: they have their own SVG with room around it, and their
  // own way of flipping.
  if (el.type === 'shape' && el.shape === 'line') return lineSvg(el)

  // The pattern or gradient in the defs and the paint that points to it share this prefix. Line
  // ends take another one in endsSvg.
  const id = drawingId()
  const { paint, defs } = fillOf(el, id, media)
  const common = `${attributes({ fill: paint, 'fill-opacity': opacityOf(el) })} ${outlineAttributes(el)}`
  const geom = el.type === 'shape' && el.shape === 'path' ? el.geom : undefined
  // Only free forms take ends here. Without a stroke the ends get the colour none and stay unseen.
  const ends = geom && endsSvg(el, paintColor(el.stroke) ?? 'none')
  const parts = geom
    ? geom.map(path => freePath(path, w, h, common, ends?.attributes))
    : partsOf(el, w, h).map(part => presetPart(part, common, paint !== 'none'))
  const flip = flipOf(el, w, h)
  const drawn = flip ? `<g transform="${flip}">${parts.join('')}</g>` : parts.join('')
  return `<svg class="shape" width="${w}" height="${h}" viewBox="0 0 ${w} ${h}">${defs}${ends?.defs ?? ''}${drawn}</svg>`
}

/** What isn't known is a rectangle. */
const partsOf = (el: ShapeElement | TextElement, w: number, h: number): ShapePart[] =>
  shapePaths(presetOf(el), w, h, el.type === 'shape' ? el.av : undefined) ?? shapePaths('rect', w, h) ?? []

/**
 * The common attributes already name a fill and a stroke; a style overrules such attributes, which
 * is how a part opts out of either.
 */
function presetPart({ d, fill, stroke, evenodd }: ShapePart, common: string, filled: boolean): string {
  const own = [
    fill === 'none' && 'style="fill:none"',
    !stroke && 'style="stroke:none"',
    evenodd && 'fill-rule="evenodd"',
  ].filter(Boolean)
  // Without a paint there is no shade, or an empty shape would show a grey veil.
  const shade = fill === 'dark' && filled ? `<path d="${d}" fill="#000000" fill-opacity="0.18"/>` : ''
  // The shade lies between the fill and the line, so that the line keeps its colour.
  return shade
    ? `<path d="${d}" ${common} style="stroke:none"/>${shade}<path d="${d}" ${common} style="fill:none"/>`
    : `<path d="${d}" ${common} ${own.join(' ')}/>`
}

/**
 * Coordinates are shares of the box in pairs of x and y: L 0.5 0.25 in 200 by 80 becomes L100 20.
 * The place in the list decides between width and height, so a command with a lone y would be
 * scaled wrongly.
 */
function freePath({ cmds, fill, stroke }: FreePath, w: number, h: number, common: string, ends = ''): string {
  const d = cmds.map(([letter, ...numbers]) => {
    const scaled = numbers.map((value, at) => Math.round(value * (at % 2 ? h : w) * 100) / 100)
    return `${letter}${scaled.join(' ')}`
  })
  const hidden = [!fill && 'fill:none', !stroke && 'stroke:none'].filter(Boolean).join(';')
  // A path that closes with Z has no ends to mark.
  const isOpen = cmds.at(-1)?.[0] !== 'Z'
  return `<path d="${d.join('')}" ${common}${isOpen ? ends : ''}${hidden && ` style="${hidden}"`}/>`
}

/**
 * Full opacity is left undefined, and attributes then drops it.
 */
const opacityOf = ({ fa }: Fill): number | undefined => (fa !== undefined && fa < 1 ? fa : undefined)

/**
 * Without a colour the width and dashes are undefined too, so only stroke none and the join are
 * written.
 */
function outlineAttributes({ stroke, sw = 2, dash }: Outline): string {
  const color = paintColor(stroke)
  return attributes({
    stroke: color ?? 'none',
    'stroke-width': color && sw,
    'stroke-dasharray': color && dashArr(dash, sw),
    'stroke-linejoin': 'round',
  })
}

function fillOf(
  { fill, grad, imgFill }: Fill,
  id: string,
  media: Drawing['media'],
): { paint: string; defs: string } {
  // An imgFill without a media entry falls through to the gradient or the colour. The paint none
  // also tells shapeSvg that there is nothing to shade.
  const picture = imgFill && media[imgFill]
  if (picture)
    return {
      paint: `url(#${id}p)`,
      defs: `<defs><pattern id="${id}p" width="1" height="1" patternContentUnits="objectBoundingBox"><image href="${esc(picture)}" width="1" height="1" preserveAspectRatio="none"/></pattern></defs>`,
    }
  if (grad?.c1) return { paint: `url(#${id}g)`, defs: `<defs>${gradientSvg(grad, `${id}g`)}</defs>` }
  return { paint: paintColor(fill) ?? 'none', defs: '' }
}

function gradientSvg(gradient: Gradient, id: string): string {
  const stops = stopsOf(gradient)
    .map(({ at, color }) => `<stop offset="${at}%" stop-color="${color}"/>`)
    .join('')
  if (gradient.radial) return `<radialGradient id="${id}">${stops}</radialGradient>`
  // Without an angle the gradient runs down, at 90; one that isn't a number counts as 0, from left
  // to right.
  const angle = ((Number(gradient.ang ?? 90) || 0) * Math.PI) / 180
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)]
  // From corner to corner, as gradients of styles run.
  const half = (Math.abs(cos) + Math.abs(sin)) / 2
  // At 90 degrees this gives 0 and 0.5, a run from (0.5, 0) to (0.5, 1); at 45 it gives 0.5 twice,
  // from corner to corner. Rounding clears the tiny remainder that the cosine of 90 degrees
  // leaves.
  const [x, y] = [cos * half, sin * half].map(part => Math.round(part * 1000) / 1000) as [number, number]
  return `<linearGradient id="${id}" x1="${0.5 - x}" y1="${0.5 - y}" x2="${0.5 + x}" y2="${0.5 + y}">${stops}</linearGradient>`
}

/** The drawing is mirrored, its text is not. */
function flipOf(el: ShapeElement | TextElement, w: number, h: number): string {
  if (!el.flipH && !el.flipV) return ''
  // The scale mirrors about the left or top edge and so throws the drawing out of the box; the
  // move brings it back. With w 100, x 30 becomes -30 and then 70.
  return `translate(${el.flipH ? w : 0} ${el.flipV ? h : 0}) scale(${el.flipH ? -1 : 1} ${el.flipV ? -1 : 1})`
}

/**
 * Only undefined leaves an attribute out; 0 and empty text are written. Values aren't escaped
 * here, so that is up to the caller.
 */
export const attributes = (values: Readonly<Record<string, string | number | undefined>>): string =>
  Object.entries(values)
    .flatMap(([name, value]) => (value === undefined ? [] : [`${name}="${value}"`]))
    .join(' ')
