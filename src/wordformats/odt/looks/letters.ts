// The look of letters.
import { type Properties, sizeOver } from '../../../office/open-document/styles'
import { points } from '../../../office/open-document/xml'
import { xmlText } from '../../../office/xml-text'
import { safeColor } from '../../../shell/safe/colours'
import { element, onOff, type Rule, twips } from './rules'

/** What holds where a file says nothing. */
export const USUAL_LETTERS: Properties = { 'font-size': '12pt', 'font-family': 'Times New Roman' }

/**
 * Held by the records themselves and weakly, so an entry can go once its records are no longer
 * used. Handing out the same record matters beyond saving memory: `beside` remembers its XML by
 * the identity of records, and a fresh but equal one would make it work everything out again.
 */
const within = new WeakMap<Properties, WeakMap<Properties, Properties>>()

/** The look of letters inside others: one record for the same two. */
export function lettersOver(around: Properties, own: Properties): Properties {
  // With nothing of its own, the outer record itself is returned, so that `beside` sees two
  // identical looks and stops at once.
  if (Object.keys(own).length === 0) return around
  const known = within.get(around) ?? new WeakMap<Properties, Properties>()
  // Worked out from both sizes and laid on last, so that it wins over the size which `own` would
  // bring in by the spread.
  const size = sizeOver(around['font-size'], own['font-size'])
  const look = known.get(own) ?? { ...around, ...own, ...(size !== undefined && { 'font-size': size }) }
  within.set(around, known.set(own, look))
  return look
}

const isSet = (line: string | undefined): boolean => line !== undefined && line !== 'none'
const isBold = (weight: string): boolean => /bold|[6-9]00/.test(weight)
const isSlanted = (style: string): boolean => style !== 'normal'
const hex = (colour: string): string => safeColor(colour, '#000000').slice(1).toUpperCase()

