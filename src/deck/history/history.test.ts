/*
 * Drives the undo history of a three-slide deck the way an editor would: change the deck in place,
 * record it with push() or later(), then step through the states and look at the notes. The
 * history reads deck and position through two functions, and reset() has to come first to record
 * the state that everything goes back to. Time is faked, so the pause after typing passes only
 * when a test advances it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { makeSlide, newDeck } from '../new-slide'
import { createHistory } from './history'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

function editor() {
  const deck = newDeck()
  deck.slides.push(makeSlide(deck, 'content'), makeSlide(deck, 'blank'))
  // The history gets this very object each time it asks, so tests move the user by changing it in
  // place.
  const position = { cur: 0, sel: [] as string[] }
  const history = createHistory(
    () => deck,
    () => position,
  )
  history.reset()
  // The slide is looked up at each call, since undo puts new slide objects into the deck and an
  // older reference would no longer belong to it.
  const write = (notes: string, at = 0) => Object.assign(deck.slides[at] ?? {}, { notes })
  return { deck, position, history, write, notes: () => deck.slides.map(slide => slide.notes).join('|') }
}

test('a change is undone and redone, and only its slide is replaced', () => {
  const { deck, history, write, notes } = editor()
  const [first, second] = deck.slides
  write('bir')
  history.push()
  const restored = history.undo()
  expect(restored).toMatchObject({ allChanged: false, sizeChanged: false, slides: [deck.slides[0]] })
  expect(deck.slides[0]).not.toBe(first)
  expect(deck.slides[1]).toBe(second)
  history.redo()
  expect(notes()).toBe('bir||')
  expect(history.redo()).toBeUndefined()
})

test('what changed on a slide that was not named is a step of its own, and not lost', () => {
  const { deck, history, write, notes } = editor()
  write('bir')
  write('ikki', 1)
  history.push(deck.slides.slice(0, 1))
  // The change that wasn't named is the later step, so the first undo takes back 'ikki' and the
  // second 'bir'. The functions are called without their object and must not rely on `this`.
  const states = [history.undo, history.undo, history.redo, history.redo].map(go => go() && notes())
  expect(states).toEqual(['bir||', '||', 'bir||', 'bir|ikki|'])
})

test('typing is one step for each burst, also when undo comes before its pause ends', () => {
  const { history, write, notes } = editor()
  for (const text of ['s', 'sa', 'salom']) {
    write(text)
    history.later()
    vi.advanceTimersByTime(200)
  }
  // Gaps of 200 ms keep a burst open; 800 ms after its last change it has become a step. The next
  // burst is still waiting when undo comes, so undo records it first and then takes it back.
  vi.advanceTimersByTime(600)
  write('salom dunyo')
  history.later()
  history.undo()
  expect(notes()).toBe('salom||')
  history.undo()
  expect(notes()).toBe('||')
  history.redo()
  history.redo()
  expect(notes()).toBe('salom dunyo||')
})

test('a new change ends what could be redone; no change adds no step', () => {
  const { history, write, notes } = editor()
  for (const text of ['1', '2', '3']) {
    write(text)
    history.push()
    // Nothing has changed since the push before, so this one must not add a state; otherwise the
    // two undos below would not reach '1'.
    history.push()
  }
  history.undo()
  history.undo()
  write('4')
  history.push()
  expect([history.redo(), notes()]).toEqual([undefined, '4||'])
  history.undo()
  expect(notes()).toBe('1||')
})

test('the last 79 of 85 changes can be undone', () => {
  const { history, write, notes } = editor()
  for (let change = 1; change <= 85; change++) {
    write(String(change))
    history.push()
  }
  let steps = 0
  while (history.undo()) steps++
  // The state from reset and 85 changes make 86 states, of which the last 80 are kept. The oldest
  // of them is '6', and 79 steps lead back to it.
  expect([steps, notes()]).toEqual([79, '6||'])
})

test('theme, size and master go back with the deck, media stay', () => {
  const { deck, history } = editor()
  // A copy, so that the master and the first slide don't share one element.
  const title = structuredClone(deck.slides[0]?.els[0])
  deck.media.m = 'data:image/png,1'
  Object.assign(deck, { size: '4:3', theme: 'tun', master: { els: [title] } })
  history.push()
  expect(history.undo()).toMatchObject({ sizeChanged: true, allChanged: true })
  expect(deck).toMatchObject({ size: '16:9', theme: 'toza', media: { m: 'data:image/png,1' } })
  expect(deck).not.toHaveProperty('master')
  history.redo()
  expect(deck).toMatchObject({ size: '4:3', master: { els: [title] } })
})

test('the user is led back to the slide and the elements of the state', () => {
  const { deck, position, history, write } = editor()
  Object.assign(position, { cur: 1, sel: deck.slides[1]?.els.map(({ id }) => id) })
  write('a', 1)
  history.push()
  position.cur = 2
  deck.slides.splice(2, 1)
  history.push()
  // The position was set to 2 without moved(), so undo answers with the place and selection
  // recorded at the push before the slide was removed.
  expect(history.undo()).toMatchObject({ cur: 1, sel: deck.slides[1]?.els.map(({ id }) => id) })
  expect(deck.slides).toHaveLength(3)
})

test('undo and redo lead to the slides where the changes were made', () => {
  const { position, history, write } = editor()
  const go = (cur: number) => {
    position.cur = cur
    history.moved()
  }
  go(1)
  write('bir', 1)
  history.push()
  go(0)
  write('ikki', 0)
  history.push()
  go(2)
  // The move to slide 2 made no change and leads nowhere. Undo goes to where the change it takes
  // back was made, 0 and then 1; redo goes to where the change it brings back was made, 1 and then
  // 0.
  expect([history.undo()?.cur, history.undo()?.cur, history.redo()?.cur, history.redo()?.cur]).toEqual([
    0, 1, 1, 0,
  ])
})
