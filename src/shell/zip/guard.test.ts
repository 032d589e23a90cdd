/*
 * Checks the bomb guard against archives whose directory contradicts their data. Most tests write
 * a sound archive with `writeZip`, overwrite single fields through views on the same bytes, and
 * expect either a measure or a refusal. The last test lays out its archive byte by byte. Offsets
 * such as 10, 24 and 42 are the ones `readDirectory` uses within a header.
 */
import { deflateRawSync } from 'node:zlib'
import { expect, test } from 'vitest'
import { readDirectory } from './directory'
import { zipGuard } from './guard'
import { writeZip } from './write'

const MB = 1024 * 1024
const HEADER = 46

/** An archive whose bytes can be bent: `directory` is the view of its central directory, `end` of its end record. */
async function archive(parts: [string, string | Uint8Array][], tail = 0) {
  const packed = await writeZip(parts)
  const bytes = new Uint8Array(packed.length + tail)
  bytes.set(packed)
  // Without a comment the end record takes 22 bytes, so it is found from the packed length; the
  // zeros of `tail` stand behind it.
  const end = new DataView(bytes.buffer, packed.length - 22)
  return { bytes, end, directory: new DataView(bytes.buffer, end.getUint32(16, true)) }
}

const bomb = { zipBomb: true, userMsg: true }

test('an archive is measured; other bytes are nobody’s business here', async () => {
  const { bytes } = await archive([
    ['a', 'x'.repeat(5000)],
    ['b', 'short'],
  ])
  expect(await zipGuard(bytes)).toEqual({ entries: 2, size: 5005 })
  expect(await zipGuard(bytes.buffer)).toEqual({ entries: 2, size: 5005 })
  expect(await zipGuard(bytes.subarray(0, 21))).toBeUndefined()
  expect(await zipGuard(new TextEncoder().encode(`{\\rtf1 ${'x'.repeat(100)}}`))).toBeUndefined()
  // The end record is sought in the last 65,557 bytes only; here it starts 70,022 bytes before the
  // end.
  expect(await zipGuard((await archive([['a', 'b']], 70_000)).bytes)).toBeUndefined()
})

test('stated sizes count, up to the limit itself', async () => {
  const { bytes, directory } = await archive([['a', 'x'.repeat(5000)]])
  // The total may equal the limit, so only the one byte more below is refused. A name ending in
  // `.xml` would fail here already, by the 100 MB limit for one part.
  directory.setUint32(24, 300 * MB, true)
  expect(await zipGuard(bytes)).toEqual({ entries: 1, size: 300 * MB })
  directory.setUint32(24, 300 * MB + 1, true)
  await expect(zipGuard(bytes)).rejects.toMatchObject(bomb)
})

test('data that becomes more than it states is caught while it is counted', async () => {
  const { bytes, directory } = await archive([['a', new Uint8Array(11 * MB)]])
  directory.setUint32(24, 1024, true)
  // The larger of 1,024 stated and 11 MB counted is reported. Under a limit of 10 MB the stated
  // check still passes, so the refusal comes from the count.
  expect(await zipGuard(bytes)).toEqual({ entries: 1, size: 11 * MB })
  await expect(zipGuard(bytes, { maxTotal: 10 * MB })).rejects.toMatchObject(bomb)
})

test('many entries over the same data count each time', async () => {
  const data = new Uint8Array(2 * MB)
  const { bytes, directory, end } = await archive([
    ['a', data],
    ['b', 'x'],
  ])
  // The second entry bears the name of the first and points to its data.
  const second = new DataView(directory.buffer, directory.byteOffset + HEADER + 1)
  second.setUint8(HEADER, 'a'.charCodeAt(0))
  // The stated size at 24 stays 1, so the directory adds up to 2 MB and one byte; only counting
  // the shared data twice gives 4 MB. The name has to match the local header, or `packedData`
  // gives null and the entry isn't counted.
  for (const field of [10, 20, 42]) second.setUint32(field, directory.getUint32(field, true), true)
  expect(end.getUint16(10, true)).toBe(2)
  expect(await zipGuard(bytes)).toEqual({ entries: 2, size: 4 * MB })
})

