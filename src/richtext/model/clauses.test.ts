/*
 * Checks the counting of clauses: each case feeds a run of clauses, in the order of the text,
 * through one counter and compares the joined signs with one string.
 */
import { expect, test } from 'vitest'
import { type Clause, countClauses } from './clauses'

/**
 * By level from 0, while the levels inside a sign count from 1: "%21" is the second level in the
 * kind "1".
 */
const SIGNS = ['%11.', '%11.%21.', '%11.%21.%31.']
const clause = (level: number, more: Partial<Clause> = {}): Clause => ({
  list: 'a',
  level,
  sign: SIGNS[level] ?? '',
  starts: [],
  ...more,
})
/**
 * `countClauses()` runs once per call, so all clauses of a case share one count and no case
 * inherits another's.
 */
const numbers = (...clauses: Clause[]) => clauses.map(countClauses()).map(({ text }) => text)

// In the second case the lone level 1 opens level 0 as 1, so the next clause there is 2.
test.each<[string, Clause[], string]>([
  ['deeper levels begin anew', [0, 1, 1, 0, 1].map(level => clause(level)), '1. 1.1. 1.2. 2. 2.1.'],
  [
    'an upper level without a clause counts as opened',
    [1, 0, 2, 1].map(level => clause(level)),
    '1.1. 2. 2.1.1. 2.2.',
  ],
  [
    'lists count apart',
    [clause(0), clause(0, { list: 'b' }), clause(0, { sign: '–', list: 'c' }), clause(0)],
    '1. 1. – 2.',
  ],
  [
    'levels have first numbers',
    [clause(1, { starts: [3, 5] }), clause(0, { starts: [3] }), clause(1, { starts: [3, 5] })],
    '3.5. 4. 4.5.',
  ],
  [
    'a count begins anew once for each mark',
    [
      clause(0),
      clause(0, { anew: { id: '2', number: 1 } }),
      clause(0),
      clause(0, { anew: { id: '2', number: 1 } }),
    ],
    '1. 1. 2. 3.',
  ],
  [
    'articles go on through chapters',
    [
      clause(0, { sign: '%1I bob' }),
      clause(1, { sign: '%21-modda.', under: 0 }),
      clause(0, { sign: '%1I bob' }),
      clause(1, { sign: '%21-modda.', under: 0 }),
    ],
    'I bob 1-modda. II bob 2-modda.',
  ],
  [
    'each number has its own kind',
    [clause(0, { sign: '%1A.' }), clause(0), clause(1, { sign: '%1A%2а)' }), clause(1, { sign: '%10.%2i' })],
    'A. 2. Bа) 02.ii',
  ],
])('%s', (_, clauses, shown) => {
  expect(numbers(...clauses).join(' ')).toBe(shown)
})
