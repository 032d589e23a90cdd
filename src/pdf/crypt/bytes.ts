// Small work on bytes.

export function joined(...parts: readonly Uint8Array[]): Uint8Array<ArrayBuffer> {
  const out = new Uint8Array(parts.reduce((length, part) => length + part.length, 0))
  let at = 0
  for (const part of parts) {
    out.set(part, at)
    at += part.length
  }
  return out
}

export const sameBytes = (a: Uint8Array, b: Uint8Array): boolean =>
  a.length === b.length && a.every((byte, i) => byte === b[i])

/** The lowest byte first. */
export const littleEndian = (value: number, length: number): Uint8Array =>
  Uint8Array.from({ length }, (_, i) => (value >> (8 * i)) & 255)

/** One byte for each sign. */
export const plainText = (text: string): Uint8Array<ArrayBuffer> =>
  Uint8Array.from(text, sign => sign.charCodeAt(0))
