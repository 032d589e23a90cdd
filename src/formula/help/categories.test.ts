/*
 * Checks the order in which bestFirst returns function names for a typed word, including a
 * non-English word and empty input.
 */
import { expect, test } from 'vitest'
import { bestFirst } from './categories'

// Names that start with the typed text precede the rest, and ties run alphabetically: SUMSQ comes
// before SUMIF in the input but after it in the result. SUM leads for "yigʻindi" although its name
// doesn't contain that word.
test.each([
  ['sum', ['DSUM', 'SUMSQ', 'AVERAGE', 'SUMIF', 'SUM'], ['SUM', 'SUMIF', 'SUMSQ', 'AVERAGE', 'DSUM']],
  ['yigʻindi', ['DSUM', 'IMSUM', 'SUM'], ['SUM', 'DSUM', 'IMSUM']],
  ['', ['DSUM', 'SUM'], ['DSUM', 'SUM']],
])('what is meant by "%s" stands first', (typed, names, ordered) => {
  expect(bestFirst(names, typed)).toEqual(ordered)
})
