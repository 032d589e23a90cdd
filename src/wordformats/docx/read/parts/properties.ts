// The formatting records of the reader and the rules that fill them from "w:rPr" and "w:pPr". A field is
// absent until some source names it, so records laid over each other give inheritance.
import { TWIPS_PER_POINT } from '../../../../office/units'
import { attr, deep, kid, kids, num } from '../../../../office/xml'
import { safeColor } from '../../../../shell/safe/colours'

/** Character formatting. Sizes are points. */
export interface RunProps {
  b?: boolean
  i?: boolean
  u?: boolean
  strike?: boolean
  dstrike?: boolean
  caps?: boolean
  smallCaps?: boolean
  vanish?: boolean
  /** Letters that stand out of the paper or lie in it. */
  emboss?: boolean
  imprint?: boolean
  /** As written: six hexadecimal digits, or "auto". */
  color?: string
  sz?: number
  font?: string
  /** Highlight and shading as CSS colours; null switches an inherited one off. */
  hl?: string | null
  shd?: string | null
  va?: string
  lang?: string
  spacing?: number
}

export interface TabStop {
  pos: number
  al: string
  lead?: string
}

const SIDES = ['top', 'right', 'bottom', 'left'] as const
export type Side = (typeof SIDES)[number]

/** Paragraph formatting. Lengths are points. */
export interface ParaProps {
  jc?: string
  before?: number
  after?: number
  /** The program is to choose this space itself, which it does outside of lists. */
  autoBefore?: boolean
  autoAfter?: boolean
  /** As the file counts it: 240ths of a line, or twips with a `lineRule` other than "auto". */
  line?: number
  lineRule?: string
  left?: number
  right?: number
  /** First line; a hanging indent is negative. */
  first?: number
  shd?: string | null
  numId?: string
  ilvl?: number
  /** Page break before, keep with next, keep lines together, no space between paragraphs of one style. */
  pbb?: boolean
  kwn?: boolean
  kl?: boolean
  ctx?: boolean
  tabs?: readonly TabStop[]
  bdr?: Partial<Record<Side, string>>
  /** Room between the text and the lines around it, in points. */
  room?: Partial<Record<Side, number | undefined>>
}

const OFF = new Set(['0', 'false', 'off', 'none'])

/** The switches of Word files: an element without a value is on, a missing one off. */
export const isOn = (element: Element | undefined): boolean =>
  element !== undefined && !OFF.has((attr(element, 'w:val') ?? '').toLowerCase())

export const value = (parent: Element | undefined, name: string): string | undefined =>
  attr(kid(parent, name), 'w:val')

/** Twips as points; undefined when the attribute is missing. */
export function points(element: Element | undefined, name: string): number | undefined {
  const twips = num(element, name)
  return twips === undefined ? undefined : twips / TWIPS_PER_POINT
}

function halfPoints(element: Element): number | undefined {
  const size = num(element, 'w:val')
  return size === undefined ? undefined : size / 2
}

const HIGHLIGHTS = new Map(
  Object.entries({
    yellow: '#ffff00',
    green: '#00ff00',
    cyan: '#00ffff',
    magenta: '#ff00ff',
    blue: '#0000ff',
    red: '#ff0000',
    darkBlue: '#000080',
    darkCyan: '#008080',
    darkGreen: '#008000',
    darkMagenta: '#800080',
    darkRed: '#800000',
    darkYellow: '#808000',
    darkGray: '#808080',
    lightGray: '#c0c0c0',
    black: '#000000',
    white: '#ffffff',
  }),
)

/** How much of its colour a pattern of lines has; those of dots say it in their names. */
const COVERED: readonly (readonly [RegExp, number])[] = [
  [/^solid$/, 1],
  [/^thin.*Cross$/, 0.45],
  [/^thin/, 0.25],
  [/Cross$/, 0.75],
  [/Stripe$/, 0.5],
]

