/*
 * Tests the vibration spacing, the long press and the pinch with synthetic touches on a faked
 * clock. Before each test a mock takes the place of the phone's vibration plugin, so that
 * vibrations can be counted. The tests send touches, move the clock on and then read the mock
 * calls, the styles and the scroll position.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { publish } from '../base/publish'
import { haptic } from './haptics'
import { longPress } from './long-press'
import { type PinchOptions, pinchZoom } from './pinch'

const buzz = vi.fn(async () => {})
let start = Date.now()
beforeEach(() => {
  vi.useFakeTimers({
    toFake: ['Date', 'setTimeout', 'clearTimeout', 'requestAnimationFrame', 'cancelAnimationFrame'],
  })
  // Each test well after the last one: vibrations keep a distance.
  vi.setSystemTime((start += 60_000))
  buzz.mockClear()
  publish({ Capacitor: { isNativePlatform: () => true, Plugins: { KelvaraUi: { haptic: buzz } } } })
})
afterEach(() => {
  // What is still scheduled runs out while the clock is faked, before the real timers return.
  vi.advanceTimersByTime(1000)
  vi.useRealTimers()
  publish({ Capacitor: undefined })
  document.body.replaceChildren()
})

type Finger = readonly [x: number, y: number]

/**
 * Only `touches` is filled, the list that the handlers read. It holds the fingers still down, so
 * an "end" without fingers means that the last one was lifted.
 */
function touch(target: Element, type: string, ...fingers: Finger[]): TouchEvent {
  const touches = fingers.map(
    ([clientX, clientY], identifier) => new Touch({ identifier, target, clientX, clientY }),
  )
  const event = new TouchEvent(`touch${type}`, { touches, bubbles: true, cancelable: true })
  target.dispatchEvent(event)
  return event
}

test('vibrations closer than 40 ms are one', () => {
  haptic()
  vi.advanceTimersByTime(30)
  haptic('press')
  vi.advanceTimersByTime(30)
  haptic('confirm')
  // The distance counts from the last vibration that went out. The press at 30 ms is dropped and
  // leaves that time alone, so the confirm comes 60 ms after the tick and passes.
  expect(buzz.mock.calls).toEqual([[{ type: 'tick' }], [{ type: 'confirm' }]])
})

// The tolerance is 10 px inclusive: a move from 100 to 110 keeps the timer, one to 111 cancels it.
test.each([
  ['a finger that drifts a little', [[110, 100]], true],
  ['a finger that moves away', [[111, 100]], false],
  [
    'a second finger',
    [
      [100, 100],
      [200, 200],
    ],
    false,
  ],
] as const)('long press: %s', (_, then, fires) => {
  const element = document.body.appendChild(document.createElement('div'))
  const callback = vi.fn()
  const press = longPress(element, callback)
  touch(element, 'start', [100, 100])
  vi.advanceTimersByTime(200)
  touch(element, then.length === 1 ? 'move' : 'start', ...then)
  // 200 + 279 = 479 ms, one short of the default delay of 480; a small move does not start the
  // wait again.
  vi.advanceTimersByTime(279)
  expect(callback).not.toHaveBeenCalled()
  vi.advanceTimersByTime(1)
  expect([callback.mock.calls.length, press.fired]).toEqual([fires ? 1 : 0, fires])
  expect(touch(element, 'end').defaultPrevented).toBe(fires)
})

/** A page of 1000 × 2000 px in a window of 400 × 400, scrolled to its middle, that is laid out by its width. */
function zoomable(options: Partial<PinchOptions> = {}) {
  document.body.innerHTML =
    '<div style="position:fixed;left:0;top:0;width:400px;height:400px;overflow:auto"><div></div></div>'
  const area = document.body.firstElementChild as HTMLElement
  const content = area.firstElementChild as HTMLElement
  let zoom = 1
  const set = vi.fn((wanted: number) => {
    zoom = wanted
    content.style.width = `${1000 * zoom}px`
    content.style.height = `${2000 * zoom}px`
  })
  set(1)
  set.mockClear()
  area.scrollTo(300, 800)
  const before = area.outerHTML
  // The wrapper passes the zoom alone, so the recorded calls hold no points. It answers undefined,
  // which leaves the scrolling to the pinch; a `set` in the options replaces it.
  const pinch = pinchZoom({ area, content, get: () => zoom, set: wanted => set(wanted), ...options })
  return { area, content, set, pinch, before }
}

test('two fingers scale the picture only; one layout follows, with the same point under them', () => {
  const { area, content, set, pinch } = zoomable()
  touch(area, 'start', [100, 200], [200, 200])
  const move = touch(area, 'move', [90, 200], [240, 200])
  vi.advanceTimersByTime(20)
  expect([move.defaultPrevented, pinch.active, set.mock.calls.length]).toEqual([true, true, 0])
  // The fingers went from 100 to 150 px apart and their middle from 150 to 165. The shift is 15 +
  // 450 × (1 - 1.5) = -210, which moves the left edge from -300 to -510, and -510 + 675 = 165.
  const box = content.getBoundingClientRect()
  // The point of the page that was between the fingers: 300 + 150 across, 800 + 200 down.
  expect([box.left + 450 * 1.5, box.top + 1000 * 1.5]).toEqual([165, 200])

  touch(area, 'end', [90, 200])
  expect(set.mock.calls).toEqual([[1.5]])
  expect([area.scrollLeft, area.scrollTop]).toEqual([450 * 1.5 - 165, 1000 * 1.5 - 200])
  expect([content.style.transform, area.style.overflow, area.children.length, pinch.active]).toEqual([
    '',
    'auto',
    1,
    false,
  ])
  expect(touch(area, 'move', [0, 0], [9, 9]).defaultPrevented).toBe(false)
})

test('a page that places itself is told where the fingers began and ended', () => {
  const set = vi.fn(() => true)
  const { area } = zoomable({ set })
  touch(area, 'start', [100, 200], [200, 200])
  touch(area, 'move', [90, 220], [240, 220])
  touch(area, 'end')
  // 150 / 100 px gives 1.5. The answer true means that the page has scrolled itself, so the
  // position stays at 300, 800.
  expect(set.mock.calls).toEqual([[1.5, { x: 150, y: 200 }, { x: 165, y: 220 }]])
  expect([area.scrollLeft, area.scrollTop]).toEqual([300, 800])
})

test('the zoom stops at its limit with one tick, and a tremble changes nothing', () => {
  const { area, set } = zoomable({ max: () => 1.2 })
  touch(area, 'start', [100, 200], [200, 200])
  touch(area, 'move', [100, 200], [300, 200])
  // Longer than the 40 ms spacing, so a second tick would be counted. The fingers now ask for 2.9
  // instead of 2, but both are held to 1.2 and the scale stays the same.
  vi.advanceTimersByTime(50)
  touch(area, 'move', [100, 200], [390, 200])
  touch(area, 'end')
  expect([buzz.mock.calls.length, set.mock.calls]).toEqual([1, [[1.2]]])
  touch(area, 'start', [100, 200], [200, 200])
  // 1.2 × 1.003 is held to 1.2 again, so the difference is zero and no layout follows.
  touch(area, 'move', [100, 200], [200.3, 200])
  touch(area, 'end')
  expect(set).toHaveBeenCalledOnce()
})
