// The colours of a chart of the source. Its ground may be another one than in the file; on another theme its texts and whatever
// took its colour from the theme without a word get those that the page shows.
import { colorAt } from '../../../../charts/data'
import { readChart } from '../../../../charts/files/read-chart'
import { isRound, kindOf } from '../../../../charts/kinds'
import type { ChartElement } from '../../../../deck/elements'
import { chartLook } from '../../../../deck/themes/palette'
import type { DeckTheme } from '../../../../deck/themes/types'
import { attr, deep, find, kid, kids, num } from '../../../../office/xml'
import { rgb } from '../../markup'
import { solidXml } from '../shapes/fills'
import { applyChanges } from './apply-changes'
import { fragment } from './fragment'

const CHART = 'xmlns:c="http://schemas.openxmlformats.org/drawingml/2006/chart"'
const made = (name: string, content = ''): Element => {
  const [element] = fragment(`<c:${name} ${CHART}>${content}</c:${name}>`)
  if (!element) throw new Error(`<c:${name}> is an element`)
  return element
}

const TEXTS = ['c:txPr', 'c:rich']
const INKS = ['tx1', 'tx2', 'dk1', 'dk2']

/** Texts in one of the theme's own text colours are written in the one that the page has for them. */
export function inkTexts(root: Element, ink: string): void {
  const [color] = fragment(`<a:solidFill>${rgb(ink)}</a:solidFill>`)
  for (const holder of TEXTS.flatMap(name => deep(root, name)))
    for (const reference of deep(holder, 'a:schemeClr'))
      if (color?.firstElementChild && INKS.includes(attr(reference, 'val') ?? ''))
        reference.replaceWith(color.firstElementChild.cloneNode(true))
}

/** Another ground, on which the texts can be read as on the page. */
export function paintGround(root: Element, { fill }: ChartElement, theme: DeckTheme): void {
  const { color } = chartLook(theme, fill)
  inkTexts(root, color)
  paintTexts(root, color)
  const look = childOf(root, 'spPr', ['c:chart'])
  applyChanges(look, made('spPr', '<a:grpFill/>'), made('spPr', fill ? solidXml(fill) : '<a:noFill/>'))
}

/** The child of that name; a new one stands behind the last of these. */
function childOf(parent: Element, name: string, before: readonly string[]): Element {
  const known = kid(parent, `c:${name}`)
  if (known) return known
  const child = made(name)
  const last = kids(parent).findLast(({ nodeName }) => before.includes(nodeName))
  if (last) last.after(child)
  else parent.prepend(child)
  return kid(parent, `c:${name}`) ?? child
}

/** Gives everything that says no colour the one that it has on the page. */
export function paintChart(root: Element, { chart, fill }: ChartElement, theme: DeckTheme): void {
  const { palette, color: ink } = chartLook(theme, fill)
  const read = readChart(root)
  if (!read) return
  const shown = chart.series.map(({ color }, at) => color ?? colorAt(palette, at))
  // Lying bars stand the other way round in the deck.
  if (read.upwards && !read.stack) shown.reverse()
  for (const [at, series] of deep(root, 'c:ser').entries()) {
    const { color, colors = [], vals, type = read.type } = read.series[at] ?? {}
    if (isRound(read)) {
      const points = (vals?.values ?? []).map((_, point) => point).filter(point => !colors[point])
      const own = chart.series[at]?.colors ?? []
      for (const point of points) paintPoint(series, point, own[point] ?? colorAt(palette, point))
    } else if (!color)
      paintSeries(series, shown[at] ?? colorAt(palette, at), kindOf({ type }).marks === 'points')
  }
  paintTexts(root, ink)
}

/** Gives the texts that say no colour the one that the page has for them. */
function paintTexts(root: Element, ink: string): void {
  const texts = childOf(root, 'txPr', ['c:chart', 'c:spPr'])
  if (!texts.firstElementChild)
    texts.append(
      ...fragment(
        '<a:bodyPr/><a:lstStyle/><a:p><a:pPr><a:defRPr/></a:pPr><a:endParaRPr lang="uz-Latn-UZ"/></a:p>',
      ),
    )
  const letters = find(texts, 'a:defRPr')
  const [color] = letters && !kid(letters, 'a:solidFill') ? fragment(solidXml(ink)) : []
  if (color)
    letters?.insertBefore(color, kid(letters, 'a:ln')?.nextElementSibling ?? letters.firstElementChild)
}

const BEFORE_LOOK = ['c:idx', 'c:order', 'c:tx']

function paintSeries(series: Element, color: string, isLine: boolean): void {
  const look = childOf(series, 'spPr', BEFORE_LOOK)
  if (!isLine) {
    applyChanges(look, made('spPr'), made('spPr', solidXml(color)))
    return
  }
  const line = kid(look, 'a:ln')
  // Points that aren't joined stay so.
  if (!kid(line, 'a:noFill'))
    applyChanges(
      look,
      made('spPr'),
      made('spPr', `<a:ln${line ? '' : ' w="28575"'}>${solidXml(color)}</a:ln>`),
    )
  const marker = childOf(series, 'marker', [...BEFORE_LOOK, 'c:spPr'])
  applyChanges(childOf(marker, 'spPr', ['c:symbol', 'c:size']), made('spPr'), made('spPr', solidXml(color)))
}

function paintPoint(series: Element, index: number, color: string): void {
  const points = kids(series, 'c:dPt')
  const known = points.find(point => num(kid(point, 'c:idx'), 'val') === index)
  const point = known ?? made('dPt', `<c:idx val="${index}"/><c:bubble3D val="0"/>`)
  applyChanges(
    childOf(point, 'spPr', ['c:idx', 'c:invertIfNegative', 'c:marker', 'c:bubble3D', 'c:explosion']),
    made('spPr'),
    made('spPr', solidXml(color)),
  )
  if (known) return
  const last = points.findLast(each => (num(kid(each, 'c:idx'), 'val') ?? 0) < index)
  const place =
    last ??
    kids(series).findLast(({ nodeName }) => [...BEFORE_LOOK, 'c:spPr', 'c:explosion'].includes(nodeName))
  place?.after(point)
}
