// Colours of drawings: written out, by name, or by their role in a theme; each may carry changes of itself.

import { paintColor, safeColor } from '../../shell/safe/colours'
import type { XmlElement } from '../plain-tree'
import { attr, kid, kids, num, share } from '../xml'
import { colorFromHsl, transformed } from './colors'

export interface ColorScheme {
  /** The theme's colours by role, such as "accent1". */
  readonly colors: ReadonlyMap<string, string>
  /** The roles that a page means by its own names: "tx1" may be dark on one master and light on another. */
  readonly names?: ReadonlyMap<string, string>
  /** What the theme's own styles call "phClr": the colour of whoever uses them. */
  readonly own?: string
}

const USUAL_NAMES = new Map([
  ['bg1', 'lt1'],
  ['tx1', 'dk1'],
  ['bg2', 'lt2'],
  ['tx2', 'dk2'],
])

type Maybe = XmlElement | undefined

const KINDS: ReadonlyMap<string, (element: XmlElement, scheme: ColorScheme) => string | undefined> = new Map([
  ['a:srgbClr', element => safeColor(attr(element, 'val'))],
  ['a:schemeClr', (element, scheme) => colorOfRole(attr(element, 'val') ?? '', scheme)],
  ['a:sysClr', element => safeColor(attr(element, 'lastClr')) ?? systemColor(attr(element, 'val'))],
  ['a:prstClr', element => namedColor(attr(element, 'val') ?? '')],
  [
    'a:hslClr',
    element =>
      colorFromHsl(
        (num(element, 'hue') ?? 0) / 21_600_000,
        share(element, 'sat') ?? 0,
        share(element, 'lum') ?? 0,
      ),
  ],
  [
    'a:scrgbClr',
    element =>
      paintColor(`rgb(${['r', 'g', 'b'].map(name => `${Math.round(100 * (share(element, name) ?? 0))}%`)})`),
  ],
])

const colorElement = (holder: Maybe): Maybe => kids(holder).find(element => KINDS.has(element.nodeName))

/** The colour that an element holds, such as a fill or a reference to a style, as "#rrggbb" in lower case. */
export const colorIn = (holder: Maybe, scheme: ColorScheme): string | undefined =>
  colorOf(colorElement(holder), scheme)

/** The same for the element of the colour itself. */
export function colorOf(element: Maybe, scheme: ColorScheme): string | undefined {
  const color = element && KINDS.get(element.nodeName)?.(element, scheme)
  return element && color && transformed(color, element).toLowerCase()
}

/** The opacity of that colour from 0 to 1; undefined when it says none. */
export function opacityIn(holder: Maybe): number | undefined {
  const alpha = share(kid(colorElement(holder), 'a:alpha'), 'val')
  return alpha === undefined ? undefined : Math.round(Math.min(1, Math.max(0, alpha)) * 100) / 100
}

/** What a page calls by this name, such as "tx1" or "accent2". */
export function colorOfRole(name: string, { colors, names, own }: ColorScheme): string | undefined {
  if (name === 'phClr') return own
  return colors.get(names?.get(name) ?? USUAL_NAMES.get(name) ?? name)
}

const systemColor = (name: string | undefined): string => (name === 'window' ? '#ffffff' : '#000000')

const SHORT: Readonly<Record<string, string>> = { dk: 'dark', lt: 'light', med: 'medium' }

/** The names are those of the web, some of them shortened. */
function namedColor(name: string): string | undefined {
  const full = name.replace(/^(dk|lt|med)(?=[A-Z])/, start => SHORT[start] ?? start).toLowerCase()
  const { style } = document.createElement('i')
  style.color = full
  const pen = style.color ? document.createElement('canvas').getContext('2d') : null
  if (!pen) return undefined
  pen.fillStyle = full
  return paintColor(pen.fillStyle)
}
