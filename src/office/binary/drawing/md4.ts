// MD4, by which old files know their pictures again. Nothing is protected by it.

const ROUNDS = [
  { sum: 0, shifts: [3, 7, 11, 19], words: [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15] },
  { sum: 0x5a827999, shifts: [3, 5, 9, 13], words: [0, 4, 8, 12, 1, 5, 9, 13, 2, 6, 10, 14, 3, 7, 11, 15] },
  { sum: 0x6ed9eba1, shifts: [3, 9, 11, 15], words: [0, 8, 4, 12, 2, 10, 6, 14, 1, 9, 5, 13, 3, 11, 7, 15] },
] as const

/**
 * Picked by the number of the round, so their order must follow that of ROUNDS.
 */
const MIXES = [
  (b: number, c: number, d: number) => (b & c) | (~b & d),
  (b: number, c: number, d: number) => (b & c) | (b & d) | (c & d),
  (b: number, c: number, d: number) => b ^ c ^ d,
] as const

export function md4(data: Uint8Array): Uint8Array {
  // Whole blocks of 64 bytes with room for the mark 0x80 and 8 bytes of length: 55 bytes of data
  // still fit into 64, 56 need 128.
  const padded = new Uint8Array(((data.length + 72) >> 6) << 6)
  padded.set(data)
  padded[data.length] = 0x80
  const view = new DataView(padded.buffer)
  view.setUint32(padded.length - 8, data.length * 8, true)
  // The length in bits has 64 bits; setUint32 keeps only the lower 32 of its value, so the upper
  // ones are worked out apart.
  view.setUint32(padded.length - 4, Math.floor(data.length / 2 ** 29), true)

  const state = Uint32Array.of(0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476)
  for (let block = 0; block < padded.length; block += 64) {
    let [a = 0, b = 0, c = 0, d = 0] = state
    ROUNDS.forEach(({ sum, shifts, words }, round) => {
      const mix = MIXES[round] ?? MIXES[0]
      words.forEach((word, i) => {
        const mixed = (a + mix(b, c, d) + view.getUint32(block + word * 4, true) + sum) | 0
        // Each step renames the four values; after the 16 steps of a round they are back under
        // their own names.
        const shift = shifts[i & 3] ?? 0
        ;[a, b, c, d] = [d, (mixed << shift) | (mixed >>> (32 - shift)), b, c]
      })
    })
    ;[a, b, c, d].forEach((value, i) => {
      // Storing into a Uint32Array wraps the sum to 32 bits.
      state[i] = (state[i] ?? 0) + value
    })
  }
  return new Uint8Array(state.buffer)
}
