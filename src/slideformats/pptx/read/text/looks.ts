// How paragraphs look. A paragraph says little itself: the rest comes from the styles of its shape, of the places that it
// takes after, of the master and of the presentation, each with a look for every level.
import type { XmlElement } from '../../../../office/plain-tree'
import { attr, kid, kids, num, share } from '../../../../office/xml'

export interface RunLook {
  /** In pt of the file. */
  size?: number
  bold?: boolean
  italic?: boolean
  underline?: boolean
  struck?: boolean
  /** Above 0: raised. */
  baseline?: number
  capitals?: boolean
  font?: string
  /** Elements, since the same colour of a theme is another one on another page. */
  fill?: XmlElement
  highlight?: XmlElement
}

export type Space = { points: number } | { share: number }

export type Marker =
  { kind: 'none' } | { kind: 'bullet'; sign: string } | { kind: 'number'; type: string; start: number }

export interface ParagraphLook extends RunLook {
  align?: string
  /** In EMU. */
  left?: number
  indent?: number
  lines?: Space
  before?: Space
  after?: Space
  marker?: Marker
  markerFont?: string
  /** None when it follows the text. */
  markerFill?: XmlElement | null
  /** Of the letters' size. */
  markerSize?: number
  /** Where tabs lead, in EMU. */
  tabs?: number[]
  /** From one to the next, behind those. */
  tabStep?: number
}

const isOn = (value: string | undefined): boolean | undefined =>
  value === undefined ? undefined : value === '1' || value === 'true'

/** Only what is said. */
const said = <T extends object>(look: T): T =>
  Object.fromEntries(Object.entries(look).filter(([, value]) => value !== undefined)) as T

export function runLook(properties: XmlElement | undefined): RunLook {
  if (!properties) return {}
  const [underline, strike, caps] = ['u', 'strike', 'cap'].map(name => attr(properties, name))
  const size = num(properties, 'sz')
  return said<RunLook>({
    size: size === undefined ? undefined : size / 100,
    bold: isOn(attr(properties, 'b')),
    italic: isOn(attr(properties, 'i')),
    underline: underline === undefined ? undefined : underline !== 'none',
    struck: strike === undefined ? undefined : strike !== 'noStrike',
    baseline: share(properties, 'baseline'),
    capitals: caps === undefined ? undefined : caps === 'all',
    font: attr(kid(properties, 'a:latin'), 'typeface') || undefined,
    fill: kids(properties).find(({ nodeName }) => nodeName === 'a:solidFill' || nodeName === 'a:gradFill'),
    highlight: kid(properties, 'a:highlight'),
  })
}

function space(holder: XmlElement | undefined): Space | undefined {
  const points = num(kid(holder, 'a:spcPts'), 'val')
  if (points !== undefined) return { points: points / 100 }
  const part = share(kid(holder, 'a:spcPct'), 'val')
  return part === undefined ? undefined : { share: part }
}

function markerOf(properties: XmlElement): Marker | undefined {
  for (const element of kids(properties)) {
    if (element.nodeName === 'a:buNone') return { kind: 'none' }
    if (element.nodeName === 'a:buBlip') return { kind: 'bullet', sign: '•' }
    if (element.nodeName === 'a:buChar') return { kind: 'bullet', sign: attr(element, 'char') ?? '•' }
    if (element.nodeName === 'a:buAutoNum')
      return {
        kind: 'number',
        type: attr(element, 'type') ?? 'arabicPeriod',
        start: num(element, 'startAt') ?? 1,
      }
  }
  return undefined
}

/** Those that text begins at; others need the text behind them to be measured. */
function stopsOf(list: XmlElement | undefined): number[] | undefined {
  const stops = kids(list).filter(tab => (attr(tab, 'algn') ?? 'l') === 'l')
  return list && stops.map(tab => num(tab, 'pos') ?? 0)
}

/** What paragraph properties say, of a paragraph or of a level of a style. */
export function paragraphLook(properties: XmlElement | undefined): ParagraphLook {
  if (!properties) return {}
  return said<ParagraphLook>({
    ...runLook(kid(properties, 'a:defRPr')),
    align: attr(properties, 'algn'),
    left: num(properties, 'marL'),
    indent: num(properties, 'indent'),
    lines: space(kid(properties, 'a:lnSpc')),
    before: space(kid(properties, 'a:spcBef')),
    after: space(kid(properties, 'a:spcAft')),
    marker: markerOf(properties),
    markerFont: attr(kid(properties, 'a:buFont'), 'typeface'),
    markerFill: kid(properties, 'a:buClr') ?? (kid(properties, 'a:buClrTx') ? null : undefined),
    markerSize: share(kid(properties, 'a:buSzPct'), 'val'),
    tabs: stopsOf(kid(properties, 'a:tabLst')),
    tabStep: num(properties, 'defTabSz'),
  })
}

/** Styles are shared by many shapes, so each level is read once. */
const known = new WeakMap<XmlElement, ParagraphLook>()

function levelLook(style: XmlElement | undefined, level: number): ParagraphLook {
  const properties = kid(style, `a:lvl${level + 1}pPr`) ?? kid(style, 'a:defPPr')
  if (!properties) return {}
  const look = known.get(properties) ?? paragraphLook(properties)
  known.set(properties, look)
  return look
}

/** The look that styles give a level; the first of them says the last word. */
export const inheritedLook = (styles: readonly (XmlElement | undefined)[], level: number): ParagraphLook =>
  Object.assign({}, ...styles.map(style => levelLook(style, level)).reverse())
