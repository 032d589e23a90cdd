// Tables, pivot tables and what a sheet was imported from: parts of their own that tell of its cells.

import { sheetPrefix } from '../../../formula/addresses'
import type { KeptLink, PartKeeper } from '../../../office/package/kept-parts'
import { contentTypesOf, type OfficePackage, relationshipsOf } from '../../../office/package/package'
import { attributeOf, tagsIn } from '../../../office/tags'
import { kid, kids } from '../../../office/xml'
import type { SheetPart } from '../../../workbook/luggage/luggage'
import type { KeptFile } from '../../../workbook/workbook'
import { rawXml } from './raw-xml'

const RELATIONS = /^(?:table|pivotTable|tableSingleCells|queryTable)$/

/** The formats that tables lay over cells stand in the `styles` part, where each file numbers them anew. */
export function readParts(
  office: OfficePackage,
  sheet: string,
  styles: Element | undefined,
  keeper: PartKeeper,
): SheetPart[] {
  const found = [...relationshipsOf(office, sheet).values()].filter(({ type }) => RELATIONS.test(type))
  if (found.length === 0) return []
  const typeOf = contentTypesOf(office)
  const formats = kids(kid(styles, 'dxfs'))
  return found.flatMap((link): SheetPart[] => {
    const xml = office.text(link.target)?.replace(/^[^<]*<\?xml[^>]*>\s*/, '')
    if (!xml) return []
    const links = keeper.links(link.target)
    const source = sourceOf(links, keeper)
    return [
      {
        relation: link.address,
        type: typeOf(link.target) ?? 'application/xml',
        xml,
        ...(links.length > 0 && { links }),
        ...(source && { source }),
        ...formatsIn(xml, formats),
      },
    ]
  })
}

/** The formats that an element names, by their numbers. */
export function formatsIn(xml: string, formats: readonly Element[]): Pick<SheetPart, 'formats'> {
  const used = new Set([...xml.matchAll(/\s\w*[dD]xfId="(\d+)"/g)].map(([, id = '']) => id))
  const found = [...used].flatMap(id => {
    const format = formats[Number(id)]
    return format ? [[id, rawXml(format)] as const] : []
  })
  return found.length > 0 ? { formats: Object.fromEntries(found) } : {}
}

/** Styles of tables that only this workbook has, and those that new tables get. */
export function readTableStyles(styles: Element | undefined): KeptFile['tableStyles'] {
  const element = kid(styles, 'tableStyles')
  if (!element) return undefined
  const xml = rawXml(element)
  return { xml, ...formatsIn(xml, kids(kid(styles, 'dxfs'))) }
}

/** The cells that a pivot table sums up, unless it knows them by a name. */
function sourceOf(links: readonly KeptLink[], { parts }: PartKeeper): string | undefined {
  const cache = links.find(({ type }) => type.endsWith('/pivotCacheDefinition'))
  const text = typeof cache?.to === 'number' ? parts[cache.to]?.text : undefined
  for (const { attributes } of tagsIn(text ?? '', 'worksheetSource')) {
    const [ref, sheet] = [attributeOf(attributes, 'ref'), attributeOf(attributes, 'sheet')]
    if (ref && sheet) return sheetPrefix(sheet) + ref
  }
  return undefined
}
