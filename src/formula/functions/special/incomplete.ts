// The regularised incomplete gamma and beta functions, on which most distributions rest. Each gives both
// sides: the smaller one is computed, the other is the rest to 1, so that small probabilities stay exact.
import { LIMIT } from '../../limits'
import { erfcx } from './error-function'
import { binomialMass, deviance, poissonMass } from './point-masses'

/** The probability up to a point and beyond it. */
export interface Sides {
  lower: number
  upper: number
}

const fromLower = (lower: number): Sides => ({ lower, upper: 1 - lower })
const fromUpper = (upper: number): Sides => ({ lower: 1 - upper, upper })

// Continued fractions run forward, by the modified method of Lentz: a partial denominator must not be zero.
// They stop when a step changes nothing more, or when the numbers have grown out of range.
const TINY = 1e-300
const awayFromZero = (x: number): number => (Math.abs(x) < TINY ? TINY : x)

/** The upper side, apart from its leading factor. */
function gammaFraction(a: number, x: number): number {
  let b = x + 1 - a
  let c = 1 / TINY
  let d = 1 / awayFromZero(b)
  let h = d
  for (let i = 1; i < LIMIT; i++) {
    const term = -i * (i - a)
    b += 2
    d = 1 / awayFromZero(term * d + b)
    c = awayFromZero(b + term / c)
    h *= c * d
    if (!(Math.abs(c * d - 1) >= 4e-16)) break
  }
  return h
}

function gammaSeries(a: number, x: number): number {
  let term = 1
  let total = 1
  for (let n = 1; term > total * 1e-17; n++) {
    term *= x / (a + n)
    total += term
  }
  return total
}

const LARGE = [-1 / 3, 1 / 12, -2 / 135, 1 / 864, 1 / 2835, -139 / 777600, 1 / 25515]

/** For a of a million and more the curve is nearly normal; Temme's uniform expansion corrects the rest. */
function largeGamma(a: number, x: number): Sides {
  const cost = deviance(a, x)
  const eta = Math.sign(x - a) * Math.sqrt((2 * cost) / a)
  const skew = LARGE.reduceRight((sum, coefficient) => sum * eta + coefficient, 0)
  const correction = (skew - (1 / 540 + eta / 288) / a) / Math.sqrt(2 * Math.PI * a)
  const half = erfcx(Math.sqrt(cost)) / 2
  return x < a
    ? fromLower(Math.exp(-cost) * (half - correction))
    : fromUpper(Math.exp(-cost) * (half + correction))
}

/** P(a, x) and Q(a, x): how much of e^(−t) t^(a−1) lies before x and beyond. */
export function incompleteGamma(a: number, x: number): Sides {
  if (x <= 0) return { lower: 0, upper: 1 }
  if (x === Number.POSITIVE_INFINITY) return { lower: 1, upper: 0 }
  if (a > 1e6) return largeGamma(a, x)
  if (x < a + 1) return fromLower(poissonMass(a, x) * gammaSeries(a, x))
  return fromUpper(poissonMass(a, x) * a * gammaFraction(a, x))
}
/** x^a y^b / B(a, b) over this gives the lower side, where x lies before the middle of the curve. */
function betaFraction(a: number, b: number, x: number, y: number): number {
  const room = x < y ? a - (a + b) * x : (a + b) * y - b
  let f = (a * (room + 1)) / (a + 1)
  let c = f
  let d = 0
  for (let m = 1; m < LIMIT; m++) {
    const s = a + 2 * m
    const up = ((a + m - 1) / (s - 1)) * ((a + b + m - 1) / (s - 1)) * x * (m * (b - m) * x)
    const down = m + (m * (b - m) * x) / (s - 1) + ((a + m) * (room + 1 + m * (1 + y))) / (s + 1)
    d = 1 / awayFromZero(down + up * d)
    c = awayFromZero(down + up / c)
    f *= c * d
    if (!(Math.abs(c * d - 1) >= 4e-16)) break
  }
  return f
}

/** I_x(a, b) and its rest: how much of t^(a−1) (1−t)^(b−1) lies before x and beyond. `y` is 1 − x. */
export function incompleteBeta(a: number, b: number, x: number, y = 1 - x): Sides {
  if (x <= 0) return { lower: 0, upper: 1 }
  if (y <= 0) return { lower: 1, upper: 0 }
  const front = binomialMass(a, b, x, y) * (a / (a + b)) * b
  if (x < (a + 1) / (a + b + 2)) return fromLower(front / betaFraction(a, b, x, y))
  return fromUpper(front / betaFraction(b, a, y, x))
}
