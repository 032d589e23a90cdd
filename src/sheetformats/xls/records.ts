// A binary workbook is a row of records. The first part holds what all sheets share, then each sheet has a part of
// its own; charts inside of sheets are parts in parts and are passed over.
import type { Bytes } from '../../office/binary/bytes'

export interface SheetRecord {
  readonly type: number
  readonly at: number
  readonly size: number
}

const [BEGIN, END] = [0x0809, 0x000a]

/** The records of the part that begins at a place. A cut file ends where it ends. */
export function* recordsOf(bytes: Bytes, start: number): Generator<SheetRecord> {
  let depth = 0
  for (let at = start; at >= 0 && at + 4 <= bytes.length; ) {
    const type = bytes.u16(at)
    const size = Math.min(bytes.u16(at + 2), bytes.length - at - 4)
    if (type === BEGIN) depth++
    else if (type === END && --depth <= 0) return
    else if (depth === 1) yield { type, at: at + 4, size }
    at += 4 + size
  }
}

/** A text with its flags: 8 or 16 bits for each letter. */
export function textAt(bytes: Bytes, at: number, letters: number): string {
  const wide = (bytes.u8(at) & 1) === 1
  return wide ? bytes.text(at + 1, letters) : String.fromCharCode(...bytes.part(at + 1, letters))
}
