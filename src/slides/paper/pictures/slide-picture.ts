// Slides as PNG pictures: the drawing of the slide, with its style and its fonts inside, painted as one picture.

import { dims } from '../../../deck/size'
import type { Deck, Slide } from '../../../deck/types'
import { contentOf } from '../../../office/pictures/drawn-picture'
import { h } from '../../../shell/base/dom'
import { fitTexts } from '../../drawing/fit-texts'
import { renderSlide } from '../../drawing/render-slide'
import slideStyle from '../../drawing/slide.css?inline'
import { facesOf } from './faces'

export interface SlidePainter {
  png(slide: Slide): Promise<Uint8Array<ArrayBuffer>>
  /** Gives up the surface. */
  close(): void
}

const WIDTH = 1920
const SVG = 'http://www.w3.org/2000/svg'

/** All pictures of one painter are painted on one surface, one after the other. */
export function createPainter(deck: Deck): SlidePainter {
  const [width, height] = dims(deck)
  const scale = WIDTH / width
  const surface = h('canvas', { width: Math.round(width * scale), height: Math.round(height * scale) })

  return {
    async png(slide) {
      const picture = await load(await markupOf(deck, slide, scale))
      const pen = surface.getContext('2d')
      if (!pen) throw new Error('No drawing surface')
      pen.fillStyle = '#ffffff'
      pen.fillRect(0, 0, surface.width, surface.height)
      pen.drawImage(picture, 0, 0, surface.width, surface.height)
      // It is a document of its own, which the browser would keep until it looks for what nobody needs.
      picture.removeAttribute('src')
      return contentOf(surface, 'image/png')
    },
    close() {
      surface.width = surface.height = 0
    },
  }
}

async function load(markup: string): Promise<HTMLImageElement> {
  const picture = new Image()
  picture.src = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(markup)}`
  await picture.decode()
  return picture
}

/** The slide as SVG. It stands on the page for a moment, so that its texts can be measured. */
async function markupOf(deck: Deck, slide: Slide, scale: number): Promise<string> {
  const [width, height] = dims(deck)
  const drawn = renderSlide(deck, slide)
  const place = h('div', { class: 'picture-place', 'aria-hidden': 'true' }, drawn)
  document.body.append(place)
  try {
    // Measuring asks for the fonts, which then load.
    fitTexts(drawn)
    const pictures = [...drawn.querySelectorAll('img')].map(img => img.decode().catch(() => {}))
    await Promise.all([document.fonts.ready, ...pictures])
    fitTexts(drawn)
    const { font, color } = getComputedStyle(place)
    const style = h('style', null, BOXES, slideStyle, await facesOf(drawn))
    const svg = document.createElementNS(SVG, 'svg')
    const frame = document.createElementNS(SVG, 'foreignObject')
    const sizes = { width: `${width}`, height: `${height}` }
    set(svg, { width: `${Math.round(width * scale)}`, height: `${Math.round(height * scale)}` })
    set(frame, { ...sizes, transform: `scale(${scale})` })
    frame.append(h('div', { style: { font, color } }, style, drawn))
    svg.append(frame)
    return validXml(new XMLSerializer().serializeToString(svg))
  } finally {
    place.remove()
  }
}

const BOXES = '*, *::before, *::after { box-sizing: border-box }'

function set(element: Element, attributes: Readonly<Record<string, string>>): void {
  for (const [name, value] of Object.entries(attributes)) element.setAttribute(name, value)
}

/** Texts from files may hold signs that no XML may. */
const validXml = (markup: string): string =>
  markup.replace(/[^\t\n\r\u0020-\ud7ff\ue000-\ufffd\u{10000}-\u{10ffff}]/gu, '')
