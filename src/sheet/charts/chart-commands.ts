// New charts over the selected cells, and what can be changed without the dialog.

import type { ChartModel, ChartType } from '../../charts/chart-model'
import { chartButtons, chartChoices } from '../../charts/kinds'
import { _t } from '../../shell/texts/translate'
import type { MenuItem } from '../../shell/ui/menu'
import { toast } from '../../shell/ui/toast'
import { areaText, isOneCell } from '../../workbook/areas/areas'
import { cellAt } from '../../workbook/cells'
import { cellUnder, pointIn, storedPlaces } from '../../workbook/charts/chart-places'
import { currentRegion, workRange } from '../../workbook/order/region'
import { HEAD_W } from '../../workbook/places/geometry'
import { comparedTable, withoutTotalColumns } from '../../workbook/tables/compared-table'
import type { CellArea } from '../../workbook/workbook'
import { changeWorkbook } from '../screen/change'
import type { CommandTable } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'
import { withRowsAsked } from '../structure/unsure-rows'
import type { ChartLayer } from './chart-layer'

/**
 * The size in px of a new chart where the view has room; placeBeside() makes it smaller in a
 * narrow one.
 */
const WIDTH = 460
const HEIGHT = 300

async function insertChart(
  screen: SheetScreen,
  layer: ChartLayer,
  type: ChartType,
  stack?: ChartModel['stack'],
): Promise<void> {
  const { sheet, selection, evaluation, current } = screen
  const used = evaluation.extent(current)
  const valueAt = (r: number, c: number) => evaluation.value(current, r, c)
  const found = comparedTable(sheet, selection, used, valueAt)
  const compared = await withRowsAsked(_t('Diagramma'), found)
  // Without an answer about the unsure rows nothing is inserted, and the keys go back to the grid.
  if (!compared) {
    screen.focus()
    return
  }
  // Columns of totals are left out just when the table was found as a whole; otherwise the area is
  // taken as it came back.
  const range = found.isWhole ? withoutTotalColumns(compared, sheet, valueAt) : compared.area
  if (isOneCell(range) && !cellAt(sheet, range.r1, range.c1)?.v) {
    toast(_t('Avval diagramma uchun maʼlumotlarni belgilang'))
    return
  }
  const id = Date.now().toString(36)
  // The text of a single cell has no colon, so its one address serves as both ends: "B2" becomes
  // "B2:B2". The chart's dialog reads only areas with two ends.
  const [first, last] = areaText(range).split(':')
  const chart: ChartModel = {
    id,
    type,
    ref: `${first}:${last ?? first}`,
    title: '',
    ...placeBeside(screen, workRange(sheet, selection, used)),
    ...(stack && { stack }),
  }
  // When the change isn't made there is no chart to activate or to scroll to.
  if (!changeWorkbook(screen, () => sheet.charts.push(chart))) return
  // The keys belong to the new chart, also when it was asked for by keys.
  screen.focus()
  layer.activate(id)
  // Its lower edge first, so that a chart taller than the view shows its beginning.
  const stored = storedPlaces(sheet)
  // chart.x and chart.y are stored points, so their cells are looked up in the stored places and
  // not in the drawn grid.
  for (const y of [chart.y + chart.h, chart.y]) screen.grid.reveal(cellUnder(stored, chart.x, y))
}

/** A narrow view has room for less. */
const NARROW = { w: 300, h: 220 }

