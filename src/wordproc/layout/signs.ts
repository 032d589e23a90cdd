// The signs of lists and the numbers of headings that aren't the editor's own, drawn by a style sheet made for them.
import { signRules } from '../../richtext/model/signs'
import { h } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'

export function startSigns(editor: Editor): void {
  const sheet = h('style')
  document.head.append(sheet)
  const draw = () => {
    const rules = signRules(editor.root)
    if (sheet.textContent !== rules) sheet.textContent = rules
  }
  editor.on('load', draw)
  editor.refresh({ delay: 100, while: '[data-num]', run: draw })
}
