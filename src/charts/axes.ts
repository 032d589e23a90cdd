// The two axes of a chart: which px a value and a category have, the grid behind them and the labels beside them.
import { type DrawnChart, numbersOf, type Segment } from './data'
import { kindOf } from './kinds'
import { type Scale, scaleOf } from './scale'
import { type Area, type ChartStyle, lineSvg, px, textSvg } from './svg'
import { cutText, fitsLines, percentText, textWidth, wrapText } from './texts'

export interface Axes {
  plot: Area
  /** Categories run from top to bottom and values from left to right. */
  lying: boolean
  /** The place of a value along its axis. */
  at(value: number): number
  /** The width of one category. */
  band: number
  /** Where a category begins. */
  start(index: number): number
  /** Of scatter charts whose categories are numbers: the place of a point. */
  across?: (value: number) => number
  /** Behind the data, and what lies over it. */
  grid: string
  base: string
}

export function axesOf(
  chart: DrawnChart,
  segments: readonly (Segment | undefined)[][],
  area: Area,
  style: ChartStyle,
  labelled: boolean,
): Axes {
  const { lies: lying = false, isNumbered } = kindOf(chart)
  const percent = chart.stack === 'percent'
  const ends = segments.flat().flatMap(segment => (segment ? [segment.to] : []))
  const scale = scaleOf(Math.min(0, ...ends), Math.max(0, ...ends), percent ? 1 : undefined)
  const tickText = percent ? percentText : style.valueText
  const tickWidth = Math.max(...scale.ticks.map(tick => textWidth(tickText(tick, scale.step), style.size)))
  const numbers = isNumbered ? numbersOf(chart.cats) : undefined

  const { size } = style
  const room = area.right - area.left
  const count = Math.max(1, chart.cats.length)
  const side = lying
    ? Math.min(0.3 * room, Math.max(0, ...chart.cats.map(cat => textWidth(cat, size))) + 1.1 * size)
    : tickWidth + 0.6 * size
  const plot = {
    left: area.left + side,
    // Labels beyond the longest bar need room of their own.
    right: area.right - (lying ? (labelled ? tickWidth + size : tickWidth / 2) : numbers ? 2 * size : 4),
    top: area.top + (labelled && !lying ? 1.2 * size : 0.5 * size),
    bottom: area.bottom,
  }
  const named =
    lying || numbers
      ? undefined
      : categoryLabels(chart.cats, (plot.right - plot.left) / count, size, plot.bottom - plot.top)
  plot.bottom -= named?.slanting ?? (named ? named.lines * 1.15 + 0.5 : 1.6) * size
  // The first ones reach out to the left.
  if (named?.slanting) plot.left = Math.max(plot.left, area.left + named.outwards)

  const along = lying ? plot.right - plot.left : plot.bottom - plot.top
  const at = (value: number) => {
    const share = ((value - scale.lo) / (scale.hi - scale.lo)) * along
    return lying ? plot.left + share : plot.bottom - share
  }
  const band = (lying ? plot.bottom - plot.top : plot.right - plot.left) / count
  const start = (index: number) => (lying ? plot.top : plot.left) + band * index

  const grid = scale.ticks.map(tick => {
    const place = at(tick)
    const text = tickText(tick, scale.step)
    return lying
      ? lineSvg(place, plot.top, place, plot.bottom, style.grid) +
          textSvg(text, place, plot.bottom + 1.2 * size, { anchor: 'middle', lineSize: size })
      : lineSvg(plot.left, place, plot.right, place, style.grid) +
          textSvg(text, plot.left - 0.4 * size, place + 0.35 * size, { anchor: 'end', lineSize: size })
  })
  if (lying)
    grid.push(
      ...chart.cats.map((cat, index) =>
        // Where bands are lower than their letters, only every so many has its name.
        index % Math.ceil((1.15 * size) / band)
          ? ''
          : sideLabel(cat, plot, start(index) + band / 2, band, side, size),
      ),
    )
  else
    grid.push(
      ...(named?.labels ?? []).map(({ text, index }) => {
        const x = start(index) + band / 2
        if (!named?.slanting)
          return textSvg(text, x, plot.bottom + 1.15 * size, { anchor: 'middle', lineSize: 1.15 * size })
        const place = `translate(${px(x + 0.3 * size)} ${px(plot.bottom + 0.8 * size)}) rotate(-45)`
        return `<g transform="${place}">${textSvg(text, 0, 0, { anchor: 'end', lineSize: size })}</g>`
      }),
    )
  const points = numbers && pointAxis(numbers, plot, style)
  const zero = at(Math.min(scale.hi, Math.max(scale.lo, 0)))
  const base = lying
    ? lineSvg(zero, plot.top, zero, plot.bottom, style.color, 0.5)
    : lineSvg(plot.left, zero, plot.right, zero, style.color, 0.5)
  return {
    plot,
    lying,
    at,
    band,
    start,
    grid: grid.join('') + (points?.grid ?? ''),
    base,
    across: points?.across,
  }
}

