// Tracked changes in headers and footers. They stand in the settings of the page, and are decided with all others.
import type { HeaderFooterSettings } from '../../richtext/model/page-settings'
import { $$, h } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'
import { changeSettings } from '../layout/page-setup'
import { CHANGES } from './changes'
import { decide } from './decide'

const TEXTS = ['header', 'footer', 'firstHeader', 'firstFooter', 'evenHeader', 'evenFooter'] as const

const changesIn = (html = ''): number => h('template', { html }).content.querySelectorAll(CHANGES).length

/** How many there are. */
export const marginChanges = ({ settings: { hf } }: Editor): number =>
  hf ? TEXTS.reduce((sum, name) => sum + changesIn(hf[name]), 0) : 0

export function decideMargins(editor: Editor, accept: boolean): void {
  const { hf } = editor.settings
  if (!hf || marginChanges(editor) === 0) return
  const decided: HeaderFooterSettings = { ...hf, decided: accept ? 'accepted' : 'rejected' }
  // What can be edited is known only of elements on the page.
  const root = h('div', { contenteditable: 'true', hidden: true })
  document.body.append(root)
  for (const name of TEXTS) {
    if (!changesIn(hf[name])) continue
    root.innerHTML = hf[name] ?? ''
    decide({ root }, $$(CHANGES, root), accept)
    decided[name] = root.innerHTML
  }
  root.remove()
  changeSettings(editor, { hf: decided })
}
