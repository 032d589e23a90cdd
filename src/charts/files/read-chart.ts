// A chart part as data. What it shows is kept beside the references to the cells it came from, so that a chart can be
// drawn where there is no workbook.

import { format } from '../../formula/number-format/format'
import { mixColors } from '../../office/colors/contrast'
import { type ColorScheme, colorIn } from '../../office/colors/drawing-colors'
import type { XmlElement } from '../../office/plain-tree'
import { attr, deep, find, kid, kids, num } from '../../office/xml'
import type { ChartLook, ChartModel, ChartSeries, ChartType, InlineChart } from '../chart-model'
import { chartKinds, chartTypes, isRound, kindOf } from '../kinds'

/** Values, and the cells that they were taken from. */
export interface FileList {
  ref?: string
  /** Undefined where there is none. */
  values: (string | undefined)[]
  /** The format of the cells, when the values are numbers. */
  format?: string
}

export interface FileSeries {
  name?: FileList
  cats?: FileList
  vals?: FileList
  color?: string
  /** What the theme gives a series that says no colour. */
  themeColor?: string
  /** Of slices. */
  colors?: (string | undefined)[]
  /** When it differs from the chart's. */
  type?: ChartType
}

export interface FileChart extends ChartLook {
  noTitle?: true
  /** The cell that the title's text comes from. */
  titleRef?: string
  hiddenToo?: true
  xTitle?: string
  yTitle?: string
  /** Lying bars begin at the bottom, as charts of most programs do; a deck's begin at the top. */
  upwards?: true
  /** The colour under the whole chart. */
  ground?: string
  series: FileSeries[]
}

/** More points than anybody can tell apart; a damaged file may ask for billions. */
const MOST_POINTS = 32_000

const NO_THEME: ColorScheme = { colors: new Map() }

/** Undefined when the part holds no chart of a known kind. Without a scheme, colours of a theme are left out. */
export function readChart(part: XmlElement | undefined, scheme = NO_THEME): FileChart | undefined {
  const chart = deep(part, 'c:chart').find(element => kid(element, 'c:plotArea'))
  const plot = kid(chart, 'c:plotArea')
  const groups = groupsOf(plot)
  const [main] = groups
  if (!main) return undefined

  const title = kid(chart, 'c:title')
  // Written, but without a letter: nobody wants the name of the series there.
  const isBlank = Boolean(find(title, 'c:rich')) && !titleText(title).trim()
  const titleRef = find(title, 'c:rich') ? undefined : readList(kid(title, 'c:tx'))?.ref
  const ground = colorIn(kid(kid(chart?.parentElement ?? undefined, 'c:spPr'), 'a:solidFill'), scheme)
  const legend = kid(chart, 'c:legend')
  const shades = shadesOf(part, scheme)
  return {
    type: main.type,
    ...stackOf(main.group),
    ...(kindOf(main).hole && { hole: num(kid(main.group, 'c:holeSize'), 'val') ?? 50 }),
    ...(title && !isBlank && { title: titleText(title) }),
    ...(titleRef && { titleRef }),
    ...((title ? isBlank : attr(kid(chart, 'c:autoTitleDeleted'), 'val') === '1') && {
      noTitle: true as const,
    }),
    ...axisTitles(plot),
    legend: legend ? legendPlace(attr(kid(legend, 'c:legendPos'), 'val')) : 'none',
    ...labelsOf(main.group, main.type),
    ...(attr(kid(chart, 'c:plotVisOnly'), 'val') === '0' && { hiddenToo: true as const }),
    ...(kindOf(main).lies && !isReversed(plot) && { upwards: true as const }),
    ...(ground && { ground }),
    series: groups.flatMap(({ group, type }) =>
      kids(group, 'c:ser').map(series => ({
        ...readSeries(series, type, scheme, shades),
        ...(type !== main.type && { type }),
      })),
    ),
  }
}

/** The series of each kind, in the order of the file. */
export const groupsOf = <Kind extends XmlElement>(
  plot: Kind | undefined,
): { group: Kind; type: ChartType }[] =>
  kids(plot).flatMap(group => {
    const type = typeOf(group)
    return type ? [{ group, type }] : []
  })

const isReversed = (plot: XmlElement | undefined): boolean =>
  [...kids(plot, 'c:catAx'), ...kids(plot, 'c:dateAx')].some(
    axis => attr(find(axis, 'c:orientation'), 'val') === 'maxMin',
  )

function typeOf(group: XmlElement): ChartType | undefined {
  const lies = attr(kid(group, 'c:barDir'), 'val') === 'bar'
  return chartTypes.find(type => {
    const { office, lies: isLying = false } = chartKinds[type]
    return isLying === lies && [office.group, ...(office.also ?? [])].includes(group.nodeName.slice(2))
  })
}

