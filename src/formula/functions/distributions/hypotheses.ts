// Statistical tests on data, confidence intervals and the Fisher transformation.
import { dims } from '../../arrays'
import type { Value } from '../../values'
import { mean, num, nums, optN, pairs, rows, vari } from '../arguments'
import { type FunctionTable, newer } from '../entry'
import { partial, real } from '../math/arithmetic'
import { normalSides, normInv } from '../special/normal-curve'
import { chiSides, fSides, tSides, tWithin } from './curves'
import { need, ofNumbers } from './forms'

/** How likely the observed counts are to differ this much from the expected ones by chance. Gaps add nothing to it. */
function chiTest(observed: Value, expected: Value): number {
  // The degrees of freedom come from this shape alone, so a pair skipped as a gap still counts in
  // them.
  const [height, width] = dims(observed)
  const wanted = rows(expected)
  let statistic = 0
  rows(observed).forEach((row, i) => {
    row.forEach((value, j) => {
      const other = wanted[i]?.[j]
      // Only null is a gap. A place outside the expected range gives undefined, which goes on to
      // num like any other value.
      if (value === null || other === null) return
      const count = num(other)
      // An expected count of 0 makes this Infinity or NaN. The sum keeps either to the end, where
      // the check for a finite statistic turns it into #NUM!.
      statistic += (num(value) - count) ** 2 / count
    })
  })
  // A table loses one row and one column: 3 by 4 has 2 × 3 = 6 degrees. A single row or column of
  // 5 has 4. A single cell has 0 and is refused below.
  const degrees = height > 1 && width > 1 ? (height - 1) * (width - 1) : height * width - 1
  need(degrees > 0, Number.isFinite(statistic))
  return chiSides(statistic, degrees).upper
}

type Statistic = [t: number, degrees: number]

function pairedT(x: Value, y: Value): Statistic {
  const [xs, ys] = pairs(x, y)
  const differences = xs.map((value, i) => value - (ys[i] ?? 0))
  const variance = vari(differences)
  // The mean difference over its standard error. If all differences are equal the variance is 0: a
  // mean other than 0 then gives an infinite t, and a mean of 0 gives NaN, which tTest refuses.
  return [mean(differences) / Math.sqrt(variance / differences.length), differences.length - 1]
}

function independentT(x: Value, y: Value, equalSpread: boolean): Statistic {
  const [xs, ys] = [nums([x]), nums([y])]
  const [m, n] = [xs.length, ys.length]
  const [vx, vy] = [vari(xs), vari(ys)]
  const apart = mean(xs) - mean(ys)
  if (equalSpread) {
    // Each variance weighs as much as its own degrees: 5 values with variance 4 and 9 with
    // variance 1 give (4 × 4 + 8 × 1) / 12 = 2.
    const pooled = ((m - 1) * vx + (n - 1) * vy) / (m + n - 2)
    return [apart / Math.sqrt(pooled * (1 / m + 1 / n)), m + n - 2]
  }
  // Welch's form, for samples that need not spread alike. The degrees are seldom whole: they reach
  // m + n − 2 when, say, both samples have 5 values and equal variances (4 / (1/4 + 1/4) = 8), and
  // fall as one variance outweighs the other.
  const [a, b] = [vx / m, vy / n]
  return [apart / Math.sqrt(a + b), (a + b) ** 2 / (a ** 2 / (m - 1) + b ** 2 / (n - 1))]
}

/**
 * Type 1 compares the values in pairs, 2 takes both spreads as equal, 3 lets them differ.
 */
function tTest(x: Value, y: Value, tails: number, type: number): number {
  need(tails === 1 || tails === 2, type === 1 || type === 2 || type === 3)
  const [t, degrees] = type === 1 ? pairedT(x, y) : independentT(x, y, type === 2)
  // Neither a difference nor any spread to measure it by: nothing can be said.
  need(!Number.isNaN(t), !Number.isNaN(degrees))
  // Without its sign t has at most half of the curve above it, so the doubled tail can't exceed 1.
  return tails * tSides(Math.abs(t), degrees).upper
}

function fTest(x: Value, y: Value): number {
  const [xs, ys] = [nums([x]), nums([y])]
  const ratio = vari(xs) / vari(ys)
  need(Number.isFinite(ratio))
  const { lower, upper } = fSides(ratio, xs.length - 1, ys.length - 1)
  // The ratio may be unusual by being small or large, so the smaller side is doubled: 0.03 below
  // and 0.97 above give 0.06. Swapping the two samples swaps the sides and leaves the result as it
  // is.
  return 2 * Math.min(lower, upper)
}

function zTest(args: readonly Value[]): number {
  const data = nums([args[0] ?? null])
  const expected = num(args[1])
  // The spread of the data stands in only where no sigma is given.
  const deviation = optN(args, 2, null) ?? Math.sqrt(vari(data))
  need(deviation > 0)
  // One side only: a mean well below the expected one gives nearly 1. With mean 52, expected 50,
  // sigma 10 and 25 values, z is 2 / (10 / 5) = 1.
  return normalSides((mean(data) - expected) / (deviation / Math.sqrt(data.length))).upper
}

export const testFunctions = {
  'CHISQ.TEST': newer({ args: 'kuzatilgan,kutilgan', fn: ([a = null, b = null]) => chiTest(a, b) }),
  CHITEST: 'CHISQ.TEST',
  'T.TEST': newer({
    args: 'massiv,massiv,dumlar,turi',
    // Cut to whole numbers before tTest checks them, so 2.9 tails count as 2.
    fn: ([x = null, y = null, tails, type]) => tTest(x, y, Math.trunc(num(tails)), Math.trunc(num(type))),
  }),
  TTEST: 'T.TEST',
  'F.TEST': newer({ args: 'massiv,massiv', fn: ([x = null, y = null]) => fTest(x, y) }),
  FTEST: 'F.TEST',
  'Z.TEST': newer({ args: 'massiv,son,[sigma]', lift: [1, 2], fn: zTest }),
  ZTEST: 'Z.TEST',
  'CONFIDENCE.NORM': newer(
    ofNumbers('alfa,std_ogish,hajm', (alpha = 0, deviation = 0, size = 0) => {
      const n = Math.floor(size)
      need(alpha > 0 && alpha < 1, deviation > 0, n >= 1)
      // Half of alpha lies in each tail. Its quantile is negative for every alpha below 1, hence
      // the minus. Alpha 0.05, deviation 2.5 and size 50 give about 1.96 × 2.5 / 7.07 = 0.693.
      return (-normInv(alpha / 2) * deviation) / Math.sqrt(n)
    }),
  ),
  CONFIDENCE: 'CONFIDENCE.NORM',
  'CONFIDENCE.T': newer(
    ofNumbers('alfa,std_ogish,hajm', (alpha = 0, deviation = 0, size = 0) => {
      const n = Math.floor(size)
      // One value would leave 0 degrees of freedom, so this needs two, where the normal interval
      // is content with one.
      need(alpha > 0 && alpha < 1, deviation > 0, n >= 2)
      return (tWithin(1 - alpha, alpha, n - 1) * deviation) / Math.sqrt(n)
    }),
  ),
  FISHER: partial(x => x > -1 && x < 1, Math.atanh),
  FISHERINV: real(Math.tanh),
} satisfies FunctionTable
