// Objects of other programs. A file keeps a picture of each: beside the object, or in older files in a drawing of their
// own, which names its shapes by the object's number.

import { relatedPart, relationshipsOf } from '../../../../office/package/package'
import { plainPart } from '../../../../office/package/plain-parts'
import type { XmlElement } from '../../../../office/plain-tree'
import { attr, deep, find } from '../../../../office/xml'
import type { Page } from '../page'
import { pictureIn } from './fills'

/** The media id of the picture; `data` holds the object. */
export function objectPicture(data: XmlElement | undefined, page: Page): string | undefined {
  const beside = find(data, 'p:pic')
  if (beside) return pictureIn(beside, page, page.links)
  const { office, media } = page.source
  const name = attr(find(data, 'p:oleObj'), 'spid')
  const drawing = relatedPart(page.links, 'vmlDrawing')
  if (!name || !drawing) return undefined
  // Those with a name of their own have it as their id.
  const shape = deep(plainPart(office, drawing), 'v:shape').find(
    each => (attr(each, 'o:spid') ?? attr(each, 'id')) === name,
  )
  const image = find(shape, 'v:imagedata')
  const link = relationshipsOf(office, drawing).get(attr(image, 'o:relid') ?? attr(image, 'r:id') ?? '')
  return link && !link.external ? media.picture(link.target) : undefined
}
