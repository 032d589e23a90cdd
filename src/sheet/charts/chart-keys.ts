// Charts by keyboard: one key chooses them one after the other; then arrows move the chosen one and Shift with arrows
// sizes it, as the mouse does.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { cellUnder, storedPlaces } from '../../workbook/charts/chart-places'
import type { CommandTable } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'
import { removeChart } from './chart-commands'
import { type ChartLayer, SMALLEST } from './chart-layer'

/** How far one press moves a chart, in px. */
const STEP = 10

const ARROWS: Readonly<Record<string, readonly [x: number, y: number]>> = {
  ArrowLeft: [-STEP, 0],
  ArrowRight: [STEP, 0],
  ArrowUp: [0, -STEP],
  ArrowDown: [0, STEP],
}

const isOverGrid = (target: EventTarget | null): boolean =>
  target === document.body || (target instanceof Element && target.closest('.grid-box') !== null)

export function startChartKeys(screen: SheetScreen, layer: ChartLayer): CommandTable {
  // The focus stays in the grid, so the chart is said through a live region.
  const spoken = h('div', { class: 'sr-only', 'aria-live': 'polite' })
  document.body.append(spoken)

  function choose(step: 1 | -1): void {
    const { charts } = screen.sheet
    if (charts.length === 0) {
      toast(_t('Bu varaqda diagramma yoʻq'))
      return
    }
    const before = charts.findIndex(({ id }) => id !== undefined && id === layer.active)
    const chart = charts.at(before < 0 ? 0 : (before + step) % charts.length)
    if (!chart?.id) return
    const { r, c } = cellUnder(storedPlaces(screen.sheet), chart.x, chart.y)
    screen.grid.reveal({ r, c })
    layer.activate(chart.id)
    spoken.textContent = layer.nameOf(chart.id)
  }

  function push(event: KeyboardEvent, [dx, dy]: readonly [number, number]): void {
    const chart = screen.sheet.charts.find(({ id }) => id === layer.active)
    if (!chart || screen.hooks.readOnly()) return
    // A key that is held down is one step for undo.
    if (!event.repeat) screen.checkpoint()
    if (event.shiftKey) {
      chart.w = Math.max(SMALLEST.w, chart.w + dx)
      chart.h = Math.max(SMALLEST.h, chart.h + dy)
    } else {
      chart.x = Math.max(0, chart.x + dx)
      chart.y = Math.max(0, chart.y + dy)
    }
    screen.changed()
  }

  document.addEventListener(
    'keydown',
    event => {
      const { key, shiftKey, ctrlKey, altKey, metaKey, target } = event
      if (!layer.active || screen.edit.open || !isOverGrid(target) || ctrlKey || altKey || metaKey) return
      const arrow = ARROWS[key]
      if (key === 'Escape') layer.activate(null)
      else if (key === 'Delete' || key === 'Backspace') removeChart(screen, layer.active)
      else if (key === 'Tab') choose(shiftKey ? -1 : 1)
      else if (key === 'Enter') {
        const chart = screen.sheet.charts.find(({ id }) => id === layer.active)
        if (chart) void import('./chart-dialog').then(({ chartDialog }) => chartDialog(screen, chart))
      } else if (arrow) push(event, arrow)
      else return
      event.preventDefault()
      event.stopImmediatePropagation()
    },
    true,
  )
  return {
    selectChart: { label: 'Diagrammani tanlash', keys: 'Ctrl+Alt+5', run: () => choose(1) },
  }
}
