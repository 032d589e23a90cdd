// What the tabs of the alphabets show in every editor: the letters of the new one, and how conversion works.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { PAIRS } from './letter-chips'
import { loadToken, serviceIsSet } from './text-service'

const big = (cmd: string) => ({ cmd, big: true }) as const

/** The tab of the new alphabet; `hint` says what an editor converts. */
export const newAlphabetTab = (hint: string) => ({
  tab: 'alifbo',
  label: _t('Yangi alifbo'),
  groups: () => [
    { label: _t('Oʻgirish'), blocks: ['toNew', 'fromNew'].map(big) },
    letterGroup(),
    { label: _t('Koʻrib chiqish'), blocks: [big('tryAlphabet')] },
    { label: _t('Qanday ishlaydi'), blocks: [{ hint }] },
  ],
})

/** Four small buttons that insert a letter each; `startNewAlphabet` serves them. */
function letterGroup() {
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

/** Explains a conversion on the ribbon; the text service is spoken of only where there is one. */
export function conversionHint(withService: string, offline: string) {
  const line = h('p', { class: 'hint' }, offline)
  void loadToken().then(() => {
    if (serviceIsSet()) line.textContent = withService
  })
  return { label: _t('Qanday ishlaydi'), blocks: [{ element: line }] }
}
