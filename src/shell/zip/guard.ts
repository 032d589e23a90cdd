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

/** Measures an archive; undefined for bytes that are none. Fails on one that is too large to open. */
export async function zipGuard(
  data: Uint8Array | ArrayBuffer,
  limits: Partial<ZipLimits> = {},
): Promise<ZipMeasure | undefined> {
  const bytes = data instanceof Uint8Array ? data : new Uint8Array(data)
  const { maxTotal, maxEntries, maxXml } = { ...ZIP_LIMITS, ...limits }
  const directory = readDirectory(bytes, maxEntries)
  if (!directory) return undefined
  const { declared, entries } = directory
  const stated = entries.reduce((sum, entry) => sum + entry.size, 0)
  if (stated > maxTotal) throw zipBomb()
  const isTooLarge = (entry: ZipEntry, size: number): boolean => size > maxXml && /\.xml$/i.test(entry.name)
  for (const entry of entries) if (isTooLarge(entry, entry.size)) throw partTooLarge(entry.size)

  let counted = 0
  const breath = createBreath()
  for (const entry of entries) {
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
    if (isTooLarge(entry, size)) throw partTooLarge(size)
  }
  return { entries: Math.max(declared, entries.length), size: Math.max(stated, counted) }
}
