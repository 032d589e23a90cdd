/*
 * Checks `translatePage` by comparing the HTML of small pieces of markup before and after. The
 * language is module state that outlasts a test, so each test settles its own and `afterEach`
 * returns to Uzbek without Mac keys.
 */
import { afterEach, beforeAll, expect, test } from 'vitest'
import { translatePage } from './page-texts'
import { addRows, settleLanguage } from './translate'

beforeAll(() =>
  addRows({
    Saqlash: ['Сохранить', 'Save'],
    'Saqlash (Ctrl+S)': ['Сохранить (Ctrl+S)', 'Save (Ctrl+S)'],
    'Imlo\ntekshiruvi': ['Проверка\nправописания\nтекста', 'Spelling\ncheck'],
    'Jadval##table': ['Таблица', 'Table'],
  }),
)
afterEach(() => settleLanguage('uz'))

const translated = (markup: string) => {
  const root = document.createElement('div')
  root.innerHTML = markup
  return translatePage(root).innerHTML
}

// A text keeps its outer white space, while an attribute is collapsed and replaced whole. The
// split label is looked up with one line break in its key, and its three Russian lines give two
// breaks.
test.each([
  ['a text, with its spaces kept', '<b> Saqlash\n</b>', '<b> Сохранить\n</b>'],
  ['a text beside elements', 'Saqlash <i>Saqlash</i>', 'Сохранить <i>Сохранить</i>'],
  ['an attribute', '<a title=" Saqlash \n (Ctrl+S)"></a>', '<a title="Сохранить (Ctrl+S)"></a>'],
  [
    'a label split over lines',
    '<span>\n Imlo <br>\n tekshiruvi</span>',
    '<span>Проверка<br>правописания<br>текста</span>',
  ],
  [
    'a homonym by its key',
    '<p data-i18n="Jadval##table">Jadval <i></i></p>',
    '<p data-i18n="Jadval##table">Таблица <i></i></p>',
  ],
])('%s is translated', (_, markup, expected) => {
  settleLanguage('ru')
  expect(translated(markup)).toBe(expected)
})

// With two texts under one `data-i18n` it is open which of them the key means, so neither changes.
test.each([
  '<p data-i18n="Jadval##table">Jadval <i></i> Jadval</p>',
  '<div contenteditable="true">Saqlash</div>',
  '<pre>Saqlash</pre>',
  '<div data-i18n-skip=""><b title="Saqlash">Saqlash</b></div>',
  '<svg><title>Saqlash</title></svg>',
])('%s stays as it is', markup => {
  settleLanguage('ru')
  expect(translated(markup)).toBe(markup)
})

// Uzbek has no lookup, so only the pass for key signs acts; it changes the title of `code` but not
// its text.
test('a Mac shows its key signs everywhere but in what the user writes', () => {
  settleLanguage('uz', true)
  expect(translated('<b title="Ctrl+S">Alt+F</b><code title="Ctrl+S">Ctrl+S</code>')).toBe(
    '<b title="⌘S">⌥F</b><code title="⌘S">Ctrl+S</code>',
  )
})
