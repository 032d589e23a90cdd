// SHA-512 and SHA-384. Sheet passwords are hashed a hundred thousand times over; the platform's own digest costs
// more for being asked each time than for its work.

import { whenNeeded } from '../../shell/base/when-needed'

/** 64-bit words as pairs of 32-bit halves, the high one first. */
type Words = Int32Array

/** The first 64 bits behind the point of a root of a prime. */
function rootBits(prime: bigint, degree: bigint): bigint {
  // The whole-number root of this is the real root times 2^64, so its low 64 bits are the
  // fraction. Newton's steps start above the root and fall until they stop falling; 2^70 is high
  // enough for roots below 64.
  const wanted = prime << (64n * degree)
  let root = 1n << 70n
  for (let next = 0n; ; root = next) {
    next = ((degree - 1n) * root + wanted / root ** (degree - 1n)) / degree
    if (next >= root) return root & 0xffff_ffff_ffff_ffffn
  }
}

const words = (values: readonly bigint[]): Words =>
  Int32Array.from(values.flatMap(value => [Number(value >> 32n) | 0, Number(value & 0xffff_ffffn) | 0]))

/**
 * Cube roots of the first 80 primes give the round constants. Square roots of the first eight
 * start SHA-512, those of the next eight SHA-384.
 */
const constants = whenNeeded(() => {
  const primes: bigint[] = []
  for (let n = 2n; primes.length < 80; n++) if (primes.every(prime => n % prime !== 0n)) primes.push(n)
  return {
    round: words(primes.map(prime => rootBits(prime, 3n))),
    start: {
      'SHA-512': words(primes.slice(0, 8).map(prime => rootBits(prime, 2n))),
      'SHA-384': words(primes.slice(8, 16).map(prime => rootBits(prime, 2n))),
    },
  }
})
const LENGTH = { 'SHA-512': 64, 'SHA-384': 48 }

export type Sha = keyof typeof LENGTH

/**
 * Shared by all calls to spare an allocation per block. That works because `mix` never waits and
 * fills all 160 halves before it reads them as the schedule.
 */
const schedule = new Int32Array(160)

export function sha(kind: Sha, data: Uint8Array): Uint8Array {
  // The 17 are the 0x80 byte and 16 bytes for the length, of which only the last four are written.
  const blocks = Math.ceil((data.length + 17) / 128)
  const padded = new Uint8Array(blocks * 128)
  padded.set(data)
  padded[data.length] = 0x80
  const view = new DataView(padded.buffer)
  view.setUint32(padded.length - 4, data.length * 8)
  // A copy, since `mix` changes the state in place and the constants serve later calls.
  const state = constants().start[kind].slice()
  for (let block = 0; block < blocks; block++) mix(state, view, block * 128)
  const result = new DataView(new ArrayBuffer(64))
  state.forEach((half, i) => {
    result.setInt32(i * 4, half)
  })
  // For SHA-384 this is a view of 48 bytes on a buffer of 64, so `.buffer` would give too much.
  return new Uint8Array(result.buffer, 0, LENGTH[kind])
}

const HALF = 2 ** 32

function mix(state: Words, data: DataView, from: number): void {
  const w = schedule
  const { round } = constants()
  const word = (list: Words, i: number): number => list[i] as number
  for (let i = 0; i < 32; i++) w[i] = data.getInt32(from + i * 4)
  for (let i = 32; i < 160; i += 2) {
    const [ah, al, bh, bl] = [word(w, i - 30), word(w, i - 29), word(w, i - 4), word(w, i - 3)]
    const s0h = ((ah >>> 1) | (al << 31)) ^ ((ah >>> 8) | (al << 24)) ^ (ah >>> 7)
    const s0l = ((al >>> 1) | (ah << 31)) ^ ((al >>> 8) | (ah << 24)) ^ ((al >>> 7) | (ah << 25))
    const s1h = ((bh >>> 19) | (bl << 13)) ^ ((bl >>> 29) | (bh << 3)) ^ (bh >>> 6)
    const s1l = ((bl >>> 19) | (bh << 13)) ^ ((bh >>> 29) | (bl << 3)) ^ ((bl >>> 6) | (bh << 26))
    // Low halves are added unsigned in a double, so what goes beyond 32 bits is the carry for the
    // high half: 0xffffffff + 2 gives carry 1 and low half 1.
    const low = (word(w, i - 31) >>> 0) + (s0l >>> 0) + (word(w, i - 13) >>> 0) + (s1l >>> 0)
    w[i] = word(w, i - 32) + s0h + word(w, i - 14) + s1h + Math.floor(low / HALF)
    w[i + 1] = low
  }
  let [ah, al, bh, bl, ch, cl, dh, dl] = state as unknown as Eight
  let [eh, el, fh, fl, gh, gl, hh, hl] = state.subarray(8) as unknown as Eight
  for (let i = 0; i < 160; i += 2) {
    // Turns to the right by 14, 18 and 41. The last is 32 + 9, so the halves change places there;
    // the same happens below for 34 and 39.
    const s1h = ((eh >>> 14) | (el << 18)) ^ ((eh >>> 18) | (el << 14)) ^ ((el >>> 9) | (eh << 23))
    const s1l = ((el >>> 14) | (eh << 18)) ^ ((el >>> 18) | (eh << 14)) ^ ((eh >>> 9) | (el << 23))
    const choiceH = (eh & fh) ^ (~eh & gh)
    const choiceL = (el & fl) ^ (~el & gl)
    const low1 =
      (hl >>> 0) + (s1l >>> 0) + (choiceL >>> 0) + (word(round, i + 1) >>> 0) + (word(w, i + 1) >>> 0)
    const high1 = (hh + s1h + choiceH + word(round, i) + word(w, i) + Math.floor(low1 / HALF)) | 0
    const s0h = ((ah >>> 28) | (al << 4)) ^ ((al >>> 2) | (ah << 30)) ^ ((al >>> 7) | (ah << 25))
    const s0l = ((al >>> 28) | (ah << 4)) ^ ((ah >>> 2) | (al << 30)) ^ ((ah >>> 7) | (al << 25))
    const most = (al & bl) ^ (al & cl) ^ (bl & cl)
    // The remainder drops the carry of `low1`, which `high1` already holds.
    const low2 = (s0l >>> 0) + (most >>> 0) + (low1 % HALF)
    const high2 = (high1 + s0h + ((ah & bh) ^ (ah & ch) ^ (bh & ch)) + Math.floor(low2 / HALF)) | 0
    const low = (dl >>> 0) + (low1 % HALF)
    ;[hh, hl, gh, gl, fh, fl] = [gh, gl, fh, fl, eh, el]
    // The order matters: the old e has moved on to f, and d is still the old one until the next
    // line.
    eh = (dh + high1 + Math.floor(low / HALF)) | 0
    el = low | 0
    ;[dh, dl, ch, cl, bh, bl] = [ch, cl, bh, bl, ah, al]
    ah = high2
    al = low2 | 0
  }
  const mixed = [ah, al, bh, bl, ch, cl, dh, dl, eh, el, fh, fl, gh, gl, hh, hl]
  for (let i = 0; i < 16; i += 2) {
    // The low half is read before it is overwritten, and its carry goes into the high half.
    const low = (word(state, i + 1) >>> 0) + ((mixed[i + 1] as number) >>> 0)
    state[i] = word(state, i) + (mixed[i] as number) + Math.floor(low / HALF)
    state[i + 1] = low
  }
}

/**
 * Only tells the compiler that eight numbers are there; at run time they are read from an
 * Int32Array.
 */
type Eight = [number, number, number, number, number, number, number, number]
