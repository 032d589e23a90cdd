// The dialog that counts pages, words, characters and paragraphs, of the selection too when there is one.

import { countWords, selectedText, type TextCount, wordCount } from '../../richtext/selection/words'
import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'
import type { CommandTable } from '../editing/commands'
import type { Editor } from '../editing/editor'

export const wordCountCommands: CommandTable = {
  wordCount: {
    label: 'Soʻzlar soni',
    short: 'Soʻzlar\nsoni',
    icon: 'wordcount',
    inReadOnly: true,
    run(editor) {
      const whole = wordCount(editor)
      const part = countSelection(editor)
      // Without a selection `part` is undefined, so neither the middle cell nor the heading row is
      // made, and a row holds just its label and total. With one, the selected count stands before
      // the total, in the order of `columns`.
      const row = (label: string, total: number, selected: number | string | undefined) =>
        h('tr', null, h('th', { scope: 'row' }, label), part && h('td', null, selected), h('td', null, total))
      const columns = [_t('Belgilangan'), _t('Butun hujjat')].map(name => h('th', { scope: 'col' }, name))
      return modal(
        _t('Soʻzlar soni'),
        h(
          'table',
          { class: 'counts' },
          part && h('tr', null, h('td'), columns),
          row(_t('Sahifalar'), editor.pageStarts.length, '—'),
          row(_t('Soʻzlar'), whole.words, part?.words),
          row(_t('Belgilar (boʻsh joysiz)'), whole.charsNoSpace, part?.charsNoSpace),
          row(_t('Belgilar (boʻsh joy bilan)'), whole.chars, part?.chars),
          row(_t('Paragraflar'), whole.paras, part?.paras),
        ),
      )
    },
  },
}

/** The counts of the selected text; undefined for a caret. */
function countSelection(editor: Editor): TextCount | undefined {
  // Comparing with false also catches a missing `lastRange`, whose `collapsed` is undefined, so
  // that gives no counts either.
  if (editor.lastRange?.collapsed !== false) return undefined
  editor.restoreSel()
  const text = selectedText(editor)
  // Line breaks only part the paragraphs and don't count as characters, and blank lines are no
  // paragraphs: "ab c\n\nd" has 5 characters, 4 without the space, and 2 paragraphs.
  return {
    words: countWords(text),
    chars: text.replaceAll('\n', '').length,
    charsNoSpace: text.replace(/\s/g, '').length,
    paras: text.split('\n').filter(line => line.trim()).length,
  }
}