function stackOf(group: XmlElement): Pick<ChartLook, 'stack'> {
  const grouping = attr(kid(group, 'c:grouping'), 'val')
  if (grouping === 'stacked') return { stack: 'stacked' }
  return grouping === 'percentStacked' ? { stack: 'percent' } : {}
}

const PLACES = ['b', 'r', 't', 'l'] as const
const legendPlace = (place: string | undefined) => PLACES.find(known => known === place) ?? 'r'

function labelsOf(group: XmlElement, type: ChartType): Pick<ChartLook, 'labels'> {
  const labels = find(group, 'c:dLbls')
  if (['c:showVal', 'c:showPercent'].some(name => attr(kid(labels, name), 'val') === '1'))
    return { labels: true }
  return isRound({ type }) ? { labels: false } : {}
}

/**
 * The axes of the categories and those of the values. A scatter chart has two value axes; it names that of its X values first,
 * wherever the file says it stands.
 */
export function axesOf<Kind extends XmlElement>(plot: Kind | undefined): [across: Kind[], up: Kind[]] {
  const [main] = groupsOf(plot)
  const values = kids(plot, 'c:valAx')
  const idOf = (element: XmlElement | undefined) => attr(element, 'val')
  const named = (place: number) =>
    values.filter(axis => idOf(kid(axis, 'c:axId')) === idOf(kids(main?.group, 'c:axId')[place]))
  return main && kindOf(main).isNumbered && values.length > 1
    ? [named(0), named(1)]
    : [[...kids(plot, 'c:catAx'), ...kids(plot, 'c:dateAx')], values]
}

function axisTitles(plot: XmlElement | undefined): Pick<FileChart, 'xTitle' | 'yTitle'> {
  const [xTitle, yTitle] = axesOf(plot).map(axes =>
    titleText(axes.map(axis => kid(axis, 'c:title')).find(Boolean)),
  )
  return { ...(xTitle && { xTitle }), ...(yTitle && { yTitle }) }
}

/** A title that comes from a cell reads as "=" and the reference when its text wasn't kept. */
function titleText(title: XmlElement | undefined): string {
  const rich = find(title, 'c:rich')
  if (rich)
    return kids(rich, 'a:p')
      .map(paragraph =>
        deep(paragraph, 'a:t')
          .map(({ textContent }) => textContent)
          .join(''),
      )
      .join('\n')
  const list = readList(kid(title, 'c:tx'))
  return list?.values.filter(Boolean).join(' ') || (list?.ref ? `=${list.ref}` : '')
}

const GREYS = [0.115, 0.45, 0.22, 0.075, 0.3, 0.7]

/** Some of the numbered styles give all series the same colour, each in a shade of its own. */
function shadesOf(part: XmlElement | undefined, { colors }: ColorScheme): string[] {
  const style = ((num(find(part, 'c:style'), 'val') ?? 2) + 7) % 8
  const color = colors.get(style ? `accent${style - 1}` : 'dk1')
  if (!color) return []
  if (!style) return GREYS.map(share => mixColors(color, '#ffffff', share))
  const last = Math.max(...deep(part, 'c:ser').map(series => num(kid(series, 'c:idx'), 'val') ?? 0))
  return Array.from({ length: Math.min(MOST_POINTS, last + 1) }, (_, at) => {
    const share = ((at + 1) / (last + 2)) * 1.4 - 0.7
    return mixColors(color, share < 0 ? '#000000' : '#ffffff', Math.abs(share))
  })
}

function readSeries(
  series: XmlElement,
  type: ChartType,
  scheme: ColorScheme,
  shades: readonly string[],
): FileSeries {
  const shape = kid(series, 'c:spPr')
  const points = pointColors(series, scheme)
  const index = num(kid(series, 'c:idx'), 'val') ?? 0
  const themeColor = scheme.colors.get(`accent${(index % 6) + 1}`)
  const color =
    colorIn(kid(shape, 'a:solidFill'), scheme) ??
    colorIn(kid(kid(shape, 'a:gradFill'), 'a:gsLst')?.firstElementChild ?? undefined, scheme) ??
    // Slices have lines between them, mostly white ones.
    (isRound({ type }) ? undefined : colorIn(kid(kid(shape, 'a:ln'), 'a:solidFill'), scheme)) ??
    colorIn(kid(kid(kid(series, 'c:marker'), 'c:spPr'), 'a:solidFill'), scheme) ??
    shades[index % shades.length]
  return {
    name: readList(kid(series, 'c:tx')),
    cats: readList(kid(series, 'c:cat') ?? kid(series, 'c:xVal')),
    vals: readList(kid(series, 'c:val') ?? kid(series, 'c:yVal')),
    ...(color ? { color } : themeColor && { themeColor }),
    ...(points.size && {
      colors: Array.from({ length: Math.max(...points.keys()) + 1 }, (_, at) => points.get(at)),
    }),
  }
}

