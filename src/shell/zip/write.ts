// The suite's one ZIP writer. An entry is deflated only when that makes it smaller; sizes and checksums
// stand in the headers, names are UTF-8.

import { crc32, crcOfBoth } from './crc32'
import { deflate } from './deflate'
import { joinBytes } from './join-bytes'
import type { PackedContent } from './packer'

export type ZipContent = string | Uint8Array

export interface ZipOptions {
  /** Time stamp of every entry, in local time. Without one it is the first that there is: the same parts give the same bytes. */
  time?: Date
  /** Entries up to this many bytes are stored as they are; `Infinity` stores everything. */
  storeUpTo?: number
}

/** Pictures of these kinds are deflated already: trying again takes long and gains nothing. */
const PACKED = /\.(png|jpe?g|gif|webp)$/i
const UTF8_NAMES = 0x0800
const VERSION = 20
const MAX_ENTRIES = 0xffff
const FIRST_TIME = new Date(1980, 0, 1)
const MAX_SIZE = 0xffffffff

/** An archive that hasn't been put into one piece of memory: a file takes it as it is. */
export interface ArchivePieces {
  readonly pieces: readonly Uint8Array<ArrayBuffer>[]
  /** The checksum of it all. */
  readonly sum: number
}

/**
 * Packs named parts in their order; the list of content types of an Office package always comes first,
 * as some programs demand. A name given twice keeps its place and its later content.
 */
export const writeZip = async (parts: ZipParts, options?: ZipOptions): Promise<Uint8Array<ArrayBuffer>> =>
  joinBytes((await writeZipPieces(parts, options)).pieces)

type ZipParts = Iterable<
  readonly [name: string, content: ZipContent | PackedContent | Promise<PackedContent>]
>

export async function writeZipPieces(
  parts: ZipParts,
  { time, storeUpTo = 64 }: ZipOptions = {},
): Promise<ArchivePieces> {
  const entries = [...new Map(parts)]
  entries.sort(([a], [b]) => Number(isContentTypes(b)) - Number(isContentTypes(a)))
  if (entries.length > MAX_ENTRIES) throw new Error(`A ZIP archive can't hold ${entries.length} entries`)

  const encoder = new TextEncoder()
  const stamp = dosTime(time ?? FIRST_TIME)
  const body: Uint8Array[] = []
  const directory: Uint8Array[] = []
  /** Of pieces that went in as they are. */
  const sums = new Map<Uint8Array, number>()
  let offset = 0
  for (const [name, content] of entries) {
    const nameBytes = encoder.encode(name)
    const { data, size, crc, isDeflated } =
      content instanceof Promise || isPacked(content)
        ? { ...(await content), isDeflated: true }
        : await pack(
            typeof content === 'string' ? bytesOf(content) : content,
            PACKED.test(name) ? Number.POSITIVE_INFINITY : storeUpTo,
          )
    const packedSize = total(data)
    const [whole] = data
    if (whole && !isDeflated) sums.set(whole, crc)

    // The fields that the local header and the directory share
    const fields = new DataView(new ArrayBuffer(26))
    fields.setUint16(0, VERSION, true)
    fields.setUint16(2, UTF8_NAMES, true)
    fields.setUint16(4, isDeflated ? 8 : 0, true)
    fields.setUint32(6, stamp, true)
    fields.setUint32(10, crc, true)
    fields.setUint32(14, packedSize, true)
    fields.setUint32(18, size, true)
    fields.setUint16(22, nameBytes.length, true)
    const shared = new Uint8Array(fields.buffer)

    body.push(signature('PK\x03\x04'), shared, nameBytes, ...data)
    const place = new DataView(new ArrayBuffer(14))
    place.setUint32(10, offset, true)
    directory.push(signature('PK\x01\x02'), Uint8Array.of(VERSION, 0), shared)
    directory.push(new Uint8Array(place.buffer), nameBytes)
    offset += 4 + shared.length + nameBytes.length + packedSize
    if (offset > MAX_SIZE) throw new Error("A ZIP archive can't be larger than 4 GiB")
  }

  const end = new DataView(new ArrayBuffer(18))
  end.setUint16(4, entries.length, true)
  end.setUint16(6, entries.length, true)
  end.setUint32(8, total(directory), true)
  end.setUint32(12, offset, true)
  const pieces = [...body, ...directory, signature('PK\x05\x06'), new Uint8Array(end.buffer)]
  const sum = pieces.reduce((before, piece) => {
    const own = sums.get(piece)
    return own === undefined ? crc32(piece, before) : crcOfBoth(before, own, piece.length)
  }, 0)
  return { pieces: pieces as Uint8Array<ArrayBuffer>[], sum }
}

/** `encode` takes several times as long. */
function bytesOf(text: string): Uint8Array {
  // A sign takes three bytes at most.
  const room = new Uint8Array(text.length * 3)
  return room.subarray(0, new TextEncoder().encodeInto(text, room).written)
}

async function pack(
  content: Uint8Array,
  storeUpTo: number,
): Promise<Omit<PackedContent, 'data'> & { data: readonly Uint8Array[]; isDeflated: boolean }> {
  const [size, crc] = [content.length, crc32(content)]
  const packed = size > storeUpTo ? await deflate(content) : content
  const isDeflated = packed.length < size
  return { data: [isDeflated ? packed : content], size, crc, isDeflated }
}

const isPacked = (content: ZipContent | PackedContent): content is PackedContent =>
  typeof content === 'object' && 'crc' in content

const isContentTypes = (name: string): boolean => name === '[Content_Types].xml'

const signature = (text: string): Uint8Array => Uint8Array.from(text, sign => sign.charCodeAt(0))

/** Time in the lower, date in the upper 16 bits. */
function dosTime(time: Date): number {
  const clock = (time.getHours() << 11) | (time.getMinutes() << 5) | (time.getSeconds() >> 1)
  const day = ((time.getFullYear() - 1980) << 9) | ((time.getMonth() + 1) << 5) | time.getDate()
  return ((day << 16) | clock) >>> 0
}

const total = (pieces: readonly Uint8Array[]): number => pieces.reduce((sum, piece) => sum + piece.length, 0)
