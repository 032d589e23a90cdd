// Sections: the paper, where a new page begins, and the headers and footers of each.

import type { Bytes } from '../../../office/binary/bytes'
import { v } from '../../docx/markup'
import { positionsAt, type WordFile } from '../stored/header'
import { propertiesOf } from '../stored/property-lists'

export interface Section {
  /** The place behind its last character. */
  readonly end: number
  /** What the properties of the section hold, without headers. */
  readonly xml: string
}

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
  lineBetween: 0,
  align: 0,
  countsAnew: 0,
  firstNumber: 1,
  numbers: 0,
  linesBy: 0,
  lineGap: 0,
  firstLine: 0,
  linesOver: 0,
}
type Values = typeof DEFAULTS

const u8 = (bytes: Bytes, at: number) => bytes.u8(at)
const u16 = (bytes: Bytes, at: number) => bytes.u16(at)
const i16 = (bytes: Bytes, at: number) => bytes.i16(at)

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
  [0x3019, ['lineBetween', u8]],
  [0x301a, ['align', u8]],
  [0x3011, ['countsAnew', u8]],
  [0x501c, ['firstNumber', u16]],
  [0x300e, ['numbers', u8]],
  [0x5015, ['linesBy', u16]],
  [0x9016, ['lineGap', u16]],
  [0x501b, ['firstLine', u16]],
  [0x3013, ['linesOver', u8]],
])

const BEGINNINGS = ['continuous', 'nextColumn', 'nextPage', 'evenPage', 'oddPage']

const ALIGNMENTS = ['top', 'center', 'both', 'bottom']
const COUNTED_BY = ['newPage', 'newSection', 'continuous']
const NUMBERS = ['decimal', 'upperRoman', 'lowerRoman', 'upperLetter', 'lowerLetter']

const columnsXml = ({ columns, columnGap, lineBetween }: Values): string =>
  `<w:cols w:num="${columns + 1}" w:space="${columnGap}"${lineBetween ? ' w:sep="1"' : ''}/>`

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

export function readSections(file: WordFile): Section[] {
  const { main, tables } = file
  const positions = positionsAt(tables, file.place('sections'), 12)
  return Array.from({ length: positions.count }, (_, index) => {
    const values = { ...DEFAULTS }
    const place = tables.u32(positions.record(index) + 2)
    if (place !== 0xffffffff) {
      const { bytes, properties } = propertiesOf(main.part(place + 2, main.u16(place)))
      for (const { name, at } of properties) {
        const rule = RULES.get(name)
        if (rule) values[rule[0]] = rule[1](bytes, at)
      }
    }
    const { w, h, landscape, top, right, bottom, left, header, footer, begins, titlePage, gutter } = values
    return {
      end: positions.position(index + 1),
      xml:
        v('type', BEGINNINGS[begins] ?? 'nextPage') +
        `<w:pgSz w:w="${w}" w:h="${h}"${landscape === 2 ? ' w:orient="landscape"' : ''}/>` +
        `<w:pgMar w:top="${top}" w:right="${right}" w:bottom="${bottom}" w:left="${left}" w:header="${header}" w:footer="${footer}" w:gutter="${gutter}"/>` +
        `${linesXml(values)}${numbersXml(values)}${columnsXml(values)}` +
        `${v('vAlign', ALIGNMENTS[values.align] ?? 'top')}${titlePage ? '<w:titlePg/>' : ''}`,
    }
  })
}

/** Behind the separators of notes, six texts stand for each section. */
const SEPARATORS = 6
const HEADERS = [
  ['header', 'even'],
  ['header', 'default'],
  ['footer', 'even'],
  ['footer', 'default'],
  ['header', 'first'],
  ['footer', 'first'],
] as const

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
  const count = Math.floor(length / 4) - 1
  return HEADERS.flatMap(([kind, type], index) => {
    const story = SEPARATORS + section * HEADERS.length + index
    if (story >= count) return []
    const [from, to] = [tables.u32(at + story * 4), tables.u32(at + (story + 1) * 4)]
    // It ends with one more mark than it shows.
    return to - from > 1 ? [{ kind, type, from: start + from, to: start + to - 1 }] : []
  })
}
