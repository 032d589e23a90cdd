// The references of the formula being typed, each outlined in its own colour on the sheet that is shown.

import { refsIn } from '../../../formula/rewriting/names'
import { h } from '../../../shell/base/dom'
import { CHART_COLORS } from '../../../workbook/charts/chart-data'
import { boxIn } from '../../grid/frames'
import type { GridView } from '../../grid/grid-view'
import { PANES } from '../../grid/panes'
import { wholeMerges } from '../../grid/places/merges'
import type { SheetScreen } from '../../screen/screen'

export interface ReferenceBoxes {
  /** Outlines the references of a text typed on the sheet with index `home`; no formula clears them. */
  draw(text: string, home: number): void
}

export function createReferenceBoxes(screen: SheetScreen, grid: GridView): ReferenceBoxes {
  const layers = PANES.map(pane => {
    const layer = h('div', { class: 'ref-boxes', id: pane === 'main' && 'refBoxes' })
    grid.frames[pane].append(layer)
    return { pane, layer }
  })
  return {
    draw(text, home) {
      const references = text.startsWith('=') ? refsIn(text.slice(1)) : []
      const boxes = references.flatMap((reference, i) => {
        const si = reference.sheet === undefined ? home : screen.evaluation.sheetIndex(reference.sheet)
        if (si !== screen.current) return []
        const colour = CHART_COLORS[i % CHART_COLORS.length]
        return { rect: grid.geometry.rect(wholeMerges(screen.sheet.merges, reference)), colour }
      })
      for (const { pane, layer } of layers)
        layer.replaceChildren(
          ...boxes.map(({ rect, colour }) =>
            h('div', {
              class: 'ref-box',
              style: { ...boxIn(grid, pane, rect), borderColor: colour, background: `${colour}14` },
            }),
          ),
        )
    },
  }
}
