// Fills and lines of shapes. What a shape doesn't say, the shape of the master that it names says. The looks that a file keeps
// for newly drawn shapes play no part.
import type { Fill, Gradient, LineEnd, Outline } from '../../../deck/elements'
import { bytesOf } from '../../../office/binary/bytes'
import { isOn, type ShapeProperties } from '../../../office/binary/drawing/properties'
import { gradientFill, withOpacity } from '../../see-through'
import type { Deck } from '../deck'
import type { Area } from './textures'

/** Properties by all who have a word, the nearest first. */
export interface Looks {
  value(number: number): number | undefined
  data(number: number): Uint8Array | undefined
  /**
   * Tells whether a bit is set; usual is the answer where no layer has a word on it.
   */
  isOn(number: number, bit: number, usual: boolean): boolean
}

/**
 * Each property is sought by itself, so a shape may take its colour from one layer and its line
 * width from a later one. Layers that are undefined are passed over.
 */
export const looksOf = (layers: readonly (ShapeProperties | undefined)[]): Looks => {
  const first = <T>(read: (properties: ShapeProperties) => T | undefined): T | undefined => {
    for (const layer of layers) {
      const found = layer && read(layer)
      // Only undefined sends the search on. A 0 or a false is an answer too, so a shape can switch
      // off what its master switches on.
      if (found !== undefined) return found
    }
    return undefined
  }
  return {
    value: number => first(properties => properties.value(number)),
    data: number => first(properties => properties.data(number)),
    isOn: (number, bit, usual) => first(properties => isOn(properties, number, bit)) ?? usual,
  }
}

const BLACK = 0
const WHITE = 0xffffff
const [SCHEME, SYSTEM] = [8, 16]
/** Colours that point at another one of the same shape, and may be so much darker or lighter than that. */
const [OF_FILL, OF_LINE] = [0xf0, 0xf2]
const [DARKER, LIGHTER] = [1, 2]

/**
 * Part is how much of the distance from black or white is kept, 255 being all of it. With part 128
 * the pair 80 becomes 40 when darker and bf when lighter.
 */
function shaded(colour: string, how: number, part: number): string {
  if (how !== DARKER && how !== LIGHTER) return colour
  const end = how === LIGHTER ? 255 : 0
  return colour.replace(/[\da-f]{2}/g, pair =>
    Math.round(end + ((Number.parseInt(pair, 16) - end) * part) / 255)
      .toString(16)
      .padStart(2, '0'),
  )
}

/**
 * The top byte tells how to read the rest. With neither bit set the lowest byte is red, so
 * 0x0000ff gives #ff0000.
 */
export function colourOf(looks: Looks, value: number, scheme: readonly string[]): string {
  const kind = value >>> 24
  if (kind & SCHEME) return scheme[value & 7] ?? '#000000'
  if (kind & SYSTEM) {
    const other =
      (value & 255) === OF_FILL ? looks.value(385) : (value & 255) >= OF_LINE ? looks.value(448) : undefined
    // A pointer to another pointer ends here as white. Without this a fill colour that names the
    // fill would call itself without end.
    if (other === undefined || (other >>> 24) & SYSTEM) return '#ffffff'
    // With a fill of #ff0000, 0x108001f0 reads as: of the fill (f0), darker (1), part 128 (80),
    // which gives #800000.
    return shaded(colourOf(looks, other, scheme), (value >>> 8) & 15, (value >>> 16) & 255)
  }
  return `#${[0, 8, 16].map(shift => ((value >>> shift) & 255).toString(16).padStart(2, '0')).join('')}`
}

const [COLOUR, PATTERN, TEXTURE, PICTURE, BACKGROUND] = [0, 1, 2, 3, 9]
const OPAQUE = 65_536
/**
 * Shares are counted in 65536ths and rounded to hundredths: 32768 gives 0.5, and a missing value
 * is opaque.
 */
const opacityAt = (looks: Looks, number: number): number =>
  Math.round(((looks.value(number) ?? OPAQUE) / OPAQUE) * 100) / 100

/**
 * An empty result means that nothing is filled. Patterns, and pictures that the deck can't give,
 * end as the plain front colour.
 */
export function fillOf(deck: Deck, looks: Looks, scheme: readonly string[], area?: Area): Fill {
  if (!looks.isOn(447, 4, true)) return {}
  const kind = looks.value(384) ?? COLOUR
  if (kind === BACKGROUND) return {}
  const front = colourOf(looks, looks.value(385) ?? WHITE, scheme)
  const opacity = opacityAt(looks, 386)
  const fa = opacity < 1 ? { fa: opacity } : {}
  if (kind > PATTERN && kind <= PICTURE) {
    // Only textures hand on the area, as only they repeat over it.
    const picture = deck.picture(looks.value(390) ?? 0, kind === TEXTURE ? area : undefined)
    if (picture) return { imgFill: picture, ...fa }
  }
  if (kind > PICTURE) {
    // A gradient carries the opacity within its colours, so it gets no fa, and the plain fill that
    // comes with it is left out.
    const { fill: _, ...gradient } = gradientFill(gradientOf(looks, withOpacity(front, opacity), scheme))
    return gradient
  }
  return { fill: front, ...fa }
}

