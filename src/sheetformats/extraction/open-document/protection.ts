// The password of a protected sheet. OpenDocument files keep a hash of it, or one of the number that old workbook files have for
// it; here it is said as newer workbook files do.
import { sha1 } from '../../../workbook/protection/sha1'
import type { SheetModel } from '../../../workbook/workbook'

const OF_NUMBER = /legacy-hash-excel$/
const SHA1 = /#sha1$/
const NUMBERS = 0x10000

/** `digest` and `second` are the addresses by which the file names how the key was made. */
export function protectionOf(
  key = '',
  digest = '#sha1',
  second = '#sha1',
): NonNullable<SheetModel['protect']> {
  const raw = (password: string) => `<sheetProtection ${password} sheet="1" objects="1" scenarios="1"/>`
  const value = /^[\w+/]+=*$/.test(key) ? key : ''
  if (value && SHA1.test(digest))
    return { on: true, raw: raw(`algorithmName="SHA-1" hashValue="${value}" spinCount="0"`) }
  const number = value && OF_NUMBER.test(digest) && SHA1.test(second) ? numberOf(value) : undefined
  if (number === undefined) return { on: true }
  return { on: true, raw: raw(`password="${number.toString(16).toUpperCase().padStart(4, '0')}"`) }
}

/** There are few enough to try them all. */
function numberOf(key: string): number | undefined {
  for (let number = 0; number < NUMBERS; number++) {
    const hash = sha1(Uint8Array.of(number >> 8, number & 255))
    if (btoa(String.fromCharCode(...hash)) === key) return number
  }
  return undefined
}
