/*
 * Pins down by example which apostrophes become official signs and which stay as typed in English
 * words, quotations and odd spellings.
 */
import { expect, test } from 'vitest'
import { fold, normalizeText, normalizeWord } from './rules'

// o''z stays: the first sign has another behind it, the second no letter before it.
test.each([
  ["o'zbek g'isht ma'no O'ZBEK ta‘lim o´g´il", 'oʻzbek gʻisht maʼno OʻZBEK taʼlim oʻgʻil'],
  ['maʻno oʼzbek', 'maʼno oʻzbek'],
  ["bog' tog'lar o's", 'bogʻ togʻlar oʻs'],
  ...["'salom' 'bog' o'", "don't it's I'll we're they've I'd I'm dog's O'Clock", "o''z", ' 5 " '].map(
    text => [text, text],
  ),
])('%s becomes %s', (typed = '', official) => {
  expect(normalizeText(typed)).toBe(official)
})

test('no word changes its length', () => {
  for (const word of ["o'g'il'", "''g'a'", "sa'n'at"]) expect(normalizeWord(word)).toHaveLength(word.length)
})

test('a search folds all apostrophes to one', () => {
  expect(fold('oʻz o‘z o`z aʼ a’ a´')).toBe("o'z o'z o'z a' a' a'")
})
