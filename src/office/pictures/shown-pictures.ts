// Pictures of files as browsers show them. The drawings of old programs for Windows become SVG on the way.
import { metafileToSvg } from '../metafiles/metafile'
import { pictureType, toBase64 } from './pictures'

export interface ShownPicture {
  readonly type: string
  readonly data: Uint8Array
}

/** Undefined for formats that nobody draws here. */
export function shownPicture(bytes: Uint8Array): ShownPicture | undefined {
  const type = pictureType(bytes)
  if (type) return { type, data: bytes }
  const svg = metafileToSvg(bytes)
  return svg === undefined ? undefined : { type: 'image/svg+xml', data: new TextEncoder().encode(svg) }
}

/** The picture as an address that holds all of it. */
export function pictureAddress(bytes: Uint8Array): string | undefined {
  const shown = shownPicture(bytes)
  return shown && `data:${shown.type};base64,${toBase64(shown.data)}`
}
