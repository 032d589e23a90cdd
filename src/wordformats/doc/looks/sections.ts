// Sections: the paper, where a new page begins, and the headers and footers of each.

import type { Bytes } from '../../../office/binary/bytes'
import { v } from '../../docx/markup'
import { positionsAt, type WordFile } from '../stored/header'
import { longBorder, propertiesOf, shortBorder } from '../stored/property-lists'
import { isUnread } from '../stored/unread'

/**
 * Only the end is kept, since a section begins where the one before it ends.
 */
export interface Section {
  /** The place behind its last character. */
  readonly end: number
  /** What the properties of the section hold, without headers. */
  readonly xml: string
  /** The file says more of it. */
  readonly isPartial: boolean
}

/**
 * What a section has where its properties say nothing. Lengths are in twips, so the paper is 8.5
 * by 11 inches (12240 / 1440 and 15840 / 1440). The others are numbers as the file stores them:
 * begins 2 picks 'nextPage' from BEGINNINGS, and columns 0 means one column.
 */
const DEFAULTS = {
  w: 12_240,
  h: 15_840,
  left: 1800,
  right: 1800,
  top: 1440,
  bottom: 1440,
  header: 720,
  footer: 720,
  begins: 2,
  columns: 0,
  landscape: 0,
  titlePage: 0,
  gutter: 0,
  columnGap: 720,
  areAlike: 1,
  lineBetween: 0,
  align: 0,
  countsAnew: 0,
  firstNumber: 1,
  numbers: 0,
  linesBy: 0,
  lineGap: 0,
  firstLine: 0,
  linesOver: 0,
  textFlow: 0,
  isFromRight: 0,
  linesOnPages: 0,
  notesPlace: 1,
  notesAnew: 0,
  firstNote: 1,
  noteNumbers: 0,
  endnotesAnew: 0,
  firstEndnote: 1,
  endnoteNumbers: 2,
}
type Values = typeof DEFAULTS

const u8 = (bytes: Bytes, at: number) => bytes.u8(at)
const u16 = (bytes: Bytes, at: number) => bytes.u16(at)
const i16 = (bytes: Bytes, at: number) => bytes.i16(at)

/**
 * From the number of a property to the value that it sets and the way its operand is read. Top and
 * bottom are read with a sign, so 0xfc18 becomes -1000 and not 64536. Two numbers set firstNumber;
 * if a section has both, the later one in its list stays.
 */
const RULES = new Map<number, readonly [keyof Values, (bytes: Bytes, at: number) => number]>([
  [0xb01f, ['w', u16]],
  [0xb020, ['h', u16]],
  [0xb021, ['left', u16]],
  [0xb022, ['right', u16]],
  [0x9023, ['top', i16]],
  [0x9024, ['bottom', i16]],
  [0xb017, ['header', u16]],
  [0xb018, ['footer', u16]],
  [0x301d, ['landscape', u8]],
  [0x3009, ['begins', u8]],
  [0x500b, ['columns', u16]],
  [0x300a, ['titlePage', u8]],
  [0xb025, ['gutter', u16]],
  [0x900c, ['columnGap', u16]],
  [0x3005, ['areAlike', u8]],
  [0x3019, ['lineBetween', u8]],
  [0x301a, ['align', u8]],
  [0x3011, ['countsAnew', u8]],
  [0x501c, ['firstNumber', u16]],
  [0x300e, ['numbers', u8]],
  [0x5015, ['linesBy', u16]],
  [0x9016, ['lineGap', u16]],
  [0x501b, ['firstLine', u16]],
  [0x3013, ['linesOver', u8]],
  [0x7044, ['firstNumber', u16]],
  [0x5033, ['textFlow', u16]],
  [0x3228, ['isFromRight', u8]],
  [0x522f, ['linesOnPages', u16]],
  [0x303b, ['notesPlace', u8]],
  [0x303c, ['notesAnew', u8]],
  [0x503f, ['firstNote', u16]],
  [0x5040, ['noteNumbers', u16]],
  [0x303e, ['endnotesAnew', u8]],
  [0x5041, ['firstEndnote', u16]],
  [0x5042, ['endnoteNumbers', u16]],
])

/** Lines around the pages, in short and in long form. */
const SIDES = ['top', 'left', 'bottom', 'right']
/**
 * The numbers follow the order of SIDES: 0x702b is top, 0x702c left, 0x702d bottom and 0x702e
 * right, and the long form does the same from 0xd234. Another order in SIDES would put the lines
 * on the wrong sides.
 */
const LINES = new Map([
  ...SIDES.map((side, index) => [0x702b + index, [side, shortBorder]] as const),
  ...SIDES.map((side, index) => [0xd234 + index, [side, longBorder]] as const),
])

