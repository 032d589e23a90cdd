// Paragraphs and lists, run by run with everything that holds for them.

import { ownIndents } from '../../deck/text/indents'
import type { TextParagraph, TextRun } from '../../deck/text/types'
import type { ListLevel, Properties } from '../../office/open-document/styles'
import { attr, count, kid, kids, points } from '../../office/open-document/xml'
import { isElement, type XmlElement } from '../../office/plain-tree'
import { paintColor } from '../../shell/safe/colours'
import { signOf } from '../bullet-signs'
import { withOpacity } from '../see-through'
import { part } from './looks'
import type { Odp } from './page'

/** Properties of letters, those of the shape first. */
export interface Around {
  text: Properties
  paragraph: Properties
  /** The look of deeper levels, which an outline gives by styles of their own. */
  level(depth: number): { text: Properties; paragraph: Properties }
}

/**
 * Deepest level looked up, counted from 0; anything nested deeper is treated as this level.
 */
const MOST_LEVELS = 8
const MOST_SPACES = 256
const USUAL_SIZE = 18

/**
 * Values not listed here end as "l" in readParagraph.
 */
const ALIGNMENTS: ReadonlyMap<string, TextParagraph['align']> = new Map([
  ['center', 'c'],
  ['end', 'r'],
  ['right', 'r'],
  ['justify', 'j'],
])

/**
 * The outermost list has depth 0.
 */
interface List {
  depth: number
  style?: string
}

/**
 * Flattens nested lists into one run of paragraphs in document order, calling itself for each item
 * with the list it lies in. Children that are neither paragraphs, headings nor lists are skipped.
 */
export function readParagraphs(
  container: XmlElement | undefined,
  around: Around,
  odp: Odp,
  list?: List,
): TextParagraph[] {
  return kids(container).flatMap(child => {
    if (child.localName === 'p' || child.localName === 'h') return [readParagraph(child, around, odp, list)]
    if (child.localName !== 'list') return []
    // An inner list without a style keeps that of the outer one, and then uses its next level.
    const inner = { depth: list ? list.depth + 1 : 0, style: attr(child, 'style-name') ?? list?.style }
    return kids(child).flatMap(item => readParagraphs(item, around, odp, inner))
  })
}

/**
 * Lays the paragraph's own style over what surrounds it at this depth, reads the runs, then adds
 * marker, indents and spacing, each only where it says something.
 */
function readParagraph(element: XmlElement, around: Around, odp: Odp, list: List | undefined): TextParagraph {
  const { styles, scale } = odp
  const depth = Math.min(MOST_LEVELS, list?.depth ?? 0)
  const base = around.level(depth)
  const name = attr(element, 'style-name')
  const properties = { ...base.paragraph, ...styles.resolve('paragraph', 'paragraph', name) }
  const text = { ...base.text, ...styles.resolve('text', 'paragraph', name) }
  // Starts as if a space had just been read, which drops spaces at the beginning of the paragraph.
  const runs = inline(element, text, odp, { spaced: true })
  const length = (side: string) => {
    // Rounds to tenths; zero and negative spaces count as none.
    const space = Math.round((points(properties[side]) ?? 0) * scale * 10) / 10
    return space > 0 ? space : undefined
  }
  const [before, after] = [length('margin-top'), length('margin-bottom')]
  // Counts only for values in percent: "120%" gives 1.2, while 100% and anything up to 10% are
  // left out. Text that is no number gives NaN, which fails the comparison.
  const height = Number.parseFloat(properties['line-height'] ?? '') / 100
  const level = list && styles.lists.get(list.style ?? '')?.[depth]
  // An empty item gets no marker. The colour of the first run is passed on so that a marker of the
  // same colour needs none of its own.
  const marker = list && runs.length ? markerOf(level, depth, runs[0]?.c) : undefined
  const exact = points(properties['line-height'])
  const place = { ...marker, ...(marker && depth && { lvl: depth }) }
  // A paragraph without text keeps one empty run, which carries its size, font and colour.
  return {
    runs: runs.length ? runs : [runOf(text, '', odp)],
    align: ALIGNMENTS.get(properties['text-align'] ?? '') ?? 'l',
    ...place,
    ...indentsIn(properties, level, place, odp),
    ...(before && { sb: before }),
    ...(after && { sa: after }),
    ...(exact && { lh: Math.round(exact * scale * 10) / 10 }),
    ...(properties['line-height']?.endsWith('%') && height > 0.1 && height !== 1 && { ls: height }),
  }
}

