// What the frame reads out of texts and makes of data, in each language of the interface.
import { afterEach, expect, test } from 'vitest'
import { defaultNames } from '../texts/dictionary/default-names'
import { files } from '../texts/dictionary/files'
import { frame } from '../texts/dictionary/frame'
import { _t, addRows, settleLanguage } from '../texts/translate'
import { fontStack } from '../ui/fonts'
import { normalizeIcon } from '../ui/icons'
import { splitShortcut } from '../ui/tips'
import { statusState } from './chrome/save-status'
import { fmtDate, shownName } from './recent-item'

// Without these rows the texts would have no Russian and English forms to test.
addRows(defaultNames, files, frame)
// The language is shared by the whole module. The test of the times expects "Bugun", so a test
// that ends in English must not leave it so.
afterEach(() => settleLanguage('uz'))

// Nine texts in three languages make 27 checks. Three of the texts begin like the "ok" one,
// "Qurilmada saqlandi", yet are "busy" or "warn": the beginning alone doesn't decide. The last row
// is a text without a state.
test.each([
  ['Saqlashda xato! Qayta urinilmoqda...', 'err'],
  ['Saqlanmoqda...', 'busy'],
  ['Qurilmada saqlandi · faylga yoziladi...', 'busy'],
  ['Qurilmada saqlandi (faylga emas)', 'warn'],
  ['Qurilmada saqlandi · faylga yozib boʻlmadi (fayl band?)', 'warn'],
  ['Qurilmada saqlandi', 'ok'],
  ['Faylga saqlandi {time}', 'ok'],
  ['Fayl: {name}', 'ok'],
  ['Yangi hujjat', ''],
])('the status "%s" has the state "%s" in every language', (key, state) => {
  for (const language of ['uz', 'ru', 'en'] as const) {
    settleLanguage(language)
    // Both values are given to each text, though only some have a place for one of them.
    expect(statusState(_t(key, { time: '09:41', name: 'a.docx' }))).toBe(state)
  }
})

test('default names follow the language of the interface, other names stay', () => {
  settleLanguage('en')
  const shown = (type: 'slides' | 'pdf', name?: string) => shownName({ type, name })
  expect(shown('slides', 'Nomsiz taqdimot')).toBe('Untitled presentation')
  // A default name is known in another language too. `shownName` tries the general "Nomsiz" first,
  // which turns this one into "Untitled"; the name for slides then no longer matches, so
  // "presentation" isn't added.
  expect(shown('slides', 'Без названия')).toBe('Untitled')
  expect(shown('pdf')).toBe('Untitled')
  expect(shown('pdf', 'Shartnoma')).toBe('Shartnoma')
})

test('the time of a recent file: today, another day, unknown', () => {
  const now = new Date()
  // Changes the clock but not the date, so it still counts as today; 9 and 5 also show that both
  // parts are padded to two digits.
  now.setHours(9, 5)
  expect(fmtDate(now.getTime())).toBe('Bugun, 09:05')
  // Months count from 0 in `Date`, so 0 is January and shows as 01.
  expect(fmtDate(new Date(2025, 0, 2, 17, 30).getTime())).toBe('02.01.2025, 17:30')
  expect(fmtDate(undefined)).toBe('')
})

// A row with the title alone expects it back whole, without keys. Brackets are not enough: remarks
// stay in the text, and so do "Delete", "Ctrl −" and "F5, Esc", while "Esc" alone and combinations
// joined by + are taken out.
test.each([
  ['Saqlash (Ctrl+S)', 'Saqlash', 'Ctrl+S'],
  ['Yopish (Esc)', 'Yopish', 'Esc'],
  ['Topish va almashtirish (Ctrl+F, Ctrl+H)', 'Topish va almashtirish', 'Ctrl+F, Ctrl+H'],
  ['Сохранить (⌘S)', 'Сохранить', '⌘S'],
  ['Ö harfini qoʻyish (Shift bilan — bosh harf)'],
  ['Rasm nomi (1-rasm, 2-jadval)'],
  ['Oʻchirish (Delete)'],
  ['Kichraytirish (Ctrl −)'],
  ['Namoyish (F5, Esc)'],
])('the tip "%s" has its shortcut apart only where it is one', (title, text = title, keys?: string) => {
  expect(splitShortcut(title)).toEqual(keys ? { text, keys } : { text })
})

// The font asked for stays first, then come its substitutes and a generic family. A name made of
// nothing but quotes and semicolons gives an empty stack, so none of it reaches the style.
test.each([
  ['Arial Cyr', "'Arial Cyr', 'Arial', 'Liberation Sans', 'Arimo', 'Helvetica', sans-serif"],
  ['Times New Roman', "'Times New Roman', 'Liberation Serif', 'Tinos', 'Times', serif"],
  ['Consolas', "'Consolas', 'Cousine', monospace"],
  ['Century Gothic', "'Century Gothic', 'URW Gothic', 'Arimo', sans-serif"],
  ['";;"', ''],
])('the font %s becomes %s', (name, stack) => {
  expect(fontStack(name)).toBe(stack)
})

// The first path loses its own width. The rect and the text, which name no stroke, get
// `stroke="none"`; the unfilled circle and the path with a blue stroke stay as they are.
test('an icon from elsewhere takes the line widths of the kit, and what is filled gets no outline', () => {
  expect(
    normalizeIcon(
      '<path stroke-width="2" d="M0 0"/><rect fill="red"/><circle fill="none"/><path fill="red" stroke="blue"/><text>A</text>',
    ),
  ).toBe(
    '<path d="M0 0"/><rect stroke="none" fill="red"/><circle fill="none"/><path fill="red" stroke="blue"/><text stroke="none">A</text>',
  )
})
