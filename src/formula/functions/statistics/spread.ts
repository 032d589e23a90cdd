// How far numbers lie apart: variances, deviations and the shape of their distribution.
import { E } from '../../values'
import { center, mean, num, sum, vari } from '../arguments'
import { type FunctionTable, newer } from '../entry'
import { ofNumbers, ofValues } from './averages'

/**
 * Sample and population variance differ in the divisor, n − 1 against n: for the four numbers in
 * B1:B4 of the tests they are 6.229 and 4.671875, a ratio of 4/3.
 */
const sample = (numbers: readonly number[]): number => vari(numbers)
const population = (numbers: readonly number[]): number => vari(numbers, true)
const root =
  (variance: (numbers: readonly number[]) => number) =>
  (numbers: readonly number[]): number =>
    Math.sqrt(variance(numbers))

/** The sum of the deviations from the mean, measured in standard deviations and raised to a power. */
function moment(numbers: readonly number[], power: number, least: number, wholePopulation = false): number {
  // `least` is the smallest count for which the caller's own divisors stay above zero.
  if (numbers.length < least) throw E.DIV0
  const deviation = Math.sqrt(vari(numbers, wholePopulation))
  // Equal numbers have no spread to measure in, and each term would be 0 / 0.
  if (deviation === 0) throw E.DIV0
  const middle = center(numbers)
  return sum(numbers.map(x => ((x - middle) / deviation) ** power))
}

/**
 * At least four numbers are required, since `rest` is 0 for two or three. The subtracted term sets
 * the normal distribution at about 0; for ten numbers it is 3 · 81 / 56, about 4.34.
 */
function kurtosis(numbers: readonly number[]): number {
  const k = numbers.length
  const rest = (k - 2) * (k - 3)
  return (moment(numbers, 4, 4) * k * (k + 1)) / ((k - 1) * rest) - (3 * (k - 1) ** 2) / rest
}

/**
 * Needs three numbers to keep k − 2 above zero. For ten the sum is scaled by 10 / 72.
 */
function skewness(numbers: readonly number[]): number {
  const k = numbers.length
  return (moment(numbers, 3, 3) * k) / ((k - 1) * (k - 2))
}

/**
 * DEVSQ wins the sum of squares back from the population variance: 2, 4, 6 has 8/3, times 3 is 8.
 * Unlike AVEDEV, it answers an empty list with 0. SKEW.P divides its moment by the plain count,
 * without the sample correction of SKEW.
 */
export const spreadFunctions = {
  VAR: ofNumbers(sample),
  'VAR.S': newer('VAR'),
  VARP: ofNumbers(population),
  'VAR.P': newer('VARP'),
  VARA: ofValues(sample),
  VARPA: ofValues(population),
  STDEV: ofNumbers(root(sample)),
  'STDEV.S': newer('STDEV'),
  STDEVP: ofNumbers(root(population)),
  'STDEV.P': newer('STDEVP'),
  STDEVA: ofValues(root(sample)),
  STDEVPA: ofValues(root(population)),
  AVEDEV: ofNumbers(numbers => {
    if (numbers.length === 0) throw E.NUM
    const middle = center(numbers)
    return mean(numbers.map(x => Math.abs(x - middle)))
  }),
  DEVSQ: ofNumbers(numbers => (numbers.length === 0 ? 0 : vari(numbers, true) * numbers.length)),
  KURT: ofNumbers(kurtosis),
  SKEW: ofNumbers(skewness),
  'SKEW.P': newer(ofNumbers(numbers => moment(numbers, 3, 3, true) / numbers.length)),
  STANDARDIZE: {
    args: 'son,ortacha,st_ogish',
    lift: 'all',
    fn: ([x, middle, spread]) => {
      const deviation = num(spread)
      // Zero would divide by zero, and a negative deviation has no meaning, so both give #NUM!.
      if (deviation <= 0) throw E.NUM
      return (num(x) - num(middle)) / deviation
    },
  },
} satisfies FunctionTable
