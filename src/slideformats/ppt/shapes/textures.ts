// Textures are small pictures that repeat over a shape. A fill here is one picture for the whole shape: a drawing
// that holds the small one and repeats it.
import { pictureSize, toBase64 } from '../../../office/pictures/pictures'
import { shownPicture } from '../../../office/pictures/shown-pictures'

export interface Area {
  readonly w: number
  readonly h: number
}

/** The address of the drawing; undefined when the picture covers the area by itself or can't be shown. */
export function repeated(picture: Uint8Array, { w, h }: Area): string | undefined {
  const size = pictureSize(picture)
  const shown = shownPicture(picture)
  if (!shown || !size || size.width < 1 || size.height < 1 || (size.width >= w && size.height >= h))
    return undefined
  const tile = `width="${size.width}" height="${size.height}"`
  const address = `data:${shown.type};base64,${toBase64(shown.data)}`
  const svg =
    `<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}" viewBox="0 0 ${w} ${h}">` +
    `<pattern id="t" patternUnits="userSpaceOnUse" ${tile}><image ${tile} href="${address}"/></pattern>` +
    `<rect width="${w}" height="${h}" fill="url(#t)"/></svg>`
  return `data:image/svg+xml;base64,${toBase64(new TextEncoder().encode(svg))}`
}
