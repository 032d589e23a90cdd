// Fills and lines.

import {
  type Fill,
  type Gradient,
  type LineEnd,
  lineWidth,
  type Outline,
  type SlideElement,
} from '../../../../deck/elements'
import { paintColor } from '../../../../shell/safe/colours'
import { element, emu, rgb } from '../../markup'
import { mediaLink, type Page } from '../page'

/**
 * Shares outside 0 to 1 are cut to the range first: 0.5 gives 50000 and 1.2 gives 100000.
 */
const thousandths = (share: number): number => Math.round(Math.min(1, Math.max(0, share)) * 100_000)

/** A colour may carry an opacity of its own in its last two digits. */
function color(value: unknown, opacity = 1): string {
  // The slice skips the # and six digits. Both opacities multiply: a colour ending in 80 is
  // 128/255, and with an opacity of 0.5 that makes 0.251, written as 25098.
  const own = paintColor(value)?.slice(7)
  const alpha = opacity * (own ? Number.parseInt(own, 16) / 255 : 1)
  return rgb(value, alpha < 1 ? `<a:alpha val="${thousandths(alpha)}"/>` : '')
}

export const solidXml = (value: unknown, opacity?: number): string =>
  `<a:solidFill>${color(value, opacity)}</a:solidFill>`

/**
 * Brings any angle into one turn, in 60000ths of a degree: -90 becomes 270 and so 16200000. The
 * last remainder catches angles just under 360 that round up to a full turn, and makes them 0.
 */
const turn = (degrees: number): number => Math.round((((degrees % 360) + 360) % 360) * 60_000) % 21_600_000

function gradientXml({ c1, c2, stops, ang = 90, radial }: Gradient, opacity?: number): string {
  // A single stop is no gradient, so c1 and c2 take over. The stops are copied because sort works
  // in place and would reorder the deck's own list.
  const all: [number, string][] =
    stops && stops.length > 1
      ? [...stops]
      : [
          [0, c1],
          [100, c2 ?? c1],
        ]
  const written = all
    .sort(([one], [other]) => one - other)
    .map(([at, value]) => `<a:gs pos="${thousandths(at / 100)}">${color(value, opacity)}</a:gs>`)
  const way = radial
    ? '<a:path path="circle"><a:fillToRect l="50000" t="50000" r="50000" b="50000"/></a:path>'
    : `<a:lin ang="${turn(ang)}" scaled="0"/>`
  return `<a:gradFill rotWithShape="1"><a:gsLst>${written.join('')}</a:gsLst>${way}</a:gradFill>`
}

/** A slide's or a theme's background: one colour or a gradient. */
export const groundXml = (ground: string | Gradient): string =>
  typeof ground !== 'string' && (ground.c2 || (ground.stops?.length ?? 0) > 1)
    ? gradientXml(ground)
    : solidXml(typeof ground === 'string' ? ground : ground.c1)

/**
 * The first that applies wins: picture, gradient, colour, nothing. A picture that the deck doesn't
 * hold gives no link, so the next one steps in. Asking for the link also puts the picture into the
 * package.
 */
export function fillXml(page: Page, { imgFill, grad, fill, fa }: Fill): string {
  const picture = mediaLink(page, imgFill, 'image')
  if (picture) {
    const opacity = fa !== undefined && fa < 1 ? `<a:alphaModFix amt="${thousandths(fa)}"/>` : ''
    const blip = element('a:blip', ` r:embed="${picture}"`, opacity)
    return `<a:blipFill rotWithShape="1">${blip}<a:stretch><a:fillRect/></a:stretch></a:blipFill>`
  }
  if (grad?.c1) return gradientXml(grad, fa)
  return fill ? solidXml(fill, fa) : '<a:noFill/>'
}

const DASHES = new Set(
  'dash dashDot dot lgDash lgDashDot lgDashDotDot sysDash sysDashDot sysDashDotDot sysDot'.split(' '),
)
const ENDS = new Set<unknown>(['triangle', 'stealth', 'diamond', 'oval', 'arrow'])

export interface Ends {
  arrowStart?: LineEnd
  arrowEnd?: LineEnd
}

/**
 * Without a stroke the line is switched off outright, so that no style can bring one in.
 */
export function lineXml(el: SlideElement & Outline & Ends): string {
  const { stroke, dash, arrowStart, arrowEnd } = el
  if (!stroke) return '<a:ln><a:noFill/></a:ln>'
  // An unknown end still shows as a triangle, while an unknown dash is dropped and leaves the line
  // solid.
  const end = (name: string, kind: LineEnd | undefined) =>
    kind ? `<a:${name} type="${ENDS.has(kind) ? kind : 'triangle'}"/>` : ''
  const dashed = dash && DASHES.has(dash) ? `<a:prstDash val="${dash}"/>` : ''
  // The format fixes this order: fill, dash, head, tail. It also caps the width at 20116800 EMU,
  // which is 1584 points.
  return `<a:ln w="${Math.min(20_116_800, emu(lineWidth(el)))}">${solidXml(stroke)}${dashed}${end('headEnd', arrowStart)}${end('tailEnd', arrowEnd)}</a:ln>`
}
