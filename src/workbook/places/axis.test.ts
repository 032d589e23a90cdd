/*
 * Checks that places and indexes agree on an axis whose rows are partly hidden, resized or of
 * fractional size, and which rows get drawn.
 */
import { expect, test } from 'vitest'
import { createAxis, shownAround } from './axis'

const axis = createAxis(
  1_048_576,
  20,
  new Map([
    [900_000, 100],
    [3, 0],
    [4, 0],
    [2, 50],
  ]),
)

test('places follow from the sizes that differ, in any order and at any distance', () => {
  expect([0, 2, 3, 4, 5, 6].map(axis.start)).toEqual([0, 40, 90, 90, 90, 110])
  // Row 2 adds 30 px, the hidden rows 3 and 4 take away 40, and row 900,000 adds 80.
  expect(axis.start(900_001)).toBe(900_001 * 20 + 30 - 40 + 80)
  expect(axis.length).toBe(1_048_576 * 20 + 30 - 40 + 80)
})

// Rows 3, 4 and 5 all begin at 90, and the visible one is meant.
test.each([
  [-5, 0],
  [39.5, 1],
  [89.5, 2],
  [90, 5],
  [900_000 * 20 + 60, 900_000],
  [1e9, 1_048_575],
])('at %d px lies row %d, never a hidden one', (px, row) => {
  expect(axis.at(px)).toBe(row)
})

test('a row begins at its beginning, also where sizes have fractions', () => {
  const odd = createAxis(
    30,
    19.2,
    new Map([
      [0, 0.1],
      [1, 0.8],
    ]),
  )
  const all = Array.from({ length: 30 }, (_, row) => row)
  expect(all.map(row => odd.at(odd.start(row)))).toEqual(all)
  expect(shownAround(odd, 0, 1e3, 0)).toEqual(all)
})

test('the drawn rows are the visible ones and a few more on each side, however many are hidden', () => {
  // Row 5 holds 95 and row 7 begins at 130; two more on each side pass over the hidden 3 and 4.
  expect(shownAround(axis, 95, 130, 2)).toEqual([1, 2, 5, 6, 7, 8, 9])
  expect(shownAround(axis, 95, 130, 2, 2)).toEqual([2, 5, 6, 7, 8, 9])
  const filtered = createAxis(
    100_000,
    20,
    new Map(Array.from({ length: 99_990 }, (_, i) => [i + 5, 0] as const)),
  )
  expect(shownAround(filtered, 0, 50, 40)).toEqual([0, 1, 2, 3, 4, 99_995, 99_996, 99_997, 99_998, 99_999])
})
