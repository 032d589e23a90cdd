// The name of the document: a field of the title bar, and the window's title after it.
import { appName } from '../../shell/start/config'
import { _t } from '../../shell/texts/translate'
import { $, need } from '../../shell/ui/dom'
import type { Editor } from '../editing/editor'

/** The name in the title bar. */
export const docName = (): string => $<HTMLInputElement>('#docName')?.value.trim() || _t('Nomsiz hujjat')

export function showName(name: string): void {
  need<HTMLInputElement>('#docName').value = name
  showTitle()
}

/** A new name is a change of the document; Enter goes on to the text. */
export function startDocName(editor: Editor): void {
  const field = need<HTMLInputElement>('#docName')
  field.addEventListener('change', () => {
    showTitle()
    editor.changed()
  })
  field.addEventListener('keydown', event => {
    if (event.key !== 'Enter' || event.isComposing) return
    event.preventDefault()
    editor.restoreSel()
  })
}

function showTitle(): void {
  document.title = `${docName()} — ${appName('doc')}`
}
