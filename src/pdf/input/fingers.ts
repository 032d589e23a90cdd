// Fingers on the pages: two zoom, one swipes through pages or taps twice to come closer. A tool that draws or places
// something says so with a class on the area, and then has the finger for itself.

import { need } from '../../shell/base/dom'
import { isPhone, isReading } from '../../shell/input/phone-layout'
import { pinchZoom } from '../../shell/input/pinch'
import type { PdfScreen } from '../screen/screen'
import { zoomOf } from '../view/view-commands'

interface Touch {
  x: number
  y: number
  time: number
  /** How far the pages were scrolled sideways. */
  scroll: number
}

/**
 * Milliseconds, and pixels between putting the finger down and lifting it.
 */
const TAP = { time: 300, move: 12 }
/**
 * Counted from the first tap to the second, which may land less exactly than one finger stays in
 * place.
 */
const SECOND_TAP = { time: 350, move: 40 }
/**
 * A share of the window's width: at 400 pixels, taps left of 88 or right of 312 are at the edge.
 */
const EDGE = 0.22

export function startFingers(screen: PdfScreen): void {
  const { area, view } = screen
  const isDrawing = () => area.classList.contains('tool-draw')
  const isPlacing = () => area.classList.contains('tool-place')

  const pinch = pinchZoom({
    area,
    content: need('.pdf-pages', area),
    get: () => zoomOf(screen),
    // After zooming around `from`, the pages are scrolled by the way from there to `to`, so they
    // follow the fingers.
    set(zoom, from, to) {
      view.setZoom(zoom, from)
      area.scrollLeft += from.x - to.x
      area.scrollTop += from.y - to.y
      return true
    },
    min: 0.25,
    max: 6,
  })

  // Set only while a single finger is down and no drawing tool is in hand.
  let start: Touch | undefined
  let lastTap: Touch | undefined

  area.addEventListener(
    'touchstart',
    ({ touches: [finger, second] }) => {
      // A second finger clears it, so the end of a pinch is not taken for a tap or a swipe.
      start =
        finger && !second && !isDrawing()
          ? { x: finger.clientX, y: finger.clientY, time: performance.now(), scroll: area.scrollLeft }
          : undefined
    },
    { passive: true },
  )
  area.addEventListener('touchcancel', () => {
    start = undefined
  })
  area.addEventListener('touchend', event => {
    const [finger] = event.changedTouches
    const from = start
    // Cleared before the checks, so that no later end can use an old start.
    start = undefined
    if (!from || !finger || event.touches.length > 0 || pinch.active || hasSelection()) return
    const [dx, dy] = [finger.clientX - from.x, finger.clientY - from.y]
    const took = performance.now() - from.time
    const isTap = took <= TAP.time && Math.hypot(dx, dy) <= TAP.move
    // A touch of 200 ms that moved 5 pixels is a tap. One that moved further is tried as a swipe
    // if it took less than 600 ms.
    const taken = isTap
      ? tapped(event, { ...from, x: finger.clientX, y: finger.clientY, time: performance.now() })
      : took < 600 && swiped(dx, dy, from)
    // Keeps the browser from making a click out of a touch that was used here.
    if (taken && event.cancelable) event.preventDefault()
  })

  function tapped({ target }: Event, tap: Touch): boolean {
    const before = lastTap
    // Forgotten first, so a tap that leaves early below also breaks the pair, and a third tap
    // after a pair starts a new one.
    lastTap = undefined
    if (isPlacing() || (target instanceof Element && target.closest('.marks'))) return false
    const onControl = target instanceof Element && target.closest('a, button, .annotationLayer section')
    const side = tap.x < innerWidth * EDGE ? -1 : tap.x > innerWidth * (1 - EDGE) ? 1 : 0
    // While reading, a tap near an edge turns the page at once and does not wait for a second.
    // Links, buttons and form fields keep their taps.
    if (isReading() && side && !onControl) {
      view.goTo(view.current + side)
      return true
    }
    // Somebody who fills in a form taps twice to place the caret or to take a word.
    if (onControl && !isReading()) return false
    const isSecond =
      before &&
      tap.time - before.time < SECOND_TAP.time &&
      Math.hypot(tap.x - before.x, tap.y - before.y) < SECOND_TAP.move
    // A first tap is only remembered. False is returned for it, so the browser still makes its
    // click.
    if (!isSecond) lastTap = tap
    else if (zoomOf(screen) > 1.6 || view.zoom === 'page') view.setZoom('width', tap)
    else view.setZoom(2, tap)
    return Boolean(isSecond)
  }

  function swiped(dx: number, dy: number, from: Touch): boolean {
    // A finger that scrolled a wide page sideways was looking around, so it turns no page.
    const fits = area.scrollWidth <= area.clientWidth + 2 || area.scrollLeft === from.scroll
    if (!(view.isSingle || isReading()) || !fits) return false
    // The way must be longer than 60 pixels and clearly sideways: 100 across with 70 down fails,
    // as 1.5 times 70 is 105.
    if (Math.abs(dx) <= 60 || Math.abs(dx) <= 1.5 * Math.abs(dy)) return false
    view.goTo(view.current + (dx < 0 ? 1 : -1))
    return true
  }

  /** Where one is, while one scrolls on a phone. */
  const pill = need('#pagePill')
  // Each new page starts the 1200 ms again, so the pill stays while one keeps scrolling.
  let timer = 0
  screen.on('page', () => {
    if (!isPhone()) return
    pill.textContent = `${view.current} / ${view.pages.length}`
    pill.classList.add('on')
    clearTimeout(timer)
    timer = window.setTimeout(() => pill.classList.remove('on'), 1200)
  })
}

/**
 * Without a selection object the comparison gives false as well.
 */
const hasSelection = (): boolean => getSelection()?.isCollapsed === false
