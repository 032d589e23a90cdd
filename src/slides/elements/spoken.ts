// Tells screen readers which slide is shown and what is chosen on it: the focus stays on the stage.
import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { nameOfTarget } from '../drawing/names'
import type { Stage } from '../stage/stage'

export function startSpokenSelection(stage: Stage): void {
  const region = h('div', { class: 'sr-only', 'aria-live': 'polite' })
  document.body.append(region)
  const { area } = stage.view
  // Its keys are its own: a reader passes them on.
  area.setAttribute('role', 'application')

  const nameSlide = () => {
    const { deck, cur, master } = stage
    const name = master
      ? _t('Namuna##master')
      : _t('{n}-slayd, jami {total}', { n: cur + 1, total: deck.slides.length })
    if (area.ariaLabel !== name) region.textContent = area.ariaLabel = name
  }
  stage.on('slide', nameSlide)
  stage.on('select', () => {
    const { els } = stage.selection
    if (els.length) region.textContent = els.map(el => nameOfTarget(els, el.id)).join(', ')
  })
  nameSlide()
}
