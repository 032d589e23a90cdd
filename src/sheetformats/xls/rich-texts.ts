// Texts of a binary workbook of which a part looks different. All texts stand in one record, which goes on in others when it
// is full: a text may be cut anywhere, and says anew then how wide its letters are.

import type { Bytes } from '../../office/binary/bytes'
import type { CellStyle } from '../../workbook/workbook'
import { partXml } from '../looks/part-xml'
import { recordsOf, type SheetRecord } from './records'

const [TEXTS, CONTINUED, TEXT_CELL] = [0x00fc, 0x003c, 0x00fd]
const [WIDE, MORE, RICH] = [1, 4, 8]

/** Where texts go on: the records in which they stand, one behind the other. */
export function textRecords() {
  const found: SheetRecord[] = []
  let isOpen = false
  return {
    found,
    read(record: SheetRecord): void {
      isOpen = record.type === TEXTS || (isOpen && record.type === CONTINUED)
      if (isOpen) found.push(record)
    },
  }
}

/** The XML of the texts in parts, by the numbers that cells name. `fontOf` gives the font with a number. */
export function richTexts(
  bytes: Bytes,
  records: readonly SheetRecord[],
  fontOf: (number: number) => CellStyle,
): Map<number, string> {
  const found = new Map<number, string>()
  const [first] = records
  if (!first) return found
  let [index, at] = [0, first.at + 8]
  const end = (): number => (records[index]?.at ?? 0) + (records[index]?.size ?? 0)
  /** Steps into the next record where one ends. */
  const settle = (): void => {
    while (at >= end() && index < records.length - 1) at = records[++index]?.at ?? 0
  }
  const skip = (length: number): void => {
    for (let left = length; left > 0; ) {
      settle()
      const step = Math.min(left, end() - at)
      if (step <= 0) return
      at += step
      left -= step
    }
  }
  const letters = (count: number, isWide: boolean): string => {
    let text = ''
    let wide = isWide
    while (text.length < count) {
      if (at >= end()) {
        if (index >= records.length - 1) return text
        at = records[++index]?.at ?? 0
        wide = (bytes.u8(at++) & WIDE) === 1
      }
      const part = Math.min(count - text.length, Math.floor((end() - at) / (wide ? 2 : 1)))
      if (part <= 0) return text
      text += wide ? bytes.text(at, part) : String.fromCharCode(...bytes.part(at, part))
      at += part * (wide ? 2 : 1)
    }
    return text
  }
  const count = bytes.u32(first.at + 4)
  for (let number = 0; number < count; number++) {
    settle()
    if (at >= end()) break
    const [length, flags] = [bytes.u16(at), bytes.u8(at + 2)]
    at += 3
    const runs = flags & RICH ? bytes.u16(at) : 0
    if (flags & RICH) at += 2
    const more = flags & MORE ? bytes.u32(at) : 0
    if (flags & MORE) at += 4
    const text = letters(length, (flags & WIDE) === 1)
    const parts: [from: number, font: number][] = []
    for (let i = 0; i < runs; i++) {
      settle()
      parts.push([bytes.u16(at), bytes.u16(at + 2)])
      skip(4)
    }
    skip(more)
    if (parts.length > 0) found.set(number, partsXml(text, parts, fontOf))
  }
  return found
}

/** Up to the first part a text looks as its cell does. */
function partsXml(
  text: string,
  parts: readonly (readonly [from: number, font: number])[],
  fontOf: (number: number) => CellStyle,
): string {
  const runs = [...(parts[0]?.[0] ? [[0, undefined] as const] : []), ...parts]
  return runs
    .map(([from, font], i) => {
      const piece = text.slice(from, runs[i + 1]?.[0])
      return piece && partXml(piece, font === undefined ? undefined : fontOf(font))
    })
    .join('')
}

/** The cells of a sheet, whose part begins at a place, that hold such texts. */
export function richCells(
  bytes: Bytes,
  start: number,
  texts: ReadonlyMap<number, string>,
): { r: number; c: number; xml: string }[] {
  if (texts.size === 0) return []
  const found: { r: number; c: number; xml: string }[] = []
  for (const { type, at } of recordsOf(bytes, start)) {
    const xml = type === TEXT_CELL ? texts.get(bytes.u32(at + 6)) : undefined
    if (xml) found.push({ r: bytes.u16(at), c: bytes.u16(at + 2), xml })
  }
  return found
}
