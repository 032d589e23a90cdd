// The suite's one ZIP reader: every file of an archive, unpacked in memory. What comes from outside passes
// the bomb guard first; both see the same directory.
import { crc32 } from './crc32'
import { inflate } from './deflate'
import { DEFLATED, packedData, readDirectory, STORED, type ZipEntry } from './directory'

/** Parts by name, such as "word/document.xml", in the order of the archive. */
export type ZipPackage = Map<string, Uint8Array<ArrayBuffer>>

/**
 * Unpacks an archive. Of two entries with one name the later counts, as in other readers. Every entry is
 * compared with its checksum: half a file, or one with a flipped bit, is never given. Damage fails the whole
 * archive, unless a reader gives a set for the names of damaged entries: then it gets the others. Such a reader
 * must tell the user. An entry that the directory has lost altogether is named by an empty text.
 */
export async function readZip(data: Uint8Array | ArrayBuffer, damaged?: Set<string>): Promise<ZipPackage> {
  const bytes = data instanceof Uint8Array ? data : new Uint8Array(data)
  const directory = readDirectory(bytes)
  if (!directory) throw new Error('ZIP emas')
  if (directory.entries.length < directory.declared) {
    if (!damaged) throw new Error('ZIP buzilgan')
    damaged.add('')
  }
  const parts: ZipPackage = new Map()
  for (const entry of directory.entries) {
    if (entry.name.endsWith('/')) continue
    const content = await unpack(bytes, entry)
    if (content) parts.set(entry.name, content)
    else if (damaged) damaged.add(entry.name)
    else throw new Error(`"${entry.name}" buzilgan`)
  }
  return parts
}

/** Null when the data is cut or damaged. */
async function unpack(bytes: Uint8Array, entry: ZipEntry): Promise<Uint8Array<ArrayBuffer> | null> {
  if (entry.encrypted) throw new Error(`"${entry.name}": parol (password)`)
  const packed = packedData(bytes, entry)
  if (!packed || packed.length < entry.packedSize) return null
  if (entry.method !== STORED && entry.method !== DEFLATED)
    throw new Error(`"${entry.name}": ZIP ${entry.method}`)
  try {
    const content = entry.method === STORED ? packed.slice() : await inflate(packed)
    return crc32(content) === entry.crc ? content : null
  } catch {
    return null // The data breaks off, or is none at all.
  }
}
