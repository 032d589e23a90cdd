// Boxes that are moved stick to the edges and middles of the slide and of the other elements.
import type { Box } from '../../../deck/elements'

export interface Guide {
  /** "x" is a line from top to bottom. */
  axis: 'x' | 'y'
  at: number
}

export interface Snapped {
  dx: number
  dy: number
  guides: Guide[]
}

/** By how much the box has to move so that its nearest line meets another, when one is nearer than the reach. */
export function snap(box: Box, targets: readonly Box[], reach: number): Snapped {
  const x = nearest(
    linesOf(box.x, box.w),
    targets.flatMap(target => linesOf(target.x, target.w)),
    reach,
  )
  const y = nearest(
    linesOf(box.y, box.h),
    targets.flatMap(target => linesOf(target.y, target.h)),
    reach,
  )
  return {
    dx: x?.shift ?? 0,
    dy: y?.shift ?? 0,
    guides: [
      ...(x ? [{ axis: 'x' as const, at: x.line }] : []),
      ...(y ? [{ axis: 'y' as const, at: y.line }] : []),
    ],
  }
}

const linesOf = (start: number, size: number): number[] => [start, start + size / 2, start + size]

function nearest(own: readonly number[], others: readonly number[], reach: number) {
  let best: { shift: number; line: number } | undefined
  for (const line of own)
    for (const other of others) {
      const shift = other - line
      if (Math.abs(shift) < (best ? Math.abs(best.shift) : reach)) best = { shift, line: other }
    }
  return best
}
