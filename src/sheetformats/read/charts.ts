// What lies over the cells of a sheet. Charts are read; everything else only travels with it. Files tie them to cells, so their px follow from the sizes of rows and columns.
import { type ChartFrame, type ChartModel, chartText } from '../../charts/chart-model'
import { type FileChart, readChart, sheetChart } from '../../charts/files/read-chart'
import type { ColorScheme } from '../../office/colors/drawing-colors'
import type { PartKeeper } from '../../office/package/kept-parts'
import { type OfficePackage, type Relationships, relationshipsOf } from '../../office/package/package'
import { unescaped } from '../../office/tags'
import { EMU_PER_PX } from '../../office/units'
import { attr, find, kid, kids, num } from '../../office/xml'
import { DEFAULT_HEIGHT, DEFAULT_WIDTH } from '../../workbook/cells'
import { type CellPoint, pointIn, storedPlaces } from '../../workbook/charts/chart-places'
import type { SheetObject } from '../../workbook/luggage/luggage'
import { HEAD_H, HEAD_W } from '../../workbook/places/geometry'
import type { SheetModel } from '../../workbook/workbook'
import { readControls } from './luggage/controls'
import { movesOf, readObject } from './luggage/objects'
import { rawXml } from './luggage/raw-xml'

const SMALLEST = { w: 160, h: 120 }

/** The px of rows and columns in the file, 0 for hidden ones. To be asked before a filter gives its rows back. */
export interface FileSizes {
  column(c: number): number
  row(r: number): number
}

export function fileSizes({ hidC, hidR, colW, rowH, usualW, usualH }: SheetModel): FileSizes {
  const [hiddenColumns, hiddenRows] = [{ ...hidC }, { ...hidR }]
  return {
    column: c => (hiddenColumns[c] ? 0 : (colW[c] ?? usualW ?? DEFAULT_WIDTH)),
    row: r => (hiddenRows[r] ? 0 : (rowH[r] ?? usualH ?? DEFAULT_HEIGHT)),
  }
}

export interface ReadDrawings {
  charts: ChartModel[]
  objects: SheetObject[]
  /** Some objects have to stay behind. */
  partly: boolean
}

export function readDrawings(
  office: OfficePackage,
  part: string,
  sheet: SheetModel,
  { sizes, scheme, keeper }: { sizes: FileSizes; scheme: ColorScheme; keeper: PartKeeper },
): ReadDrawings {
  const places = storedPlaces(sheet)
  const unfiltered = fileSizes(sheet)
  const controls = readControls(office, part, office.xml(part), keeper)
  const found: ReadDrawings = { charts: [], objects: [], partly: !controls }
  for (const drawing of drawingsOf(office, part)) {
    const links = relationshipsOf(office, drawing)
    for (const anchor of kids(office.xml(drawing))) {
      const chartPart = chartIn(anchor, links)
      const chart = chartPart && readChart(office.xml(chartPart), scheme)
      const object = chart ? undefined : readObject(anchor, drawing, keeper, controls ?? [])
      if (chart) found.charts.push(placed(chart, chartPart, anchor))
      else if (object) found.objects.push(object)
      else found.partly = true
    }
  }
  // Old files and simple programs draw them nowhere else.
  for (const { control, place } of controls ?? []) found.objects.push({ xml: '', control, ...place })
  return found

  function placed(chart: FileChart, path: string, anchor: Element): ChartModel {
    const { x, y, w, h } = placeOf(anchor)
    const model: ChartModel = {
      ...sheetChart(chart),
      id: `x${found.charts.length}${Date.now().toString(36)}`,
      x: Math.round(x),
      y: Math.round(y),
      w: Math.max(SMALLEST.w, Math.round(w)),
      h: Math.max(SMALLEST.h, Math.round(h)),
    }
    const part = keeper.keep(path)
    const refs = referencesIn(keeper.parts[part ?? -1]?.text ?? '')
    found.partly ||= part === undefined
    return part === undefined
      ? model
      : { ...model, file: { part, of: chartText(model), refs, frame: frameOf(anchor) } }
  }

  function placeOf(anchor: Element): { x: number; y: number; w: number; h: number } {
    const [from, to] = [markerOf(kid(anchor, 'xdr:from')), markerOf(kid(anchor, 'xdr:to'))]
    const extent = kid(anchor, 'xdr:ext')
    const size = { w: px(extent, 'cx'), h: px(extent, 'cy') }
    if (!from) {
      const corner = kid(anchor, 'xdr:pos')
      return { x: px(corner, 'x') + HEAD_W, y: px(corner, 'y') + HEAD_H, ...size }
    }
    if (to) {
      // One that grows with its cells is only as low as its filter has made it.
      const { row } = movesOf(anchor) === 'twoCell' ? unfiltered : sizes
      size.w = spanned(sizes.column, from.c, to.c) + to.dx - from.dx
      size.h = spanned(row, from.r, to.r) + to.dy - from.dy
    }
    return { ...pointIn(places, from), ...size }
  }
}

/** The part of the chart that an anchor holds. A group with more in it travels as it is. */
function chartIn(anchor: Element, links: Relationships): string | undefined {
  const isAlone = kid(anchor, 'xdr:graphicFrame') !== undefined
  const link = links.get((isAlone && attr(find(anchor, 'c:chart'), 'r:id')) || '')
  return link?.type === 'chart' ? link.target : undefined
}

/** The part that it goes into declares these itself. */
const DECLARED = /\sxmlns:(?:xdr|a)="[^"]*"/g
/** A link would need a part of its own. */
const LINKS = /<a:hlink\w+\s[^>]*?(?:\/>|>[\s\S]*?<\/a:hlink\w+>)/g

function frameOf(anchor: Element): ChartFrame {
  const frame = kid(anchor, 'xdr:graphicFrame')
  const words = (element: Element | undefined): string =>
    element ? rawXml(element).replace(DECLARED, '').replace(LINKS, '') : ''
  return {
    name: words(kid(frame, 'xdr:nvGraphicFramePr')),
    moves: movesOf(anchor),
    macro: attr(frame, 'macro') ?? '',
    client: words(kid(anchor, 'xdr:clientData')),
  }
}

/** The cells that a chart's part names, in their order. */
export const REFERENCE = /(<(?:\w+:)?f>)([^<]*)(?=<\/(?:\w+:)?f>)/g
const referencesIn = (xml: string): string[] =>
  [...xml.matchAll(REFERENCE)].map(([, , reference = '']) => unescaped(reference))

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
