// Fills and lines of shapes and pages.

import type { Fill, Gradient, LineEnd, Outline, SlideElement } from '../../deck/elements'
import { mixColors } from '../../office/colors/contrast'
import type { Properties } from '../../office/open-document/styles'
import { attr, points } from '../../office/open-document/xml'
import { fromBase64, pictureSize } from '../../office/pictures/pictures'
import type { XmlElement } from '../../office/plain-tree'
import { paintColor } from '../../shell/safe/colours'
import { gradientFill, withOpacity } from '../see-through'
import { tiled } from '../tiles'
import type { Odp } from './page'

/** A percentage from 0 to 1. */
export const part = (value: string | undefined): number | undefined => {
  const number = Number.parseFloat(value ?? '')
  // Numbers without a percent sign are refused: "50%" is 0.5 and "150%" is 1, but "0.5" is
  // undefined.
  return value?.endsWith('%') && Number.isFinite(number) ? Math.min(1, Math.max(0, number / 100)) : undefined
}

/** Undefined when the properties say nothing of it. */
export function fillOf(properties: Properties, odp: Odp, area?: Area): Fill | undefined {
  // A colour without a kind counts as a solid fill.
  const kind = properties['fill'] ?? (properties['fill-color'] && 'solid')
  const color = paintColor(properties['fill-color'])
  if (kind === 'none') return { fill: null }
  const colors =
    kind === 'gradient' ? odp.looks.get(`gradient ${properties['fill-gradient-name']}`) : undefined
  const fade = odp.looks.get(`opacity ${properties['opacity-name']}`)
  // Without a named opacity, or where its ends are no percentages, both ends are opaque.
  const [from = 1, to = 1] = ['start', 'end'].map(name => part(attr(fade, name)))
  // Opacities that run another way than the colours are one for all of them.
  if (fade && (colors ? runAlike(colors, fade) : kind === 'solid')) {
    // The way to run comes from the opacity, the colours from the gradient or, at both ends, from
    // the plain colour. Opacity goes into the colours here, so `fa` is not set as well.
    const grad = gradientOf(fade, endsOf(colors, color), [from, to])
    if (grad) return gradientFill(grad)
  }
  // A fade that cannot follow the colours becomes its mean: from 100% to 0% gives 0.5. A named
  // opacity goes before a plain one.
  const opacity = fade ? (from + to) / 2 : part(properties['opacity'])
  const seen = opacity !== undefined && opacity < 1 ? { fa: opacity } : {}
  // A gradient that lacks a readable colour gives undefined here and falls through to the plain
  // colour at the end.
  const grad = gradientOf(colors, endsOf(colors))
  if (grad) return { fill: grad.c1, grad, ...seen }
  if (kind === 'bitmap') {
    const image = odp.looks.get(`fill-image ${properties['fill-image-name']}`)
    // A picture that is not found leaves the fill to the plain colour, if there is one.
    const address = image && odp.file.picture(image)
    if (address) {
      const shown = area ? repeated(address, properties, area, odp) : address
      return { fill: '#ffffff', imgFill: odp.store(shown), ...seen }
    }
  }
  if (kind === 'hatch') {
    // Lines become one even colour: red ones on white, mixed at 0.35, give #ffa6a6.
    const lines = paintColor(attr(odp.looks.get(`hatch ${properties['fill-hatch-name']}`), 'color'))
    const ground = properties['fill-hatch-solid'] === 'true' ? color : undefined
    if (lines) return { fill: mixColors(ground ?? '#ffffff', lines, HATCHED), ...seen }
  }
  // Also reached by gradients, pictures and hatches that could not be resolved; without a colour
  // they count as unsaid.
  return kind && color ? { fill: color, ...seen } : undefined
}

/** How much of a hatched ground its lines cover. */
const HATCHED = 0.35

interface Area {
  w: number
  h: number
}

/** Pictures are repeated unless the style says otherwise. */
function repeated(address: string, properties: Properties, area: Area, { across, down, scale }: Odp): string {
  if ((properties['repeat'] ?? 'repeat') !== 'repeat') return address
  // What follows the comma of the address is its base64 data; the measured size serves where the
  // style gives none or zero.
  const own = pictureSize(fromBase64(address.slice(address.indexOf(',') + 1)))
  const w = (points(properties['fill-image-width']) || 0) * across || (own?.width ?? 0) * scale
  const h = (points(properties['fill-image-height']) || 0) * down || (own?.height ?? 0) * scale
  return tiled(address, { w, h }, area)
}

type Ends<T> = readonly [start: T, end: T]

/**
 * `plain` stands at both ends when there is no gradient, so that a fade can run over a single
 * colour.
 */
const endsOf = (colors: XmlElement | undefined, plain?: string): Ends<string | undefined> =>
  colors ? [paintColor(attr(colors, 'start-color')), paintColor(attr(colors, 'end-color'))] : [plain, plain]

/**
 * The attributes are compared as written: two missing angles are alike, but a missing one and "0"
 * are not.
 */
