// The shapes of a page, in stacking order. Members of a group stand next to each other and become one shape.
import { isLine, type SlideElement } from '../../../../deck/elements'
import { parasText } from '../../../../deck/text/paragraphs'
import { groupName } from '../../names'
import type { Page } from '../page'
import { chartFrameXml, tableXml } from './frames'
import { placeXml, sizeXml } from './geometry'
import { mediaXml, pictureXml, shapeXml } from './shapes'

/** The start of every tree: the group that all shapes belong to. */
export const ROOT_GROUP =
  '<p:nvGrpSpPr><p:cNvPr id="1" name=""/><p:cNvGrpSpPr/><p:nvPr/></p:nvGrpSpPr>' +
  '<p:grpSpPr><a:xfrm><a:off x="0" y="0"/><a:ext cx="0" cy="0"/><a:chOff x="0" y="0"/><a:chExt cx="0" cy="0"/></a:xfrm></p:grpSpPr>'

/** A place of the layout in which nothing is written yet, nor painted. Other programs would show an empty box. */
export const isEmptyPlace = (el: SlideElement): boolean =>
  el.type === 'text' &&
  Boolean(el.role) &&
  !parasText(el.paras).trim() &&
  ![el.fill, el.grad, el.imgFill, el.stroke].some(Boolean)

/**
 * Writes elements into a page and enters them into its lists. Numbers begin at `first`; `nameOf` gives names in place of
 * the usual ones.
 */
export function treeXml(
  page: Page,
  els: readonly SlideElement[],
  first: number,
  nameOf: (el: SlideElement) => string | undefined = () => undefined,
): string {
  const units = unitsOf(els)
  let next = first
  for (const { key, members } of units) {
    if (key) page.ids.set(key, next++)
    for (const el of members) {
      page.ids.set(el.id, next++)
      page.els.set(el.id, el)
    }
  }
  // Lines come last: they may be glued only to what is in the file.
  const written = new Map<SlideElement, string>()
  for (const el of [...els.filter(each => !isLine(each)), ...els.filter(isLine)]) {
    const xml = elementXml(page, el, page.ids.get(el.id) ?? 0, nameOf(el))
    if (!xml) continue
    written.set(el, xml)
    page.written.set(el.id, el.type === 'text' || el.type === 'shape' ? 'shape' : 'frame')
  }
  return units
    .map(({ key, members }) => {
      const inside = members.map(el => written.get(el) ?? '').join('')
      if (!key || !inside) return inside
      page.written.set(key, 'group')
      return groupXml(page.ids.get(key) ?? 0, members, inside)
    })
    .join('')
}

interface Unit {
  /** Of a group of several elements. */
  key?: string
  members: SlideElement[]
}

function unitsOf(els: readonly SlideElement[]): Unit[] {
  const units: Unit[] = []
  for (const el of els) {
    const last = units.at(-1)
    if (el.g && last?.members[0]?.g === el.g) {
      last.key = el.g
      last.members.push(el)
    } else units.push({ members: [el] })
  }
  return units
}

/** Undefined for what isn't in the file. */
export function elementXml(page: Page, el: SlideElement, id: number, name?: string): string | undefined {
  switch (el.type) {
    case 'text':
    case 'shape':
      return isEmptyPlace(el) ? undefined : shapeXml(page, el, id, name)
    case 'image':
      return pictureXml(page, el, id)
    case 'media':
      return mediaXml(page, el, id)
    case 'table':
      return tableXml(page, el, id)
    case 'chart':
      return chartFrameXml(page, el, id)
  }
}

/** Members keep the places that they have on the slide. */
export function groupXml(id: number, members: readonly SlideElement[], inside: string): string {
  const [x, y] = [Math.min(...members.map(el => el.x)), Math.min(...members.map(el => el.y))]
  const box = {
    x,
    y,
    w: Math.max(...members.map(el => el.x + el.w)) - x,
    h: Math.max(...members.map(el => el.y + el.h)) - y,
  }
  const place = placeXml(box) + sizeXml(box)
  return [
    `<p:grpSp><p:nvGrpSpPr><p:cNvPr id="${id}" name="${groupName(id)}"/><p:cNvGrpSpPr/><p:nvPr/></p:nvGrpSpPr>`,
    `<p:grpSpPr><a:xfrm>${place}${place.replace('a:off', 'a:chOff').replace('a:ext', 'a:chExt')}</a:xfrm></p:grpSpPr>`,
    `${inside}</p:grpSp>`,
  ].join('')
}
