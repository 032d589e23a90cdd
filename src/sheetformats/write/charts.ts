// What lies over the cells of a sheet. Charts are real charts of the file: each is a part of its own, and a drawing ties
// them to cells.

import { type ChartModel, chartText } from '../../charts/chart-model'
import { CHART_TYPE, chartXml } from '../../charts/files/write-chart'
import { MAXC, MAXR, sheetPrefix } from '../../formula/addresses'
import { addLinks } from '../../office/package/kept-parts'
import type { PackageDraft } from '../../office/package/package-draft'
import { EMU_PER_PX } from '../../office/units'
import { XML_DECLARATION, xmlText } from '../../office/xml-text'
import { _t } from '../../shell/texts/translate'
import { isFormula } from '../../workbook/cells'
import { rangeOf } from '../../workbook/charts/cells-of'
import {
  CHART_COLORS,
  chartData,
  legendOf,
  type SheetChartData,
  titleOf,
} from '../../workbook/charts/chart-data'
import { type CellPoint, cellUnder, pointIn, storedPlaces } from '../../workbook/charts/chart-places'
import type { Evaluation } from '../../workbook/evaluation/evaluation'
import type { SheetObject } from '../../workbook/luggage/luggage'
import { createGeometry } from '../../workbook/places/geometry'
import type { SheetModel, Workbook } from '../../workbook/workbook'
import { codeOf } from '../looks/number-formats'
import { fixedArea, type InFile } from './formulas/file-formulas'
import { changedChart, cutsSeries, hasOwnLooks } from './luggage/changed-chart'
import { goesBeyond, keptChartXml } from './luggage/charts'
import { objectXml } from './luggage/objects'
import { type Restored, relateLinks } from './luggage/sheet'

const DRAWING_TYPE = 'application/vnd.openxmlformats-officedocument.drawing+xml'
const DRAWINGML = 'http://schemas.openxmlformats.org/drawingml/2006'
const RELATIONSHIPS = 'http://schemas.openxmlformats.org/officeDocument/2006/relationships'

/**
 * `part` is the sheet's own part, from which the drawing is related. `index` counts from 0 and
 * goes into the names of the parts, so that those of two sheets never meet.
 */
export interface ChartOwner {
  workbook: Workbook
  evaluation: Evaluation
  index: number
  part: string
  file: PackageDraft
  formula: InFile
  restored: Restored
  /** What lies there besides charts. */
  objects?: readonly SheetObject[]
  /** The sheet is nothing but the chart. */
  fills?: boolean
  /** Called for a chart that had more in its file than the suite can write. */
  onCut(): void
}

