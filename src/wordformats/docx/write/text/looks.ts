// The look of text as the page shows it, and the run properties that say it. A run names only what its
// surroundings in the file don't give by themselves; what a paragraph style names, runs always say too.
import { TWIPS_PER_PX } from '../../../../office/units'
import { xmlText } from '../../../../office/xml-text'
import { v } from '../../markup'
import type { Draft } from '../story'
import { elementKinds } from './kinds'

export interface TextLook {
  readonly font?: string
  readonly bold: boolean
  readonly italic: boolean
  readonly caps: boolean
  readonly smallCaps: boolean
  readonly strike: boolean
  /** Colours are six hexadecimal digits. */
  readonly color?: string
  /** Between letters, in twips. */
  readonly spacing: number
  /** In half-points. */
  readonly size: number
  readonly underline: boolean
  readonly fill?: string
  readonly raised?: 'superscript' | 'subscript'
  readonly lang?: string
}

/** Text without any formatting. */
export const plainLook = (font: string, size: number): TextLook => ({
  font,
  bold: false,
  italic: false,
  caps: false,
  smallCaps: false,
  strike: false,
  color: '000000',
  spacing: 0,
  size,
  underline: false,
  lang: 'uz-Latn-UZ',
})

/** What holds for text that stands directly in an element. */
export interface TextPlace {
  readonly look: TextLook
  readonly link?: HTMLElement
  /** The tracked insertion or deletion around it. */
  readonly change?: HTMLElement
  /** The name of what the source says of it. */
  readonly words?: string
  /** Colour and size as the screen has them: an element that shows others has its own. */
  readonly seen: Readonly<Record<'color' | 'size', string>>
}

const RAISED = new Map([
  ['super', 'superscript'],
  ['sub', 'subscript'],
] as const)

/** Files name the size of the text beside raised letters, which are drawn smaller by so much. */
const RAISED_SIZE = 0.65

/** The places that were told already, by their elements and by the kinds of these. */
export interface KnownPlaces {
  readonly ofElements: Map<Element, TextPlace>
  readonly ofKinds: Map<string, TextPlace>
  readonly kindOf: (element: Element) => number
}

export const noPlaces = (): KnownPlaces => ({
  ofElements: new Map(),
  ofKinds: new Map(),
  kindOf: elementKinds(),
})

/** The place of text in an element of a paragraph. Lines and grounds come from `block` at the farthest. */
export function placeIn(
  draft: Pick<Draft, 'places' | 'fonts'>,
  element: HTMLElement,
  block: HTMLElement,
): TextPlace {
  const { ofElements, ofKinds, kindOf } = draft.places
  const known = ofElements.get(element)
  if (known) return known
  const kind = `${kindOf(element)} ${kindOf(block)}`
  const place = ofKinds.get(kind) ?? readPlace(draft, element, block)
  ofElements.set(element, place)
  ofKinds.set(kind, place)
  return place
}

function readPlace(
  draft: Pick<Draft, 'places' | 'fonts'>,
  element: HTMLElement,
  block: HTMLElement,
): TextPlace {
  const parent = element === block ? null : element.parentElement
  const around = parent ? placeIn(draft, parent, block) : undefined
  const { localName } = element
  const css = getComputedStyle(element)
  const seen = { color: css.color, size: css.fontSize }
  const lines = css.textDecorationLine
  // Changes and comments are marked on the screen by colours and lines that aren't part of the text.
  const isChange = localName === 'ins' || localName === 'del'
  const isMark = isChange || element.classList.contains('cmt')
  const raised = around && RAISED.get(css.verticalAlign as 'super' | 'sub')
  // The screen draws raised text smaller by itself, and so do other programs.
  const drawnSmaller = /^su[bp]$/.test(localName) && !element.style.fontSize

  const look: TextLook = {
    font: firstFont(css.fontFamily),
    bold: (Number.parseInt(css.fontWeight, 10) || 400) >= 600,
    italic: css.fontStyle === 'italic',
    caps: css.textTransform === 'uppercase',
    smallCaps: css.fontVariantCaps === 'small-caps',
    strike: (!isMark && lines.includes('line-through')) || !!around?.look.strike,
    color: around && (isChange || seen.color === around.seen.color) ? around.look.color : hex(css.color),
    spacing: Math.round((Number.parseFloat(css.letterSpacing) || 0) * TWIPS_PER_PX),
    size:
      around && (drawnSmaller || seen.size === around.seen.size)
        ? around.look.size
        : halfPoints(css.fontSize, (raised ?? around?.look.raised) ? RAISED_SIZE : 1),
    underline: (!isMark && lines.includes('underline')) || !!around?.look.underline,
    fill: (around && !isMark && hex(css.backgroundColor)) || around?.look.fill,
    raised: raised ?? around?.look.raised,
    lang: element.closest<HTMLElement>('[lang]:not(:root)')?.lang,
  }
  if (look.font) draft.fonts.add(look.font)
  return {
    look,
    // Changes and links can also hold whole paragraphs.
    link: around && !element.matches('a[href]') ? around.link : closest(element, 'a[href]'),
    change: around && !isChange ? around.change : closest(element, 'ins, del'),
    words: element.dataset['letters'] ?? around?.words,
    seen,
  }
}

