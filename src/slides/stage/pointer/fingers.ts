// Fingers on the slide: two zoom, two taps come closer, a swipe turns to the next slide. In the phone's view mode the
// sides of the screen turn slides too.

import { $ } from '../../../shell/base/dom'
import { haptic } from '../../../shell/input/haptics'
import { LEGIBLE, letterSize } from '../../../shell/input/legible'
import { isPhone, isReading } from '../../../shell/input/phone-layout'
import { pinchZoom } from '../../../shell/input/pinch'
import { showZoom } from '../../../shell/input/zoom-pill'
import type { Stage } from '../stage'

interface Touch {
  x: number
  y: number
  /** In ms. */
  time: number
}

const TAP = { time: 300, move: 10 }
const SECOND_TAP = { time: 330, move: 40 }
const SWIPE = { time: 600, move: 60, slope: 1.5 }
/** The part of the screen at each side that turns slides. */
const EDGE = 0.22
/** A tap right after a pinch is a finger that came off late. */
const AFTER_PINCH = 250
/** This near to the fitting size the slide fits again. */
const NEARLY = 0.03
const KEYBOARD_COMES = 150

export function startFingers(stage: Stage): void {
  const { view, hooks } = stage
  const { area } = view
  const content = $('#stageWrap', area)
  if (!content) return
  const pinch = pinchZoom({
    area,
    content,
    get: () => view.zoom,
    set: zoom => (Math.abs(zoom - view.fitting) < NEARLY ? view.fit() : view.setZoom(zoom)),
    min: 0.2,
    max: 4,
  })

  let start: Touch | undefined
  let lastTap: Touch | undefined
  area.addEventListener(
    'touchstart',
    ({ touches: [finger, second], target, timeStamp }) => {
      const onElement = target instanceof Element && target.closest('.el:not(.mst, .ftr), .sel-frame')
      const ours = finger && !second && !hooks.editing() && (isReading() || !onElement)
      start = ours ? { x: finger.clientX, y: finger.clientY, time: timeStamp } : undefined
    },
    { passive: true },
  )
  area.addEventListener('touchend', event => {
    const [finger] = event.changedTouches
    const from = start
    start = undefined
    if (!from || !finger || event.touches.length > 0) return
    const tap = { x: finger.clientX, y: finger.clientY, time: event.timeStamp }
    const [dx, dy, took] = [tap.x - from.x, tap.y - from.y, tap.time - from.time]
    if (Math.hypot(dx, dy) < TAP.move && took < TAP.time) tapped(event, tap)
    else if (
      took < SWIPE.time &&
      Math.abs(dx) >= SWIPE.move &&
      Math.abs(dx) >= SWIPE.slope * Math.abs(dy) &&
      isWhole()
    )
      turn(dx < 0 ? 1 : -1)
  })

  /** Otherwise a finger moves the slide under the window. */
  const isWhole = () => area.scrollWidth <= area.clientWidth + 4
  function turn(step: 1 | -1): void {
    const before = stage.cur
    stage.goTo(before + step)
    if (stage.cur !== before) haptic('tick')
  }

  function tapped(event: TouchEvent, tap: Touch): void {
    if (pinch.active || Date.now() - pinch.lastEnd < AFTER_PINCH) return
    const before = lastTap
    lastTap = undefined
    const side = tap.x < innerWidth * EDGE ? -1 : tap.x > innerWidth * (1 - EDGE) ? 1 : 0
    const plays = event.target instanceof Element && event.target.closest('a, video, audio')
    if (isReading() && side && isWhole() && !plays) turn(side)
    else if (
      before &&
      tap.time - before.time < SECOND_TAP.time &&
      Math.hypot(tap.x - before.x, tap.y - before.y) < SECOND_TAP.move
    ) {
      event.preventDefault()
      comeCloser(tap)
    } else lastTap = tap
  }

  /** Or back; the point under the finger stays there. */
  function comeCloser({ x, y }: Touch): void {
    const at = view.toSlide({ clientX: x, clientY: y })
    if (view.fits) view.setZoom(Math.max(1, 1.8 * view.fitting))
    else view.fit()
    const { left, top } = view.box.getBoundingClientRect()
    area.scrollLeft += left + at.x * view.zoom - x
    area.scrollTop += top + at.y * view.zoom - y
    showZoom(view.zoom)
    haptic('tick')
  }

  /** Letters come as large as one can read while writing, and go back with the keyboard. */
  let isEnlarged = false
  function makeLegible(node: HTMLElement): void {
    const text = node.querySelector('p, li, td') ?? node
    const size = letterSize(text)
    if (!isPhone() || size * view.zoom >= LEGIBLE) return
    isEnlarged ||= view.fits
    view.setZoom(LEGIBLE / size)
    const { left } = node.getBoundingClientRect()
    area.scrollLeft += left - area.getBoundingClientRect().left - 8
  }

  // The keyboard on the screen takes half of it: the text that is typed stays in what is left.
  let timer = 0
  window.visualViewport?.addEventListener('resize', () => {
    clearTimeout(timer)
    timer = window.setTimeout(() => {
      const node = view.nodeOf(hooks.editing() ?? '')
      // It may be sent away while the text is still open.
      const hasKeyboard = document.documentElement.classList.contains('m-kb')
      if (isEnlarged && !(node && hasKeyboard)) {
        view.fit()
        isEnlarged = false
      }
      if (!node) return
      if (hasKeyboard) makeLegible(node)
      const [box, room] = [node.getBoundingClientRect(), area.getBoundingClientRect()]
      if (box.bottom > room.bottom - 8)
        area.scrollTop += Math.min(box.bottom - room.bottom + 16, box.top - room.top - 8)
      else if (box.top < room.top + 8) area.scrollTop -= room.top + 16 - box.top
    }, KEYBOARD_COMES)
  })
}
