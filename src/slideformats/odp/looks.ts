// Fills and lines of shapes and pages.

import type { Fill, Gradient, Outline } from '../../deck/elements'
import type { Properties } from '../../office/open-document/styles'
import { attr, points } from '../../office/open-document/xml'
import { fromBase64, pictureSize } from '../../office/pictures/pictures'
import type { XmlElement } from '../../office/plain-tree'
import { paintColor } from '../../shell/safe/colours'
import { tiled } from '../tiles'
import type { Odp } from './page'

const part = (value: string | undefined): number | undefined => {
  const number = Number.parseFloat(value ?? '')
  return value?.endsWith('%') && Number.isFinite(number) ? Math.min(1, Math.max(0, number / 100)) : undefined
}

/** Undefined when the properties say nothing of it. */
export function fillOf(properties: Properties, odp: Odp, area?: Area): Fill | undefined {
  const kind = properties['fill'] ?? (properties['fill-color'] && 'solid')
  const opacity = part(properties['opacity'])
  const seen = opacity !== undefined && opacity < 1 ? { fa: opacity } : {}
  const color = paintColor(properties['fill-color'])
  if (kind === 'none') return { fill: null }
  if (kind === 'gradient') {
    const grad = gradientOf(odp.fills.get(properties['fill-gradient-name'] ?? ''))
    if (grad) return { fill: grad.c1, grad, ...seen }
  }
  if (kind === 'bitmap') {
    const image = odp.fills.get(properties['fill-image-name'] ?? '')
    const address = image && odp.file.picture(image)
    if (address) {
      const shown = area ? repeated(address, properties, area, odp) : address
      return { fill: '#ffffff', imgFill: odp.store(shown), ...seen }
    }
  }
  return kind && color ? { fill: color, ...seen } : undefined
}

interface Area {
  w: number
  h: number
}

/** Pictures are repeated unless the style says otherwise. */
function repeated(address: string, properties: Properties, area: Area, { across, down, scale }: Odp): string {
  if ((properties['repeat'] ?? 'repeat') !== 'repeat') return address
  const own = pictureSize(fromBase64(address.slice(address.indexOf(',') + 1)))
  const w = (points(properties['fill-image-width']) || 0) * across || (own?.width ?? 0) * scale
  const h = (points(properties['fill-image-height']) || 0) * down || (own?.height ?? 0) * scale
  return tiled(address, { w, h }, area)
}

/** Angles count against the clock, from a gradient that runs downwards. */
function gradientOf(element: XmlElement | undefined): Gradient | undefined {
  const [start, end] = ['start-color', 'end-color'].map(name => paintColor(attr(element, name)))
  if (!start || !end) return undefined
  const angle = attr(element, 'angle') ?? '0'
  const degrees = Number.parseFloat(angle) / (/^-?\d+$/.test(angle) ? 10 : 1) || 0
  const style = attr(element, 'style')
  if (style === 'axial')
    return {
      c1: end,
      c2: end,
      ang: 90 - degrees,
      stops: [
        [0, end],
        [50, start],
        [100, end],
      ],
    }
  // Round gradients begin at their edge.
  if (style && style !== 'linear') return { c1: end, c2: start, radial: true }
  return { c1: start, c2: end, ang: Math.round((((90 - degrees) % 360) + 360) % 360) }
}

/** The thinnest line that a file can ask for. */
const HAIRLINE = 1
const LEAST_WIDTH = 0.5

export function lineOf(properties: Properties, { scale }: Odp): Outline {
  const stroke = properties['stroke'] === 'none' ? undefined : paintColor(properties['stroke-color'])
  if (!stroke) return {}
  const width = (points(properties['stroke-width']) ?? 0) * scale * (4 / 3)
  return {
    stroke,
    sw: width ? Math.max(LEAST_WIDTH, Math.round(width * 10) / 10) : HAIRLINE,
    ...(properties['stroke'] === 'dash' && { dash: 'dash' }),
  }
}
