import { expect, test } from 'vitest'
import { htmlOf, textWith } from '../testing'
import { partLine } from './part-line'

test.each([
  ['<p lang="ru-RU">Да|</p>', '<p lang="ru-RU">Да</p><p>|<br></p>'],
  ['<p lang="ru-RU">Да|нет</p>', '<p lang="ru-RU">Да</p><p lang="ru-RU">|нет</p>'],
])('only text keeps its language: Enter in %s', (before, after) => {
  const text = textWith(before)
  partLine()
  expect(htmlOf(text)).toBe(after)
})
