// Colours of Office files that are told as changes of another one: lighter, darker, paler. All are "#rrggbb".
import type { XmlElement } from '../plain-tree'
import { kids, share } from '../xml'

type Channels = [red: number, green: number, blue: number]

const clamp = (value: number): number => Math.min(1, Math.max(0, value))

/** Channels from 0 to 1. */
const channels = (color: string): Channels => {
  const number = Number.parseInt(color.slice(1), 16)
  return [(number >> 16) / 255, ((number >> 8) & 255) / 255, (number & 255) / 255]
}

/**
 * Clamping comes before rounding: a channel above 1 would otherwise give three digits, and one
 * below 0 a minus sign.
 */
const colorOf = (rgb: Channels): string =>
  `#${rgb
    .map(channel =>
      Math.round(clamp(channel) * 255)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`

interface Hsl {
  /** All from 0 to 1. */
  hue: number
  saturation: number
  lightness: number
}

function toHsl([red, green, blue]: Channels): Hsl {
  const max = Math.max(red, green, blue)
  const min = Math.min(red, green, blue)
  const range = max - min
  const lightness = (max + min) / 2
  // Greys leave here because the divisions below would be by zero: by the range, and for black and
  // white also by the saturation's divisor.
  if (range === 0) return { hue: 0, saturation: 0, lightness }
  // Sixths of a turn, counted from red. For #4472c4 blue is highest: (68 − 114) / 128 + 4 = 3.64,
  // a hue of 0.607. Red adds 6 instead of 0, so that hues leaning to blue don't turn negative.
  const sector =
    max === red
      ? (green - blue) / range + 6
      : max === green
        ? (blue - red) / range + 2
        : (red - green) / range + 4
  return { hue: (sector % 6) / 6, saturation: range / (1 - Math.abs(2 * lightness - 1)), lightness }
}

function fromHsl({ hue, saturation, lightness }: Hsl): Channels {
  // How far the highest and the lowest channel lie from the lightness, one above it and one below.
  const reach = saturation * Math.min(lightness, 1 - lightness)
  const channel = (offset: number): number => {
    // The hue in twelfths of a turn, shifted for each channel. At hue 0 red has place 0 and gets
    // lightness + reach, while green at 8 and blue at 4 get lightness − reach.
    const place = (offset + hue * 12) % 12
    return lightness - reach * Math.max(-1, Math.min(place - 3, 9 - place, 1))
  }
  return [channel(0), channel(8), channel(4)]
}

/** All three from 0 to 1. */
export const colorFromHsl = (hue: number, saturation: number, lightness: number): string =>
  colorOf(fromHsl({ hue, saturation: clamp(saturation), lightness: clamp(lightness) }))

/** The tint of workbooks: from -1, black, over 0, unchanged, to 1, white. */
export function tinted(color: string, tint: number): string {
  // Without a tint the text comes back as written, with no rounding on the way through HSL.
  if (!tint) return color
  const hsl = toHsl(channels(color))
  // Below 0 the lightness shrinks towards 0, above it the distance to 1 shrinks. White at −0.5
  // gets 0.5, which is #808080.
  hsl.lightness = tint < 0 ? hsl.lightness * (1 + tint) : hsl.lightness * (1 - tint) + tint
  return colorOf(fromHsl(hsl))
}

/**
 * The curve of sRGB; `encoded` is its inverse, so both must change together.
 */
const linear = (channel: number): number =>
  channel <= 0.04045 ? channel / 12.92 : ((channel + 0.055) / 1.055) ** 2.4
const encoded = (channel: number): number =>
  channel <= 0.0031308 ? channel * 12.92 : 1.055 * channel ** (1 / 2.4) - 0.055

/** Mixes as light mixes, which the plain channels don't. */
const mixed = (rgb: Channels, mix: (channel: number) => number): Channels =>
  rgb.map(channel => encoded(clamp(mix(linear(clamp(channel)))))) as Channels

/**
 * A change returns just the parts it alters, and the rest stay. Saturation and lightness are
 * clamped after each transform, so a later one starts from the clamped value.
 */
const onHsl = (change: (hsl: Hsl, amount: number) => Partial<Hsl>) => (rgb: Channels, amount: number) => {
  const hsl = toHsl(rgb)
  const next = { ...hsl, ...change(hsl, amount) }
  return fromHsl({ hue: next.hue, saturation: clamp(next.saturation), lightness: clamp(next.lightness) })
}

/** The transforms of drawings by the element that asks for them. */
const TRANSFORMS = new Map<string, (rgb: Channels, amount: number) => Channels>([
  ['a:lumMod', onHsl(({ lightness }, amount) => ({ lightness: lightness * amount }))],
  ['a:lumOff', onHsl(({ lightness }, amount) => ({ lightness: lightness + amount }))],
  ['a:satMod', onHsl(({ saturation }, amount) => ({ saturation: saturation * amount }))],
  ['a:satOff', onHsl(({ saturation }, amount) => ({ saturation: saturation + amount }))],
  // Whole turns are 21,600,000.
  ['a:hueOff', onHsl(({ hue }, amount) => ({ hue: (hue + amount / 216 + 1) % 1 }))],
  ['a:tint', (rgb, amount) => mixed(rgb, channel => channel * amount + 1 - amount)],
  ['a:shade', (rgb, amount) => mixed(rgb, channel => channel * amount)],
])

/** The colour after the transforms that stand in its element, one after the other. */
export function transformed(color: string, element: XmlElement): string {
  let rgb: Channels | undefined
  for (const child of kids(element)) {
    const transform = TRANSFORMS.get(child.nodeName)
    // Order matters: a lightness of 0.52 with lumMod 40% and then lumOff 60% gives 0.81. The other
    // way round it would be clamped to 1 first and end at 0.4.
    if (transform) rgb = transform(rgb ?? channels(color), share(child, 'val') ?? 0)
  }
  return rgb ? colorOf(rgb) : color
}
