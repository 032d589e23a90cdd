// Fills and lines: a shape's own, or those of the theme that it refers to.

import type { Fill, Gradient, LineEnd, Outline } from '../../../../deck/elements'
import { mixColors } from '../../../../office/colors/contrast'
import { type ColorScheme, colorIn, colorOf, opacityIn } from '../../../../office/colors/drawing-colors'
import type { Relationships } from '../../../../office/package/package'
import { pictureSize } from '../../../../office/pictures/pictures'
import type { XmlElement } from '../../../../office/plain-tree'
import { attr, deep, find, kid, kids, num, share } from '../../../../office/xml'
import { coverOf, gradientFill, withOpacity } from '../../../see-through'
import { toned } from '../../../tiles'
import type { Page } from '../page'

const FILLS = ['a:noFill', 'a:solidFill', 'a:gradFill', 'a:blipFill', 'a:pattFill', 'a:grpFill']
/** The element that says how something is filled. */
export const fillIn = <Kind extends XmlElement>(holder: Kind | undefined): Kind | undefined =>
  kids(holder).find(element => FILLS.includes(element.nodeName))

function readGradient(fill: XmlElement, scheme: ColorScheme): Gradient | undefined {
  const stops = deep(fill, 'a:gs')
    .flatMap((stop): [number, string][] => {
      const color = colorIn(stop, scheme)
      const at = Math.round(100 * (share(stop, 'pos') ?? 0))
      return color ? [[at, withOpacity(color, opacityIn(stop))]] : []
    })
    .sort(([one], [other]) => one - other)
  const [first, last] = [stops[0], stops.at(-1)]
  if (!first || !last) return undefined
  const line = kid(fill, 'a:lin')
  const path = kid(fill, 'a:path')
  // The first colour of a path is in its middle, as it is in the deck's circles.
  return {
    c1: first[1],
    c2: last[1],
    ang: path || !line ? 90 : Math.round((num(line, 'ang') ?? 0) / 60_000),
    ...((stops.length > 2 || first[0] > 0 || last[0] < 100) && { stops }),
    ...(path && { radial: true }),
  }
}

/** Undefined when the element says nothing that can be shown; a fill of null is none at all. */
export function readFill(
  fill: XmlElement | undefined,
  page: Page,
  scheme = page.theme.colors,
  links: Relationships = page.links,
): Fill | undefined {
  switch (fill?.nodeName) {
    case 'a:noFill':
      return { fill: null }
    case 'a:solidFill': {
      const color = colorIn(fill, scheme)
      const opacity = opacityIn(fill)
      return color ? { fill: color, ...(opacity !== undefined && { fa: opacity }) } : undefined
    }
    case 'a:gradFill': {
      const grad = readGradient(fill, scheme)
      return grad && gradientFill(grad)
    }
    case 'a:blipFill': {
      const picture = inItsTones(fill, pictureIn(fill, page, links), page, scheme, links)
      const opacity = share(find(fill, 'a:alphaModFix'), 'amt')
      return picture
        ? { fill: '#ffffff', imgFill: picture, ...(opacity !== undefined && opacity < 1 && { fa: opacity }) }
        : undefined
    }
    case 'a:pattFill': {
      const [front, back] = [colorIn(kid(fill, 'a:fgClr'), scheme), colorIn(kid(fill, 'a:bgClr'), scheme)]
      const density = Number(/^pct(\d+)$/.exec(attr(fill, 'prst') ?? '')?.[1] ?? 35) / 100
      const color = front && back ? mixColors(back, front, density) : (front ?? back)
      return color ? { fill: color } : undefined
    }
    default:
      return undefined
  }
}

/** The media id of the picture that an element shows. */
export function pictureIn(holder: XmlElement, { source }: Page, links: Relationships): string | undefined {
  const link = links.get(attr(find(holder, 'a:blip'), 'r:embed') ?? '')
  return link && !link.external ? source.media.picture(link.target) : undefined
}

