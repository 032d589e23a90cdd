/*
 * Draws charts to SVG text and reads it back with regular expressions, so positions, texts and
 * colours are checked without a page. Layout is compared by relations, such as one column's bottom
 * meeting another's top, which leaves margins free to change. The rounding of axes, the writing of
 * numbers and the wrapping of texts are called directly.
 */
import { expect, test } from 'vitest'
import type { ChartType, InlineChart } from './chart-model'
import { chartSvg } from './chart-svg'
import { niceStep, scaleOf } from './scale'
import { fitsLines, valueText, wrapText } from './texts'

const chart = (fields: object) => fields as Partial<InlineChart>
const draw = (fields: object, width = 600, height = 400) => chartSvg(chart(fields), width, height)
const textsOf = (svg: string) => [...svg.matchAll(/<text[^>]*>([^<]*)/g)].map(([, text]) => text)
/**
 * The attributes must stand in this order with unsigned numbers: a rectangle written otherwise is
 * passed over silently, which shifts the positions the tests pick from the list.
 */
const rects = (svg: string) =>
  [...svg.matchAll(/<rect x="([\d.]+)" y="([\d.]+)" width="([\d.]+)" height="([\d.]+)" fill="([^"]+)"/g)].map(
    ([, x, y, w, h, color]) => ({ x: Number(x), y: Number(y), w: Number(w), h: Number(h), color }),
  )

test.each([
  [12, 2.5],
  [37, 10],
  [0, 1],
  [0.3, 0.1],
])('a span of %d has steps of %d', (span, step) => {
  expect(niceStep(span)).toBeCloseTo(step)
})

test('scales begin and end on round numbers around the values', () => {
  expect(scaleOf(0, 12).ticks).toEqual([0, 2.5, 5, 7.5, 10, 12.5])
  // Both ends move outwards to a multiple of the step: with steps of 5, -3 goes down to -5 and 12
  // up to 15.
  expect(scaleOf(-3, 12).ticks).toEqual([-5, 0, 5, 10, 15])
  // Values without any span still get an axis, from 0 to 1.
  expect(scaleOf(0, 0).ticks).toEqual([0, 0.2, 0.4, 0.6, 0.8, 1])
})

test.each([
  [2.5, '2,5'],
  [12_345, '12k'],
  [-1_250_000, '-1,3M'],
  [0.1 + 0.2, '0,3'],
])('%d is written %s', (value, text) => {
  expect(valueText(value)).toBe(text)
})

const TYPES: ChartType[] = ['col', 'bar', 'line', 'area', 'scatter', 'pie', 'doughnut']
test.each(TYPES)('%s charts are drawn whatever their data is', type => {
  const hostile = [
    {},
    { series: null, cats: 7 },
    { series: [null, {}, { vals: [] }] },
    { series: [{ vals: [null, '3', 'uch', Number.NaN, -4, 1e300] }], cats: [null, undefined, {}] },
    {
      series: [
        { vals: [0, 0], color: '"/><script>' },
        { vals: [5], color: 'url(#x)' },
      ],
      stack: 'percent',
    },
  ]
  for (const fields of hostile)
    for (const [width, height] of [
      [600, 400],
      [20, 20],
    ] as const) {
      const svg = draw({ type, labels: true, title: '<b>"Hosil"</b>', ...fields }, width, height)
      expect(svg).toMatch(/^<svg .*<\/svg>$/)
      // The title may appear only escaped, and a colour that is no colour must be dropped
      // altogether: even an escaped "script" would fail here.
      expect(svg).not.toMatch(/NaN|Infinity|undefined|script|<b>/)
    }
})

test('columns of a stack lie on each other, and those below zero hang from it', () => {
  const series = [{ vals: [30, -10] }, { vals: [10, 20] }, { vals: [5, -5] }]
  const bars = rects(draw({ type: 'col', stack: 'stacked', series, legend: 'none' }))
  // Rectangles come series by series, so a1 and a2 are the two columns of the first. Each pair is
  // top, then bottom, as y grows downwards.
  const [a1, a2, b1, b2, c1, c2] = bars.map(({ y, h }) => [y, y + h] as const)
  expect(b1?.[1]).toBeCloseTo(a1?.[0] ?? 0, 0)
  expect(c1?.[1]).toBeCloseTo(b1?.[0] ?? 0, 0)
  expect(b2?.[1]).toBeCloseTo(a2?.[0] ?? 0, 0)
  // In the second category -10 takes 0 to -10 and -5 goes on from -10 to -15, while 20 starts
  // again at zero. Sums above and below zero are kept apart.
  expect(c2?.[0]).toBeCloseTo(a2?.[1] ?? 0, 0)
})

