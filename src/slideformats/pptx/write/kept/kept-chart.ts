// A chart of the source with other numbers and names in it, or with its legend in another place. Its axes, colours and all that a deck's chart doesn't know stay.
// The workbook behind it no longer fits: another one with the new numbers takes its place.

import type { InlineChart } from '../../../../charts/chart-model'
import { changeChart as changePieces } from '../../../../charts/files/change-chart'
import { sheetOf, WORKBOOK } from '../../../../charts/files/chart-workbook'
import { inlineChart, readChart } from '../../../../charts/files/read-chart'
import { chartXml } from '../../../../charts/files/write-chart'
import { parseXml } from '../../../../office/parse-xml'
import { attr, deep, find, kid, kids } from '../../../../office/xml'
import { serialised } from '../../../../office/xml-text'
import { printOf } from '../../source/prints'
import type { Draft } from '../page'

/** The data of a chart as text, to compare it. */
const dataOf = ({ title, cats, series }: InlineChart): string =>
  JSON.stringify([title ?? '', cats, series.map(({ name, vals }) => [name ?? '', vals])])

/** What stands in the workbook behind it. */
const numbersOf = ({ cats, series }: InlineChart): string => dataOf({ type: 'col', cats, series })

/** The chart without its data and what else can be changed in the part of its file. */
const kindOf = ({ title: _, cats: _cats, legend: _legend, labels: _labels, series, ...look }: InlineChart) =>
  printOf({ ...look, series: series.map(({ name: _name, vals: _vals, ...style }) => style) })

export const isSameKind = (a: InlineChart, b: InlineChart): boolean => kindOf(a) === kindOf(b)

function changeLook(root: Element, chart: InlineChart, before: InlineChart): boolean {
  const pieces = (['title', 'legend', 'labels'] as const).filter(
    piece => (chart[piece] || '') !== (before[piece] || ''),
  )
  const now = pieces.length ? parseXml(chartXml(chart, { cats: [], series: [] }, [])) : undefined
  return !now || changePieces(root, now, pieces)
}

/** Changes the part that a frame of the page `from` shows in some other way. */
export function changeChart(
  { file }: Draft,
  frame: Element,
  from: string,
  change: (root: Element) => void,
): void {
  const part = file.target(from, attr(find(frame, 'c:chart'), 'r:id') ?? '')
  const content = part === undefined ? undefined : file.content(part)
  const root = content && parseXml(typeof content === 'string' ? content : new TextDecoder().decode(content))
  if (!part || !root) return
  change(root)
  file.add(part, serialised(root))
}

/** Changes the part that a frame of the page `from` shows; false when the chart can't hold the data. */
export function keepChart(
  { file, nameOf, workbooks }: Draft,
  frame: Element,
  from: string,
  chart: InlineChart,
): boolean {
  const part = file.target(from, attr(find(frame, 'c:chart'), 'r:id') ?? '')
  const content = part === undefined ? undefined : file.content(part)
  if (part === undefined || content === undefined) return false
  const text = typeof content === 'string' ? content : new TextDecoder().decode(content)
  // Lying bars may begin at the bottom.
  for (const isTurned of [false, true]) {
    const root = parseXml(text)
    const old = readChart(root)
    if (!root || !old) return false
    const [now, before] = [chart, inlineChart(old)].map(each => (isTurned ? turned(each) : each))
    if (!now || !before || !fill(root, now, before)) return false
    const read = readChart(root)
    if (!read || dataOf(inlineChart(read)) !== dataOf(chart)) continue
    const isOther = numbersOf(chart) !== numbersOf(inlineChart(old))
    const [workbook] = isOther ? deep(root, 'c:externalData') : []
    if (workbook) {
      const gone = attr(workbook, 'r:id')
      const sheet = sheetOf(root)
      file.prune(part, id => id !== gone)
      if (sheet) {
        const name = nameOf(WORKBOOK)
        workbooks.set(name, sheet)
        workbook.setAttributeNS(
          workbook.getAttributeNode('r:id')?.namespaceURI ?? null,
          'r:id',
          file.relate(part, 'package', name),
        )
      } else workbook.remove()
    }
    file.add(part, serialised(root))
    return true
  }
  return false
}

const turned = ({ cats, series, ...look }: InlineChart): InlineChart => ({
  ...look,
  cats: [...cats].reverse(),
  series: [...series].reverse().map(each => ({ ...each, vals: [...(each.vals ?? [])].reverse() })),
})

/** Only what differs, since dates and texts from cells are more than what is read of them. */
function fill(root: Element, chart: InlineChart, before: InlineChart): boolean {
  const { cats, series } = chart
  const own = deep(root, 'c:ser')
  if (own.length !== series.length) return false
  for (const [at, element] of own.entries()) {
    const { name = '', vals = [] } = series[at] ?? {}
    const old = before.series[at]
    if (name !== (old?.name ?? '')) setPoints(kid(element, 'c:tx'), [name])
    if (String(cats) !== String(before.cats)) setPoints(kid(element, 'c:cat') ?? kid(element, 'c:xVal'), cats)
    if (String(vals) !== String(old?.vals)) setPoints(kid(element, 'c:val') ?? kid(element, 'c:yVal'), vals)
  }
  return changeLook(root, chart, before)
}

const CACHES = ['c:strCache', 'c:numCache', 'c:strLit', 'c:numLit']

/** What stands in the place of the cells. Those that it was taken from are gone with their workbook. */
function setPoints(holder: Element | undefined, values: readonly (string | number | null)[]): void {
  const cache = [...(holder?.getElementsByTagName('*') ?? [])].find(({ nodeName }) =>
    CACHES.includes(nodeName),
  )
  if (!holder || !cache) return
  const make = (name: string, attributes: Readonly<Record<string, string>>, text?: string) => {
    const element = holder.ownerDocument.createElementNS(cache.namespaceURI, name)
    for (const [attribute, value] of Object.entries(attributes)) element.setAttribute(attribute, value)
    if (text !== undefined) element.append(text)
    return element
  }
  const isText = values.some(value => value && !Number.isFinite(Number(value)))
  const known = cache.nodeName.startsWith('c:num') ? 'num' : 'str'
  const points = values.flatMap((value, at) => {
    if (value === null || value === '') return []
    const point = make('c:pt', { idx: String(at) })
    point.append(make('c:v', {}, String(value)))
    return [point]
  })
  const format = kids(cache).filter(({ nodeName }) => nodeName === 'c:formatCode')
  const count = make('c:ptCount', { val: String(values.length) })
  if (known === 'num' && isText) {
    const literal = make('c:strLit', {})
    literal.append(count, ...points)
    holder.replaceChildren(literal)
  } else cache.replaceChildren(...format, count, ...points)
}
