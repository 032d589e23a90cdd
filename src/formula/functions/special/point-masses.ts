// The probability of one count in a Poisson and a binomial experiment, also for counts that are not whole:
// in that form they are the factor in front of the incomplete gamma and beta functions. Powers and factorials
// of large counts cancel, so the formulas are written in what is left: Stirling's errors and deviances.
import { stirlingError } from './gamma'

/** k·ln(k / m) + m − k, the cost of finding k where m is expected; `d` is m − k, known more exactly than m. */
export function deviance(k: number, m: number, d = m - k): number {
  const v = d / (k + m)
  if (!(Math.abs(v) < 0.25)) return k * Math.log(k / m) + d
  let total = d * v
  let power = 2 * k * v
  for (let i = 3, term = total; Math.abs(term) > total * 1e-17; i += 2) {
    power *= v * v
    term = power / i
    total -= term
  }
  return total
}

/** mean^k · e^(−mean) / k! */
export function poissonMass(k: number, mean: number): number {
  if (k === 0) return Math.exp(-mean)
  if (mean === 0) return 0
  return Math.exp(-stirlingError(k) - deviance(k, mean)) / Math.sqrt(2 * Math.PI * k)
}

/** p^a · q^b · (a + b)! / (a! · b!), where q is 1 − p: whoever calls knows both without loss. */
export function binomialMass(a: number, b: number, p: number, q: number): number {
  if (a === 0) return p < q ? Math.exp(b * Math.log1p(-p)) : q ** b
  if (b === 0) return binomialMass(0, a, q, p)
  if (p === 0 || q === 0) return 0
  const n = a + b
  const d = p < q ? n * p - a : b - n * q
  const errors = stirlingError(n) - stirlingError(a) - stirlingError(b)
  const away = deviance(a, n * p, d) + deviance(b, n * q, -d)
  return Math.exp(errors - away) * Math.sqrt(n / a / b / (2 * Math.PI))
}
