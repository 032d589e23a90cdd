// Picture fills that repeat their picture, or don't turn with their shape.

import { pictureSize } from '../../../../office/pictures/pictures'
import type { XmlElement } from '../../../../office/plain-tree'
import { attr, find, kid, num, share } from '../../../../office/xml'
import { covered, tiled, upright } from '../../../tiles'
import type { Page } from '../page'

interface Area {
  w: number
  h: number
  rot?: number
}

/** The media id of a picture that fills such a place; `media` is the id of the one that the fill names. */
export function filledWith(fill: XmlElement | undefined, media: string, area: Area, page: Page): string {
  const { entries, keep } = page.source.media
  const address = entries[media]
  if (!address) return media
  const turn = staysUpright(fill) ? (area.rot ?? 0) : 0
  const shown = repeated(fill, address, turn ? covered(area, turn) : area, page)
  const placed = turn ? upright(shown, area, turn) : shown
  return placed === address ? media : keep(placed)
}

/** The fill stays as it is when its shape is turned. */
export const staysUpright = (fill: XmlElement | undefined): boolean =>
  /^(?:0|false)$/.test(attr(fill, 'rotWithShape') ?? '')

/** Which share of the spare room lies before the first picture. */
const PLACES: ReadonlyMap<string | undefined, readonly [across: number, down: number]> = new Map([
  ['t', [0.5, 0]],
  ['tr', [1, 0]],
  ['l', [0, 0.5]],
  ['ctr', [0.5, 0.5]],
  ['r', [1, 0.5]],
  ['bl', [0, 1]],
  ['b', [0.5, 1]],
  ['br', [1, 1]],
])

function repeated(
  fill: XmlElement | undefined,
  address: string,
  area: Area,
  { source, links }: Page,
): string {
  const tile = kid(fill, 'a:tile')
  const part = links.get(attr(find(fill, 'a:blip'), 'r:embed') ?? '')?.target
  const size = tile && part ? pictureSize(source.office.bytes(part) ?? new Uint8Array()) : undefined
  if (!size) return address
  const side = (length: number, name: string) => length * (share(tile, name) ?? 1) * source.scale
  const [w, h] = [side(size.width, 'sx'), side(size.height, 'sy')]
  const [across, down] = PLACES.get(attr(tile, 'algn')) ?? [0, 0]
  return tiled(address, { w, h }, area, {
    x: (area.w - w) * across + (num(tile, 'tx') ?? 0) * source.across,
    y: (area.h - h) * down + (num(tile, 'ty') ?? 0) * source.down,
  })
}
