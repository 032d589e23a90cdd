// Where shapes are, and what outline they have.
import {
  type FreePath,
  isLine,
  type ShapeElement,
  type SlideElement,
  type TextElement,
} from '../../../../deck/elements'
import { isPreset, presetOf } from '../../../../deck/shapes/shape-paths'
import { emu } from '../../markup'

/**
 * The format allows no negative size, so it is cut to 0. A place may be negative, for shapes that
 * begin outside the slide.
 */
export const sizeXml = ({ w, h }: Pick<SlideElement, 'w' | 'h'>): string =>
  `<a:ext cx="${Math.max(0, emu(w))}" cy="${Math.max(0, emu(h))}"/>`
export const placeXml = ({ x, y }: Pick<SlideElement, 'x' | 'y'>): string =>
  `<a:off x="${emu(x)}" y="${emu(y)}"/>`

export function frameXml(el: SlideElement): string {
  // Angles are brought into one turn and counted in 60000ths of a degree, so -90 is written as
  // 16200000. An angle of 0 leaves the attribute out.
  const turned = Math.round(((((el.rot ?? 0) % 360) + 360) % 360) * 60_000)
  const attributes = [
    turned ? ` rot="${turned}"` : '',
    el.flipH ? ' flipH="1"' : '',
    el.flipV || el.flip ? ' flipV="1"' : '',
  ]
  return `<a:xfrm${attributes.join('')}>${placeXml(el)}${sizeXml(el)}</a:xfrm>`
}

/**
 * Line names that presetXml lets through besides those isPreset knows.
 */
const LINES = /^(?:line|straightConnector1|(?:bent|curved)Connector[2-5])$/

/** Other programs draw nothing at all for a name that they don't know. */
export const presetXml = (name: string | undefined, adjustments = ''): string =>
  `<a:prstGeom prst="${name && (isPreset(name) || LINES.test(name)) ? name : 'rect'}"><a:avLst>${adjustments}</a:avLst></a:prstGeom>`

/**
 * Text boxes take no adjustments. A path without geometry goes on as a preset.
 */
export function geometryXml(el: TextElement | ShapeElement): string {
  if (el.type === 'text') return presetXml(el.shape)
  if (el.shape === 'path' && el.geom?.length) return freeXml(el.geom)
  // Only adj or adj with one digit passes, and only with a finite number, since the name goes into
  // the XML unescaped.
  const adjustments = Object.entries(el.av ?? {})
    .filter(([name, value]) => /^adj\d?$/.test(name) && Number.isFinite(value))
    .map(([name, value]) => `<a:gd name="${name}" fmla="val ${Math.round(value)}"/>`)
  return presetXml(isLine(el) ? lineName(el) : presetOf(el), adjustments.join(''))
}

/**
 * A bent or curved connector keeps its name. Otherwise one bound end is enough to make the line a
 * connector.
 */
function lineName({ conn, from, to }: ShapeElement): string {
  if (conn && /^(?:bent|curved)Connector[2-5]$/.test(conn)) return conn
  return from || to ? 'straightConnector1' : 'line'
}

/**
 * Points are shares of the box, so 0.5 becomes 50000. Width and height of the path are this number
 * too, and the path stretches with the shape.
 */
const POINTS = 100_000
const COMMANDS = { M: 'moveTo', L: 'lnTo', C: 'cubicBezTo', Q: 'quadBezTo', Z: 'close' } as const

function freeXml(paths: readonly FreePath[]): string {
  const written = paths.map(({ cmds, fill, stroke }) => {
    const commands = cmds.map(([letter, ...numbers]) => {
      const points: string[] = []
      // Numbers are read in pairs: a C with six gives three points. A number without a partner is
      // passed over, and a command without points, such as Z, closes itself.
      for (let at = 0; at + 1 < numbers.length; at += 2) {
        const [x, y] = [numbers[at] ?? 0, numbers[at + 1] ?? 0]
        points.push(`<a:pt x="${Math.round(x * POINTS)}" y="${Math.round(y * POINTS)}"/>`)
      }
      const name = COMMANDS[letter]
      return points.length ? `<a:${name}>${points.join('')}</a:${name}>` : `<a:${name}/>`
    })
    // Only an outright false turns fill or stroke off; undefined leaves them on.
    const look = `${fill === false ? ' fill="none"' : ''}${stroke === false ? ' stroke="0"' : ''}`
    return `<a:path w="${POINTS}" h="${POINTS}"${look}>${commands.join('')}</a:path>`
  })
  return `<a:custGeom><a:avLst/><a:gdLst/><a:ahLst/><a:cxnLst/><a:rect l="0" t="0" r="r" b="b"/><a:pathLst>${written.join('')}</a:pathLst></a:custGeom>`
}
