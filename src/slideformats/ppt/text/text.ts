// Texts of slides: a row of records, the letters first, then what they look like and which of them are fields.

import { LVL_BU } from '../../../deck/text/bullets'
import { ownIndents } from '../../../deck/text/indents'
import type { TextParagraph, TextRun } from '../../../deck/text/types'
import { symbolSign } from '../../../office/binary/code-pages'
import type { DrawingRecord } from '../../../office/binary/drawing/records'
import { isDingbats } from '../../../office/binary/symbols'
import { tabStops } from '../../tab-stops'
import type { Deck } from '../deck'
import { clickIn } from '../links'
import type { TextStyles } from '../masters'
import type { Numbering } from './numbering'
import {
  type CharacterSet,
  type ParagraphSet,
  readCharacterSet,
  readParagraphSet,
  readRuler,
} from './text-sets'

/**
 * WIDE holds letters of two bytes and NARROW letters of one, which become the code points 0 to
 * 255.
 */
const [HEADER, WIDE, NARROW, LOOKS, RULER] = [0x0f9f, 0x0fa0, 0x0fa8, 0x0fa1, 0x0fa6]
const LINKED = 0x0fdf
const NUMBER_FIELD = 0x0fd8
const DATE_FIELDS = new Set([0x0ff7, 0x0ff8, 0x1015])
const FOOTER_FIELDS = new Map([
  [0x0ffa, 'footer'],
  [0x0ff9, 'header'],
] as const)

export interface SlideText {
  /** 0 title, 1 body, 2 notes, 4 other; 5 and up are kinds of these. */
  readonly kind: number
  readonly text: string
  readonly looks?: DrawingRecord
  readonly ruler?: DrawingRecord
  /** What stands for a field, by its place. */
  readonly fields: ReadonlyMap<number, TextRun>
  readonly numbering?: Numbering
  readonly links?: readonly TextLink[]
}

interface TextLink {
  readonly from: number
  readonly to: number
  readonly link: number
}

export interface FieldTexts {
  readonly date: string
  readonly footer: string
  readonly header: string
}

/** The texts that follow each other in a row of records. */
export function textsOf(
  { bytes }: Pick<Deck, 'bytes'>,
  records: readonly DrawingRecord[],
  values: FieldTexts,
): SlideText[] {
  // The same shape without its readonly marks, so that the records after a header can fill in what
  // it started.
  type Open = { -readonly [Field in keyof SlideText]: SlideText[Field] } & { fields: Map<number, TextRun> }
  const texts: Open[] = []
  let click: ReturnType<typeof clickIn>
  for (const record of records) {
    const { type, from, to } = record
    if (type === HEADER) texts.push({ kind: bytes.u32(from), text: '', fields: new Map() })
    // Each record belongs to the last header before it. Those ahead of the first header have no
    // text to go to and are skipped.
    const current = texts.at(-1)
    // A LINKED record holds only a range, so the click has to be carried over from the record
    // before it. Several LINKED records in a row share one click; a record of another type that
    // has no click itself drops it, so that it can't reach a later range.
    click = clickIn(bytes, record) ?? (type === LINKED ? click : undefined)
    if (!current) continue
    // The length is in bytes, two for each letter: 10 bytes are 5 letters.
    if (type === WIDE) current.text = bytes.text(from, (to - from) >> 1)
    else if (type === NARROW)
      current.text = Array.from(bytes.part(from, to - from), byte => String.fromCharCode(byte)).join('')
    else if (type === LOOKS) current.looks = record
    else if (type === RULER) current.ruler = record
    else if (type === LINKED) {
      // It follows what the click does.
      const range = { from: bytes.u32(from), to: bytes.u32(from + 4), link: click?.link ?? 0 }
      // The number 0 means no link, here as in paragraphsOf, so such a range isn't kept.
      if (click?.link) current.links = [...(current.links ?? []), range]
    } else if (type === NUMBER_FIELD) current.fields.set(bytes.u32(from), { t: '#', fld: 'num' })
    else if (DATE_FIELDS.has(type)) current.fields.set(bytes.u32(from), { t: values.date })
    else {
      // The cast only satisfies the type of the map's keys. Types that it doesn't hold give
      // undefined, and the record is passed over.
      const field = FOOTER_FIELDS.get(type as 0x0ffa)
      if (field) current.fields.set(bytes.u32(from), { t: values[field] })
    }
  }
  return texts
}

interface Range<Set> {
  readonly end: number
  readonly level: number
  readonly set: Set
}

