// Embedded sheets and diagrams are shown as pictures, and go back to a file as what they were. The picture names what
// it stands for by a checksum of the part that holds it: names of parts are alike in many files.
import type { OfficePackage, Relationships } from '../../office/package/package'
import { attr, deep, find } from '../../office/xml'
import { crc32 } from '../../shell/zip/crc32'

/** The part in which the content of an embedded object or of a diagram stands. */
export function contentPart(relationships: Relationships, drawing: Element): string | undefined {
  const holder =
    drawing.nodeName === 'w:object'
      ? deep(drawing, '*').find(({ localName }) => localName === 'OLEObject')
      : find(drawing, 'dgm:relIds')
  const link = relationships.get(attr(holder, holder?.localName === 'relIds' ? 'r:dm' : 'r:id') ?? '')
  return link?.external ? undefined : link?.target
}

export function signOfDrawing(
  office: OfficePackage,
  relationships: Relationships,
  drawing: Element,
): string | undefined {
  const bytes = office.bytes(contentPart(relationships, drawing) ?? '')
  return bytes && crc32(bytes).toString(16)
}
