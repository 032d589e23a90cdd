// The gamma function to full double precision. Arguments come down to the interval around 2, where the
// Taylor series of ln Γ converges fast; logarithms of large ones use Stirling's series.

/** ζ(k) − 1 for k = 2, 3, ...: the coefficients of the series around 2, times k. */
const ZETA = [
  0.6449340668482264, 0.2020569031595943, 0.08232323371113819, 0.03692775514336993, 0.01734306198444914,
  0.008349277381922827, 0.00407735619794434, 0.0020083928260822143, 0.0009945751278180853,
  0.0004941886041194645, 0.0002460865533080483, 0.00012271334757848915, 0.00006124813505870483,
  0.00003058823630702049, 0.00001528225940865187, 0.000007637197637899763, 0.00000381729326499984,
  0.000001908212716553939, 9.539620338727962e-7, 4.769329867878064e-7, 2.38450502727733e-7,
  1.1921992596531106e-7, 5.960818905125948e-8, 2.980350351465228e-8,
]
const ONE_MINUS_EULER = 0.42278433509846713
const HALF_LN_2PI = 0.9189385332046728

/** ln Γ(2 + z) for |z| ≤ ½. */
function lnGammaNearTwo(z: number): number {
  let total = 0
  for (let i = ZETA.length - 1; i >= 0; i--) total = (ZETA[i] ?? 0) / (i + 2) - z * total
  return z * (ONE_MINUS_EULER + z * total)
}

/** Γ(x), from the value `near` of Γ(2 + z) where z is what x lies off the nearest whole number. */
function stepsFromTwo(x: number, near = 1): number {
  const nearest = Math.round(x)
  let product = near
  for (let i = 1; i <= nearest - 2; i++) product *= x - i
  for (let i = 0; i < 2 - nearest; i++) product /= x + i
  return product
}

/** What Stirling's formula for ln n! leaves out: 1/12n − 1/360n³ + ... */
export function stirlingError(n: number): number {
  if (n < 10) return stirlingError(n + 1) + (n + 0.5) * Math.log1p(1 / n) - 1
  const s = 1 / (n * n)
  const tail = 1 / 1188 - s * (691 / 360360 - s * (1 / 156 - (s * 3617) / 122400))
  return (1 / 12 - s * (1 / 360 - s * (1 / 1260 - s * (1 / 1680 - s * tail)))) / n
}

/** ln Γ(x) for x > 0. */
export function gammaln(x: number): number {
  const z = x - Math.round(x)
  if (Math.round(x) === 1) return lnGammaNearTwo(z) - Math.log1p(z)
  if (x < 20) return Math.log(stepsFromTwo(x)) + lnGammaNearTwo(z)
  return (x - 0.5) * Math.log(x) - x + HALF_LN_2PI + stirlingError(x)
}

const factorials: number[] = []

/** n! for a whole n, correctly rounded. */
export function factorial(n: number): number {
  if (n > 170) return Number.POSITIVE_INFINITY
  if (factorials.length === 0) {
    let exact = 1n
    for (let i = 0n; i <= 170n; i++) {
      exact *= i || 1n
      factorials.push(Number(exact))
    }
  }
  return factorials[n] ?? Number.NaN
}

/** Γ(x); not a number at its poles 0, −1, −2, ... */
export function gamma(x: number): number {
  if (Number.isInteger(x)) return factorial(x - 1)
  if (x < -190) return 0
  if (x > 172) return Number.POSITIVE_INFINITY
  return stepsFromTwo(x, Math.exp(lnGammaNearTwo(x - Math.round(x))))
}
