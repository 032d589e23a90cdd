// Boxes that are as high as their text.

import { place } from '../drawing/element-box'
import { textExtent } from '../drawing/fit-texts'
import type { SlideElement } from '../model/deck/elements'
import type { Stage } from '../stage/stage'

/** Makes the box fit what is drawn in it; false when it did already. */
export function growBox({ view }: Stage, el: SlideElement): boolean {
  const node = view.nodeOf(el.id)
  const region = node?.querySelector<HTMLElement>('.txt')
  if (!node || !region) return false
  const spare = el.h - region.offsetHeight
  const height = Math.ceil(textExtent(region) + spare)
  if (Math.abs(height - el.h) <= 1) return false
  el.h = height
  place(node, el)
  return true
}
