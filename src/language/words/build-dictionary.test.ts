/*
 * Runs small word lists through the builder and loads the resulting text into a spelling engine,
 * so that stem flags and written forms are judged by the words they make right or wrong.
 */
import { expect, test } from 'vitest'
import { fromInternal } from '../morphology/letters'
import { parseDict } from '../spelling/dictionary-format'
import { createEngine } from '../spelling/engine'
import { buildDictionary } from './build-dictionary'
import { readWordList } from './word-lists'

const lists = [
  'kind: noun\nkitob 10\nyurak 9\nhuquq 9 hard\ntok 8\nogʻiz 9 drops\nona 12\nbosh 9',
  'kind: verb\nyoz 12\noʻqi 11\nek 8\nbosh 7',
  'kind: name\nplaces: yes\nToshkent 9\nNovosibirsk 4',
  'kind: name\nfamilies: yes\nRahim\nAli\nErgash\nAzizov',
  'kind: numeral\nbesh 9',
].map(readWordList)

test('marks and kinds become what a word may do', () => {
  const engine = createEngine()
  engine.addDict('uz-base', buildDictionary(lists, '1', 1000).text)
  // Two-syllable yurak softens to yurag-, while one-syllable tok and the marked huquq keep their
  // last letter. Bosh is listed as noun and verb, and its merged flags allow both boshlar and
  // boshgan.
  const right =
    'yuragi huquqi toki ogʻzi beshinchi boshlar boshgan Toshkentda Novosibirski toshkentligi toshkentcha'.split(
      ' ',
    )
  const wrong = 'yuraki huqugʻi togi ogʻizi kitobinchi toshkentda'.split(' ')
  expect(right.filter(word => !engine.checkWord(word))).toEqual([])
  expect(wrong.filter(engine.checkWord)).toEqual([])
})

// A name already ending in -ov gets only a, ich and na, so Azizovov is never made.
test.each([
  ['Rahimovadan', true],
  ['Aliyevga', true],
  ['Ergashevna', true],
  ['Azizova', true],
  ['rahimova', false],
  ['Azizovov', false],
])('the family name %s: %s', (word, isRight) => {
  const engine = createEngine()
  engine.addDict('uz-base', buildDictionary(lists, '1', 1000).text)
  expect(engine.checkWord(word)).toBe(isRight)
})

test('every common form is a right word', () => {
  // The 400 includes the 36 stems, which leaves room for at most 364 forms.
  const { text } = buildDictionary(lists, '1', 400)
  const engine = createEngine()
  engine.addDict('uz-base', text)
  const { forms, fvals } = parseDict(text)
  expect(forms.length).toBeGreaterThan(300)
  expect(
    forms.filter(form => !engine.acceptsInternal(form, true)).map(form => fromInternal(form, 0)),
  ).toEqual([])
  // Ona has frequency 12 and the ending si is rarer by 1.
  expect(fvals[forms.indexOf('onasi')]).toBe(11)
})
