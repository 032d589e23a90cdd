// Charts over the cells: their boxes are pressed, pulled and sized, and bring their own small bar.

import { h } from '../../shell/base/dom'
import { follow, hasTravelled, takesHold } from '../../shell/input/drag'
import { longPress } from '../../shell/input/long-press'
import { isReading } from '../../shell/input/phone-layout'
import { _t } from '../../shell/texts/translate'
import { icon } from '../../shell/ui/icons'
import { menu } from '../../shell/ui/menu'
import type { CommandTable } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'
import { chartCommands, removeChart, storedPoint, typeMenu } from './chart-commands'
import { startChartKeys } from './chart-keys'
import { type ChartBox, type ChartLayer, createChartLayer, SMALLEST } from './chart-layer'
import { copyChart } from './copy-chart'

const HELD = 520

/**
 * The commands, the keys and the boxes all share this one layer, and with it the active chart.
 */
export function startCharts(screen: SheetScreen): CommandTable {
  const layer = createChartLayer(screen, (box, own) => equip(screen, own, box))

  // Menus and dialogs stand outside the boxes, but a press in them must leave the chart active, as
  // they may be working on it.
  document.addEventListener('pointerdown', ({ target }) => {
    if (target instanceof Element && !target.closest('.chart-box, .menu, .modal-back')) layer.activate(null)
  })
  // The chosen chart is copied, not the cells that were marked before.
  document.addEventListener(
    'copy',
    event => {
      // An open edit keeps its own copying, and without an active chart the event goes on to
      // whoever copies cells.
      const chart = screen.sheet.charts.find(({ id }) => id !== undefined && id === layer.active)
      if (!chart || screen.edit.open) return
      event.preventDefault()
      // This listener runs in the capture phase, ahead of those on the elements below the
      // document. Stopping here keeps them from putting the cells on the clipboard.
      event.stopImmediatePropagation()
      void copyChart(screen, chart)
    },
    true,
  )
  // Whoever goes on with the cells means them with Delete.
  screen.on('selection', () => layer.active && layer.activate(null))
  return { ...chartCommands(layer), ...startChartKeys(screen, layer) }
}

/**
 * The handlers read `box.chart` when they run and don't keep it, because the layer puts the
 * current chart object into the same box each time it shows the sheet. The elements returned are
 * appended after the drawing, which has to stay the first child.
 */
function equip(screen: SheetScreen, layer: ChartLayer, box: ChartBox): readonly HTMLElement[] {
  const { element } = box
  // The dialog's code is loaded when it is first asked for; later calls get the same module.
  const settings = async () => (await import('./chart-dialog')).chartDialog(screen, box.chart)
  // With `name` the button shows only an icon, and the label goes to screen readers and the
  // tooltip. Without it the label is the text.
  const button = (label: string, run: (event: Event) => void, name?: string) =>
    h(
      'button',
      {
        type: 'button',
        class: 'chart-tool',
        onclick: run,
        ...(name && { html: icon(name), 'aria-label': label, title: label }),
      },
      !name && label,
    )
  const bar = h(
    'div',
    { class: 'chart-bar no-print' },
    button(_t('Turi'), ({ currentTarget }) => menu(currentTarget as Element, typeMenu(screen, box.chart))),
    button(_t('Sozlamalar'), settings),
    button(_t('Oʻchirish'), () => removeChart(screen, box.chart.id), 'trash'),
  )
  const handle = h('span', { class: 'chart-handle no-print' })

  const isTool = (target: EventTarget | null) => target instanceof Node && bar.contains(target)
  // The press has already given the keyboard to the grid in `pointerdown`; the default of
  // `mousedown`, which comes later, would move the focus again and start marking text.
  element.addEventListener('mousedown', event => event.preventDefault())
  element.addEventListener('dblclick', ({ target }) => !isTool(target) && !isReading() && settings())
  element.addEventListener('pointerdown', event => {
    if (event.button !== 0 || !takesHold(event) || isTool(event.target) || isReading()) return
    // Must be read before `activate`, which would make it true for every press.
    const wasActive = layer.active === box.chart.id
    // An edit that is refused or has to ask something stays open, and then the chart is neither
    // chosen nor pulled.
    if (!screen.edit.commit()) return
    screen.focus()
    layer.activate(box.chart.id ?? null)
    // The first touch only chooses the chart: the sheet is scrolled over it.
    if (event.pointerType === 'mouse' || wasActive) drag(screen, layer, box, event, event.target === handle)
  })
  // Neither the browser's menu nor a handler of the elements around the box may answer as well.
  element.addEventListener('contextmenu', event => {
    event.preventDefault()
    event.stopPropagation()
    if (isReading() || !screen.edit.commit()) return
    layer.activate(box.chart.id ?? null)
    const remove = () => removeChart(screen, box.chart.id)
    menu(
      null,
      [
        { label: _t('Nusxa olish'), icon: 'copy', action: () => void copyChart(screen, box.chart) },
        '-',
        ...typeMenu(screen, box.chart),
        '-',
        { label: _t('Sozlamalar'), icon: 'settings', action: settings },
        { label: _t('Oʻchirish'), icon: 'trash', action: remove },
      ],
      { x: event.clientX, y: event.clientY },
    )
  })
  longPress(element, settings, { delay: HELD, filter: ({ target }) => !isTool(target) && !isReading() })
  return [bar, handle]
}

/**
 * Pulls or sizes a box. While the pointer moves only the preview changes; the chart is written
 * once, at the end. `rect` being the very object `from` means that nothing has moved yet.
 */
function drag(
  screen: SheetScreen,
  layer: ChartLayer,
  box: ChartBox,
  start: PointerEvent,
  sizing: boolean,
): void {
  const { chart } = box
  const { grid, sheet } = screen
  // The place comes from the layer, in px of the drawn grid, and not from the chart's own x and y,
  // which are stored ones.
  const from = { ...layer.placeOf(box), w: chart.w, h: chart.h }
  let rect = from
  follow(start, {
    move(event) {
      // The threshold counts only for the first move. After that `rect` is a new object, so the
      // box can also be brought back close to where it began.
      if (rect === from && !hasTravelled(start, event)) return
      if (screen.hooks.readOnly()) return
      // The pointer travels in px of the window: at a zoom of 2, 100 px are 50 in the grid.
      const [dx, dy] = [
        (event.clientX - start.clientX) / grid.zoom,
        (event.clientY - start.clientY) / grid.zoom,
      ]
      const { x, y } = grid.geometry
      // A size stops at the smallest one: a width of 200 pulled by -90 would be 110 and becomes
      // 160. A place stops at the corner of the first cell, so a chart can't slide under the
      // headers.
      rect = sizing
        ? {
            ...from,
            w: Math.max(SMALLEST.w, Math.round(from.w + dx)),
            h: Math.max(SMALLEST.h, Math.round(from.h + dy)),
          }
        : { ...from, x: Math.max(x(0), from.x + dx), y: Math.max(y(0), from.y + dy) }
      layer.preview(box, rect)
    },
    end(_, cancelled) {
      if (rect === from) return
      // The chart itself was not changed yet, so drawing the box at its old place and size undoes
      // everything.
      if (cancelled) return layer.preview(box, from)
      // Taken while the chart still has its old place and size.
      screen.checkpoint()
      // Sizing leaves x and y alone. A move is turned from the drawn grid into a stored point
      // first.
      if (sizing) Object.assign(chart, { w: rect.w, h: rect.h })
      else Object.assign(chart, storedPoint(sheet, grid, rect.x, rect.y))
      screen.changed()
    },
  })
}
