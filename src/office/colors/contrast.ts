// What the eye makes of colours: whether one can be read on another, and whether two can be told apart. All are
// "#rrggbb"; whatever stands behind those digits is overlooked.

/** Channels from 0 to 1. */
const channels = (color: string): [number, number, number] => {
  const part = (at: number) => Number.parseInt(color.slice(at, at + 2), 16) / 255
  return [part(1), part(3), part(5)]
}

const light = (channel: number): number =>
  channel <= 0.04045 ? channel / 12.92 : ((channel + 0.055) / 1.055) ** 2.4

function brightness(color: string): number {
  const [red, green, blue] = channels(color)
  return 0.2126 * light(red) + 0.7152 * light(green) + 0.0722 * light(blue)
}

/** From 1, no difference, to 21, black on white. Small text needs 4.5, large text and drawings 3. */
export function contrast(one: string, other: string): number {
  const [a, b] = [brightness(one), brightness(other)]
  return (Math.max(a, b) + 0.05) / (Math.min(a, b) + 0.05)
}

/** The first colour with so much of the second, from 0 to 1, laid over it. */
export function mixColors(first: string, second: string, share: number): string {
  const over = channels(second)
  const mixed = channels(first).map((channel, at) => channel * (1 - share) + (over[at] as number) * share)
  return `#${mixed
    .map(channel =>
      Math.round(channel * 255)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`
}

/** The first that can be read on the ground, or the one that comes nearest to it. */
export function readableOn(ground: string, choices: readonly string[], least = 4.5): string {
  const found = choices.find(color => contrast(color, ground) >= least)
  return (
    found ??
    choices.reduce((best, color) => (contrast(color, ground) > contrast(best, ground) ? color : best))
  )
}

/** The colour, made lighter or darker until it stands out from the ground. */
export function liftedFrom(ground: string, color: string, least = 3): string {
  const end = brightness(ground) < 0.18 ? '#ffffff' : '#000000'
  for (let share = 0; share < 1; share += 0.08) {
    const lifted = mixColors(color, end, share)
    if (contrast(lifted, ground) >= least) return lifted
  }
  return end
}

/** How different two colours look; below 0.1 they are easily taken for each other. */
export function colorDistance(one: string, other: string): number {
  const [a, b] = [perceived(one), perceived(other)]
  return Math.hypot(a[0] - b[0], a[1] - b[1], a[2] - b[2])
}

/** Lightness, green to red, blue to yellow: the Oklab space, in which equal steps look equal. */
function perceived(color: string): [number, number, number] {
  const [red, green, blue] = channels(color).map(light) as [number, number, number]
  const l = Math.cbrt(0.4122214708 * red + 0.5363325363 * green + 0.0514459929 * blue)
  const m = Math.cbrt(0.2119034982 * red + 0.6806995451 * green + 0.1073969566 * blue)
  const s = Math.cbrt(0.0883024619 * red + 0.2817188376 * green + 0.6299787005 * blue)
  return [
    0.2104542553 * l + 0.793617785 * m - 0.0040720468 * s,
    1.9779984951 * l - 2.428592205 * m + 0.4505937099 * s,
    0.0259040371 * l + 0.7827717662 * m - 0.808675766 * s,
  ]
}
