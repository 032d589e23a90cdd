// Title and legend. They take their place at the edges; the data gets what is left.

import type { ChartModel, InlineChart } from './chart-model'
import type { DrawnChart } from './data'
import { isRound } from './kinds'
import { type Area, type ChartStyle, rectSvg, textSvg } from './svg'
import { cutText, textWidth, wrapText } from './texts'

/**
 * Each step draws into the area it is given and hands on what remains. Passing `rest` to the next
 * step keeps the parts from overlapping.
 */
export interface Framed {
  /**
   * Empty when there was nothing to draw; `rest` is then the area unchanged.
   */
  svg: string
  rest: Area
}

/**
 * Centred at the top, in letters a quarter larger than the chart's.
 */
export function titled(title: string | undefined, area: Area, { size }: ChartStyle): Framed {
  if (!title) return { svg: '', rest: area }
  const letters = Math.round(1.25 * size)
  // Bold letters run wider than plain ones, so the text is measured 6% larger.
  const lines = wrapText(title, 1.06 * letters, area.right - area.left, 2)
  const middle = (area.left + area.right) / 2
  const svg = textSvg(lines, middle, area.top + letters, {
    anchor: 'middle',
    bold: true,
    size: letters,
    lineSize: 1.2 * letters,
  })
  // With size 12 the letters are 15; two lines take 36 and the gap 6, so the rest begins 42 lower.
  return { svg, rest: { ...area, top: area.top + 1.2 * letters * lines.length + 0.5 * size } }
}

/** The names of the axes. That of the categories stands beside lying bars, else below. */
export function axisTitled(
  { xTitle, yTitle }: Pick<ChartModel, 'xTitle' | 'yTitle'>,
  lying: boolean,
  area: Area,
  { size }: ChartStyle,
): Framed {
  // Lying bars swap the places: the values run along the bottom, so yTitle goes there and xTitle
  // to the side.
  const [below, beside] = lying ? [yTitle, xTitle] : [xTitle, yTitle]
  const room = 1.5 * size
  // Room is taken before anything is drawn, so that both titles are centred on what is left for
  // the data, not on the whole area.
  const rest = {
    ...area,
    left: area.left + (beside ? room : 0),
    bottom: area.bottom - (below ? room : 0),
  }
  const look = { anchor: 'middle', bold: true, lineSize: size } as const
  // The title at the side is turned by 90 degrees, so the height limits its length.
  const high = rest.bottom - rest.top
  const svg = [
    below &&
      textSvg(
        cutText(below, 1.06 * size, rest.right - rest.left),
        (rest.left + rest.right) / 2,
        area.bottom - 0.25 * size,
        look,
      ),
    beside &&
      `<g transform="translate(${area.left + 0.9 * size} ${(rest.top + rest.bottom) / 2}) rotate(-90)">${textSvg(cutText(beside, 1.06 * size, high), 0, 0, look)}</g>`,
  ]
  return { svg: svg.map(part => part || '').join(''), rest }
}

interface Item {
  text: string
  color: string
}

export function withLegend(
  chart: DrawnChart,
  position: InlineChart['legend'],
  area: Area,
  style: ChartStyle,
): Framed {
  const round = isRound(chart)
  // Slices are told apart by category, other marks by series. A round chart without series has no
  // slices to name, whatever its categories.
  const items: Item[] = round
    ? chart.series.length
      ? chart.cats.map((text, at) => ({ text, color: chart.sliceColors[at] ?? style.color }))
      : []
    : chart.series.map(({ name, color }) => ({ text: name, color }))
  // One series without a name has nothing to tell.
  const silent = !round && chart.series.length === 1 && chart.series[0]?.unnamed
  const place = position ?? (round ? 'r' : 'b')
  if (place === 'none' || !items.length || silent) return { svg: '', rest: area }
  return place === 'r' || place === 'l'
    ? column(items, place, area, style)
    : rows(items, place === 't', area, style)
}

/** One under the other, in the middle of a side. */
function column(all: readonly Item[], side: 'l' | 'r', area: Area, { size }: ChartStyle): Framed {
  // What has no room is left out: names over each other can't be read.
  const items = all.slice(0, Math.max(1, Math.floor((area.bottom - area.top) / (1.15 * size))))
  // Measured after the cut above, so names that are left out don't widen the column.
  const widest = Math.max(...items.map(item => textWidth(item.text, size)))
  // Two letter sizes are for the square and gaps, and the column takes at most 35% of the width.
  // At size 10 in an area 400 wide, a text of 150 asks for 170 and gets 140.
  const width = Math.min(widest + 2 * size, 0.35 * (area.right - area.left))
  // Rows move closer when there are many. At size 10 and height 100, 8 items fit, with a step of
  // 12.5 instead of 15.
  const step = Math.min(1.5 * size, (area.bottom - area.top) / items.length)
  const left = side === 'r' ? area.right - width : area.left
  const top = (area.top + area.bottom - step * items.length) / 2
  const svg = items.map((item, at) => itemSvg(item, left, top + at * step, width, size)).join('')
  const rest =
    side === 'r' ? { ...area, right: left - 0.8 * size } : { ...area, left: left + width + 0.8 * size }
  return { svg, rest }
}

/** Side by side, in as many rows as they need. */
function rows(items: readonly Item[], above: boolean, area: Area, { size }: ChartStyle): Framed {
  const room = area.right - area.left
  // Begins with one empty row, which takes the first item.
  const lines: { item: Item; width: number }[][] = [[]]
  const widthOf = (line: readonly { width: number }[]) => line.reduce((sum, { width }) => sum + width, 0)
  for (const item of items) {
    // The width includes the square and the gap to the next item. It never exceeds the room, so a
    // long name gets a row to itself and is cut there.
    const width = Math.min(room, textWidth(item.text, size) + 2.4 * size)
    const last = lines.at(-1)
    if (last && (!last.length || widthOf(last) + width <= room)) last.push({ item, width })
    else lines.push([{ item, width }])
  }
  // The data needs the most of the room.
  lines.length = Math.min(
    lines.length,
    Math.max(1, Math.floor((0.3 * (area.bottom - area.top)) / (1.5 * size))),
  )
  // Counted after surplus rows are dropped. At size 10 and height 200, 30% is 60, which is 4 rows
  // of 15.
  const height = 1.5 * size * lines.length
  const top = above ? area.top : area.bottom - height
  const svg = lines.flatMap((line, row) => {
    // Each item ends in a gap, the last one too; adding `size` before halving moves the row right
    // to make up for it.
    let left = area.left + (room - widthOf(line) + size) / 2
    return line.map(({ item, width }) => {
      const drawn = itemSvg(item, left, top + (1.5 * row + 0.4) * size, width, size)
      left += width
      return drawn
    })
  })
  const rest = above ? { ...area, top: top + height + 0.4 * size } : { ...area, bottom: top - 0.2 * size }
  return { svg: svg.join(''), rest }
}

/**
 * x and y are the top left corner of the square. The text begins 1.15 sizes further right and is
 * cut to the width left beside the square.
 */
function itemSvg({ text, color }: Item, x: number, y: number, width: number, size: number): string {
  const shown = cutText(text, size, width - 1.1 * size)
  return (
    rectSvg(x, y, 0.8 * size, 0.8 * size, color) +
    textSvg(shown, x + 1.15 * size, y + 0.75 * size, { lineSize: size })
  )
}
