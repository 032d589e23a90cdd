// The name of the workbook: a field of the title bar, and the window's title after it.
import { appName } from '../../shell/start/config'
import { _t } from '../../shell/texts/translate'
import { $, need } from '../../shell/ui/dom'
import type { SheetScreen } from '../screen/screen'

/** The name in the title bar. */
export const docName = (): string => $<HTMLInputElement>('#docName')?.value.trim() || _t('Nomsiz jadval')

export function showName(name: string): void {
  need<HTMLInputElement>('#docName').value = name
  showTitle()
}

/** A new name is a change of the document; Enter goes on to the cells. */
export function startDocName(screen: SheetScreen, changed: () => void): void {
  const field = need<HTMLInputElement>('#docName')
  field.addEventListener('change', () => {
    showTitle()
    changed()
  })
  field.addEventListener('keydown', event => {
    if (event.key !== 'Enter' || event.isComposing) return
    // The cell that gets the focus would take the key as a new line.
    event.preventDefault()
    screen.focus()
  })
}

function showTitle(): void {
  document.title = `${docName()} — ${appName('sheet')}`
}
