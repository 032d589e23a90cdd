// Tells screen readers what is chosen on a slide: the focus stays on the stage.
import { h } from '../../shell/base/dom'
import { nameOfTarget } from '../animations/pane/names'
import type { Stage } from '../stage/stage'

export function startSpokenSelection(stage: Stage): void {
  const region = h('div', { class: 'sr-only', 'aria-live': 'polite' })
  document.body.append(region)
  stage.on('select', () => {
    const { els } = stage.selection
    region.textContent = els.map(el => nameOfTarget(els, el.id)).join(', ')
  })
}
