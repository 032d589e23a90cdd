// Decks of any size for the benchmarks.
import type { SlideElement } from '../../src/deck/elements'
import { makeSlide, newDeck } from '../../src/deck/new-slide'
import type { Deck } from '../../src/deck/types'

const shape = (at: number): SlideElement => ({
  ...{
    id: `s${at}`,
    type: 'shape',
    shape: 'ellipse',
    x: (at % 20) * 60,
    y: Math.floor(at / 20) * 45,
    w: 55,
    h: 40,
  },
  ...{ fill: '#d97706', fs: 10, paras: [{ runs: [{ t: `${at}` }] }] },
})

/** So many slides with so many shapes on each, called s0, s1 and on. */
export function deckOf(slides: number, shapes: number): Deck {
  const deck = newDeck()
  deck.slides = Array.from({ length: slides }, () => ({
    ...makeSlide(deck, 'blank'),
    els: Array.from({ length: shapes }, (_, at) => shape(at)),
  }))
  return deck
}
