// The suite's one ZIP reader: every file of an archive, unpacked in memory. It never unpacks more than the limits allow,
// whatever the archive says of itself.
import { createBreath } from '../base/breath'
import { crc32 } from './crc32'
import { inflate, inflateKnown, inflatePieces } from './deflate'
import { DEFLATED, packedData, readDirectory, STORED, type ZipEntry } from './directory'
import { inflateSmall } from './inflate-small'
import { inflatedSize } from './inflated-size'
import { ZIP_LIMITS, zipBomb } from './limits'
import type { PackedContent } from './packer'

/** Parts by name, such as "word/document.xml", in the order of the archive. */
export type ZipPackage = Map<string, Uint8Array<ArrayBuffer>>

/** A part too long to be held as a whole. It fails at its end when it is damaged. */
export type PartInPieces = () => AsyncGenerator<Uint8Array, void>

export interface ReadOptions {
  /** Unpacked bytes of all parts together. */
  maxTotal?: number
  /** Takes the parts that are read one by one: the package comes without them. True for those that it has taken. */
  apart?: (name: string, part: PartInPieces) => boolean
}

/**
 * Unpacks an archive. Of two entries with one name the later counts, as in other readers. Every entry is
 * compared with its checksum: half a file, or one with a flipped bit, is never given. Damage fails the whole
 * archive, unless a reader gives a set for the names of damaged entries: then it gets the others. Such a reader
 * must tell the user. An entry that the directory has lost altogether is named by an empty text.
 */
export async function readZip(
  data: Uint8Array | ArrayBuffer,
  damaged?: Set<string>,
  { maxTotal = ZIP_LIMITS.maxTotal, apart }: ReadOptions = {},
): Promise<ZipPackage> {
  const bytes = data instanceof Uint8Array ? data : new Uint8Array(data)
  const directory = readDirectory(bytes)
  if (!directory) throw new Error('ZIP emas')
  if (directory.entries.length < directory.declared) {
    if (!damaged) throw new Error('ZIP buzilgan')
    damaged.add('')
  }
  const parts: ZipPackage = new Map()
  let room = maxTotal
  // What a stream gives at once holds the page as if there were no stream.
  const breath = createBreath()
  for (const entry of directory.entries) {
    if (entry.name.endsWith('/')) continue
    if (entry.encrypted) throw new Error(`"${entry.name}": parol (password)`)
    if (entry.method === DEFLATED && apart?.(entry.name, () => piecesOf(bytes, entry))) continue
    await breath()
    const content = await unpack(bytes, entry, room)
    room -= content?.length ?? 0
    if (content) parts.set(entry.name, content)
    else if (damaged) damaged.add(entry.name)
    else throw new Error(`"${entry.name}" buzilgan`)
  }
  return parts
}

/** An archive of which somebody needs only a few parts at first. */
export interface ZipArchive {
  readonly names: readonly string[]
  /** Undefined when there is no such part, or a damaged one. */
  part(name: string): Promise<Uint8Array<ArrayBuffer> | undefined>
  /** A part as it stands there, for another archive that takes it over; undefined when it isn't deflated. */
  packed(name: string): PackedContent | undefined
}

/** Undefined for bytes that are no archive. */
export function openZip(data: Uint8Array | ArrayBuffer): ZipArchive | undefined {
  const bytes = data instanceof Uint8Array ? data : new Uint8Array(data)
  const directory = readDirectory(bytes)
  if (!directory) return undefined
  const entries = new Map(directory.entries.map(entry => [entry.name, entry]))
  return {
    names: [...entries.keys()],
    async part(name) {
      const entry = entries.get(name)
      return (entry && (await unpack(bytes, entry, ZIP_LIMITS.maxTotal))) ?? undefined
    },
    packed(name) {
      const entry = entries.get(name)
      const data = entry?.method === DEFLATED && packedData(bytes, entry)
      return data ? { size: entry.size, crc: entry.crc, data: [data] } : undefined
    },
  }
}

/** Null when the data is cut or damaged. */
async function unpack(
  bytes: Uint8Array,
  entry: ZipEntry,
  room: number,
): Promise<Uint8Array<ArrayBuffer> | null> {
  if (entry.encrypted) throw new Error(`"${entry.name}": parol (password)`)
  const packed = packedData(bytes, entry)
  if (!packed || packed.length < entry.packedSize) return null
  if (entry.method !== STORED && entry.method !== DEFLATED)
    throw new Error(`"${entry.name}": ZIP ${entry.method}`)
  if (entry.method === DEFLATED && entry.size <= Math.min(room, packed.length * MOST_REPEATED)) {
    const isSmall = packed.length < SMALL && entry.size < MOST_SMALL
    const small = isSmall ? inflateSmall(packed, entry.size) : undefined
    if (small && crc32(small) === entry.crc) return small
    const content = await inflateKnown(packed, entry)
    if (content) return content
  }
  if (sizeOf(packed, entry, room) > room) throw zipBomb()
  try {
    const content = entry.method === STORED ? packed.slice() : await inflate(packed)
    return crc32(content) === entry.crc ? content : null
  } catch {
    return null // The data breaks off, or is none at all.
  }
}

/** Less than so many bytes, packed and unpacked, are done within a moment. */
const SMALL = 1 << 14
const MOST_SMALL = 1 << 18

/** No data becomes more than so many times as much. */
const MOST_REPEATED = 1032

/** What an entry whose stated size is wrong really becomes, counted as far as there is room. */
function sizeOf(packed: Uint8Array, { method }: ZipEntry, room: number): number {
  if (method === STORED) return packed.length
  let size = 0
  for (size of inflatedSize(packed)) if (size > room) break
  return size
}

async function* piecesOf(bytes: Uint8Array, entry: ZipEntry): AsyncGenerator<Uint8Array, void> {
  const packed = packedData(bytes, entry)
  if (!packed || packed.length < entry.packedSize) throw new Error(`"${entry.name}" buzilgan`)
  let given = 0
  try {
    for await (const piece of inflatePieces(packed, entry)) {
      given += piece.length
      yield piece
    }
  } catch {
    // Only the stated size may be wrong: then the rest follows.
    const content = await unpack(bytes, entry, ZIP_LIMITS.maxTotal)
    if (!content) throw new Error(`"${entry.name}" buzilgan`)
    yield content.subarray(given)
  }
}
