// Distributions over a stretch of numbers, and the way back from a probability.
import { bool, num, optN } from '../arguments'
import { type FunctionTable, newer } from '../entry'
import { incompleteBeta, incompleteGamma, type Sides } from '../special/incomplete'
import { binomialMass, poissonMass } from '../special/point-masses'
import { betaOdds, gammaQuantile } from '../special/quantiles'
import { chiSides, fQuantile, fSides, tDensity, tSides, tWithin, withinT } from './curves'
import { distribution, need, ofNumbers, restOf } from './forms'

/** Asks for the point that has p below it. */
function below(p: number): Sides {
  // NaN fails this too, as both comparisons are false.
  need(p >= 0 && p <= 1)
  return { lower: p, upper: restOf(p) }
}
/**
 * Asks for the point that has p above it. p itself goes in as `upper`: worked out again from the
 * lower side, a tail like 1e-20 would be lost. The call to `below` also checks the range.
 */
const above = (p: number): Sides => ({ lower: below(p).upper, upper: p })

function exponential(cumulative: boolean, x = 0, rate = 0): number {
  need(x >= 0, rate > 0)
  // `expm1` keeps the digits of small results; 1 − exp(−1e-20) would round to 0.
  return cumulative ? -Math.expm1(-rate * x) : rate * Math.exp(-rate * x)
}

/** The density of the gamma curve; at 0 it exists only where the curve begins at 0. */
function gammaDensity(x: number, shape: number, scale: number): number {
  // Settled first, because the formula below divides by x.
  if (x === 0) return shape > 1 ? 0 : Number.NaN
  // The gamma density is a Poisson mass times shape / x. With shape 2, scale 1 and x = 1 the mass
  // is 0.184, and twice that is 0.368, which is 1/e.
  return (poissonMass(shape, x / scale) * shape) / x
}

function gamma(cumulative: boolean, x = 0, shape = 0, scale = 0): number {
  need(x >= 0, shape > 0, scale > 0)
  // Dividing x by the scale leaves a curve that depends on the shape alone.
  return cumulative ? incompleteGamma(shape, x / scale).lower : gammaDensity(x, shape, scale)
}

function weibull(cumulative: boolean, x = 0, shape = 0, scale = 0): number {
  need(x >= 0, shape > 0, scale > 0)
  const power = (x / scale) ** shape
  if (cumulative) return -Math.expm1(-power)
  // At x = 0 the power decides: a shape above 1 gives 0, a shape of 1 gives 1 / scale, and a
  // smaller one grows without limit.
  return (shape / scale) * (x / scale) ** (shape - 1) * Math.exp(-power)
}

/** `y` is 1 − x. At the ends the density is 0, a plain number or without limit. */
function betaDensity(a: number, b: number, x: number, y: number): number {
  // A binomial mass turned into a density: for a = b = 2 and x = 0.5 it is 0.375 · 2 · 0.5 / 0.5 /
  // 0.5 = 1.5. Taking b / (a + b) first keeps a · b from overflowing, and dividing twice keeps x ·
  // y from underflowing to 0.
  if (x > 0 && y > 0) return (binomialMass(a, b, x, y) * a * (b / (a + b))) / x / y
  // `near` is the parameter that shapes the curve at the end where x lies: a at 0, b at 1.
  const [near, far] = x > 0 ? [b, a] : [a, b]
  return near === 1 ? far : near > 1 ? 0 : Number.POSITIVE_INFINITY
}

function betaQuantile(target: Sides, a: number, b: number, from: number, to: number): number {
  need(a > 0, b > 0, from < to)
  const odds = betaOdds(a, b, target)
  // Turns odds x / (1 − x) back into x and stretches it over the range: odds of 3 are 0.75, which
  // between 2 and 4 is 3.5. Infinite odds give `to`, and odds of 0 give `from`.
  return from + (to - from) / (1 + 1 / odds)
}

/** Degrees of freedom are counted: there is at least one, and a part of one doesn't count. */
function wholeDegrees(degrees: number): number {
  // Checked before rounding down: 2.9 becomes 2, but 0.9 is refused.
  need(degrees >= 1)
  return Math.floor(degrees)
}

