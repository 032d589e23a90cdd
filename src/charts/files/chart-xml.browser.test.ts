/*
 * Writes charts as XML and reads them back, to show that what is saved survives the way through a
 * file. The same parsed chart is turned into one for a slide, with its values, or one for a sheet,
 * with its references. Charts written here also serve as those of another program once their text
 * is altered, and handmade fragments cover what the writer itself is not asked to produce.
 */
import { expect, test } from 'vitest'
import { parseXml } from '../../office/parse-xml'
import type { ChartType, InlineChart } from '../chart-model'
import { chartSvg } from '../chart-svg'
import { changeChart } from './change-chart'
import { inlineChart, readChart, sheetChart } from './read-chart'
import { chartXml } from './write-chart'

const read = (xml: string) => {
  const chart = readChart(parseXml(xml))
  if (!chart) throw new Error('No chart')
  return chart
}
const palette = ['#112233', '#445566']

const TYPES: ChartType[] = ['col', 'bar', 'line', 'area', 'scatter', 'pie', 'doughnut']
test.each(TYPES)('%s charts come back with their own data', type => {
  // Holds what is easily lost on the way: markup and a line break in the title, a gap, a number
  // written with an exponent, a series without a name and one of another kind.
  const chart: InlineChart = {
    ...{ type, title: 'Hosil <2026>\ntonna', legend: 't', labels: true, stack: 'percent' },
    ...(type === 'doughnut' && { hole: 40 }),
    cats: ['1', '2', '3'],
    series: [
      { name: 'Paxta & gʻalla', vals: [1.5, null, -1e21] },
      { name: '', vals: [0, 2, 3], type: 'line' },
    ],
  }
  const data = {
    cats: chart.cats,
    series: chart.series.map(each => ({ ...each, name: each.name ?? '', vals: each.vals ?? [] })),
  }
  const { series, ...look } = inlineChart(read(chartXml(chart, data, palette)))
  const { series: _, stack, ...expected } = chart
  // Slices and scattered points have no stacking, so for these three kinds it must be absent
  // afterwards, not merely empty.
  expect(look).toEqual({ ...expected, ...(!['pie', 'doughnut', 'scatter'].includes(type) && { stack }) })
  expect(series.map(({ name, vals }) => ({ name, vals }))).toEqual([
    { name: 'Paxta & gʻalla', vals: [1.5, null, -1e21] },
    { name: '', vals: [0, 2, 3] },
  ])
  // A series names its kind only where it differs from the chart's, so a line in a line chart
  // comes back without one.
  expect(series[1]?.type).toBe(type === 'line' ? undefined : 'line')
})

test('the lines behind a chart are as faint in files as on the page, on dark slides too', () => {
  const xml = chartXml({ type: 'col' }, { cats: ['1'], series: [{ name: '', vals: [5] }] }, palette)
  const [, color = '', share] = /<c:majorGridlines>.*?val="(\w{6})"><a:alpha val="(\d+)"/.exec(xml) ?? []
  // The file counts opacity up to 100,000, the page in two hex digits up to ff: 50,000 would
  // become 128, which is 80. Without a match this is NaN and the comparison fails.
  const seen = Math.round((255 * Number(share)) / 100_000).toString(16)
  expect(chartSvg({ series: [{ vals: [5] }] }, 600, 400)).toContain(`stroke="#${color.toLowerCase()}${seen}"`)
})

// Columns can become lines or be stacked, and the axis then takes over the percent format. Lying
// bars and slices don't fit between upright axes, so the call answers false and the clustered
// columns stay.
test.each<[ChartType, boolean, RegExp]>([
  ['line', true, /<c:lineChart>.*percentStacked.*<c:axId val="7"\/>.*<c:axId val="7"\/>.*<c:sized\/>.*"0%"/],
  [
    'col',
    true,
    /<c:barChart>.*percentStacked.*<c:gapWidth val="9"\/><c:overlap val="100"\/>.*<c:sized\/>.*"0%"/,
  ],
  ['bar', false, /clustered/],
  ['pie', false, /clustered/],
])(
  'columns of another program become a chart of the kind %s between its own axes: %s',
  (type, can, shown) => {
    const data = { cats: ['1'], series: [{ name: '', vals: [5] }] }
    // Marks the old chart so that its parts can be told from new ones: axis ids become 7, the gap
    // 9, and an extra element sits in the gridlines. Finding these afterwards proves that the
    // axes, and for columns the gap too, were kept.
    const own = chartXml({ type: 'col' }, data, palette)
      .replaceAll('50010', '7')
      .replace(/gapWidth val="\d+"/, 'gapWidth val="9"')
      .replace('<c:majorGridlines>', '$&<c:sized/>')
    const [root, now] = [own, chartXml({ type, stack: 'percent' }, data, palette)].map(parseXml)
    if (!root || !now) throw new Error('No chart')
    expect(changeChart(root, now, ['kind'])).toBe(can)
    expect(root.outerHTML).toMatch(shown)
  },
)

