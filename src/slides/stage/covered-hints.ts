// Hints of empty places are there to be read: where something lies over them they only disturb it.

import type { Box, SlideElement, TextElement } from '../../deck/elements'
import { pt2px } from '../../deck/size'
import { DEF_SIZE } from '../../deck/text/role-style'
import { isEmptyPlace } from '../drawing/elements/text-region'

export function hideCoveredHints(
  els: readonly SlideElement[],
  nodeOf: (id: string) => HTMLElement | undefined,
): void {
  for (const [at, el] of els.entries()) {
    if (el.type !== 'text' || !isEmptyPlace(el)) continue
    const line = hintLine(el)
    const covered = els.slice(at + 1).some(other => overlap(line, other))
    nodeOf(el.id)?.classList.toggle('covered', covered)
  }
}

/** The line in which the hint stands. */
function hintLine({ x, y, w, h, va = 't', fs = DEF_SIZE.text }: TextElement): Box {
  const height = Math.min(h, 1.5 * pt2px(fs))
  const top = { t: 0, m: 0.5, b: 1 }[va] * (h - height)
  return { x, y: y + top, w, h: height }
}

const overlap = (one: Box, other: Box): boolean =>
  one.x < other.x + other.w && other.x < one.x + one.w && one.y < other.y + other.h && other.y < one.y + one.h
