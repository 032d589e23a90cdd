// The ZIP-bomb guard: how its time grows with an archive, and that its memory doesn't.
import { createDeflateRaw, deflateRawSync } from 'node:zlib'
import { expect, test } from 'vitest'
import { packedData, readDirectory } from '../src/shell/zip/directory'
import { zipGuard } from '../src/shell/zip/guard'
import { writeZip } from '../src/shell/zip/write'
import { ratio } from './measure'

const MB = 1024 * 1024

/** An archive with the same deflated data in each of its entries. */
async function archiveOf(packed: Uint8Array, entries: number): Promise<Uint8Array> {
  const parts = Array.from({ length: entries }, (_, i) => [`part-${i + 100_000}.xml`, packed] as const)
  const archive = await writeZip(parts, { storeUpTo: Number.POSITIVE_INFINITY })
  // Written as it is, and marked as deflated afterwards
  const view = new DataView(archive.buffer)
  const directory = view.getUint32(archive.length - 6, true)
  for (let entry = 0; entry < entries; entry++)
    view.setUint16(directory + entry * (46 + 'part-100000.xml'.length) + 10, 8, true)
  return archive
}

/** Deflated zeros, made piece by piece so that they never stand in memory. */
async function zeros(megabytes: number): Promise<Uint8Array> {
  const packer = createDeflateRaw()
  const piece = new Uint8Array(MB)
  for (let written = 0; written < megabytes; written++) packer.write(piece)
  packer.end()
  return Buffer.concat(await packer.toArray())
}

/** How much a task raises the most memory that this process ever held, in MB. */
async function peakGrowth(task: () => unknown): Promise<number> {
  const before = process.resourceUsage().maxRSS
  await task()
  return (process.resourceUsage().maxRSS - before) / 1024
}

test('a bomb of 400 MB is refused in a fraction of the memory that it asks for', async () => {
  const archive = await archiveOf(await zeros(400), 1)
  const guarded = await peakGrowth(() => expect(zipGuard(archive)).rejects.toMatchObject({ zipBomb: true }))
  const unpacked = await peakGrowth(() => {
    const [entry] = readDirectory(archive)?.entries ?? []
    const packed = entry && packedData(archive, entry)
    const stream = new Blob([packed as BlobPart]).stream().pipeThrough(new DecompressionStream('deflate-raw'))
    return new Response(stream).arrayBuffer()
  })
  console.log(`guarded: ${guarded.toFixed(0)} MB more, unpacked: ${unpacked.toFixed(0)} MB more`)
  expect(guarded).toBeLessThan(100)
  expect(unpacked).toBeGreaterThan(400)
})

test('four times the entries take about four times as long', async () => {
  const text = Array.from({ length: 300 }, (_, i) => `<c r="A${i}">${(i * 7919) % 1009}</c>`).join('')
  const packed = deflateRawSync(text)
  const [few, many] = [await archiveOf(packed, 2500), await archiveOf(packed, 10_000)]
  const growth = await ratio(
    () => zipGuard(few),
    () => zipGuard(many),
  )
  expect(growth).toBeLessThan(6)
})
