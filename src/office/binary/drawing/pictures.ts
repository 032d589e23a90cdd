// Pictures as the drawing layer keeps them: a record with ids of its own before the file.

import { unzlibSync } from 'fflate'
import { bitmapFile } from '../../metafiles/canvas'
import { pictureType } from '../../pictures/pictures'
import type { Bytes } from '../bytes'
import { type DrawingRecord, recordsIn } from './records'

/** Instances of picture records that have one id; others have two. */
const ONE_ID = new Set([0x3d4, 0x216, 0x542, 0x46a, 0x6e2, 0x6e0, 0x7a8, 0x6e4])
const ID = 16
export const [EMF, WMF, JPEG, PNG, BITMAP] = [0xf01a, 0xf01b, 0xf01d, 0xf01e, 0xf01f]

/** Where a picture begins in its record. */
export const startOf = ({ instance, from }: DrawingRecord): number =>
  from + (ONE_ID.has(instance) ? ID : 2 * ID)

/** The picture in a record as a file of its own; undefined for formats that can't be shown. */
export function pictureIn(bytes: Bytes, record: DrawingRecord): Uint8Array | undefined {
  const { type, to } = record
  const start = startOf(record)
  if (type === EMF || type === WMF) return drawingAt(bytes, start, to)
  const data = bytes.part(start + 1, to - start - 1)
  if (type === BITMAP) return bitmapFile(data)
  return (type === JPEG || type === PNG) && pictureType(data) ? data : undefined
}

export const DRAWING_HEAD = 34
/** Larger ones are damage. */
const LARGEST = 100_000_000

/** Drawings are packed; their head says how large they become. */
function drawingAt(bytes: Bytes, start: number, end: number): Uint8Array | undefined {
  const size = bytes.u32(start)
  const data = bytes.part(start + DRAWING_HEAD, end - start - DRAWING_HEAD)
  if (bytes.u8(start + 32) !== 0) return data
  if (size > LARGEST) return undefined
  try {
    return unzlibSync(data, { out: new Uint8Array(size) })
  } catch {
    return undefined // Damaged: a picture less.
  }
}

export const ENTRY = 0xf007
const ENTRY_HEAD = 36

interface PlacedPicture {
  readonly bytes: Bytes
  /** None where the entry leads astray. */
  readonly record: DrawingRecord | undefined
}

/**
 * Where the picture is that an entry of the list of pictures stands for: inside of it, or elsewhere at the place that it
 * names. Undefined for an entry without one.
 */
export function placeOfEntry(
  bytes: Bytes,
  { from, to }: DrawingRecord,
  elsewhere: Bytes | undefined,
): PlacedPicture | undefined {
  const [inside] = recordsIn(bytes, from + ENTRY_HEAD + bytes.u8(from + 33), to)
  if (inside) return { bytes, record: inside }
  if (!elsewhere || bytes.u32(from + 24) === 0) return undefined
  const place = bytes.u32(from + 28)
  return { bytes: elsewhere, record: recordsIn(elsewhere, place, place + bytes.u32(from + 20))[0] }
}

export function pictureOfEntry(
  bytes: Bytes,
  entry: DrawingRecord,
  elsewhere: Bytes | undefined,
): Uint8Array | undefined {
  const found = placeOfEntry(bytes, entry, elsewhere)
  return found?.record && pictureIn(found.bytes, found.record)
}

/** What stands in the list of pictures of a drawing's common part. */
export function listedPictures(bytes: Bytes, common: DrawingRecord | undefined): DrawingRecord[] {
  const list = common && recordsIn(bytes, common.from, common.to).find(({ type }) => type === 0xf001)
  return list ? recordsIn(bytes, list.from, list.to) : []
}

/** The pictures of a drawing's common part, by their numbers from 1 on; empty places count. */
export function picturesOf(
  bytes: Bytes,
  common: DrawingRecord | undefined,
  elsewhere?: Bytes,
): (number: number) => Uint8Array | undefined {
  const entries = listedPictures(bytes, common)
  return number => {
    const entry = entries[number - 1]
    if (!entry) return undefined
    return entry.type === ENTRY ? pictureOfEntry(bytes, entry, elsewhere) : pictureIn(bytes, entry)
  }
}
