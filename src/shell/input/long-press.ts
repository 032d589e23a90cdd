// A finger held still: the page decides what it opens. The browser's own menu for it stays away.
import { haptic } from './haptics'

export interface LongPressOptions {
  /** How long the finger is held, in ms. */
  delay?: number
  /** Whether a long press may begin with this touch. */
  filter?: (event: TouchEvent) => boolean
}

export interface LongPress {
  cancel(): void
  /** The last touch was a long press. */
  readonly fired: boolean
}

const DELAY_MS = 480
/** A finger never lies quite still. */
const TOLERANCE_PX = 10

export function longPress(
  element: HTMLElement,
  callback: (point: Touch, start: TouchEvent) => void,
  { delay, filter }: LongPressOptions = {},
): LongPress {
  let timer = 0
  let fired = false
  let start: Touch | undefined

  const cancel = () => {
    clearTimeout(timer)
    timer = 0
  }

  element.addEventListener(
    'touchstart',
    event => {
      cancel()
      fired = false
      const [point, second] = event.touches
      if (!point || second || filter?.(event) === false) return
      start = point
      timer = window.setTimeout(() => {
        timer = 0
        fired = true
        haptic('press')
        callback(point, event)
      }, delay || DELAY_MS)
    },
    { passive: true },
  )
  element.addEventListener(
    'touchmove',
    event => {
      const [point] = event.touches
      if (!timer || !point || !start) return
      if (Math.hypot(point.clientX - start.clientX, point.clientY - start.clientY) > TOLERANCE_PX) cancel()
    },
    { passive: true },
  )
  // Not passive: after a long press no click may follow.
  element.addEventListener('touchend', event => {
    cancel()
    if (fired && event.cancelable) event.preventDefault()
  })
  element.addEventListener('touchcancel', cancel)
  element.addEventListener(
    'contextmenu',
    event => {
      if (!event.isTrusted || !(timer || fired)) return
      event.preventDefault()
      event.stopImmediatePropagation()
    },
    true,
  )

  return {
    cancel,
    get fired() {
      return fired
    },
  }
}
