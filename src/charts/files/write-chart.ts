// A chart as the whole part that files keep it in. Elements stand in the order of the schema: other programs refuse a
// file where they don't.

import { XML_DECLARATION, xmlText } from '../../office/xml-text'
import { hex } from '../../shell/safe/colours'
import type { ChartData, ChartLook, ChartModel, ChartType } from '../chart-model'
import { numbersOf } from '../data'
import { isRound, kindOf } from '../kinds'

export const CHART_TYPE = 'application/vnd.openxmlformats-officedocument.drawingml.chart+xml'

/** What lies under the chart, and how its texts look. */
export interface ChartGround {
  /** Absent: the chart is transparent. */
  fill?: string
  /** Around it. */
  line?: string
  font: string
  color?: string
  /** In pt. */
  size: number
}

/**
 * Used when chartXml gets no ground of its own.
 */
const ON_SHEETS: ChartGround = { fill: '#ffffff', line: '#d9d9d9', font: 'Calibri', size: 10 }

export interface WrittenChart
  extends ChartLook,
    Pick<ChartModel, 'xTitle' | 'yTitle' | 'hiddenToo' | 'upwards'> {
  /** The cell that the title's text comes from. */
  titleRef?: string
  /** Without a title the name of the only series stands over the chart. */
  autoTitle?: boolean
  /** The relationship that leads to the workbook behind it. */
  workbook?: string
}
type DataSeries = ChartData['series'][number]

const LANGUAGE = 'uz-Latn-UZ'
/**
 * Each group with axes names these two ids, and axesXml declares them and lets each axis cross the
 * other. The numbers are free, but they have to agree in all these places.
 */
const [CATEGORIES, VALUES] = [50010, 50020]

/**
 * The value goes in unescaped, so it has to be a number or a fixed word. Free text goes through
 * xmlText elsewhere.
 */
const v = (name: string, value: string | number): string => `<c:${name} val="${value}"/>`
const solid = (color: string | undefined): string =>
  `<a:solidFill><a:srgbClr val="${hex(color, '2F6FB5')}"/></a:solidFill>`
/** Lines behind a chart, as quiet on dark slides as on white paper. */
const FAINT = '<a:solidFill><a:srgbClr val="7F7F7F"><a:alpha val="25000"/></a:srgbClr></a:solidFill>'
/**
 * Widths are in EMU, 12700 to a pt: 9525 is 0.75 pt. What is given as `more` lands inside the tag
 * and has to begin with a space.
 */
const line = (width: number, fill: string, more = ''): string => `<a:ln w="${width}"${more}>${fill}</a:ln>`

/**
 * Series are sorted into one group per type, all over the same pair of axes, and then framed by
 * title, legend and ground. The result is the full text of the part; the caller has to provide the
 * relationship that `workbook` names.
 */
