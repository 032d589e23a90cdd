/*
 * Packs data with Node's zlib in ways that lead to different blocks and codes, and checks that
 * `inflateSmall` restores it for the exact size only. Cut and random input must end without an
 * exception.
 */
import { constants, deflateRawSync } from 'node:zlib'
import { expect, test } from 'vitest'
import { inflateSmall } from './inflate-small'

const text = Buffer.from(
  Array.from({ length: 9000 }, (_, i) => `<c r="A${i}"><v>${(i * 7919) % 10007}</v></c>`).join(''),
)
const noise = Buffer.from(Array.from({ length: 40_000 }, (_, i) => Math.imul(i + 1, 2654435761) >>> (i % 24)))

test.each([
  ['text', text, {}],
  ['short codes only', text, { strategy: constants.Z_FIXED }],
  ['no repetitions', noise, { strategy: constants.Z_HUFFMAN_ONLY }],
  [
    'near and far repetitions',
    Buffer.concat([noise.subarray(0, 32_000), text, Buffer.alloc(5000), noise]),
    {},
  ],
  ['many blocks', text, { memLevel: 1 }],
  ['nothing', Buffer.alloc(0), {}],
])('%s comes out as it went in, and only with its own size', (_, data, options) => {
  const packed = deflateRawSync(data, options)
  expect(Buffer.compare(inflateSmall(packed, data.length) ?? noise, data)).toBe(0)
  expect(inflateSmall(packed, data.length + 1)).toBeUndefined()
  // One byte less leaves no room for the last literal or repetition. Empty data is left out, as a
  // size of -1 can't be allocated.
  if (data.length > 0) expect(inflateSmall(packed, data.length - 1)).toBeUndefined()
})

test('data that is cut or damaged gives nothing, or as much as was asked for', () => {
  const packed = deflateRawSync(text)
  expect(inflateSmall(packed.subarray(0, packed.length - 2), text.length)).toBeUndefined()
  for (let seed = 1; seed < 500; seed++) {
    const junk = Uint8Array.from({ length: 200 }, (_, i) => Math.imul(seed * 7919 + i, 2654435761) >>> 24)
    // Undefined counts as 3000 here, so both permitted outcomes pass; the seeds make the same junk
    // in each run.
    expect(inflateSmall(junk, 3000)?.length ?? 3000).toBe(3000)
  }
})