/** Lists have room for their markers, beside what the paragraph itself is moved in by. */
function indentsIn(
  properties: Properties,
  level: ListLevel | undefined,
  paragraph: Pick<TextParagraph, 'list' | 'lvl'>,
  { across }: Odp,
): Pick<TextParagraph, 'ind'> {
  const room = level?.left
  // Where a level says nothing of it, its items stand as those of the deck.
  if (paragraph.list && !room) return {}
  const length = (name: string, element?: XmlElement) =>
    (points(element ? attr(element, name) : properties[name]) ?? 0) * across
  // Levels state their room in one of two ways. With a label alignment, its margin is where the
  // text stands and its indent is counted from there: 36 pt and -18 pt, at a scale of 1, give 18
  // for the first line and 36 for the rest.
  const aligned = kid(room, 'list-level-label-alignment')
  const [left, first] = [length('margin-left'), length('text-indent')]
  if (aligned) {
    const rest = length('margin-left', aligned)
    return ownIndents(paragraph, rest + length('text-indent', aligned), rest)
  }
  // The other way adds up: a space of 18 before and a label of 18 put the marker at 18 and the
  // text at 36, moved further by the paragraph's own margin. Outside lists, room is undefined and
  // only the paragraph's margin and indent count.
  const before = left + (room ? length('space-before', room) : 0)
  return ownIndents(paragraph, before + first, before + (room ? length('min-label-width', room) : 0))
}

/**
 * Any other format is numbered as arabic.
 */
const NUMBERS = new Map([
  ['a', 'alphaLc'],
  ['A', 'alphaUc'],
  ['i', 'romanLc'],
  ['I', 'romanUc'],
])

/**
 * Undefined means that the item shows no marker. A list whose level isn't known gets a bullet all
 * the same.
 */
function markerOf(
  level: ListLevel | undefined,
  depth: number,
  text: string | undefined,
): Partial<TextParagraph> | undefined {
  const color = paintColor(level?.color)
  const colored = color && color !== text ? { bc: color } : {}
  if (level?.isNumbered) {
    // A numbered level without a format shows no number.
    if (!level.format) return undefined
    const kind = NUMBERS.get(level.format) ?? 'arabic'
    // Plain exists here for arabic numbers only, so "i" without a suffix still becomes
    // romanLcPeriod. A suffix ")" gives alphaLcParenR for "a", and arabicParenBoth for "1" if the
    // prefix is "(".
    const isBare = kind === 'arabic' && !level.suffix && !level.pattern
    const parens = level.prefix === '(' ? 'ParenBoth' : 'ParenR'
    const type = `${kind}${level.suffix === ')' ? parens : isBare ? 'Plain' : 'Period'}`
    return {
      list: 'number',
      ...colored,
      ...(type !== 'arabicPeriod' && { num: type }),
      ...(level.start > 1 && { start: level.start }),
    }
  }
  const sign = level?.sign?.trim()
  // A known level without a sign has no bullet, unlike a level that isn't known.
  if (level && !sign) return undefined
  // One that is shown smaller than the letters.
  const shown = !sign || sign === '●' ? '•' : signOf(sign, level?.font ?? '')
  // The sign goes unsaid only for "•" at the outermost level.
  return { list: 'bullet', ...colored, ...((depth || shown !== '•') && { bu: shown }) }
}

/** Spaces that follow each other are one, also across the elements of a line; none begins it. */
interface Line {
  spaced: boolean
}

/**
 * Walks the nodes in order and passes the same line object down, so that spaces are joined across
 * nested elements. Styles of spans lie over those around them, and a link holds for all that is
 * inside it.
 */
