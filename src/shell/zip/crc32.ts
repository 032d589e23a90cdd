// The checksum of ZIP entries (and of PNG chunks): CRC-32 with the reflected polynomial 0xEDB88320, four bytes at
// a time: every file that is opened passes here.

let tables: Uint32Array | undefined

/** Four tables of 256: what a byte does to the sum when it stands 0, 1, 2 or 3 bytes before the end. */
function makeTables(): Uint32Array {
  const made = new Uint32Array(1024)
  for (let index = 0; index < 256; index++) {
    let value = index
    for (let bit = 0; bit < 8; bit++) value = value & 1 ? (value >>> 1) ^ 0xedb88320 : value >>> 1
    made[index] = value
  }
  for (let index = 256; index < 1024; index++) {
    const before = made[index - 256] ?? 0
    made[index] = (before >>> 8) ^ (made[before & 0xff] ?? 0)
  }
  return made
}

/** `before` is the sum of what stands in front of the bytes. */
export function crc32(bytes: Uint8Array, before = 0): number {
  tables ??= makeTables()
  const table = tables
  const byte = (at: number): number => bytes[at] ?? 0
  const after = (index: number): number => table[index] ?? 0
  const whole = bytes.length & ~3
  let crc = ~before
  let at = 0
  for (; at < whole; at += 4) {
    crc ^= byte(at) | (byte(at + 1) << 8) | (byte(at + 2) << 16) | (byte(at + 3) << 24)
    crc =
      after(768 + (crc & 0xff)) ^
      after(512 + ((crc >>> 8) & 0xff)) ^
      after(256 + ((crc >>> 16) & 0xff)) ^
      after(crc >>> 24)
  }
  for (; at < bytes.length; at++) crc = (crc >>> 8) ^ after((crc ^ byte(at)) & 0xff)
  return ~crc >>> 0
}

/** Two sums as polynomials, multiplied: the highest bit stands for 1, the next for x. */
function product(a: number, b: number): number {
  let result = 0
  for (let bit = 31, factor = b; bit >= 0; bit--) {
    if ((a >>> bit) & 1) result ^= factor
    factor = factor & 1 ? (factor >>> 1) ^ 0xedb88320 : factor >>> 1
  }
  return result
}

/** The checksum of two pieces that follow each other, by their own. Each bit of the second multiplies the first one by x. */
export function crcOfBoth(first: number, second: number, secondSize: number): number {
  let result = first
  // x to the power of 8, then of 16, 32 and so on.
  let power = 1 << 23
  for (let left = secondSize; left > 0; left = Math.floor(left / 2)) {
    if (left % 2) result = product(result, power)
    power = product(power, power)
  }
  return (result ^ second) >>> 0
}
