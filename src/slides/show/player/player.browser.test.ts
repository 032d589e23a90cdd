/*
 * Drives a real player in a browser page and checks what can be seen after presses, steps back,
 * jumps and timers. Each test builds a small deck with play(), moves through it, and then compares
 * computed visibility in the topmost layer with the player's own position and step. Movements that
 * have to be interrupted last a minute, so a test passes in time only if the player cuts them
 * short. The host is shared, and is emptied after each test.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { h } from '../../../shell/base/dom'
import '../../drawing/slide.css'
import { makeSlide, newDeck } from '../../../deck/new-slide'
import type { Deck, Slide, SlideAnimation } from '../../../deck/types'
import { shape } from '../../testing'
import './player.css'
import { createPlayer, type PlayerOptions } from './player'

/**
 * Needs a size and a place in the document: the player scales the slide to the host, and computed
 * visibility is read from attached elements.
 */
const host = h('div', { style: 'position:relative;width:640px;height:360px' })
document.body.append(host)
afterEach(() => {
  host.replaceChildren()
  vi.restoreAllMocks()
})

const enter = (el: string, more: Partial<SlideAnimation> = {}): SlideAnimation => ({
  ...{ el, cls: 'in', fx: 'fade', dur: 60 },
  ...more,
})

/** Each slide has the shapes A and B; what is given comes on top. */
function play(slides: Partial<Slide>[], options?: PlayerOptions, media: Deck['media'] = {}) {
  const deck = { ...newDeck(), media }
  deck.slides = slides.map(more => ({
    ...makeSlide(deck, 'blank'),
    els: [shape('A', 100), shape('B', 300)],
    ...more,
  }))
  return createPlayer(host, deck, options)
}
/** What can be seen on the slide that is on top. */
const seen = () =>
  [...(host.querySelector('.play-layer:last-child')?.querySelectorAll('.el') ?? [])]
    .filter(el => getComputedStyle(el).visibility === 'visible')
    .map(el => el.textContent)
    .join('')

test('what enters waits for its press; a step back takes it away again', async () => {
  // B follows A within one press and A's exit needs another, hence two steps from three
  // animations.
  const player = play([{ anims: [enter('A'), enter('B', { start: 'after' }), enter('A', { cls: 'out' })] }])
  await player.go(0)
  expect([seen(), player.steps]).toEqual(['', 2])
  await player.next()
  expect(seen()).toBe('AB')
  await player.next()
  expect(seen()).toBe('B')
  // Going back draws the slide anew and plays the first press instantly, which brings A back.
  await player.prev()
  expect([seen(), player.step]).toEqual(['AB', 1])
  await player.prev()
  expect(seen()).toBe('')
})

test('a sound plays at its press, and the next press goes on', async () => {
  const played = vi.spyOn(HTMLMediaElement.prototype, 'play').mockResolvedValue()
  const sound = { id: 'C', type: 'media', kind: 'audio', x: 0, y: 0, w: 90, h: 90, media: 'm' } as const
  const player = play(
    [{ els: [sound], anims: [{ el: 'C', cls: 'play', fx: 'play' }] }, {}],
    {},
    { m: 'data:audio/wav;base64,' },
  )
  await player.go(0)
  expect([played.mock.calls.length, player.steps]).toEqual([0, 1])
  await player.next()
  await vi.waitFor(() => expect(played).toHaveBeenCalledOnce())
  await player.next()
  expect(player.at).toBe(1)
})

test('a press while something moves ends the whole step and no more', async () => {
  const long = { dur: 60_000 }
  const player = play([{ anims: [enter('A', long), enter('B', { start: 'after', ...long }), enter('C')] }])
  await player.go(0)
  // Left pending on purpose: the next call must find the step still playing. It then finishes A
  // and B without counting a press, so C stays away and step remains 1.
  const first = player.next()
  await player.next()
  await first
  expect([seen(), player.step]).toEqual(['AB', 1])
})

test('a press during a transition finds the slide in place, with what plays by itself', async () => {
  const slow = { tr: { t: 'push', dur: 60_000 } } as const
  const player = play([{}, { ...slow, anims: [enter('A', { start: 'with' }), enter('B')] }, slow])
  await player.go(0)
  const coming = player.next()
  // A belongs to the automatic step, which waits for the push to end. This press plays it
  // instantly, ends the push and then plays B, so step is 1 with both visible.
  await player.next()
  await coming
  expect([player.at, player.step, seen()]).toEqual([1, 1, 'AB'])
  // The push to the third slide is still under way when prev() turns round; only the layer of
  // slide 1 may remain afterwards.
  void player.next()
  await player.prev()
  expect([player.at, host.querySelectorAll('.play-layer').length]).toEqual([1, 1])
})

test('hidden slides are passed over, and shown when one jumps there; after the last comes the end', async () => {
  const onEnd = vi.fn()
  const player = play([{}, { hidden: true }, {}], { onEnd })
  await player.go(0)
  await player.next()
  expect(player.at).toBe(2)
  await player.prev()
  expect(player.at).toBe(0)
  await player.go(1)
  expect(player.at).toBe(1)
  await player.next()
  await player.next()
  expect([player.at, player.ended]).toEqual([2, true])
  await player.next()
  // The first press past the last slide reports false, the one after it true. Going back from the
  // end then only clears ended and stays on slide 2.
  expect(onEnd.mock.calls).toEqual([[false], [true]])
  await player.prev()
  expect([player.at, player.ended]).toEqual([2, false])
})

test('a slide with a time goes on by itself, step by step', async () => {
  // The timer has to run twice: once to play A, and once more to leave the slide when no press is
  // left.
  const player = play([{ tr: { t: 'cut', after: 0 }, anims: [enter('A')] }, {}])
  await player.go(0)
  await vi.waitFor(() => expect(player.at).toBe(1))
})

test('who wants no motion sees the same without any', async () => {
  vi.spyOn(window, 'matchMedia').mockReturnValue({ matches: true } as MediaQueryList)
  const animate = vi.spyOn(Element.prototype, 'animate')
  const player = play([{}, { tr: { t: 'zoom' }, anims: [enter('A', { fx: 'fly', dur: 60_000 })] }])
  await player.go(0)
  await player.next()
  await player.next()
  expect(seen()).toBe('AB')
  // Calls with an empty list of keyframes move nothing, so they are allowed.
  expect(animate.mock.calls.filter(([frames]) => (frames as Keyframe[]).length > 0)).toEqual([])
})

test('nothing of a turned element is lost while it moves, and a wipe shows all that reaches out of its box', async () => {
  const animate = vi.spyOn(Element.prototype, 'animate')
  const els = [shape('A', 100, { rot: 30, shape: 'wedgeRectCallout' })]
  const player = play([{ els, anims: [enter('A', { fx: 'wipe', dir: 'b' })] }])
  await player.go(0)
  await player.next()
  const [frames] = animate.mock.calls[0] as [Keyframe[]]
  // A transform keyframe would replace the element's own transform for as long as it runs.
  expect(frames.some(frame => 'transform' in frame)).toBe(false)
  const sides =
    String(frames[1]?.clipPath)
      .match(/-[\d.]+px/g)
      ?.map(Number.parseFloat) ?? []
  // Negative insets let the clip reach beyond the box. Without any, Math.min of nothing is
  // Infinity and the test fails.
  expect(Math.min(...sides)).toBeLessThan(-10)
})
