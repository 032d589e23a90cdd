// The pointer on the pages, for every tool: a press begins a gesture, which then has that pointer for itself until it is
// released. A second finger belongs to the zoom.
import type { PdfScreen } from '../../screen/screen'

export interface Gesture {
  move?(event: PointerEvent): void
  /** Released; what the browser took away, as for scrolling, was only left. */
  end?(event: PointerEvent): void
  left?(): void
}

/** `begin` is asked at each press; without an answer the press belongs to the page. */
export function startGestures(
  { area }: PdfScreen,
  begin: (event: PointerEvent) => Gesture | undefined,
): void {
  let running: { id: number; gesture: Gesture } | undefined
  let wasTouched = false

  area.addEventListener('pointerdown', event => {
    if (running && event.pointerType === 'touch') return stop(gesture => gesture.left?.())
    if (event.button !== 0 || !event.isPrimary) return
    const gesture = begin(event)
    if (!gesture) return
    running = { id: event.pointerId, gesture }
    try {
      area.setPointerCapture(event.pointerId)
    } catch {
      // Gone already, or not the browser's own: the moves arrive all the same.
    }
  })
  // The page under the pointer selects no text meanwhile.
  area.addEventListener('mousedown', event => {
    if (!running) return
    event.preventDefault()
    area.focus({ preventScroll: true })
  })
  area.addEventListener('pointermove', event => {
    if (running?.id === event.pointerId) running.gesture.move?.(event)
  })
  area.addEventListener('pointerup', event => {
    if (running?.id !== event.pointerId) return
    wasTouched = event.pointerType === 'touch'
    stop(gesture => gesture.end?.(event))
  })
  // The mouse that browsers make up after a touch would take the focus from a field that has just opened.
  area.addEventListener('touchend', event => {
    if (wasTouched && event.cancelable) event.preventDefault()
    wasTouched = false
  })
  area.addEventListener('pointercancel', event => {
    if (running?.id === event.pointerId) stop(gesture => gesture.left?.())
  })

  function stop(last: (gesture: Gesture) => void): void {
    const gesture = running?.gesture
    running = undefined
    if (gesture) last(gesture)
  }
}
