// The first slide of a file lies on the desk while the others are still being read. It is a picture of it: the stage knows
// nothing of it, so nothing can be done to half a deck.
import { dims } from '../../deck/size'
import type { Deck } from '../../deck/types'
import { h } from '../../shell/base/dom'
import { thumbBox } from '../drawing/render-slide'
import type { View } from '../stage/view'

let shown: HTMLElement | undefined

export function showFirstSlide({ area, fittingOf }: View, deck: Deck): void {
  removeFirstSlide()
  const [slide] = deck.slides
  if (!slide) return
  const size = dims(deck)
  shown = h('div', { class: 'first-slide no-print' }, thumbBox(deck, slide, size[0] * fittingOf(size)))
  area.prepend(shown)
}

/** The deck stands, or there is none. */
export function removeFirstSlide(): void {
  shown?.remove()
  shown = undefined
}
