/*
 * Checks outlines through the path strings that shapePaths returns, mostly those of a shape's
 * first part in a box of 100 by 100. Names from the library are held against the known outlines,
 * and exact coordinates show how adjustments, regular corners and mirrored arrows come out.
 */
import { expect, test } from 'vitest'
import { LIBRARY, TEXT_RECT } from './library'
import { shapeNames, shapePaths } from './shape-paths'

/**
 * Reads the ends of straight strokes only; those of curves and arcs are passed over.
 */
const points = (d: string) =>
  [...d.matchAll(/[MLT]([-\d.]+) ([-\d.]+)/g)].map(([, x, y]) => [Number(x), Number(y)] as const)
const first = (name: string, w = 100, h = 100, adjustments?: Record<string, unknown>) =>
  shapePaths(name, w, h, adjustments)?.[0]?.d ?? ''

test('all shapes of menu and text areas are there, and each is drawn in any box', () => {
  const names = shapeNames()
  const offered = LIBRARY.flatMap(([group, list]) => (group === 'lines' ? [] : list))
  expect([...offered, ...Object.keys(TEXT_RECT)].filter(name => !names.includes(name))).toEqual([])
  // shapePaths raises the sides of the empty box to 0.01. The pattern has no room for the letters
  // of NaN or Infinity, so a failed calculation shows.
  for (const [w, h] of [
    [300, 20],
    [0, 0],
  ] as const)
    for (const name of names)
      for (const { d } of shapePaths(name, w, h) ?? [])
        expect(`${name} ${d}`).toMatch(/^\w+ M[-\d. MLCQAZ]+$/)
})

// Numeric strings count, while null, words and infinity give the default. The callout's tip is
// measured from the centre: 90 000 and 10 000 lead to 50 + 90 = 140 and 50 + 10 = 60.
test.each([
  ['roundRect', { adj: 90_000 }, 'M50 0L50 0A50 50 0 0 1 100 50'],
  ['triangle', { adj: '25000' }, 'M25 0L'],
  ['triangle', { adj: null }, 'M50 0L'],
  ['triangle', { adj: 'yarim' }, 'M50 0L'],
  ['triangle', { adj: Number.POSITIVE_INFINITY }, 'M50 0L'],
  ['wedgeRectCallout', { adj1: 0, adj2: 0 }, 'M0 0L100 0L100 100L0 100Z'],
  ['wedgeRectCallout', {}, 'M0 0L100 0L100 100L30 100L29.17 112.5L12 100L0 100Z'],
  ['wedgeRectCallout', { adj1: 90_000, adj2: 10_000 }, 'M0 0L0 100L100 100L100 88L140 60L100 70L100 0Z'],
  ['wedgeRoundRectCallout', {}, 'Q100 100 83.33 100L40 100L29.17 112.5L18 100L16.67 100Q0 100'],
])('%s with %j begins %s', (name, adjustments, start) => {
  expect(first(name, 100, 100, adjustments)).toContain(start)
})

// With five rays the lowest corner is 54° below the horizontal: 50 + 50 * sin 54° = 90.45.
test.each([
  ['pentagon', 90.45],
  ['star5', 90.45],
  ['star6', 100],
])('the lowest corner of %s lies at %d', (name, lowest) => {
  expect(Math.max(...points(first(name)).map(([, y]) => y))).toBeCloseTo(lowest, 1)
})

test.each([
  ['leftArrow', 'rightArrow', (x: number, y: number) => [200 - x, y]],
  ['upArrow', 'downArrow', (x: number, y: number) => [x, 80 - y]],
])('%s is %s the other way round', (name, other, mirror) => {
  expect(points(first(name, 200, 80))).toEqual(points(first(other, 200, 80)).map(([x, y]) => mirror(x, y)))
})
