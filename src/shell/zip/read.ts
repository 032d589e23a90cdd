// The suite's one ZIP reader: every file of an archive, unpacked in memory. What comes from outside passes
// the bomb guard first; both see the same directory.
import { inflate } from './deflate'
import { DEFLATED, packedData, readDirectory, STORED, type ZipEntry } from './directory'

/** Parts by name, such as "word/document.xml", in the order of the archive. */
export type ZipPackage = Map<string, Uint8Array<ArrayBuffer>>

/**
 * Unpacks an archive. Of two entries with one name the later counts, as in other readers. Fails on bytes
 * that are no archive and on data that is cut or damaged: half a file is never given.
 */
export async function readZip(data: Uint8Array | ArrayBuffer): Promise<ZipPackage> {
  const bytes = data instanceof Uint8Array ? data : new Uint8Array(data)
  const directory = readDirectory(bytes)
  if (!directory) throw new Error('ZIP emas')
  const parts: ZipPackage = new Map()
  for (const entry of directory.entries)
    if (!entry.name.endsWith('/')) parts.set(entry.name, await unpack(bytes, entry))
  return parts
}

async function unpack(bytes: Uint8Array, entry: ZipEntry): Promise<Uint8Array<ArrayBuffer>> {
  if (entry.encrypted) throw new Error(`"${entry.name}": parol (password)`)
  const packed = packedData(bytes, entry)
  if (!packed || packed.length < entry.packedSize) throw damaged(entry)
  if (entry.method === STORED) return packed.slice()
  if (entry.method !== DEFLATED) throw new Error(`"${entry.name}": ZIP ${entry.method}`)
  try {
    return await inflate(packed)
  } catch (cause) {
    throw damaged(entry, cause)
  }
}

const damaged = (entry: ZipEntry, cause?: unknown): Error => new Error(`"${entry.name}" buzilgan`, { cause })
