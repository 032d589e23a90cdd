// Colours in words, for those who can't see them or tell them apart.
import { paintColor } from '../safe/colours'
import { _t } from '../texts/translate'

/** Where each hue ends on the circle, in degrees. */
const HUES: readonly (readonly [end: number, name: () => string])[] = [
  [15, () => _t('qizil')],
  [45, () => _t('toʻq sariq')],
  [68, () => _t('sariq')],
  [165, () => _t('yashil')],
  [198, () => _t('havorang')],
  [255, () => _t('koʻk')],
  [288, () => _t('binafsha')],
  [345, () => _t('pushti')],
  [360, () => _t('qizil')],
]
/** Below these shares of white. */
const SHADES: readonly (readonly [end: number, shade: (color: string) => string])[] = [
  [0.22, color => _t('{color}, juda toʻq', { color })],
  [0.4, color => _t('{color}, toʻq', { color })],
  [0.63, color => color],
  [0.8, color => _t('{color}, och', { color })],
  [1, color => _t('{color}, juda och', { color })],
]
/**
 * Colours whose strongest and weakest channels differ by no more than this have no hue worth
 * naming.
 */
const GREY = 0.06

/**
 * Names a colour by hue and lightness; one that `paintColor` gives nothing for counts as black.
 * `#ff9900` has lightness 0.5 and range 1, so its hue is 0.6 * 60 = 36, within the end at 45, and
 * its shade adds no word.
 */
export function colourName(colour: string): string {
  const [red = 0, green = 0, blue = 0] = [1, 3, 5].map(
    at => Number.parseInt((paintColor(colour) ?? '#000000').slice(at, at + 2), 16) / 255,
  )
  const [most, least] = [Math.max(red, green, blue), Math.min(red, green, blue)]
  const [light, range] = [(most + least) / 2, most - least]
  const shade = SHADES.find(([end]) => light <= end)?.[1] ?? (name => name)
  if (range <= GREY) {
    if (light < 0.08) return _t('qora')
    return light > 0.98 ? _t('oq') : shade(_t('kulrang'))
  }
  // The range is above `GREY` here, so it can't be a zero divisor.
  const sixth =
    most === red
      ? (green - blue) / range
      : most === green
        ? 2 + (blue - red) / range
        : 4 + (red - green) / range
  // Reds with more blue than green come out negative: `#ff0033` gives -12, which becomes 348 and
  // falls in the last red.
  const hue = (sixth * 60 + 360) % 360
  return shade(HUES.find(([end]) => hue <= end)?.[1]() ?? '')
}