const closest = (element: HTMLElement, selector: string) =>
  element.closest<HTMLElement>(selector) ?? undefined

export const halfPoints = (fontSize: string, share = 1): number =>
  Math.round(((Number.parseFloat(fontSize) || 16) * 1.5) / share)

/** The first name of a CSS font list. */
export const firstFont = (family: string): string | undefined =>
  family.split(',')[0]?.replace(/["']/g, '').trim() || undefined

/** A computed colour as six digits; undefined for one that can't be seen or has no such form. */
export function hex(color: string): string | undefined {
  const [, red, green, blue, alpha] = color.match(/^rgba?\((\d+), (\d+), (\d+)(?:, ([\d.]+))?\)$/) ?? []
  if (red === undefined || Number(alpha ?? 1) === 0) return undefined
  return [red, green, blue]
    .map(channel => Number(channel).toString(16).padStart(2, '0'))
    .join('')
    .toUpperCase()
}

/** What the number of a clause has of its own. */
export function numberLook(css: CSSStyleDeclaration): Partial<TextLook> {
  const say = (name: string) => css.getPropertyValue(`--number-${name}`)
  const [weight, style, color, size] = ['weight', 'style', 'color', 'size'].map(say)
  return {
    ...(weight && { bold: weight === 'bold' }),
    ...(style && { italic: style === 'italic' }),
    ...(color && { color: color.slice(1).toUpperCase() }),
    ...(size && { size: Math.round(Number.parseFloat(size) * 2) }),
  }
}

const toggle = (name: string, on: boolean): string => (on ? `<w:${name}/>` : v(name, 0))

export const fillXml = (color: string): string => `<w:shd w:val="clear" w:color="auto" w:fill="${color}"/>`

type Full = Required<TextLook>
type Writers = { readonly [Name in keyof Full]: (value: Full[Name]) => string }

/** Run properties in the order that the format demands. */
const PROPERTIES: Writers = {
  font(name) {
    const font = xmlText(name)
    return `<w:rFonts w:ascii="${font}" w:hAnsi="${font}" w:cs="${font}"/>`
  },
  bold: on => toggle('b', on) + toggle('bCs', on),
  italic: on => toggle('i', on) + toggle('iCs', on),
  caps: on => toggle('caps', on),
  smallCaps: on => toggle('smallCaps', on),
  strike: on => toggle('strike', on),
  color: color => v('color', color),
  spacing: twips => v('spacing', twips),
  size: size => v('sz', size) + v('szCs', size),
  underline: on => v('u', on ? 'single' : 'none'),
  fill: fillXml,
  raised: place => v('vertAlign', place),
  lang: language => v('lang', language),
}
const NAMES = Object.keys(PROPERTIES) as (keyof TextLook)[]

/** The elements that say a part of a look, also in ways that the page doesn't know. */
export const ELEMENTS: Readonly<Record<keyof Full, readonly string[]>> = {
  font: ['w:rFonts'],
  bold: ['w:b', 'w:bCs'],
  italic: ['w:i', 'w:iCs'],
  caps: ['w:caps'],
  smallCaps: ['w:smallCaps'],
  strike: ['w:strike', 'w:dstrike'],
  color: ['w:color'],
  spacing: ['w:spacing'],
  size: ['w:sz', 'w:szCs'],
  underline: ['w:u'],
  fill: ['w:highlight', 'w:shd'],
  raised: ['w:vertAlign'],
  lang: ['w:lang'],
}

/** The properties that say these parts of a look. */
export function lookXml(look: Partial<TextLook>, characterStyle?: string): string {
  const say = <Name extends keyof TextLook>(name: Name): string => {
    const value = look[name]
    return value === undefined ? '' : PROPERTIES[name](value as Full[Name])
  }
  return (characterStyle ? v('rStyle', characterStyle) : '') + NAMES.map(say).join('')
}

/** The element with these properties; nothing when there are none. */
export const runPropertiesOf = (xml: string): string => xml && `<w:rPr>${xml}</w:rPr>`

export const runProperties = (look: Partial<TextLook>, characterStyle?: string): string =>
  runPropertiesOf(lookXml(look, characterStyle))

/** The parts of a look that differ from plain text, or that the style of the paragraph has its own word on. */
export function ownParts(look: TextLook, plain: TextLook, style: Partial<TextLook>): Partial<TextLook> {
  const own = NAMES.filter(
    name => look[name] !== plain[name] || (style[name] !== undefined && style[name] !== look[name]),
  )
  return Object.fromEntries(own.map(name => [name, look[name]]))
}
