// The name of the document, in the title bar and on the window.
import { APP } from '../../shell/start/config'
import { _t } from '../../shell/texts/translate'
import { $ } from '../../shell/ui/dom'
import type { PdfScreen } from '../screen/screen'

export const nameOf = ({ record }: PdfScreen): string => record?.name || _t('PDF hujjat')

export function showName(screen: PdfScreen): void {
  const name = nameOf(screen)
  const field = $<HTMLInputElement>('#docName')
  if (field) {
    field.value = name
    field.dispatchEvent(new Event('change'))
  }
  document.title = `${name} — ${APP.name}`
}
