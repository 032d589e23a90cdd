// The links of cells as the element of a sheet.
import type { PackageDraft } from '../../office/package/package-draft'
import type { CellLink } from '../../workbook/luggage/luggage'
import { linkXml } from '../link-xml'

export type PlacedLink = readonly [place: string, link: CellLink]

/** `others` are links of a file that no cell with a text has. */
export function linksXml(
  links: readonly PlacedLink[],
  file: PackageDraft,
  part: string,
  others = '',
): string | undefined {
  const elements = links.map(([place, link]) =>
    linkXml(place, link, link.to && file.relate(part, 'hyperlink', link.to, true)),
  )
  return elements.length > 0 || others ? `<hyperlinks>${elements.join('')}${others}</hyperlinks>` : undefined
}
