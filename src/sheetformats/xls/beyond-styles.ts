// What a cell format says of looks beyond what the sheet draws, in the words of newer files: kinds and colours of lines,
// patterns, turned and indented texts.
import type { Bytes } from '../../office/binary/bytes'
import { type CellLine, colorXml, isPlainLine, linesXml } from '../../office/cell-lines'
import type { CellStyle, FileLook } from '../../workbook/workbook'
import type { Font } from './styles'

/**
 * Places in the list are the four-bit line codes of a format, so the order must not change. Code 0
 * is no line; codes 14 and 15 have no entry and fall back to 'thin' in `borderOf`.
 */
const LINES = [
  '',
  'thin',
  'medium',
  'dashed',
  'dotted',
  'thick',
  'double',
  'hair',
  'mediumDashed',
  'dashDot',
  'mediumDashDot',
  'dashDotDot',
  'mediumDashDotDot',
  'slantDashDot',
]
const PATTERNS = [
  'none',
  'solid',
  'mediumGray',
  'darkGray',
  'lightGray',
  'darkHorizontal',
  'darkVertical',
  'darkDown',
  'darkUp',
  'darkGrid',
  'darkTrellis',
  'lightHorizontal',
  'lightVertical',
  'lightDown',
  'lightUp',
  'lightGrid',
  'lightTrellis',
  'gray125',
  'gray0625',
]
/** Those that the sheet knows are left out. */
const [ACROSS, UPRIGHT] = [
  ['', '', '', '', 'fill', 'justify', 'centerContinuous', 'distributed'],
  ['', '', '', 'justify', 'distributed'],
]

interface Known {
  bd: NonNullable<CellStyle['bd']>
  bg: string | undefined
  font: Font | undefined
  colour(number: number): string | undefined
  /** Colours that newer programs add, by what they are for. */
  own(what: number): string | undefined
}

/**
 * Parts with nothing to add are left out instead of being set to undefined, so a plain format
 * gives an empty object.
 */
export function beyondStyle(bytes: Bytes, at: number, known: Known): FileLook {
  const [border, fill, alignment] = [
    borderOf(bytes, at, known),
    fillOf(bytes, at, known),
    alignmentOf(bytes, at),
  ]
  const { file: font } = known.font ?? {}
  return {
    ...(border && { border }),
    ...(fill && { fill }),
    ...(font && { font }),
    ...(alignment && { alignment }),
  }
}

function borderOf(bytes: Bytes, at: number, { bd, colour, own }: Known): FileLook['border'] {
  const [left, right] = [bytes.u32(at + 10), bytes.u32(at + 14)]
  // Each row holds a side, its four-bit line code, its seven-bit colour number and the number by
  // which `own` knows that colour. The diagonal's code counts only when one of the two top bits
  // says which way it runs.
  const sides = [
    ['left', left & 15, (left >> 16) & 127, 9],
    ['right', (left >> 4) & 15, (left >> 23) & 127, 10],
    ['top', (left >> 8) & 15, right & 127, 7],
    ['bottom', (left >> 12) & 15, (right >> 7) & 127, 8],
    ['diagonal', left >>> 30 ? (right >> 21) & 15 : 0, (right >> 14) & 127, 11],
  ] as const
  // A colour from `own` goes before the numbered one.
  const lines = sides.map(
    ([side, line, number, addition]): CellLine => ({
      side,
      style: LINES[line] ?? 'thin',
      color: own(addition) ?? colour(number),
    }),
  )
  if (lines.every(isPlainLine)) return undefined
  const [down, up] = [left & 0x40000000 ? ' diagonalDown="1"' : '', left >>> 31 ? ' diagonalUp="1"' : '']
  return { of: JSON.stringify(bd), xml: linesXml(lines, up + down) }
}

function fillOf(bytes: Bytes, at: number, { bg, colour, own }: Known): FileLook['fill'] {
  const pattern = bytes.u32(at + 14) >>> 26
  // Two colour numbers of seven bits share these bytes: 13 | (12 << 7) is 1549, which gives 13 in
  // front and 12 behind.
  const colours = bytes.u16(at + 18)
  // Patterns 0 and 1, none and solid, aren't told here, nor are numbers past the end of the list.
  if (pattern < 2 || !PATTERNS[pattern]) return undefined
  const [front, ground] = [own(4) ?? colour(colours & 127), own(5) ?? colour((colours >> 7) & 127)]
  return {
    of: bg ?? '',
    xml: `<fill><patternFill patternType="${PATTERNS[pattern]}">${colorXml('fgColor', front)}${colorXml('bgColor', ground)}</patternFill></fill>`,
  }
}

function alignmentOf(bytes: Bytes, at: number): FileLook['alignment'] {
  const [places, turn, more] = [bytes.u8(at + 6), bytes.u8(at + 7), bytes.u8(at + 8)]
  const said = {
    horizontal: ACROSS[places & 7],
    vertical: UPRIGHT[(places >> 4) & 7],
    textRotation: turn && String(turn),
    indent: more & 15 && String(more & 15),
    shrinkToFit: more & 16 && '1',
    readingOrder: more >> 6 && String(more >> 6),
  }
  // Zeros, empty names and numbers past a list's end are falsy and fall out here. With 0x21, 90
  // and 2 in the three bytes, only textRotation '90' and indent '2' stay.
  const found = Object.entries(said).flatMap(([name, value]) => (value ? [[name, value] as const] : []))
  return found.length > 0 ? Object.fromEntries(found) : undefined
}
