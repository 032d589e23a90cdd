/*
 * Feeds short byte arrays to decodeText and compares the text, with rows for marks, zero bytes, a
 * declared charset and guesses from the letters.
 */
import { expect, test } from 'vitest'
import { decodeText } from './decode-text'

const bytes = (text: string, encoding: BufferEncoding = 'latin1') => Buffer.from(text, encoding)

// The last guess weighs bytes from 0xC0 up against Latin letters: "Закон 5" has 5 against 0, so
// Cyrillic; "un café, por favor" has 1 against 13, so Western.
test.each<[name: string, data: Uint8Array, text: string]>([
  ['UTF-8 with its mark', bytes('\ufeffoʻzbek', 'utf8'), 'oʻzbek'],
  ['UTF-16 with its mark', bytes('\ufeffЎзбек', 'utf16le'), 'Ўзбек'],
  ['UTF-16 without a mark', bytes('Salom, dunyo', 'utf16le'), 'Salom, dunyo'],
  ['old Cyrillic', bytes('\xc7\xe0\xea\xee\xed 5'), 'Закон 5'],
  ['old Western', bytes('un caf\xe9, por favor'), 'un café, por favor'],
  [
    'what a web page says of itself',
    bytes('<meta charset="windows-1251">\xc7'),
    '<meta charset="windows-1251">З',
  ],
  ['an encoding that nobody knows', bytes('<meta charset=foo>oʻ', 'utf8'), '<meta charset=foo>oʻ'],
])('%s', (_name, data, text) => {
  expect(decodeText(data)).toBe(text)
})
