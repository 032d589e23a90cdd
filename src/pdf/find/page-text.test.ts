/*
 * Checks how page text is made searchable, where finds begin, and how a find is traced back to the
 * pieces it came from.
 */
import { expect, test } from 'vitest'
import type { TextItem } from '../lib/engine'
import { findAll, pageTextOf, piecesOf, searchableQuery } from './page-text'

/**
 * A line break at the end of a piece stands for hasEOL and is no part of its text.
 */
const page = (...pieces: string[]) =>
  pageTextOf({
    items: pieces.map(str => ({ str: str.replace('\n', ''), hasEOL: str.endsWith('\n') }) as TextItem),
  })

test.each([
  ['ogʻir', ['OG‘IR yuk, og`ir ish'], [0, 11]],
  ['toʻgʻri', ['to', 'ʻ', 'g', 'ʻ', 'ri'], [0]],
  ['a  b', ['a   b'], [0]],
  ['bir ikki', ['bir\n', 'ikki'], [0]],
  ['aa', ['aaaa'], [0, 1, 2]],
  ['birikki', ['bir\n', 'ikki'], []],
])('"%s" in %j', (query, pieces, places) => {
  expect(findAll(page(...pieces), searchableQuery(query))).toEqual(places)
})

test('a find over several pieces is marked on each of them', () => {
  const text = page('Shartnoma to', 'ʻ', 'lovi\n', 'haqida')
  // The find has 11 signs but the ranges cover 10: the space from the line's end belongs to no
  // piece.
  const at = text.text.indexOf("to'lovi haq")
  expect(piecesOf(text, at, at + "to'lovi haq".length)).toEqual([
    { piece: 0, from: 10, to: 12 },
    { piece: 1, from: 0, to: 1 },
    { piece: 2, from: 0, to: 4 },
    { piece: 3, from: 0, to: 3 },
  ])
})
