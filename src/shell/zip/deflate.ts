// Raw deflate and its reverse through the platform's streams. Browsers of 2022 and before have none for raw
// data; there the same is done in code.
import { deflateSync, inflateSync } from 'fflate'
import { createBreath } from '../base/breath'

type Bytes = Uint8Array<ArrayBuffer>

export const deflate = async (data: Uint8Array): Promise<Bytes> =>
  through(data, () => new CompressionStream('deflate-raw')) ?? (deflateSync(data) as Bytes)

/** Fails on damaged data. */
export const inflate = async (data: Uint8Array): Promise<Bytes> =>
  through(data, () => new DecompressionStream('deflate-raw')) ?? (inflateSync(data) as Bytes)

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
  const result = new Response(stream.readable).arrayBuffer()
  return Promise.all([result, writeAll(writer, data)]).then(([buffer]) => new Uint8Array(buffer))
}

/** What is written at once is packed at once, and the page stands still for that long. */
const PIECE = 1 << 20

async function writeAll(writer: WritableStreamDefaultWriter, data: Uint8Array): Promise<void> {
  const breath = createBreath()
  let at = 0
  for (; at + PIECE < data.length; at += PIECE) {
    await writer.write(data.subarray(at, at + PIECE))
    await breath()
  }
  await Promise.all([writer.write(data.subarray(at)), writer.close()])
}