export function chartXml(
  chart: WrittenChart,
  data: ChartData,
  palette: readonly string[],
  ground: ChartGround = ON_SHEETS,
): string {
  const { type = 'col', title, legend } = chart
  // The index is fixed before the series are split by type. With column, line, column the column
  // group holds 0 and 2 and the line group 1, so numbering and palette colours follow the order of
  // the data.
  const series = data.series.map((each, index) => ({ ...each, index, type: each.type ?? type }))
  const types = [...new Set(series.map(each => each.type))]
  // Without series the chart's own type still gives one group, because the schema wants at least
  // one in the plot area.
  const groups = (types.length ? types : [type]).map(kind =>
    group(
      kind,
      chart,
      data,
      palette,
      series.filter(each => each.type === kind),
    ),
  )
  // Slices have no axes, but a single group of another type is enough to need them.
  const hasAxes = types.some(kind => !isRound({ type: kind }))
  // The same defaults as in withLegend, so a drawn chart and a written one have their legend on
  // the same side.
  const place = legend ?? (isRound({ type }) ? 'r' : 'b')
  // Absence is written out as noFill. Without it, the program that opens the file would choose a
  // fill and a border by its own style.
  const frame =
    (ground.fill ? solid(ground.fill) : '<a:noFill/>') +
    (ground.line ? line(9525, solid(ground.line)) : '<a:ln><a:noFill/></a:ln>')
  // Sizes are whole hundredths of a pt: 10 pt becomes 1000.
  const letters = `<a:defRPr sz="${Math.round(100 * ground.size)}">${ground.color ? solid(ground.color) : ''}<a:latin typeface="${xmlText(ground.font)}"/></a:defRPr>`
  // With autoTitle and no text, the title element stays empty and autoTitleDeleted is 0, which
  // lets the program put the series' name there. With neither, 1 keeps it from doing so.
  return [
    XML_DECLARATION,
    '<c:chartSpace xmlns:c="http://schemas.openxmlformats.org/drawingml/2006/chart"',
    ' xmlns:a="http://schemas.openxmlformats.org/drawingml/2006/main"',
    ' xmlns:r="http://schemas.openxmlformats.org/officeDocument/2006/relationships">',
    `${v('roundedCorners', 0)}<c:chart>`,
    title || chart.autoTitle
      ? titleXml(title ?? '', chart.titleRef) + v('autoTitleDeleted', 0)
      : v('autoTitleDeleted', 1),
    `<c:plotArea><c:layout/>${groups.join('')}${hasAxes ? axesXml(chart, types, data) : ''}</c:plotArea>`,
    place === 'none' ? '' : `<c:legend>${v('legendPos', place)}${v('overlay', 0)}</c:legend>`,
    `${v('plotVisOnly', chart.hiddenToo ? 0 : 1)}${v('dispBlanksAs', 'gap')}</c:chart><c:spPr>${frame}</c:spPr>`,
    `<c:txPr><a:bodyPr/><a:lstStyle/><a:p><a:pPr>${letters}</a:pPr><a:endParaRPr lang="${LANGUAGE}"/></a:p></c:txPr>`,
    chart.workbook ? `<c:externalData r:id="${chart.workbook}">${v('autoUpdate', 0)}</c:externalData>` : '',
    '</c:chartSpace>',
  ].join('')
}

type Placed = DataSeries & { index: number; type: ChartType }

function group(
  type: ChartType,
  look: WrittenChart,
  data: ChartData,
  palette: readonly string[],
  members: readonly Placed[],
): string {
  const { stack, labels } = look
  const { office, marks } = kindOf({ type })
  const round = marks === 'slices'
  // A stack takes the place of the kind's usual grouping. A kind without a usual grouping gets no
  // such element below, even if a stack is asked for.
  const grouping = stack === 'stacked' ? 'stacked' : stack === 'percent' ? 'percentStacked' : office.grouping
  // Slices have labels unless `labels` is false, other kinds only when it is true. Slices also
  // vary their colours by point and name no axes.
  return [
    `<c:${office.group}>`,
    ...(office.before ?? []).map(said => v(...said)),
    office.grouping && grouping ? v('grouping', grouping) : '',
    v('varyColors', Number(round)),
    ...members.map(each => seriesXml(each, data, palette)),
    labelsXml(round ? labels !== false : labels === true, round),
    ...(office.behind?.(look) ?? []).map(said => (said ? v(...said) : '')),
    round ? '' : v('axId', CATEGORIES) + v('axId', VALUES),
    `</c:${office.group}>`,
  ].join('')
}

/**
 * Flags that are off are written too, so that nothing is left to a program's defaults. Slices show
 * their share in percent, other marks their value. The order of the keys is the order in the file.
 */
const labelsXml = (shown: boolean, percent: boolean): string => {
  const flags = {
    showLegendKey: false,
    showVal: shown && !percent,
    showCatName: false,
    showSerName: false,
    showPercent: shown && percent,
    showBubbleSize: false,
  }
  return `<c:dLbls>${Object.entries(flags)
    .map(([name, on]) => v(name, Number(on)))
    .join('')}</c:dLbls>`
}

/**
 * Writes one series with its look, categories and values. The children depend on the kind's marks,
 * and their order has to stay as it is.
 */
