import { expect, test } from 'vitest'
import type { TextContent, TextItem } from './engine'
import { withSignsInPlace } from './page-text'

/** Pieces of one line in a font whose signs are all 10 wide. */
const line = (...pieces: [str: string, x: number, y?: number][]) =>
  ({
    styles: {},
    items: pieces.map(
      ([str, x, y = 0]) =>
        ({
          str,
          width: str.length * 10,
          height: 12,
          transform: [12, 0, 0, 12, x, y],
          hasEOL: false,
        }) as unknown as TextItem,
    ),
  }) as unknown as TextContent

const texts = (content: TextContent) =>
  withSignsInPlace(content, text => text.length).items.map(item => ('str' in item ? item.str : ''))

test('signs drawn after their line go back into the gaps they were drawn in', () => {
  const drawn = line(['to g risida ta lim', 0], ['ʻ ʻ', 20], [' ', 50], ['ʼ', 140])
  expect(texts(drawn)).toEqual(['toʻgʻrisida taʼlim', '', ' ', ''])
})

test.each([
  [line(["Bu so'z", 0], ['ʼ', 70])],
  [line(['o rta', 0], ['ʻ', 10, 30])],
  [line(['bir', 0], ["'", 10])],
])('signs that stand where they belong stay there', content => {
  expect(texts(content)).toEqual(content.items.map(item => ('str' in item ? item.str : '')))
})
