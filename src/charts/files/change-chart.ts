// A chart of another program in which something was changed. What is new is taken from the chart as the suite writes it; all
// else stays in the words of the file.
import { attr, deep, find, kid, kids, num } from '../../office/xml'
import { kindOf } from '../kinds'
import { axesOf, groupsOf } from './read-chart'

const changes = { title, legend, labels, axes, data, kind }

/** What can be changed by itself. */
export type ChartPiece = keyof typeof changes

/** Takes pieces of the chart as it is written now; false when the old one can't hold them. */
export const changeChart = (root: Element, now: Element, pieces: Iterable<ChartPiece>): boolean =>
  root.namespaceURI === now.namespaceURI &&
  [...pieces].every(piece => {
    // Several pieces may need the same element.
    const [own, ours] = [root, now.cloneNode(true) as Element].map(part => find(part, 'c:plotArea'))
    return own && ours && changes[piece](own, ours) !== false
  })

/** Puts a new element behind the last one of these. */
function putBehind(parent: Element, element: Element, names: readonly string[]): void {
  const last = kids(parent).findLast(({ nodeName }) => names.includes(nodeName))
  if (last) last.after(element)
  else parent.prepend(element)
}

/** What found its place by hand would lie over what is new. */
const arrangeAnew = (plot: Element): void => kid(plot, 'c:layout')?.replaceChildren()

function title({ parentElement: chart }: Element, { parentElement: ours }: Element): void {
  if (!chart || !ours) return
  changeTitle(chart, kid(ours, 'c:title'), [])
  kid(chart, 'c:autoTitleDeleted')?.remove()
  const isOff = kid(ours, 'c:autoTitleDeleted')
  if (isOff) putBehind(chart, isOff, ['c:title'])
}

/** The letters look as those of the title before. */
function changeTitle(holder: Element, ours: Element | undefined, before: readonly string[]): void {
  const own = kid(holder, 'c:title')
  const text = kid(ours, 'c:tx')
  if (!own || !text) {
    own?.remove()
    if (ours) putBehind(holder, ours, before)
    return
  }
  const look = find(own, 'c:rich') ?? kid(own, 'c:txPr')
  for (const name of ['a:bodyPr', 'a:pPr', 'a:rPr'])
    for (const plain of deep(text, name)) {
      const known = find(look, name)
      if (known) plain.replaceWith(known.cloneNode(true))
      else if (look && name !== 'a:bodyPr') plain.remove()
    }
  for (const name of ['c:tx', 'c:txPr']) kid(own, name)?.remove()
  own.prepend(text)
}

function legend(plot: Element, { parentElement: now }: Element): void {
  const own = kid(plot.parentElement ?? undefined, 'c:legend')
  const ours = kid(now ?? undefined, 'c:legend')
  arrangeAnew(plot)
  const place = kid(ours, 'c:legendPos')
  if (!own || !place) {
    own?.remove()
    if (ours) plot.after(ours)
    return
  }
  for (const name of ['c:legendPos', 'c:layout']) kid(own, name)?.remove()
  own.prepend(place)
}

/** What labels say: values, names, shares. */
const saidBy = (list: Element | undefined): Element[] =>
  kids(list).filter(each => each.nodeName.startsWith('c:show') && attr(each, 'val') === '1')

function labels(plot: Element, now: Element): void {
  const shown = kid(groupsOf(now)[0]?.group, 'c:dLbls')
  const [value] = saidBy(shown)
  for (const { group } of groupsOf(plot)) {
    for (const old of deep(group, 'c:dLbls')) {
      // Names of categories stay beside the values.
      const place = value && saidBy(old).length ? kid(old, value.nodeName) : undefined
      if (place) place.setAttribute('val', '1')
      else old.remove()
    }
    if (shown && value && !kid(group, 'c:dLbls'))
      putBehind(group, shown.cloneNode(true) as Element, ['c:ser'])
  }
}

const BEFORE_TITLE = 'axId scaling delete axPos majorGridlines minorGridlines'
  .split(' ')
  .map(name => `c:${name}`)