function seriesXml(series: Placed, data: ChartData, palette: readonly string[]): string {
  const { index, type, name, hasName, nameRef, vals, valRef, format } = series
  // The palette starts again when it runs out: with 6 colours, place 7 gets the one at index 1.
  const colorAt = (place: number) => palette[place % palette.length]
  const color = series.color ?? colorAt(index)
  const { marks, isNumbered = false, isJoined } = kindOf({ type })
  // A name from a cell is kept as the reference with its last text. Otherwise the text is written
  // directly, but not when hasName is false.
  const text = nameRef
    ? `<c:tx><c:strRef><c:f>${xmlText(nameRef)}</c:f><c:strCache>${texts([name])}</c:strCache></c:strRef></c:tx>`
    : name && hasName !== false
      ? `<c:tx><c:v>${xmlText(name)}</c:v></c:tx>`
      : ''
  const white = line(9525, solid('#ffffff'))
  // Points that aren't joined still need a line element, with noFill: without it, programs may
  // draw a connecting line of their own. The width is 2.25 pt.
  const joined = line(28_575, `${isJoined ? solid(color) : '<a:noFill/>'}<a:round/>`, ' cap="rnd"')
  // Points carry their colour in the marker as well as in the line. Slices get one dPt per value,
  // coloured by the series' own list or else by the slice's place in the palette. Bars turn
  // invertIfNegative off, or negative ones could lose their fill.
  const look =
    marks === 'points'
      ? `<c:spPr>${joined}</c:spPr><c:marker>${v('symbol', 'circle')}${v('size', 5)}<c:spPr>${solid(color)}</c:spPr></c:marker>`
      : marks === 'slices'
        ? `<c:spPr>${white}</c:spPr>${vals.map((_, at) => `<c:dPt>${v('idx', at)}${v('bubble3D', 0)}<c:spPr>${solid(series.colors?.[at] ?? colorAt(at))}${white}</c:spPr></c:dPt>`).join('')}`
        : `<c:spPr>${solid(color)}</c:spPr>${marks === 'bars' ? v('invertIfNegative', 0) : ''}`
  // Behind a reference the values are a cache, which can be drawn without the workbook. Without a
  // reference they are the data itself.
  const values = valRef
    ? `<c:numRef><c:f>${xmlText(valRef)}</c:f><c:numCache>${numbers(vals, format)}</c:numCache></c:numRef>`
    : `<c:numLit>${numbers(vals, format)}</c:numLit>`
  const valueName = isNumbered ? 'yVal' : 'val'
  return [
    `<c:ser>${v('idx', index)}${v('order', index)}${text}${look}`,
    categoriesXml(series, data, isNumbered),
    `<c:${valueName}>${values}</c:${valueName}>${marks === 'points' ? v('smooth', 0) : ''}</c:ser>`,
  ].join('')
}

function categoriesXml(
  { catRef }: Placed,
  { cats, autoCats, catFormat }: ChartData,
  isScatter: boolean,
): string {
  // Automatic or missing categories are left out unless a reference gives them; programs then
  // number the points themselves.
  if (!catRef && (autoCats || !cats.length)) return ''
  // Scatter charts need numbers across, and categories with a format, such as dates, are kept as
  // numbers for the format to apply to. Everything else is written as text.
  const parsed = isScatter || catFormat !== undefined ? numbersOf(cats) : undefined
  const [kind, cache] = parsed ? ['num', numbers(parsed, catFormat)] : ['str', texts(cats.map(String))]
  const content = catRef
    ? `<c:${kind}Ref><c:f>${xmlText(catRef)}</c:f><c:${kind}Cache>${cache}</c:${kind}Cache></c:${kind}Ref>`
    : `<c:${kind}Lit>${cache}</c:${kind}Lit>`
  const name = isScatter ? 'xVal' : 'cat'
  return `<c:${name}>${content}</c:${name}>`
}

/**
 * The text goes in as it is: `texts` escapes it first, and numbers need no escaping.
 */
const point = (index: number, text: string | number): string =>
  `<c:pt idx="${index}"><c:v>${text}</c:v></c:pt>`
/**
 * ptCount is the full length and comes before the points, as the schema has it.
 */
const texts = (values: readonly string[]): string =>
  v('ptCount', values.length) + values.map((value, index) => point(index, xmlText(value))).join('')
