// Charts as sheets and slides share them. A sheet's chart names its data by references and has a place on the
// grid; a slide's carries its data. Both are resolved into `ChartData` before they are drawn or written.

export type ChartType = 'col' | 'bar' | 'line' | 'area' | 'scatter' | 'pie' | 'doughnut'

/** What every chart has. An absent field means that the chart decides by its kind. */
export interface ChartLook {
  type: ChartType
  /** Absent or empty: side by side. */
  stack?: '' | 'stacked' | 'percent'
  /** Of a doughnut, in percent of the radius. */
  hole?: number
  /** On sheets also "=" and a reference to the cell that holds it. */
  title?: string
  legend?: 'b' | 'r' | 't' | 'l' | 'none'
  labels?: boolean
}

export interface ChartSeries {
  /** "=" and a reference to the cells that hold the name, or plain text. */
  name?: string
  /** References without "=": the categories or X values, and the values. */
  cat?: string
  val?: string
  /** The data itself, where a file gave no reference. */
  vals?: (number | null)[]
  cats?: string[]
  /** "#rrggbb" in lower case. */
  color?: string
  /** Of slices, where they aren't the palette's. */
  colors?: (string | undefined)[]
  /** When it differs from the chart's: columns with a line. */
  type?: ChartType
}

/** A chart over a sheet. Its place counts from the grid's corner, headers included, in px at zoom 1. */
export interface ChartModel extends ChartLook {
  /** Tells the charts on the screen apart; never written to files. */
  id?: string
  x: number
  y: number
  /** At least 160 × 120. */
  w: number
  h: number
  /** A file switched the automatic title off. */
  noTitle?: boolean
  /** Of the axis with the categories, and of the one with the values. */
  xTitle?: string
  yTitle?: string
  /** Lying bars begin at the bottom, as charts of most programs do. */
  upwards?: true
  /** Hidden cells are shown like the others. */
  hiddenToo?: true
  /** The data's range, when there are no series of their own. */
  ref?: string
  series?: ChartSeries[]
  /** The part of a file that the chart came in. It goes back for as long as the chart is the one that was read. */
  file?: ChartPart
}

export interface ChartPart {
  /** The place of the part among the kept ones. */
  part: number
  /** The chart as it was read. */
  of: string
  /** All references of the part in their order; they follow the cells. */
  refs: string[]
  frame?: ChartFrame
}

/** What a file says around a chart, in its own words: a description for those who can't see it, whether it is printed. */
export interface ChartFrame {
  name: string
  /** What happens when cells under it grow, as an attribute. */
  moves: string
  macro: string
  client: string
}

/** What a chart shows, wherever it stands. */
export const chartText = ({ file: _, id: _id, x: _x, y: _y, w: _w, h: _h, ...chart }: ChartModel): string =>
  JSON.stringify(chart)

/** A slide's chart: the slide's element holds its place. */
export interface InlineChart extends ChartLook {
  cats: string[]
  series: Pick<ChartSeries, 'name' | 'vals' | 'color' | 'colors' | 'type'>[]
}

/** A chart's data as values. */
export interface ChartData {
  /** One for each point; the X values of a scatter chart are numbers where their cells are. */
  cats: (string | number)[]
  /** The categories are made up (1 to n) and don't go into files. */
  autoCats?: boolean
  /** The number-format code of categories that are numbers, such as dates. */
  catFormat?: string
  series: {
    name: string
    /** False when the name was made up. */
    hasName?: boolean
    vals: (number | null)[]
    nameRef?: string | null
    catRef?: string | null
    valRef?: string | null
    /** The number-format code of the values. */
    format?: string
    color?: string
    colors?: (string | undefined)[]
    type?: ChartType
  }[]
}
