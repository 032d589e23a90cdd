// Means, counts, extremes and the most frequent values.
import { dims } from '../../arrays'
import { parseValue } from '../../numbers'
import { E, type Value } from '../../values'
import { col, iter, mean, nums, numsA, sum } from '../arguments'
import { type EagerFunction, type FunctionTable, newer } from '../entry'
import { largest, smallest } from '../math/sums'
import { sorted } from './sorted'

/** A function of the numbers among its arguments. */
export const ofNumbers = (fn: (numbers: number[]) => Value): EagerFunction => ({
  args: 'son,son...',
  ref: 'all',
  // Text and booleans in cells are left out here: over A2:A4 of the tests, which hold "x", TRUE
  // and "7", `fn` gets an empty list and must cope with it.
  fn: args => fn(nums(args)),
})

/** The same for the functions whose names end in A, which also count texts and booleans in cells. */
export const ofValues = (fn: (numbers: number[]) => Value): EagerFunction => ({
  args: 'qiymat,qiymat...',
  ref: 'all',
  fn: args => fn(numsA(args)),
})

/**
 * An empty list has no mean and gives the division error, not 0.
 */
function average(numbers: readonly number[]): number {
  if (numbers.length === 0) throw E.DIV0
  return mean(numbers)
}

/**
 * Numbers count wherever they stand, but booleans and texts that parse as numbers count only when
 * written directly as arguments. COUNT(A1:A4,D1,"7",TRUE,"x",) is 3: the 1 in A1, "7" and TRUE. An
 * error value in a cell is passed over, not thrown.
 */
function countNumbers(args: readonly Value[]): number {
  let count = 0
  iter(args, (value, direct) => {
    if (typeof value === 'number') count++
    else if (
      direct &&
      (typeof value === 'boolean' || (typeof value === 'string' && parseValue(value) !== null))
    )
      count++
  })
  return count
}

/**
 * Only null is empty here. An empty text and an error value both count as filled.
 */
function countFilled(args: readonly Value[]): number {
  let count = 0
  iter(args, value => {
    if (value !== null) count++
  })
  return count
}

/**
 * `met` counts the cells that iter hands over, which can be fewer than the range has.
 */
function countBlank(args: readonly Value[]): number {
  const [height, width] = dims(args[0] ?? null)
  let met = 0
  let blank = 0
  iter(args, value => {
    met++
    if (value === null || value === '') blank++
  })
  // Cells of the range that were not met are blank too: A1:B10 has 20 cells, 8 of them filled,
  // which leaves 12. The maximum keeps the difference from going below zero.
  return blank + Math.max(0, height * width - met)
}

/**
 * Sorts a copy, so the caller's list keeps its order. With an even count the two middle values are
 * averaged: 3, 1, 2, 10 gives (2 + 3) / 2 = 2.5.
 */
function median(numbers: readonly number[]): number {
  const list = sorted(numbers)
  if (list.length === 0) throw E.NUM
  const middle = list.length >> 1
  const upper = list.at(middle) ?? 0
  return list.length % 2 === 1 ? upper : ((list.at(middle - 1) ?? 0) + upper) / 2
}

/** The most frequent numbers, in the order in which they came up a second time. */
function modes(numbers: readonly number[]): number[] {
  const counts = new Map<number, number>()
  const repeated: number[] = []
  // Starts at 2 because a number that occurs once is no mode.
  let most = 2
  for (const x of numbers) {
    const count = (counts.get(x) ?? 0) + 1
    counts.set(x, count)
    // Testing for exactly 2 enters each number once, however often it returns.
    if (count === 2) repeated.push(x)
    most = Math.max(most, count)
  }
  if (repeated.length === 0) throw E.NA
  // Drops numbers that repeat less often than the leader: 1, 1, 2, 2, 2 leaves only 2, while 1, 2,
  // 2, 1, 3 keeps 2 and 1.
  return repeated.filter(x => counts.get(x) === most)
}

/** A mean that exists for positive numbers only. */
const ofPositive = (fn: (numbers: number[]) => number): EagerFunction =>
  ofNumbers(numbers => {
    // Guards the logarithm and the reciprocal, which are infinite at 0, and the mean of an empty
    // list.
    if (numbers.length === 0 || numbers.some(x => x <= 0)) throw E.NUM
    return fn(numbers)
  })

/**
 * GEOMEAN averages logarithms, so a long product can't overflow on the way. MODE takes the first
 * entry of what MODE.MULT shows in full.
 */
export const averageFunctions = {
  AVERAGE: ofNumbers(average),
  AVG: 'AVERAGE',
  AVERAGEA: ofValues(average),
  MIN: ofNumbers(smallest),
  MAX: ofNumbers(largest),
  MINA: ofValues(smallest),
  MAXA: ofValues(largest),
  COUNT: { args: 'qiymat,qiymat...', ref: 'all', fn: countNumbers },
  COUNTA: { args: 'qiymat,qiymat...', ref: 'all', fn: countFilled },
  COUNTBLANK: { args: 'diapazon', sized: [0], fn: countBlank },
  MEDIAN: ofNumbers(median),
  MODE: { ...ofNumbers(numbers => modes(numbers)[0] ?? E.NA), whole: 'all' },
  'MODE.SNGL': newer('MODE'),
  'MODE.MULT': newer({ ...ofNumbers(numbers => col(modes(numbers))), array: 'new' }),
  GEOMEAN: ofPositive(numbers => Math.exp(mean(numbers.map(Math.log)))),
  HARMEAN: ofPositive(numbers => numbers.length / sum(numbers.map(x => 1 / x))),
} satisfies FunctionTable
