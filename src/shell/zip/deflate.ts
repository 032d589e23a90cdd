// Raw deflate and its reverse through the platform's streams. Browsers of 2022 and before have none for raw
// data; there the same is done in code, which comes as a script of its own: it makes large tables before it does anything.
import { createBreath } from '../base/breath'
import { fromScript } from '../base/load-script'
import { crc32 } from './crc32'
import { IN_CODE } from './expect-deflate'
import { joinBytes, piecesOf } from './join-bytes'

type Bytes = Uint8Array<ArrayBuffer>

/** What `pages/on-demand/deflate-in-code.ts` publishes. */
export interface DeflateInCode {
  deflateSync(data: Uint8Array): Uint8Array
  inflateSync(data: Uint8Array, options?: { out: Uint8Array }): Uint8Array
}

const inCode = () => fromScript<DeflateInCode>(IN_CODE, 'deflateInCode')

export const deflate = async (data: Uint8Array): Promise<Bytes> =>
  through(data, () => new CompressionStream('deflate-raw')) ?? ((await inCode()).deflateSync(data) as Bytes)

/** Fails on damaged data. */
export const inflate = async (data: Uint8Array): Promise<Bytes> =>
  through(data, () => new DecompressionStream('deflate-raw')) ?? ((await inCode()).inflateSync(data) as Bytes)

/** How a GZIP file begins that says nothing of where it comes from. */
const GZIP = [0x1f, 0x8b, 8, 0, 0, 0, 0, 0, 0, 0xff]

interface Known {
  size: number
  crc: number
}

/** Deflated data as a GZIP file: its checksum and its size stand at the end. */
function asFile(data: Uint8Array, { size, crc }: Known): Uint8Array {
  const file = new Uint8Array(GZIP.length + data.length + 8)
  file.set(GZIP)
  file.set(data, GZIP.length)
  const end = new DataView(file.buffer, GZIP.length + data.length)
  end.setUint32(0, crc, true)
  end.setUint32(4, size, true)
  return file
}

/** Far more than that may come out of what is unpacked at once. */
const PACKED_PIECE = 1 << 16

/**
 * Unpacks data whose size and checksum are known, piece by piece: the platform compares them itself, much faster than code
 * could. Fails with any other data, of which little more than that size is ever unpacked.
 */
export async function* inflatePieces(data: Uint8Array, known: Known): AsyncGenerator<Uint8Array, void> {
  let stream: GenericTransformStream
  try {
    stream = new DecompressionStream('gzip')
  } catch {
    const content = (await inCode()).inflateSync(data, { out: new Uint8Array(known.size) })
    if (content.length !== known.size || crc32(content) !== known.crc) throw new Error('Deflate')
    yield content
    return
  }
  const writing = writeAll(stream.writable.getWriter(), asFile(data, known), PACKED_PIECE)
  // What fails there fails here, too.
  writing.catch(() => {})
  const reader: ReadableStreamDefaultReader<Uint8Array> = stream.readable.getReader()
  let size = 0
  try {
    for (let part = await reader.read(); !part.done; part = await reader.read()) {
      size += part.value.length
      if (size > known.size) throw new Error('Deflate')
      yield part.value
    }
    if (size < known.size) throw new Error('Deflate')
  } finally {
    reader.cancel().catch(() => {})
  }
}

/** The same as a whole. Undefined for data that is something else. */
export async function inflateKnown(data: Uint8Array, known: Known): Promise<Bytes | undefined> {
  const content = new Uint8Array(known.size)
  let at = 0
  try {
    for await (const piece of inflatePieces(data, known)) {
      content.set(piece, at)
      at += piece.length
    }
    return content
  } catch {
    return undefined
  }
}

/** Undefined when the platform has no such stream. */
function through(data: Uint8Array, open: () => GenericTransformStream): Promise<Bytes> | undefined {
  let stream: GenericTransformStream
  try {
    stream = open()
  } catch {
    return undefined
  }
  // Written by hand: a blob as the source costs a round trip to another process for every entry.
  const writer = stream.writable.getWriter()
  return Promise.all([piecesOf(stream.readable), writeAll(writer, data)]).then(([pieces]) =>
    joinBytes(pieces),
  )
}

/** What is written at once is packed at once, and the page stands still for that long. */
const PIECE = 1 << 20

async function writeAll(writer: WritableStreamDefaultWriter, data: Uint8Array, piece = PIECE): Promise<void> {
  const breath = createBreath()
  let at = 0
  for (; at + piece < data.length; at += piece) {
    await writer.write(data.subarray(at, at + piece))
    await breath()
  }
  await Promise.all([writer.write(data.subarray(at)), writer.close()])
}
