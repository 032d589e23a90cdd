// Links of cells. A link goes with the text of its cell; one on cells without a text stays where it is.
import { isPlace, type OfficePackage, relationshipsOf } from '../../office/package/package'
import { attr, kid, kids } from '../../office/xml'
import { areaText } from '../../workbook/areas/areas'
import { type CellMap, usedExtent } from '../../workbook/cells'
import type { CellLink } from '../../workbook/luggage/luggage'
import type { CellArea, SheetModel } from '../../workbook/workbook'
import { areaOf } from '../extraction/sheet-sizes'
import { linkXml } from '../link-xml'

export interface AreaLink {
  area: CellArea
  link: CellLink
}

const HYPERLINK = 'http://schemas.openxmlformats.org/officeDocument/2006/relationships/hyperlink'

export function readLinks(office: OfficePackage, part: string, root: Element | undefined): AreaLink[] {
  const elements = kids(kid(root, 'hyperlinks'), 'hyperlink')
  if (elements.length === 0) return []
  const targets = relationshipsOf(office, part)
  return elements.flatMap((element): AreaLink[] => {
    const area = areaOf(attr(element, 'ref')?.replaceAll('$', ''))
    const target = targets.get(attr(element, 'r:id') ?? '')
    const isInside = target && !target.external && isPlace(target.target)
    const to = isInside ? undefined : target?.target
    const at = attr(element, 'location') ?? (isInside ? target.target.slice(1) : undefined)
    const tip = attr(element, 'tooltip')
    const shown = attr(element, 'display')
    const link = { ...(to && { to }), ...(at && { at }), ...(tip && { tip }), ...(shown && { shown }) }
    return area && Object.keys(link).length > 0 ? [{ area, link }] : []
  })
}

/** Gives the cells of a sheet their links. Those of whole columns are followed as far as there are cells. */
export function placeLinks(sheet: SheetModel, cells: CellMap, links: readonly AreaLink[]): void {
  const { rows, cols } = usedExtent(sheet)
  for (const { area, link } of links) {
    let placed = false
    // Some links lead nowhere and only say something, or wake a macro.
    const isLink = link.to !== undefined || link.at !== undefined
    for (let r = area.r1; isLink && r <= Math.min(area.r2, rows - 1); r++)
      for (let c = area.c1; c <= Math.min(area.c2, cols - 1); c++) {
        const cell = cells.get(r, c)
        if (!cell?.v) continue
        cells.put(r, c, { ...cell, r: { ...cell.r, of: cell.v, link } })
        placed = true
      }
    if (!placed) addLoose(sheet, area, link)
  }
}

function addLoose(sheet: SheetModel, area: CellArea, link: CellLink): void {
  const luggage = (sheet.luggage ??= {})
  const elements = (luggage.elements ??= {})
  const links = (luggage.links ??= [])
  const id = `link${links.length + 1}`
  if (link.to) links.push({ id, type: HYPERLINK, to: link.to })
  elements.hyperlinks = (elements.hyperlinks ?? '') + linkXml(areaText(area), link, id)
}