/** Adds what lies over a sheet and gives the element that leads to it; undefined when there is nothing. */
export function addDrawings(sheet: SheetModel, owner: ChartOwner): string | undefined {
  const { index, file, part, evaluation, restored } = owner
  // Objects without XML are dropped before the count, so a sheet that has only such objects gets
  // no drawing at all.
  const objects = owner.objects?.filter(({ xml }) => xml) ?? []
  if (sheet.charts.length + objects.length === 0) return undefined
  // The first sheet, at index 0, gets drawing1.xml, and its second chart is chart1_2.xml.
  const drawing = `xl/drawings/drawing${index + 1}.xml`
  const stored = storedPlaces(sheet)
  // Rows that a filter hides are hidden in the file too.
  const filtered = evaluation.filteredRows(index)
  // Two geometries are at work: `stored` finds the cell that a corner belongs to, `shown` tells
  // where that cell lies once filtered rows are hidden. Mixing them up would tie charts to wrong
  // rows.
  const shown = createGeometry(sheet, { rows: MAXR + 1, cols: MAXC + 1 }, { filtered, natural: new Map() })
  const anchors = sheet.charts.map((chart, at) => {
    const chartPart = `xl/charts/chart${index + 1}_${at + 1}.xml`
    addChart(chart, chartPart, owner)
    // The chart's pixels count in the stored geometry, so the cell is looked up there, and only
    // then is the point turned into one of the shown geometry.
    const from = cellUnder(stored, chart.x, chart.y)
    const { x, y } = pointIn(shown, from)
    // A corner on a hidden row stays there: the chart would lose the rows above its next one for good.
    const corner = { ...from, dx: x - shown.x(from.c), dy: y - shown.y(from.r) }
    // "oneCell" lets a chart move with its cells and keep its size, "twoCell" lets it grow with
    // them too. A chart that no file told about gets the first.
    const moves = chart.file?.frame?.moves ?? 'oneCell'
    // One that grows with its cells ends where it does without the filter.
    const end =
      moves === 'twoCell'
        ? cellUnder(stored, chart.x + chart.w, chart.y + chart.h)
        : cellUnder(shown, x + chart.w, y + chart.h)
    // The id is related from the drawing and not from the sheet, because an r:id counts only
    // within the part that holds it.
    const frame = frameXml(chart, at, file.relate(drawing, 'chart', chartPart))
    return owner.fills
      ? `<xdr:absoluteAnchor><xdr:pos x="0" y="0"/><xdr:ext cx="${emu(chart.w)}" cy="${emu(chart.h)}"/>${frame}</xdr:absoluteAnchor>`
      : `<xdr:twoCellAnchor editAs="${moves}">${markersXml([corner, end])}${frame}</xdr:twoCellAnchor>`
  })
  // Objects come after the charts, and what comes later in a drawing lies above what came before.
  for (const object of objects)
    anchors.push(objectXml(object, relateLinks(file, drawing, object.links ?? [], restored)))
  // The root declares the prefixes xdr, a and r for all anchors, which use them without declaring
  // them; only "c" is declared where a chart is named.
  file.add(
    drawing,
    `${XML_DECLARATION}<xdr:wsDr xmlns:xdr="${DRAWINGML}/spreadsheetDrawing" xmlns:a="${DRAWINGML}/main" xmlns:r="${RELATIONSHIPS}">${anchors.join('')}</xdr:wsDr>`,
    DRAWING_TYPE,
  )
  return `<drawing r:id="${file.relate(part, 'drawing', drawing)}"/>`
}

/**
 * A chart whose part was kept goes back as that part, with the changes worked into it where this
 * can be done. Otherwise it is written from the model alone, and whatever the model doesn't know
 * is lost.
 */
function addChart(chart: ChartModel, path: string, owner: ChartOwner): void {
  const { workbook, evaluation, index, file, formula, restored } = owner
  // A chart that came from no file asks for place -1, which finds nothing.
  const kept = workbook.keep?.parts?.[chart.file?.part ?? -1]
  // The text of the chart now is compared with the one noted when it was read: if they are equal,
  // nothing of the model has changed.
  const isAsRead = chart.file?.of === chartText(chart)
  const own = isAsRead ? '' : chartPartXml(chart, owner)
  if (chart.file && kept?.text) {
    const inFile = (reference: string): string => formula(reference).text
    const source = { workbook, evaluation, sheet: index, hiddenToo: chart.hiddenToo === true }
    const xml = keptChartXml(kept.text, chart.file, inFile, source)
    // An unchanged chart needs only the references and values that `keptChartXml` brings up to
    // date. For a changed one, an empty answer means that the changes don't fit into the old part,
    // and the chart is written anew below.
    const changed = isAsRead ? xml : changedChart(chart, chart.file, xml, own)
    if (changed) {
      // Even a part that is kept can lose something, when series of it go.
      if (cutsSeries(kept.text, chart, chart.file)) owner.onCut()
      file.add(path, changed, CHART_TYPE)
      // The part stands under a new path, so what it links to has to be related from there.
      addLinks(file, path, kept.links ?? [], restored)
      return
    }
    // Here the old part is given up, which is worth telling only if it held more than the new one
    // will.
    if (goesBeyond(kept.text) || hasOwnLooks(kept.text)) owner.onCut()
  }
  file.add(path, own, CHART_TYPE)
}