/** The formatting counts one letter more than the text has. It may end early: the rest takes the styles. */
function rangesOf(
  { bytes }: Deck,
  { text, looks }: SlideText,
): { paragraphs: Range<ParagraphSet>[]; runs: Range<CharacterSet>[] } {
  // Each range keeps the place where it ends, not its length: counts of 3 and 4 give the ends 3
  // and 7. Looking up the first end beyond a place relies on this rising order.
  const paragraphs: Range<ParagraphSet>[] = []
  const runs: Range<CharacterSet>[] = []
  if (!looks) return { paragraphs, runs }
  let at = looks.from
  let end = 0
  while (end <= text.length && at < looks.to) {
    // A count of 0 is taken as 1, so that the ends keep rising. With the text "abc" the counts add
    // up to 4, which is more than its length and ends the loop.
    end += Math.max(1, bytes.u32(at))
    const read = readParagraphSet(bytes, at + 6)
    paragraphs.push({ end, level: Math.min(bytes.u16(at + 4), 8), set: read.set })
    at = read.end
  }
  // The places start from 0 again, but `at` stays: the character sets begin right where the
  // paragraph sets stopped. Reading one paragraph set too many or too few would put all of them
  // out of step.
  end = 0
  while (end <= text.length && at < looks.to) {
    end += Math.max(1, bytes.u32(at))
    // There is no level between the count and the set here, so the set begins 4 bytes on instead
    // of 6.
    const read = readCharacterSet(bytes, at + 4)
    runs.push({ end, level: 0, set: read.set })
    at = read.end
  }
  return { paragraphs, runs }
}

export interface TextContext {
  readonly deck: Deck
  readonly styles: TextStyles
  /** The slide's colour scheme. */
  readonly scheme: readonly string[]
}

const ALIGNMENTS = ['l', 'c', 'r', 'j', 'j'] as const
/** Units of the slide in a point. */
const UNITS = 8
/**
 * The step between tabs where a paragraph gives none: 72 × 8 = 576 units.
 */
const INCH = 72 * UNITS

export function paragraphsOf(context: TextContext, text: SlideText): TextParagraph[] {
  const { deck, styles } = context
  const ranges = rangesOf(deck, text)
  // Ends are exclusive: with the ends 3 and 7, place 3 falls into the second range. Beyond the
  // last range this is undefined and the styles alone count.
  const rangeAt = (place: number) => ranges.runs.find(({ end }) => place < end)
  const ruler = text.ruler && readRuler(deck.bytes, text.ruler.from)
  const paragraphs: TextParagraph[] = []
  let at = 0
  // A single closing \r ends the last paragraph and doesn't open another: "a\rb\r" gives two
  // paragraphs, "a\r\r" gives "a" and an empty one. An empty text still gives one paragraph.
  for (const line of text.text.replace(/\r$/, '').split('\r')) {
    const own = ranges.paragraphs.find(({ end }) => at < end)
    const level = own?.level ?? 0
    const style = styles(text.kind, level)
    // Later ones win: the style of the level, then the ruler, then what the paragraph says itself.
    const set = { ...style.paragraph, ...ruler?.(level), ...own?.set }
    const numbers = rangeAt(at)?.set.numbers ?? 0
    const runs: TextRun[] = []
    // Cuts the line into pieces that have one look and one link each. A line of 8 letters with a
    // link from 4 to 8 and the same formatting throughout gives the pieces 0 to 4 and 4 to 8.
    for (let from = at; from < at + line.length; ) {
      const range = rangeAt(from)
      const field = text.fields.get(from)
      const nextField = [...text.fields.keys()].find(place => place > from) ?? Number.MAX_SAFE_INTEGER
      const links = text.links ?? []
      // Both ends of a link are borders. Without any ahead the minimum is Infinity, which limits
      // nothing.
      const nextLink = Math.min(...links.flatMap(each => [each.from, each.to]).filter(place => place > from))
      const to = field
        ? from + 1
        : Math.min(at + line.length, range?.end ?? Number.MAX_SAFE_INTEGER, nextField, nextLink)
      const link = deck.links.get(links.find(each => each.from <= from && from < each.to)?.link ?? 0)
      const characters = { ...style.characters, ...range?.set }
      const look = runLook(context, characters)
      const { font = -1, signFont = font } = characters
      // A font of signs shows its own for all letters, whatever else is said of those from the private area.
      const isSigns = deck.signFonts.has(font)
      const signs = deck.fonts.get(isSigns ? font : signFont)
      const shown = line
        .slice(from - at, to - at)
        .replaceAll('\v', '\n')
        .replace(isSigns ? /[!-\xff\uf000-\uf0ff]/g : /[\uf000-\uf0ff]/g, sign =>
          symbolSign(signs, sign.charCodeAt(0)),
        )
      // A field takes up one letter of the text, and its own `t` stands in place of that letter.
      runs.push(field ? { ...look, ...field } : { t: shown, ...look, ...(link && { link }) })
      from = to
    }
    // The loop makes no run for an empty paragraph. This one keeps its look, and its size is what
    // the spacing below is reckoned from.
    if (!line) runs.push({ t: '', ...runLook(context, { ...style.characters, ...rangeAt(at)?.set }) })
    const size = (runs[0]?.sz ?? 18) * 1.2
    // Negative values are units of the slide, others percent of a line: -48 is 6 points times the
    // font scale, and 50 with letters of size 20 is half of 24, so 12.
    const space = (value = 0) => (value < 0 ? (-value / UNITS) * deck.fontScale : (value / 100) * size)
    const list = set.bullet && line ? (text.numbering?.[numbers] ?? bulletOf(deck, set, level)) : undefined
    const [first = 0, rest = 0] = [set.first, set.rest]
    paragraphs.push({
      runs,
      align: ALIGNMENTS[set.align ?? 0] ?? 'l',
      ...list,
      ...(list && set.ownColour && { bc: textColour(set.signColour, context.scheme) }),
      ...(level > 0 && { lvl: level }),
      ...ownIndents({ ...list, lvl: level }, first * deck.scale[0], rest * deck.scale[0]),
      ...((set.line ?? 100) >= 0 && set.line !== undefined && set.line !== 100 && { ls: set.line / 100 }),
      ...((set.line ?? 0) < 0 && { lh: space(set.line) }),
      ...(set.before && { sb: Math.round(space(set.before)) }),
      ...(set.after && { sa: Math.round(space(set.after)) }),
      ...(line.includes('\t') &&
        tabStops(
          (set.tabs ?? []).map(tab => tab * deck.scale[0]),
          (set.tabStep ?? INCH) * deck.scale[0],
          rest * deck.scale[0],
        )),
    })
    // The \r that the split took away counts as a place too: in "ab\rcd" the second paragraph
    // starts at 3. Fields, links and ranges would shift without it.
    at += line.length + 1
  }
  return paragraphs
}

