// Pictures of Office files as data addresses. What a picture is, its own bytes say: part names lie or have
// no ending.

import { atOnce } from '../../shell/base/breath'
import { isLightSvg } from './svg-weight'

const SIGNATURES: readonly [start: string, mime: string][] = [
  ['\x89PNG', 'image/png'],
  ['\xff\xd8\xff', 'image/jpeg'],
  ['GIF8', 'image/gif'],
  ['BM', 'image/bmp'],
  ['II*\0', 'image/tiff'],
  ['MM\0*', 'image/tiff'],
]

/**
 * The type of a picture that a browser may show; undefined for the vector formats of Windows, for drawings
 * that no browser could finish, and for the rest.
 */
export function pictureType(bytes: Uint8Array): string | undefined {
  const start = String.fromCharCode(...bytes.subarray(0, 1024))
  if (start.startsWith('RIFF') && start.startsWith('WEBP', 8)) return 'image/webp'
  if (/<svg[\s>]/i.test(start) && /^[\s\xef\xbb\xbf]*</.test(start))
    return isLightSvg(new TextDecoder().decode(bytes)) ? 'image/svg+xml' : undefined
  return SIGNATURES.find(([signature]) => start.startsWith(signature))?.[1]
}

/** Browsers of 2025 and after do it themselves, many times faster. */
interface NativeBase64 {
  toBase64?(): string
}
const native = Uint8Array as { prototype: NativeBase64; fromBase64?(text: string): Uint8Array<ArrayBuffer> }

// Whole groups of three bytes, so that the pieces can be joined; in code few enough to be passed as arguments.
const SLICE = 3 * (native.prototype.toBase64 ? 1 << 20 : 8192)

const encoded = (bytes: Uint8Array & NativeBase64): string =>
  bytes.toBase64?.() ?? btoa(String.fromCharCode(...bytes))

export const toBase64 = (bytes: Uint8Array): string => atOnce(base64InSteps(bytes))

/** The same for many megabytes, which hold a phone up for a second. */
export function* base64InSteps(bytes: Uint8Array): Generator<void, string> {
  const pieces: string[] = []
  for (let at = 0; at < bytes.length; at += SLICE) {
    pieces.push(encoded(bytes.subarray(at, at + SLICE)))
    yield
  }
  return pieces.join('')
}

export function fromBase64(text: string): Uint8Array<ArrayBuffer> {
  if (native.fromBase64) return native.fromBase64(text)
  const signs = atob(text)
  const bytes = new Uint8Array(signs.length)
  for (let at = 0; at < signs.length; at++) bytes[at] = signs.charCodeAt(at)
  return bytes
}

export interface PictureSize {
  /** In px. */
  readonly width: number
  readonly height: number
}

/** The size of a picture as its first bytes tell it; undefined for other formats and for damaged ones. */
export function pictureSize(bytes: Uint8Array): PictureSize | undefined {
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength)
  const type = pictureType(bytes)
  try {
    if (type === 'image/png') return { width: view.getUint32(16), height: view.getUint32(20) }
    if (type === 'image/gif') return { width: view.getUint16(6, true), height: view.getUint16(8, true) }
    if (type === 'image/bmp')
      return { width: view.getInt32(18, true), height: Math.abs(view.getInt32(22, true)) }
    if (type === 'image/jpeg') return jpegSize(view)
  } catch {
    // The file ends before it tells its size.
  }
  return undefined
}

/** A JPEG is a row of segments; one of those that begin the picture itself tells the size. */
function jpegSize(view: DataView): PictureSize | undefined {
  for (let at = 2; at < view.byteLength; at += 2 + view.getUint16(at + 2)) {
    const marker = view.getUint8(at + 1)
    const isFrame = marker >= 0xc0 && marker <= 0xcf && ![0xc4, 0xc8, 0xcc].includes(marker)
    if (isFrame) return { width: view.getUint16(at + 7), height: view.getUint16(at + 5) }
  }
  return undefined
}

/**
 * Whether a photo carries a mark by which browsers turn or mirror it; most other programs show it as it was stored.
 * The mark stands in the first segments, as a field of a small TIFF file.
 */
export function isTurned(bytes: Uint8Array): boolean {
  if (pictureType(bytes) !== 'image/jpeg') return false
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength)
  try {
    for (let at = 2; view.getUint8(at + 1) !== 0xda; at += 2 + view.getUint16(at + 2)) {
      if (view.getUint16(at) !== 0xffe1 || view.getUint32(at + 4) !== 0x45786966) continue
      const start = at + 10
      const isLittle = view.getUint16(start) === 0x4949
      const fields = start + view.getUint32(start + 4, isLittle)
      for (let field = fields + 2; field < fields + 2 + 12 * view.getUint16(fields, isLittle); field += 12)
        if (view.getUint16(field, isLittle) === 0x112) return view.getUint16(field + 8, isLittle) > 1
    }
  } catch {
    // The file ends before it tells.
  }
  return false
}

/** False for a data address that holds a drawing which no browser could finish. */
export function isShownAddress(address: string): boolean {
  if (!/^data:image\/svg/i.test(address)) return true
  const comma = address.indexOf(',')
  const content = address.slice(comma + 1)
  try {
    return isLightSvg(/;base64$/i.test(address.slice(0, comma)) ? atob(content) : decodeURIComponent(content))
  } catch {
    return false // No browser reads it either.
  }
}
