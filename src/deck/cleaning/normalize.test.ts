/*
 * Feeds normalizeDeck malformed or sparse input and compares the decks that come back. Each case
 * runs the whole chain, in which fields are cleaned before ids are separated, matching backgrounds
 * cleared and unused media dropped, so one expectation can rest on several steps.
 */
import { expect, test } from 'vitest'
import { normalizeDeck } from './normalize'

test('whatever a deck lacks is made up for, and what no slide can use is left out', () => {
  const deck = normalizeDeck({
    size: 'A4',
    theme: 'yoʻq',
    slides: [
      null,
      {
        els: [
          null,
          { type: 'script' },
          {
            id: 'a',
            type: 'text',
            x: 'NaN',
            y: 12,
            w: -5,
            paras: [{ runs: [{ t: 'Salom', c: 'url(x)' }, 7] }],
          },
          { id: 'a', type: 'table', rows: [['1', null, 3]], cs: { '0,0': { f: '#ABC' }, x: { b: 1 } } },
        ],
      },
    ],
  })
  expect(deck).toMatchObject({ size: '16:9', theme: 'oddiy', media: {} })
  expect(deck.slides).toHaveLength(1)
  const [text, table, ...others] = deck.slides[0]?.els ?? []
  expect(text).toEqual({
    id: 'a',
    type: 'text',
    x: 0,
    y: 12,
    w: 0,
    h: 0,
    paras: [{ runs: [{ t: 'Salom' }] }],
  })
  expect(table).toMatchObject({ rows: [['1', '', '3']], cs: { '0,0': { f: '#aabbcc' } } })
  // Both elements claim "a"; the text comes first and keeps it, so the table gets a new id.
  expect(table?.id).not.toBe('a')
  expect(others).toEqual([])
})

test.each([undefined, null, 'deck', [], {}, { slides: 'none', size: '4:3' }])(
  '%j becomes one title slide',
  stored => {
    const { slides, size } = normalizeDeck(stored)
    expect(slides.map(slide => slide.layout)).toEqual(['title'])
    expect(slides[0]?.els[0]?.w).toBe(size === '4:3' ? 806 : 1075)
  },
)

test('media stay while anything shows them, and nothing is loaded from elsewhere', () => {
  const png = 'data:image/png;base64,AA=='
  const deck = normalizeDeck({
    master: { els: [{ type: 'image', media: 'master' }] },
    slides: [{ bgImg: 'ground', els: [{ type: 'image', media: 'outside' }] }],
    media: { master: png, ground: png, unused: png, outside: 'https://misol.uz/a.png' },
  })
  // "outside" is shown by an image, yet its web address doesn't survive the cleaning of media;
  // "unused" does, and goes because nothing shows it.
  expect(deck.media).toEqual({ master: png, ground: png })
})

test("a slide painted like its file's theme follows the next theme", () => {
  const themed = (bg: object) =>
    normalizeDeck({ theme: 'custom', customTheme: { bg }, slides: [{ bg: 'rgb(255, 255, 255)' }] }).slides[0]
      ?.bg
  // Both notations of white are cleaned to "#ffffff", so the slide's own colour equals c1 and
  // gives way to null. With a c2 the comparison is skipped and the colour stays.
  expect(themed({ c1: '#FFF' })).toBeNull()
  expect(themed({ c1: '#FFF', c2: '#000' })).toBe('#ffffff')
})
