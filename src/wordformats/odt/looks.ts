// Properties of styles as the records from which the document's CSS is written.

import type { Properties } from '../../office/open-document/styles'
import { attr, kid, kids, points } from '../../office/open-document/xml'
import { safeColor } from '../../shell/safe/colours'
import type { ParaProps, RunProps, Side, TabStop } from '../docx/read/parts/properties'

/**
 * A missing style and the word "none" both count as no line, so callers need not tell the two
 * apart.
 */
const isSet = (line: string | undefined): boolean => line !== undefined && line !== 'none'

/** Text properties laid over the look around them. */
export function textLook(properties: Properties, around: RunProps = {}): RunProps {
  // A copy, so that the caller's record stays as it was. What the properties don't mention keeps
  // its value from `around`.
  const look: RunProps = { ...around }
  // Runs only for a property that is present. That keeps "not said" apart from "said to be off": a
  // missing font-style leaves slanted letters slanted, while "normal" sets them upright.
  const read = (name: string, apply: (value: string) => void) => {
    const value = properties[name]
    if (value !== undefined) apply(value)
  }
  // Weights from 600 to 900 count as bold. Others, such as "normal" or "500", set false and so end
  // a bold from around.
  read('font-weight', weight => (look.b = /bold|[6-9]00/.test(weight)))
  read('font-style', style => (look.i = style !== 'normal'))
  read('text-underline-style', line => (look.u = isSet(line)))
  read('text-line-through-style', line => (look.strike = isSet(line)))
  read('color', colour => (look.color = safeColor(colour)))
  read('background-color', colour => (look.hl = safeColor(colour, null)))
  // A share is taken of the size around, which `look.sz` still holds at this point, or of 12 where
  // there is none: 50% inside 12 gives 6. An absolute size that can't be read leaves the size
  // around in place.
  read('font-size', size => {
    if (size.endsWith('%')) look.sz = ((look.sz ?? 12) * Number.parseFloat(size)) / 100
    else look.sz = points(size) ?? look.sz
  })
  read('font-family', name => (look.font = plainName(name)))
  read('text-transform', value => (look.caps = value === 'uppercase'))
  read('font-variant', value => (look.smallCaps = value === 'small-caps'))
  read('letter-spacing', value => (look.spacing = points(value)))
  read('display', value => (look.vanish = value === 'none'))
  // A position of "0%" gives undefined here, which overwrites a raise or a drop taken from around.
  read('text-position', position => (look.va = raised(position)))
  return look
}

/** Fonts of one name in several character sets are told apart by a number. */
const plainName = (name: string): string =>
  (name.split(',')[0] ?? '')
    .replace(/["']/g, '')
    .replace(/(?<=[^\d\s])\d$/, '')
    .trim()

/**
 * Only the first word counts: "super 58%" is raised and "-33% 58%" is lowered. For the words,
 * parseFloat gives NaN, which fails both comparisons, so they are told by how they begin.
 */
function raised(position: string): string | undefined {
  const [place = ''] = position.trim().split(/\s+/)
  const percent = Number.parseFloat(place)
  if (place.startsWith('super') || percent > 0) return 'superscript'
  return place.startsWith('sub') || percent < 0 ? 'subscript' : undefined
}

/**
 * Values not listed, such as "start" or "left", give no `jc` at all.
 */
const ALIGNMENTS = new Map([
  ['center', 'center'],
  ['end', 'right'],
  ['right', 'right'],
  ['justify', 'both'],
])

/** A line of 100 % is single. */
const LINE = 240

/**
 * The three spreads for line height stand in order of rank: a later one overwrites `line` and
 * `lineRule` of those before. A least height thus beats a fixed one, and a fixed one beats a
 * share. A share counts in 240ths of a single line, so 150% is 360; the others count in twentieths
 * of a point, so 14pt is 280.
 */
export function paragraphLook(properties: Properties, element: Element | undefined): ParaProps {
  // The margin of the side itself goes first; the common one fills in where that is missing or
  // can't be read.
  const length = (name: string) => points(properties[name]) ?? points(properties['margin'])
  const line = properties['line-height']
  const least = points(properties['line-height-at-least'])
  const fixed = points(line)
  const borders = bordersOf(properties)
  return {
    jc: ALIGNMENTS.get(properties['text-align'] ?? ''),
    before: length('margin-top'),
    after: length('margin-bottom'),
    left: length('margin-left'),
    right: length('margin-right'),
    first: points(properties['text-indent']),
    ...(line?.endsWith('%') && { line: (Number.parseFloat(line) / 100) * LINE }),
    ...(fixed && { line: fixed * 20, lineRule: 'exact' }),
    ...(least && { line: least * 20, lineRule: 'atLeast' }),
    shd: safeColor(properties['background-color'], null),
    pbb: properties['break-before'] === 'page',
    kwn: properties['keep-with-next'] === 'always',
    kl: properties['keep-together'] === 'always',
    tabs: tabsOf(element),
    room: {
      top: points(properties['padding-top'] ?? properties['padding']),
      bottom: points(properties['padding-bottom'] ?? properties['padding']),
    },
    bdr: Object.fromEntries(Object.entries(borders).filter(([, border]) => border !== 'none')),
  }
}

/**
 * A stop without a position stands at 0, and one without a type is a left one. The leader sign
 * matters only where a leader style is set.
 */
const tabsOf = (properties: Element | undefined): TabStop[] =>
  kids(kid(properties, 'tab-stops'), 'tab-stop').map(stop => ({
    pos: points(attr(stop, 'position')) ?? 0,
    al: attr(stop, 'type')?.replace('char', 'decimal') ?? 'left',
    lead: isSet(attr(stop, 'leader-style')) ? leaderOf(attr(stop, 'leader-text')) : undefined,
  }))

const leaderOf = (text = '.'): string => (text === '_' ? 'underscore' : text === '-' ? 'hyphen' : 'dot')

const SIDES: readonly Side[] = ['top', 'right', 'bottom', 'left']

/** Borders as CSS; "none" where the file says so, and nothing where it says nothing. */
export function bordersOf(properties: Properties): Partial<Record<Side, string>> {
  const borders: Partial<Record<Side, string>> = {}
  for (const side of SIDES) {
    // What is said of one side beats what is said of all. Where neither is there, the side gets no
    // key, which callers can tell from "none".
    const border = properties[`border-${side}`] ?? properties['border']
    if (border !== undefined) borders[side] = borderCss(border)
  }
  return borders
}

function borderCss(border: string): string {
  const [width = '', style = '', colour = ''] = border.trim().split(/\s+/)
  const size = points(width)
  // A width that is missing, unreadable or zero means no line, as does a style that is not listed.
  if (
    !size ||
    !/^(solid|double|dotted|dashed|groove|ridge|inset|outset|fine-dashed|dash-dot|dash-dot-dot|double-thin)$/.test(
      style,
    )
  )
    return 'none'
  // The order matters: "double-thin" is caught first, then whatever has "dash" in it. Groove,
  // ridge, inset and outset end as solid.
  const line = style.startsWith('double')
    ? 'double'
    : /dash/.test(style)
      ? 'dashed'
      : style === 'dotted'
        ? style
        : 'solid'
  // A pixel is 0.75 points. Thin lines are kept from rounding to nothing, and a double one needs
  // three pixels for two strokes and the gap: 0.5pt solid gives 1px, 1.5pt double gives 3px
  // instead of 2.
  const px = Math.max(line === 'double' ? 3 : 1, Math.round(size / 0.75))
  return `${px}px ${line} ${safeColor(colour, '#000000')}`
}
