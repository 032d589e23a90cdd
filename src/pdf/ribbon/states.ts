// What the frame shows of the document: whether it is saved, the zoom, and which commands are switched on.

import { showStates } from '../../editor/states'
import { need } from '../../shell/base/dom'
import { withControl } from '../../shell/frame/late-panels'
import { _t } from '../../shell/texts/translate'
import { commands } from '../screen/commands'
import { isDirty, type PdfScreen } from '../screen/screen'
import { zoomOf } from '../view/view-commands'

export function startStates(screen: PdfScreen): void {
  const status = need('#saveStatus')
  const showStatus = (busy = false) => {
    const dirty = isDirty(screen)
    status.textContent = busy ? _t('Tayyorlanmoqda...') : dirty ? _t('Saqlanmagan') : ''
    status.title = dirty ? _t('Oʻzgarishlar hali faylga saqlanmagan (Ctrl+S)') : ''
  }
  screen.on('work', () => showStatus())
  screen.on('busy', showStatus)

  let isWaiting = false
  const show = () => {
    if (isWaiting) return
    isWaiting = true
    requestAnimationFrame(() => {
      isWaiting = false
      showStates(commands, screen)
    })
  }
  withControl('#zoomLbl .lbl', zoom => {
    const showZoom = () => {
      zoom.textContent = `${Math.round(zoomOf(screen) * 100)}%`
    }
    screen.on('layout', showZoom)
    if (screen.file) showZoom()
  })
  screen.on('layout', show)
  for (const event of ['opened', 'work'] as const) screen.on(event, show)
  show()
  // A command may have switched something that no event tells of.
  document.addEventListener('click', show)
  document.addEventListener('keydown', show)
}
