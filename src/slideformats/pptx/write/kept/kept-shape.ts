// A shape of the source after the user changed something about it. Each property is the file's own until it was changed;
// shadows, glows and whatever else the deck can't show stay with the shape.

import { hasParagraphs, isLine, type SlideElement } from '../../../../deck/elements'
import { roleStyle } from '../../../../deck/text/role-style'
import { attr, deep, find, kid, kids, share } from '../../../../office/xml'
import { backdropName } from '../../names'
import { fillIn } from '../../read/shapes/fills'
import { pictureFill } from '../../read/shapes/picture'
import { staysUpright } from '../../read/shapes/tiles'
import type { PageName } from '../../source/origins'
import { type Changes, printOf } from '../../source/prints'
import type { Page } from '../page'
import { applyChanges } from './apply-changes'
import type { Scale } from './fragment'
import type { Keeping } from './keeping'
import { isSameKind } from './kept-chart'
import { canKeepTable, keepTable } from './kept-table'
import { keepText } from './kept-text'
import { told } from './told'

const EFFECTS = ['a:effectLst', 'a:effectDag', 'a:scene3d', 'a:sp3d']

/** An element with the shape that the suite writes for it, on a page under the theme of that time. */
export interface Written<El = SlideElement> {
  el: El
  xml: Element
  page: Page
}

/** Frames can't be turned. */
const SIDES = ['rot', 'flipH', 'flipV'] as const

/** Whether the shape can become what the element is now, or has to be written anew. */
export function canKeep(
  shape: Element,
  el: SlideElement,
  read: SlideElement,
  { groups, text }: Changes,
): boolean {
  if (shape.nodeName === 'p:graphicFrame') {
    const table = find(shape, 'a:tbl')
    if (table) return el.type === 'table' && read.type === 'table' && canKeepTable(table, read)
    // Diagrams without a drawing are shown as text, and have none themselves.
    if (text || !SIDES.every(field => el[field] === read[field])) return false
    const changeable = ['place', 'click', 'data']
    if (el.type === 'chart') changeable.push('fill')
    if (el.type === 'chart' && read.type === 'chart' && isSameKind(el.chart, read.chart))
      changeable.push('content')
    return [...groups].every(group => changeable.includes(group))
  }
  if (el.type === 'media') return shape.nodeName === 'p:pic' && !groups.has('fill')
  if (el.type === 'image') return shape.nodeName === 'p:pic'
  // Only connectors can be glued to other shapes.
  const isGlued = isLine(el) && Boolean(el.from ?? el.to) && shape.nodeName !== 'p:cxnSp'
  return shape.nodeName !== 'p:pic' && hasParagraphs(el) !== isLine(el) && !isGlued
}

/** Changes the shape in place. One that leaves its group gets a place on the slide itself. */
export function keepShape(
  shape: Element,
  before: Written,
  now: Written,
  scale: Scale,
  leavesGroup: boolean,
): void {
  const [oldFill, newFill] = [before.xml, now.xml].map(pictureFill)
  const fill = oldFill && newFill && !oldFill.isEqualNode(newFill) ? pictureFill(shape) : undefined
  // The other forms of a picture know nothing of the change.
  if (fill?.parentElement !== shape) fill?.parentElement?.parentElement?.replaceWith(fill)
  // One that doesn't turn with its shape shows another part of itself now.
  const painted = fillIn(kid(shape, 'p:spPr'))
  if (before.el.rot !== now.el.rot && staysUpright(painted)) fillIn(kid(before.xml, 'p:spPr'))?.remove()
  applyChanges(shape, before.xml, now.xml)
  if (leavesGroup) placeAnew(shape, now.xml)
  const table = find(shape, 'a:tbl')
  const [oldTable, newTable] = [before, now].map(({ xml }) => find(xml, 'a:tbl'))
  if (table && oldTable && newTable && before.el.type === 'table' && now.el.type === 'table')
    keepTable(
      table,
      { ...before, el: before.el, xml: oldTable },
      { ...now, el: now.el, xml: newTable },
      scale,
    )
  if (!hasParagraphs(now.el) || !hasParagraphs(before.el)) return

  const [body, old, ours] = [shape, before.xml, now.xml].map(each => kid(each, 'p:txBody'))
  if (!body) {
    if (ours && now.el.paras?.some(({ runs }) => runs.length)) shape.append(ours)
    return
  }
  const [settings, oldSettings, ourSettings] = [body, old, ours].map(each => kid(each, 'a:bodyPr'))
  const closerLines = () => share(kid(settings, 'a:normAutofit'), 'lnSpcReduction') ?? 0
  const lines = closerLines()
  if (settings && oldSettings && ourSettings) applyChanges(settings, oldSettings, ourSettings)
  const known = now.el.fit ?? before.el.fit
  if (known !== before.el.fit || roomOf(before.el) !== roomOf(now.el))
    setShrunk(kid(settings, 'a:normAutofit'), now.page.draft.shrunk(now.page, now.el.id) ?? known ?? 1)
  // Decks that were read earlier have the letters as small as the file shows them.
  const sizes = now.el.fit || now.el.autofit !== 'shrink' ? 1 : (before.el.fit ?? 1)
  keepText(
    body,
    told(before.el.paras ?? [], roleStyle(before.el, before.page.draft.theme), now.page, scale, { lines }),
    told(now.el.paras ?? [], roleStyle(now.el, now.page.draft.theme), now.page, scale, {
      sizes,
      lines: closerLines(),
    }),
  )
}

