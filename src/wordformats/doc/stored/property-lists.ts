// All formatting of a Word file is lists of changes: a number that names the property and tells how long the value
// is, then the value. Later ones win.
import { type Bytes, bytesOf } from '../../../office/binary/bytes'

export interface Property {
  readonly name: number
  /** Its value: where it begins in the list, behind a length of its own, and how long it is. */
  readonly at: number
  readonly size: number
}

const SIZES = [1, 1, 2, 4, 2, 2, 0, 3]
const [TABLE_DEFINITION, TABS] = [0xd608, 0xc615]

export function propertiesOf(list: Uint8Array): { bytes: Bytes; properties: Property[] } {
  const bytes = bytesOf(list)
  const properties: Property[] = []
  for (let at = 0; at + 2 < list.length; ) {
    const name = bytes.u16(at)
    const kind = name >> 13
    let start = at + 2
    let size = SIZES[kind] ?? 0
    if (name === TABLE_DEFINITION) {
      // It counts one too many.
      size = Math.max(0, bytes.u16(start) - 1)
      start += 2
    } else if (kind === 6) {
      size = bytes.u8(start)
      start += 1
      if (name === TABS && size === 255) {
        const deleted = bytes.u8(start)
        size = 2 + 4 * deleted + 3 * bytes.u8(start + 1 + 4 * deleted)
      }
    }
    properties.push({ name, at: start, size })
    at = start + size
  }
  return { bytes, properties }
}

const hex = (number: number): string => number.toString(16).padStart(2, '0')

/** The colours that have numbers; 0 is automatic. */
const COLOURS =
  'auto 000000 0000ff 00ffff 00ff00 ff00ff ff0000 ffff00 ffffff 000080 008080 008000 800080 800000 808000 808080 c0c0c0'.split(
    ' ',
  )
export const colourNumber = (number: number): string => COLOURS[number] ?? 'auto'

/** A colour of three bytes; the fourth says that it is automatic. */
export const colourAt = (bytes: Bytes, at: number): string =>
  bytes.u8(at + 3) === 0xff ? 'auto' : hex(bytes.u8(at)) + hex(bytes.u8(at + 1)) + hex(bytes.u8(at + 2))

/** How much of the pattern's colour a pattern shows, in percent. */
const PATTERNS = [0, 100, 5, 10, 20, 25, 30, 40, 50, 60, 70, 75, 80, 90]

/** One colour for pattern and ground together; undefined for none. */
function mixed(pattern: number, front: string, ground: string): string | undefined {
  const share = PATTERNS[pattern] ?? (pattern >= 35 && pattern <= 61 ? (pattern - 34) * 3.5 : 30)
  if (share === 0) return ground === 'auto' ? undefined : ground
  const parts = (colour: string, usual: string) =>
    (colour === 'auto' ? usual : colour).match(/../g)?.map(part => Number.parseInt(part, 16)) ?? []
  const [a, b] = [parts(front, '000000'), parts(ground, 'ffffff')]
  return a
    .map((part, index) => hex(Math.round((part * share + (b[index] ?? 0) * (100 - share)) / 100)))
    .join('')
}

export function shortShading(value: number): string | undefined {
  if (value === 0xffff) return undefined
  return mixed(value >> 10, colourNumber(value & 31), colourNumber((value >> 5) & 31))
}

export const longShading = (bytes: Bytes, at: number): string | undefined =>
  mixed(bytes.u16(at + 8), colourAt(bytes, at), colourAt(bytes, at + 4))

/** Lines by their numbers; those that aren't here are single. */
const LINES = new Map(
  (
    '2thick 3double 6dotted 7dashed 8dotDash 9dotDotDash 10triple 11thinThickSmallGap 12thickThinSmallGap ' +
    '13thinThickThinSmallGap 14thinThickMediumGap 15thickThinMediumGap 16thinThickThinMediumGap 17thinThickLargeGap ' +
    '18thickThinLargeGap 19thinThickThinLargeGap 20wave 21doubleWave 22dashSmallGap 23dashDotStroked 24threeDEmboss ' +
    '25threeDEngrave 26outset 27inset'
  )
    .split(' ')
    .map(line => [Number.parseInt(line, 10), line.replace(/^\d+/, '')]),
)

const line = (kind: number, eighths: number, colour: string, room: number): string =>
  kind === 0 || kind === 255
    ? 'w:val="nil"'
    : `w:val="${LINES.get(kind) ?? 'single'}" w:sz="${eighths}" w:space="${room & 31}" w:color="${colour}"`

/** The attributes of a border in 4 bytes; all ones mean none. */
export const shortBorder = (bytes: Bytes, at: number): string =>
  bytes.u32(at) === 0xffffffff
    ? 'w:val="nil"'
    : line(bytes.u8(at + 1), bytes.u8(at), colourNumber(bytes.u8(at + 2)), bytes.u8(at + 3))

/** The same in 8 bytes. */
export const longBorder = (bytes: Bytes, at: number): string =>
  line(bytes.u8(at + 5), bytes.u8(at + 4), colourAt(bytes, at), bytes.u8(at + 6))
