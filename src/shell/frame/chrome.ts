// Brings the frame of a working screen to life, once its markup stands: the tabs first, then each part of the
// frame by itself, so that a fault in one leaves the others working.

import { $$ } from '../base/dom'
import { startFormatBadge } from './chrome/format-badge'
import { startNameField } from './chrome/name-field'
import { startRibbonFit } from './chrome/ribbon-fit'
import { startSaveStatus } from './chrome/save-status'
import { startScriptMenu } from './chrome/script-menu'
import { buildPanel } from './late-panels'

/** Wires tabs and panels; `onFile` answers the File tab. */
export function initTabs(onFile?: () => void): void {
  const tabs = $$('.tabs [data-tab]')
  const choose = (chosen: HTMLElement) => {
    for (const tab of tabs) {
      tab.classList.toggle('active', tab === chosen)
      tab.setAttribute('aria-current', String(tab === chosen))
    }
    for (const panel of $$('.ribbon [data-panel]')) {
      const isChosen = panel.dataset.panel === chosen.dataset.tab
      if (isChosen) buildPanel(panel)
      panel.classList.toggle('active', isChosen)
    }
  }
  for (const tab of tabs) tab.addEventListener('click', () => choose(tab))
  if (onFile) $$('.tabs .file-tab')[0]?.addEventListener('click', onFile)

  for (const start of [
    keepSelection,
    startFormatBadge,
    startSaveStatus,
    startRibbonFit,
    startNameField,
    startScriptMenu,
  ])
    try {
      start()
    } catch (error) {
      console.error(error)
    }
}

/** Pressing a button of the frame leaves the focus and the selection in the document. */
function keepSelection(): void {
  for (const bar of $$('.titlebar, .tabs, .ribbon, .statusbar'))
    bar.addEventListener('mousedown', event => {
      if (event.target instanceof Element && event.target.closest('button, .st-click')) event.preventDefault()
    })
}
