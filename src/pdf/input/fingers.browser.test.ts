/*
 * Plays touches on a document of three empty pages and looks at the current page and the zoom
 * afterwards. `threePages` opens the screen and returns `move`, which sends a start and an end at
 * once, so each gesture counts as quick. With equal x values `move` is a tap, otherwise a swipe.
 */
import { expect, test } from 'vitest'
import { h } from '../../shell/base/dom'
import { emptyPages, openScreen } from '../testing'
import { zoomOf } from '../view/view-commands'
import { startFingers } from './fingers'

async function threePages() {
  const screen = await openScreen(await emptyPages(3))
  // `startFingers` looks for this element at once, so it has to be there first.
  document.body.append(h('div', { id: 'pagePill' }))
  startFingers(screen)
  const { area } = screen
  const touch = (type: 'start' | 'end', x: number, y: number) => {
    const finger = new Touch({ identifier: 1, target: area, clientX: x, clientY: y })
    const touches = type === 'start' ? [finger] : []
    const event = { touches, changedTouches: [finger], bubbles: true, cancelable: true }
    area.dispatchEvent(new TouchEvent(`touch${type}`, event))
  }
  const move = (from: number, to: number, y = 0) => {
    touch('start', from, 200)
    touch('end', to, 200 + y)
  }
  return { screen, move }
}

test('a swipe turns pages that are shown one by one, unless a tool has the finger', async () => {
  const { screen, move } = await threePages()
  const { area, view } = screen
  move(300, 100)
  expect(view.current).toBe(1)
  view.setSingle(true)
  const pages: number[] = []
  // The first swipe goes on to page 2. The next is too steep (200 against 1.5 times 150), the
  // third too short with 40, and the last goes back.
  for (const [from, to, y] of [
    [300, 100, 0],
    [300, 100, 150],
    [300, 260, 0],
    [100, 300, 0],
  ] as const) {
    move(from, to, y)
    pages.push(view.current)
  }
  area.classList.add('tool-draw')
  move(300, 100)
  expect([...pages, view.current]).toEqual([2, 2, 2, 1, 1])
})

test('two quick taps come closer, two more go back to the width', async () => {
  const { screen, move } = await threePages()
  const tapTwice = () => {
    move(200, 200)
    move(204, 204)
  }
  tapTwice()
  expect(zoomOf(screen)).toBe(2)
  tapTwice()
  expect(screen.view.zoom).toBe('width')
  // These taps lie 200 pixels apart, too far for a pair.
  move(200, 200)
  move(400, 400)
  expect(screen.view.zoom).toBe('width')
})
