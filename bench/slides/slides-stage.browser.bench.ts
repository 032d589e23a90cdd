// The stage with much on it against the stage with little, in the same window.
import { expect, test } from 'vitest'
import { h } from '../../src/shell/base/dom'
import '../../src/slides/drawing/slide.css'
import type { SlideElement } from '../../src/deck/elements'
import type { Deck } from '../../src/deck/types'
import { createStage } from '../../src/slides/stage/create-stage'
import '../../src/slides/stage/stage.css'
import { Store } from '../../src/workspace/store/documents'
import { ratio } from '../measure'
import { deckOf } from './decks'

const area = h('main', { id: 'canvasArea', tabindex: '-1', style: { width: '1200px', height: '700px' } })
document.body.append(area)
/**
 * All tests share this one stage, so whatever deck the last task opened is still on it when the
 * next begins.
 */
const stage = createStage(area)

/**
 * The same kind of deck as its counterpart without a film, so the media are the only difference
 * between the two sides of a ratio.
 */
const withFilm = (film: string): Deck => ({ ...deckOf(20, 20), media: { film } })

/** Changes the first element so often that the clock can tell. */
const changes = (deck: Deck, draw: (el: SlideElement) => void) => () => {
  // Two tasks take turns on the one stage, so each puts its own deck back if the other's is open.
  // Decks are compared by identity, which is why they are built once, outside the task.
  if (stage.deck !== deck) stage.open(deck)
  for (let turn = 0; turn < 50; turn++) {
    // Looked up anew in each turn, so that the work always goes to the element the slide holds
    // now.
    const [el] = stage.slide.els
    if (el?.type !== 'shape') return
    // The text is the number of the turn, so each turn differs from the one before and there is a
    // real change to draw.
    el.paras = [{ runs: [{ t: `${turn}` }] }]
    draw(el)
  }
}

test('redrawing one element costs the same beside 10 others and beside 300', async () => {
  const redraw = (el: SlideElement) => {
    stage.view.redraw([el])
    // With the layout that follows.
    stage.view.nodeOf(el.id)?.getBoundingClientRect()
  }
  expect(await ratio(changes(deckOf(1, 10), redraw), changes(deckOf(1, 300), redraw), 9)).toBeLessThan(1.6)
})

test('an undo step costs the same beside 100 MB of media', async () => {
  const film = `data:video/mp4;base64,${'A'.repeat(100_000_000)}`
  const change = (el: SlideElement) => stage.changed([el])
  // Both decks are made before the measuring, so building the long string isn't part of it.
  const [without, beside] = [deckOf(20, 20), withFilm(film)]
  expect(await ratio(changes(without, change), changes(beside, change), 9)).toBeLessThan(1.5)
})

test('a change is stored as fast beside a film of 60 MB', async () => {
  // Base64 holds 3 bytes in 4 characters, so 80,000,000 characters stand for 60 MB of film.
  const film = `data:video/mp4;base64,${'A'.repeat(80_000_000)}`
  // Each side keeps to one id over all its runs, and the two ids keep the decks apart until both
  // are deleted below.
  const store = (id: string, deck: Deck) => () => Store.put({ id, type: 'slides', deck })
  const [without, beside] = [deckOf(20, 20), withFilm(film)]
  expect(await ratio(store('a', without), store('b', beside), 9)).toBeLessThan(2)
  for (const id of ['a', 'b']) await Store.del(id)
})