/** Points that look different from their series. */
function pointColors(series: XmlElement, scheme: ColorScheme): Map<number, string> {
  return new Map(
    kids(series, 'c:dPt').flatMap((point): [number, string][] => {
      const index = num(kid(point, 'c:idx'), 'val') ?? -1
      const color = colorIn(kid(kid(point, 'c:spPr'), 'a:solidFill'), scheme)
      return color && index >= 0 && index < MOST_POINTS ? [[index, color]] : []
    }),
  )
}

function readList(holder: XmlElement | undefined): FileList | undefined {
  if (!holder) return undefined
  const ref = find(holder, 'c:f')?.textContent?.trim()
  // Of categories in several levels the first is the one next to the axis.
  const points = deep(find(holder, 'c:lvl') ?? holder, 'c:pt')
  const values: (string | undefined)[] = []
  for (const point of points) {
    const index = num(point, 'idx') ?? 0
    if (index < 0 || index >= MOST_POINTS) continue
    while (values.length < index) values.push(undefined)
    values[index] = kid(point, 'c:v')?.textContent ?? ''
  }
  const count = Math.min(MOST_POINTS, num(find(holder, 'c:ptCount'), 'val') ?? 0)
  while (values.length < count) values.push(undefined)
  const plain = points.length ? undefined : kid(holder, 'c:v')?.textContent
  if (plain) values.push(plain)
  const code = find(holder, 'c:formatCode')?.textContent
  return { ...(ref && { ref }), values, ...(code && code !== 'General' && { format: code }) }
}

const numbersOf = (list: FileList | undefined): (number | null)[] =>
  (list?.values ?? []).map(value => {
    const number = value?.trim() ? Number(value) : Number.NaN
    return Number.isFinite(number) ? number : null
  })

/** Dates stand in files as numbers and say by their format what they are. */
const textsOf = (list: FileList | undefined): string[] =>
  (list?.values ?? []).map(value => {
    if (!value || !list?.format) return value ?? ''
    const number = Number(value)
    return Number.isFinite(number) ? format(number, list.format).text.trim() : value
  })

const lookOf = ({ series: _, ground: _ground, titleRef: _ref, ...look }: FileChart) => look

/** A sheet's chart without its place. Data with references is computed from the cells, never taken from the file. */
export function sheetChart(chart: FileChart): Omit<ChartModel, 'x' | 'y' | 'w' | 'h'> {
  const series = chart.series.map(({ name, cats, vals, themeColor: color, ...rest }): ChartSeries => {
    const own = name?.ref ? `=${name.ref}` : textsOf(name).join(' ')
    return {
      ...(own && { name: own }),
      ...(cats && (cats.ref ? { cat: cats.ref } : { cats: textsOf(cats) })),
      ...(vals && (vals.ref ? { val: vals.ref } : { vals: numbersOf(vals) })),
      ...(color && { color }),
      ...rest,
    }
  })
  return { ...lookOf(chart), ...(chart.titleRef && { title: `=${chart.titleRef}` }), series }
}

/** A slide's chart: nothing but what the file kept. */
export function inlineChart(chart: FileChart): InlineChart {
  const {
    noTitle: _,
    hiddenToo: _all,
    upwards: _up,
    xTitle: _x,
    yTitle: _y,
    title: written,
    ...look
  } = lookOf(chart)
  // A title that nobody wrote is the name of the only series.
  const title =
    written || (written === '' && chart.series.length === 1 && textsOf(chart.series[0]?.name).join(' '))
  const round = isRound(chart)
  const cats = chart.series.map(series => textsOf(series.cats)).find(texts => texts.length) ?? []
  const series = chart.series.map(({ name, vals, color, themeColor, colors, type }) => ({
    name: textsOf(name).join(' '),
    vals: numbersOf(vals),
    // Each slice has a colour of its own.
    ...(round ? colors && { colors } : color && { color }),
    themeColor,
    ...(type && { type }),
  }))
  if (chart.upwards) {
    const length = Math.max(cats.length, ...series.map(({ vals }) => vals.length))
    while (cats.length && cats.length < length) cats.push('')
    cats.reverse()
    for (const { vals } of series) {
      while (vals.length < length) vals.push(null)
      vals.reverse()
    }
    if (!chart.stack) series.reverse()
  }
  return {
    ...look,
    ...(title && { title }),
    cats,
    // In another order the theme would give them other colours.
    series: series.map(({ themeColor, ...each }) =>
      chart.upwards && !chart.stack && themeColor ? { ...each, color: themeColor } : each,
    ),
  }
}
