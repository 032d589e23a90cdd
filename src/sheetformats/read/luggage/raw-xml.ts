// Elements of a file as texts that mean the same in another part.

/** Written parts declare these themselves. Strict files have addresses of their own for them. */
const KNOWN =
  /\sxmlns(?::r)?="http:\/\/(?:schemas\.openxmlformats|purl\.oclc)\.org\/(?:ooxml\/)?(?:spreadsheetml|officeDocument)\/(?:2006\/)?(?:main|relationships)"/g
/** Marks that programs set to follow changes; only the root of a part could allow them. */
const MARKS = /\s(?:xr\d*|x14ac|x16r\d*):\w+="[^"]*"|\sxmlns:(?:xr\d*|x14ac|x16r\d*)="[^"]*"/g

export function rawXml(element: Element): string {
  const text = new XMLSerializer().serializeToString(element).replace(KNOWN, '').replace(MARKS, '')
  return text.includes('Requires="') ? withRequired(text, element) : text
}

/** The ids by which an element names parts. */
export const idsIn = (xml: string): string[] =>
  [...xml.matchAll(/\sr:\w+="([^"]+)"/g)].map(([, id = '']) => id)

/** Alternatives say by prefixes alone what a program has to know, so these need their meaning. */
function withRequired(text: string, element: Element): string {
  const prefixes = new Set(
    [...text.matchAll(/\sRequires="([^"]*)"/g)].flatMap(([, list = '']) => list.split(/\s+/)),
  )
  const missing = [...prefixes].flatMap(prefix => {
    const meaning = element.lookupNamespaceURI(prefix)
    return meaning && !text.includes(`xmlns:${prefix}="`) ? [` xmlns:${prefix}="${meaning}"`] : []
  })
  return text.replace(/^<[\w:]+/, start => start + missing.join(''))
}
