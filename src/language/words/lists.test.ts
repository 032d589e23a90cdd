import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { listOrder, readWordList, tidyWordList } from './word-lists'

const folder = import.meta.dirname
const lists = readdirSync(folder, { recursive: true })
  .map(String)
  .filter(name => name.endsWith('.txt'))
  .sort()
  .map(name => ({ name, ...readWordList(readFileSync(join(folder, name), 'utf8')) }))

test('every word list is well formed and sorted', () => {
  const problems = lists.flatMap(list => [
    ...list.problems.map(problem => `${list.name}, ${problem}`),
    ...list.words
      .filter(({ word }, index) => index > 0 && listOrder(list.words[index - 1]?.word ?? '', word) > 0)
      .map(({ word, line }) => `${list.name}, line ${line}: ${word} is out of order`),
  ])
  expect(problems).toEqual([])
})

test('no word stands twice in the lists of one kind', () => {
  const seen = new Map<string, string>()
  const doubles: string[] = []
  for (const { name, kind, words } of lists)
    for (const { word } of words) {
      const key = `${kind} ${word}`
      const before = seen.get(key)
      if (before) doubles.push(`${word}: ${before} and ${name}`)
      seen.set(key, name)
    }
  expect(doubles).toEqual([])
})

test.each([
  ["o'rin drops", undefined],
  ['oʼrin', 'apostrophes'],
  ['maʻno', 'apostrophes'],
  ['windows', 'no Uzbek letter'],
  ['cirk', 'no Uzbek letter'],
  ['Kitob', 'capital'],
  ['kitob 16', 'unknown mark'],
  ['kitob hard', 'k or q'],
  ['tok hard', 'short'],
])('the line %s is judged', (line, problem) => {
  const text = problem ? `kind: noun\n${line}` : tidyWordList(`kind: noun\n\n${line}`, new Set())
  expect(readWordList(text).problems.join()).toMatch(problem ?? /^$/)
})

test('tidying sorts, mends apostrophes and takes out doubles', () => {
  const text = "# Head.\nkind: noun\n\ntog'\nbola\nkitob\nbola 12\nuy # home\n"
  expect(tidyWordList(text, new Set(['kitob']))).toBe('# Head.\nkind: noun\n\nbola 12\ntogʻ\nuy # home\n')
})
