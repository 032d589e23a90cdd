// The spreadsheet under fingers. On a desktop with a mouse nothing of it shows.

import { publish } from '../../../shell/base/publish'
import { onBack } from '../../../shell/input/back'
import { longPress } from '../../../shell/input/long-press'
import { _t } from '../../../shell/texts/translate'
import { toast } from '../../../shell/ui/toast'
import type { CommandTable } from '../../screen/commands'
import type { SheetScreen } from '../../screen/screen'
import { startHandles } from './handles'
import { startPinch } from './pinch'

/** What answers a held finger by itself. */
const ANSWERS = '.t-handle, .chart-box, .rz-c, .rz-r, .cell-editor:not(.sink)'
/** The keyboard has taken its room by then, in ms. */
const KEYBOARD_COMES = 60

export function startTouch(screen: SheetScreen): CommandTable {
  const { grid, edit } = screen
  // `pinch` is a const declared below, so it is handed over as a function: called before the next
  // statement has run, it would throw.
  const handles = startHandles(screen, () => pinch.active)
  const pinch = startPinch(screen, {
    enabled: () => !handles.dragging,
    changed() {
      // Runs at the start and at the end of a pinch. The first finger may already be counting
      // towards a long press, which would otherwise go on during the zoom.
      press.cancel()
      handles.draw()
    },
  })
  const press = longPress(
    grid.inner,
    ({ clientX, clientY }, { target }) => {
      if (pinch.active || handles.dragging) return
      // Sent from the element under the finger and bubbling, so listeners for a right click
      // further up hear a held finger too.
      target?.dispatchEvent(
        new MouseEvent('contextmenu', { clientX, clientY, bubbles: true, cancelable: true }),
      )
    },
    { filter: ({ target }) => !(target instanceof Element && target.closest(ANSWERS)) },
  )

  // One step for each call: with an open editor and fill mode both on, the first commits the text,
  // the next ends fill mode. False says that nothing here was left to close.
  onBack(() => {
    if (edit.open) edit.commit()
    else if (handles.fills) handles.fills = false
    else return false
    return true
  })
  document.addEventListener('kelvara:view', event => {
    if (!(event as CustomEvent<{ view: boolean }>).detail.view) return
    handles.fills = false
    if (edit.open) edit.commit()
  })
  window.visualViewport?.addEventListener('resize', () => {
    // The active cell is read when the timer fires, not when the resize came.
    if (edit.open === 'cell') setTimeout(() => grid.reveal(screen.active), KEYBOARD_COMES)
  })

  const fill = () => {
    handles.fills = true
    toast(_t('Oʻng-pastki doirachani sudrang — qiymatlar davom ettiriladi'), 3500)
  }
  publish({
    KelvaraSheetTouch: {
      fill,
      // A getter, as a plain property would keep the value from when the object was made.
      get fillMode() {
        return handles.fills
      },
    },
  })
  return {
    editCell: { label: 'Tahrirlash', icon: 'pen', run: () => edit.start() },
    dragFill: { label: 'Sudrab toʻldirish (1, 2, 3...)', icon: 'fillDown', run: fill },
  }
}