/**
 * The lowest three bits of places choose the pages, and bits 5 to 7 what the distance is counted
 * from: 0x21 gives 'firstPage' and 'page'. Without lines the result is empty, whatever places
 * says.
 */
function framesXml(lines: ReadonlyMap<string, string>, places: number): string {
  const sides = SIDES.flatMap(side => (lines.has(side) ? `<w:${side} ${lines.get(side)}/>` : []))
  const pages = ['allPages', 'firstPage', 'notFirstPage'][places & 7] ?? 'allPages'
  const from = (places >> 5) & 7 ? 'page' : 'text'
  return sides.length > 0
    ? `<w:pgBorders w:display="${pages}" w:offsetFrom="${from}">${sides.join('')}</w:pgBorders>`
    : ''
}

const NOTES_ANEW = ['continuous', 'eachSect', 'eachPage']
const NOTE_PLACES = ['sectEnd', 'pageBottom', 'beneathText']

/** What both kinds of notes say: how they count, from which number, and in which numbers. */
const countingXml = (anew: number, first: number, numbers: number, usual: string): string => {
  // A number beyond the list becomes decimal. For endnotes that is written out, as their usual
  // format is lowerRoman; for footnotes it is left unsaid.
  const format = NUMBERS[numbers] ?? 'decimal'
  return (
    (format === usual ? '' : v('numFmt', format)) +
    (first > 1 ? v('numStart', first) : '') +
    (anew ? v('numRestart', NOTES_ANEW[anew] ?? 'continuous') : '')
  )
}

function notesXml(values: Values): string {
  // Place 1 is the usual one and stays unsaid. In WordprocessingML pos has to stand before the
  // elements that tell how notes count.
  const place = values.notesPlace === 1 ? '' : v('pos', NOTE_PLACES[values.notesPlace] ?? 'pageBottom')
  const notes = place + countingXml(values.notesAnew, values.firstNote, values.noteNumbers, 'decimal')
  const { endnotesAnew, firstEndnote, endnoteNumbers } = values
  const endnotes = countingXml(endnotesAnew, firstEndnote, endnoteNumbers, 'lowerRoman')
  return (
    (notes && `<w:footnotePr>${notes}</w:footnotePr>`) +
    (endnotes && `<w:endnotePr>${endnotes}</w:endnotePr>`)
  )
}

const BEGINNINGS = ['continuous', 'nextColumn', 'nextPage', 'evenPage', 'oddPage']

const ALIGNMENTS = ['top', 'center', 'both', 'bottom']
/**
 * Number 2 has no name here and falls back to 'lrTb', as do numbers beyond the list.
 */
const FLOWS = ['lrTb', 'tbRl', undefined, 'btLr', 'lrTbV', 'tbRlV']
const COUNTED_BY = ['newPage', 'newSection', 'continuous']
const NUMBERS = ['decimal', 'upperRoman', 'lowerRoman', 'upperLetter', 'lowerLetter']

/** Columns that aren't alike say their width and the space behind them. */
type OwnColumns = Record<'width' | 'gap', Map<number, number>>
/**
 * The operand of both is one byte with the number of the column, from 0, and two bytes with the
 * length.
 */
const OWN_COLUMNS = new Map<number, keyof OwnColumns>([
  [0xf203, 'width'],
  [0xf204, 'gap'],
])

function columnsXml({ columns, columnGap, lineBetween, areAlike }: Values, own: OwnColumns): string {
  const line = lineBetween ? ' w:sep="1"' : ''
  // columns is one less than the number of columns. Own widths count only if there are enough of
  // them: columns 2 needs three, and with two the columns become equal and share the common gap.
  if (areAlike || own.width.size <= columns)
    return `<w:cols w:num="${columns + 1}" w:space="${columnGap}"${line}/>`
  const each = Array.from(
    { length: columns + 1 },
    (_, at) => `<w:col w:w="${own.width.get(at) ?? 0}" w:space="${own.gap.get(at) ?? 0}"/>`,
  )
  return `<w:cols w:num="${columns + 1}" w:equalWidth="0"${line}>${each.join('')}</w:cols>`
}

/**
 * The first number matters only where counting begins anew: with countsAnew 0 a firstNumber of 5
 * is dropped. Format 0, decimal, stays unsaid.
 */
const numbersXml = ({ countsAnew, firstNumber, numbers }: Values): string => {
  const kind = numbers ? ` w:fmt="${NUMBERS[numbers] ?? 'decimal'}"` : ''
  const start = countsAnew ? ` w:start="${firstNumber}"` : ''
  return kind || start ? `<w:pgNumType${kind}${start}/>` : ''
}

