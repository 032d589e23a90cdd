// What lies over the cells of a sheet besides charts: pictures, shapes, diagrams.
import type { PartKeeper } from '../../../office/package/kept-parts'
import { attr, find } from '../../../office/xml'
import type { Corner, SheetObject } from '../../../workbook/luggage/luggage'
import type { FoundControl } from './controls'
import { rawXml } from './raw-xml'

/** The numbers of the controls that an object shows. */
const NUMBERS = /<(?:\w+:)?compatExt\s[^>]*?spid="_x0000_s(\d+)"/g

/** Undefined when something that it needs can't come along. `controls` loses the one that the object takes. */
export function readObject(
  anchor: Element,
  drawing: string,
  keeper: PartKeeper,
  controls: FoundControl[],
): SheetObject | undefined {
  const xml = rawXml(anchor)
  const numbers = [...xml.matchAll(NUMBERS)].map(([, number = '']) => number)
  const at = controls.findIndex(
    found => numbers.length > 0 && numbers.every(number => found.numbers.includes(number)),
  )
  if (numbers.length > 0 && at < 0) return undefined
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
    ...(at >= 0 && { control: controls.splice(at, 1)[0]?.control }),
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
