// Pictures over the cells of a binary workbook. The common part of the file holds them, the drawing of each sheet says which
// one stands where. Both come in pieces with other records between.
import { type Bytes, bytesOf } from '../../office/binary/bytes'
import { picturesOf } from '../../office/binary/drawing/pictures'
import { propertiesIn } from '../../office/binary/drawing/properties'
import { childOf, type DrawingRecord, recordsIn } from '../../office/binary/drawing/records'
import type { SheetRecord } from './records'

/** A corner in a cell; `x` and `y` are parts of its width and height. */
export interface PictureCorner {
  readonly r: number
  readonly c: number
  readonly x: number
  readonly y: number
}

export interface SheetPicture {
  readonly data: Uint8Array
  readonly from: PictureCorner
  readonly to: PictureCorner
  readonly moves: 'twoCell' | 'oneCell' | 'absolute'
}

export const [PICTURES, DRAWING, CONTINUED] = [0x00eb, 0x00ec, 0x003c]

/** Joins the pieces of a drawing as they come by. */
export function pieces(type: number) {
  const parts: Uint8Array[] = []
  let isOpen = false
  return {
    read(bytes: Bytes, record: SheetRecord): void {
      isOpen = record.type === type || (isOpen && record.type === CONTINUED)
      if (isOpen) parts.push(bytes.part(record.at, record.size))
    },
    joined(): Bytes {
      const whole = new Uint8Array(parts.reduce((sum, part) => sum + part.length, 0))
      let at = 0
      for (const part of parts) {
        whole.set(part, at)
        at += part.length
      }
      return bytesOf(whole)
    },
  }
}

const [GROUP, SHAPE, FLAGS, ANCHOR, PICTURE] = [0xf003, 0xf004, 0xf00a, 0xf010, 260]
const DELETED = 8

export function picturesOn(drawing: Bytes, common: Bytes): SheetPicture[] {
  const pictures = picturesOf(common, recordsIn(common, 0)[0])
  const found: SheetPicture[] = []
  const walk = ({ from, to }: DrawingRecord): void => {
    for (const record of recordsIn(drawing, from, to)) {
      if (record.type === GROUP) walk(record)
      if (record.type !== SHAPE) continue
      const flags = drawing.u32((childOf(drawing, record, FLAGS)?.from ?? -8) + 4)
      const anchor = childOf(drawing, record, ANCHOR)
      const data = pictures(propertiesIn(drawing, record).value(PICTURE) ?? 0)
      if (data && anchor && !(flags & DELETED)) found.push({ data, ...placeAt(drawing, anchor.from) })
    }
  }
  for (const record of recordsIn(drawing, 0)) walk(record)
  return found
}

function placeAt(bytes: Bytes, at: number): Omit<SheetPicture, 'data'> {
  const corner = (start: number): PictureCorner => ({
    c: bytes.u16(start),
    x: Math.min(1, bytes.u16(start + 2) / 1024),
    r: bytes.u16(start + 4),
    y: Math.min(1, bytes.u16(start + 6) / 256),
  })
  const moves = ({ 0: 'twoCell', 2: 'oneCell' } as const)[bytes.u16(at)] ?? 'absolute'
  return { from: corner(at + 2), to: corner(at + 10), moves }
}
