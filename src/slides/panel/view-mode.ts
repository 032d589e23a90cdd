// The phone's view mode: nothing is edited, and a small sign says where one is.
import { h } from '../../shell/base/dom'
import { onBack } from '../../shell/input/back'
import type { Stage } from '../stage/stage'

export function startViewMode(stage: Stage): void {
  const pill = h('div', { class: 'slide-pill no-print', role: 'status' })
  document.body.append(pill)
  const show = () => {
    pill.textContent = `${stage.cur + 1} / ${stage.deck.slides.length}`
  }
  stage.on('slide', show)
  stage.on('change', ({ list }) => list && show())
  document.addEventListener('kelvara:view', event => {
    if (!(event as CustomEvent<{ view: boolean }>).detail.view) return
    stage.selection.select(null)
    stage.hooks.endText()
    // Slides are read, not what lies under them.
    if (stage.master) stage.showMaster(false)
  })
  onBack(() => {
    if (!stage.master) return false
    stage.showMaster(false)
    return true
  })
  show()
}
