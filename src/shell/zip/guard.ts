// The ZIP-bomb guard: a small file that unpacks to gigabytes would take the page down with it, so every
// archive from outside is measured before a reader unpacks it. What the directory states may be a lie:
// what the data becomes counts as well.
import { createBreath } from '../base/breath'
import { DEFLATED, packedData, readDirectory, STORED, type ZipEntry } from './directory'
import { inflatedSize } from './inflated-size'
import { partTooLarge, ZIP_LIMITS, type ZipLimits, zipBomb } from './limits'

export interface ZipMeasure {
  entries: number
  /** Unpacked bytes, as stated or as counted, whichever is more. */
  size: number
}

/**
 * What an archive says of itself; undefined for bytes that are none. Fails on one that is too large to open. For whoever
 * unpacks with `readZip`, which never gives more than the limits, this is enough.
 */
export function statedMeasure(
  data: Uint8Array | ArrayBuffer,
  limits: Partial<ZipLimits> = {},
): ZipMeasure | undefined {
  const { maxTotal, maxEntries, maxXml } = { ...ZIP_LIMITS, ...limits }
  const directory = readDirectory(data instanceof Uint8Array ? data : new Uint8Array(data), maxEntries)
  if (!directory) return undefined
  const { declared, entries } = directory
  const size = entries.reduce((sum, entry) => sum + entry.size, 0)
  if (size > maxTotal) throw zipBomb()
  for (const entry of entries) checkPart(entry, entry.size, maxXml)
  return { entries: Math.max(declared, entries.length), size }
}

function checkPart({ name }: ZipEntry, size: number, maxXml: number): void {
  if (size > maxXml && /\.xml$/i.test(name)) throw partTooLarge(size)
}

/** Measures an archive, also by what its data becomes; undefined for bytes that are none. Fails on one that is too large to open. */
export async function zipGuard(
  data: Uint8Array | ArrayBuffer,
  limits: Partial<ZipLimits> = {},
): Promise<ZipMeasure | undefined> {
  const bytes = data instanceof Uint8Array ? data : new Uint8Array(data)
  const { maxTotal, maxEntries, maxXml } = { ...ZIP_LIMITS, ...limits }
  const stated = statedMeasure(bytes, limits)
  if (!stated) return undefined
  let counted = 0
  const breath = createBreath()
  for (const entry of readDirectory(bytes, maxEntries)?.entries ?? []) {
    const packed = packedData(bytes, entry)
    if (!packed) continue
    if (entry.method === STORED) counted += entry.packedSize
    let size = 0
    if (entry.method === DEFLATED)
      for (size of inflatedSize(packed)) {
        if (counted + size > maxTotal) break
        await breath()
      }
    counted += size
    if (counted > maxTotal) throw zipBomb()
    checkPart(entry, size, maxXml)
  }
  return { ...stated, size: Math.max(stated.size, counted) }
}