test('entries are counted by what a reader would walk, whatever the archive claims', async () => {
  const parts = (count: number) => Array.from({ length: count }, (_, i): [string, string] => [`${i}`, ''])
  expect(await zipGuard((await archive(parts(20_000))).bytes)).toEqual({ entries: 20_000, size: 0 })
  const { bytes, end } = await archive(parts(20_001))
  await expect(zipGuard(bytes)).rejects.toMatchObject(bomb)
  // With 1 declared the check of the claimed count passes, and the walk itself throws on meeting
  // header 20,001.
  end.setUint16(10, 1, true)
  await expect(zipGuard(bytes)).rejects.toMatchObject(bomb)
  expect(() => readDirectory(bytes)).toThrow()
})

test('a damaged directory or entry leaves the rest to the reader', async () => {
  const { bytes, directory } = await archive([
    ['a', 'x'.repeat(5000)],
    ['b', 'y'.repeat(5000)],
  ])
  // The local header takes 30 bytes and the name one, so this spoils the packed data of `a` from
  // its first byte. The stated sizes still add up to 10,000.
  bytes.fill(0xff, 31, 40)
  expect(await zipGuard(bytes)).toEqual({ entries: 2, size: 10_000 })
  // Without its signature the second header ends the walk after one entry; the result still says 2
  // because that many are declared.
  directory.setUint32(HEADER + 1, 0, true)
  expect(await zipGuard(bytes)).toEqual({ entries: 2, size: 5000 })
})

test('large archives keep their true count, places and sizes in wide fields', async () => {
  const content = new TextEncoder().encode('x'.repeat(5000))
  const packed = deflateRawSync(content)
  const local = new Uint8Array(31)
  new DataView(local.buffer).setUint32(0, 0x04034b50, true)
  new DataView(local.buffer).setUint16(26, 1, true)
  const start = local.length + packed.length

  // The extra field has 28 bytes: 4 for tag and length, then 8 each for size, packed size and
  // offset. The offset stays zero, since the local header opens the archive.
  const header = new DataView(new ArrayBuffer(HEADER + 1 + 28))
  header.setUint32(0, 0x02014b50, true)
  header.setUint16(10, 8, true)
  for (const field of [20, 24, 42]) header.setUint32(field, 0xffffffff, true)
  header.setUint16(28, 1, true)
  header.setUint16(30, 28, true)
  header.setUint8(HEADER, 97)
  header.setUint16(HEADER + 1, 1, true)
  header.setUint16(HEADER + 3, 24, true)
  header.setBigUint64(HEADER + 5, BigInt(content.length), true)
  header.setBigUint64(HEADER + 13, BigInt(packed.length), true)

  const wide = new DataView(new ArrayBuffer(56 + 20 + 22))
  wide.setUint32(0, 0x06064b50, true)
  wide.setBigUint64(32, 1n, true)
  wide.setBigUint64(48, BigInt(start), true)
  wide.setUint32(56, 0x07064b50, true)
  wide.setBigUint64(64, BigInt(start + header.byteLength), true)
  wide.setUint32(76, 0x06054b50, true)
  // Full fields send `locate` to the locator 20 bytes before. Taken literally, 65,535 entries
  // would be refused.
  wide.setUint16(86, 0xffff, true)
  wide.setUint32(92, 0xffffffff, true)

  // A small Buffer can be a view into a larger shared pool, so the readers must respect
  // `byteOffset`.
  const bytes = Buffer.concat([local, packed, Buffer.from(header.buffer), Buffer.from(wide.buffer)])
  expect(readDirectory(bytes)?.entries).toMatchObject([
    { name: 'a', size: 5000, packedSize: packed.length, offset: 0 },
  ])
  expect(await zipGuard(bytes)).toEqual({ entries: 1, size: 5000 })
})
