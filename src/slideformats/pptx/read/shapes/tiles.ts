// Picture fills that repeat their picture.
import { pictureSize } from '../../../../office/pictures/pictures'
import { attr, find, kid, share } from '../../../../office/xml'
import { tiled } from '../../../tiles'
import type { Page } from '../page'

/** The media id of a picture that fills such a place; `media` is the id of the one that the fill names. */
export function filledWith(
  fill: Element | undefined,
  media: string,
  area: { w: number; h: number },
  { source, links }: Page,
): string {
  const tile = kid(fill, 'a:tile')
  const part = links.get(attr(find(fill, 'a:blip'), 'r:embed') ?? '')?.target
  const size = tile && part ? pictureSize(source.office.bytes(part) ?? new Uint8Array()) : undefined
  const address = source.media.entries[media]
  if (!size || !address) return media
  const side = (length: number, name: string) => length * (share(tile, name) ?? 1) * source.scale
  const shown = tiled(address, { w: side(size.width, 'sx'), h: side(size.height, 'sy') }, area)
  return shown === address ? media : source.media.keep(shown)
}
