// A shape of the source after the user changed something about it. Each property is the file's own until it was changed;
// shadows, glows and whatever else the deck can't show stay with the shape.

import { hasParagraphs, isLine, type SlideElement } from '../../../../deck/elements'
import { find, kid, kids } from '../../../../office/xml'
import type { Changes, Group } from '../../source/prints'
import { haveSameCells, keepCells, keepText } from './kept-text'

const FILLS = ['a:noFill', 'a:solidFill', 'a:gradFill', 'a:blipFill', 'a:pattFill', 'a:grpFill']
const EFFECTS = ['a:effectLst', 'a:effectDag', 'a:scene3d', 'a:sp3d']

/** The properties of a shape in their order, with what makes each the user's. */
const PROPERTIES: readonly [names: readonly string[], group?: Group][] = [
  [['a:xfrm'], 'place'],
  [['a:prstGeom', 'a:custGeom'], 'outline'],
  [FILLS, 'fill'],
  [['a:ln'], 'line'],
  [EFFECTS],
  [['a:extLst']],
]

/** Whether the shape can become what the element is now, or has to be written anew. */
export function canKeep(shape: Element, el: SlideElement, { groups, text }: Changes): boolean {
  if (shape.nodeName !== 'p:graphicFrame') {
    if (el.type === 'media') return shape.nodeName === 'p:pic' && !groups.has('fill')
    if (el.type === 'image') return shape.nodeName === 'p:pic'
    // A line that is glued to other shapes now says so itself.
    const isGlued = isLine(el) && Boolean(el.from ?? el.to) && (groups.has('place') || groups.has('outline'))
    return shape.nodeName !== 'p:pic' && hasParagraphs(el) !== isLine(el) && !isGlued
  }
  if ([...groups].some(group => !['place', 'click', 'data'].includes(group))) return false
  const table = find(shape, 'a:tbl')
  return table ? el.type === 'table' && (!text || haveSameCells(table, el.rows)) : true
}

/** Changes the shape in place. `ours` is the element as the suite writes it. */
export function keepShape(shape: Element, ours: Element, el: SlideElement, changes: Changes): void {
  const { groups } = changes
  if (groups.has('click')) keepClick(shape, ours)
  if (shape.nodeName === 'p:graphicFrame') {
    const table = find(shape, 'a:tbl')
    if (table && groups.has('place')) stretch(table, ours)
    if (groups.has('place')) moveFrame(shape, ours)
    if (table && el.type === 'table' && changes.text) keepCells(table, el.rows)
    return
  }
  const fill = shape.nodeName === 'p:pic' && groups.has('fill') && kid(ours, 'p:blipFill')
  if (fill) kid(shape, 'p:blipFill')?.replaceWith(fill)
  keepLook(kid(shape, 'p:spPr'), kid(ours, 'p:spPr'), groups)
  const [old, body] = [kid(shape, 'p:txBody'), kid(ours, 'p:txBody')]
  if (body && old) keepText(old, body, changes)
  else if (body && changes.text) shape.append(body)
}

const frameOf = (shape: Element): Element | undefined =>
  kid(shape, 'p:xfrm') ?? kid(kid(shape, 'p:spPr'), 'a:xfrm')

function moveFrame(shape: Element, ours: Element): void {
  kid(shape, 'p:xfrm')?.replaceChildren(...kids(frameOf(ours)).map(child => child.cloneNode(true)))
}

function keepLook(old: Element | undefined, ours: Element | undefined, groups: ReadonlySet<Group>): void {
  if (!old || !ours) return
  const kept = PROPERTIES.flatMap(([names, group]) => {
    const isOurs = group !== undefined && groups.has(group)
    const found = kids(isOurs ? ours : old).filter(({ nodeName }) => names.includes(nodeName))
    return isOurs ? found.map(property => property.cloneNode(true) as Element) : found
  })
  for (const property of kids(old)) property.remove()
  old.append(...kept)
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

function keepClick(shape: Element, ours: Element): void {
  const [name, own] = [find(shape, 'p:cNvPr'), find(ours, 'p:cNvPr')]
  kid(name, 'a:hlinkClick')?.remove()
  const click = kid(own, 'a:hlinkClick')
  if (click) name?.prepend(click)
  const [locks, ownLocks] = [shape, ours].map(holder => kids(holder.firstElementChild)[1])
  if (locks && ownLocks) locks.replaceWith(ownLocks)
}

/** Tables are as large as their columns and rows. */
function stretch(table: Element, ours: Element): void {
  for (const [name, side] of [
    ['a:gridCol', 'w'],
    ['a:tr', 'h'],
  ] as const) {
    const [old, own] = [table, ours].map(each => [...each.getElementsByTagName(name)])
    old?.forEach((line, at) => {
      const length = own?.[at]?.getAttribute(side)
      if (length) line.setAttribute(side, length)
    })
  }
}
