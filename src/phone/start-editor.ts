// An editor on the phone: the last step of its page before the document opens.
import { type EditorTools, startEditorBars } from './bars/editor-bars'
import { onFirstPhone } from './layout/phone-layout'
import { startSheets } from './layout/sheets'
import { startViewMode } from './layout/view-mode'

export function startPhoneEditor(tools: () => EditorTools): void {
  startViewMode()
  startSheets()
  onFirstPhone(() => startEditorBars(tools()))
}
