// Colours, gradients and dashes for styles and SVG. Each colour passes the filter here, whatever brought it.

import type { Gradient } from '../../deck/elements'
import { paintColor } from '../../shell/safe/colours'

export interface ColorStop {
  /** In percent. */
  at: number
  color: string
}

const WHITE = '#ffffff'

export function stopsOf({ c1, c2, stops }: Gradient): ColorStop[] {
  if (stops && stops.length > 1)
    return stops.map(([at, color]) => ({ at: Number(at) || 0, color: paintColor(color) ?? WHITE }))
  const first = paintColor(c1) ?? WHITE
  return [
    { at: 0, color: first },
    { at: 100, color: paintColor(c2) ?? first },
  ]
}

/** A background as CSS; white where there is none. */
export function bgCss(background: string | Gradient | null | undefined): string {
  if (!background || typeof background === 'string') return paintColor(background) ?? WHITE
  const { c1, c2, stops, radial, ang = 90 } = background
  if (!c2 && !(stops && stops.length > 1)) return paintColor(c1) ?? WHITE
  const list = stopsOf(background).map(({ at, color }) => `${color} ${at}%`)
  // Files count from the left, styles from below.
  return radial
    ? `radial-gradient(circle, ${list.join(', ')})`
    : `linear-gradient(${(Number(ang) || 0) + 90}deg, ${list.join(', ')})`
}

/** A picture of the deck as a CSS image. */
export const pictureCss = (address: string): string =>
  `url("${address.replace(/["\\\s]/g, encodeURIComponent)}")`

/** Dash and gap in line widths. */
const DASHES: Readonly<Record<string, readonly number[]>> = {
  dash: [4, 3],
  sysDash: [3, 1],
  sysDot: [1, 1],
  dot: [1, 3],
  dashDot: [4, 3, 1, 3],
  lgDash: [8, 3],
  lgDashDot: [8, 3, 1, 3],
  lgDashDotDot: [8, 3, 1, 3, 1, 3],
  sysDashDot: [3, 1, 1, 1],
  sysDashDotDot: [3, 1, 1, 1, 1, 1],
}

/** The pattern of a preset for a line of that width; none when it is solid. */
export function dashArr(name: string | undefined, width: number): string | undefined {
  const pattern = name !== undefined && Object.hasOwn(DASHES, name) ? DASHES[name] : undefined
  return pattern?.map(length => Math.round(length * Math.max(1, width) * 10) / 10).join(' ')
}
