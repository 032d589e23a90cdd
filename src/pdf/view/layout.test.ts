/*
 * Checks the arithmetic of the view on bare numbers, with no document opened: points of a page
 * against what is seen of it, pages stacked in a column, and the choice of a zoom.
 */
import { expect, test } from 'vitest'
import { columnOf, DESK, fittingScale, nextZoom, pageAbove, pagesBetween, TRUE_SIZE } from './column'
import { type PageShape, seenSize, type Turn, toPage, toSeen } from './geometry'

test.each<[Turn, number, number, number, number]>([
  [0, 10, 30, 100, 200],
  [90, 170, 10, 200, 100],
  [180, 90, 170, 100, 200],
  [270, 30, 90, 200, 100],
])('a point of a cropped page that is turned by %i° is seen at %i, %i', (turn, x, y, width, height) => {
  // The point 30, 210 lies 10 from the left edge of this box and 30 below its top; turned by 90°,
  // it is seen at 210 - 40 = 170 and 30 - 20 = 10.
  const shape: PageShape = { box: [20, 40, 120, 240], turn, unit: 1 }
  expect(seenSize(shape, 1)).toEqual({ width, height })
  expect(toSeen(shape, 30, 210, 1)).toEqual([x, y])
  expect(toPage(shape, 3 * x, 3 * y, 3)).toEqual([30, 210])
})

test('a page of large units is as large as it says', () => {
  const shape: PageShape = { box: [0, 0, 100, 50], turn: 0, unit: 10 }
  expect(seenSize(shape, 1)).toEqual({ width: 1000, height: 500 })
  expect(toPage(shape, 500, 250, 1)).toEqual([50, 25])
})

test('a stretch of the column shows the pages that reach into it', () => {
  const column = columnOf(
    [100, 50, 200].map(height => ({ width: 80, height })),
    { edge: 10, gap: 5, side: 0 },
  )
  expect([column.tops, column.height]).toEqual([[10, 115, 170], 380])
  expect([pageAbove(column, 0), pageAbove(column, 169), pageAbove(column, 170)]).toEqual([0, 1, 2])
  // The second number is the first page no longer shown, so 111 to 114, in the gap between 110 and
  // 115, gives an empty stretch.
  expect([
    pagesBetween(column, 0, 50),
    pagesBetween(column, 111, 114),
    pagesBetween(column, 112, 400),
    pagesBetween(columnOf([], DESK), 0, 9),
  ]).toEqual([
    [0, 1],
    [1, 1],
    [1, 3],
    [0, 0],
  ])
})

test.each([
  ['auto', { width: 600, height: 800 }, 1.25 * TRUE_SIZE],
  ['auto', { width: 1000, height: 700 }, 700 / 700],
  ['width', { width: 600, height: 800 }, 2],
  ['page', { width: 600, height: 800 }, 700 / 800],
  [0.01, { width: 600, height: 800 }, 0.1],
] as const)('%s fits %j', (zoom, page, scale) => {
  expect(fittingScale(zoom, page, { width: 1200, height: 700 })).toBeCloseTo(scale)
})

test.each([
  [1, 1, 1.1],
  [1.04, 1, 1.1],
  [5, 1, 5],
  [1, -1, 0.9],
  [0.2, -1, 0.25],
] as const)('from %f the step %i leads to %f', (now, direction, next) => {
  // A step need not start on the ladder: 1.04 goes up to 1.1, and 0.2, below the lowest step,
  // comes out at 0.25 even going down.
  expect(nextZoom(now, direction)).toBe(next)
})
