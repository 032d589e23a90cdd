// Unpacks short data at once. The platform's streams are quicker with long data, but to open one takes longer than to unpack
// a few thousand bytes here, and an Office file may have hundreds of such parts.
import {
  type BlockCodes,
  blockCodes,
  END_OF_BLOCK,
  FIRST_LENGTH,
  LENGTH_BITS,
  LENGTHS,
} from './deflate-blocks'
import { type BitReader, bitReader } from './deflate-codes'

const LAST_DISTANCE = 29

/**
 * Undefined when the data is damaged or becomes anything but `size` bytes, of which never more are written; also when some of
 * it is stored as it is, which is rare.
 */
export function inflateSmall(data: Uint8Array, size: number): Uint8Array<ArrayBuffer> | undefined {
  const content = new Uint8Array(size)
  const input = bitReader(data)
  let at: number | undefined = 0
  let isLast = false
  while (!isLast) {
    isLast = input.bits(1) === 1
    const codes = blockCodes(input, input.bits(2))
    at = codes && inflateBlock(input, codes, content, at)
    if (at === undefined) return undefined
  }
  return at === size && !input.isSpent() ? content : undefined
}

/** The place behind the block's last byte. */
function inflateBlock(
  input: BitReader,
  { content, distance }: BlockCodes,
  into: Uint8Array,
  from: number,
): number | undefined {
  let at = from
  for (;;) {
    const code = input.symbol(content)
    if (code === END_OF_BLOCK) return at
    if (code >= 0 && code < END_OF_BLOCK) {
      if (at === into.length) return undefined
      into[at++] = code
      continue
    }
    const shortest = LENGTHS[code - FIRST_LENGTH]
    if (shortest === undefined) return undefined
    const end = at + shortest + input.bits(LENGTH_BITS[code - FIRST_LENGTH] ?? 0)
    const far = input.symbol(distance)
    if (far < 0 || far > LAST_DISTANCE || end > into.length) return undefined
    // Two codes for each number of bits, which say how much further back it is.
    const bits = Math.max(0, (far >> 1) - 1)
    const back = far < 2 ? far + 1 : ((2 + (far & 1)) << bits) + input.bits(bits) + 1
    if (back > at) return undefined
    for (; at < end; at++) into[at] = into[at - back] ?? 0
  }
}
