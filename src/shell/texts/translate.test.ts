/*
 * Covers lookup, placeholders, plural forms, key signs and the way back from a shown text to its
 * Uzbek source. The rows are added once for all tests. Settling Uzbek before each test also resets
 * the Mac and touch flags and empties the map of sources, but the set of keys already reported as
 * missing lives on.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import {
  _t,
  addRows,
  fmt,
  type Language,
  localName,
  macKeys,
  settleLanguage,
  source,
  tryT,
} from './translate'

beforeAll(() =>
  addRows({
    Tayyor: ['Готово к работе', 'Ready'],
    'Tayyor##done': ['Готово', 'Done'],
    '{n} soʻz': ['{n} {n|слово|слова|слов}', '{n} {n|word|words}'],
    'Nomsiz hujjat': ['Документ без названия', 'Untitled document'],
    'Saqlash (Ctrl+S)': ['Сохранить (Ctrl+S)', 'Save (Ctrl+S)'],
  }),
)
beforeEach(() => settleLanguage('uz'))

test.each<[Language, string, string]>([
  ['uz', 'Tayyor', 'Tayyor'],
  ['ru', 'Готово к работе', 'Готово'],
  ['en', 'Ready', 'Done'],
])('in %s a homonym has its own text and never shows its suffix', (language, plain, done) => {
  settleLanguage(language)
  expect([_t('Tayyor'), _t('Tayyor##done')]).toEqual([plain, done])
})

// Russian goes by the last two digits: 21 ends in 1 and takes the first form, while 111 leaves 11
// and takes the third, as does 1.5, which equals none of 1 to 4. The sign is dropped, so -1 counts
// as 1.
test.each<[Language, string, number[]]>([
  ['ru', 'слово', [1, 21, 101]],
  ['ru', 'слова', [3, 22]],
  ['ru', 'слов', [0, 5, 11, 12, 111, 1.5]],
  ['en', 'word', [1, -1]],
  ['en', 'words', [0, 2, -2]],
  ['uz', 'soʻz', [1, 5]],
])('in %s the form "%s" goes with %j', (language, form, numbers) => {
  settleLanguage(language)
  expect(numbers.map(n => _t('{n} soʻz', { n }))).toEqual(numbers.map(n => `${n} ${form}`))
})

test('a page under fingers names no keys in brackets', () => {
  settleLanguage('en', false, true)
  expect(_t('Saqlash (Ctrl+S)')).toBe('Save')
})

test('only the given placeholders are filled, and only with plain text', () => {
  expect(fmt('{a} {b} {ў} {a|x}')).toBe('{a} {b} {ў} {a|x}')
  // Values go in literally and are not scanned again, so `$&` and the inserted `{b}` survive. `ў`
  // is given but is no `\w` character, and `constructor` is not an own property of the parameters.
  expect(fmt('{a} {b} {ў} {b|x|y} {constructor}', { a: '$& {b}', ў: 1 })).toBe(
    '$& {b} {b} {ў} {b|x|y} {constructor}',
  )
})

test('a text without a row stays Uzbek and is reported once', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  settleLanguage('ru')
  expect([_t('Yoʻq matn##x'), _t('Yoʻq matn##x'), tryT('Yoʻq matn')]).toEqual([
    'Yoʻq matn',
    'Yoʻq matn',
    undefined,
  ])
  expect(warn).toHaveBeenCalledTimes(1)
  warn.mockRestore()
})

test('a shown text leads back to its Uzbek source, as long as it can still be on the screen', () => {
  settleLanguage('en')
  const status = _t('{n} soʻz', { n: 7 })
  expect(source(status)).toBe('7 soʻz')
  // The status and 2000 further texts bring the map to 2001 entries, so the call with n = 2100
  // empties it first. The status is then unknown and comes back unchanged.
  for (let n = 100; n < 2200; n++) _t('{n} soʻz', { n })
  expect(source(status)).toBe(status)
  expect(source(_t('Tayyor'))).toBe('Tayyor')
})

test('a default name follows the language; a name that the user gave stays', () => {
  settleLanguage('en')
  // The Russian form also counts as the default name, as a document stored under another language
  // would carry it.
  const shown = [undefined, 'Nomsiz hujjat', 'Документ без названия', 'Ariza'].map(name =>
    localName(name, 'Nomsiz hujjat'),
  )
  expect(shown).toEqual(['Untitled document', 'Untitled document', 'Untitled document', 'Ariza'])
})

test('a Mac shows its own key signs, in Uzbek too', () => {
  expect(macKeys('Ctrl+Shift+Z')).toBe('Ctrl+Shift+Z')
  settleLanguage('uz', true)
  expect([macKeys('Ctrl+Shift+Z'), macKeys('Ctrl'), _t('Saqlash (Ctrl+S)')]).toEqual([
    '⌘⇧Z',
    'Ctrl',
    'Saqlash (⌘S)',
  ])
})
