// The bits of deflated data and its prefix codes: symbols of 1 to 15 bits, the common ones short. A code is
// told by the lengths of its symbols alone.

const LONGEST = 15
/** Symbols up to this many bits are found in one step. */
const QUICK_BITS = 10
const QUICK_MASK = (1 << QUICK_BITS) - 1

export interface PrefixCode {
  /** By the next bits of the input: the symbol and, in the low four bits, its length; 0 for a longer one. */
  readonly quick: Uint16Array
  /** How many symbols have each length, and all symbols from the shortest on. */
  readonly counts: Uint16Array
  readonly symbols: Uint16Array
}

export interface BitReader {
  /** The next bits as a number, up to 16 of them. */
  bits(count: number): number
  /** The next symbol of the code; negative when no symbol begins so. */
  symbol(code: PrefixCode): number
  /** Steps over a block that is stored as it is, and gives its size. */
  storedBlock(): number
  /** More was asked for than the data holds. */
  isSpent(): boolean
}

export function prefixCode(lengths: readonly number[]): PrefixCode {
  const byLength = Array.from({ length: LONGEST + 1 }, (): number[] => [])
  lengths.forEach((length, symbol) => {
    if (length > 0) byLength[length]?.push(symbol)
  })

  const quick = new Uint16Array(1 << QUICK_BITS)
  let code = 0
  for (let length = 1; length <= QUICK_BITS; length++, code <<= 1)
    for (const symbol of byLength[length] ?? []) {
      // The input has the bits of a code in reverse; whatever bits follow, the symbol is the same.
      let place = 0
      for (let bit = 0; bit < length; bit++) place |= ((code >> bit) & 1) << (length - 1 - bit)
      for (; place <= QUICK_MASK; place += 1 << length) quick[place] = (symbol << 4) | length
      code++
    }
  const counts = Uint16Array.from(byLength, symbols => symbols.length)
  return { quick, counts, symbols: Uint16Array.from(byLength.flat()) }
}

export function bitReader(data: Uint8Array): BitReader {
  let at = 0
  let held = 0
  let count = 0

  const fill = () => {
    for (; count <= 24; count += 8) {
      if (at < data.length) held |= (data[at] ?? 0) << count
      at++
    }
  }
  const drop = (bits: number) => {
    held >>>= bits
    count -= bits
  }

  return {
    bits(wanted) {
      if (count < wanted) fill()
      const value = held & ((1 << wanted) - 1)
      drop(wanted)
      return value
    },
    symbol({ quick, counts, symbols }) {
      if (count < LONGEST) fill()
      const found = quick[held & QUICK_MASK] ?? 0
      if (found > 0) {
        drop(found & 15)
        return found >> 4
      }
      // The codes of one length are consecutive numbers: walk the lengths until the bits fall among them.
      let code = 0
      let first = 0
      let place = 0
      for (let length = 1; length <= LONGEST; length++) {
        code = (code << 1) | ((held >>> (length - 1)) & 1)
        const many = counts[length] ?? 0
        if (code - first < many) {
          drop(length)
          return symbols[place + code - first] ?? -1
        }
        place += many
        first = (first + many) << 1
      }
      return -1
    },
    storedBlock() {
      at -= count >> 3
      held = 0
      count = 0
      const size = (data[at] ?? 0) | ((data[at + 1] ?? 0) << 8)
      at += 4 + size
      return Math.max(0, Math.min(size, size + data.length - at))
    },
    isSpent: () => at - (count >> 3) > data.length,
  }
}