function inline(parent: XmlElement, look: Properties, odp: Odp, line: Line, link?: string): TextRun[] {
  return [...parent.childNodes].flatMap((node): TextRun[] => {
    // Clears the mark for spaces whenever it makes text. The text branch must therefore set the
    // mark after this call, not before.
    const run = (text: string, more: Partial<TextRun> = {}) => {
      if (text) line.spaced = false
      return text ? [{ ...runOf(look, text, odp), ...(link && { link }), ...more }] : []
    }
    if (!isElement(node)) {
      // Folds only blanks, tabs and line ends; no-break spaces stay. "a " followed by " b" in
      // another element gives "a " and "b".
      const text = (node.nodeValue ?? '').replace(/[ \t\r\n]+/g, ' ')
      const made = run(line.spaced ? text.replace(/^ /, '') : text)
      line.spaced ||= text.endsWith(' ')
      return made
    }
    switch (node.localName) {
      case 'span':
        return inline(
          node,
          { ...look, ...odp.styles.resolve('text', 'text', attr(node, 'style-name')) },
          odp,
          line,
          link,
        )
      case 'a':
        return inline(node, look, odp, line, attr(node, 'href') ?? link)
      case 's':
        // Spaces given by an element are meant to be seen, so they aren't folded, and a blank in
        // the text after them stays too.
        return run(' '.repeat(count(node, 'c', MOST_SPACES)))
      case 'tab':
        return run('\t')
      case 'line-break':
        return run('\n')
      case 'page-number':
        // The "1" keeps the field alive when the element is empty, since a run without text would
        // be dropped.
        return run(node.textContent || '1', { fld: 'num' })
      case 'footer':
      case 'date-time':
        // The page's declared text comes before what the master holds in its place; without
        // fields, the element's own text is used.
        return run(odp.fields?.get(node.localName) || node.textContent || '')
      // Comments are no part of the text; readOdp counts them as losses.
      case 'annotation':
        return []
      default:
        return inline(node, look, odp, line, link)
    }
  })
}

const isSet = (line: string | undefined): boolean => line !== undefined && line !== 'none'

function runOf(look: Properties, text: string, { scale, theme }: Odp): TextRun {
  const size = points(look['font-size']) ?? USUAL_SIZE
  // Only the first word tells the position, such as "super" or "-33%"; a size may follow it.
  const [place = ''] = (look['text-position'] ?? '').split(' ')
  const raised = place.startsWith('super') || Number.parseFloat(place) > 0
  const lowered = place.startsWith('sub') || Number.parseFloat(place) < 0
  const behind = paintColor(look['background-color'])
  // Letters in the colour of the window are seen, though files give them an opacity of 0%.
  const isPlain = look['use-window-font-color'] === 'true'
  // Takes the first family of the list, without its quotes.
  const font = (look['font-family'] ?? '').split(',')[0]?.replace(/["']/g, '').trim()
  // Sizes are rounded to halves and are at least 1: 11 pt at a scale of 0.75 is 8.25 and becomes
  // 8.5. One digit right after a letter is cut from a font's name, so "Arial1" becomes "Arial",
  // while a number after a space or one of two digits stays. Weights from 600 count as bold.
  return {
    t: look['text-transform'] === 'uppercase' ? text.toLocaleUpperCase() : text,
    sz: Math.max(1, Math.round(size * scale * 2) / 2),
    c: withOpacity(paintColor(look['color']) ?? '#000000', isPlain ? 1 : part(look['opacity'])),
    f: font?.replace(/(?<=[^\d\s])\d$/, '') || theme.fonts.body,
    ...(/bold|[6-9]00/.test(look['font-weight'] ?? '') && { b: true }),
    ...(/italic|oblique/.test(look['font-style'] ?? '') && { i: true }),
    ...(isSet(look['text-underline-style']) && { u: true }),
    ...(isSet(look['text-line-through-style']) && { s: true }),
    ...((raised || lowered) && { va: raised ? 'sup' : 'sub' }),
    ...(behind && { hl: behind }),
  }
}
