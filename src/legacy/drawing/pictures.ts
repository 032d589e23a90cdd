// Pictures as the drawing layer keeps them: a record with ids of its own before the file.
import { pictureType } from '../../ooxml/pictures'
import type { Bytes } from '../bytes'
import { type DrawingRecord, recordsIn } from './records'

/** Instances of picture records that have one id; others have two. */
const ONE_ID = new Set([0x3d4, 0x216, 0x542, 0x46a, 0x6e2, 0x6e0, 0x7a8, 0x6e4])
const ID = 16
const [JPEG, PNG, BITMAP] = [0xf01d, 0xf01e, 0xf01f]

const BITMAP_HEAD = 14

/** The picture in a record; undefined for formats that browsers don't draw. */
export function pictureIn(bytes: Bytes, { type, instance, from, to }: DrawingRecord): Uint8Array | undefined {
  if (type !== JPEG && type !== PNG && type !== BITMAP) return undefined
  const start = from + (ONE_ID.has(instance) ? ID : 2 * ID) + 1
  const data = bytes.part(start, to - start)
  if (type === BITMAP) return withHead(data)
  return pictureType(data) ? data : undefined
}

/** Bitmaps stand without the head that makes a file of them. */
function withHead(data: Uint8Array): Uint8Array | undefined {
  if (data.length < 40) return undefined
  const view = new DataView(data.buffer, data.byteOffset, data.byteLength)
  const [head, depth, colours] = [view.getUint32(0, true), view.getUint16(14, true), view.getUint32(32, true)]
  const palette = depth <= 8 ? (colours || 2 ** depth) * 4 : 0
  const file = new Uint8Array(BITMAP_HEAD + data.length)
  const out = new DataView(file.buffer)
  out.setUint16(0, 0x424d)
  out.setUint32(2, file.length, true)
  out.setUint32(10, BITMAP_HEAD + head + palette, true)
  file.set(data, BITMAP_HEAD)
  return file
}

const ENTRY = 0xf007
const ENTRY_HEAD = 36

/**
 * The picture that an entry of the list of pictures stands for: inside of it, or elsewhere at the place that it
 * names.
 */
export function pictureOfEntry(
  bytes: Bytes,
  { from, to }: DrawingRecord,
  elsewhere: Bytes | undefined,
): Uint8Array | undefined {
  const inside = recordsIn(bytes, from + ENTRY_HEAD + bytes.u8(from + 33), to)[0]
  if (inside) return pictureIn(bytes, inside)
  if (!elsewhere || bytes.u32(from + 24) === 0) return undefined
  const [record] = recordsIn(elsewhere, bytes.u32(from + 28), bytes.u32(from + 28) + bytes.u32(from + 20))
  return record && pictureIn(elsewhere, record)
}

/** The pictures of a drawing's common part, by their numbers from 1 on; empty places count. */
export function picturesOf(
  bytes: Bytes,
  common: DrawingRecord | undefined,
  elsewhere?: Bytes,
): (number: number) => Uint8Array | undefined {
  const list = common && recordsIn(bytes, common.from, common.to).find(({ type }) => type === 0xf001)
  const entries = list ? recordsIn(bytes, list.from, list.to) : []
  return number => {
    const entry = entries[number - 1]
    if (!entry) return undefined
    return entry.type === ENTRY ? pictureOfEntry(bytes, entry, elsewhere) : pictureIn(bytes, entry)
  }
}
