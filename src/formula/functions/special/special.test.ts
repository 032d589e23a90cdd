/*
 * Checks the special functions in two ways. A table calls each function with its arguments and
 * compares the result with a precomputed reference by their ratio, so results near 1e-300 are
 * judged as strictly as those near 1. The quantiles are tested by a round trip instead: a
 * probability goes in, and the distribution function at the returned point has to give it back.
 * Factorials are compared exactly.
 */
import { expect, test } from 'vitest'
import { erf, erfc } from './error-function'
import { factorial, gamma, gammaln } from './gamma'
import { incompleteBeta, incompleteGamma } from './incomplete'
import { normCdf, normInv } from './normal-curve'
import { betaOdds, gammaQuantile } from './quantiles'

/**
 * Incomplete gamma and beta return both sides of the distribution at once. These four pick one
 * side, so the table below can treat them like any function from numbers to a number.
 */
const lowerGamma = (a: number, x: number) => incompleteGamma(a, x).lower
const upperGamma = (a: number, x: number) => incompleteGamma(a, x).upper
const lowerBeta = (a: number, b: number, x: number) => incompleteBeta(a, b, x).lower
const upperBeta = (a: number, b: number, x: number) => incompleteBeta(a, b, x).upper

// Computed with 40 digits and more.
test.each<[(...args: number[]) => number, number[], number]>([
  [gamma, [0.5], 1.772453850905516],
  [gamma, [-170.5], -3.3127395215386074e-308],
  [gamma, [171.5], 9.4833675668248e307],
  [gammaln, [1e-10], 23.025850929882736],
  [gammaln, [1.0000001], -5.772155829918507e-8],
  [gammaln, [1e12], 26631021115915.652],
  [erf, [1e-9], 1.1283791670955127e-9],
  [erf, [0.7], 0.6778011938374184],
  [erfc, [-1], 1.842700792949715],
  [erfc, [26], 5.663192408856143e-296],
  [lowerGamma, [0.5, 0.01], 0.11246291601828488],
  [lowerGamma, [1000, 800], 5.5014197761792284e-12],
  [upperGamma, [3, 50], 2.509303552201057e-19],
  [upperGamma, [2e6, 2.003e6], 0.016982107317888486],
  [lowerBeta, [0.5, 30, 0.001], 0.19276269384046288],
  [lowerBeta, [900, 4, 0.6], 1.7058624189757985e-193],
  [upperBeta, [2, 400, 0.2], 1.3946968359672381e-37],
  [normCdf, [-37], 5.725571222524577e-300],
  [normInv, [0.975], 1.9599639845400538],
  [normInv, [1e-300], -37.0470962993612],
])('%o of %j is %d', (f, args, exact) => {
  // Twelve decimals of a ratio near 1 are a relative tolerance. A plain difference would accept 0
  // for 5.7e-296. For the same reason an expected value of 0 can't go into the table.
  expect(f(...args) / exact).toBeCloseTo(1, 12)
})

test('factorials are correctly rounded', () => {
  expect(factorial(0)).toBe(1)
  // 25! is beyond the integers a double holds exactly, so it is written as a bigint and rounded
  // once by Number.
  expect(factorial(25)).toBe(Number(15511210043330985984000000n))
  expect(factorial(170)).toBe(7.257415615307999e306)
})

test.each([1e-200, 1e-9, 0.3, 0.5, 0.999])('quantiles at %d lead back to it', lower => {
  // For 1e-200 the upper side rounds to exactly 1, so only `lower` still carries the digits.
  const target = { lower, upper: 1 - lower }
  for (const [a, b] of [
    [8, 0.5],
    [300, 5],
    [2e6, 40],
  ] as const) {
    // betaOdds returns x / (1 − x), which odds / (1 + odds) turns back into x.
    const odds = betaOdds(a, b, target)
    expect(lowerBeta(a, b, odds / (1 + odds)) / lower).toBeCloseTo(1, 8)
    expect(lowerGamma(a, gammaQuantile(a, target)) / lower).toBeCloseTo(1, 8)
  }
})
