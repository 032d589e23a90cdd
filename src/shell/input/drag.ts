// A drag from its press to its release, wherever the pointer goes meanwhile. A second finger means that the view is to
// change: it ends the drag, and whoever drags takes everything back.

export interface Drag {
  move(event: PointerEvent): void
  /** `cancelled` when another finger came, or the system took this one away: nothing may have changed then. */
  end(event: PointerEvent, cancelled: boolean): void
}

/** Whether a press may take hold of something. A second finger never does, whatever lies under it. */
export const takesHold = ({ pointerType, isPrimary }: PointerEvent): boolean =>
  pointerType !== 'touch' || isPrimary

export function follow(press: PointerEvent, { move, end }: Drag): void {
  const ended = new AbortController()
  const own = (act: (event: PointerEvent) => void) => (event: PointerEvent) => {
    if (event.pointerId === press.pointerId) act(event)
  }
  const listen = { signal: ended.signal }
  const finish = (cancelled: boolean) => (event: PointerEvent) => {
    ended.abort()
    end(event, cancelled)
  }
  document.addEventListener('pointermove', own(move), listen)
  document.addEventListener('pointerup', own(finish(false)), listen)
  document.addEventListener('pointercancel', own(finish(true)), listen)
  document.addEventListener(
    'pointerdown',
    event => {
      if (event.pointerType === 'touch' && event.pointerId !== press.pointerId) finish(true)(event)
    },
    listen,
  )
}

/** Less than this, in screen px, is a click with an unsteady hand. */
const THRESHOLD = 4

export const hasTravelled = (press: PointerEvent, event: PointerEvent): boolean =>
  Math.abs(event.clientX - press.clientX) + Math.abs(event.clientY - press.clientY) >= THRESHOLD
