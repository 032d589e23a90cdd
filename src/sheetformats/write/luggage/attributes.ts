// Luggage on its way back into the XML that the suite writes.

import { xmlText } from '../../../office/xml-text'
/** Adds attributes to the first element of a name; what the suite has said itself stands. */
export function withAttributes(
  xml: string,
  name: string,
  attributes: Readonly<Record<string, string>> = {},
): string {
  return xml.replace(new RegExp(`<${name}(?=[\\s/>])([^<>]*?)(/?)>`), (_, own: string, end: string) => {
    const added = Object.entries(attributes).filter(([key]) => !own.includes(` ${key}="`))
    return `<${name}${own}${added.map(([key, value]) => ` ${key}="${xmlText(value)}"`).join('')}${end}>`
  })
}

/** The XML with other relationship ids. */
export const withIds = (xml: string, ids: ReadonlyMap<string, string>): string =>
  ids.size === 0
    ? xml
    : xml.replace(/(\s[\w]+:\w+=")([^"]*)/g, (whole, start: string, id: string) => {
        const now = ids.get(id)
        return now === undefined ? whole : start + now
      })
