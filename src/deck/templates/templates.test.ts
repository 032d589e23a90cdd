/*
 * Checks the ready-made decks against the themes and the dictionary, and the way a description
 * becomes slides. The rows of the dictionary are added once, before the tests that look names up
 * in them.
 */
import { expect, test } from 'vitest'
import { slides } from '../../shell/texts/dictionary/slides/slides'
import { slidesTemplates } from '../../shell/texts/dictionary/slides/templates'
import { addRows, dictionaryRows } from '../../shell/texts/translate'
import { parasText } from '../text/paragraphs'
import { THEMES } from '../themes/built-in'
import { LAYOUTS } from '../themes/layouts'
import { buildTemplate } from './build-template'
import { readyMadeDeck, readyMadeKeys } from './ready-made'

addRows(slides, slidesTemplates)

test('names that are looked up by their data are translated', () => {
  const names = [
    ...LAYOUTS.map(({ name }) => name),
    ...Object.values(THEMES).map(({ name }) => `${name}##theme`),
  ]
  // Comparing lists instead of counting makes a failure show the names that lack a row.
  expect(names.filter(name => !Object.hasOwn(dictionaryRows, name))).toEqual([])
})

test.each(readyMadeKeys)(
  'the ready-made deck "%s" says for every place of its slides what belongs there',
  key => {
    // The fallback lets an unknown key fail at the checks below instead of while it is taken
    // apart.
    const { deck, title = '' } = readyMadeDeck(key) ?? {}
    expect(title).not.toBe('')
    expect(Object.keys(THEMES)).toContain(deck?.theme)
    // `ask` has emptied the prompts by now, so a text without letters is in order as long as it
    // has a hint.
    const empty = deck?.slides.flatMap(slide =>
      slide.els
        .filter(el => el.type === 'text' && !parasText(el.paras).trim() && !el.hint)
        .map(el => `${slide.layout} ${el.x}`),
    )
    expect(empty).toEqual([])
  },
)

test('a description becomes slides with their texts, tables and charts in place', () => {
  const rows = [['a', 'b'], ['1'], ['2'], ['3']]
  const { slides: made } = buildTemplate({
    title: 'T',
    theme: 'tun',
    slides: [
      { layout: 'two', t: ['Sarlavha', ['a', ''], 'c'], list: 'number' },
      { layout: 'yoʻq', table: rows, chart: true },
    ],
  })
  const [title, left] = made[0]?.els ?? []
  expect(title).toMatchObject({ role: 'title', x: 77, w: 1126, paras: [{ runs: [{ t: 'Sarlavha' }] }] })
  expect(left).toMatchObject({
    role: 'body',
    paras: [
      { runs: [{ t: 'a' }], list: 'number' },
      { runs: [], list: 'number' },
    ],
  })
  // A layout that doesn't exist falls back to `content`, whose two text elements come before the
  // table and the chart.
  expect(made[1]?.layout).toBe('content')
  // Four rows of 60 px give 240, and a slide 720 px high leaves 720 - 215 = 505 for the chart.
  // Rows of unequal length stay as they are.
  expect(made[1]?.els.slice(2)).toMatchObject([
    { type: 'table', y: 170, h: 240, rows },
    { type: 'chart', h: 505 },
  ])
})
