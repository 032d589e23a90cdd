// SHA-1 of short texts. Old protections are kept as it, and the platform's own digest is missing on pages that came over an open
// network.

const START = [0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476, 0xc3d2e1f0]
const ROUND = [0x5a827999, 0x6ed9eba1, 0x8f1bbcdc, 0xca62c1d6]

/**
 * Turns a 32-bit word to the left; the result is signed, which the later 32-bit steps don't mind.
 */
const turned = (word: number, by: number): number => (word << by) | (word >>> (32 - by))

export function sha1(data: Uint8Array): Uint8Array {
  // The 9 are the 0x80 byte and the 8 bytes of the length: 55 bytes still fit one block of 64, 56
  // need two.
  const padded = new Uint8Array(Math.ceil((data.length + 9) / 64) * 64)
  padded.set(data)
  padded[data.length] = 0x80
  const view = new DataView(padded.buffer)
  // Only the low half of the bit length is written, big-endian, which is enough below 512 MB.
  view.setUint32(padded.length - 4, data.length * 8)
  const state = Int32Array.from(START)
  const words = new Int32Array(80)
  const at = (list: Int32Array, i: number): number => list[i] ?? 0
  for (let block = 0; block < padded.length; block += 64) {
    for (let i = 0; i < 80; i++)
      words[i] =
        i < 16
          ? view.getInt32(block + i * 4)
          : turned(at(words, i - 3) ^ at(words, i - 8) ^ at(words, i - 14) ^ at(words, i - 16), 1)
    let [a = 0, b = 0, c = 0, d = 0, e = 0] = state
    for (let i = 0; i < 80; i++) {
      const part = Math.floor(i / 20)
      const mixed = part === 0 ? (b & c) | (~b & d) : part === 2 ? (b & c) | (b & d) | (c & d) : b ^ c ^ d
      // The sum of five 32-bit numbers stays exact in a double, and `| 0` brings it back to 32
      // bits.
      const next = (turned(a, 5) + mixed + e + (ROUND[part] ?? 0) + at(words, i)) | 0
      ;[a, b, c, d, e] = [next, a, turned(b, 30), c, d]
    }
    // Storing into the Int32Array wraps the sum.
    for (const [i, word] of [a, b, c, d, e].entries()) state[i] = at(state, i) + word
  }
  const result = new DataView(new ArrayBuffer(20))
  state.forEach((word, i) => {
    result.setInt32(i * 4, word)
  })
  return new Uint8Array(result.buffer)
}
