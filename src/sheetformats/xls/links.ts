// Where the link of a cell leads: an address outside, a file, or a place in the workbook.

import type { Bytes } from '../../office/binary/bytes'
import { safeHref } from '../../shell/safe/links'

const [ADDRESS, PLACE, LABEL, FRAME, NETWORK] = [1, 8, 16, 128, 256]
/** The kinds of objects that hold addresses, by their first bytes. */
const [WEB, FILE] = [0x79eac9e0, 0x00000303]
const KIND = 16

export function linkAt(bytes: Bytes, start: number, end: number): string | undefined {
  const flags = bytes.u32(start + 28)
  let at = start + 32
  /** A text with its length in letters. */
  const text = (): string => {
    const letters = Math.min(bytes.u32(at), (end - at) / 2)
    const found = bytes.text(at + 4, letters)
    at += 4 + letters * 2
    return found.split('\0')[0] ?? ''
  }
  if (flags & LABEL) text()
  if (flags & FRAME) text()
  let address = ''
  if (flags & NETWORK) address = text()
  else if (flags & ADDRESS) {
    const kind = bytes.u32(at)
    at += KIND
    if (kind === WEB) {
      const size = bytes.u32(at)
      address = bytes.text(at + 4, Math.floor(Math.min(size, end - at) / 2)).split('\0')[0] ?? ''
      at += 4 + size
    } else if (kind === FILE) {
      const size = bytes.u32(at + 2)
      const path = String.fromCharCode(...bytes.part(at + 6, Math.min(size, end - at))).split('\0')[0] ?? ''
      address = '../'.repeat(Math.min(bytes.u16(at), 20)) + path.replaceAll('\\', '/')
      at += 6 + size + 24
      at += 4 + bytes.u32(at)
    }
  }
  const place = flags & PLACE ? text() : ''
  return safeHref(address + (place && `#${place}`))
}