/** Themes bring pictures in grey that take the colours of whoever uses them. */
function inItsTones(
  fill: XmlElement,
  picture: string | undefined,
  { source }: Page,
  scheme: ColorScheme,
  links: Relationships,
): string | undefined {
  const [dark, bright] = kids(find(fill, 'a:duotone')).map(color => colorOf(color, scheme))
  const address = picture && source.media.entries[picture]
  if (!dark || !bright || !address) return picture
  const part = links.get(attr(find(fill, 'a:blip'), 'r:embed') ?? '')?.target ?? ''
  const { width: w, height: h } = pictureSize(source.office.bytes(part) ?? new Uint8Array()) ?? {}
  return w && h ? source.media.keep(toned(address, { w, h }, dark, bright)) : picture
}

/** The look that a reference of a shape's style names in the theme, in the colour that it brings. */
function referred(
  style: XmlElement | undefined,
  name: string,
  looks: readonly XmlElement[],
  { theme }: Page,
) {
  const reference = kid(style, name)
  const index = num(reference, 'idx') ?? 0
  const own = colorIn(reference, theme.colors)
  return { look: index > 0 ? looks[index - 1] : undefined, index, own, scheme: { ...theme.colors, own } }
}

/** The fill that a shape's style gives it; number 0 is none. */
export function styleFill(style: XmlElement | undefined, page: Page): Fill | undefined {
  const { look, index, own, scheme } = referred(style, 'a:fillRef', page.theme.fills, page)
  if (!index) return undefined
  return readFill(look, page, scheme, page.theme.links) ?? (own ? { fill: own } : undefined)
}

export interface Line extends Outline {
  arrowStart?: LineEnd
  arrowEnd?: LineEnd
}

const LEAST_WIDTH = 0.5
const HAIRLINE = 9525

/** Nothing when there is no line. */
export function readLine(line: XmlElement | undefined, style: XmlElement | undefined, page: Page): Line {
  const { look, index, own, scheme } = referred(style, 'a:lnRef', page.theme.lines, page)
  const fill = fillIn(line)
  const styled = fill || !index ? undefined : (plainColor(fillIn(look), scheme) ?? own)
  const stroke = plainColor(fill, page.theme.colors) ?? styled
  if (!stroke) return {}
  // A line without width is the thinnest that can be seen.
  const width = ((num(line, 'w') ?? (index ? num(look, 'w') : undefined)) || HAIRLINE) * page.source.across
  const dash =
    ownDash(line) ?? attr(kid(line, 'a:prstDash') ?? (index ? kid(look, 'a:prstDash') : undefined), 'val')
  const [start, end] = [endOf(kid(line, 'a:headEnd')), endOf(kid(line, 'a:tailEnd'))]
  return {
    stroke,
    sw: Math.max(LEAST_WIDTH, Math.round(width * 10) / 10),
    ...(dash && dash !== 'solid' && { dash }),
    ...(start && { arrowStart: start }),
    ...(end && { arrowEnd: end }),
  }
}

/** The preset that is most like the dashes that a file measures itself, in widths of the line. */
function ownDash(line: XmlElement | undefined): string | undefined {
  const length = share(kid(kid(line, 'a:custDash'), 'a:ds'), 'd')
  return length === undefined ? undefined : length < 2 ? 'sysDot' : length < 6 ? 'dash' : 'lgDash'
}

/** The fill of what can have one colour only, such as lines and letters. */
export function plainColor(fill: XmlElement | undefined, scheme: ColorScheme): string | undefined {
  if (fill?.nodeName === 'a:gradFill') {
    const grad = readGradient(fill, scheme)
    return grad && withOpacity(meanOf(grad), coverOf({ grad }))
  }
  const color = colorIn(fill, scheme)
  return color ? withOpacity(color, opacityIn(fill)) : colorIn(kid(fill, 'a:fgClr'), scheme)
}

/** Each colour counts by the room that it has. */
function meanOf({ c1, c2 = c1, stops = [] }: Gradient): string {
  const all = [[0, stops[0]?.[1] ?? c1] as const, ...stops, [100, stops.at(-1)?.[1] ?? c2] as const]
  return all.reduce((mean, [at, color], index) => {
    const [from, last] = all[index - 1] ?? [0, color]
    return at > from ? mixColors(mean, mixColors(last, color, 0.5), (at - from) / at) : mean
  }, c1)
}

function endOf(end: XmlElement | undefined): LineEnd | undefined {
  const type = attr(end, 'type') ?? 'none'
  if (type === 'triangle') return true
  return type === 'none' ? undefined : (type as LineEnd)
}
