// A sheet's chart with the values of its cells, ready to be drawn or written to a file.

import type { ChartData, ChartModel } from '../../charts/chart-model'
import { isRound, kindOf } from '../../charts/kinds'
import { _t } from '../../shell/texts/translate'
import { isFormula } from '../cells'
import type { CellStyle } from '../workbook'
import { type ChartSource, type Points, pointsOf, sampled, withBrackets } from './cells-of'
import { seriesOfRange } from './guess-series'

/** More points than these can't be told apart on the screen. */
const MAX_PTS = 1500
const MAX_SLICES = 40

/** The colours of series and slices, in order. */
export const CHART_COLORS = [
  '#2f6fb5',
  '#e07b39',
  '#3aa66a',
  '#c94f7c',
  '#8a6cc9',
  '#d4a72c',
  '#3fa7b8',
  '#7d8591',
] as const

export interface SheetChartData extends ChartData {
  /** How the cells of the first series and of the categories look. */
  style?: CellStyle
  catStyle?: CellStyle
  /** The categories as numbers, when all are, as dates are. */
  catNumbers?: number[]
}

/** Null when there is nothing that the chart could show. */
export function chartData(
  chart: ChartModel,
  source: Omit<ChartSource, 'most' | 'hiddenToo'>,
  toDraw = false,
): SheetChartData | null {
  const own: ChartSource = {
    ...source,
    hiddenToo: chart.hiddenToo === true,
    ...(toDraw && !isRound(chart) && { most: MAX_PTS }),
  }
  const series = chart.series?.length ? chart.series : seriesOfRange(chart.ref ?? '', own, chart.type)
  if (!series?.length) return null

  // Series of one chart mostly share their categories.
  const known = new Map<string, Points | null>()
  const read = (text: string): Points | null => {
    const found = known.get(text) ?? pointsOf(text, own)
    known.set(text, found)
    return found
  }
  let cats: ChartData['cats'] | undefined
  let labelled: Points | undefined
  const resolved = series.map((each, at): ChartData['series'][number] => {
    const values = each.val ? read(each.val) : null
    const labels = cats ? null : each.cat ? read(each.cat) : null
    if (labels) {
      labelled = labels
      cats = labels.values.map((value, i) =>
        kindOf(chart).isNumbered && typeof value === 'number' ? value : (labels.texts[i] ?? ''),
      )
    } else if (!cats && each.cats) cats = each.cats
    const isRef = isFormula(each.name)
    const name = isRef
      ? (read(each.name ?? '')
          ?.texts.filter(Boolean)
          .join(' ') ?? '')
      : (each.name ?? '')
    return {
      name: name || _t('Qator {n}##series', { n: at + 1 }),
      hasName: name !== '',
      vals: values
        ? values.values.map(value => (typeof value === 'number' && Number.isFinite(value) ? value : null))
        : (each.vals ?? []),
      nameRef: isRef ? (each.name?.slice(1) ?? null) : null,
      catRef: each.cat ? withBrackets(each.cat) : null,
      valRef: each.val ? withBrackets(each.val) : null,
      ...(each.color && { color: each.color }),
      ...(each.colors && { colors: each.colors }),
      ...(each.type && { type: each.type }),
    }
  })
  const count = Math.max(0, ...resolved.map(({ vals }) => vals.length))
  const autoCats = !cats
  const { style } = read(series[0]?.val ?? '') ?? {}
  const numbers = labelled?.values.filter(value => typeof value === 'number')
  const all = cats ?? Array.from({ length: count }, (_, at) => String(at + 1))
  return {
    cats: Array.from({ length: count }, (_, at) => all[at] ?? ''),
    ...(autoCats && { autoCats }),
    series: resolved,
    ...(style && { style }),
    ...(numbers?.length &&
      numbers.length === labelled?.values.length && { catNumbers: numbers, catStyle: labelled.style ?? {} }),
  }
}

/** As much of the data as a drawing can show. */
export function limitPoints(data: SheetChartData, round: boolean): SheetChartData {
  const { cats, series } = data
  const [first] = series
  if (round && first && cats.length > MAX_SLICES) {
    const value = (at: number) => Math.max(0, first.vals[at] ?? 0)
    const bySize = cats.map((_, at) => at).sort((a, b) => value(b) - value(a) || a - b)
    const kept = bySize.slice(0, MAX_SLICES - 1).sort((a, b) => a - b)
    const others = bySize.slice(MAX_SLICES - 1).reduce((sum, at) => sum + value(at), 0)
    return {
      ...data,
      cats: [...kept.map(at => cats[at] ?? ''), _t('Boshqalar##chart')],
      series: [{ ...first, vals: [...kept.map(at => first.vals[at] ?? null), others] }],
    }
  }
  if (round || cats.length <= MAX_PTS) return data
  const places = sampled(cats.length, MAX_PTS)
  return {
    ...data,
    cats: places.map(at => cats[at] ?? ''),
    series: series.map(each => ({ ...each, vals: places.map(at => each.vals[at] ?? null) })),
  }
}

/** What stands over the chart: its own title, the text of a cell, or the name of the only series. */
export function titleOf(
  chart: ChartModel,
  data: ChartData | null,
  source: Omit<ChartSource, 'most'>,
): string {
  if (isFormula(chart.title))
    return pointsOf(chart.title, source)?.texts.filter(Boolean).join(' ') ?? chart.title
  if (chart.title || chart.noTitle || data?.series.length !== 1) return chart.title ?? ''
  const [only] = data.series
  return only?.hasName === false ? '' : (only?.name ?? '')
}

/** Where the legend stands; one series needs none. */
export function legendOf(chart: ChartModel, data: ChartData | null): NonNullable<ChartModel['legend']> {
  if (chart.legend) return chart.legend
  if (isRound(chart)) return 'r'
  return (data?.series.length ?? 0) < 2 ? 'none' : 'b'
}
