// Tells where blacked-out words still stand in the file, and asks which of them are to leave it as well.

import { h } from '../../../shell/base/dom'
import { _t } from '../../../shell/texts/translate'
import { modal } from '../../../shell/ui/modal'

export interface StandingWords {
  words: readonly string[]
  /** Where they can be taken out. */
  hidden: readonly string[]
  /** Where people see them: on pages and in fields. */
  seen: readonly string[]
  /** Common ones are left alone, unless the user wants it otherwise. */
  isTelling: boolean
}

/** The words to take out. */
export async function askWords(
  title: string,
  standing: readonly StandingWords[],
  closed: readonly string[],
): Promise<string[]> {
  const rows = standing.map(({ words, hidden, seen, isTelling }) => {
    const box = h('input', { type: 'checkbox', checked: isTelling, hidden: hidden.length === 0 })
    const places = [...hidden, ...seen].join(', ')
    const text = h(
      'span',
      null,
      words.map(word => `«${word}»`).join(', '),
      h('small', { class: 'muted' }, places),
    )
    return { box, words, canLeave: hidden.length > 0, row: h('label', { class: 'hidden-row' }, box, text) }
  })
  const isAsking = rows.some(({ canLeave }) => canLeave)
  const isSeen = standing.some(({ seen }) => seen.length > 0)
  const body = h(
    'div',
    { class: 'pdf-form' },
    rows.length > 0 && h('p', null, _t('Oʻchirilgan soʻzlar faylning boshqa joylarida ham bor:')),
    h(
      'div',
      { class: 'word-rows' },
      rows.map(({ row }) => row),
    ),
    isSeen &&
      h(
        'p',
        { class: 'muted small' },
        _t(
          'Sahifalar va maydonlarda koʻrinib turgani joyida qoladi. Kerak boʻlsa, ularni ham belgilab oʻchiring.',
        ),
      ),
    closed.length > 0 &&
      h(
        'p',
        { class: 'warning' },
        _t('Bu ilova fayllarning ichini tekshirib boʻlmadi: {names}', { names: closed.join(', ') }),
      ),
  )
  const ok = await modal(
    title,
    body,
    isAsking
      ? [
          { label: _t('Qoldirish'), value: false },
          { label: _t('Ulardan ham olib tashlash'), value: true, primary: true },
        ]
      : undefined,
  )
  return ok ? rows.flatMap(({ box, words, canLeave }) => (canLeave && box.checked ? words : [])) : []
}