const runAlike = (one: XmlElement, other: XmlElement): boolean =>
  ['style', 'angle'].every(name => attr(one, name) === attr(other, name))

/** Angles count against the clock, from a gradient that runs downwards. */
function gradientOf(
  element: XmlElement | undefined,
  [first, last]: Ends<string | undefined>,
  [from, to]: Ends<number> = [1, 1],
): Gradient | undefined {
  if (!first || !last) return undefined
  const [start, end] = [withOpacity(first, from), withOpacity(last, to)]
  const angle = attr(element, 'angle') ?? '0'
  // Whole numbers are tenths of a degree, others are degrees: "900" and "90deg" are both 90.
  const degrees = Number.parseFloat(angle) / (/^-?\d+$/.test(angle) ? 10 : 1) || 0
  const style = attr(element, 'style')
  // The start colour lies in the middle and the end colour at both edges, hence three stops.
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
  // An angle of 0 becomes 90 and one of 180 becomes 270. The remainder is taken twice because that
  // of a negative number is negative.
  return { c1: start, c2: end, ang: Math.round((((90 - degrees) % 360) + 360) % 360) }
}

/** The thinnest line that a file can ask for. */
const HAIRLINE = 1
/**
 * Holds for widths that are told; a width of zero or none gets `HAIRLINE` instead.
 */
const LEAST_WIDTH = 0.5

export function lineOf(properties: Properties, { scale, looks }: Odp): Outline {
  const color = properties['stroke'] === 'none' ? undefined : paintColor(properties['stroke-color'])
  if (!color) return {}
  // A missing width counts as zero.
  const width = (points(properties['stroke-width']) ?? 0) * scale * (4 / 3)
  return {
    stroke: withOpacity(color, part(properties['stroke-opacity'])),
    sw: width ? Math.max(LEAST_WIDTH, Math.round(width * 10) / 10) : HAIRLINE,
    ...(properties['stroke'] === 'dash' && {
      dash: dashOf(looks.get(`stroke-dash ${properties['stroke-dash']}`), points(properties['stroke-width'])),
    }),
  }
}

/** The preset that is most like the dashes. Their lengths are told in parts of the line's width, or outright. */
function dashOf(dashes: XmlElement | undefined, width = 0): string {
  if (!dashes) return 'dash'
  const length = (name: string) => {
    const value = attr(dashes, name)
    // Both ways end up in widths of the line: "300%" is 3, and 6 points on a line of 2 points are
    // 3, too. A line without a width divides by 1.
    return value?.endsWith('%') ? Number.parseFloat(value) / 100 : (points(value) ?? 0) / (width || 1)
  }
  // Groups without dashes are dropped and the longest comes first, so it doesn't matter which of
  // the two the file names first.
  const groups = ['dots1', 'dots2']
    .map(name => ({ number: Number(attr(dashes, name)) || 0, length: length(`${name}-length`) }))
    .filter(({ number }) => number > 0)
    .sort((one, other) => other.length - one.length)
  const [long, short] = groups
  const isClose = length('distance') < 2
  // Below two widths it is a dot, below six a dash, from there on a long dash. No groups at all
  // count as dots.
  const size = !long || long.length < 2 ? 'Dot' : long.length < 6 ? 'Dash' : 'LgDash'
  if (!short) return size === 'LgDash' ? 'lgDash' : isClose ? `sys${size}` : size.toLowerCase()
  const dots = short.number > 1 ? 'DotDot' : 'Dot'
  if (size === 'LgDash') return `lgDash${dots}`
  // Two or more short ones get the close preset even when the gaps are wide.
  return isClose || dots === 'DotDot' ? `sysDash${dots}` : 'dashDot'
}

/**
 * The first pattern that fits wins, so their order matters for names that fit several.
 */
const ENDS: readonly (readonly [RegExp, LineEnd])[] = [
  [/oval|circle/i, 'oval'],
  [/diamond/i, 'diamond'],
  [/stealth|concave/i, 'stealth'],
  [/open|line/i, 'arrow'],
]

/** Files draw the ends of lines; their names tell which they are. */
export const endOf = (name: string | undefined): LineEnd | undefined =>
  name ? (ENDS.find(([known]) => known.test(name))?.[1] ?? true) : undefined

/** Gradients stay as they are when their shape is turned or mirrored; those of a deck go along. */
export function steady<El extends Fill & Pick<SlideElement, 'rot' | 'flipH' | 'flipV'>>(el: El): El {
  // A radial gradient has no direction that turning could change.
  if (!el.grad || el.grad.radial) return el
  // The turn is taken back first and the mirroring after it: an angle of 90 on a shape turned by
  // 90 becomes 0.
  const angle = (el.grad.ang ?? 90) - (el.rot ?? 0)
  const across = el.flipH ? 180 - angle : angle
  const ang = (((el.flipV ? -across : across) % 360) + 360) % 360
  return { ...el, grad: { ...el.grad, ang } }
}