/** Gaps keep their places. */
const numbers = (values: readonly (number | null)[], format = 'General'): string =>
  `<c:formatCode>${xmlText(format)}</c:formatCode>${v('ptCount', values.length)}${values
    .map((value, index) => (value !== null && Number.isFinite(value) ? point(index, value) : ''))
    .join('')}`

/**
 * With a reference the text is only its cache. With neither reference nor text there is no c:tx,
 * and the title is an empty element, which chartXml uses for automatic titles.
 */
export function titleXml(text: string, ref?: string): string {
  const content = ref
    ? `<c:strRef><c:f>${xmlText(ref)}</c:f><c:strCache>${texts([text])}</c:strCache></c:strRef>`
    : text && richXml(text)
  return `<c:title>${content && `<c:tx>${content}</c:tx>`}${v('overlay', 0)}</c:title>`
}

/**
 * Each line becomes a paragraph of its own; titleText in read-chart.ts joins them again with line
 * breaks.
 */
const richXml = (text: string): string =>
  `<c:rich><a:bodyPr/><a:lstStyle/>${text
    .split('\n')
    .map(
      each =>
        `<a:p><a:pPr><a:defRPr b="1"/></a:pPr><a:r><a:rPr lang="${LANGUAGE}" b="1"/><a:t>${xmlText(each)}</a:t></a:r></a:p>`,
    )
    .join('')}</c:rich>`

function axesXml(
  { stack, xTitle, yTitle, upwards }: WrittenChart,
  types: readonly ChartType[],
  { catFormat, series }: ChartData,
): string {
  const kinds = types.map(type => kindOf({ type }))
  // One scatter type among the types makes the first axis numeric, and one lying type turns both
  // axes.
  const [isScatter, lies] = [kinds.some(({ isNumbered }) => isNumbered), kinds.some(kind => kind.lies)]
  // The opening children that both axes share. The caller goes on with number format, ticks and
  // crossing, which the schema wants after the title.
  const axis = (id: number, place: string, grid: string, title: string | undefined, reversed = false) =>
    [
      v('axId', id),
      `<c:scaling>${v('orientation', reversed ? 'maxMin' : 'minMax')}</c:scaling>`,
      v('delete', 0) + v('axPos', place) + grid,
      title ? titleXml(title) : '',
    ].join('')
  const ticks = v('majorTickMark', 'out') + v('minorTickMark', 'none') + v('tickLblPos', 'nextTo')
  const linked = (format = 'General') => `<c:numFmt formatCode="${xmlText(format)}" sourceLinked="1"/>`
  // Not linked to the source: a percent stack shows shares on its axis, whatever format the values
  // have.
  const percent = '<c:numFmt formatCode="0%" sourceLinked="0"/>'
  const grid = `<c:majorGridlines><c:spPr>${line(9525, FAINT)}</c:spPr></c:majorGridlines>`

  const first = isScatter ? 'valAx' : 'catAx'
  const more = isScatter
    ? v('crossBetween', 'midCat')
    : // Dates stand side by side like other categories, without gaps for the days between.
      v('auto', catFormat ? 0 : 1) + v('lblAlgn', 'ctr') + v('lblOffset', 100) + v('noMultiLvlLbl', 0)
  // Lying categories are reversed so that the first stands at the top. That alone would carry the
  // value axis to the top too, so it crosses at 'max', which is then the bottom. Charts marked
  // `upwards` need neither.
  return [
    `<c:${first}>${axis(CATEGORIES, lies ? 'l' : 'b', '', xTitle, lies && !upwards)}${linked(catFormat)}${ticks}`,
    `${v('crossAx', VALUES)}${v('crosses', 'autoZero')}${more}</c:${first}>`,
    `<c:valAx>${axis(VALUES, lies ? 'b' : 'l', grid, yTitle)}${stack === 'percent' ? percent : linked(series[0]?.format)}${ticks}`,
    `${v('crossAx', CATEGORIES)}${v('crosses', lies && !upwards ? 'max' : 'autoZero')}`,
    `${v('crossBetween', isScatter ? 'midCat' : 'between')}</c:valAx>`,
  ].join('')
}
