/*
 * Builds small pictures byte by byte, sound and damaged, and checks what isWholePicture says of
 * each. The helpers put together a JPEG, a PNG or a packed drawing; the test then sets an id and
 * one more byte before it and describes the whole as a drawing record. Each row of the table names
 * the record type, the id in hex, the picture and the expected answer.
 */
import { zlibSync } from 'fflate'
import { expect, test } from 'vitest'
import { crc32 } from '../../../shell/zip/crc32'
import { bytesOf } from '../bytes'
import { isWholePicture } from './whole-pictures'

const [EMF, JPEG, PNG] = [0xf01a, 0xf01d, 0xf01e]
const ONE_ID = 0x46a
const OTHER = '00'.repeat(16)

/**
 * Highest byte first, as PNG has its numbers, unlike the little-endian ones of the records.
 */
const long = (value: number) => [24, 16, 8, 0].map(shift => (value >>> shift) & 255)
const row = (byte: number, count = 600) => Array<number>(count).fill(byte)

const jpeg = (...scan: number[]) => [0xff, 0xd8, 0xff, ...scan]
/** A part that holds a small picture, before the picture itself. */
const SMALL = [0xe1, 0, 6, 0xff, 0xda, 0xff, 0xd9]
/**
 * The sum covers name and content but not the length; `broken` = 1 flips its lowest bit.
 */
const chunk = (name: string, content: number[], broken = 0) => {
  const named = [...[...name].map(sign => sign.charCodeAt(0)), ...content]
  return [...long(content.length), ...named, ...long(crc32(Uint8Array.from(named)) ^ broken)]
}
const png = (broken = 0) => [...row(0, 8), ...chunk('IDAT', row(0), broken), ...chunk('IEND', [])]
/**
 * With the byte that the test sets before it, the head is 34 bytes long: the packed length stands
 * at 28, and the zero at 32 says that the data is packed. One byte holds the length, so it must
 * stay below 256.
 */
const drawing = (...packed: number[]) => [...row(0, 27), packed.length, ...row(0, 5), ...packed]
const packed = [...zlibSync(Uint8Array.from(row(7)))]

// IEND takes 12 bytes, so the cut by 9 leaves 3 of them. The packed drawing ends with its
// checksum, whose last byte 0x69 is replaced by 1.
test.each([
  ['a JPEG without a row of zeros', JPEG, OTHER, jpeg(...row(0, 500)), true],
  ['a JPEG with one', JPEG, OTHER, jpeg(...row(0)), false],
  ['a JPEG with one that was always there', JPEG, '0380cce0d8cd11019eebe39cd5605bd2', jpeg(...row(0)), true],
  ['a JPEG with a row of ones', JPEG, OTHER, jpeg(...row(255)), false],
  ['a JPEG with room behind its end', JPEG, OTHER, jpeg(0xff, 0xda, 1, 0xff, 0xd9, 2, ...row(0)), true],
  [
    'a JPEG with one behind its preview',
    JPEG,
    OTHER,
    jpeg(...SMALL, 0xff, 0xda, ...row(0), 0xff, 0xd9),
    false,
  ],
  ['a PNG', PNG, OTHER, png(), true],
  ['a PNG with a wrong sum', PNG, OTHER, png(1), false],
  ['a GIF in its place', PNG, OTHER, [0x47, 0x49, 0x46, 0x38, 0x39, 0x61, ...row(0)], true],
  ['a cut PNG', PNG, OTHER, png().slice(0, -9), false],
  ['a packed drawing', EMF, OTHER, drawing(...packed), true],
  ['a packed drawing with room behind it', EMF, OTHER, [...drawing(...packed), 1, 2, 3], true],
  ['a packed drawing with a wrong sum', EMF, OTHER, drawing(...packed.slice(0, -1), 1), false],
  ['a picture whose head is gone', 0, OTHER, jpeg(), false],
])('%s', (_what, type, digest, picture, isWhole) => {
  const id = digest.match(/../g)?.map(byte => Number.parseInt(byte, 16)) ?? []
  const bytes = bytesOf(Uint8Array.from([...id, 0, ...picture]))
  const record = { type, instance: ONE_ID, isContainer: false, from: 0, to: bytes.length }
  expect(isWholePicture(bytes, record)).toBe(isWhole)
})
