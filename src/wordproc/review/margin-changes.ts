// Tracked changes in headers and footers. They stand in the settings of the page, and are decided with all others.
import { dropFormerLook, formerLooksIn } from '../../richtext/model/former-looks'
import type { HeaderFooterSettings } from '../../richtext/model/page-settings'
import { $$, h } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'
import { changeSettings } from '../layout/page-setup'
import { CHANGES } from './changes'
import { decide } from './decide'

const TEXTS = ['header', 'footer', 'firstHeader', 'firstFooter', 'evenHeader', 'evenFooter'] as const

const contentOf = (html = ''): DocumentFragment => h('template', { html }).content
const changesIn = (html?: string): number => contentOf(html).querySelectorAll(CHANGES).length
const looksIn = (html?: string): number => formerLooksIn(contentOf(html)).length

const count = ({ settings: { hf } }: Editor, inText: (html?: string) => number): number =>
  hf ? TEXTS.reduce((sum, name) => sum + inText(hf[name]), 0) : 0

/** How many there are. */
export const marginChanges = (editor: Editor): number => count(editor, changesIn)

/** How many looks somebody changed there. */
export const marginLooks = (editor: Editor): number => count(editor, looksIn)

export function decideMargins(editor: Editor, accept: boolean): void {
  const { hf } = editor.settings
  if (!hf || marginChanges(editor) + (accept ? marginLooks(editor) : 0) === 0) return
  const decided: HeaderFooterSettings = { ...hf, decided: accept ? 'accepted' : 'rejected' }
  // What can be edited is known only of elements on the page.
  const root = h('div', { contenteditable: 'true', hidden: true })
  document.body.append(root)
  for (const name of TEXTS) {
    if (changesIn(hf[name]) + looksIn(hf[name]) === 0) continue
    root.innerHTML = hf[name] ?? ''
    decide({ root }, $$(CHANGES, root), accept)
    if (accept) formerLooksIn(root).forEach(dropFormerLook)
    decided[name] = root.innerHTML
  }
  root.remove()
  changeSettings(editor, { hf: decided })
}