function gradientOf(looks: Looks, front: string, scheme: readonly string[]): Gradient {
  const ground = withOpacity(colourOf(looks, looks.value(387) ?? WHITE, scheme), opacityAt(looks, 388))
  // The value is signed, with 16 bits behind the point: 0xffa60000 is -90, for which ang becomes
  // 0, while no angle gives 90.
  const angle = ((looks.value(395) ?? 0) | 0) / 65_536
  const middle = (looks.value(396) ?? 0) | 0
  const kind = looks.value(384)
  const ang = Math.round((90 + (angle % 360) + 360) % 360)
  // With the middle at 50 or -50 the front colour stands at both ends and the ground between them;
  // stops of the file are not read then.
  if (Math.abs(middle) === 50)
    return {
      c1: front,
      c2: front,
      ang,
      stops: [
        [0, front],
        [50, ground],
        [100, front],
      ],
    }
  // Without an angle the colours stand the other way round, and so they do for each sign of the middle.
  const isTurned = (angle === 0) !== middle > 0
  // At angle 0 the colours are swapped for a middle of 0 but not for 100; at other angles it is
  // the reverse.
  const [c1, c2] = isTurned ? [ground, front] : [front, ground]
  // Turning moves a stop from 30 to 70. The list is reversed below as well, so that its places run
  // in the same direction as before.
  const stops = stopsOf(looks, scheme).map(([place, colour]): [number, string] => [
    isTurned ? 100 - place : place,
    colour,
  ])
  return {
    c1,
    c2,
    ang,
    ...(stops.length > 1 && { stops: isTurned ? stops.reverse() : stops }),
    ...((kind === 5 || kind === 6) && { radial: true }),
  }
}

const STOPS = 407
const [STOPS_HEAD, STOP] = [6, 8]

/** The colours on the way from the first to the last, where there are more. */
function stopsOf(looks: Looks, scheme: readonly string[]): [place: number, colour: string][] {
  const bytes = bytesOf(looks.data(STOPS))
  // The count in the head is not relied on alone: 22 bytes have room for two stops, whatever it
  // says.
  const room = Math.max(0, Math.floor((bytes.length - STOPS_HEAD) / STOP))
  return Array.from({ length: Math.min(room, bytes.u16(0)) }, (_, index) => {
    const at = STOPS_HEAD + index * STOP
    return [Math.round((bytes.u32(at + 4) / OPAQUE) * 100), colourOf(looks, bytes.u32(at), scheme)]
  })
}

/**
 * The position in the list is the stored value; 0 and values beyond the end leave the dash out.
 */
const DASHES = [
  undefined,
  'sysDash',
  'sysDot',
  'sysDashDot',
  'sysDashDotDot',
  'dot',
  'dash',
  'lgDash',
  'dashDot',
  'lgDashDot',
  'lgDashDotDot',
]
const ENDS: readonly (LineEnd | undefined)[] = [undefined, 'triangle', 'stealth', 'diamond', 'oval', 'arrow']
const EMU_PER_PX = 9525
const USUAL_WIDTH = 9525

/**
 * A width of 19050 is 2 px before the scale of the deck. Widths are rounded to tenths, and none
 * falls below 1.
 */
export function outlineOf(deck: Deck, looks: Looks, scheme: readonly string[]): Outline {
  if (!looks.isOn(511, 3, true)) return {}
  const dash = DASHES[looks.value(462) ?? 0]
  return {
    stroke: withOpacity(colourOf(looks, looks.value(448) ?? BLACK, scheme), opacityAt(looks, 449)),
    sw: Math.max(1, Math.round(((looks.value(459) ?? USUAL_WIDTH) / EMU_PER_PX) * deck.fontScale * 10) / 10),
    ...(dash && { dash }),
  }
}

/**
 * Ends without a known form are left out, not set to undefined.
 */
export const endsOf = (looks: Looks): { arrowStart?: LineEnd; arrowEnd?: LineEnd } => {
  const [arrowStart, arrowEnd] = [ENDS[looks.value(464) ?? 0], ENDS[looks.value(465) ?? 0]]
  return { ...(arrowStart && { arrowStart }), ...(arrowEnd && { arrowEnd }) }
}
