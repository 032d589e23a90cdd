// What lies over the cells of a sheet besides charts: pictures, shapes, diagrams.
import type { PartKeeper } from '../../../office/package/kept-parts'
import { attr, find } from '../../../office/xml'
import type { Corner, SheetObject } from '../../../workbook/luggage/luggage'
import { rawXml } from './raw-xml'

/** Buttons and filters of pivot tables are nothing without parts that know each other by numbers. */
const HELPLESS = /<(?:\w+:)?(?:compatExt|slicer|timeslicer)[\s/>]/

/** Undefined when something that it needs can't come along. */
export function readObject(anchor: Element, drawing: string, keeper: PartKeeper): SheetObject | undefined {
  const xml = rawXml(anchor)
  if (HELPLESS.test(xml)) return undefined
  const needed = new Set([...xml.matchAll(/\sr:\w+="([^"]+)"/g)].map(([, id = '']) => id))
  const links = keeper.links(drawing, (_, id) => needed.has(id))
  if (links.length < needed.size) return undefined
  const [from, to] = [cornerOf(find(anchor, 'xdr:from')), cornerOf(find(anchor, 'xdr:to'))]
  return {
    xml,
    ...(links.length > 0 && { links }),
    ...(from && { from }),
    ...(to && { to }),
    moves: movesOf(anchor),
  }
}

function cornerOf(marker: Element | undefined): Corner | undefined {
  const line = (name: string): number => Number(find(marker, `xdr:${name}`)?.textContent) || 0
  return marker && { r: line('row'), c: line('col') }
}

export function movesOf(anchor: Element): SheetObject['moves'] {
  const own = anchor.nodeName === 'xdr:twoCellAnchor' ? anchor : find(anchor, 'xdr:twoCellAnchor')
  const said = attr(own, 'editAs') ?? 'twoCell'
  return own && (said === 'oneCell' || said === 'absolute' || said === 'twoCell') ? said : 'oneCell'
}
