// Asks how a delimited text is to be read. A preview follows every choice, so nobody has to know what an encoding is.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'
import { fieldText } from '../../workbook/clipboard/delimited'
import { guessDelimiter } from '../../workbook/clipboard/delimiter'
import { type CsvOptions, csvRows, decodeCsv, guessEncoding, withoutDelimiterLine } from './csv'

/**
 * An empty value stands for the automatic choice in each of the lists.
 */
type Choice = readonly [value: string, label: string]

/**
 * A function and not a constant, like the two below, so that the labels are translated when the
 * dialog opens and not when the module loads.
 */
const encodings = (): Choice[] => [
  ['', _t('Avtomatik')],
  ['utf-8', 'UTF-8'],
  ['windows-1251', _t('Windows-1251 (kirill)')],
  ['windows-1252', _t('Windows-1252 (lotin)')],
  ['utf-16le', 'UTF-16'],
  ['ibm866', 'DOS-866'],
]
const delimiters = (): Choice[] => [
  ['', _t('Avtomatik')],
  [';', _t('Nuqta-vergul ( ; )')],
  [',', _t('Vergul ( , )')],
  ['\t', 'Tab'],
  ['|', '|'],
  [' ', _t('Boʻsh joy')],
]
/**
 * The value serves only as a sign that something was chosen: the answer has `dot: true` and not
 * this text.
 */
const marks = (): Choice[] => [
  ['', _t('Avtomatik')],
  ['dot', _t('Nuqta: 1234.50')],
]

/** Bytes that the preview looks at, and the rows and fields that it shows. */
const LOOKED_AT = 40_000
const SHOWN = 12

/** Null when the user cancelled. `delimiter` is chosen from the beginning, as the tab is for a .tsv file. */
export async function csvDialog(bytes: Uint8Array, delimiter = ''): Promise<CsvOptions | null> {
  // With nothing chosen, the empty value matches the automatic choice, which comes first in each
  // list.
  const list = (choices: readonly Choice[], chosen = ''): HTMLSelectElement =>
    h(
      'select',
      { class: 'sel' },
      choices.map(([value, label]) => h('option', { value, selected: value === chosen }, label)),
    )
  const field = (label: string, control: HTMLElement) =>
    h('label', { class: 'field' }, h('span', null, label), control)
  const encoding = list(encodings())
  const separator = list(delimiters(), delimiter)
  const mark = list(marks())
  const text = h('input', { type: 'checkbox' })
  const preview = h('div', { class: 'csv-preview', tabindex: '0', role: 'group', 'aria-label': _t('Namuna') })

  // Guessed once and from all the bytes, as no choice in the dialog changes it. The preview below
  // decodes only the beginning, where a telling character may not occur yet.
  const guessed = guessEncoding(bytes)
  const show = (): void => {
    // The cut may fall inside a character or a row. That can show only if the first 12 rows reach
    // as far as 40,000 bytes.
    const start = decodeCsv(bytes.subarray(0, LOOKED_AT), encoding.value || guessed)
    const { text: data, named } = withoutDelimiterLine(start)
    // The user's choice goes before the delimiter that the text names itself, and a guess is made
    // only when there is neither. It is made from `data`, where the naming line can't mislead it.
    const rows = [...csvRows(data, separator.value || named || guessDelimiter(data))].slice(0, SHOWN)
    preview.replaceChildren(
      h(
        'table',
        null,
        rows.map(row =>
          h(
            'tr',
            null,
            row.slice(0, SHOWN).map(value => h('td', null, fieldText(value))),
          ),
        ),
      ),
    )
  }
  // Fills the preview before the dialog opens; later calls come only from a change.
  show()
  // The decimal mark and the text option have no listener, as `show` doesn't read them: fields
  // appear as they are in the file.
  for (const control of [encoding, separator]) control.addEventListener('change', show)

  const ok = await modal(
    _t('CSV faylni ochish'),
    h(
      'div',
      { class: 'csv-form' },
      field(_t('Kodlash'), encoding),
      field(_t('Ajratgich'), separator),
      field(_t('Kasr belgisi'), mark),
      h('label', { class: 'choice' }, text, _t('Hammasini matn sifatida (boshidagi nollar saqlanadi)')),
      h('div', { class: 'field' }, h('span', null, _t('Namuna')), preview),
    ),
    [
      { label: _t('Bekor qilish'), value: false },
      { label: 'OK', value: true, primary: true },
    ],
  )
  if (!ok) return null
  // Spreading an empty text or `false` adds no key, so the answer holds only what was really
  // chosen. Guesses of the preview aren't passed on: a missing `encoding` or `delimiter` tells the
  // caller that the choice was left automatic.
  return {
    ...(encoding.value && { encoding: encoding.value }),
    ...(separator.value && { delimiter: separator.value }),
    ...(mark.value && { dot: true }),
    ...(text.checked && { text: true }),
  }
}
