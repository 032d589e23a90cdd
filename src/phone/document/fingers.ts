// One finger on a document that is read on a phone: a swipe turns the page, two taps come closer or go back.

import { haptic } from '../../shell/input/haptics'
import { isPhone, isReading } from '../../shell/input/phone-layout'
import type { Pinch } from '../../shell/input/pinch'
import type { Pages } from './pages'
import type { DocumentView, Point } from './view'

const TAP = { time: 300, move: 10 }
const SECOND_TAP = { time: 330, move: 40 }
/**
 * A swipe must go more than slope times as far sideways as up or down; times here are in ms and
 * distances in px.
 */
const SWIPE = { time: 450, move: 70, slope: 2 }
const AFTER_PINCH = 250
/** These answer taps by themselves. */
const ANSWERS = '.hf-layer, .fn-ref, .en-ref, .toc, .side-pane'

interface Touched extends Point {
  time: number
  /** How far the area was scrolled sideways. */
  scrolled: number
  moved: boolean
}

export function startFingers(view: DocumentView, pages: Pages, pinch: Pinch): void {
  const { docArea: area, editor } = view.hooks
  let start: Touched | undefined
  let lastTap: (Point & { time: number }) | undefined

  area.addEventListener(
    'touchstart',
    event => {
      const [finger, second] = event.touches
      // Only a lone finger that nothing else has claimed begins a gesture. A second finger comes
      // through here too and drops the one under way.
      start =
        finger && !second && !event.defaultPrevented
          ? {
              x: finger.clientX,
              y: finger.clientY,
              time: event.timeStamp,
              scrolled: area.scrollLeft,
              moved: false,
            }
          : undefined
    },
    { passive: true },
  )
  area.addEventListener(
    'touchmove',
    event => {
      const [finger, second] = event.touches
      if (!start || !finger) return
      // Once dropped, the gesture stays dropped until the next touchstart. In the same way moved
      // stays true when the finger returns to where it began, so that is no tap.
      if (second || event.defaultPrevented) start = undefined
      else if (Math.hypot(finger.clientX - start.x, finger.clientY - start.y) > TAP.move) start.moved = true
    },
    { passive: true },
  )
  area.addEventListener('touchcancel', () => {
    start = undefined
  })
  area.addEventListener('touchend', event => {
    const from = start
    start = undefined
    const [finger] = event.changedTouches
    // lastEnd is compared with Date.now, while the touches are timed by event.timeStamp; the two
    // clocks must not be mixed.
    const pinched = pinch.active || Date.now() - pinch.lastEnd < AFTER_PINCH
    if (!from || !finger || event.touches.length > 0 || pinched) return
    const tap = { x: finger.clientX, y: finger.clientY, time: event.timeStamp }
    // The earlier tap is forgotten before the tests, so a swipe or a long touch in between breaks
    // the pair, and a third quick tap counts as a first one.
    const before = lastTap
    lastTap = undefined
    if (from.moved) return turn(from, tap)
    if (tap.time - from.time > TAP.time) return
    const again =
      before &&
      tap.time - before.time < SECOND_TAP.time &&
      Math.hypot(tap.x - before.x, tap.y - before.y) < SECOND_TAP.move
    if (!again) lastTap = tap
    else if (event.target instanceof Element && zoomsAt(event.target)) {
      // This keeps the browser from making a click of the second tap, which is why this listener,
      // unlike those above, isn't passive.
      event.preventDefault()
      haptic('tick')
      comeCloser(tap)
    }
  })

  /** While the text is edited, two taps select a word. */
  const zoomsAt = (target: Element) =>
    isPhone() && !target.closest(ANSWERS) && (isReading() || !editor.contains(target))

  function turn(from: Touched, to: Point & { time: number }): void {
    const [dx, dy] = [to.x - from.x, to.y - from.y]
    // In 200 ms, 120 px sideways and 40 px down is a swipe, as 120 exceeds both 70 and 2 × 40.
    // With 70 px down it isn't, as 120 is less than 140.
    const isSwipe =
      to.time - from.time < SWIPE.time &&
      Math.abs(dx) > SWIPE.move &&
      Math.abs(dx) > SWIPE.slope * Math.abs(dy)
    // On a page wider than the area the finger scrolls sideways instead of turning pages; 8 px of
    // excess are overlooked.
    const isWhole = area.scrollWidth <= area.clientWidth + 8 && area.scrollLeft === from.scrolled
    if (isSwipe && isWhole && isPhone() && !view.flows && getSelection()?.isCollapsed !== false)
      pages.goTo(pages.current + (dx < 0 ? 1 : -1))
  }

  function comeCloser(point: Point): void {
    const { fittingZoom } = view
    if (view.flows) view.setTextZoom(view.textZoom > 1.05 ? 1 : 1.5)
    else if (!view.fits) {
      // zoomAt goes first because it holds the tapped point in place, which fit alone doesn't do;
      // fit then marks the page as following the screen's width.
      view.zoomAt(fittingZoom, point)
      // A page fitted at 0.46 goes to its true size. One fitted at 0.98 would hardly change by
      // that, so it goes to about 1.57.
      view.fit()
    } else view.zoomAt(fittingZoom < 0.95 ? 1 : 1.6 * fittingZoom, point)
  }
}
