// The text of a shape as paragraphs that say what differs from the theme.

import type { TextSettings } from '../../../../deck/elements'
import { slideLink } from '../../../../deck/slides/slide-links'
import { LVL_BU } from '../../../../deck/text/bullets'
import { ownIndents } from '../../../../deck/text/indents'
import type { TextParagraph, TextRun } from '../../../../deck/text/types'
import { symbol } from '../../../../office/binary/symbols'
import { colorIn, colorOfRole } from '../../../../office/colors/drawing-colors'
import type { Relationship } from '../../../../office/package/package'
import type { XmlElement } from '../../../../office/plain-tree'
import { attr, kid, kids, num } from '../../../../office/xml'
import { signOf } from '../../../bullet-signs'
import { tabStops } from '../../../tab-stops'
import type { Page, ThemeStyles } from '../page'
import { plainColor } from '../shapes/fills'
import { inheritedLook, type ParagraphLook, paragraphLook, type RunLook, runLook, type Space } from './looks'

export interface TextContext {
  page: Page
  /** The nearest first. */
  styles: readonly (XmlElement | undefined)[]
  /** The colour that the shape's style gives its text. */
  color?: string
  font?: string
  /** The style of its table has bold letters there. */
  bold?: boolean
  /** By how much the file moved the lines together to make the text fit. */
  lines: number
}

const ALIGNMENTS = new Map<string, NonNullable<TextParagraph['align']>>([
  ['ctr', 'c'],
  ['r', 'r'],
  ['just', 'j'],
  ['justLow', 'j'],
  ['dist', 'j'],
  ['thaiDist', 'j'],
])

const MOST_LEVELS = 8
/** Hardly any file says something of deeper ones. */
const SEEN_LEVELS = 5
/** What a level is moved in by. */
const LEVEL = 457_200
const INCH = 914_400

/** Every run says its size, colour and font; the caller takes out what holds for all of them. */
export function readParagraphs(body: XmlElement | undefined, context: TextContext): TextParagraph[] {
  const levels = new Map<number, ParagraphLook>()
  return kids(body, 'a:p').map(paragraph => {
    const properties = kid(paragraph, 'a:pPr')
    const level = Math.min(MOST_LEVELS, Math.max(0, Math.trunc(num(properties, 'lvl') ?? 0)))
    let inherited = levels.get(level)
    if (!inherited) {
      inherited = inheritedLook(context.styles, level)
      levels.set(level, inherited)
    }
    return readParagraph(paragraph, { ...inherited, ...paragraphLook(properties) }, level, context)
  })
}

/** What the styles give each level, where nobody chose something else. */
export const levelLooks = (styles: TextContext['styles'], page: Page): NonNullable<TextSettings['levels']> =>
  Array.from({ length: SEEN_LEVELS }, (_, level) => {
    const look = inheritedLook(styles, level)
    const { left = 0, indent = 0 } = look
    const { across } = page.source
    return [sizeOf(look, { page }), Math.round((left + indent) * across), Math.round(left * across)]
  })

function readParagraph(
  paragraph: XmlElement,
  look: ParagraphLook,
  level: number,
  context: TextContext,
): TextParagraph {
  const written = kids(paragraph).flatMap(child => readRun(child, look, context))
  // An empty one says what is to be typed there.
  const runs = written.length
    ? written
    : [{ t: '', ...lettersOf(runLook(kid(paragraph, 'a:endParaRPr')), look, context) }]
  const size = runs[0]?.sz ?? sizeOf(look, context)
  const list = markerOf(look, level)
  const color = list && colorIn(look.markerFill ?? undefined, context.page.theme.colors)
  const indented = Math.min(MOST_LEVELS, Math.max(0, Math.round((look.left ?? 0) / LEVEL)))
  const lvl = list ? level : indented
  const align = ALIGNMENTS.get(look.align ?? 'l') ?? 'l'
  const { across } = context.page.source
  const left = look.left ?? 0
  return {
    runs,
    align,
    ...list,
    ...ownIndents({ ...list, lvl }, (left + (look.indent ?? 0)) * across, left * across),
    ...(color && color !== runs[0]?.c && { bc: color }),
    ...(lvl && { lvl }),
    ...lineSpacing(look.lines, context),
    ...spaceIn('sb', look.before, size, context),
    ...spaceIn('sa', look.after, size, context),
    ...(runs.some(run => run.t.includes('\t')) &&
      tabStops(
        (look.tabs ?? []).map(tab => tab * across),
        (look.tabStep ?? INCH) * across,
        left * across,
      )),
  }
}

const tenth = (value: number): number => Math.round(value * 10) / 10

