// Where numbers stand in a list: places whose numbers share a hash form a chain. Two plain arrays, since a Map
// of ten thousand numbers takes longer to fill than ten thousand lookups take.

export interface NumberChains {
  /** Puts a place before all others of its chain: add the last place first to get chains that ascend. */
  add(number: number, place: number): void
  /** The chain that has every place of this number, and possibly others. */
  chainOf(number: number): number
  /** The first place of a chain, or -1. */
  start(chain: number): number
  /** The place that follows in the chain, or -1. */
  after(place: number): number
}

const one = new Float64Array(1)
const bits = new Uint32Array(one.buffer)

export function createNumberChains(size: number): NumberChains {
  // As many chains as places, rounded up to a power of two: the upper bits of the hash number them.
  const shift = Math.min(30, Math.clz32(Math.max(1, size - 1)))
  const starts = new Int32Array(2 ** (32 - shift)).fill(-1)
  const next = new Int32Array(size)
  const chainOf = (number: number): number => {
    // Adding 0 makes no difference but to -0.
    one[0] = number + 0
    return Math.imul((bits[1] as number) ^ Math.imul(bits[0] as number, 0x85eb_ca6b), 0x9e37_79b1) >>> shift
  }
  return {
    chainOf,
    add(number, place) {
      const chain = chainOf(number)
      next[place] = starts[chain] as number
      starts[chain] = place
    },
    start: chain => starts[chain] as number,
    after: place => next[place] as number,
  }
}
