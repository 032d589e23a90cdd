// How large deflated data really becomes, found without unpacking it: of a repetition only its length counts.
// So memory stays flat however large the result would be, the caller can stop at any moment, and it takes
// less time than unpacking.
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
/** Codes between two reports. */
const STRETCH = 100_000

/** Yields the size of the unpacked data as it grows, and at its end. Damage ends the count. */
export function* inflatedSize(data: Uint8Array): Generator<number, void> {
  const input = bitReader(data)
  let size = 0
  let isLast = false
  while (!isLast) {
    isLast = input.bits(1) === 1
    const kind = input.bits(2)
    if (kind === 0) {
      size += input.storedBlock()
      yield size
    } else {
      const codes = blockCodes(input, kind)
      if (!codes) return
      let part: Stretch
      do {
        part = countStretch(input, codes)
        size += part.size
        yield size
      } while (part.end === 'open')
      if (part.end === 'damaged') return
    }
    if (input.isSpent()) return
  }
}

interface Stretch {
  size: number
  end: 'open' | 'block' | 'damaged'
}

function countStretch(input: BitReader, { content, distance }: BlockCodes): Stretch {
  let size = 0
  for (let step = 0; step < STRETCH; step++) {
    const code = input.symbol(content)
    if (input.isSpent()) return { size, end: 'damaged' }
    if (code < END_OF_BLOCK && code >= 0) {
      size++
      continue
    }
    if (code === END_OF_BLOCK) return { size, end: 'block' }
    const shortest = LENGTHS[code - FIRST_LENGTH]
    if (shortest === undefined) return { size, end: 'damaged' }
    size += shortest + input.bits(LENGTH_BITS[code - FIRST_LENGTH] ?? 0)
    const far = input.symbol(distance)
    if (far < 0 || far > LAST_DISTANCE) return { size, end: 'damaged' }
    if (far > 3) input.bits((far >> 1) - 1)
  }
  return { size, end: 'open' }
}