/** Fonts of one name in several character sets are told apart by a number. */
const plainName = (name: string): string =>
  (name.split(',')[0] ?? '')
    .replace(/["']/g, '')
    .replace(/(?<=[^\d\s])\d$/, '')
    .trim()

const fontRule = (fonts: ReadonlyMap<string, string>): Rule => {
  // A name that the map doesn't know is taken as the font's own name. The number at the end is
  // dropped only right after a character that is neither digit nor space: "Arial1" becomes
  // "Arial", but "Font 2" stays. The result goes into an attribute and is therefore escaped.
  const nameOf = (font: string) => xmlText(plainName(fonts.get(font) ?? font))
  const otherFont = (properties: Properties, script: string) =>
    properties[`font-name-${script}`] ?? properties[`font-family-${script}`]
  return {
    usual: '<w:rFonts w:ascii="Times New Roman" w:hAnsi="Times New Roman"/>',
    say(properties) {
      // Each script is named only if the look speaks of it, and without any the whole element is
      // left out.
      const { 'font-family': font } = properties
      const own = font === undefined ? '' : ` w:ascii="${nameOf(font)}" w:hAnsi="${nameOf(font)}"`
      const others = [
        ['eastAsia', 'asian'],
        ['cs', 'complex'],
      ].map(([name, script = '']) => {
        const other = otherFont(properties, script)
        return other === undefined ? '' : ` w:${name}="${nameOf(other)}"`
      })
      const said = own + others.join('')
      return said ? `<w:rFonts${said}/>` : undefined
    },
  }
}

/**
 * Sizes are written in half points, so 12pt becomes 24, and never less than 2, which is one point.
 * The usual value of 20 stands for 10 points.
 */
const sizeRule = (name: string, property: string): Rule => ({
  usual: element(name, 20),
  say: properties => {
    const size = points(properties[property])
    return size === undefined ? undefined : element(name, Math.max(2, Math.round(size * 2)))
  },
})

const LINES = new Map([
  ['dotted', 'dotted'],
  ['dash', 'dash'],
  ['long-dash', 'dashLong'],
  ['dot-dash', 'dotDash'],
  ['dot-dot-dash', 'dotDotDash'],
  ['wave', 'wave'],
])
/**
 * Keyed by the values of `LINES` and by "single", the fallback in `underline`, so that a lookup
 * there finds an entry for each plain line.
 */
const HEAVY = new Map([
  ['single', 'thick'],
  ['dotted', 'dottedHeavy'],
  ['dash', 'dashedHeavy'],
  ['dashLong', 'dashLongHeavy'],
  ['dotDash', 'dashDotHeavy'],
  ['dotDotDash', 'dashDotDotHeavy'],
  ['wave', 'wavyHeavy'],
])

function underline(properties: Properties): string | undefined {
  const style = properties['text-underline-style']
  if (style === undefined) return undefined
  // "none" has to be written out, since it may have to end an underline of the look underneath.
  // Silence, one line above, leaves the matter open.
  if (!isSet(style)) return element('u', 'none')
  const plain = LINES.get(style) ?? 'single'
  const isDouble = properties['text-underline-type'] === 'double'
  const isHeavy = /bold|thick/.test(properties['text-underline-width'] ?? '')
  const isOfWords = properties['text-underline-mode'] === 'skip-white-space'
  // Double goes before heavy, and heavy before words only. A double dotted line becomes plain
  // "double", as only the wave has a double form here, and "words" is used for a single line
  // alone.
  const line = isDouble
    ? plain === 'wave'
      ? 'wavyDouble'
      : 'double'
    : isHeavy
      ? HEAVY.get(plain)
      : isOfWords && plain === 'single'
        ? 'words'
        : plain
  const colour = properties['text-underline-color'] ?? ''
  return colour.startsWith('#')
    ? `<w:u w:val="${line}" w:color="${hex(colour)}"/>`
    : element('u', line ?? plain)
}

/** Raised letters are smaller than those around; others only stand higher. */
function raised({ 'text-position': position, 'font-size': size }: Properties) {
  // Without `align` and `height`, both rules that call this, "position" and "vertAlign", say
  // nothing.
  if (position === undefined) return {}
  // A missing second part means full size. "super 58%" gives superscript with height 0, whereas
  // "33% 100%" at 12pt gives baseline and a height of 8 half points, from 12 × 33 × 2 / 100 =
  // 7.92.
  const [place = '', part = '100%'] = position.trim().split(/\s+/)
  const height = place.startsWith('super') ? 33 : place.startsWith('sub') ? -33 : Number.parseFloat(place)
  // Catches zero as well as NaN from a place that is no number.
  if (!height) return { align: 'baseline', height: 0 }
  if (Number.parseFloat(part) < 100) return { align: height > 0 ? 'superscript' : 'subscript', height: 0 }
  return { align: 'baseline', height: Math.round(((points(size) ?? 12) * height * 2) / 100) }
}

/**
 * One look feeds two elements, so the rule is made twice, and at most one of the two is on.
 */
const struck = (isDouble: boolean): Rule => {
  const name = isDouble ? 'dstrike' : 'strike'
  return {
    usual: element(name, 0),
    say({ 'text-line-through-style': style, 'text-line-through-type': type }) {
      if (style === undefined && type === undefined) return undefined
      // The type decides alone only where the style is missing; a style of "none" wins over any
      // type. Solid with type "double" switches `dstrike` on and writes `strike` as 0.
      const isStruck =
        (isSet(style) || (style === undefined && isSet(type))) && (type === 'double') === isDouble
      return isStruck ? `<w:${name}/>` : element(name, 0)
    },
  }
}

/** Small ones over each letter. */
const SIGNS = new Map([
  ['dot', 'dot'],
  ['disc', 'dot'],
  ['circle', 'circle'],
  ['accent', 'comma'],
])

/** In the order of the format. `fonts` are their names by those that styles have for them. */
export const letterRules = (fonts: ReadonlyMap<string, string>): readonly Rule[] => [
  fontRule(fonts),
  onOff('b', 'font-weight', isBold),
  onOff('bCs', 'font-weight-complex', isBold),
  onOff('i', 'font-style', isSlanted),
  onOff('iCs', 'font-style-complex', isSlanted),
  onOff('caps', 'text-transform', value => value === 'uppercase'),
  onOff('smallCaps', 'font-variant', value => value === 'small-caps'),
  struck(false),
  struck(true),
  onOff('outline', 'text-outline'),
  onOff('shadow', 'text-shadow', isSet),
  onOff('emboss', 'font-relief', value => value === 'embossed'),
  onOff('imprint', 'font-relief', value => value === 'engraved'),
  onOff('vanish', 'display', value => value === 'none'),
  {
    usual: element('color', 'auto'),
    // The window's own colour goes first, even where a colour is given as well.
    say: ({ color, 'use-window-font-color': isPlain }) =>
      isPlain === 'true'
        ? element('color', 'auto')
        : color === undefined
          ? undefined
          : element('color', hex(color)),
  },
  {
    usual: element('spacing', 0),
    say: ({ 'letter-spacing': space }) =>
      space === undefined ? undefined : element('spacing', twips(points(space) ?? 0)),
  },
  {
    usual: element('w', 100),
    // "80%" is read as 80. Zero or text without a number falls back to 100.
    say: ({ 'text-scale': scale }) =>
      scale === undefined ? undefined : element('w', Number.parseInt(scale, 10) || 100),
  },
  {
    usual: element('position', 0),
    say: properties => {
      const { height } = raised(properties)
      return height === undefined ? undefined : element('position', height)
    },
  },
  sizeRule('sz', 'font-size'),
  sizeRule('szCs', 'font-size-complex'),
  { usual: element('u', 'none'), say: underline },
  {
    usual: '<w:shd w:val="clear" w:color="auto" w:fill="auto"/>',
    say: ({ 'background-color': ground }) =>
      ground === undefined ? undefined : `<w:shd w:val="clear" w:color="auto" w:fill="${groundOf(ground)}"/>`,
  },
  {
    usual: element('em', 'none'),
    // Only the dot has a form for below; an accent below is written like one above. Unknown signs
    // become "none".
    say: ({ 'text-emphasize': sign }) => {
      if (sign === undefined) return undefined
      const [kind = '', place] = sign.split(' ')
      return element('em', kind === 'dot' && place === 'below' ? 'underDot' : (SIGNS.get(kind) ?? 'none'))
    },
  },
  {
    usual: element('vertAlign', 'baseline'),
    say: properties => {
      const { align } = raised(properties)
      return align && element('vertAlign', align)
    },
  },
  {
    usual: '',
    // The pattern keeps out words such as "none", which is too long for a language code. A country
    // that doesn't have two letters is dropped, and the language stands alone.
    say: ({ language, country }) =>
      language === undefined || !/^[a-z]{2,3}$/i.test(language)
        ? undefined
        : element('lang', /^[a-z]{2}$/i.test(country ?? '') ? `${language}-${country}` : language),
  },
]

/**
 * The colour is tested first because `hex` passes black as its fallback: an unusable ground
 * becomes "auto" rather than a black area. Paragraphs use this too.
 */
export const groundOf = (colour: string): string => (safeColor(colour, '') ? hex(colour) : 'auto')
