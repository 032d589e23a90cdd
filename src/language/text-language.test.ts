import { expect, test } from 'vitest'
import { languageOf } from './text-language'

test.each([
  ['Shartnoma', false, 'uz-Latn-UZ'],
  ['Ўқув режаси', true, 'uz-Cyrl-UZ'],
  ['Сентябрь ойи', false, 'uz-Cyrl-UZ'],
  ['Договор аренды', false, 'ru-RU'],
  ['Приложение', true, 'ru-RU'],
])('%s (among Russian text: %s) is %s', (text, amongRussian, language) => {
  expect(languageOf(text, amongRussian)).toBe(language)
})