test('points keep their names, also those that begin with a number', () => {
  const cats = ['1-chorak', '2-chorak']
  const data = { cats, series: [{ name: '', vals: [5, 7] }] }
  // "1-chorak" as a whole is no number, so the points can't be placed by it; the names must still
  // come back instead of 1 and 2.
  expect(inlineChart(read(chartXml({ type: 'scatter' }, data, palette))).cats).toEqual(cats)
})

test('a sheet keeps references, a slide the values that came with them', () => {
  const data = {
    cats: ['Yan', 'Fev'],
    series: [
      {
        name: 'Savdo',
        vals: [5, 7],
        nameRef: 'Varaq1!$B$1',
        catRef: 'Varaq1!$A$2:$A$3',
        valRef: 'Varaq1!$B$2:$B$3',
      },
    ],
  }
  const chart = read(chartXml({ type: 'col' }, data, palette))
  // The name turns into a formula with an equals sign, while categories and values stay bare
  // ranges. The colour is the first of the palette, written into the file.
  expect(sheetChart(chart).series).toEqual([
    { name: '=Varaq1!$B$1', cat: 'Varaq1!$A$2:$A$3', val: 'Varaq1!$B$2:$B$3', color: '#112233' },
  ])
  expect(inlineChart(chart)).toMatchObject({
    cats: ['Yan', 'Fev'],
    series: [{ name: 'Savdo', vals: [5, 7] }],
  })
})

test('slices that become columns are not as white as the lines between them', () => {
  const data = { cats: ['Yan'], series: [{ name: '', vals: [5] }] }
  // The white outline that separates slices must not be taken for the colour of the series, or its
  // columns would vanish on a white ground.
  expect(sheetChart(read(chartXml({ type: 'pie' }, data, palette))).series?.[0]?.color).toBeUndefined()
})

const part = (plot: string, more = '') =>
  `<c:chartSpace xmlns:c="http://schemas.openxmlformats.org/drawingml/2006/chart" xmlns:a="http://schemas.openxmlformats.org/drawingml/2006/main"><c:chart>${more}<c:plotArea>${plot}</c:plotArea></c:chart></c:chartSpace>`

test('dates are shown as dates, and a place that no chart has takes no memory', () => {
  const cats =
    '<c:cat><c:numRef><c:numCache><c:formatCode>dd.mm.yyyy</c:formatCode><c:pt idx="0"><c:v>46023</c:v></c:pt><c:pt idx="4000000000"><c:v>1</c:v></c:pt></c:numCache></c:numRef></c:cat>'
  // Day 46023 is 1 January 2026 in the count that sheets use. The point at four billion is
  // dropped; a list made long enough to reach it would exhaust memory.
  const { cats: read_ } = inlineChart(read(part(`<c:barChart><c:ser>${cats}</c:ser></c:barChart>`)))
  expect(read_).toEqual(['01.01.2026'])
})

test('a title that nobody wrote shows the name of the only series, a blank one nothing', () => {
  const series =
    '<c:ser><c:tx><c:strRef><c:strCache><c:pt idx="0"><c:v>Savdo</c:v></c:pt></c:strCache></c:strRef></c:tx></c:ser>'
  const titleIn = (title: string) =>
    inlineChart(read(part(`<c:pieChart>${series}</c:pieChart>`, title))).title
  // An empty title element asks for an automatic title, which is the series name here. One with a
  // text that has no letters was left blank on purpose, so nothing takes its place.
  expect(titleIn('<c:title/>')).toBe('Savdo')
  expect(
    titleIn('<c:title><c:tx><c:rich><a:p><a:endParaRPr/></a:p></c:rich></c:tx></c:title>'),
  ).toBeUndefined()
})

test('a style of one colour gives each series its own shade, from dark to bright', () => {
  const series = [0, 1, 2].map(index => `<c:ser><c:idx val="${index}"/></c:ser>`).join('')
  const chart = part(`<c:barChart>${series}</c:barChart>`).replace(
    '<c:chart>',
    '<c:style val="12"/><c:chart>',
  )
  // The theme holds accent2 alone, so style 12 has to lead there. The middle series keeps that
  // colour, the first is darker by 45 of 255 and the last brighter by 44.
  const shown = readChart(parseXml(chart), { colors: new Map([['accent2', '#808080']]) })
  expect(shown?.series.map(({ color }) => color)).toEqual(['#535353', '#808080', '#acacac'])
})

// Nothing to parse, an empty plot and an unknown kind give undefined instead of an error or an
// empty chart; the check in read depends on that.
test.each(['', part(''), part('<c:surfaceChart/>')])('without a chart of a known kind there is none', xml => {
  expect(readChart(parseXml(xml))).toBeUndefined()
})
