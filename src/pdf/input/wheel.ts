// The wheel: with Ctrl it zooms around the pointer, and where pages are shown one by one it turns them at their ends.
import type { PdfScreen } from '../screen/screen'
import { zoomOf } from '../view/view-commands'

const PAUSE = 350

export function startWheel(screen: PdfScreen): void {
  const { area, view } = screen
  /** What the wheel has turned since the last frame. */
  let zoomed = 0
  let turnedAt = Number.NEGATIVE_INFINITY

  area.addEventListener(
    'wheel',
    event => {
      if (event.ctrlKey || event.metaKey) {
        event.preventDefault()
        const isWaiting = zoomed !== 0
        zoomed += event.deltaY
        const point = { x: event.clientX, y: event.clientY }
        if (isWaiting) return
        requestAnimationFrame(() => {
          view.setZoom(zoomOf(screen) * Math.exp(-zoomed / 400), point)
          zoomed = 0
        })
      } else if (view.isSingle && !event.shiftKey && turnsPage(event)) event.preventDefault()
    },
    { passive: false },
  )

  function turnsPage({ deltaY }: WheelEvent): boolean {
    if (performance.now() - turnedAt < PAUSE) return false
    const forwards = deltaY > 0 && area.scrollTop + area.clientHeight >= area.scrollHeight - 2
    const back = deltaY < 0 && area.scrollTop <= 0
    const next = view.current + (forwards ? 1 : back ? -1 : 0)
    if (next === view.current || next < 1 || next > view.pages.length) return false
    turnedAt = performance.now()
    view.goTo(next)
    if (back) area.scrollTop = area.scrollHeight
    return true
  }
}
