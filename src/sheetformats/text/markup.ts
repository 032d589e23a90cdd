// The text of workbooks that are markup: web pages with tables, and the XML of 2003. They come in any encoding.
import { decode } from './encodings'

const DECLARED = /charset\s*=\s*["']?([\w.:-]+)|encoding\s*=\s*["']([\w.:-]+)/i

export function decodeMarkup(bytes: Uint8Array): string {
  const [first, second] = bytes
  if (first === 0xff && second === 0xfe) return decode(bytes, 'utf-16le')
  if (first === 0xfe && second === 0xff) return decode(bytes, 'utf-16be')
  const declared = DECLARED.exec(decode(bytes.subarray(0, 2048), 'latin1'))
  const encoding = (declared?.[1] ?? declared?.[2])?.toLowerCase()
  try {
    return decode(bytes, encoding ?? 'utf-8', encoding === undefined)
  } catch {
    return decode(bytes, encoding ? 'utf-8' : 'windows-1251')
  }
}
