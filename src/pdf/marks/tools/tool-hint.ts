// Says what the tool in the hand does, and lets go of it.

import { $, h } from '../../../shell/base/dom'
import { isPhone } from '../../../shell/input/phone-layout'
import { _t } from '../../../shell/texts/translate'
import type { MarkEditor } from '../editor'
import { toolOf } from './tools'

/**
 * The chip stays in the stage from the start and is only shown or hidden as the choice of tool
 * changes.
 */
export function startToolHint(editor: MarkEditor, stage: HTMLElement): void {
  const text = h('span')
  const done = h(
    'button',
    { type: 'button', class: 'btn', onclick: () => editor.take('select') },
    _t('Tayyor##tool'),
  )
  const chip = h('div', { class: 'tool-chip no-print', role: 'status', hidden: true }, text, done)
  stage.append(chip)
  editor.screen.on('chosen', () => {
    // The pointer has no hint; the empty text then hides the chip.
    const hint = toolOf(editor.tool)?.hint(isPhone()) ?? ''
    // The event may come without a new hint, and an unchanged text is not written again.
    if (text.textContent === hint) return
    text.textContent = hint
    chip.hidden = !hint
    const status = $('#toolHint')
    if (status) status.textContent = hint
  })
}