/** The ground that a "w:shd" element gives; null for none. A pattern is seen as the mixture of its two colours. */
export function shading(element: Element): string | null {
  const ground = safeColor(attr(element, 'w:fill'), null)
  const pattern = attr(element, 'w:val') ?? 'clear'
  const dots = /^pct(\d+)$/.exec(pattern)?.[1]
  const share = dots ? Number(dots) / 100 : COVERED.find(([name]) => name.test(pattern))?.[1]
  if (!share) return ground
  const [below, above] = [ground ?? '#ffffff', safeColor(attr(element, 'w:color'), '#000000')].map(color =>
    [1, 3, 5].map(at => Number.parseInt(color.slice(at, at + 2), 16)),
  )
  const mixed = below?.map((channel, at) => Math.round(channel + ((above?.[at] ?? 0) - channel) * share))
  return `#${mixed?.map(channel => channel.toString(16).padStart(2, '0')).join('')}`
}

const SWITCHES = {
  'w:b': 'b',
  'w:i': 'i',
  'w:strike': 'strike',
  'w:dstrike': 'dstrike',
  'w:caps': 'caps',
  'w:smallCaps': 'smallCaps',
  'w:vanish': 'vanish',
  'w:emboss': 'emboss',
  'w:imprint': 'imprint',
} as const

/** Finds the font that a "w:rFonts" element names, through the theme where it points there. */
export type FontOf = (fonts: Element) => string | undefined

/** Lays the properties of a "w:rPr" element over a record and returns it. */
export function readRunProps(element: Element | undefined, fontOf: FontOf, into: RunProps = {}): RunProps {
  for (const child of kids(element)) {
    const text = attr(child, 'w:val')
    switch (child.nodeName) {
      case 'w:u':
        into.u = text !== 'none'
        break
      case 'w:color':
        if (text) into.color = text
        break
      case 'w:sz':
        into.sz = halfPoints(child) ?? into.sz
        break
      case 'w:rFonts':
        into.font = fontOf(child) ?? into.font
        break
      case 'w:highlight':
        into.hl = HIGHLIGHTS.get(text ?? '') ?? null
        break
      case 'w:shd':
        into.shd = shading(child)
        break
      case 'w:lang':
        into.lang = text ?? into.lang
        break
      case 'w:vertAlign':
        into.va = text
        break
      case 'w:spacing':
        into.spacing = points(child, 'w:val') ?? into.spacing
        break
      default:
        if (Object.hasOwn(SWITCHES, child.nodeName))
          into[SWITCHES[child.nodeName as keyof typeof SWITCHES]] = isOn(child)
    }
  }
  return into
}

/** Lays the properties of a "w:pPr" element over a record and returns it. */
export function readParaProps(element: Element | undefined, into: ParaProps = {}): ParaProps {
  for (const child of kids(element)) {
    switch (child.nodeName) {
      case 'w:jc':
        into.jc = attr(child, 'w:val') ?? into.jc
        break
      case 'w:spacing':
        readSpacing(child, into)
        break
      case 'w:ind':
        readIndents(child, into)
        break
      case 'w:shd':
        into.shd = shading(child)
        break
      case 'w:numPr':
        into.numId = value(child, 'w:numId') ?? into.numId
        into.ilvl = readLevelNumber(kid(child, 'w:ilvl')) ?? into.ilvl
        break
      case 'w:pageBreakBefore':
        into.pbb = isOn(child)
        break
      case 'w:keepNext':
        into.kwn = isOn(child)
        break
      case 'w:keepLines':
        into.kl = isOn(child)
        break
      case 'w:contextualSpacing':
        into.ctx = isOn(child)
        break
      case 'w:tabs':
        into.tabs = mergeTabs(into.tabs ?? [], child)
        break
      case 'w:pBdr':
        into.bdr = { ...into.bdr, ...readSides(child) }
        into.room = Object.fromEntries(SIDES.map(side => [side, num(kid(child, `w:${side}`), 'w:space')]))
        break
    }
  }
  return into
}

