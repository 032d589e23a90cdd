// The charts of a sheet. Files tie them to cells, so their px follow from the sizes of rows and columns.
import type { ChartModel } from '../../ooxml/chart-model'
import { readChart, sheetChart } from '../../ooxml/charts/xml/read-chart'
import type { ColorScheme } from '../../ooxml/drawing-colors'
import { type OfficePackage, relationshipsOf } from '../../ooxml/package'
import { EMU_PER_PX } from '../../ooxml/units'
import { attr, find, kid, kids, num } from '../../ooxml/xml'
import { DEFAULT_HEIGHT, DEFAULT_WIDTH } from '../../sheet/model/cells'
import { type CellPoint, pointIn, storedPlaces } from '../../sheet/model/charts/chart-places'
import { HEAD_H, HEAD_W } from '../../sheet/model/places/geometry'
import type { SheetModel } from '../../sheet/model/workbook'
import { SAME_HEIGHT, SAME_WIDTH } from '../extraction/sheet-sizes'
import { pointsToPx, widthToPx } from '../sizes'

const SMALLEST = { w: 160, h: 120 }

/** The px of rows and columns in the file, 0 for hidden ones. To be asked before a filter gives its rows back. */
export interface FileSizes {
  column(c: number): number
  row(r: number): number
}

export function fileSizes(sheet: SheetModel, root: Element | undefined): FileSizes {
  const usual = kid(root, 'sheetFormatPr')
  const [width, height] = [num(usual, 'defaultColWidth'), num(usual, 'defaultRowHeight')]
  // Lines without a size of their own are as large here as they are drawn, or a chart would shrink with every saving.
  const near = (size: number, own: number, same: number) => (Math.abs(size - own) <= same ? own : size)
  const column = near(width ? widthToPx(width) : 64, DEFAULT_WIDTH, SAME_WIDTH)
  const row = near(height ? pointsToPx(height) : 20, DEFAULT_HEIGHT, SAME_HEIGHT)
  const [hidC, hidR] = [{ ...sheet.hidC }, { ...sheet.hidR }]
  return {
    column: c => (hidC[c] ? 0 : (sheet.colW[c] ?? column)),
    row: r => (hidR[r] ? 0 : (sheet.rowH[r] ?? row)),
  }
}

export function readCharts(
  office: OfficePackage,
  part: string,
  sheet: SheetModel,
  sizes: FileSizes,
  scheme: ColorScheme,
): ChartModel[] {
  const places = storedPlaces(sheet)
  return chartsOf(office, part).flatMap(({ anchor, chart: chartPart }, index): ChartModel[] => {
    const chart = readChart(office.xml(chartPart), scheme)
    if (!chart) return []
    const { x, y, w, h } = placeOf(anchor)
    const id = `x${index}${Date.now().toString(36)}`
    return [
      {
        ...{ ...sheetChart(chart), id },
        ...{ x: Math.round(x), y: Math.round(y) },
        ...{ w: Math.max(SMALLEST.w, Math.round(w)), h: Math.max(SMALLEST.h, Math.round(h)) },
      },
    ]
  })

  function placeOf(anchor: Element): { x: number; y: number; w: number; h: number } {
    const [from, to] = [markerOf(kid(anchor, 'xdr:from')), markerOf(kid(anchor, 'xdr:to'))]
    const extent = kid(anchor, 'xdr:ext')
    const size = { w: px(extent, 'cx'), h: px(extent, 'cy') }
    if (!from) {
      const corner = kid(anchor, 'xdr:pos')
      return { x: px(corner, 'x') + HEAD_W, y: px(corner, 'y') + HEAD_H, ...size }
    }
    if (to) {
      size.w = spanned(sizes.column, from.c, to.c) + to.dx - from.dx
      size.h = spanned(sizes.row, from.r, to.r) + to.dy - from.dy
    }
    return { ...pointIn(places, from), ...size }
  }
}

export interface ChartPlace {
  anchor: Element
  /** The part of the chart. */
  chart: string
}

/** Where a sheet has charts; what else its drawings hold is passed over. */
export const chartsOf = (office: OfficePackage, part: string): ChartPlace[] =>
  drawingsOf(office, part).flatMap(drawing => {
    const links = relationshipsOf(office, drawing)
    return kids(office.xml(drawing)).flatMap((anchor): ChartPlace[] => {
      const id = attr(find(anchor, 'c:chart'), 'r:id')
      const link = id === undefined ? undefined : links.get(id)
      return link?.type === 'chart' ? [{ anchor, chart: link.target }] : []
    })
  })

export const drawingsOf = (office: OfficePackage, part: string): string[] =>
  [...relationshipsOf(office, part).values()].flatMap(({ type, target }) =>
    type === 'drawing' ? [target] : [],
  )

const px = (element: Element | undefined, name: string): number => (num(element, name) ?? 0) / EMU_PER_PX

function markerOf(marker: Element | undefined): CellPoint | undefined {
  if (!marker) return undefined
  const part = (name: string) => Number(kid(marker, `xdr:${name}`)?.textContent) || 0
  const [c, r] = [part('col'), part('row')]
  return { c, r, dx: part('colOff') / EMU_PER_PX, dy: part('rowOff') / EMU_PER_PX }
}

/** No chart reaches further; a damaged file may say so. */
const FARTHEST = 20_000

function spanned(size: (line: number) => number, from: number, to: number): number {
  let sum = 0
  for (let line = from; line < Math.min(to, from + FARTHEST); line++) sum += size(line)
  return sum
}
