// Small numbers beside what is animated: at which press it moves.

import { bbox } from '../../../deck/elements/boxes'
import { $$, h } from '../../../shell/base/dom'
import type { Stage } from '../../stage/stage'
import { pressNumbers } from '../edit/animations'

/**
 * Draws from nothing each time, so a call with `shown` false just clears the badges.
 */
export function drawBadges({ slide, view }: Stage, shown: boolean): void {
  for (const old of $$('.anim-badge', view.layer)) old.remove()
  const anims = (shown && slide.anims) || []
  const presses = pressNumbers(anims)
  // A target with several animations gets one badge that holds all their numbers.
  for (const target of new Set(anims.map(({ el }) => el))) {
    const els = slide.els.filter(({ id, g }) => id === target || g === target)
    // An animation may name something that is no longer on the slide.
    if (els.length === 0) continue
    const { x, y } = bbox(els)
    // The position counts in the whole list, as `presses` does; filtering first would shift it.
    const numbers = anims.flatMap(({ el, cls }, at) =>
      el === target ? [h('i', { class: `fx-${cls}` }, presses[at] ?? 0)] : [],
    )
    view.layer.append(
      h(
        'div',
        { class: 'anim-badge', style: { left: `${x}px`, top: `${y}px` }, 'aria-hidden': 'true' },
        numbers,
      ),
    )
  }
}
