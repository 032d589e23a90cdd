// The links of cells as the element of a sheet.
import type { PackageDraft } from '../../office/package/package-draft'
import { xmlText } from '../../office/xml-text'
import type { CellLink } from '../../workbook/luggage/luggage'

export type PlacedLink = readonly [place: string, link: CellLink]

/** `others` are links of a file that no cell with a text has. */
export function linksXml(
  links: readonly PlacedLink[],
  file: PackageDraft,
  part: string,
  others = '',
): string | undefined {
  const elements = links.map(([place, { to, at, tip }]) => {
    const attributes = [
      to && ` r:id="${file.relate(part, 'hyperlink', to, true)}"`,
      at && ` location="${xmlText(at)}"`,
      tip && ` tooltip="${xmlText(tip)}"`,
    ]
    return `<hyperlink ref="${place}"${attributes.filter(Boolean).join('')}/>`
  })
  return elements.length > 0 || others ? `<hyperlinks>${elements.join('')}${others}</hyperlinks>` : undefined
}