function pointAxis(numbers: readonly number[], plot: Area, { size, grid, valueText }: ChartStyle) {
  const scale: Scale = scaleOf(Math.min(...numbers), Math.max(...numbers))
  const across = (value: number) =>
    plot.left + ((value - scale.lo) / (scale.hi - scale.lo)) * (plot.right - plot.left)
  const lines = scale.ticks.map(
    tick =>
      lineSvg(across(tick), plot.top, across(tick), plot.bottom, grid) +
      textSvg(valueText(tick, scale.step), across(tick), plot.bottom + 1.2 * size, {
        anchor: 'middle',
        lineSize: size,
      }),
  )
  return { across, grid: lines.join('') }
}

interface CategoryLabels {
  labels: { index: number; text: string[] }[]
  lines: number
  /** How high slanting names stand, and how far the first ones reach beyond the plot. */
  slanting?: number
  outwards: number
}

/** Of 45 degrees. */
const SLOPE = Math.SQRT1_2

/** Of the height of a chart slanting names take no more. */
const MOST_SLANTING = 0.4

/** Under the plot: every category, slanting where there is no other room for all, else only every so many. */
function categoryLabels(cats: readonly string[], band: number, size: number, height: number): CategoryLabels {
  const enough = textWidth('0000000', size)
  let every = 1
  const width = () => band * every - 0.5 * size
  const shown = () => cats.flatMap((text, index) => (index % every ? [] : [{ text, index }]))
  while (
    every < cats.length &&
    width() < enough &&
    !shown().every(({ text }) => fitsLines(text, size, width(), 2))
  )
    every++
  if (every > 1 && band >= 1.2 * size) {
    const longest = (MOST_SLANTING * height) / SLOPE
    const texts = cats.map(text => cutText(text, size, longest))
    const widths = texts.map(text => textWidth(text, size) * SLOPE)
    return {
      labels: texts.map((text, index) => ({ index, text: [text] })),
      lines: 1,
      slanting: Math.max(...widths) + 1.2 * size,
      outwards: Math.max(...widths.map((wide, index) => wide - index * band)) - band / 2 + 0.5 * size,
    }
  }
  const labels = shown().map(({ text, index }) => ({ index, text: wrapText(text, size, width(), 2) }))
  return { labels, lines: Math.max(1, ...labels.map(({ text }) => text.length)), outwards: 0 }
}

/** Beside a lying bar, in the middle of its band. */
function sideLabel(
  cat: string,
  { left }: Area,
  middle: number,
  band: number,
  side: number,
  size: number,
): string {
  const lines = wrapText(cat, size, side - 0.6 * size, band > 2.3 * size ? 2 : 1)
  const first = middle + 0.35 * size - ((lines.length - 1) * 1.1 * size) / 2
  return textSvg(lines, left - 0.5 * size, first, { anchor: 'end', lineSize: 1.1 * size })
}