function axes(plot: Element, now: Element): void {
  const written = axesOf(now)
  for (const [at, own] of axesOf(plot).entries()) {
    const axis = own.find(each => kid(each, 'c:title')) ?? own[0]
    const ours = kid(written[at]?.[0], 'c:title')
    if (!axis || (!ours && !kid(axis, 'c:title'))) continue
    if (!kid(axis, 'c:title')) arrangeAnew(plot)
    changeTitle(axis, ours, BEFORE_TITLE)
  }
}

/** They stand between the same axes. */
const UPRIGHT = ['c:barChart', 'c:lineChart', 'c:areaChart']
const BEFORE_OVERLAP = ['c:barDir', 'c:grouping', 'c:varyColors', 'c:ser', 'c:dLbls', 'c:gapWidth']

/** Columns become lines or areas, or stand on one another. The axes stay, with all around them. */
function kind(plot: Element, now: Element): boolean {
  const [own, ours] = [plot, now].map(part => {
    const groups = kids(part).filter(({ nodeName }) => nodeName.endsWith('Chart'))
    return groups.length === 1 && UPRIGHT.includes(groups[0]?.nodeName ?? '') ? groupsOf(part)[0] : undefined
  })
  const [axis, written] = [plot, now].map(part => kid(part, 'c:valAx'))
  if (!own || !ours || !axis || !written || kindOf(own).lies !== kindOf(ours).lies) return false
  const [before, after] = [own, ours].map(({ group }) => attr(kid(group, 'c:grouping'), 'val'))
  const take = (from: Element, to: Element, name: string, behind: readonly string[]) => {
    kid(to, name)?.remove()
    const element = kid(from, name)
    if (element) putBehind(to, element, behind)
  }
  if (before !== after && [before, after].includes('percentStacked'))
    take(written, axis, 'c:numFmt', [...BEFORE_TITLE, 'c:title'])
  if (own.type === ours.type) {
    take(ours.group, own.group, 'c:grouping', ['c:barDir'])
    take(ours.group, own.group, 'c:overlap', BEFORE_OVERLAP)
    return true
  }
  const ids = kids(own.group, 'c:axId')
  for (const [at, id] of kids(ours.group, 'c:axId').entries()) id.replaceWith(ids[at] ?? id)
  own.group.replaceWith(ours.group)
  const [between, usual] = [axis, written].map(each => kid(each, 'c:crossBetween'))
  if (between && usual) between.replaceWith(usual)
  return true
}

const DATA = ['c:tx', 'c:cat', 'c:xVal', 'c:val', 'c:yVal']
const BEFORE_DATA =
  'idx order tx spPr invertIfNegative pictureOptions marker explosion dPt dLbls trendline errBars cat xVal'
    .split(' ')
    .map(name => `c:${name}`)

const placeOf = (series: Element): number => num(kid(series, 'c:idx'), 'val') ?? 0

/** The kind of chart in which a series stands; solid ones have the same series. */
const homeOf = ({ parentElement: group }: Element): string | undefined => group?.nodeName.replace('3D', '')

/** Series keep their looks in their order. Those that are gone leave, new ones look as the suite's own. */
function data(plot: Element, now: Element): boolean {
  const [own = [], ours = []] = [plot, now].map(part => deep(part, 'c:ser'))
  ours.sort((a, b) => placeOf(a) - placeOf(b))
  // The lowest and the highest price mean nothing without the others.
  if (!ours.length || (own.length !== ours.length && kid(plot, 'c:stockChart'))) return false
  for (const gone of own.splice(ours.length)) {
    if (kids(gone.parentElement, 'c:ser').length === 1) return false
    gone.remove()
  }
  let next = Math.max(...own.flatMap(each => [placeOf(each), num(kid(each, 'c:order'), 'val') ?? 0])) + 1
  for (const made of ours.slice(own.length)) {
    const last = own.findLast(each => homeOf(each) === homeOf(made))
    if (!last) return false
    for (const name of ['c:idx', 'c:order']) kid(made, name)?.setAttribute('val', String(next))
    next++
    last.after(made)
    own.push(made)
  }
  for (const [at, series] of own.entries())
    for (const name of DATA) {
      const list = ours[at] && kid(ours[at], name)
      if (series === ours[at]) continue
      kid(series, name)?.remove()
      if (list) putBehind(series, list, name === 'c:tx' ? BEFORE_DATA.slice(0, 2) : BEFORE_DATA)
    }
  return true
}