function lineSpacing(lines: Space | undefined, { page, lines: factor }: TextContext): Partial<TextParagraph> {
  if (!lines) return factor < 1 ? { ls: factor } : {}
  if ('points' in lines) return { lh: tenth(lines.points * page.source.scale) }
  const ls = Math.round((lines.share - (1 - factor)) * 100) / 100
  return ls === 1 || ls < 0.1 ? {} : { ls }
}

function spaceIn(
  side: 'sb' | 'sa',
  space: Space | undefined,
  size: number,
  { page }: TextContext,
): Partial<TextParagraph> {
  if (!space) return {}
  const points = tenth('points' in space ? space.points * page.source.scale : space.share * size)
  return points > 0 ? { [side]: points } : {}
}

function markerOf(
  { marker, markerFont, markerSize = 1 }: ParagraphLook,
  level: number,
): Partial<TextParagraph> | undefined {
  if (!marker || marker.kind === 'none') return undefined
  if (marker.kind === 'number')
    return {
      list: 'number',
      ...(marker.type !== 'arabicPeriod' && { num: marker.type }),
      ...(marker.start > 1 && { start: marker.start }),
    }
  if (!marker.sign.trim()) return undefined
  const own = signOf(marker.sign, markerFont ?? '')
  // The deck's signs are as large as the letters.
  const sign = (markerSize < 0.75 && SMALL.get(own)) || own
  return { list: 'bullet', ...(sign !== LVL_BU[level] && { bu: sign }) }
}

const SMALL = new Map([
  ['●', '•'],
  ['■', '▪'],
  ['□', '▫'],
  ['◆', '⬩'],
])

function readRun(element: XmlElement, around: ParagraphLook, context: TextContext): TextRun[] {
  const name = element.nodeName
  if (name !== 'a:r' && name !== 'a:fld' && name !== 'a:br') return []
  const properties = kid(element, 'a:rPr')
  const written = name === 'a:br' ? '\n' : (kid(element, 'a:t')?.textContent ?? '')
  const signs = attr(kid(properties, 'a:sym') ?? kid(properties, 'a:latin'), 'typeface')
  const text = written.replace(/[\v\r]/g, '\n').replace(/[\uf020-\uf0ff]/g, sign => {
    const known = symbol(signs, sign.charCodeAt(0).toString(16))
    return known > '\xff' ? known : sign
  })
  if (!text) return []
  const { page } = context
  const own = runLook(properties)
  const capitals = own.capitals ?? around.capitals
  const link = page.links.get(attr(kid(properties, 'a:hlinkClick'), 'r:id') ?? '')
  return [
    {
      t: capitals ? text.toLocaleUpperCase() : text,
      ...lettersOf(own, around, context),
      ...linkTo(link, page),
      ...(name === 'a:fld' && /^slidenum$/i.test(attr(element, 'type') ?? '') && { fld: 'num' as const }),
    },
  ]
}

/** What letters look like that say so much themselves. */
function lettersOf(own: RunLook, around: ParagraphLook, context: TextContext): Omit<TextRun, 't'> {
  const { page } = context
  const look: RunLook = { ...around, ...own }
  const bold = own.bold ?? (context.bold || around.bold)
  const { italic, underline, struck, baseline = 0, highlight } = look
  const behind = colorIn(highlight, page.theme.colors)
  return {
    sz: sizeOf(look, context),
    c: colorOf(own, look, context),
    f: fontOf(look.font, page.theme) ?? context.font ?? page.theme.minorFont,
    ...(bold && { b: true }),
    ...(italic && { i: true }),
    ...(underline && { u: true }),
    ...(struck && { s: true }),
    ...(baseline && { va: baseline > 0 ? 'sup' : 'sub' }),
    ...(behind && { hl: behind }),
  }
}

/** Out of the deck, or to one of its slides. */
export function linkTo(link: Relationship | undefined, { source }: Page): { link?: string } {
  const slide = link?.type === 'slide' && !link.external ? source.slideIds.get(link.target) : undefined
  return slide ? { link: slideLink(slide) } : link?.external ? { link: link.target } : {}
}

const USUAL_SIZE = 18

/** In half points. */
const sizeOf = ({ size = USUAL_SIZE }: RunLook, { page }: Pick<TextContext, 'page'>): number =>
  Math.max(1, Math.round(size * page.source.scale * 2) / 2)

/** A run's own colour, then that of the shape's style, then what the text styles say. */
function colorOf(own: RunLook, look: RunLook, { page, color }: TextContext): string {
  const { colors } = page.theme
  return (
    plainColor(own.fill, colors) ??
    color ??
    plainColor(look.fill, colors) ??
    colorOfRole('tx1', colors) ??
    '#000000'
  )
}

/** A face by its name, or by its role in the theme. */
export function fontOf(face: string | undefined, theme: ThemeStyles): string | undefined {
  if (!face?.startsWith('+')) return face || undefined
  return face.startsWith('+mj') ? theme.majorFont : theme.minorFont
}
