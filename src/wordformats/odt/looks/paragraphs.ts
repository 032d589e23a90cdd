// The look of paragraphs.

import type { Properties } from '../../../office/open-document/styles'
import { attr, kid, kids, points } from '../../../office/open-document/xml'
import type { XmlElement } from '../../../office/plain-tree'
import { bordersXml, roomOfBorder } from './borders'
import { groundOf } from './letters'
import { beside, element, onOff, type Rule, twips } from './rules'

/**
 * The margin of the side goes first, then the common one; undefined where neither can be read.
 */
const lengthOf = (properties: Properties, name: string): number | undefined =>
  points(properties[`margin-${name}`]) ?? points(properties['margin'])

/** A line of 100 % is single. */
const LINE = 240

/**
 * A least height beats a fixed one, and that beats a share; a height of 0 counts as not given.
 * Points become twips, but a share counts in 240ths of a line: 150% gives 360 with "auto", and no
 * height at all gives 240.
 */
function lineOf(properties: Properties): string {
  const line = properties['line-height']
  const least = points(properties['line-height-at-least'])
  const fixed = points(line)
  if (least) return `w:line="${twips(least)}" w:lineRule="atLeast"`
  if (fixed) return `w:line="${twips(fixed)}" w:lineRule="exact"`
  const share = line?.endsWith('%') ? Number.parseFloat(line) / 100 : 1
  return `w:line="${Math.round(share * LINE)}" w:lineRule="auto"`
}

function spacing(properties: Properties): string {
  // Missing margins count as 0 and negative ones are raised to 0 below. The element is written
  // whole even when little is said, so `beside` compares all its attributes together.
  const [before = 0, after = 0] = ['top', 'bottom'].map(side => lengthOf(properties, side))
  return `<w:spacing w:before="${twips(Math.max(0, before))}" w:after="${twips(Math.max(0, after))}" ${lineOf(properties)}/>`
}

function indents(properties: Properties): string {
  // Here the line beside a paragraph stands at its indent, in a Word file the text does.
  const [left = 0, right = 0] = (['left', 'right'] as const).map(
    side => (lengthOf(properties, side) ?? 0) + roomOfBorder(properties, side),
  )
  // A negative first line becomes "hanging" with its sign removed: -18pt is written as hanging
  // 360. The left indent already includes line and padding, so a margin of 10pt with a line of 1pt
  // and padding of 4pt gives 300.
  const first = twips(points(properties['text-indent']) ?? 0)
  return `<w:ind w:left="${twips(left)}" w:right="${twips(right)}" w:${first < 0 ? 'hanging' : 'firstLine'}="${Math.abs(first)}"/>`
}

const isRightToLeft = ({ 'writing-mode': mode = '' }: Properties): boolean => /^rl/.test(mode)

/** Where text runs to the left, files call the side where it begins the left one. */
function alignment(properties: Properties): string | undefined {
  const align = properties['text-align']
  if (align === undefined) return undefined
  if (align === 'center') return element('jc', 'center')
  if (align === 'justify') return element('jc', 'both')
  // "start" ends up as left in both directions, while "left" and "right" change places where text
  // runs to the left.
  const isEnd = isRightToLeft(properties) ? /^(end|left)$/.test(align) : /^(end|right)$/.test(align)
  return element('jc', isEnd ? 'right' : 'left')
}

/**
 * The rules come in three lists because the list number and the tab stops, which are no plain
 * properties, go in between. The order of rules is the order of elements in the result, so a new
 * one has to be put in its place.
 */
const FIRST: readonly Rule[] = [
  onOff('keepNext', 'keep-with-next', value => value === 'always'),
  onOff('keepLines', 'keep-together', value => value === 'always'),
  onOff('pageBreakBefore', 'break-before', value => value === 'page'),
  {
    usual: '<w:widowControl/>',
    // Word has one switch for both counts, and the larger decides: widows 0 with orphans 2 turns
    // it on, 1 and 1 turn it off.
    say: ({ widows, orphans }) =>
      widows === undefined && orphans === undefined
        ? undefined
        : Math.max(Number(widows ?? 0), Number(orphans ?? 0)) > 1
          ? '<w:widowControl/>'
          : element('widowControl', 0),
  },
]

