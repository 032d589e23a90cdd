// Frames around areas of cells: the selection, the active cell, a copied area. A frame is drawn in every pane,
// each shows its part of it.
import { h } from '../../shell/base/dom'
import type { Rect } from '../screen/screen'
import type { GridView } from './grid-view'
import { originOf, PANES, type PaneName } from './panes'

export interface Frame {
  readonly parts: Readonly<Record<PaneName, HTMLElement>>
  /** Around a rectangle of the unscrolled sheet; it covers the grid lines on all sides. */
  show(rect: Rect): void
  hide(): void
}

/** The part in the scrolling pane carries the id, all parts the class. */
export function createFrame(grid: GridView, name: string, id?: string): Frame {
  const part = (pane: PaneName) => {
    const element = h('div', { class: `frame ${name}`, id: pane === 'main' && id, hidden: true })
    grid.frames[pane].append(element)
    return element
  }
  const parts = { main: part('main'), top: part('top'), left: part('left'), corner: part('corner') }
  return {
    parts,
    show(rect) {
      for (const pane of PANES) {
        Object.assign(parts[pane].style, boxIn(grid, pane, rect))
        parts[pane].hidden = false
      }
    },
    hide() {
      for (const pane of PANES) parts[pane].hidden = true
    },
  }
}

/** Where a frame around a rectangle stands in a pane, on the grid lines around it. */
export function boxIn(
  grid: GridView,
  pane: PaneName,
  rect: Rect,
): Record<'left' | 'top' | 'width' | 'height', string> {
  const { x, y, w, h: high } = within(rect, drawnIn(pane, grid))
  const origin = originOf(pane, grid.origin)
  return {
    left: `${x - 1 - origin.x}px`,
    top: `${y - 1 - origin.y}px`,
    width: `${w + 1}px`,
    height: `${high + 1}px`,
  }
}

/** Room beyond the drawn cells, in px: what is cut there is out of sight. */
const BEYOND = 3000

function drawnIn(pane: PaneName, { drawnArea, geometry: { edge } }: GridView): Rect {
  const { x, y, w, h: high } = drawnArea
  const scrollsAcross = pane === 'main' || pane === 'top'
  const scrollsDown = pane === 'main' || pane === 'left'
  return {
    x: scrollsAcross ? x : 0,
    y: scrollsDown ? y : 0,
    w: scrollsAcross ? w : edge.x,
    h: scrollsDown ? high : edge.y,
  }
}

/** A whole column is higher than a box can be: only what lies around the drawn cells matters. */
function within(rect: Rect, drawn: Rect): Rect {
  const x1 = Math.max(rect.x, Math.min(drawn.x - BEYOND, rect.x + rect.w))
  const y1 = Math.max(rect.y, Math.min(drawn.y - BEYOND, rect.y + rect.h))
  const x2 = Math.min(rect.x + rect.w, Math.max(drawn.x + drawn.w + BEYOND, x1))
  const y2 = Math.min(rect.y + rect.h, Math.max(drawn.y + drawn.h + BEYOND, y1))
  return { x: x1, y: y1, w: x2 - x1, h: y2 - y1 }
}