function chartPartXml(chart: ChartModel, { workbook, evaluation, index, formula }: ChartOwner): string {
  const source = { workbook, evaluation, sheet: index }
  // A chart without data still gets one series, nameless and empty.
  const data: SheetChartData = chartData(chart, source) ?? {
    cats: [],
    series: [{ name: '', hasName: false, vals: [] }],
  }
  const format = data.style && codeOf(data.style)
  // Categories go as numbers only if they have numbers and their style has a code; otherwise they
  // stay as `chartData` gave them.
  const dates = data.catNumbers && codeOf(data.catStyle ?? {})
  /** Other programs want every reference with its sheet. */
  const inFile = (ref: string | null | undefined) => {
    // On a sheet Aprel, "A1:B5" becomes Aprel!$A$1:$B$5. What has a "!" already, or is no range,
    // goes to `formula` as it is.
    const range = ref && !ref.includes('!') ? rangeOf(ref, source) : null
    return ref && formula(range ? sheetPrefix(range.sheet) + fixedArea(range) : ref).text
  }
  const series = data.series.map(each => ({
    ...each,
    ...(format && { format }),
    nameRef: inFile(each.nameRef),
    catRef: inFile(each.catRef),
    valRef: inFile(each.valRef),
  }))
  const { title } = chart
  // A title such as "=A1" gives both the text that it shows now and a reference without "=". A
  // chart that has no title, and isn't marked to have none, gets an automatic one if it has
  // exactly one series.
  return chartXml(
    {
      ...chart,
      title: title && titleOf(chart, data, source),
      ...(isFormula(title) && { titleRef: inFile(title.slice(1)) || undefined }),
      autoTitle: !title && !chart.noTitle && series.length === 1,
      legend: legendOf(chart, data),
    },
    { ...data, ...(dates && { cats: data.catNumbers ?? [], catFormat: dates }), series },
    CHART_COLORS,
  )
}

/**
 * Rows and columns count from 0 here, as in the model, and offsets run from the upper left corner
 * of their cell.
 */
function markersXml([from, to]: readonly [CellPoint, CellPoint]): string {
  const marker = (name: string, { r, c, dx, dy }: CellPoint) =>
    `<xdr:${name}><xdr:col>${c}</xdr:col><xdr:colOff>${emu(dx)}</xdr:colOff><xdr:row>${r}</xdr:row><xdr:rowOff>${emu(dy)}</xdr:rowOff></xdr:${name}>`
  return marker('from', from) + marker('to', to)
}

/**
 * Ids start at 2 and the numbers in names at 1: the first chart has id 2 and a name that ends in
 * 1. A title that is a formula would make no name, so the general word stands in.
 */
function frameXml({ title, file }: ChartModel, at: number, id: string): string {
  const own = xmlText(`${title && !isFormula(title) ? title : _t('Diagramma')} ${at + 1}`)
  const plain = `<xdr:nvGraphicFramePr><xdr:cNvPr id="${at + 2}" name="${own}"/><xdr:cNvGraphicFramePr/></xdr:nvGraphicFramePr>`
  // `name` and `client` are whole elements from the old file and go in unescaped; `macro` is the
  // value of an attribute and must be escaped.
  const { name = '', macro = '', client = '' } = file?.frame ?? {}
  return [
    `<xdr:graphicFrame macro="${xmlText(macro)}">${name || plain}`,
    '<xdr:xfrm><a:off x="0" y="0"/><a:ext cx="0" cy="0"/></xdr:xfrm>',
    `<a:graphic><a:graphicData uri="${DRAWINGML}/chart"><c:chart xmlns:c="${DRAWINGML}/chart" r:id="${id}"/></a:graphicData></a:graphic>`,
    `</xdr:graphicFrame>${client || '<xdr:clientData/>'}`,
  ].join('')
}

/**
 * Files take whole units only, so fractions of pixels are rounded here.
 */
const emu = (px: number): number => Math.round(px * EMU_PER_PX)
