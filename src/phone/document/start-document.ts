// The word processor under fingers. Call it after the phone's bars stand and before the document opens: it says how
// large the document opens.

import { $ } from '../../shell/base/dom'
import { onBack } from '../../shell/input/back'
import { longPress } from '../../shell/input/long-press'
import { isPhone, isReading } from '../../shell/input/phone-layout'
import { pinchZoom } from '../../shell/input/pinch'
import { onView } from '../layout/view-mode'
import { describe, runTool } from '../tools/tool'
import { startCaretInView } from './caret'
import { startChip } from './chip'
import { startFingers } from './fingers'
import { documentHooks } from './hooks'
import { createPages } from './pages'
import { startSelectionBar } from './selection-bar'
import { createDocumentView, PAGE_ZOOM, TEXT_ZOOM } from './view'

/** Wide screens that take fingers. */
const TABLET = { min: 0.3, max: 3 }
const SEEN = 120

export function startPhoneDocument(): void {
  const hooks = documentHooks()
  if (!hooks) return
  const { docArea: area, editor } = hooks
  const range = () => (view.flows ? TEXT_ZOOM : isPhone() ? PAGE_ZOOM : TABLET)
  const pinch = pinchZoom({
    area,
    content: hooks.pageWrap,
    get: () => (view.flows ? view.textZoom : hooks.zoom),
    set: zoom => view.settleAt(zoom),
    min: () => range().min,
    max: () => range().max,
    enabled: () => !$('body > .menu'),
  })
  const view = createDocumentView(hooks, () => pinch.active)
  const pages = createPages(hooks)
  startChip(view, pages)
  startFingers(view, pages, pinch)
  startSelectionBar(hooks, pinch)
  startCaretInView(view)
  onView((reading, { quiet }) => {
    hooks.setReading(reading)
    if (!reading && !quiet) view.makeLegible()
    const selection = getSelection()
    // Selected text stays, to be copied.
    if (reading && selection?.isCollapsed && editor.contains(selection.anchorNode))
      selection.removeAllRanges()
  })
  // The texts of notes stay editable by themselves: without the focus nothing is typed there either.
  editor.addEventListener('focusin', ({ target }) => {
    if (isReading() && target instanceof HTMLElement) target.blur()
  })
  startPanes()
  // On a desktop a double click opens them.
  longPress(
    area,
    (_point, { target }) => target?.dispatchEvent(new MouseEvent('dblclick', { bubbles: true })),
    {
      filter: ({ target }) =>
        !isReading() && target instanceof Element && target.closest('.hf-layer .hf') !== null,
    },
  )
}

/** The headings cover the text on a phone: they go when one is chosen, and by the Back button. */
function startPanes(): void {
  const close = () => {
    if (!isPhone() || !describe('navPane')?.on) return false
    runTool({ cmd: 'navPane', label: '' }, null, () => {})
    return true
  }
  $('#navList')?.addEventListener('click', ({ target }) => {
    if (target instanceof Element && target.closest('button, a')) setTimeout(close, SEEN)
  })
  onBack(close)
}
