// The name of the document: a field of the title bar, and the window's title after it.

import { $, need } from '../../shell/base/dom'
import { startPrintTitle } from '../../shell/frame/print-title'
import { appName } from '../../shell/start/config'
import { _t } from '../../shell/texts/translate'
import type { DocKind } from '../../workspace/store/types'

export interface DocumentName {
  /** The name in the title bar, or the default one. */
  get(): string
  show(name: string): void
  /** A new name is a change of the document; Enter goes on to the text. Call it once the title bar stands. */
  start(changed: () => void, toDocument: () => void): void
}

export function documentName(kind: DocKind, untitled: string): DocumentName {
  const get = () => $<HTMLInputElement>('#docName')?.value.trim() || _t(untitled)
  const showTitle = () => {
    document.title = `${get()} — ${appName(kind)}`
  }
  return {
    get,
    show(name) {
      need<HTMLInputElement>('#docName').value = name
      showTitle()
    },
    start(changed, toDocument) {
      startPrintTitle(get)
      const field = need<HTMLInputElement>('#docName')
      let known = ''
      const take = () => {
        showTitle()
        if (field.value === known) return
        known = field.value
        changed()
      }
      field.addEventListener('focus', () => {
        known = field.value
      })
      // What is no name yet gives way to the first letter, also under a finger that can't select it.
      field.addEventListener('click', () => {
        if (field.value === _t(untitled)) field.select()
      })
      field.addEventListener('change', take)
      // On a phone the way out leaves the focus where it is, and the field never says that it has changed.
      field.addEventListener('input', take)
      field.addEventListener('keydown', event => {
        if (event.key !== 'Enter' || event.isComposing) return
        // What gets the focus would take the key as a new line.
        event.preventDefault()
        toDocument()
      })
    },
  }
}
