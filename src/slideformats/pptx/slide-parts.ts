// The slides of a file in their order.

import type { OfficePackage, Relationships } from '../../office/package/package'
import type { XmlElement } from '../../office/plain-tree'
import { attr, kid, kids } from '../../office/xml'

export interface SlidePart {
  part: string
  /** By which the file names the slide, wherever it moves. */
  number: string
}

/** Of the presentation with this root and these relationships; slides that the file has lost aren't among them. */
export const slidePartsOf = (
  office: OfficePackage,
  root: XmlElement | undefined,
  links: Relationships,
): SlidePart[] =>
  kids(kid(root, 'p:sldIdLst'), 'p:sldId').flatMap(slide => {
    const part = links.get(attr(slide, 'r:id') ?? '')?.target
    return part && office.bytes(part) ? [{ part, number: attr(slide, 'id') ?? '' }] : []
  })
