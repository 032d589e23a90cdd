// A gesture from its press to its release, wherever the pointer goes meanwhile.

export interface Gesture {
  move(event: PointerEvent): void
  /** `cancelled` when the system took the finger away, to scroll or for a call. */
  end(event: PointerEvent, cancelled: boolean): void
}

export function follow(press: PointerEvent, { move, end }: Gesture): void {
  const ended = new AbortController()
  const own = (act: (event: PointerEvent) => void) => (event: PointerEvent) => {
    if (event.pointerId === press.pointerId) act(event)
  }
  const listen = { signal: ended.signal }
  document.addEventListener('pointermove', own(move), listen)
  for (const name of ['pointerup', 'pointercancel'] as const)
    document.addEventListener(
      name,
      own(event => {
        ended.abort()
        end(event, name === 'pointercancel')
      }),
      listen,
    )
}

/** Less than this, in screen px, is a click with an unsteady hand. */
const THRESHOLD = 4

export const hasTravelled = (press: PointerEvent, event: PointerEvent): boolean =>
  Math.abs(event.clientX - press.clientX) + Math.abs(event.clientY - press.clientY) >= THRESHOLD
