// How a file says fonts, fills and lines that the suite would say in plainer words: with colours that follow the theme, and the
// family of a font, by which another one is found where it is missing.
import { attr, kids } from '../../../office/xml'
import { xmlText } from '../../../office/xml-text'
import { argb } from '../../looks/argb'
import type { ColorReader } from './colors'

/** What a font may say, each with the values that count. */
const OF_FONTS: Readonly<Record<string, RegExp>> = {
  ...Object.fromEntries(
    ['b', 'i', 'strike', 'condense', 'extend', 'outline', 'shadow'].map(name => [
      name,
      /^(?:0|1|true|false|)$/,
    ]),
  ),
  u: /^(?:single|double|singleAccounting|doubleAccounting|none|)$/,
  vertAlign: /^(?:baseline|superscript|subscript)$/,
  sz: /^\d+(?:\.\d+)?$/,
  name: /./,
  family: /^(?:\d|1[0-4])$/,
  charset: /^\d{1,3}$/,
  scheme: /^(?:none|major|minor)$/,
}

function colorWords(element: Element, color: ColorReader): string {
  const [theme, tint] = [attr(element, 'theme'), attr(element, 'tint')]
  if (theme && /^\d+$/.test(theme))
    return `<color theme="${theme}"${tint && Number.isFinite(Number(tint)) ? ` tint="${Number(tint)}"` : ''}/>`
  const rgb = color(element)
  return rgb && rgb !== '#000000' ? `<color rgb="${argb(rgb)}"/>` : ''
}

/** A font with all that other programs take for right. */
export function fontWords(font: Element, color: ColorReader): string {
  const said = kids(font).flatMap(one => {
    if (one.nodeName === 'color') return colorWords(one, color)
    const value = attr(one, 'val')
    if (!OF_FONTS[one.nodeName]?.test(value ?? '')) return []
    return `<${one.nodeName}${value === undefined ? '' : ` val="${xmlText(value)}"`}/>`
  })
  return `<font>${said.join('')}</font>`
}
