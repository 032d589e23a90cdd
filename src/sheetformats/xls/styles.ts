// Fonts, colours and cell formats of a binary workbook as the styles of cells.

import type { Bytes } from '../../office/binary/bytes'
import type { CellStyle, FileLook, FileMark, NamedStyle } from '../../workbook/workbook'
import { beyondStyle } from './beyond-styles'
import { createNamedStyleReader } from './named-styles'
import { type SheetRecord, textAt } from './records'

/** Colours 8 to 63 where the file has no palette of its own. */
const PALETTE = (
  '000000 ffffff ff0000 00ff00 0000ff ffff00 ff00ff 00ffff 800000 008000 000080 808000 800080 008080 c0c0c0 808080 ' +
  '9999ff 993366 ffffcc ccffff 660066 ff8080 0066cc ccccff 000080 ff00ff ffff00 00ffff 800080 800000 008080 0000ff ' +
  '00ccff ccffff ccffcc ffff99 99ccff ff99cc cc99ff ffcc99 3366ff 33cccc 99cc00 ffcc00 ff9900 ff6600 666699 969696 ' +
  '003366 339966 003300 333300 993300 993366 333399 333333'
).split(' ')
const FIRST = PALETTE.slice(0, 8)
const OWN_FROM = 8

export interface Font {
  readonly style: CellStyle
  readonly colour: number
  /** How it is underlined, raised or lowered, as newer files say it. */
  readonly file?: FileLook['font']
}

/** Gathers what the common part of the file says of looks. */
export interface StyleReader {
  read(record: SheetRecord): void
  /** The styles by the numbers that cells give. */
  styles(): CellStyle[]
  /** The codes of their number formats, by the same numbers. Those that every program has are told by number. */
  codes(): (string | number)[]
  colour(number: number): string | undefined
  /** The look of letters in the font with a number. */
  font(number: number): CellStyle
  /** The named styles, but for the usual one. */
  named(looks: readonly CellStyle[]): NamedStyle[]
}

/** What a format says of itself: it is one of a named style, its formula is hidden, its text was typed behind an apostrophe. */
const IS_STYLE = 4
const MARKS: readonly FileMark[] = ['hidden', 'quotePrefix']

const [FONT, FORMAT, PALETTE_RECORD, ADDITION, CODE] = [0x0031, 0x00e0, 0x0092, 0x087d, 0x041e]

export function createStyleReader(bytes: Bytes): StyleReader {
  const fonts: Font[] = []
  const formats: number[] = []
  /** Plain colours that newer programs add to a format, by the format and what they are for. */
  const exact = new Map<string, string>()
  const codes = new Map<number, string>()
  const named = createNamedStyleReader(bytes)
  let palette = PALETTE

  /** Undefined for the automatic colours. */
  const colour = (number: number): string | undefined => {
    const found = number < OWN_FROM ? FIRST[number] : palette[number - OWN_FROM]
    return found && `#${found}`
  }

  /** There is no font number 4. */
  const fontAt = (number: number): Font | undefined => fonts[number > 4 ? number - 1 : number]

  function styleOf(format: number, at: number): CellStyle {
    const font = fontAt(bytes.u16(at))
    const own = (what: number) => exact.get(`${format} ${what}`)
    const fc = own(13) ?? colour(font?.colour ?? 0x7fff)
    const pattern = bytes.u32(at + 14) >>> 26
    const bg = pattern === 1 ? (own(4) ?? colour(bytes.u16(at + 18) & 127)) : undefined
    const alignment = bytes.u8(at + 6)
    const al = ([undefined, 'left', 'center', 'right'] as const)[alignment & 7]
    const va = (['t', 'm'] as const)[(alignment >> 4) & 7]
    const lines = bytes.u16(at + 10)
    const bd = bordersOf(lines)
    const flags = bytes.u16(at + 4)
    const name = flags & IS_STYLE ? undefined : named.nameOf(flags >> 4)
    const marks = MARKS.filter((_, bit) => flags & (2 << (bit * 2)))
    const file: FileLook = {
      ...beyondStyle(bytes, at, { bd: bd ?? {}, bg, font, colour, own }),
      ...(name && { style: name }),
      ...(marks.length > 0 && { marks }),
    }
    return {
      ...font?.style,
      ...(fc && fc !== '#000000' && { fc }),
      ...(bg && { bg }),
      ...(al && { al }),
      ...(va && { va }),
      ...(alignment & 8 && { wrap: true }),
      ...(bd && { bd }),
      ...(!(flags & 1) && { unlocked: true }),
      ...(Object.keys(file).length > 0 && { file }),
    }
  }

  return {
    read(record) {
      const { type, at, size } = record
      named.read(record)
      if (type === FONT) fonts.push(readFont(bytes, at))
      else if (type === FORMAT) formats.push(at)
      else if (type === CODE) codes.set(bytes.u16(at), textAt(bytes, at + 4, bytes.u16(at + 2)))
      else if (type === PALETTE_RECORD)
        palette = Array.from({ length: Math.min(bytes.u16(at), 56) }, (_, index) =>
          hexAt(bytes, at + 2 + index * 4),
        )
      else if (type === ADDITION) readAddition(bytes, at, at + size, exact)
    },
    named: looks => named.styles(looks, formats),
    styles: () => formats.map((at, format) => styleOf(format, at)),
    codes: () =>
      formats.map(at => {
        const number = bytes.u16(at + 2)
        return codes.get(number) ?? number
      }),
    colour,
    font(number) {
      const font = fontAt(number)
      const fc = colour(font?.colour ?? 0x7fff)
      return { ...font?.style, ...(fc && { fc }), ...(font?.file && { file: { font: font.file } }) }
    },
  }
}

