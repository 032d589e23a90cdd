// The zoom: the controls of the status bar, and the wheel with Ctrl over the document.
import { $ } from '../shell/base/dom'

const STEP = 0.1

export interface Zoomable {
  /** Scrolls the document; the wheel is heard there. */
  readonly area: HTMLElement
  /** Screen size ÷ true size. */
  zoom(): number
  /** Keeps within its limits by itself, and calls `showZoom` when it is done. */
  setZoom(zoom: number): void
  /** A step larger or smaller, where that is more than adding a tenth. */
  step?(direction: 1 | -1): void
}

export function startZoom({ area, zoom, setZoom, step }: Zoomable): void {
  const move = step ?? ((direction: 1 | -1) => setZoom(zoom() + direction * STEP))
  $('#zoomIn')?.addEventListener('click', () => move(1))
  $('#zoomOut')?.addEventListener('click', () => move(-1))
  $<HTMLInputElement>('#zoomRange')?.addEventListener('input', ({ target }) => {
    if (target instanceof HTMLInputElement) setZoom(target.valueAsNumber / 100)
  })
  area.addEventListener(
    'wheel',
    event => {
      if (!event.ctrlKey && !event.metaKey) return
      event.preventDefault()
      move(event.deltaY < 0 ? 1 : -1)
    },
    { passive: false },
  )
  showZoom(zoom())
}

/** Shows the zoom in the status bar. */
export function showZoom(zoom: number): void {
  const percent = Math.round(zoom * 100)
  const range = $<HTMLInputElement>('#zoomRange')
  const label = $('#zoomLbl')
  if (range) range.value = `${percent}`
  if (label && label.textContent !== `${percent}%`) label.textContent = `${percent}%`
}
