/*
 * Checks how places of the scrolled box and of the sheet belong together, with a sheet that fits
 * and one that doesn't. A space remembers where it was, so each call goes on from the one before.
 */
import { expect, test } from 'vitest'
import { createScrollSpace } from './scroll-space'

const VIEW = 600

test('a sheet that fits scrolls as it is', () => {
  const space = createScrollSpace(100_000, VIEW, 1)
  expect(space.length).toBe(100_000)
  expect(space.follow(70_000)).toEqual({ origin: 0, scroll: 70_000 })
  expect(space.reach(1e9)).toEqual({ origin: 0, scroll: 100_000 - VIEW })
})

test('a sheet beyond the limit is reached whole, by jumps and px by px', () => {
  const total = 66_000_000
  // At zoom 3 the box is 16,000,000 / 3 = 5,333,333 px long.
  const space = createScrollSpace(total, VIEW, 3)
  const last = space.length - VIEW
  const shown = ({ origin, scroll }: { origin: number; scroll: number }) => origin + scroll

  expect(shown(space.follow(last))).toBe(total - VIEW)
  expect(shown(space.follow(0))).toBe(0)
  const middle = space.follow(last / 2)
  expect(shown(middle) / total).toBeCloseTo(0.5, 3)
  // 100 px is less than four views, so it counts as a step and the origin stays.
  expect(shown(space.follow(middle.scroll + 100))).toBe(shown(middle) + 100)
  expect(shown(space.reach(40_000_000))).toBe(40_000_000)

  // Down to the very end in steps, with the box set back where it runs out of room.
  let at = space.reach(total - VIEW - 5_000)
  // Sixty steps make 6,000 px, more than the 5,000 left, so the last ones stay at the end.
  for (let i = 0; i < 60; i++) at = space.follow(Math.min(last, at.scroll + 100))
  expect(shown(at)).toBe(total - VIEW)
})
