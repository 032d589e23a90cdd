/*
 * Each case builds a small PDF text with one row of equal bytes in it and asks hasHoles whether
 * that is damage. Outside streams the row may only stand behind the last %%EOF. Within a stream
 * the filter decides what it may mean.
 */
import { zlibSync } from 'fflate'
import { expect, test } from 'vitest'
import { hasHoles } from './holes'

const row = (byte: number) => String.fromCharCode(byte).repeat(600)
const stream = (filter: string, content: string) =>
  `1 0 obj<</Length ${content.length}${filter && `/Filter/${filter}`}>>stream\r\n${content}\r\nendstream endobj`
/** Large areas of one colour are packed into a row of zeros. */
const packed = String.fromCharCode(...zlibSync(new Uint8Array(2_000_000)))
/** A picture whose shortest code has this meaning. */
const jpeg = (meaning: number) =>
  `\xff\xd8\xff\xc4\0\x14\x10\x01${'\0'.repeat(15)}${String.fromCharCode(meaning)}\xff\xda${row(0)}`

// Without a direct number as length, the content runs up to endstream and takes \r\n along, which
// isWhole cuts off again. A question mark in place of the last byte spoils the sum.
test.each([
  ['behind the end', `%%EOF\n${row(0)}`, false],
  ['in place of the end', `1 0 obj${row(0)}`, true],
  ['between objects', `${stream('', 'a')}${row(0xff)}${stream('', 'b')}`, true],
  ['in a stream that is not packed', stream('', row(0)), false],
  ['in a packed stream', stream('FlateDecode', packed), false],
  [
    'in a packed stream whose length stands elsewhere',
    stream('FlateDecode', packed).replace(/Length \d+/, 'Length 10 0 R'),
    false,
  ],
  ['in a packed stream with another sum', stream('FlateDecode', `${packed.slice(0, -1)}?`), true],
  ['in a JPEG with large white areas', stream('DCTDecode', jpeg(0)), false],
  ['in a JPEG that has no such code', stream('DCTDecode', jpeg(1)), true],
  ['in a white fax', stream('CCITTFaxDecode', row(0xff)), false],
])('a hole %s is damage or not', async (_where, text, isDamage) => {
  const bytes = Uint8Array.from(`%PDF-1.7\n${text}`, sign => sign.charCodeAt(0))
  // With true, every row within a stream would count as damage.
  expect(await hasHoles(bytes, false)).toBe(isDamage)
})
