// The zoom controls of the status bar, and the wheel with Ctrl.
import { $ } from '../../shell/ui/dom'
import type { SheetScreen } from '../screen/screen'

/**
 * Buttons, slider and wheel hand a new zoom to the grid, and the slider and label are written back
 * from the grid's own zoom whenever it has drawn.
 */
const STEP = 0.1

export function startZoom({ grid, on }: SheetScreen): void {
  const range = $<HTMLInputElement>('#zoomRange')
  const label = $('#zoomLbl')
  on('drawn', () => {
    const percent = Math.round(grid.zoom * 100)
    if (range) range.value = `${percent}`
    if (label) label.textContent = `${percent}%`
  })
  $('#zoomIn')?.addEventListener('click', () => grid.setZoom(grid.zoom + STEP))
  $('#zoomOut')?.addEventListener('click', () => grid.setZoom(grid.zoom - STEP))
  range?.addEventListener('input', () => grid.setZoom(range.valueAsNumber / 100))
  grid.box.addEventListener(
    'wheel',
    event => {
      if (!event.ctrlKey && !event.metaKey) return
      // Without this the browser would zoom the page too; it works only because the listener isn't
      // passive.
      event.preventDefault()
      grid.setZoom(grid.zoom + (event.deltaY < 0 ? STEP : -STEP))
    },
    { passive: false },
  )
}
