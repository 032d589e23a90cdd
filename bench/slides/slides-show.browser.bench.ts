// The show moves by itself, points without drawing slides, and pictures cost one surface however many there are.
import { expect, test, vi } from 'vitest'
import { $, $$ } from '../../src/shell/base/dom'
import '../../src/slides/drawing/slide.css'
import type { Deck, SlideAnimation } from '../../src/deck/types'
import { createPainter } from '../../src/slides/paper/pictures/slide-picture'
import '../../src/slides/show/player/player.css'
import { runShow } from '../../src/slides/show/run-show'
import '../../src/slides/show/show.css'
import { ratio } from '../measure'
import { deckOf } from './decks'

/**
 * Each frame is asked for only after the one before has come, so `count` frames really pass.
 */
const frames = async (count: number) => {
  for (let at = 0; at < count; at++) await new Promise(requestAnimationFrame)
}
/** Changes of the drawn slide while the work goes on. */
async function changesOfSlide(work: () => unknown): Promise<number> {
  // The observer reports after the running code, in batches, so the sum is built from two sources:
  // the batches already delivered and those still waiting at the end.
  let changes = 0
  const watcher = new MutationObserver(records => {
    changes += records.length
  })
  watcher.observe($('.play-frame') as HTMLElement, {
    ...{ subtree: true, childList: true, attributes: true, characterData: true },
  })
  await work()
  // Records not yet delivered would be lost with `disconnect`, so they are taken and counted
  // first.
  changes += watcher.takeRecords().length
  watcher.disconnect()
  return changes
}

test('no script runs between the first and the last frame of an animation', async () => {
  // Only the first animation waits for a click and the other two run with it, so a single `next`
  // sets off all three. At 5,000 ms they far outlast the 500 ms that are watched.
  const anims = [0, 1, 2].map(
    (at): SlideAnimation => ({ el: `s${at}`, cls: 'in', fx: 'fly', dur: 5000, start: at ? 'with' : 'click' }),
  )
  const deck = deckOf(1, 20)
  for (const slide of deck.slides) slide.anims = anims
  const show = runShow({ deck, at: 0 })
  await frames(2)
  show.act('next')
  await frames(2)
  // The spies come two frames after the start, so what the show calls to set the animation going
  // isn't counted.
  const asked = vi.spyOn(window, 'requestAnimationFrame')
  const timers = vi.spyOn(window, 'setTimeout')
  // This timer is made under the spy and is the single `setTimeout` call that the expected `[0,
  // 1]` allows.
  const wait = new Promise(resolve => setTimeout(resolve, 500))
  expect(await changesOfSlide(() => wait)).toBe(0)
  expect([asked.mock.calls.length, timers.mock.calls.length]).toEqual([0, 1])
  vi.restoreAllMocks()
  show.stop()
})

test('a laser move draws neither the slide nor the ink, and costs the same on a full slide', async () => {
  // Gives back a function, so that `Array.from` below runs a new show for each measurement of the
  // same deck.
  const moves = (deck: Deck) => () => {
    const show = runShow({ deck, at: 0 })
    $('[data-tool=laser]')?.click()
    const stage = $('.show-stage') as HTMLElement
    // Asking for a box forces the layout of the new show now, before the clock starts.
    stage.getBoundingClientRect()
    const start = performance.now()
    for (let at = 0; at < 300; at++) {
      stage.dispatchEvent(new PointerEvent('pointermove', { clientX: 100 + at, clientY: 200 }))
      // Forces the layout after each move, so that its cost falls inside the loop and not in a
      // later frame that the clock doesn't see.
      stage.getBoundingClientRect()
    }
    const ms = performance.now() - start
    show.stop()
    return ms
  }
  // The least of seven runs is the one least disturbed by other work of the machine.
  const fastest = (deck: Deck) => Math.min(...Array.from({ length: 7 }, moves(deck)))
  const [few, many] = [fastest(deckOf(1, 10)), fastest(deckOf(1, 300))]
  console.log(`300 moves: ${few.toFixed(2)} ms beside 10 shapes, ${many.toFixed(2)} ms beside 300`)
  expect(many / few).toBeLessThan(1.6)

  const show = runShow({ deck: deckOf(1, 20), at: 0 })
  $('[data-tool=laser]')?.click()
  // What the show draws on opening has two frames to pass before the counting begins.
  await frames(2)
  // A spy on the prototype catches every 2D canvas of the page, whichever one the ink is on.
  const ink = vi.spyOn(CanvasRenderingContext2D.prototype, 'clearRect')
  const drawn = await changesOfSlide(() => {
    for (let at = 0; at < 50; at++)
      $('.show-stage')?.dispatchEvent(new PointerEvent('pointermove', { clientX: at, clientY: at }))
  })
  expect([drawn, ink.mock.calls.length]).toEqual([0, 0])
  vi.restoreAllMocks()
  show.stop()
})

test('100 slides become pictures on one surface, in time that grows with their number', async () => {
  // Every canvas made through `createElement` is counted, so a painter that took a new one for
  // each slide would show 100 calls instead of one.
  const made = vi.spyOn(document, 'createElement')
  const paint = (deck: Deck) => async () => {
    const painter = createPainter(deck)
    // One picture at a time: the next slide waits until the last one is finished.
    for (const slide of deck.slides) await painter.png(slide)
    painter.close()
  }
  await paint(deckOf(100, 5))()
  expect(made.mock.calls.filter(([name]) => String(name) === 'canvas')).toHaveLength(1)
  vi.restoreAllMocks()
  // After `close` neither a canvas nor a place for pictures may remain in the document.
  expect($$('canvas, .picture-place')).toEqual([])
  // Twice the slides take about 2 times as long if the time grows with their number and 4 times if
  // it grows with its square.
  expect(await ratio(paint(deckOf(15, 5)), paint(deckOf(30, 5)), 7)).toBeLessThan(2.3)
})
