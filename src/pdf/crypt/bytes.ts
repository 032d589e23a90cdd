// Small work on bytes.
import { joinBytes } from '../../shell/zip/join-bytes'

export const joined = (...parts: readonly Uint8Array[]): Uint8Array<ArrayBuffer> => joinBytes(parts)

export const sameBytes = (a: Uint8Array, b: Uint8Array): boolean =>
  a.length === b.length && a.every((byte, i) => byte === b[i])

/** The lowest byte first. */
export const littleEndian = (value: number, length: number): Uint8Array =>
  Uint8Array.from({ length }, (_, i) => (value >> (8 * i)) & 255)

/** One byte for each sign. */
export const plainText = (text: string): Uint8Array<ArrayBuffer> =>
  Uint8Array.from(text, sign => sign.charCodeAt(0))
