// The bits of deflated data and its prefix codes: symbols of 1 to 15 bits, the common ones short. A code is
// told by the lengths of its symbols alone.

const LONGEST = 15
/** Symbols up to this many bits are found in one step. */
const QUICK_BITS = 10

export interface PrefixCode {
  /** By the next bits of the input: the symbol and, in the low four bits, its length; 0 for a longer one. */
  readonly quick: Uint16Array
  /** The bits that `quick` goes by. */
  readonly mask: number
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
  const counts = new Uint16Array(LONGEST + 1)
  let longest = 0
  for (const length of lengths) {
    if (length > longest) longest = length
    if (length > 0) counts[length] = (counts[length] ?? 0) + 1
  }
  /** By length: where its next symbol stands, and the code of that one. */
  const places = [0, 0]
  const codes = [0, 0]
  for (let length = 1; length < longest; length++) {
    const count = counts[length] ?? 0
    places.push((places[length] ?? 0) + count)
    codes.push(((codes[length] ?? 0) + count) << 1)
  }

  const symbols = new Uint16Array(lengths.length)
  const size = 1 << Math.min(longest, QUICK_BITS)
  const quick = new Uint16Array(size)
  for (let symbol = 0; symbol < lengths.length; symbol++) {
    const length = lengths[symbol] ?? 0
    if (length === 0) continue
    const place = places[length] ?? 0
    places[length] = place + 1
    symbols[place] = symbol
    if (length > QUICK_BITS) continue
    const code = codes[length] ?? 0
    codes[length] = code + 1
    // The input has the bits of a code in reverse; whatever bits follow, the symbol is the same.
    let bits = 0
    for (let left = code, bit = 0; bit < length; bit++, left >>= 1) bits = (bits << 1) | (left & 1)
    for (; bits < size; bits += 1 << length) quick[bits] = (symbol << 4) | length
  }
  return { quick, mask: size - 1, counts, symbols }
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
    symbol({ quick, mask, counts, symbols }) {
      if (count < LONGEST) fill()
      const found = quick[held & mask] ?? 0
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
