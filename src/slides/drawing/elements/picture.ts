// Pictures: the part that is shown, its tone, and the outline that clips it.

import type { ImageElement } from '../../../deck/elements'
import { shapePaths } from '../../../deck/shapes/shape-paths'
import { h } from '../../../shell/base/dom'

/** An empty address shows nothing. */
export function imageBox(el: ImageElement, address: string): HTMLElement {
  const box = h('div', { class: 'pic' })
  const clip = maskOf(el)
  const flips = [el.flipH && 'scaleX(-1)', el.flipV && 'scaleY(-1)'].filter(Boolean)
  const opacity = el.fa !== undefined && el.fa < 1 ? String(el.fa) : ''
  // Clip and flips sit on the box around the picture, so the mask is mirrored along with what it
  // clips.
  Object.assign(box.style, { clipPath: clip, transform: flips.join(' '), opacity })
  if (address)
    box.append(
      h('img', { src: address, alt: '', draggable: 'false', style: { ...cropOf(el), filter: toneOf(el) } }),
    )
  return box
}

function cropOf({ crop }: ImageElement): Partial<CSSStyleDeclaration> {
  if (!crop?.some(Boolean)) return {}
  const [left, top, right, bottom] = crop
  // The crop holds the shares cut from each side. With 0.25 off left and right, half the width
  // remains: the picture is drawn 200% wide and moved by -50%. The least share of 0.01 avoids
  // dividing by zero when the cuts meet.
  const [width, height] = [Math.max(0.01, 1 - left - right), Math.max(0.01, 1 - top - bottom)]
  return {
    width: `${100 / width}%`,
    height: `${100 / height}%`,
    left: `${(-100 * left) / width}%`,
    top: `${(-100 * top) / height}%`,
  }
}

/**
 * A bright of 20 gives brightness(1.2), and -100 or less gives 0. Values of 0 add no filter.
 */
const toneOf = ({ gray, bright, contrast }: ImageElement): string =>
  [
    gray && 'grayscale(1)',
    bright && `brightness(${Math.max(0, 1 + bright / 100)})`,
    contrast && `contrast(${Math.max(0, 1 + contrast / 100)})`,
  ]
    .filter(Boolean)
    .join(' ')

/**
 * The path is in pixels for this w and h and doesn't stretch, so a resized picture needs a new
 * one. Rectangles and unknown masks clip nothing.
 */
function maskOf({ mask, w, h }: ImageElement): string {
  const parts = mask && mask !== 'rect' ? shapePaths(mask, w, h) : undefined
  if (!parts) return ''
  const rule = parts.some(part => part.evenodd) ? 'evenodd, ' : ''
  return `path(${rule}"${parts.map(part => part.d).join(' ')}")`
}
