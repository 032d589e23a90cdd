// The frame around what is selected, with the handles that change its size and turn it.

import { isLine, type SlideElement } from '../../deck/elements'
import { canTurn } from '../../deck/elements/arrange'
import { bbox } from '../../deck/elements/boxes'
import { h } from '../../shell/base/dom'
import { isTouch } from '../../shell/base/pointer-kind'
import { _t } from '../../shell/texts/translate'
import { place } from '../drawing/element-box'
import type { Stage } from './stage'

/**
 * Draws the selection into the layer over the slide: old frames are thrown away and new ones built
 * from the stage's present state, so nothing is kept between calls. A single element gets one
 * frame; several get a plain one each, and one around them all for the handles. There are no
 * handles when all that is selected is locked, or while a table is being edited.
 */
export const SIDES = ['nw', 'n', 'ne', 'e', 'se', 's', 'sw', 'w'] as const
export type HandleSide = (typeof SIDES)[number]

/** On small elements fingers would cover all handles. */
const TINY = 96

export function drawFrame({ selection, view, hooks }: Stage): void {
  for (const old of view.layer.querySelectorAll('.sel-frame')) old.remove()
  const { els, primary } = selection
  const [first] = els
  if (!first) return
  const several = els.length > 1
  const editing = hooks.editing() === primary?.id
  const locked = els.every(el => el.lock)
  const box = several ? bbox(els) : seenBox(first, view.nodeOf(first.id))
  const frame = h('div', { class: 'sel-frame' })
  place(frame, box)
  frame.classList.toggle('editing', editing)
  frame.classList.toggle('multi', several)
  frame.classList.toggle('locked', locked)
  // Screen px count here: a box of 100 by 300 at zoom 0.5 is 50 px on its short side, under 96.
  frame.classList.toggle('tiny', isTouch() && Math.min(box.w, box.h) * view.zoom < TINY)
  if (!locked && !(editing && primary?.type === 'table')) frame.append(...handles(els, first))
  view.layer.append(...(several ? els.map(memberFrame) : []), frame)
}

/** The rows of a table may need more room than its file gives it. */
function seenBox(el: SlideElement, node: HTMLElement | undefined): SlideElement {
  // The zoom is a CSS scale, which offsetHeight leaves out, so it compares directly with h in px
  // of the slide.
  const table = el.type === 'table' && node?.querySelector('table')
  return table && table.offsetHeight > el.h ? { ...el, h: table.offsetHeight } : el
}

function memberFrame(el: SlideElement): HTMLElement {
  const frame = h('div', { class: 'sel-frame member' })
  place(frame, el)
  return frame
}

function handles(els: readonly SlideElement[], el: SlideElement): HTMLElement[] {
  const single = els.length === 1
  const line = single && isLine(el)
  // A flat line of 300 by 0 keeps just e and w; a slanting one of 300 by 200 gets all eight.
  const sides = line && el.h < 4 ? ['e', 'w'] : line && el.w < 4 ? ['n', 's'] : SIDES
  const turn = single && !line && canTurn(el)
  return [
    ...sides.map(side => h('i', { class: `handle ${side}`, 'data-side': side })),
    ...(turn
      ? [h('i', { class: 'handle rot', 'data-side': 'rot', title: _t('Burish (Shift — 15° qadam)') })]
      : []),
  ]
}