/** Numbers beside the lines of the text. */
const linesXml = ({ linesBy, lineGap, firstLine, linesOver }: Values): string =>
  linesBy
    ? `<w:lnNumType w:countBy="${linesBy}" w:start="${firstLine}" w:distance="${lineGap}" ` +
      `w:restart="${COUNTED_BY[linesOver] ?? 'newPage'}"/>`
    : ''

/**
 * A record of the table has 12 bytes and holds, 2 bytes in, the place of the properties in the
 * main stream: two bytes of length, then the list. All of them are gathered before any markup is
 * made, because one element may need several.
 */
export function readSections(file: WordFile): Section[] {
  const { main, tables } = file
  const positions = positionsAt(tables, file.place('sections'), 12)
  return Array.from({ length: positions.count }, (_, index) => {
    // A fresh copy for each section, so nothing is handed on from the one before and DEFAULTS
    // stays as it is.
    const values = { ...DEFAULTS }
    const frame = new Map<string, string>()
    const columns: OwnColumns = { width: new Map(), gap: new Map() }
    let isPartial = false
    const place = tables.u32(positions.record(index) + 2)
    // This place stands for a section without properties, which keeps the defaults.
    if (place !== 0xffffffff) {
      const { bytes, properties } = propertiesOf(main.part(place + 2, main.u16(place)))
      for (const property of properties) {
        const { name, at } = property
        const [rule, line, column] = [RULES.get(name), LINES.get(name), OWN_COLUMNS.get(name)]
        // The three tables share no number, so the order of these questions is free. A later
        // property overwrites an earlier one of the same name. Once one of the others has made the
        // section partial, it stays so.
        if (rule) values[rule[0]] = rule[1](bytes, at)
        else if (line) frame.set(line[0], line[1](bytes, at))
        else if (column) columns[column].set(bytes.u8(at), bytes.u16(at + 1))
        else isPartial ||= isUnread('section', bytes, property)
      }
    }
    // The elements below stand in the order that WordprocessingML prescribes for a section, so a
    // new one has to go in at its own spot and not simply at the end.
    const { w, h, landscape, top, right, bottom, left, header, footer, begins, titlePage, gutter } = values
    return {
      end: positions.position(index + 1),
      isPartial,
      xml:
        notesXml(values) +
        v('type', BEGINNINGS[begins] ?? 'nextPage') +
        `<w:pgSz w:w="${w}" w:h="${h}"${landscape === 2 ? ' w:orient="landscape"' : ''}/>` +
        `<w:pgMar w:top="${top}" w:right="${right}" w:bottom="${bottom}" w:left="${left}" w:header="${header}" w:footer="${footer}" w:gutter="${gutter}"/>` +
        `${framesXml(frame, values.linesOnPages)}${linesXml(values)}${numbersXml(values)}${columnsXml(values, columns)}` +
        `${v('vAlign', ALIGNMENTS[values.align] ?? 'top')}${titlePage ? '<w:titlePg/>' : ''}` +
        (values.textFlow ? v('textDirection', FLOWS[values.textFlow] ?? 'lrTb') : '') +
        (values.isFromRight ? '<w:bidi/>' : ''),
    }
  })
}

/** Behind the separators of notes, six texts stand for each section. */
const SEPARATORS = 6
/**
 * In the order in which the file keeps the texts of a section; headerTexts reckons with the index.
 */
const HEADERS = [
  ['header', 'even'],
  ['header', 'default'],
  ['footer', 'even'],
  ['footer', 'default'],
  ['header', 'first'],
  ['footer', 'first'],
] as const

/**
 * Both places are counted in the whole text, not from the start of the headers, and the one in to
 * is behind the last character handed on.
 */
export interface HeaderText {
  readonly kind: 'header' | 'footer'
  readonly type: 'even' | 'default' | 'first'
  readonly from: number
  readonly to: number
}

/** The headers and footers that a section has of its own; others go on from the section before it. */
export function headerTexts(file: WordFile, section: number): HeaderText[] {
  const { tables } = file
  const { at, length } = file.place('headers')
  const [start] = file.parts.headers
  // Between n + 1 places lie n texts: 52 bytes are 13 places and 12 texts. This bound also keeps
  // the place at story + 1 inside the table.
  const count = Math.floor(length / 4) - 1
  return HEADERS.flatMap(([kind, type], index) => {
    // The default header of the second section is text 6 + 1 * 6 + 1 = 13.
    const story = SEPARATORS + section * HEADERS.length + index
    if (story >= count) return []
    const [from, to] = [tables.u32(at + story * 4), tables.u32(at + (story + 1) * 4)]
    // It ends with one more mark than it shows.
    return to - from > 1 ? [{ kind, type, from: start + from, to: start + to - 1 }] : []
  })
}
