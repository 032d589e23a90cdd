// A chart as one SVG document in text. It never fails on its data: what can't be drawn is left out.

import { xmlText } from '../office/xml-text'
import { paintColor } from '../shell/safe/colours'
import { fontStack } from '../shell/ui/fonts'
import { axesOf } from './axes'
import type { ChartModel, InlineChart } from './chart-model'
import { readChart, segmentsOf } from './data'
import { axisTitled, titled, withLegend } from './frame'
import { isRound, kindOf } from './kinds'
import { marksSvg } from './marks'
import { slicesSvg } from './slices'
import { type Area, type ChartStyle, textSvg } from './svg'
import { valueText } from './texts'

export interface ChartLook {
  palette?: readonly string[]
  /** The name of a font. */
  font?: string
  color?: string
  grid?: string
  ground?: string
  /** The size of plain texts in px; the chart's own size decides when it is absent. */
  size?: number
  valueText?: (value: number, step?: number) => string
  /** What stands there when the chart has no data. */
  empty?: string
}

/** A chart with its data inside. */
export type DrawableChart = Partial<InlineChart> & Pick<ChartModel, 'xTitle' | 'yTitle'>

export const PALETTE = [
  '#2f6fb5',
  '#d97706',
  '#0f766e',
  '#be123c',
  '#7c3aed',
  '#65a30d',
  '#0891b2',
  '#a16207',
] as const

const MARGIN = 6

export function chartSvg(chart: DrawableChart, width: number, height: number, look: ChartLook = {}): string {
  const style = styleOf(look, width, height)
  const data = readChart(chart, style.palette)
  const { hole, lies } = kindOf(data)
  const whole: Area = { left: MARGIN, top: MARGIN, right: width - MARGIN, bottom: height - MARGIN }
  const title = titled(chart.title, whole, style)
  const legend = withLegend(data, chart.legend, title.rest, style)
  const content = !data.cats.length
    ? emptySvg(look.empty, legend.rest, style)
    : isRound(data)
      ? slicesSvg(data, legend.rest, style, {
          hole: hole ? (Number(chart.hole) || hole) / 100 : 0,
          labels: chart.labels !== false,
        })
      : axisChart()
  return [
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"`,
    ` font-family="${xmlText(style.font)}" font-size="${style.size}" fill="${style.color}">`,
    `${title.svg}${legend.svg}${content}</svg>`,
  ].join('')

  function axisChart(): string {
    const labelled = chart.labels === true
    const segments = segmentsOf(data)
    const names = axisTitled(chart, Boolean(lies), legend.rest, style)
    const axes = axesOf(data, segments, names.rest, style, labelled)
    return names.svg + axes.grid + marksSvg(data, segments, axes, style, labelled) + axes.base
  }
}

function emptySvg(
  text: string | undefined,
  { left, right, top, bottom }: Area,
  { size }: ChartStyle,
): string {
  if (!text) return ''
  return textSvg(text, (left + right) / 2, (top + bottom) / 2, { anchor: 'middle', lineSize: size })
}

function styleOf(look: ChartLook, width: number, height: number): ChartStyle {
  const palette = (look.palette ?? []).flatMap(color => paintColor(color)?.slice(0, 7) ?? [])
  return {
    palette: palette.length ? palette : PALETTE,
    font: fontStack(look.font ?? 'Segoe UI') || 'sans-serif',
    color: paintColor(look.color) ?? '#374151',
    grid: paintColor(look.grid) ?? '#7f7f7f40',
    ground: paintColor(look.ground) ?? '#ffffff',
    // Large enough for the last row of a classroom on a whole slide, and still texts in a small preview.
    size: look.size ?? Math.min(22, Math.max(9, Math.round(Math.min(width, height) / 21))),
    valueText: look.valueText ?? valueText,
  }
}
