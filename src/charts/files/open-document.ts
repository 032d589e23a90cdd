// Charts: objects of their own in the package, which keep their data in a table.

import type { OpenDocument } from '../../office/open-document/source'
import { readStyles } from '../../office/open-document/styles'
import { attr, count, deep, kid, kids } from '../../office/open-document/xml'
import type { XmlElement } from '../../office/plain-tree'
import { paintColor } from '../../shell/safe/colours'
import type { InlineChart } from '../chart-model'
import { chartKinds, chartTypes } from '../kinds'

/**
 * A position without an entry here, such as 'end', or none at all, becomes 'r' in readChart.
 */
const PLACES: ReadonlyMap<string | undefined, InlineChart['legend']> = new Map([
  ['start', 'l'],
  ['top', 't'],
  ['bottom', 'b'],
])

/** More slices can't be told apart. */
const MOST_POINTS = 100

/**
 * The object either carries its document inline or names a folder of the package. With neither,
 * both results are undefined, and the callers carry on with that.
 */
function chartIn(object: XmlElement, file: OpenDocument) {
  // "./Object 1/" becomes "Object 1", so the part asked for is "Object 1/content.xml".
  const path = (attr(object, 'href') ?? '').replace(/^\.\//, '').replace(/\/$/, '')
  const content = kid(object, 'document') ?? (path ? file.part(`${path}/content.xml`) : undefined)
  // The element that wraps the chart in the document's body has the same local name; only the
  // chart itself has a class.
  const [chart] = deep(content, 'chart').filter(element => attr(element, 'class'))
  return { content, chart }
}

/** The colour under the whole chart: white, when it says nothing else. */
export function chartGround(object: XmlElement, file: OpenDocument): string | undefined {
  const { content, chart } = chartIn(object, file)
  const look = readStyles([content]).resolve('graphic', 'chart', attr(chart, 'style-name'))
  // Only 'none' makes the chart transparent. A missing colour still gives white below.
  if (look['fill'] === 'none') return undefined
  return paintColor(look['fill-color']) ?? '#ffffff'
}

/** Undefined when the object is no chart with data. */
export function readChart(object: XmlElement, file: OpenDocument): InlineChart | undefined {
  const { content, chart } = chartIn(object, file)
  // The class comes with a prefix: "chart:bar" becomes "bar".
  const kind = (attr(chart, 'class') ?? '').replace(/^.*:/, '')
  const [table] = deep(chart, 'table')

  const rows = deep(table, 'table-row').map(row => kids(row, 'table-cell').map(cell => cell))
  const text = (cell: XmlElement | undefined) =>
    kids(cell, 'p')
      .map(line => line.textContent)
      .join(' ')
      .trim()
  // The first row holds the names of the series. Each later row is one category: its label, then a
  // value for every series.
  const [names = [], ...data] = rows
  const styles = readStyles([content])
  const styleOf = (element: XmlElement | undefined) =>
    styles.resolve('chart', 'chart', attr(element, 'style-name'))
  const [plot] = deep(chart, 'plot-area')
  const look = styleOf(plot)
  const types = chartTypes.filter(one => chartKinds[one].openDocument.includes(kind))
  const lies = look['vertical'] === 'true'
  // Types can share a class and differ only in whether they lie. When none matches the plot's
  // direction, the first type of that class is taken.
  const type = types.find(one => Boolean(chartKinds[one].lies) === lies) ?? types[0]
  if (!type || !table) return undefined
  const { marks } = chartKinds[type]
  const round = marks === 'slices'
  const drawn = deep(plot, 'series')
  /** Each slice has a colour of its own. */
  const pointColors = (series: XmlElement | undefined) =>
    kids(series, 'data-point').flatMap(point => {
      const own = styles.resolve('graphic', 'chart', attr(point, 'style-name'))
      // One element can stand for several equal slices. It is spread out so that a colour's index
      // is that of its slice.
      const copies = count(point, 'repeated', MOST_POINTS)
      return Array<string | undefined>(copies).fill(paintColor(own['fill-color']))
    })
  // The corner cell is dropped, so series 0 has its values in column 1: hence `at + 1` for cells,
  // but plain `at` for the drawn series.
  const series = names.slice(1).map((name, at) => {
    const own = styles.resolve('graphic', 'chart', attr(drawn[at], 'style-name'))
    const color = paintColor(own[marks === 'points' ? 'stroke-color' : 'fill-color'])
    return {
      name: text(name),
      vals: data.map(row => {
        // An empty or unreadable cell stays as null, which keeps later values beside their
        // categories.
        const value = Number.parseFloat(attr(row[at + 1], 'value') ?? '')
        return Number.isFinite(value) ? value : null
      }),
      ...(color && !round && { color }),
      ...(round && { colors: pointColors(drawn[at]) }),
    }
  })
  if (!series.length || !data.length) return undefined
  // Labels count as shown when the plot or at least one series asks for them.
  const labelled = [look, ...drawn.map(styleOf)].map(style => style['data-label-number'] ?? 'none')
  const labels = labelled.some(kind => kind !== 'none')
  const legend = kid(chart, 'legend')
  const title = text(kid(chart, 'title'))
  // Percentage is asked before stacked, so a plot with both set becomes 'percent'.
  return {
    type,
    ...(look['percentage'] === 'true'
      ? { stack: 'percent' as const }
      : look['stacked'] === 'true' && { stack: 'stacked' as const }),
    ...(title && { title }),
    // Slices are labelled here unless somebody says otherwise.
    ...((labels || round) && { labels }),
    legend: legend ? (PLACES.get(attr(legend, 'legend-position')) ?? 'r') : 'none',
    cats: data.map(([first]) => text(first)),
    series,
  }
}
