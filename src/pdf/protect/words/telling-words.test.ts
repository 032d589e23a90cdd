/*
 * Checks with real-looking phrases which words count as telling, and how far a word is found in
 * other spellings, with endings or inside longer words.
 */
import { expect, test } from 'vitest'
import { finder, wordsOf } from './telling-words'

test.each([
  ['Karimov Aziz', ['Karimov', 'Aziz']],
  ['AA 1234567', ['1234567']],
  ['tel. +998 90 123-45-67', ['998 90 123-45-67']],
  ['sil kasalligi', ['kasalligi']],
  ['Ushbu shartnoma 2026 yilda Toshkent shahrida, 12.05.2026 kuni tuzildi', ['Toshkent', '12.05.2026']],
])('of «%s» these words would give it away: %j', (text, telling) => {
  // Order counts as well as content, as the lists are compared whole.
  expect(wordsOf([text]).flatMap(word => (word.isTelling ? [word.written] : []))).toEqual(telling)
})

test.each([
  ['Gʻaniyev', "G'ANIYEVning arizasi", "G'ANIYEV"],
  ['Ali', 'Alisher', undefined],
  ['998 90 123-45-67', 'tel:+998901234567', '998901234567'],
  ['AA1234567', 'pasport AA 1234567', 'AA 1234567'],
  ['1234', '12345', undefined],
])('«%s» is found in «%s»: %s', (word, text, found) => {
  const [place] = finder(word)(text)
  // Without a find `place` is undefined and passes through, which is what the rows with undefined
  // expect.
  expect(place && text.slice(...place)).toBe(found)
})
