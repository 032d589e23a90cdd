// Links of cells. A link goes with the text of its cell; one on cells without a text stays where it is.
import type { KeptLink } from '../../ooxml/kept-parts'
import { type OfficePackage, relationshipsOf } from '../../ooxml/package'
import { attr, kid, kids } from '../../ooxml/xml'
import { type CellMap, usedExtent } from '../../sheet/model/cells'
import type { CellLink } from '../../sheet/model/luggage/luggage'
import type { CellArea, SheetModel } from '../../sheet/model/workbook'
import { areaOf } from '../extraction/sheet-sizes'
import { rawXml } from './luggage/raw-xml'

export interface ReadLink {
  area: CellArea
  link: CellLink
  /** The element itself, and what its id means. */
  xml: string
  target?: KeptLink
}

export function readLinks(office: OfficePackage, part: string, root: Element | undefined): ReadLink[] {
  const elements = kids(kid(root, 'hyperlinks'), 'hyperlink')
  if (elements.length === 0) return []
  const targets = relationshipsOf(office, part)
  return elements.flatMap((element): ReadLink[] => {
    const area = areaOf(attr(element, 'ref')?.replaceAll('$', ''))
    const id = attr(element, 'r:id') ?? ''
    const { target: to, address: type = '' } = targets.get(id) ?? {}
    const [at, tip] = [attr(element, 'location'), attr(element, 'tooltip')]
    const link = { ...(to && { to }), ...(at && { at }), ...(tip && { tip }) }
    if (!area || !(to || at)) return []
    return [{ area, link, xml: rawXml(element), ...(to && { target: { id, type, to } }) }]
  })
}

/** Gives the cells of a sheet their links. Those of whole columns are followed as far as there are cells. */
export function placeLinks(sheet: SheetModel, cells: CellMap, links: readonly ReadLink[]): void {
  const { rows, cols } = usedExtent(sheet)
  for (const { area, link, xml, target } of links) {
    let placed = false
    for (let r = area.r1; r <= Math.min(area.r2, rows - 1); r++)
      for (let c = area.c1; c <= Math.min(area.c2, cols - 1); c++) {
        const cell = cells.get(r, c)
        if (!cell?.v) continue
        cells.put(r, c, { ...cell, r: { ...cell.r, of: cell.v, link } })
        placed = true
      }
    if (placed) continue
    const luggage = (sheet.luggage ??= {})
    const elements = (luggage.elements ??= {})
    elements.hyperlinks = (elements.hyperlinks ?? '') + xml
    if (target) (luggage.links ??= []).push(target)
  }
}
