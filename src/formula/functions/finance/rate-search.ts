// Finding the rate at which money flows balance.

/** A function's value and slope. */
export type Curve = (rate: number) => readonly [value: number, slope: number]

const LOWEST = -0.999999

function newton(curve: Curve, guess: number): number | null {
  let rate = guess
  for (let step = 0; step < 100; step++) {
    const [value, slope] = curve(rate)
    if (value === 0) return rate
    const move = value / slope
    if (!Number.isFinite(move)) return null
    rate -= move
    // The error after a step is about the square of the step.
    if (Math.abs(move) < 1e-9 * (1 + rate)) return rate
    rate = Math.max(rate, LOWEST)
  }
  return null
}

/** Halves a stretch at whose ends the curve has different signs. */
function halve(curve: Curve, low: number, high: number): number {
  const positive = curve(low)[0] > 0
  let [a, b] = [low, high]
  for (let step = 0; step < 200; step++) {
    const middle = (a + b) / 2
    if (middle === a || middle === b) break
    if (curve(middle)[0] > 0 === positive) a = middle
    else b = middle
  }
  return (a + b) / 2
}

/** The rate near the guess at which the curve is zero, or not a number when there is none. */
export function findRate(curve: Curve, guess: number): number {
  const found = newton(curve, guess)
  // What is left of a rate of zero is dust.
  if (found !== null) return Math.abs(found) < 1e-15 ? 0 : found
  let nearest = Number.NaN
  let low = LOWEST
  // From −99.9999 % to a million-fold, in steps of a tenth of what the money grows to.
  while (low < 1e6) {
    const high = (1 + low) * 1.1 - 1
    const [before, after] = [curve(low)[0], curve(high)[0]]
    if (before > 0 !== after > 0 && Number.isFinite(before) && Number.isFinite(after)) {
      const rate = halve(curve, low, high)
      if (!(Math.abs(rate - guess) >= Math.abs(nearest - guess))) nearest = rate
    }
    low = high
  }
  return nearest
}
