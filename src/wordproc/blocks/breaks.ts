// What parts the text: page breaks and horizontal lines.

import { insertContent } from '../../richtext/input/insert-content'
import { isAtEdge, nextAt } from '../../richtext/model/lines'
import { caretAt, select } from '../../richtext/selection/select'
import { anchorEl } from '../../richtext/surface/primitives'
import { childHolding, h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import type { CommandTable } from '../editing/commands'
import type { Editor } from '../editing/editor'

export const breakCommands: CommandTable = {
  pageBreak: {
    label: 'Sahifa uzilishi',
    short: 'Sahifa\nuzilishi',
    icon: 'pagebreak',
    keys: 'Ctrl+Enter',
    alsoKeys: ['Ctrl+Shift+Enter'],
    run(editor) {
      if (anchorEl(editor)?.closest('.notes')) toast(_t('Izoh ichida sahifani uzib boʻlmaydi'))
      else breakPage(editor)
    },
  },
  hr: { label: 'Chiziq', icon: 'hr', run: editor => part(editor, '<hr>') },
}

function breakPage(editor: Editor): void {
  const { root, lastRange } = editor
  const block = lastRange && childHolding(root, lastRange.startContainer)
  const above = block?.previousSibling
  const isEmptyPage =
    lastRange !== null &&
    block instanceof Element &&
    (!above || (above instanceof Element && above.matches('.page-break'))) &&
    isAtEdge(lastRange, block, true)
  part(editor, '<div class="page-break" contenteditable="false"></div>')
  const begun = above ? above.nextSibling : root.firstChild
  if (!isEmptyPage || !(begun instanceof Element && begun.matches('.page-break'))) return
  // What is to come on the page before needs a line. Nobody can write in contents behind the break.
  const line = h('p', null, h('br'))
  begun.before(line)
  if (begun.nextElementSibling?.matches('.toc')) select(editor, caretAt(line, 0))
  editor.changed()
}

/** The text behind the caret goes on below; where there is none, a new paragraph does. */
function part(editor: Editor, markup: string): void {
  const { endContainer, endOffset } = editor.lastRange ?? {}
  const next = endContainer && nextAt(endContainer, endOffset ?? 0)
  insertContent(editor, next && !(next instanceof HTMLBRElement) ? markup : `${markup}<p><br></p>`)
}