/** Lists have nine levels; other numbers are damage. */
export function readLevelNumber(ilvl: Element | undefined, name = 'w:val'): number | undefined {
  const level = num(ilvl, name)
  return level === undefined ? undefined : Math.min(8, Math.max(0, Math.round(level)))
}

/** Space that a program is to choose itself, as between paragraphs of a web page. */
const AUTO_SPACING = 14

function readSpacing(element: Element, into: ParaProps): void {
  const auto = (name: string) => /^(1|true|on)$/i.test(attr(element, name) ?? '')
  const before = auto('w:beforeAutospacing') ? AUTO_SPACING : points(element, 'w:before')
  const after = auto('w:afterAutospacing') ? AUTO_SPACING : points(element, 'w:after')
  if (before !== undefined) Object.assign(into, { before, autoBefore: auto('w:beforeAutospacing') })
  if (after !== undefined) Object.assign(into, { after, autoAfter: auto('w:afterAutospacing') })
  const line = num(element, 'w:line')
  if (line === undefined) return
  into.line = line
  into.lineRule = attr(element, 'w:lineRule') ?? 'auto'
}

export function readIndents(element: Element | undefined, into: ParaProps): void {
  const hanging = points(element, 'w:hanging')
  into.left = points(element, 'w:left') ?? points(element, 'w:start') ?? into.left
  into.right = points(element, 'w:right') ?? points(element, 'w:end') ?? into.right
  into.first = hanging === undefined ? (points(element, 'w:firstLine') ?? into.first) : -hanging
}

const ALIGNMENTS = new Map([
  ['end', 'right'],
  ['start', 'left'],
  ['bar', 'left'],
  ['num', 'left'],
])

function mergeTabs(inherited: readonly TabStop[], element: Element): TabStop[] {
  const stops = [...inherited]
  for (const tab of kids(element, 'w:tab')) {
    const pos = points(tab, 'w:pos') ?? 0
    const al = attr(tab, 'w:val') ?? 'left'
    const same = stops.findIndex(stop => Math.abs(stop.pos - pos) <= 0.5)
    if (same >= 0) stops.splice(same, 1)
    if (al !== 'clear') stops.push({ pos, al: ALIGNMENTS.get(al) ?? al, lead: attr(tab, 'w:leader') })
  }
  return stops.sort((a, b) => a.pos - b.pos)
}

function readSides(element: Element): Partial<Record<Side, string>> {
  const sides: Partial<Record<Side, string>> = {}
  for (const side of SIDES) {
    const border = kid(element, `w:${side}`)
    if (border) sides[side] = borderCss(border)
  }
  return sides
}

/** A border as CSS, such as "0.5pt solid #000000"; "none" for no border. */
export function borderCss(border: Element): string {
  const kind = attr(border, 'w:val') ?? 'none'
  if (kind === 'none' || kind === 'nil') return 'none'
  const style =
    kind.startsWith('double') || kind.includes('triple')
      ? 'double'
      : /dot/i.test(kind)
        ? 'dotted'
        : /dash/i.test(kind)
          ? 'dashed'
          : 'solid'
  const line = (num(border, 'w:sz') || 4) / 8
  // A double line is as wide as both lines and the room between them.
  const width =
    style === 'double' ? Math.max(3 * line, 2.25) : Math.max(line, kind.startsWith('thick') ? 1.5 : 0.5)
  return `${width}pt ${style} ${safeColor(attr(border, 'w:color'), '#000000')}`
}

/**
 * Whether not the frames of tables but the text in them is aligned with the text around. The settings name the version
 * of Word whose layout the file asks for: 12 when they say nothing.
 */
export function alignsTableText(settings: Element | undefined): boolean {
  const version = deep(settings, 'w:compatSetting').find(
    setting => attr(setting, 'w:name') === 'compatibilityMode',
  )
  return (num(version, 'w:val') ?? 12) < 15
}
