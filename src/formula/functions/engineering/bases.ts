// Numbers in base 2, 8 and 16 as text of at most ten digits. With all ten, a high first digit means a
// negative number (two's complement).
import { E } from '../../values'
import { num, optN, str } from '../arguments'
import type { EagerFunction, FunctionTable } from '../entry'

interface Base {
  radix: number
  digits: RegExp
  /** The smallest number; the largest is one less than its size. */
  smallest: number
}

const DIGITS = 10
/** Longer fills of zeros are refused. */
const LONGEST = 255
/**
 * Half of all ten-digit patterns stand for negative numbers. Base 2 has 1024 patterns, so its
 * numbers run from −512 to 511.
 */
const base = (radix: number, digits: RegExp): Base => ({ radix, digits, smallest: -(radix ** DIGITS) / 2 })
const binary = base(2, /^[01]*$/)
const octal = base(8, /^[0-7]*$/)
const hex = base(16, /^[0-9a-f]*$/i)

function read(text: string, { radix, digits, smallest }: Base): number {
  const trimmed = text.trim()
  // A minus sign is no digit and is refused: negative numbers come in only as ten-digit patterns.
  // Empty text passes the pattern and is read as 0.
  if (trimmed.length > DIGITS || !digits.test(trimmed)) throw E.NUM
  const value = trimmed === '' ? 0 : Number.parseInt(trimmed, radix)
  // Subtracts the number of all patterns from the upper half: 1111111111 in base 2 is 1023, and
  // 1023 − 1024 = −1. Nine ones stay 511.
  return value >= -smallest ? value + 2 * smallest : value
}

function write(value: number, { radix, smallest }: Base, places: number | null): string {
  const whole = Math.trunc(value)
  // Put as a negation so that NaN, for which both comparisons are false, is refused too.
  if (!(whole >= smallest && whole < -smallest)) throw E.NUM
  // The reverse of the step in read: −1 becomes 1023. The result has ten digits for every negative
  // number, so places plays no part.
  if (whole < 0) return (whole - 2 * smallest).toString(radix).toUpperCase()
  const digits = whole.toString(radix).toUpperCase()
  if (places === null) return digits
  // Digits are never cut off to fit. As even 0 has one digit, places below 1 are refused here too.
  if (digits.length > places || places > LONGEST) throw E.NUM
  return digits.padStart(places, '0')
}

const reader = (from: Base): EagerFunction => ({
  args: 'son',
  lift: 'all',
  fn: ([text]) => read(str(text), from),
})

const writer = (to: Base, from?: Base): EagerFunction => ({
  args: 'son,[xonalar]',
  lift: 'all',
  fn: args => {
    const places = optN(args, 1, null)
    // Between two bases the number passes through its signed value, so a negative one keeps its
    // sign and must fit the range of the target.
    const value = from ? read(str(args[0]), from) : num(args[0])
    return write(value, to, places === null ? null : Math.trunc(places))
  },
})

export const baseFunctions = {
  BIN2DEC: reader(binary),
  OCT2DEC: reader(octal),
  HEX2DEC: reader(hex),
  DEC2BIN: writer(binary),
  DEC2OCT: writer(octal),
  DEC2HEX: writer(hex),
  BIN2OCT: writer(octal, binary),
  BIN2HEX: writer(hex, binary),
  OCT2BIN: writer(binary, octal),
  OCT2HEX: writer(hex, octal),
  HEX2BIN: writer(binary, hex),
  HEX2OCT: writer(octal, hex),
} satisfies FunctionTable
