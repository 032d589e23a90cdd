/*
 * Follows section names through starting, removing and moving on small decks of blank slides. A
 * name is stored only on the slide that begins its section, so these operations have to hand it on
 * or delete it, and the tests compare what names remain and where.
 */
import { expect, test } from 'vitest'
import { makeSlide, newDeck } from '../new-slide'
import type { Deck } from '../types'
import { beginsSection, removeSection, slidesOfSection, startSection } from './sections'
import { moveSlides } from './slide-list'

const deckOf = (...names: (string | undefined)[]): Deck => ({
  ...newDeck(),
  slides: names.map(section => ({ ...makeSlide({ size: '16:9' }, 'blank'), ...(section && { section }) })),
})
/**
 * One pair of name and number of slides for each section; a nameless first section has undefined
 * as its name.
 */
const sections = (deck: Deck) =>
  deck.slides.flatMap(({ section }, at) =>
    beginsSection(deck, at) ? [[section, slidesOfSection(deck, at).length]] : [],
  )

test('the first section that is added gives one to the slides before it', () => {
  const deck = deckOf(undefined, undefined, undefined)
  expect(sections(deck)).toEqual([])
  startSection(deck, 2, 'Tarix', 'Boʻlim')
  expect(sections(deck)).toEqual([
    ['Boʻlim', 2],
    ['Tarix', 1],
  ])
})

// In the third row the moved slide takes the name from the slide it is put before; in the first
// two the slide left behind inherits it.
test.each([
  ['its first slide goes behind its second', ['A', 'B', undefined], [1], 3, ['A', 'B', undefined]],
  ['its first slide goes to the end', ['A', undefined, 'B'], [0], 3, ['A', 'B', undefined]],
  ['its last slide goes before its first', ['A', 'B', undefined], [2], 1, ['A', 'B', undefined]],
  ['it goes as a whole', ['A', 'B', undefined], [1, 2], 0, ['B', undefined, 'A']],
])('a section keeps its name when %s', (_, names, moved, to, left) => {
  const deck = deckOf(...names)
  moveSlides(deck, moved, to)
  expect(deck.slides.map(({ section }) => section)).toEqual(left)
})

// Removing the section at 0 leaves its slides nameless while B remains; removing a nameless first
// one clears all names.
test.each([
  [['A', undefined, 'B'], 2, [['A', 3]]],
  [
    ['A', undefined, 'B'],
    0,
    [
      [undefined, 2],
      ['B', 1],
    ],
  ],
  [[undefined, 'B', 'C'], 0, []],
])('of %j without the section at %d remain %j', (names, at, left) => {
  const deck = deckOf(...names)
  removeSection(deck, at)
  expect(sections(deck)).toEqual(left)
})