function setShrunk(fit: Element | undefined, factor: number): void {
  if (factor < 1) fit?.setAttribute('fontScale', String(Math.round(factor * 100_000)))
  else fit?.removeAttribute('fontScale')
}

/** All that makes a text fit or not. */
const roomOf = (el: SlideElement): string =>
  hasParagraphs(el) ? printOf([el.paras, el.fs, el.font, el.ins, el.w, el.h]) : ''

const frameOf = (shape: Element): Element | undefined =>
  kid(shape, 'p:xfrm') ?? kid(kid(shape, 'p:spPr'), 'a:xfrm')

function placeAnew(shape: Element, ours: Element): void {
  const [frame, own] = [frameOf(shape), frameOf(ours)]
  if (!own) return
  if (!frame) {
    kid(shape, 'p:spPr')?.prepend(own.cloneNode(true))
    return
  }
  for (const { name } of [...frame.attributes]) frame.removeAttribute(name)
  for (const { name, value } of own.attributes) frame.setAttribute(name, value)
  frame.replaceChildren(...kids(own).map(child => child.cloneNode(true)))
}

/** The looks that the deck can't show, on their way to a shape that is written anew. */
export function addEffects(shape: Element | undefined, old: Element): void {
  const properties = kid(shape, 'p:spPr')
  properties?.append(
    ...kids(kid(old, 'p:spPr'))
      .filter(({ nodeName }) => EFFECTS.includes(nodeName))
      .map(effect => effect.cloneNode(true)),
  )
}

/** Whether a shape would get its looks here from another layout, or lines, fills and fonts from another theme. */
export function looksOtherwise({ asRead }: Keeping, shape: Element, from: PageName, to?: number): boolean {
  if (deep(shape, 'p:ph').length > 0) return true
  return to === undefined
    ? kid(shape, 'p:style') !== undefined
    : asRead.styles(from) !== asRead.styles(`s${to}`)
}

/** Pictures of older embedded objects lie in a drawing of their slide, and a slide can have but one. */
export function losesPicture({ source }: Keeping, frame: Element, to: string): boolean {
  const isInDrawing =
    deep(frame, 'p:oleObj').some(object => attr(object, 'spid')) && !deep(frame, 'p:pic').length
  return isInDrawing && [...source.linksOf(to).values()].some(({ type }) => type === 'vmlDrawing')
}

/** Its number on the page; what belongs to the ground of a slide is told by its name. */
export function nameShape(shape: Element, { deco }: SlideElement, id: number | undefined): void {
  const [name] = deep(shape, 'p:cNvPr')
  name?.setAttribute('id', String(id))
  if (deco) name?.setAttribute('name', backdropName(attr(name, 'name') ?? ''))
}
