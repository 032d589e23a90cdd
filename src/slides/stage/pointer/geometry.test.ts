/*
 * Feeds plain boxes, offsets and element stubs to the geometry behind the pointer gestures and
 * compares what comes back. No stage is set up and no event is fired, so each case can be worked
 * out by hand. The resizing tests share one box and one set of rules, which single cases override.
 */
import { expect, test } from 'vitest'
import type { SlideElement } from '../../../deck/elements'
import { elsInside } from './marquee'
import { resizedBox, scaledWith, turnedTo } from './resize-box'
import { snap } from './snap'

const box = { x: 100, y: 100, w: 100, h: 50 }
const rules = { least: 8, keepRatio: false }

// In the third case the width would be 100 - 150 = -50. It is held at 8, and the right edge stays
// at 200, so x becomes 192.
test.each([
  ['e', { x: 30, y: 99 }, {}, { x: 100, y: 100, w: 130, h: 50 }],
  ['nw', { x: -20, y: 10 }, {}, { x: 80, y: 110, w: 120, h: 40 }],
  ['w', { x: 150, y: 0 }, {}, { x: 192, y: 100, w: 8, h: 50 }],
  ['se', { x: 100, y: 0 }, { keepRatio: true }, { x: 100, y: 100, w: 200, h: 100 }],
  ['ne', { x: 100, y: 0 }, { keepRatio: true }, { x: 100, y: 50, w: 200, h: 100 }],
  ['e', { x: -300, y: 0 }, { least: 0 }, { x: 100, y: 100, w: 0, h: 50 }],
] as const)('the handle %s pulled by %j with %j makes %j', (side, offset, more, expected) => {
  expect(resizedBox(box, side, offset, { ...rules, ...more })).toEqual(expected)
})

test('a turned box gets longer along its own side, and its other end stays', () => {
  // A quarter turn: its right side is what one sees below.
  const turned = resizedBox({ ...box, rot: 90 }, 'e', { x: 0, y: 40 }, rules)
  expect(turned).toEqual({ x: 80, y: 120, w: 140, h: 50 })
  // After a quarter turn half the width reaches up from the centre: 125 - 50 before, 145 - 70
  // after, 75 both times.
  const top = (one: typeof box) => one.y + one.h / 2 - one.w / 2
  expect(top(turned)).toBeCloseTo(top(box))
})

// A surrounding box without height can't give a factor, so heights stay as they are; widths double
// here.
test('what lies in a box that is scaled keeps its place in it', () => {
  expect(
    scaledWith({ x: 50, y: 0, w: 50, h: 10 }, { x: 0, y: 0, w: 100, h: 0 }, { x: 10, y: 5, w: 200, h: 8 }),
  ).toEqual({
    ...{ x: 110, y: 5, w: 100, h: 10 },
  })
})

test.each([
  [88, false, 90],
  [85, false, 85],
  [358.7, false, 0],
  [52, true, 45],
  [355, true, 0],
])('a pointer at %d° turns to it, with steps %s to %d°', (angle, inSteps, expected) => {
  // Cosine and sine count from the right, turnedTo from straight up, hence the 90.
  const rad = ((angle - 90) * Math.PI) / 180
  expect(turnedTo({ x: 5, y: 5 }, { x: 5 + 100 * Math.cos(rad), y: 5 + 100 * Math.sin(rad) }, inSteps)).toBe(
    expected,
  )
})

test('the nearest line wins, and each direction has its own', () => {
  const slide = { x: 0, y: 0, w: 1280, h: 720 }
  // Its middle is 2 px from the slide's, its left edge 1 px from the right edge of the other box.
  const moved = { x: 588, y: 200, w: 100, h: 50 }
  expect(snap(moved, [slide, { x: 487, y: 300, w: 100, h: 50 }], 6)).toEqual({
    dx: -1,
    dy: 0,
    guides: [{ axis: 'x', at: 587 }],
  })
  expect(snap({ ...moved, y: 332 }, [slide], 6)).toMatchObject({ dx: 2, dy: 3 })
  // The reach itself is too far: the slide's middle is exactly 2 px away.
  expect(snap(moved, [slide], 2)).toEqual({ dx: 0, dy: 0, guides: [] })
})

test('the band takes what lies wholly inside, and groups only as a whole', () => {
  const el = (id: string, x: number, g?: string) =>
    ({ id, x, y: 0, w: 10, h: 10, ...(g && { g }) }) as SlideElement
  const els = [el('a', 0), el('b', 20, 'g'), el('c', 90, 'g'), el('d', 30, 'k'), el('e', 40, 'k')]
  // The band leaves out "b" because "c" of its group lies outside; "e" ends exactly on its edge
  // and counts.
  expect(elsInside(els, { x: 0, y: 0, w: 50, h: 10 }).map(({ id }) => id)).toEqual(['a', 'd', 'e'])
})
