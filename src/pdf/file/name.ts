// The name of the document, in the title bar and on the window.

import { $, need } from '../../shell/base/dom'
import { startPrintTitle } from '../../shell/frame/print-title'
import { isPhone } from '../../shell/input/phone-layout'
import { APP } from '../../shell/start/config'
import { _t } from '../../shell/texts/translate'
import { icon } from '../../shell/ui/icons'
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

/** The name is the file's: it changes when the file is saved under another one. The link home asks before it leaves. */
export function startName(go: (address: string) => void): void {
  const name = need<HTMLInputElement>('#docName')
  name.readOnly = true
  name.tabIndex = -1
  startPrintTitle(() => name.value)
  need('.titlebar .home').addEventListener('click', event => {
    event.preventDefault()
    go('index.html')
  })
}

/** On a phone the way home looks like the way back. */
export function showHomeIcon(): void {
  need('.titlebar .home').innerHTML = icon(isPhone() ? 'back' : 'pdf')
}
