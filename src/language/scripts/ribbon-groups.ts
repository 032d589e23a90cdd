// The letters of the new alphabet, for the ribbon of every editor.
import { _t } from '../../shell/texts/translate'
import { h } from '../../shell/ui/dom'
import { PAIRS } from './new-alphabet-dialog'

/** Four small buttons that insert a letter each; `startNewAlphabet` serves them. */
export function letterGroup() {
  const chips = PAIRS.map(([old, letter]) =>
    h(
      'button',
      {
        type: 'button',
        class: 'abc-chip',
        'data-abc': letter,
        title: _t('{harf} harfini qoʻyish (Shift bilan — bosh harf)', { harf: letter }),
      },
      h('span', { class: 'abc-old' }, old),
      h('span', { class: 'abc-to', 'aria-hidden': 'true' }, '→'),
      h('span', { class: 'abc-new' }, letter),
    ),
  )
  return { label: _t('Yangi harflar'), blocks: [{ element: h('div', { class: 'abc-map' }, chips) }] }
}