/** Right of the table or below it, where that can be seen and nothing stands; else further below. */
function placeBeside(screen: SheetScreen, range: CellArea): Pick<ChartModel, 'x' | 'y' | 'w' | 'h'> {
  // Works in px of the drawn grid throughout; just the last line turns the place found into what
  // the sheet stores.
  const { grid, sheet, evaluation, current } = screen
  const { view } = grid
  const { r1, c1, r2, c2 } = currentRegion(sheet, range.r1, range.c1)
  // The chart may be of a part of the table: the rest counts as well.
  const table = grid.rectOf({
    r1: Math.min(r1, range.r1),
    c1: Math.min(c1, range.c1),
    r2: Math.max(r2, range.r2),
    c2: Math.max(c2, range.c2),
  })
  const [right, bottom] = [view.x + view.w - 10, view.y + view.h - 10]
  // Between 180 and 460 px wide. If the view without its row heads has 270 px, w is 250, which is
  // under 300, so the height becomes 220 instead of 300.
  const w = Math.round(Math.min(WIDTH, Math.max(180, view.w - HEAD_W - 20)))
  const high = w < NARROW.w ? NARROW.h : HEIGHT
  // For a table that begins above the visible part, the chart starts 30 px inside the view instead
  // of out of sight.
  const top = Math.max(table.y, view.y + 30)
  const stored = storedPlaces(sheet)
  // Stored points are brought into the drawn grid, so that old charts and the new place are
  // compared in the same px.
  const charts = sheet.charts.map(chart => ({
    ...chart,
    ...pointIn(grid.geometry, cellUnder(stored, chart.x, chart.y)),
  }))
  const isFree = ({ x, y }: { x: number; y: number }): boolean => {
    // Two rectangles overlap when they do so in both directions. The comparisons are strict, so
    // charts that just touch don't block each other.
    if (charts.some(one => one.x < x + w && x < one.x + one.w && one.y < y + high && y < one.y + one.h))
      return false
    // The cells under two opposite corners bound the covered area; one value in it that isn't null
    // rules the place out.
    const [from, to] = [cellUnder(grid.geometry, x, y), cellUnder(grid.geometry, x + w, y + high)]
    const area = { r1: from.r, c1: from.c, r2: to.r, c2: to.c }
    for (let r = area.r1; r <= area.r2; r++)
      for (let c = area.c1; c <= area.c2; c++) if (evaluation.value(current, r, c) !== null) return false
    return true
  }
  const isSeen = ({ x, y }: { x: number; y: number }): boolean =>
    x >= view.x && x + w <= right && y >= view.y + 22 && y + high <= bottom
  const beside = table.x + table.w + 20
  const below = table.y + table.h + 20
  // The order is the preference: right of the table, below it, then further down or right. The
  // first place that is both wholly in view and free wins.
  const near = [
    { x: beside, y: top },
    { x: table.x, y: below },
    { x: beside, y: top + high + 20 },
    { x: beside + w + 20, y: top },
    { x: beside + w + 20, y: top + high + 20 },
  ].find(place => isSeen(place) && isFree(place))
  // The table's left edge, moved so that the chart ends within the view; if both can't be had,
  // staying clear of the row heads wins.
  const left = Math.max(view.x + HEAD_W, Math.min(table.x, right - w))
  // Places out of view are allowed here. With a height of 300 they lie 320 px apart: below, below
  // + 320, below + 640 and so on. If none of the 50 is free, the chart goes right below the table,
  // over whatever is there.
  const further = Array.from({ length: 50 }, (_, n) => ({ x: left, y: below + n * (high + 20) }))
  const place = near ?? further.find(isFree) ?? { x: left, y: below }
  return { ...storedPoint(sheet, grid, place.x, place.y), w, h: high }
}

/** What the sheet keeps for a point of the drawn grid. */
export function storedPoint(sheet: SheetScreen['sheet'], grid: SheetScreen['grid'], x: number, y: number) {
  // Goes by way of the cell: the one under the drawn point is looked up again in the stored
  // places, the reverse of what placeBeside() does with the existing charts.
  const point = pointIn(storedPlaces(sheet), cellUnder(grid.geometry, x, y))
  return { x: Math.round(point.x), y: Math.round(point.y) }
}

export function removeChart(screen: SheetScreen, id: string | undefined): void {
  const { sheet } = screen
  changeWorkbook(screen, () => {
    sheet.charts = sheet.charts.filter(chart => chart.id !== id)
  })
}

/** The menu under the button "Turi". */
export const typeMenu = (screen: SheetScreen, chart: ChartModel): MenuItem[] => [
  ...chartChoices().map(([type, label]) => ({
    label,
    on: chart.type === type,
    action: () =>
      void changeWorkbook(screen, () => {
        chart.type = type
      }),
  })),
  '-',
  {
    label: _t('Ustma-ust'),
    on: chart.stack === 'stacked',
    // Only 'stacked' is switched off, by removing the key; a chart with 'percent' becomes
    // 'stacked' at the first press.
    action: () =>
      void changeWorkbook(screen, () => {
        if (chart.stack === 'stacked') delete chart.stack
        else chart.stack = 'stacked'
      }),
  },
]

/**
 * Each button's type and stack are bound into its own command, so one insertChart() serves them
 * all.
 */
export const chartCommands = (layer: ChartLayer): CommandTable =>
  Object.fromEntries(
    chartButtons.map(({ cmd, label, icon, type, stack }) => [
      cmd,
      { label, icon, run: (screen: SheetScreen) => insertChart(screen, layer, type, stack) },
    ]),
  )
