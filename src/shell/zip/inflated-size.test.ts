/*
 * Compares the size that `inflatedSize` counts with the length of data packed by Node's zlib, then
 * feeds it input that is cut, followed by other bytes, or random.
 */
import { constants, deflateRawSync } from 'node:zlib'
import { expect, test } from 'vitest'
import { inflatedSize } from './inflated-size'

/**
 * Runs the generator to its end, as the last report is the total; damage before the first report
 * leaves none, hence 0.
 */
const finalSize = (packed: Uint8Array) => [...inflatedSize(packed)].at(-1) ?? 0

const text = Buffer.from(
  Array.from({ length: 30_000 }, (_, i) => `<c r="A${i}"><v>${(i * 7919) % 10007}</v></c>`).join(''),
)
/**
 * At 90,000 bytes this exceeds the 65,535 that one stored block can hold, so level 0 needs
 * several.
 */
const noise = Buffer.from(Array.from({ length: 90_000 }, (_, i) => ((i * i * 7919) ^ (i * 31)) >> 5))

test.each([
  ['text', text, {}],
  ['short codes only', text, { strategy: constants.Z_FIXED }],
  ['stored blocks', noise, { level: 0 }],
  ['long codes', Buffer.concat([noise, text, Buffer.alloc(3_000_000), noise]), { level: 9 }],
  ['many blocks', text, { memLevel: 1 }],
  ['nothing', Buffer.alloc(0), {}],
])('the size of %s is found without unpacking', (_, data, options) => {
  expect(finalSize(deflateRawSync(data, options))).toBe(data.length)
})

test('data that is cut, damaged or followed by something else ends the count where it ends', () => {
  const packed = deflateRawSync(text)
  const half = finalSize(packed.subarray(0, packed.length / 2))
  expect(half).toBeGreaterThan(text.length / 3)
  expect(half).toBeLessThan((text.length * 2) / 3)
  expect(finalSize(Buffer.concat([packed, noise]))).toBe(text.length)
  // Whatever the bytes are, the count ends and stays within what so many bytes can become.
  for (let seed = 1; seed < 300; seed++) {
    const junk = Uint8Array.from({ length: 200 }, (_, i) => Math.imul(seed * 7919 + i, 2654435761) >>> 24)
    // Deflate's densest code gives 258 bytes for 2 bits, which is 1032 for each packed byte.
    expect(finalSize(junk)).toBeLessThanOrEqual(200 * 1032)
  }
})
