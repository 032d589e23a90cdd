// The curves of statistical tests: Student's t, chi-squared and F. Each gives the probability on both sides.
import { stirlingError } from '../special/gamma'
import { incompleteBeta, incompleteGamma, type Sides } from '../special/incomplete'
import { deviance } from '../special/point-masses'
import { betaOdds } from '../special/quantiles'

export const chiSides = (x: number, degrees: number): Sides => incompleteGamma(degrees / 2, x / 2)

/** With more degrees of freedom the curves no longer change. */
const MANY = 1e15

/** The share of the beta curve that lies before the given odds. */
const beforeOdds = (a: number, b: number, odds: number): Sides =>
  odds > 0 ? incompleteBeta(a, b, 1 / (1 + 1 / odds), 1 / (1 + odds)) : { lower: 0, upper: 1 }

export function fSides(x: number, d1: number, d2: number): Sides {
  const [m, n] = [Math.min(d1, MANY), Math.min(d2, MANY)]
  return beforeOdds(m / 2, n / 2, (m * x) / n)
}

export function fQuantile(target: Sides, d1: number, d2: number): number {
  const [m, n] = [Math.min(d1, MANY), Math.min(d2, MANY)]
  return (n / m) * betaOdds(m / 2, n / 2, target)
}

/** The probability of values between −t and t, and beyond. */
export const withinT = (t: number, degrees: number): Sides => fSides(t * t, 1, degrees)

export function tSides(t: number, degrees: number): Sides {
  const tail = withinT(t, degrees).upper / 2
  return t < 0 ? { lower: tail, upper: 1 - tail } : { lower: 1 - tail, upper: tail }
}

export function tDensity(t: number, degrees: number): number {
  const half = degrees / 2
  const shape = stirlingError(half + 0.5) - stirlingError(half) - deviance(half, half + 0.5)
  const ratio = (t * t) / degrees
  return Math.exp(shape - half * Math.log1p(ratio)) / Math.sqrt(2 * Math.PI * (1 + ratio))
}

/** The t beyond which, on both sides together, `beyond` is left. */
export const tWithin = (within: number, beyond: number, degrees: number): number =>
  Math.sqrt(fQuantile({ lower: within, upper: beyond }, 1, degrees))
