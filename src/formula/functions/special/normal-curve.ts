// The standard normal distribution, exact far out in both tails.
import { erf, erfcx, expOfSquare } from './error-function'
import type { Sides } from './incomplete'

export const normPdf = (z: number): number => expOfSquare(z, 0.5) / Math.sqrt(2 * Math.PI)

/** The probability of values beyond z ≥ 0. */
const tail = (z: number): number => (expOfSquare(z, 0.5) * erfcx(z * Math.SQRT1_2)) / 2

export function normalSides(z: number): Sides {
  const small = tail(Math.abs(z))
  return z < 0 ? { lower: small, upper: 1 - small } : { lower: 1 - small, upper: small }
}

export const normCdf = (z: number): number => normalSides(z).lower

/** The probability between the middle and z. */
export const fromMiddle = (z: number): number => erf(z * Math.SQRT1_2) / 2

/** The z that leaves p below it and `rest` above it; not a number unless both are positive. */
export function normInv(p: number, rest = 1 - p): number {
  if (!(p > 0 && rest > 0)) return Number.NaN
  if (p === rest) return 0
  if (p > rest) return -normInv(rest, p)
  // A rational approximation (Hastings) good to three decimals, then two steps of Halley's method.
  const t = Math.sqrt(-2 * Math.log(p))
  let z =
    t - (2.515517 + t * (0.802853 + t * 0.010328)) / (1 + t * (1.432788 + t * (0.189269 + t * 0.001308)))
  for (let step = 0; step < 2; step++) {
    const missing = z < 1 ? fromMiddle(z) - (0.5 - p) : p - tail(z)
    const move = missing / normPdf(z)
    z -= move / (1 + (z * move) / 2)
  }
  return -z
}