const BORDERS: readonly Rule[] = [
  { usual: '', say: properties => bordersXml(properties, 'pBdr', true) },
  {
    usual: '<w:shd w:val="clear" w:color="auto" w:fill="auto"/>',
    say: ({ 'background-color': ground }) =>
      ground === undefined ? undefined : `<w:shd w:val="clear" w:color="auto" w:fill="${groundOf(ground)}"/>`,
  },
]

const LAST: readonly Rule[] = [
  onOff('bidi', 'writing-mode', value => /^rl/.test(value)),
  { usual: '<w:spacing w:before="0" w:after="0" w:line="240" w:lineRule="auto"/>', say: spacing },
  { usual: '<w:ind w:left="0" w:right="0" w:firstLine="0"/>', say: indents },
  onOff('contextualSpacing', 'contextual-spacing'),
  { usual: element('jc', 'left'), say: alignment },
]

/**
 * `at` serves to sort stops and to find two on the same spot; the XML serves to tell whether two
 * are the same in every respect.
 */
interface TabStop {
  /** From the edge of the text, in twips. */
  readonly at: number
  readonly xml: string
}

const LEADERS = new Map([
  ['_', 'underscore'],
  ['-', 'hyphen'],
  ['·', 'middleDot'],
])

/** `isFromIndent`: they count from the indent of their paragraph. */
export function tabStopsIn(
  element: XmlElement | undefined,
  { 'margin-left': left, margin }: Properties,
  isFromIndent: boolean,
): readonly TabStop[] {
  // Stops that count from the indent are moved by the left margin, as the result counts from the
  // edge of the text: a stop at 30pt with a margin of 10pt lands at 800 twips.
  const edge = isFromIndent ? (points(left) ?? points(margin) ?? 0) : 0
  return kids(kid(element, 'tab-stops'), 'tab-stop').map(stop => {
    const at = twips((points(attr(stop, 'position')) ?? 0) + edge)
    const type = attr(stop, 'type')?.replace('char', 'decimal') ?? 'left'
    const style = attr(stop, 'leader-style') ?? 'none'
    // A solid leader without a sign is drawn as underscores, any other as dots. Signs missing from
    // `LEADERS` become dots too.
    const sign = attr(stop, 'leader-text') ?? (style === 'solid' ? '_' : '.')
    const leader = style === 'none' ? '' : ` w:leader="${LEADERS.get(sign) ?? 'dot'}"`
    return { at, xml: `<w:tab w:val="${type}"${leader} w:pos="${at}"/>` }
  })
}

/**
 * Only differences are written, since stops of the style underneath stay in force. With own stops
 * at 720 and inherited ones at 720 and 1440, all left, the result is a single "clear" at 1440.
 */
function tabsXml(own: readonly TabStop[], under: readonly TabStop[]): string {
  if (own.length === 0 && under.length === 0) return ''
  const [said, known] = [own, under].map(stops => new Set(stops.map(({ xml }) => xml))) as [
    Set<string>,
    Set<string>,
  ]
  // An inherited stop whose spot is taken by one of another type needs no "clear", because the new
  // one replaces it.
  const places = new Set(own.map(({ at }) => at))
  const gone = under
    .filter(({ at, xml }) => !said.has(xml) && !places.has(at))
    .map(({ at }) => ({ at, xml: `<w:tab w:val="clear" w:pos="${at}"/>` }))
  // New and cleared stops are merged and sorted by position together.
  const all = [...own.filter(({ xml }) => !known.has(xml)), ...gone].sort((one, other) => one.at - other.at)
  return all.length > 0 ? `<w:tabs>${all.map(({ xml }) => xml).join('')}</w:tabs>` : ''
}

export interface ParagraphLook {
  readonly properties: Properties
  readonly tabs: readonly TabStop[]
}

/**
 * Shared on purpose: `beside` remembers results by the identity of `properties`, which a new empty
 * record each time would defeat.
 */
export const NO_LOOK: ParagraphLook = { properties: {}, tabs: [] }

/** What a paragraph has other than the look under it, but for its style; `number` is its place in a list. */
export const paragraphBeside = (own: ParagraphLook, under: ParagraphLook, number = ''): string => {
  // Tab stops are compared apart from the rules, as they aren't among the properties. `number` is
  // put in as it comes, without comparison, so the caller must leave it out where it isn't wanted.
  const say = (rules: readonly Rule[]) => beside(rules, own.properties, under.properties)
  return say(FIRST) + number + say(BORDERS) + tabsXml(own.tabs, under.tabs) + say(LAST)
}
