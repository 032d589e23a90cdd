// Shows the state of the selection in the ribbon and the counts in the status bar. Controls are found by their
// ids and data attributes, wherever the ribbon puts them; a control that isn't there is passed over.

import { showChoice, showStates } from '../../../editor/states'
import { selectedLook } from '../../../richtext/format/selected-look'
import { selectedWords, wordCount } from '../../../richtext/selection/words'
import { $$ } from '../../../shell/base/dom'
import { showText } from '../../../shell/frame/status-bar'
import { _t } from '../../../shell/texts/translate'
import { currentPage } from '../../layout/page-view'
import { commands } from '../commands'
import type { Editor } from '../editor'

/** Words are counted when typing rests for this long, in ms. */
const COUNT_REST = 600

/** Gives the function that shows them at once. */
export function startStates(editor: Editor): () => void {
  let total: number | undefined
  const show = () => {
    showStates(commands, editor)
    const { style, ...lists } = selectedLook(editor) ?? {}
    for (const [id, value] of Object.entries(lists)) showChoice(id, value)
    for (const item of $$('.style-item')) {
      item.classList.toggle('on', item.dataset.tag === style)
      item.ariaPressed = String(item.dataset.tag === style)
    }
    const selected = editor.root.contains(getSelection()?.anchorNode ?? null) ? selectedWords(editor) : 0
    if (total === undefined || selected > total) total = wordCount(editor).words
    showText(
      'stWords',
      selected ? _t('{a} / {n} soʻz', { a: selected, n: total }) : _t('{n} soʻz', { n: total }),
    )
    showText(
      'stPage',
      _t('{cur}-sahifa, jami {n}', { cur: currentPage(editor), n: editor.pageStarts.length }),
    )
  }
  editor.on('states', show)
  editor.on('change', ({ fromHistory }) => {
    if (fromHistory) total = undefined
  })
  editor.on('load', () => {
    total = undefined
    editor.showStates()
  })
  editor.refresh({
    delay: COUNT_REST,
    run() {
      total = undefined
      editor.showStates()
    },
  })
  return show
}
