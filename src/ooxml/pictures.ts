// Pictures of Office files as data addresses. What a picture is, its own bytes say: part names lie or have
// no ending.

const SIGNATURES: readonly [start: string, mime: string][] = [
  ['\x89PNG', 'image/png'],
  ['\xff\xd8\xff', 'image/jpeg'],
  ['GIF8', 'image/gif'],
  ['BM', 'image/bmp'],
  ['II*\0', 'image/tiff'],
  ['MM\0*', 'image/tiff'],
]

/** The type of a picture that a browser may show; undefined for the vector formats of Windows and the rest. */
export function pictureType(bytes: Uint8Array): string | undefined {
  const start = String.fromCharCode(...bytes.subarray(0, 1024))
  if (start.startsWith('RIFF') && start.startsWith('WEBP', 8)) return 'image/webp'
  if (/<svg[\s>]/i.test(start) && /^[\s\xef\xbb\xbf]*</.test(start)) return 'image/svg+xml'
  return SIGNATURES.find(([signature]) => start.startsWith(signature))?.[1]
}

/** The picture as an address that holds all of it. */
export function pictureAddress(bytes: Uint8Array): string | undefined {
  const type = pictureType(bytes)
  return type && `data:${type};base64,${toBase64(bytes)}`
}

// Whole groups of three bytes, so that the pieces can be joined; few enough to be passed as arguments.
const SLICE = 3 * 8192

export function toBase64(bytes: Uint8Array): string {
  const pieces: string[] = []
  for (let at = 0; at < bytes.length; at += SLICE)
    pieces.push(btoa(String.fromCharCode(...bytes.subarray(at, at + SLICE))))
  return pieces.join('')
}
