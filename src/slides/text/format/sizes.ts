// Sizes of letters in points, as slides need them.
import type { TableElement } from '../../../deck/elements'
import { roleStyle } from '../../../deck/text/role-style'
import type { DeckTheme } from '../../../deck/themes/types'
import { runsOf, type TextEl } from './targets'

export const SIZES = [
  8, 9, 10, 10.5, 11, 12, 14, 16, 18, 20, 24, 28, 32, 36, 40, 44, 48, 54, 60, 66, 72, 80, 96,
] as const

const [LEAST, MOST, USUAL] = [1, 400, 18]

/** A size that someone entered. */
export const safeSize = (points: number): number => Math.min(MOST, Math.max(LEAST, points || USUAL))

/** The next step of the list; past its ends in steps of 8 and 1. */
export function nextSize(points: number, direction: 1 | -1): number {
  if (direction > 0) return safeSize(SIZES.find(size => size > points) ?? points + 8)
  return safeSize(SIZES.findLast(size => size < points) ?? points - 1)
}

/** One size for all the text of an element. */
export function setSize(el: TextEl | TableElement, points: number): void {
  el.fs = points
  for (const run of runsOf([el])) delete run.sz
}

/** Each size of its text a step further, so that what was larger stays larger. */
export function stepSizes(el: TextEl | TableElement, direction: 1 | -1, theme: DeckTheme): void {
  const own = roleStyle(el, theme).size
  const runs = runsOf([el])
  const sizes = new Set(runs.map(run => run.sz ?? own))
  const [only = own, ...others] = sizes
  if (others.length) {
    for (const run of runs) if (run.sz) run.sz = nextSize(run.sz, direction)
    el.fs = nextSize(own, direction)
  } else setSize(el, nextSize(only, direction))
}
