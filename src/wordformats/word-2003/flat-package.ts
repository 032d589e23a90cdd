// A package of today written as one XML file: its parts stand in it one after another.
import { fromBase64 } from '../../office/pictures/pictures'
import { XML_DECLARATION, xmlText } from '../../office/xml-text'
import { writeZip, type ZipContent } from '../../shell/zip/write'

const PACKAGE = 'http://schemas.microsoft.com/office/2006/xmlPackage'

/**
 * Tells by namespace as well as name, so the prefix used in the file doesn't matter.
 */
export const isFlatPackage = ({ namespaceURI, localName }: Element): boolean =>
  namespaceURI === PACKAGE && localName === 'package'

export function unpackFlat(root: Element): Promise<Uint8Array<ArrayBuffer>> {
  // Parts and their types are gathered in one pass, and a part without a name or content is left
  // out of both.
  const parts: [string, ZipContent][] = []
  let types = ''
  for (const part of root.children) {
    const name = part.getAttributeNS(PACKAGE, 'name') ?? ''
    const type = part.getAttributeNS(PACKAGE, 'contentType') ?? ''
    const [content] = part.children
    if (!content || !name) continue
    // The list of types keeps the leading slash, while names in the zip have none:
    // `/word/document.xml` is stored as `word/document.xml`.
    types += `<Override PartName="${xmlText(name)}" ContentType="${xmlText(type)}"/>`
    // `content` is only the wrapper; the root of the part is its first child.
    const [element] = content.children
    parts.push([
      name.replace(/^\//, ''),
      content.localName === 'binaryData'
        ? fromBase64((content.textContent ?? '').replace(/\s+/g, ''))
        : XML_DECLARATION + (element ? new XMLSerializer().serializeToString(element) : ''),
    ])
  }
  // The types stand as attributes on the parts, so the list that a package needs is built from
  // them.
  const list = `${XML_DECLARATION}<Types xmlns="http://schemas.openxmlformats.org/package/2006/content-types">${types}</Types>`
  return writeZip([['[Content_Types].xml', list], ...parts])
}