function chiSquared(cumulative: boolean, x = 0, degrees = 0): number {
  const k = wholeDegrees(degrees)
  need(x >= 0)
  if (cumulative) return chiSides(x, k).lower
  // 0 needs its own answer, since `gammaDensity` gives NaN there for two degrees, where the curve
  // starts at 0.5.
  if (x === 0) return k === 2 ? 0.5 : 0
  // Chi-squared is the gamma curve with shape k / 2 and scale 2; `chiQuantile` uses the same link
  // in reverse.
  return gammaDensity(x, k / 2, 2)
}

const chiQuantile = (target: Sides, degrees: number): number =>
  2 * gammaQuantile(wholeDegrees(degrees) / 2, target)

function student(cumulative: boolean, t = 0, degrees = 0): number {
  const k = wholeDegrees(degrees)
  return cumulative ? tSides(t, k).lower : tDensity(t, k)
}

function studentQuantile(p: number, degrees: number): number {
  // At 0 and 1 the point would be infinitely far out.
  need(p > 0 && p < 1)
  // Works from the smaller tail and sets the sign at the end, as the curve is symmetric. For p =
  // 0.975 the tail is 0.025, so t is the point with 0.95 within ±t and 0.05 outside.
  const tail = Math.min(p, restOf(p))
  const t = tWithin(1 - 2 * tail, 2 * tail, wholeDegrees(degrees))
  return p < 0.5 ? -t : t
}

function varianceRatio(cumulative: boolean, x = 0, degrees1 = 0, degrees2 = 0): number {
  const [d1, d2] = [wholeDegrees(degrees1), wholeDegrees(degrees2)]
  need(x >= 0)
  if (cumulative) return fSides(x, d1, d2).lower
  const whole = d1 * x + d2
  // The same step from mass to density as in `betaDensity`, with d1 · x / (d1 · x + d2) as the
  // share. For 2 and 2 degrees at x = 1 it gives 0.5 · 1 · 0.5 / 1 = 0.25.
  return (binomialMass(d1 / 2, d2 / 2, (d1 * x) / whole, d2 / whole) * (d1 / 2) * (d2 / (d1 + d2))) / x
}

const varianceRatioQuantile = (target: Sides, d1: number, d2: number): number =>
  fQuantile(target, wholeDegrees(d1), wholeDegrees(d2))

/**
 * A string in place of an entry names the entry that it stands for. Older names whose arguments
 * differ, such as BETADIST and TDIST, have entries of their own.
 */
