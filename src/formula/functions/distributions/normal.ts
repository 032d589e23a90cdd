// The gamma and error functions, and the normal and log-normal distributions.
import { E, type Value } from '../../values'
import { bool, num } from '../arguments'
import { type EagerFunction, type FunctionTable, newer } from '../entry'
import { partial, real } from '../math/arithmetic'
import { erf, erfc } from '../special/error-function'
import { gamma, gammaln } from '../special/gamma'
import { fromMiddle, normCdf, normInv, normPdf } from '../special/normal-curve'
import { restOf } from './forms'

/** The switch between the probability up to a point and the density there. */
const isCumulative = (flag: Value | undefined, unwritten: boolean): boolean =>
  flag === undefined ? unwritten : bool(flag)

/**
 * Every score divides by the deviation, so 0 is refused along with negative ones.
 */
function spreadOf(value: Value | undefined): number {
  const deviation = num(value)
  if (deviation <= 0) throw E.NUM
  return deviation
}

/** erf(to) − erf(from), from the side where both are small. */
function erfBetween(from: number, to: number): number {
  // Far out erf is so close to 1 that a difference loses its digits: erf(7) − erf(6) comes out as
  // 0, while erfc(6) − erfc(7) still gives about 2e-17.
  if (from > 0.5 && to > 0.5) return erfc(from) - erfc(to)
  // The same on the negative side, mirrored by erfc(−x) = 1 + erf(x): the ones cancel and two
  // small numbers remain.
  return from < -0.5 && to < -0.5 ? erfc(-to) - erfc(-from) : erf(to) - erf(from)
}

const normal: EagerFunction = {
  args: 'son,ortacha,std_og,kumulyativ',
  lift: 'all',
  fn: ([x, middle, spread, flag]) => {
    const deviation = spreadOf(spread)
    const z = (num(x) - num(middle)) / deviation
    // A curve stretched by the deviation must be lower by the same factor to keep an area of 1.
    // The probability up to z needs no such correction.
    return isCumulative(flag, false) ? normCdf(z) : normPdf(z) / deviation
  },
}

/** How many deviations the logarithm of x lies from the mean. */
function logScore(x: number, middle: number, deviation: number): number {
  // The logarithm has no finite value here, so even the cumulative form gives #NUM! instead of 0.
  if (x <= 0) throw E.NUM
  return (Math.log(x) - middle) / deviation
}

/**
 * Hands over both sides of the point, so that the upper one isn't spoiled by the subtraction: for
 * 0.975 it is 0.025 and not 0.025000000000000022.
 */
const pointOf = (p: number): number => normInv(p, restOf(p))

/**
 * Both inverses find the point on the normal scale first. The normal one takes it as it is, the
 * log-normal one raises e to it: mean 0 and probability 0.5 give 0, and so exp(0) = 1.
 */
const quantile = (scale: (value: number) => number): EagerFunction => ({
  args: 'ehtimol,ortacha,std_og',
  lift: 'all',
  fn: ([p, middle, spread]) => scale(num(middle) + spreadOf(spread) * pointOf(num(p))),
})

export const normalFunctions = {
  ERF: {
    args: 'quyi,[yuqori]',
    lift: 'all',
    // With one limit the area runs from 0 to it, with two from the first to the second.
    fn: ([from, to]) => (to === undefined ? erf(num(from)) : erfBetween(num(from), num(to))),
  },
  'ERF.PRECISE': newer(real(erf)),
  ERFC: real(erfc),
  'ERFC.PRECISE': newer('ERFC'),
  GAMMA: newer(real(gamma)),
  GAMMALN: partial(x => x > 0, gammaln),
  'GAMMALN.PRECISE': newer('GAMMALN'),
  'NORM.DIST': newer(normal),
  NORMDIST: 'NORM.DIST',
  'NORM.S.DIST': newer({
    args: 'son,kumulyativ',
    least: 1,
    lift: 'all',
    // An unwritten switch means cumulative here, unlike in NORM.DIST, where it means the density.
    fn: ([z, flag]) => (isCumulative(flag, true) ? normCdf(num(z)) : normPdf(num(z))),
  }),
  NORMSDIST: real(normCdf),
  'NORM.INV': newer(quantile(value => value)),
  NORMINV: 'NORM.INV',
  'NORM.S.INV': newer(real(pointOf, 'ehtimol')),
  NORMSINV: 'NORM.S.INV',
  PHI: newer(real(normPdf)),
  GAUSS: newer(real(fromMiddle)),
  'LOGNORM.DIST': newer({
    args: 'son,ortacha,std_og,kumulyativ',
    lift: 'all',
    fn: ([value, middle, spread, flag]) => {
      const [x, deviation] = [num(value), spreadOf(spread)]
      const z = logScore(x, num(middle), deviation)
      // Dividing by x as well comes from the slope of the logarithm, which is 1 / x. The x is
      // above 0 here because logScore has thrown otherwise.
      return isCumulative(flag, true) ? normCdf(z) : normPdf(z) / (x * deviation)
    },
  }),
  LOGNORMDIST: {
    args: 'son,ortacha,std_og',
    lift: 'all',
    fn: ([x, middle, spread]) => normCdf(logScore(num(x), num(middle), spreadOf(spread))),
  },
  'LOGNORM.INV': newer(quantile(Math.exp)),
  LOGINV: 'LOGNORM.INV',
} satisfies FunctionTable