const BULLET = 0x2022
/** Bullets have the size of the text here: for those that are shrunk there are smaller signs. */
const SMALLER = new Map([
  ['●', '•'],
  ['■', '▪'],
  ['□', '▫'],
])
const SHRUNK = 85

/** None where the sign is a blank, which keeps the place of one. */
function bulletOf(
  { fonts, signFonts }: Deck,
  set: ParagraphSet,
  level: number,
): Partial<TextParagraph> | undefined {
  // `signSize` is in percent. Only sizes above 0 and up to SHRUNK choose a smaller sign: "■" at 70
  // becomes "▪", while a sign that SMALLER doesn't list stays as it is.
  const { sign = BULLET, signFont, ownSize, signSize = 100 } = set
  const font = signFont === undefined ? undefined : fonts.get(signFont)
  const isSign =
    sign >= 0xf000 ||
    signFonts.has(signFont ?? -1) ||
    isDingbats(font) ||
    /wingdings|symbol/i.test(font ?? '')
  const known = isSign ? symbolSign(font, sign) : String.fromCharCode(sign)
  // A sign that isn't known would show as a letter.
  const written = isSign && /^[\w\xa1-\xff\uf000-\uf0ff]$/.test(known) ? '•' : known
  const isShrunk = written === '●' || (ownSize && signSize > 0 && signSize <= SHRUNK)
  const shown = (isShrunk && SMALLER.get(written)) || written
  return /\S/.test(shown) ? { list: 'bullet', ...(shown !== LVL_BU[level] && { bu: shown }) } : undefined
}

function runLook({ deck, scheme }: TextContext, set: CharacterSet): Omit<TextRun, 't'> {
  const font = set.font === undefined ? undefined : deck.fonts.get(set.font)
  return {
    ...(set.bold && { b: true }),
    ...(set.italic && { i: true }),
    ...(set.underline && { u: true }),
    sz: Math.max(1, Math.round((set.size ?? 18) * deck.fontScale * 2) / 2),
    c: textColour(set.colour, scheme),
    ...(font && { f: font }),
    ...(set.raised && { va: set.raised > 0 ? 'sup' : 'sub' }),
  }
}

const OWN_COLOUR = 254

/** Red, green and blue from the lowest byte on; the highest tells whether it is a number of the scheme. */
function textColour(colour = 0x01000000, scheme: readonly string[]): string {
  // The unsigned shift matters: with >> a highest byte of 254 would come out as -2 and never
  // match. So 0xfe0000ff is "#ff0000", while the default 0x01000000 takes entry 1 of the scheme.
  const kind = colour >>> 24
  if (kind !== OWN_COLOUR) return scheme[kind] ?? '#000000'
  return `#${[0, 8, 16].map(shift => ((colour >>> shift) & 255).toString(16).padStart(2, '0')).join('')}`
}
