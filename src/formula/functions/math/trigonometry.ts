// Angles in radians, and the hyperbolic functions.
import { E } from '../../values'
import { num } from '../arguments'
import { type EagerFunction, type FunctionTable, newer } from '../entry'
import { partial, real } from './arithmetic'

/** One over a function that is 0 at 0. */
const inverseOf = (f: (x: number) => number): EagerFunction =>
  partial(
    x => x !== 0,
    x => 1 / f(x),
    E.DIV0,
  )

/**
 * COT, COTH, CSC and CSCH divide by a function that is 0 at 0, so they go through inverseOf; the
 * cosines are 1 there, so SEC and SECH do without. ACOT uses atan2 to stay between 0 and π: for −1
 * it gives 3π/4, where atan(1/x) would give −π/4.
 */
export const trigonometryFunctions = {
  DEGREES: real(x => (x * 180) / Math.PI),
  RADIANS: real(x => (x * Math.PI) / 180, 'burchak'),
  SIN: real(Math.sin),
  COS: real(Math.cos),
  TAN: real(Math.tan),
  ASIN: real(Math.asin),
  ACOS: real(Math.acos),
  ATAN: real(Math.atan),
  ATAN2: {
    args: 'x_son,y_son',
    lift: 'all',
    fn: ([a, b]) => {
      const [x, y] = [num(a), num(b)]
      // Math.atan2 would answer 0 here instead of failing.
      if (x === 0 && y === 0) throw E.DIV0
      // The formula takes x first, Math.atan2 takes y first: ATAN2(0,1) is π/2.
      return Math.atan2(y, x)
    },
  },
  SINH: real(Math.sinh),
  COSH: real(Math.cosh),
  TANH: real(Math.tanh),
  ASINH: real(Math.asinh),
  ACOSH: real(Math.acosh),
  ATANH: real(Math.atanh),
  COT: newer(inverseOf(Math.tan)),
  COTH: newer(inverseOf(Math.tanh)),
  CSC: newer(inverseOf(Math.sin)),
  CSCH: newer(inverseOf(Math.sinh)),
  SEC: newer(real(x => 1 / Math.cos(x))),
  SECH: newer(real(x => 1 / Math.cosh(x))),
  ACOT: newer(real(x => Math.atan2(1, x))),
  ACOTH: newer(real(x => Math.atanh(1 / x))),
} satisfies FunctionTable
