// Pictures of old binary workbooks in the words of newer files, so that they travel like theirs.

import type { KeptPart } from '../../../office/package/kept-parts'
import { pictureType, toBase64 } from '../../../office/pictures/pictures'
import { EMU_PER_PX } from '../../../office/units'
import { DEFAULT_HEIGHT, DEFAULT_WIDTH } from '../../../workbook/cells'
import type { Luggage, SheetObject } from '../../../workbook/luggage/luggage'
import { pointsToPx } from '../../looks/sizes'
import type { PictureCorner, SheetPicture } from '../../xls/sheet-pictures'
import type { SheetSource } from '../source'

const IMAGE = 'http://schemas.openxmlformats.org/officeDocument/2006/relationships/image'

/** Adds the pictures to the kept parts. */
export function pictureObjects(
  pictures: readonly SheetPicture[],
  { cells, widths = [], heights = [], usual }: SheetSource,
  kept: KeptPart[],
): Pick<Luggage, 'objects'> {
  if (pictures.length === 0) return {}
  const width = (c: number): number => widths[c] ?? usual?.width ?? DEFAULT_WIDTH
  const height = (r: number): number => {
    const points = cells['!rows']?.[r]?.hpt
    return points ? pointsToPx(points) : (heights[r] ?? usual?.height ?? DEFAULT_HEIGHT)
  }
  const marker = (name: string, { r, c, x, y }: PictureCorner): string => {
    const [right, down] = [x * width(c), y * height(r)].map(px => Math.round(px * EMU_PER_PX))
    return `<xdr:${name}><xdr:col>${c}</xdr:col><xdr:colOff>${right}</xdr:colOff><xdr:row>${r}</xdr:row><xdr:rowOff>${down}</xdr:rowOff></xdr:${name}>`
  }
  return {
    objects: pictures.map(({ data, from, to, moves }): SheetObject => {
      const name = `xl/media/rasm${kept.length + 1}.${endingOf(data)}`
      kept.push({ path: name, data: toBase64(data) })
      const number = 1000 + kept.length
      const picture = [
        `<xdr:pic><xdr:nvPicPr><xdr:cNvPr id="${number}" name="Rasm ${kept.length}"/><xdr:cNvPicPr/></xdr:nvPicPr>`,
        '<xdr:blipFill><a:blip r:embed="rId1"/><a:stretch><a:fillRect/></a:stretch></xdr:blipFill>',
        '<xdr:spPr><a:prstGeom prst="rect"><a:avLst/></a:prstGeom></xdr:spPr></xdr:pic><xdr:clientData/>',
      ]
      return {
        xml: `<xdr:twoCellAnchor editAs="${moves}">${marker('from', from)}${marker('to', to)}${picture.join('')}</xdr:twoCellAnchor>`,
        links: [{ id: 'rId1', type: IMAGE, to: kept.length - 1 }],
        from: { r: from.r, c: from.c },
        to: { r: to.r, c: to.c },
        moves,
      }
    }),
  }
}

/** Drawings of Windows have no type that a browser knows. */
const endingOf = (data: Uint8Array): string =>
  pictureType(data)?.replace(/^image\/|\+xml$/g, '') ??
  (data[0] === 1 && data[1] === 0 && data[40] === 0x20 ? 'emf' : 'wmf')