export const continuousFunctions = {
  'EXPON.DIST': newer(distribution('son,lambda,jamlanma', exponential)),
  EXPONDIST: 'EXPON.DIST',
  'GAMMA.DIST': newer(distribution('son,alfa,beta,jamlanma', gamma)),
  GAMMADIST: 'GAMMA.DIST',
  'GAMMA.INV': newer(
    ofNumbers('ehtimol,alfa,beta', (p = 0, shape = 0, scale = 0) => {
      need(shape > 0, scale > 0)
      // The quantile is found for scale 1 and then stretched.
      return scale * gammaQuantile(shape, below(p))
    }),
  ),
  GAMMAINV: 'GAMMA.INV',
  'BETA.DIST': newer({
    args: 'son,alfa,beta,jamlangan,[quyi],[yuqori]',
    lift: 'all',
    fn: args => {
      const [x, a, b, cumulative] = [num(args[0]), num(args[1]), num(args[2]), bool(args[3])]
      const [from, to] = [optN(args, 4, 0), optN(args, 5, 1)]
      // Both distances are measured from their own end. Taking `after` as 1 − `before` would lose
      // digits close to the upper end.
      const [before, after] = [(x - from) / (to - from), (to - x) / (to - from)]
      // Equal bounds have already divided by 0 by now, but `from < to` still refuses them. The
      // last two conditions keep x within the bounds.
      need(a > 0, b > 0, from < to, before >= 0, after >= 0)
      return cumulative
        ? incompleteBeta(a, b, before, after).lower
        : betaDensity(a, b, before, after) / (to - from)
    },
  }),
  BETADIST: {
    args: 'son,alfa,beta,[quyi],[yuqori]',
    lift: 'all',
    fn: args => {
      const [x, a, b] = [num(args[0]), num(args[1]), num(args[2])]
      // Without the flag for cumulation the bounds stand one place earlier than in BETA.DIST, and
      // the result is the cumulative one.
      const [from, to] = [optN(args, 3, 0), optN(args, 4, 1)]
      need(a > 0, b > 0, from < to)
      return incompleteBeta(a, b, (x - from) / (to - from), (to - x) / (to - from)).lower
    },
  },
  'BETA.INV': newer({
    args: 'ehtimol,alfa,beta,[quyi],[yuqori]',
    lift: 'all',
    fn: args =>
      betaQuantile(below(num(args[0])), num(args[1]), num(args[2]), optN(args, 3, 0), optN(args, 4, 1)),
  }),
  BETAINV: 'BETA.INV',
  'WEIBULL.DIST': newer(distribution('son,alfa,beta,kumulyativ', weibull)),
  WEIBULL: 'WEIBULL.DIST',
  'CHISQ.DIST': newer(distribution('son,erkinlik,jamlangan', chiSquared)),
  'CHISQ.DIST.RT': newer(
    ofNumbers('son,erkinlik', (x = 0, degrees = 0) => {
      need(x >= 0)
      // The upper side is read directly: 1 minus the lower would turn a very small tail into 0.
      return chiSides(x, wholeDegrees(degrees)).upper
    }),
  ),
  CHIDIST: 'CHISQ.DIST.RT',
  'CHISQ.INV': newer(ofNumbers('ehtimol,erkinlik', (p = 0, degrees = 0) => chiQuantile(below(p), degrees))),
  'CHISQ.INV.RT': newer(
    ofNumbers('ehtimol,erkinlik', (p = 0, degrees = 0) => chiQuantile(above(p), degrees)),
  ),
  CHIINV: 'CHISQ.INV.RT',
  'T.DIST': newer(distribution('son,erkinlik,kumulyativ', student)),
  'T.DIST.2T': newer(
    ofNumbers('son,erkinlik', (t = 0, degrees = 0) => {
      need(t >= 0)
      // `upper` is what lies outside ±t, both tails together.
      return withinT(t, wholeDegrees(degrees)).upper
    }),
  ),
  'T.DIST.RT': newer(
    ofNumbers('son,erkinlik', (t = 0, degrees = 0) => tSides(t, wholeDegrees(degrees)).upper),
  ),
  TDIST: ofNumbers('son,erkinlik,dumlar', (t = 0, degrees = 0, tails = 0) => {
    // Tails are cut to a whole number, so 2.9 counts as 2. By symmetry two tails are twice the one
    // above t, which holds only because t isn't negative.
    const sides = Math.trunc(tails)
    need(t >= 0, sides === 1 || sides === 2)
    return sides * tSides(t, wholeDegrees(degrees)).upper
  }),
  'T.INV': newer(ofNumbers('ehtimol,erkinlik', (p = 0, degrees = 0) => studentQuantile(p, degrees))),
  'T.INV.2T': newer(
    ofNumbers('ehtimol,erkinlik', (p = 0, degrees = 0) => {
      // p is both tails together, so 1 is allowed and means t = 0, while 0 would lie infinitely
      // far out.
      need(p > 0 && p <= 1)
      return tWithin(1 - p, p, wholeDegrees(degrees))
    }),
  ),
  TINV: 'T.INV.2T',
  'F.DIST': newer(distribution('son,erkinlik1,erkinlik2,jamlanma', varianceRatio)),
  'F.DIST.RT': newer(
    ofNumbers('son,erkinlik1,erkinlik2', (x = 0, d1 = 0, d2 = 0) => {
      need(x >= 0)
      return fSides(x, wholeDegrees(d1), wholeDegrees(d2)).upper
    }),
  ),
  FDIST: 'F.DIST.RT',
  'F.INV': newer(
    ofNumbers('ehtimol,erkinlik1,erkinlik2', (p = 0, d1 = 0, d2 = 0) =>
      varianceRatioQuantile(below(p), d1, d2),
    ),
  ),
  'F.INV.RT': newer(
    ofNumbers('ehtimol,erkinlik1,erkinlik2', (p = 0, d1 = 0, d2 = 0) =>
      varianceRatioQuantile(above(p), d1, d2),
    ),
  ),
  FINV: 'F.INV.RT',
} satisfies FunctionTable