test('a share of all columns ends at 100%, however large the values are', () => {
  const svg = draw({
    type: 'col',
    stack: 'percent',
    series: [{ vals: [30, 1] }, { vals: [10, 1] }],
    legend: 'none',
  })
  // Leaves out the two columns of the first series; those of the second lie on top, ending at
  // 30/40 + 10/40 and 1/2 + 1/2.
  const tops = rects(svg)
    .slice(2)
    .map(({ y }) => y)
  expect(tops[0]).toBe(tops[1])
  expect(textsOf(svg)).toEqual(expect.arrayContaining(['0%', '20%', '100%']))
})

test('the label of the tallest column has its place between title and column', () => {
  const svg = draw({
    type: 'col',
    series: [{ vals: [20, 10] }],
    labels: true,
    title: 'Hosil',
    legend: 'none',
  })
  const baseLine = (text: string) => Number(new RegExp(`y="([\\d.]+)"[^>]*>${text}<`).exec(svg)?.[1])
  const top = Math.min(...rects(svg).map(({ y }) => y))
  const label = Number([...svg.matchAll(/y="([\d.]+)" text-anchor="middle">20</g)][0]?.[1])
  expect(label).toBeLessThan(top)
  // The y of a text is its baseline and the letters rise above it, hence the distance taken off
  // before comparing with the title.
  expect(label - 14).toBeGreaterThan(baseLine('Hosil'))
})

test('a line has a gap where a value is missing, and an area falls to the ground', () => {
  const series = [{ vals: [4, 5, null, 6, 7] }]
  const line = draw({ type: 'line', series, legend: 'none' })
  // The missing third value splits five points into two lines of two.
  expect([...line.matchAll(/<polyline points="([^"]+)"/g)].map(([, at]) => at?.split(' ').length)).toEqual([
    2, 2,
  ])
  expect(line.match(/<circle/g)).toHaveLength(4)
  // Here the gap counts as 0, so all five points remain. Nine L's after the starting point fit an
  // outline of ten: five along the values and five back.
  expect(draw({ type: 'area', series, legend: 'none' }).match(/L/g)).toHaveLength(9)
})

test('a slice of nothing is not drawn, and the others keep their colours', () => {
  const svg = chartSvg(
    chart({ type: 'pie', series: [{ vals: [0, 1, 1] }], cats: ['a', 'b', 'c'], legend: 'none' }),
    300,
    300,
    {
      palette: ['#111111', '#222222', 'red', '#333333'],
    },
  )
  // The empty slice still uses up the first colour. "red" is skipped as if it were not in the
  // palette, so the third slice gets #333333.
  expect([...svg.matchAll(/<path [^>]*fill="(#\d+)"/g)].map(([, color]) => color)).toEqual([
    '#222222',
    '#333333',
  ])
  expect(textsOf(svg)).toEqual(['50%', '50%'])
})

test('points stand at their numbers, not one after the other', () => {
  const svg = draw({ type: 'scatter', cats: ['0', '1', '10'], series: [{ vals: [1, 2, 3] }], legend: 'none' })
  const [first = 0, second = 0, third = 0] = [...svg.matchAll(/<circle cx="([\d.]+)"/g)].map(([, x]) =>
    Number(x),
  )
  // From 0 to 10 is ten times as far as from 0 to 1; evenly spread points would give 2.
  expect((third - first) / (second - first)).toBeCloseTo(10, 1)
})

test('long texts are wrapped at words and cut only where nothing else helps', () => {
  expect(wrapText('Qoraqalpogʻiston Respublikasi', 10, 100, 2)).toEqual(['Qoraqalpogʻiston', 'Respublikasi'])
  // A single word has no place to break, so it is cut although a second line is free.
  expect(wrapText('Qoraqalpogʻiston', 10, 40, 2)).toEqual([expect.stringMatching(/^Qora.*…$/)])
  expect(fitsLines('Toshkent shahri', 10, 50, 2)).toBe(true)
  expect(fitsLines('Toshkent shahri', 10, 50, 1)).toBe(false)
})

test('all months are named, slanting where they have no other room', () => {
  const cats = 'Yanvar Fevral Mart Aprel May Iyun Iyul Avgust Sentabr Oktabr Noyabr Dekabr'.split(' ')
  const series = [{ vals: cats.map((_, i) => i + 1) }]
  for (const [width, turned] of [
    [1200, 0],
    [460, 12],
  ] as const) {
    const svg = draw({ type: 'col', cats, series, legend: 'none' }, width, 300)
    expect(textsOf(svg)).toEqual(expect.arrayContaining(cats))
    // Either no name is turned or all twelve are. Without a match the result is null, hence the
    // empty list.
    expect(svg.match(/rotate\(-45\)/g) ?? []).toHaveLength(turned)
  }
})
