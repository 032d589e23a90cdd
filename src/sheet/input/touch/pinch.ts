// Two fingers zoom the grid. Until they leave, the drawn cells are only scaled; the headers are scaled with them, and
// moved back to the edges where one reads them.
import { type Pinch, pinchZoom } from '../../../shell/input/pinch'
import type { SheetScreen } from '../../screen/screen'

interface PinchHooks {
  enabled(): boolean
  changed(): void
}

export function startPinch({ grid }: SheetScreen, { enabled, changed }: PinchHooks): Pinch {
  const { box, inner } = grid
  return pinchZoom({
    area: box,
    content: inner,
    min: 0.3,
    max: 3,
    enabled,
    get: () => grid.zoom,
    set(zoom, from, to) {
      // The cell under the fingers stays there, however the sheet's length was rounded.
      const { left, top } = box.getBoundingClientRect()
      const under = {
        x: grid.view.x + (from.x - left) / grid.zoom,
        y: grid.view.y + (from.y - top) / grid.zoom,
      }
      grid.setZoom(zoom)
      box.scrollLeft += (under.x - (to.x - left) / grid.zoom - grid.view.x) * grid.zoom
      box.scrollTop += (under.y - (to.y - top) / grid.zoom - grid.view.y) * grid.zoom
      return true
    },
    onStart() {
      inner.classList.add('pinching')
      changed()
    },
    onFrame(scale, x, y) {
      const back = (shift: number, scrolled: number) =>
        `${-(shift + scrolled * (scale - 1)) / (scale * grid.zoom)}px`
      inner.style.setProperty('--pinch-x', back(x, box.scrollLeft))
      inner.style.setProperty('--pinch-y', back(y, box.scrollTop))
    },
    onEnd() {
      inner.classList.remove('pinching')
      changed()
    },
  })
}
