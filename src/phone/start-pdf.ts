// The PDF screen has bars of its own for the phone. Only the switch between reading and editing is missing there.
import { $ } from '../shell/base/dom'
import { doneButton, editButton } from './bars/buttons'
import { onLayout } from './layout/phone-layout'
import { startSheets } from './layout/sheets'
import { startViewMode } from './layout/view-mode'

/** `changed` is called now, and whenever the layout has changed. */
export function startPhonePdf(changed: () => void): void {
  // Before the three dots, as in the editors.
  $('.titlebar [data-cmd="more"]')?.before(doneButton())
  document.body.append(editButton())
  startViewMode()
  startSheets()
  onLayout(changed)
}
