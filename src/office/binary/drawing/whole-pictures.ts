// Whether pictures are as they were put into a file. Most formats have sums of their own that tell. A JPEG has none, but the
// file gives the digest of what it holds. Some programs write another number there, so it only clears a picture with a hole:
// large white areas may be packed into rows of zeros.
import { unzlibSync } from 'fflate'
import { crc32 } from '../../../shell/zip/crc32'
import { pictureType } from '../../pictures/pictures'
import type { Bytes } from '../bytes'
import { holesIn, SECTOR } from '../holes'
import { md4 } from './md4'
import { DRAWING_HEAD, EMF, ENTRY, JPEG, listedPictures, PNG, placeOfEntry, startOf, WMF } from './pictures'
import type { DrawingRecord } from './records'

/** All pictures that a drawing's common part lists, also those that stand elsewhere. */
export const areWholePictures = (
  bytes: Bytes,
  common: DrawingRecord | undefined,
  elsewhere?: Bytes,
): boolean =>
  listedPictures(bytes, common).every(entry => {
    if (entry.type !== ENTRY) return isWholePicture(bytes, entry)
    const place = placeOfEntry(bytes, entry, elsewhere)
    return !place || (place.record !== undefined && isWholePicture(place.bytes, place.record))
  })

export function isWholePicture(bytes: Bytes, record: DrawingRecord): boolean {
  const { type, from, to } = record
  // Its own head is gone.
  if (type === 0 || type === 0xffff) return false
  const start = startOf(record)
  if (type === EMF || type === WMF) {
    const packed = start + DRAWING_HEAD
    // Some programs leave room behind what is packed.
    return (
      bytes.u8(start + 32) !== 0 ||
      hasItsSum(bytes.part(packed, Math.min(bytes.u32(start + 28), to - packed)))
    )
  }
  const picture = bytes.part(start + 1, to - start - 1)
  if (type === PNG) return pictureType(picture) === 'image/gif' || hasWholeChunks(picture)
  return type !== JPEG || !hasHoleInJpeg(picture) || isSame(md4(picture), bytes.part(from, 16))
}

/** What lies behind its end is harmless: some programs leave room there, or the rest of another picture. */
function hasHoleInJpeg(picture: Uint8Array): boolean {
  const end = markAfter(picture, END, scanOf(picture))
  for (const { from } of holesIn(picture, SECTOR)) if (from < end) return true
  return false
}

const [SCAN, END] = [0xda, 0xd9]

/** Where the picture itself begins. The parts before it say how long they are: small pictures with ends of their own lie there. */
function scanOf(picture: Uint8Array): number {
  const view = new DataView(picture.buffer, picture.byteOffset, picture.byteLength)
  let at = 2
  while (at + 4 <= picture.length && picture[at] === 0xff && picture[at + 1] !== SCAN)
    at += picture[at + 1] === 0xff ? 1 : 2 + view.getUint16(at + 2)
  return picture[at] === 0xff ? at : picture.length
}

/** Where a mark of a JPEG stands; behind everything where there is none. */
function markAfter(picture: Uint8Array, mark: number, from: number): number {
  let at = picture.indexOf(mark, from)
  while (at >= 0 && picture[at - 1] !== 0xff) at = picture.indexOf(mark, at + 1)
  return at < 0 ? picture.length : at
}

const isSame = (one: Uint8Array, other: Uint8Array): boolean => one.every((byte, at) => byte === other[at])

/** Chunks follow each other, each with its length before it and its sum behind it. */
function hasWholeChunks(picture: Uint8Array): boolean {
  const view = new DataView(picture.buffer, picture.byteOffset, picture.byteLength)
  for (let at = 8; at < picture.length; ) {
    const end = at + 8 + (at + 8 <= picture.length ? view.getUint32(at) : picture.length)
    if (end + 4 > picture.length || crc32(picture.subarray(at + 4, end)) !== view.getUint32(end)) return false
    if (view.getUint32(at + 4) === LAST_CHUNK) return true
    at = end + 4
  }
  return false
}

/** "IEND" */
const LAST_CHUNK = 0x49454e44

/** Packed data ends with a sum of what it was. */
function hasItsSum(packed: Uint8Array): boolean {
  try {
    let [one, two] = [1, 0]
    for (const byte of unzlibSync(packed)) {
      one = (one + byte) % 65_521
      two = (two + one) % 65_521
    }
    const end = packed.length - 4
    return [two >> 8, two & 255, one >> 8, one & 255].every((byte, at) => packed[end + at] === byte)
  } catch {
    return false
  }
}
