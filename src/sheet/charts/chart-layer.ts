// The charts over the cells of the current sheet: each in a box of its own, drawn anew when cells change, and standing
// on the cell under its corner. One of them may be active.
import type { ChartModel } from '../../charts/chart-model'
import { $, h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { titleOf } from '../../workbook/charts/chart-data'
import { type CellPoint, cellUnder, pointIn, storedPlaces } from '../../workbook/charts/chart-places'
import type { Rect, SheetScreen } from '../screen/screen'
import { drawChart } from './draw-chart'

export interface ChartBox {
  element: HTMLElement
  chart: ChartModel
  /** Where the chart stands. */
  at: CellPoint
}

export interface ChartLayer {
  /** The id of the chart that Delete and the handles mean. */
  active: string | null
  activate(id: string | null): void
  /** What screen readers call a chart. */
  nameOf(id: string): string
  /** Puts a box where it is pulled to, in px of the drawn grid. */
  preview(box: ChartBox, rect: { x: number; y: number; w: number; h: number }): void
  /** The place of a box in px of the drawn grid. */
  placeOf(box: ChartBox): { x: number; y: number }
}

export const SMALLEST = { w: 160, h: 120 }

/** Under the headers, in px. */
const ROOM_FOR_BAR = 70

const newId = (): string => Math.random().toString(36).slice(2, 9).padEnd(7, '0')

/** `equip` gives a new box what it can do. */
export function createChartLayer(
  screen: SheetScreen,
  equip: (box: ChartBox, layer: ChartLayer) => readonly HTMLElement[],
): ChartLayer {
  const { grid } = screen
  const boxes = new Map<string, ChartBox>()
  const drawings = new WeakMap<HTMLElement, string>()
  const holder = h('div', { id: 'charts', class: 'chart-layer' })
  grid.inner.append(holder)
  let waiting = 0
  /** In px of the drawn grid. */
  const rects = new Map<ChartBox, Rect>()
  /** Over the pictures of the file and under the frames of the selection. */
  const stills: HTMLElement[] = []

  const layer: ChartLayer = {
    active: null,
    activate(id) {
      layer.active = id
      for (const [own, { element }] of boxes) element.classList.toggle('active', own === id)
    },
    nameOf: id => boxes.get(id)?.element.ariaLabel ?? '',
    preview(box, rect) {
      grid.place(box.element, rect)
      rects.set(box, rect)
      if (rect.w !== box.chart.w || rect.h !== box.chart.h) draw({ ...box.chart, ...rect }, box)
      showStills()
    },
    placeOf: ({ at }) => pointIn(grid.geometry, at),
  }

  function makeBox(chart: ChartModel): ChartBox {
    const element = h('div', { class: 'chart-box', role: 'figure' }, h('div', { class: 'chart-drawing' }))
    const box = { element, chart, at: { r: 0, c: 0, dx: 0, dy: 0 } }
    element.append(...equip(box, layer))
    return box
  }

  function draw(chart: ChartModel, { element }: ChartBox): void {
    const drawing = element.firstElementChild
    const svg = drawChart(screen, chart, screen.current)
    if (!(drawing instanceof HTMLElement) || drawings.get(drawing) === svg) return
    drawings.set(drawing, svg)
    drawing.innerHTML = svg
  }

  /** Makes the boxes those of the current sheet, in the order of its charts. */
  function show(): void {
    cancelAnimationFrame(waiting)
    waiting = 0
    const { charts } = screen.sheet
    for (const chart of charts) chart.id ??= newId()
    const ids = new Set(charts.map(({ id }) => id))
    for (const [id, { element }] of boxes)
      if (!ids.has(id)) {
        element.remove()
        boxes.delete(id)
      }
    if (charts.length === 0) {
      showStills()
      return
    }
    const places = storedPlaces(screen.sheet)
    const { workbook, evaluation, current: sheet } = screen
    const source = { workbook, evaluation, sheet }
    for (const [index, chart] of charts.entries()) {
      const id = chart.id ?? ''
      const box = boxes.get(id) ?? makeBox(chart)
      boxes.set(id, box)
      box.chart = chart
      box.at = cellUnder(places, chart.x, chart.y)
      box.element.ariaLabel = titleOf(chart, null, source) || _t('Diagramma')
      if (holder.children[index] !== box.element)
        holder.insertBefore(box.element, holder.children[index] ?? null)
      draw(chart, box)
    }
    layer.activate(layer.active && ids.has(layer.active) ? layer.active : null)
    place()
  }

  /** Frozen panes cover the cells under them, so they show their part of a chart as well. */
  function showStills(): void {
    let count = 0
    for (const box of boxes.values()) {
      const rect = rects.get(box)
      const drawing = box.element.firstElementChild
      const svg = drawing instanceof HTMLElement && drawings.get(drawing)
      if (!rect || !svg) continue
      for (const { layer: pane, x, y } of grid.frozenParts(rect)) {
        const still = stills[count] ?? h('div', { class: 'chart-still', 'aria-hidden': 'true' })
        stills[count] = still
        count++
        if (still.parentElement !== pane) pane.insertBefore(still, $(':scope > .frame', pane))
        if (drawings.get(still) !== svg) still.innerHTML = svg
        drawings.set(still, svg)
        Object.assign(still.style, {
          left: `${x}px`,
          top: `${y}px`,
          width: `${rect.w}px`,
          height: `${rect.h}px`,
        })
      }
    }
    for (const still of stills.splice(count)) still.remove()
  }

  function place(): void {
    rects.clear()
    for (const box of boxes.values()) {
      const { x, y } = layer.placeOf(box)
      const rect = { x, y, w: box.chart.w, h: box.chart.h }
      grid.place(box.element, rect)
      rects.set(box, rect)
      const { view } = grid
      box.element.classList.toggle('near-top', y - view.y < ROOM_FOR_BAR)
      // The tools of a chart that is wider than the window stand where they are seen.
      const past = Math.max(0, Math.min(x + box.chart.w - view.x - view.w, box.chart.w - SMALLEST.w))
      box.element.style.setProperty('--past', `${Math.round(past)}px`)
    }
    showStills()
  }

  // Typing doesn't wait for the charts.
  screen.on('change', () => {
    waiting ||= requestAnimationFrame(show)
  })
  screen.on('sheets', show)
  screen.on('drawn', place)
  return layer
}
