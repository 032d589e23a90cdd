// What shows the values between the axes: bars, lines, areas and points, with their labels.
import { readableOn } from '../office/colors/contrast'
import type { Axes } from './axes'
import type { DrawnChart, DrawnSeries, Segment } from './data'
import { kindOf } from './kinds'
import { type ChartStyle, px, rectSvg, textSvg } from './svg'
import { percentText, textWidth } from './texts'

type Segments = readonly (Segment | undefined)[]

/**
 * Marks are joined in the order of the series, so later ones are painted over earlier ones, while
 * the labels of all series go through one board and follow at the end. Segments belong to series
 * by position; a series without a list draws nothing.
 */
export function marksSvg(
  chart: DrawnChart,
  segments: readonly Segments[],
  axes: Axes,
  style: ChartStyle,
  labelled: boolean,
): string {
  // In a percent stack the segments hold shares, so 0.25 is written as 25%.
  const write = chart.stack === 'percent' ? percentText : style.valueText
  const labels = labelBoard(style, labelled)
  const isBar = (series: DrawnSeries) => kindOf(series).marks === 'bars'
  const bars = chart.series.filter(isBar)
  // Bar series that aren't stacked split the band into equal lanes, one for each; stacked ones
  // share a single lane. Series of other kinds take no room from them.
  const lanes = chart.stack ? 1 : Math.max(1, bars.length)

  const marks = chart.series.map((series, index) => {
    const own = segments[index] ?? []
    if (isBar(series)) {
      // Counted among the bars alone, so a line that stands between two bar series in the list
      // leaves no empty lane.
      const lane = chart.stack ? 0 : bars.indexOf(series)
      return own.map((segment, at) => segment && bar(segment, at, lane)).join('')
    }
    return kindOf(series).marks === 'area' ? area(series, own) : points(series, own)

    function bar(segment: Segment, at: number, lane: number): string {
      // A fifth of the band stays free at both ends. In a band of 100 with two lanes each bar is
      // 30 thick, and the second begins 50 after the start of the band.
      const gap = 0.2 * axes.band
      const thickness = (axes.band - 2 * gap) / lanes
      const across = axes.start(at) + gap + lane * thickness
      const [a, b] = [axes.at(segment.from), axes.at(segment.to)]
      // A segment can run either way along the axis, but a rectangle needs its lesser edge and a
      // length that isn't negative.
      const [near, length] = [Math.min(a, b), Math.abs(a - b)]
      labels.onBar(
        write(segment.value),
        { near, length, across, thickness, stacked: Boolean(chart.stack), below: segment.value < 0 },
        axes.lying,
        series.color,
      )
      return axes.lying
        ? rectSvg(near, across, length, thickness, series.color)
        : rectSvg(across, near, thickness, length, series.color)
    }
  })
  return marks.join('') + labels.svg()

  // Missing segments are skipped, but each place keeps its category index, by which gaps are found
  // later.
  function placesOf(own: Segments, edge: 'from' | 'to' = 'to') {
    return own.flatMap((segment, at) => {
      if (!segment) return []
      // Numbered categories are texts and may have a decimal comma: "2,5" stands at 2.5. A
      // category that is absent counts as 0.
      const number = axes.across && Number((chart.cats[at] ?? '').replace(',', '.'))
      const x = axes.across && number !== undefined ? axes.across(number) : axes.start(at) + axes.band / 2
      return [{ at, x, y: axes.at(segment[edge]), value: segment[edge] }]
    })
  }

  function area({ color, vals }: DrawnSeries, own: Segments): string {
    const top = placesOf(own)
    if (!top.length) return ''
    // Only a value of the series itself gets a label; a segment without one still shapes the
    // outline.
    for (const { at, x, y, value } of top) if (vals[at] !== undefined) labels.atPoint(write(value), x, y)
    // Out along the far edge and back along the near one. Without the reversal the outline would
    // cross itself.
    const outline = [...top, ...placesOf(own, 'from').reverse()].map(({ x, y }) => `${px(x)} ${px(y)}`)
    return `<path d="M${outline.join('L')}Z" fill="${color}" fill-opacity="0.55" stroke="${color}" stroke-width="2" stroke-linejoin="round"/>`
  }

  function points(series: DrawnSeries, own: Segments): string {
    const { color } = series
    const { isJoined } = kindOf(series)
    const places = placesOf(own)
    if (!places.length) return ''
    for (const { x, y, value } of places) labels.atPoint(write(value), x, y)
    // Where a value is missing the line has a gap.
    const lines: string[][] = []
    // Neighbouring categories continue a line, a jump in the index begins another. Places at 0, 1
    // and 3 give two lines: one from 0 to 1, and a lone point at 3.
    for (const [index, { at, x, y }] of places.entries()) {
      const point = `${px(x)},${px(y)}`
      if (index > 0 && places[index - 1]?.at === at - 1) lines.at(-1)?.push(point)
      // Named twice, a point between two gaps is seen too.
      else lines.push([point, ...(places[index + 1]?.at === at + 1 ? [] : [point])])
    }
    // Lines and points grow with the text: at size 18 the line is 3 wide and the radius is 4.5.
    const width = px(Math.max(2, style.size / 6))
    const drawn = !isJoined
      ? ''
      : lines
          .map(
            line =>
              `<polyline points="${line.join(' ')}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linejoin="round" stroke-linecap="round"/>`,
          )
          .join('')
    // A joined series loses its circles when the band is narrower than 0.8 of the text size, below
    // 12 at size 15. A single place keeps its circle.
    const radius = px(Math.max(2.5, style.size / 4))
    // Points that stand close to each other would hide their own line.
    if (isJoined && axes.band < 0.8 * style.size && places.length > 1) return drawn
    return (
      drawn +
      places.map(({ x, y }) => `<circle cx="${px(x)}" cy="${px(y)}" r="${radius}" fill="${color}"/>`).join('')
    )
  }
}

