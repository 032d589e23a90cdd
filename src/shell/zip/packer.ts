// Data that is packed piece by piece, as it comes. What stands before all of it may be known last: it goes in front unpacked.
import { Deflate } from 'fflate'
import { crc32, crcOfBoth } from './crc32'
import { piecesOf } from './join-bytes'

type Bytes = Uint8Array<ArrayBuffer>

/** What an archive holds of an entry that was packed outside of it. */
export interface PackedContent {
  /** The size and the checksum of the content as it was. */
  size: number
  crc: number
  /** Deflated, in pieces. */
  data: readonly Uint8Array[]
}

export interface Packer {
  add(piece: Bytes): void
  end(): Promise<PackedContent>
}

/** `onFree` gets the room of each piece back once it is packed. New memory costs more than to write into it. */
export function createPacker(onFree: (room: ArrayBuffer) => void): Packer {
  const { add, end } = deflating()
  let [size, crc] = [0, 0]
  let problem: unknown
  return {
    add(piece) {
      size += piece.length
      crc = crc32(piece, crc)
      // What goes wrong is told at the end.
      add(piece).then(
        () => onFree(piece.buffer),
        error => {
          problem ??= error
        },
      )
    },
    async end() {
      const data = await end()
      if (problem) throw problem
      return { data, size, crc }
    },
  }
}

function deflating(): { add(piece: Bytes): Promise<void>; end(): Promise<Bytes[]> } {
  let stream: CompressionStream
  try {
    stream = new CompressionStream('deflate-raw')
  } catch {
    // Browsers of 2022 and before.
    const packed: Bytes[] = []
    const inCode = new Deflate(piece => packed.push(piece as Bytes))
    return {
      add: async piece => inCode.push(piece),
      async end() {
        inCode.push(new Uint8Array(), true)
        return packed
      },
    }
  }
  const writer = stream.writable.getWriter()
  const packed = piecesOf(stream.readable)
  return {
    add: piece => writer.write(piece),
    end: async () => {
      const [pieces] = await Promise.all([packed, writer.close()])
      return pieces
    },
  }
}

/** The most that a stored block holds. */
const BLOCK = 0xffff

/** The same content with more in front of it. */
export function withStart(start: Bytes, { size, crc, data }: PackedContent): PackedContent {
  const blocks: Bytes[] = []
  for (let at = 0; at < start.length; at += BLOCK) {
    const block = start.subarray(at, at + BLOCK)
    const [low, high] = [block.length & 0xff, block.length >> 8]
    blocks.push(Uint8Array.of(0, low, high, low ^ 0xff, high ^ 0xff), block)
  }
  return {
    size: start.length + size,
    crc: crcOfBoth(crc32(start), crc, size),
    data: [...blocks, ...data],
  }
}
