// A chart's data as numbers that can be drawn, and where stacked values begin and end.

import { mixColors } from '../office/colors/contrast'
import { paintColor } from '../shell/safe/colours'
import type { ChartType, InlineChart } from './chart-model'
import { kindOf } from './kinds'

export interface DrawnSeries {
  name: string
  /** The chart made the name up. */
  unnamed: boolean
  type: ChartType
  color: string
  /** Undefined where there is nothing to draw. */
  vals: (number | undefined)[]
}

export interface DrawnChart {
  type: ChartType
  stack: '' | 'stacked' | 'percent'
  cats: string[]
  series: DrawnSeries[]
  /** Of the slices, which have one series. */
  sliceColors: string[]
}

/** Undefined for an empty value and for what is no number. */
function numberOf(value: unknown): number | undefined {
  const number = value === null || value === '' || typeof value === 'boolean' ? Number.NaN : Number(value)
  return Number.isFinite(number) ? number : undefined
}

/** The categories as numbers when all of them are: "1-chorak" is a name. */
export function numbersOf(cats: readonly (string | number)[]): number[] | undefined {
  const numbers = cats.map(cat => Number(String(cat).trim().replace(',', '.') || Number.NaN))
  return numbers.length && numbers.every(Number.isFinite) ? numbers : undefined
}

/** The colour of the nth thing. When all are used, they come again lighter and darker. */
export function colorAt(palette: readonly string[], index: number): string {
  const color = palette[index % palette.length] ?? '#000000'
  const round = Math.floor(index / palette.length)
  return round ? mixColors(color, round % 2 ? '#ffffff' : '#000000', 0.4) : color
}

/** Takes whatever stands in the chart: a field that can't be used counts as absent. */
export function readChart(chart: Partial<InlineChart>, palette: readonly string[]): DrawnChart {
  const { type = 'col', stack = '' } = chart
  const listed = Array.isArray(chart.series) ? chart.series : []
  const series = listed.flatMap((each, at): DrawnSeries[] => {
    if (!Array.isArray(each?.vals)) return []
    const name = String(each.name ?? '')
    return [
      {
        name: name || String(at + 1),
        unnamed: !name,
        type: each.type ?? type,
        color: paintColor(each.color)?.slice(0, 7) ?? colorAt(palette, at),
        vals: each.vals.map(numberOf),
      },
    ]
  })
  const named = Array.isArray(chart.cats) ? chart.cats.map(cat => String(cat ?? '')) : []
  const cats = named.length ? named : (series[0]?.vals.map((_, at) => String(at + 1)) ?? [])
  const own = listed[0]?.colors ?? []
  const sliceColors = cats.map((_, at) => paintColor(own[at])?.slice(0, 7) ?? colorAt(palette, at))
  return { type, stack: stack === 'stacked' || stack === 'percent' ? stack : '', cats, series, sliceColors }
}

export interface Segment {
  from: number
  to: number
  /** The value itself, or its share of the whole. */
  value: number
}

/** For each series and category the part of the value axis that it takes; undefined where nothing is drawn. */
export function segmentsOf({ stack, cats, series }: DrawnChart): (Segment | undefined)[][] {
  const up = cats.map(() => 0)
  const down = cats.map(() => 0)
  const totals = cats.map((_, at) => series.reduce((sum, { vals }) => sum + Math.abs(vals[at] ?? 0), 0) || 1)
  return series.map(({ type, vals }) => {
    const isArea = kindOf({ type }).marks === 'area'
    return cats.map((_, at) => {
      // An area has no gaps: it falls to the ground there.
      const raw = vals[at] ?? (isArea ? 0 : undefined)
      if (raw === undefined) return undefined
      if (!stack) return { from: 0, to: raw, value: raw }
      const value = stack === 'percent' ? raw / (totals[at] ?? 1) : raw
      const sums = value < 0 ? down : up
      const from = sums[at] ?? 0
      sums[at] = from + value
      return { from, to: from + value, value }
    })
  })
}
