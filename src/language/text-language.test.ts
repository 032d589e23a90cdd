/*
 * Checks that letters alone decide the language of a text and the alphabet of Latin text.
 */
import { expect, test } from 'vitest'
import { languageOf, latinAlphabetOf } from './text-language'

// Приложение has no deciding letter, so only the flag makes it Russian; the ь in Сентябрь decides
// nothing.
test.each([
  ['Shartnoma', false, 'uz-Latn-UZ'],
  ['Ўқув режаси', true, 'uz-Cyrl-UZ'],
  ['Сентябрь ойи', false, 'uz-Cyrl-UZ'],
  ['Договор аренды', false, 'ru-RU'],
  ['Приложение', true, 'ru-RU'],
])('%s (among Russian text: %s) is %s', (text, amongRussian, language) => {
  expect(languageOf(text, amongRussian)).toBe(language)
})

// Microsoft and Word are two foreign words; more than two are needed for undefined.
test.each([
  ['Özbekiston şahri', 'new'],
  ['Oʻzbekiston shahri, Microsoft Word', 'lat'],
  ['Köln', 'lat'],
  ['Preço do serviço: a formação começa com uma apresentação da organização', undefined],
  ['Türkçe öğrenmek için çalışıyorum, çok güzel bir dil', undefined],
])('the alphabet of %s is %s', (text, alphabet) => {
  expect(latinAlphabetOf(text)).toBe(alphabet)
})
