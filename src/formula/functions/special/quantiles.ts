// Quantiles of the gamma and beta families. On logarithmic scales both distribution functions are concave,
// so Newton's method finds every quantile, however small, from any start in the middle.
import { incompleteBeta, incompleteGamma, type Sides } from './incomplete'
import { binomialMass, poissonMass } from './point-masses'

/** Below this numbers lose their digits. */
const SMALLEST = 2 ** -1022

/** The positive x at which `sides` reaches the target. `slope` is x times the density, `start` a middle value. */
function positiveQuantile(
  sides: (x: number) => Sides,
  slope: (x: number) => number,
  target: Sides,
  start: number,
): number {
  if (!(target.lower >= 0 && target.upper >= 0)) return Number.NaN
  if (target.lower === 0) return 0
  if (target.upper === 0) return Number.POSITIVE_INFINITY
  const side = target.lower < target.upper ? 'lower' : 'upper'
  const direction = side === 'lower' ? -1 : 1
  let x = start
  let reached = sides(x)[side]
  for (let step = 0; step < 100; step++) {
    let move = (direction * reached * Math.log(reached / target[side])) / slope(x)
    move = Math.max(-1500, Math.min(1500, move))
    let next = x * Math.exp(move)
    let there = sides(next)[side]
    // Too far out to be told from nothing: part of the way back.
    while (!(there > 0) && Math.abs(move) > 1e-9) {
      move /= 2
      next = x * Math.exp(move)
      there = sides(next)[side]
    }
    x = next
    reached = there
    if (Math.abs(move) < 1e-9) break
  }
  return x < SMALLEST ? 0 : x
}

/** x with P(a, x) at the target. */
export const gammaQuantile = (a: number, target: Sides): number =>
  positiveQuantile(
    x => incompleteGamma(a, x),
    x => a * poissonMass(a, x),
    target,
    a,
  )

/** The odds x / (1 − x) of the x with I_x(a, b) at the target: odds keep their digits near both ends. */
export const betaOdds = (a: number, b: number, target: Sides): number =>
  positiveQuantile(
    odds => incompleteBeta(a, b, odds / (1 + odds), 1 / (1 + odds)),
    odds => binomialMass(a, b, odds / (1 + odds), 1 / (1 + odds)) * a * (b / (a + b)),
    target,
    a / b,
  )
