/*
 * Archives made by writeZip go back through readZip, so writer and reader are held to each other.
 * Where a test needs a damaged or lying archive, it patches the written bytes at fixed offsets.
 * These rest on the writer's layout: a local header of 30 bytes plus the name, a directory record
 * of 46 plus the name, and an end record of 22. A change to that layout moves the offsets.
 */
import { expect, test } from 'vitest'
import { crc32 } from './crc32'
import { readDirectory } from './directory'
import { joinBytes } from './join-bytes'
import { startPacking } from './packing'
import { type PartInPieces, readZip } from './read'
import { writeZip, writeZipPieces } from './write'

const bytes = (length: number, value: (index: number) => number) =>
  Uint8Array.from({ length }, (_, i) => value(i))
/**
 * Each value is cut to its low byte by the array. Deflate doesn't shrink the result, which the
 * tests for stored entries rely on.
 */
const noise = bytes(200, index => (index * index * 7919) >> 3)

test('the checksum is the common one', () => {
  expect(crc32(new TextEncoder().encode('123456789'))).toBe(0xcbf43926)
})

test('what is packed comes back, content types first and the later of two equal names', async () => {
  // With the usual limit of 64 bytes, the 65 signs are the one text here that is long enough to be
  // deflated. "twice" keeps its first place, ahead of "noise".
  const packed = await writeZip([
    ['word/hujjat ўқ.xml', '<a/>'],
    ['twice', 'earlier'],
    ['[Content_Types].xml', 'x'.repeat(65)],
    ['noise', noise],
    ['twice', 'later'],
    ['empty', ''],
  ])
  const parts = await readZip(packed)
  expect([...parts.keys()]).toEqual(['[Content_Types].xml', 'word/hujjat ўқ.xml', 'twice', 'noise', 'empty'])
  expect(new TextDecoder().decode(parts.get('twice'))).toBe('later')
  expect(parts.get('noise')).toEqual(noise)
})

test('the checksum of a whole archive is known without reading it again', async () => {
  // The bytes repeat after 251 and would shrink, but the names .png and .jpeg keep them stored. So
  // their checksums are combined by length, while the packed bytes of b.xml are summed directly.
  const picture = Uint8Array.from({ length: 5000 }, (_, at) => (at * at) % 251)
  const { pieces, sum } = await writeZipPieces([
    ['a.png', picture],
    ['b.xml', '<a/>'.repeat(500)],
    ['c.jpeg', picture],
    ['d', ''],
  ])
  expect(sum).toBe(crc32(joinBytes(pieces)))
})

test('an entry is deflated when it is long enough and shrinks', async () => {
  const method = async (content: Uint8Array, storeUpTo?: number) =>
    readDirectory(await writeZip([['a', content]], { storeUpTo }))?.entries[0]?.method
  // The limit itself still counts as short: 64 bytes are stored, 65 are tried.
  expect(await method(bytes(64, () => 65))).toBe(0)
  expect(await method(bytes(65, () => 65))).toBe(8)
  expect(
    await method(
      bytes(65, () => 65),
      80,
    ),
  ).toBe(0)
  // At 200 bytes it is tried, but comes out no smaller, so the original is stored.
  expect(await method(noise)).toBe(0)
})

test('what is packed while it is written comes back whole, with its start that came last', async () => {
  const packing = startPacking()
  const texts = [
    '<c/>',
    'ўқ',
    'x'.repeat(200_000),
    ...Array.from({ length: 50_000 }, (_, i) => `${i} oʻn 😀`),
  ]
  const write = (some: readonly string[], start: string) => {
    const entry = packing.entry()
    some.forEach(entry.add)
    return entry.end(start)
  }
  // Two bytes a letter in UTF-8, so 80,000 bytes that must come before all that was added earlier.
  const start = 'ў'.repeat(40_000)
  const contents = [write(texts, start), write(['qisqa'], ''), write([], 'yolgʻiz')]
  const parts = await readZip(await writeZip(contents.map((content, i) => [String(i), content])))
  packing.close()
  const read = [...parts.values()].map(part => new TextDecoder().decode(part))
  expect(read).toEqual([start + texts.join(''), 'qisqa', 'yolgʻiz'])
})

test('entries carry the given time, or the first that there is', async () => {
  // In the first local header the stamp follows 4 bytes of signature and 6 of fields, hence 10.
  const stamp = (packed: Uint8Array) => new DataView(packed.buffer).getUint32(10, true)
  expect(stamp(await writeZip([['a', 'b']]))).toBe(((1 << 5) | 1) << 16)
  // Months count from 0, so 1 is February. The year is kept as 2026 - 1980 = 46, and 9 seconds as
  // 9 >> 1 = 4, since the format counts in steps of two seconds.
  const time = new Date(2026, 1, 3, 14, 5, 9)
  expect(stamp(await writeZip([['a', 'b']], { time }))).toBe(
    (((46 << 9) | (2 << 5) | 3) << 16) | (14 << 11) | (5 << 5) | 4,
  )
})

test('bytes that are no archive, and archives with cut or damaged data, are refused', async () => {
  // One byte less than the end record of 22 bytes.
  await expect(readZip(new Uint8Array(21))).rejects.toThrow('ZIP emas')
  const packed = await writeZip([['a.xml', 'x'.repeat(5000)]])
  await expect(readZip(packed.slice(0, -10))).rejects.toThrow('ZIP emas')
  const damaged = packed.slice()
  // The packed data begins at 30 + 5 = 35, right after the name, so the headers stay whole and the
  // error can name the entry.
  damaged.fill(0xff, 35, 45)
  await expect(readZip(damaged)).rejects.toThrow('a.xml')
  const short = packed.slice()
  // Start of the only directory record, counted from the end. Its packed size stands at 20; a
  // million bytes is more than the archive has.
  const directory = short.length - 22 - 46 - 'a.xml'.length
  new DataView(short.buffer).setUint32(directory + 20, 1_000_000, true)
  await expect(readZip(short)).rejects.toThrow('a.xml')
})

test('what states a wrong size is read all the same, but never beyond the limits', async () => {
  const packed = await writeZip([
    ['a.xml', 'x'.repeat(5000)],
    ['b.xml', 'y'.repeat(5000)],
  ])
  const end = new DataView(packed.buffer, packed.length - 22)
  // The end record holds the place of the directory at 16, and a record's unpacked size stands at
  // 24. Thus a.xml claims 10 bytes and has 5000.
  new DataView(packed.buffer, end.getUint32(16, true)).setUint32(24, 10, true)
  const parts = await readZip(packed, undefined, { maxTotal: 10_000 })
  expect([...parts.values()].map(({ length }) => length)).toEqual([5000, 5000])
  const pieces: Uint8Array[] = []
  // `push` returns the new length, so the answer is true for both parts, and they are read only
  // after readZip is done.
  const apart = (_: string, part: PartInPieces) => reading.push(part) > 0
  const reading: PartInPieces[] = []
  await readZip(packed, undefined, { apart })
  for (const part of reading) for await (const piece of part()) pieces.push(piece)
  expect(new TextDecoder().decode(joinBytes(pieces))).toBe('x'.repeat(5000) + 'y'.repeat(5000))
  // 4999 is too little for the first part; 9999 leaves 4999 for the second. Even with a set for
  // damaged names the limit throws.
  for (const maxTotal of [4999, 9999])
    await expect(readZip(packed, new Set(), { maxTotal })).rejects.toMatchObject({ zipBomb: true })
})