const hexAt = (bytes: Bytes, at: number): string =>
  [0, 1, 2]
    .map(part =>
      bytes
        .u8(at + part)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')

const BOLD = 600
/** Those that aren't a plain line. */
const UNDERLINES: Readonly<Record<number, string>> = {
  2: 'double',
  33: 'singleAccounting',
  34: 'doubleAccounting',
}
const [ITALIC, STRIKE] = [2, 8]

function readFont(bytes: Bytes, at: number): Font {
  const size = bytes.u16(at) / 20
  const flags = bytes.u16(at + 2)
  const ff = textAt(bytes, at + 15, bytes.u8(at + 14))
  const [u, vertAlign] = [
    UNDERLINES[bytes.u8(at + 10)],
    [undefined, 'superscript', 'subscript'][bytes.u16(at + 8)],
  ]
  return {
    ...((u || vertAlign) && { file: { ...(u && { u }), ...(vertAlign && { vertAlign }) } }),
    colour: bytes.u16(at + 4),
    style: {
      ...(bytes.u16(at + 6) >= BOLD && { b: true }),
      ...(flags & ITALIC && { i: true }),
      ...(bytes.u8(at + 10) && { u: true }),
      ...(flags & STRIKE && { st: true }),
      ...(size && size !== 11 && { fs: size }),
      ...(ff && ff !== 'Calibri' && { ff }),
    },
  }
}

/** Widths by which lines are drawn here, by their styles: thin, medium, double. */
const LINES = [0, 1, 2, 1, 1, 2, 3, 1, 2, 1, 2, 1, 2, 2] as const

function bordersOf(styles: number): CellStyle['bd'] {
  const bd: NonNullable<CellStyle['bd']> = {}
  for (const [index, side] of (['l', 'r', 't', 'b'] as const).entries()) {
    const line = LINES[(styles >> (index * 4)) & 15]
    if (line) bd[side] = line
  }
  return Object.keys(bd).length > 0 ? bd : undefined
}

const PLAIN = 2

/** The palette only comes near to the colours of newer programs: these are the exact ones. */
function readAddition(bytes: Bytes, start: number, end: number, exact: Map<string, string>): void {
  const format = bytes.u16(start + 14)
  let at = start + 20
  for (let count = bytes.u16(start + 18); count > 0 && at + 4 <= end; count--) {
    const [what, size] = [bytes.u16(at), bytes.u16(at + 2)]
    if (bytes.u16(at + 4) === PLAIN && bytes.i16(at + 6) === 0)
      exact.set(`${format} ${what}`, `#${hexAt(bytes, at + 8)}`)
    at += Math.max(4, size)
  }
}
