// MD5, which older protected files build their keys with. Nothing new is protected by it.

const SHIFTS = [7, 12, 17, 22, 5, 9, 14, 20, 4, 11, 16, 23, 6, 10, 15, 21]
const SINES = Uint32Array.from({ length: 64 }, (_, i) => Math.floor(Math.abs(Math.sin(i + 1)) * 2 ** 32))

export function md5(data: Uint8Array): Uint8Array<ArrayBuffer> {
  // Room for the data, the 0x80 and 8 bytes of length, rounded up to whole blocks of 64: 55 bytes
  // still fit in one block, 56 need two.
  const padded = new Uint8Array(((data.length + 72) >> 6) << 6)
  padded.set(data)
  padded[data.length] = 0x80
  const view = new DataView(padded.buffer)
  // The length in bits fills 64 bits, low half first. This half wraps at 2 ** 32, and the next
  // line stores what was cut off.
  view.setUint32(padded.length - 8, data.length * 8, true)
  view.setUint32(padded.length - 4, Math.floor(data.length / 2 ** 29), true)

  const state = Uint32Array.of(0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476)
  for (let block = 0; block < padded.length; block += 64) {
    let [a = 0, b = 0, c = 0, d = 0] = state
    for (let i = 0; i < 64; i++) {
      const round = i >> 4
      const [mix, word] =
        round === 0
          ? [(b & c) | (~b & d), i]
          : round === 1
            ? [(d & b) | (~d & c), (5 * i + 1) & 15]
            : round === 2
              ? [b ^ c ^ d, (3 * i + 5) & 15]
              : [c ^ (b | ~d), (7 * i) & 15]
      // Cut to 32 bits before the rotation, which would otherwise work on a wrong word.
      const sum = (a + mix + (SINES[i] ?? 0) + view.getUint32(block + word * 4, true)) | 0
      const shift = SHIFTS[round * 4 + (i & 3)] ?? 0
      ;[a, b, c, d] = [d, (b + ((sum << shift) | (sum >>> (32 - shift)))) | 0, b, c]
    }
    // Storing into the Uint32Array wraps each sum at 2 ** 32.
    state.set([a, b, c, d].map((value, i) => value + (state[i] ?? 0)))
  }
  return new Uint8Array(state.buffer)
}
