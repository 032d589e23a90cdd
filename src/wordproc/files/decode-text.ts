// The text of a file that doesn't say how its letters are written: old Uzbek texts are Windows-1251 or 1252,
// others UTF-8 or UTF-16, with a mark or without.

/** Enough of a file to tell its encoding. */
const SAMPLE = 4096

export function decodeText(bytes: Uint8Array): string {
  const declared = wideEncoding(bytes) ?? declaredEncoding(bytes)
  if (declared) return new TextDecoder(declared).decode(bytes)
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes)
  } catch {
    return new TextDecoder(narrowEncoding(bytes)).decode(bytes)
  }
}

/** UTF-16 shows by its mark, or by the zero in every second byte of Latin text. */
function wideEncoding(bytes: Uint8Array): string | undefined {
  const [first, second] = bytes
  if (first === 0xff && second === 0xfe) return 'utf-16le'
  if (first === 0xfe && second === 0xff) return 'utf-16be'
  const sample = bytes.subarray(0, SAMPLE)
  const zeros = [0, 0]
  sample.forEach((byte, at) => {
    if (byte === 0) zeros[at % 2] = (zeros[at % 2] ?? 0) + 1
  })
  const [even = 0, odd = 0] = zeros
  const [many, few] = [sample.length / 4, sample.length / 40]
  if (odd > many && even < few) return 'utf-16le'
  return even > many && odd < few ? 'utf-16be' : undefined
}

/** What the head of a web page says, where the platform knows it. */
function declaredEncoding(bytes: Uint8Array): string | undefined {
  const head = new TextDecoder('windows-1252').decode(bytes.subarray(0, 2048))
  const label = /<meta[^>]+charset\s*=\s*["']?([\w-]+)/i.exec(head)?.[1]
  if (!label) return undefined
  try {
    return new TextDecoder(label).encoding
  } catch {
    return undefined // Not a name of any encoding: the bytes decide.
  }
}

/** Cyrillic letters all lie in the upper half of their table, Western texts have only a few there. */
function narrowEncoding(bytes: Uint8Array): string {
  const sample = bytes.subarray(0, SAMPLE)
  const upper = sample.filter(byte => byte >= 0xc0).length
  const latin = sample.filter(byte => /[a-z]/i.test(String.fromCharCode(byte))).length
  return upper > latin / 3 ? 'windows-1251' : 'windows-1252'
}
