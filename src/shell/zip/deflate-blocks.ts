// Deflated data (RFC 1951) is a sequence of blocks, each with codes of its own. A code stands for one byte or for a
// repetition of earlier ones.
import { type BitReader, type PrefixCode, prefixCode } from './deflate-codes'

export interface BlockCodes {
  /** Single bytes, the end of the block, and the lengths of repetitions. */
  readonly content: PrefixCode
  readonly distance: PrefixCode
}

export const END_OF_BLOCK = 256
export const FIRST_LENGTH = 257
// For each length code the shortest repetition, and how many of the bits after it make it longer
export const LENGTHS = [
  [3, 4, 5, 6, 7, 8, 9, 10, 11, 13, 15, 17, 19, 23, 27, 31, 35, 43, 51, 59, 67, 83, 99, 115, 131, 163],
  [195, 227, 258],
].flat()
export const LENGTH_BITS = [
  0, 0, 0, 0, 0, 0, 0, 0, 1, 1, 1, 1, 2, 2, 2, 2, 3, 3, 3, 3, 4, 4, 4, 4, 5, 5, 5, 5, 0,
]

/** The codes of a block, by its kind; undefined when the data is damaged. */
export const blockCodes = (input: BitReader, kind: number): BlockCodes | undefined =>
  kind === 1 ? fixedCodes() : kind === 2 ? readCodes(input) : undefined

let fixed: BlockCodes | undefined

/** The codes that every packer knows, for blocks too short to bring their own. */
function fixedCodes(): BlockCodes {
  const lengths = (...runs: [count: number, bits: number][]) =>
    runs.flatMap(([count, bits]) => new Array<number>(count).fill(bits))
  fixed ??= {
    content: prefixCode(lengths([144, 8], [112, 9], [24, 7], [8, 8])),
    distance: prefixCode(lengths([30, 5])),
  }
  return fixed
}

// The order in which a block gives the code for its codes
const CODE_ORDER = [16, 17, 18, 0, 8, 7, 9, 6, 10, 5, 11, 4, 12, 3, 13, 2, 14, 1, 15]

/** The codes at the head of a block: lists of bit lengths, themselves packed with a small code. */
function readCodes(input: BitReader): BlockCodes | undefined {
  const contentCount = input.bits(5) + 257
  const distanceCount = input.bits(5) + 1
  const codeCount = input.bits(4) + 4
  const codeLengths = new Array<number>(19).fill(0)
  for (const place of CODE_ORDER.slice(0, codeCount)) codeLengths[place] = input.bits(3)
  const code = prefixCode(codeLengths)

  const lengths: number[] = []
  while (lengths.length < contentCount + distanceCount) {
    const symbol = input.symbol(code)
    if (symbol < 0 || input.isSpent()) return undefined
    if (symbol < 16) lengths.push(symbol)
    else {
      const repeated = symbol === 16 ? lengths.at(-1) : 0
      if (repeated === undefined) return undefined
      const times = symbol === 16 ? 3 + input.bits(2) : symbol === 17 ? 3 + input.bits(3) : 11 + input.bits(7)
      for (let time = 0; time < times; time++) lengths.push(repeated)
    }
  }
  return {
    content: prefixCode(lengths.slice(0, contentCount)),
    distance: prefixCode(lengths.slice(contentCount, contentCount + distanceCount)),
  }
}
