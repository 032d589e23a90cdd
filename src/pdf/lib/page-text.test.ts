/*
 * Feeds hand-made lines to `withSignsInPlace` and compares the strings that come out. One table
 * holds signs drawn late that must move into gaps, the other signs that must be left as they are.
 * Positions can be counted by hand, since a sign is 10 wide.
 */
import { expect, test } from 'vitest'
import type { TextContent, TextItem } from './engine'
import { withSignsInPlace } from './page-text'

/** Pieces of one line in a font whose signs are all 10 wide. */
const line = (...pieces: [str: string, x: number, y?: number, height?: number][]) =>
  ({
    styles: {},
    items: pieces.map(
      ([str, x, y = 0, height = 12]) =>
        ({
          str,
          width: str.length * 10,
          height,
          transform: [12, 0, 0, 12, x, y],
          hasEOL: false,
        }) as unknown as TextItem,
    ),
  }) as unknown as TextContent

/**
 * Gives 10/12 per sign at size 1, which at height 12 makes the same 10 that `line` uses.
 */
const texts = (content: TextContent) =>
  withSignsInPlace(content, text => (text.length * 10) / 12).items.map(item =>
    'str' in item ? item.str : '',
  )

// In the first case the piece at 20 spans 20 to 50: its two signs have their middles at 25 and 45,
// over the spaces at 20 and 40. The last sign, at 140, meets the space at 140.
test.each([
  [
    'signs of oʻ and gʻ',
    line(['to g risida ta lim', 0], ['ʻ ʻ', 20], [' ', 50], ['ʼ', 140]),
    'toʻgʻrisida taʼlim',
  ],
  ['a letter between two pieces', line(['ме', 0], [' ', 20], ['нат', 30], ['ҳ', 20]), 'меҳнат'],
  ['a letter behind a space', line(['имзо', 0], ['  ', 40], ['ўйинг', 60], ['қ', 50]), 'имзо қўйинг'],
  [
    'the first letter of a line, and the last',
    line(['амда мувофи', 10], ['ҳ', 0], [' ', 10], ['қ', 120]),
    'ҳамда мувофиқ',
  ],
  [
    'the sign before the next cell',
    line(['ko l', 0], ['ʻ', 20], [' '.repeat(7), 30], ['mart', 100]),
    'koʻl       mart',
  ],
  [
    'signs behind a small bullet that stands higher',
    line(
      ['●', 0, 6, 11],
      [' ', 10, 6, 0],
      ['to rg ay', 20, 0, 25],
      ['ʻ', 40, 0, 25],
      ['  ', 50, 0, 0],
      ['ʻ', 70, 0, 25],
    ),
    '● toʻrgʻay',
  ],
])('%s drawn after the line go back into their gaps', (_what, drawn, text) => {
  expect(texts(drawn).join('')).toBe(text)
})

// In turn: a sign that starts just where the text ends, one 30 higher and so on another line, and
// one over a word without a gap.
test.each([
  [line(["Bu so'z", 0], ['ʼ', 70])],
  [line(['o rta', 0], ['ʻ', 10, 30])],
  [line(['bir', 0], ["'", 10])],
])('signs that stand where they belong stay there', content => {
  // Compared piece by piece, as a joined text would hide a sign that moved to a neighbour.
  expect(texts(content)).toEqual(content.items.map(item => ('str' in item ? item.str : '')))
})
