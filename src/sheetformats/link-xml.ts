// The link of a cell or an area, as an element of its sheet.
import { xmlText } from '../office/xml-text'
import type { CellLink } from '../workbook/luggage/luggage'

/** `id` names the address outside of the workbook. */
export function linkXml(place: string, { to, at, tip, shown }: CellLink, id = ''): string {
  const attributes = [
    to && ` r:id="${id}"`,
    at && ` location="${xmlText(at)}"`,
    tip && ` tooltip="${xmlText(tip)}"`,
    shown && ` display="${xmlText(shown)}"`,
  ]
  return `<hyperlink ref="${place}"${attributes.filter(Boolean).join('')}/>`
}
