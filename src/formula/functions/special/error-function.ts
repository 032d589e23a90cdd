// The error function. Everything comes from erfcx(x) = e^(x²) erfc(x), which is smooth and never small, so
// that the far tails keep all their digits.

/** Chebyshev coefficients of erfcx(x) / t with t = 4 / (4 + x), over 0 < t ≤ 1. */
const SCALED = [
  0.40802446954913146, 0.37635823567636745, 0.14758035457222363, 0.049571317930027586, 0.014227107557117175,
  0.003443493262717524, 0.000682254183283808, 0.00010340451975756187, 0.00000972854595199015,
  -1.1988713758412045e-7, -2.1747767703449563e-7, -3.0291767735991394e-8, 9.47991756520455e-10,
  8.633411694990956e-10, 6.872156425953403e-11, -1.7034898438296277e-11, -3.3921306868290887e-12,
  2.6158087668540244e-13, 1.212767580310864e-13, -2.114689543244809e-15, -4.117340933404178e-15,
  -6.328712701720708e-17, 1.4393110983449846e-16,
]

/** e^(x²) erfc(x) for x ≥ 0. */
export function erfcx(x: number): number {
  const t = 4 / (4 + x)
  const u = 4 * t - 2
  let a = 0
  let b = 0
  for (let i = SCALED.length - 1; i > 0; i--) [a, b] = [u * a - b + (SCALED[i] ?? 0), a]
  return t * ((u / 2) * a - b + (SCALED[0] ?? 0))
}

/** e^(−x²·scale), squaring the leading bits apart from the rest: the error of x² would be magnified. */
export function expOfSquare(x: number, scale: number): number {
  if (Math.abs(x) > 100) return 0
  const lead = Math.trunc(x * 16) / 16
  return Math.exp(-lead * lead * scale) * Math.exp(-(x - lead) * (x + lead) * scale)
}

export function erfc(x: number): number {
  if (x < 0.5) return 1 - erf(x)
  return expOfSquare(x, 1) * erfcx(x)
}

export function erf(x: number): number {
  if (x < 0) return -erf(-x)
  if (x >= 0.5) return 1 - erfc(x)
  let term = (2 * x) / Math.sqrt(Math.PI)
  let total = term
  for (let n = 1; Math.abs(term) > total * 1e-17; n++) {
    term *= (-x * x) / n
    total += term / (2 * n + 1)
  }
  return total
}
