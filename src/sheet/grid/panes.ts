// The four panes of the grid: cells that scroll both ways, headers and frozen rows that stay at the top,
// row headers and frozen columns that stay at the left, and the corner of both. They lie over each other in
// one box, each in the coordinates of the whole sheet, so a thing is placed alike in any of them. A pane that
// scrolls is moved by an origin where the sheet is longer than a box can be (see scroll-space.ts).
import { h } from '../../shell/base/dom'
import type { Geometry } from '../../workbook/places/geometry'

export const PANES = ['main', 'top', 'left', 'corner'] as const
export type PaneName = (typeof PANES)[number]

export interface Origin {
  x: number
  y: number
}

/** A pane's own origin: what doesn't scroll in a direction isn't moved in it. */
export const originOf = (pane: PaneName, { x, y }: Origin): Origin => ({
  x: pane === 'main' || pane === 'top' ? x : 0,
  y: pane === 'main' || pane === 'left' ? y : 0,
})

/** The frozen panes over which a thing reaches that begins at a point of the sheet. */
export const frozenPanes = ({ edge }: Geometry, { x, y }: Origin): PaneName[] => [
  ...(y < edge.y ? ['top' as const] : []),
  ...(x < edge.x ? ['left' as const] : []),
  ...(x < edge.x && y < edge.y ? ['corner' as const] : []),
]

export type Layers = Readonly<Record<PaneName, HTMLElement>>

/** One layer for each pane, in the order in which they cover each other. */
export function createLayers(make: (pane: PaneName) => HTMLElement): Layers {
  const layer = (pane: PaneName) => {
    const element = make(pane)
    element.classList.add('pane', `pane-${pane}`)
    return element
  }
  return { main: layer('main'), top: layer('top'), left: layer('left'), corner: layer('corner') }
}

export const createFrameLayers = (): Layers => createLayers(() => h('div', { class: 'frames' }))

/** Gives the layers their sizes; `width` and `height` are those of the scrolled box. */
export function sizeLayers(layers: Layers, { edge }: Geometry, width: number, height: number): void {
  const set = (pane: PaneName, w: number, h: number) => {
    layers[pane].style.width = `${w}px`
    layers[pane].style.height = `${h}px`
  }
  set('main', width, height)
  set('top', width, edge.y)
  set('left', edge.x, height)
  set('corner', edge.x, edge.y)
}