/**
 * Near and length run along the value axis, across and thickness along the categories, so one
 * record serves upright and lying bars.
 */
interface Bar {
  near: number
  length: number
  across: number
  thickness: number
  stacked: boolean
  /** The value lies below zero. */
  below: boolean
}

/** Collects labels and leaves out those that would cover others. They are drawn last, over all marks. */
function labelBoard({ size }: ChartStyle, labelled: boolean) {
  // Boxes of the labels placed so far, from all series of the drawing. The first to come keeps its
  // room, so the order of calls decides which labels are left out.
  const taken: { x1: number; x2: number; y1: number; y2: number }[] = []
  const drawn: string[] = []

  /** The text around a point of its base line's middle; false when it has no room. */
  const put = (text: string, x: number, y: number, color?: string): boolean => {
    const half = textWidth(text, size) / 2
    // An estimate from the text alone: at size 10 the box reaches 7.5 above the base line and 1
    // below it.
    const own = { x1: x - half, x2: x + half, y1: y - 0.75 * size, y2: y + 0.1 * size }
    if (taken.some(other => own.x1 < other.x2 && own.x2 > other.x1 && own.y1 < other.y2 && own.y2 > other.y1))
      return false
    // Only a label that is drawn takes room; a refused one doesn't block those after it.
    taken.push(own)
    drawn.push(textSvg(text, x, y, { anchor: 'middle', color, lineSize: size }))
    return true
  }

  return {
    svg: () => drawn.join(''),
    atPoint(text: string, x: number, y: number) {
      // First above the point, then below it; when both places are taken the value stays without a
      // label.
      if (labelled && !put(text, x, y - 0.6 * size)) put(text, x, y + 1.3 * size)
    },
    onBar(
      text: string,
      { near, length, across, thickness, stacked, below }: Bar,
      lying: boolean,
      color: string,
    ) {
      if (!labelled) return
      const middle = across + thickness / 2
      const width = textWidth(text, size)
      if (stacked) {
        // Inside, where the next part doesn't cover it.
        if (length < (lying ? width : 1.1 * size)) return
        // The middle of the part. Text stands on its base line, so 0.35 of its size is added below
        // to centre it by eye.
        const centre = near + length / 2
        const ink = readableOn(color, ['#ffffff', '#1f2937'], 3)
        put(text, lying ? centre : middle, (lying ? middle : centre) + 0.35 * size, ink)
      } else if (lying) {
        // Texts are anchored in their middle, so half the width is added to leave a gap of 0.4 of
        // the size between bar and text.
        const out = 0.4 * size + width / 2
        put(text, below ? near - out : near + length + out, middle + 0.35 * size)
      } else put(text, middle, below ? near + length + size : near - 0.3 * size)
    },
  }
}
