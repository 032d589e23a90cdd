// Comparison with a threshold, and bits of whole numbers below 2^48.
import { E, type Value } from '../../values'
import { num, optN } from '../arguments'
import { type EagerFunction, type FunctionTable, newer } from '../entry'

/**
 * Well below 2^53, so each of these whole numbers is exact as a plain number.
 */
const LIMIT = 2 ** 48

function bits(value: Value | undefined): number {
  const number = num(value)
  if (!(Number.isInteger(number) && number >= 0 && number < LIMIT)) throw E.NUM
  return number
}

const bitwise = (f: (a: bigint, b: bigint) => bigint): EagerFunction => ({
  args: 'son,son',
  lift: 'all',
  // The bit operators work on 32 bits when given plain numbers and would drop the higher ones:
  // 2^40 & 2^40 would be 0. Hence the way through bigint.
  fn: ([a, b]) => Number(f(BigInt(bits(a)), BigInt(bits(b)))),
})

const shift = (direction: 1 | -1): EagerFunction => ({
  args: 'son,siljish',
  lift: 'all',
  fn: ([value, places]) => {
    const number = bits(value)
    // Negative places turn the direction round: 12 shifted left by −2 is 12 × 0.25 = 3.
    const factor = 2 ** (direction * Math.trunc(num(places)))
    // Rounding down drops the bits pushed out: 13 shifted right by 2 is 3.25, so 3. Zero goes its
    // own way because a huge shift makes the factor Infinity, and 0 × Infinity is NaN.
    const shifted = number === 0 ? 0 : Math.floor(number * factor)
    if (!(shifted < LIMIT)) throw E.NUM
    return shifted
  },
})

export const bitFunctions = {
  DELTA: { args: 'son,[son]', lift: 'all', fn: args => (num(args[0]) === optN(args, 1, 0) ? 1 : 0) },
  GESTEP: { args: 'son,[qadam]', lift: 'all', fn: args => (num(args[0]) >= optN(args, 1, 0) ? 1 : 0) },
  BITAND: newer(bitwise((a, b) => a & b)),
  BITOR: newer(bitwise((a, b) => a | b)),
  BITXOR: newer(bitwise((a, b) => a ^ b)),
  BITLSHIFT: newer(shift(1)),
  BITRSHIFT: newer(shift(-1)),
} satisfies FunctionTable
