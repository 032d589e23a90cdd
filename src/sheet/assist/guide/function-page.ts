// The page of one function: what it does, its arguments, a worked example, and that example in plain words.
import { guideCatNames } from '../../../formula/help/categories'
import { argHint, argLabel, exFormula, exResult, fhText, helpRecord } from '../../../formula/help/help'
import { isOptional, repeats, signature } from '../../../formula/help/signatures'
import { h } from '../../../shell/base/dom'
import { _t } from '../../../shell/texts/translate'
import { signatureLine } from '../signature-line'
import { layoutOf } from './example-layout'
import { exampleTable } from './example-table'

/**
 * The page only draws the buttons; what they do is left to the guide, which owns the panel and
 * knows the screen.
 */
interface Ways {
  back(): void
  /** Puts the example on a sheet. */
  example(): void
  /** Puts the function into the formula. */
  insert(): void
}

export const backButton = (back: () => void): HTMLElement =>
  h('button', { type: 'button', class: 'guide-back', onclick: back }, `← ${_t('Barcha funksiyalar')}`)

/**
 * Needs the help to be loaded. A name without a record or texts gives a page with nothing but the
 * way back, so the reader is not stuck there.
 */
export function functionPage(name: string, { back, example, insert }: Ways): HTMLElement {
  const record = helpRecord(name)
  const texts = fhText(name)
  if (!record || !texts) return h('div', null, backButton(back))
  // Typed loosely on purpose of the lookup below: a category without a name leaves the label
  // empty.
  const kinds: Readonly<Record<string, string>> = guideCatNames()
  return h(
    'div',
    { class: 'guide-page' },
    backButton(back),
    h('h3', null, name, h('span', { class: 'guide-kind' }, kinds[record.c] ?? '')),
    h('p', null, texts[0]),
    signatureLine(name),
    argumentRows(name),
    h('h4', null, _t('Namuna##help')),
    exampleTable(name, record),
    h(
      'p',
      { class: 'guide-formula' },
      h('span', null, `${layoutOf(record.x).address}:\u00A0 `, h('code', null, exFormula(record))),
      h('b', null, `→ ${exResult(name)}`),
    ),
    h('div', { class: 'guide-story' }, h('b', null, _t('Inson tilida')), h('p', null, texts[1])),
    h(
      'div',
      { class: 'guide-ways' },
      h(
        'button',
        { type: 'button', class: 'pbtn primary', onclick: example },
        _t('Namunani jadvalga qoʻyish'),
      ),
      h('button', { type: 'button', class: 'pbtn', onclick: insert }, _t('Formulaga qoʻshish')),
    ),
  )
}

/**
 * Lists each argument with its hint. A function without a known signature is treated like one
 * without arguments and gets the sentence about empty brackets.
 */
function argumentRows(name: string): HTMLElement {
  const tokens = signature(name) ?? []
  if (tokens.length === 0) return h('p', { class: 'muted' }, _t('Argumentsiz: qavslar boʻsh qoladi.'))
  return h(
    'dl',
    { class: 'guide-arguments' },
    tokens.flatMap((token, at) => {
      // A token that repeats an earlier one has been explained there.
      const again = repeats(token) && tokens.findIndex(one => argLabel(one) === argLabel(token)) < at
      // With the labels A, B, A and the last token a repeating one, the search finds A at 0, which
      // is before 2, so the third is dropped. A repeating token whose label is new still gets its
      // row.
      if (again) return []
      const optional = isOptional(token) ? ` (${_t('ixtiyoriy')})` : ''
      // `at` counts in the full signature, dropped tokens included, so the hint still belongs to
      // its own argument.
      return [h('dt', null, argLabel(token)), h('dd', null, argHint(name, at) + optional)]
    }),
  )
}
