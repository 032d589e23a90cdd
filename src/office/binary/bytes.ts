// Numbers in old files are little-endian, and damaged files point anywhere: what lies outside of the bytes is 0.

export interface Bytes {
  readonly data: Uint8Array
  readonly length: number
  u8(at: number): number
  u16(at: number): number
  i16(at: number): number
  u32(at: number): number
  i32(at: number): number
  f64(at: number): number
  /** As many bytes as there are, at most `length`. */
  part(from: number, length: number): Uint8Array
  /** UTF-16 text of so many letters. */
  text(from: number, letters: number): string
}

/** A mark of the byte order is a letter like others here. */
const utf16 = new TextDecoder('utf-16le', { ignoreBOM: true })

export function bytesOf(data: Uint8Array = new Uint8Array()): Bytes {
  const view = new DataView(data.buffer, data.byteOffset, data.byteLength)
  const holds = (at: number, size: number) => at >= 0 && at + size <= data.length
  const part = (from: number, length: number) =>
    from < 0 || length <= 0 ? data.subarray(0, 0) : data.subarray(from, from + length)
  return {
    data,
    length: data.length,
    u8: at => data[at] ?? 0,
    u16: at => (holds(at, 2) ? view.getUint16(at, true) : 0),
    i16: at => (holds(at, 2) ? view.getInt16(at, true) : 0),
    u32: at => (holds(at, 4) ? view.getUint32(at, true) : 0),
    i32: at => (holds(at, 4) ? view.getInt32(at, true) : 0),
    f64: at => (holds(at, 8) ? view.getFloat64(at, true) : 0),
    part,
    text: (from, letters) => utf16.decode(part(from, letters * 2)),
  }
}
