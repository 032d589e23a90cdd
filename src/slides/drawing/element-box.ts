// One element as a box on its slide.

import { chartSvg } from '../../charts/chart-svg'
import {
  type Box,
  type ChartElement,
  type ImageElement,
  isLine,
  lineWidth,
  type SlideElement,
  type TextElement,
} from '../../deck/elements'
import { chartLook } from '../../deck/themes/palette'
import { h } from '../../shell/base/dom'
import { paintColor } from '../../shell/safe/colours'
import type { Drawing } from './drawing'
import { mediaContent } from './elements/media'
import { imageBox } from './elements/picture'
import { shapeSvg } from './elements/shape-svg'
import { tableNode } from './elements/table'
import { isEmptyPlace, txtNode } from './elements/text-region'
import { bgCss, pictureCss, stopsOf } from './paint'

/**
 * The data-id ties the box to its element. contentOf gives undefined for a part that the element
 * lacks, such as the ground of an unpainted text.
 */
export function elNode(el: SlideElement, drawing: Drawing): HTMLElement {
  const box = h('div', { class: `el ${el.type}`, 'data-id': el.id }, contentOf(el, drawing))
  place(box, el)
  box.classList.toggle('has-link', Boolean(el.link || el.jump))
  if (el.type === 'media') box.classList.add(el.kind)
  box.classList.toggle('is-line', isLine(el))
  // txtNode marks its region by the same test, so box and text agree on whether the place is
  // empty.
  if (el.type === 'text') box.classList.toggle('ph-box', isEmptyPlace(el))
  return box
}

/** Puts a box where its element is. */
export function place(box: HTMLElement, { x, y, w, h: height, rot }: Box & { rot?: number }): void {
  // CSS ignores a negative size and would keep the former one, so sizes stop at 0. The empty
  // transform takes away an earlier turn when the same box is placed again.
  Object.assign(box.style, {
    left: `${x}px`,
    top: `${y}px`,
    width: `${Math.max(0, w)}px`,
    height: `${Math.max(0, height)}px`,
    transform: rot ? `rotate(${rot}deg)` : '',
  })
}

function contentOf(el: SlideElement, drawing: Drawing): (Node | undefined)[] {
  switch (el.type) {
    case 'text':
      return [textGround(el, drawing), txtNode(el, drawing)]
    case 'shape':
      // The outline comes first, so that the text lies over it. A line gets no text.
      return [fromMarkup(shapeSvg(el, drawing)), isLine(el) ? undefined : txtNode(el, drawing)]
    case 'image':
      // A media id without an entry falls back to src, and then to an empty address, for which
      // imageBox adds no picture.
      return [imageBox(el, (el.media && drawing.media[el.media]) || el.src || ''), outlineBox(el)]
    case 'table':
      return [tableNode(el, drawing)]
    case 'chart': {
      const background = paintColor(el.fill)
      return [
        background ? h('div', { class: 'ground', style: { background } }) : undefined,
        chartNode(el, drawing),
      ]
    }
    case 'media':
      return mediaContent(el, drawing)
  }
}

/** Behind the text: nothing, a painted box, or a shape. */
function textGround(el: TextElement, drawing: Drawing): Node | undefined {
  const { fill, grad, imgFill, stroke, fa } = el
  if (!fill && !grad && !imgFill && !stroke) return undefined
  // Styles mix colours that fade out in another way than pictures do.
  const fades = grad && !imgFill && stopsOf(grad).some(({ color }) => color.length > 7)
  // A stop such as #ff000080 has 9 characters, more than the 7 of #rrggbb, and so sends even a
  // plain rectangle to shapeSvg, which draws fill and outline together.
  if (fades || (el.shape && el.shape !== 'rect')) return fromMarkup(shapeSvg(el, drawing))
  const picture = imgFill && drawing.media[imgFill]
  // A picture goes before a gradient and a gradient before a colour, the same order as in fillOf
  // for SVG.
  const ground = picture
    ? `${pictureCss(picture)} 0 0 / 100% 100%`
    : grad?.c1
      ? bgCss(grad)
      : paintColor(fill)
  // The fill is a box of its own inside the outlined one, since an opacity on the outer box would
  // fade the line as well.
  const box = outlineBox(el, el.dash) ?? h('div', { class: 'ground' })
  if (ground) box.append(h('div', { class: 'ground', style: { background: ground, opacity: fa ?? '' } }))
  return box
}

/** A line on the edge of the box, half of it on either side. */
function outlineBox(el: TextElement | ImageElement, dash?: string): HTMLElement | undefined {
  const sw = lineWidth(el)
  const color = paintColor(el.stroke)
  if (!color) return undefined
  const outline = `${sw}px ${dash ? 'dashed' : 'solid'} ${color}`
  // An outline takes no room in the layout, as a border would. At 4px the offset is -2px: 2px lie
  // inside the edge and 2px outside.
  return h('div', { class: 'ground', style: { outline, outlineOffset: `${-sw / 2}px` } })
}

/** A chart as the theme colours it. */
export const chartNode = (
  { chart, fill, w, h: height }: Pick<ChartElement, 'chart' | 'fill' | 'w' | 'h'>,
  { theme }: Pick<Drawing, 'theme'>,
): Node | undefined =>
  fromMarkup(chartSvg(chart, Math.max(20, w), Math.max(20, height), chartLook(theme, paintColor(fill))))

/** Markup made here, in which every value from a deck was filtered or escaped. */
function fromMarkup(markup: string): Node | undefined {
  // Only the first node is returned, so the markup must have one root and no space before it.
  // Empty markup gives undefined.
  const holder = document.createElement('template')
  holder.innerHTML = markup
  return holder.content.firstChild ?? undefined
}
