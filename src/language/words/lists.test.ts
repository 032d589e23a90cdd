/*
 * Holds the .txt lists in this folder and below to the form that `readWordList` and `listOrder`
 * ask for, then tries reading and tidying on short texts made here. At the end the same lists
 * become one dictionary, and a spelling engine that has loaded it must accept good words and mend
 * slips. The lists are read once, while the module loads, and shared by the tests.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { beforeAll, describe, expect, test, vi } from 'vitest'
import { createEngine } from '../spelling/engine'
import { buildDictionary } from './build-dictionary'
import { listOrder, readWordList, tidyWordList } from './word-lists'

const folder = import.meta.dirname
/**
 * Sorting the names keeps the order of messages the same wherever the tests run.
 */
const lists = readdirSync(folder, { recursive: true })
  .map(String)
  .filter(name => name.endsWith('.txt'))
  .sort()
  .map(name => ({ name, ...readWordList(readFileSync(join(folder, name), 'utf8')) }))

test('every word list is well formed and sorted', () => {
  // Equal neighbours compare as 0 and pass here; doubles are left to the next test.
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
      // The kind is part of the key, so one word may be both a noun and a verb.
      const key = `${kind} ${word}`
      const before = seen.get(key)
      if (before) doubles.push(`${word}: ${before} and ${name}`)
      // The latest list replaces the earlier one, so a third find is reported against the second.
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
  // Wrong lines skip the tidying, which would mend their apostrophes before they could be judged.
  const text = problem ? `kind: noun\n${line}` : tidyWordList(`kind: noun\n\n${line}`, new Set())
  expect(readWordList(text).problems.join()).toMatch(problem ?? /^$/)
})

test('tidying sorts, mends apostrophes and takes out doubles', () => {
  // `bola 12` replaces the bare `bola`, `kitob` goes because it is taken, and `# home` moves along
  // with `uy`.
  const text = "# Head.\nkind: noun\n\ntog'\nbola\nkitob\nbola 12\nuy # home\n"
  expect(tidyWordList(text, new Set(['kitob']))).toBe('# Head.\nkind: noun\n\nbola 12\ntogʻ\nuy # home\n')
})

describe('the dictionary made of them', () => {
  const engine = createEngine()
  // Vitest runs the returned function after the last test of this block, which gives the clock
  // back.
  beforeAll(() => {
    // On a busy machine the search for suggestions would end early.
    vi.spyOn(performance, 'now').mockReturnValue(0)
    engine.addDict('uz-base', buildDictionary(lists, '1', 145_000).text)
    return () => vi.restoreAllMocks()
  })

  test('knows the words of good texts', () => {
    const words =
      'toshkentliklar parijcha sahnalashtirildi jihozlantirilgan partiyalararo yuzma-yuz ketma-ketligi oʻlayozgan ' +
      'yaxshimisiz kelarmidi emasdi berardilar koʻrmasdim bormoqchiydim kelgunga borgisi hoziroq qilarini oʻzginam ' +
      'kardiologik onkologikdan ekstremistik infratuzilmaviy sarmoyaviylar jinnivoyni qilvoring fitomelioratsiya mg ml ' +
      'ustiga-ustak qiy-chuviga ogʻa-ini yurgandirmiz angiografiyadan bronxoskopiya muskulyar'
    // Comparing the rejected words with an empty list makes a failure name them.
    expect(words.split(' ').filter(word => !engine.checkWord(word))).toEqual([])
    expect(
      'kardiologig iqtisodviy qilvorr biyografiya fotografiyaa'.split(' ').filter(engine.checkWord),
    ).toEqual([])
  })

  test('has the right correction first for typical slips', () => {
    const slips =
      'togri>toʻgʻri tugri>toʻgʻri yoq>yoʻq soʻngi>soʻnggi talim>taʼlim malumot>maʼlumot goyat>gʻoyat ' +
      'xamma>hamma muxim>muhim hizmat>xizmat tarih>tarix xujjat>hujjat shaxar>shahar ' +
      'tushinish>tushunish butin>butun qattuq>qattiq mumkun>mumkin jovob>javob telifon>telefon kirak>kerak ' +
      'maktb>maktab oʻqtuvchi>oʻqituvchi korxna>korxona yordm>yordam bayrm>bayram ' +
      'kitbo>kitob bialn>bilan iqtsiodiy>iqtisodiy yaxhsi>yaxshi ' +
      'kitobb>kitob bita>bitta sakiz>sakkiz mualim>muallim muvafaqiyat>muvaffaqiyat ' +
      'qishloqga>qishloqqa yuraki>yuragi oʻrtoqim>oʻrtogʻim ogʻizi>ogʻzi toshkent>Toshkent asta-skein>asta-sekin'
    // A slip that the engine lets pass becomes "not marked", which tells it apart from a wrong
    // first suggestion.
    const corrected = slips.split(' ').map(slip => {
      const [typed = ''] = slip.split('>')
      return `${typed}>${engine.checkWord(typed) === false ? engine.suggest(typed)[0] : 'not marked'}`
    })
    expect(corrected).toEqual(slips.split(' '))
  })
})
